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
  me uuid := access.me();
  moment timestamp := now() at time zone 'Europe/Warsaw';
  first_day date := moment::date - 7;
begin
  return query
    with worked as materialized (
      select user_id, clock_in::date as day, false as is_early from public.timesheets
      where organization_id = p_organization_id and clock_in >= first_day
      -- whoever begins at midnight comes a little before
      union
      select user_id, clock_in::date + 1, true from public.timesheets
      where organization_id = p_organization_id and clock_in >= first_day - 1 and clock_in::time >= '23:00'
    ), missing as (
      select shift.*, starts, ends, ended, explained.id is not null as is_explained
      from public.schedules shift
      cross join lateral (select coalesce(start_time, '00:00') as starts, coalesce(end_time, '23:59') as ends) hours
      cross join lateral (select date + ends + case when ends < starts then interval '1 day' else '0' end as ended) over_at
      left join worked on worked.user_id = shift.user_id and worked.day = shift.date and (not is_early or starts < '01:00')
      left join lateral (
        select id from public.schedule_timesheet_dismissals where schedule_id = shift.id limit 1
      ) explained on true
      where shift.organization_id = p_organization_id and schedule_type = 'work' and date between first_day and first_day + 7
        and worked.day is null and ended < moment - interval '1 hour'
        and not exists (
          select from public.branches closed where closed.id = shift.branch_id and status <> 'active'
            and coalesce(closed_at <= (date + starts) at time zone 'Europe/Warsaw', true))
        -- the first half of a night shift stands for both
        and not (linked_schedule_id is not null and starts < '07:00')
        and case scope when 'own' then shift.user_id = me
          when 'assigned' then branches is null or shift.branch_id = any (branches) else true end
    ), listed as (
      select *, (count(*) filter (where not is_explained) over ())::integer as unexplained from missing
      where p_with_explained or not is_explained
      order by ended desc, date desc, id
      limit p_limit offset p_offset
    )
    select listed.id as schedule_id, listed.user_id, who.full_name, listed.branch_id, branch.name as branch_name,
      listed.date, starts as start_time, ends as end_time,
      round(extract(epoch from moment - ended) / 3600)::integer as hours_ago, is_explained, (
        select reason from public.schedule_timesheet_dismissals
        where schedule_id = listed.id order by created_at desc limit 1),
      unexplained
    from listed
    join public.branches branch on branch.id = listed.branch_id
    left join staff.employments who on who.user_id = listed.user_id and who.organization_id = p_organization_id
    order by ended desc, listed.date desc, listed.id;
end
$$;

grant execute on function get_missing_timesheets to authenticated;
