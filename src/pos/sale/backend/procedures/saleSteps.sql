-- ── Steps of a sale ─────────────────────────────────────────────────────────────────────────────────────────

-- A difference between what the till sends and what the backend knows. It refuses a sale that can still be put right; one
-- that has happened is stored, and the order remembers what differs.
create function access.mark_deviation(
  deviations jsonb, taken boolean, refusal text, what text, name text default null, expected text default null,
  stored text default null
) returns jsonb
language plpgsql immutable set search_path = ''
as $$
begin
  if not taken then
    raise exception '%', refusal;
  end if;
  return coalesce(deviations, '[]')
    || jsonb_strip_nulls(jsonb_build_object('what', what, 'name', name, 'expected', expected, 'stored', stored));
end
$$;

-- When a sale was made, as its till tells it. That clock may stand anywhere, or be put right before the sale is sent: nothing is
-- sold before there is a branch and a shift to sell in, nor after this moment.
create function access.moment_of_sale(told timestamptz, founded timestamptz, shift uuid) returns timestamptz
language sql stable set search_path = ''
as $$
  select case when told between greatest(founded, (select opened_at from public.pos_cashier_shifts where id = shift)) and now()
    then told else now() end
$$;

-- The open order that a request continues, locked. A round for a table joins the bill that is open there, so that two
-- waiters at one table, or one without a network, write on one bill.
create function access.continued_order(branch uuid, named uuid, held_table uuid, is_round boolean) returns public.pos_orders
language plpgsql set search_path = ''
as $$
declare
  bill public.pos_orders;
begin
  if named is not null then
    select * into bill from public.pos_orders where id = named and branch_id = branch for update;
  end if;
  if is_round and held_table is not null and (bill.status is distinct from 'open' or bill.is_voided) then
    perform pg_advisory_xact_lock(hashtextextended(held_table::text, 0));
    select * into bill from public.pos_orders where status = 'open' and not is_voided and id = (
      select current_order_id from public.pos_tables where id = held_table and branch_id = branch and status = 'occupied')
      for update;
  end if;
  return bill;
end
$$;

-- The table of the delivery platform's order that a sale rings up; nothing when the branch has no such order.
create function access.platform_table(branch uuid, details jsonb) returns text
language plpgsql stable set search_path = ''
as $$
declare
  named text := details #>> '{platform_order,table}';
  is_there boolean := false;
begin
  if named in ('uber_eats_orders', 'wolt_orders', 'bolt_food_orders', 'glovo_orders', 'pyszne_orders', 'hubrise_orders') then
    execute format('select exists (select from public.%I where id = $1 and branch_id = $2)', named)
      into is_there using access.as_uuid(details #>> '{platform_order,id}'), branch;
  end if;
  return case when is_there then named end;
end
$$;

-- The order that a delivery platform's order was rung up as, whoever did it; of two tills at once one waits for the other.
-- What is left of a bill that was paid in parts belongs to it.
create function access.rung_up_as(branch uuid, details jsonb) returns public.pos_orders
language plpgsql set search_path = ''
as $$
declare
  rung_up text := access.platform_table(branch, details);
  sold public.pos_orders;
begin
  if rung_up is not null and not coalesce((details #>> '{platform_order,is_rest}')::boolean, false) then
    execute format('select pos_order_id from public.%I where id = $1 for update', rung_up)
      into sold.id using access.as_uuid(details #>> '{platform_order,id}');
    select * into sold from public.pos_orders where id = sold.id;
  end if;
  return sold;
end
$$;

-- Whether the delivery platform's order has been called off while a till had it on its bill: nobody pays for it.
create function access.is_called_off(branch uuid, details jsonb) returns boolean
language plpgsql stable set search_path = ''
as $$
declare
  rung_up text := access.platform_table(branch, details);
  called_off boolean;
begin
  if rung_up is not null then
    execute format('select access.is_called_off_as(%I) from public.%I where id = $1 and pos_order_id is null', regexp_replace(rung_up, '(_eats|_food)?_orders$', '_status'), rung_up)
      into called_off using access.as_uuid(details #>> '{platform_order,id}');
  end if;
  return coalesce(called_off, false);
end
$$;

-- What the delivery platform's order comes to by now, where that is not what it came to when the till loaded it.
create function access.changed_total(branch uuid, details jsonb) returns numeric
language plpgsql stable set search_path = ''
as $$
declare
  rung_up text := access.platform_table(branch, details);
  total numeric;
begin
  if rung_up is not null and details -> 'platform_order' ? 'total' then
    execute format('select total_amount from public.%I where id = $1 and pos_order_id is null', rung_up)
      into total using access.as_uuid(details #>> '{platform_order,id}');
  end if;
  return nullif(total, (details #>> '{platform_order,total}')::numeric);
end
$$;

-- What guests order at a delivery platform has the platform's prices, also in a round for the kitchen, which does not name
-- the platform's order.
create function access.sells_for_platform(branch uuid, method text, details jsonb) returns boolean
language sql stable set search_path = ''
as $$
  select access.platform_table(branch, details) is not null
    or exists (select from public.pos_payment_methods where branch_id = branch and code = method and is_delivery_platform)
    or method = '' and exists (select from access.platform_orders(branch) where is_accepted)
$$;

-- Whether somebody has changed what the line costs since a till may have read the menu.
create function access.is_newly_priced(line access.sale_line) returns boolean
language sql stable set search_path = ''
as $$
  select exists (select from public.pos_price_changes where changed_at > now() - interval '1 day' and subject = any (
      array[line.product_id] || line.variant_path || array(select addon_id from unnest(line.addons))))
    or exists (select from public.pos_product_sets where id = line.set_id and updated_at > now() - interval '1 day')
$$;

-- Prices that are not the menu's, and what does not stand on it, where the branch does not let cashiers change prices.
create function access.check_prices(
  deviations jsonb, lines access.sale_line[], taken boolean, branch uuid, method text, details jsonb
) returns jsonb
language plpgsql stable set search_path = ''
as $$
declare
  changed record;
begin
  for changed in
    select product_name, unit_price, menu_price, line from unnest(lines) line
    where menu_price is null or case when set_id is null then unit_price <> menu_price else unit_price < menu_price end
    union all
    select addon_name, addon.total_price, addon.menu_price, line from unnest(lines) line, unnest(line.addons) addon
    where addon.addon_id is null or addon.total_price <> addon.menu_price
  loop
    exit when access.sells_for_platform(branch, method, details);
    deviations := access.mark_deviation(deviations,
      taken or changed.menu_price is not null and access.is_newly_priced(changed.line),
      format(case when changed.menu_price is null then '%s: tego nie ma w menu. Usuń tę pozycję i dodaj ją jeszcze raz.'
          else '%s kosztuje w menu %s, a na rachunku jest %s. Usuń tę pozycję i dodaj ją jeszcze raz.' end,
        changed.product_name, access.zloty(changed.menu_price), access.zloty(changed.unit_price)),
      'price', changed.product_name, access.zloty(changed.menu_price), access.zloty(changed.unit_price));
  end loop;
  return deviations;
end
$$;

-- Whether a card terminal has taken money for this sale.
create function access.is_charged(branch uuid, details jsonb) returns boolean
language plpgsql stable set search_path = ''
as $$
begin
  return details ? 'transaction_keys' and exists (
    select from public.payment_transactions where branch_id = branch and status = 'confirmed' and pos_order_id is null
      and idempotency_key in (select jsonb_array_elements_text(access.as_list(details -> 'transaction_keys'))));
end
$$;

-- Ties card payments and a delivery platform's order to the order that they were for.
create function access.link_sale(sold uuid, branch uuid, details jsonb) returns void
language plpgsql set search_path = ''
as $$
declare
  rung_up text := access.platform_table(branch, details);
begin
  if details ? 'transaction_keys' then
    update public.payment_transactions set pos_order_id = sold
      where branch_id = branch and pos_order_id is null
        and idempotency_key in (select jsonb_array_elements_text(access.as_list(details -> 'transaction_keys')));
  end if;
  if rung_up is not null then
    execute format('update public.%I set pos_order_id = $1 where id = $2 and pos_order_id is null', rung_up)
      using sold, access.as_uuid(details #>> '{platform_order,id}');
  end if;
end
$$;

-- The payments of a sale, which together come to what is due.
create function access.read_payments(method text, payments jsonb, due numeric) returns jsonb
language sql immutable set search_path = ''
as $$
  select case
    when access.as_list(payments) <> '[]' then (
      select jsonb_agg(jsonb_build_object('method', paid ->> 'method', 'amount', round((paid ->> 'amount')::numeric, 2))
        order by place)
      from jsonb_array_elements(payments) with ordinality part (paid, place))
    when due > 0 then jsonb_build_array(jsonb_build_object('method', method, 'amount', due))
    else '[]' end
$$;

-- All payments of an order once these are made.
create function access.all_payments(bill public.pos_orders, parts jsonb) returns jsonb
language sql stable set search_path = ''
as $$
  select case when bill.id is null then parts else (
    select coalesce(jsonb_agg(jsonb_build_object('method', payment_method, 'amount', amount) order by created_at, id), '[]')
    from public.pos_order_payments where order_id = bill.id) || parts end
$$;

-- What a bill's earlier payments brought for the lines that they paid, without deposits. What a card was charged beyond that
-- goes back to the guest.
create function access.paid_for_lines(bill uuid, lines numeric, deposits numeric) returns numeric
language sql stable set search_path = ''
as $$
  select least(coalesce(sum(amount), 0) - deposits, lines) from public.pos_order_payments where order_id = bill
$$;

-- The payments of a sale without the cash that the guest gets back out of the drawer, since it was not due. A card keeps what
-- it was charged until the terminal gives it back.
create function access.kept_payments(branch uuid, parts jsonb, surplus numeric) returns jsonb
language sql stable set search_path = ''
as $$
  select coalesce(jsonb_agg(part || jsonb_build_object('amount', amount - back) order by place) filter (where amount > back), '[]')
  from (
    select *, case when is_cash then least(amount, greatest(surplus - (
      coalesce(sum(amount) filter (where is_cash) over (order by place), 0) - amount), 0)) else 0 end as back
    from (
      select part, place, (part ->> 'amount')::numeric as amount,
        access.payment_kind(branch, part ->> 'method') = 'cash' as is_cash
      from jsonb_array_elements(parts) with ordinality paid (part, place)) one) known
$$;

-- Lines that were paid on another bill by now: the kitchen has had them, and the stock is without them. That bill is not voided
-- meanwhile.
create function access.served_before(lines access.sale_line[], branch uuid) returns uuid[]
language plpgsql set search_path = ''
as $$
declare
  served uuid[] := '{}';
  line record;
begin
  for line in
    select sent.id from unnest(lines) sent
    join public.pos_order_items known on known.id = access.as_uuid(entry ->> 'existing_item_id')
    join public.pos_order_items item on item.id = coalesce(known.same_goods_as, known.id)
    join public.pos_orders paid on paid.id = item.order_id
    where item.paid_at is not null and not is_voided and status <> 'cancelled' and paid.branch_id = branch
    for share of paid
  loop
    served := served || line.id;
  end loop;
  return served;
end
$$;

-- Whoever voids a sale gives back all that the till took for it, also what the guest had paid before. What he paid online
-- has notices of its own.
create function access.settle_paid_twice() returns trigger
language plpgsql security definer set search_path = ''
as $$
begin
  update public.pos_order_notices set settled_at = case when new.is_voided then new.voided_at end
    where order_id = new.id and kind = 'paid_twice' and payment is null
      and settled_at is not distinct from case when not new.is_voided then old.voided_at end;
  return null;
end
$$;
create trigger settle_paid_twice after update of is_voided on pos_orders for each row
  when (new.is_voided <> old.is_voided) execute function access.settle_paid_twice();

-- Whether guests can pay like this here; a branch that never said takes cash and cards.
create function access.takes_payment(branch uuid, method text) returns boolean
language sql stable set search_path = ''
as $$
  select exists (select from public.pos_payment_methods where branch_id = branch and code = method)
    or method in ('cash', 'card') and not exists (select from public.pos_payment_methods where branch_id = branch)
$$;

create function access.check_payments(deviations jsonb, taken boolean, parts jsonb, due numeric) returns jsonb
language plpgsql immutable set search_path = ''
as $$
declare
  collected numeric := (select coalesce(sum((part ->> 'amount')::numeric), 0) from jsonb_array_elements(parts) part);
begin
  if exists (select from jsonb_array_elements(parts) part where not (part ->> 'amount')::numeric between 0.01 and 10000000) then
    raise exception 'Wszystkie kwoty płatności muszą być większe od 0';
  end if;
  if abs(collected - due) > 0.01 then
    return access.mark_deviation(deviations, taken, 'Suma płatności nie zgadza się z kwotą zamówienia', 'payments', null,
      access.zloty(due), access.zloty(collected));
  end if;
  return deviations;
end
$$;

-- Of what the till tells besides lines and money, the order's own columns.
create function access.order_details(details jsonb) returns jsonb
language sql immutable
return (
  select coalesce(jsonb_object_agg(key, value), '{}') from jsonb_each(details) where key in ('source', 'external_order_id',
    'external_display_id', 'customer_name', 'customer_phone', 'delivery_type', 'delivery_address', 'delivery_instructions',
    'notes', 'locator_number'));

-- Writes an order with its lines and payments, and what they take out of stock; says what ran out.
create function access.store_sale(
  sold public.pos_orders, bill public.pos_orders, lines access.sale_line[], paid_now uuid[], parts jsonb, paid timestamptz,
  cashier uuid, served uuid[] default '{}'
) returns jsonb
language plpgsql set search_path = ''
as $$
begin
  if bill.id is null then
    sold.order_number := access.next_order_number(sold.branch_id);
    insert into public.pos_orders select sold.*;
  else
    update public.pos_orders set
        (status, created_by, shift_id, terminal_id, subtotal, total_amount, total_amount_net, tax_amount, deposit_total,
          discount_type, discount_name, discount_value, discount_amount, discount_note, payment_method, payments, contractor_id,
          contractor_nip, contractor_name, kitchen_status, sent_to_kitchen_at, locator_number, notes, source,
          external_order_id, external_display_id, customer_name, customer_phone, delivery_type, delivery_address,
          delivery_instructions, deviations)
      = (select sold.status, sold.created_by, sold.shift_id, sold.terminal_id, sold.subtotal, sold.total_amount,
          sold.total_amount_net, sold.tax_amount, sold.deposit_total, sold.discount_type, sold.discount_name, sold.discount_value,
          sold.discount_amount, sold.discount_note, sold.payment_method, sold.payments, sold.contractor_id,
          sold.contractor_nip, sold.contractor_name, sold.kitchen_status, sold.sent_to_kitchen_at, sold.locator_number,
          sold.notes, sold.source, sold.external_order_id, sold.external_display_id, sold.customer_name,
          sold.customer_phone, sold.delivery_type, sold.delivery_address, sold.delivery_instructions, sold.deviations)
      where id = bill.id;
    update public.pos_order_items set paid_at = paid where order_id = bill.id and id = any (paid_now) and paid_at is null;
    if bill.total_amount > 0 and sold.subtotal > 0 then
      perform access.revalue_stock('pos_order', bill.id,
        (sold.total_amount / sold.subtotal) / (bill.total_amount / bill.subtotal));
    end if;
  end if;
  if parts <> '[]' then
    insert into public.pos_order_payments (order_id, shift_id, payment_method, amount, created_at)
      select sold.id, sold.shift_id, part ->> 'method', (part ->> 'amount')::numeric, paid
      from jsonb_array_elements(parts) with ordinality paid_part (part, place) order by place;
  end if;
  if cardinality(lines) = 0 then
    return '[]';
  end if;
  perform access.store_sale_lines(sold.id, lines, case when paid_now <> '{}' then paid end, paid);
  update public.pos_order_items item set is_prepared = true, prepared_at = now(),
      same_goods_as = coalesce(known.same_goods_as, known.id)
    from unnest(lines) line join public.pos_order_items known on known.id = access.as_uuid(entry ->> 'existing_item_id')
    where item.id = line.id and line.id = any (served);
  -- what was added to a bill without a network left the stock then
  return access.take_sale_stock(sold, array(select id from unnest(lines)), cashier,
    case when bill.id is null then sold.created_at when paid < now() then paid end);
end
$$;
