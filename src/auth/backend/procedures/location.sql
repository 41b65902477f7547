create function check_location_based_login_access(p_user_id uuid, p_latitude numeric, p_longitude numeric)
returns table (can_login boolean, branch_id uuid, branch_name text, distance numeric, reason text)
language plpgsql security definer set search_path = ''
as $$
declare
  nearest record;
  near boolean;
begin
  perform access.require_self(p_user_id);
  if p_latitude not between -90 and 90 or p_longitude not between -180 and 180 then
    raise exception 'There is no such position' using errcode = '22023';
  end if;
  select branch.id, branch.name, branch.location_radius_meters as radius,
      2 * 6371000 * asin(sqrt(least(1, sin(radians(branch.latitude - p_latitude) / 2) ^ 2
        + cos(radians(p_latitude)) * cos(radians(branch.latitude))
          * sin(radians(branch.longitude - p_longitude) / 2) ^ 2))) as metres
    into nearest
    from public.branches branch
    where branch.organization_id = any (access.joined_orgs()) and branch.status = 'active'
      and branch.latitude is not null and branch.longitude is not null
      and (exists (select from public.employee_branches assigned
          where assigned.user_id = p_user_id and assigned.branch_id = branch.id)
        or exists (select from public.user_roles mine where mine.user_id = p_user_id
          and mine.organization_id = branch.organization_id and mine.role in ('admin', 'super_admin')))
    order by metres limit 1;
  near := coalesce(nearest.metres <= coalesce(nearest.radius, 100), false);
  update auth.sessions set located_at = now(), located_branch = case when near then nearest.id end
    where id = access.sid() and user_id = p_user_id;
  -- three exact distances would lead to the place
  return query select near, nearest.id, nearest.name as branch_name, round(nearest.metres::numeric, -2), case
    when near then null
    when nearest.id is null then 'Żaden lokal pracownika nie ma ustawionej lokalizacji'
    else format('Poza lokalem: %s m od lokalu %s', round(nearest.metres::numeric, -2), nearest.name) end as reason;
end
$$;

create function count_modules_available_outside_location(p_user_id uuid, p_organization_id uuid) returns integer
language plpgsql stable security definer set search_path = ''
as $$
begin
  perform access.require_self(p_user_id);
  return (select count(*) from public.user_permissions where user_id = p_user_id
    and organization_id = p_organization_id and has_access and available_outside_location);
end
$$;

create function create_limited_session_skip_device_code(p_branch_id uuid default null) returns void
language plpgsql security definer set search_path = ''
as $$
begin
  if not exists (select from public.user_permissions where user_id = access.uid() and has_access
    and available_outside_location and organization_id = access.present_org())
  then
    perform access.refuse('Żaden moduł nie jest dostępny poza lokalem (permission denied)');
  end if;
  perform auth.verify_device(null, 'gps', 'outside_location',
    (select id from public.branches where id = p_branch_id and organization_id = access.present_org()), 24);
end
$$;

grant execute on function
  check_location_based_login_access, count_modules_available_outside_location, create_limited_session_skip_device_code
  to authenticated;
