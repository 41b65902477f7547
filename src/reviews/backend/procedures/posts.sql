-- Makes the posts kept of a connection those that Google gives.
create function access.keep_google_posts(connection uuid, posts jsonb) returns void
language sql set search_path = ''
as $$
  delete from public.google_business_posts
  where credentials_id = connection and not posts @> jsonb_build_array(jsonb_build_object('google_post_name', google_post_name));
  insert into public.google_business_posts (credentials_id, google_post_name, topic_type, summary, call_to_action_type,
    call_to_action_url, media_source_url, event_title, event_start_date, event_end_date, offer_coupon,
    offer_redeem_online_url, offer_terms, state, create_time)
  select connection, google_post_name, topic_type, summary, call_to_action_type, call_to_action_url, media_source_url,
    event_title, event_start_date, event_end_date, offer_coupon, offer_redeem_online_url, offer_terms, state, create_time
  from jsonb_populate_recordset(null::public.google_business_posts, posts)
  on conflict (credentials_id, google_post_name) do update set topic_type = excluded.topic_type,
    summary = excluded.summary, call_to_action_type = excluded.call_to_action_type,
    call_to_action_url = excluded.call_to_action_url, media_source_url = excluded.media_source_url,
    event_title = excluded.event_title, event_start_date = excluded.event_start_date,
    event_end_date = excluded.event_end_date, offer_coupon = excluded.offer_coupon,
    offer_redeem_online_url = excluded.offer_redeem_online_url, offer_terms = excluded.offer_terms,
    state = excluded.state, create_time = excluded.create_time;
$$;

grant execute on function access.keep_google_posts to service;
