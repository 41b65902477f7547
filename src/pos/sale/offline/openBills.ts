import { backendClient } from '@/core/client/backendClient'
import { round2 } from '@/core/money'
import { fetchRows } from '@/core/queries'
import { type OpenBill, readOpenBills } from '../effects/openOrderLines'
import { readCache, writeCache } from '../startData/posOfflineCache'
import { type CartLine, isWaiting } from '../records/cartLine'
import { openOfflineDatabase } from './database'
import { getPendingOrders } from './queue'
import { linesOfRound } from './waitingLines'

interface KeptBills {
  /** when they were read, ISO 8601 */
  readAt: string
  bills: Record<string, OpenBill>
}

const keyOf = (branchId: string) => `pos-open-bills:${branchId}`

/** Keeps what stands on the branch's open tables, so that their guests can pay also when the network is gone. */
export async function keepOpenBills(branchId: string): Promise<void> {
  const orders = await fetchRows(
    backendClient
      .from('pos_orders')
      .select(['id'])
      .eq('branch_id', branchId)
      .eq('status', 'open')
      .eq('is_voided', false)
      .order('created_at', 'desc')
      .limit(100),
  )
  const bills = orders.length > 0 ? await readOpenBills(orders.map(({ id }) => id)) : {}
  await writeCache(keyOf(branchId), { readAt: new Date().toISOString(), bills } satisfies KeptBills)
}

/** Keeps bills that were read by themselves: the network may go before all are read again. */
export async function keepBill(branchId: string, read: KeptBills['bills']): Promise<void> {
  const { readAt = new Date().toISOString(), bills } = (await readCache<KeptBills>(keyOf(branchId))) ?? {}
  await writeCache(keyOf(branchId), { readAt, bills: { ...bills, ...read } } satisfies KeptBills)
}

/** Of an order that this till has just changed. */
export const keepChangedBill = async (branchId: string, orderId: string): Promise<void> =>
  readOpenBills([orderId]).then(
    (read) => keepBill(branchId, read),
    // it is read again with the others
    () => undefined,
  )

interface KeptBill extends OpenBill {
  /** when the order was read; nothing for a table that was served without a network only */
  readAt: string | null
  /** lines that wait here for the network: the kitchen does not have them */
  waiting: number
}

export interface BillPlace {
  branchId: string
  tableId: string | null
  orderId: string | null
}

/**
 * A table's bill as the device knows it: the order as it was read last, with the rounds that wait here, less what was paid here
 * since.
 */
export async function readKeptBill({ branchId, tableId, orderId }: BillPlace): Promise<KeptBill | null> {
  const kept = orderId ? await readCache<KeptBills>(keyOf(branchId), true) : undefined
  const stored = orderId ? kept?.bills[orderId] : { lines: [], collected: 0 }
  if (!stored) return null
  const database = await openOfflineDatabase()
  let { lines, collected, discount } = stored
  for (const order of await getPendingOrders()) {
    const isHere = orderId
      ? order.existing_order_id === orderId
      : !order.existing_order_id && order.table_id === tableId
    if (!isHere) continue
    if (order.payment_method === '') {
      if (order.discount_id) discount = { id: order.discount_id }
      lines = [...lines, ...linesOfRound(order)]
      continue
    }
    const items = await database.getAllFromIndex('pending_order_items', 'order_id', order.id)
    const paid = new Set(items.map((item) => item.existing_item_id ?? item.waiting_item_id))
    const isPaidNow = ({ orderItemId, waitingItemId }: CartLine) => paid.has(orderItemId ?? waitingItemId)
    if (!lines.some(isPaidNow)) continue
    collected = round2(collected + order.total_amount)
    lines = lines.map((line) => (isPaidNow(line) ? { ...line, isPaid: true } : line))
    if (orderId || order.status !== 'completed') continue
    // the next guests at a table begin with an empty bill
    lines = lines.filter(({ isPaid }) => !isPaid)
    collected = 0
    discount = undefined
  }
  return { lines, collected, discount, readAt: kept?.readAt ?? null, waiting: lines.filter(isWaiting).length }
}
