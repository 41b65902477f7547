create table midnight_fiscal_signals (
  id uuid primary key default gen_random_uuid()
);
select access.rules('midnight_fiscal_signals');

create table pos_daily_report_confirmations (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations,
  branch_id uuid references branches,
  terminal_id uuid references pos_terminals,
  report_date date,
  confirmed_by uuid,
  unique (terminal_id, report_date)
);
select access.rules('pos_daily_report_confirmations');

create table pos_order_item_deposits (
  deposit_name text,
  quantity numeric,
  unit_amount numeric,
  total_amount numeric,
  id uuid primary key default gen_random_uuid(),
  deposit_type_id uuid
);
select access.rules('pos_order_item_deposits');

create table printer_logs (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations,
  branch_id uuid references branches,
  order_id uuid references pos_orders,
  user_id uuid,
  event_type text check (event_type in ('print_success', 'print_error', 'ip_rediscovered')),
  error_message text,
  printer_model text,
  printer_ip text,
  receipt_items jsonb,
  payment_method text,
  total_amount numeric,
  metadata jsonb
);
select access.rules('printer_logs');
