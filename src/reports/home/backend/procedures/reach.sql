-- Where the dashboard shows the caller what goes on: null in all branches, else those in which he works.
create function access.dashboard_branches(organization uuid) returns uuid[]
language plpgsql stable security definer set search_path = ''
as $$
begin
  if organization = any (access.orgs_with('dashboard', 'scope_all_branches')) then
    return null;
  end if;
  return array(select branch_id from public.employee_branches
    where user_id = access.me() and organization_id = organization);
end
$$;

-- Whose entries a list of the dashboard shows the caller: "own", "assigned" to his branches, or "all". Whom it is not shown
-- it refuses: an empty list would say that nothing waits.
create function access.dashboard_scope(organization uuid, list text) returns text
language plpgsql stable security definer set search_path = ''
as $$
begin
  perform access.require(organization, 'dashboard', regexp_replace(list, '^dashboard_(.*)_scope$', 'dashboard_show_\1'));
  if organization = any (access.admin_orgs()) then
    return 'all';
  end if;
  return (select to_jsonb(record) ->> list from public.user_permissions record
    where user_id = access.me() and organization_id = organization and module_name = 'dashboard');
end
$$;
