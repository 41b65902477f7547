-- ── Money that moves after the count ────────────────────────────────────────────────────────────────────────────────

-- Cash that a cashier takes or gives back after the count is added to it, and to the register, where the next cashier finds
-- it. One who has opened the register since has counted it already.
create function access.add_to_count(counted uuid, cash numeric, moved timestamptz, what text) returns void
language sql security definer set search_path = ''
as $$
  update public.pos_cashier_shifts set closing_cash = closing_cash + cash
    where id = counted and cash <> 0 and status <> 'verified';
  insert into public.cash_transactions (cash_register_id, transaction_type, amount, transaction_date, category, description,
      shift_id, created_by)
    select cash_register_id, case when cash > 0 then 'receipt' else 'payment' end, abs(cash),
      (now() at time zone 'Europe/Warsaw')::date, 'Zmiana kasjera', what, counted, user_id
    from public.pos_cashier_shifts shift
    where id = counted and cash <> 0 and cash_register_id is not null and not exists (
      select from public.pos_cashier_shifts next
      where next.cash_register_id = shift.cash_register_id and next.opened_at > moved);
$$;

-- What a sale leaves to do for its shift, once it is stored.
create function access.settle_sale(shift public.pos_cashier_shifts, parts jsonb, sold timestamptz) returns void
language plpgsql set search_path = ''
as $$
begin
  if shift.cash_confirmed_at <= sold then
    perform access.add_to_count(shift.id, coalesce(sum((part ->> 'amount')::numeric), 0), sold, 'Sprzedaż po policzeniu gotówki')
      from jsonb_array_elements(parts) part where access.payment_kind(shift.branch_id, part ->> 'method') = 'cash';
  end if;
  if shift.status <> 'open' then
    perform access.settle_shift(shift.id);
    perform access.judge_again(settled) from public.pos_cashier_shifts settled where id = shift.id and cash_difference <> 0;
  end if;
end
$$;

-- The same for a void, and for one that is taken back.
create function access.settle_void() returns trigger
language plpgsql security definer set search_path = ''
as $$
declare
  undone public.pos_orders := case when new.is_voided then new else old end;
  shift public.pos_cashier_shifts;
  returned numeric;
begin
  for shift in
    select * from public.pos_cashier_shifts where id in (select shift_id from access.voided_payments(undone))
    order by id for no key update
  loop
    if shift.cash_confirmed_at <= undone.voided_at and undone.voided_at < coalesce(shift.closed_at, 'infinity') then
      select coalesce(sum(amount), 0) into returned from access.voided_payments(undone)
        where shift_id = shift.id and kind = 'cash';
      perform access.add_to_count(shift.id, case when new.is_voided then -returned else returned end, undone.voided_at,
        format(case when new.is_voided then 'Zwrot za zamówienie #%s po policzeniu gotówki'
          else 'Cofnięty zwrot za zamówienie #%s' end, new.order_number));
    end if;
    if shift.status <> 'open' then
      perform access.settle_shift(shift.id);
    end if;
  end loop;
  return null;
end
$$;
create trigger settle_void after update of is_voided on pos_orders for each row
  when (new.is_voided <> old.is_voided) execute function access.settle_void();

-- The shift that a sale's money belongs to: the one that the till names while it was open, else the one that its cashier had
-- by then. A shift that closes meanwhile waits for the sale, or the sale for it. (A shared lock would not do: sales that find
-- the shift closed settle it anew, and would wait for one another.)
create function access.shift_of_sale(branch uuid, named uuid, sold timestamptz) returns public.pos_cashier_shifts
language plpgsql set search_path = ''
as $$
declare
  shift public.pos_cashier_shifts;
begin
  if named is null then
    return null;
  end if;
  select * into shift from public.pos_cashier_shifts where id = named and branch_id = branch and status = 'open'
    for no key update;
  if shift.id is null then
    select found.* into shift
      from public.pos_cashier_shifts ended join public.pos_cashier_shifts found using (branch_id, user_id)
      where ended.id = named and ended.branch_id = branch
        and found.opened_at <= sold and sold < coalesce(found.closed_at, 'infinity')
      order by found.id = named desc limit 1 for no key update of found;
  end if;
  return shift;
end
$$;
