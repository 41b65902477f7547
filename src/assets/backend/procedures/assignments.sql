-- The time of each who had a piece ends where that of the next begins, whenever that was entered, unless he returned it before.
create function access.arrange_assignments(thing_id uuid) returns void
language sql set search_path = ''
as $$
  update public.equipment_assignments held set return_date = ended
    from (
      select id, least(returned_on, lead(assigned_date) over (order by assigned_date, created_at, id)) as ended
      from public.equipment_assignments where equipment_id = thing_id) listed
    where held.id = listed.id and return_date is distinct from ended
$$;

-- Hands a piece to somebody, corrects that, or enters the return. p_id is the screen's: sent again, it is the same hand-over.
-- p_changes names what somebody changed: {user_id, assigned_date, return_date or null, notes}.
create function save_equipment_assignment(p_id uuid, p_equipment_id uuid, p_changes jsonb) returns void
language plpgsql security definer set search_path = ''
as $$
declare
  thing public.equipment := access.take_equipment(p_equipment_id, 'edit');
  known public.equipment_assignments;
  said public.equipment_assignments;
begin
  select * into known from public.equipment_assignments where id = p_id;
  if known.equipment_id <> p_equipment_id then
    perform access.refuse();
  end if;
  said := jsonb_populate_record(known, (
    select coalesce(jsonb_object_agg(key, value), '{}') from jsonb_each(p_changes)
    where key = any ('{user_id,assigned_date,return_date,notes}')));
  if said.user_id is distinct from known.user_id and not exists (
    select from staff.employments where user_id = said.user_id and organization_id = thing.organization_id)
  then
    perform access.refuse();
  end if;
  if p_changes ? 'return_date' then
    said.returned_on := said.return_date;
  end if;
  if said.returned_on < said.assigned_date then
    raise exception 'Data zwrotu jest wcześniejsza niż data wydania.' using errcode = '23514';
  end if;
  insert into public.equipment_assignments (id, equipment_id, user_id, assigned_date, returned_on, notes)
    values (p_id, p_equipment_id, said.user_id, said.assigned_date, said.returned_on, said.notes)
    on conflict (id) do update set user_id = excluded.user_id, assigned_date = excluded.assigned_date,
      returned_on = excluded.returned_on, notes = excluded.notes, created_by = access.uid();
  perform access.arrange_assignments(p_equipment_id);
end
$$;

create function delete_equipment_assignment(p_id uuid) returns void
language plpgsql security definer set search_path = ''
as $$
declare
  thing_id uuid := (select equipment_id from public.equipment_assignments where id = p_id);
begin
  if thing_id is not null then
    perform access.take_equipment(thing_id, 'edit');
    delete from public.equipment_assignments where id = p_id;
    perform access.arrange_assignments(thing_id);
  end if;
end
$$;

-- Hands a vehicle to somebody from that day on: the time of its driver until then ends, and that of the new one ends where the
-- next one has it already. Others who share the vehicle keep it.
create function hand_over_vehicle(p_vehicle_id uuid, p_user_id uuid, p_assigned_date date) returns void
language plpgsql security definer set search_path = ''
as $$
declare
  vehicle public.vehicles := access.take_vehicle(p_vehicle_id);
  former public.employee_vehicles;
  next_day date;
begin
  if not exists (select from staff.employments where user_id = p_user_id and organization_id = vehicle.organization_id) then
    perform access.refuse();
  end if;
  select * into former from public.employee_vehicles
    where vehicle_id = p_vehicle_id and assigned_date <= p_assigned_date and coalesce(return_date > p_assigned_date, true)
    order by is_primary desc, assigned_date desc, id limit 1;
  if former.user_id = p_user_id then
    return;
  end if;
  update public.employee_vehicles set return_date = p_assigned_date where id = former.id;
  next_day := (
    select min(assigned_date) from public.employee_vehicles
    where vehicle_id = p_vehicle_id and assigned_date > p_assigned_date
      -- the mark goes from whoever drives another vehicle by now
      and (is_primary or assigned_date = former.return_date));
  -- whoever shares it and now becomes its driver has it once
  update public.employee_vehicles set return_date = p_assigned_date
    where vehicle_id = p_vehicle_id and user_id = p_user_id and return_date is null and assigned_date <= p_assigned_date;
  insert into public.employee_vehicles (vehicle_id, user_id, assigned_date, return_date, is_primary)
    values (p_vehicle_id, p_user_id, p_assigned_date, next_day, coalesce(next_day > access.warsaw_today(), true));
end
$$;

-- The driver gives the vehicle back today. A hand-over that is still to come is called off, and whoever has the vehicle until then
-- keeps it.
create function end_vehicle_assignment(p_id uuid) returns void
language plpgsql security definer set search_path = ''
as $$
declare
  ended public.employee_vehicles;
  today date := access.warsaw_today();
begin
  select * into ended from public.employee_vehicles where id = p_id;
  if ended.id is null then
    return;
  end if;
  perform access.take_vehicle(ended.vehicle_id);
  delete from public.employee_vehicles where id = p_id and assigned_date > today returning * into ended;
  if found then
    update public.employee_vehicles set return_date = ended.return_date
      where vehicle_id = ended.vehicle_id and return_date = ended.assigned_date;
  else
    update public.employee_vehicles set return_date = today where id = p_id and coalesce(return_date > today, true);
  end if;
end
$$;

create function access.may_edit(vehicle public.vehicles) returns boolean
language sql stable set search_path = ''
as $$
  select coalesce(vehicle.organization_id = any (access.orgs_with('vehicles', 'edit'))
    and (vehicle.branch_id is null or vehicle.branch_id = any (access.branches('vehicles')))
    and (vehicle.created_by = access.me() or vehicle.id = any (access.own_vehicles())
      or vehicle.organization_id = any (access.orgs_with_others('vehicles'))), false)
$$;

-- Alerts and colleagues' profiles also lead to vehicles that the caller only looks at.
create function may_edit_vehicle(p_vehicle_id uuid) returns boolean
language sql stable security definer set search_path = ''
as $$ select coalesce((select access.may_edit(vehicle) from public.vehicles vehicle where id = p_vehicle_id), false) $$;

create function access.take_vehicle(vehicle_id uuid) returns public.vehicles
language plpgsql set search_path = ''
as $$
declare
  vehicle public.vehicles;
begin
  select * into vehicle from public.vehicles where id = vehicle_id for no key update;
  if access.may_edit(vehicle) then
    return vehicle;
  end if;
  perform access.refuse();
end
$$;

grant execute on function save_equipment_assignment, delete_equipment_assignment, hand_over_vehicle,
  end_vehicle_assignment, may_edit_vehicle to authenticated;
