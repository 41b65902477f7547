import { randomUUID } from 'node:crypto'
import { afterAll, beforeAll, expect, it } from 'vitest'
import { service } from '#backend/database/database'
import { type Person, type Place, twoOrganisations } from '#backend/testing/twoOrganisations'

interface Company extends Place {
  products: string[]
}

let world: Awaited<ReturnType<typeof twoOrganisations>>
let companies: Company[]
const START = 1000
const price = (product: number) => (product + 1) * 1.25

beforeAll(async () => {
  world = await twoOrganisations()
  companies = [world.north, world.south, await world.place('East')].map((place) => ({
    ...place,
    products: Array.from({ length: 3 }, () => randomUUID()),
  }))
  const stock = companies.flatMap(({ organization, branch, products }) =>
    products.map((id, n) => `('${id}', '${organization}', '${branch}', 'Towar ${n}', 'kg', ${START})`),
  )
  const pairs = companies.flatMap((seller) =>
    companies.filter((buyer) => buyer !== seller).map((buyer) => ({ seller, buyer })),
  )
  await world.seed(`
    insert into inventory_products (id, organization_id, branch_id, name, unit, current_quantity) values ${stock.join()};
    insert into organization_partnerships (requester_org_id, target_org_id, status) values ${pairs
      .filter(({ seller, buyer }) => seller.organization < buyer.organization)
      .map(({ seller, buyer }) => `('${seller.organization}', '${buyer.organization}', 'accepted')`)
      .join()};
    insert into partner_price_lists (organization_id, partner_org_id, product_id, unit_price) values ${pairs
      .flatMap(({ seller, buyer }) =>
        seller.products.map((id, n) => `('${seller.organization}', '${buyer.organization}', '${id}', ${price(n)})`),
      )
      .join()};
    insert into product_mappings (source_org_id, source_product_id, target_org_id, target_branch_id, target_product_id) values ${pairs
      .flatMap(({ seller, buyer }) =>
        seller.products.map(
          (id, n) =>
            `('${seller.organization}', '${id}', '${buyer.organization}', '${buyer.branch}', '${buyer.products[n]}')`,
        ),
      )
      .join()}`)
})
afterAll(() => world?.close())

const as = <Row = Record<string, unknown>>(person: Person, sql: string) =>
  world.backend.database.run<Row>({ role: 'authenticated', ...person }, sql)
const stocks = async () =>
  Object.fromEntries(
    (
      await world.backend.database.run<{ id: string; stock: number }>(
        service,
        'select id, current_quantity::float8 as stock from inventory_products',
      )
    ).map(({ id, stock }) => [id, stock]),
  )
const linesOf = (order: string) =>
  world.backend.database.run<{ id: string; seller_product_id: string; quantity: number }>(
    service,
    `select id, seller_product_id, ordered_quantity::float8 as quantity from inter_org_order_items where order_id = '${order}' order by created_at`,
  )

/** The same sequence in every run. */
function dice(seed: number) {
  let state = seed
  const next = () => (state = (state * 48271) % 2147483647) / 2147483647
  return { next, chance: (share: number) => next() < share, upTo: (most: number) => Math.floor(next() * most) }
}

it('keeps the sum of all stocks through orders that change on the road, double presses and lost answers', async () => {
  const { chance, upTo } = dice(38)
  const expected = new Map(companies.flatMap(({ products }) => products.map((id) => [id, START])))
  const move = (product: string, quantity: number) => expected.set(product, expected.get(product)! + quantity)
  // pressed twice, or sent again because no answer came: whatever the second call says, it changes nothing
  const press = async <Row>(person: Person, sql: string) => {
    const first = as<Row>(person, sql)
    if (chance(0.4)) await Promise.allSettled([first, as(person, sql)])
    return first
  }

  for (let round = 0; round < 300; round++) {
    const seller = companies[upTo(3)]!
    const buyer = companies.filter((company) => company !== seller)[upTo(2)]!
    const order = randomUUID()
    const note = chance(0.3)
    const wanted = seller.products
      .slice(upTo(3))
      .map((id) => ({ seller_product_id: id, ordered_quantity: 1 + upTo(40) / 8 }))
    await press(
      note ? seller.admin : buyer.admin,
      `select save_inter_org_order('${order}', '${note ? 'delivery_note' : 'purchase_order'}', '${seller.organization}',
        '${buyer.organization}', '${JSON.stringify(wanted)}', '${buyer.branch}', p_send => true)`,
    )
    const change = async () => {
      const changed = (await linesOf(order))
        .filter(() => chance(0.5))
        .map(({ id }) => ({ item_id: id, quantity: upTo(30) / 8 }))
      await press(seller.admin, `select change_inter_org_order('${order}', '${JSON.stringify(changed)}')`)
      return changed
    }
    if (chance(0.2)) await change()
    if (!note) await press(seller.admin, `select set_inter_org_order_status('${order}', 'confirmed')`)

    const byItself = chance(0.3)
    await world.seed(`update branches set b2b_auto_receipt = ${byItself} where id = '${buyer.branch}'`)
    const unshipped = !note && chance(0.2)
    if (!unshipped) {
      await press(
        seller.admin,
        `select process_inter_org_shipment('${order}', p_source_branch_id => '${seller.branch}')`,
      )
      if (!byItself && chance(0.4)) await change()
    }
    const arrived = (await linesOf(order)).map((line) => ({ ...line, received: line.quantity }))
    if (unshipped || (!byItself && chance(0.3)))
      await press(buyer.admin, `select buyer_self_receive_order('${order}', current_date)`)
    else if (!byItself) {
      for (const line of arrived) if (chance(0.2)) line.received = upTo(30) / 8
      const items = arrived.map(({ id, seller_product_id, received }) => ({
        item_id: id,
        received_quantity: received,
        buyer_product_id: buyer.products[seller.products.indexOf(seller_product_id)],
      }))
      await press(buyer.admin, `select process_inter_org_receipt('${order}', '${JSON.stringify(items)}')`)
    }

    const late = chance(0.5) ? await change() : []
    const [correction] = await as<{ id: string }>(
      buyer.admin,
      `select id from inter_org_order_corrections where order_id = '${order}' and status = 'pending'`,
    )
    const accepted = chance(0.5)
    if (correction)
      await press(buyer.admin, `select buyer_${accepted ? 'accept' : 'reject'}_correction('${correction.id}')`)
    for (const line of arrived) {
      const corrected = accepted ? late.find(({ item_id }) => item_id === line.id)?.quantity : undefined
      move(line.seller_product_id, -(corrected ?? line.quantity))
      move(buyer.products[seller.products.indexOf(line.seller_product_id)]!, corrected ?? line.received)
    }
    expect(await stocks(), `order ${round}`).toEqual(Object.fromEntries(expected))
  }
  // every movement stands for a change of stock, and what came in cost what the seller asked
  const [{ wrong, paid }] = (await world.backend.database.run<{ wrong: number; paid: number[] }>(
    service,
    `select (select count(*)::int from inventory_products product where current_quantity <> ${START} + (
        select coalesce(sum(case movement_type when 'issue' then -quantity else quantity end), 0)
        from inventory_movements where product_id = product.id)) as wrong,
      array(select distinct unit_price::float8 from inventory_price_history order by 1) as paid`,
  )) as [{ wrong: number; paid: number[] }]
  expect({ wrong, paid }).toEqual({ wrong: 0, paid: [0, 1, 2].map(price) })
})
