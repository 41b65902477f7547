/*
 * Tests the menu and orders of a guest from end to end: a client without a login calls the
 * application, which works on the database of a restaurant opened for this run. The tests share
 * that restaurant, its settings and the menu read at the start, and they run in the order written.
 * Whoever changes a setting or a dish therefore has to put back what later tests rely on. What a
 * guest is told is compared with what the client returns, and what was stored is read straight
 * from the tables.
 */
import { randomUUID } from 'node:crypto'
import { afterAll, beforeAll, expect, it } from 'vitest'
import { createApplication } from '#backend/application'
import { createData } from '@/core/client/data'
import { openRestaurant, type Restaurant } from '@/pos/sale/backend/restaurant.fixture'
import dropUnpaid from './jobs/drop-unpaid-guest-orders'
import type { QRMenuData, QRMenuOrder, QRMenuOrderState, QRMenuSession } from '../guest/records'

let restaurant: Restaurant
let guest: ReturnType<typeof createData>
let menu: QRMenuData
beforeAll(async () => {
  restaurant = await openRestaurant()
  const application = createApplication(restaurant.backend)
  guest = createData({
    url: 'http://backend',
    key: 'public-key',
    // Calls are handed to the application in this process, so no server has to listen at the
    // address above.
    fetch: async (at, init) => application.request(at as string, init),
    accessToken: () => Promise.resolve(null),
  })
  // The settings have to be there before the menu is read, because an inactive menu answers with
  // an error instead of products.
  await restaurant.add('qr_menu_configs', [{ ...restaurant.place, is_active: true }])
  menu = await openMenu()
})
// The question mark covers a start that failed before there was a restaurant to close.
afterAll(() => restaurant?.close())

/**
 * The change is raw SQL and stays in force for the tests that follow.
 */
const configure = (change: string) => restaurant.ask(`update qr_menu_configs set ${change}`)
const openMenu = async (p_table_id: string | null = null) =>
  (await guest.call('qr_menu_get_menu', { p_branch_id: restaurant.house.branch, p_table_id })).data as QRMenuData
const begin = async () =>
  ((await guest.call('qr_menu_create_session', { p_branch_id: restaurant.house.branch })).data as QRMenuSession)
    .session_token
/**
 * Looks in the menu read at the start, not in the latest one, so a dish added later is not found
 * here.
 */
const dish = (name: string) => menu.products.find((product) => product.name === name)!

/** A cart line as a page would send it, with prices that somebody has made up. */
function line(name: string, change: object = {}) {
  // A dish with sizes gets its first one, a dish without gets null. Whatever is passed as change
  // is spread last and wins.
  const { id, variants } = dish(name)
  const made_up = { unit_price: 0.01, total_price: 0.01 }
  return {
    ...made_up,
    product_id: id,
    product_name: 'Za darmo',
    variant_id: variants[0]?.id ?? null,
    variant_name: null,
    variant_path_names: null,
    quantity: 1,
    notes: null,
    addons: [],
    ...change,
  }
}

/**
 * Derived from the client's own call, so the helper below keeps to the parameters the procedure
 * takes.
 */
type Order = Parameters<typeof guest.call<'qr_menu_submit_order'>>[1]
async function order(p_session_token: string, p_items: Order['p_items'], more: Partial<Order> = {}) {
  const sent = { p_branch_id: restaurant.house.branch, p_session_token, p_items, ...more }
  const { data, error } = await guest.call('qr_menu_submit_order', sent)
  // A failed call throws, while a refusal by the rules of the menu comes back as data with an
  // error in it, which the tests compare.
  if (error) throw error
  return data as QRMenuOrder & { error?: string }
}
const status = async (p_session_token: string) =>
  (await guest.call('qr_menu_get_order_status', { p_session_token })).data as QRMenuOrderState & { error?: string }

// A dish without sizes gives a row of two values; each size adds its name, its whole price and the
// number of its addons.
it('offers what can be ordered without a cashier, each choice with its whole price', () => {
  expect(
    menu.products.map(({ name, sell_price_gross, variants }) => [
      name,
      sell_price_gross,
      ...variants.map((variant) => [variant.name, variant.sell_price_gross, variant.addons.length]),
    ]),
  ).toEqual([
    ['Chleb', 9.99],
    ['Piwo', 16.5],
    ['Pizza', null, ['32 cm', 34, 1], ['½ Diavola / ½ Parma', 49.5, 0]],
    ['Woda', 6.99],
  ])
})

it('offers no dish for nothing because its sizes are missing', async () => {
  const dish = { ...restaurant.place, name: 'Calzone', vat_rate: 8, product_type: 'normal', pricing_mode: 'fixed' }
  const [calzone] = await restaurant.add('pos_products', [{ ...dish, sell_price_gross: null }])
  expect((await openMenu()).products.map(({ name }) => name)).not.toContain('Calzone')
  // Taken away again, because the last test still counts four products.
  await restaurant.ask('delete from pos_products where id = $1', [calzone!])
})

it('shows the categories that the restaurant has chosen, with what stands in them', async () => {
  const category = { ...restaurant.place, name: 'Napoje', parent_category_id: null as string | null }
  const [drinks] = await restaurant.add('pos_product_categories', [category])
  const [cold] = await restaurant.add('pos_product_categories', [
    { ...category, name: 'Zimne', parent_category_id: drinks! },
  ])
  const [gone] = await restaurant.add('pos_product_categories', [{ ...category, name: 'Zimą', is_active: false }])
  // Woda goes into Napoje, Piwo into Zimne below it, and Chleb into the inactive category, while
  // Pizza stays without any. That is why Chleb is missing from the full list and Pizza is not.
  await restaurant.ask(
    `update pos_products set category_id = case name when 'Woda' then $1::uuid when 'Piwo' then $2::uuid else $3::uuid end
     where name in ('Woda', 'Piwo', 'Chleb')`,
    [drinks!, cold!, gone!],
  )
  const shown = async (ids: string) => {
    // The ids are put into the statement as SQL text, so an array brings its own quotes and null
    // comes without them.
    await configure(`visible_category_ids = ${ids}`)
    const { categories, products } = await openMenu()
    return [
      categories.map(({ name, parent_category_id }) => [name, parent_category_id]),
      products.map(({ name }) => name),
    ]
  }
  const all = [
    [
      ['Napoje', null],
      ['Zimne', drinks],
    ],
    ['Piwo', 'Pizza', 'Woda'],
  ]
  // Null and an empty array both mean that nothing was chosen, and everything is shown.
  expect([await shown('null'), await shown(`'{}'`)]).toEqual([all, all])
  // Zimne loses its parent in the answer, because Napoje is not shown and the guest could not
  // reach it from there. Pizza, which has no category, drops out once there is a choice.
  expect(await shown(`'{${cold}}'`)).toEqual([[['Zimne', null]], ['Piwo']])
  // one that was deleted is no choice; one that holds nothing itself leads to those below it
  expect(await shown(`'{${randomUUID()}}'`)).toEqual(all)
  await restaurant.ask(`update pos_products set category_id = null where name = 'Woda'`)
  expect((await shown('null'))[0]).toEqual(all[0])
  // The tests below order Woda and count all dishes, so both the choice and the categories are
  // undone.
  await configure('visible_category_ids = null')
  await restaurant.ask('update pos_products set category_id = null')
})

it('takes names, prices and limits from the menu', async () => {
  const token = await begin()
  const olives = dish('Pizza').variants[0]!.addons[0]!
  const addon = { addon_id: olives.id, addon_name: 'x', unit_price: 0, total_price: 0 }
  // The made-up prices of 0.01 and 0 must leave no trace. Expected are 2 × (34 + 8) = 84 for the
  // first line, then 49.5 and 16.5, together 150. Of the three portions of the addon two are
  // charged, at 4 each.
  const made = await order(token, [
    line('Pizza', { quantity: 2, addons: [{ ...addon, quantity: 3 }], notes: ' bez sera ' }),
    line('Pizza', { variant_id: dish('Pizza').variants[1]!.id }),
    line('Piwo'),
  ])
  expect(await status(token)).toEqual({
    order_number: made.order_number,
    status: 'open',
    kitchen_status: null,
    payment_status: 'pending',
    payment_method: null,
    total_amount: 2 * (34 + 2 * 4) + 49.5 + 16.5,
  })
  // Sorting by id gives the items in the order of the cart, which the comparison relies on. The
  // note comes back without the spaces around it.
  const items = await restaurant.ask('select * from pos_order_items where order_id = $1 order by id', [made.order_id])
  expect(items).toMatchObject([
    { product_name: 'Pizza', variant_name: '32 cm', unit_price: 34, addons_price: 8, vat_rate: 8, notes: 'bez sera' },
    { product_name: 'Pizza', variant_name: '½ Diavola / ½ Parma', unit_price: 49.5 },
    { product_name: 'Piwo', unit_price: 16.5, vat_rate: 23, deposit_total: 0 },
  ])

  // Each cart breaks one rule: an id that is no product, a negative or a half quantity, a missing
  // size, the size of another dish, too many or fewer than none of an addon, one addon in four
  // entries, an addon for a size that has none, and nothing at all.
  const refused = [
    [{ ...line('Woda'), product_id: restaurant.house.branch }],
    [line('Woda', { quantity: -1 })],
    [line('Woda', { quantity: 0.5 })],
    [line('Pizza', { variant_id: null })],
    [line('Woda', { variant_id: dish('Pizza').variants[0]!.id })],
    [line('Pizza', { addons: [{ ...addon, quantity: 6 }] })],
    [line('Pizza', { addons: [{ ...addon, quantity: -2 }] })],
    [line('Pizza', { addons: Array(4).fill({ ...addon, quantity: 1 }) })],
    [line('Pizza', { variant_id: dish('Pizza').variants[1]!.id, addons: [{ ...addon, quantity: 1 }] })],
    [],
  ]
  for (const cart of refused)
    expect(await order(token, cart), JSON.stringify(cart)).toEqual({ error: expect.any(String) })
  // whoever saw a lower price is asked again, not charged more
  expect(await order(token, [line('Woda')], { p_total_amount: 6.5 })).toEqual({ error: 'Ceny w menu się zmieniły.' })
  await restaurant.ask(`update pos_products set is_active = false where name = 'Woda'`)
  // The refusal repeats the name from the cart, here 'Za darmo', whereas an accepted order is
  // stored under the name from the menu.
  expect(await order(token, [line('Woda')])).toEqual({ error: 'Za darmo: tego nie ma już w menu.' })
  await restaurant.ask(`update pos_products set is_active = true where name = 'Woda'`)
})

it('makes one order of one cart, also for a guest who has opened the menu anew, and two of two', async () => {
  // One key goes out three times at once, twice from one session and once from another, so the
  // calls may race and must still agree on one order.
  const [p_idempotency_key, first, second] = [randomUUID(), await begin(), await begin()]
  const answers = await Promise.all(
    [first, first, second].map((token) => order(token, [line('Piwo')], { p_idempotency_key })),
  )
  const [{ order_number } = { order_number: 0 }] = answers
  expect(answers.map((answer) => answer.order_number)).toEqual([order_number, order_number, order_number])
  // The next number being just one higher also shows that the three calls used up a single number.
  const again = await order(second, [line('Piwo')], { p_idempotency_key: randomUUID() })
  expect([again.order_number, (await status(second)).order_number]).toEqual([order_number + 1, order_number + 1])
  // A session that has ordered nothing gets an error, not an empty state.
  expect((await status(await begin())).error).toEqual(expect.any(String))
})

it.each([
  ['pays', 'create_pos_order', 'completed'],
  ['sends', 'save_pos_order_to_kitchen', 'open'],
] as const)('accepts what nobody had accepted for whoever %s it at the till', async (_, procedure, state) => {
  // Nothing sends this order to the kitchen by itself at this point, so it is the till that
  // accepts it.
  const { order_id } = await order(await begin(), [line('Piwo')], { p_table_id: restaurant.tables[0] })
  const [item] = await restaurant.ask<{ id: string }>('select id from pos_order_items where order_id = $1', [order_id])
  const till = await restaurant.connect(restaurant.cashier)
  const { error } = await till.call(procedure, {
    p_branch_id: restaurant.house.branch,
    p_existing_order_id: order_id,
    p_items: (state === 'open' ? [] : [{ existing_item_id: item!.id }]) as never[],
    p_table_id: restaurant.tables[0],
    p_idempotency_key: randomUUID(),
    ...(state === 'completed' && { p_payment_method: 'cash', p_total_amount: 16.5 }),
  })
  expect(error).toBeNull()
  // Both ways must leave the order waiting in the kitchen, whether it is already paid or still
  // open.
  const tickets = `select status, kitchen_status from access.cooking($1) where id = $2`
  expect(await restaurant.ask(tickets, [restaurant.house.branch, order_id])).toEqual([
    { status: state, kitchen_status: 'pending' },
  ])
})

// One session runs through the whole test, and its status tells of its latest order. The settings
// build on each other, so the steps cannot change places.
it('follows the rules of the restaurant', async () => {
  const [token, table] = [await begin(), restaurant.tables[0]]
  await configure('require_table_for_order = true, auto_send_to_kitchen = true, order_notes_enabled = false')
  expect((await order(token, [line('Piwo')])).error).toBe('Zeskanuj kod ze stolika.')
  const takesOrders = async (p_table_id?: string) => (await openMenu(p_table_id)).config.orders_enabled
  // Ordering is closed without a table and for an unknown one, and open for a table of this
  // restaurant.
  expect([await takesOrders(), await takesOrders(randomUUID()), await takesOrders(table)]).toEqual([false, false, true])
  // With notes turned off, both the note on the order and the one on the dish are dropped without
  // a refusal. The name is kept, trimmed.
  await order(token, [line('Piwo', { notes: 'zimne' })], {
    p_table_id: table,
    p_notes: 'szybko',
    p_customer_name: ' Ewa ',
  })
  expect(await status(token)).toMatchObject({ kitchen_status: 'pending' })
  const [made] = await restaurant.ask(
    `select table_id, pos_orders.notes, item.notes as wish, customer_name from pos_orders
     join pos_order_items item on order_id = pos_orders.id order by order_number desc limit 1`,
  )
  expect(made).toEqual({ table_id: table, notes: null, wish: null, customer_name: 'Ewa' })
  // The guest is told 'completed' for what the kitchen calls 'delivered'.
  await restaurant.ask(`update pos_orders set kitchen_status = 'delivered'`)
  expect(await status(token)).toMatchObject({ kitchen_status: 'completed' })
  await restaurant.ask(`update pos_orders set status = 'cancelled'`)
  // A cancelled order no longer shows a state of the kitchen, although the row was marked as
  // delivered just before.
  expect(await status(token)).toMatchObject({ kitchen_status: null, status: 'cancelled' })

  const online = { p_table_id: table, p_payment_method: 'autopay' }
  // Paying online has not been turned on yet, so the way is refused.
  expect((await order(token, [line('Piwo')], online)).error).toBe('Wybierz inną metodę płatności.')
  await configure(
    'payment_online_enabled = true, payment_at_table_enabled = false, require_payment_before_kitchen = true',
  )
  // Now it is the other way round: paying at the table is off, and an order that names no way to
  // pay gets the same refusal.
  expect((await order(token, [line('Piwo')], { p_table_id: table })).error).toBe('Wybierz inną metodę płatności.')
  const waiting = await order(token, [line('Piwo')], online)
  // The guest sees 'open' where the table holds 'pending'. The kitchen has nothing yet, despite
  // auto_send_to_kitchen, because payment has to come first.
  expect(await status(token)).toMatchObject({ status: 'open', kitchen_status: null, payment_method: 'autopay' })
  expect(await restaurant.ask('select status from pos_orders where id = $1', [waiting.order_id])).toEqual([
    { status: 'pending' },
  ])

  // a cart that was changed before anybody paid for it takes the place of what it was
  const key = { ...online, p_idempotency_key: randomUUID() }
  const before = await order(token, [line('Piwo'), line('Woda')], key)
  const changed = await order(token, [line('Woda')], key)
  expect(changed).toMatchObject({ order_number: before.order_number + 1, is_repeated: false })
  // The same key with the same cart returns the order already made, whereas the changed cart above
  // got a new number and had the old order cancelled.
  expect(await order(token, [line('Woda')], key)).toMatchObject({
    order_id: changed.order_id,
    is_repeated: true,
    holds_cart: true,
  })
  expect(await restaurant.ask('select status from pos_orders where id = $1', [before.order_id])).toEqual([
    { status: 'cancelled' },
  ])

  // The orders are made to look four hours old, which is past what the job allows an unpaid one.
  // The job is called directly and given just the connection it runs on.
  await restaurant.ask(`update qr_menu_orders set created_at = now() - interval '4 hours'`)
  await dropUnpaid.work({ run: restaurant.ask } as never)
  expect(await status(token)).toMatchObject({ status: 'cancelled' })
  // the cart is still on the phone of a guest who comes back to it
  expect(await order(token, [line('Woda')], key)).toMatchObject({ is_repeated: false })
  // The key of a cancelled order is free again: the same cart makes a new order instead of
  // returning the cancelled one.
  expect(await status(token)).toMatchObject({ status: 'open' })

  await configure('orders_enabled = false')
  expect((await order(token, [line('Piwo')], online)).error).toEqual(expect.any(String))
  await configure('is_active = false')
  expect(await openMenu()).toEqual({ error: expect.any(String) })
  // The last test orders without a table and without a way to pay, so the rules that would refuse
  // this are lifted.
  await configure(`is_active = true, orders_enabled = true, require_table_for_order = false, payment_online_enabled = false,
    payment_at_table_enabled = true, require_payment_before_kitchen = false`)
})

// This has to stay the last test: it ends with the restaurant turning new guests away for a while.
it('holds back a phone that floods it, and no other guest, although all have one address', async () => {
  const submit = (p_session_token: string, p_branch_id = restaurant.house.branch) =>
    guest.call('qr_menu_submit_order', { p_branch_id, p_session_token, p_items: [line('Piwo')] })
  const [token, neighbour] = [await begin(), await begin()]
  const answers = []
  // The calls go one after another. Of the 60 ten make an order, and by the end the answer is a
  // 429, an error of the call itself and not a refusal in its data.
  for (let count = 0; count < 60; count++) answers.push(await submit(token))
  expect(answers.filter(({ data }) => data && 'order_id' in data)).toHaveLength(10)
  expect(answers.at(-1)!.error).toMatchObject({ status: 429 })
  expect((await submit(neighbour)).data).toHaveProperty('order_id')

  // whoever opens the menu without end keeps nobody from ordering
  await Promise.all(Array.from({ length: 400 }, begin))
  // A session begun after those 400 can still order, so opening the menu does not use up what
  // ordering is allowed.
  expect((await submit(await begin())).data).toHaveProperty('order_id')

  // whoever makes up a phone for each call is held back in this restaurant, not in all others
  for (let count = 0; count < 200; count++) await submit(randomUUID())
  // Even a properly begun session is refused here now, since the 200 unknown ones count against
  // the restaurant as a whole.
  expect((await submit(await begin())).error).toMatchObject({ status: 429 })
  // Another branch id meets no such limit. It belongs to no restaurant, so just the absence of an
  // error in the call is checked, not an order.
  expect((await submit(neighbour, randomUUID())).error).toBeNull()
  // Reading the menu still works while ordering is held back.
  expect((await openMenu()).products).toHaveLength(4)
})
