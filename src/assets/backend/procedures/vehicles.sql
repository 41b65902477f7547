-- A page of the vehicles that the caller may see: those in use whose insurance or inspection ends within two weeks or has ended stand
-- first, then the others by name. The search finds brand, model, plate, kind and whoever drives it. p_branch_ids leaves out other
-- branches, but nothing that is assigned to no branch or that the caller drives himself.
create function get_organization_vehicles_paginated(
  p_organization_id uuid,
  p_limit integer default 20,
  p_offset integer default 0,
  p_branch_id uuid default null,
  p_branch_ids uuid[] default null,
  p_status text default 'all',
  p_search_query text default null,
  p_assigned_to_user_id uuid default null
) returns table (
  vehicle_id uuid,
  brand text,
  model text,
  license_plate text, -- or null
  vehicle_type text, -- or null
  year integer, -- or null
  branch_name text, -- or null
  insurance_expiry_date date, -- or null
  technical_inspection_date date, -- or null
  is_active boolean,
  status text,
  driver_name text, -- or null
  is_due boolean,
  total_count integer,
  due_count integer
)
language sql stable security definer set search_path = ''
as $$
  with reach as materialized (
    select branches, others, me, access.own_vehicles() as own, access.each_word(p_search_query) as words,
      access.warsaw_today() as today
    from access.reach('vehicles', p_organization_id)
  ),
  driven as materialized (
    select used.vehicle_id, used.user_id, coalesce(nullif(said.full_name, ''), person.email) as name,
      row_number() over (partition by used.vehicle_id order by is_primary desc, assigned_date desc, used.id) as place
    from reach join public.employee_vehicles used on used.organization_id = p_organization_id
      and coalesce(used.return_date, 'infinity') > today and used.assigned_date <= today
    join staff.people person on person.id = used.user_id
    left join staff.employments said on said.user_id = used.user_id and said.organization_id = p_organization_id
  ),
  drivers as materialized (select vehicle_id, name, access.searchable(name) as said from driven where place = 1),
  found as materialized (
    select vehicle.id, vehicle.search_text, drivers.name, case
      when vehicle.status = 'aktywny' and least(vehicle.insurance_expiry_date, vehicle.technical_inspection_date) <= today + 14
        then least(vehicle.insurance_expiry_date, vehicle.technical_inspection_date) end as due
    from reach join public.vehicles vehicle on vehicle.organization_id = p_organization_id
    left join drivers on drivers.vehicle_id = vehicle.id
    where (vehicle.id = any (own)
        or (vehicle.branch_id is null or vehicle.branch_id = any (branches)
            and (p_branch_ids is null or vehicle.branch_id = any (p_branch_ids)))
          and (others or vehicle.created_by = me))
      and (p_branch_id is null or vehicle.branch_id = p_branch_id)
      and (coalesce(p_status, 'all') = 'all' or (p_status = 'active') = (vehicle.status = 'aktywny'))
      and (p_assigned_to_user_id is null
        or vehicle.id in (select driven.vehicle_id from driven where driven.user_id = p_assigned_to_user_id))
      and (p_search_query is null or vehicle.search_text || ' ' || coalesce(drivers.said, '') like all (words))
  ),
  page as (select * from found order by due, search_text, id limit p_limit offset p_offset)
  select vehicle.id, vehicle.brand, vehicle.model, vehicle.license_plate, vehicle.vehicle_type, vehicle.year,
    branch.name as branch_name,
    vehicle.insurance_expiry_date, vehicle.technical_inspection_date, vehicle.is_active, vehicle.status,
    page.name as driver_name,
    page.due is not null as is_due, (select count(*) from found)::integer as total_count,
    (select count(due) from found)::integer as due_count
  from page join public.vehicles vehicle using (id)
  left join public.branches branch on branch.id = vehicle.branch_id
  order by page.due, page.search_text, page.id
$$;

-- What a vehicle has cost, by kind, the kind of the newest cost first.
create function get_vehicle_costs(p_vehicle_id uuid) returns table (kind text, expense_count integer, total numeric)
language sql stable set search_path = ''
as $$
  select coalesce(expense_vehicle_type, 'inne'), count(*)::integer, sum(amount_gross)
  from public.expenses where vehicle_id = p_vehicle_id
  group by 1 order by max(expense_date) desc, 1
$$;

grant execute on function get_organization_vehicles_paginated, get_vehicle_costs to authenticated;
