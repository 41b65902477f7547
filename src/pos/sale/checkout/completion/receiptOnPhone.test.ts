/*
 * Checks what a phone without a connected printer does with the receipt of a stored sale: where
 * the station has a printer address nobody is asked about it, and where it has none the cashier
 * is. Neither case may call the phone's own `printReceipt`.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { screen, type Station } from '../../screen/state'
import { finishStored } from './finish'
import { printStoredReceipt } from './printStoredReceipt'
import type { Stored } from './stored'

vi.mock('@/core/client/backendClient', () => {
  // The backend keeps answering that the receipt has no number and the order is not voided.
  const unprinted = { data: { receipt_number: null, pos_orders: { is_voided: false } }, error: null }
  // `select` and `eq` return the same object, so a chain of them in any order ends at
  // `maybeSingle`.
  const query: Record<string, unknown> = { maybeSingle: () => Promise.resolve(unprinted) }
  for (const name of ['select', 'eq']) query[name] = () => query
  return { backendClient: { from: () => query } }
})
// The real one reads `startData`, which the stub till below does not have.
vi.mock('./tellChange', () => ({ tellChange: () => {} }))
vi.mock('../../offline/queue', () => ({ getPendingReceiptForOrder: () => Promise.resolve(null) }))

beforeEach(() => {
  vi.useFakeTimers()
  vi.spyOn(console, 'warn').mockImplementation(() => {})
})
afterEach(() => vi.useRealTimers())

it.each([
  ['leaves the receipt to the till', '192.168.1.50', null],
  ['asks for it where no till prints', null, 'r'],
])('a phone %s', async (_, printer_ip, asked) => {
  screen.set({ selectedStation: { name: 'Bar', printer_ip } as Station, autoPrint: true, missingReceipt: null })
  const printReceipt = vi.fn()
  const stored = {
    till: { t: String, printer: { isConnected: false, printReceipt }, showTables: () => {} },
    sale: { lines: [], amounts: { amount: 9, fiscal: 9 }, state: { cart: [] }, parts: [] },
    order: { order_id: 'o', receipt_id: 'r' },
  } as unknown as Stored
  if (printer_ip) await printStoredReceipt(stored)
  finishStored(stored, true)
  // Fake time lets ten seconds of waiting pass at once, along with the promises in between.
  await vi.advanceTimersByTimeAsync(10_000)
  expect(printReceipt).not.toHaveBeenCalled()
  expect(screen.get().missingReceipt?.receiptId ?? null).toBe(asked)
})
