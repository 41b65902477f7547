create table loyalty_campaigns (
  id uuid primary key default gen_random_uuid(),
  program_id uuid references loyalty_programs,
  title text,
  body text,
  target text check (target in ('all', 'inactive', 'vip', 'custom')),
  status text check (status in ('draft', 'scheduled', 'sent', 'cancelled')),
  scheduled_at timestamptz,
  sent_at timestamptz,
  recipients_count integer,
  created_by uuid,
  created_at timestamptz not null default now()
);
select access.rules('loyalty_campaigns');

create table loyalty_cards (
  id uuid primary key default gen_random_uuid(),
  membership_id uuid references loyalty_memberships,
  stamps_collected integer,
  stamps_required integer,
  status text check (status in ('active', 'completed')),
  created_at timestamptz not null default now()
);
select access.rules('loyalty_cards');

create table loyalty_coupons (
  id uuid primary key default gen_random_uuid(),
  program_id uuid references loyalty_programs,
  name text,
  code text,
  discount_type text check (discount_type in ('percent', 'fixed')),
  discount_value numeric,
  min_order_value numeric,
  max_uses integer default 1,
  times_used integer default 0,
  valid_from timestamptz,
  valid_until timestamptz,
  is_active boolean default true,
  created_at timestamptz not null default now()
);
select access.rules('loyalty_coupons');

create table loyalty_customers (
  id uuid primary key default gen_random_uuid(),
  full_name text,
  phone text,
  email text
);
select access.rules('loyalty_customers');

create table loyalty_deal_rotation_config (
  id uuid primary key default gen_random_uuid(),
  program_id uuid references loyalty_programs,
  organization_id uuid not null references organizations,
  is_enabled boolean,
  deals_per_day integer,
  daily_limit_per_customer integer,
  unique (program_id)
);
select access.rules('loyalty_deal_rotation_config');

create table loyalty_deals (
  id uuid primary key default gen_random_uuid(),
  program_id uuid references loyalty_programs,
  organization_id uuid not null references organizations,
  title text,
  description text,
  deal_type text check (deal_type in ('discount_percent', 'discount_fixed', 'free_item', 'bundle')),
  value numeric,
  min_order_value integer,
  max_redemptions_per_customer integer default 1,
  target text default 'all' check (target in ('all', 'new_members', 'vip', 'inactive')),
  is_app_exclusive boolean default true,
  is_active boolean default true,
  valid_from timestamptz,
  valid_until timestamptz,
  display_order integer default 0,
  product_id uuid references pos_products,
  variant_id uuid references pos_product_variants,
  promo_price integer,
  is_rotation_pool boolean default false
);
select access.rules('loyalty_deals');

create table loyalty_memberships (
  id uuid primary key default gen_random_uuid(),
  program_id uuid references loyalty_programs,
  customer_id uuid references loyalty_customers,
  joined_at timestamptz,
  total_visits integer,
  points_balance numeric
);
select access.rules('loyalty_memberships');

create table loyalty_program_branches (
  id uuid primary key default gen_random_uuid(),
  program_id uuid references loyalty_programs,
  branch_id uuid references branches,
  unique (program_id, branch_id)
);
select access.rules('loyalty_program_branches');

create table loyalty_programs (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations,
  name text,
  type text default 'stamps' check (type in ('stamps', 'points')),
  slug text,
  stamps_required integer default 10,
  points_per_zloty numeric default 1,
  is_active boolean default true,
  terms_text text,
  branding jsonb,
  unique (slug)
);
select access.rules('loyalty_programs');

create table loyalty_redemptions (
  id uuid primary key default gen_random_uuid(),
  membership_id uuid references loyalty_memberships,
  reward_id uuid references loyalty_rewards,
  code text,
  status text check (status in ('pending', 'used')),
  redeemed_at timestamptz
);
select access.rules('loyalty_redemptions');

create table loyalty_rewards (
  id uuid primary key default gen_random_uuid(),
  program_id uuid references loyalty_programs,
  name text,
  description text,
  reward_type text default 'free_item' check (reward_type in ('free_item', 'discount_percent', 'discount_fixed', 'custom')),
  value numeric default 0,
  stamps_cost integer default 1,
  points_cost integer,
  is_active boolean default true,
  created_at timestamptz not null default now()
);
select access.rules('loyalty_rewards');

create table loyalty_stamps (
  id uuid primary key default gen_random_uuid(),
  membership_id uuid references loyalty_memberships,
  stamped_at timestamptz,
  source text check (source in ('pos_auto', 'manual')),
  pos_order_id uuid references pos_orders,
  branch_id uuid references branches
);
select access.rules('loyalty_stamps');

create table white_label_apps (
  organization_id uuid not null references organizations,
  slug text,
  custom_domain text,
  is_active boolean default false,
  created_at timestamptz not null default now(),
  id uuid primary key default gen_random_uuid(),
  app_name text,
  short_name text,
  description text,
  icon_url text,
  splash_url text,
  theme jsonb,
  custom_css text,
  layout_variant text default 'classic' check (layout_variant in ('classic', 'cards', 'minimal')),
  enabled_modules jsonb,
  loyalty_program_id uuid references loyalty_programs,
  default_branch_id uuid references branches,
  unique (slug),
  unique (custom_domain)
);
select access.rules('white_label_apps');
