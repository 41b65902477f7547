-- ── Daily fiscal reports ────────────────────────────────────────────────────────────────────────────────────

-- Who may confirm the fiscal reports of a branch: its cashiers, and whoever follows them in the reports.
create function access.require_fiscal_reports(branch uuid) returns void
language plpgsql stable set search_path = ''
as $$
begin
  if not exists (
    select from public.branches where id = branch and (
      id = any (access.branches('pos')) and organization_id = any (
        access.orgs_with('pos', 'pos_can_access_sales') || access.orgs_with('pos', 'pos_can_access_cashier_reports'))
      or id = any (access.branches('reports')) and organization_id = any (
        access.orgs_with('reports', 'reports_can_access_cashiers'))))
  then
    perform access.refuse();
  end if;
end
$$;

-- What a register has sold on a day in Warsaw, as the fiscal printer counts it: each line on the day on which it was paid,
-- after discounts, without deposits. A bill that was begun up to a week earlier is found too.
create function access.fiscal_sales(register public.cash_registers, day date) returns numeric
language sql stable set search_path = ''
as $$
  select round(coalesce(sum((sold.total_amount - lines.deposits) * lines.paid / lines.goods), 0), 2)
  from public.pos_orders sold
  join public.pos_cashier_shifts shift on shift.id = sold.shift_id and shift.cash_register_id = register.id
  cross join lateral (
    select coalesce(sum(total_price) filter (where exclude_from_fiscal), 0) as deposits,
      nullif(sum(total_price) filter (where not exclude_from_fiscal), 0) as goods,
      sum(total_price) filter (
        where not exclude_from_fiscal and (paid_at at time zone 'Europe/Warsaw')::date = day) as paid
    from public.pos_order_items where order_id = sold.id
  ) lines
  where sold.branch_id = register.branch_id and not sold.is_voided and sold.status <> 'cancelled'
    and sold.created_at >= (day - 7)::timestamp at time zone 'Europe/Warsaw'
    and sold.created_at < (day + 1)::timestamp at time zone 'Europe/Warsaw'
$$;

-- The branch's registers whose fiscal report of a day is not confirmed yet. Without a day it is yesterday's, and only of
-- registers at which somebody worked then: the others have printed no report.
create function get_registers_needing_fiscal_confirmation(p_branch_id uuid, p_report_date date default null)
returns table (cash_register_id uuid, cash_register_name text, pos_total numeric, report_date date)
language plpgsql stable security definer set search_path = ''
as $$
declare
  day date := coalesce(p_report_date, (now() at time zone 'Europe/Warsaw')::date - 1);
begin
  perform access.require_fiscal_reports(p_branch_id);
  return query
    select register.id, register.name, access.fiscal_sales(register, day), day
    from public.cash_registers register
    where register.branch_id = p_branch_id and not register.is_safe
      and not exists (
        select from public.pos_fiscal_report_confirmations confirmed
        where confirmed.cash_register_id = register.id and confirmed.report_date = day)
      and (p_report_date is not null and register.is_active and register.available_for_pos or exists (
        select from public.pos_cashier_shifts shift
        where shift.cash_register_id = register.id
          and shift.opened_at < (day + 1)::timestamp at time zone 'Europe/Warsaw'
          and coalesce(shift.closed_at, 'infinity') >= day::timestamp at time zone 'Europe/Warsaw'))
    order by register.name, register.id;
end
$$;

-- Stores what the printed report of a register says. Sent again by the same person, the later entry counts; what somebody
-- else has confirmed stands.
create function submit_fiscal_report_confirmation(
  p_cash_register_id uuid,
  p_report_date date,
  p_fiscal_amount numeric,
  p_discrepancy_reason text default null,
  p_photo_url text default null
) returns void
language plpgsql security definer set search_path = ''
as $$
declare
  register public.cash_registers;
  person uuid := coalesce(access.cashier(), access.me());
begin
  select * into register from public.cash_registers where id = p_cash_register_id;
  perform access.require_fiscal_reports(register.branch_id);
  if p_report_date is null or p_report_date > (now() at time zone 'Europe/Warsaw')::date then
    raise exception 'Wybierz dzień, który już był.';
  end if;
  -- NaN is a number too, and larger than any other
  if p_fiscal_amount is null or not p_fiscal_amount between 0 and 10000000 then
    raise exception 'Wpisz kwotę z raportu fiskalnego.';
  end if;
  insert into public.pos_fiscal_report_confirmations as known (organization_id, branch_id, cash_register_id, report_date,
      fiscal_amount, pos_calculated_amount, discrepancy_reason, photo_url, photo_urls, confirmed_by)
    values (register.organization_id, register.branch_id, register.id, p_report_date, p_fiscal_amount,
      access.fiscal_sales(register, p_report_date), nullif(trim(p_discrepancy_reason), ''), p_photo_url,
      array_remove(array[p_photo_url], null), person)
    on conflict (cash_register_id, report_date) do update
      set fiscal_amount = excluded.fiscal_amount, pos_calculated_amount = excluded.pos_calculated_amount,
        discrepancy_reason = excluded.discrepancy_reason, photo_url = excluded.photo_url,
        photo_urls = excluded.photo_urls, confirmed_at = now()
      where known.confirmed_by = person;
  if not found then
    raise exception 'Raport tej kasy za ten dzień jest już potwierdzony.' using errcode = 'unique_violation';
  end if;
end
$$;

grant execute on function get_registers_needing_fiscal_confirmation, submit_fiscal_report_confirmation to authenticated;
