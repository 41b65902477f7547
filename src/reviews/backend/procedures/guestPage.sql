-- The form that guests open with the token or slug in its address, and the place at Google that it leads to. That is the
-- branch's, whether or not its consent still holds.
create function access.open_review_form(address text) returns setof review_collection_forms
language sql stable set search_path = ''
as $$
  select form.* from public.review_collection_forms form
  where is_active and (token = address or slug = lower(address) or former_slugs @> array[lower(address)])
    and access.is_open(organization_id)
  limit 1
$$;

create function get_review_form_for_collection(p_token_or_slug text) returns table (
  template_id text,
  template_texts json,
  google_redirect_threshold integer, -- or null
  form_title text, -- or null
  subtitle_text text, -- or null
  button_text text, -- or null
  greeting_text text, -- or null
  private_button_text text, -- or null
  footer_text text, -- or null
  location_label text, -- or null
  logo_url text, -- or null
  branch_name text,
  google_place_id text, -- or null
  google_place_name text, -- or null
  google_place_reviews_count integer, -- or null
  google_location_id text, -- or null
  google_cid text, -- or null
  google_new_review_uri text -- or null
)
language sql stable security definer set search_path = ''
as $$
  select form.template_id, form.template_texts, form.google_redirect_threshold, form.form_title, form.subtitle_text,
    form.button_text, form.greeting_text, form.private_button_text, form.footer_text, form.location_label,
    coalesce(branch.logo_url, form.logo_url) as logo_url,
    branch.name as branch_name, place.google_place_id, place.google_place_name, place.google_place_reviews_count,
    place.google_location_id, place.google_cid, place.google_new_review_uri
  from access.open_review_form(p_token_or_slug) form
  join public.branches branch on branch.id = form.branch_id
  left join public.google_reviews_credentials place on place.branch_id = form.branch_id
$$;
comment on function get_review_form_for_collection is 'from one address 1500 in 10 minutes at each p_token_or_slug';

-- Keeps what a guest says in private. On a bad network the same answer may come several times: the last one stands.
create function submit_review_response(
  p_token_or_slug text,
  p_rating integer default null,
  p_feedback text default null,
  p_customer_name text default null,
  p_customer_email text default null,
  p_answer_id uuid default null
) returns void
language plpgsql security definer set search_path = ''
as $$
declare
  form uuid := (select id from access.open_review_form(p_token_or_slug));
begin
  if form is null then
    raise 'Ten formularz jest nieaktywny lub nieprawidłowy.' using errcode = 'P0002';
  end if;
  insert into public.review_collection_responses as kept
    (id, form_id, rating, feedback_text, customer_name, customer_email)
  values (coalesce(p_answer_id, gen_random_uuid()), form, p_rating, p_feedback, p_customer_name, p_customer_email)
  on conflict (id) do update set rating = excluded.rating, feedback_text = excluded.feedback_text,
    customer_name = excluded.customer_name, customer_email = excluded.customer_email
    where kept.form_id = excluded.form_id;
end
$$;
-- a full restaurant may be in one network, and only those who were not content write here
comment on function submit_review_response is 'from one address 300 in 60 minutes at each p_token_or_slug';

grant execute on function get_review_form_for_collection, submit_review_response to anon, authenticated;
