-- The open tasks that are due first. Which tasks somebody sees at all is up to his rights there.
create function get_upcoming_tasks(p_organization_id uuid) returns table (
  task_id uuid,
  title text,
  status text,
  due_date date, -- or null
  branch_name text -- or null
)
language plpgsql stable set search_path = ''
as $$
#variable_conflict use_column
declare
  scope text := access.dashboard_scope(p_organization_id, 'dashboard_upcoming_tasks_scope');
  branches uuid[] := access.dashboard_branches(p_organization_id);
begin
  return query
    select task.id, title, task.status, due_date, branch.name as branch_name
    from public.tasks task left join public.branches branch on branch.id = branch_id
    where task.organization_id = p_organization_id and task.status <> 'done' and case scope
      when 'own' then assigned_to = (select access.me())
      when 'assigned' then branches is null or branch_id = any (branches) or branch_id is null and branches <> '{}'
      else true end
    order by due_date nulls first, task.id
    limit 5;
end
$$;

grant execute on function get_upcoming_tasks to authenticated;
