/*
 * Runs the menu function and catchUp against a test database, with the rights of real roles. The
 * database is made once and the tests build on each other: the first one creates the 600 dishes
 * that later ones find by name, and a key stored by the third stays for those after it. They
 * therefore have to run in this order, and a dish that one test changes should not be reused by
 * another that expects it untouched.
 */
import { afterAll, beforeAll, expect, it } from 'vitest'
import type { Backend } from '#backend/backend'
import { type Claims, service } from '#backend/database/database'
import type { FunctionContext } from '#backend/functions/serverFunction'
import { testDatabase } from '#backend/testing/database'
import { type House, makeHouse, makePerson } from '#backend/testing/people'
import type { SyncReport } from '../../serverFunctions'
import menuFunction from '../functions/hubrise-menu'
import { catchUp } from './catchUp'

let database: Awaited<ReturnType<typeof testDatabase>>
let house: House
let cook: Claims
let connection: string
beforeAll(async () => {
  database = await testDatabase()
  house = await makeHouse(database)
  cook = await makePerson(database, house, { pos: ['pos_can_access_kitchen'] })
  // It has to be connected, since catchUp passes over links with any other status.
  connection = (await add('hubrise_connections', [{ ...place(), connection_status: 'connected' }]))[0]!
})
afterAll(() => database?.close())

const place = () => ({ organization_id: house.organization, branch_id: house.branch })

async function add(table: string, rows: object[]): Promise<string[]> {
  // The columns are those that occur in any of the rows. A row that lacks one of them gets null
  // there and not the default of the table, while columns that no row names do get their default.
  const names = [...new Set(rows.flatMap((row) => Object.keys(row)))].join(', ')
  const made = await database.run<{ id: string }>(
    service,
    `insert into ${table} (${names}) select ${names} from jsonb_populate_recordset(null::${table}, $1) returning id`,
    [JSON.stringify(rows)],
  )
  return made.map(({ id }) => id)
}

/** Where nobody listens. */
let address: string | null = null
/**
 * Holds only the parts that these tests need. The address is read when the setting is asked for,
 * so a test can change it between two calls. Failures that catchUp logs disappear here.
 */
const backend = () =>
  ({
    database,
    settings: { publicUrl: 'http://localhost', get: (name: string) => (name === 'HUBRISE_API_URL' ? address : null) },
    log: () => {},
  }) as unknown as Backend

/**
 * Queries run with the claims of the caller, so the rules of the database apply to them as well as
 * the checks of the function.
 */
function call<Answer = { error?: string }>(body: object, caller = cook) {
  const context = {
    backend: backend(),
    run: (sql, values) => database.run(caller, sql, values),
    requireUser: () => Promise.resolve(caller.uid!),
  } as FunctionContext
  return menuFunction.work({ branch_id: house.branch, ...body } as never, context as never) as Promise<Answer>
}
/**
 * Reads as the service, so the result does not depend on what the cook may see. The condition can
 * use item, product and variant, and the rows come in no fixed order.
 */
const items = (condition: string) =>
  database.run<{ id: string; is_active: boolean; sync_status: string }>(
    service,
    `select item.id, item.is_active, sync_status from hubrise_catalog_items item
     left join pos_products product on product.id = pos_product_id
     left join pos_product_variants variant on variant.id = pos_variant_id where ${condition}`,
  )

it('takes 600 products to the platforms, says what stays behind and why, and does no harm when repeated', async () => {
  const [food] = await add('pos_product_categories', [{ ...place(), name: 'Pizza' }])
  // Three dishes are special: 7 has a name that is too long, 8 has no real price, and the till
  // does not sell 9.
  const dishes = await add(
    'pos_products',
    Array.from({ length: 600 }, (_, index) => ({
      ...place(),
      name: index === 7 ? 'x'.repeat(300) : `Danie ${index}`,
      category_id: food,
      sell_price_gross: index === 8 ? 0 : 30,
      is_active: index !== 9,
      display_order: index,
      product_type: 'normal',
      vat_rate: 8,
    })),
  )
  const sized = {
    organization_id: house.organization,
    pos_product_id: dishes[0],
    vat_rate: 8,
    price_type: 'replacement',
  }
  const [small] = await add('pos_product_variants', [
    { ...sized, name: '32 cm', sell_price_gross: 34 },
    { ...sized, name: '42 cm', sell_price_gross: 50 },
  ])
  const addon = { organization_id: house.organization, variant_id: small, vat_rate: 8, sell_price_gross: 4 }
  await add('pos_variant_addons', [
    { ...addon, name: 'Ser', is_required: false, free_quantity: 0 },
    { ...addon, name: 'Pieczywo', is_required: true, free_quantity: 1 },
  ])
  // Pusty stays without steps on purpose, to be reported.
  const [lunch, empty] = await add('pos_product_sets', [
    { ...place(), name: 'Lunch', sell_price_gross: 40 },
    { ...place(), name: 'Pusty', sell_price_gross: 40 },
  ])
  const [step] = await add('pos_set_steps', [{ set_id: lunch, name: 'Danie' }])
  // Of the three dishes, number 8 has no price, so the set is expected to go out without it.
  await add('pos_set_step_categories', [
    { step_id: step, category_id: food, selected_product_ids: [dishes[0], dishes[8], dishes[10]] },
  ])

  const imported = { action: 'init_from_pos', category_ids: [food] }
  expect(await call(imported)).toEqual({ items_created: 600, categories_created: 1 })
  expect(await call(imported)).toEqual({ items_created: 0, categories_created: 0 })
  // Without a category both sets would be left out for that reason, and the missing steps of Pusty
  // would never be reported. The inner select relies on there being one category only.
  await database.exec(
    `update hubrise_catalog_sets set hubrise_category_id = (select id from hubrise_catalog_categories)`,
  )

  const discount = { hubrise_connection_id: connection, pricing_effect: 'percentage_off', pricing_value: 10 }
  await add('hubrise_delivery_promotions', [
    { ...discount, name: 'Zawsze' },
    { ...discount, name: 'Majówka', end_date: '2020-05-03' },
  ])

  const report = await call<SyncReport>({ action: 'sync_catalog' })
  // Of the 600 dishes, 7 and 8 fall away, which leaves 598. Dish 9 is still sent, and it is the
  // one reported as sold out.
  expect(report).toMatchObject({ products_synced: 598, deals_synced: 1, images_synced: 0, sold_out_pushed: 1 })
  // The order matters too: after the name that is too long come products, sets and promotions, as
  // buildCatalogue goes through them.
  expect(report.warnings).toEqual([
    `Produkt „${'x'.repeat(300)}” nie trafi na platformy: nazwa ma więcej niż 255 znaków`,
    'Produkt „Danie 8” nie trafi na platformy: nie ma ceny',
    'Zestaw „Lunch” jest na platformach bez: Danie 8',
    'Zestaw „Pusty” nie trafi na platformy: nie ma kroków',
    'Promocja „Majówka” nie trafi na platformy: już się skończyła',
  ])
  expect(empty).toBeDefined()
  // Dishes that were left out must not stay marked as waiting either.
  expect(await items(`sync_status <> 'synced'`)).toEqual([])
  expect(await call({ action: 'sync_catalog' })).toEqual(report)
  const log = await database.run(service, 'select status, items_synced, warnings from hubrise_menu_sync_log')
  // Each of the two runs leaves its own row in the log.
  expect(log).toEqual(Array(2).fill({ status: 'success', items_synced: 598, warnings: report.warnings }))
})

it('offers a dish only while the till sells it, and lets rules follow', async () => {
  // It does not matter which dish gets which part, as all three start switched on.
  const [first, second, target] = (await items(`product.name in ('Danie 1', 'Danie 2', 'Danie 3')`)).map(({ id }) => id)
  // The blank name is replaced by keepRule, and the refusal further down shows the replacement.
  const rule = { action: 'save_rule', connection_id: connection, name: ' ', trigger_mode: 'all', is_enabled: true }
  const tied = { trigger_item_ids: [first, second], target_item_ids: [target], switch_on_item_ids: [] }
  expect(await call({ ...rule, ...tied })).toEqual({ rules_changed: 0 })
  const isOn = async () => (await items(`item.id = '${target}'`))[0]!.is_active
  const turn = (item_id: string | undefined, is_active: boolean) =>
    call({ action: 'update_availability', item_id, is_active })

  // With the mode all, the target goes off only when both sources are off, and it comes back as
  // soon as one of them is on again. In between it cannot be switched on by hand.
  await turn(first, false)
  expect(await isOn()).toBe(true)
  await turn(second, false)
  expect(await isOn()).toBe(false)
  expect((await turn(target, true)).error).toContain('Reguła bez nazwy')
  await turn(first, true)
  expect(await isOn()).toBe(true)

  const [gone] = await items(`product.name = 'Danie 9'`)
  expect((await turn(gone!.id, true)).error).toContain('kasie')
})

it('catches up with what was switched off elsewhere than at the till, or while the platforms did not answer', async () => {
  // The same condition by which catchUp finds its work, so an empty answer means that nothing is
  // left for it to do.
  const behind = () => items(`follows_till or not is_told`)
  // Written straight to the till's table, without a call to the menu function, so it is up to
  // catchUp to switch the delivery item off.
  await database.exec(`update pos_products set is_active = false where name = 'Danie 20'`)
  await catchUp(backend())
  expect((await items(`product.name = 'Danie 20'`))[0]).toMatchObject({ is_active: false })
  expect(await behind()).toEqual([])

  await database.exec(`insert into hubrise_keys (hubrise_connection_id, access_token) values ('${connection}', 'key')`)
  // A port of this machine on which no server is expected, so requests fail without leaving it.
  address = 'http://127.0.0.1:9'
  const [dish] = await items(`product.name = 'Danie 21'`)
  const switchOff = () => call({ action: 'update_availability', item_id: dish!.id, is_active: false })
  // no menu has been sent to that address: there is nothing to tell
  expect(await switchOff()).toEqual({})
  await database.exec(`update hubrise_keys set catalog_id = 'menu'`)
  // The dish is already off in the database, but now there is a menu to update, so the call tries
  // to tell the platforms and reports that it failed.
  const answer = await switchOff()
  expect(answer.error).toContain('nie odpowiada')
  await catchUp(backend())
  // The failed attempt does not make catchUp throw. The dish stays off and remains marked, so the
  // next run tries again.
  expect(await behind()).toMatchObject([{ id: dish!.id, is_active: false }])
  address = null
  await catchUp(backend())
  expect(await behind()).toEqual([])
})

it('shows and sends the picture that the till has now', async () => {
  const dish = `name = 'Danie 30'`
  const pictures = () =>
    database.run(
      service,
      `select image_url_override as shown, hubrise_image_id as sent from hubrise_catalog_items
       join pos_products product on product.id = pos_product_id where ${dish}`,
    )
  // Starts from a state in which the till, the delivery menu and the last upload agree on one
  // picture.
  await database.exec(`update pos_products set image_url = 'a.png?t=1' where ${dish};
    update hubrise_catalog_items set image_url_override = 'a.png?t=1', hubrise_image_synced_url = 'a.png?t=1',
      hubrise_image_id = 'first' where pos_product_id = (select id from pos_products where ${dish})`)

  await database.exec(`update pos_products set image_url = 'a.png?t=2' where ${dish}`)
  const { warnings } = await call<SyncReport>({ action: 'sync_catalog' })
  expect(warnings[0]).toContain('Zdjęcie produktu „Danie 30” nie trafi na platformy')
  // The new picture could not be sent, so staff already see it while the platforms keep the id of
  // the former one.
  expect(await pictures()).toEqual([{ shown: 'a.png?t=2', sent: 'first' }])

  await database.exec(`update pos_products set image_url = null where ${dish}`)
  await call({ action: 'sync_catalog' })
  // Removing the picture in the till clears both, with no upload needed.
  expect(await pictures()).toEqual([{ shown: null, sent: null }])
})

it('keeps strangers and staff without the right out, and pictures of other companies in', async () => {
  const others = await makeHouse(database)
  const stranger = await makePerson(database, others, 'admin')
  const waiter = await makePerson(database, house, { pos: ['pos_can_access_tables'] })
  // The stranger is an admin, but of another company, and the waiter belongs to this one but lacks
  // the right for the kitchen. Both are rejected with a status, unlike refusals, which come back
  // as an answer with an error.
  for (const caller of [stranger, waiter])
    for (const action of ['list_pos_products', 'sync_catalog', 'list_sets'])
      await expect(call({ action }, caller)).rejects.toMatchObject({ status: 403 })
  const picture = { action: 'upload_image', item_id: (await items('true'))[0]!.id }
  // Hides the outer address inside this test only.
  const address = 'http://localhost/storage/v1/object/public/product-media'
  // The folder of another company, a path that climbs out of the own folder, and an address
  // outside the storage.
  for (const image_url of [
    `${address}/${others.organization}/a.png`,
    `${address}/${house.organization}/../a.png`,
    'http://169.254.169.254/',
  ])
    expect((await call({ ...picture, image_url })).error).toContain('Nie ma takiego zdjęcia')
})

it('lets who works in one branch change nothing that the guests of another one see', async () => {
  const [other] = await add('branches', [{ organization_id: house.organization, name: 'Druga' }])
  const [link] = await add('hubrise_connections', [{ organization_id: house.organization, branch_id: other }])
  const given = `organization_id, branch_id, hubrise_connection_id, name`
  const own = `'${house.organization}', '${house.branch}'`
  // The organization and branch are the cook's own in every call, so only the link decides whether
  // the row is accepted.
  const discount = (to: string | undefined) =>
    database.run(
      cook,
      `insert into hubrise_delivery_promotions (${given}, pricing_effect, pricing_value)
       values (${own}, '${to}', 'Za darmo', 'percentage_off', 100)`,
    )
  // Shows that the cook may add such a discount at home, so the rejection that follows is due to
  // the link.
  await discount(connection)
  // The code is the one PostgreSQL gives for missing privileges: these inserts go past the menu
  // function, and the database itself has to stop them.
  await expect(discount(link)).rejects.toMatchObject({ code: '42501' })
  await expect(
    database.run(cook, `insert into hubrise_catalog_categories (${given}) values (${own}, '${link}', 'Obca')`),
  ).rejects.toMatchObject({ code: '42501' })
})
