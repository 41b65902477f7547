-- ── Closed shifts ───────────────────────────────────────────────────────────────────────────────────────────────────
-- Managers review what cashiers settled, and correct it.

-- A closed shift, locked, for a manager of its branch.
create function access.closed_shift(wanted uuid) returns public.pos_cashier_shifts
language plpgsql security definer set search_path = ''
as $$
declare
  shift public.pos_cashier_shifts;
begin
  select * into shift from public.pos_cashier_shifts where id = wanted for no key update;
  perform access.require(shift.organization_id, 'pos', 'pos_cash_scope:all', shift.branch_id);
  if shift.status = 'open' then
    raise exception 'Ta zmiana jest jeszcze otwarta.';
  end if;
  return shift;
end
$$;

create function access.log_correction(shift uuid, field text, before text, after text) returns void
language sql security definer set search_path = ''
as $$
  insert into public.pos_shift_edit_logs (shift_id, field_name, old_value, new_value, edited_by, edited_at)
    select shift, field, before, after, access.uid(), clock_timestamp() where before is distinct from after
$$;

-- After a correction. Whoever verified the shift has not seen it: it waits for that again.
create function access.settle_corrected(shift public.pos_cashier_shifts) returns void
language plpgsql security definer set search_path = ''
as $$
begin
  if shift.status = 'verified' then
    update public.pos_cashier_shifts set status = 'closed', verified_at = null, corrected_at = null where id = shift.id;
    perform access.log_correction(shift.id, 'verified_at',
      to_char(shift.verified_at at time zone 'Europe/Warsaw', 'DD.MM.YYYY HH24:MI'), null);
  end if;
  perform access.settle_shift(shift.id);
end
$$;

-- ── What managers do ────────────────────────────────────────────────────────────────────────────────────────────────

-- What is null stays as it is. With p_next_opening, the next cashier took over what was miscounted here: his opening cash is
-- corrected, too.
create function update_shift_report(
  p_shift_id uuid,
  p_closing_cash numeric default null,
  p_terminal_card_amount numeric default null,
  p_declared_delivery_amount numeric default null,
  p_declared_transfer_amount numeric default null,
  p_notes_close text default null,
  p_delivery_sales jsonb default null,
  p_opening_cash numeric default null,
  p_next_opening boolean default false
) returns void
language plpgsql security definer set search_path = ''
as $$
declare
  shift public.pos_cashier_shifts := access.closed_shift(p_shift_id);
  corrected public.pos_cashier_shifts;
  next public.pos_cashier_shifts := access.next_shift(shift);
begin
  perform access.require_cash(amount) from unnest(array[p_closing_cash, p_opening_cash]) amount where amount is not null;
  if exists (
    select from unnest(array[p_terminal_card_amount, p_declared_delivery_amount, p_declared_transfer_amount]) amount
    where not amount between -10000000 and 10000000)
  then
    raise exception 'Nieprawidłowa kwota';
  end if;
  perform from public.cash_registers where id = shift.cash_register_id for no key update;
  update public.pos_cashier_shifts set
      closing_cash = coalesce(p_closing_cash, closing_cash),
      terminal_card_amount = coalesce(p_terminal_card_amount, terminal_card_amount),
      declared_delivery_amount = coalesce(p_declared_delivery_amount, declared_delivery_amount),
      declared_transfer_amount = coalesce(p_declared_transfer_amount, declared_transfer_amount),
      notes_close = case when p_notes_close is null then notes_close else nullif(trim(p_notes_close), '') end,
      delivery_sales = case when p_delivery_sales is null then delivery_sales else access.as_list(p_delivery_sales) end
    where id = shift.id returning * into corrected;
  perform access.log_correction(shift.id, field, to_jsonb(shift) ->> field, to_jsonb(corrected) ->> field)
    from unnest('{closing_cash,terminal_card_amount,declared_delivery_amount,declared_transfer_amount,delivery_sales,notes_close}'::text[]) field;
  perform access.keep_later_counts(access.book_correction(shift,
    corrected.closing_cash - coalesce(shift.closing_cash, access.left_uncounted(shift)), 'Korekta policzonej gotówki',
    access.counted_at(shift)));
  if p_next_opening and next.opening_cash = shift.closing_cash then
    perform access.correct_opening(next, corrected.closing_cash);
  end if;
  perform access.correct_opening(shift, coalesce(p_opening_cash, shift.opening_cash));
  perform access.settle_corrected(shift);
end
$$;

-- Counts it anew from today's orders, operations and movements; what was counted and declared stays.
create function recalculate_shift_report(p_shift_id uuid) returns void
language plpgsql security definer set search_path = ''
as $$
declare
  shift public.pos_cashier_shifts := access.closed_shift(p_shift_id);
begin
  perform access.recount_takings(shift.id);
  perform access.settle_corrected(shift);
end
$$;

-- Asked twice with the same p_id, here and below, cash moves once.
create function add_shift_cash_operation(
  p_shift_id uuid,
  p_operation_type text,
  p_amount numeric,
  p_reason text default null,
  p_id uuid default gen_random_uuid()
) returns void
language plpgsql security definer set search_path = ''
as $$
declare
  shift public.pos_cashier_shifts := access.closed_shift(p_shift_id);
begin
  if exists (select from public.pos_shift_cash_operations where id = p_id and shift_id = shift.id) then
    return;
  end if;
  if (p_operation_type in ('cash_in', 'cash_out') and p_amount > 0) is not true then
    raise exception 'Podaj prawidłową kwotę';
  end if;
  perform access.move_shift_cash(shift, case p_operation_type when 'cash_in' then p_amount else -p_amount end,
    nullif(trim(p_reason), ''), p_id);
  perform access.log_correction(shift.id, p_operation_type, null, concat_ws(' ', p_amount::numeric(12, 2), trim(p_reason)));
  perform access.settle_corrected(shift);
end
$$;

create function safe_deposit_from_closed_shift(
  p_shift_id uuid,
  p_safe_register_id uuid,
  p_amount numeric,
  p_reason text default null,
  p_id uuid default gen_random_uuid()
) returns void
language plpgsql security definer set search_path = ''
as $$
declare
  shift public.pos_cashier_shifts := access.closed_shift(p_shift_id);
begin
  if exists (select from public.pos_shift_cash_operations where id = p_id and shift_id = shift.id) then
    return;
  end if;
  if shift.cash_register_id is null then
    raise exception 'Ta zmiana nie miała kasy.';
  end if;
  if not exists (
    select from public.cash_registers
    where id = p_safe_register_id and id <> shift.cash_register_id and branch_id = shift.branch_id and is_safe and is_active)
  then
    raise exception 'Wybierz czynny sejf tego lokalu.';
  end if;
  if (p_amount > 0) is not true then
    raise exception 'Podaj prawidłową kwotę';
  end if;
  perform access.move_shift_cash(shift, -p_amount, nullif(trim(p_reason), ''), p_id, p_safe_register_id);
  perform access.log_correction(shift.id, 'cash_out', null, concat_ws(' ', p_amount::numeric(12, 2), trim(p_reason)));
  perform access.settle_corrected(shift);
end
$$;

-- What the cashier has carried to a safe comes back from it.
create function delete_shift_cash_operation(p_operation_id uuid) returns void
language plpgsql security definer set search_path = ''
as $$
declare
  carried public.cash_transactions;
  shift public.pos_cashier_shifts;
  operation public.pos_shift_cash_operations;
  cash numeric;
begin
  select * into carried from public.cash_transactions
    where id = p_operation_id and category = 'Przelew miedzy kasami' and transaction_type = 'payment';
  shift := access.closed_shift(coalesce(carried.shift_id, (
    select shift_id from public.pos_shift_cash_operations where id = p_operation_id)));
  if carried.shift_id is not null then
    delete from public.cash_transactions where id = carried.id;
    perform access.log_correction(shift.id, 'cash_out', concat_ws(' ', carried.amount, carried.description), null);
    perform access.settle_corrected(shift);
    return;
  end if;
  delete from public.pos_shift_cash_operations where id = p_operation_id returning * into operation;
  if operation.id is null then
    return; -- somebody was quicker
  end if;
  cash := case operation.operation_type when 'cash_in' then operation.amount else -operation.amount end;
  perform access.remove_shift_movements(shift, array[operation.id]);
  if operation.created_at > access.counted_at(shift) then
    perform access.correct_count(shift, shift.closing_cash - cash);
  end if;
  perform access.log_correction(shift.id, operation.operation_type, concat_ws(' ', operation.amount, operation.reason), null);
  perform access.settle_corrected(shift);
end
$$;

-- The photos of the terminal's and the platforms' reports, by their keys.
create function update_shift_photos(p_shift_id uuid, p_attachments jsonb) returns void
language plpgsql security definer set search_path = ''
as $$
declare
  shift public.pos_cashier_shifts := access.closed_shift(p_shift_id);
begin
  if exists (
    select from jsonb_each_text(p_attachments) where key !~ '^(terminal|delivery_\w+)$'
      or not starts_with(value, format('cashier-report-attachments/%s/%s/', shift.organization_id, shift.id))
      or value like '%/../%')
  then
    perform access.refuse();
  end if;
  update public.pos_cashier_shifts set attachments = p_attachments where id = shift.id;
  perform access.log_correction(shift.id, 'attachments', shift.attachments::text, p_attachments::text);
end
$$;

-- What a register will show once a shift is deleted; null where somebody has counted it since.
create function get_balance_without_shift(p_shift_id uuid) returns numeric -- or null
language plpgsql stable security definer set search_path = ''
as $$
declare
  shift public.pos_cashier_shifts;
begin
  select * into shift from public.pos_cashier_shifts where id = p_shift_id;
  perform access.require(shift.organization_id, 'pos', 'pos_cash_scope:all', shift.branch_id);
  return (
    select current_balance - coalesce((
        select sum(access.cash_in(transaction_type, amount)) from public.cash_transactions booked
        where booked.shift_id = shift.id and cash_register_id = register.id and not exists (
          select from public.cash_transactions other
          where other.id = booked.related_transaction_id and other.cash_register_id <> booked.cash_register_id)), 0)
    from public.cash_registers register
    where id = shift.cash_register_id and not exists (
      select from access.next_count(register.id, access.counted_at(shift), access.working_day(access.counted_at(shift), branch_id))));
end
$$;

-- A shift that never was: its movements and photos go with it. Its orders stay, and so does what lies in a safe, as a
-- transfer between two registers. Nobody knows then what is in the drawer, until it is counted.
create function delete_shift_report(p_shift_id uuid) returns void
language plpgsql security definer set search_path = ''
as $$
declare
  shift public.pos_cashier_shifts := access.closed_shift(p_shift_id);
begin
  update public.cash_transactions half set shift_id = null, category = 'Przelew miedzy kasami'
    from public.cash_transactions other
    where other.id = half.related_transaction_id and other.cash_register_id <> half.cash_register_id
      and shift.id in (half.shift_id, other.shift_id);
  perform access.remove_shift_movements(shift, array(select id from public.cash_transactions where shift_id = shift.id));
  update public.cash_registers set is_uncounted = true
    where id = shift.cash_register_id and (access.next_shift(shift)).id is null;
  perform files.remove_folder('cashier-report-attachments', format('%s/%s', shift.organization_id, shift.id));
  delete from public.pos_cashier_shifts where id = shift.id;
end
$$;

-- Ends a shift that its cashier forgot to close. Nobody knows what was in the drawer, so nothing is compared or booked.
create function admin_close_shift_empty(p_shift_id uuid, p_reason text default null) returns void
language plpgsql security definer set search_path = ''
as $$
declare
  shift public.pos_cashier_shifts;
begin
  select * into shift from public.pos_cashier_shifts where id = p_shift_id for no key update;
  perform access.require(shift.organization_id, 'pos', 'pos_cash_scope:all', shift.branch_id);
  if shift.status <> 'open' then
    raise exception 'Ta zmiana jest już zamknięta.';
  end if;
  update public.pos_cashier_shifts set status = 'closed', closed_at = clock_timestamp(),
      notes_close = concat_ws(': ', 'Zamknięta bez danych, ' || (
        select coalesce(nullif(trim(full_name), ''), email, '') from public.profiles where id = access.uid()),
        nullif(trim(p_reason), ''))
    where id = shift.id;
end
$$;

-- ── Reading ─────────────────────────────────────────────────────────────────────────────────────────────────────────

-- Whoever sees the shift sees them, also what its cashier has carried to a safe.
create function get_shift_cash_operations(p_shift_id uuid) returns table (
  id uuid,
  operation_type text,
  amount numeric,
  reason text, -- or null
  created_by_name text,
  created_at timestamptz
)
language sql stable set search_path = ''
as $$
  select operation.id, operation_type, amount, reason,
    coalesce(nullif(trim(author.full_name), ''), author.email, '') as created_by_name,
    operation.created_at
  from (
    select id, operation_type, amount, reason, created_by, created_at from public.pos_shift_cash_operations
    where shift_id = p_shift_id
    union all
    select id, 'cash_out', amount, description, created_by, created_at from public.cash_transactions
    where shift_id = p_shift_id and category = 'Przelew miedzy kasami' and transaction_type = 'payment'
  ) operation left join public.profiles author on author.id = operation.created_by
  order by operation.created_at
$$;

-- By the days on which they were opened in Poland, the newest first.
create function get_closed_shifts_for_branch(p_branch_id uuid, p_date_from date, p_date_to date) returns table (
  shift_id uuid,
  shift_user_id uuid,
  shift_status text,
  shift_created_at timestamptz,
  user_name text,
  shift_date date,
  opened_at timestamptz,
  closed_at timestamptz, -- or null
  orders_count integer, -- or null
  total_sales numeric, -- or null
  total_cash_sales numeric, -- or null
  total_card_sales numeric, -- or null
  total_delivery_sales numeric, -- or null
  total_transfer_sales numeric, -- or null
  cash_difference numeric, -- or null
  card_difference numeric, -- or null
  delivery_difference numeric, -- or null
  transfer_difference numeric, -- or null
  expected_cash numeric, -- or null
  closing_cash numeric, -- or null
  verified_at timestamptz, -- or null
  corrected_at timestamptz, -- or null
  voided_count integer, -- or null
  voided_amount numeric, -- or null
  cash_orders_count integer, -- or null
  card_orders_count integer, -- or null
  delivery_orders_count integer, -- or null
  transfer_orders_count integer, -- or null
  attachments jsonb -- or null
)
language plpgsql stable security definer set search_path = ''
as $$
begin
  perform access.require((select organization_id from public.branches where id = p_branch_id), 'pos', 'pos_cash_scope:all',
    p_branch_id);
  return query
    select shift.id as shift_id, shift.user_id as shift_user_id, shift.status as shift_status,
      shift.created_at as shift_created_at,
      coalesce(nullif(trim(cashier.full_name), ''), cashier.email, '') as user_name,
      (shift.opened_at at time zone 'Europe/Warsaw')::date,
      shift.opened_at, shift.closed_at, shift.orders_count, shift.total_sales, shift.total_cash_sales, shift.total_card_sales,
      shift.total_delivery_sales, shift.total_transfer_sales, shift.cash_difference, shift.card_difference,
      shift.delivery_difference, shift.transfer_difference, shift.expected_cash, shift.closing_cash, shift.verified_at,
      shift.corrected_at, shift.voided_count, shift.voided_amount, shift.cash_orders_count, shift.card_orders_count,
      shift.delivery_orders_count, shift.transfer_orders_count, shift.attachments
    from public.pos_cashier_shifts shift left join public.profiles cashier on cashier.id = shift.user_id
    where shift.branch_id = p_branch_id and shift.status <> 'open'
      and shift.opened_at >= p_date_from::timestamp at time zone 'Europe/Warsaw'
      and shift.opened_at < (p_date_to + 1)::timestamp at time zone 'Europe/Warsaw'
    order by shift.opened_at desc;
end
$$;

grant execute on function update_shift_report, recalculate_shift_report, add_shift_cash_operation,
  safe_deposit_from_closed_shift, delete_shift_cash_operation, get_balance_without_shift, update_shift_photos, delete_shift_report,
  admin_close_shift_empty, get_shift_cash_operations, get_closed_shifts_for_branch to authenticated;
