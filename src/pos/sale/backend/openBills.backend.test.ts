/*
 * Follows bills that were ordered at a table through discounts, part payments, voiding and payment
 * at several tills. A helper orders the same two dishes and returns a way to pay them; stateOf and
 * the keg's quantity then show what the backend made of it. The tests share one restaurant and
 * client and run in order, so stock is compared with a reading taken at the start of each test
 * instead of a fixed number.
 */
import { randomUUID } from 'node:crypto'
import { afterAll, beforeAll, expect, it } from 'vitest'
import { toOrderItems } from '../records/orderPayload'
import type { SaleToPay } from '../records/saleAmounts'
import { openRestaurant, type Restaurant } from './restaurant.fixture'

let restaurant: Restaurant
let client: Awaited<ReturnType<Restaurant['connect']>>
beforeAll(async () => {
  restaurant = await openRestaurant()
  client = await restaurant.connect(restaurant.cashier)
})
afterAll(() => restaurant?.close())

/** A pizza for 34.35 zł and a beer for 16.50 with a deposit of 0.50, ordered at a table. */
async function order(table: string, terms: object = {}) {
  const { ask, house, line, payment } = restaurant
  const lines = [line('pizza'), line('beer')]
  // The terms come last in the request, so a test can add a discount to the bill as it is ordered.
  const { data: round } = await client.call('save_pos_order_to_kitchen', {
    p_branch_id: house.branch,
    p_table_id: table,
    p_items: toOrderItems(lines),
    p_idempotency_key: randomUUID(),
    ...terms,
  })
  const id = round!.order_id
  const stored = await ask<{ id: string }>('select id from pos_order_items where order_id = $1 order by id', [id])
  // Payment has to name the stored items, so each cart line gets the id at its own position. This
  // relies on ids rising in the order sent.
  const cart = lines.map((one, index) => ({ ...one, orderItemId: stored[index]!.id }))
  // When details are given, they replace the ones that payment worked out, and the discount's id
  // is withheld, so the backend has to rely on what the bill itself holds.
  const pay = async (chosen: Omit<SaleToPay, 'cart'>, p_details?: object) =>
    client.call('create_pos_order', {
      ...payment(cart, chosen),
      p_existing_order_id: id,
      ...(p_details && { p_discount_id: null, p_details }),
    })
  return { id, pay }
}

/**
 * Gives undefined for an unknown order. Lines are sorted by id, which makes their order
 * comparable.
 */
const stateOf = async (id: string) =>
  (
    await restaurant.ask(
      `select status, is_voided, total_amount, deposit_total, subtotal, void_reason,
         (select status from pos_tables where id = table_id) as "table",
         (select array_agg(product_name order by id) from pos_order_items where order_id = sold.id) as lines
       from pos_orders sold where id = $1`,
      [id],
    )
  )[0]

it('guests pay what their bill was promised, also when the branch has another discount by now', async () => {
  const { ask, discount, tables } = restaurant
  const [given] = await ask<{ id: string }>(`select id from pos_discounts where discount_type = 'percentage'`)
  const { id, pay } = await order(tables[0], { p_discount_id: given!.id })
  // The bill adds up to 34.35 + 16.50 = 50.85. The promised 15 percent leaves 43.22, while the new
  // 5 percent would leave 48.31. The value is put back before anything is asserted, so that a
  // failure here does not change the prices of the next tests.
  await ask('update pos_discounts set value = 5 where id = $1', [given!.id])
  const { error } = await pay({ discount: discount('percentage') }, { keeps_discount: true })
  await ask('update pos_discounts set value = 15 where id = $1', [given!.id])
  expect(error).toBeNull()
  expect(await stateOf(id)).toMatchObject({ status: 'completed', total_amount: 43.22 })
})

it('a bill that nobody will pay is ended: what was paid stays sold, and the rest is voided', async () => {
  const { ask, tables, stock } = restaurant
  // Resolves to the refusal's text, or to null when the bill was ended.
  const end = async (order_id: string) =>
    (await client.invoke('void-order', { body: { order_id, void_reason: 'Wyszli', is_open: true } })).data?.error ??
    null
  const left = async () =>
    (await ask('select current_quantity from inventory_products where id = $1', [stock.keg]))[0]!.current_quantity
  const before = await left()

  const unpaid = await order(tables[1])
  expect(await end(unpaid.id)).toBeNull()
  // Ending the same bill again is accepted, as after an answer that got lost.
  expect(await end(unpaid.id)).toBeNull()
  expect(await stateOf(unpaid.id)).toMatchObject({ status: 'open', is_voided: true, table: 'free' })
  const restored = { is_voided: false, voided_at: null, voided_by: null, void_reason: null }
  // Sent through the cashier's client, so the cashier's own rights must allow it. Restoring the
  // bill also occupies its table again.
  expect((await client.from('pos_orders').update(restored).eq('id', unpaid.id)).error).toBeNull()
  expect(await stateOf(unpaid.id)).toMatchObject({ is_voided: false, table: 'occupied' })

  const parted = await order(tables[2])
  // Index 0 is the pizza, so the beer stays unpaid. Ending the bill then splits it: the paid order
  // keeps its id and its 34.35, and the beer moves to a voided order of its own.
  expect((await parted.pay({ selected: new Set([0]) })).error).toBeNull()
  expect(await end(parted.id)).toBeNull()
  const sold = { total_amount: 34.35, subtotal: 34.35, deposit_total: 0, lines: ['Pizza'] }
  expect(await stateOf(parted.id)).toMatchObject({ status: 'completed', is_voided: false, ...sold })
  // Nothing returns the new order's id, so it is found as the voided one at this table, which no
  // earlier test has used.
  const [rest] = await ask<{ id: string }>('select id from pos_orders where table_id = $1 and is_voided', [tables[2]])
  const voided = { total_amount: 16.5, subtotal: 16.5, deposit_total: 0.5, lines: ['Piwo'], void_reason: 'Wyszli' }
  expect(await stateOf(rest!.id)).toMatchObject({ is_voided: true, ...voided })
  // a press whose answer was lost does not take back what was paid
  expect(await end(parted.id)).toMatch('jest już opłacone')
  // of two beers, one stands on the restored bill
  expect(Number(before) - Number(await left())).toBe(0.5)
})

it('goods paid at two tills leave the stock once, and stay out as long as either bill stands', async () => {
  const { ask, tables, stock, line, payment } = restaurant
  const out = async () =>
    10_000 -
    Number(
      (await ask('select current_quantity from inventory_products where id = $1', [stock.keg]))[0]!.current_quantity,
    )
  // The restored bill of the test before still holds half a litre, so later readings are taken
  // relative to this one.
  const before = await out()
  const bill = await order(tables[0])
  const items = await ask<{ id: string }>('select id from pos_order_items where order_id = $1 order by id', [bill.id])
  /** At a till without a network, where the guest has one more beer. */
  const payAgain = async () => {
    const cart = [
      ...['pizza', 'beer'].map((dish, at) => line(dish as 'beer', { orderItemId: items[at]!.id })),
      line('beer'),
    ]
    // Each call makes a new idempotency key, so the second one is a further sale and not a repeat.
    // Both name the items of a bill that is already paid, and each gets an order of its own.
    const sale = { ...payment(cart), p_existing_order_id: bill.id, p_seconds_ago: 60 }
    return (await client.call('create_pos_order', sale)).data!.order_id as string
  }
  expect((await bill.pay({})).error).toBeNull()
  const bills = [bill.id, await payAgain(), await payAgain()]
  expect(new Set(bills).size).toBe(3)
  const left = [(await out()) - before]
  const set = async (place: number, is_voided: boolean) => {
    await ask('update pos_orders set is_voided = $2 where id = $1', [bills[place]!, is_voided])
    left.push((await out()) - before)
  }
  // The steps build on each other and must run one by one. After the first two only the third bill
  // stands, with the shared beer and its own extra one: 0.5 + 0.5 = 1. With the first bill alone
  // it is 0.5, and with none 0. Restoring the third brings back 1.
  for (const [place, isVoided] of [
    [0, true],
    [1, true],
    [0, false],
    [2, true],
    [1, false],
    [0, true],
    [1, true],
    [2, false],
  ] as const)
    await set(place, isVoided)
  // half a litre each: the shared one, and one more on the second and on the third bill
  expect(left).toEqual([1.5, 1.5, 1, 1, 0.5, 1, 1, 0, 1])
})
