import { afterAll, beforeAll, expect, it } from 'vitest'
import type { Backend } from '#backend/backend'
import { type Claims, service } from '#backend/database/database'
import { functionRoutes } from '#backend/functions/routes'
import type { FunctionContext } from '#backend/functions/serverFunction'
import { testDatabase } from '#backend/testing/database'
import { type House, makeHouse, makePerson } from '#backend/testing/people'
import type { Entry } from '../../payload/entries'
import { acceptDueOrders } from '../acts/acceptDueOrders'
import { answerOrder, inMinutes } from '../acts/answerOrder'
import { aggregatorOf } from '../menu/aggregator'
import { emptyCatalogue } from '../menu/catalogue'
import type { ToldAct } from '../platforms/adapter'
import { signAsStandIn } from '../platforms/reach'
import { callOf, makePlayedOrder } from '../standIn/playedOrder'
import { type PlayedOrder, standInOf } from '../standIn/standIn'
import { fetchCalls } from './fetchCalls'
import { askForOrder } from './askForOrder'

let database: Awaited<ReturnType<typeof testDatabase>>
let backend: Backend
let house: House
let cook: Claims & { uid: string }
let link: string

beforeAll(async () => {
  database = await testDatabase()
  house = await makeHouse(database)
  cook = await makePerson(database, house, { pos: ['pos_can_access_kitchen'] })
  const settings = { publicUrl: 'http://localhost:4700', secret: 'of this test', get: () => null }
  // Only these three members exist; the cast hides that anything else read from the backend is
  // undefined here.
  backend = { database, settings, log: () => {} } as unknown as Backend
  // Orders for the location 'piec' find their way to the branch through this row. Automatic
  // acceptance is on with a delay of one second, which matters once the last test calls
  // acceptDueOrders.
  const [made] = await run<{ id: string }>(
    `insert into hubrise_connections (organization_id, branch_id, connection_status, hubrise_location_id, auto_accept_orders,
       auto_accept_delay_seconds)
     values ('${house.organization}', '${house.branch}', 'connected', 'piec', true, 1) returning id`,
  )
  link = made!.id
  // A fresh asked_at keeps fetchCalls from asking for the orders themselves, until a test sets it
  // back by two hours.
  await run(`insert into hubrise_keys (hubrise_connection_id, access_token, asked_at) values ('${link}', 'key', now())`)
})
// The database is still undefined if the setup failed early, and closing it must not hide that
// failure.
afterAll(() => database?.close())

/**
 * Runs with the service's rights, for setup and for looking at results; what staff do runs under
 * the cook's claims instead.
 */
const run = <Row = Record<string, unknown>>(sql: string) => database.run<Row>(service, sql)

const dishes = [{ ref: 'a', name: 'Diavola', price: 52, quantity: 1 }]

function order(about: Entry = {}): PlayedOrder {
  const played = makePlayedOrder('hubrise', 'piec', dishes)
  played.order = { ...played.order, channel: 'Wolt', ...about }
  standInOf(backend).orders.set(played.id, played)
  return played
}

/**
 * The signature is made over the very bytes that are sent; a given one replaces it, to play a
 * wrong secret.
 */
async function send(call: object, signature?: string) {
  const body = Buffer.from(JSON.stringify(call))
  const headers = { 'x-hubrise-hmac-sha256': signature ?? signAsStandIn(backend, 'hubrise', body) }
  return (await functionRoutes(backend).request('/hubrise-calls', { method: 'POST', headers, body })).status
}

/**
 * Queries run under the cook's claims, so each answer also passes the check of a person with
 * kitchen rights alone.
 */
const answer = ({ id }: PlayedOrder, told: ToldAct) =>
  answerOrder('hubrise', { order_id: id, branch_id: house.branch }, told, {
    backend,
    run: (sql, values) => database.run(cook, sql, values),
    requireUser: () => Promise.resolve(cook.uid),
  } as FunctionContext)

/**
 * Gives undefined while no row exists, which the tests use to show that an order has not arrived.
 */
const kept = async ({ id }: PlayedOrder) =>
  (
    await run(
      `select hubrise_status as state, total_amount::float as total from hubrise_orders where hubrise_order_id = '${id}'`,
    )
  )[0]

it('says that a new order has come, and promises the later of the chosen time and the one that the guest wants', async () => {
  const tomorrow = new Date(Date.now() + 24 * 3600_000).toISOString()
  // The chosen moment exists only in here, so the word 'chosen' stands for it; any other promise
  // is returned as it is.
  const promised = async (about: Entry) => {
    const played = order(about)
    expect(await send(callOf(played))).toBe(200)
    expect([played.state, await kept(played)]).toMatchObject(['received', { state: 'received' }])
    const chosen = inMinutes(10)
    expect(await answer(played, { act: 'accept', readyAt: chosen })).toEqual({ success: true })
    return played.order.confirmed_time === chosen.toISOString() ? 'chosen' : played.order.confirmed_time
  }
  // Against a choice of 10 minutes, tomorrow is later and wins, while 5 minutes is earlier and
  // loses. The third case wants tomorrow too, but delivery_asap makes that wish not count.
  expect(await promised({ expected_time: tomorrow })).toBe(tomorrow)
  expect(await promised({ expected_time: inMinutes(5).toISOString() })).toBe('chosen')
  expect(await promised({ expected_time: tomorrow, delivery_asap: true })).toBe('chosen')
})

it('tells each platform only what it hears: no refusal to Glovo, the one word for "ready", no second time', async () => {
  const glovo = order({ channel: 'Glovo' })
  await send(callOf(glovo))
  const refusal = { success: false, error: 'Glovo nie przyjmuje tego z kasy. Zadzwoń do Glovo.' }
  expect(await answer(glovo, { act: 'deny', reason: 'Lokal zamknięty' })).toEqual(refusal)
  await answer(glovo, { act: 'accept' })
  expect(await answer(glovo, { act: 'cancel', reason: 'OTHER' })).toEqual(refusal)
  expect([glovo.taken, await kept(glovo)]).toMatchObject([['accept'], { state: 'accepted' }])
  // what Glovo has cancelled itself, the till lets go of
  await send(callOf({ ...glovo, state: 'cancelled', changedAt: new Date(Date.now() + 1000) }))
  // The same cancellation that was refused above succeeds now that the order has ended on the
  // platform's side.
  expect(await answer(glovo, { act: 'cancel', reason: 'OTHER' })).toEqual({ success: true })

  const uber = order({ channel: 'Uber Eats', service_type: 'collection' })
  await send(callOf(uber))
  await answer(uber, { act: 'accept', readyAt: inMinutes(60) })
  const promised = uber.order.confirmed_time
  const later = inMinutes(90)
  // The new time counts as a success although the platform keeps its first promise; it is stored
  // in the row only.
  expect(await answer(uber, { act: 'time', readyAt: later })).toEqual({ success: true })
  expect(uber.order.confirmed_time).toBe(promised)
  // This call still carries the old promise of 60 minutes and is dated a second ahead to count as
  // news. It must not overwrite the 90 minutes that staff have set.
  await send(callOf({ ...uber, changedAt: new Date(Date.now() + 1000) }))
  const [own] = await run<{ at: string }>(
    `select confirmed_time as at from hubrise_orders where hubrise_order_id = '${uber.id}'`,
  )
  expect(new Date(own!.at)).toEqual(later)
  expect(await answer(uber, { act: 'ready' })).toEqual({ success: true })
  expect([uber.taken, await kept(uber)]).toMatchObject([['accept', 'ready'], { state: 'awaiting_collection' }])
  // The alias gives the row the shape of the store that askForOrder expects.
  const [store] = await run(`select '${link}' as account, organization_id, branch_id from hubrise_connections`)
  await askForOrder(backend, 'hubrise', store as never, uber.id)
  // Asking the platform again must not set back an order that is already ready.
  expect(await kept(uber)).toMatchObject({ state: 'awaiting_collection' })
})

it('hears the second of two changes within a second', async () => {
  const played = order()
  const changedAt = new Date()
  // Both calls bear the same moment, so an equal time must not be dropped as old: 78 is kept
  // first, then 33 replaces it.
  for (const total of ['78.00 PLN', '33.00 PLN'])
    await send(callOf({ ...played, changedAt, order: { ...played.order, total } }))
  expect(await kept(played)).toMatchObject({ total: 33 })
})

it('fetches what did not reach it, and says when that is for a wrong secret', async () => {
  const { waiting } = standInOf(backend).aggregator
  const error = async () => (await run('select last_error from hubrise_connections'))[0]!.last_error
  const call = callOf(order()) as { id: string; order_id: string }
  // strangers send calls, too: that alone says nothing
  expect(await send({ ...call, id: 'made up' }, 'a'.repeat(64))).toBe(503)
  // The made-up id is not among the waiting calls, so the bad signature leaves no error behind.
  await fetchCalls(backend)
  expect(await error()).toBeNull()

  expect(await send(call, 'a'.repeat(64))).toBe(503)
  // Now the refused call also waits at the platform, which proves that it was genuine and that the
  // secret is the wrong part.
  waiting.set(call.id, call)
  await fetchCalls(backend)
  expect(await kept({ id: call.order_id } as PlayedOrder)).toMatchObject({ state: 'received' })
  // Fetching empties the queue as well as keeping the order and noting the error; a properly
  // signed call then clears the error.
  expect([waiting.size, await error()]).toEqual([0, expect.stringContaining('innym kluczem')])
  await send(callOf(order()))
  expect(await error()).toBeNull()

  // its calls are given up after an hour
  const late = order()
  await fetchCalls(backend)
  expect(await kept(late)).toBeUndefined()
  // With the last asking two hours back, the next fetch looks beyond the waiting calls and finds
  // the order.
  await run(`update hubrise_keys set asked_at = now() - interval '2 hours'`)
  await fetchCalls(backend)
  expect(await kept(late)).toMatchObject({ state: 'received' })
})

it('leaves every catalogue its name, as no two of an account may have the same', async () => {
  const { catalogues } = standInOf(backend).aggregator
  for (const [id, name] of [
    ['lipowa', 'Menu Lipowa'],
    ['krucza', 'Menu Krucza'],
  ]) {
    // Each round points the key at another catalogue and writes an empty menu into it; the name
    // given here must survive that.
    catalogues.set(id!, { name: name! })
    await run(`update hubrise_keys set catalog_id = '${id}'`)
    const menu = { id: link, branch_id: house.branch, organization_id: house.organization, is_connected: true }
    expect(await (await aggregatorOf(backend, menu)).putCatalogue(emptyCatalogue)).toEqual([])
  }
  expect([...catalogues.values()].map(({ name }) => name)).toEqual(['Menu Lipowa', 'Menu Krucza'])
})

it('accepts by itself no order that Uber Eats has ended long ago, and every other', async () => {
  // Earlier tests leave orders in the state 'received', which acceptDueOrders could take up as
  // well.
  await run('delete from hubrise_orders')
  const created_at = new Date(Date.now() - 15 * 60_000).toISOString()
  // Both orders are 15 minutes old and differ in their channel, so only the channel can explain
  // the different outcome.
  const [uber, pyszne] = ['Uber Eats', 'Pyszne.pl'].map((channel) => order({ channel, created_at }))
  for (const played of [uber!, pyszne!]) await send(callOf(played))
  await acceptDueOrders(backend)
  expect([await kept(uber!), await kept(pyszne!)]).toMatchObject([{ state: 'received' }, { state: 'accepted' }])
})
