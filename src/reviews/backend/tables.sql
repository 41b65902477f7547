create table google_business_posts (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations,
  credentials_id uuid references google_reviews_credentials,
  google_post_name text,
  topic_type text check (topic_type in ('STANDARD', 'EVENT', 'OFFER')),
  summary text,
  call_to_action_type text check (call_to_action_type in ('LEARN_MORE', 'BOOK', 'ORDER', 'CALL', 'SIGN_UP', 'SHOP', 'GET_OFFER')),
  call_to_action_url text,
  media_source_url text,
  event_title text,
  event_start_date date,
  event_end_date date,
  offer_coupon text,
  offer_redeem_online_url text,
  offer_terms text,
  state text check (state in ('LIVE', 'PROCESSING', 'REJECTED')),
  create_time timestamptz,
  created_at timestamptz not null default now()
);
select access.rules('google_business_posts');

create table google_review_auto_reply_queue (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations,
  review_id uuid references google_reviews,
  rule_id uuid references google_review_auto_reply_rules,
  reply_text text,
  status text check (status in ('pending', 'approved', 'sent', 'rejected', 'failed', 'cancelled')),
  scheduled_at timestamptz,
  error_text text
);
select access.rules('google_review_auto_reply_queue');

create table google_review_auto_reply_rules (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations,
  credentials_id uuid references google_reviews_credentials,
  star_rating integer,
  reply_template text,
  mode text check (mode in ('auto', 'semi', 'manual')),
  is_active boolean default true,
  delay_min_hours numeric default 2,
  delay_max_hours numeric default 8,
  updated_at timestamptz not null default now(),
  unique (credentials_id, star_rating)
);
select access.rules('google_review_auto_reply_rules');

create table google_review_reply_templates (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations,
  name text,
  body text,
  category text check (category in ('positive', 'neutral', 'negative', 'general')),
  is_active boolean,
  bg_color text,
  text_color text,
  created_at timestamptz not null default now()
);
select access.rules('google_review_reply_templates');

create table google_reviews (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations,
  credentials_id uuid references google_reviews_credentials,
  star_rating integer,
  reviewer_name text,
  review_text text,
  review_created_at timestamptz,
  shift_employees jsonb,
  reviewer_photo_url text,
  review_language text,
  translated_text text,
  review_photos text[],
  has_reply boolean,
  reply_text text,
  reply_sent_at timestamptz
);
select access.rules('google_reviews');

create table google_reviews_credentials (
  google_place_name text,
  branch_id uuid references branches,
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations,
  is_active boolean,
  created_at timestamptz not null default now(),
  connection_status text check (connection_status in ('active', 'token_error', 'error')),
  google_location_id text,
  google_place_id text,
  google_cid text,
  google_place_reviews_count integer,
  last_sync_at timestamptz,
  last_sync_error text,
  menu_url text,
  google_new_review_uri text
);
select access.rules('google_reviews_credentials');

create table keyword_rank_results (
  id uuid primary key default gen_random_uuid(),
  tracker_id uuid references keyword_rank_trackers,
  found boolean,
  position integer,
  top3_names text[],
  checked_at timestamptz
);
select access.rules('keyword_rank_results');

create table keyword_rank_trackers (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations,
  credentials_id uuid references google_reviews_credentials,
  keyword text,
  location_name text,
  check_frequency text default 'daily' check (check_frequency in ('daily', 'weekly')),
  is_active boolean default true,
  created_at timestamptz not null default now(),
  unique (credentials_id, keyword, location_name)
);
select access.rules('keyword_rank_trackers');

create table review_collection_forms (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations,
  branch_id uuid references branches,
  google_credentials_id uuid references google_reviews_credentials,
  token text,
  slug text,
  is_active boolean,
  template_id text check (template_id in ('classic', 'emoji', 'patisserie', 'forms', 'material', 'thumbs')),
  template_texts jsonb,
  google_redirect_threshold integer,
  form_title text,
  subtitle_text text,
  button_text text,
  greeting_text text,
  private_button_text text,
  footer_text text,
  location_label text,
  logo_url text,
  unique (slug),
  unique (token)
);
select access.rules('review_collection_forms');

create table review_collection_responses (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations,
  form_id uuid references review_collection_forms,
  rating integer,
  feedback_text text,
  customer_name text,
  customer_email text,
  is_read boolean default false,
  created_at timestamptz not null default now()
);
select access.rules('review_collection_responses');
