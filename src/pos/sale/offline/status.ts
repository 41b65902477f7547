import { createStore } from '@/core/store'
import { markWaiting } from '@/core/waitingSales/mark'
import { openOfflineDatabase } from './database'
import type { PendingOrder } from './records'

export interface QueueStatus {
  /** sales that are going to be sent */
  pendingCount: number
  /** sales that the backend refuses: somebody has to look at them. Those that lack a right are sent all the same */
  permanentlyFailedCount: number
  pendingReceiptUpdatesCount: number
  isSyncing: boolean
  lastSyncError: string | null
  lastSyncTime: Date | null
}

/** What waits on this device, as every part of the page sees it. */
export const queueStatus = createStore<QueueStatus>({
  pendingCount: 0,
  permanentlyFailedCount: 0,
  pendingReceiptUpdatesCount: 0,
  isSyncing: false,
  lastSyncError: null,
  lastSyncTime: null,
})

export const isFailed = ({ synced, permanently_failed }: PendingOrder): boolean =>
  !synced && permanently_failed === true

/** Whoever signed in here so often may not sell there; the next one may. */
const REFUSALS_TO_TELL = 10

/** Somebody has to look at it, whether it is still being sent or not. */
export const isRefused = (order: PendingOrder): boolean =>
  isFailed(order) || (!order.synced && (order.forbidden ?? 0) >= REFUSALS_TO_TELL)

async function count(): Promise<void> {
  try {
    const database = await openOfflineDatabase()
    const orders = await database.getAll('pending_orders')
    const receipts = await database.getAll('pending_receipt_updates')
    const permanentlyFailedCount = orders.filter(isRefused).length
    const pendingCount = orders.filter((order) => !order.synced && !isFailed(order)).length
    const pendingReceiptUpdatesCount = receipts.filter(({ synced }) => !synced).length
    queueStatus.set({ pendingCount, permanentlyFailedCount, pendingReceiptUpdatesCount })
    markWaiting(pendingCount + pendingReceiptUpdatesCount > 0)
  } catch {
    // the counts stay as they were
  }
}

let otherPages: BroadcastChannel | undefined

/** Counts again whenever another page of this browser changes the queue. */
export function followOtherPages(): void {
  if (typeof BroadcastChannel === 'undefined' || otherPages) return
  otherPages = new BroadcastChannel('kelmo_offline_db')
  otherPages.onmessage = () => void count()
}

/** After every change of the queue. */
export async function recount(): Promise<void> {
  await count()
  otherPages?.postMessage('changed')
}
