-- Frees an organisation's plans of somebody: tasks lose their assignee, his coming shifts go, and he neither offers nor takes
-- over a shift. What he has done stays in his name, with the shifts and absences that his last pay is checked by.
create function access.free_plans(person uuid, organization uuid) returns void
language plpgsql set search_path = ''
as $$
declare
  today date := (now() at time zone 'Europe/Warsaw')::date;
begin
  update public.tasks set assigned_to = null where organization_id = organization and assigned_to = person;
  delete from public.schedules planned
    where organization_id = organization and user_id = person and date >= today
      and not exists (
        select from public.timesheets worked
        where worked.organization_id = organization and worked.user_id = person and worked.clock_in::date = planned.date);
  update public.shift_replacements set requester_id = nullif(requester_id, person),
      replacement_id = nullif(replacement_id, person)
    where organization_id = organization and person in (requester_id, replacement_id);
end
$$;

-- What he was given between the two steps of his removal goes, too.
create function access.free_plans_of_leaver() returns trigger
language plpgsql security definer set search_path = ''
as $$
begin
  if exists (select from public.organizations where id = old.organization_id) then
    perform access.free_plans(old.user_id, old.organization_id);
  end if;
  return null;
end
$$;
create trigger free_plans after delete on organization_members
  for each row execute function access.free_plans_of_leaver();

-- Does so for somebody who is about to leave. It asks for the right to remove him, so that whoever lacks it has not emptied his
-- schedule either.
create function cleanup_employee_references(p_employee_id uuid, p_organization_id uuid) returns jsonb
language plpgsql security definer set search_path = ''
as $$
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
  perform access.free_plans(p_employee_id, p_organization_id);
  return jsonb_build_object('success', true);
end
$$;

grant execute on function cleanup_employee_references to authenticated;
