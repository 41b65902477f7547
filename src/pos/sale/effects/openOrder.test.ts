/*
 * Checks how `loadOpenOrderIntoCart` brings a stored order into the shared `sale` state: when it
 * may fill the bill, how rounds are merged, what happens to lines added meanwhile and which
 * discount is chosen. The backend read is replaced by `readOpenOrder`, while the cart functions
 * and the store are the real ones. State is shared between the tests, so `beforeEach` has to reset
 * it.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import type { CartLine } from '../records/cartLine'

const readOpenOrder = vi.hoisted(() => vi.fn())
// Replaces just the read; the module's other exports stay real, so the code that works on the
// lines is tested with it.
vi.mock('./openOrderLines', async (original) => ({ ...(await original<object>()), readOpenOrder }))
vi.mock('@/core/ui', () => ({ notify: { info: () => {} } }))
vi.mock('../screen/TillProvider', () => ({}))
vi.mock('../offline/openBills', () => ({ keepBill: () => {} }))
const { loadOpenOrderIntoCart } = await import('./useOpenOrder')
const { addSetToCart, replaceCart } = await import('../cart/lines')
const { emptySale, sale } = await import('../cart/state')

const line = (product_name: string, more: Partial<CartLine> = {}) =>
  ({ product_name, quantity: 1, addons: [], ...more }) as unknown as CartLine
/**
 * The second round stands first and the first has no name, so the test shows that rounds are
 * sorted by number and that an unnamed one is called after `defaultSectionName`: "Runda 1".
 */
const stored = [
  line('Diavola', { orderItemId: 'a', section_number: 2, section_name: 'Drugie' }),
  line('Cola', { orderItemId: 'b', section_number: 1 }),
]
const regular = { name: 'Stały gość', discount_type: 'percentage' as const, value: 10 }
const place = {
  branchId: 'branch',
  tableId: null,
  orderId: 'order',
  isBackendReachable: true,
  defaultSectionName: 'Runda',
  discounts: [{ id: 'regular', ...regular, note_enabled: true, note_required: true }],
}
const names = () => sale.get().cart.map(({ product_name }) => product_name)

// `existingOrderId` matches the `orderId` of `place`. `mockReset` also drops the answer with a
// discount that a test may have set.
beforeEach(() => {
  sale.set({ ...emptySale, existingOrderId: 'order' })
  readOpenOrder.mockReset().mockResolvedValue({ lines: stored, collected: 0 })
})

test('an open order comes onto an empty bill only, with its rounds', async () => {
  await loadOpenOrderIntoCart(place)
  expect(names()).toEqual(['Diavola', 'Cola'])
  expect(sale.get().sections).toEqual([
    { number: 1, name: 'Runda 1' },
    { number: 2, name: 'Drugie' },
  ])

  // With a line already on the bill, a second load must leave it as it is.
  replaceCart([line('Tiramisu')])
  await loadOpenOrderIntoCart(place)
  expect(names()).toEqual(['Tiramisu'])
})

test('a round that was opened before a reload waits for its first line', async () => {
  sale.set({ sections: [1, 2, 3].map((number) => ({ number, name: `Runda ${number}` })), activeSection: 3 })
  await loadOpenOrderIntoCart(place)
  // Round 2 takes its stored name in place of "Runda 2", and round 3 stays active although no
  // stored line belongs to it.
  expect(sale.get().sections.map(({ name }) => name)).toEqual(['Runda 1', 'Drugie', 'Runda 3'])
  expect(sale.get().activeSection).toBe(3)
})

test('what is tapped while the order is read is not lost', async () => {
  // Deliberately not awaited, so that the set is added while the read is still pending. It must
  // end up behind the stored lines.
  const loading = loadOpenOrderIntoCart(place)
  addSetToCart(line('Lunch'))
  await loading
  expect(names()).toEqual(['Diavola', 'Cola', 'Lunch'])
})

test('it starts with the discount that its guests were promised, as it was', async () => {
  // The stored discount has no id. It equals the till's entry in name, type and value, so it comes
  // back with that entry's id and note rules.
  readOpenOrder.mockResolvedValue({ lines: stored, collected: 0, discount: regular })
  await loadOpenOrderIntoCart(place)
  expect(sale.get().selectedDiscount).toMatchObject({ id: 'regular', note_required: true })

  sale.set({ ...emptySale, existingOrderId: 'order' })
  // Now the till's entry gives 5 and the promise was 10, so they no longer match: the guests keep
  // their 10, as a discount without an id and marked `isPromised`.
  await loadOpenOrderIntoCart({ ...place, discounts: [{ ...place.discounts[0]!, value: 5 }] })
  expect(sale.get().selectedDiscount).toMatchObject({ ...regular, id: null, isPromised: true })
})
