-- ── Who sells, and what was sold before ─────────────────────────────────────────────────────────────────────

-- Says whose sale it is. One that was made offline belongs to the cashier whom the till names, if they may sell there, else
-- to whoever had the shift then.
create function access.require_seller(organization uuid, branch uuid, shift uuid, happened boolean, named uuid) returns uuid
language plpgsql stable set search_path = ''
as $$
declare
  cashier uuid := access.cashier();
begin
  if organization is null or not organization = any (access.orgs_with('pos', 'pos_can_access_sales'))
    or not branch = any (access.branches('pos'))
  then
    perform access.refuse('Brak dostępu do sprzedaży w tym lokalu');
  end if;
  if happened then
    return coalesce(case when access.may_sell(branch, named) then named end, (select user_id from public.pos_cashier_shifts where id = shift and branch_id = branch), cashier);
  end if;
  if cashier is null then
    raise exception 'Na tej kasie nikt nie jest zalogowany. Podaj PIN kasjera.';
  end if;
  return cashier;
end
$$;

create function access.zloty(amount numeric) returns text
language sql immutable
return replace(to_char(amount, 'FM999999990.00'), '.', ',') || ' zł';

-- What was ordered, in whatever order and form.
create function access.lines_fingerprint(items jsonb, stored boolean) returns text
language sql immutable set search_path = ''
as $$
  select string_agg(line, ',' order by line) from (
    select concat_ws(' ', coalesce(lower(item ->> 'product_id'), item ->> 'product_name'), item ->> 'variant_id',
      trim_scale(coalesce((item ->> 'quantity')::numeric, 1)), trim_scale(round((item ->> 'custom_price')::numeric, 2)), (
        select string_agg(concat_ws(' ', addon ->> 'addon_name', trim_scale((addon ->> 'quantity')::numeric),
          trim_scale((addon ->> 'unit_price')::numeric)), '+' order by place)
        from jsonb_array_elements(access.as_list(item -> 'addons')) with ordinality extra (addon, place))) as line
    from jsonb_array_elements(items) item where (item ->> 'existing_item_id' is not null) = stored) lines
$$;

-- What makes two requests the same sale: first what was ordered with it, then how it was paid.
create function access.sale_fingerprint(items jsonb, method text, payments jsonb, variadic codes uuid[]) returns text
language sql immutable set search_path = ''
as $$
  select md5(coalesce(access.lines_fingerprint(items, false), ''))
    || md5(concat_ws('|', coalesce(method, ''), array_to_string(codes, ',', '-'), (
      select string_agg(concat_ws(' ', payment ->> 'method', trim_scale((payment ->> 'amount')::numeric)), ',' order by place)
      from jsonb_array_elements(access.as_list(payments)) with ordinality paid (payment, place)
    ), access.lines_fingerprint(items, true)))
$$;

-- Why a request is no other thing under its key.
create function access.sent_before(known public.pos_order_requests) returns text
language sql stable set search_path = ''
as $$
  select format(case when known.amount = 0
      then 'Kuchnia ma już te pozycje: zamówienie #%s. Wyczyść koszyk i otwórz je ponownie.'
      else 'Ten rachunek jest już opłacony: zamówienie #%s na %s. Wyczyść koszyk, zanim zaczniesz następny.' end,
    order_number, access.zloty(known.amount))
  from public.pos_orders where id = known.order_id
$$;

-- What was made under a key before, or nothing. A request that comes while the first one runs waits for it here. The same
-- lines may come once for the kitchen and once with their payment, when a till never heard what became of the first.
create function access.known_request(branch uuid, key text, fingerprint text, pays boolean) returns public.pos_order_requests
language plpgsql set search_path = ''
as $$
declare
  known public.pos_order_requests;
  made public.pos_orders;
begin
  if coalesce(key, '') = '' then
    return null;
  end if;
  perform pg_advisory_xact_lock(hashtextextended(branch::text || key, 0));
  select * into known from public.pos_order_requests where branch_id = branch and idempotency_key = key;
  if known.fingerprint <> fingerprint then
    select * into made from public.pos_orders where id = known.order_id;
    if left(known.fingerprint, 32) <> left(fingerprint, 32) or pays and (known.amount > 0 or made.status <> 'open') then
      raise exception '%', access.sent_before(known);
    end if;
  end if;
  return known;
end
$$;

-- Lines that the kitchen got before, as the lines that they became.
create function access.as_stored(items jsonb, ids uuid[]) returns jsonb
language sql immutable set search_path = ''
as $$
  select jsonb_agg(case when place is null then item else item || jsonb_build_object('existing_item_id', ids[place]) end
    order by position)
  from (
    select item, position, case when item ->> 'existing_item_id' is null
      then row_number() over (partition by item ->> 'existing_item_id' is null order by position) end as place
    from jsonb_array_elements(items) with ordinality sent (item, position)) lines
$$;

create function access.remember_request(branch uuid, key text, fingerprint text, sold uuid, amount numeric, items uuid[])
returns public.pos_order_requests
language plpgsql set search_path = ''
as $$
declare
  request public.pos_order_requests;
begin
  request.branch_id := branch;
  request.idempotency_key := coalesce(key, '');
  request.order_id := sold;
  request.fingerprint := fingerprint;
  request.item_ids := items;
  request.amount := amount;
  request.created_at := now();
  if request.idempotency_key <> '' then
    insert into public.pos_order_requests select request.*
      on conflict (branch_id, idempotency_key) do update
        set (fingerprint, item_ids, amount) = (excluded.fingerprint, excluded.item_ids, excluded.amount);
  end if;
  return request;
end
$$;

create function access.sale_answer(request public.pos_order_requests, duplicate boolean, warnings jsonb) returns jsonb
language sql stable set search_path = ''
as $$
  select jsonb_build_object('order_id', id, 'order_number', order_number, 'duplicate', duplicate,
    'inventory_warnings', warnings, 'status', case status when 'open' then 'open' else 'completed' end,
    'amount', request.amount, 'receipt_id', (
      select id from public.pos_order_receipts
      where order_id = request.order_id and sale_key = request.idempotency_key), 'items', (
      select coalesce(jsonb_agg(jsonb_build_object('id', item.id, 'product_name', product_name, 'variant_name', variant_name,
        'vat_rate', vat_rate, 'unit_price', unit_price, 'quantity', quantity) order by place), '[]')
      from unnest(request.item_ids) with ordinality sent (id, place) join public.pos_order_items item on item.id = sent.id))
  from public.pos_orders where id = request.order_id
$$;

-- Orders of a branch are numbered without end. The counter is held until the order is stored, so take the number late.
create function access.next_order_number(branch uuid) returns integer
language plpgsql set search_path = ''
as $$
declare
  number integer;
begin
  update public.pos_order_counters set last_number = last_number + 1 where branch_id = branch returning last_number into number;
  if number is null then
    insert into public.pos_order_counters as counter (branch_id, last_number)
      values (branch, (select coalesce(max(order_number), 0) + 1 from public.pos_orders where branch_id = branch))
      on conflict (branch_id) do update set last_number = counter.last_number + 1
      returning last_number into number;
  end if;
  return number;
end
$$;
