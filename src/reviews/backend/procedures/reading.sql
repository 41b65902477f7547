-- Who was on shift in a branch at a moment: who had clocked in, or who was planned as long as nobody's hours of that day are known.
create function access.on_shift(branch uuid, moment timestamptz) returns jsonb
language sql stable set search_path = ''
as $$
  with clock as (select moment at time zone 'Europe/Warsaw' as at),
  clocked as (
    select user_id from clock join public.timesheets sheet on sheet.branch_id = branch
      -- who forgot to clock out is not there for days
      and clock_in between at - interval '16 hours' and at and coalesce(clock_out, 'infinity') >= at
  ),
  planned as (
    select user_id from clock join public.schedules shift on shift.branch_id = branch
      and date between at::date - 1 and at::date and schedule_type = 'work'
      and at >= date + start_time and at <= date + end_time + case when end_time <= start_time then interval '1 day' else '0' end
    where not exists (select from public.timesheets sheet where sheet.branch_id = branch
      and clock_in between at - interval '16 hours' and at + interval '16 hours')
  )
  select coalesce(jsonb_agg(jsonb_build_object('id', id, 'name', name) order by name, id), '[]')
  from (
    select distinct person.id, coalesce(nullif(said.full_name, ''), split_part(person.email, '@', 1)) as name
    from (select user_id from clocked union select user_id from planned) there
    join staff.people person on person.id = there.user_id
    join public.branches place on place.id = branch
    left join staff.employments said on said.user_id = there.user_id and said.organization_id = place.organization_id
  ) people
$$;

-- Keeps reviews as Google gives them and says how many. What a guest wrote anew loses its translation. Hours are often entered
-- late, so that the shift of the last days is worked out again.
create function access.keep_google_reviews(connection uuid, reviews jsonb) returns integer
language sql set search_path = ''
as $$
  with given as (
    select said.*, place.branch_id, before.shift_employees as shift_before
    from jsonb_to_recordset(reviews) said (google_review_id text, star_rating integer, reviewer_name text,
      reviewer_photo_url text, review_text text, review_language text, review_created_at timestamptz, reply_text text,
      reply_sent_at timestamptz, reply_refused boolean)
    join public.google_reviews_credentials place on place.id = connection
    left join public.google_reviews before
      on before.credentials_id = connection and before.google_review_id = said.google_review_id
  ), kept as (
    insert into public.google_reviews as known (credentials_id, google_review_id, star_rating, reviewer_name,
      reviewer_photo_url, review_text, review_language, review_created_at, has_reply, reply_text, reply_sent_at,
      reply_refused, shift_employees)
    select connection, google_review_id, star_rating, reviewer_name, reviewer_photo_url, review_text, review_language,
      review_created_at, reply_text is not null, reply_text, reply_sent_at, reply_refused,
      case when shift_before is null or review_created_at > now() - interval '7 days'
        then access.on_shift(branch_id, review_created_at) else shift_before end
    from given
    on conflict (credentials_id, google_review_id) do update set
      star_rating = excluded.star_rating, reviewer_name = excluded.reviewer_name,
      reviewer_photo_url = excluded.reviewer_photo_url, review_text = excluded.review_text,
      review_language = excluded.review_language, has_reply = excluded.has_reply,
      reply_removed = known.reply_removed or (known.has_reply or known.reply_refused) and not excluded.has_reply,
      reply_text = excluded.reply_text, reply_sent_at = excluded.reply_sent_at, reply_refused = excluded.reply_refused, seen_at = now(),
      shift_employees = excluded.shift_employees,
      translated_text = case when known.review_text is not distinct from excluded.review_text then known.translated_text end,
      changed_at = case when (known.review_text, known.star_rating)
        is distinct from (excluded.review_text, excluded.star_rating) then now() else known.changed_at end
    -- a page from before the reply that has just been sent
    where excluded.has_reply or coalesce(known.reply_sent_at < now() - interval '1 minute', true)
    returning 1
  )
  select count(*)::integer from kept
$$;

grant execute on function access.on_shift, access.keep_google_reviews to service;
