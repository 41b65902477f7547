/*
 * Runs SQL against a database as people of two companies and checks what each may read and change
 * in their trade. One world, with its buyer and two products, is made before the tests and shared
 * by them. The tests depend on their order: the first makes the partnership and a sent order, and
 * the second ends that partnership and counts that order. A refusal comes back as an error code
 * instead of being thrown, so it is compared like any other result.
 */
import { randomUUID } from 'node:crypto'
import { afterAll, beforeAll, expect, it } from 'vitest'
import { type Person, twoOrganisations } from '#backend/testing/twoOrganisations'

let world: Awaited<ReturnType<typeof twoOrganisations>>
let buyer: Person
/**
 * Both products belong to North; flour gets a price for South, secret never does.
 */
const [flour, secret] = [randomUUID(), randomUUID()]
// North sells and South's employee buys. The seed gives North's branch a note and a bank account,
// and its products stock levels, so that the tests can prove the buyer does not see them.
beforeAll(async () => {
  world = await twoOrganisations()
  buyer = await world.south.employee({
    inventory: ['inventory_can_access_b2b', 'inventory_b2b_can_order', 'inventory_b2b_can_sell'],
  })
  const { organization, branch } = world.north
  await world.seed(`
    update branches set company_bank_account = '12 3456', notes = 'Sejf: 4711', address_city = 'Kraków' where id = '${branch}';
    insert into inventory_products (id, organization_id, branch_id, name, unit, current_quantity, sell_price_net)
    values ('${flour}', '${organization}', '${branch}', 'Mąka', 'kg', 40, 3),
      ('${secret}', '${organization}', '${branch}', 'Sos szefa', 'kg', 7, 90)`)
})
// world is still undefined if the setup failed, and the optional call then keeps that first error
// in view.
afterAll(() => world?.close())

/**
 * Runs one statement with the rights of the given person. A database error resolves to its code,
 * so a call whose result is not checked fails silently and shows up only in a later expectation.
 */
const as = (person: Person, sql: string) =>
  world.backend.database
    .run<Record<string, unknown>>({ role: 'authenticated', ...person }, sql)
    .catch(({ code }: { code: string }) => code)
/**
 * PostgreSQL's code for insufficient privilege, which it also gives when a new row breaks a
 * row-level security policy. P0001, used further down, is an exception raised by a database
 * function.
 */
const refused = '42501'

/** Orders 2 kg at the price that the browser names. */
const order = (id: string, product: string, price: number | null = null) =>
  as(
    buyer,
    `select save_inter_org_order('${id}', 'purchase_order', '${world.north.organization}', '${world.south.organization}',
      '[{"seller_product_id": "${product}", "ordered_quantity": 2, "unit_price": ${price}}]', p_send => true) as saved`,
  )
/**
 * The price has three decimals on purpose: 2.499 has to reach the buyer as 2.5. A permitted insert
 * returns one row, hence the checks for length 1.
 */
const offer = (from: Person, seller: string, partner: string, product: string) =>
  as(
    from,
    `insert into partner_price_lists (organization_id, partner_org_id, product_id, unit_price)
     values ('${seller}', '${partner}', '${product}', 2.499) returning 1`,
  )
const known = () =>
  as(buyer, `select name, current_quantity from partner_products where organization_id = '${world.north.organization}'`)
const branch = (table: string, columns: string) =>
  as(buyer, `select ${columns} from ${table} where id = '${world.north.branch}'`)
const listed = (person: Person) => as(person, 'select status from inter_org_orders')

it('lets companies trade once the invited one has accepted, at the seller’s prices, and see no more than what is offered', async () => {
  const { north, south } = world
  // Left open after the two ids; each use adds a status and closes the bracket.
  const invite = `insert into organization_partnerships (requester_org_id, target_org_id, status)
    values ('${south.organization}', '${north.organization}'`
  // The company that invites cannot accept on the other's behalf by writing the status itself.
  expect(await as(buyer, `${invite}, 'accepted')`)).toBe(refused)
  expect(await as(buyer, `${invite}, 'pending') returning requester_name`)).toEqual([{ requester_name: 'South' }])
  // While the invitation is pending, neither an order nor a price offer passes, and North's
  // products and branches look empty to the buyer.
  expect(await order(randomUUID(), flour)).toBe(refused)
  expect(await offer(north.admin, north.organization, south.organization, flour)).toBe(refused)
  expect(await known()).toEqual([])
  expect(await branch('partner_branches', 'name')).toEqual([])

  // A refusal may be an empty result or the five-character code; neither has length 1, so both
  // pass.
  expect(await as(buyer, `update organization_partnerships set status = 'accepted' returning 1`)).not.toHaveLength(1)
  expect(await as(north.admin, `update organization_partnerships set status = 'accepted' returning 1`)).toHaveLength(1)
  expect(await offer(north.admin, north.organization, south.organization, flour)).toHaveLength(1)
  const id = randomUUID()
  // The partnership alone does not open the whole stock: a product without an offered price cannot
  // be ordered.
  expect(await order(id, secret)).toBe('P0001')
  // the seller's price stands, and nothing is sent that the buyer has not read
  const price = { seller_product_id: flour, product_name: 'Mąka', former_price: 0.01, unit_price: 2.5 }
  // The buyer names 0.01, but the order takes the seller's 2.5, so 2 kg come to 5. Although
  // sending was asked for, it stays a draft and reports the changed price.
  expect(await order(id, flour, 0.01)).toMatchObject([
    { saved: { status: 'draft', total_value: 5, repriced: [price] } },
  ])
  // A draft is not visible to the seller yet.
  expect(await listed(north.admin)).toEqual([])
  // The same id with the right price turns the draft into a sent order.
  expect(await order(id, flour, 2.5)).toMatchObject([{ saved: { status: 'sent', total_value: 5, repriced: [] } }])
  // Sending once more, as after a lost answer, must not make a second order; the seller's list
  // below has one row.
  expect(await order(id, flour, 2.5)).toMatchObject([{ saved: { status: 'sent' } }])
  expect(await listed(north.admin)).toEqual([{ status: 'sent' }])
  // Only the offered flour is listed, and its stock of 40 is hidden as null.
  expect(await known()).toEqual([{ name: 'Mąka', current_quantity: null }])
  // Status and prices change through the database functions; direct writes by the buyer are
  // refused.
  for (const write of [
    `update inter_org_orders set status = 'completed'`,
    'update inter_org_order_items set unit_price = 0',
  ])
    expect(await as(buyer, write)).toBe(refused)

  const pack = 'update inter_org_order_items set is_packed = true returning 1'
  // Packing is the seller's mark. The buyer's update meets no row, while the seller's meets the
  // single line.
  expect(await as(buyer, pack)).toEqual([])
  expect(await as(north.admin, pack)).toHaveLength(1)
  const unread = (person: Person, side: string) =>
    as(person, `select unread_count, has_seller_changes from get_b2b_unread_messages('${side}')`)
  await as(
    buyer,
    `insert into inter_org_order_messages (order_id, sender_org_id, message) values ('${id}', '${south.organization}', 'x')`,
  )
  // The seller raises the quantity from 2 to 3, which the buyer should be told about.
  await as(
    north.admin,
    `select change_inter_org_order('${id}', (select jsonb_agg(jsonb_build_object('item_id', id, 'quantity', 3)) from inter_org_order_items))`,
  )
  // Each company is told only what the other did: North has one message and no change to read,
  // South the reverse.
  expect(await unread(north.admin, north.organization)).toEqual([{ unread_count: 1, has_seller_changes: false }])
  expect(await unread(buyer, south.organization)).toEqual([{ unread_count: 0, has_seller_changes: true }])
  // Marking the order as read clears the seller's change too, so no row is left for the buyer.
  await as(buyer, `insert into inter_org_order_message_reads (order_id) values ('${id}')`)
  expect(await unread(buyer, south.organization)).toEqual([])

  // The branches table stays closed to the partner; partner_branches gives the name and the city.
  expect(await branch('branches', 'notes, company_bank_account')).toEqual([])
  expect(await branch('partner_branches', 'name, address_city')).toEqual([{ name: 'North', address_city: 'Kraków' }])
})

it('ends a partnership: what is on the road still arrives, and nothing else leaves', async () => {
  const { north, south } = world
  // One order will be on its way when the partnership ends, the other will not.
  const [shipped, waiting] = [randomUUID(), randomUUID()]
  for (const id of [shipped, waiting]) await order(id, flour)
  await as(north.admin, `select set_inter_org_order_status('${shipped}', 'confirmed')`)
  expect(
    await as(north.admin, `select process_inter_org_shipment('${shipped}', p_source_branch_id => '${north.branch}')`),
  ).toHaveLength(1)
  // The buyer's rights cover ordering and selling, not ending the partnership.
  expect(await as(buyer, 'select end_partnership(id) from organization_partnerships')).toBe(refused)
  // what is called off is named, so that the other company is told, and both can still read it
  const calledOff = await as(
    north.admin,
    'select ended.* from organization_partnerships, end_partnership(id) ended order by order_number',
  )
  // Two orders are called off: the one left from the first test, which has the lower number, and
  // the waiting one. The shipped order is not among them.
  expect(calledOff).toHaveLength(2)
  expect(calledOff).toMatchObject([{ buyer_org_id: south.organization }, { order_id: waiting }])
  for (const person of [buyer, north.admin])
    expect(await as(person, 'select status, seller_name from inter_org_orders order by status')).toEqual([
      { status: 'cancelled', seller_name: 'North' },
      { status: 'cancelled', seller_name: 'North' },
      { status: 'shipped', seller_name: 'North' },
    ])
  // A cancelled order cannot be confirmed again, and a new one is refused as before the
  // partnership.
  expect(await as(north.admin, `select set_inter_org_order_status('${waiting}', 'confirmed')`)).toBe('P0001')
  expect(await order(randomUUID(), flour)).toBe(refused)
  const received = `select process_inter_org_receipt('${shipped}',
    (select jsonb_agg(jsonb_build_object('item_id', id, 'received_quantity', 2)) from inter_org_order_items))`
  // The receipt still works after the end, so goods on the road can be booked in.
  expect(await as(buyer, received)).toHaveLength(1)
})

it('lets branches order from each other again from where they did', async () => {
  const { admin, organization, branch } = world.north
  // Trade between branches is a partnership of the organisation with itself, so the same id stands
  // on both sides.
  await as(
    admin,
    `insert into organization_partnerships (requester_org_id, target_org_id, status)
     values ('${organization}', '${organization}', 'accepted')`,
  )
  await as(admin, `select set_default_source_branch('${organization}', '${organization}', '${branch}')`)
  await as(admin, 'select end_partnership(id) from organization_partnerships')
  const accepted = "update organization_partnerships set status = 'accepted' returning default_source_branch_id"
  // Accepting again after the end brings back the source branch chosen before, without setting it
  // anew.
  expect(await as(admin, accepted)).toEqual([{ default_source_branch_id: branch }])
})

it('lets a branch call off what it has ordered from another', async () => {
  const { organization, branch: source, employee } = world.north
  const [id, outlet] = [randomUUID(), randomUUID()]
  // The order is seeded as already sent, with one organisation as both seller and buyer; only the
  // branches differ.
  await world.seed(`
    insert into branches (id, name, organization_id) values ('${outlet}', 'Outlet', '${organization}');
    insert into inter_org_orders (id, order_type, status, seller_org_id, buyer_org_id, source_branch_id, delivery_branch_id, sent_at)
    values ('${id}', 'purchase_order', 'sent', '${organization}', '${organization}', '${source}', '${outlet}', now())`)
  // The cook belongs to the outlet that receives the goods, not to the branch that supplies them.
  const cook = await employee({ inventory: ['inventory_can_access_b2b', 'inventory_b2b_can_order'] }, outlet)
  expect(await as(cook, `select set_inter_org_order_status('${id}', 'cancelled') ->> 'status' as status`)).toEqual([
    { status: 'cancelled' },
  ])
})
