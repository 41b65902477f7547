-- ── What a shift took ───────────────────────────────────────────────────────────────────────────────────────────────

create function access.payment_kind(branch uuid, method text) returns text
language plpgsql stable security definer set search_path = ''
as $$
begin
  return coalesce((
      select case when is_delivery_platform then 'delivery' when is_cash_based then 'cash' when requires_terminal then 'card' end
      from public.pos_payment_methods where branch_id = branch and code = method
    ), case when method in ('cash', 'card', 'transfer') then method else 'other' end);
end
$$;

-- A sale adds to what its shift has taken; one that is paid in parts is one order.
create function access.count_takings() returns trigger
language plpgsql security definer set search_path = ''
as $$
declare
  paid text := access.payment_kind(new.branch_id, new.payment_method);
  before text[] := array(
    select access.payment_kind(branch_id, payment_method) from public.pos_order_payments
    where order_id = new.order_id and shift_id = new.shift_id and id < new.id);
begin
  insert into public.pos_shift_takings as known (shift_id, kind, amount, orders_count)
    values (new.shift_id, paid, new.amount, (paid <> all (before))::integer),
      (new.shift_id, 'all', new.amount, (before = '{}')::integer)
    on conflict (shift_id, kind) do update
      set amount = known.amount + excluded.amount, orders_count = known.orders_count + excluded.orders_count;
  return null;
end
$$;
create trigger count_takings after insert on pos_order_payments for each row when (new.shift_id is not null)
  execute function access.count_takings();

-- Counts them anew, after a payment was booked otherwise.
create function access.recount_takings(variadic shifts uuid[]) returns void
language sql security definer set search_path = ''
as $$
  delete from public.pos_shift_takings where shift_id = any (shifts);
  insert into public.pos_shift_takings (shift_id, kind, amount, orders_count)
    select shift_id, coalesce(kind, 'all'), sum(amount), count(distinct order_id)
    from (
      select shift_id, order_id, amount, access.payment_kind(branch_id, payment_method) as kind
      from public.pos_order_payments where shift_id = any (shifts)
    ) paid
    group by grouping sets ((shift_id, kind), (shift_id));
$$;

-- What a voided order gives back, and which shift does: the one that took it, or once that is closed, the one of whoever
-- voids the order, out of whose drawer the guest is paid. Without such a shift nobody is paid at the till, and the void
-- corrects the day of the sale. So do platforms and transfers.
create function access.voided_payments(undone public.pos_orders)
returns table (shift_id uuid, taken_by uuid, kind text, amount numeric)
language sql stable security definer set search_path = ''
as $$
  select coalesce((
      select payer.id from public.pos_cashier_shifts payer
      where paid.kind in ('cash', 'card') and seller.closed_at <= undone.voided_at
        and payer.branch_id = undone.branch_id and payer.user_id = undone.voided_by
        and payer.opened_at <= undone.voided_at and undone.voided_at < coalesce(payer.closed_at, 'infinity')
      limit 1
    ), seller.id), seller.id, paid.kind, paid.amount
  from (
    select payment.shift_id, payment.amount, access.payment_kind(payment.branch_id, payment_method) as kind
    from public.pos_order_payments payment where order_id = undone.id
  ) paid
  join public.pos_cashier_shifts seller on seller.id = paid.shift_id
$$;

-- The figures of a shift: as they stand now, or as they stood when it closed. Whatever else moves in its register while the
-- shift has it counts as paid in or out there, and so does the cash that its cashier brings. Once the cash is confirmed, the
-- register serves the next shift.
create function access.shift_figures(shift public.pos_cashier_shifts) returns jsonb
language sql stable security definer set search_path = ''
as $$
  select to_jsonb(sales) || to_jsonb(drawer) || jsonb_build_object(
    'direct_register_in', register.paid_in + drawer.cash_in, 'direct_register_out', register.paid_out)
  from (
    select coalesce(sum(orders) filter (where kind = 'all'), 0) as orders_count,
      coalesce(sum(taken) filter (where kind = 'all'), 0) as total_sales,
      coalesce(sum(taken) filter (where kind = 'cash'), 0) as cash_sales,
      coalesce(sum(taken) filter (where kind = 'card'), 0) as card_sales,
      coalesce(sum(taken) filter (where kind = 'delivery'), 0) as delivery_sales,
      coalesce(sum(taken) filter (where kind = 'transfer'), 0) as transfer_sales,
      coalesce(sum(taken) filter (where kind = 'other'), 0) as other_sales,
      coalesce(sum(orders) filter (where kind = 'cash'), 0) as cash_orders_count,
      coalesce(sum(orders) filter (where kind = 'card'), 0) as card_orders_count,
      coalesce(sum(orders) filter (where kind = 'delivery'), 0) as delivery_orders_count,
      coalesce(sum(orders) filter (where kind = 'transfer'), 0) as transfer_orders_count,
      coalesce(sum(voided_orders) filter (where kind = 'all'), 0) as voided_count,
      coalesce(sum(voided) filter (where kind = 'all'), 0) as voided_amount,
      coalesce(sum(voided) filter (where kind = 'cash'), 0) as voided_cash,
      coalesce(sum(voided) filter (where kind = 'card'), 0) as voided_card,
      coalesce(sum(voided) filter (where kind = 'delivery'), 0) as voided_delivery,
      coalesce(sum(voided) filter (where kind = 'transfer'), 0) as voided_transfer
    from (
      select kind, amount as taken, orders_count as orders, 0 as voided, 0 as voided_orders
      from public.pos_shift_takings where shift_id = shift.id
      union all
      select coalesce(kind, 'all'), -sum(amount), -count(distinct undone.id) filter (where taken_by = shift.id), sum(amount),
        count(distinct undone.id)
      from public.pos_orders undone, access.voided_payments(undone) returned
      where undone.branch_id = shift.branch_id and is_voided and voided_at >= shift.opened_at
        and (voided_at < coalesce(shift.closed_at, 'infinity') or exists (
          select from public.pos_order_payments where order_id = undone.id and shift_id = shift.id))
        and returned.shift_id = shift.id
      group by grouping sets ((kind), ())
      union all
      select coalesce(kind, 'all'), 0, count(*) filter (where not is_voided), 0, count(*) filter (where is_voided)
      from (
        select is_voided, access.payment_kind(branch_id, payment_method) as kind from public.pos_orders free
        where shift_id = shift.id and total_amount = 0 and status in ('completed', 'paid')
          and not exists (select from public.pos_order_payments where order_id = free.id)
      ) nothing_due
      group by grouping sets ((kind), ())
    ) parts
  ) sales, (
    select coalesce(sum(amount) filter (where operation_type = 'cash_in'), 0) as cash_in,
      coalesce(sum(amount) filter (where operation_type = 'cash_out'), 0) + (
        select coalesce(sum(amount), 0) from public.cash_transactions
        where shift_id = shift.id and category = 'Przelew miedzy kasami' and transaction_type = 'payment') + (
        -- cash that guests were handed for a higher charge to their card
        select coalesce(sum(cashback_amount), 0)
        from public.payment_transactions charge join public.pos_orders sale on sale.id = charge.pos_order_id
        where charge.branch_id = shift.branch_id and charge.created_at >= shift.opened_at
          and charge.created_at < coalesce(shift.closed_at, 'infinity') and charge.status = 'confirmed'
          and transaction_type in ('CARD', 'BLIK_PAYMENT') and cashback_amount > 0 and sale.shift_id = shift.id) as cash_out
    from public.pos_shift_cash_operations where shift_id = shift.id
  ) drawer, (
    select coalesce(sum(amount) filter (where transaction_type in ('receipt', 'income')), 0) as paid_in,
      coalesce(sum(amount) filter (where transaction_type in ('payment', 'expense')), 0) as paid_out
    from public.cash_transactions
    where cash_register_id = shift.cash_register_id and shift_id is distinct from shift.id and daily_report_id is null
      -- what is entered for an earlier day was in the drawer, or out of it, when the shift began
      and transaction_date >= (shift.opened_at at time zone 'Europe/Warsaw')::date and created_at >= shift.opened_at
      and created_at < coalesce(shift.cash_confirmed_at, shift.closed_at, 'infinity')
  ) register
$$;

-- Writes down what a closed shift comes to, beside what its cashier counted and declared: when it closes, and again whenever
-- a sale of it arrives late or is corrected. What somebody has verified stays, and is marked as corrected since. Transfers
-- are compared once a manager has declared them.
create function access.settle_shift(closed uuid) returns void
language plpgsql security definer set search_path = ''
as $$
declare
  shift public.pos_cashier_shifts;
  figures record;
  expected numeric;
begin
  select * into shift from public.pos_cashier_shifts where id = closed for no key update;
  select * into figures from jsonb_to_record(access.shift_figures(shift)) found (
    orders_count integer, total_sales numeric, cash_sales numeric, card_sales numeric, delivery_sales numeric,
    transfer_sales numeric, other_sales numeric, cash_orders_count integer, card_orders_count integer,
    delivery_orders_count integer, transfer_orders_count integer, voided_count integer, voided_amount numeric,
    voided_cash numeric, voided_card numeric, voided_delivery numeric, voided_transfer numeric, cash_out numeric,
    direct_register_in numeric, direct_register_out numeric);
  expected := shift.opening_cash + figures.cash_sales - figures.cash_out + figures.direct_register_in
    - figures.direct_register_out;
  if shift.status = 'verified' then
    update public.pos_cashier_shifts set corrected_at = clock_timestamp()
      where id = closed and (expected_cash, total_sales, pos_card_total, pos_delivery_total, pos_transfer_total)
        is distinct from (
          expected, figures.total_sales, figures.card_sales, figures.delivery_sales, figures.transfer_sales);
    return;
  end if;
  update public.pos_cashier_shifts set
    expected_cash = expected, cash_difference = closing_cash - expected,
    cash_out = figures.cash_out, direct_register_in = figures.direct_register_in,
    direct_register_out = figures.direct_register_out,
    pos_card_total = figures.card_sales, card_difference = terminal_card_amount - figures.card_sales,
    pos_delivery_total = figures.delivery_sales, delivery_difference = declared_delivery_amount - figures.delivery_sales,
    pos_transfer_total = figures.transfer_sales,
    transfer_difference = coalesce(declared_transfer_amount - figures.transfer_sales, 0),
    orders_count = figures.orders_count, total_sales = figures.total_sales, total_cash_sales = figures.cash_sales,
    total_card_sales = figures.card_sales, total_delivery_sales = figures.delivery_sales,
    total_transfer_sales = figures.transfer_sales, total_other_sales = figures.other_sales,
    cash_orders_count = figures.cash_orders_count, card_orders_count = figures.card_orders_count,
    delivery_orders_count = figures.delivery_orders_count, transfer_orders_count = figures.transfer_orders_count,
    voided_count = figures.voided_count, voided_amount = figures.voided_amount, voided_cash_sales = figures.voided_cash,
    voided_card_sales = figures.voided_card, voided_delivery_sales = figures.voided_delivery,
    voided_transfer_sales = figures.voided_transfer
  where id = closed;
end
$$;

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

-- A movement of a register may be corrected or deleted after the drawer was counted. The next count stays what it was, and
-- so do the balances from there on; the shift that had the register is compared with it anew.
create function access.settle_movement() returns trigger
language plpgsql security definer set search_path = ''
as $$
declare
  register uuid;
  cash numeric;
  next record;
begin
  if not exists (
    select from public.branches branch join public.organizations organization on organization.id = branch.organization_id
    where branch.id = old.branch_id and branch.deleted_at is null and organization.deleted_at is null)
  then
    return null;
  end if;
  for register, cash in
    select moved.register, sum(case when type in ('receipt', 'income') then moved.cash else -moved.cash end)
    from (values (old.cash_register_id, old.transaction_type, -old.amount),
      (new.cash_register_id, new.transaction_type, new.amount)) moved (register, type, cash)
    where moved.register is not null group by 1
  loop
    select * into next from (
      select shift, opened_at as moment, 'Stan kasy przy otwarciu zmiany' as what
      from public.pos_cashier_shifts shift where cash_register_id = register
      union all
      select shift, access.counted_at(shift), 'Rozliczenie zmiany'
      from public.pos_cashier_shifts shift where cash_register_id = register and closing_cash is not null
    ) counts where moment > old.created_at order by moment limit 1;
    if found then
      perform access.book_correction(next.shift, -cash, next.what, next.moment);
    end if;
    perform access.settle_shift(id) from public.pos_cashier_shifts shift
      where status <> 'open' and closing_cash is not null and (id = old.shift_id or cash_register_id = register
        and opened_at <= old.created_at and access.counted_at(shift) > old.created_at);
  end loop;
  return null;
end
$$;
create trigger settle_changed after update on cash_transactions for each row
  when (old.daily_report_id is null
    and coalesce(old.category, '') not in ('Zmiana kasjera', 'Korekta zmiany', 'Odprowadzenie do sejfu')
    and (old.cash_register_id, old.transaction_type, old.amount)
      is distinct from (new.cash_register_id, new.transaction_type, new.amount))
  execute function access.settle_movement();
create trigger settle_removed after delete on cash_transactions for each row
  when (old.daily_report_id is null
    and coalesce(old.category, '') not in ('Zmiana kasjera', 'Korekta zmiany', 'Odprowadzenie do sejfu'))
  execute function access.settle_movement();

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

-- ── Opening ─────────────────────────────────────────────────────────────────────────────────────────────────────────

-- Whose shift the caller opens or settles. Whoever sells may do so.
create function access.require_shift_cashier(branch uuid) returns uuid
language plpgsql stable set search_path = ''
as $$
declare
  cashier uuid := access.cashier();
begin
  if not exists (
    select from public.branches
    where id = branch and id = any (access.branches('pos')) and organization_id = any (
      access.orgs_with('pos', 'pos_can_access_sales') || access.orgs_with('pos', 'pos_can_access_cashier_shifts')))
  then
    perform access.refuse('Brak dostępu do zmian kasjerskich w tym lokalu');
  end if;
  if cashier is null then
    raise exception 'Na tej kasie nikt nie jest zalogowany. Podaj PIN kasjera.';
  end if;
  return cashier;
end
$$;

-- A count of the drawer; NaN is a number too.
create function access.require_cash(amount numeric) returns void
language plpgsql immutable set search_path = ''
as $$
begin
  if amount between 0 and 10000000 then
    return;
  end if;
  raise exception 'Stan kasy nie może być ujemny. Przelicz gotówkę i wpisz, ile jej jest.';
end
$$;

-- Brings a register's balance to what was counted in it.
create function access.book_count(shift public.pos_cashier_shifts, counted numeric, what text) returns void
language plpgsql set search_path = ''
as $$
declare
  missing numeric;
begin
  select counted - current_balance into missing from public.cash_registers where id = shift.cash_register_id for update;
  if missing <> 0 then
    insert into public.cash_transactions (cash_register_id, transaction_type, amount, transaction_date, category, description,
        shift_id, created_by)
      values (shift.cash_register_id, case when missing > 0 then 'receipt' else 'payment' end, abs(missing),
        (now() at time zone 'Europe/Warsaw')::date, 'Zmiana kasjera', what, shift.id, shift.user_id);
  end if;
end
$$;

create function access.store_denominations(shift public.pos_cashier_shifts, count_type text, counted jsonb) returns void
language sql set search_path = ''
as $$
  insert into public.pos_shift_denominations (organization_id, shift_id, count_type, denomination, quantity, total_value)
    select shift.organization_id, shift.id, count_type, denomination, quantity, quantity * denomination
    from jsonb_to_recordset(access.as_list(counted)) piece (denomination numeric, quantity integer) where quantity > 0
$$;

-- Work at the branch today, or since last night.
create function access.is_scheduled(worker uuid, branch uuid) returns boolean
language sql stable set search_path = ''
as $$
  select exists (
    select from public.schedules, (select now() at time zone 'Europe/Warsaw' as clock) warsaw
    where user_id = worker and branch_id = branch and schedule_type = 'work' and (date = clock::date
      or date = clock::date - 1 and end_time < start_time and clock::time <= end_time + interval '1 hour'))
$$;

-- p_denominations, here and below: the notes and coins of the count, [{denomination, quantity}].
create function open_cashier_shift(
  p_branch_id uuid,
  p_cash_register_id uuid,
  p_terminal_id uuid,
  p_opening_cash numeric,
  p_notes_open text default null,
  p_denominations jsonb default null
) returns uuid
language plpgsql security definer set search_path = ''
as $$
declare
  cashier uuid := access.require_shift_cashier(p_branch_id);
  shift public.pos_cashier_shifts;
begin
  perform access.require_cash(p_opening_cash);
  if p_cash_register_id is not null then
    -- one opening at a time
    perform from public.cash_registers
      where id = p_cash_register_id and branch_id = p_branch_id and is_active and available_for_pos for update;
    if not found then
      raise exception 'Tej kasy nie można już wybrać. Wybierz inną.';
    end if;
  end if;
  if (select schedule_shift_validation from public.pos_branch_settings where branch_id = p_branch_id) = 'block'
    and not access.is_scheduled(cashier, p_branch_id)
  then
    raise exception 'SCHEDULE_BLOCK';
  end if;
  if exists (
    select from public.pos_cashier_shifts
    where cash_register_id = p_cash_register_id and status = 'open' and cash_confirmed_at is null and user_id <> cashier)
  then
    raise exception 'Kasa jest zajęta';
  end if;
  insert into public.pos_cashier_shifts (organization_id, branch_id, user_id, cash_register_id, terminal_id, opened_at,
      opening_cash, notes_open)
    values ((select organization_id from public.branches where id = p_branch_id), p_branch_id, cashier, p_cash_register_id,
      (select id from public.pos_terminals where id = p_terminal_id and branch_id = p_branch_id), clock_timestamp(),
      p_opening_cash, nullif(trim(p_notes_open), ''))
    returning * into shift;
  perform access.book_count(shift, shift.opening_cash, 'Stan kasy przy otwarciu zmiany');
  perform access.store_denominations(shift, 'opening', p_denominations);
  return shift.id;
end
$$;

-- The shift that keeps a register from being opened.
create function get_blocking_shift_info(p_cash_register_id uuid, p_branch_id uuid)
returns table (shift_id uuid, user_id uuid, user_name text, opened_at timestamptz, orders_count integer, total_sales numeric)
language plpgsql stable security definer set search_path = ''
as $$
begin
  perform access.require_shift_cashier(p_branch_id);
  return query
    select shift.id, shift.user_id, coalesce(nullif(trim(profile.full_name), ''), profile.email, ''), shift.opened_at,
      (figures ->> 'orders_count')::integer, (figures ->> 'total_sales')::numeric
    from public.pos_cashier_shifts shift
    join public.profiles profile on profile.id = shift.user_id,
      lateral access.shift_figures(shift) figures
    where shift.cash_register_id = p_cash_register_id and shift.branch_id = p_branch_id and shift.status = 'open'
      and shift.cash_confirmed_at is null;
end
$$;

-- ── Settling ────────────────────────────────────────────────────────────────────────────────────────────────────────

-- The caller's own open shift, locked; who comes second finds it closed.
create function access.own_shift(wanted uuid) returns public.pos_cashier_shifts
language plpgsql set search_path = ''
as $$
declare
  shift public.pos_cashier_shifts;
begin
  select * into shift from public.pos_cashier_shifts where id = wanted for no key update;
  if shift.id is null or shift.user_id <> access.require_shift_cashier(shift.branch_id) then
    perform access.refuse('To nie jest Twoja zmiana');
  end if;
  return shift;
end
$$;

-- Frees the register for the next cashier, who finds in it what was counted here.
create function confirm_shift_cash(p_shift_id uuid, p_closing_cash numeric, p_denominations jsonb default null) returns void
language plpgsql security definer set search_path = ''
as $$
declare
  shift public.pos_cashier_shifts := access.own_shift(p_shift_id);
begin
  perform access.require_cash(p_closing_cash);
  if shift.status <> 'open' then
    raise exception 'Ta zmiana jest już zamknięta.';
  end if;
  if shift.cash_confirmed_at is not null then
    if shift.closing_cash = p_closing_cash then
      return;
    end if;
    raise exception 'Gotówka tej zmiany jest już zatwierdzona.';
  end if;
  perform access.book_count(shift, p_closing_cash, 'Rozliczenie zmiany');
  perform access.store_denominations(shift, 'closing', p_denominations);
  update public.pos_cashier_shifts set cash_confirmed_at = clock_timestamp(), closing_cash = p_closing_cash
    where id = shift.id;
end
$$;

-- A confirmed count stands, whatever is sent with the close. The same close again, from a till that never heard the answer,
-- is no fault.
create function close_cashier_shift(
  p_shift_id uuid,
  p_closing_cash numeric,
  p_terminal_card_amount numeric,
  p_declared_delivery_amount numeric,
  p_declared_transfer_amount numeric,
  p_delivery_sales jsonb,
  p_notes_close text default null,
  p_denominations jsonb default null
) returns void
language plpgsql security definer set search_path = ''
as $$
declare
  shift public.pos_cashier_shifts := access.own_shift(p_shift_id);
begin
  if shift.status <> 'open' then
    if (shift.terminal_card_amount, shift.declared_delivery_amount, coalesce(shift.declared_transfer_amount, 0))
        = (p_terminal_card_amount, p_declared_delivery_amount, p_declared_transfer_amount)
      and (shift.cash_confirmed_at < shift.closed_at or shift.closing_cash = p_closing_cash)
    then
      return;
    end if;
    raise exception 'Ta zmiana jest już zamknięta.';
  end if;
  perform access.require_cash(p_closing_cash);
  if not (p_terminal_card_amount between -10000000 and 10000000 and p_declared_delivery_amount between -10000000 and 10000000
    and p_declared_transfer_amount between -10000000 and 10000000)
  then
    raise exception 'Nieprawidłowa kwota';
  end if;
  if shift.cash_confirmed_at is null then
    perform access.book_count(shift, p_closing_cash, 'Rozliczenie zmiany');
    perform access.store_denominations(shift, 'closing', p_denominations);
  end if;
  update public.pos_cashier_shifts set status = 'closed', closed_at = clock_timestamp(),
      closing_cash = case when cash_confirmed_at is null then p_closing_cash else closing_cash end,
      terminal_card_amount = p_terminal_card_amount, declared_delivery_amount = p_declared_delivery_amount,
      declared_transfer_amount = nullif(p_declared_transfer_amount, 0), delivery_sales = access.as_list(p_delivery_sales),
      notes_close = nullif(trim(p_notes_close), '')
    where id = shift.id;
  perform access.settle_shift(shift.id);
end
$$;

-- Whoever may open a shift here may settle the one that somebody left on the register, by the cash that is in it. Nobody
-- knows what its card terminal and the platforms reported.
create function force_close_abandoned_shift(p_shift_id uuid, p_closing_cash numeric) returns void
language plpgsql security definer set search_path = ''
as $$
declare
  shift public.pos_cashier_shifts;
  cashier uuid;
begin
  select * into shift from public.pos_cashier_shifts where id = p_shift_id for no key update;
  cashier := access.require_shift_cashier(shift.branch_id);
  perform access.require_cash(p_closing_cash);
  if shift.status <> 'open' or shift.cash_confirmed_at is not null then
    return; -- the register is free
  end if;
  if shift.cash_register_id is null then
    perform access.refuse('Ta zmiana nie zajmuje kasy');
  end if;
  perform access.book_count(shift, p_closing_cash, 'Rozliczenie zmiany');
  update public.pos_cashier_shifts set status = 'closed', closed_at = clock_timestamp(), closing_cash = p_closing_cash,
      notes_close = 'Zamknięta przy otwarciu następnej zmiany: ' || (
        select coalesce(nullif(trim(full_name), ''), email, '') from public.profiles where id = cashier)
    where id = shift.id;
  perform access.settle_shift(shift.id);
end
$$;

-- ── Reading ─────────────────────────────────────────────────────────────────────────────────────────────────────────

-- Whoever sees a shift sees its figures.
create function get_shift_live_stats(p_shift_id uuid, p_organization_id uuid) returns jsonb
language plpgsql stable set search_path = ''
as $$
declare
  shift public.pos_cashier_shifts;
begin
  select * into shift from public.pos_cashier_shifts where id = p_shift_id and organization_id = p_organization_id;
  if shift.id is null then
    perform access.refuse();
  end if;
  return access.shift_figures(shift);
end
$$;

grant execute on function open_cashier_shift, get_blocking_shift_info, confirm_shift_cash, close_cashier_shift,
  force_close_abandoned_shift, get_shift_live_stats to authenticated;
