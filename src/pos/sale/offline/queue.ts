import { openOfflineDatabase } from './database'
import type { NewPendingOrder, NewPendingOrderItem, PendingReceiptUpdate } from './records'

export type SavedOffline = { success: true; orderId: string } | { success: false; orderId: ''; error: string }

const now = () => new Date().toISOString()

/** Keeps a sale on the device, with all its lines or not at all, until the backend has it. */
export async function saveOrder(order: NewPendingOrder, items: readonly NewPendingOrderItem[]): Promise<SavedOffline> {
  const id = crypto.randomUUID()
  const lines = items.map((item, index) => ({
    ...item,
    // read in the order of their ids
    id: `${id}-${String(index).padStart(4, '0')}`,
    order_id: id,
    synced: false,
  }))
  try {
    const database = await openOfflineDatabase()
    // a receipt may be printed for what is saved here: it has to outlast a power cut
    const change = database.transaction(['pending_orders', 'pending_order_items'], 'readwrite', {
      durability: 'strict',
    })
    try {
      await change.objectStore('pending_orders').add({ ...order, id, synced: false, created_at: now() })
      for (const line of lines) await change.objectStore('pending_order_items').add(line)
    } catch (failure) {
      change.abort()
      await change.done.catch(() => undefined)
      throw failure
    }
    await change.done
    console.log('[OfflineQueue] Order saved locally:', id)
    return { success: true, orderId: id }
  } catch (failure) {
    console.error('[OfflineQueue] Failed to save order:', failure)
    return { success: false, orderId: '', error: failure instanceof Error ? failure.message : String(failure) }
  }
}

/** The receipt of a sale that waits here; false when it does not. */
export async function updateOrderReceipt(
  orderId: string,
  receiptNumber: string | null,
  fiscalNumber: string | null,
): Promise<boolean> {
  try {
    const change = (await openOfflineDatabase()).transaction('pending_orders', 'readwrite')
    const order = await change.store.get(orderId)
    if (!order) return false
    await change.store.put({
      ...order,
      receipt_number: receiptNumber || undefined,
      fiscal_number: fiscalNumber || undefined,
    })
    await change.done
    return true
  } catch (failure) {
    console.error('[OfflineQueue] Failed to update receipt:', failure)
    return false
  }
}

/** The receipt of a stored order, for when the backend takes it. */
export async function queueReceiptUpdate(
  orderId: string,
  receiptNumber: string | null,
  fiscalNumber: string | null,
  total: number | null = null,
): Promise<boolean> {
  try {
    await (
      await openOfflineDatabase()
    ).add('pending_receipt_updates', {
      id: crypto.randomUUID(),
      order_id: orderId,
      receipt_number: receiptNumber,
      fiscal_number: fiscalNumber,
      total_amount: total,
      created_at: now(),
      attempts: 0,
      synced: false,
    })
    console.log('[OfflineQueue] Queued receipt update for order', orderId, receiptNumber, fiscalNumber)
    return true
  } catch (failure) {
    console.error('[OfflineQueue] Failed to queue receipt update:', failure)
    return false
  }
}

/** The newest receipt of a stored order that still waits here. */
export async function getPendingReceiptForOrder(orderId: string): Promise<PendingReceiptUpdate | null> {
  try {
    const updates = await (await openOfflineDatabase()).getAllFromIndex('pending_receipt_updates', 'order_id', orderId)
    return (
      updates.filter(({ synced }) => !synced).toSorted((a, b) => b.created_at.localeCompare(a.created_at))[0] ?? null
    )
  } catch {
    return null
  }
}
