-- ── What lists of expenses show ─────────────────────────────────────────────────────────────────────────────

-- What of an organisation's expenses the caller may do this with: those of the branches, if not of others his own, and none of
-- a day before the first one but what he has entered since. No row without the right.
create function access.expense_reach(organization uuid, action text default 'view')
returns table (branches uuid[], others boolean, me uuid, first_day date)
language sql stable rows 1 set search_path = ''
as $$
  select array(
      select id from public.branches where organization_id = organization and id = any (access.branches('expenses'))),
    organization = any (access.orgs_with_others('expenses')), access.me(),
    (access.first_days('expenses') ->> organization::text)::date
  where organization = any (access.orgs_with('expenses', action))
$$;

create function access.is_reached(first_day date, me uuid, day date, author uuid, entered timestamptz) returns boolean
language sql stable
as $$
  select first_day is null or day >= first_day
    or author = me and entered >= first_day::timestamp at time zone 'Europe/Warsaw'
$$;

-- Expenses that the module shows the caller, as far as the filters leave them, the newest first; each with the count and the sums
-- of all. A null filter does not filter. Categories belong to branches: without a single one, every category of the chosen
-- one's name counts.
create function access.find_expenses(
  organization uuid,
  one_branch uuid,
  several_branches uuid[],
  category uuid,
  status text,
  date_from date,
  date_to date,
  author uuid,
  query text,
  overdue_only boolean,
  unpaid_only boolean default false,
  at_most integer default null,
  skipped integer default 0
) returns table (id uuid, total integer, net numeric, vat numeric, gross numeric)
language sql stable set search_path = ''
as $$
  with reach as materialized (
    select others, me, first_day,
      array(
        select id from unnest(branches) id
        where (one_branch is null or id = one_branch) and (several_branches is null or id = any (several_branches))) as branches,
      array(
        select alike.id from public.expense_categories chosen
        join public.expense_categories alike on alike.organization_id = organization and alike.name = chosen.name
        where chosen.id = category and (one_branch is null or alike.id = category)) as categories,
      (now() at time zone 'Europe/Warsaw')::date as today,
      access.each_word(query) as words
    from access.expense_reach(organization)
  ),
  -- a contractor's name and NIP hold some of the words; the number has to hold the others
  known as materialized (
    select id, array(select word from unnest(words) word where search_text not like word) as missing
    from reach join public.contractors on organization_id = organization and search_text like any (words)
    where query is not null
  ),
  found as materialized (
    select expense.id, expense.expense_date, expense.created_at, expense.amount_net, expense.amount_vat, expense.amount_gross
    from reach join public.expenses expense on expense.organization_id = organization
      and expense.branch_id = any (reach.branches) and (reach.others or expense.created_by = reach.me)
    left join known on known.id = expense.contractor_id
    where access.is_reached(first_day, me, expense.expense_date, expense.created_by, expense.created_at)
      and (category is null or expense.category_id = any (reach.categories))
      and (status is null or expense.payment_status = status)
      and (date_from is null or expense.expense_date >= date_from)
      and (date_to is null or expense.expense_date <= date_to)
      and (author is null or expense.created_by = author)
      and (not (unpaid_only or overdue_only) or expense.payment_status in ('nie_oplacone', 'nie_wiem'))
      and (not overdue_only or expense.payment_due_date < reach.today)
      and (query is null or expense.search_text like all (coalesce(known.missing, reach.words)))
  ),
  sums as materialized (
    select count(*)::integer, sum(amount_net), sum(amount_vat), sum(amount_gross) from found
  )
  select page.id, sums.* from sums cross join (
    select found.id from found order by expense_date desc, created_at desc, id limit at_most offset skipped) page
$$;

-- A page of an organisation's expenses, the newest first. Each row also brings the count and the sums of all that were found.
create function get_organization_expenses_paginated(
  p_organization_id uuid,
  p_limit integer,
  p_offset integer,
  p_branch_id uuid default null,
  p_branch_ids uuid[] default null,
  p_category_id uuid default null,
  p_payment_status text default null,
  p_date_from date default null,
  p_date_to date default null,
  p_created_by uuid default null,
  p_search_query text default null,
  p_show_overdue_only boolean default false
) returns table (
  expense_id uuid,
  organization_id uuid,
  branch_id uuid,
  branch_name text,
  contractor_id uuid, -- or null
  contractor_name text, -- or null
  category_id uuid, -- or null
  category_name text, -- or null
  expense_date date,
  expense_type text,
  invoice_number text, -- or null
  amount_net numeric,
  amount_vat numeric,
  amount_gross numeric,
  payment_status text,
  payment_method text, -- or null
  payment_date date, -- or null
  payment_due_date date, -- or null
  notes text, -- or null
  created_by uuid, -- or null
  creator_name text, -- or null
  created_at timestamptz,
  updated_by uuid, -- or null
  updater_name text, -- or null
  updated_at timestamptz,
  attachment_count integer,
  is_verified boolean,
  total_count integer,
  total_amount_net numeric,
  total_amount_vat numeric,
  total_amount_gross numeric
)
language sql stable security definer set search_path = ''
as $$
  with page as materialized (
    select expense.*, found.total, found.net, found.vat, found.gross
    from access.find_expenses(p_organization_id, p_branch_id, p_branch_ids, p_category_id, p_payment_status, p_date_from,
      p_date_to, p_created_by, p_search_query, coalesce(p_show_overdue_only, false), false, p_limit, p_offset) found
    join public.expenses expense using (id)
  )
  select page.id, page.organization_id, page.branch_id, branch.name, page.contractor_id, contractor.company_name,
    page.category_id, category.name, page.expense_date, page.expense_type, page.invoice_number, page.amount_net,
    page.amount_vat, page.amount_gross, page.payment_status, page.payment_method, page.payment_date, page.payment_due_date,
    page.notes, page.created_by, author.full_name, page.created_at, page.updated_by, editor.full_name, page.updated_at,
    (select count(*) from public.expense_attachments attachment where attachment.expense_id = page.id)::integer,
    page.is_verified, page.total, page.net, page.vat, page.gross
  from page
  join public.branches branch on branch.id = page.branch_id
  left join public.contractors contractor on contractor.id = page.contractor_id
  left join public.expense_categories category on category.id = page.category_id
  left join public.profiles author on author.id = page.created_by
  left join public.profiles editor on editor.id = page.updated_by
  order by page.expense_date desc, page.created_at desc, page.id
$$;

-- What is still to be paid to whom: all unpaid expenses that the list finds, the oldest first, as a transfer names them.
create function get_unpaid_expenses_payment_data(
  p_organization_id uuid,
  p_date_from date default null,
  p_date_to date default null,
  p_branch_id uuid default null,
  p_branch_ids uuid[] default null,
  p_category_id uuid default null,
  p_payment_status text default null,
  p_search_query text default null,
  p_show_overdue_only boolean default false,
  p_created_by uuid default null
) returns table (
  expense_id uuid,
  contractor_id uuid, -- or null
  contractor_name text, -- or null
  bank_account_number text, -- or null
  amount_net numeric,
  amount_vat numeric,
  amount_gross numeric,
  invoice_number text, -- or null
  expense_date date,
  payment_status text
)
language sql stable security definer set search_path = ''
as $$
  select expense.id, expense.contractor_id, contractor.company_name, contractor.bank_account_number, expense.amount_net,
    expense.amount_vat, expense.amount_gross, expense.invoice_number, expense.expense_date, expense.payment_status
  from access.find_expenses(p_organization_id, p_branch_id, p_branch_ids, p_category_id, p_payment_status, p_date_from,
    p_date_to, p_created_by, p_search_query, coalesce(p_show_overdue_only, false), true) found
  join public.expenses expense using (id)
  left join public.contractors contractor on contractor.id = expense.contractor_id
  order by expense.expense_date, expense.created_at, expense.id
$$;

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
    from access.expense_reach(p_organization_id) reach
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
    expense.payment_date, expense.payment_due_date, branch.name, category.name,
    (select count(*)::integer from found), (select sum(found.amount_gross) from found)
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
    invoice.payment_date, invoice.due_date, branch.name, count(*) over ()::integer, sum(invoice.amount_gross) over ()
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
  with reach as materialized (select * from access.expense_reach(organization, action)),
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
  select branch.id, branch.name, (count(*) filter (where not is_part))::integer,
    (count(*) filter (where not is_part and cost.category_id is null))::integer, (count(*) filter (where is_part))::integer,
    (count(*) filter (where is_part and cost.category_id is null))::integer
  from access.contractor_costs(p_organization_id, p_contractor_id, 'view') cost
  join public.branches branch on branch.id = cost.branch_id
  group by branch.id
  order by branch.display_order, branch.name, branch.id
$$;

-- Gives the contractor's costs the category chosen for their branch, where they have none or, to overwrite, everywhere. A dry
-- run only says how many would change.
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
    update public.expenses expense set category_id = changed.category_id from changed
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

grant execute on function get_organization_expenses_paginated, get_unpaid_expenses_payment_data,
  get_contractor_expenses_paginated, get_contractor_sales_invoices_paginated, get_contractor_expense_category_stats,
  contractor_apply_expense_categories to authenticated;
