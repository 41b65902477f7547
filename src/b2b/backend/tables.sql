-- Two organisations that order from each other, or one that orders between its own branches. The invited one accepts.
create table organization_partnerships (
  id uuid primary key default gen_random_uuid(),
  requester_org_id uuid not null references organizations on delete cascade,
  target_org_id uuid not null references organizations on delete cascade,
  requester_name text,
  target_name text,
  status text not null default 'pending' check (status in ('pending', 'accepted')),
  -- where the requester's goods leave from when it sells to the target
  default_source_branch_id uuid references branches on delete set null,
  created_by uuid default access.uid(),
  created_at timestamptz not null default now(),
  updated_at timestamptz not null default now(),
  -- and where the target's do when it sells to the requester
  target_source_branch_id uuid references branches on delete set null
);
create unique index organization_partnerships_pair
  on organization_partnerships (least(requester_org_id, target_org_id), greatest(requester_org_id, target_org_id));
select access.rules('organization_partnerships',
  see => 'member as requester_org_id or member as target_org_id',
  add => 'inventory_can_access_b2b inventory as requester_org_id',
  change => 'admin as target_org_id',
  locked => '{requester_name,target_name,default_source_branch_id,target_source_branch_id}',
  fixed => '{requester_org_id,target_org_id,created_by}');
create policy invited on organization_partnerships as restrictive for insert
  with check (status = 'pending' or requester_org_id = target_org_id);

-- Who is invited reads the true name of who invites him.
create function access.name_partners() returns trigger
language plpgsql security definer set search_path = ''
as $$
begin
  select name into new.requester_name from public.organizations where id = new.requester_org_id;
  select name into new.target_name from public.organizations where id = new.target_org_id;
  return new;
end
$$;
create trigger name_partners before insert on organization_partnerships for each row execute function access.name_partners();

-- Who sells to whom: partners in both directions once the invited one has accepted, and a company to its own branches.
-- Nobody else writes or reads prices, orders and what belongs to them.
create function access.trading_pairs() returns table (seller uuid, buyer uuid)
language sql stable security definer set search_path = ''
as $$
  with ours as materialized (select unnest(access.orgs()) as id),
  accepted as (
    select requester_org_id, target_org_id from public.organization_partnerships
    where status = 'accepted' and (requester_org_id in (select id from ours) or target_org_id in (select id from ours))
  )
  select id as seller, id as buyer from ours
  union all select requester_org_id, target_org_id from accepted
  union all select target_org_id, requester_org_id from accepted
$$;

create function access.keep_to_partners(target regclass, seller text, buyer text) returns void
language plpgsql set search_path = ''
as $$
begin
  execute format('create policy partners on %s as restrictive to authenticated
    using ((%I, %I) in (select seller, buyer from access.trading_pairs()))', target, seller, buyer);
end
$$;

create table b2b_price_list_groups (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  partner_org_id uuid not null references organizations on delete cascade,
  name text not null,
  is_active boolean not null default true,
  created_at timestamptz not null default access.instant(),
  updated_at timestamptz not null default now()
);

-- A row of a removed price stays, and another may take its place.
create table partner_price_lists (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  partner_org_id uuid not null references organizations on delete cascade,
  price_list_group_id uuid references b2b_price_list_groups on delete cascade,
  product_id uuid not null references inventory_products on delete cascade,
  base_price_net numeric(14, 2) not null default 0,
  unit_price numeric(14, 2) not null default 0,
  discount_percent numeric(5, 2) not null default 0,
  is_custom_price boolean not null default false,
  package_size numeric(12, 3) check (package_size > 0),
  is_active boolean not null default true,
  created_at timestamptz not null default access.instant(),
  updated_at timestamptz not null default now()
);
create unique index partner_price_lists_active
  on partner_price_lists (organization_id, partner_org_id, price_list_group_id, product_id) nulls not distinct
  where is_active;
create index on partner_price_lists (partner_org_id, product_id) where is_active;

create table partner_discount_settings (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  partner_org_id uuid not null references organizations on delete cascade,
  price_list_group_id uuid references b2b_price_list_groups on delete cascade,
  discount_type text not null check (discount_type in ('overall', 'category')),
  category_id uuid references inventory_categories on delete cascade,
  discount_percent numeric(5, 2) not null check (discount_percent between 0 and 100),
  is_active boolean not null default true,
  created_at timestamptz not null default access.instant(),
  updated_at timestamptz not null default now(),
  check ((discount_type = 'category') = (category_id is not null))
);

-- The seller keeps prices; the buyer reads those meant for it.
select access.rules(prices,
  see => 'inventory_can_access_b2b inventory or inventory_can_access_b2b inventory as partner_org_id '
    'or access branches as partner_org_id',
  add => 'inventory_b2b_can_sell inventory', change => 'inventory_b2b_can_sell inventory')
from unnest('{b2b_price_list_groups,partner_price_lists,partner_discount_settings}'::regclass[]) prices;
select access.keep_to_partners(prices, 'organization_id', 'partner_org_id')
from unnest('{b2b_price_list_groups,partner_price_lists,partner_discount_settings}'::regclass[]) prices;

-- Prices are for those who order and sell. Whoever only takes the goods in counts them.
select access.columns('partner_price_lists', '{base_price_net,unit_price}',
  see => 'inventory_b2b_can_sell inventory or inventory_b2b_can_order inventory as partner_org_id');

-- A branch of the buyer that is served by a price list.
create table b2b_price_list_branch_assignments (
  id uuid primary key default gen_random_uuid(),
  price_list_group_id uuid not null references b2b_price_list_groups on delete cascade,
  organization_id uuid not null references organizations on delete cascade,
  branch_id uuid not null references branches on delete cascade,
  unique (price_list_group_id, branch_id)
);
select access.inherit('b2b_price_list_branch_assignments', 'price_list_group_id', 'b2b_price_list_groups');
select access.rules('b2b_price_list_branch_assignments', see => 'with price_list_group_id',
  add => 'inventory_b2b_can_sell inventory with price_list_group_id',
  remove => 'inventory_b2b_can_sell inventory with price_list_group_id',
  across => '{branch_id}');

create table inter_org_orders (
  id uuid primary key default gen_random_uuid(),
  order_number text not null,
  order_type text not null check (order_type in ('purchase_order', 'delivery_note')),
  -- no references: when one of the two companies is erased, the order stays with the other
  seller_org_id uuid not null,
  buyer_org_id uuid not null,
  status text not null default 'draft' check (status in ('draft', 'sent', 'confirmed', 'shipped', 'delivered', 'completed', 'cancelled')),
  total_value numeric(16, 6) not null default 0,
  expected_delivery_date date,
  delivery_branch_id uuid references branches on delete set null,
  delivery_branch_name text,
  delivery_branch_legal_name text,
  delivery_branch_nip text,
  delivery_branch_address text,
  source_branch_id uuid references branches on delete set null,
  source_branch_name text,
  notes text,
  sales_invoice_id uuid references invoices on delete set null,
  confirmed_by uuid,
  confirmed_at timestamptz,
  shipped_at timestamptz,
  delivered_at timestamptz,
  completed_at timestamptz,
  created_by uuid default access.uid(),
  created_at timestamptz not null default now(),
  updated_at timestamptz not null default now(),
  -- the day on which the goods were there, where somebody of the buyer has said so
  arrived_on date,
  sent_at timestamptz,
  -- how the two were called: after a partnership neither reads more of the other
  seller_name text,
  buyer_name text,
  -- false once goods have moved within one company, which sends itself no invoice
  between_companies boolean not null default true,
  unique (seller_org_id, buyer_org_id, order_number)
);
create index on inter_org_orders (seller_org_id, created_at);
create index on inter_org_orders (buyer_org_id, created_at);
create index on inter_org_orders (seller_org_id, delivery_branch_id);
-- what is still to be packed
create index on inter_org_orders (seller_org_id) where status in ('sent', 'confirmed');
-- what is to arrive on a day
create index on inter_org_orders (expected_delivery_date) where status in ('sent', 'confirmed', 'shipped');
create index on inter_org_orders (sales_invoice_id) where sales_invoice_id is not null;
-- what waits for an invoice
create index on inter_org_orders (seller_org_id, created_at)
  where sales_invoice_id is null and between_companies and status in ('shipped', 'delivered', 'completed');

-- Both sides see an order: the seller's people by the branch that ships and, when the order is a partner's, by their
-- right to those; the buyer's people by the branch that receives, also whoever counts its stock. Procedures write it.
select access.rules('inter_org_orders',
  see => 'admin as seller_org_id or admin as buyer_org_id
    or (seller_org_id = any ((select access.orgs_with(''inventory'', ''inventory_can_access_b2b''))::uuid[])
      and (source_branch_id is null or source_branch_id in (select unnest(access.branches(''inventory''))))
      and (buyer_org_id = seller_org_id
        or seller_org_id = any ((select access.orgs_with(''inventory'', ''inventory_b2b_sell_sees_partner_orders''))::uuid[])))
    or ((buyer_org_id = any ((select access.orgs_with(''inventory'', ''inventory_can_access_b2b''))::uuid[])
        or buyer_org_id = any ((select access.orgs_with(''inventory'', ''inventory_can_do_inventory_count''))::uuid[])
        or buyer_org_id = any ((select access.orgs_with(''inventory'', ''edit''))::uuid[]))
      and (delivery_branch_id is null or delivery_branch_id in (select unnest(access.branches(''inventory'')))))');
-- What was once sent is read, received and paid also after the partnership.
create policy partners on inter_org_orders as restrictive to authenticated
  using (coalesce(sent_at, shipped_at) is not null or (seller_org_id, buyer_org_id) in (select seller, buyer from access.trading_pairs()));
-- What was never sent is nobody's but its maker's.
create policy drafts on inter_org_orders as restrictive to authenticated
  using (status not in ('draft', 'cancelled') or sent_at is not null
    or case order_type when 'delivery_note' then seller_org_id else buyer_org_id end = any ((select access.orgs())::uuid[]));
select access.columns('inter_org_orders', '{total_value}',
  see => 'inventory_b2b_can_sell inventory as seller_org_id or inventory_b2b_can_order inventory as buyer_org_id');
create policy remove on inter_org_orders for delete using (status in ('draft', 'cancelled') and (
  buyer_org_id = any ((select access.orgs_with('inventory', 'inventory_can_access_b2b'))::uuid[])
  or seller_org_id = any ((select access.orgs_with('inventory', 'inventory_can_access_b2b'))::uuid[])));
grant delete on inter_org_orders to authenticated;

-- The last number that a seller's orders have got in a year.
create table inter_org_order_numbers (
  seller_org_id uuid not null references organizations on delete cascade,
  year integer not null,
  last_number integer not null,
  primary key (seller_org_id, year)
);
select access.rules('inter_org_order_numbers');

create table inter_org_order_items (
  id uuid primary key default gen_random_uuid(),
  order_id uuid not null references inter_org_orders on delete cascade,
  seller_product_id uuid references inventory_products on delete set null,
  buyer_product_id uuid references inventory_products on delete set null,
  product_name text not null,
  unit text not null,
  ordered_quantity numeric(14, 3) not null,
  shipped_quantity numeric(14, 3),
  received_quantity numeric(14, 3),
  unit_price numeric(16, 6),
  total_value numeric(16, 6),
  vat_rate numeric(5, 2),
  package_size numeric(12, 3),
  is_packed boolean not null default false,
  notes text,
  created_at timestamptz not null default access.instant()
);
create index on inter_org_order_items (order_id, created_at);
create index on inter_org_order_items (seller_product_id);
create index on inter_org_order_items (buyer_product_id);

-- Whoever packs an order ticks off its lines; procedures write the rest.
select access.rules('inter_org_order_items', see => 'with order_id',
  mark => '(exists (select from public.inter_org_orders o where o.id = order_id and o.status in (''sent'', ''confirmed'')
    and o.seller_org_id = any ((select access.orgs_with(''inventory'', ''inventory_can_access_b2b''))::uuid[])))',
  marks => '{is_packed}');

-- What a partner may know of a product that it is offered or has ordered; the stock and what others pay are the seller's own
-- affair.
create view partner_products with (security_barrier) as
select product.id, product.organization_id, product.name, product.unit, product.sku, product.is_active,
  case when product.organization_id = any ((select access.orgs_with('inventory', 'access'))::uuid[])
    then product.current_quantity end as current_quantity, product.vat_rate,
  product.category_id, category.name as category_name, category.sort_order as category_sort_order
from inventory_products product
left join inventory_categories category on category.id = product.category_id
where product.organization_id = any ((select access.orgs_with('inventory', 'access'))::uuid[])
  or exists (
    select from partner_price_lists offer
    where offer.product_id = product.id and offer.is_active
      and (offer.organization_id, offer.partner_org_id) in (select seller, buyer from access.trading_pairs())
      and (offer.partner_org_id = any ((select access.orgs_with('inventory', 'inventory_can_access_b2b'))::uuid[])
        or offer.partner_org_id = any ((select access.orgs_with('branches', 'access'))::uuid[])))
  or exists (
    select from inter_org_order_items line join inter_org_orders o on o.id = line.order_id
    where line.seller_product_id = product.id and o.seller_org_id = product.organization_id
      and (o.seller_org_id, o.buyer_org_id) in (select seller, buyer from access.trading_pairs())
      and o.buyer_org_id = any ((select access.orgs_with('inventory', 'inventory_can_access_b2b'))::uuid[]));
grant select on partner_products to authenticated;
comment on view partner_products is 'partner_price_lists.product_id, inter_org_order_items.seller_product_id';

create table inter_org_order_messages (
  id uuid primary key default gen_random_uuid(),
  order_id uuid not null references inter_org_orders on delete cascade,
  sender_user_id uuid default access.uid() references staff.people on delete set null,
  sender_org_id uuid not null,
  message text not null,
  created_at timestamptz not null default access.instant(),
  -- what the writer is called, for the other company reads none of its people
  sender_name text
);
create index on inter_org_order_messages (order_id, created_at);
select access.rules('inter_org_order_messages', see => 'with order_id',
  add => 'access inventory as sender_org_id signed sender_user_id with order_id', locked => '{sender_name}');
create function access.name_order_message() returns trigger
language plpgsql security definer set search_path = ''
as $$
begin
  new.sender_name := coalesce(
    (select full_name from staff.employments where user_id = new.sender_user_id and organization_id = new.sender_org_id),
    (select full_name from staff.people where id = new.sender_user_id));
  return new;
end
$$;
create trigger name_order_message before insert on inter_org_order_messages
  for each row execute function access.name_order_message();

create table inter_org_order_message_reads (
  order_id uuid not null references inter_org_orders on delete cascade,
  user_id uuid not null default access.uid() references staff.people on delete cascade,
  last_read_at timestamptz not null default now(),
  primary key (order_id, user_id)
);
select access.rules('inter_org_order_message_reads', see => 'own', add => 'own', change => 'own');
-- Messages are dated by the server's clock, so what is read is, too.
create function access.date_order_read() returns trigger
language plpgsql set search_path = ''
as $$
begin
  new.last_read_at := clock_timestamp();
  return new;
end
$$;
create trigger date_order_read before insert or update on inter_org_order_message_reads
  for each row execute function access.date_order_read();

-- What the seller changed in an order after it was sent.
create table inter_org_order_changes (
  id uuid primary key default gen_random_uuid(),
  order_id uuid not null references inter_org_orders on delete cascade,
  item_id uuid references inter_org_order_items on delete set null,
  field_name text not null,
  old_value text,
  new_value text,
  change_note text,
  changed_by uuid default access.uid(),
  changed_by_org_id uuid not null,
  created_at timestamptz not null default access.instant()
);
create index on inter_org_order_changes (order_id, created_at);
select access.rules('inter_org_order_changes', see => 'with order_id');

-- The prices of an order's lines, and what was changed of them, are for those who read what it is worth.
select access.columns(target, names, see => condition || '(exists (
    select from public.inter_org_orders o where o.id = order_id
      and (o.seller_org_id = any ((select access.orgs_with(''inventory'', ''inventory_b2b_can_sell''))::uuid[])
        or o.buyer_org_id = any ((select access.orgs_with(''inventory'', ''inventory_b2b_can_order''))::uuid[]))))')
from (values
  ('inter_org_order_items'::regclass, '{unit_price,total_value}'::text[], ''),
  ('inter_org_order_changes', '{old_value,new_value}', '(field_name not like ''unitPrice:%'') or ')
) priced (target, names, condition);

-- Shipped quantities that changed after the buyer had taken the goods in; the buyer accepts or disputes them.
create table inter_org_order_corrections (
  id uuid primary key default gen_random_uuid(),
  order_id uuid not null references inter_org_orders on delete cascade,
  status text not null default 'pending' check (status in ('pending', 'accepted', 'disputed')),
  reason text,
  items jsonb not null,
  proposed_at timestamptz not null default now(),
  decided_by uuid references staff.people on delete set null,
  decided_at timestamptz,
  decision_reason text
);
create index on inter_org_order_corrections (order_id) where status = 'pending';
select access.rules('inter_org_order_corrections', see => 'with order_id');

-- Whether an invoice says what its orders hold. What was changed in a delivery asks for a correction, until one is issued.
-- Lists ask it for each delivery, so its statements are planned once.
create function access.fits_its_orders(invoice uuid) returns boolean
language plpgsql stable security definer set search_path = ''
as $$
declare
  orders uuid[] := array(select id from public.inter_org_orders where sales_invoice_id = invoice);
begin
  return not exists (
      select from public.inter_org_order_changes where order_id = any (orders)
        and created_at > (select max(created_at) from public.invoices where invoice in (id, corrected_invoice_id)))
    or (select coalesce(sum(amount_net), 0) from access.lines_to_invoice(orders))
      = (select coalesce(sum(amount_net), 0) from public.invoice_items
        where invoice_id = access.invoice_as_corrected(invoice) and not before_correction);
end
$$;

-- The sales invoices of such orders with their corrections, for those who sell or order and see the order. The buyer may know
-- them too. left_to_pay is what he owes by an invoice and all its corrections.
create view b2b_invoices with (security_barrier) as
select invoice.id, organization_id as issuer_org_id, recipient_org_id, invoice.seller_name as issuer_name, invoice_number, invoice_date,
  due_date, amount_net as net_amount, amount_vat as vat_amount, amount_gross as gross_amount, amount_paid as paid_amount,
  amount_remaining as remaining_amount,
  case payment_status when 'unpaid' then 'not_paid' when 'partial' then 'partially_paid' else 'paid' end as payment_status,
  invoice.created_at, bank_accounts -> 0 ->> 'account_number' as bank_account,
  (select id from inter_org_orders where sales_invoice_id = coalesce(corrected_invoice_id, invoice.id)
    order by created_at, id limit 1) as order_id,
  (select sum(amount_remaining) from invoices part where invoice.id in (part.id, part.corrected_invoice_id)) as left_to_pay,
  access.fits_its_orders(invoice.id) as fits_orders
from invoices invoice
where recipient_org_id is not null and exists (
  select from inter_org_orders where sales_invoice_id = coalesce(corrected_invoice_id, invoice.id) and (
    seller_org_id = any ((select access.orgs_with('inventory', 'inventory_b2b_can_sell'))::uuid[])
      and (seller_org_id = any ((select access.admin_orgs())::uuid[]) or (
        (source_branch_id is null or source_branch_id in (select unnest(access.branches('inventory'))))
        and (buyer_org_id = seller_org_id
          or seller_org_id = any ((select access.orgs_with('inventory', 'inventory_b2b_sell_sees_partner_orders'))::uuid[]))))
    or buyer_org_id = any ((select access.orgs_with('inventory', 'inventory_b2b_can_order'))::uuid[])
      and (buyer_org_id = any ((select access.admin_orgs())::uuid[])
        or delivery_branch_id is null or delivery_branch_id in (select unnest(access.branches('inventory'))))));
grant select on b2b_invoices to authenticated;
comment on view b2b_invoices is 'inter_org_orders.sales_invoice_id';
