-- ── Voided sales ────────────────────────────────────────────────────────────────────────────────────────────────────

-- Who manages the branch's tills and has a PIN: this one, where it is given.
create function access.find_manager(branch uuid, pin text default null) returns uuid
language sql stable security definer set search_path = ''
as $$
  select user_id from access.till_managers(branch)
  where pin is null or pin_hash = access.cashier_pin_hash(organization_id, user_id, pin)
  limit 1
$$;

-- Whether voids and refunds wait for a manager's PIN. While no manager has one, nobody could give it.
create function access.asks_manager(branch uuid) returns boolean
language sql stable security definer set search_path = ''
as $$
  select coalesce((
    select require_manager_pin_for_void and access.find_manager(branch) is not null
    from public.pos_branch_settings where branch_id = branch), false)
$$;

create function asks_manager_pin(p_branch_id uuid) returns boolean
language plpgsql stable security definer set search_path = ''
as $$
begin
  perform access.require((select organization_id from public.branches where id = p_branch_id), 'pos', 'access', p_branch_id);
  return access.asks_manager(p_branch_id);
end
$$;

create function access.refuse_unknown_pin() returns trigger
language plpgsql set search_path = ''
as $$
begin
  if (tg_op = 'INSERT' or not old.require_manager_pin_for_void) and access.find_manager(new.branch_id) is null then
    raise exception 'Żaden menedżer tego lokalu nie ma jeszcze PIN-u. Każdy ustawia go sobie w Ustawieniach, w części Bezpieczeństwo.';
  end if;
  return new;
end
$$;
create trigger manager_has_pin before insert or update of require_manager_pin_for_void on pos_branch_settings for each row
  when (current_user = 'authenticated' and new.require_manager_pin_for_void) execute function access.refuse_unknown_pin();

-- Whether the PIN belongs to somebody who manages the branch's tills. If so, the caller may void one order there within the
-- next minutes.
create function verify_manager_pin(p_branch_id uuid, p_pin text) returns jsonb
language plpgsql security definer set search_path = ''
as $$
declare
  manager uuid;
  refusal text;
begin
  perform access.require(organization_id, 'pos', 'access', id) from public.branches where id = p_branch_id;
  if not found then
    perform access.refuse();
  end if;
  refusal := access.pin_refusal('verify_manager_pin', 5);
  if refusal is not null then
    return jsonb_build_object('ok', false, 'error', refusal);
  end if;
  manager := access.find_manager(p_branch_id, p_pin);
  if manager is null then
    return jsonb_build_object('ok', false);
  end if;
  perform auth.guessed('verify_manager_pin');
  insert into public.pos_void_approvals (user_id, branch_id, approved_by, expires_at)
    values (access.me(), p_branch_id, manager, now() + interval '5 minutes')
    on conflict (user_id, branch_id) do update
      set approved_by = excluded.approved_by, expires_at = excluded.expires_at;
  return jsonb_build_object('ok', true);
end
$$;
comment on function verify_manager_pin is 'guess';

-- A delivery platform's order whose sale was taken back has to be rung up anew. It belongs to that sale again once the void is
-- taken back, unless a till has rung it up meanwhile.
create function access.pass_platform_order() returns trigger
language plpgsql security definer set search_path = ''
as $$
declare
  orders text;
  tied uuid;
  anew integer;
begin
  foreach orders in array
    '{uber_eats_orders,wolt_orders,bolt_food_orders,glovo_orders,pyszne_orders,hubrise_orders}'::text[]
  loop
    if new.is_voided then
      execute format('update public.%I set pos_order_id = null where branch_id = $1 and pos_order_id = $2
        and created_at > $3', orders) using new.branch_id, new.id, new.created_at - interval '14 days';
    elsif orders in (new.source || '_orders', 'hubrise_orders') then
      execute format('update public.%I set pos_order_id = coalesce(pos_order_id, $1) where branch_id = $2 and %I::text = $3
          returning pos_order_id', orders, regexp_replace(orders, '(_eats|_food)?_orders$', '_order_id'))
        into tied using new.id, new.branch_id, new.external_order_id;
      -- another part of the same bill was sold before the void
      select order_number into anew from public.pos_orders where id = tied and id <> new.id and created_at > old.voided_at;
      if found then
        raise exception 'To zamówienie z platformy jest już nabite jako #%.', anew;
      end if;
      exit when tied is not null;
    end if;
  end loop;
  return null;
end
$$;
create trigger pass_platform_order after update of is_voided on pos_orders for each row
  when (new.is_voided <> old.is_voided and new.external_order_id is not null) execute function access.pass_platform_order();

-- Takes a paid order out of the sales; its ingredients go back into stock. Asked again by the same person, it has nothing left
-- to do; anybody else would give the guest his money a second time. Says why not, in words for the cashier. What another till
-- prints now, is not taken back meanwhile; nor is a whole bill because the receipt of one of its parts is missing.
--
-- Of an open bill, as its cashier has seen it, what nobody has paid is voided, and no money goes back.
create function access.void_order(
  voided uuid, reason text, photo text, till text default null, missing_receipt uuid default null,
  seen_open boolean default false
) returns text
language plpgsql security definer set search_path = ''
as $$
declare
  sold public.pos_orders := access.receipt_order(voided);
  unpaid uuid[] := array(select id from public.pos_order_items where order_id = voided and paid_at is null);
  refusal text;
begin
  if sold.is_voided then
    return case when sold.voided_by is distinct from coalesce(access.cashier(), access.me())
      then 'To zamówienie anulował już ktoś inny. Nie oddawaj pieniędzy drugi raz.' end;
  end if;
  if seen_open then
    refusal := coalesce(access.closed_bill(sold), access.payment_conflict(sold, unpaid, false), case when unpaid = '{}' then
      'Gość zapłacił już online. Przyjmij zamówienie, a potem anuluj je w historii i oddaj pieniądze.' end);
    if refusal is not null then
      return refusal;
    end if;
  elsif sold.status not in ('completed', 'paid') then
    return 'Anulować można tylko opłacone zamówienie.';
  end if;
  if exists (
    select from public.pos_order_receipts receipt where order_id = voided and access.is_taken(receipt, till))
  then
    return 'Paragon tego zamówienia drukuje właśnie inna kasa. Spróbuj za chwilę.';
  end if;
  if exists (
    select from public.pos_order_receipts
    where order_id = voided and missing_receipt is not null and id <> missing_receipt and receipt_number is not null)
  then
    return 'Za resztę tego rachunku paragon już wyszedł. Wydrukuj brakujący, a całe zamówienie anuluj w historii.';
  end if;
  if access.asks_manager(sold.branch_id) then
    delete from public.pos_void_approvals
      where user_id = access.me() and branch_id = sold.branch_id and expires_at > now();
    if not found then
      return 'Anulowanie wymaga PIN-u menedżera.';
    end if;
  end if;
  if seen_open and access.has_payment(voided) then
    voided := access.part_from_unpaid(sold);
  end if;
  -- a shift that closes meanwhile knows of it, or had closed before
  perform from public.pos_cashier_shifts
    where id in (select shift_id from public.pos_order_payments where order_id = voided) order by id for no key update;
  update public.pos_orders set is_voided = true, voided_at = clock_timestamp(),
      voided_by = coalesce(access.cashier(), access.me()), void_reason = nullif(reason, ''), void_photo_url = photo
    where id = voided;
  return null;
end
$$;

-- The cash that whoever voids an order of a closed shift gives back out of his own drawer.
create function get_cash_to_return(p_order_id uuid) returns numeric
language plpgsql stable security definer set search_path = ''
as $$
declare
  sold public.pos_orders;
begin
  select * into sold from public.pos_orders where id = p_order_id;
  perform access.require(sold.organization_id, 'pos', 'access', sold.branch_id);
  sold.voided_at := now();
  sold.voided_by := coalesce(access.cashier(), access.me());
  return (
    select coalesce(sum(amount), 0) from access.voided_payments(sold) where kind = 'cash' and shift_id <> taken_by);
end
$$;

grant execute on function verify_manager_pin, asks_manager_pin, get_cash_to_return to authenticated;
