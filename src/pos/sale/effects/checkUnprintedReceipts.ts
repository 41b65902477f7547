import { backendClient } from '@/core/client/backendClient'
import { round2 } from '@/core/money'
import { sale } from '../cart/state'
import { getPendingReceiptForOrder } from '../offline/queue'
import { type MissingReceiptAlert, screen } from '../screen/state'

const REACH_MS = 72 * 3_600_000

/** While a guest is served, nobody is asked about the one before: a tap that was meant for a dish must not answer. */
export const isOccupied = (): boolean => {
  const { checkoutOpen, missingReceipt } = screen.get()
  return checkoutOpen || missingReceipt !== null || sale.get().cart.length > 0
}

export function hasPrinterAddress(): boolean {
  const { selectedStation: station } = screen.get()
  return Boolean(station?.printer_ip || station?.printer_mac)
}

/** Paid orders of the branch whose receipt nobody saw come out, oldest first. */
const readUnprinted = (branchId: string) =>
  backendClient
    .from('pos_orders')
    .select([
      'id',
      'order_number',
      'total_amount',
      'payment_method',
      'created_at',
      { pos_order_items: ['total_price'] },
    ])
    .nested('pos_order_items', (item) => item.eq('exclude_from_fiscal', true))
    .eq('branch_id', branchId)
    .eq('status', 'completed')
    .eq('is_voided', false)
    .is('receipt_number', null)
    .gt('total_amount', 0)
    .gte('created_at', new Date(Date.now() - REACH_MS).toISOString())
    .order('created_at')

/** Deposits that are sold as lines stand on no receipt. */
const isFiscal = (order: { total_amount: number; pos_order_items: readonly { total_price: number }[] }) =>
  round2(order.pos_order_items.reduce((rest, { total_price }) => rest - total_price, order.total_amount)) > 0

/**
 * Asks the cashier about the oldest paid order without a receipt. Orders with an invoice need none, but for an invoice that
 * goes with a receipt; the number of some waits in the device's queue.
 */
export async function checkUnprintedReceipts(branchId: string): Promise<void> {
  const tell = (missingReceipt: MissingReceiptAlert | null) => screen.set({ missingReceipt })
  try {
    const { data: orders } = await readUnprinted(branchId)
    if (!orders?.length) return tell(null)
    const ids = orders.map(({ id }) => id)
    const { data: invoices } = await backendClient
      .from('invoices')
      .select(['pos_order_id'])
      .in('pos_order_id', ids)
      .eq('fp', false)
    if (!invoices) return
    const invoiced = new Set(invoices.map(({ pos_order_id }) => pos_order_id))
    const unprinted = []
    for (const order of orders)
      if (isFiscal(order) && !invoiced.has(order.id) && !(await getPendingReceiptForOrder(order.id))?.receipt_number)
        unprinted.push(order)

    const [oldest] = unprinted
    if (!oldest) return tell(null)
    if (isOccupied()) return
    tell({
      orderId: oldest.id,
      orderNumber: oldest.order_number,
      totalAmount: oldest.total_amount,
      paymentMethod: oldest.payment_method,
      createdAt: oldest.created_at,
      remaining: unprinted.length - 1,
    })
  } catch {
    // the next check tells
  }
}
