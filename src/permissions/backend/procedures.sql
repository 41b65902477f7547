-- Rights that are given at once, beside those that an administrator writes into user_permissions himself.

-- Who administers the organisation. Administrators make others administrators; only its owner takes that back, and one
-- of them always stays.
create function admin_upsert_user_role(p_org_id uuid, p_target_user_id uuid, p_role text) returns void
language plpgsql security definer set search_path = ''
as $$
declare
  held text;
begin
  perform access.require_admin(p_org_id);
  if p_role is null or p_role not in ('admin', 'member') then
    raise exception 'There is no such role to give' using errcode = '22023';
  end if;
  perform access.require_employee(p_org_id, p_target_user_id);
  -- two who take each other's rights away take turns
  perform from public.organizations where id = p_org_id for no key update;
  held := (select role from public.user_roles where user_id = p_target_user_id and organization_id = p_org_id);
  if held = 'super_admin' then
    perform access.refuse();
  end if;
  if held = 'admin' and p_role = 'member' then
    if not access.operator() and not exists (
      select from public.organization_members
      where user_id = access.me() and organization_id = p_org_id and is_owner)
    then
      perform access.refuse('Tylko właściciel organizacji może odebrać uprawnienia administratora');
    end if;
    perform access.require_other_admin(p_org_id, p_target_user_id);
  end if;
  insert into public.user_roles (user_id, organization_id, role) values (p_target_user_id, p_org_id, p_role)
  on conflict (user_id, organization_id) do update set role = excluded.role;
end
$$;

create function access.require_other_admin(organization uuid, person uuid) returns void
language plpgsql stable set search_path = ''
as $$
begin
  if not exists (
    select from public.user_roles where organization_id = organization and role = 'admin' and user_id <> person)
  then
    raise exception 'Organizacja musi mieć co najmniej jednego administratora' using errcode = '55000';
  end if;
end
$$;

create function access.require_employee(organization uuid, person uuid) returns void
language plpgsql stable set search_path = ''
as $$
begin
  if not exists (
    select from public.organization_members where user_id = person and organization_id = organization)
  then
    perform access.refuse();
  end if;
end
$$;

create function access.template_settings() returns text[]
language sql stable set search_path = ''
as $$
  select array_agg(quote_ident(attname)) from pg_catalog.pg_attribute
  where attrelid = 'public.template_modules'::regclass and attnum > 0 and not attisdropped
    and attname not in ('id', 'organization_id', 'template_id', 'module_name')
$$;

-- A template with the modules that are named: each grants exactly these settings from now on, or nothing where there are
-- none. Others stay, so that two who change different modules lose nothing.
create function save_permission_template(
  p_org_id uuid, p_template_id uuid, p_name text, p_description text, p_modules jsonb, p_is_new boolean default false
) returns void
language plpgsql security definer set search_path = ''
as $$
declare
  module text;
  granted jsonb;
begin
  perform access.require_admin(p_org_id);
  if p_is_new then
    -- the first try may have arrived though its answer was lost
    insert into public.permission_templates (id, organization_id, name) values (p_template_id, p_org_id, p_name)
    on conflict (id) do nothing;
  end if;
  update public.permission_templates set name = p_name, description = nullif(p_description, '')
    where id = p_template_id and organization_id = p_org_id;
  if not found then
    raise exception 'There is no such template' using errcode = 'P0002';
  end if;
  for module, granted in select * from jsonb_each(p_modules) loop
    delete from public.template_modules where template_id = p_template_id and module_name = module;
    continue when jsonb_typeof(granted) <> 'object';
    execute (
      select format(
        'insert into public.template_modules (template_id, module_name, has_access%1$s)
          select $1, $2, true%1$s from jsonb_populate_record(null::public.template_modules, $3)',
        string_agg(', ' || setting, ''))
      from unnest(access.template_settings()) setting where granted ? setting and setting <> 'has_access')
      using p_template_id, module, granted;
  end loop;
end
$$;

-- Writes into somebody's records what a template grants; what no template holds begins anew but for how he arranged his
-- dashboard, which templates he may give to others and whether he sells without a shift. The statement names the columns of
-- both tables: made here once, it is planned once for all people who are given the template.
do $make$
declare
  granted text := array_to_string(access.template_settings(), ', ');
  written text[] := (
    select array_agg(quote_ident(attname)) from pg_catalog.pg_attribute
    where attrelid = 'public.user_permissions'::regclass and attnum > 0 and not attisdropped
      and attname not in ('id', 'organization_id', 'user_id', 'module_name',
        'dashboard_layout', 'can_apply_templates', 'allowed_template_ids', 'pos_can_skip_shift_open'));
begin
  execute format($function$
    create function access.write_template(person uuid, template uuid) returns void
    language plpgsql set search_path = '' as $body$
    begin
      insert into public.user_permissions as known (user_id, organization_id, module_name, %1$s)
        select person, organization_id, module_name, %1$s from public.template_modules where template_id = template
      on conflict (user_id, organization_id, module_name) do update set (%2$s) = row (excluded.%3$s)
        where (known.%4$s) is distinct from (excluded.%3$s);
    end
    $body$ $function$,
    granted, array_to_string(written, ', '), array_to_string(written, ', excluded.'),
    array_to_string(written, ', known.'));
end
$make$;

-- Somebody's rights become exactly those of the template.
create function access.give_template(person uuid, template public.permission_templates) returns void
language plpgsql set search_path = ''
as $$
begin
  -- comes first: of two who give him a template at once, the second waits here and then replaces all that the first gave
  insert into public.user_applied_templates (user_id, organization_id, template_id, template_name)
    values (person, template.organization_id, template.id, template.name)
  on conflict (user_id, organization_id) do update set
    template_id = excluded.template_id, template_name = excluded.template_name;
  delete from public.user_permissions
    where user_id = person and organization_id = template.organization_id and not can_apply_templates
      and module_name not in (select module_name from public.template_modules where template_id = template.id);
  update public.user_permissions set has_access = false
    where user_id = person and organization_id = template.organization_id and has_access
      and module_name not in (select module_name from public.template_modules where template_id = template.id);
  perform access.write_template(person, template.id);
end
$$;

create function admin_apply_permission_template(p_org_id uuid, p_target_user_id uuid, p_template_id uuid) returns void
language plpgsql security definer set search_path = ''
as $$
declare
  template public.permission_templates;
begin
  perform access.require_admin(p_org_id);
  perform access.require_employee(p_org_id, p_target_user_id);
  select * into template from public.permission_templates where id = p_template_id and organization_id = p_org_id;
  if template.id is null then
    perform access.refuse();
  end if;
  perform access.give_template(p_target_user_id, template);
end
$$;

-- The same for somebody who has the template already, after it was changed; false when he has another one by now.
create function admin_renew_permission_template(p_org_id uuid, p_target_user_id uuid, p_template_id uuid) returns boolean
language plpgsql security definer set search_path = ''
as $$
declare
  template public.permission_templates;
begin
  perform access.require_admin(p_org_id);
  perform from public.user_applied_templates
    where user_id = p_target_user_id and organization_id = p_org_id and template_id = p_template_id for update;
  if not found then
    return false;
  end if;
  select * into template from public.permission_templates where id = p_template_id;
  perform access.give_template(p_target_user_id, template);
  return true;
end
$$;

-- For whoever may give certain templates to others, but never to himself. A template replaces all rights, so without being an
-- administrator he gives it only to people whose profile he may open, and to nobody who gives some, too.
create function apply_permission_template(p_target_user_id uuid, p_template_id uuid) returns void
language plpgsql security definer set search_path = ''
as $$
declare
  template public.permission_templates;
begin
  select * into template from public.permission_templates
    where id = p_template_id and organization_id = any (access.orgs());
  if template.id is null or p_target_user_id = access.me() or not exists (
    select from public.user_permissions
    where user_id = access.me() and organization_id = template.organization_id and module_name = 'employees'
      and can_apply_templates and template.id = any (allowed_template_ids))
    or template.organization_id <> all (access.admin_orgs()) and (
      (template.organization_id, p_target_user_id) not in (
        select organization_id, user_id from access.seen_employees())
      or access.administers(p_target_user_id, template.organization_id)
      or exists (
        select from public.user_permissions
        where user_id = p_target_user_id and organization_id = template.organization_id and can_apply_templates))
  then
    perform access.refuse();
  end if;
  perform access.require_employee(template.organization_id, p_target_user_id);
  perform access.give_template(p_target_user_id, template);
end
$$;

-- From where somebody may sign in and clock in. A rule that is not named stays.
create function admin_update_profile_location_settings(
  p_org_id uuid, p_target_user_id uuid, p_require_location_for_login boolean default null,
  p_require_location_for_nfc boolean default null, p_require_device_code_for_login boolean default null
) returns void
language plpgsql security definer set search_path = ''
as $$
begin
  perform access.require_admin(p_org_id);
  perform access.require_employee(p_org_id, p_target_user_id);
  update staff.employments set
    require_location_for_login = coalesce(p_require_location_for_login, require_location_for_login),
    require_location_for_nfc = coalesce(p_require_location_for_nfc, require_location_for_nfc),
    require_device_code_for_login = coalesce(p_require_device_code_for_login, require_device_code_for_login)
    where user_id = p_target_user_id and organization_id = p_org_id;
end
$$;

create function get_user_device_sessions(p_org_id uuid, p_target_user_id uuid)
returns table (
  device_token text, device_name text, is_trusted boolean, trusted_branch_name text, trusted_device_id uuid,
  last_seen_at timestamptz, screen_info text
)
language plpgsql stable security definer set search_path = ''
as $$
begin
  perform access.require_admin(p_org_id);
  perform access.require_employee(p_org_id, p_target_user_id);
  return query
    select session.device_token, session.device_name, trusted.id is not null, branch.name as trusted_branch_name, trusted.id,
      session.last_seen_at, session.screen_info
    from public.device_sessions session
    left join public.registered_devices trusted on trusted.organization_id = p_org_id
      and trusted.device_token = session.device_token and trusted.is_active
    left join public.branches branch on branch.id = trusted.branch_id
    -- a token passes for the device, so those of another employer's devices stay with him
    where session.user_id = p_target_user_id and (trusted.id is not null or not exists (
      select from public.registered_devices elsewhere
      where elsewhere.device_token = session.device_token and elsewhere.is_active
        and elsewhere.organization_id <> p_org_id))
    order by session.last_seen_at desc;
end
$$;

grant execute on function
  admin_upsert_user_role, save_permission_template, admin_apply_permission_template, admin_renew_permission_template,
  apply_permission_template,
  admin_update_profile_location_settings, get_user_device_sessions
  to authenticated;
