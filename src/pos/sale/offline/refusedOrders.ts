import { changeQueue, openOfflineDatabase } from './database'
import type { PendingOrder, PendingOrderItem } from './records'
import { isRefused, recount } from './status'

export interface RefusedOrder extends PendingOrder {
  items: PendingOrderItem[]
}

export async function readRefusedOrders(): Promise<RefusedOrder[]> {
  const database = await openOfflineDatabase()
  const refused = (await database.getAll('pending_orders')).filter(isRefused)
  return Promise.all(
    refused.map(async (order) => ({
      ...order,
      items: await database.getAllFromIndex('pending_order_items', 'order_id', order.id),
    })),
  )
}

/** A manager has seen to the sale in another way: it is no longer sent, and goes with the others that are done. */
export async function closeRefusedOrder(orderId: string, closedBy: string): Promise<void> {
  await changeQueue(async (transaction) => {
    const orders = transaction.objectStore('pending_orders')
    const order = await orders.get(orderId)
    if (order) await orders.put({ ...order, synced: true, closed_by: closedBy })
  })
  console.error('[OfflineQueue] Order', orderId, 'was closed without being sent, by', closedBy)
  await recount()
}
