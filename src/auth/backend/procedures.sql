-- The login verification: what the backend itself has found out about a user and a device, and nothing that a browser
-- only claims. The pages call these procedures while steps of the sign-in are still owed, so they go by access.uid().

-- ── What the rest rests on ──────────────────────────────────────────────────────────────────────────────────

-- Records that the caller passed the verification on this device. The screens ask again when the time is over and may
-- put it off for a quarter of an hour while a sale is under way: so long the session still works. A trusted device
-- renews its verification by itself and works until its trust is withdrawn.
create function auth.verify_device(
  token text, kind text, location text, branch uuid, hours integer, trusted uuid default null
) returns void
language plpgsql security definer set search_path = ''
as $$
declare
  here auth.sessions;
begin
  select * into strict here from auth.sessions where id = access.sid() and user_id = access.uid() and ended_at is null;
  delete from public.verified_sessions
    where user_id = here.user_id and (browser = here.browser or device_token = token);
  insert into public.verified_sessions
    (user_id, device_token, browser, branch_id, verification_type, gps_status, expires_at)
    values (here.user_id, token, here.browser, branch, kind, location, now() + make_interval(hours => hours));
  update auth.sessions set
    verified_until = case when trusted is null
      then now() + make_interval(hours => hours, mins => 20) else 'infinity' end,
    outside_location = location = 'outside_location',
    trusted_device = trusted
  where id = here.id;
end
$$;

-- Tells a sign-in session in which browser it runs. What the user passed there within the last day holds for it too.
create function auth.bind_browser(session uuid, key text) returns void
language plpgsql security definer set search_path = ''
as $$
declare
  account uuid;
  verified public.verified_sessions;
  trusted uuid;
begin
  update auth.sessions set browser = key where id = session and browser is null returning user_id into account;
  if account is null then return; end if;

  select * into verified from public.verified_sessions
    where user_id = account and browser = key and expires_at > now() and gps_status <> 'outside_location'
    order by created_at desc limit 1;
  if verified.verification_type = 'trusted_device' then
    select id into trusted from public.registered_devices
      where device_token = verified.device_token and branch_id = verified.branch_id and is_active;
  end if;
  update auth.sessions set
    code_passed_at = coalesce(code_passed_at, (
      select max(earlier.code_passed_at) from auth.sessions earlier
      where earlier.user_id = account and earlier.browser = key and earlier.code_passed_at > now() - interval '24 hours')),
    verified_until = case when trusted is null then verified.expires_at + interval '20 minutes' else 'infinity' end,
    trusted_device = trusted
  where id = session;
end
$$;

-- A verification that becomes owed in the middle of the work leaves time to finish a sale.
create function auth.owe_verification() returns trigger
language plpgsql security definer set search_path = ''
as $$
begin
  update auth.sessions set verified_until = greatest(verified_until, now() + interval '20 minutes')
    where user_id = new.id and ended_at is null;
  return null;
end
$$;
create trigger owe_verification after update of require_device_code_for_login on profiles for each row
  when (new.require_device_code_for_login and old.require_device_code_for_login is not true)
  execute function auth.owe_verification();

-- A device whose trust is withdrawn has it no longer, also where somebody is signed in on it.
create function auth.withdraw_trust() returns trigger
language plpgsql security definer set search_path = ''
as $$
begin
  delete from public.verified_sessions
    where device_token = old.device_token and branch_id = old.branch_id and verification_type = 'trusted_device';
  update auth.sessions set trusted_device = null, verified_until = now() where trusted_device = old.id;
  return old;
end
$$;
create trigger withdraw_trust before delete on registered_devices for each row execute function auth.withdraw_trust();
create trigger deactivate_trust after update of is_active, device_token, branch_id on registered_devices for each row
  when (old.is_active and (new.is_active is not true or new.device_token is distinct from old.device_token
    or new.branch_id is distinct from old.branch_id))
  execute function auth.withdraw_trust();

-- The trusted device with this token, if one of the caller's organisations has it.
create function auth.trusted_device(token text) returns public.registered_devices
language sql stable security definer set search_path = ''
as $$
  select device from public.registered_devices device
  where device_token = token and is_active and organization_id = any (access.joined_orgs())
  order by organization_id = (select organization_id from public.profiles where id = access.uid()) desc
  limit 1
$$;

-- The branch's six digits of the present half minute, or of an earlier one.
create function auth.branch_code(branch uuid, earlier integer default 0) returns text
language sql stable security definer set search_path = ''
as $$
  select lpad((('x' || encode(substring(sha256(key || sha256(key || uuid_send(branch) || int8send(
    floor(extract(epoch from now()) / 30)::bigint - earlier))) for 7), 'hex'))::bit(56)::bigint % 1000000)::text, 6, '0')
  from auth.branch_key
$$;

-- ── Devices ─────────────────────────────────────────────────────────────────────────────────────────────────

create function upsert_device_session(
  p_device_token text, p_device_name text, p_user_agent text, p_screen_info text, p_app_version text,
  p_build_number text, p_platform text
) returns void
language plpgsql security definer set search_path = ''
as $$
declare
  here auth.sessions;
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
    update public.verified_sessions set browser = here.browser
      where user_id = here.user_id and device_token = p_device_token and expires_at > now()
        and gps_status <> 'outside_location';
    if found then
      update auth.sessions set verified_until = (
        select max(expires_at) + interval '20 minutes' from public.verified_sessions
        where user_id = here.user_id and browser = here.browser)
      where id = here.id;
    end if;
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
    return query select false, null::uuid, null::text, null::text;
    return;
  end if;
  perform auth.verify_device(p_device_token, 'trusted_device', 'not_required', device.branch_id, 24, device.id);
  update public.registered_devices known
    set last_seen_at = now(), device_name = coalesce(nullif(left(p_device_name, 200), ''), known.device_name)
    where known.id = device.id
    returning known.device_name into device.device_name;
  return query select true, device.branch_id, branch.name, device.device_name
    from public.branches branch where branch.id = device.branch_id;
end
$$;

-- ── Codes of a branch ───────────────────────────────────────────────────────────────────────────────────────

-- Shown on a trusted device of the branch, and to no session for which check_device_trust has not found one.
create function generate_totp_code(p_branch_id uuid) returns table (code text, remaining_seconds integer)
language sql stable security definer set search_path = ''
as $$
  select auth.branch_code(p_branch_id), 30 - floor(extract(epoch from now()))::bigint::integer % 30
  from auth.sessions here join public.registered_devices device on device.id = here.trusted_device
  where here.id = access.sid() and access.me() is not null and device.is_active and device.branch_id = p_branch_id
$$;

create function verify_totp_code_any_branch(p_user_id uuid, p_code text, p_device_token text)
returns table (is_valid boolean, message text, matched_branch_id uuid, matched_branch_name text)
language plpgsql security definer set search_path = ''
as $$
declare
  branch record;
begin
  perform access.require_self(p_user_id);
  if coalesce(p_device_token, '') = '' or length(p_device_token) > 100 then
    return query select false, 'Błąd identyfikacji urządzenia — zrestartuj aplikację', null::uuid, null::text;
    return;
  end if;
  -- with many branches many codes are good at once: few tries, in a short time and in a day
  if not (auth.may_try('branch code ' || p_user_id, 6, interval '5 minutes')
    and auth.may_try('branch codes of a day ' || p_user_id, 40, interval '1 day'))
  then
    return query select false, 'Zbyt wiele prób. Odczekaj kilka minut i wpisz aktualny kod.', null::uuid, null::text;
    return;
  end if;
  -- the code that has just changed still counts: it takes a while to type it
  select id, name into branch from public.branches
    where organization_id = any (access.joined_orgs()) and status = 'active'
      and p_code in (auth.branch_code(id), auth.branch_code(id, 1))
    limit 1;
  if branch.id is null then
    return query select false, 'Nieprawidłowy kod. Wpisz kod, który urządzenie w lokalu pokazuje teraz.',
      null::uuid, null::text;
    return;
  end if;
  delete from auth.tries where key in ('branch code ' || p_user_id, 'branch codes of a day ' || p_user_id);
  insert into auth.code_sessions as known (user_id, device_token, branch_id, expires_at)
    values (p_user_id, p_device_token, branch.id, now() + interval '2 hours')
    on conflict (user_id, device_token) do update
      set branch_id = excluded.branch_id, expires_at = excluded.expires_at;
  perform auth.verify_device(p_device_token, 'device_code', 'not_required', branch.id, 2);
  return query select true, 'Kod zaakceptowany: ' || branch.name, branch.id, branch.name;
end
$$;

create function check_device_code_session(p_user_id uuid, p_device_token text)
returns table (has_active_session boolean, expires_at timestamptz, branch_id uuid)
language plpgsql stable security definer set search_path = ''
as $$
begin
  perform access.require_self(p_user_id);
  return query select true, known.expires_at, known.branch_id from auth.code_sessions known
    where known.user_id = p_user_id and known.device_token = p_device_token and known.expires_at > now();
  if not found then
    return query select false, null::timestamptz, null::uuid;
  end if;
end
$$;

-- ── Location and limited access ─────────────────────────────────────────────────────────────────────────────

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
  return query select near, nearest.id, nearest.name, round(nearest.metres::numeric, 1), case
    when near then null
    when nearest.id is null then 'Żaden lokal pracownika nie ma ustawionej lokalizacji'
    else format('Poza lokalem: %s m od lokalu %s', round(nearest.metres), nearest.name) end;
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
    and available_outside_location and organization_id = any (access.joined_orgs()))
  then
    perform access.refuse('Żaden moduł nie jest dostępny poza lokalem (permission denied)');
  end if;
  perform auth.verify_device(null, 'gps', 'outside_location',
    (select id from public.branches where id = p_branch_id and organization_id = any (access.joined_orgs())), 24);
end
$$;

-- ── Verified sessions ───────────────────────────────────────────────────────────────────────────────────────

-- The page says how the user was verified. Only what the backend has found out itself is recorded, for that kind's own
-- time; how long the page would like it to hold does not matter.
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
      and (device.id is not null or coded.user_id is not null)
    then
      perform auth.verify_device(p_device_token, 'gps_and_device', 'in_location', here.located_branch,
        case when device.id is null then 2 else 24 end, device.id);
    when p_verification_type = 'gps' and here.located_branch is not null then
      perform auth.verify_device(p_device_token, 'gps', 'in_location', here.located_branch, 24);
    when p_verification_type = 'gps' and p_gps_status = 'outside_location' and here.id is not null then
      perform public.create_limited_session_skip_device_code(p_branch_id);
    else
      perform access.refuse('permission denied: this device is not verified');
  end case;
end
$$;

create function get_verified_session()
returns table (is_expired boolean, verification_type text, device_token text)
language plpgsql stable security definer set search_path = ''
as $$
declare
  here auth.sessions;
begin
  select * into here from auth.sessions where id = access.sid() and user_id = access.uid();
  return query select known.expires_at <= now(), known.verification_type, known.device_token
    from public.verified_sessions known
    where known.user_id = here.user_id and known.browser = here.browser
    order by known.expires_at desc limit 1;
  -- somebody who never had to verify this device and has to now
  if not found and exists (
    select from public.profiles where id = here.user_id and require_device_code_for_login)
  then
    return query select true, 'device_code', null::text;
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

grant execute on function
  upsert_device_session, delete_device_session, check_device_trust, generate_totp_code, verify_totp_code_any_branch,
  check_device_code_session, check_location_based_login_access, count_modules_available_outside_location,
  create_limited_session_skip_device_code, create_verified_session, get_verified_session, invalidate_verified_session
to authenticated;
