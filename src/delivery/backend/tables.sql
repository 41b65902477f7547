-- The account of a branch at a delivery platform. Only server functions know its keys.
create table delivery_accounts (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  branch_id uuid not null references branches on delete cascade,
  platform text not null check (platform in ('uber_eats', 'wolt', 'bolt_food', 'glovo', 'pyszne')),
  store_id text not null,
  credentials jsonb not null default '{}',
  is_active boolean not null default true,
  created_at timestamptz not null default now(),
  store_name text,
  -- one server process renews its keys while others wait
  renewing_since timestamptz,
  -- since then its keys are good for nothing, and its owner has to sign in there again
  refused_at timestamptz,
  -- until then the restaurant has it send no orders
  paused_until timestamptz,
  unique (platform, store_id)
);
select access.rules('delivery_accounts');

-- What opens a platform for all its restaurants at once.
create table delivery_keys (
  platform text primary key,
  access_token text not null,
  expires_at timestamptz not null
);
select access.rules('delivery_keys');

-- Ties the answer of a platform's sign-in to the branch and the person who began it.
create table delivery_sign_ins (
  state text primary key,
  platform text not null,
  branch_id uuid not null references branches on delete cascade,
  user_id uuid not null references staff.people on delete cascade,
  -- opens the owner's restaurants while he chooses one
  access_token text,
  expires_at timestamptz not null default now() + interval '15 minutes'
);
select access.rules('delivery_sign_ins');

-- Orders of which a platform has told, until they could be fetched there.
create table delivery_notices (
  account_id uuid not null references delivery_accounts on delete cascade,
  order_id text not null,
  state text,
  told_at timestamptz not null,
  created_at timestamptz not null default now(),
  tried_at timestamptz,
  primary key (account_id, order_id)
);
select access.rules('delivery_notices');

-- ── Orders as the platforms sent them ───────────────────────────────────────────────────────────────────────

-- The till hears what becomes of an order that it has rung up. A tip that comes later changes no dish.
create function access.tell_of_rung_up() returns trigger
language plpgsql security definer set search_path = ''
as $$
declare
  was_off boolean := access.is_called_off_as(to_jsonb(old) ->> tg_argv[0]);
  is_off boolean := access.is_called_off_as(to_jsonb(new) ->> tg_argv[0]);
  -- its platform pays for it all the same, so it stays sold
  is_paid_off boolean := not is_off and to_jsonb(old) ->> 'deny_reason' is null and to_jsonb(new) ->> 'deny_reason' is not null;
  is_changed boolean := new.total_amount - coalesce(new.tip_amount, 0) <> old.total_amount - coalesce(old.tip_amount, 0);
begin
  if is_off and not was_off or is_changed then
    delete from public.pos_order_notices where order_id = new.pos_order_id and kind = 'changed' and settled_at is null;
  end if;
  if is_off and not was_off then
    insert into public.pos_order_notices (order_id, kind, amount) values (new.pos_order_id, 'called_off', new.total_amount);
    -- kitchens listen to the sale
    update public.pos_orders set updated_at = now() where id = new.pos_order_id;
  elsif is_paid_off then
    -- there is nothing to do at the till, and nothing to cook
    insert into public.pos_order_notices (order_id, kind, amount, settled_at)
    values (new.pos_order_id, 'called_off', new.total_amount, now());
    update public.pos_orders set updated_at = now() where id = new.pos_order_id;
  elsif is_changed and not is_off then
    insert into public.pos_order_notices (order_id, kind, amount) values (new.pos_order_id, 'changed', new.total_amount);
  end if;
  return null;
end
$$;

-- What holds for the orders of every platform: they are read by day, by state and until they are rung up.
create function access.platform_orders(orders regclass, state text, hidden text[] default '{}') returns void
language plpgsql set search_path = ''
as $$
begin
  execute format('create index on %s (branch_id, created_at)', orders);
  execute format('create index on %s (branch_id, %I, created_at)', orders, state);
  execute format('create index on %s (branch_id, %I) where pos_order_id is null', orders, state);
  execute format('create trigger tell_of_rung_up after update on %s for each row when (old.pos_order_id is not null
    and new.pos_order_id is not null) execute function access.tell_of_rung_up(%L)', orders, state);
  perform access.rules(orders, see => 'access pos in branch',
    mark => 'pos_can_access_sales pos in branch', marks => '{pos_order_id}', hidden => hidden);
end
$$;

-- Server functions write them. A state is the platform's own word, and new ones must not keep an order out. The till
-- ties the row to its order when it rings the order up. told_at: when, by its own clock, the platform said what stands here.
create table uber_eats_orders (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  branch_id uuid not null references branches on delete cascade,
  uber_credentials_id uuid references delivery_accounts on delete set null,
  uber_order_id text not null,
  uber_display_id text,
  uber_status text not null default 'received',
  order_type text,
  customer_name text,
  delivery_address text,
  delivery_instructions text,
  total_amount numeric(12, 2) not null default 0,
  delivery_fee numeric(12, 2),
  tip_amount numeric(12, 2),
  uber_placed_at timestamptz,
  accepted_at timestamptz,
  estimated_ready_for_pickup_at timestamptz,
  actual_pickup_at timestamptz,
  deny_reason text,
  raw_webhook_payload jsonb not null default '{}',
  pos_order_id uuid references pos_orders on delete set null,
  created_at timestamptz not null default now(),
  updated_at timestamptz not null default now(),
  told_at timestamptz,
  -- the platform's own form of what stands in raw_webhook_payload
  original_payload jsonb,
  unique (branch_id, uber_order_id)
);
select access.platform_orders('uber_eats_orders', 'uber_status', hidden => '{original_payload}');

create table wolt_orders (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  branch_id uuid not null references branches on delete cascade,
  wolt_credentials_id uuid references delivery_accounts on delete set null,
  wolt_order_id text not null,
  wolt_display_id text,
  wolt_status text not null default 'received',
  order_type text,
  customer_name text,
  delivery_address text,
  delivery_instructions text,
  total_amount numeric(12, 2) not null default 0,
  delivery_fee numeric(12, 2),
  tip_amount numeric(12, 2),
  wolt_placed_at timestamptz,
  accepted_at timestamptz,
  estimated_ready_for_pickup_at timestamptz,
  actual_pickup_at timestamptz,
  deny_reason text,
  raw_webhook_payload jsonb not null default '{}',
  pos_order_id uuid references pos_orders on delete set null,
  created_at timestamptz not null default now(),
  updated_at timestamptz not null default now(),
  told_at timestamptz,
  -- the platform's own form of what stands in raw_webhook_payload
  original_payload jsonb,
  unique (branch_id, wolt_order_id)
);
select access.platform_orders('wolt_orders', 'wolt_status', hidden => '{original_payload}');

create table bolt_food_orders (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  branch_id uuid not null references branches on delete cascade,
  bolt_credentials_id uuid references delivery_accounts on delete set null,
  bolt_order_id bigint not null,
  bolt_reference_id text,
  extended_order_id text,
  bolt_status text not null default 'received',
  order_type text,
  customer_name text,
  delivery_address text,
  delivery_instructions text,
  total_amount numeric(12, 2) not null default 0,
  delivery_fee numeric(12, 2),
  tip_amount numeric(12, 2),
  bolt_placed_at timestamptz,
  accepted_at timestamptz,
  estimated_ready_for_pickup_at timestamptz,
  actual_pickup_at timestamptz,
  deny_reason text,
  raw_webhook_payload jsonb not null default '{}',
  pos_order_id uuid references pos_orders on delete set null,
  created_at timestamptz not null default now(),
  updated_at timestamptz not null default now(),
  told_at timestamptz,
  unique (branch_id, bolt_order_id)
);
-- calls and answers name an order by a text
create index on bolt_food_orders (branch_id, (bolt_order_id::text));
select access.platform_orders('bolt_food_orders', 'bolt_status');

create table glovo_orders (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  branch_id uuid not null references branches on delete cascade,
  glovo_credentials_id uuid references delivery_accounts on delete set null,
  glovo_order_id text not null,
  glovo_order_code text,
  glovo_status text not null default 'received',
  order_type text,
  customer_name text,
  delivery_address text,
  delivery_instructions text,
  special_requirements text,
  total_amount numeric(12, 2) not null default 0,
  delivery_fee numeric(12, 2),
  tip_amount numeric(12, 2),
  glovo_placed_at timestamptz,
  accepted_at timestamptz,
  estimated_ready_for_pickup_at timestamptz,
  actual_pickup_at timestamptz,
  deny_reason text,
  raw_webhook_payload jsonb not null default '{}',
  pos_order_id uuid references pos_orders on delete set null,
  created_at timestamptz not null default now(),
  updated_at timestamptz not null default now(),
  told_at timestamptz,
  -- the platform's own form of what stands in raw_webhook_payload
  original_payload jsonb,
  unique (branch_id, glovo_order_id)
);
select access.platform_orders('glovo_orders', 'glovo_status', hidden => '{original_payload}');

create table pyszne_orders (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  branch_id uuid not null references branches on delete cascade,
  pyszne_credentials_id uuid references delivery_accounts on delete set null,
  pyszne_order_id text not null,
  third_party_order_reference text,
  pyszne_status text not null default 'received',
  order_type text,
  customer_first_name text,
  customer_last_name text,
  delivery_line_one text,
  delivery_line_two text,
  delivery_city text,
  delivery_postcode text,
  delivery_instructions text,
  delivery_notes text,
  kitchen_notes text,
  total_amount numeric(12, 2) not null default 0,
  delivery_fee numeric(12, 2),
  tip_amount numeric(12, 2),
  pyszne_placed_at timestamptz,
  accepted_at timestamptz,
  estimated_ready_for_pickup_at timestamptz,
  actual_pickup_at timestamptz,
  deny_reason text,
  raw_webhook_payload jsonb not null default '{}',
  pos_order_id uuid references pos_orders on delete set null,
  created_at timestamptz not null default now(),
  updated_at timestamptz not null default now(),
  told_at timestamptz,
  unique (branch_id, pyszne_order_id)
);
select access.platform_orders('pyszne_orders', 'pyszne_status');

-- Orders of every platform that come through the aggregator.
create table hubrise_orders (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  branch_id uuid not null references branches on delete cascade,
  hubrise_connection_id uuid references hubrise_connections on delete set null,
  hubrise_order_id text not null,
  hubrise_ref text,
  hubrise_status text not null default 'new',
  platform text,
  platform_display_id text,
  collection_code text,
  service_type text,
  customer_name text,
  delivery_address text,
  delivery_postcode text,
  delivery_city text,
  delivery_notes text,
  customer_notes text,
  total_amount numeric(12, 2) not null default 0,
  delivery_fee numeric(12, 2),
  tip_amount numeric(12, 2),
  platform_placed_at timestamptz,
  accepted_at timestamptz,
  accepted_by uuid references staff.people on delete set null,
  -- what the guest was told first, and what staff made of it
  expected_time timestamptz,
  confirmed_time timestamptz,
  picked_up_at timestamptz,
  driver_name text,
  driver_phone text,
  driver_status text,
  -- staff open it: whatever else came from outside is left out
  driver_pickup_url text check (driver_pickup_url ~ '^https?://'),
  deny_reason text,
  raw_payload jsonb not null default '{}',
  pos_order_id uuid references pos_orders on delete set null,
  created_at timestamptz not null default now(),
  updated_at timestamptz not null default now(),
  told_at timestamptz,
  unique (branch_id, hubrise_order_id)
);
select access.platform_orders('hubrise_orders', 'hubrise_status');

-- What the restaurant did with these orders, and what the platform made of it. An act without an outcome is under way: there
-- is one for an order at a time, so that no order is answered twice.
create table delivery_acts (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  branch_id uuid not null references branches on delete cascade,
  order_id uuid not null,
  act text not null check (act in ('accept', 'deny', 'cancel', 'ready', 'time', 'delivery')),
  -- nobody, when the order was accepted by itself
  person_id uuid references staff.people on delete set null,
  -- by how much the promised time moved
  added_minutes integer,
  outcome text check (outcome in ('taken', 'refused', 'unanswered')),
  created_at timestamptz not null default now()
);
create unique index delivery_acts_under_way on delivery_acts (order_id) where outcome is null;
create index on delivery_acts (order_id, created_at);
select access.rules('delivery_acts');

-- ── What an item of a platform stands for at the till ───────────────────────────────────────────────────────

create table uber_eats_product_mappings (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  uber_credentials_id uuid not null references delivery_accounts on delete cascade,
  uber_item_id text not null,
  platform_item_name text,
  pos_product_id uuid not null references pos_products on delete cascade,
  pos_variant_id uuid references pos_product_variants on delete cascade,
  override_price numeric(12, 2),
  is_active boolean not null default true,
  unique (uber_credentials_id, uber_item_id)
);
select access.rules('uber_eats_product_mappings', see => 'access pos', write => 'pos_can_access_sales pos',
  locked => '{override_price}');

create table wolt_product_mappings (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  wolt_credentials_id uuid not null references delivery_accounts on delete cascade,
  wolt_item_id text not null,
  platform_item_name text,
  pos_product_id uuid not null references pos_products on delete cascade,
  pos_variant_id uuid references pos_product_variants on delete cascade,
  override_price numeric(12, 2),
  is_active boolean not null default true,
  unique (wolt_credentials_id, wolt_item_id)
);
select access.rules('wolt_product_mappings', see => 'access pos', write => 'pos_can_access_sales pos',
  locked => '{override_price}');

create table bolt_food_product_mappings (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  bolt_credentials_id uuid not null references delivery_accounts on delete cascade,
  bolt_item_key text not null,
  platform_item_name text,
  pos_product_id uuid not null references pos_products on delete cascade,
  pos_variant_id uuid references pos_product_variants on delete cascade,
  override_price numeric(12, 2),
  is_active boolean not null default true,
  unique (bolt_credentials_id, bolt_item_key)
);
select access.rules('bolt_food_product_mappings', see => 'access pos', write => 'pos_can_access_sales pos',
  locked => '{override_price}');

create table glovo_product_mappings (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  glovo_credentials_id uuid not null references delivery_accounts on delete cascade,
  glovo_product_id text not null,
  platform_item_name text,
  pos_product_id uuid not null references pos_products on delete cascade,
  pos_variant_id uuid references pos_product_variants on delete cascade,
  override_price numeric(12, 2),
  is_active boolean not null default true,
  unique (glovo_credentials_id, glovo_product_id)
);
select access.rules('glovo_product_mappings', see => 'access pos', write => 'pos_can_access_sales pos',
  locked => '{override_price}');

create table pyszne_product_mappings (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  pyszne_credentials_id uuid not null references delivery_accounts on delete cascade,
  pyszne_product_id text not null,
  platform_item_name text,
  pos_product_id uuid not null references pos_products on delete cascade,
  pos_variant_id uuid references pos_product_variants on delete cascade,
  override_price numeric(12, 2),
  is_active boolean not null default true,
  unique (pyszne_credentials_id, pyszne_product_id)
);
select access.rules('pyszne_product_mappings', see => 'access pos', write => 'pos_can_access_sales pos',
  locked => '{override_price}');

-- ── The aggregator ──────────────────────────────────────────────────────────────────────────────────────────

-- Server functions write it; the key to it stands in hubrise_keys, sealed.
create table hubrise_connections (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  branch_id uuid not null unique references branches on delete cascade,
  connection_status text not null default 'disconnected',
  hubrise_location_id text,
  hubrise_location_name text,
  callback_url text,
  active_platforms jsonb not null default '[]',
  ordering_activated boolean not null default true,
  busy_mode boolean not null default false,
  busy_until timestamptz,
  busy_extra_minutes integer,
  default_prep_time_minutes integer not null default 10,
  opening_hours jsonb,
  auto_accept_orders boolean not null default false,
  auto_accept_delay_seconds integer not null default 60,
  send_to_kitchen_on_accept boolean not null default false,
  last_webhook_received_at timestamptz,
  last_error text,
  last_failed_at timestamptz,
  last_failed_reason text,
  created_at timestamptz not null default now(),
  updated_at timestamptz not null default now(),
  -- the end of busy mode, also while busy_until tells the end of a pause
  slow_until timestamptz
);
create index on hubrise_connections (hubrise_location_id);
create index on hubrise_connections (busy_until) where busy_until is not null;
select access.inherit('hubrise_connections', 'branch_id', 'branches');
select access.rules('hubrise_connections', see => 'access pos in branch');

create table hubrise_keys (
  hubrise_connection_id uuid primary key references hubrise_connections on delete cascade,
  access_token text not null,
  catalog_id text,
  updated_at timestamptz not null default now(),
  -- when it last said which calls wait for this server
  asked_at timestamptz,
  -- the last call for this location whose signature was not valid; strangers send such, too
  refused_call text
);
select access.rules('hubrise_keys');

-- Ties the answer of the aggregator's sign-in to the branch it was started for; good once.
create table hubrise_sign_ins (
  state text primary key,
  branch_id uuid not null references branches on delete cascade,
  user_id uuid references staff.people on delete cascade,
  expires_at timestamptz not null default now() + interval '15 minutes'
);
select access.rules('hubrise_sign_ins');

create table hubrise_status_log (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  branch_id uuid not null references branches on delete cascade,
  hubrise_connection_id uuid not null references hubrise_connections on delete cascade,
  action text not null,
  performed_by_name text,
  reason text,
  extra_minutes integer,
  duration_minutes integer,
  resume_at timestamptz,
  created_at timestamptz not null default now(),
  -- who changed it: somebody here, somebody at the platforms, or nobody, as its time was up
  source text not null default 'app' check (source in ('app', 'platform', 'clock'))
);
create index on hubrise_status_log (hubrise_connection_id, created_at, id);
select access.inherit('hubrise_status_log', 'hubrise_connection_id', 'hubrise_connections', 'organization_id', 'branch_id');
select access.rules('hubrise_status_log', see => 'access pos in branch');

create table hubrise_delivery_promotions (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  branch_id uuid not null references branches on delete cascade,
  hubrise_connection_id uuid not null references hubrise_connections on delete cascade,
  name text not null,
  pricing_effect text not null check (pricing_effect in ('percentage_off', 'price_off')),
  pricing_value numeric(12, 2) not null check (pricing_value > 0 and (pricing_value <= 100 or pricing_effect = 'price_off')),
  min_order_amount numeric(12, 2),
  coupon_code text,
  -- a place for each day from Monday, "1-3-5--"; none: every day
  day_of_week text check (day_of_week ~ '^[1-][2-][3-][4-][5-][6-][7-]$'),
  start_date date,
  end_date date,
  is_active boolean not null default true,
  sort_order integer not null default access.next_place()
);
select access.inherit('hubrise_delivery_promotions', 'hubrise_connection_id', 'hubrise_connections',
  'organization_id', 'branch_id');
select access.rules('hubrise_delivery_promotions', see => 'access pos in branch',
  write => 'pos_can_access_kitchen pos in branch');

-- ── The delivery menu ───────────────────────────────────────────────────────────────────────────────────────

-- Server functions fill it from the menu of the branch; staff of the delivery page edit it.
create table hubrise_catalog_categories (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  branch_id uuid not null references branches on delete cascade,
  hubrise_connection_id uuid not null references hubrise_connections on delete cascade,
  pos_category_id uuid references pos_product_categories on delete set null,
  name text not null,
  is_delivery_only boolean not null default false,
  is_active boolean not null default true,
  sort_order integer not null default access.next_place()
);
select access.inherit('hubrise_catalog_categories', 'hubrise_connection_id', 'hubrise_connections',
  'organization_id', 'branch_id');
select access.rules('hubrise_catalog_categories', see => 'access pos in branch',
  write => 'pos_can_access_kitchen pos in branch', locked => '{pos_category_id}');

-- A category with items or sets cannot be deleted. Availability changes by a server function, which tells the platforms.
create table hubrise_catalog_items (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  branch_id uuid not null references branches on delete cascade,
  hubrise_connection_id uuid not null references hubrise_connections on delete cascade,
  hubrise_category_id uuid references hubrise_catalog_categories,
  hubrise_ref text,
  item_type text not null default 'product' check (item_type in ('product', 'variant')),
  pos_product_id uuid references pos_products on delete cascade,
  pos_variant_id uuid references pos_product_variants on delete cascade,
  export_as_product boolean not null default false,
  name_override text,
  description_override text,
  price_delivery numeric(12, 2),
  platform_prices jsonb not null default '{}',
  image_url_override text,
  hubrise_image_id text,
  hubrise_image_synced_url text,
  is_active boolean not null default true,
  sort_order integer not null default access.next_place(),
  sync_status text not null default 'modified',
  updated_at timestamptz not null default now(),
  -- the till has switched its product or size, and the item has not followed yet
  follows_till boolean not null default false,
  -- the platforms know whether it can be ordered
  is_told boolean not null default true,
  unique (hubrise_connection_id, hubrise_ref)
);
create index on hubrise_catalog_items (hubrise_connection_id) where follows_till or not is_told;
select access.inherit('hubrise_catalog_items', 'hubrise_connection_id', 'hubrise_connections', 'organization_id', 'branch_id');
select access.rules('hubrise_catalog_items', see => 'access pos in branch',
  change => 'pos_can_access_kitchen pos in branch', remove => 'pos_can_access_kitchen pos in branch',
  mark => 'pos_can_access_sales pos in branch', marks => '{pos_product_id, pos_variant_id}',
  locked => '{id, organization_id, branch_id, hubrise_connection_id, hubrise_ref, item_type, is_active, follows_till,
    is_told}');

create table hubrise_catalog_addon_groups (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  branch_id uuid not null references branches on delete cascade,
  hubrise_connection_id uuid not null references hubrise_connections on delete cascade,
  hubrise_catalog_item_id uuid not null references hubrise_catalog_items on delete cascade,
  name text not null,
  min_selections integer not null default 0 check (min_selections >= 0),
  max_selections integer check (max_selections >= 1),
  sort_order integer not null default access.next_place()
);
select access.inherit('hubrise_catalog_addon_groups', 'hubrise_catalog_item_id', 'hubrise_catalog_items',
  'organization_id', 'branch_id', 'hubrise_connection_id');
select access.rules('hubrise_catalog_addon_groups', see => 'access pos in branch',
  mark => 'pos_can_access_kitchen pos in branch', marks => '{name, min_selections, max_selections}');

create table hubrise_catalog_addons (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  branch_id uuid not null references branches on delete cascade,
  hubrise_connection_id uuid not null references hubrise_connections on delete cascade,
  hubrise_addon_group_id uuid not null references hubrise_catalog_addon_groups on delete cascade,
  pos_variant_addon_id uuid references pos_variant_addons on delete cascade,
  hubrise_ref text,
  name_override text,
  price_delivery numeric(12, 2) not null default 0,
  is_active boolean not null default true,
  sort_order integer not null default access.next_place()
);
create index on hubrise_catalog_addons (hubrise_connection_id, hubrise_ref);
select access.inherit('hubrise_catalog_addons', 'hubrise_addon_group_id', 'hubrise_catalog_addon_groups',
  'organization_id', 'branch_id', 'hubrise_connection_id');
select access.rules('hubrise_catalog_addons', see => 'access pos in branch',
  mark => 'pos_can_access_kitchen pos in branch', marks => '{name_override, price_delivery}');

create table hubrise_catalog_sets (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  branch_id uuid not null references branches on delete cascade,
  hubrise_connection_id uuid not null references hubrise_connections on delete cascade,
  pos_set_id uuid not null references pos_product_sets on delete cascade,
  hubrise_category_id uuid references hubrise_catalog_categories,
  hubrise_ref text,
  name_override text,
  price_delivery numeric(12, 2),
  image_url text,
  is_active boolean not null default true,
  sort_order integer not null default access.next_place(),
  sync_status text not null default 'modified',
  updated_at timestamptz not null default now(),
  -- the picture as the aggregator holds it, and the address that it was sent from
  hubrise_image_id text,
  hubrise_image_synced_url text,
  unique (hubrise_connection_id, pos_set_id),
  unique (hubrise_connection_id, hubrise_ref)
);
select access.inherit('hubrise_catalog_sets', 'hubrise_connection_id', 'hubrise_connections', 'organization_id', 'branch_id');
select access.rules('hubrise_catalog_sets', see => 'access pos in branch',
  change => 'pos_can_access_kitchen pos in branch',
  locked => '{id, organization_id, branch_id, hubrise_connection_id, pos_set_id, hubrise_ref, hubrise_image_id,
    hubrise_image_synced_url}');

create table hubrise_menu_sync_log (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  branch_id uuid not null references branches on delete cascade,
  hubrise_connection_id uuid not null references hubrise_connections on delete cascade,
  status text not null,
  items_synced integer not null default 0,
  duration_ms integer,
  error text,
  started_at timestamptz not null default now(),
  completed_at timestamptz,
  created_at timestamptz not null default now(),
  -- what the platforms did not get, each with its reason
  warnings text[] not null default '{}'
);
create index on hubrise_menu_sync_log (hubrise_connection_id, created_at);
select access.inherit('hubrise_menu_sync_log', 'hubrise_connection_id', 'hubrise_connections', 'organization_id', 'branch_id');
select access.rules('hubrise_menu_sync_log', see => 'access pos in branch');

-- Items that switch others off and on. Server functions keep the rules and apply them.
create table hubrise_availability_rules (
  id uuid primary key default gen_random_uuid(),
  hubrise_connection_id uuid not null references hubrise_connections on delete cascade,
  name text not null,
  trigger_mode text not null check (trigger_mode in ('all', 'any', 'event')),
  is_enabled boolean not null default true,
  created_at timestamptz not null default now()
);
select access.rules('hubrise_availability_rules');

create table hubrise_availability_rule_items (
  id uuid primary key default access.ordered_id(),
  rule_id uuid not null references hubrise_availability_rules on delete cascade,
  item_id uuid not null references hubrise_catalog_items on delete cascade,
  role text not null check (role in ('trigger', 'trigger_on', 'target')),
  unique (rule_id, item_id, role)
);
select access.rules('hubrise_availability_rule_items');
