-- ── Corrections of paid orders ──────────────────────────────────────────────────────────────────────────────────────

-- Screens may book a sale under another payment method; the money follows at once, so that shifts, closed ones too, and
-- reports agree with it.
-- A sale paid in parts keeps its methods: nobody could say which part changes.
create function access.correct_payment() returns trigger
language plpgsql security definer set search_path = ''
as $$
declare
  shift public.pos_cashier_shifts;
begin
  if new.status not in ('completed', 'paid') or jsonb_array_length(coalesce(new.payments, '[]')) > 0 then
    raise exception 'Metody płatności tego zamówienia nie można zmienić.';
  end if;
  if not exists (
    select from public.pos_payment_methods where branch_id = new.branch_id and code = new.payment_method and is_active)
  then
    raise exception 'Tej metody płatności nie ma już w lokalu.';
  end if;
  select * into shift from public.pos_cashier_shifts
    where id = (select shift_id from public.pos_order_payments where order_id = new.id) for no key update;
  update public.pos_order_payments set payment_method = new.payment_method where order_id = new.id;
  perform access.recount_takings(shift.id);
  if shift.status <> 'open' then
    perform access.settle_shift(shift.id);
  end if;
  return null;
end
$$;
create function access.note_rebooking() returns trigger
language plpgsql security definer set search_path = ''
as $$
begin
  new.rebooked_at := clock_timestamp();
  new.rebooked_by := coalesce(access.cashier(), access.me());
  new.rebooked_from := old.payment_method;
  return new;
end
$$;
create trigger note_rebooking before update of payment_method on pos_orders for each row
  when (current_user = 'authenticated' and new.payment_method is distinct from old.payment_method)
  execute function access.note_rebooking();

create trigger correct_payment after update of payment_method on pos_orders for each row
  when (current_user = 'authenticated' and new.payment_method is distinct from old.payment_method)
  execute function access.correct_payment();
