-- ── What the seller changes after the order was sent ────────────────────────────────────────────────────────

create function access.log_order_change(ordered public.inter_org_orders, line public.inter_org_order_items, kind text, former text, latest text)
returns void
language sql set search_path = ''
as $$
  insert into public.inter_org_order_changes (order_id, item_id, field_name, old_value, new_value, change_note, changed_by, changed_by_org_id)
    select ordered.id, case when kind <> 'deleted' then line.id end, kind || ':' || line.product_name, former, latest,
      case when kind = 'deleted' then (
        select category.name from public.inventory_products product
        join public.inventory_categories category on category.id = category_id where product.id = line.seller_product_id) end,
      access.uid(), ordered.seller_org_id
$$;

create function access.count_order_value(ordered uuid) returns void
language sql set search_path = ''
as $$
  update public.inter_org_orders set updated_at = now(), total_value = (
      select coalesce(sum(total_value), 0) from public.inter_org_order_items where order_id = ordered)
    where id = ordered
$$;

-- The seller changes lines of a sent order. What differs once the goods are shipped goes back into the seller's stock or leaves
-- it; once the buyer has taken them in, the change waits for him as a correction.
--
--   p_items: [{item_id, quantity or null, unit_price or null}], the changed lines; 0 removes a line
create function change_inter_org_order(p_order_id uuid, p_items jsonb, p_reason text default null)
returns text -- changed, or proposed to the buyer
language plpgsql security definer set search_path = ''
as $$
declare
  ordered public.inter_org_orders := access.open_inter_org_order(p_order_id, 'seller', 'inventory_b2b_can_sell');
  given record;
  line public.inter_org_order_items;
  former numeric;
  returned access.stock_move[] := '{}';
begin
  if exists (select from jsonb_to_recordset(p_items) item (quantity numeric, unit_price numeric) where quantity < 0 or unit_price < 0) then
    raise exception 'INVALID_LINE';
  end if;
  if ordered.status in ('delivered', 'completed') then
    perform access.propose_order_correction(ordered, p_items, p_reason);
    return 'proposed';
  end if;
  if ordered.status not in ('sent', 'confirmed', 'shipped') then
    raise exception 'Stan zamówienia zmienił się w międzyczasie. Otwórz je jeszcze raz.';
  end if;

  perform access.hold_ordered_goods(p_order_id);
  for given in
    select * from jsonb_to_recordset(p_items) item (item_id uuid, quantity numeric(14, 3), unit_price numeric(14, 2))
  loop
    select * into line from public.inter_org_order_items where id = given.item_id and order_id = p_order_id;
    -- removed by an earlier call
    continue when not found;
    former := coalesce(line.shipped_quantity, line.ordered_quantity);
    if given.quantity <> former then
      perform access.log_order_change(ordered, line, case given.quantity when 0 then 'deleted' else 'quantity' end,
        concat_ws(' ', trim_scale(former), line.unit), concat_ws(' ', trim_scale(given.quantity), line.unit));
      if ordered.status = 'shipped' then
        returned := returned || row(line.seller_product_id, former - given.quantity, null, null)::access.stock_move;
      end if;
    end if;
    if given.quantity = 0 then
      delete from public.inter_org_order_items where id = line.id;
      continue;
    end if;
    if given.unit_price is distinct from line.unit_price and given.unit_price is not null then
      perform access.log_order_change(ordered, line, 'unitPrice', trim_scale(coalesce(line.unit_price, 0)) || ' zł',
        trim_scale(given.unit_price) || ' zł');
    end if;
    update public.inter_org_order_items set ordered_quantity = coalesce(given.quantity, ordered_quantity),
        shipped_quantity = case when ordered.status = 'shipped' then coalesce(given.quantity, shipped_quantity) end,
        unit_price = coalesce(given.unit_price, unit_price),
        total_value = coalesce(given.quantity, ordered_quantity) * coalesce(given.unit_price, unit_price)
      where id = line.id;
  end loop;
  perform access.move_ordered_goods(ordered, 'seller', returned);
  perform access.count_order_value(p_order_id);
  return 'changed';
end
$$;

-- Each order has one open correction at most. A new change replaces it by one with another id, so that the buyer accepts
-- nothing but what he has read.
create function access.propose_order_correction(ordered public.inter_org_orders, changes jsonb, reason text) returns void
language plpgsql set search_path = ''
as $$
declare
  pending public.inter_org_order_corrections;
  proposed jsonb;
begin
  if exists (
    select from jsonb_to_recordset(changes) given (item_id uuid, unit_price numeric(14, 2))
    join public.inter_org_order_items line on line.id = item_id and order_id = ordered.id
    where given.unit_price <> round(line.unit_price, 2))
  then
    raise exception 'Towar jest już przyjęty po cenach z zamówienia. Zmienić można tylko ilości.';
  end if;
  select * into pending from public.inter_org_order_corrections where order_id = ordered.id and status = 'pending' for update;
  select jsonb_agg(jsonb_build_object('item_id', line.id, 'product_name', product_name, 'buyer_product_id', buyer_product_id,
      'previous_qty', trim_scale(received_quantity), 'new_qty', trim_scale(wanted.quantity), 'unit', unit,
      'delta', trim_scale(wanted.quantity - received_quantity)) order by created_at, line.id)
    into proposed
    from public.inter_org_order_items line
    cross join lateral (select coalesce(
      (select quantity from jsonb_to_recordset(changes) given (item_id uuid, quantity numeric(14, 3)) where item_id = line.id limit 1),
      (select new_qty from jsonb_to_recordset(pending.items) earlier (item_id uuid, new_qty numeric(14, 3)) where item_id = line.id)
    ) as quantity) wanted
    where order_id = ordered.id and (wanted.quantity <> shipped_quantity or wanted.quantity <> received_quantity);
  if proposed is not distinct from pending.items then
    return;
  end if;
  delete from public.inter_org_order_corrections where id = pending.id;
  insert into public.inter_org_order_corrections (order_id, reason, items)
    select ordered.id, coalesce(nullif(trim(reason), ''), pending.reason), proposed where proposed is not null;
end
$$;

-- A correction for the buyer to decide on, locked after its order.
create function access.open_order_correction(correction uuid) returns public.inter_org_order_corrections
language plpgsql set search_path = ''
as $$
declare
  known public.inter_org_order_corrections;
begin
  select * into known from public.inter_org_order_corrections where id = correction;
  if not found then
    raise exception 'Sprzedawca zmienił tę korektę. Sprawdź nową.';
  end if;
  perform access.open_inter_org_order(known.order_id, 'buyer', 'inventory_b2b_can_receive');
  select * into known from public.inter_org_order_corrections where id = correction for update;
  if not found then
    raise exception 'Sprzedawca zmienił tę korektę. Sprawdź nową.';
  elsif known.status <> 'pending' then
    raise exception 'Ta korekta jest już rozpatrzona.';
  end if;
  return known;
end
$$;

-- Both stocks become what they would be if the new quantities had been shipped and taken in.
create function buyer_accept_correction(p_correction_id uuid) returns jsonb -- {skipped_inactive, unmapped_items}
language plpgsql security definer set search_path = ''
as $$
declare
  correction public.inter_org_order_corrections := access.open_order_correction(p_correction_id);
  ordered public.inter_org_orders;
  corrected record;
  sold access.stock_move[] := '{}';
  bought access.stock_move[] := '{}';
  inactive integer := 0;
  unmapped integer := 0;
begin
  select * into ordered from public.inter_org_orders where id = correction.order_id;
  perform access.hold_ordered_goods(ordered.id);
  for corrected in
    select line, new_qty, product.is_active
    from jsonb_to_recordset(correction.items) item (item_id uuid, new_qty numeric(14, 3))
    join public.inter_org_order_items line on line.id = item_id and order_id = ordered.id
    left join public.inventory_products product on product.id = buyer_product_id
  loop
    sold := sold || row((corrected.line).seller_product_id, (corrected.line).shipped_quantity - corrected.new_qty, null, null)::access.stock_move;
    if corrected.is_active then
      bought := bought || row((corrected.line).buyer_product_id, corrected.new_qty - (corrected.line).received_quantity,
        (corrected.line).unit_price, null)::access.stock_move;
    elsif corrected.new_qty <> (corrected.line).received_quantity then
      inactive := inactive + (corrected.is_active is not null)::integer;
      unmapped := unmapped + (corrected.is_active is null)::integer;
    end if;
    perform access.log_order_change(ordered, corrected.line, 'quantity',
      -- what was shipped, or else what was taken in wrongly
      concat_ws(' ', trim_scale(coalesce(nullif((corrected.line).shipped_quantity, corrected.new_qty),
        (corrected.line).received_quantity)), (corrected.line).unit),
      concat_ws(' ', trim_scale(corrected.new_qty), (corrected.line).unit));
    -- what could not be written stays to be seen as a difference between the two
    update public.inter_org_order_items set ordered_quantity = corrected.new_qty, shipped_quantity = corrected.new_qty,
        received_quantity = case when corrected.is_active then corrected.new_qty else received_quantity end,
        total_value = corrected.new_qty * unit_price
      where id = (corrected.line).id;
  end loop;
  perform access.move_ordered_goods(ordered, 'seller', sold);
  perform access.move_ordered_goods(ordered, 'buyer', bought);
  perform access.count_order_value(ordered.id);
  update public.inter_org_order_corrections set status = 'accepted', decided_by = access.uid(), decided_at = now()
    where id = p_correction_id;
  return jsonb_build_object('skipped_inactive', inactive, 'unmapped_items', unmapped);
end
$$;

create function buyer_reject_correction(p_correction_id uuid, p_reason text default null) returns void
language plpgsql security definer set search_path = ''
as $$
begin
  perform access.open_order_correction(p_correction_id);
  update public.inter_org_order_corrections set status = 'disputed', decision_reason = nullif(trim(p_reason), ''),
      decided_by = access.uid(), decided_at = now()
    where id = p_correction_id;
end
$$;

grant execute on function change_inter_org_order, buyer_accept_correction, buyer_reject_correction to authenticated;
