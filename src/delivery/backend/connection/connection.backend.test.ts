import { afterAll, beforeAll, expect, it } from 'vitest'
import { signAccessToken } from '#backend/auth/tokens'
import type { Backend } from '#backend/backend'
import { service } from '#backend/database/database'
import { functionRoutes } from '#backend/functions/routes'
import { testDatabase } from '#backend/testing/database'
import { type House, makeHouse, makePerson } from '#backend/testing/people'
import { signAsStandIn } from '../platforms/reach'
import { makePlayedOrder } from '../standIn/playedOrder'
import { standInOf } from '../standIn/standIn'
import clock from '../jobs/delivery-clock'
import failingLinks from '../jobs/failing-delivery-links'

let database: Awaited<ReturnType<typeof testDatabase>>
let backend: Backend
let house: House
let cook: Person
let operator: Person
type Person = Awaited<ReturnType<typeof makePerson>>

beforeAll(async () => {
  database = await testDatabase()
  house = await makeHouse(database)
  cook = await makePerson(database, house, { pos: ['pos_can_access_kitchen'] })
  const settings = { publicUrl: 'http://localhost:4700', secret: 'of this test', get: () => null }
  // Only these three fields exist behind the cast: a function that comes to read another one finds
  // undefined here.
  backend = { database, settings, log: () => {} } as unknown as Backend
  const office = await makeHouse(database, 'Kelmora')
  operator = await makePerson(database, office, 'admin')
  // The operator belongs to a house of his own, so his rights over the branch come from this role
  // and not from being on its staff.
  await database.exec(`update user_roles set role = 'super_admin' where user_id = '${operator.uid}'`)
})
afterAll(() => database?.close())

/**
 * Without a person the request carries no authorization header at all, as when a browser comes
 * back from the aggregator's page.
 */
async function ask(person: Person | null, name: string, body: object) {
  const token = person && (await signAccessToken(backend, person.uid, person.sid, 60))
  const answer = await functionRoutes(backend).request(`/${name}`, {
    method: 'POST',
    headers: token ? { authorization: `Bearer ${token}` } : {},
    body: JSON.stringify(body),
  })
  return { status: answer.status, body: (await answer.json()) as Record<string, string> }
}
/**
 * Gives the status alone. `more` is spread last, so it could replace even the branch.
 */
const manage = async (action: string, more = {}, person = cook) =>
  (await ask(person, 'hubrise-manage', { action, branch_id: house.branch, ...more })).status

/**
 * Takes no parameters: the cases write their values into the SQL text.
 */
const run = <Row = Record<string, unknown>>(sql: string) => database.run<Row>(service, sql)
/**
 * Names no branch and takes the first row, so the cases count on a single connection being there.
 */
const link = async () => (await run('select * from hubrise_connections'))[0]
/**
 * One round of the clock job, due now. Cases move the times in the rows instead of waiting for
 * them.
 */
const tick = () => clock.work({ backend, run, due: new Date() })

it('links a branch by the operator alone, with an answer of the aggregator that counts once', async () => {
  const branch_id = house.branch
  expect((await ask(cook, 'hubrise-oauth', { action: 'initiate', branch_id })).status).toBe(403)
  const begun = await ask(operator, 'hubrise-oauth', { action: 'initiate', branch_id })
  const state = new URL(begun.body.auth_url!).searchParams.get('state')
  // The callback names neither a person nor a branch: the state is what ties it to the sign-in
  // that the operator began. It is used up by the first answer, so the same one gets 400 the
  // second time.
  const answer = { action: 'callback', code: 'played', state }
  expect((await ask(null, 'hubrise-oauth', answer)).body).toHaveProperty('location_name')
  expect((await ask(null, 'hubrise-oauth', answer)).status).toBe(400)
  expect(await link()).toMatchObject({ branch_id, connection_status: 'connected', callback_url: expect.any(String) })
})

it('links no branch to a catalogue that another one sends its menu to', async () => {
  const [other] = await run<{ id: string }>(
    `insert into branches (organization_id, name) values ('${house.organization}', 'Druga') returning id`,
  )
  // Begins anew each time, because a state cannot be used twice.
  const signIn = async () => {
    const begun = await ask(operator, 'hubrise-oauth', { action: 'initiate', branch_id: other!.id })
    const state = new URL(begun.body.auth_url!).searchParams.get('state')
    return ask(null, 'hubrise-oauth', { action: 'callback', code: 'played', state })
  }
  const [{ catalog_id }] = (await run<{ catalog_id: string }>('select catalog_id from hubrise_keys')) as [
    { catalog_id: string },
  ]
  await run(`update hubrise_keys set catalog_id = 'stand-in-${other!.id.slice(0, 8)}'`)
  const refused = await signIn()
  expect([refused.status, JSON.stringify(refused.body)]).toEqual([409, expect.stringContaining('katalog')])
  // With the old catalogue back the same sign-in succeeds, which shows that the collision alone
  // was the reason for the 409.
  await run(`update hubrise_keys set catalog_id = '${catalog_id}'`)
  expect((await signIn()).status).toBe(200)
  await run(`delete from branches where id = '${other!.id}'`)
})

it('pauses and slows a branch down, and ends both by the clock', async () => {
  const stranger = await makePerson(database, await makeHouse(database), 'admin')
  // An admin of another house gets 404 here, not 403.
  expect(await manage('pause_ordering', {}, stranger)).toBe(404)
  expect(await manage('set_busy', { extra_minutes: 15, duration_minutes: 30 })).toBe(200)
  expect(await manage('pause_ordering')).toBe(200)
  // A pause without a duration has no end, so `busy_until` is null although slow mode was to last
  // 30 minutes; the tick after it must not end such a pause.
  expect(await link()).toMatchObject({ ordering_activated: false, busy_until: null, busy_mode: true })
  await tick()
  expect(await link()).toMatchObject({ ordering_activated: false })
  expect(await manage('resume_ordering')).toBe(200)
  // slow mode was on before the pause and has its own end
  expect(await link()).toMatchObject({ ordering_activated: true, busy_mode: true, busy_until: expect.any(String) })

  expect(await manage('pause_ordering', { duration_minutes: 5 })).toBe(200)
  // Both ends are due at once: `busy_until` holds that of the pause, `slow_until` that of slow
  // mode while the pause lasts.
  await run(`update hubrise_connections set busy_until = now(), slow_until = now()`)
  await tick()
  expect(await link()).toMatchObject({ ordering_activated: true, busy_mode: false, busy_until: null })
  const log = await run('select action, source from hubrise_status_log order by created_at')
  // Five entries: the refused stranger and the first tick leave none, and the last tick writes a
  // single one for ending both the pause and slow mode.
  expect(log.map(({ action }) => action)).toEqual(['busy', 'paused', 'resumed', 'paused', 'resumed'])
  expect(log.at(-1)).toMatchObject({ source: 'clock' })
})

it('sends no opening hours that platforms refuse, and names the day', async () => {
  const refusal = async (opening_hours: object) =>
    JSON.stringify(
      (await ask(cook, 'hubrise-manage', { action: 'update_settings', branch_id: house.branch, opening_hours })).body,
    )
  const slot = (from: string, to: string) => ({ from, to })
  // Refused are an end at 24:00, slots that overlap (15:00 lies before 16:00) and a week without
  // one open slot. Slots past midnight or out of order pass, and the empty object is the answer to
  // hours that were saved.
  expect(await refusal({ friday: [slot('12:00', '24:00')] })).toContain('Piątek: popraw godziny 12:00–24:00')
  expect(await refusal({ sunday: [slot('12:00', '16:00'), slot('15:00', '20:00')] })).toContain('Niedziela')
  expect(await refusal({ monday: [] })).toContain('choć jednego dnia')
  expect(await refusal({ saturday: [slot('18:00', '02:00'), slot('12:00', '16:00')] })).toBe('{}')
})

it('saves no setting but those that staff may change', async () => {
  const friday = { friday: [{ from: '12:00', to: '23:00' }] }
  // A field that staff may not change is passed over, not refused: the answer is 200 and the
  // status stays as it was. Hours of a wrong shape get 400 and leave the saved ones alone.
  expect(await manage('update_settings', { opening_hours: friday, connection_status: 'lost' })).toBe(200)
  expect(await manage('update_settings', { opening_hours: { friday: 'always' } })).toBe(400)
  expect(await link()).toMatchObject({ connection_status: 'connected', opening_hours: friday })
})

it('accepts the orders of a branch that wants it, once they have waited, with nobody at a screen', async () => {
  await manage('update_settings', { auto_accept_orders: true, auto_accept_delay_seconds: 30 })
  const { id, organization_id, branch_id } = (await link()) as Record<string, string>
  // With a delay of 30 seconds the order aged 10 still waits and the one aged 40 is due.
  const orders = [10, 40].map((age) => ({ age, ...makePlayedOrder('hubrise', 'piec', []) }))
  for (const order of orders) {
    standInOf(backend).orders.set(order.id, order)
    await run(`insert into hubrise_orders (organization_id, branch_id, hubrise_connection_id, hubrise_order_id, created_at)
      values ('${organization_id}', '${branch_id}', '${id}', '${order.id}', now() - interval '${order.age} seconds')`)
  }
  // The second round must not accept again what the first one did: `taken` below holds one entry.
  await tick()
  await tick()
  const kept = await run(
    'select hubrise_status, confirmed_time is null as open from hubrise_orders order by created_at',
  )
  // Sorted by creation, the older order comes first here, though it is second in `orders`.
  expect(kept).toEqual([
    { hubrise_status: 'accepted', open: false },
    { hubrise_status: 'new', open: true },
  ])
  expect(orders[1]!.taken).toEqual(['accept'])
})

it('hears what is paused at the platforms themselves, and nothing that has been changed since', async () => {
  const { hubrise_location_id: location_id } = (await link()) as Record<string, string>
  const hear = async (mode: string, created_at: Date) => {
    const body = Buffer.from(JSON.stringify({ location_id, created_at, new_state: { order_acceptance: { mode } } }))
    // The signature covers the bytes of the body, so the same buffer is signed and sent.
    const headers = { 'x-hubrise-hmac-sha256': signAsStandIn(backend, 'hubrise', body) }
    await functionRoutes(backend).request('/hubrise-calls', { method: 'POST', headers, body })
    return ((await link()) as { ordering_activated: boolean }).ordering_activated
  }
  expect(await hear('paused', new Date())).toBe(false)
  expect(await manage('resume_ordering')).toBe(200)
  // This pause is dated a minute back, before the resume just made, so ordering stays on.
  expect(await hear('paused', new Date(Date.now() - 60_000))).toBe(true)
})

it('says that the link fails until the aggregator answers again', async () => {
  const { get } = backend.settings
  // Nothing is expected to listen at this address, so the request fails. The branch then stays
  // open, since the aggregator never heard of the pause.
  backend.settings.get = (name) => (name === 'HUBRISE_API_URL' ? 'http://127.0.0.1:9' : null)
  expect(await manage('pause_ordering')).toBe(502)
  expect(await link()).toMatchObject({ ordering_activated: true, last_failed_at: expect.any(String) })
  // Has to come before the job, which asks the aggregator again and clears the failure only when
  // it gets an answer.
  backend.settings.get = get
  await failingLinks.work({ backend, run, due: new Date() })
  expect(await link()).toMatchObject({ last_failed_at: null, last_failed_reason: null })
})
