-- What colleagues are called, for whoever belongs to the organisation.
create function access.colleagues(organization uuid, people uuid[]) returns table (id uuid, full_name text, email text)
language sql stable security definer set search_path = ''
as $$
  select person.id, nullif(said.full_name, '') as full_name, person.email
  from staff.people person
  join staff.employments said on said.user_id = person.id and said.organization_id = organization
  where person.id = any (people) and organization = any (access.orgs())
$$;

-- One page of the tasks that the caller sees, each row with the number of all. Open ones come with those first that wait
-- for the caller's answer, then by their day; finished ones newest first.
create function get_organization_tasks_paginated(
  p_organization_id uuid,
  p_limit integer,
  p_offset integer,
  p_search text, -- or null
  p_is_archived boolean,
  p_branch_id uuid -- or null
) returns table (
  task_id uuid,
  title text,
  description text, -- or null
  status text,
  due_date date, -- or null
  completed_at timestamptz, -- or null
  created_at timestamptz,
  branch_id uuid, -- or null
  branch_name text, -- or null
  assigned_to uuid, -- or null
  assigned_to_name text, -- or null
  assigned_to_email text, -- or null
  created_by uuid, -- or null
  created_by_name text, -- or null
  created_by_email text, -- or null
  contractor_id uuid, -- or null
  contractor_name text, -- or null
  contractor_nip text, -- or null
  assignment_type text,
  branch_count integer,
  has_attachments boolean,
  last_response_user_id uuid, -- or null
  last_response_at timestamptz, -- or null
  total_count bigint
)
language plpgsql stable set search_path = ''
as $$
#variable_conflict use_column
declare
  listed text := format($listed$ from public.tasks task
    where organization_id = $1 and visibility <> 'calendar' and status %s 'done'
      and ($2 is null or title ilike $2 or description ilike $2)
      and ($3 is null or branch_id = $3 or assignment_type = 'multi' and exists (
        select from public.task_branch_assignments assigned where assigned.task_id = task.id and assigned.branch_id = $3))
    $listed$, case when p_is_archived then '=' else '<>' end);
  awaits_me text := case when p_is_archived then 'true' else 'case when created_by = $4
    then coalesce(last_response_user_id, $4) <> $4 else last_response_user_id is distinct from $4 end' end;
  -- as the indexes have it
  sorted text := case when p_is_archived then 'completed_at desc, id'
    else 'coalesce(due_date::timestamp, created_at at time zone ''UTC''), id' end;
  -- signs of a pattern stand for themselves
  searched text := '%' || regexp_replace(nullif(trim(p_search), ''), '([\\%_])', '\\\1', 'g') || '%';
  me uuid := access.me();
  page integer := least(p_limit, 1000);
  all_of_them bigint;
  awaiting bigint;
  found uuid[] := '{}';
  others uuid[] := '{}';
begin
  execute format('select count(*), count(*) filter (where %s)', awaits_me) || listed
    into all_of_them, awaiting using p_organization_id, searched, p_branch_id, me;
  if p_offset < awaiting then
    execute format('select array(select id %s and %s order by %s limit $5 offset $6)', listed, awaits_me, sorted)
      into found using p_organization_id, searched, p_branch_id, me, page, p_offset;
  end if;
  if cardinality(found) < page and awaiting < all_of_them then
    execute format('select array(select id %s and not %s order by %s limit $5 offset $6)', listed, awaits_me, sorted)
      into others using p_organization_id, searched, p_branch_id, me, page - cardinality(found),
        greatest(p_offset - awaiting, 0);
    found := found || others;
  end if;
  return query
    with people as materialized (
      select * from access.colleagues(p_organization_id, array(
        select unnest(array[task.assigned_to, task.created_by]) from public.tasks task where task.id = any (found)))
    )
    select task.id as task_id, task.title, task.description, task.status, task.due_date, task.completed_at, task.created_at,
      task.branch_id, branch.name as branch_name, task.assigned_to, worker.full_name as assigned_to_name,
      worker.email as assigned_to_email, task.created_by,
      creator.full_name as created_by_name, creator.email as created_by_email, task.contractor_id,
      contractor.company_name as contractor_name, contractor.nip as contractor_nip,
      task.assignment_type, case task.assignment_type when 'multi' then (
        select count(*)::integer from public.task_branch_assignments assigned where assigned.task_id = task.id)
        else (task.branch_id is not null)::integer end,
      exists (select from public.task_attachments photo where photo.task_id = task.id),
      task.last_response_user_id, task.last_response_at, all_of_them
    from unnest(found) with ordinality place (id, number)
    join public.tasks task on task.id = place.id
    left join public.branches branch on branch.id = task.branch_id
    left join people worker on worker.id = task.assigned_to
    left join people creator on creator.id = task.created_by
    left join public.contractor_names contractor on contractor.id = task.contractor_id
    order by place.number;
end
$$;

-- The tasks of a calendar's days. One that stands in several calendars comes once, in the colour of the one asked for or
-- else of its first.
create function get_tasks_for_calendar(
  p_organization_id uuid,
  p_date_from date,
  p_date_to date,
  p_branch_id uuid, -- or null
  p_include_completed boolean,
  p_calendar_id uuid -- or null
) returns table (
  id uuid,
  title text,
  description text, -- or null
  status text,
  assignment_type text,
  due_date date,
  branch_id uuid, -- or null
  branch_name text, -- or null
  assigned_to uuid, -- or null
  assigned_to_name text, -- or null
  created_by uuid, -- or null
  created_by_name text, -- or null
  calendar_id uuid, -- or null
  calendar_name text, -- or null
  calendar_color text, -- or null
  visibility text,
  branch_count integer
)
language sql stable set search_path = ''
as $$
  with shown as materialized (
    select * from public.tasks task
    where task.organization_id = p_organization_id and task.due_date between p_date_from and p_date_to
      and task.visibility <> 'list' and (p_include_completed or task.status <> 'done')
      and (p_branch_id is null or task.branch_id = p_branch_id or task.assignment_type = 'multi' and exists (
        select from public.task_branch_assignments assigned
        where assigned.task_id = task.id and assigned.branch_id = p_branch_id))
      and (p_calendar_id is null or task.calendar_id = p_calendar_id or exists (
        select from public.task_calendar_assignments linked
        where linked.task_id = task.id and linked.calendar_id = p_calendar_id))
  ), people as materialized (
    select * from access.colleagues(p_organization_id, array(select unnest(array[assigned_to, created_by]) from shown))
  )
  select task.id, task.title, task.description, task.status, task.assignment_type, task.due_date, task.branch_id,
    branch.name as branch_name, task.assigned_to, worker.full_name as assigned_to_name, task.created_by,
    creator.full_name as created_by_name, calendar.id as calendar_id, calendar.name as calendar_name,
    calendar.color as calendar_color, task.visibility, case task.assignment_type when 'multi' then (
      select count(*)::integer from public.task_branch_assignments assigned where assigned.task_id = task.id)
      else (task.branch_id is not null)::integer end
  from shown task
  left join public.branches branch on branch.id = task.branch_id
  left join people worker on worker.id = task.assigned_to
  left join people creator on creator.id = task.created_by
  left join public.task_calendars calendar on calendar.id = coalesce(p_calendar_id, task.calendar_id)
  order by task.due_date, task.created_at, task.id
$$;

grant execute on function get_organization_tasks_paginated, get_tasks_for_calendar to authenticated;
