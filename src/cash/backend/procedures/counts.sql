-- ── Counts of a register, and cash that comes to light after them ───────────────────────────────────────────────────
-- A count holds for what moved before it, and a day's report for what moved on its day until it was filed. Cash that is
-- entered, corrected or deleted later changes what should have been there, and never what somebody has counted.

-- Whether all that is known of a register is what a report says: no cashier had counted it since that day began.
create function access.is_count(report public.daily_reports) returns boolean
language sql stable security definer set search_path = ''
as $$
  select coalesce(report.filed_at is not null and report.is_counted and report.cash_register_id is not null, false)
    and not exists (
      select from public.pos_cashier_shifts
      where branch_id = report.branch_id and cash_register_id = report.cash_register_id
        and opened_at >= access.dawn(report.report_date, report.branch_id) and opened_at < report.filed_at)
$$;

-- The first count of a register that knows of what moved in it then: of whoever had it, of who opened it next, or of a day's
-- reports.
create function access.next_count(register uuid, moved timestamptz, on_day date)
returns table (shift_id uuid, report_date date, counted_at timestamptz, what text)
language plpgsql stable security definer set search_path = ''
as $$
#variable_conflict use_column
declare
  branch uuid := (select branch_id from public.cash_registers where id = register);
  shift public.pos_cashier_shifts;
  found_at timestamptz;
begin
  select * into shift from public.pos_cashier_shifts
    where branch_id = branch and cash_register_id = register and opened_at <= moved order by opened_at desc limit 1;
  if shift.closing_cash is not null and access.counted_at(shift) > moved then
    found_at := access.counted_at(shift);
  else
    select * into shift from public.pos_cashier_shifts
      where branch_id = branch and cash_register_id = register and opened_at > moved order by opened_at limit 1;
    found_at := shift.opened_at;
  end if;
  return query
    select null::uuid, known.report_date, known.filed_at, null::text from public.daily_reports known
    where branch_id = branch and cash_register_id = register and known.report_date >= on_day and known.filed_at > moved
      and (found_at is null or known.filed_at < found_at) and access.is_count(known)
    order by known.report_date, known.filed_at limit 1;
  if not found and found_at is not null then
    return query select shift.id, null::date, found_at,
      case when found_at = shift.opened_at then 'Stan kasy przy otwarciu zmiany' else 'Rozliczenie zmiany' end;
  end if;
end
$$;

-- Adds to what the reports of a day have booked, which brings the register to their count.
create function access.book_daily_count(register uuid, day date, cash numeric) returns void
language plpgsql security definer set search_path = ''
as $$
declare
  reports uuid[] := array(
    select id from public.daily_reports
    where branch_id = (select branch_id from public.cash_registers where id = register) and cash_register_id = register
      and report_date = day and filed_at is not null
    order by is_counted desc, filed_at);
  booked public.cash_transactions;
  missing numeric;
begin
  select * into booked from public.cash_transactions where daily_report_id = any (reports) order by created_at limit 1;
  missing := coalesce(access.cash_in(booked.transaction_type, booked.amount), 0) + cash;
  if missing = 0 then
    delete from public.cash_transactions where id = booked.id;
  elsif booked.id is not null then
    update public.cash_transactions
      set transaction_type = case when missing > 0 then 'receipt' else 'payment' end, amount = abs(missing)
      where id = booked.id;
  else
    insert into public.cash_transactions (cash_register_id, transaction_type, amount, transaction_date, category, description,
        daily_report_id, created_at)
      select register, case when missing > 0 then 'receipt' else 'payment' end, abs(missing), day, 'Raport dzienny',
        'Gotówka policzona na koniec dnia', id, filed_at
      from public.daily_reports where id = reports[1];
  end if;
end
$$;

-- Leaves all counts as they are that were made after these movements, and compares anew the shifts and reports in which they
-- fall. What is taken back comes with its amount turned round.
create function access.keep_later_counts(variadic moved public.cash_transactions[]) returns void
language plpgsql security definer set search_path = ''
as $$
declare
  later record;
begin
  for later in
    select movement.cash_register_id as register, known.shift_id, known.report_date, known.counted_at, known.what,
      min(access.cash_day(movement)) as first_day, sum(access.cash_in(movement.transaction_type, movement.amount)) as cash
    from unnest(moved) movement
    join public.branches branch on branch.id = movement.branch_id and branch.deleted_at is null
    join public.organizations owner on owner.id = movement.organization_id and owner.deleted_at is null
    left join lateral access.next_count(
      movement.cash_register_id, movement.created_at, access.cash_day(movement)) known on true
    group by 1, 2, 3, 4, 5 order by 1, 4
  loop
    if later.shift_id is not null then
      perform access.book_correction(shift, -later.cash, later.what, later.counted_at)
        from public.pos_cashier_shifts shift where id = later.shift_id;
    elsif later.report_date is not null and later.cash <> 0 then
      perform access.book_daily_count(later.register, later.report_date, -later.cash);
    end if;
    perform access.compare_reports(later.register, later.first_day,
      coalesce(later.report_date, (later.counted_at at time zone 'Europe/Warsaw')::date, 'infinity'));
  end loop;
  perform access.settle_shift(id) from (
    select distinct shift.id from unnest(moved) movement join public.pos_cashier_shifts shift
      on shift.branch_id = movement.branch_id and (shift.id = movement.shift_id
        or shift.cash_register_id = movement.cash_register_id and shift.opened_at <= movement.created_at
          and access.counted_at(shift) > movement.created_at)
    where movement.daily_report_id is null and shift.status <> 'open' and shift.closing_cash is not null
    order by 1
  ) had_it;
end
$$;

-- ── When it moved ───────────────────────────────────────────────────────────────────────────────────────────────────

-- All counts of a register on a working day, with what each found too much or too little.
create function access.counts_on(register uuid, day date) returns table (counted_at timestamptz, difference numeric)
language plpgsql stable security definer set search_path = ''
as $$
declare
  branch uuid := (select branch_id from public.cash_registers where id = register);
  since timestamptz := access.dawn(day, branch);
  until timestamptz := access.dawn(day + 1, branch);
begin
  return query
    select shift.opened_at, access.unexplained_cash(before, shift.id) - access.cash_sold_before(shift, day)
    from public.pos_cashier_shifts shift
    left join lateral (
      select * from public.pos_cashier_shifts earlier
      where branch_id = branch and cash_register_id = register and earlier.opened_at < shift.opened_at
      order by earlier.opened_at desc limit 1
    ) before on true
    where shift.branch_id = branch and shift.cash_register_id = register and shift.opened_at >= since and shift.opened_at < until
    union all
    select access.counted_at(shift), coalesce(shift.cash_difference, shift.closing_cash - access.expected_cash(shift))
    from public.pos_cashier_shifts shift
    where branch_id = branch and cash_register_id = register and closing_cash is not null
      and opened_at >= since - interval '2 days' and opened_at < until
      and access.counted_at(shift) >= since and access.counted_at(shift) < until
    union all
    select filed_at, cash_difference from public.daily_reports
    where branch_id = branch and cash_register_id = register and report_date = day and filed_at is not null and is_counted;
end
$$;

-- When cash moved that is entered for a day only afterwards: before the count of that day that comes nearer to right with it,
-- and if none does, after its last one. What is entered for today while a cashier has the register is his. What a cashier has
-- noted himself moved during his shift.
create function access.moment_of_cash(movement public.cash_transactions) returns timestamptz
language plpgsql stable security definer set search_path = ''
as $$
declare
  cash numeric := access.cash_in(movement.transaction_type, movement.amount);
  day date := access.cash_day(movement);
  branch uuid := (select branch_id from public.cash_registers where id = movement.cash_register_id);
  until timestamptz := access.dawn(day + 1, branch);
  is_today boolean := clock_timestamp() < until;
  moved timestamptz;
begin
  select coalesce(access.counted_at(shift), 'infinity') into moved
    from public.pos_cashier_shifts shift
    where branch_id = branch and cash_register_id = movement.cash_register_id and opened_at < until
      and coalesce(access.counted_at(shift), 'infinity') >= access.dawn(day, branch)
      and opened_at >= access.dawn(day, branch) - interval '2 days'
      and access.has_noted(shift, cash, movement.id)
    order by opened_at desc limit 1;
  if moved is null and is_today and exists (
    select from public.pos_cashier_shifts
    where cash_register_id = movement.cash_register_id and status = 'open' and cash_confirmed_at is null)
  then
    return movement.created_at;
  end if;
  if moved is null then
    select counted_at into moved from access.counts_on(movement.cash_register_id, day)
      where abs(difference - cash) < abs(difference) order by abs(difference - cash), counted_at limit 1;
  end if;
  if moved is null then
    if is_today then
      return movement.created_at;
    end if;
    select max(counted_at) + interval '2 milliseconds' into moved from access.counts_on(movement.cash_register_id, day);
    moved := coalesce(moved, until);
  end if;
  -- whoever opened the register on a later day found it as it was then
  return least(movement.created_at, moved - interval '1 millisecond', (
    select min(opened_at) - interval '1 millisecond' from public.pos_cashier_shifts
    where branch_id = branch and cash_register_id = movement.cash_register_id and opened_at >= until));
end
$$;

create function access.place_movement() returns trigger
language plpgsql security definer set search_path = ''
as $$
begin
  if tg_op = 'INSERT' then
    -- whoever says when it moved knows
    if new.created_at >= now() then
      new.created_at := access.moment_of_cash(new);
    end if;
  elsif (old.cash_register_id, old.transaction_type, old.transaction_date)
      is distinct from (new.cash_register_id, new.transaction_type, new.transaction_date)
    or not exists (
      select from access.counts_on(old.cash_register_id, access.cash_day(old)) where counted_at > old.created_at)
  then
    new.created_at := access.instant();
    new.created_at := access.moment_of_cash(new);
  end if;
  return new;
end
$$;
create trigger place before insert on cash_transactions for each row
  when (new.shift_id is null and new.daily_report_id is null and new.related_transaction_id is null
    and new.branch_transfer_id is null)
  execute function access.place_movement();
create trigger place_anew before update on cash_transactions for each row
  when (old.shift_id is null and old.daily_report_id is null and old.related_transaction_id is null
    and old.branch_transfer_id is null
    and (old.cash_register_id, old.transaction_type, old.amount, old.transaction_date)
      is distinct from (new.cash_register_id, new.transaction_type, new.amount, new.transaction_date))
  execute function access.place_movement();

create function access.taken_back(movement public.cash_transactions, moved timestamptz default null)
returns public.cash_transactions
language plpgsql immutable set search_path = ''
as $$
begin
  movement.amount := -movement.amount;
  movement.created_at := coalesce(moved, movement.created_at);
  return movement;
end
$$;

-- A till that had no network tells of its sales only after the shift was counted. What somebody had entered by then is judged
-- anew, for it may be what was missing.
create function access.judge_again(shift public.pos_cashier_shifts) returns void
language plpgsql security definer set search_path = ''
as $$
declare
  entered public.cash_transactions;
  anew public.cash_transactions;
begin
  for entered in
    select * from public.cash_transactions movement
    where cash_register_id = shift.cash_register_id
      and transaction_date = access.working_day(access.counted_at(shift), shift.branch_id)
      and created_at > access.counted_at(shift)
      and shift_id is null and daily_report_id is null and related_transaction_id is null and branch_transfer_id is null
  loop
    anew := entered;
    anew.created_at := access.moment_of_cash(entered);
    if anew.created_at < access.counted_at(shift) then
      update public.cash_transactions set created_at = anew.created_at where id = entered.id;
      perform access.keep_later_counts(access.taken_back(entered), anew);
    end if;
  end loop;
end
$$;

create function access.settle_movement() returns trigger
language plpgsql security definer set search_path = ''
as $$
begin
  if tg_op = 'INSERT' then
    perform access.keep_later_counts(new);
  elsif tg_op = 'DELETE' then
    perform access.keep_later_counts(access.taken_back(old));
  else
    perform access.keep_later_counts(access.taken_back(old), new);
  end if;
  return null;
end
$$;
create trigger settle_added after insert on cash_transactions for each row
  when (new.shift_id is null and new.daily_report_id is null and new.related_transaction_id is null
    and new.branch_transfer_id is null)
  execute function access.settle_movement();
-- What a shift or a report has counted is settled by whoever corrects that.
create trigger settle_changed after update on cash_transactions for each row
  when (old.daily_report_id is null
    and coalesce(old.category, '') not in ('Zmiana kasjera', 'Korekta zmiany', 'Odprowadzenie do sejfu')
    and (old.cash_register_id, old.transaction_type, old.amount, old.transaction_date)
      is distinct from (new.cash_register_id, new.transaction_type, new.amount, new.transaction_date))
  execute function access.settle_movement();
create trigger settle_removed after delete on cash_transactions for each row
  when (old.daily_report_id is null
    and coalesce(old.category, '') not in ('Zmiana kasjera', 'Korekta zmiany', 'Odprowadzenie do sejfu'))
  execute function access.settle_movement();

select access.keep_payments_for('daily_report_id', 'To gotówka policzona w raporcie dziennym. Popraw ją w raporcie.');
