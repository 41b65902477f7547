-- ── Deposits and packaging fees ─────────────────────────────────────────────────────────────────────────────────────

-- What a branch charged for returnable ("deposits") or single-use packaging ("sup") in a period: in all, by type and by product.
-- Orders of every state count. Those before read_from are still to be summed up.
create function sum_packaging_charges(
  p_branch_id uuid,
  p_charge text,
  p_from timestamptz,
  p_before timestamptz,
  out order_count integer,
  out sums jsonb,
  out read_from timestamptz
) returns setof record
language plpgsql stable security definer set search_path = ''
as $$
begin
  perform access.require_report(p_branch_id,
    case p_charge when 'deposits' then 'reports_can_access_deposits' when 'sup' then 'reports_can_access_sup' end);
  read_from := access.orders_read_from(p_branch_id, p_from, p_before);
  with sale as materialized (
    select id, deposit_total from public.pos_orders
    where branch_id = p_branch_id and created_at >= coalesce(read_from, p_from) and created_at < p_before
  ), charged as materialized (
    select item.order_id, item.product_name || ' (' || coalesce(nullif(item.variant_name, ''), 'Standard') || ')' as product,
      deposit_name as type, charge.quantity, charge.total_amount as amount
    from sale join public.pos_order_items item on item.order_id = sale.id
    join public.pos_order_item_deposits charge on charge.order_item_id = item.id
    where p_charge = 'deposits' and sale.deposit_total <> 0 and item.deposit_total <> 0
    union all
    select item.order_id, item.product_name || ' (' || coalesce(nullif(item.variant_name, ''), 'Standard') || ')',
      packaging_name, charge.quantity, charge.total_price
    from sale join public.pos_order_items item on item.order_id = sale.id
    join public.pos_order_item_sup_fees charge on charge.order_item_id = item.id
    where p_charge = 'sup'
  ), groups as (
    select case when type is not null then 'type' else 'product' end as part, coalesce(type, product) as name,
      sum(quantity) as quantity, sum(amount) as amount
    from charged group by grouping sets ((type), (product))
  )
  select (select count(distinct order_id) from charged),
      (select coalesce(jsonb_agg(to_jsonb(groups) order by amount desc, name), '[]') from groups)
    into order_count, sums;
  return next;
end
$$;

grant execute on function sum_packaging_charges to authenticated;
