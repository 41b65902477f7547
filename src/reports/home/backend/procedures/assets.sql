-- What is out of order in the branches that the dashboard shows the caller.
create function get_equipment_status(p_organization_id uuid) returns table (broken integer, in_repair integer, issues integer)
language plpgsql stable set search_path = ''
as $$
declare
  branches uuid[] := access.dashboard_branches(p_organization_id);
  own uuid[] := access.own_equipment();
  -- whoever may open the module is told of what he finds there, everybody else of his branches; null without the module
  listed record;
begin
  perform access.require(p_organization_id, 'dashboard', 'dashboard_show_equipment');
  select reach.branches, others, me into listed from access.reach('equipment', p_organization_id) reach;
  return query
    with thing as materialized (
      select id, status from public.equipment
      where organization_id = p_organization_id and status not in ('sprzedany', 'zniszczony')
        and (branches is null or branch_id = any (branches))
        and (listed.me is null or id = any (own)
          or (branch_id is null or branch_id = any (listed.branches)) and (listed.others or created_by = listed.me)))
    select (select count(*)::integer from thing where status <> 'dobry') as broken,
      (select count(*)::integer from public.equipment_repairs repair join thing on thing.id = equipment_id
        where repair.organization_id = p_organization_id and repair.status in ('w_naprawie', 'w_trakcie_diagnozy'))
          as in_repair,
      (select count(*)::integer from public.facility_issues
        where organization_id = p_organization_id and status in ('reported', 'in_progress')
          and (branches is null or branch_id = any (branches))
          and (listed.me is null or branch_id = any (listed.branches) and (listed.others or reported_by = listed.me)))
          as issues;
end
$$;

-- Insurances and technical inspections that end within two weeks or have ended.
create function get_vehicle_alerts(p_organization_id uuid) returns table (
  vehicle_id uuid,
  name text,
  kind text,
  day date,
  days_left integer
)
language plpgsql stable set search_path = ''
as $$
#variable_conflict use_column
declare
  scope text := access.dashboard_scope(p_organization_id, 'dashboard_vehicle_alerts_scope');
  branches uuid[] := access.dashboard_branches(p_organization_id);
  today date := now() at time zone 'Europe/Warsaw';
begin
  return query
    select vehicle.id, concat_ws(' ', brand, model, '(' || nullif(license_plate, '') || ')') as name, kind, day, day - today
    from public.vehicles vehicle
    cross join lateral (values
      ('insurance', insurance_expiry_date, 1), ('inspection', technical_inspection_date, 2)) due (kind, day, place)
    where organization_id = p_organization_id and is_active and sale_date is null and day <= today + 14 and case scope
      when 'own' then vehicle.id = any ((select access.vehicles_once_driven())::uuid[])
      when 'assigned' then branches is null or branch_id = any (branches) or branch_id is null and branches <> '{}'
      else true end
    order by day, brand, model, vehicle.id, place;
end
$$;

grant execute on function get_equipment_status, get_vehicle_alerts to authenticated;
