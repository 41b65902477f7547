-- What is entered by hand keeps what the time clock knows, and the rules of the branch.
create function access.keep_time() returns trigger
language plpgsql set search_path = ''
as $$
begin
  if current_user <> 'authenticated' then return coalesce(new, old); end if;

  -- an entry that is moved leaves one branch and comes to another
  if access.me() in (old.user_id, new.user_id)
    and not coalesce(new.organization_id, old.organization_id) = any (access.admin_orgs())
    and exists (select from public.branches where id in (old.branch_id, new.branch_id) and not allow_manual_time_edit)
  then
    raise exception 'Ręczna edycja czasu pracy jest w tym lokalu zablokowana' using errcode = '23514';
  end if;
  if tg_op = 'DELETE' then return old; end if;
  if tg_op = 'UPDATE' and 'nfc' in (old.clock_in_method, old.clock_out_method) then
    -- the form knows minutes only
    if date_trunc('minute', new.clock_in) = date_trunc('minute', old.clock_in) then
      new.clock_in := old.clock_in;
    end if;
    if date_trunc('minute', new.clock_out) = date_trunc('minute', old.clock_out) then
      new.clock_out := old.clock_out;
    end if;
    new.manually_edited := old.manually_edited;
    new.edited_by := old.edited_by;
    new.edited_at := old.edited_at;
    new.original_clock_in := old.original_clock_in;
    new.original_clock_out := old.original_clock_out;
    if new.clock_in <> old.clock_in or old.clock_out is not null and new.clock_out is distinct from old.clock_out then
      new.manually_edited := true;
      new.edited_by := access.me();
      new.edited_at := now();
      if old.clock_in_method = 'nfc' then
        new.original_clock_in := coalesce(old.original_clock_in, old.clock_in);
      end if;
      if old.clock_out_method = 'nfc' then
        new.original_clock_out := coalesce(old.original_clock_out, old.clock_out);
      end if;
    end if;
  end if;

  if new.bonus_amount < 0 or new.bonus_amount = 'NaN' then
    raise exception 'Premia nie może być ujemna' using errcode = '23514';
  end if;
  if not access.paid_by(new.user_id, new.hourly_rate_id) then
    raise exception 'Ta stawka należy do umowy innego pracownika' using errcode = '23514';
  end if;
  return new;
end
$$;
create trigger keep_time before insert or update or delete on timesheets
  for each row execute function access.keep_time();

-- Whether somebody was to work at this time, in a shift of this day or in one that began the night before.
create function access.was_planned(at timestamp, person uuid, branch uuid) returns boolean
language sql stable security definer set search_path = ''
as $$
  select exists (
    select from public.schedules
    where user_id = person and branch_id = branch and schedule_type = 'work' and date between at::date - 1 and at::date
      and case
        when date < at::date then start_time > end_time and at::time <= end_time
        else start_time is null or end_time is null
          or at::time >= start_time and (start_time > end_time or at::time <= end_time)
      end)
$$;

-- The minutes of an entry; an open one has its first.
create function access.time_of(entry timesheets) returns tstzrange
language sql stable set search_path = ''
as $$
  select tstzrange(began, began + greatest(entry.worked_minutes, 1) * interval '1 minute')
  from date_trunc('minute', access.began_at(entry)) began
$$;

-- The time that an entry takes up: who came by the time clock is there until he goes, for as long as he can clock out.
create function access.taken_by(entry timesheets) returns tstzrange
language sql stable set search_path = ''
as $$
  select case when entry.clock_out is null and entry.clock_in_method = 'nfc'
    then tstzrange(lower(span), greatest(upper(span), least(now(), lower(span) + interval '1 day'))) else span end
  from access.time_of(entry) span
$$;

-- Other entries of the same person that have minutes in common with this one, in whatever branch.
create function access.same_time(entry timesheets) returns setof timesheets
language sql stable set search_path = ''
as $$
  select other.* from public.timesheets other
  where other.user_id = entry.user_id and other.organization_id = entry.organization_id and other.id <> entry.id
    and other.clock_in < coalesce(entry.clock_out, entry.clock_in + interval '1 day') + interval '2 hours'
    and coalesce(other.clock_out, other.clock_in + interval '1 day') > entry.clock_in - interval '2 hours'
    and access.taken_by(other) && access.taken_by(entry)
$$;

-- What the organisation takes by hand: no time twice, no more than a day at once, work that was planned, and of the last 24
-- hours only, unless it says otherwise. This comes after the rights, so that it tells nothing to who has none.
create function access.check_time() returns trigger
language plpgsql security definer set search_path = ''
as $$
declare
  here timestamp := now() at time zone 'Europe/Warsaw';
  began timestamp := date_trunc('minute', new.clock_in);
  switched_on text[] := array(select field_name from public.employee_field_config
    where organization_id = new.organization_id and is_visible);
  twice text;
begin
  if tg_op = 'INSERT' or (new.user_id, new.clock_in, new.clock_out) is distinct from (old.user_id, old.clock_in, old.clock_out)
  then
    if new.worked_minutes > 24 * 60 then
      raise exception 'Ten wpis trwa ponad dobę. Sprawdź dzień i godzinę zakończenia.' using errcode = '23514';
    end if;
    -- one entry of a person at a time
    perform from staff.employments where user_id = new.user_id and organization_id = new.organization_id for no key update;
    select to_char(other.clock_in, 'DD.MM.YYYY, HH24:MI') || coalesce(to_char(other.clock_out, '–HH24:MI'), '')
        || coalesce((select ', ' || name from public.branches where id = other.branch_id and id <> new.branch_id), '')
      into twice from access.same_time(new) other order by other.clock_in limit 1;
    if twice is not null then
      raise exception 'Ta osoba ma już wpis na ten czas: %', twice using errcode = '23514';
    end if;
  end if;
  if 'block_past_timesheet_24h' = any (switched_on) then
    if least(began, date_trunc('minute', old.clock_in)) < here - interval '24 hours' then
      raise exception 'Nie można dodać ani edytować wpisu czasu pracy starszego niż 24 godziny. '
        'Skontaktuj się z administratorem.' using errcode = '23514';
    elsif began > here + interval '1 hour' then
      raise exception 'Nie można dodać wpisu czasu pracy z datą w przyszłości.' using errcode = '23514';
    end if;
  end if;
  -- the time clock takes whoever comes early: what he is paid, and when he left, can be entered all the same
  if not 'allow_timesheet_without_schedule' = any (switched_on)
    and (new.user_id, new.branch_id, began) is distinct from (old.user_id, old.branch_id, date_trunc('minute', old.clock_in))
    and not access.was_planned(began, new.user_id, new.branch_id)
  then
    raise exception 'Ta osoba nie ma wtedy zmiany w grafiku tego lokalu' using errcode = '23514';
  end if;
  return null;
end
$$;
create trigger check_time after insert or update on timesheets
  for each row when (current_user = 'authenticated') execute function access.check_time();

-- The moment at which clocks in Poland show this: the first one where an hour comes twice.
create function access.moment_of(wall_clock timestamp) returns timestamptz
language sql immutable set search_path = ''
as $$
  select least(wall_clock at time zone 'Europe/Warsaw',
    (wall_clock - interval '1 hour') at time zone 'Europe/Warsaw' + interval '1 hour')
$$;

create function access.began_at(entry timesheets) returns timestamptz
language sql immutable set search_path = ''
as $$
  select case when entry.clocked_in_at at time zone 'Europe/Warsaw' = entry.clock_in
    then entry.clocked_in_at else access.moment_of(entry.clock_in) end
$$;

-- Counts whole minutes as the screens show both ends, so that everybody can check them.
create function access.measure_time() returns trigger
language plpgsql set search_path = ''
as $$
declare
  began timestamptz := access.began_at(new);
  ended timestamptz := case when new.clocked_out_at at time zone 'Europe/Warsaw' = new.clock_out
    then new.clocked_out_at else access.moment_of(new.clock_out) end;
begin
  began := date_trunc('minute', began);
  ended := date_trunc('minute', ended);
  if ended < began and (ended + interval '1 hour') at time zone 'Europe/Warsaw' = date_trunc('minute', new.clock_out) then
    ended := ended + interval '1 hour'; -- it was the second of two equal hours
  end if;
  new.worked_minutes := extract(epoch from ended - began) / 60;
  new.total_hours := round(new.worked_minutes / 60.0, 2);
  return new;
end
$$;
-- after keep_time, which comes first by its name
create trigger measure_time before insert or update on timesheets for each row execute function access.measure_time();

-- An entry is worth what its rate is when that is chosen, be it the same one anew.
create function access.price_time() returns trigger
language plpgsql security definer set search_path = ''
as $$
begin
  new.hourly_rate := (select hourly_rate from public.contract_hourly_rates where id = new.hourly_rate_id);
  return new;
end
$$;
create trigger price_time before insert or update of hourly_rate_id on timesheets
  for each row execute function access.price_time();

-- A mistyped rate was put right, and with it what was earned by it since a day. What was paid out of a register has left it.
create function access.correct_time_value() returns trigger
language plpgsql security definer set search_path = ''
as $$
begin
  update public.timesheets set hourly_rate = new.hourly_rate
    where hourly_rate_id = new.id and clock_in >= new.corrected_since and hourly_rate is distinct from new.hourly_rate
      and not exists (select from public.cash_transactions where timesheet_id = timesheets.id);
  return null;
end
$$;
create trigger correct_time_value after update of corrected_since on contract_hourly_rates
  for each row when (new.corrected_since is not null) execute function access.correct_time_value();

create function access.paid_by(person uuid, rate uuid) returns boolean
language sql stable security definer set search_path = ''
as $$
  select rate is null or exists (select from public.contract_hourly_rates where id = rate and user_id = person)
$$;

-- The entries of a branch whose minutes stand in another entry of the same person, too: the time clock refuses nobody.
create function get_time_entered_twice(p_branch_id uuid, p_from date, p_to date) returns table (timesheet_id uuid)
language plpgsql stable security definer set search_path = ''
as $$
begin
  perform access.require((select organization_id from public.branches where id = p_branch_id), 'work_hours', 'view',
    p_branch_id);
  return query
    select found.id from (
      select entry.id, branch_id, clock_in, upper(span) > min(lower(span)) over later
          or lower(span) < max(upper(span)) over earlier as is_twice
      from public.timesheets entry, access.time_of(entry) span
      where organization_id = (select organization_id from public.branches where id = p_branch_id) and clock_in < p_to + 2
        -- one that was typed wrongly may have begun long before
        and (clock_in >= p_from - 2 or worked_minutes > 24 * 60)
        and user_id in (
          select own.user_id from public.timesheets own
          where own.branch_id = p_branch_id and own.clock_in >= p_from and own.clock_in < p_to + 1)
      window earlier as (partition by user_id order by lower(span), entry.id rows between unbounded preceding and 1 preceding),
        later as (partition by user_id order by lower(span), entry.id rows between 1 following and 1 following)
    ) found
    where is_twice and branch_id = p_branch_id and clock_in >= p_from and clock_in < p_to + 1;
end
$$;

grant execute on function get_time_entered_twice to authenticated;
