/*
 * Checks that the till's amounts, the stored orders and the receipts agree to the grosz. Each test
 * connects as the cashier of one shared restaurant, sells through the same database calls and
 * reads the rows back by the order's id. The tables of cases cover bills paid at once and a
 * table's bill paid in two parts; the last test splits a bill that has no order yet. Receipts are
 * also rebuilt from the stored order, through a mocked client that passes its queries to the
 * connection of the running test.
 */
import { randomUUID } from 'node:crypto'
import { afterAll, beforeAll, expect, it, vi } from 'vitest'
import { receiptOfOrder } from '@/pos/fiscal/reprint/orderReceipt'
import { readReprintOrder } from '@/pos/fiscal/reprint/readOrder'
import { receiptTotal } from '@/pos/fiscal/receipt'
import { receiptContent } from '../checkout/receipt/receiptLines'
import type { CartLine } from '../records/cartLine'
import { toKitchenItem } from '../records/orderPayload'
import { saleAmounts, type SaleToPay } from '../records/saleAmounts'
import { openRestaurant, type Restaurant } from './restaurant.fixture'

/**
 * vi.mock is lifted above the imports, so its factory can only reach something that vi.hoisted
 * made earlier still.
 */
const page = vi.hoisted(() => ({ from: (..._asked: unknown[]): unknown => null }))
// Looks up page.from at each call, so a test can put its own connection there after the modules
// have loaded.
vi.mock('@/core/client/backendClient', () => ({
  backendClient: { from: (...asked: unknown[]) => page.from(...asked) },
}))
vi.mock('@/pos/fiscal', () => import('@/pos/fiscal/positions'))

let restaurant: Restaurant
beforeAll(async () => void (restaurant = await openRestaurant()))
// If opening failed there is nothing to close, and the first error should stay the one that is
// seen.
afterAll(() => restaurant?.close())

/**
 * In złoty, after the discount. Deposits are not part of total: four beers and a bottle come to 67
 * with 2 of deposits, and 69 is paid.
 */
interface Sums {
  total: number
  net: number
  discount?: number
  deposits?: number
}
/**
 * Cart and terms are functions because the table of cases is built while tests are collected,
 * before beforeAll has opened the restaurant.
 */
type Case = [string, (r: Restaurant) => CartLine[], (r: Restaurant) => Omit<SaleToPay, 'cart'>, Sums]

const plain = () => ({})

/** Net sums by VAT rate, as the fiscal printer works them out. */
it.each<Case>([
  ['one rate', ({ line }) => [line('pizza', { quantity: 3 })], plain, { total: 103.05, net: 95.42 }],
  ['weighed', ({ line }) => [line('ham')], plain, { total: 6.66, net: 6.34 }],
  ['a set', ({ line }) => [line('lunch', { quantity: 2 })], plain, { total: 78, net: 72.22 }],
  ['half and half', ({ line }) => [line('halves', { quantity: 2 })], plain, { total: 99, net: 91.67 }],
  ['exempt', ({ line }) => [line('anything')], plain, { total: 12.5, net: 12.5 }],
  [
    'add-ons with free units and a rate of their own',
    ({ line, addon }) => [line('pizza', { quantity: 2, addons: [addon(3)] })],
    plain,
    // 2 × 34.35 at 8 %, 2 × 8 at 23 %
    { total: 84.7, net: 76.62 },
  ],
  [
    'deposits stay apart',
    ({ line }) => [line('beer', { quantity: 4 }), line('bottle')],
    plain,
    { total: 67, net: 54.66, deposits: 2 },
  ],
  [
    'per cents over several rates',
    ({ line }) => [line('pizza'), line('water'), line('bread', { quantity: 3 })],
    (r) => ({ discount: r.discount('percentage') }),
    { total: 60.61, net: 56.13, discount: 10.7 },
  ],
  [
    'per cents that leave half a grosz',
    ({ line }) => [line('anything')],
    (r) => ({ discount: r.discount('percentage') }),
    { total: 10.63, net: 10.63, discount: 1.87 },
  ],
  [
    'no discount on a deposit that is sold as a line',
    ({ line }) => [line('water'), line('bottle', { quantity: 5 })],
    (r) => ({ discount: r.discount('percentage') }),
    { total: 10.94, net: 9.83, discount: 1.05 },
  ],
  [
    'an amount above the bill',
    ({ line }) => [line('water')],
    (r) => ({ discount: r.discount('fixed') }),
    { total: 0, net: 0, discount: 6.99 },
  ],
  [
    'a final price',
    ({ line }) => [line('pizza'), line('beer', { quantity: 2 })],
    (r) => ({ discount: r.discount('final_price') }),
    { total: 50, net: 43.53, discount: 17.35, deposits: 1 },
  ],
  [
    'a final price above the bill',
    ({ line }) => [line('bread')],
    (r) => ({ discount: r.discount('final_price') }),
    { total: 9.99, net: 9.51 },
  ],
])('an order comes to what the till shows: %s', async (_, cart, terms, { total, net, discount = 0, deposits = 0 }) => {
  const { connect, cashier, payment, ask } = restaurant
  const { call, from } = await connect(cashier)
  const [lines, given] = [cart(restaurant), terms(restaurant)]
  const sale = payment(lines, given)
  const { data, error } = await call('create_pos_order', sale)
  expect(error).toBeNull()
  const [order] = await ask('select * from pos_orders where id = $1', [data!.order_id])
  expect(order).toMatchObject({
    total_amount: total,
    total_amount_net: net,
    discount_amount: discount,
    deposit_total: deposits,
    deviations: null,
  })
  // A bill that comes to nothing leaves no payment row, as when the voucher is worth more than the
  // water.
  const paid = await ask('select amount from pos_order_payments where order_id = $1', [data!.order_id])
  expect(paid).toEqual(total + deposits > 0 ? [{ amount: total + deposits }] : [])

  // the receipt comes to the same, and so does a copy of it that is made from the order
  const { fiscal } = saleAmounts({ cart: lines, ...given }).payNow
  const printed = receiptContent(lines, data!.items, fiscal)
  // The receipt counts whole grosze; a product of złoty and 100 can be a hair off in floating
  // point, hence the rounding.
  expect(printed.total).toBe(Math.round(fiscal * 100))
  // Has to be set before readReprintOrder, which reads through the mocked client.
  page.from = from as typeof page.from
  const { data: taken } = await call('take_receipt', { p_order_id: data!.order_id, p_till: 'bar' })
  // When no receipt can be taken the copy counts as empty, and the comparison below then demands
  // that the till's receipt has no items either.
  const missing = taken?.state === 'taken' ? await readReprintOrder(data!.order_id, taken.receipt) : null
  const items = missing && receiptOfOrder(missing, true).receipt?.items
  expect(items ?? []).toEqual(printed.items)
})

/** Pizza and water are on the table's bill; the water is paid, a set for 39 zł comes on top, and the rest is paid. */
it.each([
  ['fixed', 'fixed', [3.61, 56.73], 20],
  ['final_price', 'final_price', [6.99, 43.01], 30.34],
  ['percentage', 'percentage', [5.94, 62.35], 12.05],
  // the voucher turns up late
  [null, 'fixed', [6.99, 53.35], 20],
  ['fixed', null, [3.61, 73.35], 3.38],
] as const)('parts of a bill with %s, then %s, come to %j', async (first, second, amounts, discount_amount) => {
  const { connect, cashier, line, payment, discount, ask, house, tables } = restaurant
  const { call, from } = await connect(cashier)
  // Both rounds go to the same table, each under a fresh key. The ids returned are those of the
  // whole order, not just of the dishes sent now.
  const send = async (dishes: Parameters<typeof line>[0][]) => {
    const { data } = await call('save_pos_order_to_kitchen', {
      p_branch_id: house.branch,
      p_table_id: tables[1],
      p_items: dishes.map((dish) => toKitchenItem(line(dish))),
      p_idempotency_key: randomUUID(),
    })
    const ids = await ask<{ id: string }>('select id from pos_order_items where order_id = $1 order by id', [
      data!.order_id,
    ])
    return { bill: data!.order_id, ids: ids.map(({ id }) => id) }
  }
  const { bill, ids } = await send(['pizza', 'water'])
  // Ties each cart line to its stored item by position: ascending ids are taken to follow the
  // order of sending, pizza first, then water.
  const cart = [line('pizza'), line('water')].map((one, index) => ({ ...one, orderItemId: ids[index]! }))
  // Reads the cart when called, so the second payment sees the paid mark and the set that were
  // added in between.
  const pay = (terms: Omit<SaleToPay, 'cart'>) =>
    call('create_pos_order', { ...payment(cart, terms), p_existing_order_id: bill })

  // Only the water, at index 1, is paid. With the voucher of 20 on a bill of 41.34 its share is 20
  // * 6.99 / 41.34 = 3.38, which leaves 3.61.
  const part = await pay({ discount: first && discount(first), selected: new Set([1]) })
  cart[1]!.isPaid = true
  // The set is the third item of the same order, hence index 2.
  cart.push({ ...line('lunch'), orderItemId: (await send(['lunch'])).ids[2]! })
  // What was collected comes off the new sum: 80.34 - 20 - 3.61 = 56.73 for two fixed vouchers.
  const rest = await pay({ discount: second && discount(second), collected: part.data!.amount })
  // A failed call puts its message in place of the amount, so the comparison shows why it failed.
  expect([part, rest].map(({ data, error }) => data?.amount ?? error?.message)).toEqual(amounts)
  const [order] = await ask('select status, discount_amount, deviations from pos_orders where id = $1', [bill])
  expect(order).toEqual({ status: 'completed', discount_amount, deviations: null })

  // none of their receipts has come out: each is printed for what was paid then
  page.from = from as typeof page.from
  const printed = []
  for (const { data } of [part, rest]) {
    const { data: taken } = await call('take_receipt', {
      p_order_id: bill,
      p_till: 'bar',
      p_receipt_id: data!.receipt_id,
    })
    const missing = taken?.state === 'taken' ? await readReprintOrder(bill, taken.receipt) : null
    const { receipt } = receiptOfOrder(missing!, true)
    printed.push([receiptTotal(receipt!.items), receipt!.payments])
  }
  const inGrosze = amounts.map((amount) => Math.round(amount * 100))
  expect(printed).toEqual(inGrosze.map((amount) => [amount, [{ method: 'cash', amount }]]))
  // The next case sends to the same table and counts its ids from 0, so its dishes must not join
  // this order.
  await ask("update pos_orders set kitchen_status = 'delivered' where id = $1", [bill])
})

it('a bill that no order holds is paid in parts, each with its share of a voucher', async () => {
  const { connect, cashier, line, payment, discount, ask } = restaurant
  const { call } = await connect(cashier)
  const cart = [line('pizza'), line('water'), line('lunch')]
  const terms = { discount: discount('fixed') }
  // The voucher of 20 is spread over the whole cart of 80.34: pizza and water bear 20 * 41.34 /
  // 80.34 = 10.29, and the set the remaining 9.71.
  const part = await call('create_pos_order', payment(cart, { ...terms, selected: new Set([0, 1]) }))
  // Without these marks the second payment would take in the first two lines again.
  for (const paid of [0, 1]) cart[paid]!.isPaid = true
  const rest = await call('create_pos_order', payment(cart, { ...terms, collected: part.data!.amount }))
  // Each payment made an order of its own; sorting by number puts the first part first.
  const orders = await ask(
    'select status, discount_amount, deviations from pos_orders where id = any ($1) order by order_number',
    [[part.data!.order_id, rest.data!.order_id]],
  )
  expect(orders).toEqual([
    { status: 'completed', discount_amount: 10.29, deviations: null },
    { status: 'completed', discount_amount: 9.71, deviations: null },
  ])
})
