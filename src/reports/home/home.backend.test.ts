/*
 * Runs the SQL functions behind the dashboard against a database with two organizations, north and
 * south, and checks who gets which rows. Most of the tests seed rows through house.seed, then ask
 * as a certain person through as or read, where a refusal comes back as a string instead of being
 * thrown. The database is opened once and what is seeded stays, so tests that count or list need
 * rows which no earlier test adds to.
 */
import { randomUUID } from 'node:crypto'
import { afterAll, beforeAll, expect, it } from 'vitest'
import { DatabaseError, service } from '#backend/database/database'
import { type Person, twoOrganisations } from '#backend/testing/twoOrganisations'

let house: Awaited<ReturnType<typeof twoOrganisations>>
let organization: string
let branch: string
const otherBranch = randomUUID()
/**
 * An SQL expression, not a value: the database works out the calendar day in Warsaw, and offsets
 * such as + 30 are added to it in days.
 */
const today = `(now() at time zone 'Europe/Warsaw')::date`
beforeAll(async () => {
  house = await twoOrganisations()
  ;({ organization, branch } = house.north)
  await house.seed(`
    update branches set status = 'active';
    insert into branches (id, name, organization_id, status) values ('${otherBranch}', 'Other', '${organization}', 'active')`)
})
// The question mark matters when the setup failed before house was set.
afterAll(() => house?.close())

const refused = '42501'
/**
 * Runs as a signed-in user, so the rights of that person apply. Errors of the database become
 * values that a test can compare.
 */
const as = (person: Person, sql: string) =>
  house.backend.database
    .run<Record<string, unknown>>({ role: 'authenticated', ...person }, sql)
    .catch((error: unknown) => {
      // P0001 is what a plain raise in PL/pgSQL gives, so its message says what happened; for
      // other errors the code does, as 42501 for a missing right.
      if (error instanceof DatabaseError) return error.code === 'P0001' ? error.message : error.code
      throw error
    })
/**
 * Selects one expression, which may be an aggregate, and unwraps it from each row. A refusal
 * passes through as its code, so an empty array means allowed but nothing found. Further arguments
 * in args begin with their own comma.
 */
const read = async (person: Person, what: string, of: string, args = '') => {
  const found = await as(person, `select ${what} as it from ${of}('${organization}'${args})`)
  return Array.isArray(found) ? found.map(({ it }) => it) : found
}
/**
 * An employee of north with just these dashboard flags: 'show_cash' is stored as
 * dashboard_show_cash. Without flags the list is empty.
 */
const dashboard = (...flags: string[]) => house.north.employee({ dashboard: flags.map((flag) => `dashboard_${flag}`) })
/**
 * The scope is a column of its own beside the flag, so it is set after the employee exists.
 */
const scoped = async (list: string, scope: string) => {
  const person = await dashboard(`show_${list}`)
  await house.seed(`update user_permissions set dashboard_${list}_scope = '${scope}' where user_id = '${person.uid}'`)
  return person
}

it.each([
  ['get_cash_balances', 'show_cash', ''],
  ['get_branches_on_shift', 'show_schedule', ', 0'],
  ['get_equipment_status', 'show_equipment', ''],
  ['get_vehicle_alerts', 'show_vehicle_alerts', ''],
  ['get_products_to_buy', 'show_inventory_alerts', ''],
  ['get_employee_reminders', 'show_employee_reminders', ', 5'],
  ['get_upcoming_tasks', 'show_upcoming_tasks', ''],
  ['get_missing_timesheets', 'show_missing_timesheets', ', 5'],
])(
  '%s answers whose dashboard shows it, and refuses others instead of telling them of nothing',
  async (of, flag, args) => {
    expect(await read(await dashboard(flag), '1', of, args)).toBeInstanceOf(Array)
    // The stranger needs a flag other than the tested one. For show_cash that is show_schedule, or
    // he would hold the very right he should lack.
    const others = flag === 'show_cash' ? 'show_schedule' : 'show_cash'
    // Two ways of having no right: the wrong flag in the same organization, and an administrator
    // of the other one.
    for (const stranger of [await dashboard(others), house.south.admin])
      expect(await read(stranger, '1', of, args)).toBe(refused)
  },
)

it('shows the registers and people of the branches in which somebody works, and administrators all', async () => {
  await house.seed(`
    insert into cash_registers (id, organization_id, branch_id, name, current_balance) values
      (gen_random_uuid(), '${organization}', '${branch}', 'Bar', 7), (gen_random_uuid(), '${organization}', '${otherBranch}', 'Hall', 30)`)
  // He works in the first branch only, so Hall in the other branch must be missing from his list.
  const person = await dashboard('show_cash')
  expect(await read(person, 'name', 'get_cash_balances')).toEqual(['Bar'])
  // 7 from Bar and 30 from Hall; a register of north seeded by an earlier test would change the
  // sum.
  expect(await read(house.north.admin, 'sum(current_balance)::integer', 'get_cash_balances')).toEqual([37])
})

it('counts the broken equipment that its reader finds in the list, or all of his branches where he has no list', async () => {
  await house.seed(`
    insert into equipment (id, organization_id, branch_id, unique_code, equipment_type, brand, model, status) values
      (gen_random_uuid(), '${organization}', '${branch}', 'A', 'Piec', 'Forno', '1', 'zepsuty');
    insert into facility_issues (id, organization_id, branch_id, title, status) values
      (gen_random_uuid(), '${organization}', '${branch}', 'Kran', 'reported')`)
  // Three readers of the same two rows: one without any right to the equipment list, one who sees
  // only his own records there, and one who sees the whole list.
  const dashboardOnly = await dashboard('show_equipment')
  const seesOwn = await house.north.employee({
    dashboard: ['dashboard_show_equipment'],
    equipment: ['can_view', 'scope_own_records'],
  })
  const seesAll = await house.north.employee({ dashboard: ['dashboard_show_equipment'], equipment: ['can_view'] })
  // Each reader gets one row holding a pair, hence the double brackets. The second reader has
  // reported nothing himself and counts [0, 0], though both rows lie in his branch.
  const counted = (person: Person) => read(person, 'array[broken, issues]', 'get_equipment_status')
  expect(await Promise.all([dashboardOnly, seesOwn, seesAll].map(counted))).toEqual([[[1, 1]], [[0, 0]], [[1, 1]]])
})

it.each([
  [0, '07:59', '08:00', '16:00', 'coming'],
  [0, '08:00', '08:00', '16:00', 'working'],
  [0, '16:00', '08:00', '16:00', 'working'],
  [0, '16:01', '08:00', '16:00', 'done'],
  [0, '21:59', '22:00', '06:00', 'coming'],
  [0, '23:59', '22:00', '06:00', 'working'],
  [1, '06:00', '22:00', '06:00', 'working'],
  [1, '06:01', '22:00', '06:00', null],
  [1, '00:00', '16:00', '00:00', null],
  [1, '10:00', '08:00', '16:00', null],
])('%i days after its beginning, at %s, a shift of %s–%s is %s', async (...shift) => {
  // Days count from the date on which the shift begins. 22:00–06:00 runs into the next day, so on
  // day 1 it is still working at 06:00 and has no state at 06:01. A shift that ends at 00:00 does
  // not reach into day 1 at all, and one from 08:00 to 16:00 is done only on its own day.
  const [days, clock, starts, ends, state] = shift
  const sql = `select access.shift_state(${days}, '${clock}', '${starts}', '${ends}') as state`
  expect(await house.backend.database.run(service, sql)).toEqual([{ state }])
})

it('reminds of what is missing first, then of what is overdue, then of what ends soon', async () => {
  // Makes one employee with a certificate row; sanepid fills the last two columns, whether there
  // is a certificate and until when. In more each $ stands for the organization and user ids, in
  // the order of the columns.
  const file = async (name: string, sanepid: string, more = '') => {
    const { uid } = await house.north.employee({})
    await house.seed(`
      update staff.employments set full_name = '${name}' where user_id = '${uid}';
      insert into employee_sanepid_documents (id, organization_id, user_id) values (gen_random_uuid(), '${organization}', '${uid}');
      insert into employee_sanepid_info (id, organization_id, user_id, is_required, has_certificate, certificate_to_date)
        values (gen_random_uuid(), '${organization}', '${uid}', true, ${sanepid});
      ${more.replaceAll('$', `'${organization}', '${uid}'`)}`)
  }
  const student = 'insert into employee_zus_info (id, organization_id, user_id, zus_status, student_until_date) values'
  const diploma = 'insert into employee_zus_documents (id, organization_id, user_id) values (gen_random_uuid(), $)'
  // Ada's certificate ends in 31 days and gives no reminder, while Bea's at 30 does. What Ada is
  // reminded of is her student status, which ends today and counts as expiring, not as expired.
  await file('Ada', `'tak', ${today} + 31`, `${student} (gen_random_uuid(), $, 'student', ${today}); ${diploma}`)
  await file('Bea', `'tak', ${today} + 30`)
  await file('Cyd', `'tak', ${today} - 1`)
  await file('Dan', `'nie', null`)
  await file('Eli', `'tak', ${today} - 20`)
  const reminders = await read(
    await scoped('employee_reminders', 'all'),
    `full_name || ' ' || message`,
    'get_employee_reminders',
    ', 9',
  )
  // Dan has no certificate and comes first. Cyd, one day over, stands before Eli, twenty days
  // over; then Ada, who has until today, before Bea with 30 days.
  expect(reminders).toEqual([
    'Dan sanepidMissing',
    'Cyd sanepidExpired',
    'Eli sanepidExpired',
    'Ada studentStatusExpiring',
    'Bea sanepidExpiring',
  ])
  // With the scope 'own' the files of the five others are left out, and the reader has none seeded
  // for himself.
  expect(await read(await scoped('employee_reminders', 'own'), '1', 'get_employee_reminders', ', 9')).toEqual([])
})

it('misses the entries of shifts that ended, until somebody explains them', async () => {
  const [worker, colleague] = [await house.north.employee({}), await house.north.employee({}, otherBranch)]
  // One row of values for schedules: a shift from 10:00 to 18:00 so many days ago.
  const shift = (id: string, { uid }: Person, where: string, days: number) =>
    `('${id}', '${organization}', '${where}', '${uid}', ${today} - ${days}, '10:00', '18:00')`
  const [missing, entered, explained, elsewhere, old, away] = Array.from({ length: 6 }, () => randomUUID()) as [
    string,
    string,
    string,
    string,
    string,
    string,
  ]
  // Only missing should be found. The others each have a reason to stay out: a vacation, an entry
  // at 10:20 for a shift from 10:00, an explanation, a foreign branch, an age of 8 days. The entry
  // at 23:54 belongs to the shift that begins six minutes later, on the next date.
  await house.seed(`
    insert into schedules (id, organization_id, branch_id, user_id, date, schedule_type)
      values ('${away}', '${organization}', '${branch}', '${worker.uid}', ${today} - 1, 'vacation');
    insert into schedules (id, organization_id, branch_id, user_id, date, start_time, end_time) values
      ${shift(missing, worker, branch, 2)}, ${shift(entered, worker, branch, 3)}, ${shift(explained, worker, branch, 4)},
      ${shift(elsewhere, colleague, otherBranch, 2)}, ${shift(old, worker, branch, 8)},
      -- who begins at midnight comes a little before
      (gen_random_uuid(), '${organization}', '${branch}', '${worker.uid}', ${today} - 5, '00:00', '06:00');
    insert into timesheets (id, organization_id, branch_id, user_id, clock_in) values
      (gen_random_uuid(), '${organization}', '${branch}', '${worker.uid}', ${today} - 6 + time '23:54'),
      (gen_random_uuid(), '${organization}', '${branch}', '${worker.uid}', ${today} - 3 + time '10:20')`)
  const manager = await dashboard('show_missing_timesheets')
  const add = `insert into schedule_timesheet_dismissals (organization_id, schedule_id) values ('${organization}', '${explained}')`
  // The insert does not name who explains the shift; the database fills in the manager who is
  // signed in.
  expect(await as(manager, `${add} returning dismissed_by`)).toEqual([{ dismissed_by: manager.uid }])

  const list = (person: Person, args = ', 9') => read(person, 'schedule_id', 'get_missing_timesheets', args)
  expect(await list(manager)).toEqual([missing])
  // With true as the last argument the explained shift is listed too, after the one that is two
  // days younger.
  expect(await list(manager, ', 9, 0, true')).toEqual([missing, explained])
  // Administrators see the other branch as well. The order and further rows are left open here.
  expect(await list(house.north.admin)).toEqual(expect.arrayContaining([missing, elsewhere]))
  // nobody is expected where a branch has closed meanwhile
  const close = (when: string) =>
    house.seed(`update branches set status = 'inactive' where id = '${branch}';
      update branches set closed_at = now() - interval '${when}' where id = '${branch}'`)
  // Three days ago lies before the shift of two days ago, so that shift no longer counts.
  await close('3 days')
  expect(await list(manager)).toEqual([])
  // An hour ago the shift was long over, so its entry is still missed.
  await close('1 hour')
  expect(await list(manager)).toEqual([missing])
  // The branch is opened again first, so that the empty list below comes only from the manager
  // losing his branch. Later tests work in this branch too.
  await house.seed(`update branches set status = 'active' where id = '${branch}'`)
  await house.seed(`delete from employee_branches where user_id = '${manager.uid}'`)
  expect(await list(manager)).toEqual([])
})

it('lets whoever is asked take a shift over, whatever his dashboard holds', async () => {
  // The requester, three colleagues from his branch and one employee of another branch; none of
  // them is given a dashboard right.
  const [asks, newcomer, late, busy, stranger] = [
    await house.north.employee({}),
    await house.north.employee({}),
    await house.north.employee({}),
    await house.north.employee({}),
    await house.north.employee({}, otherBranch),
  ]
  const shift = randomUUID()
  await house.seed(`
    insert into schedules (id, organization_id, branch_id, user_id, date, start_time, end_time)
    values ('${shift}', '${organization}', '${branch}', '${asks.uid}', ${today} + 3, '16:00', '23:00')`)
  // The requester inserts the request as himself, so his own rights must allow it. The id is
  // needed for every answer below.
  const [made] = (await as(
    asks,
    `insert into shift_replacements (organization_id, schedule_id, requester_id)
     values ('${organization}', '${shift}', '${asks.uid}') returning id`,
  )) as { id: string }[]
  // An empty array means that the request is not shown at all; [false] means that it is shown
  // without the right to answer, as to the requester himself.
  const seen = (person: Person) => read(person, 'may_answer', 'get_replacement_requests')
  // Gives an array when the answer was accepted and the text of the error when it was not.
  const take = (person: Person, accepts = true) =>
    as(person, `select answer_replacement_request('${made!.id}', ${accepts})`)
  expect([await seen(newcomer), await seen(stranger), await seen(asks)]).toEqual([[true], [], [false]])

  expect(await take(stranger)).toBe('Tej zmiany nie można już przejąć')
  // The shift in question is 16:00–23:00. 22:30–02:00 overlaps it by half an hour and stops busy,
  // while 08:00–16:00 only touches its beginning and leaves newcomer free.
  await house.seed(`
    insert into schedules (id, organization_id, branch_id, user_id, date, start_time, end_time) values
      (gen_random_uuid(), '${organization}', '${branch}', '${busy.uid}', ${today} + 3, '22:30', '02:00'),
      (gen_random_uuid(), '${organization}', '${branch}', '${newcomer.uid}', ${today} + 3, '08:00', '16:00')`)
  expect(await take(busy)).toBe('Masz w tym czasie inny wpis w grafiku')
  // Declining is recorded for this person only; the request stays open, and newcomer takes it
  // further down.
  expect(await take(late, false)).toBeInstanceOf(Array)
  expect(await read(late, 'response', 'get_replacement_requests')).toEqual(['declined'])
  // he sees the hours as they are, and takes no others
  const hours = (end: string) =>
    as(newcomer, `select answer_replacement_request('${made!.id}', true, ${today} + 3, '16:00', '${end}')`)
  // The hours change while the request is open. An answer that names 23:00 is then turned down and
  // changes nothing, and one that names the present 22:00 goes through.
  await as(house.north.admin, `update schedules set end_time = '22:00' where id = '${shift}'`)
  expect(await read(newcomer, 'end_time', 'get_replacement_requests')).toEqual(['22:00:00'])
  expect(await hours('23:00')).toBe('Ta zmiana ma już inne godziny. Sprawdź je i odpowiedz jeszcze raz.')
  expect(await hours('22:00')).toBeInstanceOf(Array)
  // the answer was lost on its way
  expect(await take(newcomer)).toBeInstanceOf(Array)
  // Saying yes again works only for the one who has the shift already; for anybody else it is
  // gone, even for an administrator.
  expect(await take(house.north.admin)).toBe('Tej zmiany nie można już przejąć')
  // The shift itself changes hands: the same row now carries the id of newcomer.
  expect(await as(newcomer, `select user_id from schedules where id = '${shift}'`)).toEqual([{ user_id: newcomer.uid }])
  expect(await seen(newcomer)).toEqual([])
})

it('keeps a layout without giving or taking any right', async () => {
  // One with no permissions given and one whose access is switched off, as saving must neither
  // open a door nor close one.
  const [newcomer, shutOut] = [await house.north.employee({}), await dashboard()]
  await house.seed(`update user_permissions set has_access = false where user_id = '${shutOut.uid}'`)
  const layout = '[{"id": "cash", "order": 0, "visible": false, "size": "half"}]'
  // Each person reads his own row, so one query serves both.
  const rights = `select has_access, dashboard_show_cash from user_permissions where user_id = access.me()`
  for (const [person, has_access] of [
    [newcomer, true],
    [shutOut, false],
  ] as const) {
    await as(person, `select save_user_dashboard_layout('${organization}', '${layout}')`)
    expect(await read(person, 'own_layout', 'get_dashboard_page')).toEqual([JSON.parse(layout)])
    // After saving, access is still off for shutOut and on for newcomer, and the cash flag is
    // false for both, though the layout names the cash widget.
    expect(await as(person, rights)).toEqual([{ has_access, dashboard_show_cash: false }])
  }
  // An administrator elsewhere may not store a layout here, not even an empty one.
  expect(await as(house.south.admin, `select save_user_dashboard_layout('${organization}', '[]')`)).toBe(refused)
})

it('tells administrators which ways to KSeF end, by when their tokens were stored', async () => {
  // Token and certificate are SQL expressions set in without quotes, so that now() is worked out
  // by the database and null stays null.
  const key = (name: string, token: string, certificate = 'null', method = 'token') =>
    `(gen_random_uuid(), '${organization}', '${name}', '${method}', ${token}, ${certificate}, now())`
  await house.seed(`
    insert into ksef_credentials (id, organization_id, name, auth_method, token_stored_at, certificate_valid_to, updated_at) values
      ${key('soon', `now() - interval '80 days'`)},
      ${key('young', `now() - interval '70 days'`)},
      ${key('certified', `now() - interval '100 days'`, `now() + interval '1 year'`)},
      ${key('over', 'now()', `now() - interval '30 hours'`, 'xades_seal')}`)
  // A token stored 80 days ago has 10 days left, so it is counted as lasting 90; at 70 days there
  // would be 20 left, which is not yet reported. The certified one is left out although its token
  // is 100 days old, as its certificate has a year to go. A certificate that ended 30 hours ago
  // gives -1.
  const found = await read(house.north.admin, 'ending_credentials', 'get_dashboard_page')
  const ending = (found as { name: string; days_until_expiry: number; is_certificate: boolean }[][])[0]!
  // Sorted by text, so the order in which the backend lists them is not tested.
  expect(ending.map((one) => `${one.name} ${one.days_until_expiry} ${one.is_certificate}`).toSorted()).toEqual([
    'over -1 true',
    'soon 10 false',
  ])
  // Others get the page as well, only with an empty list.
  expect(await read(await dashboard(), 'ending_credentials', 'get_dashboard_page')).toEqual([[]])
})

it('leads whoever sets up the tills to the first sale, until there is one', async () => {
  const { organization: own, branch: first } = house.south
  // Gives the id of the branch, or null when there is nothing to lead to. A refusal becomes false,
  // so the null expected below also proves that the call was allowed.
  const begins = async (person: Person) => {
    const found = await as(person, `select get_branch_before_first_sale('${own}') as it`)
    return Array.isArray(found) && found[0]!.it
  }
  // He may sell but does not set up the tills, so he is not led there.
  const waiter = await house.south.employee({ pos: ['pos_can_access_sales'] })
  const sell = (number: number, status: string) =>
    house.seed(`insert into pos_orders (id, organization_id, branch_id, order_number, status, total_amount)
      values (gen_random_uuid(), '${own}', '${first}', ${number}, '${status}', 5)`)
  expect([await begins(house.south.admin), await begins(waiter), await begins(house.north.admin)]).toEqual([
    first,
    null,
    null,
  ])
  // An open order is no sale yet; only the paid one ends the hint.
  await sell(1, 'open')
  expect(await begins(house.south.admin)).toBe(first)
  await sell(2, 'paid')
  expect(await begins(house.south.admin)).toBeNull()
})
