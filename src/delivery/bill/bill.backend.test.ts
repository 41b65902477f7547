/*
 * Runs platform orders through the whole way from raw payload to stored sale, against a real test
 * database. Payloads become dishes in `readDishes` and a bill in `settleBill`; `create_pos_order`
 * then rings them up, and the tests read back orders, notices and kitchen tickets. One restaurant
 * and one cashier's connection serve the whole file, and rows stay in place between tests. The
 * order of the tests therefore matters: the one about offers builds on the aggregator connection
 * that the first test stores.
 */
import { randomUUID } from 'node:crypto'
import { afterAll, beforeAll, expect, it, vi } from 'vitest'
import { openRestaurant, type Restaurant } from '../../pos/sale/backend/restaurant.fixture'
import { toOrderItems } from '../../pos/sale/records/orderPayload'
import { saleAmounts } from '../../pos/sale/records/saleAmounts'
import type { DeliveryOrder } from '../orders/readDeliveryOrders'
import { type BillLine, isUnmapped, soldUnmapped } from './billLine'
import { readDishes } from './readDishes'
import { settleBill } from './settleBill'

/**
 * Hoisted because `vi.mock` moves above the imports and its factory may not touch ordinary
 * variables of this module. The real `from` is filled in once the restaurant is open.
 */
const page = vi.hoisted(() => ({ from: null as unknown as (table: string) => unknown }))
// The arrow looks `page.from` up at each call; passing the function itself would hand over the
// null that it holds at this point.
vi.mock('@/core/client/backendClient', () => ({ backendClient: { from: (table: string) => page.from(table) } }))

let restaurant: Restaurant
let client: Awaited<ReturnType<Restaurant['connect']>>
beforeAll(async () => {
  restaurant = await openRestaurant()
  client = await restaurant.connect(restaurant.cashier)
  // From here on the code under test reads through the cashier's connection, so it sees what a
  // cashier may see.
  page.from = client.from as typeof page.from
})
// If opening the restaurant fails, there is nothing to close, and the optional call keeps a second
// error from covering the first.
afterAll(() => restaurant?.close())

/**
 * Uber's dishes carry their price one level deeper than its modifiers, charges and discounts,
 * hence two helpers.
 */
const cell = (price: number) => ({ unit_price: { decimal_value: price } })
const fee = (decimal_value: number) => ({ decimal_value })

/** A payload of each platform as it sends them, what the guest paid, and what the bill holds besides the dishes. */
const orders: [source: string, total: number, payload: object, besides: string[], rest?: Partial<DeliveryOrder>][] = [
  [
    'uber_eats',
    // the courier's fee is the platform's own and not in it
    85.5,
    {
      carts: [
        {
          items: [
            {
              id: 'pizza',
              title: 'Pizza',
              quantity: { amount: 2 },
              price: cell(34),
              selected_modifier_groups: [{ selected_items: [{ title: 'Ser', price: fee(3), quantity: 1 }] }],
            },
            { id: 'beer', title: 'Piwo', quantity: 1, price: { base_unit_price: { amount: 12.5 } } },
          ],
        },
      ],
      payment: {
        charges: { delivery_fee: fee(9.9), tip: fee(4) },
        promotions: [{ promo_type: 'FLATOFF', discount: fee(5) }],
      },
    },
    ['Napiwek 4 (-2)', 'Promocja 5'],
  ],
  [
    'wolt',
    119.49,
    {
      items: [
        { id: 'pizza', name: 'Pizza', count: 3, price: 3400, options: [{ values: [{ name: 'Oliwki', price: 250 }] }] },
        { id: 'unknown', name: 'Kompot', quantity: 1, price: 100 },
      ],
    },
    ['Dostawa 8.99 (8)'],
    { delivery_fee: 8.99 },
  ],
  ['wolt', 34.5, { items: [{ id: 'pizza', name: 'Pizza', count: 1, price: 3400 }], deposit: 0.5 }, ['Kaucja 0.5']],
  [
    'bolt_food',
    39,
    {
      items: [
        {
          sku: 'pizza',
          name: 'Pizza',
          quantity: 1,
          unit_item_price: { value: 34 },
          options: [{ values: [{ name: 'Ser', price: 2.5, quantity: 2 }] }],
        },
      ],
    },
    [],
  ],
  [
    'bolt_food',
    // options in grosze, one of them chosen for another
    36.3,
    {
      items: [
        {
          sku: 'pizza',
          name: 'Pizza',
          quantity: 1,
          unit_item_price: { value: 34 },
          options: [
            {
              values: [{ name: 'Sos', price: 50, quantity: 2, options: [{ values: [{ name: 'Ostry', price: 65 }] }] }],
            },
          ],
        },
      ],
    },
    [],
  ],
  [
    'glovo',
    // the platform took something off without a word
    30.33,
    { products: [{ id: 'pizza', name: 'Pizza', quantity: 1, price: 3400, attributes: [{ name: 'Ser', price: 150 }] }] },
    ['Promocja 5.17'],
  ],
  [
    'pyszne',
    50.5,
    {
      items: [
        { id: 'pizza', price: 3400 },
        { id: 'beer', price: 0 },
      ],
    },
    [],
  ],
  [
    'hubrise',
    46.99,
    {
      items: [
        {
          sku_ref: 'P32',
          product_name: 'Pizza',
          price: '34.00 PLN',
          quantity: '1',
          // without cheese it is cheaper
          options: [
            { name: 'Szynka', price: '6.00 PLN', quantity: 1 },
            { name: 'Bez sera', price: '-1.00 PLN' },
          ],
        },
      ],
      charges: [
        { name: 'Opłata za dostawę', price: '7.99 PLN' },
        { name: 'Opłata serwisowa', price: '2.00 PLN' },
      ],
      discounts: [{ name: '-2 zł', price_off: '2.00 PLN' }],
    },
    ['Dostawa 7.99 (8)', 'Opłata serwisowa 2 (8)', 'Promocja 2'],
  ],
  [
    'hubrise',
    36.5,
    {
      items: [{ sku_ref: 'P32', product_name: 'Pizza', price: '34.00 PLN', quantity: '1' }],
      charges: [
        { name: 'Kaucja', price: '0.50 PLN' },
        { name: 'Opłata serwisowa', price: '2.00 PLN' },
      ],
    },
    ['Opłata serwisowa 2 (8)', 'Kaucja 0.5'],
  ],
]

// Each row's total can be checked by hand. For Uber, two pizzas at 34 + 3 make 74, the beer brings
// 86.50, the tip 90.50, and the promotion of 5 leaves 85.50. In the first HubRise row, 34 + 6 - 1
// is 39, the charges raise it to 48.99, and the discount leaves 46.99.
it('bills what the guest paid on the platform, to the grosz, whatever the order was sent like', async () => {
  const { place, add, ask, line, house, cashier, database, person, connect } = restaurant
  const [pizza, beer] = [line('pizza'), line('beer')]
  const connection = (await add('hubrise_connections', [place]))[0]!
  // Orders through the aggregator find their product by this reference, while the direct platforms
  // get mapping rows of their own inside the loop.
  await add('hubrise_catalog_items', [
    {
      ...place,
      hubrise_connection_id: connection,
      hubrise_ref: 'P32',
      pos_product_id: pizza.product_id,
      pos_variant_id: pizza.variant_id,
    },
  ])
  // Names, for each direct platform, the column with the account and the column with the dish's id
  // in its mapping table. HubRise has no entry, which is how the loop tells it apart.
  const columns: Record<string, [account: string, item: string]> = {
    uber_eats: ['uber_credentials_id', 'uber_item_id'],
    wolt: ['wolt_credentials_id', 'wolt_item_id'],
    bolt_food: ['bolt_credentials_id', 'bolt_item_key'],
    glovo: ['glovo_credentials_id', 'glovo_product_id'],
    pyszne: ['pyszne_credentials_id', 'pyszne_product_id'],
  }
  // Some sources occur twice in the table, so the index serves as store number and order number to
  // keep their rows distinct.
  for (const [index, [source, total_amount, raw_webhook_payload, besides, rest]] of orders.entries()) {
    let credential_id = connection
    const mapped = columns[source]
    if (mapped) {
      // Each direct order gets a fresh account, so the mappings added below cannot collide with
      // those of an earlier row for the same platform.
      credential_id = (await add('delivery_accounts', [{ ...place, platform: source, store_id: index }]))[0]!
      const known = { organization_id: place.organization_id, [mapped[0]]: credential_id }
      // The beer is linked without a variant, which covers a product sold as such. The dish with
      // the id `unknown` gets no row and has to come back unmapped.
      await add(`${source}_product_mappings`, [
        { ...known, [mapped[1]]: 'pizza', pos_product_id: pizza.product_id, pos_variant_id: pizza.variant_id },
        { ...known, [mapped[1]]: 'beer', pos_product_id: beer.product_id, pos_variant_id: null },
      ])
    }
    // The column follows the platform's short name: `uber_eats` gives `uber_order_id`, `bolt_food`
    // gives `bolt_order_id`, and the others keep their source as it is.
    const id = `${source === 'bolt_food' ? 'bolt' : source.replace('_eats', '')}_order_id`
    const [row] = await add(`${source}_orders`, [{ ...place, [id]: index, total_amount }])

    // Only the aggregator's orders carry a channel here. `rest` comes last so that a row can add
    // columns of the order itself, such as Wolt's delivery fee of 8.99.
    const order = {
      source,
      ...(!mapped && { channel: 'hubrise' }),
      credential_id,
      total_amount,
      raw_webhook_payload,
      ...rest,
    } as DeliveryOrder
    const dishes = await readDishes(order)
    // Unmapped dishes need a rate before they can be settled, and 23 plays the cashier's choice.
    // Settling then adds the fees and finds the promotion, even one that the payload does not
    // name: Glovo's dishes come to 35.50, the guest paid 30.33, so 5.17 is left.
    const { lines, promotion } = settleBill(
      dishes.map((dish): BillLine => (isUnmapped(dish) ? soldUnmapped(dish, { vat_rate: 23 }) : dish)),
      order,
    )
    const fees = lines.filter(({ is_fee }) => is_fee)
    // Deposits lie outside `total_price` and are summed on their own, because the sale's amount is
    // compared without them further down.
    const deposits = lines.reduce((sum, { deposit_total = 0 }) => sum + deposit_total, 0)
    // Folds fees, promotion and deposit into short strings with the VAT rate in brackets, so one
    // comparison also catches an extra or a missing entry.
    expect([
      ...fees.map(({ product_name, total_price, vat_rate }) => `${product_name} ${total_price} (${vat_rate})`),
      ...(promotion ? [`Promocja ${promotion}`] : []),
      ...(deposits ? [`Kaucja ${deposits}`] : []),
    ]).toEqual(besides)

    // The promotion goes in as a fixed discount on the bill, so the dishes keep the platform's
    // prices.
    const discount = promotion ? { discount_type: 'fixed' as const, value: promotion } : null
    const sale = {
      p_branch_id: house.branch,
      p_items: toOrderItems(lines),
      p_payment_method: 'cash',
      p_idempotency_key: randomUUID(),
      p_total_amount: saleAmounts({ cart: lines, discount }).payNow.amount,
      p_details: {
        source,
        external_order_id: String(index),
        platform_order: { table: `${source}_orders` as 'wolt_orders', id: row!, total: total_amount },
        ...(discount && { platform_discount: { name: 'Promocja', value: promotion } }),
      },
    }
    const { data, error } = await client.call('create_pos_order', sale)
    // The amount excludes the deposit: the Wolt order of 34.50 with 0.50 for bottles is sold at
    // 34. The source stands in the comparison so that a failure shows which platform it was.
    expect([source, error, data?.amount]).toEqual([source, null, total_amount - deposits])
    // Fees are counted only if stored as already prepared, so one that waits for the kitchen makes
    // the count too low. The tip is summed over lines kept off the fiscal receipt, and SQL's `sum`
    // over no rows gives null.
    const [stored] = await ask(
      `select total_amount::float, discount_amount::float, deviations,
         (select count(*) from pos_order_items where order_id = pos_orders.id and is_fee and is_prepared)::integer as fees,
         (select sum(total_price)::float from pos_order_items where order_id = pos_orders.id and exclude_from_fiscal) as tip
       from pos_orders where id = $1`,
      [data!.order_id],
    )
    expect(stored).toEqual({
      total_amount: total_amount - deposits,
      discount_amount: promotion,
      deviations: null,
      fees: fees.length,
      tip: source === 'uber_eats' ? 4 : null,
    })

    // another till has it on its bill, too; only after a void it is rung up anew
    const again = () => client.call('create_pos_order', { ...sale, p_idempotency_key: randomUUID() })
    // Each further attempt uses a new idempotency key, so the refusal must come from the platform
    // order being sold already and not from a repeated request.
    const refusal = `To zamówienie z platformy jest już nabite jako #${data!.order_number}.`
    expect((await again()).error?.message).toBe(refusal)
    // Voiding the first sale frees the platform order, and the next attempt goes through under a
    // new number.
    await database.run(cashier, `select access.void_order($1, 'Zły VAT', null)`, [data!.order_id])
    const anew = await again()
    expect(anew.error).toBeNull()

    // a void that is taken back does not sell it twice
    const restore = () => client.from('pos_orders').update({ is_voided: false }).eq('id', data!.order_id)
    // The refusal now names the second sale, since that is the one holding the platform order.
    expect((await restore()).error?.message).toBe(
      `To zamówienie z platformy jest już nabite jako #${anew.data!.order_number}.`,
    )
    await database.run(cashier, `select access.void_order($1, 'Zły VAT', null)`, [anew.data!.order_id])
    // With the second sale voided as well, the first can be restored. It holds the platform order
    // again, so one more attempt is refused with the first number.
    expect((await restore()).error).toBeNull()
    expect((await again()).error?.message).toBe(refusal)
  }
  // Read once, after the loop, over the tickets of the whole table. Tips, delivery and service
  // charges were billed under names of their own; their absence from this list shows that they do
  // not reach the kitchen.
  const cook = await connect(await person({ pos: ['pos_can_access_kitchen'] }))
  const { data: tickets } = await cook.call('get_kitchen_orders', { p_branch_id: house.branch })
  const dishes = tickets!.flatMap(({ items }) => items.map(({ product_name }) => product_name))
  expect([...new Set(dishes)].toSorted()).toEqual(['Kompot', 'Piwo', 'Pizza'])
})

it('sells no order in a form that the platform has changed, and tells till and kitchen what becomes of one that is sold', async () => {
  const { place, add, ask, line, house, database, person, connect } = restaurant
  // One order for each course of events: `id` is sold first and changed afterwards, `gone` is
  // refunded before its sale, and `changed` costs 40 by the time the till reports 34.
  const [id, gone, changed] = await add('wolt_orders', [
    { ...place, wolt_order_id: 'later', wolt_status: 'acknowledged', total_amount: 34 },
    { ...place, wolt_order_id: 'gone', wolt_status: 'refunded', total_amount: 34 },
    { ...place, wolt_order_id: 'changed', wolt_status: 'acknowledged', total_amount: 40 },
  ])
  // `total` is what the till believes the platform order to cost, and the database compares it
  // with the stored one. A `soldAt` marks a sale that has already taken place and is only being
  // reported.
  const sell = (total: number, order = id, soldAt: string | null = null) =>
    client.call('create_pos_order', {
      p_branch_id: house.branch,
      p_items: toOrderItems([line('pizza')]),
      p_payment_method: 'cash',
      p_idempotency_key: randomUUID(),
      p_details: { source: 'wolt', platform_order: { table: 'wolt_orders', id: order!, total } },
      p_sold_at: soldAt,
    })
  // The till asks for 39 while the order stands at 34, so nothing is sold and the message gives
  // the current amount. The same call with 34 succeeds.
  expect((await sell(39)).error?.message).toContain('wynosi teraz 34,00 zł')
  const { data: sold } = await sell(34)

  const notices = async () =>
    (await client.from('pos_order_notices').select(['kind', 'amount']).is('settled_at', null)).data
  // A tip added later is no change to the sale: 40 less the tip of 6 is still the 34 that was rung
  // up, so no notice appears.
  await ask('update wolt_orders set total_amount = 40, tip_amount = 6 where id = $1', [id!])
  expect(await notices()).toEqual([])
  await ask('update wolt_orders set total_amount = 45 where id = $1', [id!])
  // With the tip still 6, a total of 45 leaves 39 and no longer matches. The notice gives the full
  // 45, tip included.
  expect(await notices()).toEqual([{ kind: 'changed', amount: 45 }])
  await ask(`update wolt_orders set wolt_status = 'refunded' where id = $1`, [id!])
  // The refund takes the place of the open notice about the change; a sale does not collect two of
  // them here.
  expect(await notices()).toEqual([{ kind: 'called_off', amount: 45 }])
  // Settles what is open so far, so that the next check sees just the two late sales.
  await ask('update pos_order_notices set settled_at = now()')
  // what had become of it before a till without a network could ring it up
  for (const order of [gone, changed]) await sell(34, order, new Date().toISOString())
  // Neither late sale is refused, though the first order was refunded and the second costs 40
  // instead of 34. Both have happened already, so the till is told through notices instead.
  expect(await notices()).toMatchObject([{ kind: 'called_off' }, { kind: 'changed', amount: 40 }])

  const cook = await person({ pos: ['pos_can_access_kitchen'] })
  const kitchen = await connect(cook)
  // Asks anew each time, because the same ticket is looked at before and after the cook deals with
  // it.
  const ticket = async () =>
    (await kitchen.call('get_kitchen_orders', { p_branch_id: house.branch })).data!.find(
      (one) => one.id === sold!.order_id,
    )
  expect(await ticket()).toMatchObject({ is_called_off: true })
  await database.run(cook, 'select mark_kitchen_order_ready($1, $2)', [sold!.order_id, house.organization])
  // Marking a called-off order ready takes it off the kitchen's list altogether.
  expect(await ticket()).toBeUndefined()
  // nobody is called to fetch it
  expect(await ask('select kitchen_status, ready_at from pos_orders where id = $1', [sold!.order_id])).toEqual([
    { kitchen_status: 'delivered', ready_at: null },
  ])
})

it('stops the kitchen, and not the sale, where a platform calls an order off and pays for it', async () => {
  const { place, add, ask, line, house, person, connect } = restaurant
  const [id] = await add('glovo_orders', [
    { ...place, glovo_order_id: 'paid', glovo_status: 'accepted', total_amount: 34 },
  ])
  const { data: sold } = await client.call('create_pos_order', {
    p_branch_id: house.branch,
    p_items: toOrderItems([line('pizza')]),
    p_payment_method: 'cash',
    p_idempotency_key: randomUUID(),
    p_details: { source: 'glovo', platform_order: { table: 'glovo_orders', id: id!, total: 34 } },
  })
  // Here the order ends as delivered with a reason for denial, unlike the refund in the test
  // before. The kitchen must still stop, but the money stays with the restaurant.
  await ask(`update glovo_orders set glovo_status = 'delivered', deny_reason = 'Glovo płaci' where id = $1`, [id!])
  const kitchen = await connect(await person({ pos: ['pos_can_access_kitchen'] }))
  const { data: tickets } = await kitchen.call('get_kitchen_orders', { p_branch_id: house.branch })
  expect(tickets!.find((ticket) => ticket.id === sold!.order_id)).toMatchObject({ is_called_off: true })
  // An open notice would ask the cashier to undo a sale that has been paid for.
  expect(
    await ask('select id from pos_order_notices where order_id = $1 and settled_at is null', [sold!.order_id]),
  ).toEqual([])
})

it('bills an offer of the aggregator as the set that it is, and everything else line by line', async () => {
  const { place, add, ask, line } = restaurant
  // Takes up the connection that the first test stored, along with its link from `P32` to the
  // pizza.
  const [connection] = await ask<{ id: string }>('select id from hubrise_connections')
  const pizza = line('pizza')
  const [set] = await ask<{ id: string }>(`select id from pos_product_sets where name = 'Lunch'`)
  const [step] = await ask<{ id: string }>(`select id from pos_set_steps where set_id = $1`, [set!.id])
  // The set's step has to offer the pizza; the expected selection below refers to this very step
  // and product.
  await add('pos_set_step_products', [{ step_id: step!.id, product_id: pizza.product_id }])
  await add('hubrise_catalog_sets', [
    { ...place, hubrise_connection_id: connection!.id, hubrise_ref: 'LUNCH', pos_set_id: set!.id },
  ])

  // An item names its offer by a key into `deals`, not by the offer's reference. `rest` is spread
  // last, so a case can replace the quantity or the options.
  const inDeal = (deal_key: string, rest: object = {}) => ({
    deal_line: { deal_key },
    sku_ref: 'P32',
    price: '29.00 PLN',
    quantity: '1.0',
    options: [{ name: 'Bazylia', price: '0.00 PLN' }],
    ...rest,
  })
  // Keys 0 and 1 point to the same linked offer, so what differs between the two is the item
  // itself; key 2 points to an offer without a link.
  const raw_webhook_payload = {
    deals: { 0: { ref: 'LUNCH', name: 'Lunch dnia' }, 1: { ref: 'LUNCH' }, 2: { ref: 'UNKNOWN' } },
    items: [
      inDeal('0', { customer_notes: 'Bez cebuli' }),
      // two of them, something paid extra, an offer that the till does not have
      inDeal('1', { quantity: '2', options: [{ name: 'Ser', price: '3.00 PLN', quantity: 1 }] }),
      inDeal('2', { options: [] }),
      { product_name: 'Sok', price: '8.00 PLN', quantity: 1 },
      { product_name: 'Zupa', price: '9.00 PLN', deleted: true },
    ],
  }
  const order = { source: 'wolt', channel: 'hubrise', credential_id: connection!.id, raw_webhook_payload } as const
  // The first offer becomes a set at 29, with the free basil written into its variant name. The
  // second stays a pizza line, 2 × (29 + 3) = 64, and the third one at 29. The juice has no link
  // and stays unmapped. Arrays must match in length here, so the four entries also show that the
  // deleted soup is left out.
  expect(await readDishes(order)).toMatchObject([
    {
      product_id: set!.id,
      product_name: 'Lunch dnia',
      variant_name: 'Danie: Pizza (32 cm) + Bazylia',
      notes: 'Pizza: Bez cebuli',
      is_set: true,
      set_selections: [{ step_id: step!.id, product_id: pizza.product_id, variant_id: pizza.variant_id }],
      total_price: 29,
    },
    { product_id: pizza.product_id, variant_id: pizza.variant_id, quantity: 2, total_price: 64, vat_rate: 8 },
    { product_id: pizza.product_id, total_price: 29 },
    { platformItemId: null, name: 'Sok', price: 8 },
  ])
})

// Needs no database: dish and order are written out by hand, and `settleBill` works on them alone.
it('gives nothing away where the platform names a promotion but no total', () => {
  const dish = { platformItemId: null, name: 'Pizza', variantName: '', quantity: 1, price: 34, addons: [] }
  const lines = [soldUnmapped(dish, { vat_rate: 8 })]
  const order = {
    source: 'wolt',
    channel: 'hubrise',
    total_amount: null,
    delivery_fee: null,
    tip_amount: null,
    raw_webhook_payload: { discounts: [{ name: 'Lato', price_off: '5.00 PLN' }] },
  } as const
  // Without a total there is nothing to compare the dishes' 34 with, so the promotion is the 5
  // that the payload names. The lines come back as they went in, with no fee added for the null
  // delivery fee and tip.
  expect(settleBill(lines, order)).toEqual({ lines, promotion: 5 })
})
