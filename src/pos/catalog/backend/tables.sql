create table allergens (
  id integer primary key,
  code text,
  name_pl text,
  icon text
);
select access.rules('allergens');

create table kitchen_stations (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations,
  branch_id uuid references branches,
  name text,
  color text default '#6366f1',
  display_order integer,
  is_active boolean default true,
  updated_at timestamptz not null default now(),
  unique (branch_id, name)
);
select access.rules('kitchen_stations');

create table pos_addon_inventory_links (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations,
  addon_id uuid references pos_variant_addons,
  inventory_product_id uuid references inventory_products,
  deduction_qty numeric,
  unique (addon_id, inventory_product_id)
);
select access.rules('pos_addon_inventory_links');

create table pos_branch_settings (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations,
  branch_id uuid references branches,
  updated_at timestamptz not null default now(),
  table_service_mode boolean default false,
  default_section_name text default 'Runda',
  auto_send_to_kitchen boolean default false,
  cashier_reports_enabled boolean default false,
  require_terminal_photo boolean default false,
  require_delivery_photo boolean default false,
  require_fiscal_photo boolean default false,
  max_cash_in_register numeric,
  schedule_shift_validation text default 'warning' check (schedule_shift_validation in ('warning', 'block', 'none')),
  allow_price_editing boolean default false,
  use_customer_locator boolean default false,
  kitchen_stations_enabled boolean default false,
  require_manager_pin_for_void boolean default false,
  terminal_payments_enabled boolean default false,
  unique (branch_id)
);
select access.rules('pos_branch_settings');

create table pos_deposit_types (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations,
  name text,
  code text,
  amount numeric,
  description text,
  is_active boolean default true,
  sort_order integer,
  updated_at timestamptz not null default now(),
  unique (organization_id, name)
);
select access.rules('pos_deposit_types');

create table pos_discounts (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations,
  branch_id uuid references branches,
  name text,
  discount_type text check (discount_type in ('percentage', 'fixed', 'final_price')),
  value numeric,
  is_active boolean default true,
  display_order integer,
  note_enabled boolean default false,
  note_required boolean default false,
  updated_at timestamptz not null default now()
);
select access.rules('pos_discounts');

create table pos_payment_methods (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations,
  branch_id uuid references branches,
  code text,
  name text,
  icon text check (icon in ('banknote', 'credit-card', 'smartphone', 'building-2', 'wallet', 'gift', 'receipt')),
  is_cash_based boolean default false,
  requires_terminal boolean default false,
  is_delivery_platform boolean default false,
  delivery_platform_required boolean default false,
  opens_cash_drawer boolean default false,
  display_order integer,
  is_active boolean default true,
  unique (branch_id, code)
);
select access.rules('pos_payment_methods');

create table pos_product_categories (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations,
  branch_id uuid references branches,
  name text,
  color text,
  parent_category_id uuid references pos_product_categories,
  depth integer default 0,
  display_order integer default 0,
  is_active boolean default true,
  updated_at timestamptz not null default now(),
  unique (branch_id, parent_category_id, name)
);
select access.rules('pos_product_categories');

create table pos_product_deposit_links (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations,
  product_id uuid references pos_products,
  deposit_type_id uuid references pos_deposit_types,
  unique (product_id, deposit_type_id)
);
select access.rules('pos_product_deposit_links');

create table pos_product_inventory_links (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations,
  product_id uuid references pos_products,
  inventory_product_id uuid references inventory_products,
  deduction_qty numeric,
  unique (product_id, inventory_product_id)
);
select access.rules('pos_product_inventory_links');

create table pos_product_sets (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations,
  branch_id uuid references branches,
  name text,
  description text,
  sell_price_net numeric,
  vat_rate integer,
  sell_price_gross numeric,
  is_active boolean,
  category_id uuid references pos_product_categories,
  display_order integer default 0,
  updated_at timestamptz not null default now()
);
select access.rules('pos_product_sets');

create table pos_product_sup_links (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations,
  product_id uuid references pos_products,
  sup_packaging_id uuid references pos_sup_packaging_types,
  quantity numeric default 1,
  is_optional boolean default false,
  include_in_price boolean default false,
  unique (product_id, sup_packaging_id)
);
select access.rules('pos_product_sup_links');

create table pos_product_variants (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations,
  pos_product_id uuid references pos_products,
  parent_variant_id uuid references pos_product_variants,
  name text,
  sell_price_net numeric default 0,
  sell_price_gross numeric default 0,
  vat_rate integer default 23,
  price_type text check (price_type in ('replacement', 'additive')),
  receipt_name text,
  include_in_receipt boolean default true,
  pricing_mode text check (pricing_mode in ('fixed', 'weight_based')),
  price_per_kg numeric,
  allow_multi_select boolean default false,
  inventory_product_id uuid references inventory_products,
  inventory_deduction_qty numeric,
  is_active boolean default true,
  display_order integer default 0,
  updated_at timestamptz not null default now(),
  product_id uuid references pos_products
);
select access.rules('pos_product_variants');

create table pos_products (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations,
  branch_id uuid references branches,
  name text,
  description text,
  video_url text,
  category_id uuid references pos_product_categories,
  category text,
  product_type text default 'normal' check (product_type in ('normal', 'manual_price', 'deposit', 'internal_use')),
  sell_price_net numeric default 0,
  sell_price_gross numeric default 0,
  vat_rate integer default 23,
  pricing_mode text default 'fixed' check (pricing_mode in ('fixed', 'weight_based')),
  price_per_kg numeric,
  kitchen_station_id uuid references kitchen_stations,
  image_url text,
  is_active boolean default true,
  display_order integer default 0,
  updated_at timestamptz not null default now(),
  has_variants boolean,
  inventory_product_id uuid,
  inventory_deduction_qty numeric
);
select access.rules('pos_products');

create table pos_set_step_categories (
  id uuid primary key default gen_random_uuid(),
  step_id uuid references pos_set_steps,
  category_id uuid references pos_product_categories,
  selected_product_ids uuid[],
  variant_restrictions jsonb
);
select access.rules('pos_set_step_categories');

create table pos_set_step_products (
  id uuid primary key default gen_random_uuid(),
  step_id uuid references pos_set_steps,
  product_id uuid references pos_products,
  extra_price numeric
);
select access.rules('pos_set_step_products');

create table pos_set_steps (
  id uuid primary key default gen_random_uuid(),
  set_id uuid references pos_product_sets,
  name text,
  step_number integer,
  display_order integer,
  is_included_in_price boolean,
  is_required boolean,
  min_selections integer default 1,
  max_selections integer default 1,
  updated_at timestamptz not null default now()
);
select access.rules('pos_set_steps');

create table pos_sup_packaging_types (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations,
  name text,
  code text,
  sell_price_net numeric,
  sell_price_gross numeric,
  vat_rate integer,
  description text,
  is_active boolean default true,
  sort_order integer,
  updated_at timestamptz not null default now(),
  unique (organization_id, name)
);
select access.rules('pos_sup_packaging_types');

create table pos_terminals (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations,
  branch_id uuid references branches,
  name text,
  printer_ip text,
  printer_port integer,
  printer_model text,
  printer_mac text,
  auto_print boolean default true,
  print_order_number boolean default true,
  created_at timestamptz not null default now(),
  updated_at timestamptz not null default now()
);
select access.rules('pos_terminals');

create table pos_variant_addons (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations,
  variant_id uuid references pos_product_variants,
  name text,
  sell_price_net numeric default 0,
  sell_price_gross numeric default 0,
  vat_rate integer default 23,
  is_required boolean default false,
  max_quantity integer default 5,
  free_quantity integer default 0,
  pricing_mode text default 'fixed' check (pricing_mode in ('fixed', 'weight_based')),
  price_per_kg numeric,
  inventory_product_id uuid references inventory_products,
  inventory_deduction_qty numeric,
  is_active boolean default true,
  display_order integer default 0
);
select access.rules('pos_variant_addons');

create table pos_variant_deposit_links (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations,
  variant_id uuid references pos_product_variants,
  deposit_type_id uuid references pos_deposit_types,
  unique (variant_id, deposit_type_id)
);
select access.rules('pos_variant_deposit_links');

create table pos_variant_inventory_links (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations,
  variant_id uuid references pos_product_variants,
  inventory_product_id uuid references inventory_products,
  deduction_qty numeric,
  unique (variant_id, inventory_product_id)
);
select access.rules('pos_variant_inventory_links');

create table pos_variant_sup_links (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations,
  variant_id uuid references pos_product_variants,
  sup_packaging_id uuid references pos_sup_packaging_types,
  quantity numeric default 1,
  is_optional boolean default false,
  include_in_price boolean default false,
  unique (variant_id, sup_packaging_id)
);
select access.rules('pos_variant_sup_links');

create table product_allergens (
  id uuid primary key default gen_random_uuid(),
  product_id uuid references pos_products,
  allergen_id integer references allergens,
  unique (product_id, allergen_id)
);
select access.rules('product_allergens');
