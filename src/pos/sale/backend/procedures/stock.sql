-- ── The stock behind a sale ─────────────────────────────────────────────────────────────────────────────────

-- What lines take out of stock: each product, or the variants chosen of it, and each add-on by their links. A line's
-- takings are shared out among its ingredients by what they cost. A till without a network tells late when it sold them. What
-- left the stock with another bill's line stays with that one.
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
    from public.pos_order_items where id = any (items) and same_goods_as is null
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

-- Whether an order's goods are out of stock with it.
create function access.keeps_goods(sold public.pos_orders) returns boolean
language sql immutable
return not sold.is_voided and sold.status <> 'cancelled';

-- Lets goods that were paid on two bills belong to the other line, and those that went with this one, too.
create function access.pass_goods(from_line uuid, to_line uuid) returns void
language sql set search_path = ''
as $$
  update public.pos_order_items set same_goods_as = nullif(to_line, id)
  where id = from_line or same_goods_as = from_line
$$;

-- A voided or cancelled order gives its ingredients back; one that is restored takes them again. Goods that were paid on two bills
-- stay out as long as either stands.
create function access.follow_void() returns trigger
language plpgsql security definer set search_path = ''
as $$
declare
  shared record;
  remaining public.pos_orders;
begin
  if exists (
    select from public.pos_order_items item join public.pos_order_items other
      on other.same_goods_as = item.id or other.id = item.same_goods_as
    where item.order_id = new.id)
  then
    -- two people may void both bills at once
    perform pg_advisory_xact_lock(hashtextextended('goods paid twice ' || new.branch_id, 0));
  end if;
  if access.keeps_goods(new) then
    perform access.pass_goods(same_goods_as, item.id)
      from public.pos_order_items item
      where order_id = new.id and same_goods_as is not null and not exists (
        select from public.pos_order_items other join public.pos_orders sold on sold.id = other.order_id
        where other.id = item.same_goods_as and access.keeps_goods(sold));
    perform access.take_sale_stock(new, array(select id from public.pos_order_items where order_id = new.id), new.created_by,
      new.created_at);
    return null;
  end if;
  perform access.take_back_stock('pos_order', new.id);
  for shared in
    select sold.id, array_agg(heir.id) as lines from (
      select distinct on (item.id) other.id, other.order_id
      from public.pos_order_items item join public.pos_order_items other on other.same_goods_as = item.id
      join public.pos_orders standing on standing.id = other.order_id
      where item.order_id = new.id and access.keeps_goods(standing) order by item.id, other.id) heir
    join public.pos_orders sold on sold.id = heir.order_id group by sold.id
  loop
    perform access.pass_goods(same_goods_as, id) from public.pos_order_items where id = any (shared.lines);
    select * into remaining from public.pos_orders where id = shared.id;
    perform access.take_sale_stock(remaining, shared.lines, remaining.created_by, least(remaining.created_at, new.created_at));
  end loop;
  return null;
end
$$;
create trigger follow_void after update of is_voided, status on pos_orders for each row
  when ((new.is_voided or new.status = 'cancelled') <> (old.is_voided or old.status = 'cancelled'))
  execute function access.follow_void();
