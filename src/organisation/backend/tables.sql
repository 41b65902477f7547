create table branch_nfc_tags (
  id uuid primary key default gen_random_uuid(),
  branch_id uuid references branches,
  organization_id uuid not null references organizations,
  tag_id text,
  description text,
  created_at timestamptz not null default now()
);
select access.rules('branch_nfc_tags');

create table branch_staffing_requirements (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations,
  branch_id uuid references branches,
  month_year text,
  day_of_week integer,
  position_id uuid references organization_positions,
  substitute_position_ids uuid[],
  start_time time,
  end_time time,
  required_staff_count integer,
  is_24h boolean default false
);
select access.rules('branch_staffing_requirements');

create table branch_work_hours (
  organization_id uuid not null references organizations,
  branch_id uuid references branches,
  day_of_week integer,
  is_open boolean,
  is_24h boolean,
  opening_time time,
  closing_time time,
  id uuid primary key default gen_random_uuid(),
  unique (branch_id, day_of_week)
);
select access.rules('branch_work_hours');

create table branches (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations,
  name text,
  status text default 'active' check (status in ('active', 'inactive')),
  daily_report_stations jsonb,
  display_order integer,
  invoice_prefix text,
  company_legal_name text,
  address_city text,
  latitude double precision,
  longitude double precision,
  location_radius_meters integer default 100,
  require_biometric_for_nfc boolean,
  allow_manual_time_edit boolean,
  logo_url text,
  company_nip text,
  company_address text,
  company_postal_code text,
  company_city text,
  company_bank_account text,
  company_bank_name text,
  invoice_payment_days integer,
  invoice_payment_method text default 'transfer' check (invoice_payment_method in ('transfer', 'cash', 'card')),
  email text,
  phone text,
  ksef_credential_id uuid references ksef_credentials,
  address_street text,
  b2b_auto_receipt boolean default false,
  manager text,
  address_postal_code text,
  address_state text,
  address_country text,
  notes text,
  company_regon text,
  company_krs text,
  created_at timestamptz not null default now(),
  updated_at timestamptz not null default now()
);
select access.rules('branches');

create table employee_field_config (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations,
  field_name text check (field_name in ('phone', 'id_number', 'birth_date', 'pesel', 'address_street', 'address_postal_code', 'address_city', 'address_voivodeship', 'address_county', 'address_municipality', 'address_country', 'employment_status', 'bank_account_number')),
  is_visible boolean,
  is_required boolean,
  unique (organization_id, field_name)
);
select access.rules('employee_field_config');

create table expense_categories (
  id uuid primary key default gen_random_uuid(),
  name text,
  branch_id uuid references branches,
  organization_id uuid not null references organizations,
  is_active boolean default true,
  description text,
  color text,
  created_at timestamptz not null default now()
);
select access.rules('expense_categories');

create table franchise_data_shares (
  id uuid primary key default gen_random_uuid(),
  membership_id uuid references franchise_memberships,
  data_type text check (data_type in ('pos_sales_summary')),
  revoked_at timestamptz
);
select access.rules('franchise_data_shares');

create table franchise_memberships (
  id uuid primary key default gen_random_uuid(),
  network_id uuid references franchise_networks,
  organization_id uuid not null references organizations,
  status text default 'pending' check (status in ('pending', 'active', 'suspended', 'revoked')),
  created_at timestamptz not null default now()
);
select access.rules('franchise_memberships');

create table franchise_networks (
  id uuid primary key default gen_random_uuid(),
  owner_org_id uuid references organizations,
  name text,
  description text,
  created_at timestamptz not null default now()
);
select access.rules('franchise_networks');

create table import_history (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations,
  file_name text,
  import_date timestamptz,
  imported_by uuid references profiles,
  total_rows integer,
  successful_rows integer,
  failed_rows integer,
  import_data jsonb
);
select access.rules('import_history');

create table invoice_patterns (
  id uuid primary key default gen_random_uuid(),
  branch_id uuid references branches,
  organization_id uuid not null references organizations,
  name text,
  pattern text,
  prefix text,
  invoice_type text check (invoice_type in ('VAT', 'KOR', 'ZAL', 'ROZ', 'KOR_ZAL', 'KOR_ROZ', 'PRO')),
  is_default boolean,
  current_number integer default 0,
  reset_yearly boolean,
  reset_monthly boolean,
  created_at timestamptz default now(),
  last_reset_month integer,
  last_reset_year integer
);
select access.rules('invoice_patterns');

create table organization_positions (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations,
  position_name text
);
select access.rules('organization_positions');

create table product_mappings (
  id uuid primary key default gen_random_uuid(),
  source_org_id uuid references organizations,
  source_product_id uuid references inventory_products,
  target_org_id uuid references organizations,
  target_product_id uuid references inventory_products,
  target_branch_id uuid references branches,
  created_by uuid references profiles,
  unique (source_org_id, source_product_id, target_org_id, target_branch_id)
);
select access.rules('product_mappings');

create table registered_devices (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations,
  branch_id uuid references branches,
  device_name text,
  device_token text,
  registered_at timestamptz,
  last_seen_at timestamptz,
  is_active boolean,
  registered_by uuid references profiles
);
select access.rules('registered_devices');
