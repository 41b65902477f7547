create table contract_attachments (
  id uuid primary key default gen_random_uuid(),
  contract_id uuid,
  organization_id uuid not null references organizations,
  file_name text,
  file_path text,
  file_size integer,
  mime_type text,
  display_name text,
  uploaded_by uuid references profiles,
  created_at timestamptz default now()
);
select access.rules('contract_attachments');

create table contract_reminders (
  id uuid primary key default gen_random_uuid(),
  contract_id uuid references contracts,
  organization_id uuid not null references organizations,
  reminder_date date,
  reminder_type text default 'renewal' check (reminder_type in ('renewal', 'expiration', 'payment', 'other')),
  description text,
  is_active boolean default true,
  created_by uuid
);
select access.rules('contract_reminders');

create table contractors (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations,
  nip text,
  company_name text,
  email text,
  address text,
  city text,
  postal_code text,
  regon text,
  country_type text check (country_type in ('krajowy', 'zagraniczny')),
  delivery_addresses jsonb,
  phone text,
  category text check (category in ('dostawca', 'odbiorca', 'inny')),
  notes text,
  bank_account_number text
);
select access.rules('contractors');

create table contracts (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations,
  created_by uuid references profiles,
  branch_id uuid references branches,
  contract_type text check (contract_type in ('energy', 'water', 'gas', 'internet', 'phone', 'rent', 'lease', 'insurance', 'other')),
  provider text,
  contract_number text,
  start_date date,
  end_date date,
  monthly_cost numeric,
  notes text,
  updated_by uuid,
  created_at timestamptz default now(),
  updated_at timestamptz not null default now()
);
select access.rules('contracts');

create table expense_attachments (
  id uuid primary key default gen_random_uuid(),
  file_name text,
  file_path text,
  file_size integer,
  mime_type text,
  display_name text,
  expense_id uuid references expenses,
  organization_id uuid not null references organizations,
  uploaded_by uuid,
  created_at timestamptz default now()
);
select access.rules('expense_attachments');

create table expense_branch_splits (
  id uuid primary key default gen_random_uuid(),
  expense_id uuid references expenses,
  branch_id uuid references branches,
  amount_gross numeric,
  amount_net numeric,
  amount_vat numeric,
  percentage numeric,
  attributed_month date,
  category_id uuid references expense_categories
);
select access.rules('expense_branch_splits');

create table expense_items (
  id uuid primary key default gen_random_uuid(),
  expense_id uuid references expenses,
  organization_id uuid not null references organizations,
  description text,
  amount_net numeric,
  vat_rate numeric,
  amount_vat numeric,
  amount_gross numeric,
  created_at timestamptz default now()
);
select access.rules('expense_items');

create table expenses (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations,
  created_by uuid references profiles,
  contractor_id uuid references contractors,
  invoice_number text,
  expense_date date,
  amount_gross numeric,
  notes text,
  linked_ksef_invoice_id uuid references ksef_invoices,
  branch_id uuid references branches,
  is_split boolean,
  category_id uuid references expense_categories,
  expense_type text check (expense_type in ('faktura', 'korekta', 'paragon', 'inny')),
  payment_status text check (payment_status in ('tak_przelew', 'tak_gotowka', 'tak_kompensata', 'nie_oplacone', 'nie_wiem')),
  payment_method text check (payment_method in ('przelew', 'gotowka', 'kompensata')),
  cash_register_id uuid references cash_registers,
  payment_due_date date,
  payment_date date,
  vehicle_id uuid references vehicles,
  is_temporary_vehicle boolean,
  temporary_vehicle_plate text,
  expense_vehicle_type text check (expense_vehicle_type in ('paliwo', 'naprawa', 'ubezpieczenie', 'przeglad', 'rata', 'myjnia', 'parking', 'oplaty_drogowe', 'mandaty', 'opony', 'czesci', 'holowanie', 'wynajem', 'inne')),
  amount_net numeric,
  amount_vat numeric,
  is_verified boolean default false,
  created_at timestamptz default now(),
  updated_by uuid,
  updated_at timestamptz not null default now(),
  description text
);
select access.rules('expenses');

create table ksef_contractor_mappings (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations,
  ksef_credential_id uuid references ksef_credentials,
  contractor_nip text,
  contractor_name text,
  default_branch_id uuid references branches,
  default_category_id uuid references expense_categories,
  is_active boolean default true,
  default_payment_status text check (default_payment_status in ('tak_przelew', 'tak_gotowka', 'tak_kompensata', 'nie_oplacone', 'nie_wiem')),
  default_payment_method text check (default_payment_method in ('gotowka', 'przelew', 'kompensata', 'karta')),
  default_branch_splits jsonb,
  recipient_nip text,
  recipient_identifier text,
  created_at timestamptz default now(),
  updated_at timestamptz not null default now(),
  unique (ksef_credential_id, contractor_nip)
);
select access.rules('ksef_contractor_mappings');
