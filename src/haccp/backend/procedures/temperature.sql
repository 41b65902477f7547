-- A reading takes from its device what the device is and must keep now, so that people and sensors follow one rule. What
-- was an alert stays one, whatever is corrected later; a correction that leaves the range becomes one.
create function access.judge_haccp_reading() returns trigger
language plpgsql security definer set search_path = ''
as $$
declare
  device public.haccp_cooling_devices;
begin
  if tg_op = 'INSERT' then
    select * into device from public.haccp_cooling_devices where id = new.device_id;
    if found then
      new.organization_id := device.organization_id;
      new.branch_id := device.branch_id;
      new.device_name := device.name;
      new.location_name := device.location;
      new.device_type := case device.device_type when 'cold_room' then 'room' when 'freezer' then 'freezer' else 'fridge' end;
      new.min_threshold := device.min_temp;
      new.max_threshold := device.max_temp;
    end if;
  end if;
  new.is_alert := new.is_alert
    or coalesce(new.temperature < new.min_threshold or new.temperature > new.max_threshold, false);
  return new;
end
$$;
create trigger judge before insert or update on haccp_temperature_readings for each row
  execute function access.judge_haccp_reading();

-- What was done about an alert stands in the name of whoever said it, who alone may put it in other words. Where somebody
-- has only confirmed it, the first to say more signs.
create function access.sign_temperature_answer() returns trigger
language plpgsql set search_path = ''
as $$
begin
  if old.alert_acknowledged and (old.corrective_action is not null or new.corrective_action is null) then
    new.alert_acknowledged := true;
    new.alert_acknowledged_by := old.alert_acknowledged_by;
    new.alert_acknowledged_at := old.alert_acknowledged_at;
  else
    new.alert_acknowledged := old.alert_acknowledged is true or new.alert_acknowledged and old.is_alert is true;
    new.alert_acknowledged_by := case when new.alert_acknowledged then access.uid() end;
    new.alert_acknowledged_at := case when new.alert_acknowledged then now() end;
  end if;
  if tg_op = 'UPDATE' and new.corrective_action is distinct from old.corrective_action
      and new.alert_acknowledged_by is distinct from access.uid() then
    perform access.refuse();
  end if;
  return new;
end
$$;
create trigger answer before insert or update on haccp_temperature_readings for each row
  when (current_user = 'authenticated') execute function access.sign_temperature_answer();

create function access.raise_temperature_alert() returns trigger
language plpgsql security definer set search_path = ''
as $$
begin
  insert into public.haccp_alerts
    (organization_id, branch_id, alert_type, severity, title, message, source_table, source_id)
  values (new.organization_id, new.branch_id, 'temperature',
    case when new.temperature < new.min_threshold - 5 or new.temperature > new.max_threshold + 5
      then 'critical' else 'warning' end,
    'Alert temperatury: ' || concat_ws(', ', new.device_name, new.location_name),
    format('Temperatura %s°C poza zakresem (%s°C - %s°C)',
      trim_scale(new.temperature), trim_scale(new.min_threshold), trim_scale(new.max_threshold)),
    'haccp_temperature_readings', new.id);
  return null;
end
$$;
create trigger raise_new after insert on haccp_temperature_readings for each row when (new.is_alert)
  execute function access.raise_temperature_alert();
create trigger raise_corrected after update on haccp_temperature_readings for each row
  when (new.is_alert and not old.is_alert) execute function access.raise_temperature_alert();

-- What was done about a temperature is said once: at its reading, or at the alert that it raised.
create function access.settle_temperature_alert() returns trigger
language plpgsql security definer set search_path = ''
as $$
begin
  update public.haccp_alerts set is_read = true, is_resolved = true,
      resolution_notes = coalesce(new.corrective_action, resolution_notes)
    where source_id = new.id and source_table = 'haccp_temperature_readings';
  return null;
end
$$;
create trigger settle_alert after update on haccp_temperature_readings for each row
  when (new.alert_acknowledged
    and (not old.alert_acknowledged or new.corrective_action is distinct from old.corrective_action))
  execute function access.settle_temperature_alert();

create function access.answer_temperature_reading() returns trigger
language plpgsql security definer set search_path = ''
as $$
begin
  update public.haccp_temperature_readings
    set alert_acknowledged = true, alert_acknowledged_by = new.resolved_by, alert_acknowledged_at = new.resolved_at,
      corrective_action = new.resolution_notes
    where id = new.source_id and is_alert and not alert_acknowledged;
  return null;
end
$$;
create trigger answer_reading after update on haccp_alerts for each row
  when (new.is_resolved and not old.is_resolved and new.source_table = 'haccp_temperature_readings')
  execute function access.answer_temperature_reading();

create trigger drop_alerts after delete on haccp_temperature_readings referencing old table as gone for each statement
  execute function access.drop_haccp_alerts();

-- Who sees one reading of a branch sees all, so they are counted without a look at the rights of each: half a million in
-- half the time. Asked for only beside a row that the caller sees.
create function access.count_haccp_readings(branch uuid, first_moment timestamptz, last_moment timestamptz, device uuid)
returns bigint
language plpgsql stable security definer set search_path = '' set plan_cache_mode = force_custom_plan
as $$
begin
  return (select count(*) from public.haccp_temperature_readings
    where branch_id = branch and (device is null or device_id = device) and reading_time between first_moment and last_moment);
end
$$;

-- A page of the register, newest first, each row with the number of all.
create function get_haccp_temperature_readings_paginated(
  p_branch_id uuid,
  p_limit integer,
  p_offset integer,
  p_date_from timestamptz, -- or null
  p_date_to timestamptz, -- or null
  p_device_id uuid -- or null
) returns table (
  id uuid,
  organization_id uuid,
  branch_id uuid,
  location_name text, -- or null
  device_name text, -- or null
  device_id uuid, -- or null
  device_type text, -- or null
  temperature numeric,
  min_threshold numeric, -- or null
  max_threshold numeric, -- or null
  is_alert boolean,
  notes text, -- or null
  recorded_by uuid, -- or null
  reading_time timestamptz,
  alert_acknowledged boolean,
  alert_acknowledged_by uuid, -- or null
  alert_acknowledged_at timestamptz, -- or null
  corrective_action text, -- or null
  total_count bigint
)
language plpgsql stable set search_path = ''
as $$
declare
  first_moment timestamptz := coalesce(p_date_from, '-infinity');
  last_moment timestamptz := coalesce(p_date_to, 'infinity');
begin
  return query
    select r.id, r.organization_id, r.branch_id, r.location_name, r.device_name, r.device_id, r.device_type,
      r.temperature, r.min_threshold, r.max_threshold, r.is_alert, r.notes, r.recorded_by, r.reading_time,
      r.alert_acknowledged, r.alert_acknowledged_by, r.alert_acknowledged_at, r.corrective_action,
      (select access.count_haccp_readings(p_branch_id, first_moment, last_moment, p_device_id))
    from public.haccp_temperature_readings r
    where r.branch_id = p_branch_id and (p_device_id is null or r.device_id = p_device_id)
      and r.reading_time between first_moment and last_moment
    order by r.reading_time desc, r.id
    limit p_limit offset p_offset;
end
$$;

-- What the devices of a branch measured in a period, as a curve of at most so many pieces for each: of a piece its first
-- reading and the worst that was out of range, so that a long period hides no warm night. With it the newest reading of
-- all, since when the device has been out of range, and how many alerts wait for somebody.
create function get_haccp_temperature_curves(
  p_branch_id uuid,
  p_date_from timestamptz,
  p_date_to timestamptz,
  p_pieces integer,
  p_device_id uuid -- or null
) returns table (
  device_id uuid,
  name text,
  location text,
  device_type text,
  min_temp numeric,
  max_temp numeric,
  last_reading_id uuid, -- or null
  last_temperature numeric, -- or null
  last_time timestamptz, -- or null
  out_since timestamptz, -- or null
  open_alerts integer,
  moments double precision[], -- seconds since the epoch
  temperatures double precision[]
)
language sql stable set search_path = ''
as $$
  with pieces as materialized (
    select p_date_from + (p_date_to - p_date_from) * (piece::double precision / p_pieces) as starts,
      p_date_from + (p_date_to - p_date_from) * ((piece + 1)::double precision / p_pieces) as ends
    from generate_series(0, p_pieces - 1) piece
  )
  select device.id as device_id, device.name, device.location, device.device_type, device.min_temp, device.max_temp,
    newest.id as last_reading_id, newest.temperature as last_temperature, newest.reading_time as last_time,
    case when newest.temperature not between device.min_temp and device.max_temp then (
      select min(reading.reading_time) from public.haccp_temperature_readings reading
      where reading.device_id = device.id and reading.is_alert and reading.reading_time > coalesce((
        select well.reading_time from public.haccp_temperature_readings well
        where well.device_id = device.id and not well.is_alert
        order by well.reading_time desc limit 1), '-infinity')) end as out_since,
    (select count(*)::integer from public.haccp_temperature_readings waiting
      where waiting.branch_id = p_branch_id and waiting.device_id = device.id
        and waiting.is_alert and not waiting.alert_acknowledged),
    coalesce(curve.moments, '{}') as moments, coalesce(curve.temperatures, '{}') as temperatures
  from public.haccp_cooling_devices device
  left join lateral (
    select reading.id, reading.temperature, reading.reading_time from public.haccp_temperature_readings reading
    where reading.device_id = device.id order by reading.reading_time desc limit 1
  ) newest on true
  left join lateral (
    select array_agg(extract(epoch from point.reading_time)::double precision order by point.reading_time) as moments,
      array_agg(point.temperature::double precision order by point.reading_time) as temperatures
    from (
      select first.* from pieces cross join lateral (
        select reading.reading_time, reading.temperature from public.haccp_temperature_readings reading
        where reading.device_id = device.id and reading.reading_time >= pieces.starts and reading.reading_time < pieces.ends
        order by reading.reading_time limit 1
      ) first
      union
      select worst.* from pieces cross join lateral (
        select reading.reading_time, reading.temperature from public.haccp_temperature_readings reading
        where reading.device_id = device.id and reading.is_alert
          and reading.reading_time >= pieces.starts and reading.reading_time < pieces.ends
        order by greatest(reading.min_threshold - reading.temperature, reading.temperature - reading.max_threshold) desc
        limit 1
      ) worst
    ) point
  ) curve on true
  where device.branch_id = p_branch_id and device.is_active and (p_device_id is null or device.id = p_device_id)
  order by device.name, device.id
$$;

create function access.date_haccp_sensor() returns trigger
language plpgsql set search_path = ''
as $$
begin
  new.sensor_since := clock_timestamp();
  return new;
end
$$;
create trigger date_new_sensor before insert on haccp_cooling_devices for each row
  when (new.blebox_device_id is not null) execute function access.date_haccp_sensor();
create trigger date_sensor before update on haccp_cooling_devices for each row
  when (new.blebox_device_id is distinct from old.blebox_device_id) execute function access.date_haccp_sensor();

create function access.watch_haccp_sensor() returns trigger
language plpgsql security definer set search_path = ''
as $$
begin
  insert into public.haccp_sensor_signals (device_id, heard_at) values (new.id, null)
    on conflict (device_id) do update set heard_at = null, checks_in_vain = 0, out_since = null;
  return null;
end
$$;
create trigger watch_new_sensor after insert on haccp_cooling_devices for each row
  when (new.blebox_device_id is not null) execute function access.watch_haccp_sensor();
create trigger watch_sensor after update on haccp_cooling_devices for each row
  when (new.blebox_device_id <> coalesce(old.blebox_device_id, '')) execute function access.watch_haccp_sensor();

-- Keeps what a wireless sensor sends, but no more often than its device asks. A fridge that defrosts is warm for a quarter of
-- an hour: what is out of range is kept once it has been so for half an hour, and until then the next good one takes its place.
-- The first one that is well again is kept an hour after it at the latest. Nobody learns whether there is such a device: a
-- company may enter an identifier that another one has entered before, and then it gets nothing.
create function keep_sensor_temperature(p_identifier text, p_temperature numeric) returns boolean
language plpgsql set search_path = ''
as $$
declare
  device public.haccp_cooling_devices;
  last public.haccp_temperature_readings;
  before public.haccp_sensor_signals;
  is_well boolean;
begin
  select * into device from public.haccp_cooling_devices
    where blebox_device_id = p_identifier and is_active
    order by coalesce(sensor_since, created_at), id limit 1 for no key update;
  if not found then
    return false;
  end if;
  is_well := p_temperature between device.min_temp and device.max_temp;
  select * into before from public.haccp_sensor_signals where device_id = device.id;
  insert into public.haccp_sensor_signals (device_id, out_since) values (device.id, case when not is_well then now() end)
    on conflict (device_id) do update set heard_at = now(), checks_in_vain = 0,
      out_since = case when not is_well then coalesce(before.out_since, now()) end;
  -- one that speaks seldom is taken at its word
  if not is_well and coalesce(before.out_since, now()) > now() - interval '29 minutes 30 seconds'
    and coalesce(before.heard_at, now()) > now() - interval '30 minutes'
  then
    return true;
  end if;
  select * into last from public.haccp_temperature_readings kept
    where kept.device_id = device.id and kept.recorded_by is null order by reading_time desc limit 1;
  if last.id is null
    -- what was sent an hour later may arrive a little sooner
    or last.reading_time <= now() - make_interval(mins => device.reading_interval_minutes, secs => -30)
    or (case when is_well
      then last.is_alert and last.reading_time <= now() - interval '1 hour' else not last.is_alert end)
  then
    insert into public.haccp_temperature_readings (device_id, temperature) values (device.id, p_temperature);
  end if;
  return true;
end
$$;

grant execute on function get_haccp_temperature_readings_paginated, get_haccp_temperature_curves to authenticated;
grant execute on function keep_sensor_temperature to service;
