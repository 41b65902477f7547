-- ── Receipts and issues by hand ─────────────────────────────────────────────────────────────────────────────

-- Whether the caller may bring goods into this branch's stock: from the warehouse, off a delivery, or with its invoice.
create function access.may_receive_stock(organization uuid, branch uuid) returns boolean
language sql stable set search_path = ''
as $$
  select exists (
    select from (values ('inventory', 'edit'), ('inventory', 'inventory_b2b_can_receive'), ('expenses', 'create')) way (module, action)
    where organization = any (access.orgs_with(module, action)) and (branch is null or branch = any (access.branches(module))))
$$;

-- A bulk receipt and an order's goods are a delivery. Other receipts are one when somebody writes them down within a minute of
-- each other, from one supplier and for one day.
create function access.place_receipt(receipt public.inventory_movements) returns void
language plpgsql set search_path = ''
as $$
declare
  delivery uuid := coalesce(receipt.batch_id, receipt.reference_id);
begin
  if delivery is null then
    select delivery_id into delivery from public.inventory_movements
      where organization_id = receipt.organization_id and movement_date = receipt.movement_date
        and created_at >= receipt.created_at - interval '1 minute' and id <> receipt.id
        and delivery_id is not null and batch_id is null and reference_id is null
        and branch_id is not distinct from receipt.branch_id
        and created_by is not distinct from receipt.created_by
        and contractor_id is not distinct from receipt.contractor_id
      order by created_at desc limit 1;
  end if;
  delivery := coalesce(delivery, receipt.id);
  update public.inventory_movements set delivery_id = delivery,
      opens_delivery = not exists (select from public.inventory_movements where delivery_id = delivery and opens_delivery)
    where id = receipt.id;
end
$$;

-- When the stock of a product was last counted, or set by hand, and holds what was there.
create function access.last_counted(product uuid) returns timestamptz
language sql stable set search_path = ''
as $$
  select greatest(stock_set_at, (
    select max(counted_at) from public.inventory_count_items join public.inventory_counts counted on counted.id = count_id
    where product_id = product and status <> 'cancelled'))
  from public.inventory_products where id = product
$$;

-- Which of these products were counted since a day began: a delivery of that day may be in what was found.
create function get_products_counted_since(p_organization_id uuid, p_product_ids uuid[], p_day date)
returns table (name text, counted_at timestamptz)
language plpgsql stable security definer set search_path = ''
as $$
begin
  if not access.may_receive_stock(p_organization_id, null) then
    perform access.refuse();
  end if;
  return query
    select product.name, counted.at from public.inventory_products product, access.last_counted(product.id) counted (at)
    where id = any (p_product_ids) and organization_id = p_organization_id
      and access.may_receive_stock(organization_id, branch_id) and counted.at >= p_day::timestamp at time zone 'Europe/Warsaw'
    order by counted.at desc, product.name;
end
$$;

-- Takes in one delivery, whole or not at all. Each line names itself: sent again after a lost answer, the delivery is what the
-- last call says of it. With a p_batch_id, lines that are no longer sent go.
--
--   p_lines: [{id, product_id, quantity, unit_price or null, price: net value of the line, or null, notes or null}]
create function receive_stock(
  p_organization_id uuid,
  p_lines jsonb,
  p_movement_date date,
  p_contractor_id uuid default null,
  p_invoice_number text default null,
  p_notes text default null,
  p_reason text default null,
  p_batch_id uuid default null,
  p_was_counted boolean default false -- the goods were there when the products were counted after that day had begun
) returns integer
language plpgsql security definer set search_path = ''
as $$
declare
  line record;
  receipt public.inventory_movements;
  corrected public.inventory_movements;
  received integer := 0;
  day_began timestamptz := p_movement_date::timestamp at time zone 'Europe/Warsaw';
  day_ended timestamptz := (p_movement_date + 1)::timestamp at time zone 'Europe/Warsaw';
begin
  if not access.may_receive_stock(p_organization_id, null) or p_contractor_id is not null and not exists (
    select from public.contractors where id = p_contractor_id and organization_id = p_organization_id)
  then
    perform access.refuse();
  end if;
  if p_batch_id is not null then
    perform pg_advisory_xact_lock(hashtextextended('stock receipt ' || p_batch_id, 0));
  end if;
  -- deliveries and sales of the same goods wait for each other here, never across
  perform from public.inventory_products where organization_id = p_organization_id and id in (
    select product_id from jsonb_to_recordset(p_lines) as (product_id uuid)) order by id for no key update;
  for line in
    select sent.*, product.branch_id, product.id as known
    from rows from (jsonb_to_recordset(p_lines) as (id uuid, product_id uuid, quantity numeric(14, 3),
      unit_price numeric(16, 6), price numeric, notes text))
      with ordinality sent (id, product_id, quantity, unit_price, price, notes, place)
    left join public.inventory_products product on product.id = sent.product_id and organization_id = p_organization_id
    order by sent.place
  loop
    if line.known is null or not access.may_receive_stock(p_organization_id, line.branch_id) then
      perform access.refuse();
    end if;
    if line.id is null or coalesce(line.quantity, 0) <= 0 or line.unit_price < 0 then
      raise exception 'INVALID_LINE';
    end if;
    select * into receipt from public.inventory_movements where id = line.id;
    if found and receipt.product_id <> line.product_id then
      perform access.remove_movement(access.reopen_receipt(line.id));
    elsif found then
      corrected := jsonb_populate_record(receipt, jsonb_build_object('quantity', line.quantity, 'unit_price', line.unit_price,
        'contractor_id', p_contractor_id, 'invoice_number', p_invoice_number, 'notes', coalesce(line.notes, p_notes),
        'reason', p_reason, 'movement_date', p_movement_date));
      if corrected is distinct from receipt then
        perform access.rewrite_movement(access.reopen_receipt(line.id), corrected, line.price);
      end if;
      continue;
    end if;
    perform access.move_stock(
      array[row(line.product_id, line.quantity, line.unit_price, null)::access.stock_move], line.branch_id,
      jsonb_build_object('id', line.id, 'contractor_id', p_contractor_id, 'invoice_number', p_invoice_number,
        'notes', coalesce(line.notes, p_notes), 'reason', p_reason, 'batch_id', p_batch_id,
        'movement_date', p_movement_date, 'created_by', access.uid(), 'happened_at', (
          select least(day_ended, counted - interval '1 millisecond') from access.last_counted(line.product_id) counted
          where p_was_counted and counted >= day_began)));
    select * into receipt from public.inventory_movements where id = line.id;
    perform access.place_receipt(receipt);
    perform access.enter_purchase(receipt, line.price);
    received := received + 1;
  end loop;
  for line in
    select id from public.inventory_movements where batch_id = p_batch_id
      and id not in (select id from jsonb_to_recordset(p_lines) as (id uuid)) order by product_id
  loop
    perform access.remove_movement(access.reopen_receipt(line.id));
  end loop;
  return received;
end
$$;

-- One receipt or issue of one product. Called again with its id, after a lost answer, it is still one movement, with what the
-- last call says of it.
create function record_warehouse_movement(
  p_product_id uuid,
  p_organization_id uuid,
  p_branch_id uuid,
  p_movement_type text,
  p_quantity numeric,
  p_unit_price numeric default null,
  p_contractor_id uuid default null,
  p_reason text default null,
  p_notes text default null,
  p_movement_date date default null,
  p_invoice_number text default null,
  p_movement_id uuid default gen_random_uuid(),
  p_was_counted boolean default false -- as receive_stock takes it
) returns void
language plpgsql security definer set search_path = ''
as $$
declare
  today date := (now() at time zone 'Europe/Warsaw')::date;
  stock record;
  known public.inventory_movements;
begin
  if p_movement_type = 'receipt' then
    perform public.receive_stock(p_organization_id, jsonb_build_array(jsonb_build_object('id', p_movement_id,
        'product_id', p_product_id, 'quantity', p_quantity, 'unit_price', p_unit_price)),
      coalesce(p_movement_date, today), p_contractor_id, p_invoice_number, p_notes, p_reason, null, p_was_counted);
    return;
  end if;
  select * into known from public.inventory_movements where id = p_movement_id and product_id = p_product_id;
  if found then
    if (known.quantity, known.movement_date::date, known.reason, known.notes)
      is distinct from (p_quantity, coalesce(p_movement_date, today), p_reason, p_notes)
    then
      perform public.update_warehouse_movement(p_movement_id, p_quantity, known.unit_price, known.contractor_id, p_reason,
        p_notes, p_movement_date);
    end if;
    return;
  end if;
  if p_movement_type is distinct from 'issue' or coalesce(p_quantity, 0) <= 0 then
    raise exception 'INVALID_MOVEMENT';
  end if;
  select * into stock from public.inventory_products
    where id = p_product_id and organization_id = p_organization_id for no key update;
  perform access.require(stock.organization_id, 'inventory', 'edit', stock.branch_id);
  if exists (select from public.inventory_movements where id = p_movement_id) then
    return;
  end if;
  if stock.current_quantity < p_quantity then
    raise exception 'INSUFFICIENT_STOCK: % %', trim_scale(stock.current_quantity), stock.unit;
  end if;
  perform access.move_stock(array[row(p_product_id, -p_quantity, null, null)::access.stock_move], stock.branch_id,
    jsonb_build_object('id', p_movement_id, 'reason', p_reason, 'notes', p_notes,
      'movement_date', coalesce(p_movement_date, today), 'created_by', access.uid()));
end
$$;

-- A movement entered by hand, locked together with its product, for somebody who may do this with it.
create function access.open_movement(movement uuid, action text) returns public.inventory_movements
language plpgsql set search_path = ''
as $$
declare
  known public.inventory_movements;
begin
  perform from public.inventory_products
    where id = (select product_id from public.inventory_movements where id = movement) for no key update;
  select * into known from public.inventory_movements where id = movement for update;
  perform access.require(known.organization_id, 'inventory', action, known.branch_id);
  if known.reference_type is not null or known.reason in ('inter_org_receipt', 'inter_org_shipment') then
    raise exception 'AUTO_MOVEMENT';
  end if;
  return known;
end
$$;

-- Changes the stock by what a corrected movement was wrong. It does not fall below 0 for that.
create function access.correct_movement(movement public.inventory_movements, change numeric) returns void
language plpgsql set search_path = ''
as $$
declare
  before numeric := (select current_quantity from public.inventory_products where id = movement.product_id);
  after numeric;
begin
  perform access.change_stock_since(movement.product_id, movement.happened_at, change);
  select current_quantity into after from public.inventory_products where id = movement.product_id;
  if after < 0 and after < before then
    raise exception 'INSUFFICIENT_STOCK';
  end if;
end
$$;

-- A receipt for whoever is still entering it: his own of the last day, or one that he may edit.
create function access.reopen_receipt(receipt uuid) returns public.inventory_movements
language plpgsql set search_path = ''
as $$
declare
  known public.inventory_movements;
begin
  select * into known from public.inventory_movements where id = receipt and reference_type is null
    and created_by = access.uid() and created_at > now() - interval '1 day' for update;
  if not found then
    known := access.open_movement(receipt, 'edit');
  end if;
  if known.movement_type <> 'receipt' then
    perform access.refuse();
  end if;
  return known;
end
$$;

-- Writes down anew what moved; its product and its direction stay.
create function access.rewrite_movement(
  former public.inventory_movements,
  corrected public.inventory_movements,
  line_value numeric default null
) returns void
language plpgsql set search_path = ''
as $$
declare
  sign integer := case former.movement_type when 'issue' then -1 else 1 end;
  movement public.inventory_movements;
begin
  update public.inventory_movements set quantity = corrected.quantity,
      quantity_after = quantity_before + sign * corrected.quantity, unit_price = corrected.unit_price,
      total_value = round(sign * corrected.unit_price * corrected.quantity, 2), contractor_id = corrected.contractor_id,
      reason = corrected.reason, notes = corrected.notes, invoice_number = corrected.invoice_number,
      movement_date = corrected.movement_date
    where id = former.id returning * into movement;
  perform access.correct_movement(movement, sign * (movement.quantity - former.quantity));
  if movement.movement_type = 'receipt' then
    perform access.note_purchase(movement, line_value);
    perform access.follow_purchase(former, movement.unit_price);
  end if;
end
$$;

create function access.remove_movement(movement public.inventory_movements) returns void
language plpgsql set search_path = ''
as $$
begin
  delete from public.inventory_movements where id = movement.id;
  perform access.correct_movement(movement, case movement.movement_type when 'issue' then 1 else -1 end * movement.quantity);
  if movement.movement_type = 'receipt' then
    perform access.follow_purchase(movement);
  end if;
  if movement.opens_delivery then
    update public.inventory_movements set opens_delivery = true where id = (
      select id from public.inventory_movements where delivery_id = movement.delivery_id order by created_at, id limit 1);
  end if;
end
$$;

-- Whoever may not see purchase prices leaves this one as it is.
create function update_warehouse_movement(
  p_movement_id uuid,
  p_quantity numeric,
  p_unit_price numeric default null,
  p_contractor_id uuid default null,
  p_reason text default null,
  p_notes text default null,
  p_movement_date date default null
) returns void
language plpgsql security definer set search_path = ''
as $$
declare
  former public.inventory_movements := access.open_movement(p_movement_id, 'edit');
  price numeric := case when access.sees_purchase_prices(former.organization_id) then p_unit_price else former.unit_price end;
begin
  if coalesce(p_quantity, 0) <= 0 or price < 0 then
    raise exception 'INVALID_MOVEMENT';
  end if;
  if p_contractor_id is not null and not exists (
    select from public.contractors where id = p_contractor_id and organization_id = former.organization_id)
  then
    perform access.refuse();
  end if;
  perform access.rewrite_movement(former, jsonb_populate_record(former, jsonb_build_object('quantity', p_quantity,
    'unit_price', price, 'contractor_id', p_contractor_id, 'reason', p_reason, 'notes', p_notes,
    'movement_date', coalesce(p_movement_date, former.movement_date))));
end
$$;

create function delete_warehouse_movement(p_movement_id uuid) returns void
language plpgsql security definer set search_path = ''
as $$
begin
  perform access.remove_movement(access.open_movement(p_movement_id, 'delete'));
end
$$;

grant execute on function get_products_counted_since, receive_stock, record_warehouse_movement, update_warehouse_movement, delete_warehouse_movement
  to authenticated;
