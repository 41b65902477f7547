/*
 * Checks against a real database how goods ordered from a partner organisation enter the buyer's
 * stock, with north as buyer and south as seller. Setup seeds one product on each side and an
 * accepted partnership, and each test adds its own orders on top. Stock and the product pairing
 * made in the first test carry over, so the tests depend on running in the order written. People
 * act through SQL under the authenticated role, while seeding and the stock reading do not go
 * through their rights.
 */
import { randomUUID } from 'node:crypto'
import { afterAll, beforeAll, expect, it } from 'vitest'
import { service } from '#backend/database/database'
import { type Person, twoOrganisations } from '#backend/testing/twoOrganisations'

let world: Awaited<ReturnType<typeof twoOrganisations>>
let counter: Person
/**
 * Chosen here rather than by the database, so the same ids can go into the seed, the mappings and
 * the expected answers.
 */
const [ours, theirs] = [randomUUID(), randomUUID()]
beforeAll(async () => {
  world = await twoOrganisations()
  const { north, south } = world
  // Holds nothing but the right to count, so each call made as this person also shows that this
  // right is enough for it.
  counter = await north.employee({ inventory: ['inventory_can_do_inventory_count'] })
  await world.seed(`
    insert into inventory_products (id, organization_id, branch_id, name, unit, current_quantity)
    values ('${ours}', '${north.organization}', '${north.branch}', 'Ser', 'kg', 10),
      ('${theirs}', '${south.organization}', '${south.branch}', 'Mozzarella', 'kg', 100);
    insert into organization_partnerships (requester_org_id, target_org_id, status)
    values ('${south.organization}', '${north.organization}', 'accepted')`)
})
afterAll(() => world?.close())

const as = async <Row = Record<string, unknown>>(person: Person, sql: string) =>
  world.backend.database.run<Row>({ role: 'authenticated', ...person }, sql)

/** What the seller confirmed or shipped to our branch. */
async function order(status: string, ordered: number, shipped: number | null = null): Promise<string> {
  // The id doubles as the order number, which lets a test expect one value for both. A null
  // shipped amount is written into the SQL as the word null and so becomes a real NULL.
  const { north, south } = world
  const id = randomUUID()
  await world.seed(`
    insert into inter_org_orders (id, order_number, order_type, status, seller_org_id, buyer_org_id, delivery_branch_id)
    values ('${id}', '${id}', 'purchase_order', '${status}', '${south.organization}', '${north.organization}', '${north.branch}');
    insert into inter_org_order_items (order_id, seller_product_id, product_name, unit, ordered_quantity, shipped_quantity, unit_price)
    values ('${id}', '${theirs}', 'Mozzarella', 'kg', ${ordered}, ${shipped}, 20)`)
  return id
}

const receive = async (id: string, mappings: object[] = [], person = counter) =>
  (
    await as<{ answer: { status: string } }>(
      person,
      `select buyer_self_receive_order('${id}', current_date - 1, '${JSON.stringify(mappings)}') as answer`,
    )
  )[0]!.answer
/**
 * Names sort downwards, so Ser comes before Mozzarella and the array reads as our stock first, the
 * seller's second.
 */
const stock = async () =>
  (
    await world.backend.database.run<{ stock: number[] }>(
      service,
      `select array_agg(current_quantity::float8 order by name desc) as stock from inventory_products
       where id in ('${ours}', '${theirs}')`,
    )
  )[0]!.stock

it('takes the goods of an order in once, and none that stand for no product of the branch', async () => {
  const confirmed = await order('confirmed', 8)
  // Without a pairing nothing is booked, not even in part: the answer names the product and both
  // stocks stay at 10 and 100.
  expect(await receive(confirmed)).toEqual({ status: 'needs_mapping', unmapped: [{ product_name: 'Mozzarella' }] })
  expect(await stock()).toEqual([10, 100])
  await expect(receive(confirmed, [], world.south.admin)).rejects.toMatchObject({ code: '42501' })

  const mappings = [{ source_product_id: theirs, target_product_id: ours }]
  expect(await receive(confirmed, mappings)).toEqual({ status: 'received' })
  // A repeat answers the same but must move nothing. The stock below proves it: 10 + 8 = 18 for us
  // and 100 - 8 = 92 for the seller, not 26 and 84.
  expect(await receive(confirmed)).toEqual({ status: 'received' })
  // nobody had shipped them
  expect(await stock()).toEqual([18, 92])
  // No mappings are given for this new order, so the pairing from the earlier one has to be
  // remembered. The shipped 5 count, not the ordered 8: 18 + 5 = 23. The seller stays at 92, as
  // receiving a shipped order takes nothing more from there.
  expect(await receive(await order('shipped', 8, 5))).toEqual({ status: 'received' })
  expect(await stock()).toEqual([23, 92])
  await expect(receive(await order('sent', 8))).rejects.toThrow('ORDER_NOT_EXPECTED')
})

it('asks about deliveries that booked themselves, and keeps those on the road in stock', async () => {
  const { north } = world
  const [automatic, confirmed] = [await order('completed', 4), await order('confirmed', 1)]
  await receive(confirmed)
  // somebody has taken this one in by hand
  const byHand = await order('shipped', 2, 2)
  await world.seed(`update inter_org_orders set shipped_at = now() - interval '1 hour' where id = '${byHand}'`)
  // Taken in by a person, like the confirmed order above, so neither may appear among the
  // deliveries the count asks about.
  await as(
    north.admin,
    `select process_inter_org_receipt('${byHand}', (select jsonb_agg(jsonb_build_object('item_id', id, 'received_quantity', 2,
       'buyer_product_id', '${ours}')) from inter_org_order_items where order_id = '${byHand}'))`,
  )
  // Books the 4 kg for the completed order without a person receiving it. The stock move has to
  // come first, because the second statement looks up the movement it has written.
  await world.seed(`
    select access.move_stock(array[row('${ours}', 4, null, null)::access.stock_move], '${north.branch}',
      '{"reference_type": "inter_org_order", "reference_id": "${automatic}", "reason": "inter_org_receipt"}');
    select access.place_receipt(movement) from inventory_movements movement where reference_id = '${automatic}'`)
  const [before] = await stock()
  const [{ id }] = (await as<{ id: string }>(counter, `select start_inventory_count('${north.branch}') as id`)) as [
    { id: string },
  ]
  const [asked] = await as(counter, `select get_count_day_deliveries('${id}') as deliveries`)
  expect(asked).toEqual({
    deliveries: [
      {
        orderId: automatic,
        orderNumber: automatic,
        sellerOrgName: 'South',
        items: [{ productId: ours, productName: 'Ser', quantity: 4, unit: 'kg' }],
      },
    ],
  })
  await as(
    counter,
    `update inventory_counts set b2b_pending_deliveries = '[{"orderId": "${automatic}", "arrived": false}]' where id = '${id}'`,
  )
  // The shelf holds 4 less than the books, exactly the delivery marked as not arrived. One figure
  // can go to all lines of the count because this branch has a single product.
  await as(
    counter,
    `select save_counted_quantity(id, ${before! - 4}) from inventory_count_items where count_id = '${id}'`,
  )
  // The gap is explained by goods still on the road, so finishing writes no correction and the
  // stock stays as it was before the count.
  expect(await as(counter, `select finish_inventory_count('${id}') as done`)).toEqual([
    { done: { movements_created: 0 } },
  ])
  expect((await stock())[0]).toBe(before)
})

// Either right has to be enough by itself, so each run makes a new employee who holds just that
// one.
it.each(['inventory_can_do_inventory_count', 'can_edit'])(
  'shows what should have come to whoever may count by %s',
  async (right) => {
    const late = await order('shipped', 1)
    const person = await world.north.employee({ inventory: [right] })
    expect(await as(person, `select id from inter_org_orders where id = '${late}'`)).toEqual([{ id: late }])
  },
)
