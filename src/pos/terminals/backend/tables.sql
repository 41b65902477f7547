create table payment_terminals (
  id uuid primary key default gen_random_uuid(),
  provider text check (provider in ('eservice', 'app2app', 'gptom', 'ingenico')),
  terminal_ip text,
  terminal_port integer,
  cash_register_id text,
  terminal_tid text,
  app2app_brand text check (app2app_brand in ('eservice', 'gptom')),
  app2app_env text check (app2app_env in ('prod', 'dev', 'stage')),
  tips_enabled boolean,
  tip_mode text check (tip_mode in ('terminal', 'cashier')),
  cashback_enabled boolean,
  cashback_max numeric,
  organization_id uuid not null references organizations,
  branch_id uuid references branches,
  name text,
  is_active boolean,
  connection_type text check (connection_type in ('lan', 'app2app', 'cloud')),
  gptom_tid text,
  gptom_api_key text,
  ingenico_merchant_id text,
  ingenico_terminal_code text,
  terminal_model text check (terminal_model in ('pax_a35', 'sunmi_p3', 'other')),
  terminal_mid text,
  created_at timestamptz not null default now()
);
select access.rules('payment_terminals');

create table payment_transactions (
  id uuid primary key default gen_random_uuid(),
  pos_order_id uuid references pos_orders,
  idempotency_key text,
  branch_id uuid references branches,
  payment_terminal_id uuid references payment_terminals,
  transaction_type text check (transaction_type in ('CARD', 'BLIK_PAYMENT', 'REFUND', 'REVERSAL')),
  amount numeric,
  status text check (status in ('waiting', 'confirmed', 'failed', 'cancelled')),
  result text check (result in ('ACCEPTED', 'DECLINED', 'CANCELLED')),
  channel text,
  terminal_transaction_number text,
  gptom_transaction_id text,
  tip_amount numeric,
  cashback_amount numeric,
  created_at timestamptz not null default now(),
  currency text default 'PLN',
  error_message text,
  masked_pan text,
  auth_code text,
  total_amount numeric,
  dcc_currency text,
  dcc_amount numeric,
  dcc_exchange_rate numeric,
  unique (idempotency_key)
);
select access.rules('payment_transactions');

create table pos_user_payment_terminal (
  id uuid primary key default gen_random_uuid(),
  user_id uuid,
  organization_id uuid not null references organizations,
  branch_id uuid references branches,
  payment_terminal_id uuid references payment_terminals,
  updated_at timestamptz not null default now(),
  unique (user_id, branch_id)
);
select access.rules('pos_user_payment_terminal');
