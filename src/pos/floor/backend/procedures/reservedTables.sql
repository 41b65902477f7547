-- The bookings whose guests are expected now: whoever sat down at their table would hardly be gone in time.
create function access.expected_bookings() returns table (table_id uuid, booking uuid)
language sql stable set search_path = ''
as $$
  select distinct on (kept.table_id) kept.table_id, kept.id as booking
  from public.pos_table_reservations kept, (select now() at time zone 'Europe/Warsaw' as clock) warsaw
  where status in ('pending', 'confirmed') and reservation_date between clock::date - 1 and clock::date + 1
    and clock >= reservation_date + reservation_time - interval '90 minutes'
    and clock < reservation_date + reservation_time + make_interval(mins => duration_minutes)
  order by kept.table_id, reservation_date, reservation_time
$$;

-- Keeps free tables for the guests who are expected, and gives back those whose guests are no longer.
create function access.keep_tables(concerned uuid[] default null) returns void
language plpgsql security definer set search_path = ''
as $$
begin
  update public.pos_tables place set status = 'reserved', reserved_for = booking, updated_at = now()
    from access.expected_bookings() expected
    where place.id = expected.table_id and (concerned is null or place.id = any (concerned))
      and status in ('free', 'reserved') and current_order_id is null and reserved_for is distinct from booking;
  update public.pos_tables place set status = 'free', reserved_for = null, updated_at = now()
    where status = 'reserved' and (concerned is null or id = any (concerned))
      and not exists (select from access.expected_bookings() expected where expected.table_id = place.id);
end
$$;

-- Guests who are led to their table sit there, whether they have ordered or not. When they leave without an order, nothing else
-- gives the table back.
create function access.follow_booking() returns trigger
language plpgsql security definer set search_path = ''
as $$
begin
  if tg_op = 'UPDATE' and old.status = 'seated' and (new.status <> 'seated' or new.table_id is distinct from old.table_id) then
    update public.pos_tables set status = 'free', updated_at = now()
      where id = old.table_id and status = 'occupied' and current_order_id is null;
  end if;
  if new.status = 'seated' and (tg_op = 'INSERT' or old.status <> 'seated' or new.table_id is distinct from old.table_id) then
    update public.pos_tables set status = 'occupied', updated_at = now()
      where id = new.table_id and status in ('free', 'reserved', 'dirty') and current_order_id is null;
  end if;
  -- whoever gave the table away meant the hour that it had then
  if tg_op = 'UPDATE' and (new.reservation_date, new.reservation_time) <> (old.reservation_date, old.reservation_time) then
    update public.pos_tables set reserved_for = null where id = new.table_id and reserved_for = new.id and status <> 'reserved';
  end if;
  perform access.keep_tables(array[new.table_id, case when tg_op = 'UPDATE' then old.table_id end]);
  return null;
end
$$;
create trigger follow_booking after insert or update of status, table_id, reservation_date, reservation_time, duration_minutes
  on pos_table_reservations for each row execute function access.follow_booking();

-- For each table of a branch the next booking; guests who are late are still expected.
create function get_coming_reservations(p_branch_id uuid) returns setof pos_table_reservations
language sql stable set search_path = ''
as $$
  select distinct on (booking.table_id) booking.*
  from public.pos_table_reservations booking, date_trunc('second', now() at time zone 'Europe/Warsaw') clock
  where booking.branch_id = p_branch_id and booking.status in ('pending', 'confirmed', 'seated')
    and reservation_date >= clock::date - 1
    and reservation_date + reservation_time
      + make_interval(mins => case when status = 'seated' then 0 else duration_minutes end) >= clock
  order by booking.table_id, reservation_date, reservation_time
$$;
grant execute on function get_coming_reservations to authenticated;
