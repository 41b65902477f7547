create table inventory_categories (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  branch_id uuid not null references branches on delete cascade,
  name text not null,
  description text,
  color text not null default '#6366f1',
  sort_order integer not null default 0,
  is_active boolean not null default true,
  created_at timestamptz not null default now(),
  updated_at timestamptz not null default now(),
  unique (branch_id, name)
);
select access.rules('inventory_categories',
  see => 'access inventory,pos,haccp,expenses,invoices,tasks,shopping_lists in branch '
    'or dashboard_show_inventory_alerts dashboard',
  write => 'create inventory in branch');

-- A stock product of a branch or, without one, of the organisation. Its stock is what somebody last set (the opening stock,
-- the product's editor) and all that moved since. A deleted product is inactive, so that its movements keep their sense.
create table inventory_products (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  branch_id uuid references branches on delete cascade,
  category_id uuid references inventory_categories,
  name text not null,
  sku text,
  barcode text,
  unit text not null default 'szt',
  is_active boolean not null default true,
  current_quantity numeric(14, 3) not null default 0,
  min_quantity numeric(14, 3),
  max_quantity numeric(14, 3),
  default_contractor_id uuid references contractors on delete set null,
  last_purchase_price numeric(16, 6),
  average_purchase_price numeric(16, 6),
  purchase_price_gross numeric(16, 6),
  purchase_vat_rate numeric(5, 2),
  sell_price_net numeric(16, 6),
  sell_price_gross numeric(16, 6),
  vat_rate numeric(5, 2),
  notes text,
  created_by uuid default access.uid() references staff.people on delete set null,
  created_at timestamptz not null default now(),
  updated_at timestamptz not null default now(),
  -- when somebody last set the stock by hand: what moved before that changes it no more
  stock_set_at timestamptz
);
alter table inventory_products add column search_text text not null
  generated always as (access.searchable(name || ' ' || coalesce(sku, '') || ' ' || coalesce(barcode, ''))) stored;
create index on inventory_products (organization_id, name);
create index on inventory_products (branch_id, name);
select access.rules('inventory_products',
  see => 'access inventory,pos,haccp,expenses,invoices,tasks,shopping_lists in branch '
    'or dashboard_inventory_alerts_scope:all dashboard or dashboard_inventory_alerts_scope:assigned dashboard in branch',
  add => 'create inventory in branch or pos_can_access_config pos in branch',
  change => 'edit inventory in branch',
  mark => 'delete inventory in branch', marks => '{is_active}',
  locked => '{average_purchase_price,stock_set_at}');
select access.columns('inventory_products', '{last_purchase_price,average_purchase_price,purchase_price_gross}',
  see => 'inventory_can_see_purchase_prices inventory');
-- Events and invoices are priced by people who have nothing to do with the stock.
select access.columns('inventory_products', '{sell_price_net,sell_price_gross}',
  see => 'inventory_can_see_sell_prices inventory or '
    '(organization_id <> all ((select access.orgs_with(''inventory'', ''access''))::uuid[]))');

create function access.mark_set_stock() returns trigger
language plpgsql set search_path = ''
as $$
begin
  new.stock_set_at := access.instant();
  return new;
end
$$;
create trigger mark_set_stock before update of current_quantity on inventory_products for each row
  when (current_user = 'authenticated' and new.current_quantity <> old.current_quantity)
  execute function access.mark_set_stock();

-- A product is deleted and taken back by is_active.
create function access.guard_product_deletion() returns trigger
language plpgsql set search_path = ''
as $$
begin
  perform access.require(old.organization_id, 'inventory', 'delete', old.branch_id);
  return new;
end
$$;
create trigger guard_deletion before update of is_active on inventory_products for each row
  when (current_user = 'authenticated' and new.is_active <> old.is_active) execute function access.guard_product_deletion();

-- Above 0 stock comes in, below 0 it goes out. Without a price, what goes out is worth what was paid for it.
create type access.stock_move as (product_id uuid, quantity numeric, unit_price numeric, revenue numeric);

-- Every change of stock. B2B deliveries, sales and counts name what caused them; such movements are not corrected by hand.
-- happened_at is when the goods moved, created_at when this was written down: a till without a network tells it later.
-- The receipts of one delivery share its delivery_id, and one of them opens it.
create table inventory_movements (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  branch_id uuid references branches on delete cascade,
  product_id uuid not null references inventory_products on delete cascade,
  movement_type text not null check (movement_type in ('receipt', 'issue')),
  quantity numeric(14, 3) not null,
  quantity_before numeric(14, 3) not null,
  quantity_after numeric(14, 3) not null,
  unit_price numeric(16, 6),
  total_value numeric(14, 2),
  revenue numeric(14, 2),
  contractor_id uuid references contractors on delete set null,
  reason text,
  reference_type text check (reference_type in ('pos_order', 'inter_org_order', 'inventory_count')),
  reference_id uuid,
  invoice_number text,
  document_number text,
  batch_id uuid,
  movement_date timestamptz not null default now(),
  notes text,
  created_by uuid references staff.people on delete set null,
  created_at timestamptz not null default access.instant(),
  happened_at timestamptz not null default access.instant(),
  delivery_id uuid,
  opens_delivery boolean not null default false,
  check ((reference_type is null) = (reference_id is null))
);
create index on inventory_movements (organization_id, movement_date);
create index on inventory_movements (branch_id, movement_date);
create index on inventory_movements (product_id, created_at) where reference_type is distinct from 'pos_order';
create index on inventory_movements (product_id, happened_at);
create index on inventory_movements (organization_id, created_at) where opens_delivery;
create index on inventory_movements (branch_id, created_at) where opens_delivery;
create index on inventory_movements (delivery_id) where delivery_id is not null;
create index on inventory_movements (reference_id) where reference_id is not null;
create index on inventory_movements (batch_id) where batch_id is not null;
create index on inventory_movements (product_id, created_at) include (quantity, total_value, revenue)
  where reference_type = 'pos_order';
select access.rules('inventory_movements', see => 'access inventory in branch');
select access.columns('inventory_movements', '{unit_price}', see => 'inventory_can_see_purchase_prices inventory');
select access.columns('inventory_movements', '{revenue}', see => 'inventory_can_see_sell_prices inventory');
-- The day's report sets the sales against what the goods cost.
select access.columns('inventory_movements', '{total_value}',
  see => 'inventory_can_see_purchase_prices inventory or (reference_type = ''pos_order''
    and organization_id = any ((select access.orgs_with(''reports'', ''reports_can_access_today''))::uuid[]))');

-- One purchase at a price, whose net value is that of the whole line. It follows the movement that brought the goods.
create table inventory_price_history (
  id uuid primary key default gen_random_uuid(),
  product_id uuid not null references inventory_products on delete cascade,
  organization_id uuid not null references organizations on delete cascade,
  contractor_id uuid references contractors on delete set null,
  price numeric(14, 2) not null,
  quantity numeric(14, 3) not null,
  unit_price numeric(16, 6),
  purchase_date date not null,
  invoice_number text,
  notes text,
  created_by uuid references staff.people on delete set null,
  created_at timestamptz not null default access.instant(),
  movement_id uuid references inventory_movements on delete cascade
);
create index on inventory_price_history (product_id, purchase_date);
select access.rules('inventory_price_history', see => 'inventory_can_see_purchase_prices inventory with product_id');

-- A stocktake. Starting, applying and taking it back belong to the backend; a finished one blocks the next until it is applied.
create table inventory_counts (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  branch_id uuid not null references branches on delete cascade,
  name text,
  notes text,
  category_ids uuid[],
  status text not null default 'draft' check (status in ('draft', 'in_progress', 'completed', 'applied', 'cancelled')),
  b2b_pending_deliveries jsonb,
  created_by uuid default access.uid() references staff.people on delete set null,
  created_at timestamptz not null default now(),
  completed_at timestamptz,
  completed_by uuid references staff.people on delete set null,
  applied_at timestamptz,
  applied_by uuid references staff.people on delete set null,
  updated_at timestamptz not null default now()
);
create unique index idx_inventory_counts_active_per_branch on inventory_counts (branch_id)
  where status in ('draft', 'in_progress', 'completed');
create index on inventory_counts (branch_id, created_at);
select access.rules('inventory_counts',
  see => 'view inventory in branch',
  change => 'edit inventory in branch or inventory_can_do_inventory_count inventory in branch',
  locked => '{id,organization_id,branch_id,category_ids,status,completed_at,completed_by,applied_at,applied_by,created_by,created_at}');

-- system_quantity is the stock when the count began and, once the product is counted, at the moment of that entry: what is
-- sold meanwhile is no shortage.
create table inventory_count_items (
  id uuid primary key default gen_random_uuid(),
  count_id uuid not null references inventory_counts on delete cascade,
  organization_id uuid not null references organizations on delete cascade,
  product_id uuid references inventory_products on delete set null,
  system_quantity numeric(14, 3) not null,
  counted_quantity numeric(14, 3),
  difference numeric(14, 3) generated always as (counted_quantity - system_quantity) stored,
  counted_by uuid references staff.people on delete set null,
  counted_at timestamptz,
  created_at timestamptz not null default access.instant(),
  updated_at timestamptz not null default now(),
  unique (count_id, product_id)
);
select access.inherit('inventory_count_items', 'count_id', 'inventory_counts');
create index on inventory_count_items (product_id, counted_at) where counted_at is not null;
select access.rules('inventory_count_items', see => 'with count_id');

-- The standing shopping list of a branch.
create table shopping_list_categories (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  branch_id uuid not null references branches on delete cascade,
  name text not null,
  sort_order integer not null default 0
);
create index on shopping_list_categories (branch_id, sort_order, name);
select access.rules('shopping_list_categories',
  see => 'view shopping_lists in branch', write => 'manage shopping_lists in branch');

-- updated_at tells when a quantity was entered, and is written with it.
create table shopping_list_items (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  branch_id uuid not null references branches on delete cascade,
  category_id uuid references shopping_list_categories on delete cascade,
  name text not null,
  quantity numeric(14, 3),
  status text not null default 'pending' check (status in ('pending', 'completed')),
  comment text,
  sort_order integer,
  updated_at timestamptz
);
create index on shopping_list_items (branch_id, sort_order, name);
select access.rules('shopping_list_items',
  see => 'view shopping_lists in branch or edit inventory in branch',
  add => 'fill shopping_lists in branch or edit inventory in branch',
  change => 'manage shopping_lists in branch',
  remove => 'manage shopping_lists in branch',
  mark => 'fill shopping_lists in branch or edit inventory in branch', marks => '{quantity,status,comment}');

create table shopping_list_notes (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  branch_id uuid not null unique references branches on delete cascade,
  notes text
);
select access.rules('shopping_list_notes',
  see => 'view shopping_lists in branch', write => 'fill shopping_lists in branch');

-- What a full reset writes back into the note.
create table shopping_list_note_templates (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  branch_id uuid not null unique references branches on delete cascade,
  template_text text
);
select access.rules('shopping_list_note_templates',
  see => 'view shopping_lists in branch', write => 'manage shopping_lists in branch');

create table shopping_list_photos (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  branch_id uuid not null references branches on delete cascade,
  file_name text not null,
  file_path text not null,
  mime_type text,
  file_size integer,
  uploaded_by uuid default access.uid() references staff.people on delete set null,
  created_at timestamptz not null default access.instant()
);
create index on shopping_list_photos (branch_id, created_at);
select access.rules('shopping_list_photos',
  see => 'view shopping_lists in branch', write => 'fill shopping_lists in branch');
