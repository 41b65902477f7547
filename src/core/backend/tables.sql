-- Small settings of an organisation as text: JSON, or plain text for the messaging gateway. The gateway's password lets
-- its holder send messages as the organisation, so the organisation's own people never see it.
create table app_settings (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  key text not null,
  value text not null,
  updated_at timestamptz not null default now(),
  unique (organization_id, key)
);
select access.rules('app_settings',
  see => 'operator or (key <> ''wa_api_password'' and organization_id = any ((select access.orgs())::uuid[]))',
  write => 'operator or (key <> ''wa_api_password'' and organization_id = any ((select access.admin_orgs())::uuid[]))');

-- The password is kept as other secrets are, and the row holds its mark. What opens a sample's gateway opens nothing outside.
create function access.hide_gateway_password() returns trigger
language plpgsql security definer set search_path = ''
as $$
begin
  new.value := coalesce(access.hide_secret(old.value, new.value, new.organization_id), '');
  return new;
end
$$;
create trigger hide_gateway_password before insert or update on app_settings for each row
  when (new.key = 'wa_api_password' and new.value not like 'sample:%') execute function access.hide_gateway_password();

-- Who works in an organisation. The backend adds people; whoever is removed loses every right there. Administrators are
-- made employees first.
create table organization_members (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  user_id uuid not null references staff.people on delete cascade,
  is_owner boolean not null default false,
  created_at timestamptz not null default now(),
  unique (organization_id, user_id)
);
select access.rules('organization_members', see => 'self or member', remove => 'delete employees of user_id');

create policy administrators_stay on organization_members as restrictive for delete
  using (not access.administers(user_id, organization_id));

create function access.end_membership() returns trigger
language plpgsql security definer set search_path = ''
as $$
begin
  delete from public.user_roles where user_id = old.user_id and organization_id = old.organization_id;
  delete from public.user_permissions where user_id = old.user_id and organization_id = old.organization_id;
  delete from public.user_applied_templates where user_id = old.user_id and organization_id = old.organization_id;
  delete from public.employee_branches where user_id = old.user_id and organization_id = old.organization_id;
  delete from public.cashier_pins where user_id = old.user_id and organization_id = old.organization_id;
  delete from public.employee_positions where user_id = old.user_id and organization_id = old.organization_id;
  update staff.people set organization_id = (access.memberships(old.user_id))[1]
    where id = old.user_id and organization_id = old.organization_id;
  return old;
end
$$;
create trigger end_membership after delete on organization_members
  for each row execute function access.end_membership();

-- A super_admin anywhere is of the operator's staff; that organisation is then the operator's own.
create table user_roles (
  id uuid primary key default gen_random_uuid(),
  user_id uuid not null references staff.people on delete cascade,
  organization_id uuid not null references organizations on delete cascade,
  role text not null default 'member' check (role in ('super_admin', 'admin', 'member')),
  unique (user_id, organization_id)
);
create unique index user_roles_super_admin on user_roles (user_id) where role = 'super_admin';
select access.rules('user_roles', see => 'self or admin');

-- Who has seen a new task.
create table task_acknowledgements (
  id uuid primary key default gen_random_uuid(),
  task_id uuid not null references tasks on delete cascade,
  user_id uuid not null references staff.people on delete cascade,
  organization_id uuid not null references organizations on delete cascade,
  unique (task_id, user_id)
);
select access.inherit('task_acknowledgements', 'task_id', 'tasks');
select access.rules('task_acknowledgements', see => 'own', write => 'own');
