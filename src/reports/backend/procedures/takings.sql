-- ── What was sold ───────────────────────────────────────────────────────────────────────────────────────────────────

-- Which orders every report counts: those that were paid and not taken back.
create function access.is_sold(sale public.pos_orders) returns boolean
language sql immutable
return sale.status in ('completed', 'paid') and not sale.is_voided;

create function access.warsaw_day(moment timestamptz) returns date
language sql immutable
return (moment at time zone 'Europe/Warsaw')::date;

create function access.warsaw_midnight(day date) returns timestamptz
language sql immutable
return day::timestamp at time zone 'Europe/Warsaw';

create function access.sold_at_night(sale public.pos_orders) returns numeric
language sql immutable
return case when extract(hour from sale.created_at at time zone 'Europe/Warsaw') < 5 then sale.total_amount else 0 end;

-- Days and months follow each sale, void and correction, also of an order that a till brings a month later. This happens last
-- in a transaction: tills wait for each other's sums as long as for the disk, and nobody waits for them in turn.
create function access.sum_up_sale() returns trigger
language plpgsql security definer set search_path = ''
as $$
declare
  sale public.pos_orders := old;
begin
  for times in -1 .. 1 by 2 loop
    if access.is_sold(sale) then
      insert into public.pos_daily_sales as known
          (branch_id, day, total_amount, total_amount_net, order_count, night_amount)
        values (sale.branch_id, access.warsaw_day(sale.created_at), times * sale.total_amount,
          times * coalesce(sale.total_amount_net, sale.total_amount), times, times * access.sold_at_night(sale))
        on conflict (branch_id, day) do update set total_amount = known.total_amount + excluded.total_amount,
          total_amount_net = known.total_amount_net + excluded.total_amount_net,
          order_count = known.order_count + excluded.order_count,
          night_amount = known.night_amount + excluded.night_amount,
          changed_at = clock_timestamp();
      insert into public.pos_monthly_sales_cache as known
          (organization_id, branch_id, month, total_amount, total_amount_net, order_count)
        values (sale.organization_id, sale.branch_id, date_trunc('month', access.warsaw_day(sale.created_at)),
          times * sale.total_amount, times * coalesce(sale.total_amount_net, sale.total_amount), times)
        on conflict (branch_id, month) do update set total_amount = known.total_amount + excluded.total_amount,
          total_amount_net = known.total_amount_net + excluded.total_amount_net,
          order_count = known.order_count + excluded.order_count;
    end if;
    sale := new;
  end loop;
  return null;
end
$$;
create constraint trigger sum_up_sale after insert on pos_orders deferrable initially deferred
  for each row when (access.is_sold(new)) execute function access.sum_up_sale();
-- Without a list of columns: what a guest paid online becomes a sale when the kitchen gets it.
create constraint trigger sum_up_change after update on pos_orders
  deferrable initially deferred for each row
  when ((access.is_sold(old), old.total_amount, old.total_amount_net)
    is distinct from (access.is_sold(new), new.total_amount, new.total_amount_net))
  execute function access.sum_up_sale();

-- Counts all of it anew, for orders that came in without the triggers.
create function access.sum_up_all_sales() returns void
language sql set search_path = ''
as $$
  delete from public.pos_daily_sales;
  insert into public.pos_daily_sales (branch_id, day, total_amount, total_amount_net, order_count, night_amount)
    select branch_id, access.warsaw_day(created_at), sum(total_amount), sum(coalesce(total_amount_net, total_amount)), count(*),
      sum(access.sold_at_night(sale))
    from public.pos_orders sale where access.is_sold(sale) group by 1, 2;
  delete from public.pos_monthly_sales_cache;
  insert into public.pos_monthly_sales_cache (organization_id, branch_id, month, total_amount, total_amount_net, order_count)
    select organization_id, branch_id, date_trunc('month', day), sum(total_amount), sum(total_amount_net), sum(order_count)
    from public.pos_daily_sales join public.branches on branches.id = branch_id group by 1, 2, 3;
$$;

-- The branches whose figures the caller may see on a page of the reports. Without the right to that page he is refused.
create function access.report_branches(organization uuid, page text) returns uuid[]
language plpgsql stable set search_path = ''
as $$
begin
  perform access.require(organization, 'reports', page);
  return array(
    select id from public.branches where organization_id = organization and id = any (access.branches('reports')));
end
$$;

create function access.require_report(branch uuid, page text) returns void
language plpgsql stable set search_path = ''
as $$
begin
  perform access.require((select organization_id from public.branches where id = branch), 'reports', page, branch);
end
$$;

-- ── One day ─────────────────────────────────────────────────────────────────────────────────────────────────────────

-- What each branch sold on some days; none where it sold nothing.
create function get_daily_sales(p_organization_id uuid, p_days date[]) returns table (
  branch_id uuid,
  day date,
  total_amount numeric,
  order_count integer
)
language plpgsql stable security definer set search_path = ''
as $$
#variable_conflict use_column
declare
  branches uuid[] := access.report_branches(p_organization_id, 'reports_can_access_today');
begin
  return query
    select branch_id, day, total_amount, order_count from public.pos_daily_sales
    where branch_id = any (branches) and day = any (p_days) and order_count > 0;
end
$$;

-- What the goods cost that each branch sold on a day, with VAT, and what they brought in, as far as the stock knows them. What
-- guests at tables have not paid for yet is no sale.
create function get_daily_costs(p_organization_id uuid, p_day date) returns table (
  branch_id uuid,
  cost numeric,
  revenue numeric
)
language plpgsql stable security definer set search_path = ''
as $$
#variable_conflict use_column
declare
  branches uuid[] := access.report_branches(p_organization_id, 'reports_can_access_today');
begin
  return query
    select used.branch_id, -sum(used.value * (1 + coalesce(purchase_vat_rate, 0) / 100)) as cost,
      sum(used.revenue) as revenue
    from (
      select branch_id, product_id, sum(coalesce(total_value, 0)) as value, sum(coalesce(revenue, 0)) as revenue
      from public.inventory_movements taken
      where branch_id = any (branches) and reference_type = 'pos_order'
        and exists (select from public.pos_orders sale where sale.id = taken.reference_id and access.is_sold(sale))
        and movement_date >= access.warsaw_midnight(p_day) and movement_date < access.warsaw_midnight(p_day + 1)
      group by branch_id, product_id
    ) used
    join public.inventory_products stock on stock.id = used.product_id
    group by used.branch_id;
end
$$;

-- What a branch sold in each hour of a day; in the night in which an hour comes twice, both count as one.
create function get_hourly_sales(p_branch_id uuid, p_day date) returns table (hour integer, total_amount numeric)
language plpgsql stable security definer set search_path = ''
as $$
#variable_conflict use_column
begin
  perform access.require_report(p_branch_id, 'reports_can_access_today');
  return query
    select extract(hour from created_at at time zone 'Europe/Warsaw')::integer, sum(total_amount)
    from public.pos_orders sale
    where branch_id = p_branch_id and access.is_sold(sale)
      and created_at >= access.warsaw_midnight(p_day) and created_at < access.warsaw_midnight(p_day + 1)
    group by 1 order by 1;
end
$$;

grant execute on function get_daily_sales, get_daily_costs, get_hourly_sales to authenticated;
