-- ── Every change of stock ───────────────────────────────────────────────────────────────────────────────────

-- Changes the stock of products and writes down how, each product at most once in a call. What all movements have in
-- common (reference_type, reference_id, reason, notes, movement_date, …) stands in shared, by the names of the columns.
create function access.move_stock(moves access.stock_move[], branch uuid, shared jsonb)
returns table (product_id uuid, name text, unit text, quantity_before numeric, quantity_after numeric, movement_id uuid)
language plpgsql set search_path = ''
as $$
#variable_conflict use_column
declare
  written_at timestamptz;
  happened timestamptz;
  late record;
begin
  -- two sales of the same things wait for each other here, never across
  perform from public.inventory_products
    where id = any (array(select move.product_id from unnest(moves) move)) order by id for no key update;
  -- after waiting: what is counted or set meanwhile knows nothing of these goods yet
  written_at := access.instant();
  happened := coalesce((shared ->> 'happened_at')::timestamptz, written_at);
  return query
    with moved as (
      update public.inventory_products stock
      set current_quantity = current_quantity + case when stock_set_at > happened then 0 else move.quantity end
      from unnest(moves) move where stock.id = move.product_id
      returning id, organization_id, branch_id, name, unit, current_quantity, move.quantity as moved, case when stock_set_at > happened then 0 else move.quantity end as changed,
        move.revenue,
        coalesce(move.unit_price, case when move.quantity < 0 then coalesce(average_purchase_price, last_purchase_price) end)
          as price
    ), written as (
      insert into public.inventory_movements (id, organization_id, branch_id, product_id, movement_type, quantity,
        quantity_before, quantity_after, unit_price, total_value, revenue, contractor_id, reason, reference_type,
        reference_id, invoice_number, document_number, batch_id, movement_date, notes, created_by, created_at, happened_at)
      select coalesce(common.id, gen_random_uuid()), moved.organization_id, coalesce(branch, moved.branch_id), moved.id,
        case when moved.moved < 0 then 'issue' else 'receipt' end, abs(moved.moved), current_quantity - moved.changed,
        current_quantity, price, round(price * moved.moved, 2), moved.revenue, common.contractor_id,
        common.reason, common.reference_type, common.reference_id, common.invoice_number, common.document_number,
        common.batch_id, coalesce(common.movement_date, now()), common.notes, common.created_by, written_at,
        happened
      from moved, jsonb_populate_record(null::public.inventory_movements, shared) common
      returning id, product_id
    )
    select moved.id, moved.name, moved.unit, current_quantity - moved.changed, current_quantity, written.id
    from moved join written on written.product_id = moved.id;
  -- a late one: the product was counted after these goods had moved, and before anybody wrote it down
  for late in
    select move.product_id, move.quantity from unnest(moves) move join public.inventory_products stock on stock.id = move.product_id
    where (stock_set_at is null or stock_set_at <= happened) and exists (select from public.inventory_count_items counted
      where counted.product_id = move.product_id and counted_at > happened)
  loop
    perform access.keep_counted_stock(late.product_id, happened, late.quantity);
  end loop;
end
$$;

-- Takes back what was moved on account of something: its movements go, and the stock is as if they had never been.
create function access.take_back_stock(type text, reference uuid) returns void
language plpgsql set search_path = ''
as $$
begin
  perform access.undo_movements(array(
    select id from public.inventory_movements where reference_id = reference and reference_type = type));
end
$$;

create function access.undo_movements(movements uuid[]) returns void
language plpgsql set search_path = ''
as $$
declare
  gone record;
begin
  perform from public.inventory_products where id in (
    select product_id from public.inventory_movements where id = any (movements)) order by id for no key update;
  for gone in
    with removed as (delete from public.inventory_movements where id = any (movements) returning *)
    select product_id, happened_at, sum(case movement_type when 'issue' then quantity else -quantity end) as back
    from removed group by product_id, happened_at order by product_id
  loop
    perform access.change_stock_since(gone.product_id, gone.happened_at, gone.back);
  end loop;
end
$$;

-- What moved at some moment was more or less than it was taken for. A stock that was set or counted since stays as it is.
create function access.change_stock_since(product uuid, moment timestamptz, change numeric) returns void
language plpgsql set search_path = ''
as $$
begin
  update public.inventory_products set current_quantity = current_quantity + change
    where id = product and (stock_set_at is null or stock_set_at <= moment);
  if found then
    perform access.keep_counted_stock(product, moment, change);
  end if;
end
$$;

-- A discount given after the sale lowers what the stock that it took has brought in.
create function access.revalue_stock(type text, reference uuid, factor numeric) returns void
language sql set search_path = ''
as $$
  update public.inventory_movements set revenue = round(revenue * factor, 2)
  where reference_id = reference and reference_type = type and factor <> 1
$$;

-- What changed a stock between two moments, the later one included. What moved before somebody set it by hand did not.
create function access.stock_moved(product uuid, since timestamptz, until timestamptz) returns numeric
language sql stable set search_path = ''
as $$
  -- sales and all else have an index of their own
  select coalesce(sum(case movement_type when 'issue' then -quantity else quantity end), 0)
  from (
    select movement_type, quantity, happened_at from public.inventory_movements
    where product_id = product and created_at > since and created_at <= until and reference_type = 'pos_order'
    union all
    select movement_type, quantity, happened_at from public.inventory_movements
    where product_id = product and created_at > since and created_at <= until and reference_type is distinct from 'pos_order'
  ) moved
  where happened_at >= coalesce((select stock_set_at from public.inventory_products where id = product), '-infinity')
$$;

-- What the stock was once all was written down that moved until then, by today's.
create function access.stock_after(product uuid, moment timestamptz) returns numeric
language sql stable set search_path = ''
as $$
  select current_quantity - access.stock_moved(id, moment, 'infinity') from public.inventory_products where id = product
$$;
