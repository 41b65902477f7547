-- A page of the organisation's corrective actions, newest first, each with the number of all that pass the filter.
create function get_haccp_corrective_actions_paginated(
  p_organization_id uuid,
  p_limit integer,
  p_offset integer,
  p_status text -- or null
) returns table (
  id uuid,
  branch_id uuid, -- or null
  source_type text,
  issue_description text,
  root_cause text, -- or null
  action_taken text,
  deadline date, -- or null
  notes text, -- or null
  status text,
  issue_date timestamptz,
  action_date timestamptz, -- or null
  verification_date timestamptz, -- or null
  verified_by uuid, -- or null
  created_by uuid, -- or null
  total_count bigint
)
language sql stable set search_path = ''
as $$
  select id, branch_id, source_type, issue_description, root_cause, action_taken, deadline, notes, status, issue_date,
    action_date, verification_date, verified_by, created_by, count(*) over ()
  from public.haccp_corrective_actions
  where organization_id = p_organization_id and (p_status is null or status = p_status)
  order by issue_date desc, id
  limit p_limit offset p_offset
$$;
grant execute on function get_haccp_corrective_actions_paginated to authenticated;

-- People take an action one step further at a time, and each step is dated by the backend.
create function access.step_haccp_action() returns trigger
language plpgsql set search_path = ''
as $$
begin
  if tg_op = 'INSERT' then
    new.status := 'open';
  elsif new.status <> old.status then
    if (old.status, new.status) not in (('open', 'in_progress'), ('in_progress', 'completed'), ('completed', 'verified')) then
      raise exception 'to działanie jest już na innym etapie' using errcode = '55000';
    end if;
    if new.status = 'completed' then
      new.action_date := now();
    elsif new.status = 'verified' then
      new.verification_date := now();
      new.verified_by := access.uid();
    end if;
  end if;
  return new;
end
$$;
create trigger step before insert or update of status on haccp_corrective_actions for each row
  when (current_user = 'authenticated') execute function access.step_haccp_action();
