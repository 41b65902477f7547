import { mkdtempSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { afterAll, beforeAll, expect, it } from 'vitest'
import { createApplication } from '#backend/application'
import { signAccessToken } from '#backend/auth/tokens'
import type { Backend } from '#backend/backend'
import type { Claims } from '#backend/database/database'
import { readSettings } from '#backend/settings'
import { type TestDatabase, testDatabase } from '#backend/testing/database'
import { type House, makeHouse, makePerson } from '#backend/testing/people'
import { isPasswordValid } from '@/auth/passwordRules'
import { createClient } from '@/core/client/client'
import { createInvoke } from '@/core/client/functions'

/**
 * The folder is made while the module loads, so it exists before the first hook reads its path.
 */
const folder = mkdtempSync(join(tmpdir(), 'kelmora-terminals-'))
const url = 'http://backend'
let database: TestDatabase
let backend: Backend
let house: House
beforeAll(async () => {
  database = await testDatabase()
  // Tokens are signed and requests are served from this one object, so both go by the same
  // settings.
  backend = { database, settings: readSettings({ DATA_FOLDER: folder, SECRET: 'secret' }), log: () => {} }
  house = await makeHouse(database)
})
afterAll(async () => {
  // The question mark matters when the database could not be started: the folder is still removed
  // then.
  await database?.close()
  rmSync(folder, { recursive: true, force: true })
})

const send: typeof fetch = async (at, init) =>
  createApplication(backend).request((at as string).slice(url.length), init)

async function invokeAs({ uid, sid }: Claims) {
  const token = await signAccessToken(backend, uid!, sid!, 3600)
  return createInvoke({ url, key: 'key', fetch: send, accessToken: async () => token })
}
const create = async (who: Claims, body: { organizationId: string; branchId: string }) =>
  (await invokeAs(who))('create-pos-terminal', { body })

/** A tablet that keeps nothing. */
function newTill() {
  // Each till has a map of its own, so a session kept by one is unknown to the next.
  const kept = new Map<string, string>()
  return createClient({
    url,
    key: 'key',
    fetch: send,
    storage: {
      getItem: (key) => kept.get(key) ?? null,
      setItem: (key, value) => void kept.set(key, value),
      removeItem: (key) => void kept.delete(key),
    },
  })
}

it('makes an account that signs in without an e-mailed code, sells in its branch and sees nothing else', async () => {
  const manager = await makePerson(database, house, { pos: ['pos_can_access_config'] })
  const place = { organizationId: house.organization, branchId: house.branch }
  const { data } = await create(manager, place)
  expect(data!.email).toMatch(/@pos\.kelmora\.local$/)
  expect(isPasswordValid(data!.password)).toBe(true)

  const till = newTill()
  // The answer of the creating call goes into the sign-in unchanged, which also proves that the
  // returned password works.
  expect((await till.auth.signIn(data!)).error).toBeNull()
  const station = { organization_id: house.organization, branch_id: house.branch, name: 'Kasa' }
  // 42501 is PostgreSQL's code for insufficient privilege: the till may use its branch but not set
  // up stations there.
  expect((await till.from('pos_terminals').insert(station)).error?.code).toBe('42501')
  // This query and the next have no filter, so the exact lists show what the account is able to
  // read.
  expect((await till.from('pos_branch_settings').select(['branch_id'])).data).toEqual([{ branch_id: house.branch }])
  expect((await till.from('user_permissions').select(['module_name'])).data).toEqual([{ module_name: 'pos' }])
  expect((await till.from('profiles').select(['is_pos_terminal']).eq('email', data!.email)).data).toEqual([
    { is_pos_terminal: true },
  ])
})

it('gives a till another password, and nobody else’s account', async () => {
  const manager = await makePerson(database, house, { pos: ['pos_can_access_config'] })
  const { data: account } = await create(manager, { organizationId: house.organization, branchId: house.branch })
  const till = newTill()
  const { data: signedIn } = await till.auth.signIn(account!)
  const accountId = signedIn!.user!.id
  const renew = async (who: Claims, whose: string) =>
    (await invokeAs(who))('renew-terminal-password', {
      body: { organizationId: house.organization, accountId: whose },
    })

  const cashier = await makePerson(database, house, { pos: ['pos_can_access_sales'] })
  const stranger = await makePerson(database, await makeHouse(database), 'admin')
  // The refusals are a cashier without the configuration permission, an admin of another house,
  // and a manager who names a cashier's account instead of a till's. They run before the real
  // renewal, while the account still has its first password.
  for (const [who, whose] of [
    [cashier, accountId],
    [stranger, accountId],
    [manager, cashier.uid],
  ] as const)
    expect((await renew(who, whose)).error).not.toBeNull()

  const { data: renewed } = await renew(manager, accountId)
  expect(renewed!.email).toBe(account!.email)
  // whoever had the tablet is out, and the former password opens nothing
  expect((await till.from('pos_branch_settings').select(['branch_id'])).error?.status).toBe(401)
  // Both sign-ins use new tills, so neither can lean on the session that was just ended.
  expect((await newTill().auth.signIn(account!)).error).not.toBeNull()
  expect((await newTill().auth.signIn(renewed!)).error).toBeNull()
})

it('makes accounts for nobody but those who set the branch up', async () => {
  // One house is home to the foreign admin, the other lends the foreign branch.
  const [elsewhere, other] = [await makeHouse(database), await makeHouse(database)]
  const place = { organizationId: house.organization, branchId: house.branch }
  const manager = await makePerson(database, house, { pos: ['pos_can_access_config'] })
  const refused = [
    await create(await makePerson(database, house, { pos: ['pos_can_access_sales'] }), place),
    await create(await makePerson(database, elsewhere, 'admin'), place),
    // a branch of somebody else's, and none at all
    await create(manager, { ...place, branchId: other.branch }),
    await create(manager, { ...place, branchId: '' }),
  ]
  // The statuses stand in the order of the calls above: three callers are forbidden, and the
  // request without a branch is turned down as a bad one.
  expect(refused.map(({ error }) => error?.status)).toEqual([403, 403, 403, 400])
})
