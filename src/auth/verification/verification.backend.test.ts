/*
 * These tests run the client's verification modules against the backend application inside one
 * process, on a test database. Stubbed browser globals carry the traffic: fetch hands each request
 * straight to the server, and the two storages hold the session and what the tab remembers. The
 * stubs must stand before the client modules load, so the tests import those modules dynamically.
 * The database, the house and the storages are shared by the tests, while each test gets a new
 * person who is already signed in.
 */
import { randomUUID } from 'node:crypto'
import { afterAll, beforeAll, beforeEach, expect, it, vi } from 'vitest'
import { createApplication } from '#backend/application'
import { signAccessToken } from '#backend/auth/tokens'
import type { Backend } from '#backend/backend'
import { readSettings } from '#backend/settings'
import { testDatabase } from '#backend/testing/database'
import { type House, makeHouse, makePerson } from '#backend/testing/people'
import type { DeviceInfo } from './device/fingerprint'

const origin = 'http://localhost:4700'
const till = 'a1b2c3d4e5f6'
let database: Awaited<ReturnType<typeof testDatabase>>
let backend: Backend
let house: House
let person: Awaited<ReturnType<typeof makePerson>>

/**
 * A missing key gives null, as in a browser, and not the undefined of a Map.
 */
function storage(): Pick<Storage, 'getItem' | 'setItem' | 'removeItem'> {
  const kept = new Map<string, string>()
  return {
    getItem: (key) => kept.get(key) ?? null,
    setItem: (key, value) => void kept.set(key, value),
    removeItem: (key) => void kept.delete(key),
  }
}

/** The application's own client speaks for this sign-in session. */
async function speakFor(uid: string, sid: string) {
  // The tokens go straight into the storage without a sign-in, so one more call is enough to
  // switch to another session of the same person.
  const session = { access_token: await signAccessToken(backend, uid, sid), refresh_token: 'x', expires_in: 3600 }
  localStorage.setItem('kelmora-session-localhost-tokens', JSON.stringify({ ...session, received_at: Date.now() }))
}

beforeAll(async () => {
  database = await testDatabase()
  backend = { database, settings: readSettings({ DATA_FOLDER: '/tmp', SECRET: randomUUID() }), log: () => {} }
  const server = createApplication(backend)
  vi.stubGlobal('window', { location: new URL(`${origin}/dashboard`), addEventListener: () => {} })
  vi.stubGlobal('localStorage', storage())
  vi.stubGlobal('sessionStorage', storage())
  vi.stubGlobal('fetch', (address: string, init: RequestInit) => server.request(address.slice(origin.length), init))
  house = await makeHouse(database)
  await database.exec(`insert into registered_devices (organization_id, branch_id, device_token, device_name)
    values ('${house.organization}', '${house.branch}', '${till}', 'Kasa')`)
})
// The question mark covers a setup that failed before there was a database; otherwise this hook
// would add a second error.
afterAll(async () => {
  vi.unstubAllGlobals()
  await database?.close()
})
beforeEach(async () => {
  person = await makePerson(database, house, {})
  // The browser is named so that the session opened as 'second' in the first test differs from
  // this one.
  await database.exec(`update auth.sessions set browser = 'first' where id = '${person.sid}';
    update profiles set require_device_code_for_login = true where id = '${person.uid}'`)
  await speakFor(person.uid, person.sid)
})

it('takes over a verification while the backend holds it, and for no other sign-in', async () => {
  const { backendClient } = await import('@/core/client/backendClient')
  const { isVerifiedHere, restoreVerification } = await import('./verifiedSession')
  const restore = () => restoreVerification(person.uid, till)
  expect(await restore()).toBeNull()
  // The backend now holds a verification, but the tab learns of it only through
  // restoreVerification, hence the false on the next line and the true after the restore.
  await backendClient.call('check_device_trust', { p_device_token: till })
  expect(isVerifiedHere(person.uid)).toBe(false)
  expect(await restore()).toBe('trusted_device')
  expect(isVerifiedHere(person.uid)).toBe(true)

  // User and device token stay the same and only the sign-in changes, so the null must come from
  // the sign-in.
  const other = randomUUID()
  await database.exec(`insert into auth.sessions (id, user_id, opened_by, browser, code_passed_at)
    values ('${other}', '${person.uid}', 'password', 'second', now())`)
  await speakFor(person.uid, other)
  expect(await restore()).toBeNull()

  // Back in the first session, the expiry is the only difference from the restore that succeeded.
  await speakFor(person.uid, person.sid)
  await database.exec(`update verified_sessions set expires_at = now() - interval '1 second'`)
  expect(await restore()).toBeNull()
})

it('takes no device of one company for the device of another', async () => {
  const own = await makeHouse(database, 'Bistro')
  // The person joins the second company as well, so a missing membership cannot explain the
  // refusal. The sign-in is located at the house's branch, where the till is registered and the
  // phone is not.
  await database.exec(`
    insert into organization_members (user_id, organization_id) values ('${person.uid}', '${own.organization}');
    insert into registered_devices (organization_id, branch_id, device_token)
      values ('${own.organization}', '${own.branch}', 'phone');
    update auth.sessions set located_at = now(), located_branch = '${house.branch}' where id = '${person.sid}'`)
  const verify = (organization: string, device: string) =>
    database.run(
      { ...person, organization },
      `select create_verified_session('gps_and_device', '${device}', 'in_location', 24)`,
    )
  await expect(verify(own.organization, 'phone')).rejects.toMatchObject({ code: '42501' })
  await expect(verify(house.organization, till)).resolves.toHaveLength(1)
})

it('knows the browsers from which somebody clocks in, for each organisation', async () => {
  const { compareWithLast, register } = await import('./device/knownBrowsers')
  const info = { userAgent: 'a tablet', colorDepth: 24 } as DeviceInfo
  // Both share one info, so only the hash can tell them apart.
  const [tablet, phone] = [
    { hash: 'a'.repeat(64), info },
    { hash: 'fb00000000000001', info },
  ]
  const { uid } = person
  const { organization, branch } = house
  const id = await register(tablet, uid, organization)
  expect(await register(tablet, uid, organization)).toBe(id)
  expect(await register(phone, uid, organization)).not.toBe(id)
  // The same browser and person are refused for an organization that the person does not belong
  // to.
  await expect(register(tablet, uid, (await makeHouse(database)).organization)).rejects.toMatchObject({ code: '42501' })

  // Registering a browser is not clocking in: without a timesheet there is nothing to compare
  // with, and that counts as unchanged.
  expect(await compareWithLast(phone, uid, organization)).toEqual({ changed: false, lastDeviceId: null })
  // The later entry has no fingerprint. The tablet of the older one is still expected as the last
  // device, so entries without a browser must be passed over.
  await database.exec(`insert into timesheets (organization_id, branch_id, user_id, clock_in, clock_out, device_fingerprint_id)
    values ('${organization}', '${branch}', '${uid}', now() - interval '9 hours', now() - interval '1 hour', '${id}'),
      ('${organization}', '${branch}', '${uid}', now() - interval '30 minutes', now(), null)`)
  expect(await compareWithLast(phone, uid, organization)).toEqual({ changed: true, lastDeviceId: id })
  expect(await compareWithLast(tablet, uid, organization)).toEqual({ changed: false, lastDeviceId: id })
})
