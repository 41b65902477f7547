-- ── What was paid for the stock ─────────────────────────────────────────────────────────────────────────────

-- What lies on the shelf is what was bought last: the average over the newest purchases that make up the stock, as far as they
-- were known at some moment.
create function access.average_purchase_price(product uuid, stock numeric, known_at timestamptz default 'infinity') returns numeric
language sql stable set search_path = ''
as $$
  select round(sum(taken * unit_price) / sum(taken), 6) from (
    select unit_price, case when newer = 0 then least(quantity, case when stock > 0 then stock else quantity end)
      else least(quantity, stock - newer) end as taken
    from (
      select unit_price, quantity, sum(quantity) over newest - quantity as newer
      from (
        select * from public.inventory_price_history where product_id = product and unit_price > 0 and created_at <= known_at
        order by purchase_date desc, created_at desc limit 100) bought
      window newest as (order by purchase_date desc, created_at desc rows unbounded preceding)) layers
    where newer = 0 or newer < stock) shelf
$$;

-- Writes down what a receipt cost, anew where it was corrected. Goods for nothing are no purchase to compare with.
create function access.note_purchase(receipt public.inventory_movements, line_value numeric default null) returns void
language sql set search_path = ''
as $$
  delete from public.inventory_price_history where movement_id = receipt.id;
  insert into public.inventory_price_history (product_id, organization_id, contractor_id, price, quantity, unit_price,
      purchase_date, invoice_number, notes, created_by, created_at, movement_id)
    select receipt.product_id, receipt.organization_id, receipt.contractor_id,
      round(coalesce(line_value, receipt.quantity * receipt.unit_price), 2), receipt.quantity, receipt.unit_price,
      receipt.movement_date::date, receipt.invoice_number, receipt.notes, receipt.created_by, receipt.created_at, receipt.id
    where receipt.unit_price > 0
$$;

create function access.enter_purchase(receipt public.inventory_movements, line_value numeric) returns void
language sql set search_path = ''
as $$
  select access.note_purchase(receipt, line_value);
  update public.inventory_products set last_purchase_price = receipt.unit_price,
      purchase_price_gross = round(receipt.unit_price * (1 + purchase_vat_rate / 100), 2),
      average_purchase_price = coalesce(access.average_purchase_price(id, current_quantity), receipt.unit_price)
    where id = receipt.product_id and receipt.unit_price is not null
$$;

-- Sales since some moment cost what their goods had cost by then, as the purchases say now.
create function access.value_sales_anew(product uuid, moment timestamptz) returns void
language sql set search_path = ''
as $$
  with receipts as (
    select created_at from public.inventory_movements
    where product_id = product and movement_type = 'receipt' and unit_price is not null
      and reference_type is distinct from 'pos_order' and reference_type is distinct from 'inventory_count'
  ), spans as (
    select known_at as since, lead(known_at, 1, 'infinity') over (order by known_at) as until
    from (
      -- the average is that of the last receipt before
      select created_at as known_at from receipts where created_at > moment
      union all select coalesce(max(created_at), moment) from receipts where created_at <= moment
    ) known
  ), stocks as (
    -- what was on the shelf then, whenever somebody wrote it down
    select since, until, current_quantity - sum(moved) over (order by since desc) as stock
    from spans join public.inventory_products stock on stock.id = product
    cross join lateral (
      select coalesce(sum(case movement_type when 'issue' then -quantity else quantity end), 0) as moved
      from public.inventory_movements
      where product_id = product and happened_at > since and happened_at <= until
        and happened_at >= coalesce(stock_set_at, '-infinity')) changes
  ), prices as materialized (
    -- an average knows no more purchases than these
    select since, until, access.average_purchase_price(product, stock, since) as price
    from (select * from stocks order by since limit 100) nearest
  )
  update public.inventory_movements sale set unit_price = price, total_value = round(-price * quantity, 2)
    from prices
    where product_id = product and reference_type = 'pos_order' and happened_at >= greatest(since, moment) and happened_at < until
      and price is distinct from unit_price
$$;

-- A receipt was corrected or removed: what was sold since follows, and so does the last price, unless it has come from
-- elsewhere meanwhile.
create function access.follow_purchase(receipt public.inventory_movements, corrected_price numeric default null) returns void
language sql set search_path = ''
as $$
  update public.inventory_products
    set average_purchase_price = access.average_purchase_price(id, current_quantity)
    where id = receipt.product_id;
  update public.inventory_products set last_purchase_price = newest.unit_price,
      purchase_price_gross = round(newest.unit_price * (1 + purchase_vat_rate / 100), 2)
    from (select 1) one left join lateral (
      select unit_price from public.inventory_price_history where product_id = receipt.product_id
      order by purchase_date desc, created_at desc limit 1) newest on true
    where id = receipt.product_id and receipt.unit_price is distinct from corrected_price
      and (last_purchase_price = receipt.unit_price or receipt.unit_price is null);
  select access.value_sales_anew(receipt.product_id, receipt.created_at)
$$;

-- Goods of an order that were written down as taken in, and were not: nobody bought them, the last ones first.
create function access.return_purchase(returned public.inventory_movements) returns void
language plpgsql set search_path = ''
as $$
declare
  rest numeric := returned.quantity;
  receipt public.inventory_movements;
  bought numeric;
begin
  for receipt in
    select * from public.inventory_movements
    where reference_id = returned.reference_id and product_id = returned.product_id and movement_type = 'receipt'
    order by created_at desc
  loop
    exit when rest <= 0;
    select quantity into bought from public.inventory_price_history where movement_id = receipt.id;
    continue when not found;
    if bought > rest then
      update public.inventory_price_history set quantity = bought - rest, price = round((bought - rest) * unit_price, 2)
        where movement_id = receipt.id;
      perform access.follow_purchase(receipt, receipt.unit_price);
    else
      delete from public.inventory_price_history where movement_id = receipt.id;
      perform access.follow_purchase(receipt);
    end if;
    rest := rest - bought;
  end loop;
end
$$;
