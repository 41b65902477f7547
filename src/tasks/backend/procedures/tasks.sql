-- Adds a task, or writes those of its columns that are named. Its branches and calendars, where they are given, take the
-- place of the former ones. Sent once more because no answer came, it stays one task.
create function save_task(
  p_task jsonb,
  p_branch_ids uuid[], -- or null
  p_calendar_ids uuid[] -- or null
) returns void
language plpgsql set search_path = ''
as $$
declare
  task uuid := (p_task ->> 'id')::uuid;
  known public.tasks;
begin
  select * into known from public.tasks where id = task;
  if known.id is null and p_task ? 'organization_id' then
    insert into public.tasks (id, organization_id, assignment_type, branch_id, title, description, assigned_to,
        contractor_id, calendar_id, due_date, visibility)
      select id, organization_id, assignment_type, branch_id, title, description, assigned_to, contractor_id, calendar_id,
        due_date, visibility from jsonb_populate_record(null::public.tasks, p_task);
  elsif known.id is null or jsonb_populate_record(known, p_task) is distinct from known then
    perform access.write_row('public.tasks',
      p_task - array['organization_id', 'assignment_type'] || jsonb_build_object('updated_at', now()));
  end if;
  if p_branch_ids is not null then
    insert into public.task_branch_assignments (task_id, branch_id) select task, unnest(p_branch_ids)
      on conflict do nothing;
    delete from public.task_branch_assignments where task_id = task and branch_id <> all (p_branch_ids);
    -- the rules skip in silence what the caller may not take off
    if exists (select from public.task_branch_assignments where task_id = task and branch_id <> all (p_branch_ids)) then
      perform access.refuse();
    end if;
  end if;
  if p_calendar_ids is not null then
    insert into public.task_calendar_assignments (task_id, calendar_id) select task, unnest(p_calendar_ids)
      on conflict do nothing;
    delete from public.task_calendar_assignments where task_id = task and calendar_id <> all (p_calendar_ids);
  end if;
end
$$;

grant execute on function save_task to authenticated;

-- Who works in a branch and may not open tasks, for those who give them.
create function get_people_without_tasks(p_branch_id uuid) returns table (user_id uuid)
language sql stable security definer set search_path = ''
as $$
  select works.user_id
  from public.employee_branches works
  where works.branch_id = p_branch_id
    and works.organization_id = any (access.orgs_with('tasks', 'create') || access.orgs_with('tasks', 'edit'))
    and not access.administers(works.user_id, works.organization_id)
    and not exists (
      select from public.user_permissions record
      where record.user_id = works.user_id and record.organization_id = works.organization_id
        and record.module_name = 'tasks' and access.grants(record, 'view'))
$$;

grant execute on function get_people_without_tasks to authenticated;

-- Administrators who work in no branch, such as the owner of a new company, are given tasks by each.
create function get_administrators_without_branch(p_branch_id uuid) returns table (
  user_id uuid,
  full_name text, -- or null
  email text -- or null
)
language sql stable security definer set search_path = ''
as $$
  select said.user_id, said.full_name, person.email
  from public.branches branch
  join staff.employments said using (organization_id)
  join staff.people person on person.id = said.user_id
  where branch.id = p_branch_id
    and branch.organization_id = any (access.orgs_with('tasks', 'create') || access.orgs_with('tasks', 'edit'))
    and said.employment_status = 'active' and not said.is_pos_terminal
    and access.administers(said.user_id, said.organization_id)
    and not exists (
      select from public.employee_branches works
      where works.user_id = said.user_id and works.organization_id = said.organization_id)
  order by coalesce(nullif(said.full_name, ''), person.email) collate "unicode", said.user_id
$$;

grant execute on function get_administrators_without_branch to authenticated;
