-- A branch's connection to its Google Business Profile. Its row outlives the consent: whoever connects the branch again finds
-- reviews, rules, forms and trackers as they were, and printed codes lead to Google all the time. Callers write no more than
-- the address of the menu.
create table google_reviews_credentials (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  branch_id uuid not null unique references branches on delete cascade,
  is_active boolean not null default true,
  connection_status text not null default 'active'
    check (connection_status in ('active', 'token_error', 'error', 'disconnected')),
  google_location_id text,
  -- the place whose reviews are kept here, also while none is linked
  known_location text,
  google_place_id text,
  google_place_name text,
  google_place_reviews_count integer,
  google_cid text,
  google_new_review_uri text,
  menu_url text,
  last_sync_at timestamptz,
  last_sync_error text,
  created_at timestamptz not null default now(),
  -- answered by a stand-in, which plays Google for the sample restaurant
  is_sample boolean not null default false,
  check (is_active = (connection_status <> 'disconnected'))
);
-- reviews of one place would count twice
create unique index google_reviews_credentials_location on google_reviews_credentials (organization_id, google_location_id)
  where is_active;
select access.rules('google_reviews_credentials', see => 'member',
  mark => 'google_reviews_can_access_business_profile google_reviews in branch', marks => '{menu_url}',
  hidden => '{known_location,is_sample}');

-- What Google let us have, sealed, and how far the reading of all reviews has come.
create table google_reviews_tokens (
  credentials_id uuid primary key references google_reviews_credentials on delete cascade,
  refresh_token text not null,
  access_token text,
  access_token_expires_at timestamptz,
  google_account_id text,
  -- since when all reviews are being read, and the page that comes next
  reading_since timestamptz,
  next_page text,
  all_read_at timestamptz
);
select access.rules('google_reviews_tokens');

-- Who went to Google to allow a connection, and for which branch.
create table google_reviews_consents (
  state text primary key,
  branch_id uuid not null references branches on delete cascade,
  user_id uuid not null references staff.people on delete cascade,
  expires_at timestamptz not null default now() + interval '15 minutes'
);
select access.rules('google_reviews_consents');

create table google_reviews (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  branch_id uuid not null references branches on delete cascade,
  credentials_id uuid not null references google_reviews_credentials on delete cascade,
  -- the end of Google's name for it, which is the same whoever of the owners connected the branch
  google_review_id text not null,
  star_rating integer not null check (star_rating between 1 and 5),
  reviewer_name text,
  reviewer_photo_url text,
  review_text text,
  review_language text,
  translated_text text,
  translated_to text,
  review_photos text[] not null default '{}',
  review_created_at timestamptz not null,
  shift_employees jsonb not null default '[]',
  has_reply boolean not null default false,
  reply_text text,
  reply_sent_at timestamptz,
  -- when it was found to say something else than before
  changed_at timestamptz,
  -- the house has taken its answer back
  reply_removed boolean not null default false,
  -- when Google last gave it
  seen_at timestamptz not null default now(),
  -- Google shows the house's answer to nobody
  reply_refused boolean not null default false,
  unique (credentials_id, google_review_id)
);
alter table google_reviews add column search_text text not null
  generated always as (access.plain(coalesce(reviewer_name, '') || E'\n' || coalesce(review_text, ''))) stored;
create index on google_reviews (organization_id, review_created_at, id);
create index on google_reviews (credentials_id, review_created_at, id);
create index on google_reviews (credentials_id, star_rating, review_created_at) where not has_reply;
select access.inherit('google_reviews', 'credentials_id', 'google_reviews_credentials', 'organization_id', 'branch_id');

-- The home dashboard shows today's reviews to everybody.
select access.rules('google_reviews', see => 'view google_reviews in branch or '
  || '(' || access.rule('google_reviews', 'member') || ' and review_created_at > now() - interval ''2 days'')',
  hidden => '{google_review_id,changed_at,reply_removed,seen_at,search_text}');

-- How reviews of one rating are answered: at once after a delay (auto), after approval (semi), or by hand.
create table google_review_auto_reply_rules (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  branch_id uuid not null references branches on delete cascade,
  credentials_id uuid not null references google_reviews_credentials on delete cascade,
  star_rating integer not null check (star_rating between 1 and 5),
  mode text not null default 'manual' check (mode in ('auto', 'semi', 'manual')),
  reply_template text not null default '',
  is_active boolean not null default true,
  delay_min_hours numeric(6, 2) not null default 2 check (delay_min_hours >= 2),
  delay_max_hours numeric(6, 2) not null default 8,
  updated_at timestamptz not null default now(),
  -- when it was last switched on: reviews from before are not its business
  answers_since timestamptz not null default now(),
  unique (credentials_id, star_rating),
  check (delay_max_hours >= delay_min_hours)
);
select access.inherit('google_review_auto_reply_rules', 'credentials_id', 'google_reviews_credentials', 'organization_id', 'branch_id');
select access.rules('google_review_auto_reply_rules', see => 'view google_reviews in branch',
  add => 'google_reviews_can_access_settings google_reviews in branch',
  change => 'google_reviews_can_access_settings google_reviews in branch', locked => '{answers_since}');

-- Replies on their way. Callers correct the text; the backend moves the status. One with a time goes out by itself, one
-- without waits for somebody to approve it.
create table google_review_auto_reply_queue (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  review_id uuid not null references google_reviews on delete cascade,
  rule_id uuid references google_review_auto_reply_rules on delete set null,
  reply_text text not null,
  status text not null default 'pending' check (status in ('pending', 'approved', 'sent', 'rejected', 'failed', 'cancelled')),
  scheduled_at timestamptz,
  error_text text,
  created_at timestamptz not null default now(),
  -- the wording of the rule that was taken, so that the next review gets another
  variant text,
  -- while it is on its way to Google, so that it is not sent twice
  sending_since timestamptz
);
create unique index google_review_auto_reply_queue_open on google_review_auto_reply_queue (review_id)
  where status in ('pending', 'approved');
create index on google_review_auto_reply_queue (organization_id, status, scheduled_at);
create index on google_review_auto_reply_queue (organization_id, created_at);
create index on google_review_auto_reply_queue (rule_id, created_at);
select access.inherit('google_review_auto_reply_queue', 'review_id', 'google_reviews');
select access.rules('google_review_auto_reply_queue', see => 'view google_reviews with review_id in branch',
  mark => 'view google_reviews with review_id in branch', marks => '{reply_text,scheduled_at}', hidden => '{variant,sending_since}');

create table google_review_reply_templates (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  name text not null,
  body text not null,
  category text not null default 'general' check (category in ('positive', 'neutral', 'negative', 'general')),
  is_active boolean not null default true,
  bg_color text,
  text_color text,
  created_at timestamptz not null default now()
);
select access.rules('google_review_reply_templates', see => 'view google_reviews',
  write => 'google_reviews_can_access_settings google_reviews');

-- The posts of the Google listing, as Google last gave them.
create table google_business_posts (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  branch_id uuid not null references branches on delete cascade,
  credentials_id uuid not null references google_reviews_credentials on delete cascade,
  google_post_name text not null,
  topic_type text not null default 'STANDARD',
  summary text,
  call_to_action_type text,
  call_to_action_url text,
  media_source_url text,
  event_title text,
  event_start_date date,
  event_end_date date,
  offer_coupon text,
  offer_redeem_online_url text,
  offer_terms text,
  state text,
  create_time timestamptz,
  created_at timestamptz not null default now(),
  unique (credentials_id, google_post_name)
);
select access.inherit('google_business_posts', 'credentials_id', 'google_reviews_credentials', 'organization_id', 'branch_id');
select access.rules('google_business_posts', see => 'view google_reviews in branch');

-- A search phrase whose place on the map is followed.
create table keyword_rank_trackers (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  branch_id uuid not null references branches on delete cascade,
  credentials_id uuid not null references google_reviews_credentials on delete cascade,
  keyword text not null,
  location_name text not null,
  check_frequency text not null default 'daily' check (check_frequency in ('daily', 'weekly')),
  is_active boolean not null default true,
  created_at timestamptz not null default now(),
  unique (credentials_id, keyword, location_name)
);
select access.inherit('keyword_rank_trackers', 'credentials_id', 'google_reviews_credentials', 'organization_id', 'branch_id');
select access.rules('keyword_rank_trackers', see => 'view google_reviews in branch',
  write => 'google_reviews_can_access_reports google_reviews in branch');

create table keyword_rank_results (
  id uuid primary key default gen_random_uuid(),
  tracker_id uuid not null references keyword_rank_trackers on delete cascade,
  found boolean not null,
  position integer,
  top3_names text[] not null default '{}',
  checked_at timestamptz not null default now(),
  check (found = (position is not null))
);
create index on keyword_rank_results (tracker_id, checked_at);
select access.rules('keyword_rank_results', see => 'with tracker_id');

-- The form on which guests rate a branch. Its token or its slug opens it; a token holds a character that no slug has.
-- template_texts keeps the order of its keys: the first language that is switched on is the guest's.
create table review_collection_forms (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  branch_id uuid not null references branches on delete cascade,
  google_credentials_id uuid references google_reviews_credentials on delete set null,
  token text not null unique default 'r_' || replace(gen_random_uuid()::text, '-', ''),
  slug text unique check (slug ~ '^[a-z0-9]([a-z0-9-]*[a-z0-9])?$'),
  is_active boolean not null default true,
  template_id text not null default 'classic',
  template_texts json not null default '{}',
  google_redirect_threshold integer default 4 check (google_redirect_threshold between 1 and 5),
  form_title text,
  subtitle_text text,
  button_text text,
  greeting_text text,
  private_button_text text,
  footer_text text,
  location_label text,
  logo_url text,
  created_at timestamptz not null default now(),
  -- addresses from before: cards on the tables still say them
  former_slugs text[] not null default '{}'
);
create index on review_collection_forms using gin (former_slugs);
create index on review_collection_forms (branch_id, created_at);
select access.inherit('review_collection_forms', 'branch_id', 'branches');
select access.rules('review_collection_forms', see => 'view google_reviews in branch',
  add => 'google_reviews_can_access_settings google_reviews in branch',
  change => 'google_reviews_can_access_settings google_reviews in branch',
  locked => '{token,former_slugs}', hidden => '{former_slugs}');

-- What one restaurant has printed leads nobody to another one.
create function access.keep_review_address() returns trigger
language plpgsql security definer set search_path = ''
as $$
begin
  if exists (select from public.review_collection_forms where former_slugs @> array[new.slug] and id <> new.id) then
    raise unique_violation using message = 'Ten adres ma już inny formularz';
  end if;
  if tg_op = 'UPDATE' then
    new.former_slugs := array_remove(old.former_slugs, new.slug)
      || case when old.slug is distinct from new.slug then array_remove(array[old.slug], null) else '{}' end;
  end if;
  return new;
end
$$;
create trigger keep_address before insert or update of slug on review_collection_forms for each row
  execute function access.keep_review_address();

-- What guests said in private, with or without a rating. Whoever reads it may clear it away.
create table review_collection_responses (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  form_id uuid not null references review_collection_forms on delete cascade,
  rating integer check (rating between 1 and 5),
  feedback_text text check (length(feedback_text) <= 5000),
  customer_name text check (length(customer_name) <= 200),
  customer_email text check (length(customer_email) <= 320),
  is_read boolean not null default false,
  created_at timestamptz not null default now()
);
create index on review_collection_responses (organization_id, created_at);
select access.inherit('review_collection_responses', 'form_id', 'review_collection_forms');
select access.rules('review_collection_responses', see => 'view google_reviews with form_id',
  remove => 'view google_reviews with form_id',
  mark => 'view google_reviews with form_id', marks => '{is_read}');
