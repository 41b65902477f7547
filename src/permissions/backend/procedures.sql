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
    if not exists (
      select from public.user_roles
      where organization_id = p_org_id and role = 'admin' and user_id <> p_target_user_id)
    then
      perform access.refuse('Organizacja musi mieć co najmniej jednego administratora');
    end if;
  end if;
  insert into public.user_roles (user_id, organization_id, role) values (p_target_user_id, p_org_id, p_role)
  on conflict (user_id, organization_id) do update set role = excluded.role;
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

-- Somebody's rights become exactly those of the template. What no template holds stays: how he arranged his dashboard,
-- and which templates he may give to others.
create function access.give_template(person uuid, template public.permission_templates) returns void
language plpgsql set search_path = ''
as $$
declare
  settings text[] := (
    select array_agg(quote_ident(attname)) from pg_catalog.pg_attribute
    where attrelid = 'public.template_modules'::regclass and attnum > 0 and not attisdropped
      and attname not in ('id', 'organization_id', 'template_id', 'module_name'));
begin
  delete from public.user_permissions
    where user_id = person and organization_id = template.organization_id and not can_apply_templates
      and module_name not in (select module_name from public.template_modules where template_id = template.id);
  update public.user_permissions set has_access = false
    where user_id = person and organization_id = template.organization_id
      and module_name not in (select module_name from public.template_modules where template_id = template.id);
  execute format(
    'insert into public.user_permissions (user_id, organization_id, module_name, %1$s)
      select $1, organization_id, module_name, %1$s from public.template_modules where template_id = $2
      on conflict (user_id, organization_id, module_name) do update set (%1$s) = row (excluded.%2$s)',
    array_to_string(settings, ', '), array_to_string(settings, ', excluded.'))
    using person, template.id;
  insert into public.user_applied_templates (user_id, organization_id, template_id, template_name)
    values (person, template.organization_id, template.id, template.name)
  on conflict (user_id, organization_id) do update set
    template_id = excluded.template_id, template_name = excluded.template_name;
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

-- For whoever may give certain templates to others, but never to himself.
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
    select session.device_token, session.device_name, trusted.id is not null, branch.name, trusted.id,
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
  admin_upsert_user_role, admin_apply_permission_template, apply_permission_template,
  admin_update_profile_location_settings, get_user_device_sessions
  to authenticated;
