-- The reviews that a report counts: of the branches that the caller may see, on days in Poland.
create function access.reported_reviews(
  organization uuid, connection uuid, since date default null, until date default null
) returns table (day date, star_rating integer, shift_employees jsonb)
language sql stable set search_path = ''
as $$
  select (review_created_at at time zone 'Europe/Warsaw')::date, star_rating, shift_employees
  from access.reach('google_reviews', organization, 'google_reviews_can_access_reports') reach
  join public.google_reviews review on organization_id = organization and branch_id = any (branches)
  where (connection is null or credentials_id = connection)
    and (since is null or review_created_at >= since::timestamp at time zone 'Europe/Warsaw')
    and (until is null or review_created_at < (until + 1)::timestamp at time zone 'Europe/Warsaw')
$$;

-- What the average was at the end of each of the last 30 days, of all reviews until then.
create function get_google_reviews_trend(p_organization_id uuid, p_credentials_id uuid default null)
returns table (day date, average_rating numeric, review_count integer)
language sql stable security definer set search_path = ''
as $$
  with today as (select (now() at time zone 'Europe/Warsaw')::date as today),
  daily as materialized (
    select greatest(review.day, today - 29) as day, count(*) as reviews, sum(star_rating) as stars
    from today cross join access.reported_reviews(p_organization_id, p_credentials_id) review
    group by 1
  )
  select date::date, round(sum(stars) / sum(reviews), 2), sum(reviews)::integer
  from today cross join generate_series(today - 29, today, interval '1 day') date join daily on daily.day <= date
  group by date order by date
$$;

-- How guests rated the shifts of each employee. Who may see only his own shifts learns how many others there are, no more.
create function get_google_review_employee_stats(
  p_organization_id uuid,
  p_credentials_id uuid default null,
  p_first_day date default null,
  p_last_day date default null
) returns jsonb
language sql stable security definer set search_path = ''
as $$
  with sight as materialized (select access.me() as me, access.sees_review_shifts(p_organization_id) as everybody),
  -- the same people work together over and over
  teams as materialized (
    select shift_employees, star_rating, count(*) as reviews, max(day) as last_seen
    from access.reported_reviews(p_organization_id, p_credentials_id, p_first_day, p_last_day)
    group by shift_employees, star_rating
  ),
  people as materialized (
    select who.id, (array_agg(who.name order by last_seen desc))[1] as name, sum(reviews) as total,
      sum(reviews * star_rating) as stars,
      array[sum(reviews) filter (where star_rating = 1), sum(reviews) filter (where star_rating = 2),
        sum(reviews) filter (where star_rating = 3), sum(reviews) filter (where star_rating = 4),
        sum(reviews) filter (where star_rating = 5)] as ratings
    from teams cross join jsonb_to_recordset(shift_employees) who (id uuid, name text)
    where who.id is not null and who.name <> ''
    group by who.id
  ),
  known as materialized (
    select people.*, coalesce(employment_status, 'active') = 'active' as is_active
    from people left join staff.employments job on job.user_id = people.id and job.organization_id = p_organization_id
  )
  select jsonb_build_object(
    'reviews', (select coalesce(sum(reviews), 0) from teams),
    'active', (select count(*) from known where is_active),
    'all', (select count(*) from known),
    'employees', coalesce((
      select jsonb_agg(jsonb_build_object('id', id, 'name', name, 'isActive', is_active, 'totalReviews', total,
        'avgRating', stars / total,
        'ratingCounts', (select jsonb_agg(coalesce(count, 0) order by place)
          from unnest(ratings) with ordinality counted (count, place))) order by name, id)
      from known cross join sight where everybody or id = me), '[]'))
$$;

-- The same day by day or month by month, the newest first: which periods there are, and a page of them.
create function get_google_review_employee_periods(
  p_organization_id uuid,
  p_credentials_id uuid default null,
  p_first_day date default null,
  p_last_day date default null,
  p_by_month boolean default false,
  p_period date default null,
  p_limit integer default 20,
  p_offset integer default 0
) returns jsonb
language sql stable security definer set search_path = ''
as $$
  with sight as materialized (select access.me() as me, access.sees_review_shifts(p_organization_id) as everybody),
  teams as materialized (
    select case when p_by_month then date_trunc('month', day)::date else day end as period, shift_employees,
      count(*) as reviews, sum(star_rating) as stars
    from sight cross join access.reported_reviews(p_organization_id, p_credentials_id, p_first_day, p_last_day)
    where shift_employees <> '[]'
      and (everybody or shift_employees @> jsonb_build_array(jsonb_build_object('id', me)))
    group by 1, 2
  ),
  periods as materialized (select distinct period from teams),
  page as (
    select period from periods where p_period is null or period = p_period
    order by period desc limit p_limit offset p_offset
  ),
  people as (
    select period, who.id, max(who.name) as name, sum(reviews) as reviews, sum(stars) as stars
    from sight cross join page join teams using (period)
    cross join jsonb_to_recordset(shift_employees) who (id uuid, name text)
    where who.id is not null and who.name <> '' and (everybody or who.id = me)
    group by period, who.id
  )
  select jsonb_build_object(
    'periods', coalesce((select jsonb_agg(period order by period desc) from periods), '[]'),
    'shown', coalesce((
      select jsonb_agg(jsonb_build_object('period', period, 'total', total, 'employees', employees) order by period desc)
      from (
        select period, sum(reviews) as total,
          jsonb_agg(jsonb_build_object('id', id, 'name', name, 'reviews', reviews, 'average', stars / reviews)
            order by reviews desc, name, id) as employees
        from people group by period
      ) summed), '[]'))
$$;

grant execute on function get_google_reviews_trend, get_google_review_employee_stats, get_google_review_employee_periods
  to authenticated;
