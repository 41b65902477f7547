-- All that the organisation knows of an employee, for the employee and for those whose rights reach him; null for
-- others. Whoever may not edit a person gets no document number: a long text in its place says that there is one.
create function get_employee_details_secure(p_target_profile_id uuid, p_organization_id uuid) returns jsonb
language sql stable security definer set search_path = ''
as $$
  select jsonb_build_object(
    'profile', to_jsonb(profile) || to_jsonb(said) || case
      when profile.id = access.me() or access.right_to_edit(profile.id, p_organization_id) is not null then '{}'
      else jsonb_build_object(
        'id_number', case when said.id_number <> '' then repeat('0', 64) end,
        'pesel', case when said.pesel <> '' then repeat('0', 64) end)
      end,
    'role', coalesce((
      select role from public.user_roles where user_id = profile.id and organization_id = p_organization_id), 'member'),
    'branches', (
      select coalesce(jsonb_agg(jsonb_build_object('id', branch.id, 'name', branch.name) order by branch.display_order),
        '[]')
      from public.employee_branches assigned join public.branches branch on branch.id = assigned.branch_id
      where assigned.user_id = profile.id and assigned.organization_id = p_organization_id))
  from public.organization_members member
  join staff.people profile on profile.id = member.user_id
  join staff.employments said on said.user_id = member.user_id and said.organization_id = member.organization_id
  where member.user_id = p_target_profile_id and member.organization_id = p_organization_id
    and p_organization_id = any (access.orgs())
    and (profile.id = access.me()
      or (p_organization_id, profile.id) in (select organization_id, user_id from access.seen_employees()))
$$;

grant execute on function get_employee_details_secure to authenticated;
