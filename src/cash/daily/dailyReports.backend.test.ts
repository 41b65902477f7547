import { afterAll, beforeAll, beforeEach, expect, it } from 'vitest'
import { type Person, twoOrganisations } from '#backend/testing/twoOrganisations'
import { createData } from '@/core/client/data'
import { getPolishToday } from '@/core/dates'
import { dailyReportTotals } from './form/totals'
import { emptyReport, withChanges } from './form/values'

let house: Awaited<ReturnType<typeof twoOrganisations>>
beforeAll(async () => void (house = await twoOrganisations()))
afterAll(() => house?.close())

async function as(person: Person) {
  return createData(await house.connection(person))
}
type Client = Awaited<ReturnType<typeof as>>

const bar = crypto.randomUUID()
const safe = crypto.randomUUID()
beforeEach(async () => {
  const { organization, branch } = house.north
  await house.seed(`
    delete from daily_report_logs; delete from daily_report_denominations; delete from daily_report_delivery_sales;
    delete from daily_reports; delete from cash_transactions; delete from pos_order_payments; delete from pos_orders; delete from pos_cashier_shifts;
    delete from cash_register_days; delete from cash_registers;
    update branches set daily_report_stations = '[]';
    insert into cash_registers (id, organization_id, branch_id, name, is_safe, include_in_daily_report, initial_balance,
      current_balance) values
      ('${bar}', '${organization}', '${branch}', 'Bar', false, true, 300, 300),
      ('${safe}', '${organization}', '${branch}', 'Sejf', true, false, 0, 0)`)
})

const day = '2026-03-10'
const dayBefore = '2026-03-09'
/** Booked with the triggers on, so that the register knows of it. */
const move = (type: 'receipt' | 'payment', amount: number, date: string, at: string) => `
  set session_replication_role = origin;
  insert into cash_transactions (cash_register_id, transaction_type, amount, transaction_date, created_at)
  values ('${bar}', '${type}', ${amount}, '${date}', '${at}');
  set session_replication_role = replica;`

/** Stores a report of the bar and gives it as it stands. */
async function save(
  client: Client,
  changes: object,
  { id = crypto.randomUUID() as string, file = true, isCounted = null as boolean | null } = {},
) {
  const { error } = await client.call('save_daily_report', {
    p_id: id,
    p_changes: { branch_id: house.north.branch, report_date: day, cash_register_id: bar, ...changes },
    p_file: file,
    p_counted: isCounted,
  })
  const { data } = await client.from('daily_reports').select().eq('id', id).maybeSingle()
  return { error, id, report: data! }
}
const paid = (amount: number) =>
  ({ cash_register_id: bar, transaction_type: 'payment', amount, transaction_date: getPolishToday() }) as const
const carry = (client: Client, amount: number) =>
  client.call('transfer_cash_between_registers', {
    p_source_register_id: bar,
    p_destination_register_id: safe,
    p_amount: amount,
    p_transaction_date: getPolishToday(),
  })
const balance = async (client: Client, register = bar) =>
  (await client.from('cash_registers').select(['current_balance']).eq('id', register).single()).data!.current_balance

it.each([
  {
    name: 'a quiet day',
    typed: { fiscal_report_amount: 500, card_terminal_amount: 200, counts: { 100: 6 } },
    sums: { opening_balance: 300, expected_cash: 600, cash_difference: 0 },
  },
  {
    name: 'all that a day can hold',
    before: move('receipt', 50, day, `${day}T12:00Z`) + move('payment', 30.5, day, `${day}T13:00Z`),
    typed: {
      fiscal_report_amount: 1000,
      cancelled_receipts_amount: 40,
      card_terminal_amount: 500,
      packaging_deposits_amount: 12,
      other_payments_amount: 100,
      sales: { uber: 60.25, other: 10 },
      counts: { 200: 3, 20: 1, 0.1: 3 },
    },
    sums: { total_delivery_sales: 70.25, counted_cash: 620.3, expected_cash: 621.25, cash_difference: -0.95 },
  },
  {
    name: 'what is paid after midnight belongs to the night shift',
    before: move('payment', 20, day, `${dayBefore}T23:30Z`) + move('payment', 7, '2026-03-11', '2026-03-10T23:30Z'),
    typed: { counts: { 200: 1 } },
    sums: { opening_balance: 280, total_cash_expenses: 7, expected_cash: 273 },
  },
  {
    name: 'cashiers who counted the register at their shifts do not add its takings twice',
    before: `
      insert into pos_cashier_shifts (organization_id, branch_id, user_id, cash_register_id, opened_at, opening_cash, status)
        select organization_id, branch_id, gen_random_uuid(), id, '${day}T08:00Z', 310, 'closed' from cash_registers
        where id = '${bar}';
      ${move('receipt', 400, '2026-03-11', '2026-03-10T23:10Z')}
      update cash_transactions set category = 'Zmiana kasjera'`,
    typed: { fiscal_report_amount: 390, counts: { 100: 7 } },
    sums: { opening_balance: 310, total_cash_deposits: 0, expected_cash: 700, cash_difference: 0 },
  },
  {
    name: 'what was sold before the first shift, which its cashier has counted,',
    before: `
      insert into pos_cashier_shifts (organization_id, branch_id, user_id, cash_register_id, opened_at, opening_cash, status)
        select organization_id, branch_id, gen_random_uuid(), id, '${day}T08:00Z', 320, 'closed' from cash_registers
        where id = '${bar}';
      insert into pos_orders (id, organization_id, branch_id, order_number, status, total_amount)
        select id, organization_id, branch_id, 1, 'completed', 25 from cash_registers where id = '${bar}';
      insert into pos_order_payments (organization_id, branch_id, order_id, payment_method, amount, created_at)
        select organization_id, branch_id, id, method, paid, '${day}T06:00Z'
        from pos_orders, (values ('cash', 20), ('card', 5)) parts (method, paid)`,
    typed: { fiscal_report_amount: 125, card_terminal_amount: 5, counts: { 200: 2, 20: 1 } },
    sums: { opening_balance: 300, expected_cash: 420, cash_difference: 0 },
  },
  {
    name: 'what a cashier brings and takes during his shift, and what is corrected after it, each once,',
    before: `
      insert into pos_cashier_shifts (id, organization_id, branch_id, user_id, cash_register_id, opened_at, opening_cash, status)
        select '${bar}', organization_id, branch_id, gen_random_uuid(), id, '${day}T08:00Z', 300, 'closed' from cash_registers
        where id = '${bar}';
      insert into pos_shift_cash_operations (id, organization_id, shift_id, operation_type, amount, created_at)
        select case when amount = 7 then '${safe}'::uuid else gen_random_uuid() end, organization_id, id, type, amount, '${day}T12:00Z'
        from pos_cashier_shifts, (values ('cash_out', 18.5), ('cash_in', 5), ('cash_out', 7)) moved (type, amount);
      ${move('payment', 7, day, `${day}T12:00Z`)}
      update cash_transactions set id = '${safe}'`,
    typed: { fiscal_report_amount: 100, counts: { 100: 3, 50: 1, 20: 1, 5: 1, 2: 2, 0.5: 1 } },
    sums: { total_cash_deposits: 5, total_cash_expenses: 25.5, expected_cash: 379.5, cash_difference: 0 },
  },
])('$name adds up', async ({ before, typed, sums }) => {
  if (before) await house.seed(before)
  const client = await as(house.north.admin)
  const { error, report } = await save(client, typed)
  expect(error).toBeNull()
  expect(report).toMatchObject({ ...sums, status: 'submitted' })
  const { opening_balance: opening, total_cash_deposits: deposits, total_cash_expenses: withdrawals } = report
  const shown = dailyReportTotals(withChanges(emptyReport, typed), {
    opening,
    deposits,
    withdrawals,
    countedElsewhere: 0,
  })
  expect(shown).toMatchObject({ expectedCash: report.expected_cash, difference: report.cash_difference })
})

it('a day begins with what was counted the evening before, also once that is corrected or deleted', async () => {
  const client = await as(house.north.admin)
  const first = await save(client, { report_date: dayBefore, fiscal_report_amount: 200, counts: { 100: 4 } })
  const second = await save(client, { fiscal_report_amount: 100, counts: { 100: 5 } })
  expect([first.report.cash_difference, second.report.opening_balance, second.report.cash_difference]).toEqual([
    -100, 400, 0,
  ])
  expect(await balance(client)).toBe(500)

  await save(client, { report_date: dayBefore, counts: { 100: 5 } }, { id: first.id })
  expect(await balance(client)).toBe(500)
  const { data: followed } = await client.from('daily_reports').select().eq('id', second.id).single()
  expect(followed).toMatchObject({ opening_balance: 500, cash_difference: -100 })
  const { data: logs } = await client.from('daily_report_logs').select().eq('daily_report_id', second.id)
  expect(logs).toMatchObject([{ previous_difference: 0, new_difference: -100 }])

  // entered late: it was out of the drawer when the cash was counted
  const late = { cash_register_id: bar, transaction_type: 'payment', amount: 30, transaction_date: dayBefore } as const
  expect((await client.from('cash_transactions').insert(late)).error).toBeNull()
  expect(await balance(client)).toBe(500)
  expect((await client.from('cash_transactions').delete().eq('transaction_type', 'payment')).error).toBeNull()
  expect(await balance(client)).toBe(500)

  expect((await client.call('delete_daily_report', { p_id: first.id })).error).toBeNull()
  expect(await balance(client)).toBe(500)
  expect((await save(client, {}, { id: second.id })).report.opening_balance).toBe(300)
})

it.each<
  [string, number, (client: Client) => PromiseLike<{ error: unknown }>, [inRegister: number, difference: number]]
>([
  ['carried to the safe after the report has left', 1000, (client) => carry(client, 300), [700, 0]],
  ['paid out after it has left', 1000, (client) => client.from('cash_transactions').insert(paid(50)), [950, 0]],
  ['paid out before it was missing', 950, (client) => client.from('cash_transactions').insert(paid(50)), [950, 0]],
  [
    'paid out before nearly explains it',
    950.2,
    (client) => client.from('cash_transactions').insert(paid(50)),
    [950.2, 0.2],
  ],
])('cash %s the register as it should', async (_, counted, move, after) => {
  const client = await as(house.north.admin)
  const report_date = getPolishToday()
  const { id } = await save(client, {
    report_date,
    fiscal_report_amount: 700,
    counts: { 50: Math.floor(counted / 50), 0.1: Math.round((counted % 50) * 10) },
  })
  expect((await move(client)).error).toBeNull()
  const now = async () => {
    const { data } = await client.from('daily_reports').select().eq('id', id).single()
    return [await balance(client), data!.cash_difference]
  }
  expect(await now()).toEqual(after)
  await save(client, { report_date, notes: 'Sprawdzone' }, { id })
  expect(await now()).toEqual(after)
})

it('a report books what was counted, also nothing, and leaves a register that nobody counted as it is', async () => {
  const client = await as(house.north.admin)
  const shown = async () => {
    const list = { p_organization_id: house.north.organization, p_limit: 1, p_offset: 0 }
    const [row] = (await client.call('get_organization_daily_reports_paginated', list)).data!
    return [await balance(client), row!.counted_cash, row!.cash_difference]
  }
  const { id } = await save(client, { fiscal_report_amount: 100 })
  expect(await shown()).toEqual([300, null, null])
  await save(client, { counts: { 100: 3 } }, { id })
  await save(client, { counts: { 100: 4 } }, { id })
  expect(await shown()).toEqual([400, 400, 0])
  await save(client, { counts: { 100: null } }, { id })
  expect(await shown()).toEqual([300, null, null])
  await save(client, {}, { id, isCounted: true })
  await save(client, { notes: 'włamanie' }, { id })
  expect(await shown()).toEqual([0, 0, -400])
})

it.each<[string, [opened: string, closed: string][], number]>([
  ['at 5 in the morning', [], 110],
  ['with the shift of a baker who comes before that', [['02:50Z', '12:00Z']], 111],
  [
    'at 5 after a night, also for whoever takes over the bar',
    [
      [`-20:00Z`, '02:00Z'],
      ['01:30Z', '03:30Z'],
    ],
    110,
  ],
])('sales belong to the working day, which ends %s', async (_, shifts, sales) => {
  const { organization, branch, admin } = house.north
  for (const [opened, closed] of shifts)
    await house.seed(`
      insert into pos_cashier_shifts (organization_id, branch_id, user_id, status, opened_at, closed_at)
      values ('${organization}', '${branch}', gen_random_uuid(), 'closed',
        '${opened.startsWith('-') ? `${dayBefore}T${opened.slice(1)}` : `${day}T${opened}`}', '${day}T${closed}')`)
  const sold = ['02:59Z', '04:01Z', '23:30Z'].map(
    (at, place) => `('${organization}', '${branch}', 'paid', false, 0, ${10 ** place}, '${day}T${at}')`,
  )
  await house.seed(`insert into pos_orders (organization_id, branch_id, status, is_voided, deposit_total, total_amount, created_at)
    values ${sold.join(', ')}`)
  const client = await as(admin)
  const { data } = await client.call('get_pos_sales_for_daily_report', { p_branch_id: branch, p_date: day })
  expect(data![0]!.sales).toBe(sales)
})

it('two stations share a register without counting its balance twice', async () => {
  const client = await as(house.north.admin)
  await house.seed(`update branches set daily_report_stations =
    '[{"id": "a", "name": "Sala", "isActive": true}, {"id": "b", "name": "Ogród", "isActive": true}]'`)
  const inside = await save(client, { station_id: 'a', fiscal_report_amount: 100, counts: { 100: 4 } })
  const outside = await save(client, { station_id: 'b', fiscal_report_amount: 200, counts: { 100: 2 } })
  expect(
    [inside, outside].map(({ report }) => [report.station_name, report.opening_balance, report.cash_difference]),
  ).toEqual([
    ['Sala', 300, 0],
    ['Ogród', 0, 0],
  ])
  expect(await balance(client)).toBe(600)
  expect((await save(client, { station_id: 'a' }, { id: inside.id })).report.cash_difference).toBe(0)
  expect((await save(client, { station_id: 'a' })).error?.code).toBe('23505')
})

it('files nothing past its guards', async () => {
  const client = await as(house.north.admin)
  await house.seed(`update cash_registers set max_cash_for_report = 500 where id = '${bar}'`)
  const refused = async (changes: object) => (await save(client, changes)).error?.message
  expect(await refused({ counts: { 500: 1, 0.01: 1 } })).toContain('najwyżej 500,00 zł')
  expect(await refused({ cash_register_id: null })).toBe('Wybierz kasę.')
  expect(await refused({ cash_register_id: safe })).toBe('Wybierz kasę tego lokalu.')
  expect(await refused({ station_id: 'made up' })).toBe('Wybierz stanowisko.')
  expect(await refused({ report_date: '2999-01-01' })).toBe('Wybierz dzień, który już był.')
  for (const changes of [{ fiscal_report_amount: 'NaN' }, { sales: { uber: 'NaN' } }])
    expect(await refused(changes)).toBe('Kwoty w raporcie nie mogą być ujemne.')
  const seen = { p_id: crypto.randomUUID(), p_file: true, p_expected_cash: 250 }
  const p_changes = { branch_id: house.north.branch, report_date: day, cash_register_id: bar }
  expect((await client.call('save_daily_report', { ...seen, p_changes })).error?.code).toBe('40001')
  expect((await client.from('daily_reports').count()).data).toBe(0)
  expect(await refused({ counts: { 500: 1 } })).toBeUndefined()
})

it('two people fill in one draft, and a correction says what it changed', async () => {
  const client = await as(house.north.admin)
  const { id } = await save(client, { fiscal_report_amount: 100, sales: { wolt: 20 } }, { file: false })
  await save(client, { card_terminal_amount: 30, sales: { other: 5 }, other_name: 'Rower' }, { id, file: false })
  const filed = await save(client, { counts: { 100: 3 } }, { id })
  expect(filed.report).toMatchObject({ expected_cash: 345, cash_difference: -45 })
  expect((await save(client, {}, { id, file: false })).error).toMatchObject({ code: '55000', status: 409 })

  await save(client, {}, { id })
  await save(client, { sales: { other: 25 }, other_name: 'Rower', counts: { 50: 1 } }, { id })
  const { data: logs } = await client.from('daily_report_logs').select()
  expect(logs).toMatchObject([
    { impact_description: 'Zmiana wyniku o +70.00 zł', previous_difference: -45, new_difference: 25 },
  ])
  expect(logs![0]!.changes).toEqual({
    delivery_details_Rower: { old: '5.00', new: '25.00' },
    counted_cash: { old: 300, new: 350 },
    expected_cash: { old: 345, new: 325 },
    cash_difference: { old: -45, new: 25 },
  })
})

it('lets each person do what the rights say', async () => {
  const { employee, branch } = house.north
  const author = await as(await employee({ daily_reports: ['can_view', 'can_create'] }))
  const manager = await as(await employee({ daily_reports: ['can_view', 'can_edit'] }))
  const remover = await as(await employee({ daily_reports: ['can_view', 'can_delete'] }))
  const stranger = await as(house.south.admin)
  const draft = await save(author, { fiscal_report_amount: 1 }, { file: false })
  expect(draft.error).toBeNull()
  // a colleague who sees only her own hears of it before she fills in another one
  const colleague = await employee({ daily_reports: ['can_view', 'can_create', 'scope_own_records'] })
  const ofDay = async (client: Client) =>
    (await client.call('get_daily_reports_of_day', { p_branch_id: branch, p_report_date: day })).data?.map(
      ({ report_id, is_open }) => [report_id, is_open],
    )
  expect([await ofDay(await as(colleague)), await ofDay(author)]).toEqual([[[draft.id, false]], [[draft.id, true]]])
  expect(await ofDay(stranger)).toBeUndefined()
  for (const client of [remover, stranger]) {
    expect((await save(client, { notes: 'x' }, { id: draft.id })).error?.code).toBe('42501')
    expect(
      (await client.call('get_pos_sales_for_daily_report', { p_branch_id: branch, p_date: day })).error?.code,
    ).toBe(client === stranger ? '42501' : undefined)
  }
  expect((await manager.call('delete_daily_report', { p_id: draft.id })).error?.code).toBe('42501')
  expect((await save(author, {}, { id: draft.id })).error).toBeNull()
  expect((await save(author, { notes: 'x' }, { id: draft.id })).error?.code).toBe('42501')
  expect((await save(manager, { notes: 'x' }, { id: draft.id })).error).toBeNull()
  const list = { p_organization_id: house.north.organization, p_limit: 20, p_offset: 0 }
  const listed = async (client: Client) =>
    (await client.call('get_organization_daily_reports_paginated', list)).data?.map(({ total_count }) => total_count)
  expect([await listed(author), await listed(stranger)]).toEqual([[1], []])
  expect((await author.call('delete_daily_report', { p_id: draft.id })).error?.code).toBe('42501')
  expect((await remover.call('delete_daily_report', { p_id: draft.id })).error).toBeNull()
})
