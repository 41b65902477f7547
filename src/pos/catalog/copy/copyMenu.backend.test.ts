/*
 * Tests the database function that copies a branch's menu to another branch of the same
 * organisation. Most tests make a source and a target, call copy, and compare portraits, which are
 * lists of text lines that describe a branch's menu. They cover repeated copies, changes made in
 * the target, full replacement, pictures, the choice of kinds and who may copy. All share one
 * database and one house, so each test makes branches of its own and stays apart from the others.
 */
import { afterAll, beforeAll, expect, it } from 'vitest'
import { service } from '#backend/database/database'
import { type TestDatabase, testDatabase } from '#backend/testing/database'
import { type House, makeHouse, makePerson } from '#backend/testing/people'
import { branches, portrait } from '../backend/menus.fixture'

let database: TestDatabase
let house: House
let manager: Awaited<ReturnType<typeof makePerson>>
let make: ReturnType<typeof branches>
beforeAll(async () => {
  database = await testDatabase()
  house = await makeHouse(database)
  manager = await makePerson(database, house, 'admin')
  make = branches(database, house)
})
afterAll(() => database?.close())

/**
 * The defaults for copy; a test names only what differs. anew asks for the target to be made the
 * same as the source.
 */
const everything = { categories: true, products: true, sets: true, discounts: true, anew: false }
/**
 * The default person is looked up at each call, so it is the manager that beforeAll has made by
 * then.
 */
function copy(from: string, to: string, chosen: Partial<typeof everything> = {}, person = manager) {
  const { categories, products, sets, discounts, anew } = { ...everything, ...chosen }
  // The function takes its arguments by position, so this order has to match its parameters.
  const values = [house.organization, from, to, categories, products, sets, discounts, anew]
  return database.run(person, 'select copy_pos_menu_to_branch($1, $2, $3, $4, $5, $6, $7, $8)', values)
}
const menuOf = (branch: string) => portrait(database, branch)

it('copies a menu with all that it uses, once', async () => {
  const [from, to] = [await make.withMenu(), await make.empty()]
  const menu = await menuOf(from)
  // Guards the comparisons below: two portraits that were both empty would be equal as well.
  expect(menu.length).toBeGreaterThan(200)
  await copy(from, to)
  expect(await menuOf(to)).toEqual(menu)
  // The second copy must add nothing, and the source must come out of both unchanged.
  await copy(from, to)
  expect(await menuOf(to)).toEqual(menu)
  expect(await menuOf(from)).toEqual(menu)
})

it('adds what a branch lacks and leaves what it has made of its menu', async () => {
  const [from, to] = [await make.withMenu(), await make.empty()]
  await copy(from, to)
  // Three kinds of change in the target: a product with a new name and price, a renamed top
  // category and a deleted product.
  await database.exec(`
    update pos_products set name = 'Królowa Małgorzata', sell_price_gross = 99 where branch_id = '${to}' and name = 'Margherita';
    update pos_product_categories set name = 'Karta' where branch_id = '${to}' and name = 'Menu' and depth = 0;
    delete from pos_products where branch_id = '${to}' and name = 'Woda'`)
  const changed = await menuOf(to)
  await copy(from, to)
  const after = await menuOf(to)
  // Takes the lines that were not there before the second copy and cuts each down to table and
  // name. Only four lines of Woda, the deleted product, may be new; had the renamed Margherita
  // been copied again, its line would show up here.
  expect(after.filter((row) => !changed.includes(row)).map((row) => row.match(/^\w+ \{"name":"\w+"/)?.[0])).toEqual(
    Array(4).fill('pos_products {"name":"Woda"'),
  )
  // Everything the branch had after its own changes, the new name and price included, must still
  // be there.
  expect(after).toEqual(expect.arrayContaining(changed))
})

it('makes a menu the same when asked, and keeps what other rooms may lead to', async () => {
  // Here the target starts with a menu of its own, which the statements below make differ in
  // prices, names and missing rows.
  const [from, to] = [await make.withMenu(), await make.withMenu()]
  const menu = await menuOf(from)
  await database.exec(`
    update pos_product_variants set sell_price_gross = 1 where branch_id = '${to}';
    update pos_product_categories set name = 'Inne' where branch_id = '${to}' and name = 'Napoje';
    update pos_discounts set name = 'Inny' where branch_id = '${to}';
    delete from pos_variant_addons where branch_id = '${to}' and is_required`)
  // The ids of the variants in the top category Menu. A portrait equal to the source would not
  // show whether rows were replaced, so the ids are compared separately.
  const pizzas = () =>
    database.run<{ id: string }>(
      service,
      `select variant.id from pos_product_variants variant join pos_products product on product.id = pos_product_id
       join pos_product_categories category on category.id = category_id
       where variant.branch_id = $1 and category.name = 'Menu' and depth = 0 order by id`,
      [to],
    )
  const before = await pizzas()
  await copy(from, to, { anew: true })
  expect(await menuOf(to)).toEqual(menu)
  // The same ids as before mean that these variants were changed in place and not deleted and made
  // again, so references to them still hold.
  expect(await pizzas()).toEqual(before)
})

it('gives each copy a picture of its own, which goes with it', async () => {
  const [from, to] = [await make.withMenu(), await make.empty()]
  const [dish] = await database.run<{ id: string; folder: string }>(
    service,
    `select id, organization_id || '/' || id as folder from pos_products where branch_id = $1 limit 1`,
    [from],
  )
  // A file name with a space and without a usual ending, to see that the copy gets a plain name
  // that fits the type image/png.
  const path = `${dish!.folder}/image.My File`
  await database.run(
    service,
    `insert into files."product-media" (bucket, path, content, size, type, cache_seconds)
     values ('product-media', $1, gen_random_uuid(), 5, 'image/png', 3600)`,
    [path],
  )
  // A full address with another host, whose path is encoded, so the space becomes %20, while the
  // files table holds the path unencoded. The copy has to find the file in spite of both.
  const stored = `http://old.example/storage/v1/object/public/product-media/${encodeURI(path)}?t=5`
  await database.run(service, 'update pos_products set image_url = $2 where id = $1', [dish!.id, stored])
  await copy(from, to)
  // The second way to copy: one product within its own branch. Together with the menu copy above
  // it makes the two copies expected below.
  await database.run(manager, `select copy_pos_product_with_variants($1, $2, $3, 'Kopia')`, [
    dish!.id,
    house.organization,
    from,
  ])
  // A copy's picture must lie in a folder named after the copy's own id. The left join keeps
  // products whose address leads to no stored file; isOwn is then null and the comparison fails.
  const copies = await database.run<{ isOwn: boolean }>(
    service,
    `select path = product.organization_id || '/' || product.id || '/image.png' as "isOwn" from pos_products product
     left join files."product-media" on image_url like '/storage/v1/object/public/product-media/' || path || '?t=%'
     where product.id <> $1 and image_url like '%product-media%'`,
    [dish!.id],
  )
  expect(copies).toEqual([{ isOwn: true }, { isOwn: true }])
  // Deleting the original must take its own file away and leave those of the two copies.
  await database.run(manager, 'select bulk_delete_pos_products(array[$1]::uuid[])', [dish!.id])
  const left = await database.run<{ path: string }>(service, 'select path from files."product-media"')
  expect(left.map((picture) => picture.path.split('/').at(-1))).toEqual(['image.png', 'image.png'])
})

it('copies no more than was chosen', async () => {
  const [from, to] = [await make.withMenu(), await make.empty()]
  // The first word of a portrait line is its table; the Set leaves each table once.
  const kinds = async () => [...new Set((await menuOf(to)).map((row) => row.split(' ')[0]))]
  // Sets are still switched on here, yet none arrive, because they need products.
  await copy(from, to, { categories: false, products: false })
  expect(await kinds()).toEqual(['pos_discounts'])
  await copy(from, to, { products: false })
  expect(await kinds()).toEqual(['pos_discounts', 'pos_product_categories'])
})

it('copies for nobody who may not configure the till there, and from no other organisation', async () => {
  const [from, to] = [await make.withMenu(), await make.empty()]
  // One may only sell in the target branch, the other may configure, but only in the source
  // branch. Neither is enough: the right to configure is needed where the menu is written.
  const cashier = await makePerson(database, { ...house, branch: to }, { pos: ['pos_can_access_sales'] })
  const neighbour = await makePerson(database, { ...house, branch: from }, { pos: ['pos_can_access_config'] })
  // 42501 is the Postgres code for insufficient privilege, 22023 the one for an invalid parameter
  // value.
  await expect(copy(from, to, {}, cashier)).rejects.toMatchObject({ code: '42501' })
  await expect(copy(from, to, {}, neighbour)).rejects.toMatchObject({ code: '42501' })
  const { branch: foreign } = await makeHouse(database)
  // Two sources that are refused even to the manager: a branch of another organisation, and the
  // target itself.
  for (const source of [foreign, to]) await expect(copy(source, to)).rejects.toMatchObject({ code: '22023' })
  expect(await menuOf(to)).toEqual([])
})

it('copies a column that is read by branch only for who reads it in the branch it comes from', async () => {
  // From here on price_per_kg can be read only with the reports right in the row's branch. Nothing
  // below takes this back, so a test added after this one would run under the same rule.
  await database.exec(`
    select access.columns('pos_products', '{price_per_kg}', see => 'pos_can_access_reports pos in branch')`)
  const [from, to] = [await make.withMenu(), await make.empty()]
  const flags = ['pos_can_access_config', 'pos_can_access_reports']
  // Has both rights in the target branch but none in the source, and so may copy, but not read the
  // source's prices per kilogram.
  const visitor = await makePerson(database, { ...house, branch: to }, { pos: flags })
  const prices = async () => {
    const sql = `select distinct price_per_kg::int as price from pos_products where branch_id = $1 and name = 'Margherita'`
    return (await database.run<{ price: number | null }>(service, sql, [to])).map(({ price }) => price)
  }
  // The product arrives, but its price per kilogram stays null, so the copy does not reveal what
  // the visitor may not see.
  await copy(from, to, {}, visitor)
  expect(await prices()).toEqual([null])
  await copy(from, to, { anew: true })
  expect(await prices()).toEqual([30])
  // The manager's copy has put 30 there. Replacing the menu as the visitor must leave that value
  // alone and not overwrite it with null.
  await copy(from, to, { anew: true }, visitor)
  expect(await prices()).toEqual([30])
})
