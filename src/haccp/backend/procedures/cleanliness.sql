-- A page of the register, newest first, each row with the number of all.
create function get_haccp_cleanliness_records_paginated(
  p_branch_id uuid,
  p_limit integer,
  p_offset integer,
  p_date_from timestamptz, -- or null
  p_date_to timestamptz -- or null
) returns table (
  id uuid,
  cleaning_date timestamptz,
  area_id uuid, -- or null
  area_name text,
  cleaning_type text,
  checklist_completed jsonb,
  chemicals_used jsonb,
  equipment_cleaned text[], -- or null
  surfaces_cleaned text[], -- or null
  staff_hygiene_check boolean,
  hand_washing_check boolean,
  uniform_check boolean,
  overall_status text,
  corrective_actions text, -- or null
  notes text, -- or null
  performed_by uuid, -- or null
  total_count bigint
)
language sql stable set search_path = ''
as $$
  select id, cleaning_date, area_id, area_name, cleaning_type, checklist_completed, chemicals_used, equipment_cleaned,
    surfaces_cleaned, staff_hygiene_check, hand_washing_check, uniform_check, overall_status, corrective_actions,
    notes, performed_by, count(*) over ()
  from public.haccp_cleanliness_records
  where branch_id = p_branch_id
    and cleaning_date between coalesce(p_date_from, '-infinity') and coalesce(p_date_to, 'infinity')
  order by cleaning_date desc, id
  limit p_limit offset p_offset
$$;

grant execute on function get_haccp_cleanliness_records_paginated to authenticated;
