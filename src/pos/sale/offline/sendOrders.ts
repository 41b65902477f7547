/*
 * Replays the sales that wait on this device, one by one, and writes down what came of them.
 * syncToBackend guards the run and reports it through queueStatus; sendAll takes the pending
 * sales, has create turn each into a call, and hands the answer to noteSent or noteFailure. A
 * sale's outcome is stored before the next is tried, because a payment may need the order that an
 * earlier kitchen round became. Sales that were given up are left out until retryFailedOrders puts
 * them back.
 */
import { alone } from '@/core/alone'
import { backendClient } from '@/core/client/backendClient'
import { translate } from '@/core/texts'
import { notify } from '@/core/ui'
import type { Failure } from '../checkout/failures'
import { attemptLimit, isRefusedForGood, isUnheard } from './attempt'
import { changeQueue, openOfflineDatabase } from './database'
import type { OrderDetails } from '../records/orderPayload'
import { getPendingOrders, newReceiptUpdate, type ReceiptPlace } from './queue'
import type { PendingOrder } from './records'
import { isFailed, queueStatus, recount } from './status'
import { withSentRounds } from './waitingLines'

/**
 * Counts refusals for good, not every failed attempt: see noteFailure.
 */
const OFFLINE_MAX_SYNC_ATTEMPTS = 10

export interface Sent {
  synced: number
  failed: number
}

/**
 * A failed read of the lines gives null, which create tells apart from a sale that has none. A
 * database that does not open still throws and ends the run.
 */
const itemsOf = async ({ id }: PendingOrder) =>
  (await openOfflineDatabase()).getAllFromIndex('pending_order_items', 'order_id', id).catch(() => null)

/** With the receipt that was printed since. */
function detailsOf({ details, receipt_number, fiscal_number }: PendingOrder): OrderDetails | null {
  if (!receipt_number) return details ?? null
  // The spread comes first, so the receipt printed since wins over one in the stored details.
  // Spreading undefined adds nothing, so a sale without details works too.
  return { ...details, printing: { ...details?.printing, receipt_number, fiscal_number } }
}

interface Made extends ReceiptPlace {
  /** in the order of the sale's lines */
  itemIds: readonly string[]
  /** whose money no shift expects */
  withoutShift?: number
}

/**
 * Sends the same sale as at the till: with its key, lines, payments and time. Gives the order that it became; nothing while a
 * round that it pays for has to be sent first.
 */
async function create(kept: PendingOrder): Promise<Made | { error: Failure; isBroken?: true } | null> {
  // Null lines mean that reading failed, while lines without a result from withSentRounds mean
  // that a round is still to be sent. The second case returns null: no attempt is counted and the
  // sale stays in the queue for a later run.
  const found = await itemsOf(kept)
  const known = found && (await withSentRounds(kept, found))
  if (found && !known) return null
  const { order, items } = known ?? { order: kept, items: null }
  // isBroken marks a fault of the stored data, found before any call, so that sendAll does not
  // take it for a sign about the network.
  if (!items) return { error: { message: 'Nie udało się odczytać pozycji zamówienia z IndexedDB' }, isBroken: true }
  // A sale of 0 may go without lines; one with an amount may not.
  if (items.length === 0 && order.total_amount > 0)
    return { error: { message: 'Brak pozycji zamówienia w offline storage' }, isBroken: true }
  // The key falls back to the local id, which stays the same across attempts. The time goes as an
  // age, not as a date: sold at 10:00:00 and sent at 10:01:30 by the same clock gives 90, and a
  // clock set back in between gives 0.
  const { data, error } = await backendClient
    .call('create_pos_order', {
      p_branch_id: order.branch_id,
      p_items: items,
      p_payment_method: order.payment_method,
      p_payments: order.payments ?? null,
      p_discount_id: order.discount_id ?? null,
      p_discount_note: order.discount_note ?? null,
      p_table_id: order.table_id ?? null,
      p_terminal_id: order.terminal_id,
      p_contractor_id: order.contractor_id ?? null,
      p_contractor_nip: order.contractor_nip ?? null,
      p_contractor_name: order.contractor_name ?? null,
      p_status: order.status,
      p_existing_order_id: order.existing_order_id ?? null,
      p_is_partial_payment: order.is_partial_payment ?? false,
      p_idempotency_key: order.idempotency_key ?? order.id,
      p_shift_id: order.shift_id ?? null,
      p_loyalty_membership_id: order.loyalty_membership_id ?? null,
      p_total_amount: order.total_amount,
      // the device's clock may stand anywhere
      p_seconds_ago: Math.max(0, Date.now() - Date.parse(order.created_at)) / 1000,
      p_cashier_id: order.cashier_id ?? null,
      p_details: detailsOf(order),
    })
    .signal(attemptLimit())
  if (error) return { error }
  return {
    orderId: data.order_id,
    receiptId: data.receipt_id,
    itemIds: data.items.map((item) => item.id),
    ...(data.is_shift_closed && { withoutShift: data.order_number }),
  }
}

/** The record is read anew: the sale may have got its receipt while it was on its way. */
async function noteSent(id: string, { itemIds, orderId, receiptId }: Made): Promise<void> {
  // Pairs with updateOrderReceipt. A receipt stored before this transaction is found on the record
  // and queued here; one that comes later finds remote_id there and is queued by that function.
  // Setting remote_id apart from this read could let a receipt slip between the two.
  await changeQueue(async (transaction) => {
    const orders = transaction.objectStore('pending_orders')
    const items = transaction.objectStore('pending_order_items')
    const order = (await orders.get(id))!
    const { receipt_number: receipt = null, fiscal_number: fiscal = null } = order
    await orders.put({
      ...order,
      synced: true,
      remote_id: orderId,
      remote_receipt_id: receiptId,
      sync_error: undefined,
    })
    // Matches by position: the index gives the lines of one order sorted by id, thus in the sale's
    // order, and itemIds has the same order. The line ending in 0002 gets itemIds[2]. Payments of
    // a waiting round look up this remote_id.
    for (const [index, item] of (await items.index('order_id').getAll(id)).entries())
      await items.put({ ...item, synced: true, remote_id: itemIds[index] })
    if (receipt || fiscal)
      await transaction
        .objectStore('pending_receipt_updates')
        .add(newReceiptUpdate({ orderId, receiptId }, receipt, fiscal))
  })
  console.log('[OfflineQueue] Synced order', id, orderId)
}

async function noteFailure(id: string, error: Failure): Promise<void> {
  console.error('[OfflineQueue] Failed to sync order', id, error.message)
  await changeQueue(async (transaction) => {
    const orders = transaction.objectStore('pending_orders')
    const order = (await orders.get(id))!
    // Other failures leave attempts as they were, so a long time without network does not use up
    // the limit. With 9 attempts, one more refusal for good makes 10 and the sale is given up. A
    // 403 is also counted in forbidden, which isRefused reads.
    const attempts = (order.attempts ?? 0) + (isRefusedForGood(error) ? 1 : 0)
    const isGivenUp = attempts >= OFFLINE_MAX_SYNC_ATTEMPTS
    if (isGivenUp && !order.permanently_failed)
      console.error('[OfflineQueue] Order', id, 'permanently failed after', attempts, 'attempts')
    await orders.put({
      ...order,
      attempts,
      forbidden: (order.forbidden ?? 0) + (error.status === 403 ? 1 : 0),
      sync_error: error.message || 'Unknown error',
      permanently_failed: isGivenUp || undefined,
    })
  })
}

async function sendAll(): Promise<Sent> {
  const sent = { synced: 0, failed: 0 }
  const orders = (await getPendingOrders()).filter((order) => !isFailed(order))
  if (orders.length === 0) return sent
  console.log('[OfflineQueue] Found', orders.length)
  let unheard = 0
  const withoutShift: string[] = []
  // The ids begin with the time in padded hex and getAll sorts by id, so a round comes before the
  // payment made for it later, and both can go in one run.
  for (const order of orders) {
    const result = await create(order)
    if (!result) continue
    if ('orderId' in result) {
      await noteSent(order.id, result)
      if (result.withoutShift) withoutShift.push(`#${result.withoutShift}`)
      sent.synced += 1
      unheard = 0
      continue
    }
    await noteFailure(order.id, result.error)
    sent.failed += 1
    if (result.isBroken) continue
    // Counts failures in a row: unheard, refused, unheard gives 1, 0, 1 and goes on, while two
    // unheard together stop the run. Broken and waiting sales leave the count untouched.
    unheard = isUnheard(result.error) ? unheard + 1 : 0
    // one may be the sale's own fault, two are the network's
    if (unheard === 2) break
  }
  if (withoutShift.length > 0)
    notify.warning(translate('till.soldAfterClosing', { orders: withoutShift.join(', ') }), { duration: 60_000 })
  // Written also when all of them failed or had to wait, but not when the queue was empty.
  await (await openOfflineDatabase()).add('sync_log', { timestamp: new Date().toISOString(), ...sent })
  return sent
}

/** Sends the sales that wait, one after another in the order in which they were made. */
export async function syncToBackend(): Promise<Sent> {
  // No await stands between this check and setting the flag, so a second call on the same page
  // returns zeros at once.
  if (queueStatus.get().isSyncing) return { synced: 0, failed: 0 }
  queueStatus.set({ isSyncing: true, lastSyncError: null })
  try {
    const sent = await alone('kelmo_offline_db', sendAll)
    // Reached when the run came to its end, even if some sales failed in it; their errors are on
    // their records.
    queueStatus.set({ lastSyncTime: new Date() })
    return sent
  } catch (failure) {
    console.error('[OfflineQueue] Sync failed:', failure)
    queueStatus.set({ lastSyncError: (failure instanceof Error && failure.message) || 'Sync failed' })
    // Sales sent before the failure stay marked as synced, though the result says 0.
    return { synced: 0, failed: 0 }
  } finally {
    // Cleared before the recount, so that whoever reacts to the new counts does not find a run
    // still going.
    queueStatus.set({ isSyncing: false })
    await recount()
  }
}

/** One more attempt for what was refused: the reason may have gone. */
export async function retryFailedOrders(): Promise<void> {
  await changeQueue(async (transaction) => {
    const orders = transaction.objectStore('pending_orders')
    // Leaves attempts at 9, so the next refusal for good gives the sale up again, while other
    // failures keep it in the queue.
    for (const order of await orders.getAll())
      if (isFailed(order))
        await orders.put({ ...order, attempts: OFFLINE_MAX_SYNC_ATTEMPTS - 1, permanently_failed: undefined })
  })
  await recount()
}
