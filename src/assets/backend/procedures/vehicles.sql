-- A page of the vehicles that the caller may see, by name. The search finds brand, model, plate and kind. p_branch_ids leaves
-- out other branches, but nothing that is assigned to no branch or that the caller drives himself.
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
  total_count integer
)
language sql stable security definer set search_path = ''
as $$
  with reach as materialized (
    select branches, others, me, access.own_vehicles() as own, access.each_word(p_search_query) as words,
      array(
        select driven.vehicle_id from public.employee_vehicles driven
        where driven.user_id = p_assigned_to_user_id and access.is_held(driven.assigned_date, driven.return_date)) as assigned
    from access.reach('vehicles', p_organization_id)
  ),
  found as materialized (
    select vehicle.id, vehicle.search_text
    from reach join public.vehicles vehicle on vehicle.organization_id = p_organization_id
    where (vehicle.id = any (own)
        or (vehicle.branch_id is null or vehicle.branch_id = any (branches)
            and (p_branch_ids is null or vehicle.branch_id = any (p_branch_ids)))
          and (others or vehicle.created_by = me))
      and (p_branch_id is null or vehicle.branch_id = p_branch_id)
      and (coalesce(p_status, 'all') = 'all' or (p_status = 'active') = vehicle.is_active)
      and (p_assigned_to_user_id is null or vehicle.id = any (assigned))
      and vehicle.search_text like all (words)
  ),
  page as (select * from found order by search_text, id limit p_limit offset p_offset)
  select vehicle.id, vehicle.brand, vehicle.model, vehicle.license_plate, vehicle.vehicle_type, vehicle.year, branch.name,
    vehicle.insurance_expiry_date, vehicle.technical_inspection_date, vehicle.is_active, vehicle.status, (
      select said.full_name from public.employee_vehicles driven
      join staff.employments said on said.user_id = driven.user_id and said.organization_id = p_organization_id
      where driven.vehicle_id = vehicle.id and access.is_held(driven.assigned_date, driven.return_date)
      order by is_primary desc, assigned_date desc, driven.id limit 1),
    (select count(*) from found)::integer
  from page join public.vehicles vehicle using (id)
  left join public.branches branch on branch.id = vehicle.branch_id
  order by page.search_text, page.id
$$;

grant execute on function get_organization_vehicles_paginated to authenticated;
