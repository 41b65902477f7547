-- A page of the organisation's audits, newest first, each with the number of all that pass the filter.
create function get_haccp_audits_paginated(
  p_organization_id uuid,
  p_limit integer,
  p_offset integer,
  p_audit_type text -- or null
) returns table (
  id uuid,
  audit_type text,
  auditor_name text,
  auditor_organization text, -- or null
  areas_audited text[], -- or null
  overall_score integer, -- or null
  overall_result text,
  recommendations text[], -- or null
  corrective_actions_required boolean,
  corrective_actions_deadline date, -- or null
  follow_up_date date, -- or null
  notes text, -- or null
  recorded_by uuid, -- or null
  audit_date timestamptz,
  total_count bigint
)
language sql stable set search_path = ''
as $$
  select id, audit_type, auditor_name, auditor_organization, areas_audited, overall_score, overall_result,
    recommendations, corrective_actions_required, corrective_actions_deadline, follow_up_date, notes, recorded_by,
    audit_date, count(*) over ()
  from public.haccp_audits
  where organization_id = p_organization_id and (p_audit_type is null or audit_type = p_audit_type)
  order by audit_date desc, id
  limit p_limit offset p_offset
$$;
grant execute on function get_haccp_audits_paginated to authenticated;
