import { backendClient } from '@/core/client/backendClient'
import { keepAnswersBy } from '@/pos/fiscal'
import { hasUntoldAttempts, tellAttempts } from '@/pos/terminals'
import { clearSyncedOrders } from './cleanup'
import { queueReceiptUpdate } from './queue'
import { syncToBackend } from './sendOrders'
import { syncPendingReceiptUpdates } from './sendReceipts'
import { followOtherPages, queueStatus, recount } from './status'

const SYNC_INTERVAL_MS = 30_000
const DAY_MS = 24 * 3600_000

/** Sends what waits; costs nothing when nothing does. */
export async function sendWaiting(): Promise<void> {
  const { pendingCount, pendingReceiptUpdatesCount } = queueStatus.get()
  if (!navigator.onLine || (pendingCount + pendingReceiptUpdatesCount === 0 && !hasUntoldAttempts())) return
  // after a sign-out it waits for the next cashier
  if (!(await backendClient.auth.getSession()).data) return
  // an order is tied to the card payments that are known by then
  await tellAttempts()
  if (queueStatus.get().pendingCount > 0) await syncToBackend()
  if (queueStatus.get().pendingReceiptUpdatesCount > 0) await syncPendingReceiptUpdates()
}

let isKept = false

/**
 * From now on, and on whatever page, sales that were made without a network are sent: at once, when the backend answers
 * again, and every half minute.
 */
export function keepSending(): void {
  if (isKept) return
  isKept = true
  keepAnswersBy(queueReceiptUpdate)
  followOtherPages()
  const send = () => void sendWaiting()
  void recount().then(send)
  window.addEventListener('online', send)
  // a till hears nothing of a network that ended behind its router: guests who have paid would owe their bill meanwhile
  backendClient.connection.whenReached.add(send)
  setInterval(send, SYNC_INTERVAL_MS)
  void clearSyncedOrders()
  setInterval(() => void clearSyncedOrders(), DAY_MS)
}
