-- What a branch of the buyer could order of each product that it knows: what it uses until the delivery after the next, less
-- what it has; without use or a rhythm of deliveries, what it usually has after one. Both rest on the last 90 days.
create function get_b2b_order_suggestions(
  p_seller_org_id uuid,
  p_buyer_org_id uuid,
  p_branch_id uuid default null,
  p_delivery_date date default null
) returns table (
  seller_product_id uuid,
  suggested_quantity numeric,
  buyer_current_stock numeric,
  avg_daily_consumption numeric, -- or null
  stock_lasts_days numeric, -- or null
  days_to_cover numeric, -- or null
  avg_stock_after_receipt numeric,
  order_count integer
)
language plpgsql stable security definer set search_path = ''
as $$
declare
  since timestamptz := now() - interval '90 days';
  days_between numeric;
  cover numeric;
begin
  perform access.require(p_buyer_org_id, 'inventory', 'inventory_b2b_can_order', p_branch_id);
  select (max(day) - min(day))::numeric / nullif(count(*) - 1, 0) into days_between from (
    select distinct (shipped_at at time zone 'Europe/Warsaw')::date as day from public.inter_org_orders
    where buyer_org_id = p_buyer_org_id and seller_org_id = p_seller_org_id and created_at > since and shipped_at is not null
      and (p_branch_id is null or delivery_branch_id = p_branch_id)) delivery;
  cover := round(greatest(p_delivery_date - (now() at time zone 'Europe/Warsaw')::date, 0) + days_between);

  return query
    select known.source_product_id,
      round(greatest(coalesce(used.a_day * cover, delivered.left_with) - greatest(stock.held, 0), 0), 3)
        as suggested_quantity, stock.held as buyer_current_stock, round(used.a_day, 3) as avg_daily_consumption,
      floor(greatest(stock.held, 0) / used.a_day) as stock_lasts_days, cover as days_to_cover,
      round(delivered.left_with, 3) as avg_stock_after_receipt, delivered.times
    from (
      select source_product_id, array_agg(target_product_id) as own from public.product_mappings
      where source_org_id = p_seller_org_id and target_org_id = p_buyer_org_id and (p_branch_id is null or target_branch_id = p_branch_id)
      group by source_product_id
    ) known
    cross join lateral (
      select sum(current_quantity) as held, min(created_at) as known_since from public.inventory_products where id = any (known.own) and is_active having count(*) > 0
    ) stock
    cross join lateral (
      select coalesce(sum(quantity), 0) as sold, min(created_at) as first from public.inventory_movements
      where product_id = any (known.own) and reference_type = 'pos_order' and created_at > since
    ) sales
    cross join lateral (
      select coalesce(sum(case when movement_type = 'issue' then quantity else -quantity end)
          filter (where reason is distinct from 'inter_org_receipt' and (movement_type = 'issue' or reference_type = 'inventory_count')), 0) as otherwise,
        coalesce(avg(quantity_after) filter (where reason = 'inter_org_receipt' and movement_type = 'receipt'), 0) as left_with,
        (count(distinct reference_id) filter (where reason = 'inter_org_receipt' and movement_type = 'receipt'))::integer as times,
        min(created_at) as first
      from public.inventory_movements
      where product_id = any (known.own) and reference_type is distinct from 'pos_order' and created_at > since
    ) delivered
    cross join lateral (
      select nullif(greatest(sales.sold + delivered.otherwise, 0), 0)
        / greatest(extract(epoch from now() - greatest(least(stock.known_since, sales.first, delivered.first), since)) / 86400, 1) as a_day
    ) used;
end
$$;
grant execute on function get_b2b_order_suggestions to authenticated;
