-- Frees an organisation's plans of somebody who is about to leave it: tasks lose their assignee, his coming shifts go, and
-- he neither offers nor takes over a shift. What he has done stays in his name, with the shifts and absences that his last
-- pay is checked by. It asks for the right to remove him, so that whoever lacks it has not emptied his schedule either.
create function cleanup_employee_references(p_employee_id uuid, p_organization_id uuid) returns jsonb
language plpgsql security definer set search_path = ''
as $$
declare
  today date := (now() at time zone 'Europe/Warsaw')::date;
begin
  if not (
    p_organization_id = any (access.orgs_with('employees', 'delete'))
    and (p_employee_id = access.me()
      or p_organization_id = any (access.orgs_with_others('employees', everybody => true))
      or (p_organization_id, p_employee_id) in (select organization_id, user_id from access.branch_colleagues('employees')))
    and exists (
      select from public.organization_members where user_id = p_employee_id and organization_id = p_organization_id)
    and not access.administers(p_employee_id, p_organization_id))
  then
    return jsonb_build_object('success', false);
  end if;
  update public.tasks set assigned_to = null
    where organization_id = p_organization_id and assigned_to = p_employee_id;
  delete from public.schedules planned
    where organization_id = p_organization_id and user_id = p_employee_id and date >= today
      and not exists (
        select from public.timesheets worked
        where worked.organization_id = p_organization_id and worked.user_id = p_employee_id
          and worked.clock_in::date = planned.date);
  update public.shift_replacements set requester_id = nullif(requester_id, p_employee_id),
      replacement_id = nullif(replacement_id, p_employee_id)
    where organization_id = p_organization_id and p_employee_id in (requester_id, replacement_id);
  return jsonb_build_object('success', true);
end
$$;

grant execute on function cleanup_employee_references to authenticated;
