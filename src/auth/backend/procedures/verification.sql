-- The login verification: what the backend itself has found out about a user and a device, and nothing that a browser
-- only claims. The pages call these procedures while steps of the sign-in are still owed, so they go by access.uid().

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
    verified_for = coalesce((select organization_id from public.branches where id = branch), access.present_org()),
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
  insert into auth.known_browsers as known (user_id, browser) values (account, key)
    on conflict (user_id, browser) do update set seen_at = now();

  select * into verified from public.verified_sessions
    where user_id = account and browser = key and expires_at > now() and gps_status <> 'outside_location'
    order by created_at desc limit 1;
  if verified.verification_type = 'trusted_device' then
    select id into trusted from public.registered_devices
      where device_token = verified.device_token and branch_id = verified.branch_id and is_active;
  end if;
  update auth.sessions set
    code_passed_at = coalesce(code_passed_at, case when signed_up_in = key then now() end, (
      select max(earlier.code_passed_at) from auth.sessions earlier
      where earlier.user_id = account and earlier.browser = key and earlier.code_passed_at > now() - interval '24 hours')),
    verified_until = case when trusted is null then verified.expires_at + interval '20 minutes' else 'infinity' end,
    verified_for = (select organization_id from public.branches where id = verified.branch_id),
    trusted_device = trusted
  where id = session;
end
$$;

-- A verification that becomes owed in the middle of the work leaves time to finish a sale.
create function auth.owe_verification() returns trigger
language plpgsql security definer set search_path = ''
as $$
begin
  update auth.sessions set verified_until = greatest(verified_until, now() + interval '20 minutes'),
      verified_for = new.organization_id
    where user_id = new.user_id and ended_at is null
      and (verified_for = new.organization_id or verified_until > now() is not true);
  return null;
end
$$;
create trigger owe_verification after update of require_device_code_for_login on staff.employments for each row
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

-- The trusted device with this token, if the organisation has it in which the caller works at present.
create function auth.trusted_device(token text) returns public.registered_devices
language sql stable security definer set search_path = ''
as $$
  select device from public.registered_devices device
  where device_token = token and is_active and organization_id = any (access.joined_orgs())
    and organization_id = access.present_org()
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
