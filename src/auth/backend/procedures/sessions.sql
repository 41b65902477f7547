-- The page says how the user was verified. Only what the backend has found out itself is recorded, for that kind's own
-- time; how long the page would like it to hold does not matter. A position is claimed too: whoever owes a code gets no
-- more by it than the modules that are open everywhere.
create function create_verified_session(
  p_verification_type text, p_device_token text, p_gps_status text, p_duration_hours integer,
  p_branch_id uuid default null
) returns void
language plpgsql security definer set search_path = ''
as $$
declare
  device public.registered_devices := auth.trusted_device(p_device_token);
  coded auth.code_sessions;
  here auth.sessions;
begin
  select * into coded from auth.code_sessions
    where user_id = access.uid() and device_token = p_device_token and expires_at > now();
  select * into here from auth.sessions
    where id = access.sid() and user_id = access.uid() and located_at > now() - interval '15 minutes';
  case
    when p_verification_type = 'trusted_device' and device.id is not null then
      perform auth.verify_device(p_device_token, 'trusted_device', 'not_required', device.branch_id, 24, device.id);
    when p_verification_type = 'device_code' and coded.user_id is not null then
      perform auth.verify_device(p_device_token, 'device_code', 'not_required', coded.branch_id, 2);
    when p_verification_type = 'gps_and_device' and here.located_branch is not null
      and exists (
        -- the device or code of one company says nothing for another
        select from public.branches place join public.branches proven using (organization_id)
        where place.id = here.located_branch and proven.id = coalesce(device.branch_id, coded.branch_id))
    then
      perform auth.verify_device(p_device_token, 'gps_and_device', 'in_location', here.located_branch,
        case when device.id is null then 2 else 24 end, device.id);
    when p_verification_type = 'gps' and p_gps_status = 'in_location' and exists (
      select from public.branches branch
      join staff.employments said on said.organization_id = branch.organization_id and said.user_id = here.user_id
      where branch.id = here.located_branch and not said.require_device_code_for_login)
    then
      perform auth.verify_device(p_device_token, 'gps', 'in_location', here.located_branch, 24);
    when p_verification_type = 'gps' and p_gps_status = 'outside_location' and here.id is not null then
      perform public.create_limited_session_skip_device_code(p_branch_id);
    else
      perform access.refuse('permission denied: this device is not verified');
  end case;
end
$$;

-- Whether the caller has yet to type the code of the e-mail, whatever the browser remembers.
create function owes_sign_in_code() returns boolean
language sql stable security definer set search_path = ''
as $$
  select not exists (
    select from auth.sessions
    where id = access.sid() and user_id = access.uid() and code_passed_at > now() - interval '36 hours')
$$;

create function get_verified_session()
returns table (is_expired boolean, verification_type text, device_token text)
language plpgsql stable security definer set search_path = ''
as $$
declare
  here auth.sessions;
  has_to boolean;
begin
  select * into here from auth.sessions where id = access.sid() and user_id = access.uid();
  has_to := exists (select from public.profiles where id = here.user_id and require_device_code_for_login);
  return query select known.expires_at <= now(), known.verification_type, known.device_token
    from public.verified_sessions known
    where known.user_id = here.user_id and known.browser = here.browser
      and (not has_to or here.verified_for = access.present_org())
    order by known.expires_at desc limit 1;
  -- somebody who never had to verify this device, or not for this organisation, and has to now
  if not found and has_to then
    return query select true, 'device_code' as verification_type, null::text as device_token;
  end if;
end
$$;

create function invalidate_verified_session(p_device_token text default null) returns void
language plpgsql security definer set search_path = ''
as $$
declare
  here auth.sessions;
begin
  select * into here from auth.sessions where id = access.sid() and user_id = access.uid();
  delete from public.verified_sessions
    where user_id = here.user_id and (browser = here.browser or device_token = p_device_token);
  update auth.sessions set verified_until = now(), trusted_device = null, outside_location = false
    where id = here.id;
end
$$;

grant execute on function create_verified_session, owes_sign_in_code, get_verified_session, invalidate_verified_session
  to authenticated;
