-- A row appears after every midnight in Warsaw: tills then ask for the fiscal reports of the day before.
create table midnight_fiscal_signals (
  id uuid primary key default gen_random_uuid(),
  created_at timestamptz not null default now()
);
select access.rules('midnight_fiscal_signals', see => 'signed in');

create table pos_daily_report_confirmations (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  branch_id uuid not null references branches on delete cascade,
  terminal_id uuid references pos_terminals on delete set null,
  report_date date not null,
  confirmed_by uuid references staff.people on delete set null,
  created_at timestamptz not null default now(),
  constraint uq_terminal_report_date unique (terminal_id, report_date)
);
select access.rules('pos_daily_report_confirmations', see => 'access pos in branch',
  add => 'pos_can_access_sales pos in branch signed confirmed_by');

create table pos_order_item_deposits (
  id uuid primary key default access.ordered_id(),
  organization_id uuid not null,
  branch_id uuid not null,
  order_item_id uuid not null references pos_order_items on delete cascade,
  deposit_type_id uuid references pos_deposit_types on delete set null,
  deposit_name text not null,
  quantity numeric(12, 3) not null default 1,
  unit_amount numeric(12, 2) not null default 0,
  total_amount numeric(12, 2) not null default 0
);
select access.inherit('pos_order_item_deposits', 'order_item_id', 'pos_order_items', 'organization_id', 'branch_id');
select access.rules('pos_order_item_deposits', see => 'access pos,daily_reports in branch or bills reports in branch');

-- Tills write here without waiting. order_id has no reference: an order taken offline is not stored yet.
create table printer_logs (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid references organizations on delete cascade,
  branch_id uuid references branches on delete cascade,
  order_id uuid,
  user_id uuid,
  event_type text not null check (event_type in ('print_success', 'print_error', 'ip_rediscovered')),
  error_message text,
  printer_model text,
  printer_ip text,
  receipt_items jsonb,
  payment_method text,
  total_amount numeric(12, 2),
  metadata jsonb,
  created_at timestamptz not null default now()
);
create index on printer_logs (created_at);
select access.rules('printer_logs', see => 'operator',
  add => 'member or (organization_id is null and (select access.me()) is not null)', locked => '{created_at}');
