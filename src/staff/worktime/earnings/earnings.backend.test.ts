/*
 * Checks against a real backend that the hours and pay of a cook's entries come out the same in
 * the list, in the summary and in the cash registers, and who may read them. The tests share one
 * database and build on each other. The first inserts the entries, the second changes a rate and
 * corrects some of them, and the third starts from what that left behind. They must therefore run
 * in order and cannot be picked out singly.
 */
import { afterAll, beforeAll, expect, it } from 'vitest'
import { service } from '#backend/database/database'
import { type Person, twoOrganisations } from '#backend/testing/twoOrganisations'
import { createData } from '@/core/client/data'
import { payOf } from '../hoursOf'
import { earningsByEmployee, monthlyBreakdown, type PaidEntry, sumOf } from './earnings'

let house: Awaited<ReturnType<typeof twoOrganisations>>
let cook: Person
let waiter: Person
const ids = Array.from({ length: 6 }, () => crypto.randomUUID())
/**
 * Ids are made up before seeding, so that the rows can refer to one another and the tests can name
 * them. The cast tells the compiler that there are exactly six.
 */
const [contract, kitchen, night, wodna, till, wodnaTill] = ids as [string, string, string, string, string, string]

async function client(person: Person) {
  return createData(await house.connection(person))
}
/**
 * Reads as the service and not through a person's client, because the client does not hand out
 * columns such as hourly_rate.
 */
const rowsOf = (sql: string) => house.backend.database.run<Record<string, unknown>>(service, sql)

beforeAll(async () => {
  house = await twoOrganisations()
  const { north } = house
  cook = await north.employee({})
  waiter = await north.employee({ work_hours: ['can_view'] })
  // The rate of 31.4 makes rounding visible: 490 minutes come to 256.4333, which must be paid as
  // 256.43. The second branch has its own register, so that a sum that mixes branches would show.
  await house.seed(`
    update staff.employments set full_name = 'Anna Lis' where user_id = '${cook.uid}';
    update staff.employments set full_name = 'Olek Żak' where user_id = '${waiter.uid}';
    insert into employee_contracts (id, organization_id, user_id, contract_type, start_date)
      values ('${contract}', '${north.organization}', '${cook.uid}', 'umowa_zlecenie', '2026-01-01');
    insert into contract_hourly_rates (id, contract_id, organization_id, user_id, rate_name, hourly_rate) values
      ('${kitchen}', '${contract}', '${north.organization}', '${cook.uid}', 'Kuchnia', 30),
      ('${night}', '${contract}', '${north.organization}', '${cook.uid}', 'Noc', 31.4);
    insert into employee_field_config (organization_id, field_name, is_visible)
      values ('${north.organization}', 'allow_timesheet_without_schedule', true);
    insert into branches (id, organization_id, name) values ('${wodna}', '${north.organization}', 'Wodna');
    insert into cash_registers (id, organization_id, branch_id, name, available_for_wages, current_balance) values
      ('${till}', '${north.organization}', '${north.branch}', 'Kasa', true, 5000),
      ('${wodnaTill}', '${north.organization}', '${wodna}', 'Kasa', true, 5000)`)
})
// When the setup fails, house is still undefined; the question mark keeps the closing from adding
// a second error.
afterAll(() => house?.close())

/** A quarter of a cook's year, as a payroll clerk adds it up. */
const worked = [
  // rate, bonus, paid, minutes, what it comes to
  ['a day', '2026-09-30T08:00', '2026-09-30T16:20', 'kitchen', 0, 'transfer', 500, 250],
  ['before a break', '2026-10-01T08:00', '2026-10-01T12:05', 'kitchen', 0, 'cash', 245, 122.5],
  ['after it', '2026-10-01T12:35', '2026-10-01T16:00', 'kitchen', 0, 'cash', 205, 102.5],
  ['into the next month', '2026-10-31T22:00', '2026-11-01T06:10', 'night', 0, 'transfer', 490, 256.43],
  ['the night of 25 hours', '2026-10-24T22:00', '2026-10-25T06:00', 'night', 20, 'cash', 540, 302.6],
  ['a bonus alone', '2026-11-11T10:00', '2026-11-11T10:00', null, 100, 'transfer', 0, 100],
  ['by the month', '2026-11-12T10:00', '2026-11-12T18:00', null, 0, null, 480, 0],
  ['the night of 23 hours', '2026-03-28T22:00', '2026-03-29T06:00', 'night', 0, 'transfer', 420, 219.8],
  ['elsewhere', '2026-10-02T08:00', '2026-10-02T09:01', 'wodna', 0, 'cash', 61, 30.5],
] as const

/**
 * Without a user it asks for everybody whom the person may see.
 */
const summaryOf = async (person: Person, branch: string, user: string | null = null) => {
  const { data, error } = await (
    await client(person)
  ).call('get_earnings_summary', {
    p_organization_id: house.north.organization,
    p_date_from: '2026-01-01',
    p_date_to: '2026-11-30',
    p_user_id: user,
    p_allowed_user_ids: null,
    p_branch_id: branch,
  })
  // A refusal comes back as its code instead of rows, so that a test can compare either with one
  // call.
  return error?.code ?? (data as PaidEntry[])
}
const listed = async () => {
  const { data } = await (
    await client(house.north.admin)
  ).call('get_organization_timesheets_paginated', {
    p_organization_id: house.north.organization,
    p_branch_id: house.north.branch,
    p_limit: 100,
    p_offset: 0,
    p_user_id: null,
    p_date_from: '2026-01-01T00:00:00Z',
    p_date_to: '2026-11-30T23:59:59Z',
  })
  // Keyed by the start to the minute, such as "2026-10-01T08:00", which is how the table of
  // entries above writes it.
  return data!.map((entry) => [entry.clock_in.slice(0, 16), [entry.worked_minutes, payOf(entry).total]] as const)
}

it('adds up what was earned, as the list shows it and the registers paid it', async () => {
  const admin = await client(house.north.admin)
  const { organization: organization_id, branch } = house.north
  for (const [, clock_in, clock_out, rate, bonus_amount, payment_method] of worked) {
    // The fourth column holds 'wodna' for the entry in the other branch. That entry is still paid
    // at the kitchen rate, but from the other register.
    const isElsewhere = rate === 'wodna'
    const { error } = await admin.from('timesheets').insert({
      organization_id,
      branch_id: isElsewhere ? wodna : branch,
      user_id: cook.uid,
      clock_in,
      clock_out,
      hourly_rate_id: rate && (rate === 'night' ? night : kitchen),
      bonus_amount,
      payment_method,
      cash_register_id: payment_method === 'cash' ? (isElsewhere ? wodnaTill : till) : null,
    })
    expect(error).toBeNull()
  }
  const here = worked.filter(([, , , rate]) => rate !== 'wodna')
  // Maps are compared regardless of order, so the sorting of the list does not matter here.
  expect(new Map(await listed())).toEqual(new Map(here.map(([, at, , , , , minutes, pay]) => [at, [minutes, pay]])))

  const entries = (await summaryOf(house.north.admin, branch)) as PaidEntry[]
  const employees = earningsByEmployee(entries)
  // Eight entries have 2880 minutes, hence 48 hours. The average leaves out the two entries
  // without a rate, that is 480 minutes and the bonus of 100: 1253.83 * 60 / 2400 = 31.35. Cash is
  // 122.5 + 102.5 + 302.6 = 527.6.
  expect(employees).toMatchObject([
    {
      user_name: 'Anna Lis',
      total_hours: 48,
      base_earnings: 1233.83,
      bonus_total: 120,
      total_earnings: 1353.83,
      average_hourly_rate: 31.35,
      payment_methods: { cash: 527.6, transfer: 826.23, other: 0 },
    },
  ])
  const months = monthlyBreakdown(entries, employees)
  // An entry belongs to the month in which it starts, so the night from 31 October counts in
  // October as a whole: 245 + 205 + 490 + 540 = 1480 minutes, or 24.67 hours.
  expect(months.map(({ month, total_hours, total_earnings }) => [month, total_hours, total_earnings])).toEqual([
    ['2026-03', 7, 219.8],
    ['2026-09', 8.33, 250],
    ['2026-10', 24.67, 784.03],
    ['2026-11', 8, 100],
  ])
  expect(sumOf((await summaryOf(house.north.admin, wodna)) as PaidEntry[]).total_earnings).toBe(30.5)
  // What the registers paid out must equal the cash in the summaries, register by register.
  const paid = 'select cash_register_id as id, sum(amount)::float as paid from cash_transactions group by 1'
  expect(new Map((await rowsOf(paid)).map((register) => [register.id, register.paid]))).toEqual(
    new Map([
      [till, 527.6],
      [wodnaTill, 30.5],
    ]),
  )
})

it('lets no later rate change what was earned before, unless it is chosen for an entry', async () => {
  const admin = await client(house.north.admin)
  const before = new Map(await listed())
  await admin.from('contract_hourly_rates').update({ hourly_rate: 36 }).eq('id', kitchen)
  expect(new Map(await listed())).toEqual(before)

  // Finds the entry by its start, which is unique among the cook's entries; single() would report
  // an error for none or several.
  const correct = (at: string, changes: object) =>
    admin.from('timesheets').update(changes).eq('clock_in', at).select(['id']).single()
  const { data: corrected } = await correct('2026-10-01T08:00:00', { clock_out: '2026-10-01T12:15:00' })
  const paidFor = `select amount::float from cash_transactions where timesheet_id = '${corrected!.id}'`
  // A new end keeps the old rate: 255 minutes at 30 are 127.5, although the contract now says 36.
  // The register's payment follows the correction.
  expect(await rowsOf(paidFor)).toEqual([{ amount: 127.5 }])
  await correct('2026-11-12T10:00:00', { hourly_rate_id: kitchen })
  // The same rate is chosen again, and that alone takes over its present value: 205 minutes at 36
  // make 123 instead of 102.5.
  await correct('2026-10-01T12:35:00', { hourly_rate_id: kitchen })
  expect(new Map(await listed())).toEqual(
    new Map([
      ...before,
      ['2026-10-01T08:00', [255, 127.5]],
      ['2026-10-01T12:35', [205, 123]],
      ['2026-11-12T10:00', [480, 288]],
    ]),
  )
})

it('corrects with a mistyped rate what was entered since a day, but for what a register has paid', async () => {
  const admin = await client(house.north.admin)
  const valued = () =>
    rowsOf(`select clock_in::date::text as day, hourly_rate::float, payment_method from timesheets
      where hourly_rate_id = '${kitchen}' order by clock_in`)
  const before = await valued()
  const since = '2026-10-01'
  await admin.from('contract_hourly_rates').update({ hourly_rate: 31, corrected_since: since }).eq('id', kitchen)
  // Days are ISO text, so comparing them as strings follows the calendar. Only the entry of 12
  // November changes, from 36 to 31; the one of 30 September is too early and the others were paid
  // in cash.
  const corrected = before.map((entry) =>
    String(entry.day) >= since && entry.payment_method !== 'cash' ? { ...entry, hourly_rate: 31 } : entry,
  )
  // Makes sure that the expectation differs from the start; otherwise the next check would pass
  // even if nothing had been corrected.
  expect(corrected).not.toEqual(before)
  expect(await valued()).toEqual(corrected)
  // Without corrected_since a new rate leaves all existing entries alone.
  await admin.from('contract_hourly_rates').update({ hourly_rate: 40 }).eq('id', kitchen)
  expect(await valued()).toEqual(corrected)
})

it('shows earnings to whom the work time shows them', async () => {
  const { branch } = house.north
  expect(await summaryOf(cook, branch)).toHaveLength(8)
  // Asking for everybody yields an empty list, but asking for the cook by name is refused. 42501
  // is PostgreSQL's code for insufficient privilege.
  expect(await summaryOf(waiter, branch)).toEqual([])
  expect(await summaryOf(waiter, branch, cook.uid)).toBe('42501')
  expect(await summaryOf(house.south.admin, branch)).toBe('42501')
  // Tells whether the person gets to read any bonus of the cook, and checks on the way that the
  // rate is not among the columns.
  const bonuses = async (person: Person) => {
    const { data } = await (await client(person)).from('timesheets').select().eq('user_id', cook.uid)
    expect(data![0]).not.toHaveProperty('hourly_rate')
    return data!.some(({ bonus_amount }) => bonus_amount !== null)
  }
  // who looks for missing entries sees the others
  const planner = await house.north.employee({ dashboard: ['dashboard_show_missing_timesheets'] })
  expect([await bonuses(house.north.admin), await bonuses(cook), await bonuses(planner)]).toEqual([true, true, false])
})
