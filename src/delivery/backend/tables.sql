create table bolt_food_orders (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations,
  branch_id uuid references branches,
  bolt_status text check (bolt_status in ('received', 'accepted', 'preparing', 'ready', 'picked_up', 'delivered', 'cancelled', 'rejected')),
  bolt_order_id bigint,
  bolt_reference_id text,
  customer_name text,
  delivery_address text,
  delivery_instructions text,
  order_type text,
  total_amount numeric,
  accepted_at timestamptz,
  created_at timestamptz not null default now(),
  raw_webhook_payload jsonb,
  bolt_credentials_id uuid,
  pos_order_id uuid references pos_orders,
  extended_order_id text,
  bolt_placed_at timestamptz,
  estimated_ready_for_pickup_at timestamptz,
  actual_pickup_at timestamptz,
  delivery_fee numeric,
  tip_amount numeric,
  deny_reason text
);
select access.rules('bolt_food_orders');

create table bolt_food_product_mappings (
  id uuid primary key default gen_random_uuid(),
  bolt_credentials_id uuid,
  bolt_item_key text,
  pos_product_id uuid references pos_products,
  pos_variant_id uuid references pos_product_variants,
  override_price numeric,
  is_active boolean,
  platform_item_name text,
  organization_id uuid not null references organizations,
  unique (bolt_credentials_id, bolt_item_key)
);
select access.rules('bolt_food_product_mappings');

create table glovo_orders (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations,
  branch_id uuid references branches,
  glovo_status text check (glovo_status in ('dispatched', 'received', 'accepted', 'ready_for_pickup', 'out_for_delivery', 'picked_up_by_customer', 'delivered', 'cancelled')),
  glovo_order_id text,
  glovo_order_code text,
  customer_name text,
  delivery_address text,
  special_requirements text,
  order_type text,
  total_amount numeric,
  accepted_at timestamptz,
  created_at timestamptz not null default now(),
  raw_webhook_payload jsonb,
  glovo_credentials_id uuid,
  pos_order_id uuid references pos_orders,
  glovo_placed_at timestamptz,
  delivery_instructions text,
  estimated_ready_for_pickup_at timestamptz,
  actual_pickup_at timestamptz,
  delivery_fee numeric,
  tip_amount numeric,
  deny_reason text
);
select access.rules('glovo_orders');

create table glovo_product_mappings (
  id uuid primary key default gen_random_uuid(),
  glovo_credentials_id uuid,
  glovo_product_id text,
  pos_product_id uuid references pos_products,
  pos_variant_id uuid references pos_product_variants,
  override_price numeric,
  is_active boolean,
  platform_item_name text,
  organization_id uuid not null references organizations,
  unique (glovo_credentials_id, glovo_product_id)
);
select access.rules('glovo_product_mappings');

create table hubrise_availability_rule_items (
  id uuid primary key default gen_random_uuid(),
  role text check (role in ('trigger', 'trigger_on', 'target')),
  item_id uuid references hubrise_catalog_items
);
select access.rules('hubrise_availability_rule_items');

create table hubrise_availability_rules (
  id uuid primary key default gen_random_uuid(),
  name text,
  trigger_mode text check (trigger_mode in ('all', 'any', 'event')),
  is_enabled boolean
);
select access.rules('hubrise_availability_rules');

create table hubrise_catalog_addon_groups (
  id uuid primary key default gen_random_uuid(),
  hubrise_connection_id uuid references hubrise_connections,
  hubrise_catalog_item_id uuid references hubrise_catalog_items,
  name text,
  min_selections integer,
  max_selections integer,
  sort_order integer
);
select access.rules('hubrise_catalog_addon_groups');

create table hubrise_catalog_addons (
  hubrise_connection_id uuid references hubrise_connections,
  hubrise_ref text,
  pos_variant_addon_id uuid references pos_variant_addons,
  name_override text,
  id uuid primary key default gen_random_uuid(),
  price_delivery numeric,
  is_active boolean
);
select access.rules('hubrise_catalog_addons');

create table hubrise_catalog_categories (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations,
  branch_id uuid references branches,
  hubrise_connection_id uuid references hubrise_connections,
  name text,
  is_delivery_only boolean default false,
  is_active boolean,
  sort_order integer
);
select access.rules('hubrise_catalog_categories');

create table hubrise_catalog_items (
  hubrise_connection_id uuid references hubrise_connections,
  hubrise_ref text,
  pos_product_id uuid references pos_products,
  pos_variant_id uuid references pos_product_variants,
  id uuid primary key default gen_random_uuid(),
  item_type text check (item_type in ('product', 'variant')),
  hubrise_category_id uuid references hubrise_catalog_categories,
  export_as_product boolean,
  name_override text,
  description_override text,
  price_delivery numeric,
  platform_prices jsonb,
  image_url_override text,
  hubrise_image_id text,
  hubrise_image_synced_url text,
  is_active boolean,
  sort_order integer,
  sync_status text
);
select access.rules('hubrise_catalog_items');

create table hubrise_catalog_sets (
  hubrise_connection_id uuid references hubrise_connections,
  hubrise_ref text,
  pos_set_id uuid references pos_product_sets,
  id uuid primary key default gen_random_uuid(),
  hubrise_category_id uuid references hubrise_catalog_categories,
  name_override text,
  price_delivery numeric,
  image_url text,
  is_active boolean,
  sort_order integer,
  sync_status text,
  updated_at timestamptz not null default now()
);
select access.rules('hubrise_catalog_sets');

create table hubrise_connections (
  id uuid primary key default gen_random_uuid(),
  branch_id uuid references branches,
  connection_status text check (connection_status in ('connected')),
  hubrise_location_name text,
  hubrise_location_id text,
  active_platforms jsonb,
  ordering_activated boolean,
  busy_mode boolean,
  busy_until timestamptz,
  busy_extra_minutes integer,
  default_prep_time_minutes integer,
  opening_hours jsonb,
  auto_accept_orders boolean,
  auto_accept_delay_seconds integer,
  send_to_kitchen_on_accept boolean,
  last_error text,
  last_webhook_received_at timestamptz,
  last_failed_at timestamptz,
  last_failed_reason text,
  callback_url text,
  unique (branch_id)
);
select access.rules('hubrise_connections');

create table hubrise_delivery_promotions (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations,
  branch_id uuid references branches,
  hubrise_connection_id uuid references hubrise_connections,
  name text,
  pricing_effect text check (pricing_effect in ('percentage_off', 'price_off')),
  pricing_value numeric,
  min_order_amount numeric,
  coupon_code text,
  day_of_week text,
  start_date date,
  end_date date,
  is_active boolean,
  sort_order integer
);
select access.rules('hubrise_delivery_promotions');

create table hubrise_menu_sync_log (
  id uuid primary key default gen_random_uuid(),
  hubrise_connection_id uuid references hubrise_connections,
  created_at timestamptz not null default now(),
  started_at timestamptz,
  completed_at timestamptz,
  status text,
  items_synced integer,
  duration_ms integer
);
select access.rules('hubrise_menu_sync_log');

create table hubrise_orders (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations,
  branch_id uuid references branches,
  hubrise_status text check (hubrise_status in ('new', 'received', 'accepted', 'in_preparation', 'awaiting_collection', 'in_delivery', 'completed', 'rejected', 'cancelled', 'delivery_failed')),
  hubrise_order_id text,
  hubrise_ref text,
  platform text check (platform in ('uber_eats', 'wolt', 'bolt_food', 'glovo', 'pyszne')),
  platform_display_id text,
  collection_code text,
  customer_name text,
  delivery_address text,
  delivery_postcode text,
  delivery_city text,
  delivery_notes text,
  customer_notes text,
  service_type text,
  total_amount numeric,
  accepted_at timestamptz,
  created_at timestamptz not null default now(),
  raw_payload jsonb,
  hubrise_connection_id uuid references hubrise_connections,
  pos_order_id uuid references pos_orders,
  platform_placed_at timestamptz,
  confirmed_time timestamptz,
  expected_time timestamptz,
  picked_up_at timestamptz,
  driver_name text,
  driver_phone text,
  driver_status text check (driver_status in ('pending', 'pickup_enroute', 'pickup_approaching', 'pickup_waiting', 'dropoff_enroute', 'dropoff_approaching', 'dropoff_waiting', 'delivered', 'cancelled')),
  driver_pickup_url text,
  delivery_fee numeric,
  tip_amount numeric,
  deny_reason text
);
select access.rules('hubrise_orders');

create table hubrise_status_log (
  id uuid primary key default gen_random_uuid(),
  hubrise_connection_id uuid references hubrise_connections,
  action text check (action in ('paused', 'resumed', 'busy', 'busy_cleared')),
  performed_by_name text,
  reason text,
  extra_minutes integer,
  duration_minutes integer,
  resume_at timestamptz,
  created_at timestamptz not null default now()
);
select access.rules('hubrise_status_log');

create table pyszne_orders (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations,
  branch_id uuid references branches,
  pyszne_status text check (pyszne_status in ('received', 'accepted', 'delivered', 'cancelled', 'rejected')),
  pyszne_order_id text,
  third_party_order_reference text,
  customer_first_name text,
  customer_last_name text,
  delivery_line_one text,
  delivery_line_two text,
  delivery_city text,
  delivery_postcode text,
  delivery_notes text,
  kitchen_notes text,
  order_type text,
  total_amount numeric,
  accepted_at timestamptz,
  created_at timestamptz not null default now(),
  raw_webhook_payload jsonb,
  pyszne_credentials_id uuid,
  pos_order_id uuid references pos_orders,
  pyszne_placed_at timestamptz,
  delivery_instructions text,
  estimated_ready_for_pickup_at timestamptz,
  actual_pickup_at timestamptz,
  delivery_fee numeric,
  tip_amount numeric,
  deny_reason text
);
select access.rules('pyszne_orders');

create table pyszne_product_mappings (
  id uuid primary key default gen_random_uuid(),
  pyszne_credentials_id uuid,
  pyszne_product_id text,
  pos_product_id uuid references pos_products,
  pos_variant_id uuid references pos_product_variants,
  override_price numeric,
  is_active boolean,
  platform_item_name text,
  organization_id uuid not null references organizations,
  unique (pyszne_credentials_id, pyszne_product_id)
);
select access.rules('pyszne_product_mappings');

create table uber_eats_orders (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations,
  branch_id uuid references branches,
  uber_status text check (uber_status in ('created', 'received', 'OFFERED', 'accepted', 'production', 'ready', 'picked_up', 'ACCEPTED', 'READY', 'PICKED_UP', 'SCHEDULED', 'EN_ROUTE_TO_PICKUP', 'ARRIVED_AT_PICKUP', 'EN_ROUTE_TO_DROPOFF', 'ARRIVED_AT_DROPOFF', 'delivered', 'denied', 'released', 'cancelled', 'SUCCEEDED', 'FAILED', 'HANDED_OFF', 'DELIVERED')),
  uber_order_id text,
  uber_display_id text,
  customer_name text,
  delivery_address text,
  delivery_instructions text,
  order_type text,
  total_amount numeric,
  accepted_at timestamptz,
  created_at timestamptz not null default now(),
  raw_webhook_payload jsonb,
  uber_credentials_id uuid,
  pos_order_id uuid references pos_orders,
  uber_placed_at timestamptz,
  estimated_ready_for_pickup_at timestamptz,
  actual_pickup_at timestamptz,
  delivery_fee numeric,
  tip_amount numeric,
  deny_reason text
);
select access.rules('uber_eats_orders');

create table uber_eats_product_mappings (
  id uuid primary key default gen_random_uuid(),
  uber_credentials_id uuid,
  uber_item_id text,
  pos_product_id uuid references pos_products,
  pos_variant_id uuid references pos_product_variants,
  override_price numeric,
  is_active boolean,
  platform_item_name text,
  organization_id uuid not null references organizations,
  unique (uber_credentials_id, uber_item_id)
);
select access.rules('uber_eats_product_mappings');

create table wolt_orders (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations,
  branch_id uuid references branches,
  wolt_status text check (wolt_status in ('received', 'fetched', 'acknowledged', 'production', 'ready', 'delivered', 'rejected', 'refunded')),
  wolt_order_id text,
  wolt_display_id text,
  customer_name text,
  delivery_address text,
  delivery_instructions text,
  order_type text,
  total_amount numeric,
  accepted_at timestamptz,
  created_at timestamptz not null default now(),
  raw_webhook_payload jsonb,
  wolt_credentials_id uuid,
  pos_order_id uuid references pos_orders,
  wolt_placed_at timestamptz,
  estimated_ready_for_pickup_at timestamptz,
  actual_pickup_at timestamptz,
  delivery_fee numeric,
  tip_amount numeric,
  deny_reason text
);
select access.rules('wolt_orders');

create table wolt_product_mappings (
  id uuid primary key default gen_random_uuid(),
  wolt_credentials_id uuid,
  wolt_item_id text,
  pos_product_id uuid references pos_products,
  pos_variant_id uuid references pos_product_variants,
  override_price numeric,
  is_active boolean,
  platform_item_name text,
  organization_id uuid not null references organizations,
  unique (wolt_credentials_id, wolt_item_id)
);
select access.rules('wolt_product_mappings');
