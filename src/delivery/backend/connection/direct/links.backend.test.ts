/*
 * Checks how a branch is linked to delivery platforms directly, without the aggregator, and how it
 * is paused there. Each request goes through the `delivery-links` route, and played platforms give
 * consent, take orders or fail on demand. The cases share one database and build on each other:
 * the Wolt link of the first is counted in the second, and the pause at the end needs the Glovo
 * shop entered before it.
 */
import { afterAll, beforeAll, expect, it } from 'vitest'
import { signAccessToken } from '#backend/auth/tokens'
import type { Backend } from '#backend/backend'
import { service } from '#backend/database/database'
import { functionRoutes } from '#backend/functions/routes'
import { testDatabase } from '#backend/testing/database'
import { type House, makeHouse, makePerson } from '#backend/testing/people'
import { playedPlatform } from '../../standins'

type Person = Awaited<ReturnType<typeof makePerson>>

let database: Awaited<ReturnType<typeof testDatabase>>
let backend: Backend
let house: House
let other: House
let owner: Person
let cook: Person
let stranger: Person
let operator: Person

beforeAll(async () => {
  database = await testDatabase()
  house = await makeHouse(database)
  other = await makeHouse(database, 'Bistro')
  owner = await makePerson(database, house, 'admin')
  cook = await makePerson(database, house, { pos: ['pos_can_access_kitchen'] })
  stranger = await makePerson(database, other, 'admin')
  // Comes from a third house, so only the role set below lets him act on this branch.
  operator = await makePerson(database, await makeHouse(database, 'Kelmora'), 'admin')
  await database.exec(`update user_roles set role = 'super_admin' where user_id = '${operator.uid}'`)
  const settings = { publicUrl: 'http://localhost:4700', port: 4700, secret: 'of this test', get: () => null }
  backend = { database, settings, log: () => {} } as unknown as Backend
})
afterAll(() => database?.close())

/**
 * The branch is that of `house` unless another is given, so a stranger who names none is asking
 * about somebody else's.
 */
async function ask(person: Person, action: string, more: object = {}, branch = house.branch) {
  const token = await signAccessToken(backend, person.uid, person.sid, 60)
  const answer = await functionRoutes(backend).request('/delivery-links', {
    method: 'POST',
    headers: { authorization: `Bearer ${token}` },
    body: JSON.stringify({ action, branch_id: branch, ...more }),
  })
  return { status: answer.status, body: (await answer.json()) as Record<string, string> }
}

/**
 * Counts active links only, so one that has been ended drops out.
 */
const linked = () =>
  database.run(service, 'select platform, store_id, branch_id from delivery_accounts where is_active order by platform')

/** The owner agrees on the platform's page; gives what his browser comes back with. */
async function agree(person: Person, platform: 'wolt' | 'uber_eats', restaurants: string[], branch = house.branch) {
  // Goes the whole way of a sign-in: `begin` gives the platform's address, the played platform
  // agrees for the restaurants named, and code and state are read from the address it sends the
  // browser back to.
  const { body } = await ask(person, 'begin', { platform }, branch)
  const back = new URL(playedPlatform(backend, platform).consent(body.auth_url!, ...restaurants)).searchParams
  return { code: back.get('code'), state: back.get('state') }
}

it('links a restaurant for which its owner has agreed, and nobody else’s', async () => {
  expect((await ask(cook, 'begin', { platform: 'wolt' })).status).toBe(403)
  expect((await ask(stranger, 'begin', { platform: 'wolt' })).status).toBe(403)

  // who gets somebody to agree to a link that he began himself has no use of it
  const lure = await agree(stranger, 'wolt', ['piec'], other.branch)
  // The state belongs to the person who began, so the owner cannot finish what the stranger
  // started, and nothing is linked.
  expect((await ask(owner, 'finish', lure)).status).toBe(400)
  expect(await linked()).toEqual([])

  const answer = await agree(owner, 'wolt', ['piec'])
  expect((await ask(owner, 'finish', answer)).body).toEqual({ restaurant: 'piec' })
  // An answer counts once, even for the person it belongs to.
  expect((await ask(owner, 'finish', answer)).status).toBe(400)
  // the same restaurant is in one place at a time
  expect((await ask(stranger, 'finish', await agree(stranger, 'wolt', ['piec'], other.branch))).status).toBe(409)
  expect(await linked()).toEqual([{ platform: 'wolt', store_id: 'piec', branch_id: house.branch }])

  const [{ credentials }] = (await database.run(service, 'select credentials from delivery_accounts')) as [
    { credentials: { refresh_token: string } },
  ]
  // The token is kept in sealed form, not as the platform gave it.
  expect(credentials.refresh_token).toMatch(/^sealed:/)
})

it('lets an owner of several restaurants at Uber Eats choose, and tells the platform who answers their orders', async () => {
  const { state, code } = await agree(owner, 'uber_eats', ['rynek', 'dworzec'])
  // One restaurant is linked by `finish` itself, as above. With two it only lists them, and the
  // state stays good for `choose`.
  const { body } = await ask(owner, 'finish', { state, code })
  expect(body.restaurants).toEqual([
    { id: 'rynek', name: 'rynek' },
    { id: 'dworzec', name: 'dworzec' },
  ])
  // Sent by the stranger with the owner's state, for a restaurant that was not in the list; the
  // refusal leaves the owner's choice open.
  const foreign = { state, restaurant: { id: 'piec', name: 'piec' } }
  expect((await ask(stranger, 'choose', foreign)).status).toBe(400)
  expect((await ask(owner, 'choose', { state, restaurant: { id: 'dworzec', name: 'dworzec' } })).status).toBe(200)
  expect(await linked()).toContainEqual({ platform: 'uber_eats', store_id: 'dworzec', branch_id: house.branch })
  // An order placed at the chosen restaurant reaches OFFERED, so the platform has learned who
  // answers for it.
  const order = await playedPlatform(backend, 'uber_eats').place({ shop: 'dworzec', dishes: [] })
  expect(order.state).toBe('OFFERED')

  // orders would go on coming to where nobody takes them any more
  const platform = playedPlatform(backend, 'uber_eats')
  // While the platform cannot be told, ending fails with 502 and the link is kept: still two, Wolt
  // and Uber Eats. Once it answers, the same request leaves one.
  platform.mood = 'down'
  expect((await ask(owner, 'end', { platform: 'uber_eats' })).status).toBe(502)
  expect(await linked()).toHaveLength(2)
  platform.mood = 'well'
  expect((await ask(owner, 'end', { platform: 'uber_eats' })).status).toBe(200)
  expect(await linked()).toHaveLength(1)
})

it('has the shop at Glovo entered by the operator alone, whose one key opens all of them', async () => {
  // Even the owner of the branch may not enter a shop, though he may link the other platforms
  // himself.
  expect((await ask(owner, 'enter', { store_id: 'piec-glovo' })).status).toBe(403)
  expect((await ask(operator, 'enter', { store_id: 'piec-glovo' })).status).toBe(200)
  const { links } = (await ask(cook, 'list')).body as unknown as { links: object[] }
  // The cook may read the list, and a fresh link is neither refused nor paused.
  expect(links).toContainEqual({ platform: 'glovo', restaurant: 'piec-glovo', is_refused: false, paused_until: null })
  expect((await ask(stranger, 'list')).status).toBe(403)
})

it('pauses the branch at platforms to which it is linked without the aggregator', async () => {
  const order = { shop: 'piec-glovo', dishes: [] }
  const paused = async () => {
    const { links } = (await ask(cook, 'list')).body as unknown as { links: { paused_until: string | null }[] }
    // One paused link is enough for true, so false after the resume means that none is left
    // paused.
    return links.some(({ paused_until }) => paused_until)
  }
  expect((await ask(stranger, 'pause', { duration_minutes: 30 })).status).toBe(403)
  expect((await ask(cook, 'pause', { duration_minutes: 30 })).status).toBe(200)
  // The platform itself turns the order away, so the pause has gone further than our own rows.
  await expect(playedPlatform(backend, 'glovo').place(order)).rejects.toThrow('takes no orders')
  expect(await paused()).toBe(true)
  expect((await ask(cook, 'resume')).status).toBe(200)
  expect(await paused()).toBe(false)
  // Needs no expectation: if the platform were still paused, this would throw and fail the case.
  await playedPlatform(backend, 'glovo').place(order)
})
