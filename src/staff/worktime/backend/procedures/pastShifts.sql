-- Where the organisation wants it so, nobody writes the shifts of days that are over. Absences may be entered afterwards, and
-- a month may be cleared as a whole.
create function access.keep_past_shifts() returns trigger
language plpgsql security definer set search_path = ''
as $$
begin
  if least(old.date, new.date) < (now() at time zone 'Europe/Warsaw')::date and exists (
    select from public.employee_field_config
    where organization_id = new.organization_id and field_name = 'block_past_schedule_changes' and is_visible)
  then
    raise exception 'Nie można zmieniać grafiku za minione dni' using errcode = '23514';
  end if;
  return null;
end
$$;
create trigger keep_past_shifts after insert or update on schedules
  for each row when (current_user = 'authenticated' and new.schedule_type = 'work')
  execute function access.keep_past_shifts();
