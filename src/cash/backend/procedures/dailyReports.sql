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

-- What a report finds in its register besides the day's takings. Takings come from the report itself, so movements that
-- book a count, of a shift or of a report, are not among those of the day. Where several stations share a register, the
-- first report to be filed starts with its balance, and each has the movements up to its filing.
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
    opening := coalesce(shift.opening_cash, access.cash_at_dawn(register, day));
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
  return next;
end
$$;

-- Brings a register to what the reports of a day and of the next one counted in it, so that later counts stay as they were.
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
    where cash_register_id = register and report_date >= day and filed_at is not null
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

-- What the tills of a branch sold on a day, as its fiscal reports count it, and what these do not say about the cash.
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
        and created_at >= p_date::timestamp at time zone 'Europe/Warsaw'
        and created_at < (p_date + 1)::timestamp at time zone 'Europe/Warsaw'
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

-- ── Saving ──────────────────────────────────────────────────────────────────────────────────────────────────────────

-- Whoever may create reports writes the own draft; all else takes the right to edit or to delete.
create function access.may_write_daily_report(report public.daily_reports, action text) returns boolean
language sql stable set search_path = ''
as $$
  select coalesce(report.branch_id = any (access.branches('daily_reports'))
    and (report.report_date < (access.first_days('daily_reports') ->> report.organization_id::text)::date) is not true
    and (report.created_by = access.me() and report.filed_at is null
        and report.organization_id = any (access.orgs_with('daily_reports', 'create'))
      or report.organization_id = any (access.orgs_with('daily_reports', action))
        and (report.created_by = access.me() or report.organization_id = any (access.orgs_with_others('daily_reports')))),
    false)
$$;

-- What must be settled before a report is filed.
create function access.check_daily_report(report public.daily_reports, counted_elsewhere numeric) returns void
language plpgsql stable set search_path = ''
as $$
declare
  most numeric := (select max_cash_for_report from public.cash_registers where id = report.cash_register_id);
  stations jsonb := (select access.as_list(daily_report_stations) from public.branches where id = report.branch_id);
begin
  -- a report that was filed keeps a station that is gone
  if report.station_id is null and stations @> '[{"isActive": true}]'
    or report.station_id is not null and report.filed_at is null
      and not stations @> jsonb_build_array(jsonb_build_object('id', report.station_id))
  then
    raise exception 'Wybierz stanowisko.';
  end if;
  if report.cash_register_id is null and exists (
    select from public.cash_registers where branch_id = report.branch_id and is_active and include_in_daily_report and not is_safe)
  then
    raise exception 'Wybierz kasę.';
  end if;
  if report.counted_cash + counted_elsewhere > most then
    raise exception 'W kasie może zostać najwyżej % zł. Przenieś nadwyżkę do sejfu.', replace(most::text, '.', ',');
  end if;
end
$$;

-- What a correction changed, by the names of the columns.
create function access.daily_report_changes(before jsonb, after jsonb) returns jsonb
language sql immutable set search_path = ''
as $$
  select coalesce(jsonb_object_agg(name, jsonb_build_object('old', before -> name, 'new', after -> name)), '{}')
  from unnest('{report_date,branch_id,station_name,cash_register_id,fiscal_report_amount,cancelled_receipts_count,
    cancelled_receipts_amount,cancelled_receipts_reason,card_terminal_amount,packaging_deposits_amount,
    other_payments_amount,opening_balance,counted_cash,total_delivery_sales,total_cash_deposits,total_cash_expenses,
    total_cash_salaries,expected_cash,cash_difference,notes}'::text[]) name
  where coalesce(before ->> name, '') <> coalesce(after ->> name, '')
    and (jsonb_typeof(before -> name) <> 'number' or (before -> name) <> (after -> name))
$$;

-- Stores what was typed into a report and leaves all else as it stands, so that several people may fill in one report.
-- p_id is the caller's: sent again after a lost answer, it is the same report. p_changes holds columns by their names,
-- "sales" by platform, "other_name" and "counts" by face value. With p_file the report is filed or, once it is, corrected;
-- p_expected_cash is what the person saw that there should be.
create function save_daily_report(
  p_id uuid,
  p_changes jsonb,
  p_file boolean default false,
  p_expected_cash numeric default null
) returns void
language plpgsql security definer set search_path = ''
as $$
declare
  typed text[] := '{branch_id,report_date,station_id,cash_register_id,fiscal_report_amount,cancelled_receipts_count,
    cancelled_receipts_amount,cancelled_receipts_reason,card_terminal_amount,packaging_deposits_amount,
    other_payments_amount,pos_sales_amount,pos_fiscal_match,notes}';
  known public.daily_reports;
  report public.daily_reports;
  register public.cash_registers;
  cash record;
  sales jsonb;
  changes jsonb;
begin
  insert into public.daily_reports (id, organization_id, branch_id, report_date, station_id, created_by)
    select p_id, branch.organization_id, branch.id, (p_changes ->> 'report_date')::date, p_changes ->> 'station_id', access.me()
    from public.branches branch
    where branch.id = (p_changes ->> 'branch_id')::uuid and branch.id = any (access.branches('daily_reports'))
      and branch.organization_id = any (access.orgs_with('daily_reports', 'create'))
      and not exists (select from public.daily_reports where id = p_id)
    on conflict (id) do nothing;
  select * into known from public.daily_reports where id = p_id for no key update;
  if not access.may_write_daily_report(known, 'edit') then
    perform access.refuse();
  end if;
  if known.filed_at is not null and not p_file then
    raise exception 'Ten raport jest już złożony. Otwórz go z listy, żeby go poprawić.' using errcode = '55000';
  end if;

  report := jsonb_populate_record(known, (
    select coalesce(jsonb_object_agg(key, value), '{}') from jsonb_each(p_changes) where key = any (typed)));
  report.fiscal_report_amount := coalesce(report.fiscal_report_amount, 0);
  report.cancelled_receipts_count := coalesce(report.cancelled_receipts_count, 0);
  report.cancelled_receipts_amount := coalesce(report.cancelled_receipts_amount, 0);
  report.card_terminal_amount := coalesce(report.card_terminal_amount, 0);
  report.packaging_deposits_amount := coalesce(report.packaging_deposits_amount, 0);
  report.other_payments_amount := coalesce(report.other_payments_amount, 0);
  if report.report_date is null or report.report_date > (now() at time zone 'Europe/Warsaw')::date then
    raise exception 'Wybierz dzień, który już był.';
  end if;
  -- moved elsewhere, to another branch or day, it stays within what the caller may write
  if not access.may_write_daily_report(report, 'edit')
    or not exists (select from public.branches where id = report.branch_id and organization_id = report.organization_id)
  then
    perform access.refuse();
  end if;
  if report.cash_register_id is not null then
    select * into register from public.cash_registers
      where id = report.cash_register_id and branch_id = report.branch_id
        and (id = known.cash_register_id or is_active and include_in_daily_report and not is_safe)
      for no key update;
    if not found then
      raise exception 'Wybierz kasę tego lokalu.';
    end if;
  end if;
  -- the name of a station that was closed since stays
  report.station_name := case when report.station_id is not null then coalesce((
    select station ->> 'name' from public.branches, jsonb_array_elements(access.as_list(daily_report_stations)) station
    where id = report.branch_id and station ->> 'id' = report.station_id), report.station_name) end;

  sales := coalesce((select jsonb_object_agg(platform, amount) from public.daily_report_delivery_sales
    where daily_report_id = p_id), '{}');
  delete from public.daily_report_delivery_sales
    where daily_report_id = p_id and coalesce(p_changes -> 'sales', '{}') ? platform;
  insert into public.daily_report_delivery_sales (daily_report_id, platform, amount)
    select p_id, key, value::numeric from jsonb_each_text(p_changes -> 'sales') where value::numeric > 0;
  if p_changes ? 'other_name' or p_changes -> 'sales' ? 'other' then
    update public.daily_report_delivery_sales set platform_name = nullif(trim(p_changes ->> 'other_name'), '')
      where daily_report_id = p_id and platform = 'other';
  end if;
  delete from public.daily_report_denominations
    where daily_report_id = p_id and denomination in (select key::numeric from jsonb_each(p_changes -> 'counts'));
  insert into public.daily_report_denominations (daily_report_id, denomination, quantity, total_value)
    select p_id, key::numeric, value::integer, key::numeric * value::integer
    from jsonb_each_text(p_changes -> 'counts') where value::integer > 0;

  select * into cash from access.daily_cash(report.cash_register_id, report.report_date, p_id);
  report.counted_cash := coalesce((
    select sum(total_value) from public.daily_report_denominations where daily_report_id = p_id), 0);
  report.total_delivery_sales := coalesce((
    select sum(amount) from public.daily_report_delivery_sales where daily_report_id = p_id), 0);
  -- NaN is a number too, and larger than any other
  if not (report.fiscal_report_amount between 0 and 10000000 and report.cancelled_receipts_amount between 0 and 10000000
    and report.card_terminal_amount between 0 and 10000000 and report.packaging_deposits_amount between 0 and 10000000
    and report.other_payments_amount between 0 and 10000000 and report.total_delivery_sales between 0 and 10000000
    and report.counted_cash between 0 and 10000000 and report.cancelled_receipts_count >= 0)
  then
    raise exception 'Kwoty w raporcie nie mogą być ujemne.';
  end if;
  report.opening_balance := case when register.id is null then 0 else cash.opening end;
  report.total_cash_deposits := cash.deposits;
  report.total_cash_expenses := cash.withdrawals;
  report.safe_transfer_amount := cash.to_safe;
  report.expected_cash := report.opening_balance + report.fiscal_report_amount + report.packaging_deposits_amount
    - report.cancelled_receipts_amount - report.card_terminal_amount - report.total_delivery_sales
    - report.other_payments_amount + report.total_cash_deposits - report.total_cash_expenses;
  report.cash_difference := report.counted_cash - report.expected_cash;
  report.updated_by := access.me();
  if p_file then
    perform access.check_daily_report(report, cash.counted_elsewhere);
    if abs(report.expected_cash - p_expected_cash) >= 0.005 then
      raise exception 'W kasie coś się właśnie zmieniło. Sprawdź różnicę i złóż raport jeszcze raz.' using errcode = '40001';
    end if;
    report.status := 'submitted';
    report.filed_at := coalesce(known.filed_at, clock_timestamp());
  end if;

  if known.filed_at is not null then
    changes := access.daily_report_changes(to_jsonb(known), to_jsonb(report));
    select changes || coalesce(jsonb_object_agg('delivery_details_' || label, jsonb_build_object(
        'old', to_char(old, 'FM999999990.00'), 'new', to_char(new, 'FM999999990.00'))), '{}')
      into changes
      from (
        select case platform when 'uber' then 'Uber Eats' when 'bolt' then 'Bolt Food' when 'wolt' then 'Wolt'
            when 'glovo' then 'Glovo' when 'pyszne' then 'Pyszne.pl' else coalesce((
              select platform_name from public.daily_report_delivery_sales where daily_report_id = p_id
                and platform = 'other'), 'Inne') end as label,
          coalesce((sales ->> platform)::numeric, 0) as old, coalesce((
            select amount from public.daily_report_delivery_sales sold
            where daily_report_id = p_id and sold.platform = known_platform.platform), 0) as new
        from unnest('{uber,bolt,wolt,glovo,pyszne,other}'::text[]) known_platform (platform)
      ) amounts
      where old <> new;
    if exists (select from jsonb_object_keys(changes) key where key like 'delivery\_details\_%') then
      changes := changes - 'total_delivery_sales';
    end if;
    if changes <> '{}' then
      insert into public.daily_report_logs (daily_report_id, changed_by, changes, impact_description, previous_difference,
          new_difference)
        values (p_id, access.me(), changes, case when changes ? 'cash_difference' then format('Zmiana wyniku o %s zł',
            to_char(report.cash_difference - known.cash_difference, case
              when report.cash_difference > known.cash_difference then 'FMSG999999990.00' else 'FM999999990.00' end)) end,
          known.cash_difference, report.cash_difference);
    end if;
  end if;

  update public.daily_reports set (branch_id, report_date, station_id, station_name, cash_register_id, status,
      fiscal_report_amount, cancelled_receipts_count, cancelled_receipts_amount, cancelled_receipts_reason,
      card_terminal_amount, packaging_deposits_amount, other_payments_amount, opening_balance, counted_cash,
      total_delivery_sales, total_cash_deposits, total_cash_expenses, safe_transfer_amount, expected_cash, cash_difference,
      pos_sales_amount, pos_fiscal_match, notes, updated_by, filed_at)
    = (report.branch_id, report.report_date, report.station_id, report.station_name, report.cash_register_id, report.status,
      report.fiscal_report_amount, report.cancelled_receipts_count, report.cancelled_receipts_amount,
      report.cancelled_receipts_reason, report.card_terminal_amount, report.packaging_deposits_amount,
      report.other_payments_amount, report.opening_balance, report.counted_cash, report.total_delivery_sales,
      report.total_cash_deposits, report.total_cash_expenses, report.safe_transfer_amount, report.expected_cash,
      report.cash_difference, report.pos_sales_amount, report.pos_fiscal_match, coalesce(report.notes, ''),
      report.updated_by, report.filed_at)
    where id = p_id;
  if p_file then
    if (known.cash_register_id, known.report_date) is distinct from (report.cash_register_id, report.report_date) then
      perform access.release_daily_count(known);
      perform access.book_daily_count(known.cash_register_id, known.report_date);
    end if;
    perform access.book_daily_count(report.cash_register_id, report.report_date);
  end if;
end
$$;

-- Removes a report with all that hangs on it and names its files, which the caller then removes. An own draft needs no
-- right to delete.
create function delete_daily_report(p_id uuid) returns text[]
language plpgsql security definer set search_path = ''
as $$
declare
  report public.daily_reports;
  files text[];
begin
  select * into report from public.daily_reports where id = p_id for no key update;
  if not access.may_write_daily_report(report, 'delete') then
    perform access.refuse();
  end if;
  files := array(select file_path from public.daily_report_attachments where daily_report_id = p_id);
  perform access.release_daily_count(report);
  delete from public.daily_reports where id = p_id;
  perform access.book_daily_count(report.cash_register_id, report.report_date);
  return files;
end
$$;

-- ── Reading ─────────────────────────────────────────────────────────────────────────────────────────────────────────

-- A page of the reports that the caller may see, newest day first.
create function get_organization_daily_reports_paginated(
  p_organization_id uuid,
  p_limit integer,
  p_offset integer,
  p_branch_id uuid default null,
  p_station_id text default null,
  p_date_from date default null,
  p_date_to date default null,
  p_created_by uuid default null,
  p_branch_ids uuid[] default null,
  p_status text default null
) returns table (
  report_id uuid,
  branch_name text,
  station_name text, -- or null
  report_date date,
  status text,
  notes text, -- or null
  fiscal_report_amount numeric,
  cancelled_receipts_count integer,
  cancelled_receipts_amount numeric,
  card_terminal_amount numeric,
  total_delivery_sales numeric,
  cash_register_expenses numeric,
  counted_cash numeric,
  cash_difference numeric,
  safe_transfer_amount numeric,
  pos_sales_amount numeric, -- or null
  pos_fiscal_match boolean, -- or null
  creator_name text, -- or null
  creator_email text, -- or null
  created_at timestamptz,
  updated_by uuid, -- or null
  updater_name text, -- or null
  updater_email text, -- or null
  updated_at timestamptz,
  total_count integer
)
language sql stable security definer set search_path = ''
as $$
  with reach as materialized (
    select p_organization_id = any (access.orgs_with_others('daily_reports')) as others, access.me() as me,
      array(select unnest(access.branches('daily_reports')) intersect select id from public.branches
        where organization_id = p_organization_id) as branches,
      coalesce((access.first_days('daily_reports') ->> p_organization_id::text)::date, '-infinity') as first_day
    where p_organization_id = any (access.orgs_with('daily_reports'))
  ), found as not materialized (
    select report.id, report.report_date, report.created_at
    from reach join public.daily_reports report on report.organization_id = p_organization_id
      and report.branch_id = any (reach.branches) and (reach.others or report.created_by = reach.me)
    where report.report_date >= reach.first_day
      and (p_branch_id is null or report.branch_id = p_branch_id)
      and (p_branch_ids is null or report.branch_id = any (p_branch_ids))
      and (p_station_id is null or report.station_id = p_station_id)
      and (p_date_from is null or report.report_date >= p_date_from)
      and (p_date_to is null or report.report_date <= p_date_to)
      and (p_created_by is null or report.created_by = p_created_by)
      and (p_status is null or report.status = p_status)
  ), page as materialized (
    select report.* from (
      select id from found order by report_date desc, created_at desc, id limit p_limit offset p_offset
    ) listed join public.daily_reports report using (id)
  )
  select page.id, branch.name, page.station_name, page.report_date, page.status, page.notes, page.fiscal_report_amount,
    page.cancelled_receipts_count, page.cancelled_receipts_amount, page.card_terminal_amount, page.total_delivery_sales,
    page.total_cash_expenses - page.safe_transfer_amount, page.counted_cash, page.cash_difference,
    page.safe_transfer_amount, page.pos_sales_amount, page.pos_fiscal_match, author.full_name, author.email,
    page.created_at, page.updated_by, editor.full_name, editor.email, page.updated_at,
    (select count(*)::integer from found)
  from page
  join public.branches branch on branch.id = page.branch_id
  left join public.profiles author on author.id = page.created_by
  left join public.profiles editor on editor.id = page.updated_by
  order by page.report_date desc, page.created_at desc, page.id
$$;

grant execute on function get_cash_register_balance_for_daily_report, get_cash_flows_for_daily_report,
  get_pos_sales_for_daily_report, save_daily_report, delete_daily_report, get_organization_daily_reports_paginated
  to authenticated;
