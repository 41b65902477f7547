/*
 * Checks the operator's powers over companies against a running backend: opening them, helping and
 * removing members, and erasing. The operator's calls are set against those of a stranger, who
 * administers a company but must be refused or shown nothing. All three tests share one set of
 * organisations that is not reset between them, so their order counts: the second locks North and
 * the last erases it. Background jobs are run by hand where their effect is needed.
 */
import { afterAll, beforeAll, expect, it } from 'vitest'
import { asService } from '#backend/auth/accounts'
import { isPassword } from '#backend/auth/secrets'
import { type Person, twoOrganisations } from '#backend/testing/twoOrganisations'
import { createData } from '@/core/client/data'
import { createInvoke } from '@/core/client/functions'
import erasing from '../../organisation/backend/jobs/erase-organizations'
import erasingAtOnce from '../../organisation/backend/jobs/erase-organizations-at-once'
import logging from '../backend/jobs/log-operator-deeds'

let house: Awaited<ReturnType<typeof twoOrganisations>>
let run: ReturnType<typeof asService>
let operator: Awaited<ReturnType<typeof as>>
let stranger: typeof operator

/**
 * Joins data calls and function calls over a single connection, so both are made as the same
 * person.
 */
async function as(person: Person) {
  const connection = await house.connection(person)
  return { ...createData(connection), invoke: createInvoke(connection) }
}

// South's administrator is raised to super_admin and so becomes the operator, while North's is
// left as he is to serve as the stranger. The inserted account gives the operator the address that
// the log lines and the mismatched password request below depend on.
beforeAll(async () => {
  house = await twoOrganisations()
  run = asService(house.backend)
  await house.seed(`update user_roles set role = 'super_admin' where user_id = '${house.south.admin.uid}';
    update organizations set country = 'PL';
    insert into auth.users (id, email, email_confirmed_at) values ('${house.south.admin.uid}', 'eve@south.example', now())`)
  operator = await as(house.south.admin)
  stranger = await as(house.north.admin)
})
// The question mark matters when the setup fails before `house` is set: the teardown then adds no
// second error.
afterAll(() => house?.close())

/**
 * Entries that should be accepted as they stand; each case overrides one or two. The password has
 * exactly eight characters, the shortest allowed.
 */
const company = {
  adminName: 'Jan Nowak',
  adminEmail: 'jan@bistro.example',
  adminPassword: 'osiem-zn',
  existingUserId: null,
}

it('opens a company with its administrator, all or nothing', async () => {
  // Gives the new company's id or the text of the refusal, so one value serves both kinds of
  // expectation.
  const create = async ({ invoke }: typeof operator, changes: object) => {
    const body = { organizationName: 'Bistro', ...company, ...changes }
    const { data, error } = await invoke('admin-create-organization', { body })
    return data?.organizationId ?? error!.message
  }
  const companies = async () => (await run('select id from organizations')).length
  expect(await create(stranger, {})).toMatch(/tylko operator/)
  expect(await create(operator, { adminPassword: 'siedem7' })).toMatch(/co najmniej 8/)
  expect(await create(operator, { organizationName: '  ' })).toMatch(/nazwę/)
  // Still the two from the setup: none of the three refusals left a company behind.
  expect(await companies()).toBe(2)
  const bistro = await create(operator, {})
  // The address already has an account by now. The count below stays at three, so the refused
  // company was not left without an administrator.
  expect(await create(operator, { organizationName: 'Drugie' })).toMatch(/ma już konto/)
  expect(await companies()).toBe(3)

  // Neither the order of the words nor their case matters to the search. A stranger gets an empty
  // list here, not an error.
  const found = (await operator.call('find_accounts', { p_search: 'NOWAK jan' })).data!
  expect(found).toMatchObject([{ email: 'jan@bistro.example' }])
  expect((await stranger.call('find_accounts', { p_search: 'jan' })).data).toEqual([])
  // The new administrator's details are still sent along with the id, so this also shows that the
  // existing account is the one used.
  const second = await create(operator, { organizationName: 'Drugie', existingUserId: found[0]!.id })
  // In PostgreSQL true sorts after false, so the descending order puts the row of the company
  // passed as $2 first.
  const roles = `select organization_id as id, role from user_roles where user_id = $1 order by organization_id = $2 desc`
  expect(await run(roles, [found[0]!.id, bistro])).toEqual([bistro, second].map((id) => ({ id, role: 'admin' })))
  // where he works goes by his own choice
  expect(await run('select organization_id as id from staff.people where id = $1', [found[0]!.id])).toEqual([
    { id: bistro },
  ])
})

it('lets in people who are locked out, and logs it without the password', async () => {
  // The account is added without email_confirmed_at, which is the locked-out state that the
  // confirmation below has to end.
  const { uid } = await house.north.employee({})
  await house.seed(`insert into auth.users (id, email) values ('${uid}', 'ola@north.example');
    update staff.people set email = 'ola@north.example', full_name = 'Ola Łąka' where id = '${uid}'`)
  // Searching for "laka" must find Ola Łąka, so Polish letters match their plain forms as well as
  // either case.
  const member = async (by = operator) =>
    (await by.call('get_company_members', { p_org_id: house.north.organization, p_search: 'laka' })).data
  expect(await member()).toMatchObject([{ user_id: uid, role: 'member', email_confirmed_at: null, total_count: 1 }])
  expect(await member(stranger)).toEqual([])

  expect((await stranger.invoke('admin-confirm-user', { body: { userId: uid } })).error?.status).toBe(403)
  await operator.invoke('admin-confirm-user', { body: { userId: uid } })
  expect((await member())![0]!.email_confirmed_at).toBeTruthy()

  const renew = (by: typeof operator, email: string) =>
    by.invoke('admin-reset-password', { body: { action: 'generate_new_password', userId: uid, email } })
  expect((await renew(stranger, 'ola@north.example')).error?.status).toBe(403)
  // The id is Ola's but the address is the operator's. The two must belong to one account, or the
  // request ends in a 409.
  expect((await renew(operator, 'eve@south.example')).error?.status).toBe(409)
  const { newPassword } = (await renew(operator, 'ola@north.example')).data!
  // The database holds a hash, so the password handed back is proved by checking it against that
  // hash.
  const [account] = await run<{ password_hash: string }>('select password_hash from auth.users where id = $1', [uid])
  expect(await isPassword(newPassword!, account!.password_hash)).toBe(true)

  const remove = (by: typeof operator, from = house.north.organization, who = uid) =>
    by.call('admin_remove_org_member', { p_org_id: from, p_target_user_id: who })
  // PostgreSQL's code 42501 means insufficient privilege. The operator meets it as well when the
  // target is his own company, while North's last administrator is kept by a rule with its own
  // message.
  expect((await remove(stranger)).error?.code).toBe('42501')
  expect((await remove(operator, house.south.organization, house.south.admin.uid)).error?.code).toBe('42501')
  expect((await remove(operator, house.north.organization, house.north.admin.uid)).error?.message).toMatch(
    /co najmniej jednego administratora/,
  )
  expect((await remove(operator)).error).toBeNull()
  expect(await member()).toEqual([])
  // who works nowhere any more has an account all the same
  await renew(operator, 'ola@north.example')

  // The status is written straight to the table, and the job is then run by hand so that its lines
  // can be read at once.
  await operator.from('organizations').update({ status: 'inactive' }).eq('id', house.north.organization)
  await logging.work({ backend: house.backend, due: new Date(), run })
  const log = house.logged.filter((line) => line.startsWith('Operator: ')).join('\n')
  expect(log).toMatch(/a new password made for ola@north\.example by eve@south\.example: North/)
  // The lines must follow the order of the deeds. The password line here ends right after the
  // operator's address, naming no company, because Ola had been removed from North before that
  // second password was made.
  expect(log).toMatch(
    /ola@north\.example removed by eve.*\n.*a new password made for .* by eve@south\.example\n.*status is now "inactive" by eve@south\.example: North/,
  )
  expect(log).not.toContain(newPassword)
})

it('erases a company at once only from the trash and by the whole phrase', async () => {
  const phrase = 'USUN NATYCHMIAST I NIEODWRACALNIE'
  // A refusal can come in two ways: as an error, whose code is given back, or as an answer whose
  // success is false.
  const erase = async (p_confirmation: string, by = operator, id = house.north.organization) => {
    const { data, error } = await by.call('force_hard_delete_organization', { p_org_id: id, p_confirmation })
    return error?.code ?? (data as { success: boolean }).success
  }
  // The phrase is right, but the company is not in the trash yet, and that alone is enough to
  // refuse.
  expect(await erase(phrase)).toBe(false)
  const body = {
    organizationId: house.north.organization,
    confirmationPhrase: 'USUŃ WSZYSTKIE MOJE DANE Z TEGO SYSTEMU',
  }
  expect((await operator.invoke('delete-organization', { body })).data).toEqual({})
  expect((await operator.call('get_pending_deletion_organizations')).data).toMatchObject([
    { name: 'North', days_remaining: 29, branch_count: 1, deleted_by_email: null },
  ])
  expect((await stranger.call('get_pending_deletion_organizations')).data).toEqual([])
  // One trailing space spoils the phrase, and the right phrase does not help a stranger. Both
  // calls must leave North in the trash for the next step.
  expect([await erase(`${phrase} `), await erase(phrase, stranger)]).toEqual([false, '42501'])
  // True means that the erasure was accepted. The row itself goes only when the job runs further
  // down, which leaves room to check that restoring is refused meanwhile.
  expect(await erase(phrase)).toBe(true)
  // what is being erased does not come back
  const back = await operator.invoke('restore-organization', { body: { organizationId: house.north.organization } })
  expect(back.data?.error).toBeTruthy()
  // Patient has served its thirty days and is due now, but nobody asked for it to be erased at
  // once. It therefore has to outlast the first job and go with the second.
  await run(`insert into organizations (name, slug, deleted_at, deletion_scheduled_at)
    values ('Patient', 'patient', now() - interval '30 days', now())`)
  const context = { backend: house.backend, due: new Date(), run }
  const left = () => run(`select name from organizations where name in ('North', 'Patient')`)
  await erasingAtOnce.work(context)
  expect(await left()).toEqual([{ name: 'Patient' }])
  await erasing.work(context)
  expect(await left()).toEqual([])
  expect((await operator.call('get_company', { p_org_id: house.north.organization })).data).toEqual([])
})
