/*
 * Fills a sample restaurant with a believable evening of deliveries. Accounts come first, since
 * mappings and orders refer to their ids; then up to three pizzas are read from the catalogue, and
 * the orders are built from their names and prices. An aggregator connection with one order
 * follows, and its id is handed on to the past month and the sample menu. The catalogue must be
 * filled beforehand, with at least one priced pizza.
 */
import type { SampleRoom } from '#backend/sample/sample'
import { addSampleMenu } from './menu/sampleMenu'
import { sealKeys } from './platforms/woltKey'
import { fillPast } from './samplePast'
import { makeWolt } from './standins'

/**
 * A negative number gives a time ahead: minutesAgo(-10) is ten minutes from now.
 */
const minutesAgo = (minutes: number) => new Date(Date.now() - minutes * 60_000).toISOString()

/** The platforms' orders of this evening: one waits for an answer, two for the till. */
export default {
  after: ['pos/catalog'],
  async fill(sample) {
    const {
      settings,
      run,
      insert,
      organization: organization_id,
      branches: [branch_id],
    } = sample
    const place = { organization_id, branch_id }
    const store_id = 'piec-na-lipowej'
    // The token pair goes through sealKeys with the sample's own settings, so woltKey can unseal
    // it like one from a real sign-in.
    const credentials = sealKeys({ settings }, makeWolt({ hears: '' }).link(store_id))
    // The ids are taken by position, so uber_eats and wolt must stay the first two rows.
    const [uber, wolt] = await insert('delivery_accounts', [
      { ...place, platform: 'uber_eats', store_id },
      { ...place, platform: 'wolt', store_id, credentials },
      { ...place, platform: 'bolt_food', store_id },
      { ...place, platform: 'glovo', store_id },
      { ...place, platform: 'pyszne', store_id },
    ])
    // The distinct on keeps one row for a product, and the order by decides which: the top-level
    // variant that is displayed first. Its price wins over the product's, and a product without
    // variants falls back to its own. The order must begin with the distinct columns, or
    // PostgreSQL rejects the query.
    const menu = await run<{ id: string; name: string; variant: string | null; price: number }>(
      `select distinct on (product.display_order, product.id) product.id, product.name, variant.id as variant,
         coalesce(variant.sell_price_gross, product.sell_price_gross)::float as price
       from pos_products product
       join pos_product_categories category on category.id = product.category_id and category.name = 'Pizza'
       left join pos_product_variants variant on variant.pos_product_id = product.id and variant.parent_variant_id is null
       where product.branch_id = $1 and product.is_active
         and coalesce(variant.sell_price_gross, product.sell_price_gross) > 0
       order by product.display_order, product.id, variant.display_order limit 3`,
      [branch_id],
    )
    // The mappings below use the dish's name as the platform's item id. The orders carry the same
    // name as id, and that is how their lines can be matched to products.
    const known = (item: (typeof menu)[number]) => ({
      organization_id,
      pos_product_id: item.id,
      pos_variant_id: item.variant,
    })
    await insert(
      'uber_eats_product_mappings',
      menu.map((item) => ({ ...known(item), uber_credentials_id: uber, uber_item_id: item.name })),
    )
    await insert(
      'wolt_product_mappings',
      menu.map((item) => ({ ...known(item), wolt_credentials_id: wolt, wolt_item_id: item.name })),
    )

    const sum = (items: typeof menu) => items.reduce((total, { price }) => total + price, 0)
    // Each dish is ordered once, so the sum of the prices is the total. Prices here are in whole
    // currency units, unlike the Wolt order below, which has them times 100.
    const uberOrder = (number: string, items: typeof menu) => ({
      ...place,
      uber_credentials_id: uber,
      uber_order_id: `sample-${number}`,
      uber_display_id: number,
      order_type: 'DELIVERY_BY_UBER',
      total_amount: sum(items),
      raw_webhook_payload: {
        carts: [
          {
            items: items.map(({ name, price }) => ({
              id: name,
              title: name,
              quantity: 1,
              price: { unit_price: { decimal_value: price } },
            })),
          },
        ],
      },
    })
    // With three pizzas the first order gets the first and second, the other the second and third.
    // The first has no status or accepted_at, which leaves it waiting for an answer.
    await insert('uber_eats_orders', [
      {
        ...uberOrder('4F2A1', menu.slice(0, 2)),
        customer_name: 'Marta K.',
        delivery_instructions: 'Bez bazylii, proszę',
        created_at: minutesAgo(2),
      },
      {
        ...uberOrder('9C07D', menu.slice(1)),
        customer_name: 'Piotr Z.',
        uber_status: 'accepted',
        created_at: minutesAgo(14),
        accepted_at: minutesAgo(13),
        estimated_ready_for_pickup_at: minutesAgo(-10),
      },
    ])
    // The total must agree with the lines: the pizza, 12 for the burrata (1200), 14 for the
    // lemonade (1400) and 7.99 for delivery. A pizza at 30 gives 63.99. The lemonade has no
    // mapping, so the order also shows a line the till does not know.
    await insert('wolt_orders', [
      {
        ...place,
        wolt_credentials_id: wolt,
        wolt_order_id: 'sample-wolt-118',
        wolt_display_id: '118',
        wolt_status: 'production',
        order_type: 'delivery',
        customer_name: 'Olga W.',
        delivery_address: 'ul. Długa 7 m. 2',
        delivery_fee: 7.99,
        total_amount: menu[0]!.price + 12 + 14 + 7.99,
        created_at: minutesAgo(9),
        accepted_at: minutesAgo(8),
        raw_webhook_payload: {
          items: [
            {
              id: menu[0]!.name,
              name: menu[0]!.name,
              price: menu[0]!.price * 100,
              quantity: 1,
              options: [{ values: [{ name: 'Burrata', price: 1200 }] }],
            },
            // only the platform sells it
            { id: 'lemoniada-dzika-roza', name: 'Lemoniada z dzikiej róży', price: 1400, quantity: 1 },
          ],
        },
      },
    ])

    const [connection] = await insert('hubrise_connections', [
      {
        ...place,
        connection_status: 'connected',
        hubrise_location_id: 'piec-na-lipowej',
        hubrise_location_name: 'Piec na Lipowej',
        last_webhook_received_at: minutesAgo(16),
        active_platforms: ['uber_eats', 'wolt', 'glovo'],
      },
    ])
    await insert('hubrise_keys', [{ hubrise_connection_id: connection, access_token: '' }])
    // Amounts in this payload are text with the currency, and the quantity is text too. The
    // confirmed time lies four minutes ahead, so the order is still in preparation when the sample
    // is opened.
    await insert('hubrise_orders', [
      {
        ...place,
        hubrise_connection_id: connection,
        hubrise_order_id: 'sample-tonight',
        hubrise_status: 'in_preparation',
        platform: 'glovo',
        platform_display_id: '158',
        service_type: 'delivery',
        customer_name: 'Michał T.',
        delivery_address: 'ul. Miodowa 31',
        total_amount: menu[0]!.price,
        created_at: minutesAgo(16),
        accepted_at: minutesAgo(15),
        confirmed_time: minutesAgo(-4),
        driver_name: 'Marcin',
        driver_phone: '+48600100200',
        driver_status: 'pickup_enroute',
        raw_payload: {
          channel: 'Glovo',
          service_type: 'delivery',
          items: [{ product_name: menu[0]!.name, quantity: '1', price: `${menu[0]!.price} PLN` }],
          payments: [{ name: 'Online', amount: `${menu[0]!.price} PLN` }],
        },
      },
    ])
    // Both need the connection's id, so they come after it has been inserted.
    await fillPast(sample, connection!, menu)
    await addSampleMenu(sample, connection!)
  },
} satisfies SampleRoom
