-- ── What lists of expenses show ─────────────────────────────────────────────────────────────────────────────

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
-- a word that many contractors share would have each expense compared with each of them
language sql stable set search_path = '' set enable_nestloop = off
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
    from access.reach('expenses', organization)
  ),
  -- a contractor's name and NIP hold some of the words; the number has to hold the others
  known as materialized (
    select id, array(select word from unnest(words) word where search_text not like word) as missing
    from reach join public.contractors on organization_id = organization and search_text like any (words)
    where query is not null
  ),
  asked as (
    select expense.*, known.missing
    from public.expenses expense left join known on known.id = expense.contractor_id
    where expense.organization_id = organization
      and (status is null or expense.payment_status = status)
      and (date_from is null or expense.expense_date >= date_from)
      and (date_to is null or expense.expense_date <= date_to)
      and (author is null or expense.created_by = author)
      and (not (unpaid_only or overdue_only) or expense.payment_status in ('nie_oplacone', 'nie_wiem'))
    -- joined before the planner thinks that few are left, and looks through all contractors found for each of them
    offset 0
  ),
  found as materialized (
    select expense.id, expense.expense_date, expense.created_at, expense.amount_net, expense.amount_vat, expense.amount_gross
    from reach join asked expense
      on expense.branch_id = any (reach.branches) and (reach.others or expense.created_by = reach.me)
    where access.is_reached(first_day, me, expense.expense_date, expense.created_by, expense.created_at)
      and (category is null or expense.category_id = any (reach.categories))
      and (not overdue_only or expense.payment_due_date < reach.today)
      and (query is null or expense.search_text like all (coalesce(expense.missing, reach.words)))
  ),
  sums as materialized (
    select count(*)::integer as total, sum(amount_net) as net, sum(amount_vat) as vat, sum(amount_gross) as gross from found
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
  select page.id as expense_id, page.organization_id, page.branch_id, branch.name as branch_name, page.contractor_id,
    contractor.company_name as contractor_name,
    page.category_id, category.name as category_name, page.expense_date, page.expense_type, page.invoice_number,
    page.amount_net,
    page.amount_vat, page.amount_gross, page.payment_status, page.payment_method, page.payment_date, page.payment_due_date,
    page.notes, page.created_by, author.full_name as creator_name, page.created_at, page.updated_by,
    editor.full_name as updater_name, page.updated_at,
    (select count(*) from public.expense_attachments attachment where attachment.expense_id = page.id)::integer
      as attachment_count,
    page.is_verified, page.total as total_count, page.net as total_amount_net, page.vat as total_amount_vat,
    page.gross as total_amount_gross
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
  select expense.id as expense_id, expense.contractor_id, contractor.company_name as contractor_name,
    contractor.bank_account_number, expense.amount_net,
    expense.amount_vat, expense.amount_gross, expense.invoice_number, expense.expense_date, expense.payment_status
  from access.find_expenses(p_organization_id, p_branch_id, p_branch_ids, p_category_id, p_payment_status, p_date_from,
    p_date_to, p_created_by, p_search_query, coalesce(p_show_overdue_only, false), true) found
  join public.expenses expense using (id)
  left join public.contractors contractor on contractor.id = expense.contractor_id
  order by expense.expense_date, expense.created_at, expense.id
$$;

grant execute on function get_organization_expenses_paginated, get_unpaid_expenses_payment_data to authenticated;
