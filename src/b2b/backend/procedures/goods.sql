-- ── The goods of an order leave one stock and enter the other, each once ────────────────────────────────────

-- Moves goods of an order on one side of it. On the seller's they are worth what was paid for them, on the buyer's what the
-- order says. moved_at is when they moved, if not now: what was counted or set after that holds them already. What is moved
-- later on account of a change belongs to the moment of the first goods.
create function access.move_ordered_goods(
  ordered public.inter_org_orders,
  side text,
  moves access.stock_move[],
  moved_at timestamptz default null,
  moved_on date default null
) returns void
language plpgsql set search_path = ''
as $$
declare
  cause text := case side when 'buyer' then 'inter_org_receipt' else 'inter_org_shipment' end;
  written uuid[];
  receipt public.inventory_movements;
begin
  select array_agg(row(product_id, quantity, price, null)::access.stock_move) into moves from (
    select product_id, sum(quantity) as quantity, case when side = 'buyer'
        then nullif(round(sum(abs(quantity) * unit_price) / nullif(sum(abs(quantity)), 0), 6), 0)
        else max(coalesce(average_purchase_price, last_purchase_price)) end as price
    from unnest(moves) move join public.inventory_products product on product.id = product_id
    group by product_id having sum(quantity) <> 0) total;
  if moves is null then
    return;
  end if;
  select array_agg(movement_id) into written from access.move_stock(moves,
    case side when 'buyer' then ordered.delivery_branch_id end, jsonb_build_object(
      'reference_type', 'inter_org_order', 'reference_id', ordered.id, 'document_number', ordered.order_number,
      'reason', cause, 'movement_date', moved_on, 'created_by', access.uid(), 'happened_at', coalesce(moved_at, (
        select min(happened_at) from public.inventory_movements where reference_id = ordered.id and reason = cause))));
  if side = 'buyer' then
    for receipt in
      select * from public.inventory_movements where id = any (written) order by product_id
    loop
      if receipt.movement_type = 'issue' then
        perform access.return_purchase(receipt);
        continue;
      end if;
      perform access.place_receipt(receipt);
      perform access.enter_purchase(receipt, null);
    end loop;
  end if;
end
$$;

-- Two orders of the same goods wait for each other here, never across.
create function access.hold_ordered_goods(ordered uuid) returns void
language sql set search_path = ''
as $$
  select from public.inventory_products where id in (
    select unnest(array[seller_product_id, buyer_product_id]) from public.inter_org_order_items where order_id = ordered)
  order by id for no key update
$$;

-- What the lines hold as shipped leaves the seller's stock.
create function access.ship_ordered_goods(ordered public.inter_org_orders, moved_at timestamptz default null, moved_on date default null)
returns void
language plpgsql set search_path = ''
as $$
begin
  perform access.move_ordered_goods(ordered, 'seller', array(
    select row(seller_product_id, -shipped_quantity, null, null)::access.stock_move
    from public.inter_org_order_items join public.inventory_products product on product.id = seller_product_id
    where order_id = ordered.id and organization_id = ordered.seller_org_id), moved_at, moved_on);
  update public.inter_org_orders set status = 'shipped', shipped_at = now(), updated_at = now() where id = ordered.id;
end
$$;

-- What the lines hold as received enters the buyer's, where they name a product of the buyer's.
create function access.take_in_ordered_goods(ordered public.inter_org_orders, moved_at timestamptz default null, moved_on date default null)
returns void
language plpgsql set search_path = ''
as $$
begin
  perform access.move_ordered_goods(ordered, 'buyer', array(
    select row(buyer_product_id, received_quantity, unit_price, null)::access.stock_move
    from public.inter_org_order_items where order_id = ordered.id and buyer_product_id is not null), moved_at, moved_on);
  update public.inter_org_orders set status = 'completed', delivered_at = now(), completed_at = now(), updated_at = now()
    where id = ordered.id;
end
$$;

-- Keeps which products of the buyer's stand for the seller's: [{source_product_id, target_product_id}].
create function access.keep_product_mappings(ordered public.inter_org_orders, mappings jsonb) returns void
language sql set search_path = ''
as $$
  insert into public.product_mappings as known
      (source_org_id, source_product_id, target_org_id, target_branch_id, target_product_id, created_by)
    select distinct on (source.id, target.branch_id) ordered.seller_org_id, source.id, ordered.buyer_org_id, target.branch_id,
      target.id, access.uid()
    from jsonb_to_recordset(mappings) given (source_product_id uuid, target_product_id uuid)
    join public.inventory_products source on source.id = source_product_id and source.organization_id = ordered.seller_org_id
    join public.inventory_products target on target.id = target_product_id and target.organization_id = ordered.buyer_org_id
      and target.branch_id = coalesce(ordered.delivery_branch_id, target.branch_id)
    on conflict (source_org_id, source_product_id, target_org_id, target_branch_id)
      do update set target_product_id = excluded.target_product_id
$$;

-- Names the buyer's products by what is kept for the delivery branch. True when none is missing.
create function access.map_ordered_goods(ordered public.inter_org_orders) returns boolean
language plpgsql set search_path = ''
as $$
begin
  update public.inter_org_order_items line set buyer_product_id = (
      select product.id from public.product_mappings known join public.inventory_products product on product.id = target_product_id
      where source_product_id = line.seller_product_id and source_org_id = ordered.seller_org_id
        and target_branch_id = ordered.delivery_branch_id and product.branch_id = target_branch_id and product.is_active)
    where order_id = ordered.id;
  return not exists (select from public.inter_org_order_items
    where order_id = ordered.id and buyer_product_id is null and coalesce(shipped_quantity, ordered_quantity) > 0);
end
$$;

-- The goods leave the seller's branch. Where the buyer's takes deliveries in by itself and knows all of them, they are there
-- in the same step.
create function process_inter_org_shipment(
  p_order_id uuid,
  p_items jsonb default '[]', -- [{item_id, shipped_quantity}]; of other lines all that was ordered is shipped
  p_source_branch_id uuid default null -- by default the order's
) returns text -- the order's status
language plpgsql security definer set search_path = ''
as $$
declare
  ordered public.inter_org_orders := access.open_inter_org_order(p_order_id, 'seller', 'inventory_b2b_can_sell');
  source uuid := coalesce(p_source_branch_id, ordered.source_branch_id);
begin
  if ordered.status <> (case ordered.order_type when 'delivery_note' then 'sent' else 'confirmed' end) then
    raise exception 'Stan zamówienia zmienił się w międzyczasie. Otwórz je jeszcze raz.';
  end if;
  if source is null then
    raise exception 'Wybierz lokal, z którego wyjeżdża towar.';
  end if;
  perform access.require(ordered.seller_org_id, 'inventory', 'inventory_b2b_can_sell', source);
  perform access.require_a_way(source, ordered.delivery_branch_id);
  if exists (select from jsonb_to_recordset(p_items) line (shipped_quantity numeric) where shipped_quantity < 0) then
    raise exception 'INVALID_LINE';
  end if;
  update public.inter_org_orders set source_branch_id = source,
      source_branch_name = (select name from public.branches where id = source)
    where id = p_order_id;
  update public.inter_org_order_items line set shipped_quantity = coalesce((
      select shipped_quantity from jsonb_to_recordset(p_items) given (item_id uuid, shipped_quantity numeric(14, 3))
      where item_id = line.id limit 1), ordered_quantity)
    where order_id = p_order_id;

  if exists (select from public.branches where id = ordered.delivery_branch_id and b2b_auto_receipt)
    and access.map_ordered_goods(ordered)
  then
    update public.inter_org_order_items set received_quantity = shipped_quantity where order_id = p_order_id;
    perform access.hold_ordered_goods(p_order_id);
    perform access.ship_ordered_goods(ordered);
    perform access.take_in_ordered_goods(ordered);
    return 'completed';
  end if;
  perform access.hold_ordered_goods(p_order_id);
  perform access.ship_ordered_goods(ordered);
  return 'shipped';
end
$$;

-- The buyer takes in what has arrived. A line without a product of the buyer's moves no stock.
create function process_inter_org_receipt(
  p_order_id uuid,
  -- [{item_id, received_quantity, buyer_product_id or null, shipped_quantity: as the page showed it}], every line of the order
  p_items jsonb,
  p_mappings jsonb default '[]' -- [{source_product_id, target_product_id}], kept for the next orders
) returns void
language plpgsql security definer set search_path = ''
as $$
declare
  ordered public.inter_org_orders :=
    access.open_inter_org_order(p_order_id, 'buyer', 'inventory_b2b_can_order', 'inventory_b2b_can_receive');
begin
  if ordered.status <> 'shipped' then
    raise exception 'Stan zamówienia zmienił się w międzyczasie. Otwórz je jeszcze raz.';
  end if;
  if exists (
    select from jsonb_to_recordset(p_items) given (buyer_product_id uuid)
    left join public.inventory_products product on product.id = buyer_product_id and organization_id = ordered.buyer_org_id
      and (ordered.delivery_branch_id is null or branch_id = ordered.delivery_branch_id)
    where buyer_product_id is not null and product.id is null)
  then
    perform access.refuse('the product belongs to another stock');
  end if;
  if exists (
    select from jsonb_array_elements(p_items) given
    left join public.inter_org_order_items line on line.id = (given ->> 'item_id')::uuid and order_id = p_order_id
    where given ? 'shipped_quantity' and (given ->> 'shipped_quantity')::numeric is distinct from line.shipped_quantity)
  then
    raise exception 'Sprzedawca zmienił tę dostawę. Sprawdź ilości i potwierdź odbiór jeszcze raz.';
  end if;
  update public.inter_org_order_items line set received_quantity = given.received_quantity, buyer_product_id = given.buyer_product_id
    from jsonb_to_recordset(p_items) given (item_id uuid, received_quantity numeric(14, 3), buyer_product_id uuid)
    where order_id = p_order_id and item_id = line.id;
  if exists (select from public.inter_org_order_items where order_id = p_order_id and coalesce(received_quantity, -1) < 0) then
    raise exception 'Podaj, ile przyszło każdego produktu.';
  end if;
  perform access.keep_product_mappings(ordered, p_mappings);
  perform access.hold_ordered_goods(p_order_id);
  perform access.take_in_ordered_goods(ordered);
end
$$;

grant execute on function process_inter_org_shipment, process_inter_org_receipt to authenticated;
