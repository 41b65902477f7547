import { backendClient } from '@/core/client/backendClient'
import type { Update } from '@/core/client/tables'
import { attemptLimit, isUnheard } from './attempt'
import { changeQueue, openOfflineDatabase } from './database'
import type { PendingReceiptUpdate } from './records'
import type { Sent } from './sendOrders'
import { recount } from './status'

/** What the updates of one order come to: later ones win where they say something. */
function changeOf(updates: readonly PendingReceiptUpdate[]): Update<'pos_orders'> {
  const told = updates.flatMap(({ receipt_number, fiscal_number, total_amount }) =>
    Object.entries({ receipt_number, fiscal_number, total_amount }).filter(([, value]) => value !== null),
  )
  return Object.fromEntries(told)
}

const note = (updates: readonly PendingReceiptUpdate[], change: (update: PendingReceiptUpdate) => object) =>
  changeQueue(async (transaction) => {
    const waiting = transaction.objectStore('pending_receipt_updates')
    for (const update of updates) await waiting.put({ ...update, ...change(update) })
  })

async function waitingUpdates(): Promise<PendingReceiptUpdate[][]> {
  const orders = new Map<string, PendingReceiptUpdate[]>()
  for (const update of await (await openOfflineDatabase()).getAll('pending_receipt_updates'))
    if (!update.synced) orders.set(update.order_id, [...(orders.get(update.order_id) ?? []), update])
  return [...orders.values()]
}

/** Writes the receipts that wait to their orders, as often as it takes: the same twice is the same. */
export async function syncPendingReceiptUpdates(): Promise<Sent> {
  const sent = { synced: 0, failed: 0 }
  try {
    for (const updates of await waitingUpdates()) {
      const orderId = updates[0]!.order_id
      const change = changeOf(updates)
      const { error } = Object.keys(change).length
        ? await backendClient.from('pos_orders').update(change).eq('id', orderId).signal(attemptLimit())
        : { error: null }
      if (!error) {
        await note(updates, () => ({ synced: true }))
        console.log('[OfflineQueue] Synced receipt update for order', orderId)
        sent.synced += updates.length
        continue
      }
      console.warn('[OfflineQueue] Failed to sync receipt update for', orderId, updates[0]!.attempts + 1, error.message)
      await note(updates, ({ attempts }) => ({ attempts: attempts + 1, last_error: error.message }))
      sent.failed += updates.length
      if (isUnheard(error)) break
    }
  } catch (failure) {
    console.warn('[OfflineQueue] The receipt updates broke off:', failure)
  }
  if (sent.synced || sent.failed) await recount()
  return sent
}
