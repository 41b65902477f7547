/*
 * Tries the hiring of employees and the change of their address against a test database. Calls go
 * through the real client and the application's own request handler, but over no network. One
 * database and one backend serve all the tests; each test makes its own houses with employer() and
 * random addresses, so that rows of one do not disturb another. What employer() returns acts with
 * the rights of the person it made, while database.exec and the service claims prepare or inspect
 * rows behind that person's back.
 */
import { randomUUID } from 'node:crypto'
import { mkdtempSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { afterAll, beforeAll, expect, it } from 'vitest'
import { createApplication } from '#backend/application'
import { signAccessToken } from '#backend/auth/tokens'
import type { Backend } from '#backend/backend'
import { type Claims, service } from '#backend/database/database'
import { readSettings } from '#backend/settings'
import { type TestDatabase, testDatabase } from '#backend/testing/database'
import { makeHouse, makePerson } from '#backend/testing/people'
import { createInvoke } from '@/core/client/functions'
import type { ServerFunctions } from '@/core/client/schema'

const folder = mkdtempSync(join(tmpdir(), 'kelmora-employees-'))
/**
 * Nothing listens here: the client needs some base address, and send cuts it off again.
 */
const url = 'http://backend'
let database: TestDatabase
let backend: Backend
beforeAll(async () => {
  database = await testDatabase()
  backend = { database, settings: readSettings({ DATA_FOLDER: folder, SECRET: 'secret' }), log: () => {} }
})
afterAll(async () => {
  // The database is missing if beforeAll failed before setting it; the question mark lets the
  // folder be removed even then.
  await database?.close()
  rmSync(folder, { recursive: true, force: true })
})

async function employer(rights: 'admin' | Record<string, string[]> = 'admin') {
  const house = await makeHouse(database)
  const { uid, sid }: Claims = await makePerson(database, house, rights)
  const token = await signAccessToken(backend, uid!, sid!, 3600)
  // Only the path after url reaches the application, so the client must pass its address as a
  // string that begins with url; a Request object would break the slice.
  const send: typeof fetch = async (at, init) =>
    createApplication(backend).request((at as string).slice(url.length), init)
  const invoke = createInvoke({ url, key: 'key', fetch: send, accessToken: async () => token })
  return {
    house,
    // Runs as the signed-in person and not as the service, so a refusal by the database itself
    // shows here.
    run: (sql: string) => database.run({ role: 'authenticated', uid, sid }, sql),
    add: (email: string, fullName: string, more: { pesel?: string; branchIds?: string[] } = {}) =>
      invoke('add-team-member', {
        body: {
          email,
          fullName,
          password: 'Rosół-z-Makaronem-7',
          organizationId: house.organization,
          role: 'member',
          ...more,
        } as ServerFunctions['add-team-member']['body'],
      }),
    setAddress: (targetUserId: string, newEmail: string) =>
      invoke('change-email', { body: { action: 'admin_change_email', targetUserId, newEmail } }),
    file: async (person: string) =>
      (
        await database.run<{ details: { profile: { full_name: string; pesel: string | null } } }>(
          { role: 'authenticated', uid, sid },
          'select get_employee_details_secure($1, $2) as details',
          [person, house.organization],
        )
      )[0]!.details.profile,
  }
}

it('keeps the account of somebody who takes a second job, and each company its own file on her', async () => {
  const [cafe, bistro] = [await employer(), await employer()]
  const email = `${randomUUID()}@example.com`
  const { data } = await cafe.add(email, 'Ewa Lis', { pesel: '90010112345' })
  const ewa = data!.userId
  // Read as the service before and after the second hiring; equal hashes show that the password
  // the second employer typed was not taken over.
  const password = () => database.run(service, 'select password_hash from auth.users where id = $1', [ewa])
  const before = await password()

  expect((await bistro.add(email, 'Ewa Nowak')).data).toEqual({ userId: ewa, hadAccount: true })
  expect(await password()).toEqual(before)
  // The bistro gave no pesel, so null here shows that the number in the cafe's file was not
  // carried over with the account.
  expect(await bistro.file(ewa)).toMatchObject({ full_name: 'Ewa Nowak', pesel: null })
  expect(await cafe.file(ewa)).toMatchObject({ full_name: 'Ewa Lis', pesel: '90010112345' })
  // whoever sets the address could open the account, and with it the other company
  for (const company of [cafe, bistro])
    expect((await company.setAddress(ewa, `${randomUUID()}@example.com`)).error).not.toBeNull()
})

it('puts a new employee into branches of whoever adds her, who takes nobody else in', async () => {
  const { house, run, add } = await employer({ employees: ['can_view', 'can_create', 'can_edit'] })
  const [elsewhere] = await database.run<{ id: string }>(
    service,
    'insert into branches (organization_id, name) values ($1, $2) returning id',
    [house.organization, 'Elsewhere'],
  )
  const email = `${randomUUID()}@example.com`
  // One branch out of reach refuses the whole call, although the other is allowed. The branches
  // are checked before an account is made, which is why the next call can use the same address.
  expect((await add(email, 'Ewa Lis', { branchIds: [house.branch, elsewhere!.id] })).error).not.toBeNull()
  const { data } = await add(email, 'Ewa Lis', { branchIds: [house.branch] })
  expect(await run(`select branch_id from employee_branches where user_id = '${data!.userId}'`)).toEqual([
    { branch_id: house.branch },
  ])
  const director = await makePerson(database, house, {})
  // Without a branch row of his own the insert below cannot clash with an existing one, so 42501,
  // PostgreSQL's code for insufficient privilege, comes from missing rights and not from a
  // duplicate.
  await database.exec(`delete from employee_branches where user_id = '${director.uid}'`)
  await expect(
    run(`insert into employee_branches (organization_id, branch_id, user_id)
      values ('${house.organization}', '${house.branch}', '${director.uid}')`),
  ).rejects.toMatchObject({ code: '42501' })
})

it('gives the file of somebody who has left to nobody who takes her into another branch', async () => {
  const { house, add } = await employer({ employees: ['can_view', 'can_create'] })
  const [elsewhere] = await database.run<{ id: string }>(
    service,
    'insert into branches (organization_id, name) values ($1, $2) returning id',
    [house.organization, 'Elsewhere'],
  )
  // Hires somebody, moves her to the given branch and then ends her membership; the address is
  // returned because she is found by it when taken back.
  const leaves = async (branch: string) => {
    const email = `${randomUUID()}@example.com`
    const { data } = await add(email, 'Ewa Lis', { branchIds: [house.branch] })
    await database.exec(`
      update employee_branches set branch_id = '${branch}' where user_id = '${data!.userId}';
      delete from organization_members where user_id = '${data!.userId}'`)
    return email
  }
  const takeBack = async (email: string) => (await add(email, 'Ewa Lis', { branchIds: [house.branch] })).error
  // She is asked for in a branch the employer may fill, yet her last one was elsewhere: it shares
  // nothing with the branches he reaches, so he is refused. In the next line her last branch is
  // his own, and the same call succeeds.
  expect(await takeBack(await leaves(elsewhere!.id))).not.toBeNull()
  expect(await takeBack(await leaves(house.branch))).toBeNull()
})

it('lets nobody stay signed in who read the former address', async () => {
  const cafe = await employer()
  const { data } = await cafe.add(`${randomUUID()}@example.com`, 'Jan Kos')
  const jan = data!.userId
  await database.exec(`
    insert into auth.sessions (user_id, opened_by, code_passed_at) values ('${jan}', 'password', now());
    insert into auth.trusted_browsers values ('${jan}', 'browser', 'fingerprint', now() + interval '30 days')`)
  // Allowed here because Jan works for this company alone; with Ewa, who has two, the same call
  // fails.
  expect((await cafe.setAddress(jan, `${randomUUID()}@example.com`)).error).toBeNull()
  // A session may stay as a row once ended_at is set, but a trusted browser has to be gone. The
  // select names no columns, as only the number of rows matters.
  const open = await database.run(
    service,
    `select from auth.sessions where user_id = $1 and ended_at is null
     union all select from auth.trusted_browsers where user_id = $1`,
    [jan],
  )
  expect(open).toEqual([])
})
