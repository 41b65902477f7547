/*
 * Tells the backend of receipts printed for orders that it already has. Waiting updates are
 * grouped by receipt, each group is merged into one set of values and sent, and then the whole
 * group is marked as synced or gets one more attempt. A failed group stays in the store and is
 * sent again by a later run.
 */
import { backendClient } from '@/core/client/backendClient'
import type { Failure } from '../checkout/failures'
import { attemptLimit, isUnheard } from './attempt'
import { changeQueue, openOfflineDatabase } from './database'
import type { PendingReceiptUpdate } from './records'
import type { Sent } from './sendOrders'
import { recount } from './status'

/** What the updates of one receipt come to: later ones win where they say something. */
function latest<Field extends 'receipt_number' | 'fiscal_number' | 'total_amount'>(
  updates: readonly PendingReceiptUpdate[],
  field: Field,
): PendingReceiptUpdate[Field] {
  // Needs the updates oldest first, as their ids sort them. A null says nothing: number 1 with
  // total 20, then number 2 with total null, come to number 2 and total 20.
  return updates.findLast((update) => update[field] !== null)?.[field] ?? null
}

async function tell(updates: readonly PendingReceiptUpdate[]): Promise<Failure | null> {
  const { order_id, receipt_id = null } = updates[0]!
  const [number, total] = [latest(updates, 'receipt_number'), latest(updates, 'total_amount')]
  if (number) {
    const { error } = await backendClient
      .call('answer_receipt', {
        p_order_id: order_id,
        p_receipt_id: receipt_id,
        p_receipt_number: number,
        p_fiscal_number: latest(updates, 'fiscal_number'),
      })
      .signal(attemptLimit())
    if (error) return error
  }
  // Compared with null, so that a total of 0 is written too. If this second step fails, the group
  // counts as failed and the number is sent again with it.
  if (total === null) return null
  const change = backendClient.from('pos_orders').update({ total_amount: total }).eq('id', order_id)
  return (await change.signal(attemptLimit())).error
}

const note = (updates: readonly PendingReceiptUpdate[], change: (update: PendingReceiptUpdate) => object) =>
  changeQueue(async (transaction) => {
    const waiting = transaction.objectStore('pending_receipt_updates')
    // Puts back the records that were read before sending. An update queued meanwhile has its own
    // id and goes on waiting.
    for (const update of updates) await waiting.put({ ...update, ...change(update) })
  })

async function waitingUpdates(): Promise<PendingReceiptUpdate[][]> {
  const receipts = new Map<string, PendingReceiptUpdate[]>()
  for (const update of await (await openOfflineDatabase()).getAll('pending_receipt_updates')) {
    // Updates that name no payment are grouped under their order, apart from those of its named
    // payments.
    const place = update.receipt_id ?? update.order_id
    if (!update.synced) receipts.set(place, [...(receipts.get(place) ?? []), update])
  }
  return [...receipts.values()]
}

/** Writes the receipts that wait to their payments, as often as it takes: the same twice is the same. */
export async function syncPendingReceiptUpdates(): Promise<Sent> {
  const sent = { synced: 0, failed: 0 }
  try {
    for (const updates of await waitingUpdates()) {
      const orderId = updates[0]!.order_id
      const error = await tell(updates)
      if (!error) {
        await note(updates, () => ({ synced: true }))
        console.log('[OfflineQueue] Synced receipt update for order', orderId)
        // Counts updates, not receipts: three merged into one call add 3.
        sent.synced += updates.length
        continue
      }
      console.warn('[OfflineQueue] Failed to sync receipt update for', orderId, updates[0]!.attempts + 1, error.message)
      await note(updates, ({ attempts }) => ({ attempts: attempts + 1, last_error: error.message }))
      sent.failed += updates.length
      // One unheard call ends the run here; the groups after it keep their attempts.
      if (isUnheard(error)) break
    }
  } catch (failure) {
    // What was counted before the break is still returned.
    console.warn('[OfflineQueue] The receipt updates broke off:', failure)
  }
  if (sent.synced || sent.failed) await recount()
  return sent
}
