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
  updated_at timestamptz default now(),
  -- what branches reported as done before a finished task was opened again counts no more
  reopened_at timestamptz,
  -- the latest message of all threads
  last_response_user_id uuid references staff.people on delete set null,
  last_response_at timestamptz
);
create index on tasks (organization_id, due_date);
create index on tasks (completed_at) where status = 'done';
create index on tasks (organization_id, due_date nulls first, id) where status <> 'done';
-- The two lists, in their order.
create index on tasks (organization_id, coalesce(due_date::timestamp, created_at at time zone 'UTC'), id)
  where status <> 'done' and visibility <> 'calendar';
create index on tasks (organization_id, completed_at desc, id) where status = 'done' and visibility <> 'calendar';
select access.rules('tasks', see => 'own created_by or own assigned_to or (organization_id = any ((select access.orgs_with_all_tasks())::uuid[])
    or branch_id = any ((select access.branches_with_tasks(''{branch}''))::uuid[])
    or assigned_to is null and branch_id = any ((select access.branches_with_tasks(''{branch_public}''))::uuid[])
    or branch_id is null and id in (select unnest(access.shared_tasks())))',
  add => 'create tasks in branch', change => 'edit tasks', remove => 'delete tasks',
  locked => '{completed_at,created_by,created_at,reopened_at,last_response_user_id,last_response_at}',
  fixed => '{organization_id,assignment_type}');

create function access.stamp_task() returns trigger
language plpgsql set search_path = ''
as $$
begin
  if new.status <> 'done' then
    new.completed_at := null;
    if tg_op = 'UPDATE' and old.status = 'done' then new.reopened_at := access.instant(); end if;
  else
    new.completed_at := coalesce(new.completed_at, access.instant());
  end if;
  return new;
end
$$;
create trigger stamp before insert or update of status on tasks for each row execute function access.stamp_task();

-- Organisations and branches whose tasks the caller sees, whoever they are for.
create function access.orgs_with_all_tasks() returns uuid[]
language sql stable security definer set search_path = ''
as $$
  select coalesce(array_agg(id), '{}') from unnest(access.orgs_with('tasks')) id
    where id = any (access.orgs_with_others('tasks', everybody => true))
$$;

create function access.branches_with_tasks(visibilities text[]) returns uuid[]
language sql stable security definer set search_path = ''
as $$
  select coalesce(array_agg(assigned.branch_id), '{}')
  from public.user_permissions record
  join public.employee_branches assigned using (user_id, organization_id)
  where record.user_id = access.me()
    and record.module_name = 'tasks'
    and record.organization_id = any (access.orgs_with('tasks'))
    and record.employee_visibility_scope = any (visibilities)
$$;

-- What is for several branches is meant for everybody there, also for those who otherwise see their own tasks alone.
create function access.shared_tasks() returns uuid[]
language sql stable security definer set search_path = ''
as $$
  select coalesce(array_agg(task_id), '{}') from public.task_branch_assignments
    where branch_id = any ((select access.branches_with_tasks('{own,branch,branch_public}'))::uuid[])
$$;

-- A branch's thread is for its people and for those who see everybody's tasks.
create function access.branches_with_threads() returns uuid[]
language sql stable security definer set search_path = ''
as $$
  select access.branches_with_tasks('{own,branch,branch_public}') || array(
    select id from public.branches where organization_id = any (access.orgs_with_all_tasks()))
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
  write => 'create tasks in branch with own task_id or edit tasks in branch with task_id');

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
  write => 'create tasks with own task_id or edit tasks with task_id');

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
create index on task_responses (task_id, created_at);
select access.inherit('task_responses', 'task_id', 'tasks');
select access.rules('task_responses',
  see => 'own or view tasks with own task_id or (branch_id = any ((select access.branches_with_threads())::uuid[])
    and exists (select from public.tasks parent where parent.id = task_id))',
  add => 'view tasks signed user_id with own task_id or (user_id = (select access.me())
    and branch_id = any ((select access.branches_with_threads())::uuid[])
    and exists (select from public.tasks parent where parent.id = task_id))',
  change => 'own', remove => 'own', locked => '{created_at}',
  fixed => '{organization_id,task_id,branch_id,user_id,response_type}');

-- The branches of a task, and whether each has reported it as done.
create function access.task_branches(task uuid) returns table (branch_id uuid, has_completed boolean)
language sql stable security definer set search_path = ''
as $$
  select given.branch_id, exists (
    select from public.task_responses response
    where response.task_id = task and response.branch_id = given.branch_id and response.response_type = 'complete'
      and (known.reopened_at is null or response.created_at > known.reopened_at))
  from public.tasks known, lateral (
    select known.branch_id where known.assignment_type = 'single' and known.branch_id is not null
    union all
    select assigned.branch_id from public.task_branch_assignments assigned
      where assigned.task_id = task and known.assignment_type = 'multi'
  ) given
  where known.id = task
$$;

create policy asked on task_responses as restrictive for insert
  with check (branch_id in (select given.branch_id from access.task_branches(task_id) given));

-- A task is done once all of its branches are. One branch may answer while another is taken off the list: each waits for
-- the other, and the later one sees both.
create function access.complete_task(task uuid) returns void
language sql security definer set search_path = ''
as $$
  select from public.tasks where id = task for no key update;
  update public.tasks set status = 'done'
    where id = task and status <> 'done' and (select bool_and(has_completed) from access.task_branches(task))
$$;

create function access.follow_task_responses() returns trigger
language plpgsql security definer set search_path = ''
as $$
declare
  response public.task_responses := case tg_op when 'DELETE' then old else new end;
begin
  update public.tasks set (last_response_user_id, last_response_at) = (
    select user_id, created_at from public.task_responses where task_id = response.task_id order by created_at desc limit 1)
    where id = response.task_id;
  if response.response_type = 'complete' and tg_op = 'INSERT' then
    perform access.complete_task(response.task_id);
  elsif response.response_type = 'complete'
    and not exists (select from access.task_branches(response.task_id) where has_completed)
  then
    update public.tasks set status = 'todo' where id = response.task_id and status = 'done';
  end if;
  return null;
end
$$;
create trigger follow after insert or delete on task_responses
  for each row execute function access.follow_task_responses();

-- The branch that was still missing may be the one that is taken off the list.
create function access.follow_task_branches() returns trigger
language plpgsql security definer set search_path = ''
as $$
begin
  perform access.complete_task(old.task_id);
  return null;
end
$$;
create trigger follow after delete on task_branch_assignments
  for each row execute function access.follow_task_branches();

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
  write => '(exists (select from public.task_responses parent
    where parent.id = task_response_id and parent.user_id = (select access.me())))');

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
  write => 'create tasks with own task_id or edit tasks with task_id');

-- Short lists of jobs that a branch repeats.
create table checklist_templates (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  branch_id uuid not null references branches on delete cascade,
  name text not null,
  description text,
  schedule_type text not null check (schedule_type in ('daily', 'weekly', 'monthly', 'one_time')),
  schedule_config jsonb not null default '{}',
  -- each with an id of its own, by which a tick finds it whatever becomes of the others
  items jsonb not null default '[]' check (jsonb_typeof(items) = 'array' and not items @? '$[*] ? (!exists (@.id))'),
  is_active boolean not null default true,
  created_by uuid default access.uid() references staff.people on delete set null,
  created_at timestamptz not null default access.instant(),
  updated_at timestamptz not null default now(),
  -- the last day whose list was made, if one was due: one that somebody deleted does not come back
  made_until date not null default (now() at time zone 'Europe/Warsaw')::date - 1
);
select access.rules('checklist_templates', see => 'view tasks in branch', add => 'create tasks in branch',
  change => 'edit tasks in branch', remove => 'delete tasks in branch', locked => '{made_until}',
  fixed => '{organization_id,branch_id,created_by}');

-- One day's run of a template.
create table checklist_instances (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  template_id uuid not null references checklist_templates on delete cascade,
  branch_id uuid not null references branches on delete cascade,
  scheduled_date date not null,
  status text not null default 'pending' check (status in ('pending', 'in_progress', 'completed')),
  -- what became of the items that somebody has touched
  completed_items jsonb not null default '[]',
  started_at timestamptz,
  started_by uuid references staff.people on delete set null,
  completed_at timestamptz,
  completed_by uuid references staff.people on delete set null,
  notes text,
  created_at timestamptz not null default now(),
  updated_at timestamptz not null default now(),
  -- the template's items as they were on that day
  items jsonb not null default '[]',
  unique (template_id, scheduled_date)
);
create index on checklist_instances (organization_id, scheduled_date);
create index on checklist_instances (branch_id, scheduled_date);
create index on checklist_instances (organization_id, completed_at) where status = 'completed';
-- Everything else is done by procedures, one item at a time.
select access.rules('checklist_instances', see => 'view tasks in branch', remove => 'view tasks in branch');
create policy keep_records on checklist_instances as restrictive for delete using (
  status <> 'completed' and (completed_items = '[]' or scheduled_date >= (now() at time zone 'Europe/Warsaw')::date)
  or organization_id = any ((select access.orgs_with('tasks', 'delete'))::uuid[]));
