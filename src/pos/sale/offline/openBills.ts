import { backendClient } from '@/core/client/backendClient'
import { round2 } from '@/core/money'
import { fetchRows } from '@/core/queries'
import { type OpenBill, readOpenBills } from '../effects/openOrderLines'
import { readCache, writeCache } from '../startData/posOfflineCache'
import { openOfflineDatabase } from './database'
import { getPendingOrders } from './queue'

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

export interface KeptBill extends OpenBill {
  readAt: string
  /** lines that wait here for the network, and stand on no bill yet */
  waiting: number
}

/** An open bill as the device knows it: as it was read last, less what was paid here since. */
export async function readKeptBill(branchId: string, orderId: string): Promise<KeptBill | null> {
  const kept = await readCache<KeptBills>(keyOf(branchId))
  const bill = kept?.bills[orderId]
  if (!kept || !bill) return null
  const database = await openOfflineDatabase()
  const paid = new Set<string | null>()
  let { collected } = bill
  let waiting = 0
  for (const order of await getPendingOrders()) {
    if (order.existing_order_id !== orderId) continue
    const items = await database.getAllFromIndex('pending_order_items', 'order_id', order.id)
    if (order.payment_method === '') waiting += items.length
    else {
      collected = round2(collected + order.total_amount)
      for (const item of items) paid.add(item.existing_item_id)
    }
  }
  const lines = bill.lines.map((line) => (paid.has(line.orderItemId ?? null) ? { ...line, isPaid: true } : line))
  return { lines, collected, readAt: kept.readAt, waiting }
}
