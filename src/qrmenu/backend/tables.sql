-- Guests get their part of it by a procedure.
create table qr_menu_configs (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  branch_id uuid not null unique references branches on delete cascade,
  is_active boolean not null default false,

  orders_enabled boolean not null default true,
  require_table_for_order boolean not null default false,
  auto_send_to_kitchen boolean not null default false,
  order_notes_enabled boolean not null default true,
  show_product_images boolean not null default true,
  show_product_descriptions boolean not null default true,
  show_product_videos boolean not null default false,
  show_allergens boolean not null default false,
  show_prices boolean not null default true,
  visible_category_ids uuid[],

  restaurant_name text check (length(restaurant_name) <= 200),
  restaurant_description text check (length(restaurant_description) <= 1000),
  logo_url text,
  cover_image_url text,
  primary_color text not null default '#e11d48' check (primary_color ~ '^#[0-9a-fA-F]{6}$'),
  secondary_color text not null default '#fecdd3' check (secondary_color ~ '^#[0-9a-fA-F]{6}$'),
  background_color text not null default '#ffffff' check (background_color ~ '^#[0-9a-fA-F]{6}$'),
  opening_hours jsonb,

  payment_online_enabled boolean not null default false,
  payment_at_table_enabled boolean not null default true,
  require_payment_before_kitchen boolean not null default false,
  payment_provider text not null default 'autopay' check (payment_provider in ('autopay', 'montonio')),
  autopay_service_id text,
  autopay_shared_key text,
  autopay_test_mode boolean not null default true,
  montonio_access_key text,
  montonio_secret_key text,
  montonio_test_mode boolean not null default true
);
select access.keep_secret('qr_menu_configs', 'autopay_shared_key', 'montonio_secret_key');
-- Who sells may set up the menu. Whose account guests pay into is not for everybody at the till to change.
select access.rules('qr_menu_configs', see => 'pos_can_access_sales pos in branch',
  add => 'pos_can_access_sales pos in branch', change => 'pos_can_access_config pos in branch',
  remove => 'pos_can_access_config pos in branch', mark => 'pos_can_access_sales pos in branch',
  marks => '{is_active, orders_enabled, require_table_for_order, auto_send_to_kitchen, order_notes_enabled,
    show_product_images, show_product_descriptions, show_product_videos, show_allergens, show_prices, visible_category_ids,
    restaurant_name, restaurant_description, logo_url, cover_image_url, primary_color, secondary_color, background_color,
    opening_hours, payment_online_enabled, payment_at_table_enabled, require_payment_before_kitchen}');
create policy account_of_others on qr_menu_configs as restrictive for insert with check (
  organization_id = any ((select access.orgs_with('pos', 'pos_can_access_config'))::uuid[])
  or (payment_provider, autopay_test_mode, montonio_test_mode) = ('autopay', true, true)
    and coalesce(autopay_service_id, autopay_shared_key, montonio_access_key, montonio_secret_key) is null);
-- A shared till changes nothing of it before somebody has typed his PIN there.
create policy cashier_adds on qr_menu_configs as restrictive for insert with check ((select access.cashier()) is not null);
create policy cashier_changes on qr_menu_configs as restrictive for update using ((select access.cashier()) is not null);

-- A guest who has ordered. The token is the guest's only proof, so its hash alone is kept.
create table qr_menu_sessions (
  id uuid primary key default gen_random_uuid(),
  token_hash bytea not null unique,
  branch_id uuid not null references branches on delete cascade,
  table_id uuid references pos_tables on delete set null,
  created_at timestamptz not null default now(),
  expires_at timestamptz not null default now() + interval '12 hours'
);
create index on qr_menu_sessions (expires_at);
select access.rules('qr_menu_sessions');

-- What a guest ordered, and how the payment at the provider stands. Without a provider the guest pays the staff.
create table qr_menu_orders (
  order_id uuid primary key references pos_orders on delete cascade,
  session_id uuid references qr_menu_sessions on delete set null,
  payment_provider text check (payment_provider in ('autopay', 'montonio')),
  payment_status text not null default 'pending' check (payment_status in ('pending', 'paid', 'failed')),
  payment_reference text,
  paid_at timestamptz,
  created_at timestamptz not null default now(),
  -- what the guest has again: by a refund at the provider, or because the bank took the payment back
  returned_amount numeric(12, 2) not null default 0
);
create index on qr_menu_orders (session_id, created_at);
create index on qr_menu_orders (payment_reference) where payment_reference is not null;
create index qr_menu_orders_unpaid on qr_menu_orders (created_at)
  where payment_provider is not null and payment_status <> 'paid';
select access.rules('qr_menu_orders');
