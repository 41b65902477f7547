-- ── Who is at work ──────────────────────────────────────────────────────────────────────────────────────────

-- The shifts of the last hours in organisations with notices: when each began, when it ends or ended, and whether it still
-- goes on. Where a branch has a time clock, it tells; elsewhere the schedule does. Hours entered by hand, absences and shifts
-- that somebody gave away do not count, and whoever is back from a break is still in the shift that he began before it.
create function access.recent_shifts(only_org uuid default null)
returns table (
  organization_id uuid, branch_id uuid, employee_id uuid, began_at timestamptz, ends_at timestamptz, is_here boolean
)
language sql stable set search_path = ''
as $$
  with served as (
    select only_org as id where only_org is not null
    union
    select notice.organization_id from public.wa_notifications notice where is_active and only_org is null
    union
    select waiting.organization_id from public.wa_pending_messages waiting
      where status in ('planned', 'pending', 'approved') and only_org is null
  ), places as materialized (
    select branch.organization_id, branch.id, exists (
        select from public.timesheets used where used.branch_id = branch.id and clocked_in_at is not null
          and used.clock_in > now() at time zone 'Europe/Warsaw' - interval '14 days') as has_clock
    from served join public.organizations organization using (id)
    join public.branches branch on branch.organization_id = organization.id
    where organization.status = 'active' and organization.deleted_at is null and branch.status = 'active'
  ), entered as materialized (
    select has_clock, shift.id, linked_schedule_id, shift.organization_id, branch_id, user_id, schedule_type, date, start_time, end_time
    from places join public.schedules shift on shift.branch_id = places.id
    where date between (now() at time zone 'Europe/Warsaw')::date - 1 and (now() at time zone 'Europe/Warsaw')::date + 1
  ), planned as materialized (
    -- A shift that ends before it starts runs past midnight. One that is stored in two halves ends with the second, if that
    -- is still the same person's.
    select shift.has_clock, shift.organization_id, shift.branch_id, shift.user_id, shift.date,
      (shift.date + shift.start_time) at time zone 'Europe/Warsaw' as began_at,
      coalesce(half.date + half.end_time,
        shift.date + shift.end_time + case when shift.end_time <= shift.start_time then interval '1 day' else '0' end)
        at time zone 'Europe/Warsaw' as ends_at,
      first_half.id is not null as is_second_half
    from entered shift
    left join entered half on half.user_id = shift.user_id and half.branch_id = shift.branch_id
      and half.date = shift.date + 1 and (half.id = shift.linked_schedule_id or half.linked_schedule_id = shift.id)
    left join entered first_half on first_half.user_id = shift.user_id and first_half.branch_id = shift.branch_id
      and first_half.date = shift.date - 1
      and (first_half.id = shift.linked_schedule_id or first_half.linked_schedule_id = shift.id)
    where shift.schedule_type = 'work' and shift.start_time is not null and shift.end_time is not null
  ), entries as (
    select places.organization_id, places.id as branch_id, user_id, clocked_in_at, left_at,
      clock_out is null and clocked_in_at > now() - interval '14 hours' as is_here,
      lag(left_at) over (partition by places.id, user_id order by clocked_in_at) > clocked_in_at - interval '3 hours' as is_back
    from places join public.timesheets entry on entry.branch_id = places.id
    cross join lateral (select coalesce(clocked_out_at, clock_out at time zone 'Europe/Warsaw') as left_at) told
    where has_clock and clocked_in_at is not null and entry.clock_in > now() at time zone 'Europe/Warsaw' - interval '28 hours'
  ), clocked as (
    select organization_id, branch_id, user_id, min(clocked_in_at) as began_at, max(left_at) as left_at, bool_or(is_here) as is_here
    from (
      select *, count(*) filter (where is_back is not true)
        over (partition by branch_id, user_id order by clocked_in_at) as shift
      from entries) parts
    group by organization_id, branch_id, user_id, shift
  )
  select clocked.organization_id, clocked.branch_id, clocked.user_id as employee_id, clocked.began_at,
    case when is_here then ends.ends_at else left_at end as ends_at, is_here
  from clocked
  left join (
    -- whoever stays after his planned end may stay for long
    select user_id, branch_id, max(ends_at) as ends_at from planned where ends_at > now() and began_at < now() + interval '3 hours'
    group by user_id, branch_id
  ) ends on is_here and ends.user_id = clocked.user_id and ends.branch_id = clocked.branch_id
  union all
  select organization_id, branch_id, user_id, began_at, ends_at, now() < ends_at
  from planned shift
  where not has_clock and began_at <= now() and not is_second_half and not exists (
    select from entered absence
    where absence.user_id = shift.user_id and absence.date = shift.date and absence.schedule_type <> 'work')
$$;

-- Day or night by the branch's hours, and whose day or night it is: a shift that begins at one at night belongs to the same
-- night as one that began at eleven. Whoever opens before the day's hours belongs to the day, unless it is still nearer to the
-- evening before.
create function access.turn_of_shift(began timestamptz, hours jsonb) returns table (kind text, turn date)
language sql stable
as $$
  select case when (clock - start + 2880) % 1440 < length or (clock - start + 2880) % 1440 >= length + night / 2
      then 'day' else 'night' end,
    (wall - interval '1 minute' * (start - night / 2))::date
  from (select began at time zone 'Europe/Warsaw' as wall) told
  cross join lateral (
    select extract(hour from wall)::integer * 60 + extract(minute from wall)::integer as clock,
      access.minutes_of(hours ->> 'day_start', 600) as start, access.minutes_of(hours ->> 'day_end', 1320) as finish) minutes
  -- hours that end when they start are the whole day
  cross join lateral (select coalesce(nullif((finish - start + 1440) % 1440, 0), 1440) as length) day
  cross join lateral (select 1440 - length as night) rest
$$;

create function access.minutes_of(clock text, otherwise integer) returns integer
language sql immutable
as $$
  select case when clock ~ '^([01]\d|2[0-3]):[0-5]\d' then substr(clock, 1, 2)::integer * 60 + substr(clock, 4, 2)::integer
    else otherwise end
$$;
