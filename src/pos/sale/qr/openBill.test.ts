/*
 * Checks when a guest's order may take over the till: an empty sale or a bare table gives way,
 * lines or a charge do not.
 */
import { beforeEach, expect, it, vi } from 'vitest'
import { emptySale, sale, type SaleState } from '../cart/state'
import type { QrPendingOrder } from './useQrOrderAlerts'

vi.mock('@/core/ui', () => ({ notify: { info: () => {} } }))
const { openBill } = await import('./openBill')

const line = { lineId: 1, product_name: 'Cola' } as unknown as SaleState['cart'][number]
// The sale store outlives a case, so each one starts from the empty sale.
beforeEach(() => sale.set(emptySale))

it.each<[string, Partial<SaleState>, boolean]>([
  ['nothing', {}, true],
  ['a table whose bill was closed at another till', { tableId: 'theirs', discountNote: 'theirs' }, true],
  ['lines', { cart: [line] }, false],
  ['a payment that no order holds yet', { openCharge: {} as SaleState['openCharge'] }, false],
])("a guest's own order comes to a till with %s: %s", (_, before, isOpened) => {
  sale.set(before)
  expect(openBill({ id: 'order', table_id: 'table' } as QrPendingOrder)).toBe(isOpened)
  const { existingOrderId, tableId, discountNote } = sale.get()
  // No table is expected even after opening, though the order names one: table service is off
  // here.
  expect({ existingOrderId, tableId, discountNote }).toEqual({
    existingOrderId: isOpened ? 'order' : null,
    tableId: null,
    discountNote: '',
  })
})
