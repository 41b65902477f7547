-- Who works in a branch, by name, for every screen that plans or records somebody's work there. A shared till is nobody.
-- How somebody is paid follows from the contract in force; without one, from his file.
create function get_branch_employees_secure(p_branch_id uuid) returns table (
  user_id uuid,
  full_name text, -- or null
  payment_type text, -- or null
  email text, -- or null
  employment_status text
)
language sql stable security definer set search_path = ''
as $$
  select said.user_id, said.full_name,
    case when said.user_id = (select access.me())
      or said.organization_id = any ((select access.orgs_with('work_hours'))::uuid[])
        and said.organization_id = any ((select access.orgs_with_others('work_hours'))::uuid[])
      then coalesce((access.contract_on(
        (now() at time zone 'Europe/Warsaw')::date, said.user_id, said.organization_id)).payment_type,
        said.payment_type) end as payment_type,
    person.email, said.employment_status
  from public.branches branch
  join public.employee_branches works on works.branch_id = branch.id
  join public.organization_members member
    on member.organization_id = branch.organization_id and member.user_id = works.user_id
  join staff.employments said on said.organization_id = branch.organization_id and said.user_id = works.user_id
  join staff.people person on person.id = works.user_id
  where branch.id = p_branch_id and branch.organization_id = any ((select access.orgs())::uuid[])
    and said.employment_status = 'active' and not said.is_pos_terminal
  order by coalesce(nullif(said.full_name, ''), person.email) collate "unicode", said.user_id
$$;

grant execute on function get_branch_employees_secure to authenticated;
