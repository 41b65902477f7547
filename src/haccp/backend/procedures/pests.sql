-- A page of the visits of pest control, newest first, each with the number of all.
create function get_haccp_ddd_protocols_paginated(
  p_branch_id uuid,
  p_limit integer,
  p_offset integer
) returns table (
  id uuid,
  protocol_date date,
  protocol_type text,
  service_provider text,
  contractor_id uuid, -- or null
  service_provider_license text, -- or null
  technician_name text, -- or null
  areas_covered text[], -- or null
  chemicals_used jsonb,
  methods_used text[], -- or null
  findings text, -- or null
  pests_found jsonb,
  recommendations text, -- or null
  next_service_date date, -- or null
  certificate_number text, -- or null
  certificate_expiry date, -- or null
  cost numeric, -- or null
  notes text, -- or null
  recorded_by uuid, -- or null
  total_count bigint
)
language sql stable set search_path = ''
as $$
  select id, protocol_date, protocol_type, service_provider, contractor_id, service_provider_license, technician_name,
    areas_covered, chemicals_used, methods_used, findings, pests_found, recommendations, next_service_date,
    certificate_number, certificate_expiry, cost, notes, recorded_by, count(*) over ()
  from public.haccp_ddd_protocols
  where branch_id = p_branch_id
  order by protocol_date desc, id
  limit p_limit offset p_offset
$$;

grant execute on function get_haccp_ddd_protocols_paginated to authenticated;
