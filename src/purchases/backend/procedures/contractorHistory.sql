-- ── What a company did with one contractor ──────────────────────────────────────────────────────────────────

create function get_contractor_expenses_paginated(
  p_organization_id uuid,
  p_contractor_id uuid,
  p_limit integer,
  p_offset integer,
  p_date_from date default null,
  p_date_to date default null,
  p_branch_id uuid default null,
  p_category_name text default null
) returns table (
  expense_id uuid,
  expense_date date,
  invoice_number text, -- or null
  amount_gross numeric,
  payment_status text,
  payment_date date, -- or null
  payment_due_date date, -- or null
  branch_name text,
  category_name text, -- or null
  total_count integer,
  total_sum numeric
)
language sql stable security definer set search_path = ''
as $$
  with found as materialized (
    select expense.id, expense.expense_date, expense.created_at, expense.amount_gross
    from access.reach('expenses', p_organization_id) reach
    join public.expenses expense on expense.organization_id = p_organization_id and expense.contractor_id = p_contractor_id
      and expense.branch_id = any (reach.branches) and (reach.others or expense.created_by = reach.me)
    where access.is_reached(first_day, me, expense.expense_date, expense.created_by, expense.created_at)
      and (p_date_from is null or expense.expense_date >= p_date_from)
      and (p_date_to is null or expense.expense_date <= p_date_to)
      and (p_branch_id is null or expense.branch_id = p_branch_id)
      and (p_category_name is null or expense.category_id in (
        select id from public.expense_categories where organization_id = p_organization_id and name = p_category_name))
  )
  select expense.id, expense.expense_date, expense.invoice_number, expense.amount_gross, expense.payment_status,
    expense.payment_date, expense.payment_due_date, branch.name as branch_name, category.name as category_name,
    (select count(*)::integer from found), (select sum(found.amount_gross) from found) as total_sum
  from (
    select id from found order by found.expense_date desc, found.created_at desc, id limit p_limit offset p_offset
  ) page
  join public.expenses expense using (id)
  join public.branches branch on branch.id = expense.branch_id
  left join public.expense_categories category on category.id = expense.category_id
  order by expense.expense_date desc, expense.created_at desc, expense.id
$$;

create function get_contractor_sales_invoices_paginated(
  p_organization_id uuid,
  p_contractor_id uuid,
  p_limit integer,
  p_offset integer,
  p_date_from date default null,
  p_date_to date default null,
  p_branch_id uuid default null
) returns table (
  invoice_id uuid,
  invoice_date date,
  invoice_number text,
  amount_gross numeric,
  payment_status text,
  payment_date date, -- or null
  due_date date, -- or null
  branch_name text, -- or null
  total_count integer,
  total_sum numeric
)
language sql stable set search_path = ''
as $$
  select invoice.id, invoice.invoice_date, invoice.invoice_number, invoice.amount_gross, invoice.payment_status,
    invoice.payment_date, invoice.due_date, branch.name as branch_name, count(*) over ()::integer,
    -- a pro forma asks for money; the invoice that follows is the sale
    coalesce(round(sum(invoice.amount_gross * case invoice.currency_code when 'PLN' then 1 else invoice.exchange_rate end)
      filter (where invoice.invoice_type <> 'PRO') over (), 2), 0) as total_sum
  from public.invoices invoice
  left join public.branches branch on branch.id = invoice.branch_id
  where invoice.organization_id = p_organization_id and invoice.contractor_id = p_contractor_id
    and (p_date_from is null or invoice.invoice_date >= p_date_from)
    and (p_date_to is null or invoice.invoice_date <= p_date_to)
    and (p_branch_id is null or invoice.branch_id = p_branch_id)
  order by invoice.invoice_date desc, invoice.created_at desc, invoice.id
  limit p_limit offset p_offset
$$;

-- ── The categories of one contractor's expenses ─────────────────────────────────────────────────────────────

-- His expenses, and the parts of divided ones by the branch that bears them, as far as the caller may do this with them.
create function access.contractor_costs(organization uuid, contractor uuid, action text)
returns table (id uuid, is_part boolean, branch_id uuid, category_id uuid)
language sql stable set search_path = ''
as $$
  with reach as materialized (select * from access.reach('expenses', organization, action)),
  expense as materialized (
    select expense.* from reach join public.expenses expense on expense.organization_id = organization
      and expense.contractor_id = contractor and expense.branch_id = any (reach.branches)
      and (reach.others or expense.created_by = reach.me)
    where access.is_reached(first_day, me, expense.expense_date, expense.created_by, expense.created_at)
  )
  select id, false, branch_id, category_id from expense
  union all
  select part.id, true, part.branch_id, part.category_id
  from reach cross join expense join public.expense_branch_splits part on part.expense_id = expense.id
  where part.branch_id = any (reach.branches)
$$;

create function get_contractor_expense_category_stats(p_organization_id uuid, p_contractor_id uuid) returns table (
  branch_id uuid,
  branch_name text,
  expenses_total integer,
  expenses_no_category integer,
  splits_total integer,
  splits_no_category integer
)
language sql stable security definer set search_path = ''
as $$
  select branch.id, branch.name, (count(*) filter (where not is_part))::integer as expenses_total,
    (count(*) filter (where not is_part and cost.category_id is null))::integer as expenses_no_category,
    (count(*) filter (where is_part))::integer as splits_total,
    (count(*) filter (where is_part and cost.category_id is null))::integer as splits_no_category
  from access.contractor_costs(p_organization_id, p_contractor_id, 'view') cost
  join public.branches branch on branch.id = cost.branch_id
  group by branch.id
  order by branch.display_order, branch.name, branch.id
$$;

-- Gives the contractor's costs the category chosen for their branch, where they have none or, to overwrite, everywhere. What is no
-- longer a vehicle's cost leaves the vehicle. A dry run only says how many would change.
--
--   p_assignments: [{branch_id, category_id}]
--   answers {expenses_updated, splits_updated, per_branch: [{branch_id, branch_name, expenses, splits}]}
create function contractor_apply_expense_categories(
  p_organization_id uuid,
  p_contractor_id uuid,
  p_assignments jsonb,
  p_overwrite boolean,
  p_dry_run boolean
) returns jsonb
language plpgsql security definer set search_path = ''
as $$
declare
  result jsonb;
begin
  perform access.require(p_organization_id, 'expenses', 'edit', (chosen ->> 'branch_id')::uuid)
    from jsonb_array_elements(p_assignments) chosen;
  if exists (
    select from jsonb_to_recordset(p_assignments) chosen (branch_id uuid, category_id uuid)
    where not exists (
      select from public.expense_categories category
      where category.id = chosen.category_id and category.branch_id = chosen.branch_id))
  then
    perform access.refuse();
  end if;
  with changed as materialized (
    select cost.id, cost.is_part, cost.branch_id, chosen.category_id
    from access.contractor_costs(p_organization_id, p_contractor_id, 'edit') cost
    join jsonb_to_recordset(p_assignments) chosen (branch_id uuid, category_id uuid) using (branch_id)
    where case when p_overwrite then cost.category_id is distinct from chosen.category_id else cost.category_id is null end
  ),
  written as (
    update public.expenses expense set category_id = changed.category_id,
        vehicle_id = case when category.name = 'Samochód' then vehicle_id end,
        is_temporary_vehicle = is_temporary_vehicle and category.name = 'Samochód',
        temporary_vehicle_plate = case when category.name = 'Samochód' then temporary_vehicle_plate end,
        expense_vehicle_type = case when category.name = 'Samochód' then expense_vehicle_type end
      from changed join public.expense_categories category on category.id = changed.category_id
      where expense.id = changed.id and not is_part and not p_dry_run
  ),
  written_parts as (
    update public.expense_branch_splits part set category_id = changed.category_id from changed
    where part.id = changed.id and is_part and not p_dry_run
  ),
  counted as (
    select branch.id, branch.name, branch.display_order, count(*) filter (where not is_part) as expenses,
      count(*) filter (where is_part) as splits
    from changed join public.branches branch on branch.id = changed.branch_id
    group by branch.id
  )
  select jsonb_build_object('expenses_updated', coalesce(sum(expenses), 0), 'splits_updated', coalesce(sum(splits), 0),
      'per_branch', coalesce(jsonb_agg(jsonb_build_object('branch_id', id, 'branch_name', name, 'expenses', expenses,
        'splits', splits) order by display_order, name, id), '[]'))
    into result from counted;
  return result;
end
$$;

grant execute on function get_contractor_expenses_paginated, get_contractor_sales_invoices_paginated,
  get_contractor_expense_category_stats, contractor_apply_expense_categories to authenticated;
