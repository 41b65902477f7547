/*
 * Checks the helpers for houses and people against the access functions of the real schema, by
 * running one query with the claims of three people from two houses.
 */
import { afterAll, beforeAll, expect, it } from 'vitest'
import { testDatabase, type TestDatabase } from './database'
import { makeHouse, makePerson } from './people'

let database: TestDatabase
beforeAll(async () => {
  database = await testDatabase()
})
afterAll(() => database?.close())

it('makes people who may what they are given, in their own house', async () => {
  const [one, other] = [await makeHouse(database), await makeHouse(database)]
  const admin = await makePerson(database, one, 'admin')
  const waiter = await makePerson(database, one, { pos: ['pos_can_access_sales'] })
  const rights = `select access.orgs() as orgs, access.admin_orgs() as admin, access.orgs_with('pos', 'pos_can_access_sales') as sells,
    access.branches('pos') as branches`
  // What the administrator and the waiter have in common; they differ in admin alone.
  const all = { orgs: [one.organization], sells: [one.organization], branches: [one.branch] }
  expect(await database.run(admin, rights)).toEqual([{ ...all, admin: [one.organization] }])
  expect(await database.run(waiter, rights)).toEqual([{ ...all, admin: [] }])
  // Without any module the person still belongs to the house and its branch, but may not sell.
  expect(await database.run(await makePerson(database, other, {}), rights)).toEqual([
    { orgs: [other.organization], admin: [], sells: [], branches: [other.branch] },
  ])
})
