-- Changes a night shift that is stored as two halves and makes it one row. Either all of it happens or nothing.
create function save_night_shift(
  p_first uuid,
  p_second uuid,
  p_branch_id uuid,
  p_user_id uuid,
  p_date date,
  p_start_time time,
  p_end_time time,
  p_notes text -- or null
) returns void
language plpgsql set search_path = ''
as $$
declare
  second_break integer;
begin
  if not exists (select from public.schedules where id = p_first) then
    raise exception 'the shift is gone' using errcode = 'P0002';
  end if;
  -- somebody may have joined the halves meanwhile
  select break_minutes into second_break from public.schedules where id = p_second;
  if found then
    delete from public.schedules where id = p_second;
    if not found then
      raise exception 'Brak uprawnień do zwinięcia zmiany nocnej (wymagane usuwanie wpisów grafiku)';
    end if;
  end if;
  update public.schedules set branch_id = p_branch_id, user_id = p_user_id, date = p_date, start_time = p_start_time,
      end_time = p_end_time, notes = p_notes, linked_schedule_id = null,
      break_minutes = break_minutes + coalesce(second_break, 0)
    where id = p_first;
  if not found then
    raise exception 'Brak uprawnień do edycji wpisu';
  end if;
end
$$;

grant execute on function save_night_shift to authenticated;
