/*
 * Runs real clients against a test database with two organisations and checks what the backend
 * itself enforces on timesheets: hours and pay, the cash register, overlapping time, planned
 * shifts, and who may see or change what. All tests share the one house seeded in `beforeAll`, and
 * several leave rows behind. They therefore work on dates of their own and measure balances
 * against a value read at their start. `client` acts with the rights of one person, while `rowsOf`
 * and `house.seed` prepare and inspect the data directly.
 */
import { afterAll, beforeAll, expect, it } from 'vitest'
import { service } from '#backend/database/database'
import { type Person, twoOrganisations } from '#backend/testing/twoOrganisations'
import { createData } from '@/core/client/data'
import { getPolishToday, warsawClock } from '@/core/dates'
import { hoursFrom, payOf, workedMinutes } from '../hoursOf'

/**
 * Filled in `beforeAll`, so nothing at module level may read these; helpers that need them are
 * functions.
 */
let house: Awaited<ReturnType<typeof twoOrganisations>>
let admin: Awaited<ReturnType<typeof client>>
let cook: Person
/**
 * Chosen ahead so that the seed and the tests can name the same rows. `register` belongs to the
 * main branch and `elsewhere` to a second one; the two ids left over are the rates, in the order
 * of `perHour`.
 */
const [register, elsewhere, ...rates] = Array.from({ length: 4 }, () => crypto.randomUUID())
const perHour = [30, 31.4]
/**
 * Wide enough for all of 2026. The limit of 20 does not matter to the test that uses it, which
 * reads `total_count` and not the number of rows.
 */
const range = { p_limit: 20, p_offset: 0, p_date_from: '2026-01-01T00:00:00Z', p_date_to: '2026-12-31T23:59:59Z' }

/**
 * What is done through the result is done with this person's rights, so a test picks its caller
 * here.
 */
async function client(person: Person) {
  return createData(await house.connection(person))
}
const rowsOf = (sql: string) => house.backend.database.run<Record<string, unknown>>(service, sql)

beforeAll(async () => {
  house = await twoOrganisations()
  cook = await house.north.employee({})
  admin = await client(house.north.admin)
  const contract = crypto.randomUUID()
  const otherBranch = crypto.randomUUID()
  const { north } = house
  // The rule that allows work without a schedule is switched on here, because the tests up to the
  // last one enter hours without planning any. The last test replaces it.
  await house.seed(`
    update staff.employments set full_name = 'Anna Lis' where user_id = '${cook.uid}';
    insert into employee_contracts (id, organization_id, user_id, contract_type, start_date, payment_type)
      values ('${contract}', '${north.organization}', '${cook.uid}', 'umowa_zlecenie', '2026-01-01', 'hourly');
    insert into contract_hourly_rates (id, contract_id, organization_id, user_id, rate_name, hourly_rate) values
      ('${rates[0]}', '${contract}', '${north.organization}', '${cook.uid}', 'Kuchnia', ${perHour[0]}),
      ('${rates[1]}', '${contract}', '${north.organization}', '${cook.uid}', 'Noc', ${perHour[1]});
    insert into employee_field_config (organization_id, field_name, is_visible)
      values ('${north.organization}', 'allow_timesheet_without_schedule', true);
    insert into branches (id, organization_id, name) values ('${otherBranch}', '${north.organization}', 'Wodna');
    insert into cash_registers (id, organization_id, branch_id, name, available_for_wages, current_balance) values
      ('${register}', '${north.organization}', '${north.branch}', 'Kasa', true, 5000),
      ('${elsewhere}', '${north.organization}', '${otherBranch}', 'Kasa', true, 5000)`)
})
// If the setup failed, `house` was never set, and closing it would hide the real error.
afterAll(() => house?.close())

/**
 * Builds a row for the cook, paid in cash from the main branch's register unless `more` says
 * otherwise; it is spread last and so wins. The id is new each time, and a null `clock_out` makes
 * an entry that is still open.
 */
const entry = (clock_in: string, clock_out: string | null, more = {}) => ({
  id: crypto.randomUUID(),
  organization_id: house.north.organization,
  branch_id: house.north.branch,
  user_id: cook.uid,
  clock_in,
  clock_out,
  payment_method: 'cash' as const,
  cash_register_id: register!,
  ...more,
})
/**
 * `Number` lets the tests reckon with the balance whether the column arrives as text or as a
 * number.
 */
const balance = async () =>
  Number((await rowsOf(`select current_balance from cash_registers where id = '${register}'`))[0]!.current_balance)

// The columns are start, end, index of the rate, bonus, hours and pay. Pay follows the minutes and
// not the rounded hours: 500 minutes at 30 make 250, where 8.33 hours would make 249.90. Likewise
// 7 minutes at 31.40 make 3.66, and with 12.34 on top 16.00. On the nights when the clocks change,
// 22:00 to 06:00 counts as 7 or 9 hours.
it.each([
  ['a day', '2026-06-12T08:00', '2026-06-12T16:20', 0, 0, 8.33, 250],
  ['a night', '2026-06-12T22:00', '2026-06-13T06:00', 1, 0, 8, 251.2],
  ['the night that is an hour short', '2026-03-28T22:00', '2026-03-29T06:00', 1, 0, 7, 219.8],
  ['the night that is an hour long', '2026-10-24T22:00', '2026-10-25T06:00', 1, 0, 9, 282.6],
  ['until the hour that comes twice', '2026-10-24T22:00', '2026-10-25T02:30', 0, 0, 4.5, 135],
  ['within the hour that comes twice', '2026-10-25T02:50', '2026-10-25T02:10', 0, 0, 0.33, 10],
  ['a bonus on top', '2026-06-12T08:00', '2026-06-12T08:07', 1, 12.34, 0.12, 16],
  ['pay by the month, and a bonus', '2026-06-12T08:00', '2026-06-12T16:00', null, 100, 8, 100],
])('pays %s to the grosz, and takes that from the register', async (_, start, end, rate, bonus_amount, hours, pay) => {
  // The app's own reckoning is checked first and the database's after it, against the same
  // figures, so the two cannot drift apart unnoticed.
  const minutes = workedMinutes(start, end)
  const hourly_rate = rate === null ? null : perHour[rate]!
  expect(hoursFrom(minutes)).toBe(hours)
  expect(payOf({ worked_minutes: minutes, hourly_rate, bonus_amount }).total).toBe(pay)

  // Only the difference is compared, since the register is shared with the other tests. Comparing
  // to two places absorbs the noise of floating point.
  const before = await balance()
  const worked = entry(start, end, { hourly_rate_id: rate === null ? null : rates[rate], bonus_amount })
  expect((await admin.from('timesheets').insert(worked)).error).toBeNull()
  expect(await balance()).toBeCloseTo(before - pay, 2)
  const stored = await admin.from('timesheets').select(['total_hours', 'worked_minutes']).eq('id', worked.id).single()
  expect(stored.data).toEqual({ total_hours: hours, worked_minutes: minutes })
  // Frees the time again: several cases begin at the same hour for the same person, and the next
  // would be refused as an overlap.
  await admin.from('timesheets').delete().eq('id', worked.id)
})

it('takes no time twice by hand and no more than a day at once, and finds what the time clock took twice', async () => {
  const { organization, branch } = house.north
  // No payment keeps the register out of this test.
  const unpaid = { payment_method: null, cash_register_id: null }
  // Takes day and time within May 2026 and gives back the message of the refusal, or undefined
  // when the row went in. `end &&` passes a null end through for an open entry.
  const insert = async (start: string, end: string | null, more = {}) =>
    (await admin.from('timesheets').insert(entry(`2026-05-${start}`, end && `2026-05-${end}`, { ...unpaid, ...more })))
      .error?.message
  const known = crypto.randomUUID()
  expect(await insert('12T08:00', '12T16:00', { id: known })).toBeUndefined()
  const taken = 'Ta osoba ma już wpis na ten czas: 12.05.2026, 08:00–16:00'
  // Against 08:00–16:00 these are the same hours, a start in its last minute, a night that runs
  // one minute into it, and an open entry that begins within it. All four must name the entry
  // already there.
  for (const [start, end] of [
    ['12T08:00', '12T16:00'],
    ['12T15:59', '12T20:00'],
    ['11T22:00', '12T08:01'],
    ['12T10:00', null],
  ] as const)
    expect(await insert(start, end), start).toBe(taken)
  // Ends that merely touch are no overlap: one shift may begin at the minute the other stops.
  expect(await insert('12T16:00', '12T20:00')).toBeUndefined()
  // Ten days and eight hours, as a slip in the day of the end would give.
  expect(await insert('13T08:00', '23T16:00')).toContain('ponad dobę')
  // Sent at the same moment, the two overlap by seven hours. Exactly one may go in, whichever it
  // is, so the check has to hold between writes that run side by side.
  const both = await Promise.all([insert('14T08:00', '14T16:00'), insert('14T09:00', '14T17:00')])
  expect(both.filter((refusal) => refusal === undefined)).toHaveLength(1)

  // he came by the time clock, and has not gone yet
  await house.seed(`insert into timesheets (organization_id, branch_id, user_id, clock_in, clock_in_method)
    values ('${organization}', '${branch}', '${cook.uid}', '2026-05-20T08:00', 'nfc')`)
  // The message has no end to name, as the entry is still open. It blocks 10:00 on its own day,
  // but the next line shows that it no longer blocks 08:00 the day after.
  expect(await insert('20T10:00', '20T12:00')).toBe('Ta osoba ma już wpis na ten czas: 20.05.2026, 08:00')
  expect(await insert('21T08:00', '21T12:00')).toBeUndefined()

  // Seeded directly, this row goes in although its last ten minutes lie within the entry from
  // 08:00 to 16:00.
  await house.seed(`insert into timesheets (organization_id, branch_id, user_id, clock_in, clock_out, worked_minutes)
    values ('${organization}', '${branch}', '${cook.uid}', '2026-05-12T07:30', '2026-05-12T08:10', 40)`)
  const days = { p_branch_id: branch, p_from: '2026-05-12', p_to: '2026-05-12' }
  const { data } = await admin.call('get_time_entered_twice', days)
  // Both sides of the overlap are reported, not just the later one. The entry from 16:00 to 20:00
  // only touches and stays out.
  expect(data).toHaveLength(2)
  expect(data!.map(({ timesheet_id }) => timesheet_id)).toContain(known)
  // what is corrected otherwise is no new time
  const noted = await admin.from('timesheets').update({ notes: 'sprawdzone' }).eq('id', known)
  expect(noted.error).toBeNull()
})

// Follows one entry through its changes and checks the register after them: four hours at 30 at
// first, then longer, shorter, paid by transfer, in cash again and finally deleted.
it('keeps the cash payout in step with its entry', async () => {
  const before = await balance()
  const worked = entry('2026-06-14T22:00:00', '2026-06-15T02:00:00', { hourly_rate_id: rates[0], notes: 'za Olę' })
  // The payout that belongs to the entry, or undefined when there is none.
  const paid = async () => (await rowsOf(`select * from cash_transactions where timesheet_id = '${worked.id}'`))[0]
  const change = async (changes: object) =>
    (await admin.from('timesheets').update(changes).eq('id', worked.id).select(['id']).single()).error?.message
  await admin.from('timesheets').insert(worked)
  // The admin wrote the entry, yet `created_by` holds the cook. The description names both days of
  // the night, and the note is carried over.
  expect(await paid()).toMatchObject({
    transaction_type: 'payment',
    description: 'Wynagrodzenie za 2026-06-14 - 2026-06-15 - Anna Lis',
    notes: 'za Olę',
    created_by: cook.uid,
  })
  expect(await change({ clock_out: '2026-06-15T03:00:00' })).toBeUndefined()
  // Five hours at 30 now. The payout is corrected to 150 and not booked a second time on top of
  // the first 120.
  expect(await balance()).toBeCloseTo(before - 150, 2)
  // Without a condition this opens or closes every register in the house, so it must be set back
  // before the test ends.
  const setOpen = (isOpen: boolean) => house.seed(`update cash_registers set is_active = ${isOpen}`)
  await setOpen(false)
  // An entry already paid from the register may still be corrected after that register was closed:
  // 4.5 hours make 135.
  expect(await change({ clock_out: '2026-06-15T02:30:00' })).toBeUndefined()
  expect(await balance()).toBeCloseTo(before - 135, 2)
  // A new entry, unlike the correction above, cannot be paid from a closed register.
  const late = entry('2026-06-16T08:00:00', '2026-06-16T09:00:00')
  expect((await admin.from('timesheets').insert(late)).error?.message).toContain('Wybierz kasę ponownie')
  await setOpen(true)
  expect(await change({ cash_register_id: elsewhere })).toContain('Wybrana kasa nie należy do wybranego lokalu')
  const inRegister = admin.from('cash_transactions')
  // Both requests are only begun in the list; the loop narrows them to this entry's payout before
  // they are sent. The payout can be changed through the timesheet alone.
  for (const touch of [inRegister.update({ amount: 1 }), inRegister.delete()])
    expect((await touch.eq('timesheet_id', worked.id)).error?.message).toContain('we wpisie czasu pracy')
  await change({ payment_method: 'transfer', cash_register_id: null })
  // With a transfer the payout is gone and the register is back at exactly its first balance.
  expect([await paid(), await balance()]).toEqual([undefined, before])
  // Paid in cash once more, so that the deletion has a payout to take back.
  await change({ payment_method: 'cash', cash_register_id: register })
  await admin.from('timesheets').delete().eq('id', worked.id)
  expect([await paid(), await balance()]).toEqual([undefined, before])
})

it('marks what is changed of the time clock, and keeps its own times apart from what people typed', async () => {
  // The 41 seconds matter: a form works in whole minutes, and saving must not look like a change
  // of what the clock recorded.
  const scanned = entry('2026-06-18T08:00:41', null, { payment_method: 'transfer', cash_register_id: null })
  await admin.from('timesheets').insert(scanned)
  await house.seed(`update timesheets set clock_in_method = 'nfc' where id = '${scanned.id}'`)
  const change = async (changes: object) => {
    await admin.from('timesheets').update(changes).eq('id', scanned.id)
    // Read as text, the times are compared as the database holds them, without a conversion to
    // dates in between.
    const columns = 'clock_in::text, manually_edited, original_clock_in::text, original_clock_out::text'
    return (await rowsOf(`select ${columns} from timesheets where id = '${scanned.id}'`))[0]
  }
  const clock_in = '2026-06-18 08:00:41'
  const untouched = { clock_in, manually_edited: false, original_clock_in: null, original_clock_out: null }
  // Dropping the seconds and adding the end that was still open leave no mark, and the stored
  // arrival keeps its 41 seconds.
  expect(await change({ clock_in: '2026-06-18T08:00:00', clock_out: '2026-06-18T16:00:00' })).toEqual(untouched)
  // Moving an end that is already there does mark the entry. The scanned arrival is kept as the
  // original, while the original departure stays null because 16:00 was typed and never scanned.
  expect(await change({ clock_out: '2026-06-18T17:00:00' })).toEqual({
    ...untouched,
    manually_edited: true,
    original_clock_in: clock_in,
  })
})

it('counts the time between two scans in the hour that comes twice', async () => {
  const { organization, branch } = house.north
  // By the wall clock this would end 40 minutes before it began. With their offsets the scans are
  // 00:50 and 01:10 UTC, which makes 20 minutes.
  const [counted] = await rowsOf(`
    insert into timesheets (organization_id, branch_id, user_id, clock_in, clocked_in_at, clock_out, clocked_out_at)
    values ('${organization}', '${branch}', '${cook.uid}', '2026-10-25 02:50', '2026-10-25 02:50+02',
      '2026-10-25 02:10', '2026-10-25 02:10+01')
    returning worked_minutes`)
  expect(counted).toEqual({ worked_minutes: 20 })
})

it('offers for work that is entered late the rates of its day', async () => {
  const { organization, employee } = house.north
  const person = await employee({})
  // Builds one statement that signs a contract and gives it a rate under the new id. A null `to`
  // turns into the SQL word null, for a contract without an end.
  const contract = (from: string, to: string | null, rate: number) => `
    with signed as (
      insert into employee_contracts (organization_id, user_id, contract_type, start_date, end_date)
        values ('${organization}', '${person.uid}', 'umowa_zlecenie', '${from}', ${to && `'${to}'`}) returning id)
    insert into contract_hourly_rates (contract_id, organization_id, user_id, rate_name, hourly_rate)
      select id, '${organization}', '${person.uid}', 'Sala', ${rate} from signed`
  await house.seed([contract('2025-06-01', '2025-12-31', 31), contract('2026-01-01', null, 33)].join(';'))
  const offered = async (p_date?: string) => {
    const asked = { p_user_id: person.uid, p_organization_id: organization, p_date }
    const { data } = await (await client(house.north.admin)).call('get_user_hourly_rates', asked)
    return data!.map(({ hourly_rate }) => hourly_rate)
  }
  // The last day of a contract still belongs to it, and the next one counts from its first day.
  // Without a date the rate of the open contract is offered.
  expect([await offered('2025-12-31'), await offered('2026-01-01'), await offered()]).toEqual([[31], [33], [33]])
  // nobody had signed anything yet
  expect(await offered('2025-05-31')).toEqual([33])

  // a new contract begins before anybody has entered its rate
  await house.seed(
    `update employee_contracts set end_date = '2026-05-31' where user_id = '${person.uid}' and end_date is null`,
  )
  // This contract is paid by the hour but has no rate yet, which is the gap to be bridged.
  const [signed] = await rowsOf(`
    insert into employee_contracts (organization_id, user_id, contract_type, payment_type, start_date)
      values ('${organization}', '${person.uid}', 'umowa_zlecenie', 'hourly', '2026-06-01') returning id`)
  // Until the new rate is entered, the old 33 is still offered, although its contract ended on 31
  // May.
  expect(await offered('2026-06-02')).toEqual([33])
  await house.seed(`insert into contract_hourly_rates (contract_id, organization_id, user_id, rate_name, hourly_rate)
    values ('${signed!.id as string}', '${organization}', '${person.uid}', 'Sala', 35)`)
  // Once the rate is there, each day gets that of its own contract.
  expect([await offered('2026-05-31'), await offered('2026-06-02')]).toEqual([[33], [35]])
})

it('shows hours and rates to whom the work time shows them', async () => {
  const { organization: p_organization_id, branch: p_branch_id } = house.north
  // Sums up what one person sees: the number of timesheets listed, the number of the cook's rates,
  // and how the cook is paid as shown among colleagues. A refusal puts its error code in the place
  // of the number. A null `p_user_id` asks for everybody in the branch.
  const look = async (person: Person, p_user_id: string | null) => {
    const caller = await client(person)
    const listed = await caller.call('get_organization_timesheets_paginated', {
      ...range,
      p_organization_id,
      p_branch_id,
      p_user_id,
    })
    const offered = await caller.call('get_user_hourly_rates', { p_user_id: cook.uid, p_organization_id })
    const colleagues = await caller.call('get_branch_employees_secure', { p_branch_id })
    return [
      listed.error?.code ?? listed.data![0]?.total_count ?? 0,
      offered.error?.code ?? offered.data!.length,
      colleagues.data?.find(({ user_id }) => user_id === cook.uid)?.payment_type ?? null,
    ]
  }
  // Counted and not written as a number, because the tests before this one leave entries behind.
  // All of them are the cook's, so his own view reaches the same total.
  const total = Number((await rowsOf('select count(*) from timesheets'))[0]!.count)
  const waiter = await house.north.employee({ work_hours: ['can_view', 'can_create', 'can_edit'] })
  const manager = await house.north.employee({ work_hours: ['can_view'] })
  // The right to view alone is not enough to see others; the scope decides whose time it covers.
  await house.seed(`update user_permissions set employee_visibility_scope = 'branch' where user_id = '${manager.uid}'`)
  expect(await look(manager, null)).toEqual([total, 2, 'hourly'])
  expect(await look(cook, null)).toEqual([total, 2, 'hourly'])
  // Asking for everybody gives the waiter an empty list, while asking for the cook by id is
  // refused with 42501, the PostgreSQL code for insufficient privilege.
  expect(await look(waiter, null)).toEqual([0, '42501', null])
  expect(await look(waiter, cook.uid)).toEqual(['42501', '42501', null])
  // An admin has no say outside his own organisation.
  expect(await look(house.south.admin, null)).toEqual(['42501', '42501', null])
  // Seeing his own hours does not let the cook enter them: he was given no right to create.
  expect((await (await client(cook)).from('timesheets').insert(entry('2026-06-16T08:00', null))).error?.code).toBe(
    '42501',
  )
})

it('enters late what somebody worked who has left since', async () => {
  const { organization, branch } = house.north
  const [leaver, manager] = [
    await house.north.employee({}),
    await house.north.employee({ work_hours: ['can_view', 'can_create'] }),
  ]
  await house.seed(`update user_permissions set employee_visibility_scope = 'branch' where user_id = '${manager.uid}'`)
  // The contract must be there before he leaves, since the rate offered afterwards comes from it.
  await house.seed(`
    update staff.employments set full_name = 'Ewa Mak' where user_id = '${leaver.uid}';
    with signed as (
      insert into employee_contracts (organization_id, user_id, contract_type, payment_type, start_date)
        values ('${organization}', '${leaver.uid}', 'umowa_zlecenie', 'hourly', '2026-01-01') returning id)
    insert into contract_hourly_rates (contract_id, organization_id, user_id, rate_name, hourly_rate)
      select id, '${organization}', '${leaver.uid}', 'Sala', 30 from signed`)
  expect((await admin.from('organization_members').delete().eq('user_id', leaver.uid)).error).toBeNull()
  const caller = await client(manager)
  const offered = async (p_date: string) =>
    (await caller.call('get_former_branch_employees', { p_branch_id: branch, p_date })).data
  // He leaves while the test runs, so today is a day on which he still belonged to the branch; a
  // day far ahead is not.
  const today = getPolishToday()
  expect(await offered(today)).toEqual([{ user_id: leaver.uid, full_name: 'Ewa Mak', payment_type: 'hourly' }])
  expect(await offered('2099-01-01')).toEqual([])
  const asked = { p_user_id: leaver.uid, p_organization_id: organization, p_date: today }
  // The manager still gets the rate of somebody who is no longer a member, as the form needs it to
  // enter the hours.
  expect((await caller.call('get_user_hourly_rates', asked)).data).toMatchObject([{ hourly_rate: 30 }])
  const worked = entry('2026-06-20T08:00', '2026-06-20T16:00', { user_id: leaver.uid })
  const late = { ...worked, payment_method: 'transfer' as const, cash_register_id: null }
  expect((await caller.from('timesheets').insert(late)).error).toBeNull()
})

it('lets nobody change his own time where the branch leaves it to the clock, not even by moving it elsewhere', async () => {
  const { organization, branch } = house.north
  const waiter = await house.north.employee({ work_hours: ['can_view', 'can_edit', 'can_delete'] })
  const [other] = await rowsOf(`select id from branches where name = 'Wodna'`)
  const own = entry('2026-06-17T08:00:00', '2026-06-17T16:00:00', { user_id: waiter.uid, payment_method: 'transfer' })
  await admin.from('timesheets').insert({ ...own, cash_register_id: null })
  // Assigned to the second branch as well, so that a refused move below cannot be put down to a
  // branch he does not belong to.
  await house.seed(`insert into employee_branches (organization_id, user_id, branch_id)
    values ('${organization}', '${waiter.uid}', '${other!.id as string}')`)
  const caller = await client(waiter)
  const change = async (changes: object) =>
    (await caller.from('timesheets').update(changes).eq('id', own.id).select(['id']).single()).error?.code
  // Shows that his rights suffice while the branch permits it, so the refusals that follow come
  // from the switch alone.
  expect(await change({ clock_out: '2026-06-17T17:00:00' })).toBeUndefined()
  await house.seed(`update branches set allow_manual_time_edit = false where id = '${branch}'`)
  // 23514 is PostgreSQL's code for a violated check, unlike the 42501 of absent rights.
  expect(await change({ clock_out: '2026-06-17T18:00:00' })).toBe('23514')
  expect((await caller.from('timesheets').delete().eq('id', own.id)).error?.code).toBe('23514')
  // The rule of the branch that the entry comes from counts, even though the other branch allows
  // changes by hand.
  expect(await change({ clock_out: '2026-06-17T18:00:00', branch_id: other!.id })).toBe('23514')
  await house.seed(`update branches set allow_manual_time_edit = true where id = '${branch}'`)
  // The very same move passes once the first branch allows it again.
  expect(await change({ clock_out: '2026-06-17T18:00:00', branch_id: other!.id })).toBeUndefined()
})

it('pays nobody a bonus or cash on his own word, and takes no negative bonus', async () => {
  const waiter = await house.north.employee({ work_hours: ['can_view', 'can_create', 'can_edit', 'can_delete'] })
  const caller = await client(waiter)
  // An eight-hour entry of the waiter's own on a day in April, by transfer and without a bonus
  // unless `more` adds one.
  const own = (day: string, more = {}) =>
    entry(`2026-04-${day}T08:00:00`, `2026-04-${day}T16:00:00`, {
      user_id: waiter.uid,
      payment_method: 'transfer',
      cash_register_id: null,
      ...more,
    })
  const inCash = { payment_method: 'cash', cash_register_id: register }
  const before = await balance()
  const add = async (row: ReturnType<typeof entry>) => (await caller.from('timesheets').insert(row)).error?.message
  // A refused row takes up no time, so the attempts can all use the first of April until one is
  // accepted.
  expect(await add(own('01', { bonus_amount: 1000 }))).toBe('Premii nikt nie wpisuje sobie sam')
  expect(await add(own('01', inCash))).toBe('Wypłaty gotówką nikt nie wpisuje sobie sam')
  // A negative bonus is refused even to the admin; this rule is about the amount and not about who
  // enters it.
  expect((await admin.from('timesheets').insert(own('01', { bonus_amount: -50 }))).error?.message).toContain('ujemna')
  const unpaid = own('01')
  expect(await add(unpaid)).toBeUndefined()
  // Entered by the admin, who may pay others. No rate is given, so the payout is the bonus of 80
  // alone.
  const paid = own('02', { ...inCash, bonus_amount: 80 })
  await admin.from('timesheets').insert(paid)
  const change = async (id: string, changes: object) =>
    (await caller.from('timesheets').update(changes).eq('id', id).select(['id']).single()).error?.code
  // Neither raising a bonus nor moving into cash or out of it is left to him, on his own entry or
  // on one the admin paid.
  for (const [{ id }, changes] of [
    [unpaid, { bonus_amount: 1 }],
    [unpaid, inCash],
    [paid, { bonus_amount: 90 }],
    [paid, { payment_method: 'transfer', cash_register_id: null }],
  ] as const)
    expect(await change(id, changes), JSON.stringify(changes)).toBe('23514')
  // Deleting would undo the payout too, so it is refused like a change of it.
  expect((await caller.from('timesheets').delete().eq('id', paid.id)).error?.code).toBe('23514')
  // What does not touch the pay stays open to him, on a paid entry as well.
  expect(await change(paid.id, { notes: 'za Olę' })).toBeUndefined()
  expect(await balance()).toBe(before - 80)

  // With a scope wider than his own time he may decide on pay, and the change refused above goes
  // through. The form draws the same line in `useScope`.
  await house.seed(`update user_permissions set employee_visibility_scope = 'branch' where user_id = '${waiter.uid}'`)
  expect(await change(paid.id, { bonus_amount: 90 })).toBeUndefined()
  await admin.from('timesheets').delete().eq('user_id', waiter.uid)
})

it('takes by hand only what was planned and no more than a day ago, where the organisation wants it so', async () => {
  const { organization, branch } = house.north
  // Replaces the whole configuration, so a rule left out of the argument has no row at all
  // afterwards.
  const asks = (rules: { allow_timesheet_without_schedule?: boolean; block_past_timesheet_24h?: boolean }) =>
    house.seed(
      `delete from employee_field_config; ${Object.entries(rules)
        .map(
          ([name, isOn]) => `insert into employee_field_config (organization_id, field_name, is_visible)
          values ('${organization}', '${name}', ${isOn});`,
        )
        .join('')}`,
    )
  // Enters an open stretch for the cook, so that only its start is judged.
  const add = async (clock_in: string) =>
    (await admin.from('timesheets').insert(entry(clock_in, null, { payment_method: null, cash_register_id: null })))
      .error?.message
  const unplanned = 'Ta osoba nie ma wtedy zmiany w grafiku tego lokalu'
  // A night over midnight, a day shift, and a day that is planned without hours.
  await house.seed(`insert into schedules (organization_id, branch_id, user_id, date, start_time, end_time) values
    ('${organization}', '${branch}', '${cook.uid}', '2026-07-01', '22:00', '06:00'),
    ('${organization}', '${branch}', '${cook.uid}', '2026-07-03', '08:00', '16:00'),
    ('${organization}', '${branch}', '${cook.uid}', '2026-07-05', null, null)`)
  // With no row for either rule, work without a schedule is refused and old entries are not
  // locked.
  await asks({})
  // The last minute of a shift still counts, the night reaches into 2 July, and a day planned
  // without hours takes any time.
  for (const planned of ['2026-07-02T06:00', '2026-07-03T16:00', '2026-07-05T03:00'])
    expect(await add(planned), planned).toBeUndefined()
  // One minute outside either shift is enough for a refusal. The night of 1 July does not count
  // again on the following evening.
  for (const other of ['2026-07-01T21:59', '2026-07-02T06:01', '2026-07-02T22:00', '2026-07-03T16:01'])
    expect(await add(other), other).toBe(unplanned)
  // somebody holds his phone to the tag before his shift begins
  await house.seed(`insert into timesheets (organization_id, branch_id, user_id, clock_in)
    values ('${organization}', '${branch}', '${cook.uid}', '2026-07-03T07:55:20')`)
  const early = async (changes: object) =>
    (await admin.from('timesheets').update(changes).eq('clock_in', '2026-07-03T07:55:20').select(['id']).single()).error
      ?.message
  // Adding the end is accepted although the arrival lies before 08:00, because the start itself is
  // left alone.
  expect(await early({ clock_out: '2026-07-03T15:00', payment_method: 'transfer' })).toBeUndefined()
  // A start that is moved is measured against the plan again, and 07:00 is outside it.
  expect(await early({ clock_in: '2026-07-03T07:00' })).toBe(unplanned)

  // The other way round: the plan no longer matters, so only the age of the start can cause a
  // refusal.
  await asks({ allow_timesheet_without_schedule: true, block_past_timesheet_24h: true })
  // Gives the Warsaw wall clock as text without a zone; negative hours lie ahead. The cases keep
  // 0.1 hour, six minutes, from each limit, so the cut to whole minutes and the time the test
  // takes cannot tip them over.
  const hoursAgo = (hours: number) => new Date(warsawClock(Date.now()) - hours * 3_600_000).toISOString().slice(0, 16)
  expect(await add(hoursAgo(23.9))).toBeUndefined()
  expect(await add(hoursAgo(-0.9))).toBeUndefined()
  expect(await add(hoursAgo(24.1))).toContain('starszego niż 24 godziny')
  expect(await add(hoursAgo(-1.1))).toContain('z datą w przyszłości')
  // The new start is an hour old and would pass by itself. The refusal is for the stored one, so
  // an old entry cannot be unlocked by moving it to today.
  const change = admin.from('timesheets').update({ clock_in: hoursAgo(1) })
  expect((await change.eq('clock_in', '2026-07-05T03:00')).error?.message).toContain('starszego niż 24 godziny')
})
