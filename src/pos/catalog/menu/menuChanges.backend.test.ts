/*
 * Runs the menu's SQL functions against a test database and checks both their results and that a
 * refused call changes nothing. The tests share one branch and build on each other: the second
 * renames the step that the last looks up, and the third gives the water the variant that the last
 * deletes. They must run in this order and not singly.
 */
import { afterAll, beforeAll, expect, it } from 'vitest'
import { service } from '#backend/database/database'
import { type TestDatabase, testDatabase } from '#backend/testing/database'
import { type House, makeHouse, makePerson } from '#backend/testing/people'
import { branches, portrait } from '../backend/menus.fixture'

let database: TestDatabase
let house: House
let manager: Awaited<ReturnType<typeof makePerson>>
let branch: string
beforeAll(async () => {
  database = await testDatabase()
  house = await makeHouse(database)
  manager = await makePerson(database, house, 'admin')
  branch = await branches(database, house).withMenu()
})
// The hook runs even if the setup failed before `database` was set, hence the optional call.
afterAll(() => database?.close())

const one = async <Row>(sql: string, values: (string | null)[] = []) =>
  (await database.run<Row>(service, sql, values))[0]!
/**
 * A name that the branch lacks makes this throw on reading `id`, so a broken fixture fails early.
 */
const idOf = async (table: string, name: string) =>
  (await one<{ id: string }>(`select id from ${table} where branch_id = $1 and name = $2 limit 1`, [branch, name])).id

it('copies a category with all below it, or nothing', async () => {
  const drinks = await idOf('pos_product_categories', 'Napoje')
  const clone = (name: string, person = manager) =>
    database.run(person, 'select * from clone_pos_category($1, $2, null, $3, true)', [drinks, name, '#ef4444'])
  // Taken before the two refused calls, so the comparison after them proves that neither left a
  // row behind.
  const before = await portrait(database, branch)
  // A unique violation, for a name already in use; 42501 below is the code for a missing
  // privilege.
  await expect(clone('Napoje')).rejects.toMatchObject({ code: '23505' })
  const cashier = await makePerson(database, { ...house, branch }, { pos: ['pos_can_access_sales'] })
  await expect(clone('Letnie', cashier)).rejects.toMatchObject({ code: '42501' })
  expect(await portrait(database, branch)).toEqual(before)

  expect(await clone('Letnie')).toEqual([{ subcategories: 1, products: 6 }])
  const added = (await portrait(database, branch)).filter((row) => !before.includes(row))
  // Rows about sets mention the category too but are not copied, so they are left out of the
  // expected ones.
  const source = before.filter((row) => /Napoje/.test(row) && !/^pos_(product_sets|set_)/.test(row))
  // Undoes the new name and drops colour and display order, the fields in which a copy may differ
  // from its source.
  const plain = (row: string) =>
    row.replaceAll('Letnie', 'Napoje').replace(/"(color|display_order)":("[^"]*"|\w+),?/g, '')
  expect(added.map(plain).toSorted()).toEqual(source.map(plain).toSorted())
})

it('saves a step with all that it offers, or leaves it as it was', async () => {
  const [step, food, water] = await Promise.all([
    idOf('pos_set_steps', 'Danie'),
    idOf('pos_product_categories', 'Menu'),
    idOf('pos_products', 'Woda'),
  ])
  const save = (product_id: string) =>
    database.run(manager, 'select save_pos_set_step($1)', [
      { id: step, name: 'Obiad', categories: [{ category_id: food }], products: [{ product_id, extra_price: 2 }] },
    ])
  const stored = () =>
    one(
      `select name, (select count(*)::int from pos_set_step_categories where step_id = step.id) as categories,
         (select count(*)::int from pos_set_step_products where step_id = step.id) as products
       from pos_set_steps step where id = $1`,
      [step],
    )
  // A category id passed as a product breaks a foreign key. The step then still has its old name
  // and both categories, so the new name was not kept either.
  await expect(save(food)).rejects.toMatchObject({ code: '23503' })
  expect(await stored()).toEqual({ name: 'Danie', categories: 2, products: 0 })
  await save(water)
  expect(await stored()).toEqual({ name: 'Obiad', categories: 1, products: 1 })
})

it('moves the price of a product to the variant that carries its first add-on', async () => {
  const water = await idOf('pos_products', 'Woda')
  await database.run(service, 'update pos_products set sell_price_gross = 7, vat_rate = 8 where id = $1', [water])
  // The first round creates the variant "Standard" with price 7 and VAT rate 8 and empties the
  // product's own price; the second must keep all that and only raise the add-ons from 1 to 2.
  for (const addons of [1, 2]) {
    await database.run(manager, 'select add_first_pos_addon($1)', [water])
    expect(
      await one(
        `select product.sell_price_gross as own, variant.name, variant.sell_price_gross as price, variant.vat_rate,
           (select count(*)::int from pos_variant_addons where variant_id = variant.id) as addons
         from pos_products product join pos_product_variants variant on pos_product_id = product.id where product.id = $1`,
        [water],
      ),
    ).toEqual({ own: null, name: 'Standard', price: 7, vat_rate: 8, addons })
  }
})

it('a set no longer allows a size that was deleted', async () => {
  const [step, category, water] = await Promise.all([
    idOf('pos_set_steps', 'Obiad'),
    idOf('pos_product_categories', 'Menu'),
    idOf('pos_products', 'Woda'),
  ])
  const { id } = await one<{ id: string }>('select id from pos_product_variants where pos_product_id = $1', [water])
  // The same id also stands under `addon_ids` and under a second key. Deleting the variant must
  // take it out of `variant_ids` under both keys, leave the add-on entry alone and keep the
  // emptied lists.
  const variant_restrictions = { [water]: { variant_ids: [id], addon_ids: [id] }, [step]: { variant_ids: [id] } }
  await database.run(manager, 'select save_pos_set_step($1)', [
    { id: step, name: 'Obiad', categories: [{ category_id: category, variant_restrictions }] },
  ])
  await database.run(manager, 'delete from pos_product_variants where id = $1', [id])
  expect(await one('select variant_restrictions from pos_set_step_categories where step_id = $1', [step])).toEqual({
    variant_restrictions: { [water]: { variant_ids: [], addon_ids: [id] }, [step]: { variant_ids: [] } },
  })
})
