-- Who belongs where. Screens ask some of this before the sign-in is complete, so it goes by access.uid().

create function is_super_admin(_user_id uuid) returns boolean
language sql stable security definer set search_path = ''
as $$
  select (_user_id = access.uid() or access.operator())
    and exists (select from public.user_roles where user_id = _user_id and role = 'super_admin')
$$;

create function check_organization_membership(p_user_id uuid, p_organization_id uuid) returns boolean
language sql stable security definer set search_path = ''
as $$
  select p_organization_id = any (access.orgs()) and exists (
    select from public.organization_members where user_id = p_user_id and organization_id = p_organization_id)
$$;

create function sync_profile_organization_id(p_organization_id uuid) returns void
language plpgsql security definer set search_path = ''
as $$
begin
  if p_organization_id is null or not p_organization_id = any (access.joined_orgs()) then
    perform access.refuse();
  end if;
  update staff.people set organization_id = p_organization_id
    where id = access.uid() and organization_id is distinct from p_organization_id;
end
$$;

create function get_user_branches(p_organization_id uuid, p_include_inactive boolean default false) returns jsonb
language plpgsql stable security definer set search_path = ''
as $$
begin
  perform access.require_member(p_organization_id);
  return (
    select jsonb_build_object(
      'all_branches', coalesce(jsonb_agg(entry || jsonb_build_object('display_order', display_order)), '[]'),
      'assigned_branches', coalesce(jsonb_agg(entry) filter (where assigned), '[]'))
    from (
      select display_order,
        jsonb_build_object('id', id, 'name', name, 'status', status, 'daily_report_stations', daily_report_stations)
          as entry,
        exists (select from public.employee_branches where user_id = access.me() and branch_id = branch.id) as assigned
      from public.branches branch
      where organization_id = p_organization_id and deleted_at is null
        and (status = 'active' or coalesce(p_include_inactive, false))
      order by display_order, created_at, id
    ) branches
  );
end
$$;

-- Makes an organisation with its first branch and its owner, who administers it. The company is described as in the
-- sign-up: organization_name, nip, regon, address, city, postal_code, phone, and the referral_code of the partner who brought
-- it.
create function open_organization(p_owner_id uuid, p_company jsonb) returns uuid
language plpgsql security definer set search_path = ''
as $$
declare
  company record;
  organization uuid;
begin
  select left(trim(organization_name), 200) as name, left(regexp_replace(nip, '\D', '', 'g'), 10) as nip,
      trim(regon) as regon, trim(address) as address, trim(city) as city, trim(postal_code) as postal_code,
      trim(phone) as phone
    into company
    from jsonb_to_record(p_company) as told (organization_name text, nip text, regon text, address text, city text,
      postal_code text, phone text);
  if coalesce(company.name, '') = '' then
    raise exception 'An organisation needs a name' using errcode = '22023';
  end if;
  insert into public.organizations (name, company_name, status, nip, regon, address, city, postal_code, phone, slug)
    values (company.name, company.name, 'active', nullif(company.nip, ''), nullif(company.regon, ''),
      nullif(company.address, ''), nullif(company.city, ''), nullif(company.postal_code, ''),
      nullif(company.phone, ''), case when coalesce(company.nip, '') = '' or exists (
        select from public.organizations where slug = company.nip) then left(gen_random_uuid()::text, 8)
        else company.nip end)
    returning id into organization;
  insert into public.branches (organization_id, name, status, display_order, address_street, address_city,
      address_postal_code, company_legal_name, company_nip, company_regon, company_address, company_city,
      company_postal_code)
    values (organization, company.name, 'active', 1, nullif(company.address, ''), nullif(company.city, ''),
      nullif(company.postal_code, ''), company.name, nullif(company.nip, ''), nullif(company.regon, ''),
      nullif(company.address, ''), nullif(company.city, ''), nullif(company.postal_code, ''));
  insert into public.organization_members (organization_id, user_id, is_owner) values (organization, p_owner_id, true);
  insert into public.user_roles (organization_id, user_id, role) values (organization, p_owner_id, 'admin');
  update staff.people set organization_id = organization where id = p_owner_id;
  insert into public.partner_referrals (partner_id, user_id, organization_id, customer_email, customer_name, status)
    select partner.id, p_owner_id, organization, account.email, coalesce(nullif(p_company ->> 'full_name', ''), company.name),
      'registered'
    from public.partners partner join auth.users account on account.id = p_owner_id
    where partner.referral_code = upper(p_company ->> 'referral_code') and partner.status = 'active'
    -- whom somebody brought before stays his, also with another company
    on conflict do nothing;
  return organization;
end
$$;

-- Somebody who belongs to no organisation gets one: after a sign-in by another service, which tells no company, or when
-- the only organisation is gone.
create function recreate_organization_for_orphaned_user(p_user_id uuid) returns uuid
language plpgsql security definer set search_path = ''
as $$
declare
  account auth.users;
  joined uuid;
  company jsonb;
begin
  perform access.require_self(p_user_id);
  -- two tabs may ask at once: the second one waits and finds what the first one made
  select * into strict account from auth.users where id = p_user_id for update;
  select organization_id into joined from public.organization_members
    where user_id = p_user_id and created_at > now() - interval '1 minute' and cardinality(access.joined_orgs()) = 1;
  if joined is not null then return joined; end if;
  if cardinality(access.joined_orgs()) > 0 then return null; end if;
  -- a guest of the loyalty application is no company
  if account.app_metadata ? 'guest' then return null; end if;
  -- the till of a company that is gone opens none of its own, nor does an employee who was dismissed
  if exists (
    select from staff.employments where user_id = p_user_id and (
      is_pos_terminal or not exists (select from public.organization_members where user_id = p_user_id)))
  then
    return null;
  end if;
  company := account.user_metadata || jsonb_build_object('organization_name', coalesce(
    nullif(trim(account.user_metadata ->> 'organization_name'), ''),
    nullif(trim(account.user_metadata ->> 'full_name'), ''),
    split_part(account.email, '@', 1)));
  perform access.tell_of_company(p_user_id, company);
  return public.open_organization(p_user_id, company);
end
$$;

-- ── Who may open a record ───────────────────────────────────────────────────────────────────────────────────

-- Whoever sees the task in a list may open it: the table's own rules say so.
create function check_task_access(p_task_id uuid, p_organization_id uuid) returns boolean
language sql stable set search_path = ''
as $$
  select exists (select from public.tasks where id = p_task_id and organization_id = p_organization_id)
$$;

-- ── What waits for the user ─────────────────────────────────────────────────────────────────────────────────

-- Open tasks that somebody else gave to the caller or to a branch of his, newest first, until he has seen them.
create function get_unacknowledged_tasks(p_organization_id uuid) returns table (task_id uuid, title text)
language sql stable set search_path = ''
as $$
  with mine as materialized (
    select branch_id from public.employee_branches
    where user_id = access.me() and organization_id = p_organization_id
  )
  select task.id, task.title
  from public.tasks task
  where task.organization_id = p_organization_id
    and task.status <> 'done'
    and task.created_by is distinct from (select access.me())
    and (task.assigned_to = (select access.me())
      or task.assigned_to is null and (task.branch_id in (select branch_id from mine) or exists (
        select from public.task_branch_assignments given
        where given.task_id = task.id and given.branch_id in (select branch_id from mine))))
    and not exists (
      select from public.task_acknowledgements seen
      where seen.task_id = task.id and seen.user_id = (select access.me()))
  order by task.created_at desc
$$;

-- Temperatures out of range that nobody has dealt with, in the branches whose readings the caller sees. The newest 50;
-- each row says how many there are in all.
create function get_unacknowledged_temperature_alerts(p_organization_id uuid, p_user_id uuid) returns table (
  reading_id uuid,
  branch_id uuid,
  branch_name text,
  device_name text, -- or null
  location_name text, -- or null
  temperature numeric,
  min_threshold numeric, -- or null
  max_threshold numeric, -- or null
  reading_time timestamptz,
  total_count integer
)
language sql stable set search_path = ''
as $$
  select access.require_self(p_user_id);
  select reading.id as reading_id, reading.branch_id, branch.name as branch_name, reading.device_name,
    reading.location_name, reading.temperature,
    reading.min_threshold, reading.max_threshold, reading.reading_time, count(*) over ()::integer
  from public.haccp_temperature_readings reading
  join public.branches branch on branch.id = reading.branch_id
  where reading.organization_id = p_organization_id and reading.is_alert and not reading.alert_acknowledged
  order by reading.reading_time desc
  limit 50
$$;

-- ── Shared tills ────────────────────────────────────────────────────────────────────────────────────────────

-- Who sells on the calling till; nobody before a PIN is typed, or once that person has left the organisation.
create function get_active_cashier() returns jsonb
language sql stable security definer set search_path = ''
as $$
  select jsonb_build_object('cashier_id', cashier.id, 'cashier_name', coalesce(cashier.full_name, cashier.email, ''))
  from public.pos_active_cashiers active
  join public.profiles cashier on cashier.id = active.cashier_id
  join public.branches branch on branch.id = active.branch_id
  where active.session_id = access.sid() and active.terminal_user_id = access.me() and exists (
    select from public.organization_members join staff.employments said using (user_id, organization_id)
    where user_id = cashier.id and organization_id = branch.organization_id and said.employment_status = 'active')
$$;

create function clear_active_cashier() returns void
language sql security definer set search_path = ''
as $$
  delete from public.pos_active_cashiers where session_id = access.sid()
$$;

grant execute on function
  is_super_admin, check_organization_membership, sync_profile_organization_id, get_user_branches,
  recreate_organization_for_orphaned_user, check_task_access,
  get_unacknowledged_tasks, get_unacknowledged_temperature_alerts, get_active_cashier, clear_active_cashier
to authenticated;
