-- ── The register behind a close-of-day report ───────────────────────────────────────────────────────────────────────

-- The working day, in Warsaw, that goes on until 5 in the morning.
create function access.dawn(day date) returns timestamptz
language sql immutable set search_path = ''
as $$ select (day + time '05:00') at time zone 'Europe/Warsaw' $$;

-- The day that a movement belongs to. What is entered after midnight under the new date is the night shift's.
create function access.cash_day(movement public.cash_transactions) returns date
language sql immutable set search_path = ''
as $$
  select case when movement.daily_report_id is null and movement.created_at < access.dawn(movement.transaction_date)
      and (movement.created_at at time zone 'Europe/Warsaw')::date = movement.transaction_date
    then movement.transaction_date - 1 else movement.transaction_date end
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
    and payment.created_at >= access.dawn(day) and payment.created_at < shift.opened_at
    and access.payment_kind(payment.branch_id, payment.payment_method) = 'cash'
    and (not sold.is_voided or sold.voided_at >= shift.opened_at)
    and (select count(*) = 1 from public.cash_registers where branch_id = shift.branch_id and available_for_pos and not is_safe)
$$;

-- What a report finds in its register besides the day's takings. Takings come from the report itself, so movements that
-- book a count, of a shift or of a report, are not among those of the day. What a cashier brings or takes during his shift
-- is one of them, though no register knows it before he counts. Where several stations share a register, the first report to
-- be filed starts with its balance, and each has the movements up to its filing.
create function access.daily_cash(register uuid, day date, report uuid)
returns table (opening numeric, deposits numeric, withdrawals numeric, to_safe numeric, counted_elsewhere numeric)
language plpgsql stable set search_path = ''
as $$
declare
  filed timestamptz := coalesce((select filed_at from public.daily_reports where id = report), 'infinity');
  since timestamptz;
  is_followed boolean;
  shift public.pos_cashier_shifts;
begin
  select max(filed_at) filter (where filed_at < filed), coalesce(bool_or(filed_at > filed), false),
      coalesce(sum(counted_cash), 0)
    into since, is_followed, counted_elsewhere
    from public.daily_reports
    where cash_register_id = register and report_date = day and id is distinct from report and filed_at is not null;
  if since is null then
    -- the day's first cashier has counted what was there
    select * into shift from public.pos_cashier_shifts
      where cash_register_id = register and opened_at >= access.dawn(day) and opened_at < access.dawn(day + 1)
      order by opened_at limit 1;
    opening := coalesce(shift.opening_cash - access.cash_sold_before(shift, day), access.cash_at_dawn(register, day));
    since := shift.opened_at;
  else
    opening := 0;
  end if;
  select coalesce(sum(amount) filter (where transaction_type in ('receipt', 'income')), 0),
      coalesce(sum(amount) filter (where transaction_type in ('payment', 'expense')), 0),
      coalesce(sum(amount) filter (where transaction_type = 'payment' and exists (
        select from public.cash_transactions other join public.cash_registers safe on safe.id = other.cash_register_id
        where other.id = movement.related_transaction_id and safe.is_safe)), 0)
    into deposits, withdrawals, to_safe
    from public.cash_transactions movement
    where cash_register_id = register and transaction_date between day and day + 1 and access.cash_day(movement) = day
      and daily_report_id is null and coalesce(category, '') not in ('Zmiana kasjera', 'Raport dzienny')
      and (since is null or created_at > since) and (not is_followed or created_at <= filed);
  select deposits + coalesce(sum(amount) filter (where operation_type = 'cash_in'), 0),
      withdrawals + coalesce(sum(amount) filter (where operation_type = 'cash_out'), 0)
    into deposits, withdrawals
    from public.pos_cashier_shifts served join public.pos_shift_cash_operations moved on moved.shift_id = served.id
    where served.cash_register_id = register
      and served.opened_at < access.dawn(day + 1) and (served.closed_at is null or served.closed_at >= access.dawn(day))
      and moved.created_at >= access.dawn(day) and moved.created_at < access.dawn(day + 1)
      and (since is null or moved.created_at > since) and (not is_followed or moved.created_at <= filed)
      -- what is entered once the shift is over moves the register as well
      and not exists (select from public.cash_transactions booked where booked.id = moved.id);
  return next;
end
$$;

-- Brings a register to what the reports of a day and of the next one counted in it, so that later counts stay as they were.
-- Reports without a count say nothing of it.
-- Where cashiers have counted the register at a shift since, its balance follows from that.
create function access.book_daily_count(register uuid, day date) returns void
language plpgsql set search_path = ''
as $$
declare
  counted record;
  booked numeric;
  missing numeric;
begin
  -- nothing is booked while a branch or an organisation is being deleted
  perform from public.cash_registers known
    join public.branches branch on branch.id = known.branch_id
    join public.organizations owner on owner.id = known.organization_id
    where known.id = register for no key update of known;
  if not found or exists (
    select from public.pos_cashier_shifts where cash_register_id = register and opened_at >= access.dawn(day))
  then
    return;
  end if;
  for counted in
    select report_date, sum(counted_cash) as amount, array_agg(id order by filed_at) as reports
    from public.daily_reports
    where cash_register_id = register and report_date >= day and filed_at is not null and is_counted
    group by report_date order by report_date limit 2
  loop
    select coalesce(sum(case transaction_type when 'receipt' then amount else -amount end), 0) into booked
      from public.cash_transactions where daily_report_id = any (counted.reports);
    missing := round(counted.amount - access.cash_at_dawn(register, counted.report_date + 1) + booked, 2);
    if missing <> booked and missing * booked <> 0 then
      update public.cash_transactions
        set transaction_type = case when missing > 0 then 'receipt' else 'payment' end, amount = abs(missing)
        where daily_report_id = any (counted.reports);
    elsif missing <> booked then
      delete from public.cash_transactions where daily_report_id = any (counted.reports);
      insert into public.cash_transactions (cash_register_id, transaction_type, amount, transaction_date, category,
          description, daily_report_id)
        select register, case when missing > 0 then 'receipt' else 'payment' end, abs(missing), counted.report_date,
          'Raport dzienny', 'Gotówka policzona na koniec dnia', counted.reports[1]
        where missing <> 0;
    end if;
  end loop;
end
$$;

-- What is entered, corrected or deleted before a count was in the drawer, or out of it, when somebody counted.
create function access.keep_daily_counts() returns trigger
language plpgsql security definer set search_path = ''
as $$
declare
  moved record;
begin
  for moved in execute format($rows$
    select cash_register_id as register, min(transaction_date) - 1 as day
    from (%s) changed
    where daily_report_id is null and exists (
      select from public.daily_reports counted
      where counted.cash_register_id = changed.cash_register_id and report_date >= transaction_date - 1
        and filed_at is not null)
    group by cash_register_id order by cash_register_id $rows$, case tg_op
      when 'INSERT' then 'select * from new_rows' when 'DELETE' then 'select * from old_rows'
      -- a balance that only follows is no change
      else 'select moved.* from old_rows before join new_rows after using (id)
        cross join lateral (select before.* union all select after.*) moved
        where (before.cash_register_id, before.transaction_date, before.transaction_type, before.amount)
          is distinct from (after.cash_register_id, after.transaction_date, after.transaction_type, after.amount)' end)
  loop
    perform access.book_daily_count(moved.register, moved.day);
  end loop;
  return null;
end
$$;
create trigger then_count_added after insert on cash_transactions referencing new table as new_rows
  for each statement execute function access.keep_daily_counts();
create trigger then_count_changed after update on cash_transactions referencing old table as old_rows new table as new_rows
  for each statement execute function access.keep_daily_counts();
create trigger then_count_removed after delete on cash_transactions referencing old table as old_rows
  for each statement execute function access.keep_daily_counts();

-- Takes back what a report booked; where cashiers have counted the register since, their counts stand on it.
create function access.release_daily_count(report public.daily_reports) returns void
language plpgsql set search_path = ''
as $$
begin
  update public.cash_transactions set daily_report_id = null where daily_report_id = report.id and exists (
    select from public.pos_cashier_shifts
    where cash_register_id = report.cash_register_id and opened_at >= access.dawn(report.report_date));
  delete from public.cash_transactions where daily_report_id = report.id;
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

-- What the tills of a branch sold in a working day, as its fiscal reports count it, and what these do not say about the cash.
create function get_pos_sales_for_daily_report(p_branch_id uuid, p_date date)
returns table (sales numeric, packaging_deposits numeric, other_payments numeric)
language plpgsql stable security definer set search_path = ''
as $$
begin
  perform access.require((select organization_id from public.branches where id = p_branch_id), 'daily_reports', 'access',
    p_branch_id);
  return query
    with sold as materialized (
      select id, total_amount, deposit_total from public.pos_orders
      where branch_id = p_branch_id and status in ('completed', 'paid') and not is_voided
        and created_at >= access.dawn(p_date) and created_at < access.dawn(p_date + 1)
    )
    select coalesce(sum(total_amount), 0), coalesce(sum(deposit_total), 0), (
        select coalesce(sum(payment.amount), 0)
        from sold paid join public.pos_order_payments payment on payment.order_id = paid.id
        left join public.pos_payment_methods method on method.branch_id = p_branch_id and method.code = payment.payment_method
        where payment.payment_method not in ('cash', 'card')
          and not coalesce(method.is_cash_based or method.requires_terminal or method.is_delivery_platform, false))
    from sold;
end
$$;

grant execute on function get_cash_register_balance_for_daily_report, get_cash_flows_for_daily_report,
  get_pos_sales_for_daily_report to authenticated;
