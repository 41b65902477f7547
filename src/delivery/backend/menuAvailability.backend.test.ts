/*
 * Runs followTill against a test database and checks which catalog items stay active once a
 * variant, and then its product, is switched off in the till. Database and house are made once
 * before the test; its rows are written and read back as service, while followTill runs its own
 * queries with the claims of the caller it is given.
 */
import { afterAll, beforeAll, expect, it } from 'vitest'
import type { Backend } from '#backend/backend'
import { type Claims, service } from '#backend/database/database'
import type { FunctionContext } from '#backend/functions/serverFunction'
import { testDatabase } from '#backend/testing/database'
import { type House, makeHouse, makePerson } from '#backend/testing/people'
import { followTill } from './menuAvailability'

let database: Awaited<ReturnType<typeof testDatabase>>
let house: House
beforeAll(async () => {
  database = await testDatabase()
  house = await makeHouse(database)
})
afterAll(() => database?.close())

const asked = (caller: Claims) =>
  ({
    backend: {
      database,
      settings: { publicUrl: 'http://localhost', get: () => null },
      log: () => {},
    } as unknown as Backend,
    // Binds the caller's claims to each query, so that access.orgs_with in followTill decides by
    // this person's rights and not by those of service.
    run: (sql, values) => database.run(caller, sql, values),
    requireUser: () => Promise.resolve(caller.uid!),
  }) as FunctionContext

it('takes off the delivery menu what the till has taken off, for staff of the branch', async () => {
  const place = { organization_id: house.organization, branch_id: house.branch }
  const add = async (table: string, row: object) => {
    const names = Object.keys(row).join(', ')
    // Names just the columns present in the row, so the others keep their defaults;
    // jsonb_populate_record turns each value into its column's type.
    const sql = `insert into ${table} (${names}) select ${names} from jsonb_populate_record(null::${table}, $1) returning id`
    return (await database.run<{ id: string }>(service, sql, [row]))[0]!.id
  }
  const soup = await add('pos_products', { ...place, name: 'Zupa' })
  const small = await add('pos_product_variants', { ...place, pos_product_id: soup, name: 'Mała' })
  const hubrise_connection_id = await add('hubrise_connections', place)
  const item = { hubrise_connection_id, pos_product_id: soup }
  await add('hubrise_catalog_items', { ...item, hubrise_ref: 'whole' })
  await add('hubrise_catalog_items', { ...item, hubrise_ref: 'small', pos_variant_id: small, item_type: 'variant' })
  const onSale = async () =>
    (
      await database.run<{ hubrise_ref: string }>(
        service,
        'select hubrise_ref from hubrise_catalog_items where is_active',
      )
    ).map((row) => row.hubrise_ref)

  const cashier = asked(await makePerson(database, house, { pos: ['pos_can_access_sales'] }))
  const stranger = asked(await makePerson(database, await makeHouse(database), 'admin'))
  await database.exec(`update pos_product_variants set is_active = false where id = '${small}'`)
  const variant = { id: small, branch_id: house.branch }
  // An admin, but of another house: no organization of theirs owns these items, so followTill
  // finds none and returns before it switches anything.
  await followTill('variant', variant, stranger)
  expect(await onSale()).toHaveLength(2)
  await followTill('variant', variant, cashier)
  // 'whole' carries no pos_variant_id, so a variant that is switched off does not match it.
  expect(await onSale()).toEqual(['whole'])

  await database.exec(`update pos_products set is_active = false where id = '${soup}'`)
  await followTill('product', { id: soup, branch_id: house.branch }, cashier)
  expect(await onSale()).toEqual([])
})
