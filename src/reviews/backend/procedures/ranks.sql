-- The newest results of each of these trackers, as far as the caller may see them.
create function get_keyword_ranks(p_tracker_ids uuid[], p_count integer default 3) returns table (
  tracker_id uuid,
  found boolean,
  "position" integer, -- or null
  top3_names text[],
  checked_at timestamptz
)
language sql stable set search_path = ''
as $$
  select result.tracker_id, result.found, result.position, result.top3_names, result.checked_at
  from unnest(p_tracker_ids) tracker (id) cross join lateral (
    select * from public.keyword_rank_results own where own.tracker_id = tracker.id
    order by own.checked_at desc limit least(p_count, 100)
  ) result
  order by result.checked_at desc
$$;

grant execute on function get_keyword_ranks to authenticated;
