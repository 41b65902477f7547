/*
 * Covers both stages of removing an organisation: the reversible deletion that people request
 * through backend functions, and `eraseOrganization`, which removes the rows themselves. The tests
 * share one database and run in order. The first deletes the north organisation and has it
 * restored, the second erases a third one made for the purpose, and the last erases north for
 * good.
 */
import { afterAll, beforeAll, expect, it } from 'vitest'
import { asService } from '#backend/auth/accounts'
import { makeHouse } from '#backend/testing/people'
import { type Person, twoOrganisations } from '#backend/testing/twoOrganisations'
import { createData } from '@/core/client/data'
import { createInvoke } from '@/core/client/functions'
import { eraseOrganization } from './backend/eraseOrganization'

let house: Awaited<ReturnType<typeof twoOrganisations>>
beforeAll(async () => void (house = await twoOrganisations()))
afterAll(() => house?.close())

/**
 * Joins data access and function calls over one connection, so that a person's reads and requests
 * run under the same identity.
 */
async function as(person: Person) {
  const connection = await house.connection(person)
  return { ...createData(connection), invoke: createInvoke(connection) }
}

it('a deleted organisation is closed to its people at once, until the operator takes it back', async () => {
  const { north, south } = house
  // The three differ in their claim on north: its administrator, an employee with a single sales
  // permission, and the administrator of the other organisation.
  const [owner, waiter, stranger] = [
    await as(north.admin),
    await as(await north.employee({ pos: ['pos_can_access_sales'] })),
    await as(south.admin),
  ]
  const phrase = 'ВИДАЛИТИ ВСІ МОЇ ДАНІ З ЦІЄЇ СИСТЕМИ'
  // Gives the HTTP status when the call fails and the answer's data otherwise, so a refusal
  // compares as 403 and a success as `{}`.
  const remove = async ({ invoke }: typeof owner, confirmationPhrase = phrase) => {
    const body = { organizationId: north.organization, confirmationPhrase }
    const { data, error } = await invoke('delete-organization', { body })
    return error?.status ?? data
  }
  const branches = async ({ from }: typeof owner) => (await from('branches').select(['id'])).data?.length

  // Who asks is refused with 403, a wrong phrase with 400. The lower-case phrase shows that the
  // comparison minds the case.
  expect([await remove(waiter), await remove(stranger), await remove(owner, phrase.toLowerCase())]).toEqual([
    403, 403, 400,
  ])
  expect(await branches(waiter)).toBe(1)
  expect(await remove(owner)).toEqual({})
  // The stranger still counts one branch, his own, so the deletion closed north and nothing else.
  expect([await branches(owner), await branches(waiter), await branches(stranger)]).toEqual([0, 0, 1])
  // Once it is deleted, the owner has no rights left in it, so a repeated request is refused like
  // a stranger's.
  expect(await remove(owner)).toBe(403)

  const body = { organizationId: north.organization }
  expect((await owner.invoke('restore-organization', { body })).error?.status).toBe(403)
  // The south administrator becomes the operator here. His connection was opened earlier, and the
  // new role counts on it without a new one.
  await house.seed(`update user_roles set role = 'super_admin' where user_id = '${south.admin.uid}'`)
  expect((await stranger.invoke('restore-organization', { body })).data).toEqual({})
  expect([await branches(owner), await branches(waiter)]).toEqual([1, 1])
  // the operator's own organisation is deleted by nobody
  const own = { organizationId: south.organization, confirmationPhrase: phrase }
  // This refusal arrives as an `error` inside the data, unlike the 403s above, which come as a
  // failed call.
  expect((await stranger.invoke('delete-organization', { body: own })).data?.error).toBeTruthy()
})

it('people lose no loyalty card of another company with the company that employed them', async () => {
  const { south, seed, backend } = house
  const { organization } = await makeHouse(backend.database)
  const people = [crypto.randomUUID(), crypto.randomUUID()]
  const [guest] = people
  // Both people are employed by the company to be erased. The first also holds a card in south's
  // programme, through a customer row tied to the account; the second customer has no `user_id`
  // and a card only in the erased company. The ids are reused across tables to keep the seed
  // short.
  await seed(`
    insert into auth.users (id, email) select id, id from unnest('{${people.join()}}'::uuid[]) id;
    insert into staff.people (id) select unnest('{${people.join()}}'::uuid[]) on conflict do nothing;
    insert into staff.employments (user_id, organization_id) select unnest('{${people.join()}}'::uuid[]), '${organization}';
    insert into loyalty_programs (id, organization_id, name, slug) values ('${guest}', '${south.organization}', 'Klub', 'klub');
    insert into loyalty_customers (id, user_id) values ('${guest}', '${guest}');
    insert into loyalty_memberships (program_id, customer_id) values ('${guest}', '${guest}');
    insert into loyalty_programs (id, organization_id, name, slug) values ('${people[1]}', '${organization}', 'Bar', 'bar');
    insert into loyalty_customers (id, full_name) values ('${people[1]}', 'Tylko tu');
    insert into loyalty_memberships (organization_id, program_id, customer_id)
      select '${organization}', '${people[1]}', unnest('{${people.join()}}'::uuid[])`)
  const run = asService(backend)
  await eraseOrganization(run, organization)
  // Both accounts lost their employment, but only the one with a card elsewhere survives.
  expect(await run('select id from auth.users where id = any ($1)', [people])).toEqual([{ id: guest }])
  // whoever was a guest there alone goes with it
  expect(await run('select user_id from loyalty_customers')).toEqual([{ user_id: guest }])
})

it('years of sales go piece by piece, before the branch and the shift that would take them along at once', async () => {
  const { north, seed, backend } = house
  const { organization, branch } = north
  // The shift borrows the branch's id, and 1200 paid orders hang on both, which makes enough rows
  // for the deletion to be worth splitting.
  await seed(`
    insert into pos_cashier_shifts (id, organization_id, branch_id) values ('${branch}', '${organization}', '${branch}');
    insert into pos_orders (organization_id, branch_id, shift_id, order_number, status)
    select '${organization}', '${branch}', '${branch}', number, 'paid' from generate_series(1, 1200) number`)
  const run = asService(backend)
  const left: Record<string, unknown> = {}
  // Wraps the real runner to watch the order of work: just before a delete on branches or shifts
  // goes through, it notes how many orders remain. Other statements don't match the pattern, leave
  // `table` undefined and pass straight on.
  await eraseOrganization(async (statement, values) => {
    const [, table] = /^delete from (branches|pos_cashier_shifts) /.exec(statement) ?? []
    if (table) [left[table]] = await run('select count(*)::int as sales from pos_orders')
    return run(statement, values)
  }, organization)
  // Both keys must be there, which proves that both deletes were issued, and zero orders at each
  // means that no cascade had sales left to take along.
  expect(left).toEqual({ branches: { sales: 0 }, pos_cashier_shifts: { sales: 0 } })
  // South alone is left: the third organisation went in the test before.
  expect(await run('select id from organizations')).toHaveLength(1)
})
