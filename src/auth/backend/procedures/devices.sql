create function upsert_device_session(
  p_device_token text, p_device_name text, p_user_agent text, p_screen_info text, p_app_version text,
  p_build_number text, p_platform text
) returns void
language plpgsql security definer set search_path = ''
as $$
declare
  here auth.sessions;
  held record;
begin
  perform access.require_self(access.uid());
  if coalesce(p_device_token, '') = '' or length(p_device_token) > 100 then
    raise exception 'A device needs a token' using errcode = '22023';
  end if;
  insert into public.device_sessions as known
    (user_id, device_token, device_name, user_agent, screen_info, app_version, build_number, platform)
    values (access.uid(), p_device_token, left(p_device_name, 200), left(p_user_agent, 500), left(p_screen_info, 50),
      left(p_app_version, 50), left(p_build_number, 50),
      case when p_platform in ('android', 'ios') then p_platform else 'web' end)
  on conflict (user_id, device_token) do update set
    device_name = excluded.device_name, user_agent = excluded.user_agent, screen_info = excluded.screen_info,
    app_version = excluded.app_version, build_number = excluded.build_number, platform = excluded.platform,
    last_seen_at = now();

  -- a native device keeps its token when its storage was cleared: what was passed on it is found again by the token
  select * into here from auth.sessions where id = access.sid();
  if here.verified_until is null and here.browser is not null then
    with taken as (
      update public.verified_sessions set browser = here.browser
        where user_id = here.user_id and device_token = p_device_token and expires_at > now()
          and gps_status <> 'outside_location'
        returning expires_at, branch_id)
      select expires_at, organization_id into held
      from taken left join public.branches branch on branch.id = branch_id order by expires_at limit 1;
    update auth.sessions set verified_until = held.expires_at + interval '20 minutes', verified_for = held.organization_id
      where id = here.id and held.expires_at is not null;
  end if;
end
$$;

create function delete_device_session(p_device_token text) returns void
language sql security definer set search_path = ''
as $$
  delete from public.device_sessions where user_id = access.uid() and device_token = p_device_token
$$;

create function check_device_trust(p_device_token text, p_device_name text default null)
returns table (is_trusted boolean, branch_id uuid, branch_name text, device_name text)
language plpgsql security definer set search_path = ''
as $$
declare
  device public.registered_devices := auth.trusted_device(p_device_token);
begin
  if device.id is null then
    return query select false, null::uuid, null::text as branch_name, null::text as device_name;
    return;
  end if;
  perform auth.verify_device(p_device_token, 'trusted_device', 'not_required', device.branch_id, 24, device.id);
  update public.registered_devices known
    set last_seen_at = now(), device_name = coalesce(nullif(left(p_device_name, 200), ''), known.device_name)
    where known.id = device.id
    returning known.device_name into device.device_name;
  return query select true, device.branch_id, branch.name as branch_name, device.device_name
    from public.branches branch where branch.id = device.branch_id;
end
$$;

grant execute on function upsert_device_session, delete_device_session, check_device_trust to authenticated;
