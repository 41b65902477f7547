/*
 * Checks which lines, table and order clearSale leaves on a bill that starts with both a table and
 * an order.
 */
import { expect, it } from 'vitest'
import { emptySale, sale, type SaleLine } from '../../cart/state'
import { clearSale } from './giveBack'

const line = (lineId: number, more: Partial<SaleLine> = {}) => ({ lineId, product_name: 'Pizza', ...more }) as SaleLine
const cooked = line(1, { isSentToKitchen: true })

// The second row takes the leaveTable path, as the kitchen has the whole cart, so table and order
// end up null.
it.each([
  ['keeps at its table what the kitchen has', 'table', [cooked, line(2)], [1], 'order'],
  ['leaves a table of which the kitchen has all', null, [cooked], [], null],
  ['keeps the table of a new bill', 'table', [line(2)], [], 'order'],
])('clearing a bill %s', async (_, tableId, cart, left, existingOrderId) => {
  sale.set({ ...emptySale, tableId: 'table', existingOrderId: 'order', cart })
  await clearSale()
  const now = sale.get()
  expect([now.cart.map(({ lineId }) => lineId), now.tableId, now.existingOrderId]).toEqual([
    left,
    tableId,
    existingOrderId,
  ])
})
