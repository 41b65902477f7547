create function reorder_pos_floor_plans(p_floor_plans jsonb, p_organization_id uuid) returns void
language plpgsql security definer set search_path = ''
as $$
begin
  perform access.require(p_organization_id, 'pos', 'pos_can_manage_tables', branch_id) from (
    select distinct branch_id from public.pos_floor_plans
    join jsonb_to_recordset(p_floor_plans) wanted (id uuid) using (id) where organization_id = p_organization_id) concerned;
  update public.pos_floor_plans plan set display_order = wanted.display_order
    from jsonb_to_recordset(p_floor_plans) wanted (id uuid, display_order integer)
    where plan.id = wanted.id and organization_id = p_organization_id;
end
$$;

create function reorder_pos_tables(p_tables jsonb, p_organization_id uuid) returns void
language plpgsql security definer set search_path = ''
as $$
begin
  perform access.require(p_organization_id, 'pos', 'pos_can_manage_tables', branch_id) from (
    select distinct branch_id from public.pos_tables
    join jsonb_to_recordset(p_tables) wanted (id uuid) using (id) where organization_id = p_organization_id) concerned;
  update public.pos_tables placed
    set position_x = greatest(wanted.position_x, 0), position_y = greatest(wanted.position_y, 0), updated_at = now()
    from jsonb_to_recordset(p_tables) wanted (id uuid, position_x integer, position_y integer)
    where placed.id = wanted.id and organization_id = p_organization_id;
end
$$;

-- Only its table leads to an open bill.
create function access.keep_served_tables() returns trigger
language plpgsql set search_path = ''
as $$
begin
  if exists (
    select from public.pos_tables
    where current_order_id is not null and old.id in (id, floor_plan_id))
  then
    raise exception 'Siedzą tam goście. Najpierw zamknij ich rachunek.';
  end if;
  return old;
end
$$;
create trigger keep_served before delete on pos_tables
  for each row when (current_user = 'authenticated') execute function access.keep_served_tables();
create trigger keep_served before delete on pos_floor_plans
  for each row when (current_user = 'authenticated') execute function access.keep_served_tables();

grant execute on function reorder_pos_floor_plans, reorder_pos_tables to authenticated;
