-- ── The register behind a close-of-day report ───────────────────────────────────────────────────────────────────────

-- When a branch's working day begins, in Warsaw: at 5 in the morning, or with the first shift opened before that, unless
-- somebody was still selling at midnight.
create function access.dawn(day date, branch uuid) returns timestamptz
language sql stable security definer set search_path = ''
as $$
  select coalesce((
    select min(opened_at) from public.pos_cashier_shifts
    where branch_id = branch and opened_at >= midnight and opened_at < morning and not exists (
      select from public.pos_cashier_shifts night
      where night.branch_id = branch and night.opened_at >= midnight - interval '1 day' and night.opened_at < midnight
        and coalesce(night.closed_at, 'infinity') >= midnight)
  ), morning)
  from (select day::timestamp at time zone 'Europe/Warsaw', (day + time '05:00') at time zone 'Europe/Warsaw')
    clock (midnight, morning)
$$;

-- The working day that a moment belongs to.
create function access.working_day(moment timestamptz, branch uuid) returns date
language sql stable set search_path = ''
as $$
  select case when extract(hour from clock) < 5 and moment < access.dawn(clock::date, branch)
    then clock::date - 1 else clock::date end
  from (select moment at time zone 'Europe/Warsaw') warsaw (clock)
$$;

-- The day that a movement belongs to. What is entered after midnight under the new date is the night shift's.
create function access.cash_day(movement public.cash_transactions) returns date
language sql stable set search_path = ''
as $$
  select case when movement.daily_report_id is null
      and (movement.created_at at time zone 'Europe/Warsaw')::date = movement.transaction_date
    then access.working_day(movement.created_at, movement.branch_id) else movement.transaction_date end
$$;

-- What a register held at dawn by its movements.
create function access.cash_at_dawn(register uuid, day date) returns numeric
language sql stable set search_path = ''
as $$
  select coalesce(access.cash_before(register, day), 0)
    + coalesce((
      select sum(access.cash_in(transaction_type, amount))
      from public.cash_transactions movement
      where cash_register_id = register and transaction_date = day and access.cash_day(movement) < day), 0)
$$;

-- Whoever opens the day's first shift also counts what was sold for cash before it, without one. It is among the day's takings.
-- Where tills share several registers, nobody knows in which of them it lies.
create function access.cash_sold_before(shift public.pos_cashier_shifts, day date) returns numeric
language sql stable set search_path = ''
as $$
  select coalesce(sum(payment.amount), 0)
  from public.pos_order_payments payment
  join public.pos_orders sold on sold.id = payment.order_id
  where payment.branch_id = shift.branch_id and payment.shift_id is null
    and payment.created_at >= (select access.dawn(day, shift.branch_id)) and payment.created_at < shift.opened_at
    and access.payment_kind(payment.branch_id, payment.payment_method) = 'cash'
    and (not sold.is_voided or sold.voided_at >= shift.opened_at)
    and (select count(*) = 1 from public.cash_registers where branch_id = shift.branch_id and available_for_pos and not is_safe)
$$;

-- What a report finds in its register besides the day's takings, until it is filed. Takings come from the report itself, so
-- movements that book a count, of a shift or of a report, are not among those of the day. What a cashier brings or takes
-- during his shift is one of them, though no register knows it before he counts; once somebody has entered the same sum
-- there, it is not taken twice. Where several stations share a register, the first report to be filed starts with its
-- balance.
create function access.daily_cash(register uuid, day date, report uuid)
returns table (opening numeric, deposits numeric, withdrawals numeric, to_safe numeric, counted_elsewhere numeric)
language plpgsql stable set search_path = ''
as $$
declare
  branch uuid := (select branch_id from public.cash_registers where id = register);
  filed timestamptz := coalesce((select filed_at from public.daily_reports where id = report), 'infinity');
  dawn timestamptz := access.dawn(day, branch);
  next_dawn timestamptz := access.dawn(day + 1, branch);
  since timestamptz;
  shift public.pos_cashier_shifts;
begin
  select max(filed_at) filter (where filed_at < filed), coalesce(sum(counted_cash), 0)
    into since, counted_elsewhere
    from public.daily_reports
    where cash_register_id = register and report_date = day and id is distinct from report and filed_at is not null;
  if since is null then
    -- the day's first cashier has counted what was there
    select * into shift from public.pos_cashier_shifts
      where cash_register_id = register and opened_at >= dawn and opened_at < next_dawn
      order by opened_at limit 1;
    since := coalesce(shift.opened_at, '-infinity');
    -- what is carried away under an earlier date is carried away now
    opening := coalesce(shift.opening_cash - access.cash_sold_before(shift, day), access.cash_at_dawn(register, day))
      + coalesce((
        select sum(access.cash_in(transaction_type, amount)) * case when shift.id is null then -1 else 1 end
        from public.cash_transactions movement
        where cash_register_id = register and transaction_date between day - 31 and day - 1
          and (related_transaction_id is not null or branch_transfer_id is not null) and coalesce(category, '') <> 'Zmiana kasjera'
          and case when shift.id is null then created_at > filed else created_at > since and created_at <= filed end), 0);
  else
    opening := 0;
  end if;
  select coalesce(sum(amount * pieces) filter (where is_in), 0), coalesce(sum(amount * pieces) filter (where not is_in), 0),
      coalesce(sum(amount * pieces) filter (where into_safe), 0)
    into deposits, withdrawals, to_safe
    from (
      select is_in, amount, into_safe, greatest(count(*) filter (where not is_noted), count(*) filter (where is_noted)) as pieces
      from (
        select transaction_type in ('receipt', 'income') as is_in, amount, false as is_noted,
          -- each carried sum is one of its own
          case when related_transaction_id is not null or branch_transfer_id is not null or shift_id is not null then id end as own,
          transaction_type = 'payment' and exists (
            select from public.cash_transactions other join public.cash_registers safe on safe.id = other.cash_register_id
            where other.id = movement.related_transaction_id and safe.is_safe) as into_safe
        from public.cash_transactions movement
        where cash_register_id = register and transaction_date between day and day + 1 and access.cash_day(movement) = day
          and daily_report_id is null and coalesce(category, '') not in ('Zmiana kasjera', 'Raport dzienny')
          and created_at > since and created_at <= filed
        union all
        select operation_type = 'cash_in', moved.amount, true, null, false
        from public.pos_cashier_shifts served join public.pos_shift_cash_operations moved on moved.shift_id = served.id
        where served.cash_register_id = register
          and served.opened_at < next_dawn and (served.closed_at is null or served.closed_at >= dawn)
          and moved.created_at >= dawn and moved.created_at < next_dawn and moved.created_at > since and moved.created_at <= filed
          -- what is entered once the shift is over moves the register as well
          and not exists (select from public.cash_transactions booked where booked.id = moved.id)
      ) moves
      group by is_in, amount, into_safe, own
    ) sums;
  return next;
end
$$;

-- A report as its register says now.
create function access.with_cash(report public.daily_reports) returns public.daily_reports
language plpgsql stable set search_path = ''
as $$
declare
  cash record;
begin
  select * into cash from access.daily_cash(report.cash_register_id, report.report_date, report.id);
  report.opening_balance := case when report.cash_register_id is null then 0 else cash.opening end;
  report.total_cash_deposits := cash.deposits;
  report.total_cash_expenses := cash.withdrawals;
  report.safe_transfer_amount := cash.to_safe;
  report.expected_cash := report.opening_balance + report.fiscal_report_amount + report.packaging_deposits_amount
    - report.cancelled_receipts_amount - report.card_terminal_amount - report.total_delivery_sales
    - report.other_payments_amount + report.total_cash_deposits - report.total_cash_expenses;
  report.cash_difference := case when report.is_counted then report.counted_cash - report.expected_cash else 0 end;
  return report;
end
$$;

-- Compares filed reports anew, after something came to light that had moved before them.
create function access.compare_reports(register uuid, first_day date, last_day date) returns void
language plpgsql security definer set search_path = ''
as $$
declare
  known public.daily_reports;
  report public.daily_reports;
begin
  for known in
    select * from public.daily_reports
    where branch_id = (select branch_id from public.cash_registers where id = register) and cash_register_id = register
      and report_date between first_day and last_day and filed_at is not null
    order by report_date, filed_at for no key update
  loop
    report := access.with_cash(known);
    if (report.opening_balance, report.total_cash_deposits, report.total_cash_expenses, report.expected_cash)
      is distinct from (known.opening_balance, known.total_cash_deposits, known.total_cash_expenses, known.expected_cash)
    then
      update public.daily_reports set opening_balance = report.opening_balance,
          total_cash_deposits = report.total_cash_deposits, total_cash_expenses = report.total_cash_expenses,
          safe_transfer_amount = report.safe_transfer_amount, expected_cash = report.expected_cash,
          cash_difference = report.cash_difference
        where id = known.id;
      perform access.log_daily_report(known, report, access.daily_report_changes(to_jsonb(known), to_jsonb(report)));
    end if;
  end loop;
end
$$;

-- ── What reports count ──────────────────────────────────────────────────────────────────────────────────────────────

-- Changes what a report has booked, and leaves the counts of later days as they are.
create function access.change_daily_count(report public.daily_reports, cash numeric) returns void
language plpgsql security definer set search_path = ''
as $$
begin
  if cash <> 0 then
    perform access.book_daily_count(report.cash_register_id, report.report_date, cash);
    perform access.keep_later_counts(jsonb_populate_record(null::public.cash_transactions, jsonb_build_object(
      'organization_id', report.organization_id, 'branch_id', report.branch_id, 'cash_register_id', report.cash_register_id,
      'daily_report_id', report.id, 'transaction_type', 'receipt', 'amount', cash, 'transaction_date', report.report_date + 1,
      'created_at', least(report.filed_at, access.dawn(report.report_date + 1, report.branch_id)))));
  end if;
end
$$;

-- Brings a register to what was counted in it when the report was filed, beside those of other stations.
create function access.add_daily_count(report public.daily_reports) returns void
language sql security definer set search_path = ''
as $$
  select access.change_daily_count(report, (
      select sum(counted_cash) from public.daily_reports
      where cash_register_id = report.cash_register_id and report_date = report.report_date and filed_at is not null and is_counted)
    - access.cash_at_dawn(report.cash_register_id, report.report_date + 1)
    + coalesce((
      select sum(access.cash_in(transaction_type, amount)) from public.cash_transactions movement
      where cash_register_id = report.cash_register_id and transaction_date between report.report_date and report.report_date + 1
        and created_at > report.filed_at and daily_report_id is null and access.cash_day(movement) = report.report_date), 0))
  where access.is_count(report)
$$;

-- Takes back what a report booked; those of other stations stay.
create function access.release_daily_count(report public.daily_reports) returns void
language plpgsql security definer set search_path = ''
as $$
declare
  others uuid[];
begin
  if access.is_count(report) then
    others := array(
      select id from public.daily_reports
      where branch_id = report.branch_id and cash_register_id = report.cash_register_id and report_date = report.report_date
        and filed_at is not null and is_counted and id <> report.id
      order by filed_at);
    perform access.change_daily_count(report, -case when others <> '{}' then report.counted_cash else coalesce((
      select sum(access.cash_in(transaction_type, amount)) from public.cash_transactions where daily_report_id = report.id), 0) end);
    update public.cash_transactions set daily_report_id = others[1] where daily_report_id = report.id;
  end if;
end
$$;

-- The balance that a report starts from; its deposits and withdrawals are get_cash_flows_for_daily_report's.
create function get_cash_register_balance_for_daily_report(
  p_cash_register_id uuid,
  p_date date,
  p_organization_id uuid,
  p_exclude_report_id uuid default null
) returns numeric
language plpgsql stable security definer set search_path = ''
as $$
begin
  perform access.require(p_organization_id, 'daily_reports', 'access', (
    select branch_id from public.cash_registers where id = p_cash_register_id and organization_id = p_organization_id));
  return (
    select opening from public.cash_registers register,
      access.daily_cash(register.id, p_date, p_exclude_report_id)
    where register.id = p_cash_register_id and register.organization_id = p_organization_id);
end
$$;

create function get_cash_flows_for_daily_report(
  p_cash_register_id uuid,
  p_date date,
  p_organization_id uuid,
  p_exclude_report_id uuid default null
) returns table (deposits numeric, withdrawals numeric, counted_elsewhere numeric)
language plpgsql stable security definer set search_path = ''
as $$
begin
  perform access.require(p_organization_id, 'daily_reports', 'access', (
    select branch_id from public.cash_registers where id = p_cash_register_id and organization_id = p_organization_id));
  return query
    select found.deposits, found.withdrawals, found.counted_elsewhere
    from public.cash_registers register, access.daily_cash(register.id, p_date, p_exclude_report_id) found
    where register.id = p_cash_register_id and register.organization_id = p_organization_id;
end
$$;

-- What the fiscal printers of a branch counted in a working day; what is in the drawer or on the card terminal without them
-- (deposits, sales with an invoice instead of a receipt, tips by card, what a guest paid twice); and what they have that is in
-- neither.
create function get_pos_sales_for_daily_report(p_branch_id uuid, p_date date)
returns table (sales numeric, packaging_deposits numeric, other_payments numeric)
language plpgsql stable security definer set search_path = ''
as $$
declare
  since timestamptz := access.dawn(p_date, p_branch_id);
  until timestamptz := access.dawn(p_date + 1, p_branch_id);
begin
  perform access.require((select organization_id from public.branches where id = p_branch_id), 'daily_reports', 'access',
    p_branch_id);
  return query
    with sold as materialized (
      select id, total_amount, deposit_total, receipt_number is null and access.is_invoiced_instead(id) as is_invoiced
      from public.pos_orders
      where branch_id = p_branch_id and status in ('completed', 'paid') and not is_voided
        and created_at >= since and created_at < until
    )
    select coalesce(sum(total_amount) filter (where not is_invoiced), 0) + (
        select coalesce(sum(access.printed_in_vain(undone, '-infinity', 'infinity')), 0) from public.pos_orders undone
        where branch_id = p_branch_id and is_voided and created_at >= since and created_at < until) as sales,
      coalesce(sum(deposit_total), 0) + coalesce(sum(total_amount) filter (where is_invoiced), 0) + min(cards.tips) + (
        select coalesce(sum(greatest(paid - total_amount - deposit_total, 0)), 0) from sold bill
        cross join lateral (select sum(amount) as paid from public.pos_order_payments where order_id = bill.id) payments
        where exists (select from public.pos_order_notices where order_id = bill.id and kind = 'paid_twice'))
          as packaging_deposits, (
        select coalesce(sum(payment.amount), 0)
        from sold paid join public.pos_order_payments payment on payment.order_id = paid.id
        left join public.pos_payment_methods method on method.branch_id = p_branch_id and method.code = payment.payment_method
        where payment.payment_method not in ('cash', 'card')
          and not coalesce(method.is_cash_based or method.requires_terminal or method.is_delivery_platform, false))
 + (
        -- a part of a bill that stands
        select coalesce(sum(refund.amount), 0)
        from public.payment_transactions refund join public.pos_orders sale on sale.id = refund.pos_order_id
        where refund.branch_id = p_branch_id and refund.created_at >= since and refund.created_at < until
          and refund.status = 'confirmed' and refund.transaction_type in ('REFUND', 'REVERSAL') and not sale.is_voided)
            as other_payments
    from access.beside_sales(variadic array(
      select paid from public.payment_transactions paid
      where branch_id = p_branch_id and status = 'confirmed' and pos_order_id is not null
        and created_at >= since and created_at < until)) cards left join sold on true;
end
$$;

grant execute on function get_cash_register_balance_for_daily_report, get_cash_flows_for_daily_report,
  get_pos_sales_for_daily_report to authenticated;
