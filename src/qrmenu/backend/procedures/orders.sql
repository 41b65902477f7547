-- ── A guest's order ─────────────────────────────────────────────────────────────────────────────────────────

-- Whole numbers in reason; everything else is none.
create function access.guest_count(value jsonb, most integer) returns integer
language sql immutable
return case when jsonb_typeof(value) = 'number' and value::numeric between 1 and most and value::numeric % 1 = 0
  then value::numeric::integer end;

-- A guest's cart in the form in which tills send theirs. Names and prices are the menu's, whatever the guest's page says.
-- What is not on the menu any more, or was never offered like this, comes back in refused.
create function access.read_guest_cart(branch uuid, cart jsonb, with_notes boolean, out items jsonb, out refused text)
language plpgsql stable set search_path = ''
as $$
begin
  with asked as (
    select line, place, access.as_uuid(line ->> 'product_id') as product, access.as_uuid(line ->> 'variant_id') as variant
    from jsonb_array_elements(cart) with ordinality sent (line, place)
  ), offered as (
    select * from access.guest_products(branch) where id in (select product from asked)
  ), choices as (
    select * from access.guest_variants(array(select id from offered))
  ), read as (
    select asked.place, coalesce(dish.name, line ->> 'product_name', '?') as name,
      dish.id is not null and access.guest_count(line -> 'quantity', 999) is not null
        and case when asked.variant is null
          then not exists (select from public.pos_product_variants where pos_product_id = dish.id)
          else choice.id is not null end
        and not exists (select from jsonb_array_elements(extras) extra where extra ->> 'vat_rate' is null)
        -- named twice, an add-on would have its free pieces and its limit twice
        and (select count(distinct extra ->> 'addon_id') = count(*) from jsonb_array_elements(extras) extra) as is_offered,
      jsonb_build_object('product_id', dish.id, 'product_name', dish.name, 'variant_id', choice.id,
        'variant_name', choice.name, 'variant_path_names', choice.name, 'quantity', line -> 'quantity',
        'custom_price', coalesce(choice.price, dish.sell_price_gross, 0), 'vat_rate', coalesce(choice.vat_rate, dish.vat_rate),
        'notes', case when with_notes then nullif(left(trim(line ->> 'notes'), 500), '') end, 'addons', extras,
        -- who eats at a table takes neither box nor bottle home
        'sup_items', '[]'::jsonb, 'deposit_items', '[]'::jsonb) as item
    from asked
    left join offered dish on dish.id = asked.product
    left join choices choice on choice.id = asked.variant and choice.product_id = dish.id
    cross join lateral (
      select coalesce(jsonb_agg(jsonb_build_object('addon_id', known.id, 'addon_name', known.name, 'quantity', pieces,
        'unit_price', known.sell_price_gross,
        'total_price', round(greatest(pieces - known.free_quantity, 0) * known.sell_price_gross, 2),
        'vat_rate', case when pieces <= known.max_quantity then known.vat_rate end) order by extra.place), '[]') as extras
      from jsonb_array_elements(access.as_list(line -> 'addons')) with ordinality extra (given, place)
      cross join lateral (select access.guest_count(given -> 'quantity', 99) as pieces) counted
      left join public.pos_variant_addons known
        on known.id = access.as_uuid(given ->> 'addon_id') and known.variant_id = choice.id and known.is_active
          and known.pricing_mode = 'fixed'
    ) added
  )
  select jsonb_agg(item order by place), min(name) filter (where not is_offered) into items, refused from read;
end
$$;

-- What became of a cart that comes again, because its answer was lost or its payment did not begin. The guest may choose
-- another way to pay meanwhile.
create function access.repeat_guest_order(known uuid, session uuid, provider text) returns void
language plpgsql set search_path = ''
as $$
begin
  update public.qr_menu_orders set session_id = session where order_id = known;
  update public.qr_menu_orders set payment_provider = provider, payment_status = 'pending'
    where order_id = known and payment_status <> 'paid';
  if found then
    perform access.pass_on_qr_order(known);
  end if;
end
$$;

-- An order that still waits for its payment has been heard of by nobody: it gives way to the cart as the guest has changed it.
-- One that was called off before its online payment came can never be paid, so the cart is ordered anew.
create function access.replace_guest_order(known public.pos_order_requests, cart text) returns boolean
language plpgsql set search_path = ''
as $$
begin
  update public.pos_orders bill set status = 'cancelled', updated_at = now() from public.qr_menu_orders guest
    where bill.id = known.order_id and guest.order_id = bill.id and guest.payment_status <> 'paid'
      and (bill.status = 'pending' and known.fingerprint <> cart
        or bill.status = 'cancelled' and guest.payment_provider is not null);
  if found then
    delete from public.pos_order_requests
      where branch_id = known.branch_id and idempotency_key = known.idempotency_key;
    return true;
  end if;
  return false;
end
$$;

-- Makes a guest's cart an order of the branch. One cart has one p_idempotency_key: sent again, it is the same order. An
-- order that comes to more than p_total_amount, which the guest has seen, is refused.
create function qr_menu_submit_order(
  p_branch_id uuid,
  p_session_token text,
  p_items jsonb,
  p_table_id uuid default null,
  p_customer_name text default null,
  p_notes text default null,
  p_payment_method text default null,
  p_idempotency_key text default null,
  p_total_amount numeric default null
) returns jsonb
language plpgsql security definer set search_path = ''
as $$
declare
  config public.qr_menu_configs := access.guest_menu(p_branch_id);
  place record;
  session public.qr_menu_sessions := access.qr_session(p_session_token);
  key text := 'qr ' || nullif(p_idempotency_key, '');
  content text := md5(p_items::text);
  known public.pos_order_requests;
  cart record;
  lines access.sale_line[];
  sold public.pos_orders;
begin
  if config.id is null or not config.orders_enabled then
    return jsonb_build_object('error', 'Restauracja nie przyjmuje teraz zamówień z telefonu.');
  elsif session.branch_id is distinct from p_branch_id then
    return jsonb_build_object('error', 'Otwórz menu jeszcze raz.');
  elsif (case when p_payment_method is null then config.payment_online_enabled and not config.payment_at_table_enabled
    else not (config.payment_online_enabled and p_payment_method = config.payment_provider) end)
  then
    return jsonb_build_object('error', 'Wybierz inną metodę płatności.');
  end if;
  insert into public.qr_menu_sessions select (session).* on conflict do nothing;
  -- orders of one guest come one after the other
  perform from public.qr_menu_sessions where id = session.id for update;
  known := access.known_request(p_branch_id, key, null, false);
  if known.order_id is not null and not access.replace_guest_order(known, content) then
    perform access.repeat_guest_order(known.order_id, session.id, p_payment_method);
    select * into sold from public.pos_orders where id = known.order_id;
    -- the guest may have changed the cart since: what is not ordered stays in it
    return jsonb_build_object('order_id', sold.id, 'order_number', sold.order_number, 'is_repeated', true,
      'holds_cart', known.fingerprint = content);
  end if;

  place := access.guest_table(config, p_table_id);
  sold.table_id := place.id;
  if place.is_refused then
    return jsonb_build_object('error', 'Zeskanuj kod ze stolika.');
  elsif (select count(*) >= 10 from public.qr_menu_orders
    where session_id = session.id and created_at > now() - interval '10 minutes')
  then
    return jsonb_build_object('error', 'Zamów resztę u obsługi.');
  end if;
  p_items := access.as_list(p_items);
  if not jsonb_array_length(p_items) between 1 and 100 then
    return jsonb_build_object('error', 'Koszyk jest pusty.');
  end if;
  cart := access.read_guest_cart(p_branch_id, p_items, config.order_notes_enabled);
  if cart.refused is not null then
    return jsonb_build_object('error', format('%s: tego nie ma już w menu.', cart.refused));
  end if;

  lines := access.read_sale_lines(cart.items, config.organization_id, p_branch_id, '{}');
  sold.subtotal := (select sum(total_price) from unnest(lines));
  if sold.subtotal > p_total_amount then
    return jsonb_build_object('error', 'Ceny w menu się zmieniły.');
  end if;
  sold.id := gen_random_uuid();
  sold.organization_id := config.organization_id;
  sold.branch_id := p_branch_id;
  sold.source := 'qr_menu';
  sold.status := 'pending';
  sold.created_at := now();
  sold.updated_at := now();
  sold.total_amount := sold.subtotal;
  sold.discount_amount := 0;
  sold.deposit_total := 0;
  sold.payment_method := '';
  sold.is_voided := false;
  sold.customer_name := nullif(left(trim(p_customer_name), 100), '');
  sold.notes := case when config.order_notes_enabled then nullif(left(trim(p_notes), 1000), '') end;
  perform access.store_sale(sold, null, lines, '{}', '[]', now(), null);
  insert into public.qr_menu_orders (order_id, session_id, payment_provider) values (sold.id, session.id, p_payment_method);
  perform access.pass_on_qr_order(sold.id);
  perform access.remember_request(p_branch_id, key, content, sold.id, 0, array(select id from unnest(lines)));
  return (select jsonb_build_object('order_id', id, 'order_number', order_number, 'is_repeated', false) from public.pos_orders where id = sold.id);
end
$$;
comment on function qr_menu_submit_order is 'from one address 200 in 10 minutes at each p_branch_id, 20 by each p_session_token';

-- How the guest's latest order stands, in the words that guests' pages know. What the kitchen did counts before what the
-- till did, but not for an order that was called off.
create function qr_menu_get_order_status(p_session_token text) returns jsonb
language sql stable security definer set search_path = ''
as $$
  select coalesce((
    select jsonb_build_object(
      'order_number', order_number,
      'status', case when is_called_off then 'cancelled' when status in ('completed', 'paid') then 'completed' else 'open' end,
      'kitchen_status', case when not is_called_off then
        case kitchen_status when 'preparing' then 'in_progress' when 'delivered' then 'completed' else kitchen_status end end,
      'payment_status', payment_status,
      'payment_method', payment_provider,
      'total_amount', total_amount + deposit_total)
    from public.qr_menu_orders made join public.pos_orders on id = order_id
    cross join lateral (select status = 'cancelled' or is_voided as is_called_off) fate
    where session_id = (access.qr_session(p_session_token)).id
    order by made.created_at desc limit 1
  ), jsonb_build_object('error', 'Nie ma zamówienia.'))
$$;

grant execute on function qr_menu_submit_order, qr_menu_get_order_status to anon, authenticated;
