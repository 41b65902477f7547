-- ── Money that goes back to a card ──────────────────────────────────────────────────────────────────────────────

-- What is left of a payment, but for the refund under this key.
create function access.left_of_payment(paid public.payment_transactions, refund_key text) returns numeric
language sql stable security definer set search_path = ''
as $$
  select paid.amount - coalesce(sum(amount), 0) from public.payment_transactions
  where refunded_payment_id = paid.id and idempotency_key <> refund_key
    -- one whose outcome nobody knows may have reached the guest
    and not (status in ('failed', 'cancelled') and result is not null)
$$;

-- Allows one refund and counts it from then on, until it is known that the guest got nothing. With an order, whoever sells may
-- give back what it paid by terminal, each payment for itself; without one it takes somebody who sets up the tills, and there is no payment to compare
-- with unless the terminal's number names one. The screens read the words of what is refused.
create function authorize_terminal_refund(
  p_idempotency_key text,
  p_payment_terminal_id uuid,
  p_amount numeric,
  p_transaction_type text,
  p_pos_order_id uuid default null,
  p_manager_pin text default null,
  -- how the terminal calls the payment that a reversal undoes
  p_undone_number text default null,
  -- of an order that several cards paid, the payment that is given back
  p_payment_id uuid default null
) returns jsonb
language plpgsql security definer set search_path = ''
as $$
declare
  terminal public.payment_terminals;
  wanted numeric := round(p_amount, 2);
  paid public.payment_transactions;
  rest numeric;
  refund public.payment_transactions;
  refusal text;
begin
  select * into terminal from public.payment_terminals where id = p_payment_terminal_id;
  if terminal.id is null or not terminal.branch_id = any (access.branches('pos')) or not terminal.organization_id = any (
    case when p_pos_order_id is null then access.orgs_with('pos', 'pos_can_access_config')
      else access.orgs_with('pos', 'pos_can_access_sales') || access.orgs_with('pos', 'pos_can_access_cashier_reports') end)
  then
    perform access.refuse('Access denied');
  end if;
  if coalesce(p_idempotency_key, '') = '' or not coalesce(wanted > 0, false)
    or coalesce(p_transaction_type, '') not in ('REFUND', 'REVERSAL')
  then
    raise exception 'A refund has a key, an amount, and is a refund or a reversal' using errcode = '22023';
  end if;

  if p_pos_order_id is null then
    p_payment_id := null;
  end if;
  -- the terminal gives all of it back, whatever amount it is asked for
  if p_pos_order_id is null and p_transaction_type = 'REVERSAL' then
    select * into paid from public.payment_transactions
      where branch_id = terminal.branch_id and payment_terminal_id = terminal.id
        and terminal_transaction_number = p_undone_number and status = 'confirmed'
        and transaction_type in ('CARD', 'BLIK_PAYMENT') and created_at > now() - interval '2 days'
      order by created_at desc limit 1;
    if wanted not in (paid.amount, coalesce(paid.total_amount, paid.amount)) then
      raise exception 'Transakcja nr % to płatność % zł', p_undone_number,
        replace(to_char(paid.amount, 'FM999999990.00'), '.', ',');
    end if;
    wanted := coalesce(paid.amount, wanted);
    p_pos_order_id := paid.pos_order_id;
    p_payment_id := paid.id;
  end if;

  if p_pos_order_id is not null or p_payment_id is not null then
    -- two refunds of one order at once wait for each other here
    perform from public.payment_transactions
      where (pos_order_id = p_pos_order_id or id = p_payment_id) and branch_id = terminal.branch_id
        and transaction_type in ('CARD', 'BLIK_PAYMENT') and status = 'confirmed'
      order by id for update;
    -- a till that names no payment means the one with this number, or else the latest that can be it
    select payment.* into paid from public.payment_transactions payment
      where branch_id = terminal.branch_id and transaction_type in ('CARD', 'BLIK_PAYMENT') and status = 'confirmed'
        and pos_order_id is not distinct from p_pos_order_id and (id = p_payment_id or p_payment_id is null)
      order by coalesce(p_undone_number in (terminal_transaction_number, gptom_transaction_id), false) desc,
        access.left_of_payment(payment, p_idempotency_key) >= wanted desc, amount = wanted desc, created_at desc, id
      limit 1;
    if paid.id is null then
      raise exception 'Brak zaksiegowanej platnosci';
    end if;
    -- the terminal gives back the whole payment, so no part of it is left for another refund
    if p_transaction_type = 'REVERSAL' and paid.amount <> wanted then
      raise exception 'Anulować można tylko całą płatność';
    end if;
    rest := access.left_of_payment(paid, p_idempotency_key);
    if wanted > rest then
      raise exception 'Kwota zwrotu przekracza to, co można jeszcze zwrócić z tej płatności: % zł',
        replace(to_char(greatest(rest, 0), 'FM999999990.00'), '.', ',');
    end if;
  end if;

  if access.asks_manager(terminal.branch_id) then
    if coalesce(p_manager_pin, '') = '' then
      raise exception 'Manager PIN required';
    end if;
    refusal := access.pin_refusal('authorize_terminal_refund', 8);
    if refusal is not null then
      raise exception '%', refusal;
    elsif access.find_manager(terminal.branch_id, p_manager_pin) is null then
      raise exception 'Invalid manager PIN';
    end if;
    perform auth.guessed('authorize_terminal_refund');
  end if;

  insert into public.payment_transactions (organization_id, branch_id, payment_terminal_id, idempotency_key, pos_order_id,
      transaction_type, channel, amount, created_by, refunded_payment_id)
    values (terminal.organization_id, terminal.branch_id, terminal.id, p_idempotency_key, p_pos_order_id, p_transaction_type,
      case terminal.provider when 'gptom' then 'cloud' when 'app2app' then 'app2app' else 'lan' end, wanted,
      coalesce(access.cashier(), access.me()), paid.id)
    on conflict (branch_id, idempotency_key) do nothing;
  select * into refund from public.payment_transactions
    where branch_id = terminal.branch_id and idempotency_key = p_idempotency_key;
  -- asked again, the same refund is still allowed, and nothing else under its key
  return jsonb_build_object('transaction_id', refund.id, 'ok',
    refund.status = 'waiting' and refund.payment_terminal_id = terminal.id and refund.amount = wanted
      and refund.transaction_type = p_transaction_type and refund.pos_order_id is not distinct from p_pos_order_id
      and refund.refunded_payment_id is not distinct from paid.id);
end
$$;
comment on function authorize_terminal_refund is 'guess';

grant execute on function authorize_terminal_refund to authenticated;
