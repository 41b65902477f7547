create table cash_registers (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations,
  name text,
  branch_id uuid references branches,
  is_active boolean default true,
  initial_balance numeric,
  current_balance numeric,
  available_for_pos boolean default true,
  is_safe boolean default false,
  description text,
  include_in_daily_report boolean default true,
  max_cash_for_report numeric,
  always_show_safe_transfer boolean default false,
  available_for_wages boolean default false,
  created_by uuid references profiles,
  updated_by uuid references profiles,
  created_at timestamptz not null default now(),
  updated_at timestamptz not null default now()
);
select access.rules('cash_registers');

create table cash_transactions (
  id uuid primary key default gen_random_uuid(),
  cash_register_id uuid references cash_registers,
  shift_id uuid references pos_cashier_shifts,
  category text,
  transaction_type text check (transaction_type in ('receipt', 'payment', 'income', 'expense')),
  amount numeric,
  balance_after numeric,
  transaction_date date,
  created_at timestamptz not null default now(),
  description text,
  notes text,
  related_transaction_id uuid references cash_transactions,
  organization_id uuid not null references organizations,
  is_verified boolean default false,
  created_by uuid references profiles,
  updated_by uuid references profiles,
  updated_at timestamptz not null default now(),
  expense_id uuid references expenses,
  timesheet_id uuid references timesheets,
  daily_report_id uuid references daily_reports,
  unique (expense_id),
  unique (timesheet_id)
);
select access.rules('cash_transactions');

create table daily_report_attachments (
  id uuid primary key default gen_random_uuid(),
  daily_report_id uuid references daily_reports,
  organization_id uuid not null references organizations,
  attachment_type text check (attachment_type in ('fiscal_report', 'card_terminal', 'delivery_uber', 'delivery_bolt', 'delivery_wolt', 'delivery_glovo', 'delivery_pyszne', 'delivery_other')),
  file_name text,
  file_path text,
  file_size bigint,
  mime_type text,
  uploaded_by uuid references profiles
);
select access.rules('daily_report_attachments');

create table daily_report_delivery_sales (
  id uuid primary key default gen_random_uuid(),
  daily_report_id uuid references daily_reports,
  organization_id uuid not null references organizations,
  platform text check (platform in ('uber', 'bolt', 'wolt', 'glovo', 'pyszne', 'other')),
  platform_name text,
  amount numeric
);
select access.rules('daily_report_delivery_sales');

create table daily_report_denominations (
  id uuid primary key default gen_random_uuid(),
  daily_report_id uuid references daily_reports,
  organization_id uuid not null references organizations,
  denomination numeric,
  quantity integer,
  total_value numeric
);
select access.rules('daily_report_denominations');

create table daily_report_logs (
  id uuid primary key default gen_random_uuid(),
  daily_report_id uuid references daily_reports,
  changed_by uuid references profiles,
  changes jsonb,
  impact_description text,
  previous_difference numeric,
  new_difference numeric
);
select access.rules('daily_report_logs');

create table daily_reports (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations,
  branch_id uuid references branches,
  report_date date,
  station_id text,
  station_name text,
  cash_register_id uuid references cash_registers,
  fiscal_report_amount numeric,
  cancelled_receipts_count integer,
  cancelled_receipts_amount numeric,
  cancelled_receipts_reason text,
  card_terminal_amount numeric,
  opening_balance numeric,
  counted_cash numeric,
  total_delivery_sales numeric,
  total_cash_deposits numeric,
  total_cash_expenses numeric,
  total_cash_salaries numeric,
  expected_cash numeric,
  cash_difference numeric,
  notes text,
  status text check (status in ('draft', 'submitted', 'approved', 'rejected')),
  pos_sales_amount numeric,
  pos_fiscal_match boolean,
  created_by uuid references profiles,
  updated_by uuid references profiles,
  created_at timestamptz not null default now(),
  updated_at timestamptz not null default now()
);
select access.rules('daily_reports');

create table pos_fiscal_report_confirmations (
  report_date date,
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations,
  branch_id uuid references branches,
  cash_register_id uuid references cash_registers,
  fiscal_amount numeric,
  pos_calculated_amount numeric,
  discrepancy numeric,
  has_discrepancy boolean,
  discrepancy_reason text,
  photo_url text,
  photo_urls text[],
  confirmed_by uuid references profiles,
  confirmed_at timestamptz
);
select access.rules('pos_fiscal_report_confirmations');

create table pos_shift_edit_logs (
  id uuid primary key default gen_random_uuid(),
  shift_id uuid references pos_cashier_shifts,
  field_name text check (field_name in ('closing_cash', 'terminal_card_amount', 'declared_delivery_amount', 'declared_transfer_amount', 'delivery_sales', 'notes_close')),
  old_value text,
  new_value text,
  edited_by uuid references profiles,
  edited_at timestamptz
);
select access.rules('pos_shift_edit_logs');
