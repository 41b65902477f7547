/*
 * Tests three things that the database itself has to keep right for warehouse products: movements
 * sent twice, deletion by right, and copying categories between branches. All tests share one
 * house and its admin, and each adds the products it needs. Setup and checks run under the service
 * role, while the calls under test run as a person, so refusals come from that person's rights.
 */
import { randomUUID } from 'node:crypto'
import { afterAll, beforeAll, expect, it } from 'vitest'
import { service } from '#backend/database/database'
import { type TestDatabase, testDatabase } from '#backend/testing/database'
import { type House, makeHouse, makePerson } from '#backend/testing/people'

let database: TestDatabase
let house: House
let manager: Awaited<ReturnType<typeof makePerson>>
beforeAll(async () => {
  database = await testDatabase()
  house = await makeHouse(database)
  manager = await makePerson(database, house, 'admin')
})
afterAll(() => database?.close())

/**
 * The cast only satisfies the type of the parameter list; it converts nothing at run time.
 */
const rows = <Row>(sql: string, values: unknown[] = []) => database.run<Row>(service, sql, values as string[])

it('knows a movement that is sent again after a lost answer, with what was changed in it since', async () => {
  const [flour] = await rows<{ id: string }>(
    `insert into inventory_products (organization_id, branch_id, name, current_quantity) values ($1, $2, 'Mąka', 10)
     returning id`,
    [house.organization, house.branch],
  )
  // The caller supplies the movement id, and that is what lets the database recognise a repeat.
  // Amounts travel as text and are cast to numeric in the SQL.
  const send = (type: string, id: string, quantity: string, price: string | null) =>
    database.run(
      manager,
      `select record_warehouse_movement($1, $2, $3, $4, $5::text::numeric, $6::text::numeric, p_movement_date => '2027-01-02',
         p_movement_id => $7)`,
      [flour!.id, house.organization, house.branch, type, quantity, price, id],
    )
  const [receipt, issue] = [randomUUID(), randomUUID()]
  await send('receipt', receipt, '50', '2')
  // The same id with the same content, as after a lost answer, must not book another 50.
  await send('receipt', receipt, '50', '2')
  // The same id with other figures replaces the earlier booking instead of adding a second one.
  await send('receipt', receipt, '5', '3')
  await send('issue', issue, '1', null)
  await send('issue', issue, '4', null)
  const movements = await rows(
    `select quantity::float8 as quantity, total_value::float8 as value, current_quantity::float8 as stock,
       last_purchase_price::float8 as price
     from inventory_movements join inventory_products on inventory_products.id = product_id
     where product_id = $1 order by movement_type desc`,
    [flour!.id],
  )
  // Two rows remain out of five calls, and the stock is 10 + 5 - 4 = 11. The issue is valued at
  // the corrected price, 4 × 3 = 12 with a minus, not at the first price of 2.
  expect(movements).toEqual([
    { quantity: 5, value: 15, stock: 11, price: 3 },
    { quantity: 4, value: -12, stock: 11, price: 3 },
  ])
})

it('lets a product be deleted by whoever may delete, and says how many dishes take it', async () => {
  const id = randomUUID()
  // Capricciosa takes the ham through each of its two sizes and Toast takes it directly, which
  // makes three links for two dishes. One statement does it all, with each step passing its new
  // ids on to the next.
  await rows(
    `with stock as (
       insert into inventory_products (id, organization_id, branch_id, name) values ($1, $2, $3, 'Szynka') returning *),
     dish as (
       insert into pos_products (organization_id, branch_id, name) select $2, $3, name from unnest('{Capricciosa,Toast}'::text[]) name
       returning *),
     size as (
       insert into pos_product_variants (organization_id, pos_product_id, name)
       select $2, id, size from dish, unnest('{32,40}'::text[]) size where name = 'Capricciosa' returning *),
     linked as (
       insert into pos_variant_inventory_links (organization_id, variant_id, inventory_product_id, deduction_qty)
       select $2, id, $1, 1 from size)
     insert into pos_product_inventory_links (organization_id, product_id, inventory_product_id, deduction_qty)
     select $2, id, $1, 1 from dish where name = 'Toast'`,
    [id, house.organization, house.branch],
  )
  // Deleting means switching is_active off; the row stays. Returning 1 gives one result row per
  // product changed, which the last check counts.
  const remove = (person: typeof manager) =>
    database.run(person, `update inventory_products set is_active = false where id = $1 returning 1`, [id])
  const cook = await makePerson(database, house, { inventory: ['can_edit'] })
  // The right to edit is not enough, even though the deletion is written as an update.
  await expect(remove(cook)).rejects.toMatchObject({ code: '42501' })
  const dishes = (person: typeof manager) => database.run(person, 'select count_dishes_taking($1) as dishes', [id])
  await expect(dishes(cook)).rejects.toMatchObject({ code: '42501' })
  // Dishes are counted, not links: the two sizes of Capricciosa count once, and Toast makes 2.
  expect(await dishes(manager)).toEqual([{ dishes: 2 }])
  expect(await remove(await makePerson(database, house, { inventory: ['can_delete'] }))).toHaveLength(1)
})

it('copies categories with what a branch lacks of their products, for those who may add there', async () => {
  const [second] = await rows<{ id: string }>(
    `insert into branches (organization_id, name) values ($1, 'Druga') returning id`,
    [house.organization],
  )
  // Puts a category with its products, 7 of each in stock, into a branch and returns the
  // category's id for the copy.
  const add = async (branch: string, name: string, products: string[]) => {
    const [category] = await rows<{ id: string }>(
      `insert into inventory_categories (organization_id, branch_id, name) values ($1, $2, $3) returning id`,
      [house.organization, branch, name],
    )
    for (const product of products)
      await rows(
        `insert into inventory_products (organization_id, branch_id, category_id, name, current_quantity) values ($1, $2, $3, $4, 7)`,
        [house.organization, branch, category!.id, product],
      )
    return category!.id
  }
  const chosen = [await add(house.branch, 'Nabiał', ['Masło', 'Ser']), await add(house.branch, 'Suche', ['Ryż'])]
  // The second branch already has this category and one of its products in another letter case, so
  // the copy must compare names without regard to case.
  await add(second!.id, 'NABIAŁ', ['masło'])
  // The chosen ids are joined with commas inside braces, the text form of a Postgres array, and
  // cast to uuid[] in the query.
  const copy = (person = manager) =>
    database.run(person, 'select * from copy_inventory_categories($1, $2::uuid[], array[$3::uuid], true)', [
      house.branch,
      `{${chosen.join()}}`,
      second!.id,
    ])
  // Suche is new and Nabiał is skipped as a category, yet its missing product still comes over:
  // Ser and Ryż make 2, while Masło is already there.
  expect(await copy()).toEqual([{ categories_copied: 1, categories_skipped: 1, products_copied: 2 }])
  // A second run finds everything in place and must add nothing.
  expect(await copy()).toEqual([{ categories_copied: 0, categories_skipped: 2, products_copied: 0 }])
  // Copied products start at 0, since goods do not move with their names, while masło keeps its
  // own 7. Ser lands in the existing NABIAŁ rather than in a second category.
  expect(
    await rows(
      `select category.name as category, product.name, current_quantity::float8 as stock
       from inventory_products product join inventory_categories category on category.id = category_id
       where product.branch_id = $1 order by product.current_quantity desc, product.name desc`,
      [second!.id],
    ),
  ).toEqual([
    { category: 'NABIAŁ', name: 'masło', stock: 7 },
    { category: 'NABIAŁ', name: 'Ser', stock: 0 },
    { category: 'Suche', name: 'Ryż', stock: 0 },
  ])
  const stranger = await makePerson(database, await makeHouse(database, 'Bistro'), 'admin')
  await expect(copy(stranger)).rejects.toMatchObject({ code: '42501' })
})
