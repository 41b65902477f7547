-- Whether the caller may set the address by which somebody signs in. Whoever sets it can open the account, so it takes an
-- administrator of every company that has ever kept a file on the person, and nobody sets an owner's but the owner.
create function access.governs_account(person uuid) returns boolean
language sql stable security definer set search_path = ''
as $$
  select access.operator() or (
    access.memberships(person) && access.admin_orgs()
    and not access.operates(person)
    and not exists (
      select from staff.employments where user_id = person and organization_id <> all (access.admin_orgs()))
    and (person = access.me() or not exists (
      select from public.organization_members where user_id = person and is_owner)))
$$;
