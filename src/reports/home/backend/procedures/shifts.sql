-- What a shift is to somebody who looks at a day at this time: done, working or coming; null where it does not belong to the
-- day. That is so long as one of the night before has not ended. `days_ago` is 1 for that one.
create function access.shift_state(days_ago integer, clock time, starts time, ends time) returns text
language sql immutable
as $$
  select case
    when days_ago > 0 then case when ends <= starts and ends <> '00:00' and clock <= ends then 'working' end
    when clock < starts then 'coming'
    when ends <= starts or clock <= ends then 'working'
    else 'done' end
$$;

-- The shifts of today, or of so many days later, where the dashboard shows them.
create function access.planned_shifts(organization uuid, days_ahead integer, only_branch uuid default null) returns table (
  id uuid, user_id uuid, branch_id uuid, starts time, ends time, since_yesterday boolean,
  is_absence boolean, state text
)
language plpgsql stable security definer set search_path = ''
as $$
#variable_conflict use_column
declare
  moment timestamp := now() at time zone 'Europe/Warsaw';
  day date := moment::date + days_ahead;
  clock time := date_trunc('minute', moment)::time;
  branches uuid[] := access.dashboard_branches(organization);
begin
  perform access.require(organization, 'dashboard', 'dashboard_show_schedule');
  return query
    select id, user_id, branch_id, starts, ends, date < day as since_yesterday, schedule_type <> 'work' as is_absence, state
    from public.schedules
    cross join lateral (select coalesce(start_time, '00:00') as starts, coalesce(end_time, '23:59') as ends) hours
    cross join lateral (select case days_ahead when 0 then access.shift_state(day - date, clock, starts, ends)
      else 'planned' end as state) now_is
    where organization_id = organization and date between day - case days_ahead when 0 then 1 else 0 end and day
      and (branches is null or branch_id = any (branches)) and (only_branch is null or branch_id = only_branch)
      and state is not null;
end
$$;

-- Who works in a branch on that day. Numbers to call are for those who see the person's file.
create function get_people_on_shift(p_branch_id uuid, p_days_ahead integer) returns table (
  shift_id uuid,
  full_name text, -- or null
  job text, -- or null
  phone text, -- or null
  starts time,
  ends time,
  since_yesterday boolean,
  is_absence boolean,
  state text
)
language plpgsql stable security definer set search_path = ''
as $$
#variable_conflict use_column
declare
  organization uuid := (select organization_id from public.branches where id = p_branch_id);
  day date := (now() at time zone 'Europe/Warsaw')::date + p_days_ahead;
begin
  return query
    select shift.id, coalesce(nullif(who.full_name, ''), split_part(person.email, '@', 1)) as full_name,
      coalesce(nullif(contract.position, ''), who.position) as job,
      case when shift.user_id in (select user_id from access.seen_employees() where organization_id = organization)
        then who.phone end as phone,
      starts, ends, since_yesterday, is_absence, state
    from access.planned_shifts(organization, p_days_ahead, p_branch_id) shift
    join staff.people person on person.id = shift.user_id
    left join staff.employments who on who.user_id = shift.user_id and who.organization_id = organization
    left join lateral (
      select position from public.employee_contracts
      where organization_id = organization and user_id = shift.user_id and start_date <= day
        and (end_date is null or end_date >= day) and position <> ''
      order by start_date desc limit 1
    ) contract on true
    order by since_yesterday desc, starts, who.full_name, shift.id;
end
$$;

-- How many people work in each branch on that day; in the first one, also who.
create function get_branches_on_shift(p_organization_id uuid, p_days_ahead integer) returns table (
  branch_id uuid,
  name text,
  address text, -- or null
  planned integer,
  working integer,
  coming integer,
  people jsonb -- or null
)
language sql stable set search_path = ''
as $$
  with counted as (
    select branch.id, branch.name, branch.display_order,
      nullif(concat_ws(', ', nullif(address_street, ''), nullif(address_city, '')), '') as address, count(*)::integer as planned,
      (count(*) filter (where state = 'working' and not is_absence))::integer as working,
      (count(*) filter (where state = 'coming'))::integer as coming,
      row_number() over (order by branch.display_order, branch.name, branch.id) as place
    from access.planned_shifts(p_organization_id, p_days_ahead) shift
    join public.branches branch on branch.id = shift.branch_id and branch.status = 'active'
    group by branch.id
  )
  select id, name, address, planned, working, coming, case place when 1 then (
    select jsonb_agg(person) from public.get_people_on_shift(counted.id, p_days_ahead) person) end
  from counted order by place
$$;

grant execute on function get_people_on_shift, get_branches_on_shift to authenticated;
