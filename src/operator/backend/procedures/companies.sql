-- The companies that the operator serves, the newest first; the search finds name, token and NIP.
create function get_companies(p_search text default null, p_limit integer default 50, p_offset integer default 0)
returns table (
  id uuid,
  name text,
  token text,
  status text,
  created_at timestamptz,
  deleted_at timestamptz, -- or null
  -- how many joined in the same month
  month_count integer,
  total_count integer
)
language sql stable security definer set search_path = ''
as $$
  select company.id, coalesce(nullif(company_name, ''), name) as name, slug as token, status, created_at, deleted_at,
    (count(*) over (partition by date_trunc('month', created_at at time zone 'Europe/Warsaw')))::integer as month_count,
    (count(*) over ())::integer as total_count
  from public.organizations company
  where access.operator()
    and access.plain(concat_ws(' ', company_name, name, slug, nip)) like all ((select access.each_word(p_search))::text[])
  order by created_at desc, company.id
  limit p_limit offset p_offset
$$;
grant execute on function get_companies to authenticated;

-- The last day that a company has paid for.
create function access.paid_until(company uuid) returns date
language sql stable security definer set search_path = ''
as $$ select max(period_end) from public.operator_payments where organization_id = company and taken_back_at is null $$;

-- One company. It opens also when nobody works there any more.
create function get_company(p_org_id uuid) returns table (
  id uuid,
  name text,
  token text,
  status text,
  company_name text, -- or null
  nip text, -- or null
  regon text, -- or null
  country text,
  address text, -- or null
  city text, -- or null
  postal_code text, -- or null
  phone text, -- or null
  created_at timestamptz,
  updated_at timestamptz,
  deleted_at timestamptz, -- or null
  deletion_scheduled_at timestamptz, -- or null
  -- where the operator's staff works
  is_own boolean,
  member_count integer,
  paid_until date -- or null
)
language sql stable security definer set search_path = ''
as $$
  select id, name, slug as token, status, company_name, nip, regon, country, address, city, postal_code, phone, created_at,
    updated_at,
    deleted_at, deletion_scheduled_at,
    exists (select from public.user_roles where organization_id = company.id and role = 'super_admin'),
    (select count(*)::integer from public.organization_members where organization_id = company.id),
    access.paid_until(company.id)
  from public.organizations company where access.operator() and id = p_org_id
$$;

-- A page of a company's people, the newest first, with what the operator asks when one of them calls.
create function get_company_members(
  p_org_id uuid,
  p_search text default null,
  p_status text default null,
  p_limit integer default 50,
  p_offset integer default 0
) returns table (
  user_id uuid,
  full_name text, -- or null
  email text, -- or null
  role text,
  employment_status text,
  email_confirmed_at timestamptz, -- or null
  joined_at timestamptz,
  native_version text, -- or null
  native_build text, -- or null
  native_seen_at timestamptz, -- or null
  web_version text, -- or null
  web_seen_at timestamptz, -- or null
  total_count integer
)
language sql stable security definer set search_path = ''
as $$
  with page as (
    select member.user_id, coalesce(said.full_name, person.full_name) as full_name, person.email,
      coalesce(said.employment_status, 'active') as employment_status, member.created_at, count(*) over () as total
    from public.organization_members member
    join staff.people person on person.id = member.user_id
    left join staff.employments said on said.user_id = member.user_id and said.organization_id = p_org_id
    where access.operator() and member.organization_id = p_org_id
      and (p_status is null or coalesce(said.employment_status, 'active') = p_status)
      and access.plain(concat_ws(' ', said.full_name, person.full_name, person.email))
        like all ((select access.each_word(p_search))::text[])
    order by member.created_at desc, member.user_id
    limit p_limit offset p_offset
  )
  select page.user_id, page.full_name, page.email,
    coalesce((select role from public.user_roles where user_id = page.user_id and organization_id = p_org_id), 'member')
      as role,
    page.employment_status, account.email_confirmed_at, page.created_at as joined_at,
    native.app_version as native_version, native.build_number as native_build, native.last_seen_at as native_seen_at,
    web.app_version as web_version, web.last_seen_at as web_seen_at, page.total::integer
  from page
  left join auth.users account on account.id = page.user_id
  left join lateral (select * from public.device_sessions where user_id = page.user_id and platform <> 'web'
    order by last_seen_at desc limit 1) native on true
  left join lateral (select * from public.device_sessions where user_id = page.user_id and platform = 'web'
    order by last_seen_at desc limit 1) web on true
  order by page.created_at desc, page.user_id
$$;

-- Accounts to choose an administrator from; all of them are never read at once.
create function find_accounts(p_search text) returns table (id uuid, email text, full_name text)
language sql stable security definer set search_path = ''
as $$
  select found.id, found.email, coalesce(found.full_name, '') as full_name
  from (
    select person.id, person.email, person.full_name from staff.people person
    where access.operator() and email <> '' and search_text like all ((select access.each_word(p_search))::text[])
    order by email limit 100
  ) found
  join auth.users account using (id) where email_confirmed_at is not null
  order by found.email limit 50
$$;

create function admin_remove_org_member(p_org_id uuid, p_target_user_id uuid) returns void
language plpgsql security definer set search_path = ''
as $$
begin
  if not access.operator() or exists (
    select from public.user_roles where user_id = p_target_user_id and organization_id = p_org_id and role = 'super_admin')
  then
    perform access.refuse();
  end if;
  if exists (select from public.user_roles where user_id = p_target_user_id and organization_id = p_org_id and role = 'admin') then
    perform access.require_other_admin(p_org_id, p_target_user_id);
  end if;
  delete from public.organization_members where organization_id = p_org_id and user_id = p_target_user_id;
  if found then
    perform access.log_deed(format('%s removed', (select email from staff.people where id = p_target_user_id)), p_org_id);
  end if;
end
$$;

-- The trash. What is being erased stays in the list until nothing is left.
create function get_pending_deletion_organizations() returns table (
  id uuid,
  name text,
  member_count integer,
  branch_count integer,
  deletion_reason text, -- or null
  days_remaining integer,
  deletion_scheduled_at timestamptz,
  deleted_at timestamptz,
  deleted_by_email text -- or null
)
language sql stable security definer set search_path = ''
as $$
  select id, coalesce(nullif(company_name, ''), name) as name,
    (select count(*)::integer from public.organization_members where organization_id = company.id) as member_count,
    (select count(*)::integer from public.branches where organization_id = company.id and branches.deleted_at is null)
      as branch_count,
    deletion_reason, greatest(extract(day from deletion_scheduled_at - now()), 0)::integer as days_remaining,
    deletion_scheduled_at, deleted_at,
    (select email from staff.people where people.id = company.deleted_by) as deleted_by_email
  from public.organizations company
  where access.operator() and deletion_scheduled_at is not null
  order by deletion_scheduled_at, id
$$;

-- Ends the 30 days at once. A job erases the company piece by piece, so that nobody else waits for it.
create function force_hard_delete_organization(p_org_id uuid, p_confirmation text) returns jsonb
language plpgsql security definer set search_path = ''
as $$
begin
  if not access.operator() then
    perform access.refuse();
  end if;
  if p_confirmation is distinct from 'USUN NATYCHMIAST I NIEODWRACALNIE' then
    return jsonb_build_object('success', false, 'error', 'Nieprawidłowa fraza potwierdzenia');
  end if;
  update public.organizations company set deletion_scheduled_at = least(deletion_scheduled_at, now())
    where id = p_org_id and deleted_at is not null
      and not exists (select from public.user_roles where organization_id = company.id and role = 'super_admin');
  if not found then
    return jsonb_build_object('success', false, 'error', 'Tej organizacji nie ma w koszu');
  end if;
  perform access.log_deed('erased for good', p_org_id);
  return jsonb_build_object('success', true);
end
$$;

grant execute on function get_company, get_company_members, find_accounts, admin_remove_org_member,
  get_pending_deletion_organizations, force_hard_delete_organization to authenticated;
