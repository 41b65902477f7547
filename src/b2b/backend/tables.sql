create table b2b_invoices (
  id uuid primary key default gen_random_uuid(),
  order_id uuid references inter_org_orders,
  invoice_direction text check (invoice_direction in ('outgoing')),
  issuer_org_id uuid references organizations,
  recipient_org_id uuid references organizations,
  invoice_number text,
  invoice_date date,
  due_date date,
  net_amount numeric,
  vat_amount numeric,
  gross_amount numeric,
  payment_status text check (payment_status in ('not_paid', 'partially_paid', 'paid')),
  paid_amount numeric,
  paid_at timestamptz,
  created_at timestamptz default now(),
  updated_at timestamptz not null default now(),
  unique (order_id)
);
select access.rules('b2b_invoices');

create table b2b_price_list_branch_assignments (
  id uuid primary key default gen_random_uuid(),
  price_list_group_id uuid references b2b_price_list_groups,
  branch_id uuid references branches
);
select access.rules('b2b_price_list_branch_assignments');

create table b2b_price_list_groups (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations,
  partner_org_id uuid references organizations,
  name text,
  is_active boolean default true,
  created_at timestamptz default now(),
  updated_at timestamptz not null default now()
);
select access.rules('b2b_price_list_groups');

create table inter_org_order_changes (
  id uuid primary key default gen_random_uuid(),
  order_id uuid references inter_org_orders,
  item_id uuid references inter_org_order_items,
  field_name text,
  old_value text,
  new_value text,
  change_note text,
  changed_by uuid,
  changed_by_org_id uuid references organizations,
  created_at timestamptz default now()
);
select access.rules('inter_org_order_changes');

create table inter_org_order_corrections (
  id uuid primary key default gen_random_uuid(),
  order_id uuid references inter_org_orders,
  status text check (status in ('pending')),
  proposed_at timestamptz,
  reason text,
  items jsonb
);
select access.rules('inter_org_order_corrections');

create table inter_org_order_items (
  id uuid primary key default gen_random_uuid(),
  product_name text,
  ordered_quantity numeric,
  shipped_quantity numeric,
  received_quantity numeric,
  unit text,
  total_value numeric,
  seller_product_id uuid references inventory_products,
  buyer_product_id uuid references inventory_products,
  order_id uuid references inter_org_orders,
  unit_price numeric,
  vat_rate numeric,
  package_size numeric,
  is_packed boolean default false,
  notes text
);
select access.rules('inter_org_order_items');

create table inter_org_order_message_reads (
  id uuid primary key default gen_random_uuid(),
  order_id uuid references inter_org_orders,
  user_id uuid,
  last_read_at timestamptz,
  unique (order_id, user_id)
);
select access.rules('inter_org_order_message_reads');

create table inter_org_order_messages (
  id uuid primary key default gen_random_uuid(),
  order_id uuid references inter_org_orders,
  sender_user_id uuid references profiles,
  sender_org_id uuid references organizations,
  message text,
  created_at timestamptz default now()
);
select access.rules('inter_org_order_messages');

create table inter_org_orders (
  id uuid primary key default gen_random_uuid(),
  order_number text,
  created_at timestamptz default now(),
  shipped_at timestamptz,
  status text check (status in ('draft', 'sent', 'confirmed', 'shipped', 'delivered', 'completed', 'cancelled')),
  total_value numeric,
  sales_invoice_id uuid references invoices,
  order_type text check (order_type in ('purchase_order', 'delivery_note')),
  seller_org_id uuid references organizations,
  buyer_org_id uuid references organizations,
  expected_delivery_date date,
  delivery_branch_id uuid references branches,
  notes text,
  created_by uuid,
  updated_at timestamptz not null default now(),
  confirmed_by uuid,
  confirmed_at timestamptz,
  delivered_at timestamptz,
  completed_at timestamptz,
  delivery_branch_name text,
  delivery_branch_legal_name text,
  delivery_branch_nip text,
  delivery_branch_address text,
  source_branch_id uuid references branches,
  source_branch_name text,
  invoice_status text check (invoice_status in ('invoiced'))
);
select access.rules('inter_org_orders');

create table organization_partnerships (
  id uuid primary key default gen_random_uuid(),
  requester_org_id uuid references organizations,
  target_org_id uuid references organizations,
  requester_name text,
  target_name text,
  status text check (status in ('pending', 'accepted')),
  created_by uuid,
  created_at timestamptz default now(),
  default_source_branch_id uuid references branches,
  updated_at timestamptz not null default now(),
  unique (requester_org_id, target_org_id)
);
select access.rules('organization_partnerships');

create table partner_discount_settings (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations,
  partner_org_id uuid references organizations,
  price_list_group_id uuid references b2b_price_list_groups,
  discount_type text check (discount_type in ('overall', 'category')),
  category_id uuid references inventory_categories,
  discount_percent numeric,
  is_active boolean default true,
  created_at timestamptz default now(),
  updated_at timestamptz not null default now()
);
select access.rules('partner_discount_settings');

create table partner_price_lists (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations,
  partner_org_id uuid references organizations,
  price_list_group_id uuid references b2b_price_list_groups,
  product_id uuid references inventory_products,
  base_price_net numeric,
  unit_price numeric,
  discount_percent numeric default 0,
  is_custom_price boolean default false,
  package_size numeric,
  is_active boolean default true,
  created_at timestamptz default now(),
  updated_at timestamptz not null default now(),
  unique (organization_id, partner_org_id, price_list_group_id, product_id)
);
select access.rules('partner_price_lists');
