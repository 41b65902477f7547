-- Who may see and change what. A request carries the role and two settings: app.uid (the user) and app.sid
-- (the sign-in session). Everything below reads them; the tables of the rooms state their rules in these words.
--
-- Every statement asks these functions. They are plpgsql because it keeps their plans: before version 18, PostgreSQL
-- plans functions in SQL anew for each statement, which took ten times as long as the statement itself.

-- ── The caller ──────────────────────────────────────────────────────────────────────────────────────────────

-- The signed-in user once every step of the sign-in is passed on this session, else nothing.
create function access.me() returns uuid
language plpgsql stable security definer set search_path = ''
as $$
begin
  return case when auth.session_cleared(access.sid(), access.uid()) then access.uid() end;
end
$$;

-- The operator's own staff.
create function access.operator() returns boolean
language plpgsql stable security definer set search_path = ''
as $$
begin
  return access.operates(access.me());
end
$$;

create function access.operates(account uuid) returns boolean
language plpgsql stable security definer set search_path = ''
as $$
begin
  return exists (
    select from public.user_roles held where user_id = account and role = 'super_admin'
      and not exists (select from auth.closed_orgs(access.sid(), account) closed where closed.id = held.organization_id));
end
$$;

-- Raises what a missing right raises, also inside an expression.
create function access.refuse(what text default null) returns boolean
language plpgsql immutable set search_path = ''
as $$
begin
  raise exception using errcode = '42501', message = coalesce(what, 'permission denied');
end
$$;

-- ── Organisations, modules, branches ────────────────────────────────────────────────────────────────────────

-- Organisations that the user belongs to, whatever their state but in the trash.
create function access.memberships(account uuid) returns uuid[]
language plpgsql stable security definer set search_path = ''
as $$
begin
  return (
    select coalesce(array_agg(organization_id), '{}')
    from (
      select organization_id from public.organization_members where user_id = account
      union
      select organization_id from public.user_roles where user_id = account
    ) joined
    join public.organizations known on known.id = organization_id and known.deleted_at is null
  );
end
$$;

-- The same for the list that the user picks from.
create function access.joined_orgs() returns uuid[]
language plpgsql stable security definer set search_path = ''
as $$
begin
  return case
    when access.operator() then (select coalesce(array_agg(id), '{}') from public.organizations)
    else access.memberships(access.uid())
  end;
end
$$;

-- What most rules ask about the caller, after a complete sign-in: organisations whose data the caller may work with,
-- which are the active ones that are open to him, and those that the caller administers.
create type access.caller as (id uuid, orgs uuid[], admin_orgs uuid[]);

create function access.caller() returns access.caller
language plpgsql stable security definer set search_path = ''
as $$
declare
  caller access.caller := (access.me(), '{}', '{}');
begin
  if caller.id is null then
    return caller;
  end if;
  if access.operates(caller.id) then
    caller.orgs := (select coalesce(array_agg(id), '{}') from public.organizations);
    caller.admin_orgs := caller.orgs;
  else
    select coalesce(array_agg(joined.id), '{}'), coalesce(array_agg(joined.id) filter (where held.role = 'admin'), '{}')
      into caller.orgs, caller.admin_orgs
      from public.organizations joined
      left join public.user_roles held on held.user_id = caller.id and held.organization_id = joined.id
      where joined.id = any (access.memberships(caller.id)) and joined.status = 'active'
        and not exists (select from auth.closed_orgs(access.sid(), caller.id) closed where closed.id = joined.id);
  end if;
  return caller;
end
$$;

create function access.orgs() returns uuid[]
language plpgsql stable security definer set search_path = ''
as $$
begin
  return (access.caller()).orgs;
end
$$;

create function access.admin_orgs() returns uuid[]
language plpgsql stable security definer set search_path = ''
as $$
begin
  return (access.caller()).admin_orgs;
end
$$;

-- Organisations that trade with the caller's.
create function access.partner_orgs() returns uuid[]
language plpgsql stable security definer set search_path = ''
as $$
begin
  return (
    select coalesce(array_agg(partner), '{}') from (
      select target_org_id from public.organization_partnerships
      where requester_org_id = any (access.orgs()) and status = 'accepted'
      union
      select requester_org_id from public.organization_partnerships
      where target_org_id = any (access.orgs()) and status = 'accepted'
    ) partners (partner)
  );
end
$$;

-- What one permission record grants; the application asks the same question in the same words.
create function access.grants(record public.user_permissions, action text) returns boolean
language sql immutable set search_path = ''
as $$
  select coalesce(record.has_access, false) and case action
    when 'access' then true
    when 'view' then coalesce(record.can_view, false)
      or (record.module_name = 'inventory' and coalesce(record.inventory_can_do_inventory_count, false))
    when 'create' then coalesce(record.can_create, false)
    when 'edit' then coalesce(record.can_edit, false)
    when 'delete' then coalesce(record.can_delete, false)
    when 'manage' then case
      when record.module_name = 'shopping_lists' then coalesce(record.can_create and record.can_delete, false)
      when record.module_name = 'trainings' then coalesce(record.can_create or record.can_edit or record.can_delete, false)
      else coalesce(record.cash_registers_can_manage, false) end
    when 'fill' then coalesce(record.can_edit, false)
      or (record.module_name = 'shopping_lists' and coalesce(record.can_create and record.can_delete, false))
    -- sells, serves or checks the sales; the kitchen learns what to cook without what it costs. Of the reports, these pages
    -- open single bills, the others show sums alone
    when 'bills' then case when record.module_name = 'reports'
      then record.reports_can_access_cashiers or record.reports_can_access_discounts or record.reports_can_access_upselling
      else record.pos_can_access_sales or record.pos_can_access_tables or record.pos_can_manage_tables
      or record.pos_can_access_reports or record.pos_can_access_cashier_shifts or record.pos_can_access_cashier_reports
      or record.pos_can_reprint or record.pos_can_approve_reprint end
    when 'edit_fully' then coalesce(record.can_edit and coalesce(record.edit_scope, 'full') <> 'basic', false)
    -- any other flag of the record by its own name, such as pos_can_access_config, or a scope and its value, such as
    -- pos_cash_scope:all or settings_tabs:ksef
    else case
      -- whose entries a list of the dashboard shows, while it is shown
      when action ~ '^dashboard_.*_scope:' and not coalesce((to_jsonb(record) ->> regexp_replace(
        action, '^dashboard_(.*)_scope:.*$', 'dashboard_show_\1'))::boolean, false) then false
      when action like '%:%' then
        coalesce(to_jsonb(record) -> split_part(action, ':', 1) ? split_part(action, ':', 2), false)
      else coalesce((to_jsonb(record) ->> action)::boolean, false)
    end
  end
$$;

-- Organisations in which the caller may do this in this module.
create function access.orgs_with(module text, action text default 'view') returns uuid[]
language plpgsql stable security definer set search_path = ''
as $$
declare
  caller access.caller := access.caller();
begin
  if caller.orgs <@ caller.admin_orgs then
    return caller.admin_orgs;
  end if;
  return (
    select caller.admin_orgs || coalesce(array_agg(record.organization_id), '{}')
    from public.user_permissions record
    where record.user_id = caller.id
      and record.module_name = module
      and record.organization_id = any (caller.orgs)
      and access.grants(record, action)
      and (record.available_outside_location or not auth.session_outside(access.sid()))
  );
end
$$;

-- Whose records a permission record opens: the user's own, those of the user's branches, or everybody's. Employees,
-- tasks and work time say it in a column of their own.
create function access.record_scope(record public.user_permissions) returns text
language sql immutable set search_path = ''
as $$
  select case
    when record.module_name in ('employees', 'tasks', 'work_hours') then
      case coalesce(record.employee_visibility_scope, 'own') when 'all' then 'all' when 'own' then 'own' else 'branches' end
    when coalesce(record.scope_own_records, false) then 'own'
    when coalesce(record.scope_all_branches, false) then 'all'
    else 'branches'
  end
$$;

-- Organisations in which the module shows the caller more than records of their own or, if so asked, everybody's, those who
-- left included.
create function access.orgs_with_others(module text, everybody boolean default false) returns uuid[]
language plpgsql stable security definer set search_path = ''
as $$
declare
  caller access.caller := access.caller();
begin
  return (
    select caller.admin_orgs || coalesce(array_agg(record.organization_id), '{}')
    from public.user_permissions record
    where record.user_id = caller.id
      and record.module_name = module
      and record.organization_id = any (caller.orgs)
      and record.has_access
      and case when everybody then access.record_scope(record) = 'all' else access.record_scope(record) <> 'own' end
  );
end
$$;

-- The first day that the module shows the caller, for each organisation where it does not show him all; null without any.
create function access.first_days(module text) returns jsonb
language plpgsql stable security definer set search_path = ''
as $$
declare
  caller access.caller := access.caller();
begin
  return (
    select jsonb_object_agg(record.organization_id, (now() at time zone 'Europe/Warsaw')::date - record.date_range_limit)
    from public.user_permissions record
    where record.user_id = caller.id and record.module_name = module and record.date_range_limit is not null
      and record.organization_id <> all (caller.admin_orgs)
  );
end
$$;

-- Colleagues of the caller's branches, where the module shows no more than those.
create function access.branch_colleagues(module text) returns table (organization_id uuid, user_id uuid)
language sql stable security definer set search_path = ''
as $$
  select distinct theirs.organization_id, theirs.user_id
  from public.user_permissions record
  join public.employee_branches mine using (user_id, organization_id)
  join public.employee_branches theirs using (branch_id)
  where record.user_id = access.me()
    and record.module_name = module
    and record.organization_id = any (access.orgs())
    and record.has_access
    and access.record_scope(record) = 'branches'
$$;

-- Branches in which the caller works with this module: all of them for administrators and for a record with that
-- scope, else those the user is assigned to; for reports, a list of branches may stand in their place.
create function access.branches(module text) returns uuid[]
language plpgsql stable security definer set search_path = ''
as $$
declare
  caller access.caller := access.caller();
begin
  return (
    with record as materialized (
      select record.organization_id,
        case module
          when 'pos' then record.pos_branch_scope = 'all'
          when 'reports' then record.reports_branch_scope = 'all'
          when 'google_reviews' then coalesce(record.google_reviews_branch_scope, 'all') = 'all'
          else coalesce(record.scope_all_branches, false) or access.record_scope(record) = 'all'
        end as everywhere,
        case when module = 'reports' then nullif(record.reports_selected_branches, '{}') end as selected
      from public.user_permissions record
      where record.user_id = caller.id and record.module_name = module and record.has_access
    )
    select coalesce(array_agg(branch.id), '{}')
    from public.branches branch
    left join record on record.organization_id = branch.organization_id
    where branch.organization_id = any (caller.orgs) and branch.deleted_at is null and (
      branch.organization_id = any (caller.admin_orgs)
      or record.everywhere
      or branch.id = any (record.selected)
      or record.selected is null and exists (
        select from public.employee_branches assigned
        where assigned.user_id = caller.id and assigned.branch_id = branch.id))
  );
end
$$;

-- How far a module lets the caller go in an organisation: in which branches, whether with records of others, and since which day.
-- No row without the right.
create function access.reach(module text, organization uuid, action text default 'view')
returns table (branches uuid[], others boolean, me uuid, first_day date)
language sql stable rows 1 set search_path = ''
as $$
  select array(select id from public.branches where organization_id = organization and id = any (access.branches(module))),
    organization = any (access.orgs_with_others(module)), access.me(),
    (access.first_days(module) ->> organization::text)::date
  where organization = any (access.orgs_with(module, action))
$$;

-- An older record is shown to whoever has entered it since that day.
create function access.is_reached(first_day date, me uuid, day date, author uuid, entered timestamptz) returns boolean
language sql stable
as $$
  select first_day is null or day >= first_day
    or author = me and entered >= first_day::timestamp at time zone 'Europe/Warsaw'
$$;

-- ── Guards for procedures that run with the backend's own rights ────────────────────────────────────────────

create function access.require_member(organization uuid) returns void
language plpgsql stable set search_path = ''
as $$
begin
  if organization is null or not organization = any (access.orgs()) then
    perform access.refuse();
  end if;
end
$$;

create function access.require_admin(organization uuid) returns void
language plpgsql stable set search_path = ''
as $$
begin
  if organization is null or not organization = any (access.admin_orgs()) then
    perform access.refuse();
  end if;
end
$$;

-- The caller must hold the action in the module; with a branch, also be allowed to work there.
create function access.require(organization uuid, module text, action text, branch uuid default null) returns void
language plpgsql stable set search_path = ''
as $$
begin
  if organization is null
    or not organization = any (access.orgs_with(module, action))
    or (branch is not null and not branch = any (access.branches(module)))
    or (branch is not null and not exists (
      select from public.branches where id = branch and organization_id = organization))
  then
    perform access.refuse();
  end if;
end
$$;

-- Some procedures are told who calls them. They must be told the truth.
create function access.require_self(user_id uuid) returns void
language plpgsql stable set search_path = ''
as $$
begin
  if user_id is null or user_id is distinct from access.uid() then
    perform access.refuse();
  end if;
end
$$;

-- ── Searching ───────────────────────────────────────────────────────────────────────────────────────────────

-- A text as somebody in a hurry types it: without capitals and accents.
-- (A path of its own would keep it from becoming part of the query, and make a search four times as slow.)
create function access.plain(words text) returns text
language sql immutable
as $$
  select translate(lower(words), 'ąćęłńóśźż', 'acelnoszz')
$$;
