/*
 * Checks on a real database that the reports agree on the same sales and open only to those with
 * the right to them. The cases share one pair of organisations, set up once, and the orders one
 * case leaves behind are counted by the next, so they have to run in their order. Most write rows
 * by SQL, ask the reporting functions through a client of the northern administrator and compare
 * sums worked out by hand. The last block signs in a new employee for each report and takes the
 * right away again.
 */
import { afterAll, beforeAll, expect, it } from 'vitest'
import { twoOrganisations } from '#backend/testing/twoOrganisations'
import { createData } from '@/core/client/data'
import { momentsOf } from '@/core/dates'
import { fetchRows } from '@/core/queries'

type Data = ReturnType<typeof createData>

let house: Awaited<ReturnType<typeof twoOrganisations>>
let client: Data
let place: { organization: string; branch: string }
beforeAll(async () => {
  house = await twoOrganisations()
  place = house.north
  client = createData(await house.connection(house.north.admin))
})
// If the set-up fails, house is still undefined; the question mark keeps that first error from
// being followed by a second one.
afterAll(() => house?.close())

/**
 * Starts from 0, so a report without rows counts as no takings, which the first cases expect of
 * July.
 */
const sumOf = (rows: { total_amount: number }[]) => rows.reduce((sum, { total_amount }) => sum + total_amount, 0)

/** What every report says of the same days; the order history adds the deposits. */
async function told(from: string, to: string, deposits: number) {
  const { start, end } = momentsOf(from, to)
  const [p_organization_id, p_branch_id] = [place.organization, place.branch]
  // Builds the days as text from the month of `from`, so both ends must lie in one month. A day
  // such as 2026-06-31 arises too, but the next line drops it; comparing text works because the
  // parts are padded with zeros.
  const days = Array.from({ length: 31 }, (_, day) => `${from.slice(0, 8)}${String(day + 1).padStart(2, '0')}`)
  const asked = days.filter((day) => day >= from && day <= to)
  const daily = await fetchRows(client.call('get_daily_sales', { p_organization_id, p_days: asked }))
  // One call for each day, because this report knows a single branch and a single day.
  const hourly = await Promise.all(
    asked.map((p_day) => fetchRows(client.call('get_hourly_sales', { p_branch_id, p_day }))),
  )
  // Later months come back as well, since only a start is given; the filter below keeps the month
  // of `from`.
  const months = await fetchRows(client.call('get_monthly_sales_by_branch', { p_organization_id, p_start_date: start }))
  const partial = await fetchRows(
    client.call('get_partial_month_sales', { p_organization_id, p_start_date: start, p_end_date: end }),
  )
  // Takes the first row, so these checks need this branch to come first. The case that adds a
  // second branch to the organisation stands further down and picks its rows by id. A row is
  // expected even where nothing was sold.
  const [finance] = await fetchRows(
    client.call('get_branch_revenue_summary', { p_org_id: p_organization_id, p_month_start: from, p_month_end: to }),
  )
  // Here the end is exclusive, while momentsOf gives the last moment that still belongs to the
  // span; hence one millisecond more.
  const history = await fetchRows(
    client.call('sum_pos_orders', {
      p_branch_id,
      p_from: start,
      p_before: new Date(Date.parse(end) + 1).toISOString(),
    }),
  )
  // Only the part 'payment' is added up. Its revenue includes deposits: the first sale gives 41.5,
  // and taking off 1.5 leaves the 40 that the other reports name.
  const sold = (history[0]!.sums as { part: string; revenue: number }[]).filter(({ part }) => part === 'payment')
  return {
    today: sumOf(daily),
    hours: sumOf(hourly.flat()),
    trends: sumOf(months.filter(({ month }) => month === from.slice(0, 7))),
    sameDays: sumOf(partial),
    finance: finance!.pos_revenue,
    history: sold.reduce((sum, { revenue }) => sum + revenue, 0) - deposits,
  }
}
/**
 * One field for each report, so a failed comparison shows which of them differs.
 */
const all = (amount: number) => ({
  today: amount,
  hours: amount,
  trends: amount,
  sameDays: amount,
  finance: amount,
  history: amount,
})

/**
 * Gives the SQL for one order; the deposit is stored beside the total and is not part of it. It
 * reads `place`, which beforeAll fills only after the table of cases has been built, so the cases
 * wrap each call in a function.
 */
const sell = (number: number, moment: string, amount: number, status = 'completed', deposit = 0) => `
  insert into pos_orders (organization_id, branch_id, order_number, created_at, status, payment_method, total_amount,
      total_amount_net, deposit_total)
  values ('${place.organization}', '${place.branch}', ${number}, '${moment}', '${status}', 'cash', ${amount}, ${amount / 1.08},
    ${deposit})`
/**
 * Finds the order by its number within the branch, so each number may be used for one sale only.
 */
const change = (number: number, what: string) =>
  `update pos_orders set ${what} where branch_id = '${place.branch}' and order_number = ${number}`

// each case begins where the one before has ended; June ends in Warsaw at 22:00 UTC
it.each<[string, () => string, june: number, july: number]>([
  ['a sale with deposits', () => sell(1, '2026-06-12T10:00Z', 40, 'completed', 1.5), 40, 0],
  ['the last moment of a month', () => sell(2, '2026-06-30T21:59:59.9999Z', 10), 50, 0],
  ['the first moment of the next one', () => sell(3, '2026-06-30T22:00Z', 7), 50, 7],
  ['a bill that is still open', () => sell(4, '2026-07-01T10:00Z', 100, 'open'), 50, 7],
  ['it is paid', () => change(4, `status = 'paid'`), 50, 107],
  ['a void in the next month', () => change(1, `is_voided = true, voided_at = '2026-07-03'`), 10, 107],
  ['the void taken back', () => change(1, 'is_voided = false'), 50, 107],
  ['a discount given afterwards', () => change(4, 'total_amount = 90'), 50, 97],
  ['a till that was offline over the end of the month', () => sell(5, '2026-06-29T18:00Z', 30), 80, 97],
  ['a bill that is called off', () => sell(6, '2026-06-29T19:00Z', 55, 'cancelled'), 80, 97],
])('all reports name the same takings after %s', async (_what, sql, june, july) => {
  // Nothing is summed up by hand between this write and the questions below, so the stored sums
  // have to follow each insert and update at once.
  await house.backend.database.transaction({ role: 'service', uid: null, sid: null }, (run) => run(sql()))
  // June comes to 10 only while the first sale is void, and that sale holds the only deposit. The
  // void is dated in July, yet it lowers June and leaves July at 107.
  const isVoided = june === 10
  expect(await told('2026-06-01', '2026-06-30', isVoided ? 0 : 1.5)).toEqual(all(june))
  expect(await told('2026-07-01', '2026-07-31', 0)).toEqual(all(july))
})

it('knows the sales of the years before it was there', async () => {
  // Both tables of sums are emptied and built from the orders alone. June must come to 80 again:
  // 40 and 10, and the 30 from the till that was offline.
  await house.seed(`delete from pos_daily_sales; delete from pos_monthly_sales_cache; select access.sum_up_all_sales()`)
  expect(await told('2026-06-01', '2026-06-30', 1.5)).toEqual(all(80))
  // The first span starts an hour after the sale of 40 and ends an hour before the bill of 90, so
  // 10 + 30 + 7 = 47 remain.
  const partOf = (from: string, to: string) =>
    fetchRows(
      client.call('get_partial_month_sales', {
        p_organization_id: place.organization,
        p_start_date: from,
        p_end_date: to,
      }),
    )
  // from one hour of a day to another, over whole days and within one
  expect(sumOf(await partOf('2026-06-12T11:00Z', '2026-07-01T09:00Z'))).toBe(47)
  // The cancelled bill of 55 lies in this span too, but only the 30 count.
  expect(sumOf(await partOf('2026-06-29T17:00Z', '2026-06-29T19:30Z'))).toBe(30)
})

it('counts what a table has ordered as income once somebody has paid for it', async () => {
  const [stock, bill] = [crypto.randomUUID(), crypto.randomUUID()]
  // Organisation and branch as a piece of SQL, so the columns of each insert must name them side
  // by side in this order.
  const of = `'${place.organization}', '${place.branch}'`
  await house.seed(`
    insert into inventory_products (id, organization_id, branch_id, name) values ('${stock}', ${of}, 'Wino');
    insert into pos_orders (id, organization_id, branch_id, order_number, created_at, status, total_amount)
      values ('${bill}', ${of}, 99, '2026-05-04T18:00Z', 'open', 60);
    insert into inventory_movements (organization_id, branch_id, product_id, movement_type, quantity, quantity_before,
        quantity_after, total_value, revenue, reference_type, reference_id, movement_date)
      values (${of}, '${stock}', 'issue', 1, 1, 0, -20, 55.5, 'pos_order', '${bill}', '2026-05-04T18:00Z')`)
  const costs = () =>
    fetchRows(client.call('get_daily_costs', { p_organization_id: place.organization, p_day: '2026-05-04' }))
  // The stock has already left, but the bill is open: no row at all, rather than one with zeros.
  expect(await costs()).toEqual([])
  await house.seed(`update pos_orders set status = 'paid' where id = '${bill}'`)
  // The cost is the movement's value of -20 with its sign turned. The revenue is the movement's
  // 55.5 and not the bill's total of 60.
  expect(await costs()).toEqual([{ branch_id: place.branch, cost: 20, revenue: 55.5 }])
  await house.seed(
    `delete from inventory_products; delete from inventory_movements; delete from pos_orders where id = '${bill}'`,
  )
})

it('counts a sale once, whichever sources name it, and opens each sum to what it is made of', async () => {
  const { organization, branch } = place
  const person = house.north.admin.uid
  const [food, car] = [crypto.randomUUID(), crypto.randomUUID()]
  const [meat, shared] = [crypto.randomUUID(), crypto.randomUUID()]
  const of = `'${organization}', '${branch}'`
  // Beside each row that counts stands one that must not: a draft report, a 'PRO' invoice, an
  // invoice tied to an order, a shift in August and a share attributed to August.
  await house.seed(`
    insert into expense_categories (id, organization_id, branch_id, name) values ('${food}', ${of}, 'Food'), ('${car}', ${of}, 'Car');
    insert into daily_reports (id, organization_id, branch_id, report_date, status, fiscal_report_amount, cancelled_receipts_amount)
      values (gen_random_uuid(), ${of}, '2026-07-01', 'submitted', 150, 8), (gen_random_uuid(), ${of}, '2026-07-02', 'submitted', 20, 0),
        (gen_random_uuid(), ${of}, '2026-07-03', 'draft', 999, 0);
    insert into invoices (id, organization_id, branch_id, invoice_date, invoice_type, currency_code, exchange_rate, amount_gross,
        pos_order_id) values
      (gen_random_uuid(), ${of}, '2026-07-05', 'VAT', 'PLN', null, 500, null),
      (gen_random_uuid(), ${of}, '2026-07-05', 'KOR', 'EUR', 4.2, -10, null),
      (gen_random_uuid(), ${of}, '2026-07-05', 'PRO', 'PLN', null, 70, null),
      (gen_random_uuid(), ${of}, '2026-07-05', 'VAT', 'PLN', null, 90, gen_random_uuid());
    insert into timesheets (id, organization_id, branch_id, user_id, clock_in, worked_minutes, total_hours, hourly_rate, bonus_amount)
      values (gen_random_uuid(), ${of}, '${person}', '2026-07-31 22:00', 90, 1.5, 31.4, 10),
        (gen_random_uuid(), ${of}, '${person}', '2026-08-01 08:00', 600, 10, 31.4, 0);
    insert into expenses (id, organization_id, branch_id, expense_date, amount_gross, category_id, is_split) values
      ('${meat}', ${of}, '2026-07-31', 60, '${food}', false), (gen_random_uuid(), ${of}, '2026-07-01', 5, null, false),
      ('${shared}', ${of}, '2026-05-10', 300, '${food}', true);
    insert into expense_branch_splits (id, expense_id, organization_id, branch_id, category_id, amount_gross, attributed_month) values
      (gen_random_uuid(), '${shared}', ${of}, '${food}', 100, '2026-07-01'),
      (gen_random_uuid(), '${shared}', ${of}, '${car}', 200, '2026-08-01')`)
  const july = { p_org_id: organization, p_month_start: '2026-07-01', p_month_end: '2026-07-31' }
  // Reports: 150 − 8 + 20 = 162. Invoices: 500 − 10 × 4.2 = 458, the correction being turned into
  // złoty. Tills: 90 + 7 = 97. Salaries: 1.5 hours × 31.4 + 10 = 57.1. Food: 60 and the share of
  // 100 make 160; the 5 without a category stand under 'none'.
  expect((await fetchRows(client.call('get_branch_revenue_summary', july)))[0]).toMatchObject({
    // the tills sold 90 on 1 July; the 7 of its first hours belong to the working day before
    daily_reports_revenue: 162,
    reported_pos_revenue: 90,
    invoices_revenue: 458,
    pos_revenue: 97,
    salaries: 57.1,
    expenses_by_category: { [food]: { name: 'Food', total: 160 }, none: { name: null, total: 5 } },
  })
  const days = { p_org_id: organization, p_branch_id: branch, p_date_start: '2026-07-01', p_date_end: '2026-07-31' }
  // The shared expense is dated in May but listed in July, because its share is attributed to that
  // month; it shows 100 and not the whole 300.
  const expenses = await fetchRows(client.call('get_branch_expense_details', { ...days, p_category_id: food }))
  expect(expenses.map(({ id, amount_gross }) => [id, amount_gross])).toEqual([
    [meat, 60],
    [shared, 100],
  ])
  // The same 57.1 as in the summary, from one shift; the ten hours of August stay out.
  expect(await fetchRows(client.call('get_branch_salary_details', days))).toEqual([
    { user_id: person, employee_name: 'admin', total_hours: 1.5, total_cost: 57.1, entries: 1 },
  ])
})

it('divides a monthly pay among the branches by the hours worked there', async () => {
  const { organization, branch, employee } = house.north
  const other = crypto.randomUUID()
  await house.seed(`
    insert into branches (id, name, organization_id, status) values ('${other}', 'Other', '${organization}', 'active')`)
  const [cook, manager] = [await employee({}), await employee({})]
  // The cook works 300 minutes here and 100 in the other branch; the manager has a contract but no
  // hours.
  await house.seed(`
    insert into employee_contracts (id, organization_id, user_id, contract_type, start_date, end_date, payment_type, salary_amount) values
      (gen_random_uuid(), '${organization}', '${cook.uid}', 'inne', '2020-02-11', null, 'monthly', 2900),
      (gen_random_uuid(), '${organization}', '${manager.uid}', 'inne', '2019-01-01', '2020-02-29', 'monthly', 5000);
    insert into timesheets (id, organization_id, branch_id, user_id, clock_in, worked_minutes, total_hours) values
      (gen_random_uuid(), '${organization}', '${branch}', '${cook.uid}', '2020-02-12 08:00', 300, 5),
      (gen_random_uuid(), '${organization}', '${other}', '${cook.uid}', '2020-02-13 08:00', 100, 1.67)`)
  // Sorted from high to low, so the result does not say which branch is which. The filter leaves
  // out further branches of the organisation.
  const wages = async (from: string, to: string) =>
    (
      await fetchRows(
        client.call('get_branch_revenue_summary', { p_org_id: organization, p_month_start: from, p_month_end: to }),
      )
    )
      .filter(({ branch_id }) => [branch, other].includes(branch_id))
      .map(({ salaries }) => salaries)
      .sort((one, more) => more - one)
  // 19 of 29 days, three quarters of them here; who entered no hours costs his own branch
  expect(await wages('2020-02-01', '2020-02-29')).toEqual([6425, 475])
  // The cook's contract had not begun, which leaves the manager's 5000; the other branch still has
  // its row, with 0.
  expect(await wages('2020-01-01', '2020-01-31')).toEqual([5000, 0])
  const details = { p_org_id: organization, p_branch_id: branch, p_date_start: '2020-02-01', p_date_end: '2020-02-29' }
  const people = await fetchRows(client.call('get_branch_salary_details', details))
  // 2900 × 19 / 29 = 1900 for the cook, of which 300 of 400 minutes make 1425 here; the other 475
  // appear in the first check.
  expect(people.map(({ total_cost, total_hours, entries }) => [total_cost, total_hours, entries])).toEqual([
    [5000, 0, 0],
    [1425, 5, 1],
  ])
  // no grosz is lost or paid twice where it cannot be halved
  const clerk = await employee({})
  // An hour in each branch splits 100.01 into halves that do not come out even.
  await house.seed(`
    insert into employee_contracts (id, organization_id, user_id, contract_type, start_date, end_date, payment_type, salary_amount)
      values (gen_random_uuid(), '${organization}', '${clerk.uid}', 'inne', '2020-04-01', '2020-04-30', 'monthly', 100.01);
    insert into timesheets (id, organization_id, branch_id, user_id, clock_in, worked_minutes, total_hours)
      select gen_random_uuid(), '${organization}', place, '${clerk.uid}', '2020-04-12 08:00', 60, 1
      from unnest('{${branch},${other}}'::uuid[]) place`)
  // Counted in grosz: the cook's full 2900 and the clerk's 100.01 make 300001. The manager's
  // contract ended in February. toBeCloseTo allows for the rounding of floating-point sums.
  expect((await wages('2020-04-01', '2020-04-30')).reduce((sum, wage) => sum + wage * 100, 0)).toBeCloseTo(3000_01)
  // what somebody has earned stays a cost of his branch once he has left
  expect((await client.from('organization_members').delete().eq('user_id', manager.uid)).error).toBeNull()
  expect(await wages('2020-02-01', '2020-02-29')).toEqual([6425, 475])
})

/**
 * The amounts do not matter from here on, only whether a question is answered; so one day and a
 * span in plain UTC serve all reports.
 */
const day = '2026-06-12'
const [from, to] = ['2026-06-01T00:00Z', '2026-07-01T00:00Z']
// The first entry completes the column name reports_can_access_…, which the case switches off at
// its end; a right that guards several functions appears once for each.
it.each<[right: string, report: (who: Data, branch: string, p_organization_id: string) => PromiseLike<unknown>]>([
  ['today', (who, _, p_organization_id) => who.call('get_daily_sales', { p_organization_id, p_days: [day] })],
  ['today', (who, _, p_organization_id) => who.call('get_daily_costs', { p_organization_id, p_day: day })],
  ['today', (who, p_branch_id) => who.call('get_hourly_sales', { p_branch_id, p_day: day })],
  [
    'trends',
    (who, _, p_organization_id) => who.call('get_monthly_sales_by_branch', { p_organization_id, p_start_date: from }),
  ],
  [
    'trends',
    (who, _, p_organization_id) =>
      who.call('get_partial_month_sales', { p_organization_id, p_start_date: from, p_end_date: to }),
  ],
  [
    'trends',
    (who, p_branch_id, p_organization_id) =>
      who.call('get_top_products_for_month', {
        p_organization_id,
        p_branch_id,
        p_month_start: from,
        p_month_end: to,
        p_limit: 10,
      }),
  ],
  [
    'finance',
    (who, _, p_org_id) => who.call('get_branch_revenue_summary', { p_org_id, p_month_start: day, p_month_end: day }),
  ],
  [
    'finance',
    (who, p_branch_id, p_org_id) =>
      who.call('get_branch_salary_details', { p_org_id, p_branch_id, p_date_start: day, p_date_end: day }),
  ],
  [
    'finance',
    (who, p_branch_id, p_org_id) =>
      who.call('get_branch_expense_details', {
        p_org_id,
        p_branch_id,
        p_category_id: 'none',
        p_date_start: day,
        p_date_end: day,
      }),
  ],
  [
    'deposits',
    (who, p_branch_id) =>
      who.call('sum_packaging_charges', { p_branch_id, p_charge: 'deposits', p_from: from, p_before: to }),
  ],
  [
    'sup',
    (who, p_branch_id) =>
      who.call('sum_packaging_charges', { p_branch_id, p_charge: 'sup', p_from: from, p_before: to }),
  ],
  [
    'discounts',
    (who, _, p_organization_id) => who.call('sum_discounts', { p_organization_id, p_date_from: day, p_date_to: day }),
  ],
])('refuses the figures of "%s" without its right, and of other branches and companies', async (right, report) => {
  // Each case makes its own second branch and its own employee, so a right taken away in one does
  // not affect the next.
  const { organization, branch, employee } = house.north
  const elsewhere = crypto.randomUUID()
  await house.seed(
    `insert into branches (id, name, organization_id) values ('${elsewhere}', 'Elsewhere', '${organization}')`,
  )
  const person = await employee({ reports: [] })
  const who = createData(await house.connection(person))
  // 42501 is PostgreSQL's code for insufficient privilege; any other error fails the check.
  const refused = { error: { code: '42501' } }
  // Asked first with the right in place, so that the refusal at the end can only come from the
  // change in between.
  expect(await report(who, branch, organization)).toMatchObject({ error: null })
  // Functions that take a branch refuse this one. Those that take only the organisation ignore the
  // argument and answer, and then each row must belong to the employee's own branch.
  const others = (await report(who, elsewhere, organization)) as { data: { branch_id?: string }[] | null }
  // a report of all branches leaves out the others
  if (others.data) expect(others.data.every((row) => row.branch_id === branch)).toBe(true)
  else expect(others).toMatchObject(refused)
  expect(await report(who, house.south.branch, house.south.organization)).toMatchObject(refused)
  // The connection opened above is kept, so the loss of the right has to show at the very next
  // call, without signing in again.
  await house.seed(`update user_permissions set reports_can_access_${right} = false where user_id = '${person.uid}'`)
  expect(await report(who, branch, organization)).toMatchObject(refused)
})
