/*
 * Lets eight tills sell 500 carts at once over a network that loses and doubles requests, and then
 * compares the database with a tally kept in memory. Each cart is counted when it is made up, its
 * money once the sale is answered. Tills with a table send part of the cart to the kitchen first
 * and pay that bill afterwards. Repeats stay harmless only if the backend recognises the
 * idempotency key, so a key is made once per request and kept through its attempts.
 */
import { randomUUID } from 'node:crypto'
import { afterAll, beforeAll, expect, it } from 'vitest'
import type { Answer } from '@/core/client/connection'
import type { CartLine } from '../records/cartLine'
import { toKitchenItem } from '../records/orderPayload'
import { openRestaurant, type Restaurant } from './restaurant.fixture'

let restaurant: Restaurant
beforeAll(async () => void (restaurant = await openRestaurant({ onServer: true })))
afterAll(() => restaurant?.close())

/** The same luck in every run. */
function dice(seed: number) {
  // The seed must not be a multiple of the modulus, or the state would stay 0. Products stay below
  // about 1.04e14, which a double holds exactly, so no digits are lost. A roll lies strictly
  // between 0 and 1; with 0.6, upTo(4) gives 1 + floor(2.4) = 3.
  let state = seed
  const roll = () => (state = (state * 48_271) % 2_147_483_647) / 2_147_483_647
  return { roll, upTo: (most: number) => 1 + Math.floor(roll() * most) }
}

/**
 * Carts and the network draw from this one sequence, so which sale meets which number depends on
 * the order in which requests come and go.
 */
const { roll, upTo } = dice(20_260_731)

/** Loses requests, loses answers, and sends some requests twice. */
const badNetwork =
  (reach: typeof fetch): typeof fetch =>
  async (at, init) => {
    // One number decides it all. At 0.1 nothing is sent; at 0.25 two copies go out and nobody
    // waits; at 0.35 two copies are answered and the answer is lost; at 0.45 the same happens to a
    // single copy; from 0.5 on the answer arrives. A doubled request therefore looks like a
    // failure to the till.
    const luck = roll()
    if (luck < 0.2) throw new TypeError('Failed to fetch')
    const answers = luck < 0.4 ? [reach(at, init), reach(at, init)] : [reach(at, init)]
    const arrived = Promise.all(answers)
    // Nobody awaits the copies any more, so the empty catch keeps a late failure from becoming an
    // unhandled rejection.
    if (luck < 0.3) {
      // the till gives up before the backend has answered
      arrived.catch(() => {})
      throw new TypeError('Failed to fetch')
    }
    const [answer] = await arrived
    if (luck < 0.5) throw new TypeError('Failed to fetch')
    return answer!
  }

/** Asks until somebody answers, as a till does with an outcome that it does not know. */
async function insist<Data>(ask: (attempt: number) => PromiseLike<Answer<Data>>): Promise<Data> {
  // Status 0 stands for a request without an answer and is tried again at once, without a limit.
  // Another status is a real refusal and ends the test.
  for (let attempt = 0; ; attempt++) {
    const { data, error } = await ask(attempt)
    if (!error) return data
    if (error.status !== 0) throw new Error(error.message)
  }
}

it('500 sales over a bad network are 500 orders, with their lines, payments and stock', async () => {
  const { connect, cashier, line, addon, payment, discount, ask, stock, house, tables } = restaurant
  const { call } = await connect(cashier, badNetwork)
  const expected = { orders: 0, lines: 0, units: 0, addons: 0, amount: 0, collected: 0, dough: 0, keg: 0 }

  function order(): CartLine[] {
    const cart = Array.from({ length: upTo(4) }, () => {
      const quantity = upTo(3)
      if (roll() < 0.4) return line('pizza', { quantity, addons: roll() < 0.5 ? [addon(upTo(3))] : [] })
      return roll() < 0.5 ? line('beer', { quantity }) : line('lunch')
    })
    // A beer takes half a litre from the keg. A pizza takes one piece of dough, and so does a
    // lunch, whose chosen dish is that pizza. An addon counts as one row, whatever its quantity.
    for (const { product_name, quantity, addons } of cart) {
      expected.lines += 1
      expected.units += quantity
      expected.addons += addons.length
      if (product_name === 'Piwo') expected.keg += quantity / 2
      else expected.dough += quantity
    }
    return cart
  }

  async function sell(table: string | undefined): Promise<void> {
    const cart = order()
    const terms = roll() < 0.3 ? { discount: discount('percentage') } : {}
    let bill: string | null = null
    if (table) {
      // the first lines go to the kitchen, the last one is added when the guests pay
      const sent = cart.slice(0, -1)
      if (sent.length > 0) {
        // Made outside insist, so that repeated attempts carry the same key.
        const p_idempotency_key = randomUUID()
        const round = await insist(() =>
          call('save_pos_order_to_kitchen', {
            p_branch_id: house.branch,
            p_table_id: table,
            p_items: sent.map(toKitchenItem),
            p_idempotency_key,
          }),
        )
        bill = round.order_id
        const stored = await ask<{ id: string }>('select id from pos_order_items where order_id = $1 order by id', [
          bill,
        ])
        // The slice shares its line objects with the cart, so the ids set here reach the payment
        // below. Matching by index relies on ids rising in the order in which the lines were sent.
        sent.forEach((one, index) => (one.orderItemId = stored[index]!.id))
      }
    }
    const sale = { ...payment(cart, terms), p_existing_order_id: bill, p_table_id: table ?? null }
    // Taken before the first attempt. The queued form has its lines reversed and a time added but
    // keeps the key, so it must still count as the same sale.
    const sold = new Date().toISOString()
    // after two attempts the sale goes through the device's own queue
    const made = await insist((attempt) =>
      call('create_pos_order', attempt < 2 ? sale : { ...sale, p_items: sale.p_items.toReversed(), p_sold_at: sold }),
    )
    expect(made).toMatchObject({ status: 'completed', amount: sale.p_total_amount })
    expected.orders += 1
    expected.amount += made.amount
    // Deposits are collected on top of the order's amount: a beer for 16.50 brings in 17.00.
    expected.collected += made.amount + cart.reduce((sum, { deposit_total }) => sum + (deposit_total ?? 0), 0)
  }

  // Till 0 makes sales 0, 8, 16 and so on, which gives 63 sales to each of the first four tills
  // and 62 to the others. A till awaits one sale before the next, so its table has one bill at a
  // time. Only the first three tills have a table.
  const tills = Array.from({ length: 8 }, async (_, till) => {
    for (let sale = till; sale < 500; sale += 8) await sell(tables[till])
  })
  await Promise.all(tills)

  // Counting orders with and without the status shows bills left behind, and distinct numbers show
  // a number given out twice. Dough is measured both by what is left and by the recorded
  // movements, which must agree.
  const [found] = await ask(
    `select (select count(*) from pos_orders where status = 'completed') as orders,
      (select count(*) from pos_orders) as all_orders,
      (select count(distinct order_number) from pos_orders) as numbers,
      (select count(*) from pos_order_items) as lines,
      (select sum(quantity) from pos_order_items) as units,
      (select count(*) from pos_order_item_addons) as addons,
      (select sum(total_amount) from pos_orders) as amount,
      (select sum(amount) from pos_order_payments) as collected,
      (select 10000 - current_quantity from inventory_products where id = $1) as dough,
      (select sum(quantity) from inventory_movements where product_id = $1) as dough_moved,
      (select 10000 - current_quantity from inventory_products where id = $2) as keg,
      (select count(*) from pos_orders where deviations is not null) as deviations`,
    [stock.dough, stock.keg],
  )
  expect(found).toEqual({
    ...expected,
    all_orders: 500,
    numbers: 500,
    amount: expect.closeTo(expected.amount, 5) as number,
    collected: expect.closeTo(expected.collected, 5) as number,
    dough_moved: expected.dough,
    deviations: 0,
  })
})
