-- What a branch has entered in its registers today and what waits for somebody, in one answer. Alerts, corrective actions
-- and documents are the whole organisation's.
create function get_haccp_dashboard_stats(p_branch_id uuid) returns table (
  readings_today integer,
  temperature_alerts integer,
  deliveries_today integer,
  deliveries_rejected integer,
  cleanliness_today integer,
  thermal_today integer,
  cooling_today integer,
  waste_week_kg numeric,
  alerts_unread integer,
  alerts_critical integer,
  corrective_actions_open integer,
  next_ddd date, -- or null
  expiring_documents integer
)
language plpgsql stable set search_path = ''
as $$
declare
  today date := (now() at time zone 'Europe/Warsaw')::date;
  day_start timestamptz := today::timestamp at time zone 'Europe/Warsaw';
  day_end timestamptz := (today + 1)::timestamp at time zone 'Europe/Warsaw';
  organization uuid := (select organization_id from public.branches where id = p_branch_id);
begin
  select count(*) into readings_today from public.haccp_temperature_readings
    where branch_id = p_branch_id and reading_time >= day_start and reading_time < day_end;
  select count(*) into temperature_alerts from public.haccp_temperature_readings
    where organization_id = organization and branch_id = p_branch_id and is_alert and not alert_acknowledged;
  select count(*), count(*) filter (where overall_status = 'rejected') into deliveries_today, deliveries_rejected
    from public.haccp_delivery_controls
    where branch_id = p_branch_id and delivery_date >= day_start and delivery_date < day_end;
  select count(*) into cleanliness_today from public.haccp_cleanliness_records
    where branch_id = p_branch_id and cleaning_date >= day_start and cleaning_date < day_end;
  select count(*) into thermal_today from public.haccp_thermal_processing
    where branch_id = p_branch_id and processing_date >= day_start and processing_date < day_end;
  select count(*) into cooling_today from public.haccp_cooling_records
    where branch_id = p_branch_id and cooling_date >= day_start and cooling_date < day_end;
  -- a piece, a portion or a litre is taken for half a kilogram
  select round(coalesce(sum(quantity * case unit when 'kg' then 1 when 'g' then 0.001 when 'ml' then 0.0005 else 0.5 end), 0), 1)
    into waste_week_kg from public.haccp_waste_records
    where branch_id = p_branch_id and record_date >= now() - interval '7 days';
  select count(*), count(*) filter (where severity = 'critical') into alerts_unread, alerts_critical
    from public.haccp_alerts where organization_id = organization and not is_read;
  select count(*) into corrective_actions_open from public.haccp_corrective_actions
    where organization_id = organization and status in ('open', 'in_progress');
  select min(next_service_date) into next_ddd from public.haccp_ddd_protocols
    where branch_id = p_branch_id and next_service_date >= today;
  -- what has run out needs renewing most of all
  select count(*) into expiring_documents from public.haccp_documents
    where organization_id = organization and is_active and valid_to <= today + 30;
  return next;
end
$$;

grant execute on function get_haccp_dashboard_stats to authenticated;
