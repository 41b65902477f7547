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
  update public.cash_registers set is_uncounted = false where id = shift.cash_register_id and is_uncounted;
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
  perform access.require_open_branch(p_branch_id);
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

-- Registers whose last shift a manager has closed without a count, or deleted: what is in them is not their balance.
create function get_uncounted_registers(p_branch_id uuid) returns table (cash_register_id uuid)
language plpgsql stable security definer set search_path = ''
as $$
begin
  perform access.require_shift_cashier(p_branch_id);
  return query
    select register.id from public.cash_registers register
    where register.branch_id = p_branch_id and (register.is_uncounted or (
      select shift.status <> 'open' and shift.closing_cash is null from public.pos_cashier_shifts shift
      where shift.cash_register_id = register.id order by shift.opened_at desc limit 1));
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
    select shift.id as shift_id, shift.user_id, coalesce(nullif(trim(profile.full_name), ''), profile.email, ''),
      shift.opened_at,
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

grant execute on function open_cashier_shift, get_uncounted_registers, get_blocking_shift_info, confirm_shift_cash, close_cashier_shift,
  force_close_abandoned_shift, get_shift_live_stats to authenticated;
