-- ── Past orders found again ─────────────────────────────────────────────────────────────────────────────────

-- Under which names the branch has ever sold something; it takes as long as there are names, not as there are sales.
create function access.sold_names(branch uuid) returns setof text
language sql stable set search_path = ''
as $$
  with recursive sold (name) as (
    (select product_name from public.pos_order_items where branch_id = branch order by product_name limit 1)
    union all
    select (
      select product_name from public.pos_order_items where branch_id = branch and product_name > sold.name
      order by product_name limit 1)
    from sold where sold.name is not null
  )
  select name from sold where name is not null
$$;

-- What became of an order's receipt; one that is free or was not paid needs none. Without a search path of its own it costs a scan nothing.
create function access.receipt_state(sold public.pos_orders) returns text
language sql immutable
return case
  when sold.is_voided then 'voided'
  when sold.receipt_number is not null then 'printed'
  when sold.total_amount > 0 and (sold.status in ('completed', 'paid') or sold.payment_method <> '') then 'not_printed'
  else 'free' end;

-- Where a call stops that reads the orders of a period back from its end, or nothing when it reads them all. More years
-- than one call may hold up a till for are read by several: the next one begins where the last has stopped.
create function access.orders_read_from(branch uuid, since timestamptz, before timestamptz) returns timestamptz
language sql stable set search_path = ''
as $$
  select case when date_trunc('second', created_at) > since then date_trunc('second', created_at) end
  from public.pos_orders
  where branch_id = branch and created_at >= since and created_at < before
  order by created_at desc offset 10000 limit 1
$$;

-- The newest orders whose number, receipt, value, buyer, phone or table is just this, each found by an index of its own.
-- The one with this number goes first.
create function access.orders_named(
  branch uuid, since timestamptz, before timestamptz, wanted text, most integer
) returns uuid[]
language plpgsql stable set search_path = ''
as $$
declare
  known_number integer := substring(wanted from '^#?([0-9]{1,9})$');
  value numeric := substring(replace(wanted, ',', '.') from '^([0-9]{1,9}(?:[.][0-9]{1,2})?)$');
  phone text := substring(regexp_replace(wanted, '[ +()./-]', '', 'g') from '^[0-9]*([0-9]{9})$');
  words text[] := string_to_array(wanted, ' ');
begin
  return array(
      with known as materialized (
        select id, created_at, 1 as place from public.pos_orders where branch_id = branch and order_number = known_number
        union all
        select id, created_at, 2 from public.pos_orders where branch_id = branch and lower(receipt_number) = wanted
        union all
        select sold.id, sold.created_at, 2 from public.pos_order_receipts receipt join public.pos_orders sold on sold.id = order_id
        where receipt.branch_id = branch and lower(receipt.receipt_number) = wanted
          and sold.receipt_number is distinct from receipt.receipt_number
        union all
        select id, created_at, 2 from public.pos_orders
        where branch_id = branch and right(regexp_replace(customer_phone, '[^0-9]', '', 'g'), 9) = phone
        union all
        select id, created_at, 2 from public.pos_orders
        where branch_id = branch and customer_name is not null and string_to_array(lower(customer_name), ' ') @> words
        union all
        select id, created_at, 2 from public.pos_orders
        where branch_id = branch and contractor_name is not null
          and string_to_array(lower(contractor_name), ' ') @> words
      )
      select id from known where created_at >= since and created_at < before order by place, created_at desc limit most)
    || array(
      select id from public.pos_orders
      where branch_id = branch and created_at >= since and created_at < before and total_amount + deposit_total = value
      order by created_at desc limit most)
    || array(
      select sold.id from public.pos_tables place
      cross join lateral (
        select id, created_at from public.pos_orders
        where table_id = place.id and created_at >= since and created_at < before
        order by created_at desc limit most) sold
      where place.branch_id = branch and wanted in (lower(place.table_number), lower(place.name)));
end
$$;

-- How many orders of a branch there are of each kind, and who sold them. listed_count and discounted_count are of those
-- that the filters let through, the others of the whole period. Those before read_from are still to be counted.
create function count_pos_orders(
  p_branch_id uuid,
  p_from timestamptz,
  p_before timestamptz,
  p_status text default 'all',
  p_employee uuid default null,
  out listed_count integer,
  out discounted_count integer,
  out printed_count integer,
  out unprinted_count integer,
  out voided_count integer,
  out seller_ids uuid[],
  out read_from timestamptz
) returns setof record
language plpgsql stable security definer set search_path = ''
as $$
begin
  perform access.require((select organization_id from public.branches where id = p_branch_id), 'pos', 'bills', p_branch_id);
  read_from := access.orders_read_from(p_branch_id, p_from, p_before);
  with seller as (
    select created_by, p_employee is null or created_by is not distinct from p_employee as is_chosen,
      count(*) filter (where p_status in ('all', access.receipt_state(sold))) as listed,
      count(*) filter (where p_status in ('all', access.receipt_state(sold)) and discount_amount > 0
        and (not is_voided or p_status = 'voided')) as discounted,
      count(*) filter (where access.receipt_state(sold) = 'printed') as printed,
      count(*) filter (where access.receipt_state(sold) = 'not_printed') as unprinted,
      count(*) filter (where is_voided) as voided
    from public.pos_orders sold
    where branch_id = p_branch_id and created_at >= coalesce(read_from, p_from) and created_at < p_before
    group by created_by
  )
  select coalesce(sum(listed) filter (where is_chosen), 0), coalesce(sum(discounted) filter (where is_chosen), 0),
      coalesce(sum(printed), 0), coalesce(sum(unprinted), 0), coalesce(sum(voided), 0),
      coalesce(array_agg(created_by) filter (where created_by is not null), '{}')
    into listed_count, discounted_count, printed_count, unprinted_count, voided_count, seller_ids
    from seller;
  return next;
end
$$;

-- What a branch sold: orders, what they came to and pieces, by payment method, seller, hour in Poland, dish and whether there
-- is a receipt. Voided orders count where they alone are asked for. Those before read_from are still to be summed up.
create function sum_pos_orders(
  p_branch_id uuid,
  p_from timestamptz,
  p_before timestamptz,
  p_status text default 'all',
  p_employee uuid default null,
  out sums jsonb,
  out read_from timestamptz
) returns setof record
language plpgsql stable security definer set search_path = ''
as $$
begin
  perform access.require((select organization_id from public.branches where id = p_branch_id), 'pos', 'bills', p_branch_id);
  read_from := access.orders_read_from(p_branch_id, p_from, p_before);
  with sold as materialized (
    select id, coalesce(nullif(payment_method, ''), 'unknown') as payment, coalesce(created_by::text, '') as seller,
      extract(hour from created_at at time zone 'Europe/Warsaw')::text as hour,
      (coalesce(receipt_number, '') <> '')::text as printed, total_amount + deposit_total as value
    from public.pos_orders sold
    where branch_id = p_branch_id and created_at >= coalesce(read_from, p_from) and created_at < p_before
      and p_status in ('all', access.receipt_state(sold)) and (p_employee is null or created_by = p_employee)
      and status in ('completed', 'paid') and (p_status = 'voided' or not is_voided)
  ), groups (part, name, orders, revenue, quantity) as (
    select case when payment is not null then 'payment' when seller is not null then 'seller' when hour is not null then 'hour'
        else 'printed' end, coalesce(payment, seller, hour, printed), count(*), sum(value), 0
      from sold group by grouping sets ((payment), (seller), (hour), (printed))
    union all
    select 'product', product_name, count(*), sum(total_price), sum(quantity)
      from sold join public.pos_order_items item on item.order_id = sold.id group by product_name
  )
  select coalesce(jsonb_agg(to_jsonb(groups)), '[]') into sums from groups;
  return next;
end
$$;

-- One page of a branch's orders, newest first, which the filters let through and which have the text in their number,
-- receipt, dishes, payment, value, platform, buyer, phone, delivery or table; p_codes are the payments and platforms whose names on the
-- screen have it. p_discounted, without a text, asks for discounted sales alone. Where a period is too long for one call, the answer is
-- what orders_named finds, if anything. found_count is empty when nobody counted them all; those before read_from are
-- still to be looked through.
create function find_pos_orders(
  p_branch_id uuid,
  p_from timestamptz,
  p_before timestamptz,
  p_text text default '',
  p_status text default 'all',
  p_employee uuid default null,
  p_offset integer default 0,
  p_limit integer default 50,
  p_codes text[] default '{}',
  p_discounted boolean default false,
  out order_ids uuid[],
  out found_count integer,
  out read_from timestamptz
) returns setof record
language plpgsql stable security definer set search_path = ''
as $$
declare
  wanted text := lower(coalesce(p_text, ''));
  amount text := replace(wanted, ',', '.');
  -- a number of this country may be kept without its prefix
  phone text := substring(
    regexp_replace(regexp_replace(wanted, '^(?:[+]|00)48', ''), '[ +()./-]', '', 'g') from '^[0-9]+$');
  codes text[] := p_codes;
  first_row integer := greatest(p_offset, 0);
  last_row integer := first_row + least(greatest(p_limit, 0), 1000);
  has_all boolean := false;
  dishes text[];
  tables uuid[];
begin
  perform access.require((select organization_id from public.branches where id = p_branch_id), 'pos', 'bills', p_branch_id);
  -- what is typed may be a guest's name or number
  if wanted <> '' and access.cashier() is null then
    perform access.refuse();
  end if;
  if wanted <> '' or p_status <> 'all' or p_employee is not null or p_discounted then
    read_from := access.orders_read_from(p_branch_id, p_from, p_before);
  end if;

  if wanted = '' then
    order_ids := array(
      select id from public.pos_orders sold
      where branch_id = p_branch_id and created_at >= coalesce(read_from, p_from) and created_at < p_before
        and p_status in ('all', access.receipt_state(sold)) and (p_employee is null or created_by = p_employee)
        and (not p_discounted or discount_amount > 0 and (not is_voided or p_status = 'voided'))
      order by created_at desc, id limit last_row);
  else
    if read_from is not null then
      order_ids := array(
        select id from unnest(access.orders_named(p_branch_id, p_from, p_before, btrim(wanted),
          -- filters leave fewer
          case when p_status = 'all' and p_employee is null then last_row + 1 else 1000 end)) with ordinality named (id, place)
        join public.pos_orders sold using (id)
        where p_status in ('all', access.receipt_state(sold)) and (p_employee is null or created_by = p_employee)
        group by id order by min(place));
    end if;
    if cardinality(order_ids) > 0 then
      read_from := null;
    else
      has_all := true;
      codes := codes || array(
        select code from public.pos_payment_methods where branch_id = p_branch_id and strpos(lower(name), wanted) > 0);
      dishes := array(select name from access.sold_names(p_branch_id) name where strpos(lower(name), wanted) > 0);
      tables := array(
        select id from public.pos_tables
        where branch_id = p_branch_id and btrim(wanted) in (lower(table_number), lower(name)));
      order_ids := array(
        select id from public.pos_orders sold
        where branch_id = p_branch_id and created_at >= coalesce(read_from, p_from) and created_at < p_before
          and p_status in ('all', access.receipt_state(sold)) and (p_employee is null or created_by = p_employee)
          and (strpos(order_number::text, wanted) > 0
            or strpos(lower(receipt_number), wanted) > 0
            or strpos(lower(payment_method), wanted) > 0
            or payment_method = any (codes) or source = any (codes)
            or payments is not null and exists (
              select from jsonb_array_elements(access.as_list(payments)) part where part ->> 'method' = any (codes))
            or strpos(total_amount::text, amount) > 0
            or strpos(lower(source), wanted) > 0
            or strpos(lower(contractor_name), wanted) > 0
            or strpos(lower(customer_name), wanted) > 0
            or strpos(regexp_replace(customer_phone, '[^0-9]', '', 'g'), phone) > 0
            or strpos(lower(delivery_address), wanted) > 0
            or strpos(lower(delivery_instructions), wanted) > 0
            or table_id = any (tables)
            or deposit_total > 0 and strpos((total_amount + deposit_total)::text, amount) > 0
            or dishes <> '{}' and exists (
              -- offset: order by order, and not all that was ever sold of it
              select from public.pos_order_items item
              where item.order_id = sold.id and item.product_name = any (dishes) offset 0))
        order by created_at desc, id);
    end if;
  end if;
  if has_all or cardinality(order_ids) < last_row then found_count := cardinality(order_ids); end if;
  order_ids := order_ids[first_row + 1 : last_row];
  return next;
end
$$;

grant execute on function count_pos_orders, sum_pos_orders, find_pos_orders to authenticated;
