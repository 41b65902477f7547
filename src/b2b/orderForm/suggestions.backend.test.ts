/*
 * Runs get_b2b_order_suggestions against a real database with two organisations, north selling to
 * south. The setup seeds products, their mappings, past orders and stock movements, and the tests
 * compare the rows returned with amounts worked out by hand. Its three products stand for three
 * cases: regular use, receipts without use, and a stock below zero.
 */
import { randomUUID } from 'node:crypto'
import { afterAll, beforeAll, expect, it } from 'vitest'
import { twoOrganisations } from '#backend/testing/twoOrganisations'

let world: Awaited<ReturnType<typeof twoOrganisations>>
/**
 * The same product has one id at the seller and another at the buyer; product_mappings joins the
 * two, and the results are found by the seller's.
 */
const product = () => ({ sold: randomUUID(), own: randomUUID() })
const [flour, salt, saffron] = [product(), product(), product()]

beforeAll(async () => {
  world = await twoOrganisations()
  const { north, south } = world
  const products = [flour, salt, saffron]
  // The cause sets the reference: a sale points to a pos_order, a receipt to an inter_org_order
  // with the cause repeated as its reason, and null leaves all three columns empty.
  const movement = (own: string, type: string, quantity: number, left: number, day: number, cause: string | null) =>
    `('${south.organization}', '${south.branch}', '${own}', '${type}', ${quantity}, 0, ${left},
      ${cause === 'pos_order' ? "'pos_order'" : cause ? "'inter_org_order'" : 'null'}, ${cause ? 'gen_random_uuid()' : 'null'},
      ${cause === 'inter_org_receipt' ? `'${cause}'` : 'null'}, now() - interval '${day} days', now())`
  // Orders shipped 20, 15 and 10 days ago set the five-day rhythm. The issue of 999 lies 95 days
  // back and must not count, while the 150 and 30 within 90 days make up flour's use.
  await world.seed(`
    insert into inventory_products (id, organization_id, branch_id, name, unit, current_quantity, created_at) values ${products
      .flatMap(({ sold, own }, place) => [
        `('${sold}', '${north.organization}', '${north.branch}', 'P${place}', 'kg', 900, now() - interval '1 year')`,
        `('${own}', '${south.organization}', '${south.branch}', 'P${place}', 'kg', ${[8, 3, -5][place]!}, now() - interval '1 year')`,
      ])
      .join()};
    insert into product_mappings (source_org_id, source_product_id, target_org_id, target_branch_id, target_product_id) values ${products
      .map(
        ({ sold, own }) => `('${north.organization}', '${sold}', '${south.organization}', '${south.branch}', '${own}')`,
      )
      .join()};
    insert into inter_org_orders (order_number, order_type, seller_org_id, buyer_org_id, delivery_branch_id, status, shipped_at)
    select 'B' || days, 'purchase_order', '${north.organization}', '${south.organization}', '${south.branch}', 'completed',
      now() - days * interval '1 day' from unnest(array[20, 15, 10]) days;
    insert into inventory_movements (organization_id, branch_id, product_id, movement_type, quantity, quantity_before,
      quantity_after, reference_type, reference_id, reason, created_at, happened_at) values ${[
        movement(flour.own, 'issue', 150, 0, 80, 'pos_order'),
        movement(flour.own, 'issue', 30, 0, 3, null),
        movement(flour.own, 'issue', 999, 0, 95, 'pos_order'),
        movement(flour.own, 'receipt', 60, 70, 10, 'inter_org_receipt'),
        movement(salt.own, 'receipt', 10, 10, 20, 'inter_org_receipt'),
        movement(salt.own, 'receipt', 10, 12, 10, 'inter_org_receipt'),
      ].join()}`)
})
// The world is undefined if the setup failed, and closing it must not hide that first error.
afterAll(() => world?.close())

/**
 * The delivery is set two days ahead by the date in Warsaw, and the query runs as the given
 * person, so permissions are tested too.
 */
const suggested = (person: { uid: string; sid: string }) =>
  world.backend.database.run<{ seller_product_id: string }>(
    { role: 'authenticated', ...person },
    `select seller_product_id, suggested_quantity::float8 as suggested, buyer_current_stock::float8 as stock,
       avg_daily_consumption::float8 as daily, stock_lasts_days::int as lasts, days_to_cover::int as cover, order_count as orders
     from get_b2b_order_suggestions('${world.north.organization}', '${world.south.organization}', '${world.south.branch}',
       (now() at time zone 'Europe/Warsaw')::date + 2)`,
  )

// Flour uses 2 a day and must last 2 + 5 = 7 days: 14 less the 8 in stock is 6.
it('suggests what is used until the delivery after the next, else what there usually is after one', async () => {
  const rows = await suggested(world.south.admin)
  const of = ({ sold }: { sold: string }) => rows.find((row) => row.seller_product_id === sold)
  // 180 kg in 90 days; every five days comes a delivery, the next in two
  expect(of(flour)).toMatchObject({ suggested: 6, stock: 8, daily: 2, lasts: 4, cover: 7, orders: 1 })
  // Salt has no issues, so its receipts decide: they left 10 and 12, on average 11, and 11 less
  // the 3 in stock is 8.
  expect(of(salt)).toMatchObject({ suggested: 8, daily: null, lasts: null, orders: 2 })
  // a stock below zero is a forgotten receipt, and no reason to buy more
  expect(of(saffron)).toMatchObject({ suggested: 0, stock: -5, orders: 0 })
  // The seller's admin may not read the buyer's suggestions.
  await expect(suggested(world.north.admin)).rejects.toThrow('permission denied')
})
