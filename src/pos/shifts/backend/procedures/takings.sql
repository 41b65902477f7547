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
    ), seller.id) as shift_id, seller.id as taken_by, paid.kind, paid.amount
  from (
    select payment.shift_id, payment.amount, access.payment_kind(payment.branch_id, payment_method) as kind
    from public.pos_order_payments payment where order_id = undone.id
  ) paid
  join public.pos_cashier_shifts seller on seller.id = paid.shift_id
$$;

-- The shift whose card terminal moved the money: of those that took the order's payments, the one that had begun by then. What
-- goes back once that is closed, goes out of the shift of whoever gives it.
create function access.shift_of_card(paid public.payment_transactions) returns uuid
language sql stable security definer set search_path = ''
as $$
  select coalesce((
    select payer.id from public.pos_cashier_shifts payer
    where paid.transaction_type in ('REFUND', 'REVERSAL') and seller.closed_at <= paid.created_at
      and payer.branch_id = paid.branch_id and payer.user_id = paid.created_by
      and payer.opened_at <= paid.created_at and paid.created_at < coalesce(payer.closed_at, 'infinity')
    limit 1), seller.id)
  from public.pos_order_payments part join public.pos_cashier_shifts seller on seller.id = part.shift_id
  where part.order_id = paid.pos_order_id
  order by seller.opened_at <= paid.created_at desc, seller.opened_at desc limit 1
$$;

-- What card terminals took beside the sales, and what they gave back: tips, cash that guests were handed for a higher charge,
-- and refunds. A reversal gives back the tip and the cash as well.
create function access.beside_sales(variadic moved public.payment_transactions[])
returns table (tips numeric, cashback numeric, refunds numeric)
language plpgsql stable security definer set search_path = ''
as $$
#variable_conflict use_column
begin
  return query
    select coalesce(sum(sign * coalesce(total_amount - amount - coalesce(cashback_amount, 0), tip_amount)), 0) as tips,
      coalesce(sum(sign * cashback_amount), 0) as cashback,
      (select coalesce(sum(amount), 0) from unnest(moved) where transaction_type in ('REFUND', 'REVERSAL')) as refunds
    from (
      select 1 as sign, amount, total_amount, tip_amount, cashback_amount
      from unnest(moved) where transaction_type in ('CARD', 'BLIK_PAYMENT')
      union all
      select -1, undone.* from unnest(moved) reversal cross join lateral (
        select amount, total_amount, tip_amount, cashback_amount from public.payment_transactions charge
        where pos_order_id = reversal.pos_order_id and status = 'confirmed' and transaction_type in ('CARD', 'BLIK_PAYMENT')
          and amount = reversal.amount
        order by coalesce(id = reversal.refunded_payment_id, false) desc, payment_terminal_id = reversal.payment_terminal_id desc,
          created_at desc limit 1) undone
      where reversal.transaction_type = 'REVERSAL'
    ) charges;
end
$$;

-- The same of one shift. What was voided is no sale any more, and its refund no other money.
create function access.card_extras(shift public.pos_cashier_shifts)
returns table (card_tips numeric, card_cashback numeric, card_refunds numeric)
language plpgsql stable security definer set search_path = ''
as $$
#variable_conflict use_column
begin
  return query
    select tips as card_tips, cashback as card_cashback, refunds - (
      select coalesce(sum(refund.amount), 0)
      from public.pos_orders undone join public.payment_transactions refund on refund.pos_order_id = undone.id
      where undone.branch_id = shift.branch_id and is_voided and voided_at >= shift.opened_at
        and refund.status = 'confirmed' and refund.transaction_type in ('REFUND', 'REVERSAL') and exists (
          select from access.voided_payments(undone) returned where returned.shift_id = shift.id and kind = 'card')) as card_refunds
    from access.beside_sales(variadic array(
      -- most payments are of one shift alone
      select paid from public.payment_transactions paid
      cross join lateral (
        select bool_or(shift_id = shift.id) as is_here, bool_and(shift_id = shift.id) as is_only
        from public.pos_order_payments where order_id = paid.pos_order_id) taken
      where branch_id = shift.branch_id and status = 'confirmed' and pos_order_id is not null
        and created_at >= shift.opened_at - interval '1 hour' and (created_at < coalesce(shift.closed_at, 'infinity') or is_here)
        and (tip_amount > 0 or cashback_amount > 0 or total_amount <> amount or transaction_type in ('REFUND', 'REVERSAL'))
        and case when is_only and transaction_type in ('CARD', 'BLIK_PAYMENT') then true
          else access.shift_of_card(paid) = shift.id end));
end
$$;

-- Whether a cashier has noted the same sum in his shift, and nobody has entered it in the register yet.
create function access.has_noted(shift public.pos_cashier_shifts, cash numeric, entered uuid) returns boolean
language sql stable security definer set search_path = ''
as $$
  select (
      select count(*) from public.pos_shift_cash_operations noted
      where shift_id = shift.id and amount = abs(cash) and (operation_type = 'cash_in') = (cash > 0)
        and not access.is_carried(noted.id)) > (
      select count(*) from access.entered_cash(shift) moved
      where is_in = (cash > 0) and amount = abs(cash) and not is_carried and id is distinct from entered)
$$;

-- Whether what a shift notes has gone to another register.
create function access.is_carried(operation uuid) returns boolean
language sql stable security definer set search_path = ''
as $$
  select exists (select from public.cash_transactions where id = operation and related_transaction_id is not null)
$$;

-- What else moved in a shift's register while the shift had it.
create function access.entered_cash(shift public.pos_cashier_shifts)
returns table (id uuid, is_in boolean, amount numeric, is_carried boolean)
language sql stable security definer set search_path = ''
as $$
  select id, transaction_type in ('receipt', 'income') as is_in, amount,
    related_transaction_id is not null or branch_transfer_id is not null as is_carried
  from public.cash_transactions
  where cash_register_id = shift.cash_register_id and shift_id is distinct from shift.id and daily_report_id is null
    and created_at >= shift.opened_at and created_at < coalesce(shift.cash_confirmed_at, shift.closed_at, 'infinity')
    -- what was entered for an earlier day was in the drawer, or out of it, when the shift began
    and (related_transaction_id is not null or branch_transfer_id is not null
      or transaction_date >= (select access.working_day(shift.opened_at, shift.branch_id)))
$$;

-- The figures of a shift: as they stand now, or as they stood when it closed. What its cashier brings or takes, and whatever
-- else moves in its register while the shift has it, counts as paid in or out there, and once when both have noted it. Once
-- the cash is confirmed, the register serves the next shift.
create function access.shift_figures(shift public.pos_cashier_shifts) returns jsonb
language sql stable security definer set search_path = ''
as $$
  select to_jsonb(sales) || to_jsonb(safe) || to_jsonb(register) || to_jsonb(extras)
    || jsonb_build_object('card_total', card_sales + card_tips + card_cashback - card_refunds)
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
    select (
        select coalesce(sum(amount), 0) from public.pos_shift_cash_operations
        where shift_id = shift.id and operation_type = 'cash_in') as cash_in, (
        select coalesce(sum(amount), 0) from public.pos_shift_cash_operations
        where shift_id = shift.id and access.is_carried(id)) + (
        select coalesce(sum(amount), 0) from public.cash_transactions
        where shift_id = shift.id and category = 'Przelew miedzy kasami' and transaction_type = 'payment') as cash_out
  ) safe, access.card_extras(shift) extras, (
    select coalesce(sum(amount * greatest(entered, noted)) filter (where is_in), 0) as direct_register_in,
      coalesce(sum(amount * greatest(entered, noted)) filter (where not is_in), 0) as direct_register_out
    from (
      select is_in, amount, count(*) filter (where not is_note) as entered, count(*) filter (where is_note) as noted
      from (
        select is_in, amount, case when is_carried then id end as carried, false as is_note from access.entered_cash(shift)
        union all
        select operation_type = 'cash_in', amount, null, true from public.pos_shift_cash_operations
        where shift_id = shift.id and not access.is_carried(id)
      ) moves
      group by is_in, amount, carried
    ) sums
  ) register
$$;

-- What should be in a shift's drawer.
create function access.expected_cash(shift public.pos_cashier_shifts) returns numeric
language sql stable set search_path = ''
as $$
  select shift.opening_cash + cash_sales - card_cashback - cash_out + direct_register_in - direct_register_out
  from jsonb_to_record(access.shift_figures(shift)) figures (
    cash_sales numeric, card_cashback numeric, cash_out numeric, direct_register_in numeric, direct_register_out numeric)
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
    card_total numeric, card_tips numeric, card_cashback numeric, card_refunds numeric,
    direct_register_in numeric, direct_register_out numeric);
  expected := shift.opening_cash + figures.cash_sales - figures.card_cashback - figures.cash_out
    + figures.direct_register_in - figures.direct_register_out;
  if shift.status = 'verified' then
    update public.pos_cashier_shifts set corrected_at = clock_timestamp()
      where id = closed and (expected_cash, total_sales, pos_card_total, pos_delivery_total, pos_transfer_total)
        is distinct from (
          expected, figures.total_sales, figures.card_total, figures.delivery_sales, figures.transfer_sales);
    return;
  end if;
  update public.pos_cashier_shifts set
    expected_cash = expected, cash_difference = closing_cash - expected,
    cash_out = figures.cash_out, direct_register_in = figures.direct_register_in,
    direct_register_out = figures.direct_register_out,
    pos_card_total = figures.card_total, card_difference = terminal_card_amount - figures.card_total,
    card_tips = figures.card_tips, card_cashback = figures.card_cashback, card_refunds = figures.card_refunds,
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

-- What a terminal says only after the shift was closed.
create function access.settle_card() returns trigger
language plpgsql security definer set search_path = ''
as $$
begin
  perform access.settle_shift(id) from public.pos_cashier_shifts where id = access.shift_of_card(new) and status <> 'open';
  return null;
end
$$;
create trigger settle_card after insert or update of status, pos_order_id on payment_transactions for each row
  when (new.status = 'confirmed' and new.pos_order_id is not null
    and (new.transaction_type in ('REFUND', 'REVERSAL') or new.tip_amount > 0 or new.cashback_amount > 0))
  execute function access.settle_card();
