-- A page of the register, newest first, each row with the number of all.
create function get_haccp_cooling_records_paginated(
  p_branch_id uuid,
  p_limit integer,
  p_offset integer,
  p_date_from timestamptz, -- or null
  p_date_to timestamptz -- or null
) returns table (
  id uuid,
  cooling_date timestamptz,
  product_name text,
  product_batch text, -- or null
  initial_temperature numeric,
  target_temperature numeric, -- or null
  final_temperature numeric, -- or null
  start_time timestamp,
  end_time timestamp, -- or null
  cooling_method text,
  time_to_cool_minutes integer, -- or null
  max_cooling_time_minutes integer, -- or null
  cooling_acceptable boolean,
  intermediate_readings jsonb,
  corrective_action text, -- or null
  notes text, -- or null
  cooled_by uuid, -- or null
  total_count bigint
)
language sql stable set search_path = ''
as $$
  select id, cooling_date, product_name, product_batch, initial_temperature, target_temperature, final_temperature,
    start_time, end_time, cooling_method, time_to_cool_minutes, max_cooling_time_minutes, cooling_acceptable,
    intermediate_readings, corrective_action, notes, cooled_by, count(*) over ()
  from public.haccp_cooling_records
  where branch_id = p_branch_id
    and cooling_date between coalesce(p_date_from, '-infinity') and coalesce(p_date_to, 'infinity')
  order by cooling_date desc, id
  limit p_limit offset p_offset
$$;

grant execute on function get_haccp_cooling_records_paginated to authenticated;
