/*
 * Checks that a sale counted as waiting goes out when the listeners in whenReached are told,
 * without an online event or the half-minute timer. The backend, the terminals and the senders are
 * mocked; queueStatus is the state that the test and keepSending share.
 */
import 'fake-indexeddb/auto'
import { expect, test, vi } from 'vitest'

/**
 * Hoisted because vi.mock factories are lifted above the imports and could not use an ordinary
 * constant yet.
 */
const connection = vi.hoisted(() => ({ whenReached: new Set<() => void>() }))
const syncToBackend = vi.hoisted(() => vi.fn())
vi.mock('@/core/client/backendClient', () => ({
  backendClient: { connection, auth: { getSession: async () => ({ data: {} }) } },
}))
vi.mock('@/pos/fiscal', () => ({ keepAnswersBy: () => {} }))
vi.mock('@/pos/terminals', () => ({ hasUntoldAttempts: () => false, tellAttempts: async () => {} }))
vi.mock('./sendOrders', () => ({ syncToBackend }))
vi.mock('./sendReceipts', () => ({ syncPendingReceiptUpdates: vi.fn() }))
vi.mock('./cleanup', () => ({ clearSyncedOrders: async () => {} }))
const { keepSending } = await import('./keepSending')
const { queueStatus } = await import('./status')

test('what was sold while a router had no line is sent as soon as the backend answers', async () => {
  keepSending()
  await vi.waitFor(() => expect(queueStatus.get().pendingCount).toBe(0))
  queueStatus.set({ pendingCount: 1 })
  expect(syncToBackend).not.toHaveBeenCalled()
  connection.whenReached.forEach((tell) => tell())
  await vi.waitFor(() => expect(syncToBackend).toHaveBeenCalledOnce())
})
