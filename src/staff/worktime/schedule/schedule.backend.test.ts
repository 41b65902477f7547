/*
 * Runs the schedule's reads and writes against a backend with two organisations, signed in as
 * people with different rights. The mocked client is one shared object: signIn fills it with the
 * connection of a person, and later calls, also those inside the loading code under test, act as
 * that person. The tests share the organisations and their rows, and the first one reads the whole
 * table, so it has to run before the others add shifts.
 */
import { afterAll, beforeAll, expect, it, vi } from 'vitest'
import { type Person, twoOrganisations } from '#backend/testing/twoOrganisations'
import { createData } from '@/core/client/data'
import { dayAfter, getPolishToday } from '@/core/dates'
import { endsOf, loadScheduleWithPartner } from './useScheduleEntry'

/**
 * vi.mock is lifted above the imports, so the object its factory uses must be made as early. It is
 * empty until somebody signs in.
 */
const client = vi.hoisted(() => ({}) as ReturnType<typeof createData>)
vi.mock('@/core/client/backendClient', () => ({ backendClient: client }))

let house: Awaited<ReturnType<typeof twoOrganisations>>
let planner: Person
beforeAll(async () => {
  house = await twoOrganisations()
  planner = await house.north.employee({ schedules: ['can_view', 'can_create', 'can_edit', 'can_delete'] })
})
// The question mark matters when the setup failed and there is nothing to close.
afterAll(() => house?.close())

async function signIn(person: Person) {
  // Fills the object in place, because modules that imported the client keep hold of that same
  // object.
  Object.assign(client, createData(await house.connection(person)))
}

/** A night shift from 22:00 to 06:00 that is stored in two halves; gives their ids. */
async function nightShift(): Promise<[evening: string, morning: string]> {
  const [evening, morning] = [crypto.randomUUID(), crypto.randomUUID()]
  const { organization, branch } = house.north
  const row = (id: string, date: string, hours: string, pause: number, other: string) =>
    `('${id}', '${organization}', '${branch}', '${planner.uid}', '${date}', ${hours}, ${pause}, '${other}')`
  // Each row names the other as its linked half. Their breaks of 10 and 20 minutes differ, so that
  // a sum can be told from either one.
  await house.seed(`
    insert into schedules (id, organization_id, branch_id, user_id, date, start_time, end_time, break_minutes,
      linked_schedule_id)
    values ${row(evening, '2026-05-04', `'22:00', '00:00'`, 10, morning)},
      ${row(morning, '2026-05-05', `'00:00', '06:00'`, 20, evening)}`)
  return [evening, morning]
}

/**
 * Ends at 07:00 where the stored shift ends at 06:00, so a successful save can be seen in the row.
 */
const save = (first: string, second: string) =>
  client.call('save_night_shift', {
    p_first: first,
    p_second: second,
    p_branch_id: house.north.branch,
    p_user_id: planner.uid,
    p_date: '2026-05-04',
    p_start_time: '22:00',
    p_end_time: '07:00',
    p_notes: null,
  })

it('makes the halves of a night shift one row, or leaves both as they are', async () => {
  const [evening, morning] = await nightShift()
  // Joining the halves changes one row and removes the other, so it takes both rights: this person
  // lacks the one to edit, the next the one to delete.
  await signIn(await house.north.employee({ schedules: ['can_view', 'can_delete'] }))
  expect((await save(evening, morning)).error?.message).toBe('Brak uprawnień do edycji wpisu')
  await signIn(await house.north.employee({ schedules: ['can_view', 'can_edit'] }))
  expect((await save(evening, morning)).error?.message).toContain('zwinięcia zmiany nocnej')

  await signIn(planner)
  // Opened by its morning half, the shift still begins with the evening. That both are found also
  // shows that the two refused saves removed nothing.
  const opened = endsOf(await loadScheduleWithPartner(morning))
  expect([opened.first.id, opened.last.id]).toEqual([evening, morning])
  expect((await save(evening, morning)).error).toBeNull()
  // No filter, so a morning half left behind would show up as a second row. The one that remains
  // has a break of 10 + 20 = 30 minutes.
  const { data } = await client.from('schedules').select(['id', 'date', 'start_time', 'end_time', 'break_minutes'])
  expect(data).toEqual([
    { id: evening, date: '2026-05-04', start_time: '22:00:00', end_time: '07:00:00', break_minutes: 30 },
  ])
})

it('leaves the shifts of days that are over as they are, where the organisation wants it so', async () => {
  const { organization: organization_id, branch: branch_id } = house.north
  await signIn(planner)
  // Gives the error code when refused, otherwise the id of the new row, so one value tells both
  // outcomes apart.
  const add = async (days: number, schedule_type: 'work' | 'vacation' = 'work') => {
    const row = { id: crypto.randomUUID(), organization_id, branch_id, user_id: planner.uid, schedule_type }
    const { error } = await client.from('schedules').insert({ ...row, date: dayAfter(getPolishToday(), days) })
    return error?.code ?? row.id
  }
  const move = async (id: string, days: number) =>
    (
      await client
        .from('schedules')
        .update({ date: dayAfter(getPolishToday(), days) })
        .eq('id', id)
    ).error?.code
  // Added before the lock is switched on, since afterwards a shift of yesterday would be refused.
  const over = await add(-1)
  await house.seed(`insert into employee_field_config (organization_id, field_name, is_visible)
    values ('${organization_id}', 'block_past_schedule_changes', true)`)
  const today = await add(0)
  // The moves run one after another: today to tomorrow passes, then back to yesterday is refused,
  // as is yesterday to tomorrow. 23514 is PostgreSQL's code for a violated check.
  expect([await move(today, 1), await move(today, -1), await move(over, 1)]).toEqual([undefined, '23514', '23514'])
  expect(await add(-1)).toBe('23514')
  // An absence may still be entered for a day that is over; 36 characters are the length of the id
  // that add gives on success.
  expect(await add(-1, 'vacation')).toHaveLength(36)
  // The organisation is shared, so the lock must not stay on for the tests that follow.
  await house.seed('delete from employee_field_config')
})

it('tells colleagues that somebody is away, and only himself and who plans why', async () => {
  const { organization, branch, employee } = house.north
  // Both have the same right to view, so a difference in what they read comes from whose entry it
  // is.
  const [ill, waiter] = [await employee({ schedules: ['can_view'] }), await employee({ schedules: ['can_view'] })]
  await house.seed(`
    insert into schedules (organization_id, branch_id, user_id, date, schedule_type, start_time, end_time, notes)
    values ('${organization}', '${branch}', '${ill.uid}', '2026-03-02', 'sick_leave', '00:00', '00:00', 'Grypa'),
      ('${organization}', '${branch}', '${ill.uid}', '2026-03-03', 'work', '08:00', '16:00', 'Bar')`)
  // Ordered by date, so the sick leave comes first and the work shift second.
  const told = async (person: Person) => {
    await signIn(person)
    const { data } = await client
      .from('schedules')
      .select(['schedule_type', 'notes'])
      .eq('user_id', ill.uid)
      .order('date')
    return data!.map(({ schedule_type, notes }) => [schedule_type, notes])
  }
  const [why, work] = [
    ['sick_leave', 'Grypa'],
    ['work', 'Bar'],
  ]
  // The colleague still gets a row for the sick day, but with type and notes empty; the work shift
  // keeps both.
  expect(await told(waiter)).toEqual([[null, null], work])
  expect([await told(ill), await told(planner)]).toEqual([
    [why, work],
    [why, work],
  ])
})

it('tells members, and nobody else, who works in a branch at present', async () => {
  const { branch } = house.north
  const leaver = await house.north.employee({})
  // One person no longer works there, and the planner gets a payment type, to see who may read it.
  await house.seed(`
    update staff.employments set employment_status = 'inactive' where user_id = '${leaver.uid}';
    update staff.employments set payment_type = 'monthly' where user_id = '${planner.uid}'`)
  const listed = async (person: Person) => {
    await signIn(person)
    return (await client.call('get_branch_employees_secure', { p_branch_id: branch })).data!
  }
  // Has no rights in the schedules module, yet may see who works in the branch, only without the
  // payment type.
  const waiter = await house.north.employee({})
  const seen = await listed(waiter)
  expect(seen.map(({ user_id }) => user_id)).toContain(planner.uid)
  expect(seen.map(({ user_id }) => user_id)).not.toContain(leaver.uid)
  expect(seen.find(({ user_id }) => user_id === planner.uid)?.payment_type).toBeNull()
  expect((await listed(planner)).find(({ user_id }) => user_id === planner.uid)?.payment_type).toBe('monthly')
  // Someone from the other organisation, even its admin, gets an empty list and not an error.
  expect(await listed(house.south.admin)).toEqual([])
})
