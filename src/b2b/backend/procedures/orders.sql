-- ── An order from its first line to its confirmation ────────────────────────────────────────────────────────

-- The price list that serves a branch of the buyer: where it stands in several, the oldest that is in use.
create function resolve_price_list_group(p_seller_org_id uuid, p_buyer_org_id uuid, p_buyer_branch_id uuid) returns uuid -- or null
language plpgsql stable security definer set search_path = ''
as $$
begin
  if not array[p_seller_org_id, p_buyer_org_id] && access.orgs_with('inventory', 'access') then
    perform access.refuse();
  end if;
  return (
    select list.id from public.b2b_price_list_groups list
    join public.b2b_price_list_branch_assignments served on served.price_list_group_id = list.id
    where list.organization_id = p_seller_org_id and partner_org_id = p_buyer_org_id and branch_id = p_buyer_branch_id
      and list.is_active
    order by list.created_at, list.id limit 1);
end
$$;

-- An order, locked for somebody who may do this for one side of it.
create function access.open_inter_org_order(ordered uuid, side text, variadic actions text[]) returns public.inter_org_orders
language plpgsql set search_path = ''
as $$
declare
  known public.inter_org_orders;
  organization uuid;
begin
  select * into known from public.inter_org_orders where id = ordered for update;
  organization := case side when 'seller' then known.seller_org_id else known.buyer_org_id end;
  if organization is null
    or not exists (select from unnest(actions) action where organization = any (access.orgs_with('inventory', action)))
    or side = 'seller' and known.buyer_org_id <> organization
      and not organization = any (access.orgs_with('inventory', 'inventory_b2b_sell_sees_partner_orders'))
    or not coalesce(case side when 'seller' then known.source_branch_id else known.delivery_branch_id end
      = any (access.branches('inventory')), true)
  then
    perform access.refuse();
  end if;
  return known;
end
$$;

create function access.next_inter_org_order_number(seller uuid) returns text
language sql set search_path = ''
as $$
  insert into public.inter_org_order_numbers as numbers (seller_org_id, year, last_number)
    values (seller, extract(year from now() at time zone 'Europe/Warsaw'), 1)
    on conflict (seller_org_id, year) do update set last_number = numbers.last_number + 1
    returning format('B2B/%s/%s', year, lpad(last_number::text, greatest(length(last_number::text), 4), '0'))
$$;

-- Gives the lines the names and prices that the seller offers now, and the order its value. Answers with the lines for which
-- another price stood there. On a delivery note the seller may have written prices of its own.
create function access.price_inter_org_order(ordered public.inter_org_orders) returns jsonb
language plpgsql set search_path = ''
as $$
declare
  list uuid := public.resolve_price_list_group(ordered.seller_org_id, ordered.buyer_org_id, ordered.delivery_branch_id);
  missing text;
  repriced jsonb;
begin
  select string_agg(line.product_name, ', ' order by line.created_at, line.id) into missing
    from public.inter_org_order_items line
    left join public.partner_price_lists offer on offer.product_id = seller_product_id and offer.is_active
      and organization_id = ordered.seller_org_id and partner_org_id = ordered.buyer_org_id
      and price_list_group_id is not distinct from list
    left join public.inventory_products product on product.id = offer.product_id and product.is_active
      and product.organization_id = ordered.seller_org_id
    where order_id = ordered.id and product.id is null;
  if missing is not null then
    raise exception 'Tych produktów dostawca teraz nie oferuje: %', missing;
  end if;
  with offered as (
    select line.id, line.unit_price as former, case ordered.order_type
        when 'delivery_note' then coalesce(round(line.unit_price, 2), offer.unit_price) else offer.unit_price end as unit_price,
      offer.package_size, product.name, product.unit, product.vat_rate
    from public.inter_org_order_items line
    join public.partner_price_lists offer on offer.product_id = seller_product_id and offer.is_active
      and organization_id = ordered.seller_org_id and partner_org_id = ordered.buyer_org_id
      and price_list_group_id is not distinct from list
    join public.inventory_products product on product.id = offer.product_id
    where order_id = ordered.id
  ), priced as (
    update public.inter_org_order_items line set product_name = name, unit = offered.unit, unit_price = offered.unit_price,
        total_value = ordered_quantity * offered.unit_price, vat_rate = offered.vat_rate, package_size = offered.package_size
      from offered where offered.id = line.id
      returning former, seller_product_id, product_name, line.unit_price, line.total_value, line.created_at
  ), total as (
    update public.inter_org_orders set total_value = (select coalesce(sum(total_value), 0) from priced) where id = ordered.id
  )
  select coalesce(jsonb_agg(jsonb_build_object('seller_product_id', seller_product_id, 'product_name', product_name,
      'former_price', former, 'unit_price', unit_price) order by created_at) filter (where former <> unit_price), '[]')
    into repriced from priced;
  return repriced;
end
$$;

create function access.require_a_way(source uuid, destination uuid) returns void
language plpgsql set search_path = ''
as $$
begin
  if source = destination then
    raise exception 'Towar wyjeżdża z tego samego lokalu. Wybierz inny lokal dostawy.';
  end if;
end
$$;

create function access.send_inter_org_order(ordered uuid) returns void
language plpgsql set search_path = ''
as $$
begin
  if not exists (select from public.inter_org_order_items where order_id = ordered) then
    raise exception 'Dodaj do zamówienia produkty.';
  end if;
  if not access.is_open((select seller_org_id from public.inter_org_orders where id = ordered)) then
    raise exception 'Ta firma nie przyjmuje już zamówień.';
  end if;
  update public.inter_org_orders set status = 'sent', sent_at = now(), updated_at = now() where id = ordered;
end
$$;

-- Keeps an order that somebody is writing, and sends it when he is done. Its id is made by the form: called again after a lost
-- answer, it is the same order. Where the seller's prices are no longer those that the form showed, the order stays a draft,
-- and repriced says so.
--
--   p_items: [{seller_product_id, ordered_quantity, unit_price: the price that was shown, or null, notes or null}]; the price
--     of a delivery note is the seller's word
create function save_inter_org_order(
  p_order_id uuid,
  p_order_type text,
  p_seller_org_id uuid,
  p_buyer_org_id uuid,
  p_items jsonb,
  p_delivery_branch_id uuid default null,
  p_expected_delivery_date date default null,
  p_notes text default null,
  p_send boolean default false,
  p_source_branch_id uuid default null -- where a delivery note's goods leave from, if not from the usual branch
) returns jsonb -- {status, order_number, total_value, repriced: [{seller_product_id, product_name, former_price, unit_price}]}
language plpgsql security definer set search_path = ''
as $$
declare
  known public.inter_org_orders;
  source uuid;
  repriced jsonb;
begin
  if p_order_type = 'purchase_order' then
    perform access.require(p_buyer_org_id, 'inventory', 'inventory_b2b_can_order', p_delivery_branch_id);
  elsif p_order_type = 'delivery_note' then
    perform access.require(p_seller_org_id, 'inventory', 'inventory_b2b_can_sell', p_source_branch_id);
  else
    raise exception 'INVALID_ORDER';
  end if;
  source := access.require_partners(p_seller_org_id, p_buyer_org_id);
  if p_order_type = 'delivery_note' then
    source := coalesce(p_source_branch_id, source);
  end if;
  perform access.require_a_way(source, p_delivery_branch_id);
  if p_delivery_branch_id is not null and not exists (
    select from public.branches where id = p_delivery_branch_id and organization_id = p_buyer_org_id)
  then
    perform access.refuse('the branch belongs to another organisation');
  end if;
  if exists (select from jsonb_to_recordset(p_items) line (seller_product_id uuid, ordered_quantity numeric(14, 3), unit_price numeric)
    where seller_product_id is null or coalesce(ordered_quantity, 0) <= 0 or unit_price < 0)
  then
    raise exception 'INVALID_LINE';
  end if;

  perform pg_advisory_xact_lock(hashtextextended('order between companies ' || p_order_id, 0));
  if exists (select from public.inter_org_orders where id = p_order_id) then
    known := access.open_inter_org_order(p_order_id, case p_order_type when 'delivery_note' then 'seller' else 'buyer' end,
      case p_order_type when 'delivery_note' then 'inventory_b2b_can_sell' else 'inventory_b2b_can_order' end);
  end if;
  if known.order_type <> p_order_type or known.buyer_org_id <> p_buyer_org_id and p_order_type = 'purchase_order'
    or known.seller_org_id <> p_seller_org_id and p_order_type = 'delivery_note'
  then
    perform access.refuse();
  end if;
  if known.status = 'cancelled' then
    raise exception 'Stan zamówienia zmienił się w międzyczasie. Otwórz je jeszcze raz.';
  elsif known.status <> 'draft' then
    -- the answer to the sending was lost
    if p_send and known.seller_org_id = p_seller_org_id and (
      select array_agg((seller_product_id, ordered_quantity)::text order by created_at, id)
      from public.inter_org_order_items where order_id = p_order_id
    ) = (
      select array_agg((seller_product_id, ordered_quantity)::text order by place)
      from rows from (jsonb_to_recordset(p_items) as (seller_product_id uuid, ordered_quantity numeric(14, 3)))
        with ordinality line (seller_product_id, ordered_quantity, place))
    then
      return jsonb_build_object('status', known.status, 'order_number', known.order_number, 'total_value', known.total_value,
        'repriced', '[]'::jsonb);
    end if;
    raise exception 'To zamówienie zostało już wysłane. Otwórz je, żeby zobaczyć, co zawiera.';
  end if;

  if known.id is null or known.seller_org_id <> p_seller_org_id then
    known.order_number := access.next_inter_org_order_number(p_seller_org_id);
  end if;
  insert into public.inter_org_orders (id, order_number, order_type, seller_org_id, buyer_org_id, created_by)
    values (p_order_id, known.order_number, p_order_type, p_seller_org_id, p_buyer_org_id, access.uid())
    on conflict (id) do nothing;
  update public.inter_org_orders set order_number = known.order_number, seller_org_id = p_seller_org_id,
      seller_name = (select name from public.organizations where id = p_seller_org_id),
      buyer_name = (select name from public.organizations where id = p_buyer_org_id),
      buyer_org_id = p_buyer_org_id, expected_delivery_date = p_expected_delivery_date, notes = nullif(trim(p_notes), ''),
      source_branch_id = source, source_branch_name = (select name from public.branches where id = source),
      delivery_branch_id = p_delivery_branch_id, (delivery_branch_name, delivery_branch_legal_name, delivery_branch_nip,
        delivery_branch_address) = (
        select name, nullif(trim(company_legal_name), ''), nullif(trim(company_nip), ''), nullif(concat_ws(', ', nullif(address_street, ''), nullif(address_city, '')), '')
        from public.branches where id = p_delivery_branch_id),
      updated_at = now()
    where id = p_order_id returning * into known;
  delete from public.inter_org_order_items where order_id = p_order_id;
  insert into public.inter_org_order_items (order_id, seller_product_id, product_name, unit, ordered_quantity, unit_price, notes)
    select p_order_id, line.seller_product_id, coalesce(product.name, '?'), coalesce(product.unit, 'szt'),
      line.ordered_quantity, line.unit_price, nullif(trim(line.notes), '')
    from rows from (jsonb_to_recordset(p_items) as (seller_product_id uuid, ordered_quantity numeric(14, 3), unit_price numeric, notes text))
      with ordinality line (seller_product_id, ordered_quantity, unit_price, notes, place)
    left join public.inventory_products product on product.id = line.seller_product_id and organization_id = p_seller_org_id
      -- of what was never offered the buyer learns no name
      and exists (select from public.partner_price_lists offer where product_id = product.id
        and offer.organization_id = p_seller_org_id and partner_org_id = p_buyer_org_id)
    order by place;

  repriced := access.price_inter_org_order(known);
  if p_send and repriced = '[]' then
    perform access.send_inter_org_order(p_order_id);
  end if;
  select * into known from public.inter_org_orders where id = p_order_id;
  return jsonb_build_object('status', known.status, 'order_number', known.order_number, 'total_value', known.total_value,
    'repriced', repriced);
end
$$;

-- Sends a draft, confirms what was sent or calls it off. What has happened already happens no second time.
create function set_inter_org_order_status(p_order_id uuid, p_status text)
returns jsonb -- {status, repriced: as save_inter_org_order answers}
language plpgsql security definer set search_path = ''
as $$
declare
  known public.inter_org_orders;
  repriced jsonb := '[]';
  maker text;
begin
  select * into known from public.inter_org_orders where id = p_order_id;
  maker := case known.order_type when 'delivery_note' then 'seller' else 'buyer' end;
  if p_status = 'sent' then
    known := access.open_inter_org_order(p_order_id, maker, case maker when 'seller' then 'inventory_b2b_can_sell' else 'inventory_b2b_can_order' end);
  elsif p_status = 'confirmed' then
    known := access.open_inter_org_order(p_order_id, 'seller', 'inventory_b2b_can_sell');
  elsif p_status = 'cancelled' then
    -- between branches of one company it may be either: whoever works in one of them stands on its side
    known := access.open_inter_org_order(p_order_id,
      case when known.status = 'draft' then maker
        when known.seller_org_id = any (access.orgs_with('inventory', 'inventory_can_access_b2b'))
          and coalesce(known.source_branch_id = any (access.branches('inventory')), true) then 'seller' else 'buyer' end,
      'inventory_can_access_b2b');
  else
    raise exception 'INVALID_STATUS';
  end if;

  if known.status = p_status then
    return jsonb_build_object('status', known.status, 'repriced', repriced);
  elsif p_status = 'sent' and known.status = 'draft' then
    perform access.require_partners(known.seller_org_id, known.buyer_org_id);
    repriced := access.price_inter_org_order(known);
    if repriced = '[]' then
      perform access.send_inter_org_order(p_order_id);
    end if;
  elsif p_status = 'confirmed' and known.status = 'sent' and known.order_type = 'purchase_order' then
    update public.inter_org_orders set status = 'confirmed', confirmed_by = access.uid(), confirmed_at = now(), updated_at = now()
      where id = p_order_id;
  elsif p_status = 'cancelled' and known.status in ('draft', 'sent') then
    update public.inter_org_orders set status = 'cancelled', updated_at = now() where id = p_order_id;
  else
    raise exception 'Stan zamówienia zmienił się w międzyczasie. Otwórz je jeszcze raz.';
  end if;
  select status into known.status from public.inter_org_orders where id = p_order_id;
  return jsonb_build_object('status', known.status, 'repriced', repriced);
end
$$;

grant execute on function resolve_price_list_group, save_inter_org_order, set_inter_org_order_status to authenticated;
