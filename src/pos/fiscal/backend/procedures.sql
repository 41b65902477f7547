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

-- Whether an invoice has taken the place of a missing receipt.
create function access.is_invoiced_instead(sold uuid) returns boolean
language sql stable security definer set search_path = ''
as $$ select exists (select from public.invoices where pos_order_id = sold and not fp) $$;

-- What was printed for sales that were voided later: a printer's total keeps it.
create function access.printed_in_vain(sold public.pos_orders, since timestamptz, until timestamptz) returns numeric
language sql stable security definer set search_path = ''
as $$
  select coalesce(sum(amount), 0) from public.pos_order_receipts
  where order_id = sold.id and receipt_number is not null and exists (
    select from public.pos_order_items where id = any (item_ids) and paid_at >= since and paid_at < until)
$$;

-- What a register has sold in a working day, as the fiscal printer counts it: each line on the day on which it was paid,
-- after discounts, without deposits. A bill that was begun up to a week earlier is found too.
create function access.fiscal_sales(register public.cash_registers, day date) returns numeric
language sql stable set search_path = ''
as $$
  select round(coalesce(sum(case when sold.is_voided then access.printed_in_vain(sold, since, until)
    else (sold.total_amount - lines.deposits) * lines.paid / lines.goods end), 0), 2)
  from (select access.dawn(day, register.branch_id), access.dawn(day + 1, register.branch_id)) working_day (since, until)
  join public.pos_orders sold on sold.branch_id = register.branch_id and sold.status <> 'cancelled'
    and sold.created_at >= since - interval '7 days' and sold.created_at < until
  join public.pos_cashier_shifts shift on shift.id = sold.shift_id and shift.cash_register_id = register.id
  cross join lateral (
    select coalesce(sum(total_price) filter (where exclude_from_fiscal), 0) as deposits,
      nullif(sum(total_price) filter (where not exclude_from_fiscal), 0) as goods,
      sum(total_price) filter (
        where not exclude_from_fiscal and paid_at >= since and paid_at < until) as paid
    from public.pos_order_items where order_id = sold.id
  ) lines
  where sold.is_voided or sold.receipt_number is not null or not access.is_invoiced_instead(sold.id)
$$;

-- The branch's registers whose fiscal report of a day is not confirmed yet. Without a day it is the last working day's, and only of
-- registers at which somebody worked then: the others have printed no report.
create function get_registers_needing_fiscal_confirmation(p_branch_id uuid, p_report_date date default null)
returns table (cash_register_id uuid, cash_register_name text, pos_total numeric, report_date date)
language plpgsql stable security definer set search_path = ''
as $$
declare
  day date := coalesce(p_report_date, access.working_day(now(), p_branch_id) - 1);
  since timestamptz := access.dawn(day, p_branch_id);
  until timestamptz := access.dawn(day + 1, p_branch_id);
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
          and shift.opened_at < until and coalesce(shift.closed_at, 'infinity') >= since))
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
