-- ── Who ordered and booked ──────────────────────────────────────────────────────────────────────────────────────────────
--
-- Names, telephones, addresses and the platforms' own messages are emptied in time, or when a guest asks for it. The sale stays
-- with its sums, receipts and invoices.

create function access.tables_of_guests() returns regclass[]
language sql stable set search_path = ''
as $$
  -- read when it is called: a database that is restored has no tables yet when this is made
  select '{public.pos_orders,public.pos_table_reservations,public.uber_eats_orders,public.wolt_orders,public.bolt_food_orders,
    public.glovo_orders,public.pyszne_orders,public.hubrise_orders}'::regclass[]
$$;

-- Empties rows that the condition lets through, no more than so many, and says how many they were. $1 is the value that it names.
create function access.empty_guest_data(target regclass, condition text, value anyelement, most integer) returns integer
language plpgsql set search_path = ''
as $$
declare
  emptied text;
  is_told text;
  done integer;
begin
  -- notes repeat how to find the guest; alone they say how the house worked, and stay
  select string_agg(format('%I = %s', attname, blank), ', '),
      string_agg(case when attnotnull then format('%I <> %s', attname, blank) else format('%I is not null', attname) end, ' or '
        order by attnum) filter (where attname <> 'notes')
    into emptied, is_told
    from pg_catalog.pg_attribute
    cross join lateral (select case when not attnotnull then 'null'
      when atttypid = 'jsonb'::regtype then '''{}''' else '''''' end as blank) kind
    where attrelid = target and attname = any ('{customer_name,customer_phone,customer_email,customer_first_name,
      customer_last_name,customer_notes,delivery_address,delivery_line_one,delivery_line_two,delivery_city,delivery_postcode,
      delivery_instructions,delivery_notes,driver_name,driver_phone,notes,raw_webhook_payload,original_payload,raw_payload}');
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
  -- as a platform writes it, in whichever groups
  written text := '(^|[^0-9]|48[ ()/.-]*)' || array_to_string(regexp_split_to_array(digits, ''), '[ ()/.-]*') || '([^0-9]|$)';
  places uuid[] := array(select id from public.branches where organization_id = p_organization_id);
  -- what a platform has sent and nobody has rung up yet is still to be cooked
  waiting uuid[];
  orders uuid[];
  messages uuid[];
  sent record;
  target regclass;
  bookings integer;
  unsold integer := 0;
begin
  perform access.require_admin(p_organization_id);
  if length(digits) < 9 then
    raise exception 'Podaj cały numer telefonu.';
  end if;
  waiting := array(select sent_one.id from unnest(places) place cross join access.platform_orders(place) sent_one);
  orders := array(
    select id from public.pos_orders where branch_id = any (places) and status not in ('open', 'pending')
      and customer_phone is not null and right(regexp_replace(customer_phone, '[^0-9]', '', 'g'), 9) = digits);
  -- the number of a platform's guest stands in its message alone
  foreach target in array access.tables_of_guests() loop
    continue when target in ('public.pos_orders'::regclass, 'public.pos_table_reservations'::regclass);
    for sent in execute format('select id, pos_order_id from %s message where organization_id = $1 and message::text ~ $2', target)
      using p_organization_id, written
    loop
      if sent.pos_order_id is not null then
        orders := orders || array(
          select id from public.pos_orders where id = sent.pos_order_id and status not in ('open', 'pending') and id <> all (orders));
      elsif sent.id <> all (waiting) then
        messages := messages || sent.id;
      end if;
    end loop;
  end loop;
  foreach target in array access.tables_of_guests() loop
    continue when target = 'public.pos_table_reservations'::regclass;
    if target = 'public.pos_orders'::regclass then
      perform access.empty_guest_data(target, 'id = any ($1)', orders, null);
    else
      perform access.empty_guest_data(target, 'pos_order_id = any ($1)', orders, null);
      unsold := unsold + access.empty_guest_data(target, 'id = any ($1)', messages, null);
    end if;
  end loop;
  bookings := access.empty_guest_data('public.pos_table_reservations', format('branch_id in (
      select id from public.branches where organization_id = %L) and reservation_date < current_date and %s = $1',
    p_organization_id, phone), digits, null);
  return cardinality(orders) + unsold + bookings;
end
$$;

grant execute on function forget_guest_phone to authenticated;
