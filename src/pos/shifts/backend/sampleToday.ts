/*
 * Opens one shift for the cashier in the first branch and links today's sales and payments to it.
 * The id returned by the insert is used by the steps after it, so they run one by one.
 */
import type { Sample } from '#backend/sample/sample'

/**
 * The earlier of two times is taken, so the shift is at least ten minutes old: at 9:00 in Warsaw
 * it opened at 8:50, at 15:00 it opened at 11:40.
 */
const opened = `
  insert into pos_cashier_shifts (organization_id, branch_id, user_id, cash_register_id, terminal_id, status, opened_at, opening_cash)
  select organization_id, branch_id, $2, id, (select id from pos_terminals where branch_id = $1 order by name limit 1), 'open',
    least(now() - interval '10 minutes',
      ((now() at time zone 'Europe/Warsaw')::date + time '11:40') at time zone 'Europe/Warsaw'), 300
  from cash_registers where branch_id = $1 and not is_safe order by name limit 1
  returning id`

/**
 * Sales from before the opening stay without this shift.
 */
const sales = `
  update pos_orders set shift_id = $1
  where branch_id = $2 and created_by = $3 and created_at >= (select opened_at from pos_cashier_shifts where id = $1)`

const payments = `
  update pos_order_payments paid set shift_id = sale.shift_id from pos_orders sale where sale.id = order_id and sale.shift_id = $1`

/** The busy branch counts its drawer at each shift, and its cashier has one right now. */
export async function fillToday({ run, branches: [branch], people }: Sample): Promise<void> {
  const cashier = people.cashier!
  const [shift] = await run<{ id: string }>(opened, [branch, cashier])
  await run(sales, [shift!.id, branch, cashier])
  await run(payments, [shift!.id])
  await run('select access.recount_takings($1)', [shift!.id])
  await run('update pos_branch_settings set cashier_reports_enabled = true where branch_id = $1', [branch])
}
