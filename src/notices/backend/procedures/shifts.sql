-- ── Who is at work ──────────────────────────────────────────────────────────────────────────────────────────

-- The people at work now in organisations with notices, and when each began. Where a branch has a time clock, it tells;
-- elsewhere the schedule does. Hours entered by hand, absences and shifts that somebody gave away do not count, and whoever is
-- back from a break has not begun anew.
create function access.people_at_work(only_org uuid default null)
returns table (
  organization_id uuid, branch_id uuid, employee_id uuid, began_at timestamptz, ends_at timestamptz, is_back boolean
)
language sql stable set search_path = ''
as $$
  with wall as (
    select now() at time zone 'Europe/Warsaw' as clock
  ), served as (
    select only_org as organization_id where only_org is not null
    union
    select notice.organization_id from public.wa_notifications notice where is_active and only_org is null
  ), places as (
    select branch.organization_id, branch.id, exists (
        select from public.timesheets used where used.branch_id = branch.id
          and used.clock_in > (select clock from wall) - interval '14 days' and clocked_in_at is not null) as has_clock
    from served join public.branches branch using (organization_id)
  )
  select places.organization_id, places.id, entry.user_id, entry.clocked_in_at, planned.ends_at, exists (
      select from public.timesheets before where before.user_id = entry.user_id and before.branch_id = places.id
        and before.clock_in < entry.clock_in and before.clock_out > entry.clock_in - interval '3 hours')
  from places join public.timesheets entry on entry.branch_id = places.id
  left join lateral (
    select max(access.shift_end(shift)) as ends_at from public.schedules shift
    where shift.user_id = entry.user_id and shift.branch_id = places.id and schedule_type = 'work'
      and date between entry.clock_in::date - 1 and entry.clock_in::date and access.shift_end(shift) > now()) planned on true
  where has_clock and clocked_in_at is not null and clock_out is null
    and entry.clock_in > (select clock from wall) - interval '14 hours'
  union all
  select places.organization_id, places.id, shift.user_id, access.shift_begin(shift), access.shift_end(shift), false
  from places join public.schedules shift on shift.branch_id = places.id
  where not has_clock and schedule_type = 'work' and start_time is not null and end_time is not null
    and date between (select clock from wall)::date - 1 and (select clock from wall)::date
    and now() >= access.shift_begin(shift) and now() < access.shift_end(shift)
    -- the half of a night shift that follows midnight
    and not exists (
      select from public.schedules half where half.date < shift.date
        and (half.id = shift.linked_schedule_id or half.linked_schedule_id = shift.id))
$$;

create function access.shift_begin(shift public.schedules) returns timestamptz
language sql stable
return (shift.date + shift.start_time) at time zone 'Europe/Warsaw';

-- A shift that ends before it starts runs past midnight; one that is stored in two halves ends with the second.
create function access.shift_end(shift public.schedules) returns timestamptz
language sql stable set search_path = ''
as $$
  select (coalesce(half.date, shift.date + case when shift.end_time <= shift.start_time then 1 else 0 end)
    + coalesce(half.end_time, shift.end_time)) at time zone 'Europe/Warsaw'
  from (select) as always left join public.schedules half
    on half.date > shift.date and (half.id = shift.linked_schedule_id or half.linked_schedule_id = shift.id)
  limit 1
$$;

-- Day or night, by the branch's hours. Whoever opens before the day's hours belongs to the day, unless it is still nearer to
-- the evening before.
create function access.kind_of_shift(began timestamptz, hours jsonb) returns text
language sql stable set search_path = ''
as $$
  select case when since_start < length or since_start >= length + (1440 - length) / 2 then 'day' else 'night' end
  from (
    select (clock - start + 1440) % 1440 as since_start, (finish - start + 1440) % 1440 as length from (
      select extract(hour from wall)::integer * 60 + extract(minute from wall)::integer as clock,
        extract(epoch from coalesce(nullif(hours ->> 'day_start', ''), '10:00')::time)::integer / 60 as start,
        extract(epoch from coalesce(nullif(hours ->> 'day_end', ''), '22:00')::time)::integer / 60 as finish
      from (select began at time zone 'Europe/Warsaw' as wall) told) minutes) spans
$$;
