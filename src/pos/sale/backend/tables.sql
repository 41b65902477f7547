create table feature_flags (
  id uuid primary key default gen_random_uuid(),
  key text,
  value text,
  enabled boolean,
  unique (key)
);
select access.rules('feature_flags');

create table pos_order_item_addons (
  id uuid primary key default gen_random_uuid(),
  addon_id uuid references pos_variant_addons,
  addon_name text,
  quantity numeric,
  unit_price numeric,
  total_price numeric,
  vat_rate integer
);
select access.rules('pos_order_item_addons');

create table pos_order_item_sup_fees (
  id uuid primary key default gen_random_uuid(),
  sup_packaging_id uuid,
  packaging_name text,
  quantity numeric,
  unit_price numeric,
  total_price numeric
);
select access.rules('pos_order_item_sup_fees');

create table pos_order_items (
  id uuid primary key default gen_random_uuid(),
  order_id uuid references pos_orders,
  pos_product_id uuid references pos_products,
  set_id uuid references pos_product_sets,
  variant_id uuid references pos_product_variants,
  product_name text,
  variant_name text,
  quantity numeric,
  unit_price numeric,
  addons_price numeric,
  total_price numeric,
  vat_rate integer,
  course_number integer,
  section_number integer,
  section_name text,
  notes text,
  paid_at timestamptz,
  variant_path uuid[],
  variant_path_names text,
  variant_path_prices jsonb,
  plate_group integer,
  exclude_from_fiscal boolean default false,
  deposit_total numeric,
  is_prepared boolean,
  prepared_at timestamptz,
  created_at timestamptz not null default now()
);
select access.rules('pos_order_items');

create table pos_order_payments (
  id uuid primary key default gen_random_uuid(),
  order_id uuid references pos_orders,
  payment_method text,
  amount numeric,
  created_at timestamptz not null default now()
);
select access.rules('pos_order_payments');

create table pos_orders (
  id uuid primary key default gen_random_uuid(),
  branch_id uuid references branches,
  order_number integer,
  created_at timestamptz not null default now(),
  status text check (status in ('open', 'completed', 'cancelled', 'paid', 'pending')),
  total_amount numeric,
  payment_method text check (payment_method in ('cash', 'card', 'blik', 'transfer', 'voucher', 'mixed')),
  discount_amount numeric,
  receipt_number text,
  fiscal_number text,
  is_voided boolean default false,
  kitchen_status text check (kitchen_status in ('pending', 'delivered', 'in_progress', 'ready', 'preparing')),
  sent_to_kitchen_at timestamptz,
  locator_number text,
  source text check (source in ('pos', 'qr_menu', 'uber_eats', 'bolt_food', 'wolt', 'glovo', 'pyszne', 'other')),
  external_order_id text,
  external_display_id text,
  customer_name text,
  customer_phone text,
  delivery_address text,
  delivery_instructions text,
  delivery_type text check (delivery_type in ('delivery', 'takeaway', 'dine_in')),
  notes text,
  table_id uuid references pos_tables,
  terminal_id uuid references pos_terminals,
  contractor_nip text,
  customer_nip text,
  organization_id uuid not null references organizations,
  updated_at timestamptz not null default now(),
  created_by uuid references profiles,
  shift_id uuid references pos_cashier_shifts,
  ready_sections integer[],
  subtotal numeric,
  tax_amount numeric,
  deposit_total numeric,
  discount_type text check (discount_type in ('percentage', 'fixed', 'final_price')),
  discount_name text,
  discount_value numeric,
  discount_note text,
  payments jsonb,
  contractor_id uuid references contractors,
  contractor_name text,
  voided_at timestamptz,
  voided_by uuid,
  void_reason text,
  void_photo_url text,
  total_amount_net numeric
);
select access.rules('pos_orders');
