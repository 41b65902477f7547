-- ── Months and years ────────────────────────────────────────────────────────────────────────────────────────────────

create function get_monthly_sales_by_branch(p_organization_id uuid, p_start_date timestamptz) returns table (
  month text,
  branch_id uuid,
  total_amount numeric,
  total_amount_net numeric,
  order_count integer
)
language plpgsql stable security definer set search_path = ''
as $$
#variable_conflict use_column
declare
  branches uuid[] := access.report_branches(p_organization_id, 'reports_can_access_trends');
begin
  return query
    select to_char(month, 'YYYY-MM'), branch_id, total_amount, total_amount_net, order_count
    from public.pos_monthly_sales_cache
    where branch_id = any (branches) and month >= date_trunc('month', access.warsaw_day(p_start_date))
    order by month, branch_id;
end
$$;

-- What each branch sold between two moments, both included: whole days as they are kept, and the orders of what is left of
-- the first and the last one.
create function get_partial_month_sales(p_organization_id uuid, p_start_date timestamptz, p_end_date timestamptz)
returns table (branch_id uuid, total_amount numeric, total_amount_net numeric, order_count integer)
language plpgsql stable security definer set search_path = ''
as $$
#variable_conflict use_column
declare
  branches uuid[] := access.report_branches(p_organization_id, 'reports_can_access_trends');
  -- screens name the last millisecond of a day, orders are finer
  before timestamptz := date_trunc('milliseconds', p_end_date) + interval '1 millisecond';
  first_day date := access.warsaw_day(p_start_date - interval '1 microsecond') + 1;
  end_day date := access.warsaw_day(before);
begin
  return query
    select branch_id, sum(total_amount) as total_amount, sum(total_amount_net) as total_amount_net, sum(order_count)::integer
    from (
      select branch_id, total_amount, total_amount_net, order_count from public.pos_daily_sales
      where branch_id = any (branches) and day >= first_day and day < end_day
      union all
      select branch_id, total_amount, coalesce(total_amount_net, total_amount), 1 from public.pos_orders sale
      where branch_id = any (branches) and access.is_sold(sale)
        and created_at >= p_start_date and created_at < least(access.warsaw_midnight(first_day), before)
      union all
      select branch_id, total_amount, coalesce(total_amount_net, total_amount), 1 from public.pos_orders sale
      where branch_id = any (branches) and access.is_sold(sale) and end_day >= first_day
        and created_at >= access.warsaw_midnight(end_day) and created_at < before
    ) sold
    group by branch_id;
end
$$;

-- What sold best in a branch between two moments, both included, by what guests paid for it after discounts. What a delivery
-- platform charges is no product.
create function get_top_products_for_month(
  p_organization_id uuid,
  p_month_start timestamptz,
  p_month_end timestamptz,
  p_branch_id uuid,
  p_limit integer
) returns table (product_name text, quantity numeric, revenue numeric, revenue_net numeric)
language plpgsql stable security definer set search_path = ''
as $$
#variable_conflict use_column
begin
  perform access.require(p_organization_id, 'reports', 'reports_can_access_trends', p_branch_id);
  return query
    select product_name, trim_scale(sum(quantity)) as quantity, round(sum(paid), 2) as revenue,
      round(sum(paid * coalesce(100.0 / (100 + greatest(vat_rate, 0)), net_share)), 2) as revenue_net
    from (
      select item.product_name, item.quantity, item.vat_rate,
        item.total_price * sale.total_amount / nullif(sale.subtotal, 0) as paid,
        coalesce(sale.total_amount_net / nullif(sale.total_amount, 0), 1) as net_share
      from public.pos_orders sale join public.pos_order_items item on item.order_id = sale.id
      where sale.branch_id = p_branch_id and access.is_sold(sale) and not item.is_fee
        and sale.created_at >= p_month_start and sale.created_at < p_month_end + interval '1 millisecond'
    ) lines
    group by product_name order by 3 desc nulls last, product_name limit least(p_limit, 1000);
end
$$;

grant execute on function get_monthly_sales_by_branch, get_partial_month_sales, get_top_products_for_month to authenticated;
