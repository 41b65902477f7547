-- A page of the register, newest first, each row with the number of all.
create function get_haccp_thermal_processing_paginated(
  p_branch_id uuid,
  p_limit integer,
  p_offset integer,
  p_date_from timestamptz, -- or null
  p_date_to timestamptz -- or null
) returns table (
  id uuid,
  processing_date timestamptz,
  product_name text,
  product_batch text, -- or null
  process_type text,
  initial_temperature numeric, -- or null
  target_temperature numeric, -- or null
  achieved_temperature numeric,
  core_temperature numeric, -- or null
  processing_time_minutes integer, -- or null
  start_time timestamp, -- or null
  end_time timestamp, -- or null
  temperature_acceptable boolean,
  equipment_used text, -- or null
  corrective_action text, -- or null
  notes text, -- or null
  processed_by uuid, -- or null
  total_count bigint
)
language sql stable set search_path = ''
as $$
  select id, processing_date, product_name, product_batch, process_type, initial_temperature, target_temperature,
    achieved_temperature, core_temperature, processing_time_minutes, start_time, end_time, temperature_acceptable,
    equipment_used, corrective_action, notes, processed_by, count(*) over ()
  from public.haccp_thermal_processing
  where branch_id = p_branch_id
    and processing_date between coalesce(p_date_from, '-infinity') and coalesce(p_date_to, 'infinity')
  order by processing_date desc, id
  limit p_limit offset p_offset
$$;

grant execute on function get_haccp_thermal_processing_paginated to authenticated;
