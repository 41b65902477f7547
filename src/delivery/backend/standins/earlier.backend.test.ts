/*
 * Checks that a played Wolt answers for orders it has no memory of, by reading them back from the
 * database. Three orders are written straight into the tables, a fresh set of platforms is made on
 * that database, and the answers to accepting and reading them are compared.
 */
import { afterAll, beforeAll, expect, it } from 'vitest'
import type { Backend } from '#backend/backend'
import { service } from '#backend/database/database'
import { testDatabase } from '#backend/testing/database'
import { type House, makeHouse } from '#backend/testing/people'
import { makePlatforms } from './index'

let database: Awaited<ReturnType<typeof testDatabase>>
let house: House
beforeAll(async () => {
  database = await testDatabase()
  house = await makeHouse(database)
})
// The optional call keeps the clean-up from failing as well when the database could not be made.
afterAll(() => database?.close())

it('still knows the orders that it sent before the server was started anew', async () => {
  // Three pieces at 3000 make the 9000 expected as the basket's total below.
  const payload = { items: [{ id: 'burger', name: 'Burger', price: 3000, quantity: 3 }] }
  // Each state serves as the order's id too, so the paths below say which state is being asked
  // for.
  await database.run(
    service,
    `with account as (
       insert into delivery_accounts (organization_id, branch_id, platform, store_id) values ($1, $2, 'wolt', 'burgers') returning id
     )
     insert into wolt_orders (organization_id, branch_id, wolt_credentials_id, wolt_order_id, wolt_display_id, wolt_status,
       order_type, raw_webhook_payload)
     select $1, $2, account.id, state, '118', state, 'takeaway', $3
     from account, unnest('{fetched,production,delivered}'::text[]) state`,
    [house.organization, house.branch, payload],
  )
  // Made after the rows were written and given nothing but the database, so what it knows of these
  // orders must come from there.
  const { wolt } = makePlatforms('http://restaurant', { database } as unknown as Backend)
  const headers = { authorization: `Bearer ${wolt.link('burgers').access_token}` }
  const ask = (path: string, method = 'GET') =>
    wolt.answer(`https://pos-integration-service.wolt.com${path}`, { method, headers })
  const accept = async (id: string) => (await ask(`/orders/${id}/accept`, 'PUT')).status
  const states = ['fetched', 'production', 'delivered', 'unknown']
  // A fetched order still waits and can be accepted; one in production has been answered, a
  // delivered one is over, and 'unknown' has no row.
  expect(await Promise.all(states.map(accept))).toEqual([202, 409, 409, 404])
  expect(await (await ask('/v2/orders/delivered')).json()).toMatchObject({
    order_number: '118',
    order_status: 'delivered',
    delivery: { type: 'takeaway' },
    basket_price: { total: { amount: 9000 } },
    items: [{ pos_id: 'burger', count: 3 }],
  })
})
