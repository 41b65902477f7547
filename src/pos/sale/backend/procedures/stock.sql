-- ── The stock behind a sale ─────────────────────────────────────────────────────────────────────────────────

-- What lines take out of stock: each product, or the variants chosen of it, and each add-on by their links. A line's
-- takings are shared out among its ingredients by what they cost. A till without a network tells late when it sold them.
create function access.take_sale_stock(sold public.pos_orders, items uuid[], cashier uuid, happened timestamptz default null)
returns jsonb
language plpgsql set search_path = ''
as $$
declare
  moves access.stock_move[];
  -- of the bill's lines, what the guest pays for them
  share numeric := case when sold.subtotal > 0 then least(sold.total_amount / sold.subtotal, 1) else 0 end;
begin
  with lines as (
    select id, pos_product_id, set_selections, variant_id, quantity * coalesce(weight, 1) as times, quantity, total_price,
      case when variant_id is not null then coalesce(variant_path, array[variant_id]) end as path
    from public.pos_order_items where id = any (items)
  ), chosen as (
    select id, part.product_id, part.variant_id, quantity
    from lines, jsonb_to_recordset(set_selections) part (product_id uuid, variant_id uuid)
  ), used as (
    select lines.id, inventory_product_id, deduction_qty * times as quantity
    from lines join public.pos_variant_inventory_links link on link.variant_id = any (path)
    union all
    select lines.id, inventory_product_id, deduction_qty * times
    from lines join public.pos_product_inventory_links link on link.product_id = pos_product_id where lines.variant_id is null
    union all
    select chosen.id, inventory_product_id, deduction_qty * quantity
    from chosen join public.pos_variant_inventory_links link using (variant_id)
    union all
    select chosen.id, inventory_product_id, deduction_qty * quantity
    from chosen join public.pos_product_inventory_links link using (product_id) where chosen.variant_id is null
    union all
    select lines.id, inventory_product_id, deduction_qty * addon.quantity * lines.quantity
    from lines join public.pos_order_item_addons addon on order_item_id = lines.id
    join public.pos_addon_inventory_links link on link.addon_id = addon.addon_id
  ), priced as (
    select used.*, used.quantity * coalesce(average_purchase_price, last_purchase_price, 0) as cost
    from used join public.inventory_products stock
      on stock.id = inventory_product_id and stock.organization_id = sold.organization_id
  ), shared as (
    select priced.*, lines.total_price * share * coalesce(cost / nullif(sum(cost) over line, 0), 1.0 / count(*) over line)
      as revenue
    from priced join lines using (id) window line as (partition by priced.id)
  )
  select array_agg(row(inventory_product_id, -quantity, null, revenue)::access.stock_move) into moves from (
    select inventory_product_id, round(sum(quantity), 3) as quantity, round(sum(revenue), 2) as revenue
    from shared group by inventory_product_id) taken where quantity > 0;
  if moves is null then
    return '[]';
  end if;
  -- a warning when something runs out, not at every sale after that
  return (
    select coalesce(jsonb_agg(jsonb_build_object('product_name', name, 'message', format(
      '%s: brak na stanie (%s %s)', name, replace(trim_scale(quantity_after)::text, '.', ','), unit)) order by name)
      filter (where quantity_after < 0 and quantity_before >= 0), '[]')
    from access.move_stock(moves, sold.branch_id, jsonb_build_object('reference_type', 'pos_order', 'reference_id', sold.id,
      'movement_date', sold.created_at, 'created_by', cashier, 'happened_at', least(happened, now()))));
end
$$;

-- A voided or cancelled order gives its ingredients back; one that is restored takes them again.
create function access.follow_void() returns trigger
language plpgsql security definer set search_path = ''
as $$
begin
  if new.is_voided or new.status = 'cancelled' then
    perform access.take_back_stock('pos_order', new.id);
  else
    perform access.take_sale_stock(new, array(select id from public.pos_order_items where order_id = new.id), new.created_by,
      new.created_at);
  end if;
  return null;
end
$$;
create trigger follow_void after update of is_voided, status on pos_orders for each row
  when ((new.is_voided or new.status = 'cancelled') <> (old.is_voided or old.status = 'cancelled'))
  execute function access.follow_void();
