-- ── Revenue, wages and expenses ─────────────────────────────────────────────────────────────────────────────────────

-- What a branch has spent, each expense or the part of a divided one that falls on it, in its month.
create function access.branch_costs(branches uuid[], date_from date, date_to date)
returns table (id uuid, branch_id uuid, category_id uuid, amount_gross numeric)
language sql stable set search_path = ''
as $$
  select id, branch_id, category_id, amount_gross from public.expenses
  where branch_id = any (branches) and expense_date between date_from and date_to and not is_split
  union all
  select expense.id, part.branch_id, part.category_id, part.amount_gross
  from public.expense_branch_splits part join public.expenses expense on expense.id = part.expense_id
  where part.branch_id = any (branches) and expense.is_split
    and coalesce(part.attributed_month, expense.expense_date) between date_from and date_to
$$;

-- What people with a fixed pay for each month cost every branch on these days, up to today: by the hours that they worked there
-- or, where they entered none, the same in each branch that they belong to, or belonged to before they left.
create function access.monthly_pay(organization uuid, date_from date, date_to date)
returns table (branch_id uuid, user_id uuid, amount numeric)
language sql stable set search_path = ''
as $$
  with months as (
    select greatest(first::date, date_from) as first_day,
      least((first + interval '1 month - 1 day')::date, date_to, (now() at time zone 'Europe/Warsaw')::date) as last_day,
      extract(day from first + interval '1 month - 1 day') as days
    from generate_series(date_trunc('month', date_from::timestamp), date_to, '1 month') first
  ), paid as (
    select user_id, first_day, last_day, sum(salary_amount * (least(end_date, last_day) - greatest(start_date, first_day) + 1) / days)
      as amount
    from months join public.employee_contracts on start_date <= last_day and (end_date is null or end_date >= first_day)
    where organization_id = organization and payment_type = 'monthly' and salary_amount > 0 and first_day <= last_day
    group by user_id, first_day, last_day
  ), worked as (
    select paid.user_id, first_day, branch_id, sum(worked_minutes) as minutes
    from paid join public.timesheets entry
      on entry.user_id = paid.user_id and clock_in >= first_day and clock_in < last_day + 1
    where organization_id = organization and worked_minutes > 0
    group by paid.user_id, first_day, branch_id
  ), places as (
    select * from worked
    union all
    select paid.user_id, first_day, branch_id, 1
    from paid join (
      select user_id, branch_id from public.employee_branches where organization_id = organization
      union
      select user_id, unnest(last_branches) from staff.employments said
      where organization_id = organization and not exists (
        select from public.organization_members here
        where here.user_id = said.user_id and here.organization_id = said.organization_id)
    ) place using (user_id)
    where not exists (select from worked where worked.user_id = paid.user_id and worked.first_day = paid.first_day)
  )
  -- each branch gets what the rounded sum grows by with its share, so that all of them bear the whole pay
  select branch_id, user_id, sum(round(amount * so_far / whole, 2) - round(amount * (so_far - minutes) / whole, 2))
  from (
    select *, sum(minutes) over (partition by user_id, first_day) as whole,
      sum(minutes) over (partition by user_id, first_day order by branch_id) as so_far
    from places) places
  join paid using (user_id, first_day)
  group by branch_id, user_id
$$;

-- What came into each branch and what it cost, on these days, both included. A close-of-day report counts what the fiscal
-- printer says; reported_pos_revenue is how much of that the tills have sold, and pos_revenue contains it as well. Invoices
-- for sales of the tills are left out.
create function get_branch_revenue_summary(p_org_id uuid, p_month_start date, p_month_end date) returns table (
  branch_id uuid,
  daily_reports_revenue numeric,
  reported_pos_revenue numeric,
  invoices_revenue numeric,
  pos_revenue numeric,
  salaries numeric,
  expenses_by_category jsonb
)
language plpgsql stable security definer set search_path = ''
as $$
#variable_conflict use_column
declare
  branches uuid[] := access.report_branches(p_org_id, 'reports_can_access_finance');
begin
  return query
    with reported as (
      select days.branch_id, sum(amount) as total, sum(least(amount,
          coalesce(own.total_amount - own.night_amount, 0) + coalesce(next.night_amount, 0))) as sold
      from (
        select branch_id, report_date, sum(fiscal_report_amount - cancelled_receipts_amount) as amount
        from public.daily_reports
        where branch_id = any (branches) and report_date between p_month_start and p_month_end
          and status in ('submitted', 'approved')
        group by branch_id, report_date
      ) days
      left join public.pos_daily_sales own on own.branch_id = days.branch_id and own.day = report_date
      left join public.pos_daily_sales next on next.branch_id = days.branch_id and next.day = report_date + 1
      group by days.branch_id
    ), invoiced as (
      select branch_id, sum(round(amount_gross * case currency_code when 'PLN' then 1 else exchange_rate end, 2)) as total
      from public.invoices
      where branch_id = any (branches) and invoice_date between p_month_start and p_month_end
        and invoice_type <> 'PRO' and pos_order_id is null
      group by branch_id
    ), sold as (
      select branch_id, sum(total_amount) as total from public.pos_daily_sales
      where branch_id = any (branches) and day between p_month_start and p_month_end group by branch_id
    ), earned as (
      select branch_id, sum(cost) as total
      from (
        select branch_id, access.wage(worked_minutes, hourly_rate, bonus_amount) as cost from public.timesheets
        where branch_id = any (branches) and clock_in >= p_month_start and clock_in < p_month_end + 1
        union all
        select branch_id, amount from access.monthly_pay(p_org_id, p_month_start, p_month_end)
      ) wages
      group by branch_id
    ), spent as (
      select branch_id, jsonb_object_agg(coalesce(category_id::text, 'none'), jsonb_build_object('name', name, 'total', total))
        as categories
      from (
        select branch_id, category_id, sum(amount_gross) as total
        from access.branch_costs(branches, p_month_start, p_month_end) group by branch_id, category_id
      ) costs
      left join (select id, name from public.expense_categories) category on category.id = category_id
      group by branch_id
    )
    select branch.id, coalesce(reported.total, 0) as daily_reports_revenue,
      coalesce(reported.sold, 0) as reported_pos_revenue, coalesce(invoiced.total, 0) as invoices_revenue,
      coalesce(sold.total, 0) as pos_revenue, coalesce(earned.total, 0) as salaries, coalesce(spent.categories, '{}')
    from public.branches branch
    left join reported on reported.branch_id = branch.id
    left join invoiced on invoiced.branch_id = branch.id
    left join sold on sold.branch_id = branch.id
    left join earned on earned.branch_id = branch.id
    left join spent on spent.branch_id = branch.id
    where branch.id = any (branches)
    order by branch.name, branch.id;
end
$$;

-- The expenses behind the total of a category; its key is the summary's.
create function get_branch_expense_details(
  p_org_id uuid,
  p_branch_id uuid,
  p_category_id text,
  p_date_start date,
  p_date_end date
) returns table (
  id uuid,
  expense_date date,
  contractor_name text, -- or null
  invoice_number text, -- or null
  notes text, -- or null
  amount_gross numeric
)
language plpgsql stable security definer set search_path = ''
as $$
#variable_conflict use_column
begin
  perform access.require(p_org_id, 'reports', 'reports_can_access_finance', p_branch_id);
  return query
    select cost.id, expense.expense_date, contractor.company_name as contractor_name,
      nullif(expense.invoice_number, '') as invoice_number, nullif(expense.notes, '') as notes,
      cost.amount_gross
    from access.branch_costs(array[p_branch_id], p_date_start, p_date_end) cost
    join public.expenses expense on expense.id = cost.id
    left join public.contractors contractor on contractor.id = expense.contractor_id
    where coalesce(cost.category_id::text, 'none') = p_category_id
    order by expense.expense_date desc, expense.created_at desc, cost.id;
end
$$;

create function get_branch_salary_details(p_org_id uuid, p_branch_id uuid, p_date_start date, p_date_end date)
returns table (
  user_id uuid,
  employee_name text, -- or null
  total_hours numeric,
  total_cost numeric,
  entries integer
)
language plpgsql stable security definer set search_path = ''
as $$
#variable_conflict use_column
begin
  perform access.require(p_org_id, 'reports', 'reports_can_access_finance', p_branch_id);
  return query
    select wages.user_id, coalesce(nullif(said.full_name, ''), person.full_name), sum(wages.hours) as total_hours,
      sum(wages.cost) as total_cost,
      sum(wages.entries)::integer
    from (
      select user_id, coalesce(total_hours, 0) as hours, access.wage(worked_minutes, hourly_rate, bonus_amount) as cost, 1 as entries
      from public.timesheets
      where branch_id = p_branch_id and clock_in >= p_date_start and clock_in < p_date_end + 1
      union all
      select user_id, 0, amount, 0 from access.monthly_pay(p_org_id, p_date_start, p_date_end) where branch_id = p_branch_id
    ) wages
    left join staff.employments said on said.user_id = wages.user_id and said.organization_id = p_org_id
    left join staff.people person on person.id = wages.user_id
    group by wages.user_id, said.full_name, person.full_name
    order by 4 desc, 2;
end
$$;

grant execute on function get_branch_revenue_summary, get_branch_expense_details, get_branch_salary_details to authenticated;
