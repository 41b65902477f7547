create table payment_terminals (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  branch_id uuid not null references branches on delete cascade,
  name text not null,
  provider text not null default 'gptom' check (provider in ('eservice', 'app2app', 'gptom', 'ingenico')),
  connection_type text check (connection_type in ('lan', 'app2app', 'cloud')),
  is_active boolean not null default true,

  terminal_ip text,
  terminal_port integer check (terminal_port between 1 and 65535),
  terminal_model text check (terminal_model in ('pax_a35', 'sunmi_p3', 'other')),
  terminal_tid text,
  terminal_mid text,
  -- the till's number in the terminal's own settlements
  cash_register_id text,

  app2app_brand text check (app2app_brand in ('eservice', 'gptom')),
  app2app_env text check (app2app_env in ('prod', 'dev', 'stage')),
  gptom_tid text,
  gptom_api_key text,
  ingenico_merchant_id text,
  ingenico_terminal_code text,

  tips_enabled boolean not null default false,
  tip_mode text not null default 'terminal' check (tip_mode in ('terminal', 'cashier')),
  cashback_enabled boolean not null default false,
  cashback_max numeric(12, 2),
  created_at timestamptz not null default now(),
  updated_at timestamptz not null default now()
);
select access.keep_secret('payment_terminals', 'gptom_api_key');
select access.rules('payment_terminals', see => 'access pos in branch', write => 'pos_can_access_config pos in branch',
  hidden => '{gptom_api_key}', locked => '{created_at}');

-- Every call of a card terminal, also those that failed. Rows outlive their terminal.
create table payment_transactions (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  branch_id uuid not null references branches on delete cascade,
  payment_terminal_id uuid references payment_terminals on delete set null,
  idempotency_key text not null,
  pos_order_id uuid references pos_orders on delete set null,
  transaction_type text not null default 'CARD' check (transaction_type in ('CARD', 'BLIK_PAYMENT', 'REFUND', 'REVERSAL')),
  channel text,
  -- confirmed, failed and cancelled are final; a payment service has further states and results of its own
  status text not null default 'waiting',
  result text,
  error_message text,

  amount numeric(12, 2) not null check (amount > 0),
  currency text not null default 'PLN',
  tip_amount numeric(12, 2),
  cashback_amount numeric(12, 2),
  total_amount numeric(12, 2),
  dcc_currency text,
  dcc_amount numeric(12, 2),
  dcc_exchange_rate numeric(14, 6),

  terminal_transaction_number text,
  gptom_transaction_id text,
  masked_pan text,
  auth_code text,
  created_by uuid default access.uid() references staff.people on delete set null,
  created_at timestamptz not null default now(),
  updated_at timestamptz not null default now(),
  -- when the server asked the payment service for it, which it does once
  sent_at timestamptz,
  -- where a card held less than this, amount is what it paid
  asked_amount numeric(12, 2),
  -- the payment that a refund gives back, wholly or in part
  refunded_payment_id uuid references payment_transactions on delete set null,
  unique (branch_id, idempotency_key)
);
create function access.take_what_was_paid() returns trigger
language plpgsql set search_path = ''
as $$
begin
  new.asked_amount := new.amount;
  new.amount := new.total_amount;
  return new;
end
$$;
-- A prepaid card may hold less than it was asked for. Without a total it was charged everything.
create trigger take_what_was_paid before insert or update of status on payment_transactions for each row
  when (new.status = 'confirmed' and new.transaction_type in ('CARD', 'BLIK_PAYMENT') and new.asked_amount is null
    and new.total_amount > 0 and new.total_amount < new.amount)
  execute function access.take_what_was_paid();
create index on payment_transactions (branch_id, created_at, id);
create index on payment_transactions (created_at) where status = 'waiting';
create index on payment_transactions (pos_order_id);
create index on payment_transactions (refunded_payment_id) where refunded_payment_id is not null;
-- refunds of which nobody knows yet how they ended
create index on payment_transactions (branch_id, created_at) where result is null;
-- Nobody moves a payment or a refund to another order: what an order may still get back is counted from them.
select access.rules('payment_transactions', see => 'pos_can_access_sales pos in branch or pos_can_access_reports pos in branch
    or pos_can_access_cashier_shifts pos in branch or pos_can_access_cashier_reports pos in branch
    or pos_can_access_config pos in branch');

-- The card terminal that somebody chose last in a branch.
create table pos_user_payment_terminal (
  user_id uuid not null references staff.people on delete cascade,
  organization_id uuid not null references organizations on delete cascade,
  branch_id uuid not null references branches on delete cascade,
  payment_terminal_id uuid not null references payment_terminals on delete cascade,
  updated_at timestamptz not null default now(),
  primary key (user_id, branch_id)
);
select access.rules('pos_user_payment_terminal', see => 'own', write => 'access pos in branch signed user_id');
