create table checklist_instances (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations,
  template_id uuid references checklist_templates,
  branch_id uuid references branches,
  scheduled_date date,
  status text check (status in ('pending', 'in_progress', 'completed')),
  completed_items jsonb,
  started_at timestamptz,
  started_by uuid references profiles,
  completed_at timestamptz,
  completed_by uuid references profiles,
  notes text,
  created_at timestamptz not null default now(),
  updated_at timestamptz not null default now(),
  unique (template_id, scheduled_date)
);
select access.rules('checklist_instances');

create table checklist_templates (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations,
  branch_id uuid references branches,
  name text,
  description text,
  schedule_type text check (schedule_type in ('daily', 'weekly', 'monthly', 'one_time')),
  schedule_config jsonb,
  items jsonb,
  is_active boolean default true,
  created_by uuid references profiles,
  created_at timestamptz not null default now(),
  updated_at timestamptz not null default now()
);
select access.rules('checklist_templates');

create table task_attachments (
  id uuid primary key default gen_random_uuid(),
  task_id uuid references tasks,
  organization_id uuid not null references organizations,
  file_name text,
  file_path text,
  file_size integer,
  mime_type text,
  uploaded_by uuid references profiles,
  created_at timestamptz not null default now()
);
select access.rules('task_attachments');

create table task_branch_assignments (
  id uuid primary key default gen_random_uuid(),
  task_id uuid references tasks,
  branch_id uuid references branches,
  organization_id uuid not null references organizations,
  created_at timestamptz not null default now(),
  unique (task_id, branch_id)
);
select access.rules('task_branch_assignments');

create table task_calendar_assignments (
  id uuid primary key default gen_random_uuid(),
  task_id uuid references tasks,
  calendar_id uuid references task_calendars,
  organization_id uuid not null references organizations
);
select access.rules('task_calendar_assignments');

create table task_calendars (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations,
  branch_id uuid references branches,
  name text,
  description text,
  color text,
  is_active boolean default true,
  display_order integer,
  created_by uuid references profiles,
  created_at timestamptz not null default now(),
  updated_at timestamptz not null default now()
);
select access.rules('task_calendars');

create table task_response_attachments (
  id uuid primary key default gen_random_uuid(),
  task_response_id uuid references task_responses,
  organization_id uuid not null references organizations,
  file_name text,
  file_path text,
  file_size integer,
  mime_type text,
  uploaded_by uuid
);
select access.rules('task_response_attachments');

create table task_responses (
  id uuid primary key default gen_random_uuid(),
  task_id uuid references tasks,
  organization_id uuid not null references organizations,
  branch_id uuid references branches,
  user_id uuid,
  response_type text,
  message text,
  created_at timestamptz not null default now()
);
select access.rules('task_responses');

create table tasks (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations,
  assigned_to uuid references profiles,
  assignment_type text check (assignment_type in ('single', 'multi')),
  branch_id uuid references branches,
  title text,
  description text,
  contractor_id uuid references contractors,
  calendar_id uuid references task_calendars,
  due_date date,
  visibility text check (visibility in ('list', 'calendar', 'both')),
  status text check (status in ('todo', 'in_progress', 'done')),
  completed_at timestamptz,
  created_by uuid references profiles,
  created_at timestamptz not null default now(),
  updated_at timestamptz not null default now()
);
select access.rules('tasks');
