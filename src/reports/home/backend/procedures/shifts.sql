-- The shifts of today, or of so many days later, where the dashboard shows them, and whether each is done, goes on or is
-- still to come. One of the night before belongs to today until it ends.
create function access.planned_shifts(organization uuid, days_ahead integer, only_branch uuid default null) returns table (
  id uuid, user_id uuid, branch_id uuid, starts time, ends time, since_yesterday boolean,
  is_absence boolean, state text
)
language plpgsql stable security definer set search_path = ''
as $$
#variable_conflict use_column
declare
  moment timestamp := now() at time zone 'Europe/Warsaw';
  today date := moment;
  clock time := date_trunc('minute', moment)::time;
  branches uuid[] := access.dashboard_branches(organization);
begin
  perform access.require(organization, 'dashboard', 'dashboard_show_schedule');
  return query
    select id, user_id, branch_id, starts, ends, date < today + days_ahead, schedule_type <> 'work', case
        when days_ahead > 0 then 'planned'
        when date < today then 'working'
        when clock < starts then 'coming'
        when ends <= starts or clock <= ends then 'working'
        else 'done' end
    from public.schedules
    cross join lateral (select coalesce(start_time, '00:00') as starts, coalesce(end_time, '23:59') as ends) hours
    where organization_id = organization
      and date between today - case days_ahead when 0 then 1 else 0 end + days_ahead and today + days_ahead
      and (branches is null or branch_id = any (branches)) and (only_branch is null or branch_id = only_branch)
      and (date = today + days_ahead or ends <= starts and ends <> '00:00' and clock <= ends);
end
$$;

-- Who works in a branch on that day.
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
language sql stable set search_path = ''
as $$
  select shift.id, coalesce(nullif(who.full_name, ''), nullif(split_part(who.email, '@', 1), '')), who.position, who.phone,
    starts, ends, since_yesterday, is_absence, state
  from public.branches branch
  cross join lateral access.planned_shifts(branch.organization_id, p_days_ahead, branch.id) shift
  left join public.profiles who on who.id = shift.user_id
  where branch.id = p_branch_id
  order by starts, who.full_name, shift.id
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
