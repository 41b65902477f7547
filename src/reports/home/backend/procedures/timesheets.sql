-- Shifts of the last seven days that ended more than an hour ago and on whose day nobody clocked in, the latest first. Each
-- row says how many there are that nobody has explained.
create function get_missing_timesheets(
  p_organization_id uuid,
  p_limit integer,
  p_offset integer default 0,
  p_with_explained boolean default false
) returns table (
  schedule_id uuid,
  user_id uuid,
  full_name text, -- or null
  branch_id uuid,
  branch_name text,
  schedule_date date,
  start_time time,
  end_time time,
  hours_ago integer,
  is_explained boolean,
  reason text, -- or null
  unexplained integer
)
language plpgsql stable security definer set search_path = ''
as $$
#variable_conflict use_column
declare
  scope text := access.dashboard_scope(p_organization_id, 'dashboard_missing_timesheets_scope');
  branches uuid[] := access.dashboard_branches(p_organization_id);
  first_day date := (now() at time zone 'Europe/Warsaw')::date - 7;
begin
  return query
    with missing as (
      select shift.id, shift.user_id, shift.branch_id, shift.date, starts, ends, ended, explained.reason,
        explained.schedule_id is not null as is_explained
      from public.schedules shift
      cross join lateral (select coalesce(start_time, '00:00') as starts, coalesce(end_time, '23:59') as ends) hours
      cross join lateral (
        select (date + ends + case when ends < starts then interval '1 day' else '0' end) at time zone 'Europe/Warsaw' as ended
      ) over_at
      left join (
        select distinct on (schedule_id) schedule_id, reason from public.schedule_timesheet_dismissals
        where organization_id = p_organization_id order by schedule_id, created_at desc
      ) explained on explained.schedule_id = shift.id
      where shift.organization_id = p_organization_id and date between first_day and first_day + 7
        and ended < now() - interval '1 hour'
        -- the first half of a night shift stands for both
        and not (linked_schedule_id is not null and starts < '07:00')
        and case scope when 'own' then shift.user_id = access.me()
          when 'assigned' then branches is null or shift.branch_id = any (branches) else true end
        and not exists (
          select from public.timesheets entry
          where entry.organization_id = p_organization_id and entry.clock_in >= first_day
            and entry.user_id = shift.user_id and entry.clock_in::date = shift.date)
    )
    select missing.id, missing.user_id, who.full_name, missing.branch_id, branch.name, missing.date, starts, ends,
      round(extract(epoch from now() - ended) / 3600)::integer, is_explained, reason,
      (count(*) filter (where not is_explained) over ())::integer
    from missing
    join public.branches branch on branch.id = missing.branch_id
    left join staff.employments who on who.user_id = missing.user_id and who.organization_id = p_organization_id
    where p_with_explained or not is_explained
    order by ended desc, missing.date desc, missing.id
    limit p_limit offset p_offset;
end
$$;

grant execute on function get_missing_timesheets to authenticated;
