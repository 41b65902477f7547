-- Switches of the operator. The guests' board reads them without signing in.
create table feature_flags (
  key text primary key,
  value text,
  enabled boolean not null default false,
  updated_at timestamptz not null default now()
);
select access.rules('feature_flags', see => 'anyone');

-- Procedures make orders; screens change only what happens to an order afterwards.
create table pos_orders (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  branch_id uuid not null references branches on delete cascade,
  order_number integer not null,
  status text not null default 'open' check (status in ('open', 'pending', 'completed', 'paid', 'cancelled')),
  source text,
  created_by uuid references staff.people on delete set null,
  shift_id uuid references pos_cashier_shifts on delete set null,
  terminal_id uuid references pos_terminals on delete set null,
  table_id uuid references pos_tables on delete set null,
  created_at timestamptz not null default now(),
  updated_at timestamptz not null default now(),

  -- total_amount is gross, after the discount and without deposits
  subtotal numeric(12, 2) not null default 0,
  total_amount numeric(12, 2) not null default 0,
  total_amount_net numeric(12, 2),
  tax_amount numeric(12, 2),
  deposit_total numeric(12, 2) not null default 0,
  discount_type text check (discount_type in ('percentage', 'fixed', 'final_price')),
  discount_name text,
  discount_value numeric(12, 2),
  discount_amount numeric(12, 2) not null default 0,
  discount_note text,

  -- a code of pos_payment_methods, "mixed" with payments, or empty while nothing is paid
  payment_method text not null default '',
  payments jsonb,
  -- of the last receipt; none while a receipt of any of its payments is missing
  receipt_number text,
  fiscal_number text,
  contractor_id uuid references contractors on delete set null,
  contractor_nip text,
  contractor_name text,
  customer_nip text,

  kitchen_status text check (kitchen_status in ('pending', 'preparing', 'in_progress', 'ready', 'delivered')),
  sent_to_kitchen_at timestamptz,
  ready_at timestamptz,
  ready_sections integer[],
  locator_number text,
  notes text,

  external_order_id text,
  external_display_id text,
  customer_name text,
  customer_phone text,
  delivery_type text,
  delivery_address text,
  delivery_instructions text,

  is_voided boolean not null default false,
  voided_at timestamptz,
  voided_by uuid,
  void_reason text,
  void_photo_url text,

  -- what a sale that had already happened was stored in spite of: a price other than the menu's, a closed shift, …
  deviations jsonb,

  -- the last time that a paid order was booked under another payment method: when, by whom, and which it had before
  rebooked_at timestamptz,
  rebooked_by uuid,
  rebooked_from text,

  unique (branch_id, order_number)
);
create index on pos_orders (branch_id, created_at);
create index on pos_orders (organization_id, created_at);
create index pos_orders_open on pos_orders (branch_id, created_at) where status = 'open';
create index pos_orders_voided on pos_orders (branch_id, voided_at) where is_voided;
create index pos_orders_discounted on pos_orders (branch_id, created_at) include (created_by, discount_amount)
  where discount_amount > 0 and status in ('completed', 'paid') and not is_voided;
create index on pos_orders (created_by, created_at);
create index pos_orders_free on pos_orders (shift_id) where total_amount = 0;
create index pos_orders_cooking on pos_orders (branch_id, created_at)
  where kitchen_status in ('pending', 'preparing', 'in_progress');
-- by what people remember of an order
create index on pos_orders (table_id, created_at);
create index on pos_orders (contractor_id, created_at);
create index on pos_orders (branch_id, (total_amount + deposit_total), created_at);
create index pos_orders_of_guests on pos_orders (created_at) where customer_name is not null or customer_phone is not null
  or delivery_address is not null or delivery_instructions is not null;
create index on pos_orders (branch_id, lower(receipt_number)) where receipt_number is not null;
create index on pos_orders (branch_id, (right(regexp_replace(customer_phone, '[^0-9]', '', 'g'), 9)))
  where customer_phone is not null;
-- without fastupdate: no sale waits while the words of many earlier ones are sorted in
create index on pos_orders using gin (string_to_array(lower(customer_name), ' ')) with (fastupdate = off)
  where customer_name is not null;
create index on pos_orders using gin (string_to_array(lower(contractor_name), ' ')) with (fastupdate = off)
  where contractor_name is not null;
select access.rules('pos_orders', see => 'bills pos,reports in branch or access daily_reports in branch',
  change => 'pos_can_access_sales pos in branch or pos_can_access_cashier_reports pos in branch',
  mark => 'pos_can_access_tables pos in branch or pos_can_manage_tables pos in branch',
  marks => '{status, kitchen_status, ready_sections}',
  locked => '{id, organization_id, branch_id, order_number, created_by, shift_id, terminal_id, table_id, created_at,
    receipt_number, fiscal_number,
    subtotal, total_amount_net, tax_amount, deposit_total, discount_type, discount_name, discount_value, discount_amount,
    discount_note, payments, contractor_id, contractor_nip, contractor_name, customer_nip, ready_at, deviations,
    rebooked_at, rebooked_by, rebooked_from}');
-- The day's report adds the sales up, whoever bought. The kitchen calls out a name; on a shared till somebody has to be at work to
-- read where a guest lives.
select access.columns('pos_orders', '{customer_name}', see => 'bills pos,reports in branch');
select access.columns('pos_orders', '{customer_phone,delivery_address,delivery_instructions}',
  see => access.at_work('pos_orders', 'bills pos,reports in branch'));

create function access.has_payment(bill uuid) returns boolean
language sql stable security definer set search_path = ''
as $$
  select exists (select from public.pos_order_payments where order_id = bill)
$$;

-- Screens may cancel an order that nobody paid and take back a void. Paying and voiding have procedures of their own.
create function access.guard_order() returns trigger
language plpgsql set search_path = ''
as $$
begin
  if new.status <> old.status and not (new.status = 'cancelled' and old.status in ('open', 'pending')) then
    raise exception 'Opłaconego zamówienia nie można anulować. Anuluj jego paragon w historii zamówień.';
  end if;
  if new.status <> old.status and access.has_payment(new.id) then
    if new.source = 'qr_menu' then
      raise exception 'Gość zapłacił już online. Przyjmij zamówienie, a potem anuluj je w historii i oddaj pieniądze.';
    end if;
    raise exception 'Gość zapłacił już część tego rachunku. Dokończ zapłatę na kasie albo anuluj resztę w historii zamówień.';
  end if;
  if new.is_voided and (new.is_voided, new.voided_at, new.voided_by, new.void_reason, new.void_photo_url)
    is distinct from (old.is_voided, old.voided_at, old.voided_by, old.void_reason, old.void_photo_url)
  then
    perform access.refuse();
  end if;
  -- the printed receipt may round otherwise than the order did, by some grosze in all
  if new.total_amount <> old.total_amount and abs(new.total_amount - old.subtotal + old.discount_amount) > 1 then
    raise exception 'Kwoty zamówienia nie można zmienić.';
  end if;
  if new.total_amount <> old.total_amount and old.total_amount > 0 then
    new.total_amount_net := round(old.total_amount_net * new.total_amount / old.total_amount, 2);
    new.tax_amount := new.total_amount - new.total_amount_net;
  end if;
  return new;
end
$$;
create trigger guard before update on pos_orders
  for each row when (current_user = 'authenticated') execute function access.guard_order();

-- The guests' board counts from here: later changes of the order do not bring it back.
create function access.mark_ready() returns trigger
language plpgsql set search_path = ''
as $$
begin
  new.ready_at := now();
  return new;
end
$$;
create trigger mark_ready before update on pos_orders
  for each row when (new.kitchen_status = 'ready' and old.kitchen_status is distinct from 'ready')
  execute function access.mark_ready();

-- An order takes its table with each round, unless another bill is still open there, and gives it back, to be cleaned, once
-- it is both paid and served, whichever comes last. Who ordered there meanwhile on a bill of his own then has it, else a bill
-- that was left there before.
create function access.hold_table() returns trigger
language plpgsql security definer set search_path = ''
as $$
declare
  following uuid;
begin
  if new.status = 'pending' then
    -- a guest who pays online may never do so
    return null;
  elsif new.status = 'cancelled' or new.is_voided or new.status in ('completed', 'paid') and new.kitchen_status = 'delivered' then
    select id into following from public.pos_orders
      where table_id = new.table_id and id <> new.id and status = 'open' and not is_voided
      order by created_at < new.created_at, created_at limit 1;
    update public.pos_tables set current_order_id = following, status = case
        when following is not null then 'occupied' when new.status = 'cancelled' or new.is_voided then 'free' else 'dirty' end
      where current_order_id = new.id;
  elsif tg_op = 'INSERT' or old.status = 'pending' or new.table_id is distinct from old.table_id
    or new.sent_to_kitchen_at is distinct from old.sent_to_kitchen_at or old.is_voided and new.status = 'open'
  then
    update public.pos_tables held set status = 'occupied', current_order_id = new.id
      where id = new.table_id and not exists (
        select from public.pos_orders open_bill
        where open_bill.id = held.current_order_id and open_bill.status = 'open' and held.status = 'occupied');
  end if;
  return null;
end
$$;
create trigger hold_table after insert or update of status, is_voided, kitchen_status, sent_to_kitchen_at, table_id on pos_orders
  for each row when (new.table_id is not null) execute function access.hold_table();

-- What has happened to a sale since it was made, until somebody at the till has dealt with it: the guest paid once more, or is
-- to get back what he paid online; the bank took his payment back; or the delivery platform called its order off or changed it.
-- The amount is what to give back, or the platform's new total.
create table pos_order_notices (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null,
  branch_id uuid not null,
  order_id uuid not null references pos_orders on delete cascade,
  kind text not null check (kind in ('paid_twice', 'called_off', 'changed', 'owed_online', 'taken_back')),
  amount numeric(12, 2),
  created_at timestamptz not null default now(),
  settled_at timestamptz,
  -- the online payment that it is about, by its service and the number that it has there
  payment text
);
create index on pos_order_notices (order_id);
create index on pos_order_notices (branch_id, created_at) where settled_at is null;
select access.inherit('pos_order_notices', 'order_id', 'pos_orders', 'organization_id', 'branch_id');
select access.rules('pos_order_notices', see => 'pos_can_access_sales pos in branch',
  mark => 'pos_can_access_sales pos in branch', marks => '{settled_at}');

create table pos_order_counters (
  branch_id uuid primary key references branches on delete cascade,
  last_number integer not null
);
select access.rules('pos_order_counters');

-- Every confirmed sale and kitchen round by its key, kept for good: a till may have lain in a drawer for months. The same
-- key again is told what was made under it, and makes nothing.
create table pos_order_requests (
  branch_id uuid not null references branches on delete cascade,
  idempotency_key text not null,
  order_id uuid not null references pos_orders on delete cascade,
  -- what was asked for, so that another sale under the same key is noticed
  fingerprint text not null,
  -- its lines, in the order in which they were sent
  item_ids uuid[] not null,
  -- what it came to, without deposits
  amount numeric(12, 2) not null default 0,
  created_at timestamptz not null default now(),
  primary key (branch_id, idempotency_key)
);
select access.rules('pos_order_requests');

-- A till takes money for these lines of an open bill: meanwhile no other one does.
create table pos_payment_holds (
  order_id uuid not null references pos_orders on delete cascade,
  session_id uuid not null,
  item_ids uuid[] not null,
  held_until timestamptz not null,
  primary key (order_id, session_id)
);
select access.rules('pos_payment_holds');

-- Lines are read in the order of their keys. They go with their order, so their organisation and branch need no reference.
create table pos_order_items (
  id uuid primary key default access.ordered_id(),
  organization_id uuid not null,
  branch_id uuid not null,
  order_id uuid not null references pos_orders on delete cascade,
  pos_product_id uuid references pos_products on delete set null,
  set_id uuid references pos_product_sets on delete set null,
  set_selections jsonb,
  variant_id uuid references pos_product_variants on delete set null,
  variant_path uuid[],
  variant_path_names text,
  variant_path_prices jsonb,
  product_name text not null,
  variant_name text,
  quantity numeric(12, 3) not null default 1,
  -- kilograms of one unit of what is sold by weight
  weight numeric(12, 3),
  -- gross, for one unit, without add-ons; addons_price is theirs
  unit_price numeric(12, 2) not null default 0,
  addons_price numeric(12, 2) not null default 0,
  -- with add-ons and the packaging fees charged on top, before any discount
  total_price numeric(12, 2) not null default 0,
  deposit_total numeric(12, 2) not null default 0,
  vat_rate integer check (vat_rate in (23, 8, 5, 0, -1, -2)),
  exclude_from_fiscal boolean not null default false,
  course_number integer,
  section_number integer,
  section_name text,
  plate_group integer,
  notes text,
  is_prepared boolean not null default false,
  prepared_at timestamptz,
  paid_at timestamptz,
  created_at timestamptz not null default access.instant(),
  -- when a waiter took it to the guests
  served_at timestamptz,
  -- what a delivery platform charges besides the dishes: no kitchen hears of it
  is_fee boolean not null default false,
  -- of goods that were paid on two bills: the line of the other one, with which they left the stock
  same_goods_as uuid
);
create index on pos_order_items (branch_id, product_name);
create index on pos_order_items (same_goods_as) where same_goods_as is not null;
select access.inherit('pos_order_items', 'order_id', 'pos_orders', 'organization_id', 'branch_id');
select access.rules('pos_order_items', see => 'bills pos,reports in branch or access daily_reports in branch');

-- Quantity and total_price count for one unit of the line.
create table pos_order_item_addons (
  id uuid primary key default access.ordered_id(),
  organization_id uuid not null,
  branch_id uuid not null,
  order_item_id uuid not null references pos_order_items on delete cascade,
  addon_id uuid references pos_variant_addons on delete set null,
  addon_name text not null,
  quantity numeric(12, 3) not null default 1,
  unit_price numeric(12, 2) not null default 0,
  total_price numeric(12, 2) not null default 0,
  vat_rate integer check (vat_rate in (23, 8, 5, 0, -1, -2))
);
select access.inherit('pos_order_item_addons', 'order_item_id', 'pos_order_items', 'organization_id', 'branch_id');
select access.rules('pos_order_item_addons', see => 'bills pos,reports in branch or access daily_reports in branch');

create table pos_order_item_sup_fees (
  id uuid primary key default access.ordered_id(),
  organization_id uuid not null,
  branch_id uuid not null,
  order_item_id uuid not null references pos_order_items on delete cascade,
  sup_packaging_id uuid references pos_sup_packaging_types on delete set null,
  packaging_name text not null,
  quantity numeric(12, 3) not null default 1,
  unit_price numeric(12, 2) not null default 0,
  total_price numeric(12, 2) not null default 0,
  -- contained in the product's price, not charged on top of it
  include_in_price boolean not null default false
);
select access.inherit('pos_order_item_sup_fees', 'order_item_id', 'pos_order_items', 'organization_id', 'branch_id');
select access.rules('pos_order_item_sup_fees', see => 'bills pos,reports in branch or access daily_reports in branch');

-- When what a product, a variant or an add-on costs was last changed: a till may still sell it at the price that it read.
create table pos_price_changes (
  subject uuid primary key,
  changed_at timestamptz not null default now()
);
select access.rules('pos_price_changes');

create function access.note_price() returns trigger
language plpgsql security definer set search_path = ''
as $$
begin
  insert into public.pos_price_changes values (new.id) on conflict (subject) do update set changed_at = now();
  return null;
end
$$;
create trigger note_price after update on pos_products for each row
  when ((old.sell_price_gross, old.price_per_kg, old.pricing_mode, old.product_type)
    is distinct from (new.sell_price_gross, new.price_per_kg, new.pricing_mode, new.product_type))
  execute function access.note_price();
create trigger note_price after update on pos_product_variants for each row
  when ((old.sell_price_gross, old.price_per_kg, old.pricing_mode, old.price_type)
    is distinct from (new.sell_price_gross, new.price_per_kg, new.pricing_mode, new.price_type))
  execute function access.note_price();
create trigger note_price after update on pos_variant_addons for each row
  when ((old.sell_price_gross, old.price_per_kg, old.pricing_mode, old.free_quantity)
    is distinct from (new.sell_price_gross, new.price_per_kg, new.pricing_mode, new.free_quantity))
  execute function access.note_price();

-- What changed hands, deposits included. The kitchen has no part in it.
create table pos_order_payments (
  id uuid primary key default access.ordered_id(),
  organization_id uuid not null,
  branch_id uuid not null,
  order_id uuid not null references pos_orders on delete cascade,
  -- whose drawer or card terminal took it
  shift_id uuid references pos_cashier_shifts on delete set null,
  payment_method text not null,
  amount numeric(12, 2) not null,
  created_at timestamptz not null default access.instant()
);
create index pos_order_payments_without_shift on pos_order_payments (branch_id, created_at) where shift_id is null;
select access.inherit('pos_order_payments', 'order_id', 'pos_orders', 'organization_id', 'branch_id');
select access.rules('pos_order_payments', see => 'pos_can_access_sales pos in branch or pos_can_access_tables pos in branch
    or pos_can_access_reports pos in branch
    or pos_can_access_cashier_shifts pos in branch or pos_can_access_cashier_reports pos in branch
    or bills reports in branch or access daily_reports in branch');

-- Each payment has a fiscal receipt of its own. The till that took it last may print it or take the sale back; what it says
-- of it is the answer for all tills.
create table pos_order_receipts (
  id uuid primary key default access.ordered_id(),
  organization_id uuid not null,
  branch_id uuid not null,
  order_id uuid not null references pos_orders on delete cascade,
  -- the lines that were paid, what the guest paid for those that stand on a receipt, and how, deposits included
  item_ids uuid[] not null,
  amount numeric(12, 2) not null,
  payments jsonb not null,
  -- the key of the sale, by which its till knows what it has sent to a printer
  sale_key text,
  -- "MANUAL-OK" when somebody saw it come out
  receipt_number text,
  fiscal_number text,
  taken_by text,
  taken_at timestamptz,
  created_at timestamptz not null default access.instant()
);
create index on pos_order_receipts (order_id);
create index pos_order_receipts_missing on pos_order_receipts (branch_id, created_at) where receipt_number is null;
create index on pos_order_receipts (branch_id, lower(receipt_number)) where receipt_number is not null;
select access.inherit('pos_order_receipts', 'order_id', 'pos_orders', 'organization_id', 'branch_id');
select access.rules('pos_order_receipts', see => 'bills pos,reports in branch or access daily_reports in branch');
