-- Whose entries of a branch the caller is shown in the work time: the person asked for, null for everybody; or, where
-- that is not his to see, his own.
create function access.shown_time_of(person uuid, organization uuid, branch uuid) returns uuid
language plpgsql stable security definer set search_path = ''
as $$
begin
  perform access.require_member(organization);
  if organization = any (access.orgs_with('work_hours')) and organization = any (access.orgs_with_others('work_hours'))
    and branch = any (access.branches('work_hours'))
  then
    return person;
  end if;
  if person <> access.me() then perform access.refuse(); end if;
  return access.me();
end
$$;

-- One page of the time worked in a branch, newest first, each row with the number of all. Both bounds count as the wall
-- clock shows them, whatever zone they name.
create function get_organization_timesheets_paginated(
  p_organization_id uuid,
  p_branch_id uuid,
  p_limit integer,
  p_offset integer,
  p_user_id uuid, -- or null
  p_date_from timestamptz,
  p_date_to timestamptz
) returns table (
  timesheet_id uuid,
  user_id uuid,
  clock_in timestamp,
  clock_out timestamp, -- or null
  total_hours numeric, -- or null
  worked_minutes integer, -- or null
  hourly_rate_id uuid, -- or null
  bonus_amount numeric, -- or null
  notes text, -- or null
  clock_in_method text, -- or null
  clock_out_method text, -- or null
  manually_edited boolean,
  device_changed boolean,
  payment_method text, -- or null
  rate_name text, -- or null
  hourly_rate numeric, -- or null
  user_name text, -- or null
  total_count bigint
)
language plpgsql stable security definer set search_path = ''
as $$
#variable_conflict use_column
declare
  whose uuid := access.shown_time_of(p_user_id, p_organization_id, p_branch_id);
  first_moment timestamp := p_date_from at time zone 'UTC';
  last_moment timestamp := p_date_to at time zone 'UTC';
  all_of_them bigint;
begin
  select count(*) into all_of_them from public.timesheets entry
    where entry.branch_id = p_branch_id and entry.organization_id = p_organization_id
      and entry.clock_in between first_moment and last_moment and (whose is null or entry.user_id = whose);
  return query
    select entry.id as timesheet_id, entry.user_id, entry.clock_in, entry.clock_out, entry.total_hours, entry.worked_minutes,
      entry.hourly_rate_id, entry.bonus_amount, entry.notes, entry.clock_in_method, entry.clock_out_method,
      entry.manually_edited, entry.device_changed, entry.payment_method, rate.rate_name, entry.hourly_rate,
      coalesce(nullif(said.full_name, ''), person.full_name) as user_name, all_of_them
    from (
      select * from public.timesheets entry
      where entry.branch_id = p_branch_id and entry.organization_id = p_organization_id
        and entry.clock_in between first_moment and last_moment and (whose is null or entry.user_id = whose)
      order by entry.clock_in desc, entry.id desc limit least(p_limit, 1000) offset p_offset
    ) entry
    left join public.contract_hourly_rates rate on rate.id = entry.hourly_rate_id
    left join staff.employments said
      on said.user_id = entry.user_id and said.organization_id = entry.organization_id
    left join staff.people person on person.id = entry.user_id
    order by entry.clock_in desc, entry.id desc;
end
$$;

-- The same for days of absence.
create function get_organization_leave_entries_paginated(
  p_organization_id uuid,
  p_branch_id uuid,
  p_limit integer,
  p_offset integer,
  p_user_id uuid, -- or null
  p_date_from date,
  p_date_to date
) returns table (
  leave_id uuid,
  user_id uuid,
  leave_date date,
  schedule_type text,
  notes text, -- or null
  user_name text, -- or null
  total_count bigint
)
language plpgsql stable security definer set search_path = ''
as $$
#variable_conflict use_column
declare
  whose uuid := access.shown_time_of(p_user_id, p_organization_id, p_branch_id);
begin
  return query
    select entry.id as leave_id, entry.user_id, entry.date, entry.schedule_type, entry.notes,
      coalesce(nullif(said.full_name, ''), person.full_name) as user_name, entry.total
    from (
      select *, count(*) over () total from public.schedules entry
      where entry.branch_id = p_branch_id and entry.organization_id = p_organization_id
        and entry.schedule_type <> 'work' and entry.date between p_date_from and p_date_to
        and (whose is null or entry.user_id = whose)
      order by entry.date desc, entry.id desc limit least(p_limit, 1000) offset p_offset
    ) entry
    left join staff.employments said
      on said.user_id = entry.user_id and said.organization_id = entry.organization_id
    left join staff.people person on person.id = entry.user_id
    order by entry.date desc, entry.id desc;
end
$$;

grant execute on function get_organization_timesheets_paginated, get_organization_leave_entries_paginated to authenticated;

-- Who worked in a branch on these days, whether he still belongs to it or not.
create function get_branch_timesheet_people(
  p_organization_id uuid,
  p_branch_id uuid,
  p_date_from date,
  p_date_to date
) returns table (
  user_id uuid,
  full_name text -- or null
)
language plpgsql stable security definer set search_path = ''
as $$
declare
  whose uuid := access.shown_time_of(null, p_organization_id, p_branch_id);
begin
  return query
    select worked.user_id, coalesce(nullif(said.full_name, ''), person.full_name)
    from (
      select distinct entry.user_id from public.timesheets entry
      where entry.branch_id = p_branch_id and entry.organization_id = p_organization_id
        and entry.clock_in >= p_date_from and entry.clock_in < p_date_to + 1
        and (whose is null or entry.user_id = whose)
    ) worked
    join staff.people person on person.id = worked.user_id
    left join staff.employments said
      on said.user_id = worked.user_id and said.organization_id = p_organization_id;
end
$$;

grant execute on function get_branch_timesheet_people to authenticated;

-- All time worked in a branch on these days with what it earns, for sums by person and month.
create function get_earnings_summary(
  p_organization_id uuid,
  p_date_from date,
  p_date_to date,
  p_user_id uuid, -- or null
  p_allowed_user_ids uuid[], -- or null
  p_branch_id uuid
) returns table (
  user_id uuid,
  user_name text, -- or null
  clock_in timestamp,
  total_hours numeric, -- or null
  worked_minutes integer, -- or null
  hourly_rate numeric, -- or null
  bonus_amount numeric, -- or null
  payment_method text -- or null
)
language plpgsql stable security definer set search_path = ''
as $$
#variable_conflict use_column
declare
  whose uuid := access.shown_time_of(p_user_id, p_organization_id, p_branch_id);
begin
  return query
    select entry.user_id, coalesce(nullif(said.full_name, ''), person.full_name) as user_name, entry.clock_in,
      entry.total_hours,
      entry.worked_minutes, entry.hourly_rate, entry.bonus_amount, entry.payment_method
    from public.timesheets entry
    left join staff.employments said
      on said.user_id = entry.user_id and said.organization_id = entry.organization_id
    left join staff.people person on person.id = entry.user_id
    where entry.branch_id = p_branch_id and entry.organization_id = p_organization_id
      and entry.clock_in >= p_date_from and entry.clock_in < p_date_to + 1 and (whose is null or entry.user_id = whose)
      and (p_allowed_user_ids is null or entry.user_id = any (p_allowed_user_ids));
end
$$;

grant execute on function get_earnings_summary to authenticated;
