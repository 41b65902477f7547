-- ── What device terminals did ───────────────────────────────────────────────────────────────────────────────────

-- A till tells what it asks of a terminal in its network or of a payment app beside it, and how that ended. The two may come
-- in either order: "waiting" never undoes an outcome, and nothing undoes money that was taken. An outcome without a result is
-- one that nobody knows yet; the terminal may still say later that the guest has paid.
create function record_lan_terminal_transaction(
  p_idempotency_key text,
  p_payment_terminal_id uuid,
  p_amount numeric,
  p_currency text default 'PLN',
  p_transaction_type text default 'CARD',
  p_status text default 'waiting',
  p_result text default null,
  p_error_message text default null,
  p_masked_pan text default null,
  p_auth_code text default null,
  p_terminal_tx_number text default null,
  p_pos_order_id uuid default null,
  p_channel text default 'lan',
  p_tip_amount numeric default null,
  p_cashback_amount numeric default null,
  p_total_amount numeric default null,
  p_dcc_currency text default null,
  p_dcc_amount numeric default null,
  p_dcc_exchange_rate numeric default null,
  -- the key under which the sale is sent: the order may have come before the word of its payment
  p_origin_reference text default null,
  -- how long ago it was, where the till had no network
  p_seconds_ago numeric default 0
) returns uuid -- or null
language plpgsql security definer set search_path = ''
as $$
#variable_conflict use_column
declare
  terminal public.payment_terminals;
  recorded uuid;
begin
  select * into terminal from public.payment_terminals where id = p_payment_terminal_id;
  if terminal.id is null then
    perform access.refuse();
  end if;
  perform access.require(terminal.organization_id, 'pos', 'access', terminal.branch_id);
  if terminal.provider not in ('eservice', 'app2app') and not exists (
    -- of a refund that is lost on its way to the payment service, only somebody who looks at the terminal knows the end
    select from public.payment_transactions
    where branch_id = terminal.branch_id and idempotency_key = p_idempotency_key
      and transaction_type in ('REFUND', 'REVERSAL') and error_message = 'UNHEARD')
  then
    raise exception 'This terminal''s payments are recorded by the server';
  elsif p_idempotency_key is null or p_status is null or p_status not in ('waiting', 'confirmed', 'failed', 'cancelled') then
    raise exception 'A payment has a key, and is waiting, confirmed, failed or cancelled';
  end if;

  -- a refund begins with its authorisation; one that never began is over when it was given up
  if p_transaction_type not in ('CARD', 'BLIK_PAYMENT') and not exists (
    select from public.payment_transactions where branch_id = terminal.branch_id and idempotency_key = p_idempotency_key)
  then
    if p_status in ('failed', 'cancelled') then
      return null;
    end if;
    perform access.refuse();
  end if;

  insert into public.payment_transactions as known (organization_id, branch_id, payment_terminal_id, idempotency_key,
      pos_order_id, transaction_type, channel, status, result, error_message, amount, currency, tip_amount, cashback_amount,
      total_amount, dcc_currency, dcc_amount, dcc_exchange_rate, terminal_transaction_number, masked_pan, auth_code, created_at)
    values (terminal.organization_id, terminal.branch_id, terminal.id, p_idempotency_key,
      (select id from public.pos_orders where id = p_pos_order_id and branch_id = terminal.branch_id),
      coalesce(p_transaction_type, 'CARD'), case terminal.provider when 'app2app' then 'app2app' else 'lan' end,
      p_status, p_result, p_error_message, p_amount, coalesce(p_currency, 'PLN'), p_tip_amount, p_cashback_amount,
      p_total_amount, p_dcc_currency, p_dcc_amount, p_dcc_exchange_rate, p_terminal_tx_number, p_masked_pan, p_auth_code,
      now() - make_interval(secs => least(greatest(coalesce(p_seconds_ago, 0), 0), 30 * 86400)::float8))
    on conflict (branch_id, idempotency_key) do update set
      status = excluded.status, result = excluded.result, error_message = excluded.error_message,
      pos_order_id = coalesce(known.pos_order_id, excluded.pos_order_id),
      tip_amount = coalesce(excluded.tip_amount, known.tip_amount),
      cashback_amount = coalesce(excluded.cashback_amount, known.cashback_amount),
      total_amount = coalesce(excluded.total_amount, known.total_amount),
      dcc_currency = coalesce(excluded.dcc_currency, known.dcc_currency),
      dcc_amount = coalesce(excluded.dcc_amount, known.dcc_amount),
      dcc_exchange_rate = coalesce(excluded.dcc_exchange_rate, known.dcc_exchange_rate),
      terminal_transaction_number = coalesce(excluded.terminal_transaction_number, known.terminal_transaction_number),
      masked_pan = coalesce(excluded.masked_pan, known.masked_pan),
      auth_code = coalesce(excluded.auth_code, known.auth_code)
    where excluded.status <> 'waiting' and known.status <> 'confirmed'
      and known.payment_terminal_id = excluded.payment_terminal_id
    returning id into recorded;
  update public.payment_transactions paid set pos_order_id = sale.order_id
    from public.pos_order_requests sale
    where paid.branch_id = terminal.branch_id and paid.idempotency_key = p_idempotency_key and paid.pos_order_id is null
      and paid.status = 'confirmed' and sale.branch_id = terminal.branch_id and sale.idempotency_key = p_origin_reference;
  return coalesce(recorded, (
    select id from public.payment_transactions
    where branch_id = terminal.branch_id and idempotency_key = p_idempotency_key));
end
$$;

-- Payments whose till never told how they ended: a payment app that was missing, a till that was switched off. The longest
-- takes a little over three minutes. A terminal that answers later still corrects the row. Refunds wait until somebody knows,
-- since what they may have given back cannot be given twice, and the server asks for its own payments itself.
create function expire_stale_terminal_transactions(p_branch_id uuid) returns void
language plpgsql security definer set search_path = ''
as $$
begin
  perform access.require((select organization_id from public.branches where id = p_branch_id), 'pos', 'access', p_branch_id);
  update public.payment_transactions
    set status = 'failed', error_message = coalesce(error_message, 'EXPIRED')
    where branch_id = p_branch_id and status = 'waiting' and channel in ('lan', 'app2app')
      and transaction_type in ('CARD', 'BLIK_PAYMENT') and created_at < now() - interval '10 minutes';
end
$$;

grant execute on function record_lan_terminal_transaction, expire_stale_terminal_transactions to authenticated;
