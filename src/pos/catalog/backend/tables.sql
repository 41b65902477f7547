-- ── The menu of a branch ────────────────────────────────────────────────────────────────────────────────────

-- A category without a parent is a menu of its own; one without a branch stands in every branch.
create table pos_product_categories (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  branch_id uuid references branches on delete cascade,
  name text not null,
  color text,
  parent_category_id uuid references pos_product_categories on delete cascade,
  depth integer not null default 0,
  display_order integer not null default access.next_place(),
  is_active boolean not null default true,
  created_at timestamptz not null default now(),
  updated_at timestamptz not null default now(),
  unique nulls not distinct (branch_id, parent_category_id, name, organization_id)
);
select access.rules('pos_product_categories', see => 'member', write => 'pos_can_access_config pos in branch',
  locked => '{depth}');

-- Changes of the same thing wait for each other until their transactions end.
create function access.take_turn(thing uuid) returns void
language sql set search_path = ''
as $$ select pg_catalog.pg_advisory_xact_lock(pg_catalog.hashtextextended(thing::text, 0)) $$;

create function access.place_category() returns trigger
language plpgsql security definer set search_path = ''
as $$
declare
  closes_circle boolean;
begin
  -- two moves at once could each see no circle and close one
  if tg_op = 'UPDATE' and new.parent_category_id is distinct from old.parent_category_id then
    perform access.take_turn(new.organization_id);
  end if;
  with recursive above (id) as (
    select new.parent_category_id
    union
    select parent_category_id from above join public.pos_product_categories using (id)
  )
  select count(id), coalesce(bool_or(id = new.id), false) into new.depth, closes_circle from above;
  if closes_circle then
    raise exception 'A category cannot stand below itself' using errcode = '23514';
  end if;
  return new;
end
$$;
create trigger place before insert or update of parent_category_id on pos_product_categories
  for each row execute function access.place_category();

-- Moving a category takes its subcategories along.
create function access.place_subcategories() returns trigger
language plpgsql security definer set search_path = ''
as $$
begin
  with recursive below (id, depth) as (
    select new.id, new.depth
    union all
    select category.id, below.depth + 1 from below join public.pos_product_categories category on parent_category_id = below.id
  )
  update public.pos_product_categories category set depth = below.depth from below
    where category.id = below.id and category.id <> new.id;
  return null;
end
$$;
create trigger place_subcategories after update of parent_category_id on pos_product_categories
  for each row when (old.depth <> new.depth) execute function access.place_subcategories();

create table kitchen_stations (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  branch_id uuid not null references branches on delete cascade,
  name text not null,
  color text not null default '#6366f1',
  display_order integer not null default 0,
  is_active boolean not null default true,
  updated_at timestamptz not null default now(),
  unique (branch_id, name)
);
select access.rules('kitchen_stations', see => 'member', write => 'pos_can_access_config pos in branch');

-- VAT rates are per cents, -1 for exempt and -2 for not subject. A product without net and gross price has its price
-- elsewhere: in its variants, in price_per_kg, or typed at each sale.
create table pos_products (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  branch_id uuid references branches on delete cascade,
  name text not null,
  description text,
  image_url text,
  video_url text,
  category_id uuid references pos_product_categories on delete set null,
  category text,
  product_type text not null default 'normal'
    check (product_type in ('normal', 'manual_price', 'deposit', 'internal_use')),
  sell_price_net numeric(12, 2) default 0,
  sell_price_gross numeric(12, 2) default 0,
  vat_rate integer not null default 23 check (vat_rate in (23, 8, 5, 0, -1, -2)),
  pricing_mode text not null default 'fixed' check (pricing_mode in ('fixed', 'weight_based')),
  price_per_kg numeric(12, 2),
  kitchen_station_id uuid references kitchen_stations on delete set null,
  is_active boolean not null default true,
  display_order integer not null default 0,
  created_at timestamptz not null default now(),
  updated_at timestamptz not null default now()
);
create index on pos_products (branch_id, display_order, name);
-- Who sells at the till switches availability and changes pictures. Products go by a procedure alone.
select access.rules('pos_products', see => 'member',
  add => 'pos_can_access_config pos in branch', change => 'pos_can_access_config pos in branch',
  mark => 'pos_can_access_sales pos in branch', marks => '{is_active, image_url}');

-- A product says the name of its category, also when that is renamed or deleted.
create function access.name_category() returns trigger
language plpgsql security definer set search_path = ''
as $$
begin
  if tg_table_name = 'pos_products' then
    new.category := (select name from public.pos_product_categories where id = new.category_id);
  else
    update public.pos_products set category = new.name where category_id = new.id;
  end if;
  return new;
end
$$;
create trigger name_category before insert or update of category_id, category on pos_products
  for each row execute function access.name_category();
create trigger rename_category after update of name on pos_product_categories
  for each row when (old.name <> new.name) execute function access.name_category();

-- What belongs to a product carries its branch, so that rights in other branches do not reach it.
create table pos_product_variants (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  branch_id uuid,
  pos_product_id uuid not null references pos_products on delete cascade,
  parent_variant_id uuid references pos_product_variants on delete cascade,
  name text not null,
  sell_price_net numeric(12, 2) default 0,
  sell_price_gross numeric(12, 2) default 0,
  vat_rate integer not null default 23 check (vat_rate in (23, 8, 5, 0, -1, -2)),
  price_type text not null default 'additive' check (price_type in ('replacement', 'additive')),
  receipt_name text,
  include_in_receipt boolean not null default true,
  pricing_mode text not null default 'fixed' check (pricing_mode in ('fixed', 'weight_based')),
  price_per_kg numeric(12, 2),
  allow_multi_select boolean not null default false,
  inventory_product_id uuid references inventory_products on delete set null,
  inventory_deduction_qty numeric(12, 4),
  is_active boolean not null default true,
  display_order integer not null default 0,
  created_at timestamptz not null default now(),
  updated_at timestamptz not null default now()
);
select access.inherit('pos_product_variants', 'pos_product_id', 'pos_products', 'branch_id');
select access.rules('pos_product_variants', see => 'member', write => 'pos_can_access_config pos in branch',
  mark => 'pos_can_access_sales pos in branch', marks => '{is_active}', locked => '{branch_id}');

create function access.place_variant() returns trigger
language plpgsql security definer set search_path = ''
as $$
begin
  if tg_op = 'UPDATE' then
    perform access.take_turn(new.pos_product_id);
  end if;
  if exists (
    with recursive above (id) as (
      select new.parent_variant_id
      union
      select parent_variant_id from above join public.pos_product_variants using (id)
    )
    select from above left join public.pos_product_variants variant using (id)
    where id = new.id or pos_product_id <> new.pos_product_id
  ) then
    raise exception 'A variant stands below another variant of its product' using errcode = '23514';
  end if;
  return new;
end
$$;
create trigger place before insert on pos_product_variants
  for each row when (new.parent_variant_id is not null) execute function access.place_variant();
create trigger move before update of parent_variant_id, pos_product_id on pos_product_variants
  for each row when (
    new.parent_variant_id is not null
    and (new.parent_variant_id, new.pos_product_id) is distinct from (old.parent_variant_id, old.pos_product_id)
  ) execute function access.place_variant();

create table pos_variant_addons (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  branch_id uuid,
  variant_id uuid not null references pos_product_variants on delete cascade,
  name text not null,
  sell_price_net numeric(12, 2) not null default 0,
  sell_price_gross numeric(12, 2) not null default 0,
  vat_rate integer not null default 23 check (vat_rate in (23, 8, 5, 0, -1, -2)),
  is_required boolean not null default false,
  max_quantity integer not null default 5,
  free_quantity integer not null default 0,
  pricing_mode text not null default 'fixed' check (pricing_mode in ('fixed', 'weight_based')),
  price_per_kg numeric(12, 2),
  inventory_product_id uuid references inventory_products on delete set null,
  inventory_deduction_qty numeric(12, 4),
  is_active boolean not null default true,
  display_order integer not null default access.next_place()
);
select access.inherit('pos_variant_addons', 'variant_id', 'pos_product_variants', 'branch_id');
select access.rules('pos_variant_addons', see => 'member', write => 'pos_can_access_config pos in branch',
  locked => '{branch_id}');

create table allergens (
  id integer primary key,
  code text not null unique,
  name_pl text not null,
  icon text not null
);
select access.rules('allergens', see => 'signed in');
-- Annex II of Regulation (EU) No 1169/2011
insert into allergens (id, code, name_pl, icon) values
  (1, 'gluten', 'Gluten', '🌾'),
  (2, 'crustaceans', 'Skorupiaki', '🦐'),
  (3, 'eggs', 'Jaja', '🥚'),
  (4, 'fish', 'Ryby', '🐟'),
  (5, 'peanuts', 'Orzeszki ziemne', '🥜'),
  (6, 'soybeans', 'Soja', '🫘'),
  (7, 'milk', 'Mleko', '🥛'),
  (8, 'nuts', 'Orzechy', '🌰'),
  (9, 'celery', 'Seler', '🥬'),
  (10, 'mustard', 'Gorczyca', '🌭'),
  (11, 'sesame', 'Sezam', '🫓'),
  (12, 'sulphites', 'Dwutlenek siarki i siarczyny', '🍷'),
  (13, 'lupin', 'Łubin', '🌼'),
  (14, 'molluscs', 'Mięczaki', '🐚');

create table product_allergens (
  product_id uuid not null references pos_products on delete cascade,
  allergen_id integer not null references allergens,
  organization_id uuid not null references organizations on delete cascade,
  branch_id uuid,
  primary key (product_id, allergen_id)
);
select access.inherit('product_allergens', 'product_id', 'pos_products', 'organization_id', 'branch_id');
select access.rules('product_allergens', see => 'member', write => 'pos_can_access_config pos in branch',
  locked => '{organization_id, branch_id}');

-- ── What a sale takes along: stock, packaging fees, deposits ────────────────────────────────────────────────

create table pos_product_inventory_links (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  branch_id uuid,
  product_id uuid not null references pos_products on delete cascade,
  inventory_product_id uuid not null references inventory_products on delete cascade,
  deduction_qty numeric(12, 4) not null check (deduction_qty > 0),
  unique (product_id, inventory_product_id)
);
select access.inherit('pos_product_inventory_links', 'product_id', 'pos_products', 'branch_id');
select access.rules('pos_product_inventory_links', see => 'member', write => 'pos_can_access_config pos in branch',
  locked => '{branch_id}');

create table pos_variant_inventory_links (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  branch_id uuid,
  variant_id uuid not null references pos_product_variants on delete cascade,
  inventory_product_id uuid not null references inventory_products on delete cascade,
  deduction_qty numeric(12, 4) not null check (deduction_qty > 0),
  unique (variant_id, inventory_product_id)
);
select access.inherit('pos_variant_inventory_links', 'variant_id', 'pos_product_variants', 'branch_id');
select access.rules('pos_variant_inventory_links', see => 'member', write => 'pos_can_access_config pos in branch',
  locked => '{branch_id}');

create table pos_addon_inventory_links (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  branch_id uuid,
  addon_id uuid not null references pos_variant_addons on delete cascade,
  inventory_product_id uuid not null references inventory_products on delete cascade,
  deduction_qty numeric(12, 4) not null check (deduction_qty > 0),
  unique (addon_id, inventory_product_id)
);
select access.inherit('pos_addon_inventory_links', 'addon_id', 'pos_variant_addons', 'branch_id');
select access.rules('pos_addon_inventory_links', see => 'member', write => 'pos_can_access_config pos in branch',
  locked => '{branch_id}');

-- Types of packaging fees and deposits are the organisation's. One that products carry cannot be deleted.
create table pos_sup_packaging_types (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  name text not null,
  code text,
  sell_price_net numeric(12, 2) not null default 0 check (sell_price_net >= 0),
  sell_price_gross numeric(12, 2) not null default 0 check (sell_price_gross >= 0),
  vat_rate integer not null default 23 check (vat_rate in (23, 8, 5, 0, -1, -2)),
  description text,
  is_active boolean not null default true,
  sort_order integer not null default 0,
  updated_at timestamptz not null default now(),
  unique (organization_id, name)
);
select access.rules('pos_sup_packaging_types', see => 'member', write => 'pos_can_access_config pos');

create table pos_product_sup_links (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  branch_id uuid,
  product_id uuid not null references pos_products on delete cascade,
  sup_packaging_id uuid not null references pos_sup_packaging_types,
  quantity numeric(12, 3) not null default 1 check (quantity > 0),
  is_optional boolean not null default false,
  include_in_price boolean not null default false,
  unique (product_id, sup_packaging_id)
);
select access.inherit('pos_product_sup_links', 'product_id', 'pos_products', 'branch_id');
select access.rules('pos_product_sup_links', see => 'member', write => 'pos_can_access_config pos in branch',
  locked => '{branch_id}');

create table pos_variant_sup_links (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  branch_id uuid,
  variant_id uuid not null references pos_product_variants on delete cascade,
  sup_packaging_id uuid not null references pos_sup_packaging_types,
  quantity numeric(12, 3) not null default 1 check (quantity > 0),
  is_optional boolean not null default false,
  include_in_price boolean not null default false,
  unique (variant_id, sup_packaging_id)
);
select access.inherit('pos_variant_sup_links', 'variant_id', 'pos_product_variants', 'branch_id');
select access.rules('pos_variant_sup_links', see => 'member', write => 'pos_can_access_config pos in branch',
  locked => '{branch_id}');

create table pos_deposit_types (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  name text not null,
  code text,
  amount numeric(12, 2) not null check (amount > 0),
  description text,
  is_active boolean not null default true,
  sort_order integer not null default 0,
  updated_at timestamptz not null default now(),
  unique (organization_id, name)
);
select access.rules('pos_deposit_types', see => 'member', write => 'pos_can_access_config pos');

create table pos_product_deposit_links (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  branch_id uuid,
  product_id uuid not null references pos_products on delete cascade,
  deposit_type_id uuid not null references pos_deposit_types,
  unique (product_id, deposit_type_id)
);
select access.inherit('pos_product_deposit_links', 'product_id', 'pos_products', 'branch_id');
select access.rules('pos_product_deposit_links', see => 'member', write => 'pos_can_access_config pos in branch',
  locked => '{branch_id}');

create table pos_variant_deposit_links (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  branch_id uuid,
  variant_id uuid not null references pos_product_variants on delete cascade,
  deposit_type_id uuid not null references pos_deposit_types,
  unique (variant_id, deposit_type_id)
);
select access.inherit('pos_variant_deposit_links', 'variant_id', 'pos_product_variants', 'branch_id');
select access.rules('pos_variant_deposit_links', see => 'member', write => 'pos_can_access_config pos in branch',
  locked => '{branch_id}');

-- ── Sets ────────────────────────────────────────────────────────────────────────────────────────────────────

create table pos_product_sets (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  branch_id uuid not null references branches on delete cascade,
  name text not null,
  description text,
  sell_price_net numeric(12, 2) not null default 0,
  sell_price_gross numeric(12, 2) not null default 0,
  vat_rate integer not null default 23 check (vat_rate in (23, 8, 5, 0, -1, -2)),
  is_active boolean not null default true,
  category_id uuid references pos_product_categories on delete set null,
  display_order integer not null default access.next_place(),
  created_at timestamptz not null default now(),
  updated_at timestamptz not null default now()
);
select access.rules('pos_product_sets', see => 'member', write => 'pos_can_access_config pos in branch');

create table pos_set_steps (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  branch_id uuid not null,
  set_id uuid not null references pos_product_sets on delete cascade,
  name text not null,
  step_number integer not null default 1,
  display_order integer not null default 0,
  is_included_in_price boolean not null default true,
  is_required boolean not null default true,
  min_selections integer not null default 1,
  max_selections integer not null default 1,
  updated_at timestamptz not null default now()
);
select access.inherit('pos_set_steps', 'set_id', 'pos_product_sets', 'organization_id', 'branch_id');
select access.rules('pos_set_steps', see => 'member', write => 'pos_can_access_config pos in branch',
  locked => '{organization_id, branch_id}');

-- No selected_product_ids: every product of the category.
create table pos_set_step_categories (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  branch_id uuid not null,
  step_id uuid not null references pos_set_steps on delete cascade,
  category_id uuid not null references pos_product_categories on delete cascade,
  selected_product_ids uuid[],
  variant_restrictions jsonb
);
select access.inherit('pos_set_step_categories', 'step_id', 'pos_set_steps', 'organization_id', 'branch_id');
select access.rules('pos_set_step_categories', see => 'member', write => 'pos_can_access_config pos in branch',
  locked => '{organization_id, branch_id}');

-- A size that was deleted is no choice any more; a dish whose last one it was, is not offered until another is chosen.
create function access.forget_choices() returns trigger
language plpgsql security definer set search_path = ''
as $$
begin
  update public.pos_set_step_categories set variant_restrictions = (
      select jsonb_object_agg(key, case when value ? 'variant_ids' then jsonb_set(value, '{variant_ids}',
        (value -> 'variant_ids') - array(select id::text from gone)) else value end)
      from jsonb_each(variant_restrictions))
    where organization_id in (select organization_id from gone)
      and variant_restrictions ?| array(select pos_product_id::text from gone);
  return null;
end
$$;
create trigger forget_choices after delete on pos_product_variants
  referencing old table as gone for each statement execute function access.forget_choices();

create table pos_set_step_products (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  branch_id uuid not null,
  step_id uuid not null references pos_set_steps on delete cascade,
  product_id uuid not null references pos_products on delete cascade,
  extra_price numeric(12, 2) not null default 0
);
select access.inherit('pos_set_step_products', 'step_id', 'pos_set_steps', 'organization_id', 'branch_id');
select access.rules('pos_set_step_products', see => 'member', write => 'pos_can_access_config pos in branch',
  locked => '{organization_id, branch_id}');

-- ── Settings of a branch ────────────────────────────────────────────────────────────────────────────────────

create table pos_branch_settings (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  branch_id uuid not null unique references branches on delete cascade,
  table_service_mode boolean not null default false,
  default_section_name text not null default 'Runda',
  auto_send_to_kitchen boolean not null default false,
  cashier_reports_enabled boolean not null default false,
  require_terminal_photo boolean not null default false,
  require_delivery_photo boolean not null default false,
  require_fiscal_photo boolean not null default false,
  max_cash_in_register numeric(12, 2),
  schedule_shift_validation text not null default 'warning'
    check (schedule_shift_validation in ('warning', 'block', 'none')),
  allow_price_editing boolean not null default false,
  use_customer_locator boolean not null default false,
  kitchen_stations_enabled boolean not null default false,
  require_manager_pin_for_void boolean not null default false,
  terminal_payments_enabled boolean not null default false,
  updated_at timestamptz not null default now()
);
select access.rules('pos_branch_settings', see => 'member', change => 'pos_can_access_config pos in branch');

-- Every branch has its row from the start: whoever opens the till first need not be allowed to make it.
create function access.give_pos_settings() returns trigger
language plpgsql security definer set search_path = ''
as $$
begin
  insert into public.pos_branch_settings (organization_id, branch_id) values (new.organization_id, new.id)
    on conflict do nothing;
  return new;
end
$$;
create trigger give_pos_settings after insert on branches for each row execute function access.give_pos_settings();

create table pos_discounts (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  branch_id uuid not null references branches on delete cascade,
  name text not null,
  discount_type text not null check (discount_type in ('percentage', 'fixed', 'final_price')),
  value numeric(12, 2) not null,
  is_active boolean not null default true,
  display_order integer not null default 0,
  note_enabled boolean not null default false,
  note_required boolean not null default false,
  updated_at timestamptz not null default now(),
  check (case discount_type
    when 'percentage' then value > 0 and value <= 100
    when 'fixed' then value > 0
    else value >= 0 end)
);
select access.rules('pos_discounts', see => 'member', write => 'pos_can_access_config pos in branch');

create table pos_payment_methods (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  branch_id uuid not null references branches on delete cascade,
  code text not null,
  name text not null,
  icon text not null default 'banknote',
  is_cash_based boolean not null default false,
  requires_terminal boolean not null default false,
  is_delivery_platform boolean not null default false,
  delivery_platform_required boolean not null default false,
  opens_cash_drawer boolean not null default false,
  display_order integer not null default 0,
  is_active boolean not null default true,
  unique (branch_id, code)
);
select access.rules('pos_payment_methods', see => 'member', write => 'pos_can_access_config pos in branch');

-- A till with its receipt printer. Cashiers write the printer's address by a procedure.
create table pos_terminals (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  branch_id uuid not null references branches on delete cascade,
  name text not null,
  printer_ip text,
  printer_port integer,
  printer_model text,
  printer_mac text,
  auto_print boolean not null default true,
  print_order_number boolean not null default true,
  created_at timestamptz not null default now(),
  updated_at timestamptz not null default now()
);
select access.rules('pos_terminals', see => 'member', write => 'pos_can_access_config pos in branch');
