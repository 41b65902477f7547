import { changeQueue } from './database'

/** Removes what the backend has had for some days; gives the number of sales removed. What it does not have stays. */
export async function clearSyncedOrders(days = 7): Promise<number> {
  const limit = new Date()
  limit.setDate(limit.getDate() - days)
  const isOld = (record: { synced: boolean; created_at: string }) =>
    record.synced && record.created_at < limit.toISOString()
  try {
    const removed = await changeQueue(async (transaction) => {
      const orders = transaction.objectStore('pending_orders')
      const items = transaction.objectStore('pending_order_items')
      const receipts = transaction.objectStore('pending_receipt_updates')
      const waiting = (await items.getAll()).filter(({ synced }) => !synced)
      // what pays for a round finds its lines by it
      const isNamed = ({ id }: { id: string }) => waiting.some((item) => item.waiting_item_id?.startsWith(id))
      const old = (await orders.getAll()).filter((order) => isOld(order) && !isNamed(order))
      for (const { id } of old) {
        for (const item of await items.index('order_id').getAllKeys(id)) await items.delete(item)
        await orders.delete(id)
      }
      for (const receipt of await receipts.getAll()) if (isOld(receipt)) await receipts.delete(receipt.id)
      return old.length
    })
    if (removed > 0) console.log('[OfflineQueue] Cleaned up', removed)
    return removed
  } catch (failure) {
    console.error('[OfflineQueue] Cleanup failed:', failure)
    return 0
  }
}
