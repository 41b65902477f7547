/*
 * Checks, against a test backend with two organisations, what database procedures give to
 * different people. Each test creates employees with particular rights, seeds the rows it needs by
 * plain SQL, and then puts the same call to several people through `ask`. The organisations are
 * set up once and shared, so each test makes people of its own and does not count on untouched
 * tables.
 */
import { afterAll, beforeAll, expect, it } from 'vitest'
import { DatabaseError } from '#backend/database/database'
import { type Person, twoOrganisations } from '#backend/testing/twoOrganisations'

let house: Awaited<ReturnType<typeof twoOrganisations>>
beforeAll(async () => {
  house = await twoOrganisations()
})
// The house is undefined when its setup failed, and closing must not hide that first error.
afterAll(() => house?.close())

/** What a procedure answers to a person, or the code of its refusal. */
const ask = async (person: Person, call: string) => {
  // The person's own fields, such as `uid` and `sid`, join the role, so the procedure sees who is
  // calling and from which session.
  const claims = { role: 'authenticated' as const, ...person }
  try {
    const [row] = await house.backend.database.run<{ answer: unknown }>(claims, `select ${call} as answer`)
    return row?.answer
  } catch (error) {
    // A refusal by the database becomes a value to compare; other errors still fail the test.
    if (error instanceof DatabaseError) return error.code
    throw error
  }
}

it('opens an employee’s data to the employee and as far as the rights of others reach', async () => {
  const { north, south } = house
  const cook = await north.employee({})
  const waiter = await north.employee({})
  const reader = await north.employee({ employees: ['can_view'] })
  // Has more rights than the reader but at the other organisation's branch, so with the scope set
  // to "branch" they do not reach the cook.
  const elsewhere = await north.employee({ employees: ['can_view', 'can_edit'] }, south.branch)
  await house.seed(`
    update user_permissions set employee_visibility_scope = 'branch';
    update staff.employments set pesel = '90010112345', bank_account_number = '12' where user_id = '${cook.uid}'`)
  const data = (person: Person) => ask(person, `get_employee_details_secure('${cook.uid}', '${north.organization}')`)

  const whole = {
    profile: expect.objectContaining({ pesel: '90010112345', bank_account_number: '12' }),
    role: 'member',
  }
  expect(await data(cook)).toMatchObject({ ...whole, branches: [{ id: north.branch }] })
  expect(await data(north.admin)).toMatchObject(whole)
  // The right to view opens the bank account number, while the PESEL arrives as 64 zeros instead
  // of its digits.
  expect(await data(reader)).toMatchObject({
    profile: { bank_account_number: '12', pesel: expect.stringMatching(/^0{64}$/) },
  })
  // Three different reasons for nothing: no right, a right at another branch, another
  // organisation.
  for (const person of [waiter, elsewhere, south.admin]) expect(await data(person)).toBeNull()
})

it('opens a company for who belongs to none yet, and none for a dismissed employee', async () => {
  const { north } = house
  const [cook, newcomer] = [await north.employee({}), await north.employee({})]
  const both = `('${cook.uid}', '${newcomer.uid}')`
  // Both lose membership and roles, but the cook's employment stays. That row alone tells a
  // dismissed employee from somebody who never belonged to a company.
  await house.seed(`
    insert into auth.users (id, email) select id, id || '@example.com' from staff.people where id in ${both};
    delete from organization_members where user_id in ${both};
    delete from user_roles where user_id in ${both};
    delete from staff.employments where user_id = '${newcomer.uid}'`)
  const open = (person: Person) => ask(person, `recreate_organization_for_orphaned_user('${person.uid}')`)
  // The cook gets null and the newcomer the id of a new organisation.
  expect([await open(cook), await open(newcomer)]).toEqual([null, expect.stringMatching(/^[\da-f-]{36}$/)])
})

it('opens a task to whoever sees it in a list', async () => {
  const { north, south } = house
  // Both hold the same right to view tasks, so only the assignment can make their answers differ.
  const [assigned, other] = [
    await north.employee({ tasks: ['can_view'] }),
    await north.employee({ tasks: ['can_view'] }),
  ]
  const task = '00000000-0000-4000-8000-000000000001'
  await house.seed(`
    insert into tasks (id, organization_id, title, assigned_to) values ('${task}', '${north.organization}', 'Mop', '${assigned.uid}')`)
  const opens = (person: Person) => ask(person, `check_task_access('${task}', '${north.organization}')`)
  // The administrator gets in without being assigned; the one from the other organisation does
  // not.
  expect(await Promise.all([assigned, north.admin, other, south.admin].map(opens))).toEqual([true, true, false, false])
})

it('names the cashier of the calling till until he is cleared or leaves', async () => {
  const { north } = house
  const [till, cashier] = [await north.employee({}), await north.employee({})]
  // a second device with the same account
  const otherTill = { ...till, sid: crypto.randomUUID() }
  // Two rows for one account and one cashier, differing only in the session.
  await house.seed(`
    update staff.employments set full_name = 'Ola' where user_id = '${cashier.uid}';
    insert into pos_active_cashiers (session_id, terminal_user_id, cashier_id, branch_id) values
      ('${till.sid}', '${till.uid}', '${cashier.uid}', '${north.branch}'),
      ('${otherTill.sid}', '${till.uid}', '${cashier.uid}', '${north.branch}')`)
  const active = (person: Person) => ask(person, 'get_active_cashier()')
  expect(await active(till)).toEqual({ cashier_id: cashier.uid, cashier_name: 'Ola' })
  // Clearing touches the calling session alone, so the second device still names Ola.
  await ask(till, 'clear_active_cashier()')
  expect([await active(till), await active(otherTill)]).toEqual([
    null,
    expect.objectContaining({ cashier_name: 'Ola' }),
  ])
  // The cashier's row for the second till is not deleted here; losing the membership is enough for
  // the answer to become null.
  await house.seed(`delete from organization_members where user_id = '${cashier.uid}'`)
  expect(await active(otherTill)).toBeNull()
})
