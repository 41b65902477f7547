-- ── Who ordered and booked ──────────────────────────────────────────────────────────────────────────────────────────────
--
-- Names, telephones, addresses and the platforms' own messages are emptied in time, or when a guest asks for it. The sale stays
-- with its sums, receipts and invoices.

create function access.tables_of_guests() returns regclass[]
language sql stable set search_path = ''
return '{public.pos_orders,public.pos_table_reservations,public.uber_eats_orders,public.wolt_orders,public.bolt_food_orders,
  public.glovo_orders,public.pyszne_orders,public.hubrise_orders}'::regclass[];

-- Empties rows that the condition lets through, no more than so many, and says how many they were. $1 is the value that it names.
create function access.empty_guest_data(target regclass, condition text, value anyelement, most integer) returns integer
language plpgsql set search_path = ''
as $$
declare
  emptied text;
  is_told text;
  done integer;
begin
  select string_agg(format('%I = %s', attname, blank), ', '),
      string_agg(case when attnotnull then format('%I <> %s', attname, blank) else format('%I is not null', attname) end, ' or '
        order by attnum)
    into emptied, is_told
    from pg_catalog.pg_attribute
    cross join lateral (select case when not attnotnull then 'null'
      when atttypid = 'jsonb'::regtype then '''{}''' else '''''' end as blank) kind
    where attrelid = target and attname = any ('{customer_name,customer_phone,customer_email,customer_first_name,
      customer_last_name,customer_notes,delivery_address,delivery_line_one,delivery_line_two,delivery_city,delivery_postcode,
      delivery_instructions,delivery_notes,driver_name,driver_phone,raw_webhook_payload,original_payload,
      raw_payload}');
  execute format('update %1$s set %2$s where id in (select id from %1$s where (%3$s) and (%4$s) limit $2)',
    target, emptied, condition, is_told) using value, most;
  get diagnostics done = row_count;
  return done;
end
$$;

-- For a guest who asks to be forgotten: all finished orders and bookings of the company with this telephone number. Gives how many.
create function forget_guest_phone(p_organization_id uuid, p_phone text) returns integer
language plpgsql security definer set search_path = ''
as $$
declare
  digits text := right(regexp_replace(p_phone, '[^0-9]', '', 'g'), 9);
  phone constant text := 'right(regexp_replace(customer_phone, ''[^0-9]'', '''', ''g''), 9)';
  places uuid[] := array(select id from public.branches where organization_id = p_organization_id);
  orders uuid[];
  target regclass;
  bookings integer;
begin
  perform access.require_admin(p_organization_id);
  if length(digits) < 9 then
    raise exception 'Podaj cały numer telefonu.';
  end if;
  orders := array(
    select id from public.pos_orders where branch_id = any (places) and status not in ('open', 'pending')
      and customer_phone is not null and right(regexp_replace(customer_phone, '[^0-9]', '', 'g'), 9) = digits);
  foreach target in array access.tables_of_guests() loop
    continue when target = 'public.pos_table_reservations'::regclass;
    perform access.empty_guest_data(target, case target when 'public.pos_orders'::regclass then 'id = any ($1)'
      -- what a platform sent and nobody took has no order
      else format('pos_order_id = any ($1) or pos_order_id is null and organization_id = %L
        and strpos(regexp_replace(to_jsonb(%s)::text, ''[ ()-]'', '''', ''g''), %L) > 0',
        p_organization_id, split_part(target::text, '.', 2), digits) end, orders, null);
  end loop;
  bookings := access.empty_guest_data('public.pos_table_reservations', format('branch_id in (
      select id from public.branches where organization_id = %L) and reservation_date < current_date and %s = $1',
    p_organization_id, phone), digits, null);
  return cardinality(orders) + bookings;
end
$$;

grant execute on function forget_guest_phone to authenticated;
