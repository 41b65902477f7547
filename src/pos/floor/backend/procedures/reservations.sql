-- Whether another reservation than this one holds the table for a part of that time; also past midnight.
create function check_reservation_overlap(
  p_table_id uuid, p_reservation_date date, p_reservation_time time, p_duration_minutes integer,
  p_exclude_id uuid default null
) returns boolean
language sql stable set search_path = ''
as $$
  select exists (
    select from public.pos_table_reservations
    where table_id = p_table_id
      and id is distinct from p_exclude_id
      and status in ('pending', 'confirmed', 'seated')
      and reservation_date between p_reservation_date - 1 and p_reservation_date + 1
      and (reservation_date + reservation_time, make_interval(mins => duration_minutes))
        overlaps (p_reservation_date + p_reservation_time, make_interval(mins => p_duration_minutes)))
$$;
grant execute on function check_reservation_overlap to authenticated;

create function access.guard_reservation() returns trigger
language plpgsql security definer set search_path = ''
as $$
begin
  -- on a shared till it is its cashier who books
  if tg_op = 'INSERT' then
    new.created_by := coalesce(access.cashier(), new.created_by);
  end if;
  -- somebody else was quicker: what he has settled stays so
  if tg_op = 'UPDATE' and new.status <> old.status and not (case old.status
    when 'pending' then new.status in ('confirmed', 'seated', 'cancelled', 'no_show')
    when 'confirmed' then new.status in ('seated', 'cancelled', 'no_show')
    when 'seated' then new.status = 'completed'
    else false end)
  then
    raise exception 'ktoś już zmienił stan tej rezerwacji';
  end if;
  if new.table_id is null or new.status not in ('pending', 'confirmed', 'seated') then
    return new;
  end if;
  -- two people who book the table at once wait for each other here
  perform from public.pos_tables where id = new.table_id and branch_id = new.branch_id for update;
  if not found then
    perform access.refuse('table_id belongs to another branch');
  end if;
  if public.check_reservation_overlap(
    new.table_id, new.reservation_date, new.reservation_time, new.duration_minutes, new.id)
  then
    raise exception 'Rezerwacja koliduje z inną rezerwacją na ten stolik';
  end if;
  return new;
end
$$;
create trigger guard before insert or update on pos_table_reservations
  for each row execute function access.guard_reservation();
