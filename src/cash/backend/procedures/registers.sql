-- The registers into which the caller sees, by branch. The sums are those of all registers found, whatever the page.
create function get_organization_cash_registers_paginated(
  p_organization_id uuid,
  p_limit integer default 20,
  p_offset integer default 0,
  p_branch_id uuid default null,
  p_branch_ids uuid[] default null,
  p_is_active boolean default null,
  p_search_query text default null
) returns table (
  cash_register_id uuid,
  branch_id uuid,
  branch_name text, -- or null
  name text,
  description text, -- or null
  is_active boolean,
  is_safe boolean,
  current_balance numeric,
  branch_balance numeric,
  total_balance numeric,
  total_count integer
)
language sql stable set search_path = ''
as $$
  select register.id as cash_register_id, register.branch_id, branch.name as branch_name, register.name,
    register.description, register.is_active,
    register.is_safe, register.current_balance,
    sum(register.current_balance) over (partition by register.branch_id) as branch_balance,
    sum(register.current_balance) over () as total_balance,
    count(*) over ()::integer
  from public.cash_registers register
  left join public.branches branch on branch.id = register.branch_id
  where register.organization_id = p_organization_id
    and register.branch_id = any ((select access.cash_branches())::uuid[])
    and (p_branch_id is null or register.branch_id = p_branch_id)
    and (p_branch_ids is null or register.branch_id = any (p_branch_ids))
    and (p_is_active is null or register.is_active = p_is_active)
    and (p_search_query is null or position(access.plain(btrim(p_search_query))
      in access.plain(concat_ws(' ', register.name, register.description, branch.name))) > 0)
  order by branch.display_order, branch.name, register.branch_id, register.is_safe, register.name, register.id
  limit p_limit offset p_offset
$$;

-- The registers that cash can be moved to.
create function get_cash_registers_for_dashboard(p_organization_id uuid, p_branch_ids uuid[] default null)
returns table (id uuid, name text, branch_id uuid, current_balance numeric)
language sql stable set search_path = ''
as $$
  select id, name, branch_id, current_balance from public.cash_registers
  where organization_id = p_organization_id and is_active and branch_id = any ((select access.cash_branches())::uuid[])
    and (p_branch_ids is null or branch_id = any (p_branch_ids))
  order by name, id
$$;

-- A register's movements, the newest first. What the caller's own record leaves out of sight, days long gone or the
-- movements of others, stays so whatever is asked.
create function get_cash_register_transactions_paginated(
  p_cash_register_id uuid,
  p_limit integer default 20,
  p_offset integer default 0,
  p_date_from date default null,
  p_date_to date default null,
  p_date_range_limit integer default null,
  p_search_query text default null,
  p_scope_own_records boolean default false
) returns table (
  transaction_id uuid,
  transaction_type text,
  transaction_date date,
  amount numeric,
  balance_after numeric,
  description text, -- or null
  category text, -- or null
  notes text, -- or null
  is_verified boolean,
  expense_id uuid, -- or null
  expense_invoice_number text, -- or null
  related_transaction_id uuid, -- or null
  branch_transfer_id uuid, -- or null
  is_of_shift boolean,
  is_wage boolean,
  is_of_report boolean,
  created_by uuid, -- or null
  creator_name text, -- or null
  created_at timestamptz,
  updated_by uuid, -- or null
  updater_name text, -- or null
  total_count integer
)
-- the plan depends on what is asked: without a search, counting takes the index alone
language plpgsql stable security definer set search_path = '' set plan_cache_mode = force_custom_plan
as $$
#variable_conflict use_column
declare
  register public.cash_registers;
  today date := (now() at time zone 'Europe/Warsaw')::date;
  first_day date;
  until date := coalesce(p_date_to, 'infinity');
  author uuid;
  known integer; -- how many there are, when all are asked for
  words text := nullif(access.plain(btrim(p_search_query)), '');
  -- "1 234,50" as numbers are written here
  figures text := replace(translate(words, E' \u00a0', ''), ',', '.');
begin
  select * into register from public.cash_registers where id = p_cash_register_id;
  perform access.require(register.organization_id, 'cash_registers', 'view', register.branch_id);
  if p_scope_own_records or not register.organization_id = any (access.orgs_with_others('cash_registers')) then
    author := access.me();
  end if;
  first_day := (access.first_days('cash_registers') ->> register.organization_id::text)::date;
  first_day := greatest(first_day, today - p_date_range_limit);
  if first_day >= today then
    return; -- of no days at all
  end if;
  if coalesce(p_date_from, p_date_to, first_day) is null and author is null and words is null then
    known := register.transaction_count;
  end if;
  return query
    with found as not materialized (
      select * from public.cash_transactions
      where cash_register_id = register.id and transaction_date between greatest(p_date_from, first_day, '-infinity') and until
        and (author is null or created_by = author)
        and (words is null
          or position(words in access.plain(concat_ws(' ', description, category, notes))) > 0
          or position(figures in amount::text) > 0
          or created_by in (
            select user_id from staff.employments
            where organization_id = register.organization_id and position(words in access.plain(full_name)) > 0)
          -- of each movement's own expense: a chain has many more than one register's
          or position(words in access.plain((select invoice_number from public.expenses where id = expense_id))) > 0)
    )
    select page.id as transaction_id, page.transaction_type, page.transaction_date, page.amount,
      access.cash_before(register.id, page.transaction_date) + (
        select sum(access.cash_in(transaction_type, amount)) from public.cash_transactions
        where cash_register_id = register.id and transaction_date = page.transaction_date
          and (created_at, id) <= (page.created_at, page.id)) as balance_after,
      page.description, page.category, page.notes, page.is_verified, page.expense_id,
      expense.invoice_number as expense_invoice_number,
      page.related_transaction_id, page.branch_transfer_id, access.is_of_shift(page.id, page.related_transaction_id),
      page.timesheet_id is not null as is_wage, page.daily_report_id is not null as is_of_report,
      page.created_by, creator.full_name as creator_name, page.created_at, page.updated_by,
      updater.full_name as updater_name,
      coalesce(known, (select count(*)::integer from found))
    from (
      select * from found order by transaction_date desc, created_at desc, id desc limit p_limit offset p_offset
    ) page
    left join staff.employments creator
      on creator.user_id = page.created_by and creator.organization_id = page.organization_id
    left join staff.employments updater
      on updater.user_id = page.updated_by and updater.organization_id = page.organization_id
    left join public.expenses expense on expense.id = page.expense_id
    order by page.transaction_date desc, page.created_at desc, page.id desc;
end
$$;

grant execute on function get_organization_cash_registers_paginated, get_cash_registers_for_dashboard,
  get_cash_register_transactions_paginated to authenticated;
