-- The entry of an absence's day, counted from its first one: the same each time that a form sends it.
create function access.absence_entry(attempt uuid, place integer) returns uuid
language sql immutable set search_path = ''
as $$ select md5(attempt::text || place)::uuid $$;

-- Takes back what the caller's form has stored before, when no answer came.
create function access.undo_absence(attempt uuid) returns void
language plpgsql security definer set search_path = ''
as $$
begin
  if exists (select from public.schedules
    where id in (access.absence_entry(attempt, 0), access.absence_entry(attempt, 1)))
  then
    delete from public.schedules
      where id = any (array(select access.absence_entry(attempt, place) from generate_series(0, 3660) place))
        and created_by = access.uid() and created_at > now() - interval '1 day';
  end if;
end
$$;

-- Records an absence day by day, or changes one day of it, which may become several. All days are stored, or none and the
-- answer names those on which the employee already has something in the branch. Sent again because no answer came
-- (`p_attempt` is the form's), it stays one absence, with the days that it has now.
create function save_absence(
  p_id uuid, -- or null
  p_attempt uuid,
  p_organization_id uuid,
  p_branch_id uuid,
  p_user_id uuid,
  p_type text,
  p_date_from date,
  p_date_to date,
  p_notes text -- or null
) returns table (taken date)
language plpgsql set search_path = ''
as $$
#variable_conflict use_column
declare
  changed public.schedules;
begin
  -- a year that was mistyped would fill the schedule
  if p_date_to not between p_date_from and p_date_from + 3660 then
    raise exception 'Nieobecność może trwać najwyżej dziesięć lat. Sprawdź daty.' using errcode = '22008';
  end if;
  -- two who record the same absence at once wait for each other
  perform pg_advisory_xact_lock(hashtextextended('absences ' || p_user_id, 0));
  perform access.undo_absence(p_attempt);
  select * into changed from public.schedules where id = p_id;
  return query
    select distinct date from public.schedules
    where user_id = p_user_id and branch_id = p_branch_id and organization_id = p_organization_id
      and date between p_date_from and p_date_to
      and id is distinct from p_id
      -- what stands beside the changed day already does not keep anybody from correcting it
      and (changed.date, changed.user_id, changed.branch_id) is distinct from (date, user_id, branch_id)
    order by date;
  if found then return; end if;

  if p_id is not null then
    update public.schedules set user_id = p_user_id, branch_id = p_branch_id, date = p_date_from, schedule_type = p_type,
        start_time = '00:00', end_time = '00:00', break_minutes = 0, notes = p_notes
      where id = p_id and organization_id = p_organization_id;
    if not found then
      raise exception 'Brak uprawnień do edycji lub wpis nie istnieje.' using errcode = '42501';
    end if;
  end if;
  insert into public.schedules (id, organization_id, branch_id, user_id, schedule_type, date, start_time, end_time,
      break_minutes, notes)
    select access.absence_entry(p_attempt, place), p_organization_id, p_branch_id, p_user_id, p_type,
      p_date_from + place, '00:00', '00:00', 0, p_notes
    from generate_series((p_id is not null)::integer, p_date_to - p_date_from) place;
end
$$;

grant execute on function save_absence to authenticated;
