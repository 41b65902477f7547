import { afterAll, beforeAll, expect, it } from 'vitest'
import type { Backend } from '#backend/backend'
import { type Claims, service } from '#backend/database/database'
import type { FunctionContext } from '#backend/functions/serverFunction'
import { functionRoutes } from '#backend/functions/routes'
import { testDatabase } from '#backend/testing/database'
import { type House, makeHouse, makePerson } from '#backend/testing/people'
import { orderStates, type Platform } from '../../orders/orderStates'
import { answerOrder } from '../acts/answerOrder'
import { settleUnanswered } from '../acts/settleUnanswered'
import { adapters } from '../platforms'
import { fallenThrough, stepOf } from '../platforms/course'
import { signAsStandIn } from '../platforms/reach'
import { callOf, makePlayedOrder, type OtherPlatform } from '../standIn/playedOrder'
import { type PlayedOrder, standInOf } from '../standIn/standIn'

let database: Awaited<ReturnType<typeof testDatabase>>
let house: House
let backend: Backend
let cook: Claims & { uid: string }
// the others are played by stand-ins of their own
const platforms: OtherPlatform[] = ['bolt_food', 'pyszne', 'hubrise']

// Hubrise is linked through a table of its own, the others through delivery_accounts. The store
// 'piec' has to match the one in the played orders, or their calls are refused.
beforeAll(async () => {
  database = await testDatabase()
  house = await makeHouse(database)
  cook = await makePerson(database, house, { pos: ['pos_can_access_kitchen'] })
  const settings = { publicUrl: 'http://localhost:4700', secret: 'of this test', get: () => null }
  backend = { database, settings, log: () => {} } as unknown as Backend
  const place = `'${house.organization}', '${house.branch}'`
  for (const platform of platforms.filter((name) => name !== 'hubrise'))
    await database.exec(`insert into delivery_accounts (organization_id, branch_id, platform, store_id)
      values (${place}, '${platform}', 'piec')`)
  await database.exec(`insert into hubrise_connections (organization_id, branch_id, connection_status, hubrise_location_id)
    values (${place}, 'connected', 'piec')`)
})
afterAll(() => database?.close())

/**
 * Header and route follow from the platform: bolt_food is called at /bolt-food-calls with the
 * header its adapter names. The signature covers the exact bytes sent, unless a test passes a
 * wrong one.
 */
async function call(order: PlayedOrder, { signature, withOrder }: { signature?: string; withOrder?: boolean } = {}) {
  const body = Buffer.from(JSON.stringify(callOf(order, withOrder)))
  const headers = { [adapters[order.platform].signedBy]: signature ?? signAsStandIn(backend, order.platform, body) }
  const name = `${order.platform.replaceAll('_', '-')}-calls`
  return (await functionRoutes(backend).request(`/${name}`, { method: 'POST', headers, body })).status
}

/**
 * No branch is given here, so the order is found by platform and id alone.
 */
const accept = ({ platform, id }: PlayedOrder) =>
  answerOrder(platform, { order_id: id }, { act: 'accept' }, {
    backend,
    run: (sql, values) => database.run(cook, sql, values),
    requireUser: () => Promise.resolve(cook.uid),
  } as FunctionContext)

/**
 * Returns all matching rows and not just the first, so that a test can notice a doubled order or
 * see that none was kept.
 */
const kept = ({ platform, id }: Pick<PlayedOrder, 'platform' | 'id'>) =>
  database.run<{ state: string; accepted: boolean; total: number }>(
    service,
    `select ${adapters[platform].column}_status as state, accepted_at is not null as accepted, total_amount as total
     from ${platform}_orders where ${adapters[platform].column}_order_id::text = $1`,
    [id],
  )

/**
 * Two at 39.90 make the 79.8 that the big test expects as the total of every row.
 */
const dishes = [{ ref: 'a dish that no menu knows', name: 'Diavola', price: 39.9, quantity: 2 }]

/** The guest or the platform ends the order; its call may come later than others. */
function endOrder(order: PlayedOrder): void {
  // Changes the order at the platform without sending a call, so the backend still believes the
  // old state until it is called or asks.
  order.state = fallenThrough(order.platform)[0]!
  order.changedAt = new Date()
}

it('loses no order on a Friday evening and answers none twice, whatever comes twice, late or at the same moment', async () => {
  const { orders, silent } = standInOf(backend)
  const roads: ((order: PlayedOrder) => Promise<unknown>)[] = [
    async (order) => {
      // Three equal calls at once must leave a single row, which can still be accepted.
      await Promise.all([call(order), call(order), call(order)])
      expect(await accept(order)).toEqual({ success: true })
    },
    // two tills at the same moment
    async (order) => {
      await call(order)
      // Exactly one of the three may succeed, whichever comes first.
      const answers = await Promise.all([accept(order), accept(order), accept(order)])
      expect(answers.filter(({ success }) => success)).toHaveLength(1)
    },
    // cancelled, and the restaurant has not heard of it yet
    async (order) => {
      await call(order)
      endOrder(order)
      // The acceptance itself has to discover the end and write it to the row, before the
      // platform's own call arrives below.
      expect(await accept(order)).toEqual({ success: false, error: 'Zamówienie zostało w tym czasie anulowane' })
      expect((await kept(order))[0]).toMatchObject({ state: order.state })
      await call(order)
    },
    // cancelled while it is being accepted
    async (order) => {
      await call(order)
      const answer = accept(order)
      // Yields once, so that the acceptance has started but is not finished when the order ends.
      // Either outcome of it is allowed; only the final state is checked, at the end of the test.
      await Promise.resolve()
      endOrder(order)
      await Promise.all([answer, call(order)])
    },
    // the platform does not answer, and does later
    async (order) => {
      await call(order)
      silent.add(order.id)
      expect(await accept(order)).toMatchObject({ success: false, error: expect.stringContaining('nie odpowiada') })
      expect((await kept(order))[0]).toMatchObject({ state: order.state, accepted: false })
      silent.delete(order.id)
      expect(await accept(order)).toEqual({ success: true })
    },
    // what was true earlier comes last
    async (order) => {
      // The copy is taken before the acceptance and so keeps the early state. Its total of 1 would
      // show up in the final check if this call, dated a minute back, were to win over newer ones.
      const first = { ...order, order: { ...order.order, total: 1 } }
      await call(order)
      await accept(order)
      await call(order)
      await call({ ...first, changedAt: new Date(Date.now() - 60_000) })
    },
    // the end comes first, without the order: the platform is asked for it
    async (order) => {
      endOrder(order)
      silent.add(order.id)
      // The platform cannot be asked yet, and the call is still answered with 200. Hubrise is left
      // out of this step.
      if (order.platform !== 'hubrise') expect(await call(order, { withOrder: false })).toBe(200)
      silent.delete(order.id)
      expect(await call(order, { withOrder: false })).toBe(200)
      // An older call that shows the order as pending must not open it again after its end.
      await call({ ...order, state: orderStates[order.platform].pending[0]!, changedAt: new Date(Date.now() - 60_000) })
    },
  ]

  // Platforms alternate by index, while the road changes after every three orders, so each road is
  // taken by all three platforms. Order 4 is one of Pyszne's on the second road; with seven roads,
  // order 21 starts again at the first.
  const evening = Array.from({ length: 200 }, (_, index) =>
    makePlayedOrder(platforms[index % platforms.length]!, 'piec', dishes),
  )
  for (const order of evening) orders.set(order.id, order)
  // The 200 orders run at the same time, so they also compete with each other for the database.
  await Promise.all(evening.map((order, index) => roads[Math.floor(index / platforms.length) % roads.length]!(order)))

  for (const order of evening) {
    const rows = await kept(order)
    expect(rows, order.platform).toHaveLength(1)
    expect(rows[0], `${order.platform} after ${order.taken.join()}`).toMatchObject({ state: order.state, total: 79.8 })
    // None is fine too, as some orders end before anybody accepts them; a second acceptance is
    // not.
    expect(order.taken.filter((act) => act === 'accept').length).toBeLessThan(2)
  }
})

it('believes no call that is not signed, and none for a restaurant that is not linked', async () => {
  for (const platform of platforms) {
    const order = makePlayedOrder(platform, 'piec', dishes)
    expect(await call(order, { signature: 'a'.repeat(64) })).toBe(503)
    // This call is signed correctly and fails for its store alone. It gets the same 503 as the
    // wrongly signed one, and neither leaves a row.
    expect(await call({ ...order, store: 'elsewhere' })).toBe(503)
    expect(await kept(order)).toHaveLength(0)
  }
})

it('knows how far an order is in each state of each platform, and keeps one in a state that is new to it', async () => {
  // Walks through the states of all platforms with an adapter, so a state added to orderStates
  // without a step in the course fails here.
  for (const platform of Object.keys(adapters) as Platform[])
    for (const state of Object.values<string[]>(orderStates[platform]).flat())
      expect(stepOf(platform, state), `${platform} ${state}`).toBeGreaterThanOrEqual(0)
  const order = makePlayedOrder('pyszne', 'piec', dishes)
  expect(await call({ ...order, state: 'handed to a drone' })).toBe(200)
  // The unknown word itself is not stored: the row gets one of the pending states, so staff still
  // see an order to answer.
  expect(orderStates.pyszne.pending).toContain((await kept(order))[0]!.state)
})

it("keeps an order whose guest's words were cut in the middle of a sign", async () => {
  for (const platform of platforms) {
    // The emoji takes two UTF-16 units, and slicing one off leaves half a pair, which has no valid
    // UTF-8 form. The zero character is added because Postgres refuses it in text.
    const order = makePlayedOrder(platform, 'piec', [{ ...dishes[0]!, name: 'Zupa 🍲'.slice(0, -1) + '\0' }])
    expect(await call(order)).toBe(200)
    expect(await kept(order)).toHaveLength(1)
  }
})

it('finds out what became of an order that nobody answered, and waits for none longer than a day', async () => {
  const { orders } = standInOf(backend)
  for (const platform of platforms) {
    // Ages in minutes: 20 is past the quarter of an hour after which the platform is asked, 1500
    // is past the 1440 of a day, and 5 is too young for either.
    const [called, forgotten, fresh] = [20, 1500, 5].map((age) => ({
      age,
      ...makePlayedOrder(platform, 'piec', dishes),
    }))
    orders.set(fresh!.id, fresh!)
    for (const order of [called!, forgotten!, fresh!]) {
      await call(order)
      // The row gets its age after the call, since the call is what creates it.
      await database.exec(`update ${platform}_orders set created_at = now() - interval '${order.age} minutes'
        where ${adapters[platform].column}_order_id::text = '${order.id}'`)
    }
    // Ends after its call was kept, so the row is still pending and only asking the platform can
    // reveal the end.
    endOrder(called!)
    orders.set(called!.id, called!)
    await settleUnanswered(backend)
    const states = await Promise.all([called!, forgotten!, fresh!].map(async (order) => (await kept(order))[0]!.state))
    // The first order takes the state the platform reports, the second is closed as cancelled, and
    // the third stays as it was.
    expect(states).toEqual([called!.state, adapters[platform].states.cancel, fresh!.state])
  }
})
