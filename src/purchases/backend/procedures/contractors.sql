-- Patterns that a searchable text matches when it holds every word of the query; without a query, every text does.
create function access.each_word(query text) returns text[]
language sql immutable set search_path = ''
as $$
  select array(
    select '%' || regexp_replace(word, '([\\%_])', '\\\1', 'g') || '%'
    from regexp_split_to_table(access.searchable(query), '\s+') word)
$$;

-- The first contractors by name that a form can choose from.
create function find_contractors(p_organization_id uuid, p_search_query text)
returns table (
  id uuid,
  company_name text,
  nip text -- or null
)
language sql stable set search_path = ''
as $$
  select id, company_name, nip from public.contractor_names
  where organization_id = p_organization_id and search_text like all ((select access.each_word(p_search_query))::text[])
  order by search_text, id
  limit 50
$$;

-- Who adds contractors, for a colleague who misses one and may not.
create function get_people_who_add_contractors(p_organization_id uuid) returns table (
  full_name text -- or null
)
language plpgsql stable security definer set search_path = ''
as $$
begin
  perform access.require_member(p_organization_id);
  return query
    select coalesce(nullif(said.full_name, ''), person.full_name) from staff.employments said
    join staff.people person on person.id = said.user_id
    where said.organization_id = p_organization_id and said.employment_status = 'active' and not said.is_pos_terminal
      and (access.administers(said.user_id, p_organization_id) or exists (
        select from public.user_permissions record
        where record.user_id = said.user_id and record.organization_id = p_organization_id
          and record.module_name = 'contractors' and access.grants(record, 'create')))
    order by 1 limit 5;
end
$$;

grant execute on function get_people_who_add_contractors to authenticated;

-- One page of an organisation's contractors by name. Documents are counted as far as the caller sees them, and back to the
-- day that the limit reaches.
create function get_organization_contractors_paginated(
  p_organization_id uuid,
  p_limit integer default 20,
  p_offset integer default 0,
  p_search_query text default null,
  p_date_range_limit integer default null
) returns table (
  contractor_id uuid,
  company_name text,
  nip text, -- or null
  regon text, -- or null
  address text, -- or null
  city text, -- or null
  postal_code text, -- or null
  country_type text,
  email text, -- or null
  phone text, -- or null
  category text, -- or null
  notes text, -- or null
  expense_count integer,
  invoice_count integer,
  total_count integer
)
language sql stable set search_path = ''
as $$
  with found as (
    select id, search_text from public.contractors
    where organization_id = p_organization_id and search_text like all ((select access.each_word(p_search_query))::text[])
  ),
  page as (select id from found order by found.search_text, id limit p_limit offset p_offset),
  since as (select (now() at time zone 'Europe/Warsaw')::date - p_date_range_limit as day)
  select id, contractor.company_name, contractor.nip, contractor.regon, contractor.address, contractor.city,
    contractor.postal_code, contractor.country_type, contractor.email, contractor.phone, contractor.category,
    case when p_organization_id = any ((select access.orgs_with('contractors'))::uuid[]) then contractor.notes end as notes,
    (select count(*) from public.expenses
      where expenses.contractor_id = id_of_page.id and (since.day is null or expense_date >= since.day))::integer
        as expense_count,
    (select count(*) from public.invoices
      where invoices.contractor_id = id_of_page.id and (since.day is null or invoice_date >= since.day))::integer
        as invoice_count,
    (select count(*) from found)::integer as total_count
  from page id_of_page join public.contractors contractor using (id) cross join since
  order by contractor.search_text, id
$$;

grant execute on function find_contractors, get_organization_contractors_paginated to authenticated;

-- A page of service contracts: those that run, those that are over, or both. What ends next stands first, what has no end
-- after it, what is over last. The search finds the supplier, the number and the notes.
create function get_organization_contracts_paginated(
  p_organization_id uuid,
  p_limit integer default 20,
  p_offset integer default 0,
  p_search_query text default null,
  p_contract_type text default null,
  p_status text default null,
  p_branch_id uuid default null,
  p_branch_ids uuid[] default null,
  p_created_by uuid default null
) returns table (
  contract_id uuid,
  organization_id uuid,
  branch_id uuid,
  branch_name text, -- or null
  contract_type text,
  provider text,
  contract_number text, -- or null
  start_date date,
  end_date date, -- or null
  monthly_cost numeric, -- or null
  notes text, -- or null
  created_at timestamptz,
  updated_at timestamptz,
  active_reminders_count integer,
  total_count integer
)
language sql stable set search_path = ''
as $$
  with found as (
    select contract.*, coalesce(end_date < today, false) as is_over, abs(end_date - today) as days
    from access.reach('contracts', p_organization_id) reach cross join public.contracts contract
    cross join (select (now() at time zone 'Europe/Warsaw')::date as today) clock
    where contract.organization_id = p_organization_id
      -- those who see reminders on their first page see their contracts, but no list of them
      and contract.branch_id = any (reach.branches) and (reach.others or contract.created_by = reach.me)
      and (p_contract_type is null or contract.contract_type = p_contract_type)
      and (p_status is null or (p_status = 'inactive') = coalesce(end_date < today, false))
      and (p_branch_id is null or contract.branch_id = p_branch_id)
      and (p_branch_ids is null or contract.branch_id = any (p_branch_ids))
      and (p_created_by is null or created_by = p_created_by)
      and access.searchable(concat_ws(' ', contract.provider, contract.contract_number, contract.notes))
        like all ((select access.each_word(p_search_query))::text[])
  ),
  page as (select * from found order by is_over, days nulls last, found.provider, id limit p_limit offset p_offset)
  select page.id as contract_id, page.organization_id, page.branch_id, branch.name as branch_name, page.contract_type,
    page.provider,
    page.contract_number, page.start_date, page.end_date, page.monthly_cost, page.notes, page.created_at, page.updated_at,
    (select count(*) from public.contract_reminders reminder where reminder.contract_id = page.id and is_active)::integer
      as active_reminders_count,
    (select count(*) from found)::integer as total_count
  from page left join public.branches branch on branch.id = page.branch_id
  order by is_over, days nulls last, page.provider, page.id
$$;

grant execute on function get_organization_contracts_paginated to authenticated;
