import { changeQueue, openOfflineDatabase } from './database'
import { clearSyncedOrders } from './cleanup'
import type { NewPendingOrder, NewPendingOrderItem, PendingOrder, PendingReceiptUpdate } from './records'
import { recount } from './status'

export type SavedOffline = { success: true; orderId: string } | { success: false; orderId: ''; error: string }

/** Sorts in the order in which they were made, so that the sales of a day are sent in their order. */
function orderedId(): string {
  const time = Date.now().toString(16).padStart(12, '0')
  return `${time.slice(0, 8)}-${time.slice(8)}-${crypto.randomUUID().slice(14)}`
}

/** Of a stored payment. */
export interface ReceiptPlace {
  orderId: string
  receiptId: string | null
}

export const newReceiptUpdate = (
  { orderId, receiptId }: ReceiptPlace,
  receiptNumber: string | null,
  fiscalNumber: string | null,
  total: number | null = null,
): PendingReceiptUpdate => ({
  id: orderedId(),
  order_id: orderId,
  receipt_id: receiptId,
  receipt_number: receiptNumber,
  fiscal_number: fiscalNumber,
  total_amount: total,
  created_at: new Date().toISOString(),
  attempts: 0,
  synced: false,
})

/** Read in the order of the sale's lines. */
export const itemIdOf = (orderId: string, index: number): string => `${orderId}-${String(index).padStart(4, '0')}`

async function add(order: PendingOrder, items: readonly NewPendingOrderItem[]): Promise<void> {
  await changeQueue(async (transaction) => {
    await transaction.objectStore('pending_orders').add(order)
    const lines = transaction.objectStore('pending_order_items')
    for (const [index, item] of items.entries())
      await lines.add({ ...item, id: itemIdOf(order.id, index), order_id: order.id, synced: false })
  })
}

/** Keeps a sale on the device, with all its lines or not at all, until the backend has it. */
export async function saveOrder(order: NewPendingOrder, items: readonly NewPendingOrderItem[]): Promise<SavedOffline> {
  const kept = { ...order, id: orderedId(), synced: false, created_at: new Date().toISOString() }
  try {
    try {
      await add(kept, items)
    } catch (failure) {
      // what the backend has makes room for what it does not have
      if (!(await clearSyncedOrders(0))) throw failure
      await add(kept, items)
    }
  } catch (failure) {
    console.error('[OfflineQueue] Failed to save order:', failure)
    return { success: false, orderId: '', error: failure instanceof Error ? failure.message : String(failure) }
  }
  console.log('[OfflineQueue] Order saved locally:', kept.id)
  // a browser short of room may otherwise clear the site
  void navigator.storage?.persist?.().catch(() => false)
  await recount()
  return { success: true, orderId: kept.id }
}

/** The receipt of a sale that was kept here; false when it was not. */
export async function updateOrderReceipt(
  orderId: string,
  receiptNumber: string | null,
  fiscalNumber: string | null,
): Promise<boolean> {
  try {
    const isKnown = await changeQueue(async (transaction) => {
      const orders = transaction.objectStore('pending_orders')
      const order = await orders.get(orderId)
      if (!order) return false
      await orders.put({
        ...order,
        receipt_number: receiptNumber || undefined,
        fiscal_number: fiscalNumber || undefined,
      })
      // sent while the receipt was printed
      if (order.remote_id) {
        const place = { orderId: order.remote_id, receiptId: order.remote_receipt_id ?? null }
        const update = newReceiptUpdate(place, receiptNumber, fiscalNumber)
        await transaction.objectStore('pending_receipt_updates').add(update)
      }
      return true
    })
    await recount()
    return isKnown
  } catch (failure) {
    console.error('[OfflineQueue] Failed to update receipt:', failure)
    return false
  }
}

/** The receipt of a stored order, for when the backend takes it. */
export async function queueReceiptUpdate(
  place: ReceiptPlace,
  receiptNumber: string | null,
  fiscalNumber: string | null,
  total: number | null = null,
): Promise<boolean> {
  try {
    const update = newReceiptUpdate(place, receiptNumber, fiscalNumber, total)
    await changeQueue((transaction) => transaction.objectStore('pending_receipt_updates').add(update))
    console.log('[OfflineQueue] Queued receipt update for order', place.orderId, receiptNumber, fiscalNumber)
    await recount()
    return true
  } catch (failure) {
    console.error('[OfflineQueue] Failed to queue receipt update:', failure)
    return false
  }
}

/** The newest receipt of a stored order, or of one of its payments, that still waits here. */
export async function getPendingReceiptForOrder(
  orderId: string,
  receiptId: string | null = null,
): Promise<PendingReceiptUpdate | null> {
  try {
    const updates = await (await openOfflineDatabase()).getAllFromIndex('pending_receipt_updates', 'order_id', orderId)
    return (
      updates
        .filter(({ synced, receipt_id }) => !synced && (!receiptId || !receipt_id || receipt_id === receiptId))
        .toSorted((a, b) => b.created_at.localeCompare(a.created_at))[0] ?? null
    )
  } catch {
    return null
  }
}

/** Every sale that the backend does not have, those that it refuses included. */
export async function getPendingOrders(): Promise<PendingOrder[]> {
  try {
    return (await (await openOfflineDatabase()).getAll('pending_orders')).filter(({ synced }) => !synced)
  } catch {
    return []
  }
}
