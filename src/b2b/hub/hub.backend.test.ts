/*
 * Checks the hub's database functions against a real schema with two partnered organisations,
 * north selling to south. The setup seeds the partnership, products, prices, one product mapping
 * and three sent orders, and each query then runs as a given person. The tests share this world
 * and change it, so they depend on their order: the second switches automatic receipt on and ends
 * the partnership.
 */
import { randomUUID } from 'node:crypto'
import { afterAll, beforeAll, expect, it } from 'vitest'
import { type Person, twoOrganisations } from '#backend/testing/twoOrganisations'

let world: Awaited<ReturnType<typeof twoOrganisations>>
const [bread, rolls, own] = [randomUUID(), randomUUID(), randomUUID()]
beforeAll(async () => {
  world = await twoOrganisations()
  const { north, south } = world
  // Two quoted values, organisation and branch, that fit the product rows as they are. For the
  // orders, replace puts the south organisation after the first comma, which gives seller, buyer
  // and source branch in the order of the columns.
  const from = `'${north.organization}', '${north.branch}'`
  await world.seed(`
    insert into organization_partnerships (requester_org_id, target_org_id, status)
      values ('${south.organization}', '${north.organization}', 'accepted');
    insert into inventory_products (id, organization_id, branch_id, name) values
      ('${bread}', ${from}, 'Chleb'), ('${rolls}', ${from}, 'Bułki'), ('${own}', '${south.organization}', '${south.branch}', 'Pieczywo');
    insert into partner_price_lists (organization_id, partner_org_id, product_id) select '${north.organization}', '${south.organization}', id
      from inventory_products where organization_id = '${north.organization}';
    insert into product_mappings (source_org_id, source_product_id, target_org_id, target_branch_id, target_product_id)
      values ('${north.organization}', '${bread}', '${south.organization}', '${south.branch}', '${own}');
    insert into inter_org_orders (order_number, order_type, status, seller_org_id, buyer_org_id, source_branch_id, delivery_branch_id, sent_at)
      select n::text, 'purchase_order', 'sent', ${from.replace(',', `, '${south.organization}',`)}, '${south.branch}', now()
      from generate_series(1, 3) n`)
})
// The world is still undefined if the setup failed, hence the optional call.
afterAll(() => world?.close())

/**
 * Runs the statement with the person's own identity under the authenticated role, whereas
 * world.seed prepares the data.
 */
const as = (person: Person, sql: string) => world.backend.database.run({ role: 'authenticated', ...person }, sql)

it('names each branch that a seller delivers to once, and only to who sees its orders', async () => {
  const { north, south } = world
  const ask = (person: Person) =>
    as(person, `select branch_name as name from get_b2b_delivery_branches('${north.organization}')`)
  // All three seeded orders go to the same branch, yet one row is expected.
  expect(await ask(north.admin)).toEqual([{ name: 'South' }])
  const inside = await north.employee({ inventory: ['inventory_can_access_b2b', 'inventory_b2b_can_sell'] })
  expect(await ask(inside)).toEqual([{ name: 'South' }])
  await world.seed(
    `update user_permissions set inventory_b2b_sell_sees_partner_orders = false where user_id = '${inside.uid}'`,
  )
  // The same employee saw the branch a moment ago; taking away the sight of partner orders alone
  // must empty the answer.
  expect(await ask(inside)).toEqual([])
  expect(await as(south.admin, `select * from get_b2b_auto_receipt_warnings('${south.organization}')`)).toEqual([])
})

it('warns of products that a branch cannot take in by itself, while their seller is a partner', async () => {
  const { south } = world
  await world.seed(`update branches set b2b_auto_receipt = true where id = '${south.branch}'`)
  const warnings = () =>
    as(
      south.admin,
      `select unmapped_count as unmapped, total_count as total from get_b2b_auto_receipt_warnings('${south.organization}')`,
    )
  // North has priced two products for south, and only the bread is mapped to a product of south's
  // branch, so one of two is unmapped.
  expect(await warnings()).toEqual([{ unmapped: 1, total: 2 }])
  await as(south.admin, 'select end_partnership(id) from organization_partnerships')
  // The prices and the mapping are still there; only the partnership has ended.
  expect(await warnings()).toEqual([])
})
