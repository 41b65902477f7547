-- ── Stocktakes ──────────────────────────────────────────────────────────────────────────────────────────────

create function access.require_counting(organization uuid, branch uuid) returns void
language plpgsql stable set search_path = ''
as $$
begin
  if organization = any (access.orgs_with('inventory', 'inventory_can_do_inventory_count')) then
    perform access.require(organization, 'inventory', 'inventory_can_do_inventory_count', branch);
  else
    perform access.require(organization, 'inventory', 'edit', branch);
  end if;
end
$$;

-- A count, locked for what only one may do with it at a time.
create function access.open_count(count uuid) returns public.inventory_counts
language plpgsql set search_path = ''
as $$
declare
  known public.inventory_counts;
begin
  select * into known from public.inventory_counts where id = count for update;
  perform access.require_counting(known.organization_id, known.branch_id);
  return known;
end
$$;

-- The products that a count asks for, with the stock that they should have. Asked again, it adds none twice.
create function populate_inventory_count_items(p_count_id uuid) returns integer
language plpgsql security definer set search_path = ''
as $$
declare
  counted public.inventory_counts := access.open_count(p_count_id);
  added integer;
begin
  insert into public.inventory_count_items (count_id, product_id, system_quantity)
    select counted.id, product.id, current_quantity from public.inventory_products product
    left join public.inventory_categories category on category.id = category_id
    where product.branch_id = counted.branch_id and product.is_active
      and (counted.category_ids is null or category_id = any (counted.category_ids))
      and counted.status in ('draft', 'in_progress')
    order by coalesce(category.sort_order, 999), product.name
    on conflict do nothing;
  get diagnostics added = row_count;
  return added;
end
$$;

-- Starts a count together with its products. A branch has one at a time.
create function start_inventory_count(
  p_branch_id uuid,
  p_name text default null,
  p_notes text default null,
  p_category_ids uuid[] default null
) returns uuid
language plpgsql security definer set search_path = ''
as $$
declare
  organization uuid := (select organization_id from public.branches where id = p_branch_id);
  started uuid;
begin
  perform access.require_counting(organization, p_branch_id);
  insert into public.inventory_counts (organization_id, branch_id, name, notes, category_ids, created_by)
    values (organization, p_branch_id, nullif(trim(p_name), ''), nullif(trim(p_notes), ''), nullif(p_category_ids, '{}'),
      access.uid())
    returning id into started;
  if public.populate_inventory_count_items(started) = 0 then
    raise exception 'NOTHING_TO_COUNT';
  end if;
  return started;
end
$$;

-- What was in stock at some moment, as far as it is known now.
create function access.stock_at(product uuid, moment timestamptz) returns numeric
language sql stable set search_path = ''
as $$
  select current_quantity - coalesce((
    select sum(case movement_type when 'issue' then -quantity else quantity end) from public.inventory_movements
    where product_id = product and happened_at > moment), 0)
  from public.inventory_products where id = product
$$;

-- Enters what was found, compared with the stock of the moment when it was typed: so many seconds ago, where a phone had no
-- network. Of two entries the later typed one stands. Says what became of this one:
--
--   saved      it stands
--   overtaken  somebody has counted this product after that moment
--   too late   the count is over or deleted; the entry is in no stock
create function save_counted_quantity(
  p_item_id uuid,
  p_quantity numeric, -- or null
  p_seconds_ago numeric default 0
) returns table (
  outcome text,
  system_quantity numeric, -- or null
  counted_quantity numeric, -- or null
  difference numeric, -- or null
  counted_at timestamptz -- or null
)
language plpgsql security definer set search_path = ''
as $$
#variable_conflict use_column
declare
  entry public.inventory_count_items;
  counted public.inventory_counts;
  moment timestamptz;
  expected numeric;
  result text := 'saved';
begin
  select * into counted from public.inventory_counts
    where id = (select count_id from public.inventory_count_items where id = p_item_id) for share;
  if not found then
    return query select 'too late', null::numeric as system_quantity, null::numeric as counted_quantity,
      null::numeric as difference, null::timestamptz;
    return;
  end if;
  perform access.require_counting(counted.organization_id, counted.branch_id);
  -- no sale of this product comes between the comparison and the entry
  perform from public.inventory_products
    where id = (select product_id from public.inventory_count_items where id = p_item_id) for no key update;
  select * into entry from public.inventory_count_items where id = p_item_id for update;
  moment := greatest(access.instant() - greatest(coalesce(p_seconds_ago, 0), 0) * interval '1 second', counted.created_at);
  if counted.status not in ('draft', 'in_progress') then
    result := 'too late';
  elsif entry.counted_at > moment then
    result := 'overtaken';
  else
    -- a stock that somebody has set since is right already
    select case when stock_set_at > moment then coalesce(p_quantity, current_quantity) else access.stock_at(id, moment) end
      into expected from public.inventory_products where id = entry.product_id;
    update public.inventory_count_items set counted_quantity = p_quantity, system_quantity = coalesce(expected, system_quantity),
        counted_at = case when p_quantity is not null then moment end,
        counted_by = case when p_quantity is not null then access.uid() end
      where id = p_item_id returning * into entry;
    if counted.status = 'draft' then
      perform access.begin_count(counted.id);
    end if;
  end if;
  return query select result, entry.system_quantity, entry.counted_quantity, entry.difference, entry.counted_at;
end
$$;

-- Several people begin at once: whoever comes second waits for nobody.
create function access.begin_count(count uuid) returns void
language sql set search_path = ''
as $$
  update public.inventory_counts set status = 'in_progress' where id in (
    select id from public.inventory_counts where id = count and status = 'draft' for update skip locked)
$$;

-- Goods that moved before a product was counted, and are written down, corrected or taken back after it, change what the
-- count compared with. The counted stock stays.
create function access.keep_counted_stock(product uuid, moment timestamptz, change numeric) returns void
language plpgsql set search_path = ''
as $$
declare
  entry record;
begin
  select item.id, count_id, counted_at, status into entry
    from public.inventory_count_items item join public.inventory_counts counted on counted.id = count_id
    where product_id = product and counted_at > moment and status <> 'cancelled' order by counted_at limit 1;
  if entry.id is null then
    return;
  end if;
  update public.inventory_count_items set system_quantity = system_quantity + change where id = entry.id;
  if entry.status = 'applied' then
    perform access.correct_count(entry.count_id, product, entry.counted_at, -change);
  end if;
end
$$;

-- What an applied count has corrected becomes so much more.
create function access.correct_count(count uuid, product uuid, moment timestamptz, change numeric) returns void
language plpgsql set search_path = ''
as $$
declare
  correction public.inventory_movements;
  total numeric;
begin
  select * into correction from public.inventory_movements
    where reference_type = 'inventory_count' and reference_id = count and product_id = product;
  total := change + coalesce(case correction.movement_type when 'issue' then -correction.quantity else correction.quantity end, 0);
  if correction.id is null then
    perform access.write_corrections(count, array[product]);
    return;
  end if;
  update public.inventory_products set current_quantity = current_quantity + change
    where id = product and (stock_set_at is null or stock_set_at <= moment);
  if total = 0 then
    delete from public.inventory_movements where id = correction.id;
  else
    update public.inventory_movements set movement_type = case when total < 0 then 'issue' else 'receipt' end,
        quantity = abs(total), quantity_after = quantity_before + total, total_value = round(unit_price * total, 2)
      where id = correction.id;
  end if;
end
$$;

-- Brings the stock of counted products in line, each as of the moment when it was counted.
create function access.write_corrections(count uuid, products uuid[] default null) returns integer
language plpgsql set search_path = ''
as $$
declare
  written integer;
begin
  perform from public.inventory_products where id in (
    select product_id from public.inventory_count_items
    where count_id = count and difference <> 0 and (products is null or product_id = any (products)))
    order by id for no key update;
  with corrected as (
    update public.inventory_products stock set current_quantity = current_quantity + difference
    from public.inventory_count_items item
    where item.count_id = count and item.product_id = stock.id and difference <> 0
      and (products is null or stock.id = any (products)) and (stock_set_at is null or stock_set_at <= counted_at)
    returning stock.*, difference, counted_at, coalesce(average_purchase_price, last_purchase_price) as price
  )
  insert into public.inventory_movements (organization_id, branch_id, product_id, movement_type, quantity, quantity_before,
      quantity_after, unit_price, total_value, reason, reference_type, reference_id, created_by, happened_at)
    select organization_id, branch_id, id, case when difference < 0 then 'issue' else 'receipt' end, abs(difference),
      current_quantity - difference, current_quantity, price, round(price * difference, 2), 'inventory_count',
      'inventory_count', count, access.uid(), counted_at
    from corrected;
  get diagnostics written = row_count;
  return written;
end
$$;

create function apply_inventory_count(p_count_id uuid) returns jsonb -- {movements_created integer}
language plpgsql security definer set search_path = ''
as $$
declare
  counted public.inventory_counts := access.open_count(p_count_id);
begin
  if counted.status <> 'completed' then
    raise exception 'COUNT_NOT_COMPLETED';
  end if;
  update public.inventory_counts set status = 'applied', applied_at = access.instant(), applied_by = access.uid()
    where id = p_count_id;
  return jsonb_build_object('movements_created', access.write_corrections(p_count_id));
end
$$;

-- Ends the count and puts the stock right, both or neither. Goods of deliveries that were booked before their shelf was
-- counted, but were still on the road, are added to what was found there.
create function finish_inventory_count(p_count_id uuid) returns jsonb -- {movements_created integer}
language plpgsql security definer set search_path = ''
as $$
declare
  counted public.inventory_counts := access.open_count(p_count_id);
begin
  -- asked again after a lost answer
  if counted.status = 'applied' then
    return jsonb_build_object('movements_created', (select count(*) from public.inventory_movements
      where reference_type = 'inventory_count' and reference_id = p_count_id));
  end if;
  if counted.status not in ('draft', 'in_progress') then
    raise exception 'COUNT_NOT_ACTIVE';
  end if;
  -- before its entries, as sales do
  perform from public.inventory_products where id in (
    select product_id from public.inventory_count_items where count_id = p_count_id and counted_quantity is not null)
    order by id for no key update;
  update public.inventory_count_items item set counted_quantity = counted_quantity + on_the_road.quantity
    from (
      select item.id, sum(case movement_type when 'issue' then -movement.quantity else movement.quantity end) as quantity
      from jsonb_to_recordset(coalesce(counted.b2b_pending_deliveries, '[]')) delivery ("orderId" uuid, arrived boolean)
      join public.inventory_movements movement on reference_id = "orderId" and reason = 'inter_org_receipt'
        and movement.branch_id = counted.branch_id
      join public.inventory_count_items item on item.product_id = movement.product_id and item.count_id = p_count_id
        and movement.happened_at <= item.counted_at
      where not arrived group by item.id
    ) on_the_road
    where item.id = on_the_road.id;
  update public.inventory_counts set status = 'completed', completed_at = access.instant(), completed_by = access.uid()
    where id = p_count_id;
  return public.apply_inventory_count(p_count_id);
end
$$;

create function cancel_inventory_count(p_count_id uuid) returns void
language plpgsql security definer set search_path = ''
as $$
declare
  counted public.inventory_counts := access.open_count(p_count_id);
begin
  if counted.status = 'applied' then
    raise exception 'COUNT_APPLIED';
  end if;
  update public.inventory_counts set status = 'cancelled' where id = p_count_id;
end
$$;

-- Deletes a count and takes back what it corrected. A product that was counted or set again since keeps its stock.
create function delete_inventory_count_with_reversal(p_count_id uuid) returns jsonb -- {was_applied boolean, movements_reversed integer}
language plpgsql security definer set search_path = ''
as $$
declare
  counted public.inventory_counts;
  corrections uuid[];
  reversed integer;
begin
  select * into counted from public.inventory_counts where id = p_count_id for update;
  perform access.require(counted.organization_id, 'inventory', 'delete', counted.branch_id);
  select array_agg(correction.id), count(*) filter (where (stock_set_at is null or stock_set_at <= happened_at)
      and not exists (select from public.inventory_count_items later join public.inventory_counts other on other.id = count_id
        where later.product_id = correction.product_id and later.counted_at > happened_at and other.status <> 'cancelled'))
    into corrections, reversed
    from public.inventory_movements correction join public.inventory_products product on product.id = product_id
    where reference_type = 'inventory_count' and reference_id = p_count_id;
  perform access.undo_movements(corrections);
  delete from public.inventory_counts where id = p_count_id;
  return jsonb_build_object('was_applied', counted.status = 'applied', 'movements_reversed', reversed);
end
$$;

grant execute on function start_inventory_count, populate_inventory_count_items, save_counted_quantity, apply_inventory_count,
  finish_inventory_count, cancel_inventory_count, delete_inventory_count_with_reversal to authenticated;
