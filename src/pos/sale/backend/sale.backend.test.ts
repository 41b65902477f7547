/*
 * Rings up sales through create_pos_order and the calls around it, then checks the answers against
 * the orders, stock and tables stored in the database. One restaurant is opened for all tests and
 * their rows stay behind, so counts and stock are compared with values read shortly before, and a
 * price changed by one test has to be put back for the next. The usual path is to connect as a
 * person, turn lines into a sale with payment, send it, and read the stored row with ask, which
 * runs SQL directly. A sale that carries p_sold_at was made without a network: mismatches such as
 * a wrong price or total, refused at a connected till, are then stored and noted in the order's
 * deviations.
 */
import { randomUUID } from 'node:crypto'
import { afterAll, beforeAll, expect, it } from 'vitest'
import { makeHouse } from '#backend/testing/people'
import { toKitchenItem } from '../records/orderPayload'
import { openRestaurant, type Restaurant } from './restaurant.fixture'

let restaurant: Restaurant
// The void drops the value of the assignment, because Vitest takes a function returned from
// beforeAll for a teardown.
beforeAll(async () => void (restaurant = await openRestaurant()))
// If opening the restaurant failed, the variable is still undefined; the optional call keeps the
// teardown from throwing a second error on top of the first.
afterAll(() => restaurant?.close())

const till = () => restaurant.connect(restaurant.cashier)
const orderOf = async (id: string) => (await restaurant.ask('select * from pos_orders where id = $1', [id]))[0]!
/**
 * Counts the whole table, with the orders of earlier tests in it, so a result means something only
 * next to another count.
 */
const countOrders = async () => (await restaurant.ask<{ count: number }>('select count(*) from pos_orders'))[0]!.count
const inStock = async (id: string) =>
  (
    await restaurant.ask<{ left: number }>('select current_quantity as left from inventory_products where id = $1', [
      id,
    ])
  )[0]!.left

it('makes one order of one key, however often and at once it comes', async () => {
  const { line, payment, stock } = restaurant
  const { call } = await till()
  const [before, dough] = [await countOrders(), await inStock(stock.dough)]
  const sale = payment([line('pizza', { quantity: 2 }), line('beer')])
  // The five calls start without waiting for each other and carry one sale object, hence one key,
  // so they compete to store the same order.
  const answers = await Promise.all(Array.from({ length: 5 }, () => call('create_pos_order', sale)))
  // A resend after the network came back differs from the first call in p_sold_at. The key alone
  // has to decide that it is the same sale.
  const again = await call('create_pos_order', { ...sale, p_sold_at: new Date().toISOString() })
  // The one answer not marked as a duplicate comes from the call that stored the order. A failed
  // call has no data and would match too, and the test would then stop on the missing fields.
  const first = answers.find(({ data }) => !data?.duplicate)!.data!
  // Apart from the duplicate flag, a repeated call must get the full answer of the first, so a
  // till that lost the first answer can carry on with any later one.
  expect([...answers, again].map(({ data }) => ({ ...data, duplicate: false }))).toEqual(
    Array.from({ length: 6 }, () => first),
  )
  expect(first.items.map(({ product_name, quantity }) => [product_name, quantity])).toEqual([
    ['Pizza', 2],
    ['Piwo', 1],
  ])
  // Six calls leave one order and take the dough for two pizzas once, so a repeat must not move
  // stock either.
  expect([await countOrders(), await inStock(stock.dough)]).toEqual([before + 1, dough - 2])

  // The same key with another cart is no repeat. It is refused instead of being answered with the
  // old order, or the till would believe the water was paid. The bill named in the message is 2 ×
  // 34.35 for pizza plus 16.50 for beer, 85.20.
  const other = await call('create_pos_order', {
    ...payment([line('water')]),
    p_idempotency_key: sale.p_idempotency_key,
  })
  expect(other.error?.message).toBe(
    `Ten rachunek jest już opłacony: zamówienie #${first.order_number} na 85,20 zł. Wyczyść koszyk, zanim zaczniesz następny.`,
  )
})

it('keeps a table on one bill: rounds of two waiters, a part paid, a round that crosses the payment', async () => {
  const { line, payment, house, tables, discount } = restaurant
  const { call, from } = await till()
  const round = (dishes: Parameters<typeof line>[0][], key: string = randomUUID()) =>
    call('save_pos_order_to_kitchen', {
      p_branch_id: house.branch,
      p_table_id: tables[0],
      p_items: dishes.map((dish) => toKitchenItem(line(dish))),
      p_idempotency_key: key,
    })
  const key = randomUUID()
  // The first and third rounds share a key and stand for one round sent twice, while the water
  // comes from another waiter at the same moment. All three must land on one order, although none
  // existed for the table when they started.
  const rounds = await Promise.all([round(['pizza', 'beer'], key), round(['water']), round(['pizza', 'beer'], key)])
  const bill = rounds[0].data!.order_id
  // The repeated round reports its 2 created items again without adding them. The total checked
  // below proves it: 34.35 + 16.50 + 6.99 = 57.84, with pizza and beer counted once.
  expect(rounds.map(({ data }) => [data?.order_id, data?.items_created])).toEqual([
    [bill, 2],
    [bill, 1],
    [bill, 2],
  ])
  const { data: items } = await from('pos_order_items').select().eq('order_id', bill).order('id')
  // Rebuilds the till's cart from the stored lines by mapping the printed names back to the
  // fixture's keys. The cast to 'Pizza' only satisfies the type checker; all three names occur at
  // run time. The orderItemId ties a cart line to its stored line, so that paying does not add the
  // dish again.
  const cart = () =>
    items!.map((item) => ({
      ...line(({ Pizza: 'pizza', Piwo: 'beer', Woda: 'water' } as const)[item.product_name as 'Pizza']),
      orderItemId: item.id,
      isPaid: false,
    }))
  expect(await orderOf(bill)).toMatchObject({ status: 'open', total_amount: 57.84, kitchen_status: 'pending' })

  const now = cart()
  const chosen = now.findIndex(({ product_name }) => product_name === 'Woda')
  const terms = { discount: discount('fixed') }
  // The whole cart is passed with the water selected by its index, because the discount is spread
  // over the whole bill. Of the 20.00 taken off 57.84, the water carries 6.99 / 57.84, which is
  // 2.42, so the guest pays 4.57.
  const part = { ...payment(now, { ...terms, selected: new Set([chosen]) }), p_existing_order_id: bill }
  expect((await call('create_pos_order', part)).data).toMatchObject({ status: 'open', amount: 4.57 })
  // Has to happen before the next payment is built from the same cart, or the water would be
  // charged a second time.
  now[chosen]!.isPaid = true

  // The bread reaches the bill after the till has read its lines, so the cart in now does not know
  // of it.
  const late = await round(['bread'])
  const rest = { ...payment(now, { ...terms, collected: 4.57 }), p_existing_order_id: bill }
  // The till reckons 57.84 − 20.00 − 4.57 = 33.27. The server spreads the 17.58 of discount still
  // left over the unpaid lines, bread included: pizza and beer get 17.58 × 50.85 / 60.84 = 14.69
  // and cost 36.16. The late dish has changed the share, so the payment is refused.
  const refused = await call('create_pos_order', rest)
  expect(refused.error?.message).toMatch(/^Na kasie jest do zapłaty 33,27 zł, a zamówienie wynosi 36,16 zł/)
  // Without the discount nothing depends on the bread: pizza and beer cost 34.35 + 16.50 = 50.85
  // whatever else is on the bill. The payment goes through, and the order stays open with a
  // warning that names the unpaid dish.
  const { data } = await call('create_pos_order', { ...rest, p_discount_id: null, p_total_amount: 50.85 })
  expect(data).toMatchObject({
    status: 'open',
    inventory_warnings: [`Do zamówienia #${data!.order_number} doszły pozycje, które trzeba jeszcze opłacić: Chleb`],
  })
  expect(late.data!.order_id).toBe(bill)

  const [bread] = (await from('pos_order_items').select(['id']).eq('order_id', bill).eq('product_name', 'Chleb')).data!
  await from('pos_orders').update({ kitchen_status: 'delivered' }).eq('id', bill)
  // as if a guest had ordered by himself: whoever takes the money has sold it
  await restaurant.ask('update pos_orders set created_by = null where id = $1', [bill])
  const last = payment([{ ...line('bread'), orderItemId: bread!.id }])
  const paid = await call('create_pos_order', { ...last, p_existing_order_id: bill, p_payment_method: 'card' })
  expect(paid.data).toMatchObject({ order_id: bill, status: 'completed' })
  // The earlier parts were paid in cash and the last one by card, so the order as a whole reads
  // mixed. The seller emptied above has been filled in by the payment that closed the bill.
  expect(await orderOf(bill)).toMatchObject({
    created_by: expect.any(String),
    total_amount: 65.41,
    payment_method: 'mixed',
    payments: [
      { method: 'cash', amount: 4.57 },
      { method: 'cash', amount: 51.35 },
      { method: 'card', amount: 9.99 },
    ],
  })
  expect(
    (await restaurant.ask('select status, current_order_id from pos_tables where id = $1', [tables[0]]))[0],
  ).toEqual({
    status: 'dirty',
    current_order_id: null,
  })
  // A fresh key rules out the answer for a repeated call, so it is the state of the bill that
  // refuses the second payment.
  const twice = await call('create_pos_order', { ...last, p_existing_order_id: bill, p_idempotency_key: randomUUID() })
  expect(twice.error?.message).toMatch(/^Zamówienie #\d+ jest już opłacone/)
})

it('refuses what does not fit, in words for the cashier; what was sold offline is stored all the same', async () => {
  const { line, addon, payment, discount, ask, house } = restaurant
  const { call, from } = await till()
  const [gone] = await restaurant.add('pos_discounts', [
    { ...restaurant.place, name: 'Stary', discount_type: 'percentage', value: 50, is_active: false },
  ])
  // With the replica role PostgreSQL skips ordinary triggers, so none of them can overwrite the
  // backdated updated_at. The old discount has to have been switched off before yesterday, the
  // date of the offline sales below; otherwise it could have been valid when they were made.
  await restaurant.database.exec(
    `set session_replication_role = replica; update pos_discounts set updated_at = now() - interval '2 days';
     set session_replication_role = origin`,
  )
  // a cashier may say that something is sold out, and not what it costs
  await from('pos_products').update({ is_active: true }).eq('name', 'Piwo')
  const sale = payment([line('beer')])
  const cheap = payment([line('beer', { custom_price: 1 })])
  const gift = payment([line('pizza', { addons: [{ ...addon(3), total_price: 1 }] })])
  const yesterday = new Date(Date.now() - 24 * 3600_000).toISOString()
  // Each entry holds a changed sale, the refusal a connected till gets, and the kind of deviation
  // noted when the same sale arrives from offline. The unknown terminal is stopped by a foreign
  // key, which is why its pattern is the name of a constraint.
  const cases = [
    [cheap, /^Piwo kosztuje w menu 16,50 zł, a na rachunku jest 1,00 zł/, 'price'],
    [gift, /^Oliwki kosztuje w menu 8,00 zł, a na rachunku jest 1,00 zł/, 'price'],
    [{ ...sale, p_total_amount: 12 }, /^Na kasie jest do zapłaty 12,00 zł, a zamówienie wynosi 16,50 zł/, 'total'],
    [{ ...sale, p_discount_id: gone!, p_total_amount: 8.25 }, /^Tego rabatu już nie ma/, 'discount'],
    [{ ...sale, p_payments: [{ method: 'card', amount: 10 }] }, /^Suma płatności nie zgadza się/, 'payments'],
    [{ ...sale, p_terminal_id: randomUUID() }, /pos_orders_terminal_id_fkey/, 'terminal'],
    [{ ...sale, p_payment_method: '' }, /^Wybierz metodę płatności/, 'method'],
    [{ ...sale, p_payment_method: 'muszelki' }, /^Wybierz metodę płatności/, 'method'],
  ] as const
  for (const [change, words, what] of cases) {
    const wrong = { ...change, p_idempotency_key: randomUUID() }
    const before = await countOrders()
    expect((await call('create_pos_order', wrong)).error?.message).toMatch(words)
    expect(await countOrders()).toBe(before)
    // Uses the key of the call just refused. A refusal must leave nothing stored under the key, or
    // this would be answered as a duplicate instead of being booked.
    const { data } = await call('create_pos_order', { ...wrong, p_sold_at: yesterday })
    const order = await orderOf(data!.order_id)
    // The order keeps the total the till has taken, not the one the menu gives. It counts as
    // delivered, so the kitchen does not start cooking yesterday's dishes.
    expect(order).toMatchObject({
      deviations: [{ what }],
      total_amount: wrong.p_total_amount,
      kitchen_status: 'delivered',
    })
    expect(new Date(order.created_at as string).toISOString()).toBe(yesterday)
  }

  // in this branch cashiers set prices; there the menu has just changed
  await ask('update pos_branch_settings set allow_price_editing = true where branch_id = $1', [house.branch])
  expect((await call('create_pos_order', payment([line('beer', { custom_price: 2 })]))).error).toBeNull()
  await ask('update pos_branch_settings set allow_price_editing = false where branch_id = $1', [house.branch])
  // The till's cart still holds 6.99 when the menu says 7.50. Right after a price change the old
  // price is accepted and noted, unlike the beer above, whose row was also just updated but whose
  // price was not. The total follows the till's price: 85 percent of 6.99 is 5.94.
  await ask(`update pos_products set sell_price_gross = 7.5 where name = 'Woda'`)
  const { data } = await call('create_pos_order', payment([line('water')], { discount: discount('percentage') }))
  expect(await orderOf(data!.order_id)).toMatchObject({
    total_amount: 5.94,
    deviations: [{ what: 'price', name: 'Woda', expected: '7,50 zł', stored: '6,99 zł' }],
  })
  // The lines built from here on, in later tests too, carry 6.99 again and would otherwise differ
  // from the menu.
  await ask(`update pos_products set sell_price_gross = 6.99 where name = 'Woda'`)

  const bad = payment([line('water')])
  for (const [quantity, words] of [
    [0, /ilość/],
    [-1, /ilość/],
    [10_000, /ilość/],
  ] as const)
    expect(
      (await call('create_pos_order', { ...bad, p_items: [{ ...bad.p_items[0]!, quantity }] })).error?.message,
    ).toMatch(words)
  expect((await call('create_pos_order', { ...bad, p_items: [] })).error?.message).toBe('Koszyk jest pusty.')
  const paidBack = { addon_id: null, addon_name: 'Rabat', quantity: 1, unit_price: -5, vat_rate: 8 }
  expect(
    (await call('create_pos_order', { ...bad, p_items: [{ ...bad.p_items[0]!, addons: [paidBack] }] })).error?.message,
  ).toMatch(/cena/)

  // a receipt may differ from its order by what was rounded, and by no more
  const { order_id } = (await call('create_pos_order', payment([line('beer')]))).data!
  const correct = (total_amount: number) => from('pos_orders').update({ total_amount }).eq('id', order_id)
  expect((await correct(16.48)).error).toBeNull()
  expect((await correct(15.6)).error).toBeNull()
  // 14.7 is no further from the accepted 15.6 than that was from 16.50, namely 0.90, yet it is
  // refused. Small corrections must not add up to a large one.
  for (const total of [14.7, 1.5]) expect((await correct(total)).error?.message).toMatch(/^Kwoty zamówienia nie można/)
})

it('goes by how long ago a till sold, not by its clock, and never further back than its shift', async () => {
  const { line, payment, ask, place, cashier, add } = restaurant
  const { call } = await till()
  // The shift gives the age of a sale its limit. It is moved back an hour, so that 20 minutes fall
  // inside it and a whole day does not.
  const [shift] = await add('pos_cashier_shifts', [{ ...place, user_id: cashier.uid, status: 'open' }])
  await ask(`update pos_cashier_shifts set opened_at = now() - interval '1 hour' where id = $1`, [shift!])
  // Sells one beer that many seconds ago and returns its stored age in minutes, its kitchen
  // status, and whether the order has the same time as its earliest line. Order and lines must be
  // dated together.
  const ageOf = async (p_seconds_ago: number) => {
    const { data } = await call('create_pos_order', { ...payment([line('beer')]), p_shift_id: shift!, p_seconds_ago })
    const [sold] = await ask(
      `select round(extract(epoch from now() - pos_orders.created_at) / 60)::int as minutes, kitchen_status,
         pos_orders.created_at = min(item.created_at) as as_its_lines
       from pos_orders join pos_order_items item on order_id = pos_orders.id where order_id = $1 group by pos_orders.id`,
      [data!.order_id],
    )
    return sold
  }
  expect(await ageOf(1200)).toEqual({ minutes: 20, kitchen_status: 'pending', as_its_lines: true })
  // its clock was put right by a day between sale and network
  expect(await ageOf(86_400)).toMatchObject({ minutes: 0, kitchen_status: 'pending' })
  // A later test gives the same cashier another shift, so this one must not stay open.
  await ask(`update pos_cashier_shifts set status = 'closed', closed_at = now() where id = $1`, [shift!])
})

it('holds what comes past the till against the menu of its branch, and touches nobody else’s stock', async () => {
  const { database, add, house, line, payment, ask, discount } = restaurant
  const { call } = await till()
  // Two kinds of strangers are needed: a house of another organization, and a second branch of the
  // same one. A check of the organization alone would let the second branch's dish and discount
  // through.
  const elsewhere = await makeHouse(database, 'Next door')
  const [second] = await add('branches', [{ organization_id: house.organization, name: 'Drugi lokal' }])
  const dish = { name: 'Stek', sell_price_gross: 1, vat_rate: 8, product_type: 'normal', pricing_mode: 'fixed' }
  const [foreign, other] = await add('pos_products', [
    { ...dish, organization_id: elsewhere.organization, branch_id: elsewhere.branch },
    { ...dish, organization_id: house.organization, branch_id: second },
  ])
  const theirs = { organization_id: elsewhere.organization }
  const [stock] = await add('inventory_products', [{ ...theirs, name: 'Mięso', unit: 'kg', current_quantity: 9 }])
  await add('pos_product_inventory_links', [
    { ...theirs, product_id: foreign, inventory_product_id: stock, deduction_qty: 1 },
  ])
  const [discountThere] = await add('pos_discounts', [
    { organization_id: house.organization, branch_id: second, name: 'Gratis', discount_type: 'percentage', value: 100 },
  ])

  const sale = payment([line('pizza')])
  const item = sale.p_items[0]!
  const halves = payment([line('halves')]).p_items[0]!
  // Swaps fields of the one pizza line and drops the till's total, so that a refusal comes from
  // the line itself and not from a sum that no longer fits.
  const of = (change: Partial<typeof item>) => ({ p_items: [{ ...item, ...change }], p_total_amount: null })
  // The parts add up to exactly 34.35, the price of the pizza, so a check of the sum would pass
  // them. Each amount has to be positive on its own.
  const parts = [
    { method: 'cash', amount: -1000 },
    { method: 'card', amount: 1034.35 },
  ]
  const plain = { variant_id: null, variant_path: [], custom_price: 1 }
  // The changes are laid over a valid pizza sale. The negative and NaN totals carry p_sold_at and
  // are refused all the same: being offline excuses a wrong price, but not an amount that is no
  // amount.
  const cases: [object, RegExp][] = [
    [{ p_payment_method: 'mixed', p_payments: parts }, /^Wszystkie kwoty płatności muszą być większe od 0/],
    [{ p_payment_method: 'mixed' }, /^Wybierz metodę płatności/],
    [{ p_total_amount: -500, p_sold_at: new Date().toISOString() }, /^Nieprawidłowa kwota/],
    [{ p_total_amount: 'NaN', p_sold_at: new Date().toISOString() }, /^Nieprawidłowa kwota/],
    [of({ custom_price: 'NaN' as unknown as number }), /cena/],
    [of({ vat_rate: 19 }), /stawka VAT/],
    [{ p_discount_id: discountThere, p_total_amount: 0 }, /^Tego rabatu już nie ma/],
    // the price of another dish, of half of the choice, or of no choice at all
    [of({ custom_price: 1, variant_path: [randomUUID()] }), /kosztuje w menu 34,00 zł/],
    [of({ ...halves, custom_price: 3.5, variant_path: [halves.variant_id!] }), /kosztuje w menu 49,50 zł/],
    [of({ product_id: line('bread').product_id, variant_id: item.variant_id, custom_price: 34 }), /w menu 9,99 zł/],
    [of({ ...plain }), /nie ma w menu/],
    // what is not sold here
    [of({ ...plain, product_id: other! }), /nie ma w menu/],
    [of({ ...plain, product_id: foreign! }), /nie ma w menu/],
    [of({ ...plain, product_id: 'glovo_1' }), /nie ma w menu/],
    // only a delivery platform's order has other prices
    [{ ...of({ custom_price: 1 }), p_details: { source: 'wolt' } }, /kosztuje w menu/],
    [
      { ...of({ custom_price: 1 }), p_details: { platform_order: { table: 'wolt_orders', id: randomUUID() } } },
      /kosztuje w menu/,
    ],
  ]
  const before = await countOrders()
  for (const [change, words] of cases)
    expect(
      (await call('create_pos_order', { ...sale, ...change, p_idempotency_key: randomUUID() })).error?.message,
    ).toMatch(words)
  expect(await countOrders()).toBe(before)

  const [order] = await add('wolt_orders', [{ ...restaurant.place, wolt_order_id: 'W1', wolt_status: 'acknowledged' }])
  // The dish is not in the menu and its price is the platform's. What makes it acceptable is the
  // platform order of this branch it points to; the cases above with just a source, or with an
  // unknown id, were refused.
  const fromPlatform = {
    ...of({ ...plain, product_id: 'wolt_7', custom_price: 40 }),
    p_details: { source: 'wolt', platform_order: { table: 'wolt_orders', id: order! } },
  } as const
  const rungUp = await call('create_pos_order', { ...sale, ...fromPlatform, p_idempotency_key: randomUUID() })
  expect((await orderOf(rungUp.data!.order_id)).deviations).toBeNull()
  // The sale also writes its own id into the platform's row, so the two can be found from each
  // other.
  expect(await ask('select pos_order_id from wolt_orders where id = $1', [order!])).toEqual([
    { pos_order_id: rungUp.data!.order_id },
  ])

  // the guest has called it off while the till had it on its bill
  for (const [table, column, state] of [
    ['wolt_orders', 'wolt', 'refunded'],
    ['uber_eats_orders', 'uber', 'cancelled'],
    ['bolt_food_orders', 'bolt', 'cancelled'],
  ] as const) {
    const [gone] = await add(table, [{ ...restaurant.place, [`${column}_order_id`]: 8, [`${column}_status`]: state }])
    // The new p_details replaces the earlier one entirely, so the sale points to the cancelled
    // order and no longer to the valid one.
    const late = { ...sale, ...fromPlatform, p_details: { platform_order: { table, id: gone! } } }
    const { error } = await call('create_pos_order', { ...late, p_idempotency_key: randomUUID() })
    expect(error?.message).toMatch(/anulowane na platformie/)
  }

  // The selection inside the set names the dish of the other house, which is linked to 1 kg of
  // meat there. The sale is accepted, but that stock must stay at 9.
  const lunch = line('lunch', { set_selections: [{ step_id: randomUUID(), product_id: foreign!, variant_id: null }] })
  expect((await call('create_pos_order', payment([lunch]))).error).toBeNull()
  expect(await inStock(stock!)).toBe(9)

  // a part of a bill that only the till knows is not held against the whole, but it leaves a trace
  const share = {
    ...payment([line('halves', { quantity: 2 })], { discount: discount('final_price') }),
    p_total_amount: 20,
  }
  // The fixed final price of the whole is 50.00 and the till asks for 20. A plain sale with such a
  // gap is refused, while here it is stored with the expected amount beside it.
  const { data } = await call('create_pos_order', share)
  expect((await orderOf(data!.order_id)).deviations).toMatchObject([{ what: 'total', expected: '50,00 zł' }])
})

it('lets one till at a time take money for a line of an open bill', async () => {
  const { line, payment, house, tables, connect, person, ask } = restaurant
  const [here, there] = [await till(), await connect(await person({ pos: ['pos_can_access_sales'] }))]
  const { data: round } = await here.call('save_pos_order_to_kitchen', {
    p_branch_id: house.branch,
    p_table_id: tables[2]!,
    p_items: [toKitchenItem(line('pizza')), toKitchenItem(line('water'))],
    p_idempotency_key: randomUUID(),
  })
  const bill = round!.order_id
  // Relies on the ids rising in the order in which the items were sent; otherwise the names pizza
  // and water would be swapped in everything below.
  const [pizza, water] = (
    await ask<{ id: string }>('select id from pos_order_items where order_id = $1 order by id', [bill])
  ).map(({ id }) => id) as [string, string]
  // Returns the text of the refusal, or undefined when the lines are now held.
  const hold = async ({ call }: typeof here, lines: string[], key: string = randomUUID()) =>
    (
      await call('hold_payment', {
        p_branch_id: house.branch,
        p_idempotency_key: key,
        p_order_id: bill,
        p_item_ids: lines,
      })
    ).error?.message
  const pay = (dish: 'pizza' | 'water', id: string, key: string = randomUUID()) => ({
    ...payment([line(dish, { orderItemId: id })]),
    p_existing_order_id: bill,
    p_is_partial_payment: true,
    p_idempotency_key: key,
  })

  // The calls run one after another, as each is awaited in turn. A till may hold its own line
  // again under a new key, and a second till may hold another line of the same bill.
  expect([await hold(here, [pizza]), await hold(here, [pizza]), await hold(there, [water])]).toEqual([
    undefined,
    undefined,
    undefined,
  ])
  expect(await hold(there, [pizza, water])).toMatch(/^Na innej kasie gość płaci właśnie/)
  // The hold also binds the payment itself, so a till that skips hold_payment cannot get past the
  // other one.
  expect((await there.call('create_pos_order', pay('pizza', pizza))).error?.message).toMatch(/^Na innej kasie/)
  await here.call('release_payment', { p_order_id: bill })
  expect(await hold(there, [pizza])).toBeUndefined()
  const key = randomUUID()
  expect((await there.call('create_pos_order', pay('pizza', pizza, key))).error).toBeNull()
  // a till that never heard of it does not charge a card for the same bill
  expect(await hold(there, [pizza], key)).toMatch(/^Ten rachunek jest już opłacony/)
  expect(await hold(here, [pizza, water])).toMatch(/^Ktoś już zapłacił za część/)

  // a till without a network has taken the money all the same: whoever closes the shift hears of it
  const late = await here.call('create_pos_order', { ...pay('pizza', pizza), p_sold_at: new Date().toISOString() })
  expect((await orderOf(late.data!.order_id)).deviations).toContainEqual({
    what: 'order',
    name: `#${round!.order_number}`,
  })

  // it had seen the bill before the other guest paid: nobody is left to close it
  const rest = await here.call('create_pos_order', { ...pay('water', water), p_details: { is_rest_stored: true } })
  expect(rest.data).toMatchObject({ order_id: bill, status: 'completed' })
})

it('lets only people sell who may, and writes the sale down to whoever stands at the till', async () => {
  const { database, person, connect, payment, line, cashier, house, place, add, ask } = restaurant
  const sale = () => payment([line('water')])
  const stranger = await person('admin', await makeHouse(database, 'Elsewhere'))
  const cook = await person({ pos: ['pos_can_access_kitchen'] })
  for (const nobody of [stranger, cook, await person({ reports: [] })]) {
    const { call } = await connect(nobody)
    const { error } = await call('create_pos_order', sale())
    expect([error?.code, error?.message]).toEqual(['42501', 'Brak dostępu do sprzedaży w tym lokalu'])
    // Both reads are made by all three people, but the refusal is required of the stranger alone;
    // the other two belong to this house.
    const closed = await Promise.all([
      call('get_pos_sale_init', { p_branch_id: house.branch }),
      call('get_delivery_dashboard', { p_branch_id: house.branch }),
    ])
    if (nobody === stranger) for (const answer of closed) expect(answer.error?.code).toBe('42501')
  }
  // Missing rights show here as an empty list, not as an error. No sale has been stored in this
  // test yet, so the row the cashier sees must already be there.
  const payments = async (who: typeof cook) =>
    (await (await connect(who)).from('pos_order_payments').select(['id']).limit(1)).data?.length
  expect([await payments(cashier), await payments(cook)]).toEqual([1, 0])

  const shared = await person({ pos: ['pos_can_access_sales'] })
  await ask('update profiles set is_pos_terminal = true where id = $1', [shared.uid])
  const { call } = await connect(shared)
  expect((await call('create_pos_order', sale())).error?.message).toMatch(/^Na tej kasie nikt nie jest zalogowany/)
  const [register] = await add('cash_registers', [{ ...place, name: 'Kasa' }])
  const [shift] = await add('pos_cashier_shifts', [{ ...place, user_id: cashier.uid, cash_register_id: register }])
  const offline = { ...sale(), p_shift_id: shift!, p_sold_at: new Date().toISOString() }
  await ask(
    'insert into pos_active_cashiers (session_id, terminal_user_id, cashier_id, branch_id) values ($1, $2, $3, $4)',
    [shared.sid, shared.uid, stranger.uid, house.branch],
  )
  // Two rules for the seller on one shared till: the offline sale goes to the owner of its shift,
  // whoever is logged in by the time it arrives, and the connected one to the person active in the
  // session.
  const made = [await call('create_pos_order', offline), await call('create_pos_order', sale())]
  const sellers = await Promise.all(made.map(async ({ data }) => (await orderOf(data!.order_id)).created_by))
  expect(sellers).toEqual([cashier.uid, stranger.uid])

  // a sale without a network names its cashier; a till cannot book it to somebody who may not sell there
  const colleague = await person({ pos: ['pos_can_access_sales'] })
  // A named cashier with the right to sell here is taken as the seller. The stranger has no such
  // right, so the sale falls back to the owner of the shift instead of being refused.
  for (const [named, seller] of [
    [colleague, colleague],
    [stranger, cashier],
  ] as const) {
    const later = { ...offline, p_idempotency_key: randomUUID(), p_cashier_id: named.uid! }
    expect((await orderOf((await call('create_pos_order', later)).data!.order_id)).created_by).toBe(seller.uid)
  }
})

it('keeps a sale without a shift, and says so where its seller may not skip opening one', async () => {
  const { person, connect, payment, line, house, ask } = restaurant
  const keep = (shifts: boolean) =>
    ask('update pos_branch_settings set cashier_reports_enabled = $2 where branch_id = $1', [house.branch, shifts])
  const sell = async (...rights: string[]) => {
    const { call } = await connect(await person({ pos: ['pos_can_access_sales', ...rights] }))
    return (await orderOf((await call('create_pos_order', payment([line('water')]))).data!.order_id)).deviations
  }
  await keep(true)
  // Both sellers are new people without a shift. The missing shift is noted for the one who had to
  // open it and not for the one allowed to skip that.
  expect([await sell(), await sell('pos_can_skip_shift_open')]).toEqual([[{ what: 'no_shift' }], null])
  await keep(false)
  expect(await sell()).toBeNull()
})

it('leaves a stock alone that was counted after a till without a network had added to an open bill', async () => {
  const { line, payment, stock, house, tables, ask } = restaurant
  const { call, from } = await till()
  const { data } = await call('save_pos_order_to_kitchen', {
    p_branch_id: house.branch,
    p_table_id: tables[1],
    p_items: [toKitchenItem(line('pizza'))],
    p_idempotency_key: randomUUID(),
  })
  const bill = data!.order_id
  const { data: items } = await from('pos_order_items').select().eq('order_id', bill)
  const [{ count } = { count: '' }] = await ask<{ count: string }>(
    `with begun as (insert into inventory_counts (organization_id, branch_id) values ($1, $2) returning id)
     select id as count from begun`,
    [house.organization, house.branch],
  )
  // The count finds one less than the system holds, so the correction really changes the stock and
  // the figure read afterwards is the counted one.
  await ask(
    `insert into inventory_count_items (count_id, product_id, system_quantity, counted_quantity, counted_at)
     select $1::text::uuid, id, current_quantity, current_quantity - 1, now() from inventory_products where id = $2`,
    [count, stock.dough],
  )
  await ask('select access.write_corrections($1)', [count])
  await ask(`update inventory_counts set status = 'applied' where id = $1`, [count])
  const counted = await inStock(stock.dough)
  // The first pizza is the line already on the bill; the second has no orderItemId and is new to
  // the server.
  const sale = payment([{ ...line('pizza'), orderItemId: items![0]!.id, isPaid: false }, line('pizza')])
  // Half an hour ago lies before the count. The added pizza had left the shelf by then and the
  // counted figure includes that, so taking its dough now would subtract it twice.
  const paid = await call('create_pos_order', { ...sale, p_existing_order_id: bill, p_seconds_ago: 1800 })
  expect(paid.data).toMatchObject({ status: 'completed' })
  expect(await inStock(stock.dough)).toBe(counted)
})

it('gives stock back when a sale is undone, and takes it again when it is restored', async () => {
  const { line, payment, stock, ask } = restaurant
  const { call, from } = await till()
  const before = [await inStock(stock.dough), await inStock(stock.keg)]
  const cart = [line('pizza', { quantity: 2 }), line('beer', { quantity: 3 }), line('ham'), line('lunch')]
  const { data } = await call('create_pos_order', payment(cart))
  // Two pizzas take 2 of the dough, as in the first test, and the ham and the lunch the other
  // 1.333. Three beers take 1.5 from the keg, 0.5 each.
  const left = [before[0]! - 3.333, before[1]! - 1.5]
  expect([await inStock(stock.dough), await inStock(stock.keg)]).toEqual(left)
  const moved = () =>
    ask<{ revenue: number }>('select revenue from inventory_movements where reference_id = $1', [data!.order_id])
  const revenue = (await moved()).reduce((sum, row) => sum + row.revenue, 0)
  // The income of the sale is divided among its stock movements, and their sum may miss the amount
  // paid by less than 0.05, which leaves room for rounding.
  expect(revenue).toBeCloseTo(data!.amount, 1)

  await ask('update pos_orders set is_voided = true where id = $1', [data!.order_id])
  // Undoing removes the movements of the order instead of adding opposite ones, so none is left
  // and the stock is back at its first value.
  expect([await inStock(stock.dough), await inStock(stock.keg), (await moved()).length]).toEqual([...before, 0])
  // The cashier restores the sale through an own connection. The stock must fall by the same
  // amounts as at first, with no new sale being made.
  expect((await from('pos_orders').update({ is_voided: false }).eq('id', data!.order_id)).error).toBeNull()
  expect([await inStock(stock.dough), await inStock(stock.keg)]).toEqual(left)
})
