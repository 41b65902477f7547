-- A job for one branch and one employee ("single"), or for several branches at once ("multi").
create table tasks (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  branch_id uuid references branches on delete cascade,
  title text not null,
  description text,
  assignment_type text not null default 'single' check (assignment_type in ('single', 'multi')),
  assigned_to uuid references staff.people on delete set null,
  contractor_id uuid references contractors on delete set null,
  -- the first of the task's calendars
  calendar_id uuid references task_calendars on delete set null,
  due_date date,
  visibility text not null default 'both' check (visibility in ('list', 'calendar', 'both')),
  status text not null default 'todo' check (status in ('todo', 'in_progress', 'done')),
  completed_at timestamptz,
  created_by uuid default access.uid() references staff.people on delete set null,
  created_at timestamptz not null default access.instant(),
  -- moved by the writers: completing a task is no edit
  updated_at timestamptz default now()
);
create index on tasks (organization_id, due_date);
create index on tasks (completed_at) where status = 'done';
-- Whoever sees a task may complete and reopen it.
select access.rules('tasks', see => seen, add => 'create tasks in branch', change => 'edit tasks',
  remove => 'delete tasks', mark => seen, marks => '{status,completed_at}', locked => '{created_at}',
  fixed => '{organization_id,created_by}')
from (values ('own created_by or own assigned_to or (id in (select unnest(access.branch_tasks())))
  or (organization_id = any ((select access.orgs_with_others(''tasks'', everybody => true))::uuid[])
    and organization_id = any ((select access.orgs_with(''tasks''))::uuid[]))')) rule (seen);

-- Tasks of the caller's branches: those for several branches are meant for everybody there, the others for whoever may
-- see the branch's tasks.
create function access.branch_tasks() returns uuid[]
language sql stable security definer set search_path = ''
as $$
  with mine as (
    select assigned.branch_id, record.employee_visibility_scope = 'branch' as all_tasks
    from public.user_permissions record
    join public.employee_branches assigned using (user_id, organization_id)
    where record.user_id = access.me()
      and record.module_name = 'tasks'
      and record.organization_id = any (access.orgs_with('tasks'))
      and record.employee_visibility_scope in ('branch', 'branch_public')
  )
  select coalesce(array_agg(id), '{}') from (
    select id from public.tasks where branch_id in (select branch_id from mine where all_tasks)
    union
    select task_id from public.task_branch_assignments where branch_id in (select branch_id from mine)
  ) seen (id)
$$;

create table task_branch_assignments (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  task_id uuid not null references tasks on delete cascade,
  branch_id uuid not null references branches on delete cascade,
  created_at timestamptz not null default now(),
  unique (task_id, branch_id)
);
select access.inherit('task_branch_assignments', 'task_id', 'tasks');
select access.rules('task_branch_assignments', see => 'with task_id',
  write => 'create tasks with task_id or edit tasks with task_id or delete tasks with task_id');

create table task_attachments (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  task_id uuid not null references tasks on delete cascade,
  file_name text not null,
  file_path text not null,
  file_size integer not null,
  mime_type text,
  uploaded_by uuid default access.uid() references staff.people on delete set null,
  created_at timestamptz not null default access.instant()
);
select access.inherit('task_attachments', 'task_id', 'tasks');
select access.rules('task_attachments', see => 'with task_id',
  add => 'create tasks with task_id or edit tasks with task_id',
  remove => 'create tasks with own task_id or edit tasks with task_id or delete tasks with task_id');

-- What a branch and the task's creator write to each other; each branch has a thread of its own.
create table task_responses (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  task_id uuid not null references tasks on delete cascade,
  branch_id uuid not null references branches on delete cascade,
  user_id uuid not null references staff.people on delete cascade,
  -- comment, or complete for "done"
  response_type text not null,
  message text,
  created_at timestamptz not null default access.instant()
);
select access.inherit('task_responses', 'task_id', 'tasks');
-- Whether a branch is done is known to everybody who sees the task: the last one completes it.
select access.rules('task_responses',
  see => 'own or view tasks in branch with task_id or view tasks with own task_id or delete tasks with task_id
    or (response_type = ''complete'' and ' || access.rule('task_responses', 'with task_id') || ')',
  add => 'view tasks signed user_id with task_id', change => 'own', remove => 'own or delete tasks with task_id',
  fixed => '{organization_id,task_id,branch_id,user_id,response_type}');

create table task_response_attachments (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  task_response_id uuid not null references task_responses on delete cascade,
  file_name text not null,
  file_path text not null,
  file_size integer not null,
  mime_type text,
  uploaded_by uuid not null default access.uid() references staff.people on delete cascade
);
select access.inherit('task_response_attachments', 'task_response_id', 'task_responses');
select access.rules('task_response_attachments', see => 'with task_response_id',
  add => 'view tasks signed uploaded_by with task_response_id',
  remove => 'own uploaded_by or delete tasks with task_response_id');

create table task_calendars (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  branch_id uuid not null references branches on delete cascade,
  name text not null,
  description text,
  color text not null default '#3b82f6' check (color ~ '^#[0-9a-fA-F]{6}$'),
  is_active boolean not null default true,
  display_order integer not null default access.next_place(),
  created_by uuid default access.uid() references staff.people on delete set null,
  created_at timestamptz not null default now(),
  updated_at timestamptz not null default now()
);
select access.rules('task_calendars', see => 'view tasks', write => 'create tasks',
  fixed => '{organization_id,branch_id,created_by}');

create table task_calendar_assignments (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  task_id uuid not null references tasks on delete cascade,
  calendar_id uuid not null references task_calendars on delete cascade,
  unique (task_id, calendar_id)
);
select access.inherit('task_calendar_assignments', 'task_id', 'tasks');
select access.rules('task_calendar_assignments', see => 'with task_id',
  write => 'create tasks with task_id or edit tasks with task_id');

-- Short lists of jobs that a branch repeats.
create table checklist_templates (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  branch_id uuid not null references branches on delete cascade,
  name text not null,
  description text,
  schedule_type text not null check (schedule_type in ('daily', 'weekly', 'monthly', 'one_time')),
  schedule_config jsonb not null default '{}',
  items jsonb not null default '[]',
  is_active boolean not null default true,
  created_by uuid default access.uid() references staff.people on delete set null,
  created_at timestamptz not null default access.instant(),
  updated_at timestamptz not null default now()
);
select access.rules('checklist_templates', see => 'view tasks in branch', add => 'create tasks in branch',
  change => 'edit tasks in branch', remove => 'delete tasks in branch',
  fixed => '{organization_id,branch_id,created_by}');

-- One day's run of a template, made when somebody opens the day.
create table checklist_instances (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  template_id uuid not null references checklist_templates on delete cascade,
  branch_id uuid not null references branches on delete cascade,
  scheduled_date date not null,
  status text not null default 'pending' check (status in ('pending', 'in_progress', 'completed')),
  -- by the position of each item in the template
  completed_items jsonb not null default '[]',
  started_at timestamptz,
  started_by uuid references staff.people on delete set null,
  completed_at timestamptz,
  completed_by uuid references staff.people on delete set null,
  notes text,
  created_at timestamptz not null default now(),
  updated_at timestamptz not null default now(),
  unique (template_id, scheduled_date)
);
create index on checklist_instances (organization_id, scheduled_date);
create index on checklist_instances (branch_id, scheduled_date);
create index on checklist_instances (completed_at) where status = 'completed';
select access.rules('checklist_instances', see => 'view tasks in branch', write => 'view tasks in branch',
  fixed => '{organization_id,template_id,branch_id,scheduled_date}');
