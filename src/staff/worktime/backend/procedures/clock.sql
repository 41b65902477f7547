-- The contract by which somebody works on a day; the later one where two overlap.
create function access.contract_on(day date, person uuid, organization uuid) returns employee_contracts
language sql stable security definer set search_path = ''
as $$
  select * from public.employee_contracts
  where user_id = person and organization_id = organization and start_date <= day and coalesce(end_date >= day, true)
  order by start_date desc, id limit 1
$$;

-- The rates by which somebody is paid on a day. A new contract that has none yet leaves him those of the one before.
create function access.rates_on(day date, person uuid, organization uuid) returns setof contract_hourly_rates
language sql stable security definer set search_path = ''
as $$
  with signed as (
    select id, start_date, coalesce(end_date >= day, true) as is_in_force from public.employee_contracts contract
    where user_id = person and organization_id = organization and start_date <= day
      and exists (select from public.contract_hourly_rates where contract_id = contract.id and is_active))
  select rate.* from public.contract_hourly_rates rate join signed on signed.id = rate.contract_id
  where rate.is_active and (is_in_force or not exists (select from signed where is_in_force)
    and signed.id = (select id from signed order by start_date desc, id limit 1)
    and (access.contract_on(day, person, organization)).payment_type = 'hourly')
$$;

create function access.metres_between(latitude double precision, longitude double precision,
  to_latitude double precision, to_longitude double precision) returns double precision
language sql immutable set search_path = ''
as $$
  select 6371000 * 2 * atan2(sqrt(a), sqrt(1 - a))
  from (select sin(radians(to_latitude - latitude) / 2) ^ 2 + cos(radians(latitude)) * cos(radians(to_latitude))
    * sin(radians(to_longitude - longitude) / 2) ^ 2) known(a)
$$;

-- A branch at which the caller may clock in.
create function access.clock_branch(branch uuid) returns branches
language plpgsql stable security definer set search_path = ''
as $$
declare
  found_branch public.branches;
begin
  select * into found_branch from public.branches
    where id = branch and status = 'active' and id = any (access.branches('work_hours'));
  if not found then perform access.refuse(); end if;
  return found_branch;
end
$$;

-- What the time clock of a branch shows the caller: his newest entry of the day, and one that he left open the day before.
create function get_time_clock(p_branch_id uuid) returns table (
  tags text[],
  full_name text, -- or null
  payment_type text, -- or null
  requires_location boolean,
  latitude double precision, -- or null
  longitude double precision, -- or null
  radius integer,
  requires_biometrics boolean,
  entry_id uuid, -- or null
  clock_in timestamp, -- or null
  clock_out timestamp, -- or null
  left_open_id uuid, -- or null
  left_open_since timestamp -- or null
)
language plpgsql stable security definer set search_path = ''
as $$
#variable_conflict use_column
declare
  branch public.branches := access.clock_branch(p_branch_id);
  here timestamp := now() at time zone 'Europe/Warsaw';
begin
  return query
    select array(select access.tag_number(tag_id) from public.branch_nfc_tags where branch_id = branch.id),
      coalesce(nullif(said.full_name, ''), person.full_name) as full_name,
      (access.contract_on(here::date, person.id, branch.organization_id)).payment_type,
      coalesce(said.require_location_for_nfc, false) as requires_location,
      nullif(branch.latitude, 0) as latitude, nullif(branch.longitude, 0) as longitude, branch.location_radius_meters,
      branch.require_biometric_for_nfc as requires_biometrics,
      today.id as entry_id, today.clock_in, today.clock_out, before.id as left_open_id, before.clock_in as left_open_since
    from staff.people person
    left join staff.employments said on said.user_id = person.id and said.organization_id = branch.organization_id
    left join lateral (
      select * from public.timesheets entry
      where entry.user_id = person.id and entry.branch_id = branch.id
        and entry.clock_in >= here::date and entry.clock_in < here::date + 1
      order by access.began_at(entry) desc, entry.clock_out is null desc, entry.id limit 1
    ) today on true
    left join lateral (
      select * from public.timesheets entry
      where entry.user_id = person.id and entry.branch_id = branch.id and entry.clock_out is null
        and entry.clock_in >= here - interval '1 day' and entry.clock_in < here::date
      order by entry.clock_in desc, entry.id limit 1
    ) before on true
    where person.id = access.me();
end
$$;

-- Somebody comes or goes. The phone gives a new entry its id and names the one that it closes, so a call that is repeated
-- counts once and answers as the first one did.
create function register_work_time(
  p_branch_id uuid,
  p_tag_id text,
  p_action text,
  p_entry_id uuid,
  p_latitude double precision default null,
  p_longitude double precision default null,
  p_device_id uuid default null,
  p_device_info jsonb default null
) returns table (
  clock_in timestamp,
  clock_out timestamp -- or null
)
language plpgsql security definer set search_path = ''
as $$
#variable_conflict use_column
declare
  me uuid := access.me();
  branch public.branches := access.clock_branch(p_branch_id);
  place text := 'Branch: ' || branch.name;
  here timestamp := date_trunc('second', now() at time zone 'Europe/Warsaw');
  note text := 'Wpis z NFC';
  metres double precision;
  device uuid;
  device_before uuid;
  known public.timesheets;
  contract public.employee_contracts;
begin
  -- two phones of one person wait for each other
  perform from staff.people where id = me for no key update;

  select * into known from public.timesheets where id = p_entry_id;
  if known.user_id <> me or known.branch_id <> branch.id then perform access.refuse(); end if;
  if known.id is not null and (p_action = 'in' or known.clock_out_method = 'nfc') then
    return query select known.clock_in, case when p_action = 'out' then known.clock_out end as clock_out;
    return;
  end if;

  if not exists (select from public.branch_nfc_tags where branch_id = branch.id
    and access.tag_number(tag_id) = p_tag_id)
  then
    raise exception 'Nieprawidłowy tag NFC dla tego Lokalu' using errcode = 'P0001';
  end if;
  if exists (select from staff.employments
    where user_id = me and organization_id = branch.organization_id and require_location_for_nfc)
  then
    metres := access.metres_between(p_latitude, p_longitude, nullif(branch.latitude, 0), nullif(branch.longitude, 0));
    if metres is null then
      raise exception 'Najpierw wykonaj wymagane weryfikacje' using errcode = 'P0001';
    elsif metres > branch.location_radius_meters then
      raise exception 'Jesteś za daleko od Lokalu (%m, wymagane: %m)', round(metres), branch.location_radius_meters
        using errcode = 'P0001';
    end if;
    note := note || ' | Lokalizacja: ' || round(metres) || 'm';
  end if;
  if branch.require_biometric_for_nfc then
    delete from public.presence_checks where user_id = me and confirmed_at > now() - interval '2 minutes';
    if not found then
      raise exception 'Ten Lokal wymaga potwierdzenia biometrycznego' using errcode = 'P0001';
    end if;
    note := note || ' | Biometria: TAK';
  end if;

  select id into device from public.device_fingerprints
    where id = p_device_id and user_id = me and organization_id = branch.organization_id;
  select device_fingerprint_id into device_before from public.timesheets
    where user_id = me and organization_id = branch.organization_id and device_fingerprint_id is not null
    order by clock_in desc limit 1;

  if p_action = 'in' then
    select * into known from public.timesheets entry
      where user_id = me and branch_id = branch.id and clock_in >= here::date and clock_in < here::date + 1
      order by access.began_at(entry) desc, clock_out is null desc, id limit 1;
    if known.id is not null and known.clock_out is null then
      raise exception 'Przyjście jest już zarejestrowane o godzinie %', to_char(known.clock_in, 'HH24:MI')
        using errcode = 'P0001';
    end if;
    contract := access.contract_on(here::date, me, branch.organization_id);
    return query
      insert into public.timesheets as entry (id, organization_id, branch_id, user_id, clock_in, clocked_in_at,
        hourly_rate_id, notes, clock_in_method, clock_in_location, device_fingerprint_id, device_changed, device_info)
      values (p_entry_id, branch.organization_id, branch.id, me, here, date_trunc('second', now()),
        case when contract.payment_type = 'hourly' then (
          select id from access.rates_on(here::date, me, branch.organization_id)
          order by contract_id = contract.id desc, hourly_rate, id limit 1) end,
        note, 'nfc', place, device, coalesce(device <> device_before, false), p_device_info)
      returning entry.clock_in, entry.clock_out;
  else
    return query
      update public.timesheets entry set clock_out = here, clocked_out_at = date_trunc('second', now()),
        clock_out_method = 'nfc', clock_out_location = place, device_fingerprint_id = device,
        device_changed = entry.device_changed or coalesce(device <> device_before, false), device_info = p_device_info
      where entry.id = p_entry_id and entry.clock_out is null and entry.clock_in >= here - interval '1 day'
      returning entry.clock_in, entry.clock_out;
    if not found then
      raise exception 'Brak wpisu do zamknięcia' using errcode = 'P0001';
    end if;
  end if;
end
$$;

grant execute on function get_time_clock, register_work_time to authenticated;
