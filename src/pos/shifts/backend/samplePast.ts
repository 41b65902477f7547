/*
 * Builds a week of closed shifts out of sample orders that already exist, and everything that
 * follows from them. The temporary table past has one row for each branch, seller and day with
 * paid sales, and the later steps take ids, hours and sums from it. A seller whose first sale is
 * before 17:00 gets the hours 11:40 to 16:58, any other 17:03 to 22:40. The table is dropped on
 * commit, so all steps have to run inside one transaction.
 */
import type { Sample } from '#backend/sample/sample'

/** In the drawer each morning; what is above it in the evening goes to the safe. */
const FLOAT = 300

/**
 * A piece of SQL, pasted into the statements below. It takes the date by the clock in Warsaw, as
 * the sales are dated too; by the session's own zone a sale near midnight could fall on another
 * day. The range from today - 7 to today - 1 gives seven full days and leaves today to fillToday.
 */
const today = `(now() at time zone 'Europe/Warsaw')::date`

/** Two shifts a day, by who sold what. */
const open = `
  create temp table past on commit drop as
  select gen_random_uuid() as id, organization_id, branch_id, seller, terminal, day, is_late,
    day + case when is_late then time '17:03' else time '11:40' end as came,
    day + case when is_late then time '22:40' else time '16:58' end as left_at,
    row_number() over (order by day, is_late, branch_id) as number,
    (select id from cash_registers register where register.branch_id = sold.branch_id and not is_safe) as register,
    (select id from cash_registers register where register.branch_id = sold.branch_id and is_safe) as safe,
    cash, card, delivery, 0::numeric as miscounted
  from (
    select organization_id, sale.branch_id, created_by as seller, min(terminal_id::text)::uuid as terminal, clock::date as day,
      min(clock::time) >= time '17:00' as is_late,
      coalesce(sum(amount) filter (where paid.payment_method = 'cash'), 0) as cash,
      coalesce(sum(amount) filter (where paid.payment_method in ('card', 'blik')), 0) as card,
      coalesce(sum(amount) filter (where paid.payment_method = 'dostawcy'), 0) as delivery
    from pos_orders sale join (select order_id, payment_method, amount from pos_order_payments) paid on order_id = sale.id,
      lateral (select created_at at time zone 'Europe/Warsaw' as clock) warsaw
    where not is_voided and clock::date between ${today} - 7 and ${today} - 1
    group by organization_id, sale.branch_id, seller, clock::date
  ) sold`

/** One drawer is 20 zł short, another has a little too much. */
const miscount = `
  update past set miscounted = case number % 9 when 4 then -20 when 7 then 3.5 else 0 end where cash > 100`

/**
 * The early shift leaves its cash in the drawer, and lag hands that sum to the late one of the
 * same branch and day. With 450 in cash and nothing miscounted the early shift opens at 300 and
 * closes at 750; the late one opens at 750, takes 500 and closes at 300. In movements the surplus
 * is then 0 for the first, which writes no transfer, and 750 + 500 - 300 = 950 for the second.
 * Without an early shift lag gives null and the late one opens at 300. The ids are those of past,
 * so later steps can join on them.
 */
const shifts = `
  insert into pos_cashier_shifts (id, organization_id, branch_id, user_id, cash_register_id, terminal_id, status, opened_at,
      closed_at, opening_cash, closing_cash, terminal_card_amount, declared_delivery_amount)
  select id, organization_id, branch_id, seller, register, terminal, 'closed', came at time zone 'Europe/Warsaw',
    left_at at time zone 'Europe/Warsaw',
    case when is_late then coalesce(lag(${FLOAT} + cash + miscounted) over days, ${FLOAT}) else ${FLOAT} end,
    case when is_late then ${FLOAT} else ${FLOAT} + cash + miscounted end,
    case when number % 11 = 5 then card - 54 else card end, delivery
  from past window days as (partition by branch_id, day order by is_late)`

/**
 * Branch, seller and Warsaw date lead to one row of past. Voided orders are linked as well, though
 * open left them out of the takings, because reports counts them through shift_id.
 */
const sales = `
  update pos_orders sale set shift_id = past.id from past
    where sale.branch_id = past.branch_id and created_by = seller and (created_at at time zone 'Europe/Warsaw')::date = day`

/**
 * Copies the shift from the order, so it has to come after sales. Payments of orders outside these
 * shifts stay as they are.
 */
const payments = `
  update pos_order_payments paid set shift_id = sale.shift_id from pos_orders sale
    where sale.id = order_id and sale.shift_id in (select id from past)`

/** What was counted in the drawer, and what went to the safe. */
const movements = `
  with evenings as (
    select past.*, opening_cash + cash + miscounted - closing_cash as surplus, register_of.name as drawer,
      gen_random_uuid() as sent, gen_random_uuid() as kept
    from past join pos_cashier_shifts shift using (id) join cash_registers register_of on register_of.id = register
  ), moves as (
    select gen_random_uuid() as id, register, 'receipt' as kind, cash + miscounted as amount, 'Zmiana kasjera' as category,
      'Rozliczenie zmiany' as what, id as shift, null::uuid as other, seller, day, left_at - interval '2 minutes' as moved
    from evenings
    union all
    select sent, register, 'payment', surplus, 'Przelew miedzy kasami', 'Do: Sejf', id, kept, seller, day, left_at
    from evenings
    union all
    select kept, safe, 'receipt', surplus, 'Przelew miedzy kasami', 'Z: ' || drawer, null, sent, seller, day, left_at
    from evenings
  )
  insert into cash_transactions (id, cash_register_id, transaction_type, amount, transaction_date, category, description,
      shift_id, related_transaction_id, created_by, created_at)
  select id, register, kind, amount, day, category, what, shift, other, seller, moved at time zone 'Europe/Warsaw'
  from moves where amount > 0 order by moved`

/**
 * One call recounts all the shifts together, while settle_shift is called once for each row of
 * past; the count around it turns those calls into a single value.
 */
const settle = `
  select access.recount_takings(variadic array(select id from past)), (select count(access.settle_shift(id)) from past)`

/** What a manager has looked through. */
const verify = `
  update pos_cashier_shifts shift set status = 'verified', verified_at = closed_at + interval '12 hours'
    from past where past.id = shift.id and day < ${today} - 3`

/** The close of each day, by the same figures. The last one of the second branch waits for somebody. */
const reports = `
  with sold as (
    select sale.branch_id, day, sum(total_amount) as fiscal, count(*) filter (where is_voided) as voids,
      coalesce(sum(total_amount) filter (where is_voided), 0) as voided,
      coalesce(sum(deposit_total) filter (where not is_voided), 0) as deposits
    from pos_orders sale join past on past.id = shift_id group by sale.branch_id, day
  ), closed as (
    select organization_id, branch_id, day, register, sum(card) as card, sum(delivery) as delivery,
      sum(cash) + sum(miscounted) as to_safe, (array_agg(seller order by is_late desc))[1] as author,
      branch_id = $1 and day = max(day) over () as is_draft
    from past group by organization_id, branch_id, day, register
  ), figures as (
    select *, ${FLOAT} + fiscal - voided + deposits - card - delivery - to_safe as expected,
      (day + time '23:10') at time zone 'Europe/Warsaw' as written
    from closed join sold using (branch_id, day)
  )
  insert into daily_reports (organization_id, branch_id, report_date, cash_register_id, status, fiscal_report_amount,
      cancelled_receipts_count, cancelled_receipts_amount, card_terminal_amount, packaging_deposits_amount, opening_balance,
      counted_cash, total_delivery_sales, total_cash_expenses, safe_transfer_amount, expected_cash, cash_difference,
      pos_sales_amount, pos_fiscal_match, created_by, updated_by, created_at, updated_at, filed_at)
  select organization_id, branch_id, day, register, case when is_draft then 'draft' else 'submitted' end, fiscal, voids, voided,
    card, deposits, ${FLOAT}, case when is_draft then 0 else ${FLOAT} end, delivery, to_safe, to_safe, expected,
    case when is_draft then 0 else ${FLOAT} - expected end, fiscal, true, author, author, written, written,
    case when not is_draft then written end
  from figures`

/**
 * Joining past by branch and day brings the orders of both shifts into one report. Deposits are
 * part of the amount: an order of 40 with a deposit of 2 adds 42. Voided orders and those without
 * a source are left out.
 */
const platforms = `
  insert into daily_report_delivery_sales (daily_report_id, platform, amount)
  select report.id, replace(source, 'uber_eats', 'uber'), sum(total_amount + deposit_total)
  from daily_reports report join past on past.branch_id = report.branch_id and day = report_date
    join pos_orders sale on shift_id = past.id
  where source is not null and not is_voided group by report.id, source`

/**
 * The pieces make up the float: 100 + 2 × 50 + 4 × 20 + 10 + 2 × 5 = 300, the same as counted_cash
 * in a submitted report. A draft has 0 counted and so gets no pieces. If FLOAT changes, these
 * numbers must change with it.
 */
const counts = `
  insert into daily_report_denominations (daily_report_id, denomination, quantity, total_value)
  select id, coin, pieces, coin * pieces from daily_reports,
    (values (100, 1), (50, 2), (20, 4), (10, 1), (5, 2)) counted (coin, pieces)
  where status <> 'draft'`

/** What the fiscal printers said each evening; once a coffee was rung up on the printer alone. */
const fiscalReports = `
  insert into pos_fiscal_report_confirmations (organization_id, branch_id, cash_register_id, report_date, fiscal_amount,
      pos_calculated_amount, discrepancy_reason, confirmed_by, confirmed_at)
  select known.organization_id, known.branch_id, known.id, day, sold + extra, sold,
    case when extra > 0 then 'Kawa nabita tylko na drukarce' end, seller, (day + time '22:45') at time zone 'Europe/Warsaw'
  from (select distinct on (register, day) register, day, seller from past order by register, day, came desc) evening
  join cash_registers known on known.id = evening.register
  cross join lateral (select access.fiscal_sales(known, day) as sold, case when day = ${today} - 3 then 14 else 0 end as extra) said`

/** The last week of both branches: who sold, what was in the drawer, and how each day was closed. */
export async function fillPast({ run, branches }: Sample): Promise<void> {
  // The order matters: miscount changes past before shifts and movements use it, payments needs
  // what sales wrote, and movements reads the opening and closing cash that shifts stored. The
  // step verify passes over the last three days, so these are not marked as verified.
  for (const step of [open, miscount, shifts, sales, payments, movements, settle, verify, fiscalReports])
    await run(step)
  // Run by itself because it takes a parameter: the second branch, whose report for the latest day
  // becomes the draft. An example of the sums: fiscal 1000, voided 50, deposits 10, card 400 and
  // delivery 100 leave 460 in cash. With 20 missing, 440 goes to the safe, expected is 300 + 460 -
  // 440 = 320, and the difference is 300 - 320 = -20.
  await run(reports, [branches[1]])
  // Both inserts need the ids of the reports just written, and platforms still reads past, so the
  // table goes last. Dropping it here frees its name before the transaction ends.
  for (const step of [platforms, counts, 'drop table past']) await run(step)
}
