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
  moved_at timestamptz;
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

  perform access.keep_product_mappings(ordered, p_mappings);
  if not access.map_ordered_goods(ordered) then
    return jsonb_build_object('status', 'needs_mapping', 'unmapped', (
      select jsonb_agg(jsonb_build_object('product_name', product_name) order by created_at, id) from public.inter_org_order_items
      where order_id = p_order_id and buyer_product_id is null and coalesce(shipped_quantity, ordered_quantity) > 0));
  end if;

  -- of a shipped order the seller has said already how much it holds
  update public.inter_org_order_items set shipped_quantity = coalesce(shipped_quantity, ordered_quantity),
      received_quantity = coalesce(shipped_quantity, ordered_quantity)
    where order_id = p_order_id;
  perform access.hold_ordered_goods(p_order_id);
  -- what was counted or set after that day holds these goods already
  if p_physical_date < today then
    moved_at := (p_physical_date + 1)::timestamp at time zone 'Europe/Warsaw';
  end if;
  if ordered.status = 'confirmed' then
    perform access.ship_ordered_goods(ordered, moved_at, p_physical_date);
  end if;
  perform access.take_in_ordered_goods(ordered, moved_at, p_physical_date);
  update public.inter_org_orders set arrived_on = p_physical_date where id = p_order_id;
  return jsonb_build_object('status', 'received');
end
$$;

-- Deliveries that came into the stock of a count's branch by themselves, from the day before the count until now: some may
-- still be on the road. What somebody has taken in by hand had arrived, and whoever has confirmed that one did is not asked again.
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
      'sellerOrgName', coalesce(seller_name, seller.name), 'items', goods.items) order by booked)
    from (
      select reference_id, min(created_at) as booked from public.inventory_movements
      where branch_id = counted.branch_id and opens_delivery and reason = 'inter_org_receipt'
        and created_at >= (date_trunc('day', counted.created_at at time zone 'Europe/Warsaw') - interval '1 day') at time zone 'Europe/Warsaw'
      group by reference_id) delivery
    join public.inter_org_orders ordered on ordered.id = reference_id and arrived_on is null
      and delivered_at is not distinct from shipped_at
    left join public.organizations seller on seller.id = seller_org_id
    cross join lateral (
      select jsonb_agg(jsonb_build_object('productId', product.id, 'productName', product.name, 'quantity', quantity, 'unit', product.unit)
        order by product.name) as items
      from (
        select product_id, sum(case movement_type when 'issue' then -quantity else quantity end) as quantity
        from public.inventory_movements
        where reference_id = ordered.id and branch_id = counted.branch_id and reason = 'inter_org_receipt'
        group by product_id) arrived
      join public.inventory_products product on product.id = product_id) goods
  ), '[]');
end
$$;

grant execute on function buyer_self_receive_order, get_count_day_deliveries to authenticated;
