/*
 * Checks in a test restaurant's database how a provider's notices and a charge at the till settle
 * one and the same bill. The cases share one restaurant and one cashier's till, opened before
 * them, so each makes its own bill with order and then plays tell and charge in the sequence that
 * it is about. stateOf reads back the bill with its open notices and its receipts. As earlier
 * cases leave their sales behind, stock and the day's report are compared with a reading taken
 * beforehand.
 */
import { randomUUID } from 'node:crypto'
import { afterAll, beforeAll, expect, it } from 'vitest'
import { openRestaurant, type Restaurant } from '@/pos/sale/backend/restaurant.fixture'

// What a guest pays from the phone while a till goes on with the same bill.

let restaurant: Restaurant
let till: Awaited<ReturnType<Restaurant['connect']>>
beforeAll(async () => {
  restaurant = await openRestaurant()
  till = await restaurant.connect(restaurant.cashier)
  await restaurant.add('qr_menu_configs', [{ ...restaurant.place, is_active: true, payment_online_enabled: true }])
})
// If opening the restaurant failed, there is nothing to close, and a TypeError here would only add
// to the real error.
afterAll(() => restaurant?.close())

/** A guest has ordered beer for 36 zł, to be paid online; a waiter may have added one for 18 zł. */
async function order({ isAccepted = true, adds = false } = {}) {
  const { add, place, ask, line } = restaurant
  const { product_id } = line('beer')
  // The random number makes it unlikely that two bills of the shared restaurant get the same one.
  // An order that is not accepted has no kitchen status at all.
  const [id] = await add('pos_orders', [
    {
      ...place,
      order_number: Math.floor(Math.random() * 1e6),
      source: 'qr_menu',
      status: 'open',
      kitchen_status: isAccepted ? 'pending' : null,
      subtotal: adds ? 54 : 36,
      total_amount: adds ? 54 : 36,
    },
  ])
  const beer = { order_id: id, pos_product_id: product_id, product_name: 'Piwo' }
  // These have to add up to the total above, 36 or 36 + 18 = 54, because charge finds its sum from
  // the lines and not from the bill.
  const prices = adds ? [36, 18] : [36]
  const lines = await add(
    'pos_order_items',
    prices.map((price) => ({ ...beer, quantity: 1, unit_price: price, total_price: price, vat_rate: 23 })),
  )
  await ask(`insert into qr_menu_orders (order_id, payment_provider) values ($1, 'montonio')`, [id!])
  return { id: id!, lines: lines.map((line, index) => ({ id: line, price: prices[index]! })) }
}

/**
 * The reference names one payment at the provider: the same one again plays a repeated notice, a
 * new one plays a second payment.
 */
const tell = (id: string, told: string, amount: number, reference: string) =>
  restaurant.ask('select settle_qr_payment($1, $2, $3, $4, $5)', [id, 'montonio', told, amount, reference])

/** A till that has not heard of the guest's payment takes money for all that it shows. */
async function charge({ id, lines }: Awaited<ReturnType<typeof order>>, method: 'card' | 'cash', isPart = false) {
  const { add, place, house } = restaurant
  // Only the lines handed in are summed, so a case can charge a part of the bill, such as 18 of
  // 54.
  const total = lines.reduce((sum, { price }) => sum + price, 0)
  const key = randomUUID()
  // The card's charge is entered as a confirmed transaction first, since the sale below refers to
  // it by this key. Cash has no such record and gives the time of sale instead.
  if (method === 'card')
    await add('payment_transactions', [
      { ...place, idempotency_key: key, amount: total, status: 'confirmed', result: 'ACCEPTED' },
    ])
  const { data, error } = await till.call('create_pos_order', {
    p_branch_id: house.branch,
    p_existing_order_id: id,
    p_items: lines.map(({ id, price }) => ({
      existing_item_id: id,
      product_id: restaurant.line('beer').product_id,
      product_name: 'Piwo',
      custom_price: price,
      deposit_items: [],
    })) as never[],
    p_payment_method: method,
    p_is_partial_payment: isPart,
    p_total_amount: total,
    p_idempotency_key: randomUUID(),
    p_details: method === 'card' ? { transaction_keys: [key] } : null,
    p_sold_at: method === 'cash' ? new Date().toISOString() : null,
  })
  expect(error).toBeNull()
  // This may be another order than the one charged, so the cases compare it with the bill's id.
  return data!.order_id
}

/**
 * Only notices not yet settled are read. json_agg over no rows gives null and not an empty list,
 * which is why the cases expect null where nothing is open. A notice without a payment loses that
 * key, so it can be compared exactly. The net amount and the tax are added up to show that they
 * still make the total.
 */
const stateOf = async (id: string) =>
  (
    await restaurant.ask(
      `select status, kitchen_status as kitchen, total_amount::float as total, (total_amount_net + tax_amount)::float as taxed,
         (select json_agg(json_strip_nulls(json_build_object('kind', kind, 'amount', amount, 'payment', payment))) from pos_order_notices
          where order_id = sold.id and settled_at is null) as notices,
         (select json_agg(amount) from pos_order_receipts where order_id = sold.id) as receipts
       from pos_orders sold where id = $1`,
      [id],
    )
  )[0]
const beerLeft = async () => {
  const { ask, stock } = restaurant
  return Number(
    (await ask('select current_quantity from inventory_products where id = $1', [stock.keg]))[0]!.current_quantity,
  )
}

// The guest has paid 36 online, then the till charges 36 + 18 = 54 for both beers. That makes 90
// for a bill of 54, so 36 is to be given back, and the receipt is for the 54 of the bill.
it.each([
  ['card', true],
  ['card', false],
  ['cash', true],
] as const)('gives back by %s only what was paid twice of an open bill (accepted: %s)', async (method, isAccepted) => {
  const bill = await order({ isAccepted, adds: true })
  await tell(bill.id, 'paid', 36, randomUUID())
  // With 18 still unpaid the bill is open, so the till's sale lands on the same order.
  expect(await charge(bill, method)).toBe(bill.id)
  const notices = [{ kind: 'paid_twice', amount: 36 }]
  expect(await stateOf(bill.id)).toMatchObject({ status: 'completed', total: 54, taxed: 54, notices, receipts: [54] })
  // a till that asks for more receipts finds none
  await till.call('take_receipt', { p_order_id: bill.id, p_till: 'here' })
  expect((await stateOf(bill.id))!.receipts).toEqual([54])
})

it('takes what a guest pays online for his own beer, although the waiter was paid for another one meanwhile', async () => {
  const bill = await order({ adds: true })
  const [own, added] = bill.lines
  // This part leaves the bill open with 36 to pay, exactly what the guest then pays online: 18 +
  // 36 = 54, and no notice is left.
  await charge({ ...bill, lines: [added!] }, 'card', true)
  await tell(bill.id, 'paid', 36, randomUUID())
  expect(await stateOf(bill.id)).toMatchObject({ status: 'completed', total: 54, taxed: 54, notices: null })
  const [sold] = await restaurant.ask('select payment_method, payments from pos_orders where id = $1', [bill.id])
  expect(sold).toEqual({
    payment_method: 'mixed',
    payments: [
      { method: 'card', amount: 18 },
      { method: 'montonio', amount: 36 },
    ],
  })
  await till.call('take_receipt', { p_order_id: bill.id, p_till: 'here' })
  // Each of the two payments has its own receipt, unlike the single one of 54 when the till
  // charges the whole bill.
  expect((await stateOf(bill.id))!.receipts).toEqual([18, own!.price])
})

it('keeps what a card paid for a bill that was paid online, and neither cooks nor takes stock again', async () => {
  const bill = await order()
  await tell(bill.id, 'paid', 36, randomUUID())
  // Read after the online payment, so only the till's charge could change the stock between the
  // two readings.
  const before = await beerLeft()
  const sold = await charge(bill, 'card')
  // The online payment had completed the bill already, so the card's 36 is kept on an order of its
  // own.
  expect(sold).not.toBe(bill.id)
  const notices = [{ kind: 'paid_twice', amount: 36 }]
  expect(await stateOf(sold)).toMatchObject({ status: 'completed', kitchen: 'delivered', total: 36, notices })
  expect(await beerLeft()).toBe(before)

  // whoever voids it gives the money back
  await till.invoke('void-order', { body: { order_id: sold, void_reason: 'Zapłacone online' } })
  expect(await stateOf(sold)).toMatchObject({ notices: null })
  // Taking the void back opens the notice again, as the card's money is then kept once more.
  await till.from('pos_orders').update({ is_voided: false, voided_at: null, voided_by: null }).eq('id', sold)
  expect(await stateOf(sold)).toMatchObject({ notices })
})

it('says what the guest is still to get back online when an order is voided, and no more once it stands again', async () => {
  const bill = await order()
  // A fixed reference, because the notice names it and the returns below have to refer to the same
  // payment.
  await tell(bill.id, 'paid', 36, 'first')
  const change = (values: object) => till.from('pos_orders').update(values).eq('id', bill.id)
  const ended = () => till.invoke('void-order', { body: { order_id: bill.id, void_reason: 'Zimne' } })
  expect((await ended()).data?.error).toBeFalsy()
  const owed = { kind: 'owed_online', amount: 36, payment: 'Montonio first' }
  expect((await stateOf(bill.id))!.notices).toEqual([owed])
  expect((await change({ is_voided: false, voided_at: null, voided_by: null })).error).toBeNull()
  expect((await stateOf(bill.id))!.notices).toBeNull()

  // what the restaurant returned at the provider already is not owed once more
  await restaurant.ask(`select return_qr_payment($1, 'montonio', 6, 'first', 'back')`, [bill.id])
  // The same return told a second time must count once: 36 - 6 leaves 30 owed, not 24.
  await restaurant.ask(`select return_qr_payment($1, 'montonio', 6, 'first', 'back')`, [bill.id])
  await ended()
  expect((await stateOf(bill.id))!.notices).toEqual([{ ...owed, amount: 30 }])
  // With the other 30 the whole 36 has gone back, so the notice goes although the order stays
  // voided.
  await restaurant.ask(`select return_qr_payment($1, 'montonio', 30, 'first', 'rest')`, [bill.id])
  expect((await stateOf(bill.id))!.notices).toBeNull()
})

it('books what was due, owes the rest, and hears when the bank takes the payment back', async () => {
  const bill = await order()
  // The bill falls to 34 before the payment of 36 is told, so 34 is booked and 2 is owed to the
  // guest.
  await restaurant.ask('update pos_orders set total_amount = 34, discount_amount = 2 where id = $1', [bill.id])
  await tell(bill.id, 'paid', 36, 'first')
  const owed = { kind: 'owed_online', amount: 2, payment: 'Montonio first' }
  expect(await stateOf(bill.id)).toMatchObject({ status: 'completed', total: 34, notices: [owed] })
  // A failure told after the success of the same payment changes nothing, however often it comes.
  for (const told of ['failed', 'failed']) await tell(bill.id, told, 36, 'first')
  expect((await stateOf(bill.id))!.notices).toEqual([owed])
  // The bank takes all 36 back, so the 2 are no longer owed; what the restaurant now lacks is the
  // 34 that it had booked, noted once despite the repetition.
  for (const told of ['taken_back', 'taken_back']) await tell(bill.id, told, 36, 'first')
  const gone = { kind: 'taken_back', amount: 34, payment: 'Montonio first' }
  expect(await stateOf(bill.id)).toMatchObject({ status: 'completed', total: 34, notices: [gone] })
})

it('does not take a payment for money whose reversal was told first', async () => {
  const bill = await order()
  // Notices may arrive out of order: once a reversal is known, the later "paid" with the same
  // reference must not complete the bill.
  for (const told of ['taken_back', 'taken_back', 'paid']) await tell(bill.id, told, 36, 'first')
  expect((await stateOf(bill.id))!.status).not.toBe('completed')
  // A select without columns still gives one empty object for each row, so an empty list proves
  // that no payment was booked.
  expect(await restaurant.ask('select from pos_order_payments where order_id = $1', [bill.id])).toEqual([])
  // The reversal blocks only its own reference; another payment for the same bill counts as usual.
  await tell(bill.id, 'paid', 36, 'second')
  expect((await stateOf(bill.id))!.status).toBe('completed')
  // nor does anybody give it back to the guest at the till
  for (const told of ['taken_back', 'paid']) await tell(bill.id, told, 36, 'third')
  expect(
    await restaurant.ask('select from pos_order_notices where order_id = $1 and settled_at is null', [bill.id]),
  ).toEqual([])
})

it('the day’s report expects on the terminal what it has charged', async () => {
  const { house, ask, person, connect } = restaurant
  const manager = await connect(await person('admin'))
  // The database says which working day the branch is on, so the test does not rely on its own
  // clock.
  const [{ today } = { today: '' }] = await ask<{ today: string }>(
    'select access.working_day(now(), $1)::text as today',
    [house.branch],
  )
  const expected = async () => {
    const { data } = await manager.call('get_pos_sales_for_daily_report', { p_branch_id: house.branch, p_date: today })
    const [day] = data as { sales: number; packaging_deposits: number; other_payments: number }[]
    return day!.sales + day!.packaging_deposits - day!.other_payments
  }
  const before = await expected()
  const bill = await order({ adds: true })
  await tell(bill.id, 'paid', 36, randomUUID())
  await charge(bill, 'card')
  // The card was charged the full 54, so the sum must rise by 54 and not by the 18 that the online
  // payment had left open. Subtracting the first reading removes what the earlier cases sold.
  expect((await expected()) - before).toBeCloseTo(54)
})
