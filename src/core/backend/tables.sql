create table app_settings (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations,
  key text,
  value text,
  updated_at timestamptz not null default now(),
  unique (organization_id, key)
);
select access.rules('app_settings');

create table organization_members (
  id uuid primary key default gen_random_uuid(),
  user_id uuid references profiles,
  organization_id uuid not null references organizations,
  is_owner boolean,
  created_at timestamptz not null default now(),
  unique (organization_id, user_id)
);
select access.rules('organization_members');

create table task_acknowledgements (
  id uuid primary key default gen_random_uuid(),
  task_id uuid references tasks,
  user_id uuid references profiles,
  organization_id uuid not null references organizations,
  unique (task_id, user_id)
);
select access.rules('task_acknowledgements');

create table user_roles (
  user_id uuid references profiles,
  organization_id uuid not null references organizations,
  role text check (role in ('super_admin', 'admin', 'member')),
  id uuid primary key default gen_random_uuid(),
  unique (user_id, organization_id)
);
select access.rules('user_roles');
