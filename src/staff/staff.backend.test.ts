/*
 * Runs statements against a test database as different people and checks what its access rules let
 * through. One house with two organisations, north and south, is set up first and shared by the
 * tests, so what a test writes stays there for those after it; tests that remove somebody
 * therefore hire a leaver of their own. Seeding prepares rows, and the helper runs a statement as
 * a given person. A no takes two forms: an error code where a statement is refused, and an empty
 * list where the row is out of that person's reach.
 */
import { afterAll, beforeAll, expect, it } from 'vitest'
import { DatabaseError } from '#backend/database/database'
import { type Person, twoOrganisations } from '#backend/testing/twoOrganisations'
import { dayAfter, getPolishToday } from '@/core/dates'

let house: Awaited<ReturnType<typeof twoOrganisations>>
let waiter: Person
let cook: Person
let manager: Person
beforeAll(async () => {
  house = await twoOrganisations()
  waiter = await house.north.employee({})
  cook = await house.north.employee({ dashboard: [] })
  manager = await house.north.employee({
    employees: ['can_view', 'can_edit', 'can_delete'],
    work_hours: ['can_view', 'can_create', 'can_edit'],
    schedules: ['can_view', 'can_create', 'can_edit'],
  })
  // This has no where clause, so it widens the view of whoever has permission rows by now. It must
  // come after the three are hired; people hired inside a test are not covered by it.
  await house.seed(`update user_permissions set employee_visibility_scope = 'all'`)
})
afterAll(() => house?.close())

/** Runs one statement for a person; gives its rows, or the code of the refusal. */
const as = (person: Person, sql: string) =>
  house.backend.database
    .run<Record<string, unknown>>({ role: 'authenticated', ...person }, sql)
    .catch((error: unknown) => {
      // A refusal becomes a plain value that a test can compare. Anything but a database error is
      // thrown on, so that a broken setup fails the test instead of passing for a refusal.
      if (error instanceof DatabaseError) return error.code
      throw error
    })
/**
 * PostgreSQL's code for insufficient privilege; it also comes when a new row breaks a row security
 * policy.
 */
const refused = '42501'

it('shows colleagues by name, their personal data to nobody, and strangers not at all', async () => {
  expect(await as(waiter, `select full_name from profiles where id = '${cook.uid}'`)).toHaveLength(1)
  // Even the manager, who sees all employees, is refused, because the statement asks for a
  // personal column. The same row gave its name to the waiter above.
  expect(await as(manager, `select pesel from profiles where id = '${cook.uid}'`)).toBe(refused)
  expect(await as(house.south.admin, `select id from profiles where id = '${cook.uid}'`)).toEqual([])
})

it('lets managers write the pay and the branches of others, never their own', async () => {
  // "returning id" makes the result tell how many rows were changed: one id for a raise that went
  // through.
  const raise = (person: Person) => `update profiles set salary_amount = 9000 where id = '${person.uid}' returning id`
  const contract = (person: Person) => `
    insert into employee_contracts (organization_id, user_id, contract_type, start_date, end_date)
    values ('${house.north.organization}', '${person.uid}', 'umowa_zlecenie', '2026-01-01', '2026-06-30') returning id`
  expect(await as(manager, raise(cook))).toHaveLength(1)
  expect(await as(manager, raise(manager))).toBe(refused)
  expect(await as(waiter, raise(waiter))).toBe(refused)
  expect(await as(manager, contract(cook))).toHaveLength(1)
  expect(await as(manager, contract(manager))).toBe(refused)
  // Nothing here writes termination_date: the database takes it over from the end date of the
  // contract just inserted. The cast to text lets it be compared as a string.
  expect(await as(manager, `select termination_date::text from profiles where id = '${cook.uid}'`)).toEqual([
    { termination_date: '2026-06-30' },
  ])
  // No error here, just no row deleted: the manager's own branches are out of reach for his
  // delete.
  expect(await as(manager, `delete from employee_branches where user_id = '${manager.uid}' returning id`)).toEqual([])
})

it('ends every right of a person who is removed, and keeps the name readable', async () => {
  const leaver = await house.north.employee({ schedules: ['can_view'] })
  const remove = (person: Person) => `delete from organization_members where user_id = '${person.uid}' returning id`
  // The admin's membership stays, although the manager may delete employees: the statement runs
  // and finds nothing to delete.
  expect(await as(manager, remove(house.north.admin))).toEqual([])
  expect(await as(manager, remove(leaver))).toHaveLength(1)
  expect(await as(leaver, 'select id from user_permissions')).toEqual([])
  expect(await as(leaver, 'select id from branches')).toEqual([])
  expect(await as(manager, `select full_name from profiles where id = '${leaver.uid}'`)).toHaveLength(1)
})

it('clears the coming shifts of who is removed, and keeps what his last pay is checked by', async () => {
  const { organization, branch, employee } = house.north
  const leaver = await employee({})
  const today = getPolishToday()
  // Days count from today in Poland, so -1 is yesterday and 2 the day after tomorrow. The result
  // is one row for a values list.
  const row = (days: number, type: string) =>
    `('${organization}', '${branch}', '${leaver.uid}', '${dayAfter(today, days)}', '${type}', '08:00', '16:00')`
  await house.seed(`insert into schedules (organization_id, branch_id, user_id, date, schedule_type, start_time, end_time)
    values ${[row(-2, 'sick_leave'), row(-1, 'work'), row(0, 'work'), row(1, 'work'), row(2, 'vacation')].join()}`)
  await as(manager, `select cleanup_employee_references('${leaver.uid}', '${organization}')`)
  const left = `select schedule_type from schedules where user_id = '${leaver.uid}' order by date`
  // Of five rows two are left. They fit the sick leave of two days ago and yesterday's shift, so
  // today's shift goes together with the coming ones.
  expect(await as(house.north.admin, left)).toEqual([{ schedule_type: 'sick_leave' }, { schedule_type: 'work' }])

  // somebody plans him before he is gone
  await house.seed(`insert into schedules (organization_id, branch_id, user_id, date, schedule_type, start_time, end_time)
    values ${row(3, 'work')}`)
  await as(manager, `delete from organization_members where user_id = '${leaver.uid}' returning id`)
  // Still two: deleting the membership by itself also clears the shift planned after the cleanup,
  // three days ahead.
  expect(await as(house.north.admin, left)).toHaveLength(2)
})

it('takes no hours from an employee but by the time clock', async () => {
  const { organization, branch } = house.north
  // The value goes into the statement as SQL, so a text has to bring its own quotes, as 'nfc' does
  // below.
  const entry = (column: string, value: string) => `
    insert into timesheets (organization_id, branch_id, user_id, clock_in, ${column})
    values ('${organization}', '${branch}', '${waiter.uid}', '2020-01-01 08:00', ${value}) returning id`
  expect(await as(waiter, entry('notes', 'null'))).toBe(refused)
  // The manager may create work hours, yet is refused an entry that claims to come from the clock.
  expect(await as(manager, entry('clock_in_method', `'nfc'`))).toBe(refused)
})
