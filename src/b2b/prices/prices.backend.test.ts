/*
 * Checks the database functions that fill, discount, reset and add partner prices, and who may
 * call them. One world of two organisations is seeded once and shared, with north as the seller
 * and south as the buyer. The tests build on each other: the second needs the product that the
 * first has put on the list.
 */
import { randomUUID } from 'node:crypto'
import { afterAll, beforeAll, expect, it } from 'vitest'
import { type Person, twoOrganisations } from '#backend/testing/twoOrganisations'

let world: Awaited<ReturnType<typeof twoOrganisations>>
const list = randomUUID()
const category = randomUUID()
beforeAll(async () => {
  world = await twoOrganisations()
  const { organization: seller, branch } = world.north
  // Each product stands for a case: Sernik has a category and a price, Bułka has no category and a
  // price that needs rounding, and Nowość has no price at all.
  await world.seed(`
    insert into organization_partnerships (requester_org_id, target_org_id, status)
      values ('${seller}', '${world.south.organization}', 'accepted');
    insert into b2b_price_list_groups (id, organization_id, partner_org_id, name)
      values ('${list}', '${seller}', '${world.south.organization}', 'Ceny');
    insert into inventory_categories (id, organization_id, branch_id, name) values ('${category}', '${seller}', '${branch}', 'Ciasta');
    insert into inventory_products (organization_id, branch_id, name, unit, category_id, sell_price_net) values
      ('${seller}', '${branch}', 'Sernik', 'szt', '${category}', 19.99), ('${seller}', '${branch}', 'Bułka', 'szt', null, 1.004),
      ('${seller}', '${branch}', 'Nowość', 'szt', null, null)`)
})
afterAll(() => world?.close())

/**
 * Statements run in the role of a signed-in user with the person's identity, so that the rights of
 * that person are what is tested.
 */
const as = <Row>(person: Person, sql: string) =>
  world.backend.database.run<Row>({ role: 'authenticated', ...person }, sql)
const seller = (sql: string) => as<{ answer: unknown }>(world.north.admin, `select ${sql} as answer`)
const pair = () => `'${world.north.organization}', '${world.south.organization}'`
/**
 * A null prints as the word null and so becomes SQL's null: as the percentage it takes the
 * discount away, as the category it means the whole list.
 */
const discount = (percent: number | null, of: string | null = null) =>
  seller(`set_partner_discount(${pair()}, ${percent}, ${of && `'${of}'`}, '${list}')`)
/**
 * Gives the active prices as name to price and percentage. The casts make both columns arrive as
 * numbers that can be compared.
 */
const prices = async () => {
  const rows = await as<{ name: string; price: number; percent: number }>(
    world.north.admin,
    `select name, unit_price::float8 as price, discount_percent::float8 as percent from partner_price_lists price
     join inventory_products product on product.id = product_id where price.is_active order by name collate "C"`,
  )
  return Object.fromEntries(rows.map(({ name, price, percent }) => [name, [price, percent]]))
}
/**
 * A subquery to be put in place of an id. It must find a single active row: more than one is an
 * SQL error, and none matches nothing.
 */
const idOf = (name: string) => `(select price.id from partner_price_lists price join inventory_products product
  on product.id = product_id where name = '${name}' and price.is_active)`

it('prices a list by the larger discount, but for what was typed by hand', async () => {
  const fill = (all: boolean) => seller(`fill_partner_prices(${pair()}, '${list}', '${world.north.branch}', ${all})`)
  // Two products have a selling price. The next call finds all three but adds only Nowość, as the
  // others are on the list.
  expect(await fill(false)).toEqual([{ answer: { found: 2, added: 2 } }])
  expect(await fill(true)).toEqual([{ answer: { found: 3, added: 1 } }])
  expect(await prices()).toEqual({ Bułka: [1, 0], Nowość: [0, 0], Sernik: [19.99, 0] })

  // The discounts aren't added up: of 5 and 10 the larger counts, so 19.99 less 10% is 17.991,
  // rounded to 17.99. Bułka, outside the category, gets the 10 as well.
  await discount(5, category)
  await discount(10)
  expect(await prices()).toEqual({ Bułka: [0.9, 10], Nowość: [0, 0], Sernik: [17.99, 10] })
  await discount(25, category)
  await as(
    world.north.admin,
    `update partner_price_lists set unit_price = 7, is_custom_price = true, discount_percent = 0 where id = ${idOf('Bułka')}`,
  )
  // Only Sernik changes, hence the answer 1: Bułka now has a typed price and Nowość has nothing to
  // lower. Half of 19.99 is 9.995, rounded to 10.
  expect(await discount(50)).toEqual([{ answer: 1 }])
  expect(await prices()).toEqual({ Bułka: [7, 0], Nowość: [0, 0], Sernik: [10, 50] })
  // Without the overall discount the category's 25 counts again: 19.99 times 0.75 is 14.9925, so
  // 14.99.
  await discount(null)
  expect(await prices()).toMatchObject({ Sernik: [14.99, 25] })

  // The typed price of 7 stays until the reset, which goes back to 1.004 and takes off the 20 now
  // in force: 0.8032, rounded to 0.8.
  await discount(20)
  await seller(`reset_partner_price(${idOf('Bułka')}, '${list}')`)
  expect(await prices()).toMatchObject({ Bułka: [0.8, 20] })
})

it('brings back what was taken off a list, and lists a product once', async () => {
  // `union all` names the same product twice in one call, to show that it is still counted and
  // listed once.
  const add = (price: number) =>
    seller(`add_partner_prices(${pair()}, (select jsonb_agg(jsonb_build_object('product_id', id, 'price', ${price}))
      from (select id from inventory_products where name = 'Sernik' union all select id from inventory_products where name = 'Sernik') twice),
      '${list}')`)
  // Sernik is active on the list from the test before, so nothing is added.
  expect(await add(3)).toEqual([{ answer: 0 }])
  // The package size is set while the row is switched off, so that its return can be recognised:
  // afterwards the price is the new 3, but the size is still 8.
  await as(
    world.north.admin,
    `update partner_price_lists set is_active = false, package_size = 8 where id = ${idOf('Sernik')}`,
  )
  expect(await add(3)).toEqual([{ answer: 1 }])
  const [row] = await as(
    world.north.admin,
    `select unit_price::float8 as price, package_size::float8 as size from partner_price_lists where id = ${idOf('Sernik')}`,
  )
  expect(row).toEqual({ price: 3, size: 8 })
})

it('lets nobody price for somebody else', async () => {
  const clerk = await world.north.employee({ inventory: ['inventory_can_access_b2b'] })
  const sold = await world.place('East')
  // Three ways to have no right: the buyer's own admin, an employee of the seller with just the
  // permission given above, and the seller's admin towards an organisation with which no
  // partnership was seeded. The code 42501 is PostgreSQL's for insufficient privilege, so a call
  // that fails for another reason doesn't pass.
  for (const [person, buyer] of [
    [world.south.admin, world.south.organization],
    [clerk, world.south.organization],
    [world.north.admin, sold.organization],
  ] as const)
    await expect(
      as(person, `select set_partner_discount('${world.north.organization}', '${buyer}', 90)`),
    ).rejects.toMatchObject({ code: '42501' })
})
