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
    return query select false, 'Błąd identyfikacji urządzenia — zrestartuj aplikację' as message, null::uuid,
      null::text as matched_branch_name;
    return;
  end if;
  -- with many branches many codes are good at once: few tries, in a short time and in a day
  if not auth.may_guess('verify_totp_code_any_branch', 6, 40) then
    return query select false, 'Zbyt wiele prób. Odczekaj kilka minut i wpisz aktualny kod.' as message, null::uuid,
      null::text as matched_branch_name;
    return;
  end if;
  -- the code that has just changed still counts: it takes a while to type it
  select id, name into branch from public.branches
    where organization_id = any (access.joined_orgs()) and organization_id = access.present_org() and status = 'active'
      and p_code in (auth.branch_code(id), auth.branch_code(id, 1))
    limit 1;
  if branch.id is null then
    return query select false, 'Nieprawidłowy kod. Wpisz kod, który urządzenie w lokalu pokazuje teraz.' as message,
      null::uuid, null::text as matched_branch_name;
    return;
  end if;
  perform auth.guessed('verify_totp_code_any_branch');
  insert into auth.code_sessions as known (user_id, device_token, branch_id, expires_at)
    values (p_user_id, p_device_token, branch.id, now() + interval '2 hours')
    on conflict (user_id, device_token) do update
      set branch_id = excluded.branch_id, expires_at = excluded.expires_at;
  perform auth.verify_device(p_device_token, 'device_code', 'not_required', branch.id, 2);
  return query select true, 'Kod zaakceptowany: ' || branch.name as message, branch.id, branch.name as matched_branch_name;
end
$$;

comment on function verify_totp_code_any_branch is 'guess';

create function check_device_code_session(p_user_id uuid, p_device_token text)
returns table (has_active_session boolean, expires_at timestamptz, branch_id uuid)
language plpgsql stable security definer set search_path = ''
as $$
begin
  perform access.require_self(p_user_id);
  return query select true, known.expires_at, known.branch_id from auth.code_sessions known
    join public.branches branch on branch.id = known.branch_id and branch.organization_id = access.present_org()
    where known.user_id = p_user_id and known.device_token = p_device_token and known.expires_at > now();
  if not found then
    return query select false, null::timestamptz, null::uuid;
  end if;
end
$$;

grant execute on function
  generate_totp_code, verify_totp_code_any_branch, check_device_code_session
  to authenticated;
