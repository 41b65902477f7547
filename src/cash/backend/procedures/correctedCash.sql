-- ── Cash that is corrected ──────────────────────────────────────────────────────────────────────────────────────────

-- When the cashier counted the drawer and left it to the next one.
create function access.counted_at(shift public.pos_cashier_shifts) returns timestamptz
language sql immutable set search_path = ''
as $$ select coalesce(shift.cash_confirmed_at, shift.closed_at) $$;

-- The shift whose cashier counted the same register next.
create function access.next_shift(shift public.pos_cashier_shifts) returns public.pos_cashier_shifts
language sql stable security definer set search_path = ''
as $$
  select * from public.pos_cashier_shifts
  where branch_id = shift.branch_id and cash_register_id = shift.cash_register_id and opened_at > access.counted_at(shift)
  order by opened_at limit 1
$$;

-- Brings a register to what was counted in it, where its movements say otherwise.
create function access.book_correction(
  shift public.pos_cashier_shifts,
  cash numeric,
  what text,
  moment timestamptz,
  movement uuid default null
) returns public.cash_transactions
language sql security definer set search_path = ''
as $$
  insert into public.cash_transactions (cash_register_id, transaction_type, amount, transaction_date, category, description,
      shift_id, related_transaction_id, created_at)
    select shift.cash_register_id, case when cash > 0 then 'receipt' else 'payment' end, abs(cash),
      (moment at time zone 'Europe/Warsaw')::date, 'Zmiana kasjera', what, shift.id, movement, moment
    where shift.cash_register_id is not null and cash <> 0
    returning *
$$;

-- What the register held by its movements when a shift ended that nobody counted.
create function access.left_uncounted(shift public.pos_cashier_shifts) returns numeric
language sql stable security definer set search_path = ''
as $$
  select current_balance - coalesce((
      select sum(access.cash_in(transaction_type, amount)) from public.cash_transactions
      where cash_register_id = register.id and created_at > access.counted_at(shift) and shift_id is distinct from shift.id), 0)
  from public.cash_registers register where id = shift.cash_register_id
$$;

-- What the next cashier found in the register more than it should have held, or less, and no correction has explained.
create function access.unexplained_cash(shift public.pos_cashier_shifts, next uuid) returns numeric
language sql stable security definer set search_path = ''
as $$
  select coalesce(sum(case when transaction_type = 'receipt' then amount else -amount end), 0) from public.cash_transactions
  where shift_id in (shift.id, next) and category = 'Zmiana kasjera' and (
    shift_id = next and description = 'Stan kasy przy otwarciu zmiany'
    or shift_id = shift.id and description = 'Ujęte przy otwarciu następnej zmiany')
$$;

-- Cash that was put into a closed shift's drawer, or taken out of it, into a safe or elsewhere. Where a count comes
-- nearer to right with it, it happened before that count, and explains the difference: at the end of the shift, or when the next
-- cashier opened the register. The register's balance then knows of it already. Otherwise it happens now: out of the drawer
-- of whoever has the register, whose shift expects so much less. What is moved after the shift was counted changes its count.
create function access.move_shift_cash(
  shift public.pos_cashier_shifts,
  cash numeric,
  reason text,
  movement uuid,
  safe uuid default null
) returns void
language plpgsql security definer set search_path = ''
as $$
declare
  received uuid := gen_random_uuid();
  next public.pos_cashier_shifts;
  known timestamptz;
  moment timestamptz;
  kind text := case when cash > 0 then 'receipt' else 'payment' end;
begin
  if (abs(cash) between 0.01 and 10000000) is not true then
    raise exception 'Podaj prawidłową kwotę';
  end if;
  -- whoever opens the register meanwhile waits, and finds it corrected
  perform from public.cash_registers where id in (shift.cash_register_id, safe) order by id for no key update;
  next := access.next_shift(shift);
  if abs(shift.cash_difference - cash) < abs(shift.cash_difference) then
    known := access.counted_at(shift);
  elsif next.id is not null
    and abs(access.unexplained_cash(shift, next.id) - cash) < abs(access.unexplained_cash(shift, next.id))
  then
    known := next.opened_at;
  end if;
  if known is null and shift.closing_cash + cash < 0 then
    raise exception 'Po tej zmianie w kasie zostało tylko % zł.', replace(shift.closing_cash::text, '.', ',');
  end if;
  moment := coalesce(known - least((1 + random()) * interval '1 millisecond',
    (known - access.counted_at(shift)) / nullif(2 * (known > access.counted_at(shift))::integer, 0)), access.instant());

  insert into public.pos_shift_cash_operations (id, organization_id, shift_id, operation_type, amount, reason, created_by,
      created_at)
    values (movement, shift.organization_id, shift.id, case when cash > 0 then 'cash_in' else 'cash_out' end, abs(cash),
      reason, access.uid(), moment);
  insert into public.cash_transactions (id, cash_register_id, transaction_type, amount, transaction_date, category,
      description, notes, shift_id, related_transaction_id, created_at)
    select id, register, type, abs(cash), (moment at time zone 'Europe/Warsaw')::date,
      case when safe is null then 'Korekta zmiany' else 'Odprowadzenie do sejfu' end,
      coalesce(prefix || (select name from public.cash_registers where id = other), reason, 'Korekta zmiany'),
      case when safe is not null then reason end, shift_id, related, moment
    from (values
      (movement, shift.cash_register_id, kind, 'Do: ', safe, shift.id, case when safe is not null then received end),
      (received, safe, 'receipt', 'Z: ', shift.cash_register_id, null, movement)
    ) half (id, register, type, prefix, other, shift_id, related)
    where register is not null;
  if known is not null then
    perform access.book_correction(shift, -cash, case when known = next.opened_at then 'Ujęte przy otwarciu następnej zmiany'
      else 'Ujęte przy liczeniu kasy' end, moment + interval '1 microsecond', movement);
  end if;
  if moment > access.counted_at(shift) then
    perform access.correct_count(shift, shift.closing_cash + cash);
  end if;
  perform access.compare_reports(shift.cash_register_id, day, day) from access.working_day(moment, shift.branch_id) day;
end
$$;

create function access.correct_count(shift public.pos_cashier_shifts, counted numeric) returns void
language sql security definer set search_path = ''
as $$
  update public.pos_cashier_shifts set closing_cash = counted where id = shift.id;
  select access.log_correction(shift.id, 'closing_cash', shift.closing_cash::text, counted::text);
$$;

-- Corrects what a cashier counted when he opened his shift. What was counted in the register afterwards stays.
create function access.correct_opening(shift public.pos_cashier_shifts, counted numeric) returns void
language plpgsql security definer set search_path = ''
as $$
begin
  if counted <> shift.opening_cash then
    update public.pos_cashier_shifts set opening_cash = counted where id = shift.id;
    perform access.log_correction(shift.id, 'opening_cash', shift.opening_cash::text, counted::text);
    perform access.keep_later_counts(access.book_correction(shift, counted - shift.opening_cash,
      'Stan kasy przy otwarciu zmiany', shift.opened_at));
    if shift.status <> 'open' then
      perform access.settle_corrected(shift);
    end if;
  end if;
end
$$;

-- Takes movements of a shift out of the registers. Where somebody has counted the drawer since, that count holds.
create function access.remove_shift_movements(shift public.pos_cashier_shifts, removed uuid[]) returns void
language plpgsql security definer set search_path = ''
as $$
declare
  gone public.cash_transactions[];
begin
  perform from public.cash_registers
    where id = shift.cash_register_id or id in (
      select cash_register_id from public.cash_transactions where id = any (removed) or related_transaction_id = any (removed))
    order by id for no key update;
  gone := array(
    select access.taken_back(movement, greatest(created_at, access.counted_at(shift))) from public.cash_transactions movement
    where cash_register_id = shift.cash_register_id and (id = any (removed) or related_transaction_id = any (removed)));
  delete from public.cash_transactions where id = any (removed) or related_transaction_id = any (removed);
  perform access.keep_later_counts(variadic gone);
end
$$;

-- Whether a movement, or its other half, stands in the settlement of a shift as well.
create function access.is_of_shift(movement uuid, other_half uuid) returns boolean
language sql stable security definer set search_path = ''
as $$
  select exists (
    select from public.cash_transactions booked join public.pos_cashier_shifts shift on shift.id = booked.shift_id
    where booked.id in (movement, other_half)
      and (shift.status <> 'open' or shift.cash_confirmed_at is not null or booked.category = 'Zmiana kasjera'))
$$;

-- There it is corrected, and not in the register alone.
create function access.keep_shift_movement() returns trigger
language plpgsql security definer set search_path = ''
as $$
begin
  if access.is_of_shift(old.id, old.related_transaction_id) then
    raise exception 'Ten ruch należy do zmiany kasjera. Popraw go w rozliczeniu zmiany.';
  end if;
  return case tg_op when 'DELETE' then old else new end;
end
$$;
create trigger keep_of_shift before delete on cash_transactions for each row
  when (current_user = 'authenticated' and (old.shift_id is not null or old.related_transaction_id is not null))
  execute function access.keep_shift_movement();
create trigger keep_as_settled before update on cash_transactions for each row
  when (current_user = 'authenticated' and (old.shift_id is not null or old.related_transaction_id is not null)
    and (old.cash_register_id, old.transaction_type, old.amount, old.transaction_date)
      is distinct from (new.cash_register_id, new.transaction_type, new.amount, new.transaction_date))
  execute function access.keep_shift_movement();
