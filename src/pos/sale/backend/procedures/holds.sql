-- ── One till at a time takes money for a line ───────────────────────────────────────────────────────────────────

-- Why nobody pays this bill any more; nothing while it is open.
create function access.closed_bill(bill public.pos_orders) returns text -- or null
language sql immutable set search_path = ''
as $$
  select case when bill.status is distinct from 'open' or bill.is_voided then
    format('Zamówienie #%s jest już %s. Otwórz je ponownie.', bill.order_number,
      case when bill.status in ('completed', 'paid') and not bill.is_voided then 'opłacone' else 'anulowane' end) end
$$;

create function access.is_paid_online(bill uuid) returns boolean
language plpgsql stable set search_path = ''
as $$
begin
  return exists (select from public.qr_menu_orders where order_id = bill and payment_status = 'paid');
end
$$;

-- Why nobody may pay these lines of an open bill now; nothing when they are free. An offline sale (taken) has happened: only
-- a payment that was made before it matters then.
create function access.payment_conflict(bill public.pos_orders, lines uuid[], taken boolean) returns text -- or null
language sql stable set search_path = ''
as $$
  select case
    when exists (select from public.pos_order_items where order_id = bill.id and id = any (lines) and paid_at is not null)
      then format(case when access.is_paid_online(bill.id) then 'Gość zapłacił już online (#%s). Nie bierz od niego pieniędzy.'
        else 'Ktoś już zapłacił za część tego rachunku (#%s). Otwórz go ponownie.' end, bill.order_number)
    when not taken and exists (select from public.pos_payment_holds where order_id = bill.id and item_ids && lines
        and held_until > now() and session_id <> access.sid())
      then format('Na innej kasie gość płaci właśnie za ten rachunek (#%s). Poczekaj, aż tam się to skończy.',
        bill.order_number)
    end
$$;

-- Before a card is charged: refuses what is paid already or is being paid on another till, and keeps other tills away for
-- as long as a terminal may need.
create function hold_payment(
  p_branch_id uuid, p_idempotency_key text, p_order_id uuid default null, p_item_ids uuid[] default '{}'
) returns void
language plpgsql security definer set search_path = ''
as $$
declare
  known public.pos_order_requests;
  bill public.pos_orders;
  refusal text;
begin
  perform access.require_seller((select organization_id from public.branches where id = p_branch_id), p_branch_id, null,
    false, null);
  select * into known from public.pos_order_requests
    where branch_id = p_branch_id and idempotency_key = p_idempotency_key and amount > 0;
  if known.order_id is not null then
    raise exception '%', access.sent_before(known);
  end if;
  if p_order_id is null or p_item_ids = '{}' then
    return;
  end if;
  select * into bill from public.pos_orders where id = p_order_id and branch_id = p_branch_id for update;
  refusal := coalesce(access.closed_bill(bill), access.payment_conflict(bill, p_item_ids, false));
  if refusal is not null then
    raise exception '%', refusal;
  end if;
  delete from public.pos_payment_holds where held_until < now();
  insert into public.pos_payment_holds (order_id, session_id, item_ids, held_until)
    values (bill.id, access.sid(), p_item_ids, now() + interval '5 minutes')
    on conflict (order_id, session_id) do update set (item_ids, held_until) = (excluded.item_ids, excluded.held_until);
end
$$;

-- Nothing was charged: another till may take the money.
create function release_payment(p_order_id uuid) returns void
language sql security definer set search_path = ''
as $$
  delete from public.pos_payment_holds where order_id = p_order_id and session_id = access.sid()
$$;

-- How an open bill stands that a till has on its screen. What the till itself has sent of it stands under the key.
create function get_bill_state(p_branch_id uuid, p_idempotency_key text, p_order_id uuid) returns jsonb -- or null
language plpgsql stable security definer set search_path = ''
as $$
begin
  perform access.require((select organization_id from public.branches where id = p_branch_id), 'pos', 'access', p_branch_id);
  return (
    select jsonb_build_object('order_number', order_number, 'is_open', status = 'open' and not is_voided, 'is_sent', exists (
      select from public.pos_order_requests where branch_id = p_branch_id and idempotency_key = p_idempotency_key))
    from public.pos_orders where id = p_order_id and branch_id = p_branch_id);
end
$$;

grant execute on function hold_payment, release_payment, get_bill_state to authenticated;
