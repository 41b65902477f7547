create table inventory_categories (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations,
  branch_id uuid references branches,
  name text,
  description text,
  color text default '#6366f1',
  sort_order integer,
  created_at timestamptz default now(),
  updated_at timestamptz not null default now(),
  is_active boolean,
  unique (branch_id, name)
);
select access.rules('inventory_categories');

create table inventory_count_items (
  id uuid primary key default gen_random_uuid(),
  count_id uuid references inventory_counts,
  product_id uuid references inventory_products,
  system_quantity numeric,
  counted_quantity numeric,
  counted_by uuid,
  counted_at timestamptz,
  difference numeric,
  created_at timestamptz default now(),
  updated_at timestamptz not null default now()
);
select access.rules('inventory_count_items');

create table inventory_counts (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations,
  branch_id uuid references branches,
  name text,
  notes text,
  category_ids uuid[],
  status text default 'draft' check (status in ('draft', 'in_progress', 'completed', 'applied', 'cancelled')),
  created_by uuid,
  created_at timestamptz default now(),
  completed_at timestamptz,
  completed_by uuid,
  applied_at timestamptz,
  applied_by uuid,
  updated_at timestamptz not null default now(),
  b2b_pending_deliveries jsonb
);
select access.rules('inventory_counts');

create table inventory_movements (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations,
  branch_id uuid references branches,
  product_id uuid references inventory_products,
  movement_type text check (movement_type in ('receipt', 'issue')),
  quantity numeric,
  quantity_before numeric,
  quantity_after numeric,
  unit_price numeric,
  total_value numeric,
  revenue numeric,
  contractor_id uuid references contractors,
  reason text,
  reference_type text,
  reference_id uuid,
  invoice_number text,
  batch_id uuid,
  movement_date timestamptz,
  notes text,
  document_number text,
  created_by uuid,
  created_at timestamptz default now()
);
select access.rules('inventory_movements');

create table inventory_price_history (
  id uuid primary key default gen_random_uuid(),
  product_id uuid references inventory_products,
  organization_id uuid not null references organizations,
  contractor_id uuid references contractors,
  price numeric,
  quantity numeric,
  unit_price numeric,
  purchase_date date,
  invoice_number text,
  notes text,
  created_by uuid
);
select access.rules('inventory_price_history');

create table inventory_products (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations,
  branch_id uuid references branches,
  name text,
  unit text default 'szt' check (unit in ('szt', 'kg', 'g', 'l', 'ml', 'op', 'krt', 'pal')),
  is_active boolean default true,
  current_quantity numeric default 0,
  sell_price_net numeric,
  last_purchase_price numeric,
  average_purchase_price numeric,
  category_id uuid references inventory_categories,
  sku text,
  barcode text,
  min_quantity numeric,
  max_quantity numeric,
  default_contractor_id uuid references contractors,
  purchase_vat_rate numeric,
  purchase_price_gross numeric,
  vat_rate numeric,
  sell_price_gross numeric,
  notes text,
  created_by uuid,
  created_at timestamptz default now(),
  updated_at timestamptz not null default now()
);
select access.rules('inventory_products');

create table shopping_list_categories (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations,
  branch_id uuid references branches,
  name text,
  sort_order integer default 0
);
select access.rules('shopping_list_categories');

create table shopping_list_items (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations,
  branch_id uuid references branches,
  category_id uuid references shopping_list_categories,
  name text,
  quantity numeric,
  status text check (status in ('pending', 'completed')),
  comment text,
  sort_order integer,
  updated_at timestamptz not null default now()
);
select access.rules('shopping_list_items');

create table shopping_list_note_templates (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations,
  branch_id uuid references branches,
  template_text text
);
select access.rules('shopping_list_note_templates');

create table shopping_list_notes (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations,
  branch_id uuid references branches,
  notes text
);
select access.rules('shopping_list_notes');

create table shopping_list_photos (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations,
  branch_id uuid references branches,
  file_name text,
  file_path text,
  mime_type text,
  file_size integer,
  uploaded_by uuid,
  created_at timestamptz default now()
);
select access.rules('shopping_list_photos');
