-- On the clock; a shift that ends before it starts runs past midnight.
create function access.end_of_shift(day date, start_time time, end_time time) returns timestamp
language sql immutable set search_path = ''
as $$ select day + end_time + case when end_time <= start_time then interval '1 day' else interval '0' end $$;

-- Puts the shifts of the generator in place of those that it made before for these days, and gives the number of these.
-- What people entered or changed themselves stays. A shift that begins after the last midnight lies on the day after the range.
create function regenerate_branch_schedule(
  p_org uuid,
  p_branch uuid,
  p_month_start date,
  p_month_end date,
  p_notes text, -- or null
  p_rows jsonb
) returns integer
language plpgsql security definer set search_path = ''
as $$
declare
  removed integer;
begin
  perform access.require(p_org, 'schedules', 'schedules_can_use_autogenerator', p_branch);
  perform access.take_turn(p_branch);
  if exists (
    select from jsonb_to_recordset(p_rows) planned (user_id uuid, date date)
    where planned.date is null or planned.date not between p_month_start and p_month_end + 1)
  then
    raise exception using errcode = '22008', message = 'Zmiana leży poza okresem, na który powstał grafik';
  end if;
  if exists (
    select from jsonb_to_recordset(p_rows) planned (user_id uuid)
    where not exists (
      select from public.employee_branches works
      join public.organization_members member using (user_id, organization_id)
      where works.branch_id = p_branch and works.user_id = planned.user_id))
  then
    raise exception using errcode = '23503', message = 'Ktoś z grafiku nie pracuje już w tym lokalu. Przelicz ponownie';
  end if;

  delete from public.schedules
    where organization_id = p_org and branch_id = p_branch
      and least(date, generated_until) between p_month_start and p_month_end and generated_until is not null;
  get diagnostics removed = row_count;
  if exists (
    select from jsonb_to_recordset(p_rows) planned (user_id uuid, date date, start_time time, end_time time)
    join public.schedules kept using (user_id)
    where kept.organization_id = p_org and kept.date between planned.date - 1 and planned.date + 1
      and kept.start_time <> kept.end_time
      and (planned.date + planned.start_time, access.end_of_shift(planned.date, planned.start_time, planned.end_time))
        overlaps (kept.date + kept.start_time, access.end_of_shift(kept.date, kept.start_time, kept.end_time)))
  then
    raise exception 'Ktoś zmienił grafik po tym podglądzie. Przelicz ponownie';
  end if;
  insert into public.schedules
      (organization_id, branch_id, user_id, date, start_time, end_time, break_minutes, notes, generated_until)
    select p_org, p_branch, user_id, date, start_time, end_time, coalesce(break_minutes, 0), p_notes, p_month_end
    from jsonb_populate_recordset(null::public.schedules, p_rows);
  return removed;
end
$$;

grant execute on function regenerate_branch_schedule to authenticated;
