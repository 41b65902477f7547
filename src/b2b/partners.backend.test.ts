import { randomUUID } from 'node:crypto'
import { afterAll, beforeAll, expect, it } from 'vitest'
import { service } from '#backend/database/database'
import { type Person, twoOrganisations } from '#backend/testing/twoOrganisations'

let world: Awaited<ReturnType<typeof twoOrganisations>>
let buyer: Person
const [flour, secret] = [randomUUID(), randomUUID()]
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
afterAll(() => world?.close())

const as = (person: Person, sql: string) =>
  world.backend.database
    .run<Record<string, unknown>>({ role: 'authenticated', ...person }, sql)
    .catch(({ code }: { code: string }) => code)
const refused = '42501'

const order = (id: string) =>
  as(
    buyer,
    `insert into inter_org_orders (id, order_number, order_type, status, seller_org_id, buyer_org_id)
     values ('${id}', '${id}', 'purchase_order', 'draft', '${world.north.organization}', '${world.south.organization}')
     returning 1`,
  )
const line = (orderId: string, product: string) =>
  as(
    buyer,
    `insert into inter_org_order_items (order_id, seller_product_id, product_name, unit, ordered_quantity)
     values ('${orderId}', '${product}', 'x', 'kg', 1) returning 1`,
  )
const offer = (from: Person, seller: string, partner: string, product: string) =>
  as(
    from,
    `insert into partner_price_lists (organization_id, partner_org_id, product_id) values ('${seller}', '${partner}', '${product}')
     returning 1`,
  )
const known = () => as(buyer, `select name from partner_products where organization_id = '${world.north.organization}'`)
const branch = (table: string, columns: string) =>
  as(buyer, `select ${columns} from ${table} where id = '${world.north.branch}'`)

it('lets companies trade once the invited one has accepted, and see no more than what is offered', async () => {
  const { north, south } = world
  const invite = `insert into organization_partnerships (requester_org_id, target_org_id, status)
    values ('${south.organization}', '${north.organization}'`
  expect(await as(buyer, `${invite}, 'accepted')`)).toBe(refused)
  expect(await as(buyer, `${invite}, 'pending') returning 1`)).toHaveLength(1)
  const uninvited = randomUUID()
  expect(await order(uninvited)).toBe(refused)
  expect(await offer(north.admin, north.organization, south.organization, flour)).toBe(refused)
  // what was sent before partners were asked for
  await world.seed(`
    insert into inter_org_orders (id, order_type, status, seller_org_id, buyer_org_id)
    values ('${uninvited}', 'purchase_order', 'draft', '${north.organization}', '${south.organization}');
    insert into inter_org_order_items (order_id, seller_product_id) values ('${uninvited}', '${secret}')`)
  expect(await as(north.admin, 'select from inter_org_orders')).toEqual([])
  expect(await known()).toEqual([])
  expect(await branch('partner_branches', 'name')).toEqual([])
  await world.backend.database.run(service, 'delete from inter_org_orders', [])

  expect(await as(buyer, `update organization_partnerships set status = 'accepted' returning 1`)).not.toHaveLength(1)
  expect(await as(north.admin, `update organization_partnerships set status = 'accepted' returning 1`)).toHaveLength(1)
  expect(await offer(north.admin, north.organization, south.organization, flour)).toHaveLength(1)
  expect(await known()).toEqual([{ name: 'Mąka' }])
  const accepted = randomUUID()
  expect(await order(accepted)).toHaveLength(1)
  expect(await line(accepted, secret)).toBe(refused)
  expect(await line(accepted, flour)).toHaveLength(1)
  expect(await known()).toEqual([{ name: 'Mąka' }])

  const invoice = (
    issuer: string,
    recipient: string,
  ) => `insert into b2b_invoices (order_id, issuer_org_id, recipient_org_id)
    values ('${accepted}', '${issuer}', '${recipient}') returning 1`
  expect(await as(buyer, invoice(south.organization, north.organization))).toBe(refused)
  expect(await as(north.admin, invoice(north.organization, south.organization))).toHaveLength(1)

  expect(await branch('branches', 'notes, company_bank_account')).toEqual([])
  expect(await branch('partner_branches', 'name, address_city')).toEqual([{ name: 'North', address_city: 'Kraków' }])
})
