create table pos_cashier_shifts (
  id uuid primary key default gen_random_uuid(),
  branch_id uuid references branches,
  status text check (status in ('open', 'closed', 'verified')),
  organization_id uuid not null references organizations,
  user_id uuid references profiles,
  cash_register_id uuid references cash_registers,
  terminal_id uuid references pos_terminals,
  opened_at timestamptz,
  opening_cash numeric,
  cash_confirmed_at timestamptz,
  closed_at timestamptz,
  closing_cash numeric,
  expected_cash numeric,
  cash_difference numeric,
  terminal_card_amount numeric,
  card_difference numeric,
  declared_delivery_amount numeric,
  delivery_difference numeric,
  delivery_sales jsonb,
  declared_transfer_amount numeric,
  transfer_difference numeric,
  pos_card_total numeric,
  pos_delivery_total numeric,
  pos_transfer_total numeric,
  cash_out numeric,
  direct_register_in numeric,
  direct_register_out numeric,
  notes_close text,
  orders_count integer,
  total_sales numeric,
  total_cash_sales numeric,
  total_card_sales numeric,
  total_delivery_sales numeric,
  total_transfer_sales numeric,
  total_other_sales numeric,
  voided_count integer,
  voided_amount numeric,
  voided_cash_sales numeric,
  voided_card_sales numeric,
  voided_delivery_sales numeric,
  voided_transfer_sales numeric,
  cash_orders_count integer,
  card_orders_count integer,
  delivery_orders_count integer,
  transfer_orders_count integer,
  verified_at timestamptz,
  attachments jsonb,
  created_at timestamptz not null default now()
);
select access.rules('pos_cashier_shifts');

create table pos_shift_cash_operations (
  shift_id uuid references pos_cashier_shifts,
  organization_id uuid not null references organizations,
  operation_type text check (operation_type in ('cash_in', 'cash_out')),
  amount numeric,
  reason text,
  created_by uuid references profiles,
  created_at timestamptz default now(),
  id uuid primary key default gen_random_uuid()
);
select access.rules('pos_shift_cash_operations');

create table pos_shift_denominations (
  id uuid primary key default gen_random_uuid(),
  shift_id uuid references pos_cashier_shifts,
  organization_id uuid not null references organizations,
  count_type text check (count_type in ('opening', 'closing')),
  denomination numeric,
  quantity integer,
  total_value numeric
);
select access.rules('pos_shift_denominations');

create table reprint_requests (
  id uuid primary key default gen_random_uuid(),
  order_id uuid references pos_orders,
  status text,
  requested_by uuid,
  branch_id uuid references branches
);
select access.rules('reprint_requests');
