-- Records an absence day by day, or changes one day of it, which may become several. All days are stored, or none and the
-- answer names those on which the employee already has something in the branch. Sent again because no answer came
-- (`p_attempt` is the form's), it stays one absence.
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
  -- two who record the same absence at once wait for each other
  perform pg_advisory_xact_lock(hashtextextended('absences ' || p_user_id, 0));
  select * into changed from public.schedules where id = p_id;
  return query
    select distinct date from public.schedules
    where user_id = p_user_id and branch_id = p_branch_id and organization_id = p_organization_id
      and date between p_date_from and p_date_to
      and id is distinct from p_id and id <> md5(p_attempt::text || date)::uuid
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
    select md5(p_attempt::text || day::date)::uuid, p_organization_id, p_branch_id, p_user_id, p_type, day, '00:00',
      '00:00', 0, p_notes
    from generate_series(p_date_from + (p_id is not null)::integer, p_date_to, interval '1 day') day
    on conflict (id) do update set user_id = excluded.user_id, branch_id = excluded.branch_id,
      schedule_type = excluded.schedule_type, notes = excluded.notes;
end
$$;

grant execute on function save_absence to authenticated;
