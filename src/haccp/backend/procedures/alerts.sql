-- A page of the organisation's alerts, newest first, each with the number of all that pass the filter.
create function get_haccp_alerts_paginated(
  p_organization_id uuid,
  p_limit integer,
  p_offset integer,
  p_filter text -- all, unread or unresolved
) returns table (
  id uuid,
  alert_type text,
  severity text,
  title text,
  message text, -- or null
  branch_name text, -- or null
  is_read boolean,
  is_resolved boolean,
  resolved_at timestamptz, -- or null
  resolution_notes text, -- or null
  created_at timestamptz,
  total_count bigint
)
language sql stable set search_path = ''
as $$
  with passing as not materialized (
    select * from public.haccp_alerts
    where organization_id = p_organization_id
      and (p_filter <> 'unread' or not is_read) and (p_filter <> 'unresolved' or not is_resolved)
  )
  select id, alert_type, severity, title, message,
    (select name from public.branches where branches.id = branch_id) as branch_name,
    is_read, is_resolved, resolved_at, resolution_notes, created_at,
    (select count(*) from passing)
  from passing
  order by created_at desc, id
  limit p_limit offset p_offset
$$;
grant execute on function get_haccp_alerts_paginated to authenticated;

create function access.sign_haccp_resolution() returns trigger
language plpgsql set search_path = ''
as $$
begin
  new.resolved_by := case when new.is_resolved then access.uid() end;
  new.resolved_at := case when new.is_resolved then now() end;
  new.resolution_notes := case when new.is_resolved then new.resolution_notes end;
  return new;
end
$$;
create trigger sign_resolution before update of is_resolved on haccp_alerts for each row
  execute function access.sign_haccp_resolution();
