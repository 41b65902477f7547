import { backendClient } from '@/core/client/backendClient'
import { reachesDevices } from '@/core/native'
import { translate } from '@/core/texts'
import { tillName } from '@/core/tillName'
import { sale } from '../cart/state'
import { getPendingReceiptForOrder } from '../offline/queue'
import { type MissingReceiptAlert, screen } from '../screen/state'

/** While a guest is served, nobody is asked about the one before: a tap that was meant for a dish must not answer. */
export const isOccupied = (): boolean => {
  const { checkoutOpen, missingReceipt } = screen.get()
  return checkoutOpen || missingReceipt !== null || sale.get().cart.length > 0
}

function hasPrinterAddress(): boolean {
  const { selectedStation: station } = screen.get()
  return Boolean(station?.printer_ip || station?.printer_mac)
}

export const printsHere = (): boolean => hasPrinterAddress() && reachesDevices()

/** A phone or a plain browser sells at a station whose printer only a till reaches, and that till asks for the receipt. */
export const leavesReceiptsToTill = (): boolean => hasPrinterAddress() && !reachesDevices()

/** Asks the cashier about the oldest receipt that nobody saw come out; the number of some waits in the device's queue. */
export async function checkUnprintedReceipts(branchId: string): Promise<void> {
  const tell = (missingReceipt: MissingReceiptAlert | null) => screen.set({ missingReceipt })
  try {
    const { data } = await backendClient.call('get_missing_receipts', {
      p_branch_id: branchId,
      p_till: await tillName(),
    })
    if (!data) return
    const unprinted = []
    for (const missing of data)
      if (!missing.is_busy && !(await getPendingReceiptForOrder(missing.order_id, missing.receipt_id))?.receipt_number)
        unprinted.push(missing)

    const [oldest] = unprinted
    if (!oldest) return tell(null)
    if (isOccupied()) return
    tell({
      orderId: oldest.order_id,
      receiptId: oldest.receipt_id,
      orderNumber: oldest.order_number,
      totalAmount: oldest.amount,
      paymentMethod: oldest.payment_method,
      createdAt: oldest.created_at,
      remaining: unprinted.length - 1,
      isSent: oldest.is_sent,
      isPart: oldest.is_part,
      reason: oldest.station ? translate('till.begunElsewhere', { station: oldest.station }) : undefined,
    })
  } catch {
    // the next check tells
  }
}
