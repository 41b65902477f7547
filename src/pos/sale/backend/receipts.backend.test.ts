/*
 * Plays two tills, bar and garden, that compete for the receipts of paid orders. A sale names the
 * till that prints; a till takes the receipt, prints it and answers with a number, and until then
 * the order is listed as missing one. The helpers wrap these calls, and later pretends that time
 * has passed. Within a test the steps depend on each other, since each starts from the receipt
 * state that the one before has left.
 */
import { randomUUID } from 'node:crypto'
import { afterAll, beforeAll, beforeEach, expect, it } from 'vitest'
import { toOrderItems } from '../records/orderPayload'
import { openRestaurant, type Restaurant } from './restaurant.fixture'

let restaurant: Restaurant
beforeAll(async () => void (restaurant = await openRestaurant()))
afterAll(() => restaurant?.close())

type Client = Awaited<ReturnType<Restaurant['connect']>>
let client: Client
beforeEach(async () => void (client = await restaurant.connect(restaurant.cashier)))

/**
 * A null receipt id leaves it to the backend to find the one that is owed.
 */
const take = async (p_order_id: string, p_till: string, p_receipt_id: string | null = null) =>
  (await client.call('take_receipt', { p_order_id, p_till, p_receipt_id })).data!
const answer = (p_order_id: string, p_receipt_id: string | null, p_receipt_number: string) =>
  client.call('answer_receipt', { p_order_id, p_receipt_id, p_receipt_number })
/**
 * Keeps only the fields that the tests compare, so that toEqual can be exact.
 */
const missingAt = async (p_till: string) => {
  const { data } = await client.call('get_missing_receipts', { p_branch_id: restaurant.house.branch, p_till })
  return data!.map(({ order_id, receipt_id, amount, is_busy }) => ({ order_id, receipt_id, amount, is_busy }))
}
/**
 * Moves the moment of taking back by four minutes instead of waiting, which makes the till that
 * took the receipt look as if it had gone silent.
 */
const later = (id: string) =>
  restaurant.ask(`update pos_order_receipts set taken_at = now() - interval '4 minutes' where id = $1`, [id])
/**
 * The number is null as long as the order has none, although the type says string.
 */
const numberOf = async (id: string) =>
  (await restaurant.ask<{ receipt_number: string }>('select receipt_number from pos_orders where id = $1', [id]))[0]!
    .receipt_number

async function sell() {
  const sale = restaurant.payment([restaurant.line('pizza')])
  // Naming the till in the sale reserves the receipt for it from the start, before anybody calls
  // take_receipt.
  const { data } = await client.call('create_pos_order', { ...sale, p_details: { printing: { till: 'bar' } } })
  return { order: data!.order_id, receipt: data!.receipt_id! }
}

it('one till at a time prints a receipt or voids its sale, and its answer holds everywhere', async () => {
  const { order, receipt } = await sell()
  const voidAt = async (till: string) =>
    (await client.invoke('void-order', { body: { order_id: order, till } })).data?.error ?? null

  // the till that sold prints
  expect([await take(order, 'garden'), await voidAt('garden')]).toEqual([
    { state: 'busy' },
    'Paragon tego zamówienia drukuje właśnie inna kasa. Spróbuj za chwilę.',
  ])
  expect(await missingAt('garden')).toEqual([{ order_id: order, receipt_id: receipt, amount: 34.35, is_busy: true }])
  expect(await take(order, 'bar')).toMatchObject({ state: 'taken', receipt: { id: receipt } })

  // it was cut off: the next one may look at the printer
  await later(receipt)
  // Taking it over also turns the tables: the bar is now the one that has to wait.
  expect(await take(order, 'garden')).toMatchObject({ state: 'taken' })
  expect(await take(order, 'bar')).toEqual({ state: 'busy' })
  await answer(order, receipt, 'MANUAL-OK')
  expect([await take(order, 'bar'), await missingAt('bar'), await numberOf(order)]).toEqual([
    { state: 'printed' },
    [],
    'MANUAL-OK',
  ])
  // it was pressed by mistake
  const takeBack = () => client.call('take_back_receipt_answer', { p_order_id: order })
  // The manual confirmation is withdrawn, so the receipt is missing again and the order loses its
  // number.
  await takeBack()
  expect([await missingAt('garden'), await numberOf(order)]).toMatchObject([[{ receipt_id: receipt }], null])

  // the first one is back, and knows the number; who says later that he saw it changes nothing
  await answer(order, receipt, '101')
  await answer(order, receipt, 'MANUAL-OK')
  await takeBack()
  expect(await numberOf(order)).toBe('101')

  const next = await sell()
  // The void below names no till, so the receipt held for the bar has to be old enough first.
  // Voiding settles it, and nothing remains to be printed.
  await later(next.receipt)
  expect((await client.invoke('void-order', { body: { order_id: next.order } })).data).toEqual({})
  expect([await take(next.order, 'bar'), await missingAt('bar')]).toEqual([{ state: 'voided' }, []])
})

it('each payment of a bill has a receipt of its own, and a later number hides no earlier one', async () => {
  const { line, payment, house, tables, ask } = restaurant
  const lines = [line('pizza'), line('water')]
  const { data: round } = await client.call('save_pos_order_to_kitchen', {
    p_branch_id: house.branch,
    p_table_id: tables[0],
    p_items: toOrderItems(lines),
    p_idempotency_key: randomUUID(),
  })
  const order = round!.order_id
  const ids = await ask<{ id: string }>('select id from pos_order_items where order_id = $1 order by id', [order])
  const cart = lines.map((one, index) => ({ ...one, orderItemId: ids[index]!.id }))
  // For the second payment the pizza is marked as paid but stays in the cart: it is left out of
  // the items sent, while the amounts are still worked out from the whole bill.
  const pay = async (terms: object, isPaid = false) =>
    (
      await client.call('create_pos_order', {
        ...payment(isPaid ? [{ ...cart[0]!, isPaid }, cart[1]!] : cart, terms),
        p_existing_order_id: order,
      })
    ).data!.receipt_id!
  const first = await pay({ selected: new Set([0]) })
  const second = await pay({}, true)

  // The second payment is answered first on purpose, so the gap lies in the earlier one.
  await answer(order, second, '102')
  const { data: refused } = await client.invoke('void-order', { body: { order_id: order, missing_receipt: first } })
  expect(refused?.error).toMatch('Za resztę tego rachunku paragon już wyszedł')
  const { data: missing } = await client.call('get_missing_receipts', { p_branch_id: house.branch, p_till: 'bar' })
  expect(missing!.map(({ is_part }) => is_part)).toEqual([true])
  // While one receipt is missing, the order shows no number, although 102 is known.
  expect([await numberOf(order), await missingAt('bar')]).toEqual([
    null,
    [{ order_id: order, receipt_id: first, amount: 34.35, is_busy: false }],
  ])
  // The receipt covers only what its own payment bought: the pizza with its box, and none of the
  // water.
  expect(await take(order, 'bar')).toMatchObject({
    receipt: { id: first, item_ids: [ids[0]!.id], amount: 34.35, payments: [{ method: 'cash', amount: 34.35 }] },
  })
  await answer(order, first, '103')
  // Once both are answered the order shows 102, not the 103 that came in last.
  expect(await numberOf(order)).toBe('102')
})

it('what was paid without a till owes a receipt, too, and strangers settle none', async () => {
  const { order } = await sell()
  // Without its row the receipt has no id, yet the paid order is still listed as owing one and can
  // still be taken.
  await restaurant.ask('delete from pos_order_receipts where order_id = $1', [order])
  expect(await missingAt('bar')).toEqual([{ order_id: order, receipt_id: null, amount: 34.35, is_busy: false }])
  expect(await take(order, 'bar')).toMatchObject({ state: 'taken', receipt: { amount: 34.35 } })

  const stranger = await restaurant.connect(await restaurant.person({ pos: ['pos_can_access_kitchen'] }))
  // Kitchen rights do not suffice to answer; 42501 is PostgreSQL's code for insufficient
  // privilege.
  const { error } = await stranger.call('answer_receipt', {
    p_order_id: order,
    p_receipt_id: null,
    p_receipt_number: '7',
  })
  expect(error).toMatchObject({ code: '42501' })
  // The cashier may answer without a receipt id, and the number reaches the order.
  await answer(order, null, '104')
  expect(await numberOf(order)).toBe('104')
})
