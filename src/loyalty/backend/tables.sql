-- ── The programme ───────────────────────────────────────────────────────────────────────────────────────────

create table loyalty_programs (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null unique references organizations on delete cascade,
  name text not null,
  type text not null default 'stamps' check (type in ('stamps', 'points')),
  slug text not null unique,
  stamps_required integer not null default 10 check (stamps_required between 2 and 50),
  points_per_zloty numeric(5, 1) not null default 1 check (points_per_zloty between 0.1 and 100),
  is_active boolean not null default true,
  terms_text text not null default '',
  branding jsonb,
  created_at timestamptz not null default now(),
  updated_at timestamptz not null default now()
);
select access.rules('loyalty_programs', see => 'member', add => 'view loyalty', change => 'view loyalty');

-- Printed codes stay on counters for years: an earlier address goes on leading to its programme.
create table loyalty_former_slugs (
  slug text primary key,
  program_id uuid not null references loyalty_programs on delete cascade,
  organization_id uuid not null references organizations on delete cascade
);
select access.inherit('loyalty_former_slugs', 'program_id', 'loyalty_programs');
select access.rules('loyalty_former_slugs');

-- Stamps and points are given in these branches only. A procedure replaces them all at once.
create table loyalty_program_branches (
  program_id uuid not null references loyalty_programs on delete cascade,
  branch_id uuid not null references branches on delete cascade,
  organization_id uuid not null references organizations on delete cascade,
  primary key (program_id, branch_id)
);
select access.inherit('loyalty_program_branches', 'program_id', 'loyalty_programs');
select access.rules('loyalty_program_branches', see => 'member');

-- stamps_cost counts full cards. A reward that is deleted stays in the history of those who took it.
create table loyalty_rewards (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  program_id uuid not null references loyalty_programs on delete cascade,
  name text not null,
  description text not null default '',
  reward_type text not null default 'free_item'
    check (reward_type in ('free_item', 'discount_percent', 'discount_fixed', 'custom')),
  value numeric(12, 2) not null default 0 check (value >= 0),
  stamps_cost integer not null default 1 check (stamps_cost >= 1),
  points_cost integer check (points_cost >= 0),
  is_active boolean not null default true,
  created_at timestamptz not null default now()
);
select access.inherit('loyalty_rewards', 'program_id', 'loyalty_programs');
select access.rules('loyalty_rewards', see => 'view loyalty', write => 'view loyalty',
  locked => '{organization_id, created_at}');

-- ── Members ─────────────────────────────────────────────────────────────────────────────────────────────────

-- A guest of the loyalty app, who may be a member of several organisations' programmes. The code is what the app shows. The
-- e-mail address is confirmed, the phone number is only told: it leads nobody to a card.
create table loyalty_customers (
  id uuid primary key default gen_random_uuid(),
  -- an account that is gone leaves the card to whoever proves its address
  user_id uuid unique references staff.people on delete set null,
  code text not null unique default upper(substring(replace(gen_random_uuid()::text, '-', '') for 10)),
  full_name text,
  phone text,
  email text,
  created_at timestamptz not null default now()
);
alter table loyalty_customers add column search_text text not null generated always as (access.searchable(
  coalesce(full_name, '') || ' ' || coalesce(phone, '') || ' ' || coalesce(email, ''))) stored;
create unique index on loyalty_customers (lower(email));
create index on loyalty_customers (phone);
select access.rules('loyalty_customers',
  see => 'operator or (exists (select from public.loyalty_memberships member where member.customer_id = loyalty_customers.id))',
  hidden => '{search_text}');

create table loyalty_memberships (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  program_id uuid not null references loyalty_programs on delete cascade,
  customer_id uuid not null references loyalty_customers on delete cascade,
  joined_at timestamptz not null default now(),
  total_visits integer not null default 0,
  last_visit_at timestamptz,
  -- below zero when a voided sale's points were spent before
  points_balance numeric(12, 2) not null default 0,
  -- stamps of voided sales whose cards were spent before: the next ones make up for them
  stamps_owed integer not null default 0,
  unique (program_id, customer_id)
);
create index on loyalty_memberships (program_id, joined_at, id);
select access.inherit('loyalty_memberships', 'program_id', 'loyalty_programs');
select access.rules('loyalty_memberships', see => 'view loyalty', remove => 'view loyalty');

-- Nobody sees a guest who is in no programme any more, and so nobody keeps what is known of him. An account that was only for
-- his cards goes, too.
create function access.forget_guests() returns trigger
language plpgsql security definer set search_path = ''
as $$
declare
  accounts uuid[];
begin
  with gone as (
    delete from public.loyalty_customers customer where id in (select customer_id from removed)
      and not exists (select from public.loyalty_memberships where customer_id = customer.id)
    returning user_id
  )
  select array_agg(user_id) into accounts from gone where user_id is not null;
  perform access.erase_account(id) from auth.users where id = any (accounts) and app_metadata ? 'guest';
  return null;
end
$$;
create trigger forget_guests after delete on loyalty_memberships referencing old table as removed
  for each statement execute function access.forget_guests();

create table loyalty_cards (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  membership_id uuid not null references loyalty_memberships on delete cascade,
  stamps_collected integer not null default 0,
  stamps_required integer not null,
  status text not null default 'active',
  created_at timestamptz not null default now(),
  check (stamps_collected between 0 and stamps_required)
);
create index on loyalty_cards (membership_id, created_at);
create unique index loyalty_cards_active on loyalty_cards (membership_id) where status = 'active';
select access.inherit('loyalty_cards', 'membership_id', 'loyalty_memberships');
select access.rules('loyalty_cards', see => 'view loyalty');

create table loyalty_stamps (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  membership_id uuid not null references loyalty_memberships on delete cascade,
  source text not null default 'pos_auto',
  pos_order_id uuid unique references pos_orders on delete set null,
  branch_id uuid references branches on delete set null,
  stamped_at timestamptz not null default now()
);
create index on loyalty_stamps (organization_id, stamped_at);
create index on loyalty_stamps (membership_id, stamped_at);
select access.inherit('loyalty_stamps', 'membership_id', 'loyalty_memberships');
select access.rules('loyalty_stamps', see => 'view loyalty');

create table loyalty_redemptions (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  membership_id uuid not null references loyalty_memberships on delete cascade,
  reward_id uuid references loyalty_rewards on delete set null,
  code text not null,
  status text not null default 'pending',
  pos_order_id uuid references pos_orders on delete set null,
  redeemed_at timestamptz not null default now(),
  -- what the code gives when its reward has been deleted: {name, reward_type, value}
  kept_terms jsonb
);
create index on loyalty_redemptions (membership_id, redeemed_at);
create index on loyalty_redemptions (organization_id, code);
create unique index loyalty_redemptions_open on loyalty_redemptions (organization_id, code) where status = 'pending';
select access.inherit('loyalty_redemptions', 'membership_id', 'loyalty_memberships');
select access.rules('loyalty_redemptions', see => 'view loyalty');

-- ── Offers ──────────────────────────────────────────────────────────────────────────────────────────────────

create table loyalty_coupons (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  program_id uuid not null references loyalty_programs on delete cascade,
  name text not null,
  code text not null,
  discount_type text not null default 'percent' check (discount_type in ('percent', 'fixed')),
  discount_value numeric(12, 2) not null check (discount_value >= 0),
  min_order_value numeric(12, 2),
  max_uses integer not null default 1,
  times_used integer not null default 0,
  valid_from timestamptz not null default now(),
  valid_until timestamptz,
  is_active boolean not null default true,
  created_at timestamptz not null default now(),
  unique (organization_id, code)
);
select access.inherit('loyalty_coupons', 'program_id', 'loyalty_programs');
select access.rules('loyalty_coupons', see => 'view loyalty', write => 'view loyalty',
  locked => '{organization_id, times_used, created_at}');

-- Who collected on an order, and with which code it was paid. Parts of one bill that became orders of their own are one visit,
-- which earns one stamp. is_counted says whether visit, stamp and points stand in the member's account now.
create table loyalty_sales (
  order_id uuid primary key references pos_orders on delete cascade,
  organization_id uuid not null references organizations on delete cascade,
  membership_id uuid references loyalty_memberships on delete cascade,
  visit uuid not null,
  sold_at timestamptz not null default now(),
  points numeric(12, 2) not null default 0,
  redemption_id uuid references loyalty_redemptions on delete set null,
  coupon_id uuid references loyalty_coupons on delete set null,
  is_counted boolean not null default false
);
create index on loyalty_sales (membership_id, visit);
create index on loyalty_sales (organization_id, sold_at) where is_counted;
select access.rules('loyalty_sales');

-- Amounts are grosze, but for the value of a free item and of a bundle.
create table loyalty_deals (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  program_id uuid not null references loyalty_programs on delete cascade,
  title text not null,
  description text,
  deal_type text not null check (deal_type in ('discount_percent', 'discount_fixed', 'free_item', 'bundle')),
  value numeric(12, 2) not null default 0,
  min_order_value integer,
  max_redemptions_per_customer integer not null default 1,
  target text not null default 'all' check (target in ('all', 'new_members', 'vip', 'inactive')),
  is_app_exclusive boolean not null default true,
  is_active boolean not null default true,
  valid_from timestamptz not null default now(),
  valid_until timestamptz,
  display_order integer not null default 0,
  product_id uuid references pos_products on delete set null,
  variant_id uuid references pos_product_variants on delete set null,
  promo_price integer,
  is_rotation_pool boolean not null default false,
  created_at timestamptz not null default now()
);
select access.rules('loyalty_deals', see => 'view loyalty', write => 'view loyalty', locked => '{created_at}');

create table loyalty_deal_redemptions (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  deal_id uuid not null references loyalty_deals on delete cascade,
  membership_id uuid not null references loyalty_memberships on delete cascade,
  pos_order_id uuid references pos_orders on delete set null,
  discount_amount integer not null default 0,
  redeemed_at timestamptz not null default now()
);
create index on loyalty_deal_redemptions (deal_id, membership_id);
select access.inherit('loyalty_deal_redemptions', 'deal_id', 'loyalty_deals');
select access.rules('loyalty_deal_redemptions');

create table loyalty_deal_rotation_config (
  program_id uuid primary key references loyalty_programs on delete cascade,
  organization_id uuid not null references organizations on delete cascade,
  is_enabled boolean not null default false,
  deals_per_day integer not null default 2 check (deals_per_day between 1 and 20),
  daily_limit_per_customer integer not null default 1 check (daily_limit_per_customer >= 1)
);
select access.rules('loyalty_deal_rotation_config', see => 'view loyalty', add => 'view loyalty', change => 'view loyalty');

-- Whom 'custom' means is not said here, so nothing of it leaves.
create table loyalty_campaigns (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  program_id uuid not null references loyalty_programs on delete cascade,
  title text not null check (length(title) <= 60),
  body text not null check (length(body) <= 200),
  target text not null default 'all' check (target in ('all', 'inactive', 'vip', 'custom')),
  status text not null default 'draft' check (status in ('draft', 'scheduled', 'sent', 'cancelled')),
  scheduled_at timestamptz,
  sent_at timestamptz,
  recipients_count integer,
  created_by uuid default access.uid() references staff.people on delete set null,
  created_at timestamptz not null default now(),
  -- since then it is on its way, and nobody changes it
  started_at timestamptz,
  -- the push service did not take it: not before then it is asked again
  resumes_at timestamptz
);
create index loyalty_campaigns_due on loyalty_campaigns (scheduled_at) where status = 'scheduled';
select access.inherit('loyalty_campaigns', 'program_id', 'loyalty_programs');
select access.rules('loyalty_campaigns', see => 'view loyalty', add => 'view loyalty signed created_by',
  change => 'view loyalty', remove => 'view loyalty', fixed => '{created_by}',
  locked => '{organization_id, sent_at, recipients_count, created_at, started_at, resumes_at}');

-- Who gets a campaign is settled when it begins to leave. The push service takes each lot once, by its id.
create table loyalty_campaign_lots (
  id uuid primary key default gen_random_uuid(),
  campaign_id uuid not null references loyalty_campaigns on delete cascade,
  customer_ids uuid[] not null,
  reached_count integer
);
create index on loyalty_campaign_lots (campaign_id);
select access.rules('loyalty_campaign_lots');

-- ── The guests' app ─────────────────────────────────────────────────────────────────────────────────────────

-- Guests order and pay at its addresses, so whoever only sells changes no more of it than words and colours.
create table white_label_apps (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null unique references organizations on delete cascade,
  slug text not null unique check (slug ~ '^[a-z0-9]([a-z0-9-]{0,38}[a-z0-9])?$'
    and slug not in ('app', 'www', 'api', 'native', 'mail', 'admin', 'menu', 'status', 'de', 'm', 'pos')),
  custom_domain text constraint white_label_apps_domain check (
    custom_domain ~ '^([a-z0-9]([a-z0-9-]{0,61}[a-z0-9])?\.)+[a-z][a-z0-9-]*[a-z0-9]$' and length(custom_domain) <= 253),
  app_name text not null,
  short_name text,
  description text,
  icon_url text,
  splash_url text,
  theme jsonb not null default '{}',
  custom_css text,
  layout_variant text not null default 'classic' check (layout_variant in ('classic', 'cards', 'minimal')),
  enabled_modules jsonb not null default '{"dine_in": true, "accounts": false, "order_history": false, "loyalty": false}',
  loyalty_program_id uuid references loyalty_programs on delete set null,
  default_branch_id uuid references branches on delete set null,
  is_active boolean not null default false,
  created_at timestamptz not null default now(),
  updated_at timestamptz not null default now(),
  constraint white_label_apps_domain_key unique (custom_domain)
);
select access.rules('white_label_apps', see => '(is_active) or member', add => 'pos_can_access_config pos',
  change => 'pos_can_access_config pos', mark => 'pos_can_access_sales pos',
  marks => '{app_name, short_name, description, icon_url, splash_url, theme, layout_variant, default_branch_id}');
-- A shared till changes nothing of it before somebody has typed his PIN there.
create policy cashier_changes on white_label_apps as restrictive for update using ((select access.cashier()) is not null);
