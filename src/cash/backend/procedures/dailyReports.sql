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

-- The reports that a branch has of a day, also those of colleagues whose reports the caller does not open: each station has one.
create function get_daily_reports_of_day(p_branch_id uuid, p_report_date date) returns table (
  report_id uuid,
  status text,
  station_id text, -- or null
  updated_at timestamptz,
  author_name text, -- or null
  is_open boolean
)
language plpgsql stable security definer set search_path = ''
as $$
#variable_conflict use_column
declare
  organization uuid := (select organization_id from public.branches where id = p_branch_id);
begin
  perform access.require(organization, 'daily_reports', 'access', p_branch_id);
  return query
    select report.id, report.status, report.station_id, report.updated_at, author.full_name as author_name,
      report.created_by = access.me() is true or organization = any (access.orgs_with_others('daily_reports'))
    from public.daily_reports report
    left join staff.employments author on author.user_id = report.created_by and author.organization_id = organization
    where report.branch_id = p_branch_id and report.report_date = p_report_date;
end
$$;
grant execute on function get_daily_reports_of_day to authenticated;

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

create function access.log_daily_report(before public.daily_reports, after public.daily_reports, changes jsonb) returns void
language sql security definer set search_path = ''
as $$
  insert into public.daily_report_logs (daily_report_id, changed_by, changes, impact_description, previous_difference,
      new_difference)
    select before.id, access.me(), changes, case when changes ? 'cash_difference' then format('Zmiana wyniku o %s zł',
        to_char(after.cash_difference - before.cash_difference, case
          when after.cash_difference > before.cash_difference then 'FMSG999999990.00' else 'FM999999990.00' end)) end,
      before.cash_difference, after.cash_difference
    where changes <> '{}'
$$;

-- Stores what was typed into a report and leaves all else as it stands, so that several people may fill in one report.
-- p_id is the caller's: sent again after a lost answer, it is the same report. p_changes holds columns by their names,
-- "sales" by platform, "other_name" and "counts" by face value. With p_file the report is filed or, once it is, corrected;
-- p_expected_cash is what the person saw that there should be. Where no notes and coins were entered, p_counted says whether
-- the register was found empty; otherwise nobody has counted it, and the report books nothing there.
create function save_daily_report(
  p_id uuid,
  p_changes jsonb,
  p_file boolean default false,
  p_expected_cash numeric default null,
  p_counted boolean default null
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
  stays_counted boolean;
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
  report.is_counted := report.counted_cash > 0
    or coalesce(p_counted, known.filed_at is not null and known.is_counted and known.counted_cash = 0);
  report := access.with_cash(report);
  report.updated_by := access.me();
  if p_file then
    perform access.check_daily_report(report, (
      select counted_elsewhere from access.daily_cash(report.cash_register_id, report.report_date, p_id)));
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
    perform access.log_daily_report(known, report, changes);
  end if;

  stays_counted := access.is_count(known) and access.is_count(report)
    and (known.cash_register_id, known.report_date) = (report.cash_register_id, report.report_date);
  if not stays_counted then
    perform access.release_daily_count(known);
  end if;
  update public.daily_reports set (branch_id, report_date, station_id, station_name, cash_register_id, status,
      fiscal_report_amount, cancelled_receipts_count, cancelled_receipts_amount, cancelled_receipts_reason,
      card_terminal_amount, packaging_deposits_amount, other_payments_amount, opening_balance, counted_cash,
      total_delivery_sales, total_cash_deposits, total_cash_expenses, safe_transfer_amount, expected_cash, cash_difference,
      pos_sales_amount, pos_fiscal_match, notes, updated_by, filed_at, is_counted)
    = (report.branch_id, report.report_date, report.station_id, report.station_name, report.cash_register_id, report.status,
      report.fiscal_report_amount, report.cancelled_receipts_count, report.cancelled_receipts_amount,
      report.cancelled_receipts_reason, report.card_terminal_amount, report.packaging_deposits_amount,
      report.other_payments_amount, report.opening_balance, report.counted_cash, report.total_delivery_sales,
      report.total_cash_deposits, report.total_cash_expenses, report.safe_transfer_amount, report.expected_cash,
      report.cash_difference, report.pos_sales_amount, report.pos_fiscal_match, coalesce(report.notes, ''),
      report.updated_by, report.filed_at, report.is_counted)
    where id = p_id;
  if stays_counted then
    perform access.change_daily_count(report, report.counted_cash - known.counted_cash);
  else
    perform access.add_daily_count(report);
  end if;
end
$$;

-- Removes a report with all that hangs on it. An own draft needs no right to delete.
create function delete_daily_report(p_id uuid) returns void
language plpgsql security definer set search_path = ''
as $$
declare
  report public.daily_reports;
begin
  select * into report from public.daily_reports where id = p_id for no key update;
  if not access.may_write_daily_report(report, 'delete') then
    perform access.refuse();
  end if;
  perform access.release_daily_count(report);
  delete from public.daily_reports where id = p_id;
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
  counted_cash numeric, -- or null
  cash_difference numeric, -- or null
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
    select branches, others, me, coalesce(first_day, '-infinity') as first_day
    from access.reach('daily_reports', p_organization_id)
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
  select page.id as report_id, branch.name as branch_name, page.station_name, page.report_date, page.status, page.notes,
    page.fiscal_report_amount,
    page.cancelled_receipts_count, page.cancelled_receipts_amount, page.card_terminal_amount, page.total_delivery_sales,
    page.total_cash_expenses - page.safe_transfer_amount as cash_register_expenses, 
    case when page.is_counted then page.counted_cash end as counted_cash,
    case when page.is_counted then page.cash_difference end as cash_difference,
    page.safe_transfer_amount, page.pos_sales_amount, page.pos_fiscal_match, author.full_name as creator_name,
    author.email as creator_email,
    page.created_at, page.updated_by, editor.full_name as updater_name, editor.email as updater_email, page.updated_at,
    (select count(*)::integer from found) as total_count
  from page
  join public.branches branch on branch.id = page.branch_id
  left join public.profiles author on author.id = page.created_by
  left join public.profiles editor on editor.id = page.updated_by
  order by page.report_date desc, page.created_at desc, page.id
$$;

grant execute on function save_daily_report, delete_daily_report, get_organization_daily_reports_paginated to authenticated;
