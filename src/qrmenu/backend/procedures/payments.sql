-- The guest's session behind a token; nothing once it has ended.
create function access.qr_session(token text) returns public.qr_menu_sessions
language plpgsql stable security definer set search_path = ''
as $$
declare
  session public.qr_menu_sessions;
  said text[] := regexp_match(token, '^([0-9a-f-]{36})\.(\d{10})\.[0-9a-f-]{72}$');
begin
  select * into session from public.qr_menu_sessions
    where token_hash = sha256(convert_to(token, 'UTF8')) and expires_at > now();
  -- he has not ordered yet
  if not found and to_timestamp(said[2]::bigint) between now() and now() + interval '12 hours' then
    session.id := md5(token)::uuid;
    session.token_hash := sha256(convert_to(token, 'UTF8'));
    session.branch_id := access.as_uuid(said[1]);
    session.created_at := now();
    session.expires_at := to_timestamp(said[2]::bigint);
  end if;
  return session;
end
$$;

-- A guest's order is made with the status 'pending' and no state in the kitchen, and then goes on by this: to the staff, or by
-- itself to the kitchen, as the restaurant has set it up. One that is paid online may have to wait for its money; until then
-- nobody at the till hears of it.
create function access.pass_on_qr_order(ordered uuid) returns void
language sql set search_path = ''
as $$
  update public.pos_orders bill set status = 'open',
    kitchen_status = case when menu.auto_send_to_kitchen then 'pending' end,
    sent_to_kitchen_at = case when menu.auto_send_to_kitchen then now() end
  from public.qr_menu_orders guest, public.qr_menu_configs menu
  where bill.id = ordered and guest.order_id = bill.id and menu.branch_id = bill.branch_id and bill.status = 'pending'
    and (guest.payment_provider is null or guest.payment_status = 'paid' or not menu.require_payment_before_kitchen)
$$;

-- A paid order stays open until the staff have taken it, and is closed as soon as the kitchen has it: nobody is to be charged
-- again at the till. What a waiter has added meanwhile is still to be paid.
create function access.close_paid_qr_order() returns trigger
language plpgsql security definer set search_path = ''
as $$
declare
  lines access.sale_line[];
  other numeric;
begin
  if exists (select from public.qr_menu_orders where order_id = new.id and payment_status = 'paid')
    and not exists (select from public.pos_order_items where order_id = new.id and paid_at is null)
  then
    new.status := 'completed';
    lines := access.stored_sale_lines(new.id);
    other := (access.bill_sums(lines, '{}')).other;
    new.total_amount_net := access.net_takings(lines, new.total_amount - other) + other;
    new.tax_amount := new.total_amount - new.total_amount_net;
  end if;
  return new;
end
$$;
create trigger paid_online before update on pos_orders
  for each row when (new.source = 'qr_menu' and new.status = 'open' and new.kitchen_status is not null)
  execute function access.close_paid_qr_order();

-- A payment by its service and the number under which it is found there.
create function access.online_payment(provider text, reference text) returns text
language sql immutable
return trim(initcap(provider) || ' ' || reference);

-- What a provider says of a payment: 'paid', 'failed', or 'taken_back' by the bank. Its notices may come late, twice or in any
-- order: money that was taken counts once, and stays until the bank takes back the payment that counted.
create function settle_qr_payment(
  p_order_id uuid, p_provider text, p_outcome text, p_amount numeric, p_reference text
) returns void
language plpgsql security definer set search_path = ''
as $$
declare
  guest public.qr_menu_orders;
  bill public.pos_orders;
  due numeric;
  booked numeric;
  -- his own lines that somebody may have paid for at the till meanwhile, as others of the bill
  own uuid[];
  unpaid numeric;
  rest numeric;
  is_paid boolean := p_outcome = 'paid';
  payment text := access.online_payment(p_provider, p_reference);
begin
  select * into bill from public.pos_orders where id = p_order_id for update;
  select * into guest from public.qr_menu_orders where order_id = p_order_id for update;
  if p_outcome = 'taken_back' and guest.order_id is not null
    and (guest.payment_status <> 'paid' or guest.payment_reference is distinct from p_reference)
    and not exists (select from public.pos_order_notices notice where notice.order_id = bill.id
      and notice.payment = access.online_payment(p_provider, p_reference))
  then
    -- the notice that it was paid may still come, and then counts no more
    insert into public.pos_order_notices (order_id, kind, amount, payment, settled_at)
      values (bill.id, 'taken_back', 0, payment, now());
  end if;
  if p_outcome = 'taken_back' and guest.payment_status = 'paid' then
    perform access.take_back_qr_payment(bill, guest, payment, p_reference);
    return;
  end if;
  if is_paid and exists (select from public.pos_order_notices notice where notice.order_id = bill.id
    and notice.kind = 'taken_back' and notice.payment = access.online_payment(p_provider, p_reference))
  then
    return;
  end if;
  -- a guest whose payment failed may have chosen to pay the staff
  if guest.order_id is null or not is_paid
    and (guest.payment_status = 'paid' or guest.payment_provider is distinct from p_provider)
  then
    return;
  end if;
  if guest.payment_status = 'paid' then
    -- a guest who paid on two pages has a second payment with a number of its own
    if p_reference = guest.payment_reference or position(payment in bill.notes) > 0 then
      return;
    end if;
  else
    update public.qr_menu_orders set payment_provider = p_provider, payment_reference = p_reference,
      payment_status = case when is_paid then 'paid' else 'failed' end, paid_at = case when is_paid then now() end
      where order_id = p_order_id;
  end if;
  if not is_paid then
    return;
  end if;

  due := bill.total_amount + bill.deposit_total;
  -- the guest's own lines are the first of the bill; a discount makes the whole of it less than its lines
  select array_agg(id), sum(price) into own, unpaid from (
    select id, paid_at, total_price + deposit_total as price, sum(total_price + deposit_total) over (order by id) as so_far
    from public.pos_order_items where order_id = bill.id) line
  where paid_at is null and (so_far <= p_amount or p_amount >= due);
  rest := case when access.has_payment(bill.id) then least(coalesce(unpaid, 0),
    due - (select sum(amount) from public.pos_order_payments where order_id = bill.id)) else due end;
  if guest.payment_status = 'paid' or bill.status in ('completed', 'paid')
    or access.has_payment(bill.id) and (rest <= 0 or bill.is_voided)
  then
    -- the guest has paid already, at the till or on another page
    update public.pos_orders set updated_at = now(), notes = concat_ws(E'\n', notes,
        format('Gość zapłacił też online (%s). Oddaj mu %s.', payment, access.zloty(p_amount))),
      deviations = access.mark_deviation(deviations, true, '', 'payments', p_provider, access.zloty(due),
        access.zloty(due + p_amount))
      where id = bill.id;
    insert into public.pos_order_notices (order_id, kind, amount, payment) values (bill.id, 'paid_twice', p_amount, payment);
    return;
  end if;
  -- an order that was called off comes back to the staff: they serve it, or give the money back
  update public.pos_orders set status = 'pending', kitchen_status = null, is_voided = false, updated_at = now()
    where id = bill.id and (status = 'cancelled' or is_voided);
  -- a discount since the guest went to pay is his
  booked := least(p_amount, rest);
  insert into public.pos_order_payments (order_id, payment_method, amount) select bill.id, p_provider, booked where booked > 0;
  insert into public.pos_order_notices (order_id, kind, amount, payment)
    select bill.id, 'owed_online', p_amount - booked, payment where p_amount > booked;
  update public.pos_order_items set paid_at = now() where id = any (own);
  if p_amount >= rest then
    update public.pos_orders set updated_at = now(), payments = access.all_payments(bill, '[]'),
      payment_method = case when jsonb_array_length(access.all_payments(bill, '[]')) > 1 then 'mixed' else p_provider end
      where id = bill.id;
  end if;
  perform access.pass_on_qr_order(bill.id);
end
$$;

-- The bank has taken a payment back. Nobody needs to return it any more; where it was the one that counted, the restaurant has
-- sold without money.
create function access.take_back_qr_payment(
  bill public.pos_orders, guest public.qr_menu_orders, taken_back text, reference text
) returns void
language plpgsql set search_path = ''
as $$
declare
  kept numeric;
begin
  update public.pos_order_notices set settled_at = now()
    where order_id = bill.id and payment = taken_back and settled_at is null and kind <> 'taken_back';
  select sum(amount) - guest.returned_amount into kept from public.pos_order_payments
    where order_id = bill.id and payment_method = guest.payment_provider;
  if reference = guest.payment_reference and kept > 0 then
    update public.qr_menu_orders set returned_amount = returned_amount + kept where order_id = bill.id;
    update public.pos_orders set updated_at = now() where id = bill.id;
    insert into public.pos_order_notices (order_id, kind, amount, payment)
      select bill.id, 'taken_back', kept, taken_back where not bill.is_voided;
  end if;
end
$$;

-- The order that a payment was for, by the number that the provider gave it.
create function access.order_of_payment(provider text, reference text) returns uuid
language sql stable set search_path = ''
as $$
  select coalesce(
    (select order_id from public.qr_menu_orders where payment_reference = reference and payment_provider = provider limit 1),
    (select order_id from public.pos_order_notices where payment = access.online_payment(provider, reference) limit 1))
$$;

-- The restaurant has given money back at the provider: that stands on the order, and nobody at the till gives it once more.
create function return_qr_payment(
  p_order_id uuid, p_provider text, p_amount numeric, p_reference text, p_refund text
) returns void
language plpgsql security definer set search_path = ''
as $$
declare
  returned text := access.online_payment(p_provider, p_refund);
  noted text;
begin
  select coalesce(notes, '') into noted from public.pos_orders where id = p_order_id for update;
  if position(returned in noted) > 0 then
    return;
  end if;
  update public.pos_orders set updated_at = now(),
      notes = concat_ws(E'\n', notes, format('Zwrot online: %s (%s)', access.zloty(p_amount), returned))
    where id = p_order_id;
  update public.qr_menu_orders set returned_amount = returned_amount + p_amount
    where order_id = p_order_id and payment_reference = p_reference;
  update public.pos_order_notices notice set settled_at = case when so_far <= p_amount then now() end,
      amount = case when so_far <= p_amount then notice.amount else so_far - p_amount end
    from (
      select id, amount, sum(amount) over (order by amount <> p_amount, created_at, id) as so_far
      from public.pos_order_notices
      where order_id = p_order_id and payment = access.online_payment(p_provider, p_reference) and settled_at is null
        and kind <> 'taken_back') owed
    where notice.id = owed.id and so_far - owed.amount < p_amount;
end
$$;
grant execute on function settle_qr_payment, return_qr_payment to service;

-- A void gives nothing back by itself of what was paid online. Taking the void back ends that notice.
create function access.owe_voided_online() returns trigger
language plpgsql security definer set search_path = ''
as $$
begin
  if new.is_voided then
    insert into public.pos_order_notices (order_id, kind, amount, payment, created_at)
      select new.id, 'owed_online', paid - returned_amount, access.online_payment(payment_provider, payment_reference), new.voided_at
      from public.qr_menu_orders
      cross join lateral (select sum(amount) as paid from public.pos_order_payments
        where order_id = new.id and payment_method = payment_provider) taken
      where order_id = new.id and payment_status = 'paid' and paid > returned_amount;
  else
    update public.pos_order_notices set settled_at = now()
      where order_id = new.id and kind = 'owed_online' and created_at = old.voided_at and settled_at is null;
  end if;
  return null;
end
$$;
create trigger owe_voided_online after update of is_voided on pos_orders for each row
  when (new.is_voided <> old.is_voided and new.source = 'qr_menu') execute function access.owe_voided_online();

-- Guests who went to pay and never did wait for nothing after two hours.
create function access.drop_unpaid_qr_orders() returns void
language sql set search_path = ''
as $$
  update public.pos_orders bill set status = 'cancelled', updated_at = now() from public.qr_menu_orders guest
  where guest.order_id = bill.id and bill.status = 'pending' and guest.payment_provider is not null
    and guest.payment_status <> 'paid' and guest.created_at < now() - interval '2 hours'
$$;

-- How the payment of a guest's own order stands; one that was paid at the till is paid, too.
create function qr_menu_get_payment_status(p_session_token text, p_order_id uuid) returns jsonb
language sql stable security definer set search_path = ''
as $$
  select coalesce((
    select jsonb_build_object('payment_status',
      case when status in ('completed', 'paid') then 'paid' else payment_status end, 'order_number', order_number)
    from public.qr_menu_orders join public.pos_orders on pos_orders.id = order_id
    where order_id = p_order_id and session_id = (access.qr_session(p_session_token)).id
  ), jsonb_build_object('error', 'Nie znaleziono zamówienia'))
$$;
grant execute on function qr_menu_get_payment_status to anon, authenticated;
