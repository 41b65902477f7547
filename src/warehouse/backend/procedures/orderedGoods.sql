-- ── Goods that a branch has ordered from another company or from another branch ─────────────────────────────

-- The buyer has the goods before the seller's shipment or its own receipt was written down. What the order holds comes into
-- the stock of its branch, once; goods that nobody has shipped yet leave the seller's in the same step. With a product that
-- stands for none of the branch's, nothing moves.
create function buyer_self_receive_order(
  p_order_id uuid,
  p_physical_date date,
  p_mappings jsonb default '[]' -- [{source_product_id, target_product_id}], kept for the next orders
) returns jsonb -- {status text, unmapped: [{product_name}]}
language plpgsql security definer set search_path = ''
as $$
declare
  today date := (now() at time zone 'Europe/Warsaw')::date;
  ordered public.inter_org_orders;
  unmapped jsonb;
  incoming access.stock_move[];
  outgoing access.stock_move[];
  shared jsonb;
  receipt public.inventory_movements;
begin
  select * into ordered from public.inter_org_orders where id = p_order_id for update;
  perform access.require_counting(ordered.buyer_org_id, ordered.delivery_branch_id);
  if ordered.arrived_on is not null then
    return jsonb_build_object('status', 'received');
  end if;
  if ordered.status not in ('confirmed', 'shipped') or ordered.delivery_branch_id is null then
    raise exception 'ORDER_NOT_EXPECTED';
  end if;
  if p_physical_date is null or p_physical_date > today then
    raise exception 'INVALID_DATE';
  end if;

  insert into public.product_mappings as known
      (source_org_id, source_product_id, target_org_id, target_branch_id, target_product_id, created_by)
    select ordered.seller_org_id, source.id, ordered.buyer_org_id, ordered.delivery_branch_id, target.id, access.uid()
    from jsonb_to_recordset(p_mappings) given (source_product_id uuid, target_product_id uuid)
    join public.inventory_products source on source.id = source_product_id and source.organization_id = ordered.seller_org_id
    join public.inventory_products target on target.id = target_product_id and target.branch_id = ordered.delivery_branch_id
    on conflict (source_org_id, source_product_id, target_org_id, target_branch_id)
      do update set target_product_id = excluded.target_product_id;
  update public.inter_org_order_items line set buyer_product_id = (
      select product.id from public.product_mappings known join public.inventory_products product on product.id = target_product_id
      where source_product_id = line.seller_product_id and source_org_id = ordered.seller_org_id
        and target_branch_id = ordered.delivery_branch_id and product.branch_id = target_branch_id and product.is_active)
    where order_id = p_order_id;
  select jsonb_agg(jsonb_build_object('product_name', product_name) order by created_at, id) into unmapped
    from public.inter_org_order_items
    where order_id = p_order_id and buyer_product_id is null and coalesce(shipped_quantity, ordered_quantity) > 0;
  if unmapped is not null then
    return jsonb_build_object('status', 'needs_mapping', 'unmapped', unmapped);
  end if;

  -- of a shipped order the seller has said already how much it holds
  update public.inter_org_order_items set shipped_quantity = coalesce(shipped_quantity, ordered_quantity),
      received_quantity = coalesce(shipped_quantity, ordered_quantity)
    where order_id = p_order_id;
  select array_agg(row(product, quantity, price, null)::access.stock_move) into incoming from (
    select buyer_product_id as product, sum(received_quantity) as quantity,
      nullif(round(sum(received_quantity * unit_price) / sum(received_quantity), 6), 0) as price
    from public.inter_org_order_items where order_id = p_order_id and received_quantity > 0 group by buyer_product_id) goods;
  select array_agg(row(product, -quantity, null, null)::access.stock_move) into outgoing from (
    select product.id as product, sum(shipped_quantity) as quantity
    from public.inter_org_order_items
    join public.inventory_products product on product.id = seller_product_id and organization_id = ordered.seller_org_id
    where order_id = p_order_id and shipped_quantity > 0 and ordered.status = 'confirmed' group by product.id) goods;
  perform from public.inventory_products where id in (select product_id from unnest(incoming || outgoing))
    order by id for no key update;

  -- what was counted or set after that day holds these goods already
  shared := jsonb_build_object('reference_type', 'inter_org_order', 'reference_id', p_order_id,
    'document_number', ordered.order_number, 'movement_date', p_physical_date, 'created_by', access.uid(),
    'happened_at', case when p_physical_date < today then (p_physical_date + 1)::timestamp at time zone 'Europe/Warsaw' end);
  if outgoing is not null then
    perform access.move_stock(outgoing, null, shared || '{"reason": "inter_org_shipment"}');
  end if;
  if incoming is not null then
    perform access.move_stock(incoming, ordered.delivery_branch_id, shared || '{"reason": "inter_org_receipt"}');
  end if;
  for receipt in
    select * from public.inventory_movements where reference_id = p_order_id and reason = 'inter_org_receipt'
  loop
    perform access.place_receipt(receipt);
    perform access.enter_purchase(receipt, null);
  end loop;
  update public.inter_org_orders set status = 'completed', shipped_at = coalesce(shipped_at, now()), delivered_at = now(),
      completed_at = now(), arrived_on = p_physical_date
    where id = p_order_id;
  return jsonb_build_object('status', 'received');
end
$$;

-- Deliveries that came into the stock of a count's branch by themselves, from the day before the count until now: some may
-- still be on the road. Whoever has confirmed that one arrived is not asked again.
create function get_count_day_deliveries(p_count_id uuid)
returns jsonb -- [{orderId, orderNumber, sellerOrgName, items: [{productId, productName, quantity, unit}]}]
language plpgsql stable security definer set search_path = ''
as $$
declare
  counted public.inventory_counts;
begin
  select * into counted from public.inventory_counts where id = p_count_id;
  perform access.require_counting(counted.organization_id, counted.branch_id);
  return coalesce((
    select jsonb_agg(jsonb_build_object('orderId', ordered.id, 'orderNumber', coalesce(nullif(order_number, ''), left(ordered.id::text, 8)),
      'sellerOrgName', seller.name, 'items', goods.items) order by booked)
    from (
      select reference_id, min(created_at) as booked from public.inventory_movements
      where branch_id = counted.branch_id and opens_delivery and reason = 'inter_org_receipt'
        and created_at >= (date_trunc('day', counted.created_at at time zone 'Europe/Warsaw') - interval '1 day') at time zone 'Europe/Warsaw'
      group by reference_id) delivery
    join public.inter_org_orders ordered on ordered.id = reference_id and arrived_on is null
    join public.organizations seller on seller.id = seller_org_id
    cross join lateral (
      select jsonb_agg(jsonb_build_object('productId', product.id, 'productName', product.name, 'quantity', quantity, 'unit', product.unit)
        order by product.name) as items
      from public.inventory_movements movement join public.inventory_products product on product.id = product_id
      where movement.reference_id = ordered.id and movement.branch_id = counted.branch_id and movement.reason = 'inter_org_receipt') goods
  ), '[]');
end
$$;

grant execute on function buyer_self_receive_order, get_count_day_deliveries to authenticated;
