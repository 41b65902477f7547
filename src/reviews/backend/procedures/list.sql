-- Whether the caller may look at reviews by anybody's shift, not only by his own.
create function access.sees_review_shifts(organization uuid) returns boolean
language sql stable set search_path = ''
return organization = any (access.orgs_with('google_reviews', 'google_reviews_employee_stats_scope:all'));

-- A page of the reviews that the caller may see, the newest first. The search finds words of the guest and his name as they
-- stand; days are those in Poland.
create function get_google_reviews_paginated(
  p_organization_id uuid,
  p_limit integer default 20,
  p_offset integer default 0,
  p_credentials_id uuid default null,
  p_star_rating integer default null,
  p_has_reply boolean default null,
  p_search_query text default null,
  p_employee_id uuid default null,
  p_first_day date default null,
  p_last_day date default null
) returns table (
  review_id uuid,
  reviewer_name text, -- or null
  star_rating integer,
  review_text text, -- or null
  review_created_at timestamptz,
  has_reply boolean,
  total_count integer
)
language sql stable security definer set search_path = ''
as $$
  with reach as materialized (
    select branches, '%' || regexp_replace(access.plain(p_search_query), '([\\%_])', '\\\1', 'g') || '%' as words,
      p_first_day::timestamp at time zone 'Europe/Warsaw' as first_moment,
      (p_last_day + 1)::timestamp at time zone 'Europe/Warsaw' as end_moment
    from access.reach('google_reviews', p_organization_id)
    where p_employee_id is null or p_employee_id = me or access.sees_review_shifts(p_organization_id)
  ),
  found as materialized (
    select review.id, review.review_created_at
    from reach join public.google_reviews review on review.organization_id = p_organization_id
      and review.branch_id = any (branches)
    where (p_credentials_id is null or review.credentials_id = p_credentials_id)
      and (p_star_rating is null or review.star_rating = p_star_rating)
      and (p_has_reply is null or review.has_reply = p_has_reply)
      and (p_search_query is null or review.search_text like words)
      and (p_employee_id is null
        or review.shift_employees @> jsonb_build_array(jsonb_build_object('id', p_employee_id)))
      and (p_first_day is null or review.review_created_at >= first_moment)
      and (p_last_day is null or review.review_created_at < end_moment)
  ),
  page as (select * from found order by review_created_at desc, id desc limit p_limit offset p_offset)
  select review.id, review.reviewer_name, review.star_rating, left(review.review_text, 300) as review_text,
    review.review_created_at,
    review.has_reply, (select count(*) from found)::integer as total_count
  from page join public.google_reviews review using (id)
  order by review.review_created_at desc, review.id desc
$$;

-- Everybody who was on shift when a guest wrote, by the name that he had last.
create function get_google_review_employees(p_organization_id uuid, p_credentials_id uuid default null)
returns table (id uuid, name text)
language sql stable security definer set search_path = ''
as $$
  -- the same people work together over and over
  with sight as materialized (select access.me() as me, access.sees_review_shifts(p_organization_id) as everybody),
  teams as materialized (
    select shift_employees, max(review_created_at) as last_seen
    from access.reach('google_reviews', p_organization_id) reach
    join public.google_reviews review on review.organization_id = p_organization_id and review.branch_id = any (branches)
      and (p_credentials_id is null or review.credentials_id = p_credentials_id)
    group by shift_employees
  )
  select distinct on (who.id) who.id, who.name
  from sight cross join teams cross join jsonb_to_recordset(shift_employees) who (id uuid, name text)
  where everybody or who.id = me
  order by who.id, last_seen desc
$$;

create function get_google_reviews_stats(p_org_id uuid, p_credentials_id uuid default null) returns table (
  total_reviews integer,
  average_rating numeric,
  reviews_without_reply integer,
  reply_rate numeric,
  rating_1 integer,
  rating_2 integer,
  rating_3 integer,
  rating_4 integer,
  rating_5 integer
)
language sql stable security definer set search_path = ''
as $$
  select count(*)::integer as total_reviews, coalesce(avg(star_rating), 0) as average_rating,
    count(*) filter (where not has_reply)::integer as reviews_without_reply,
    coalesce(100.0 * count(*) filter (where has_reply) / nullif(count(*), 0), 0) as reply_rate,
    count(*) filter (where star_rating = 1)::integer as rating_1,
    count(*) filter (where star_rating = 2)::integer as rating_2,
    count(*) filter (where star_rating = 3)::integer as rating_3,
    count(*) filter (where star_rating = 4)::integer as rating_4,
    count(*) filter (where star_rating = 5)::integer as rating_5
  from access.reach('google_reviews', p_org_id) reach
  join public.google_reviews review on organization_id = p_org_id and branch_id = any (branches)
    and (p_credentials_id is null or credentials_id = p_credentials_id)
$$;

grant execute on function get_google_reviews_paginated, get_google_review_employees, get_google_reviews_stats
  to authenticated;
