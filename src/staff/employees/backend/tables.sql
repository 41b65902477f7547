create table contract_hourly_rates (
  id uuid primary key default gen_random_uuid(),
  contract_id uuid references employee_contracts,
  organization_id uuid not null references organizations,
  rate_name text,
  hourly_rate numeric,
  is_active boolean default true
);
select access.rules('contract_hourly_rates');

create table employee_branches (
  id uuid primary key default gen_random_uuid(),
  user_id uuid references profiles,
  branch_id uuid references branches,
  organization_id uuid not null references organizations,
  unique (user_id, branch_id)
);
select access.rules('employee_branches');

create table employee_contracts (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations,
  user_id uuid references profiles,
  contract_type text check (contract_type in ('umowa_o_prace', 'umowa_zlecenie', 'umowa_o_dzielo', 'inne')),
  start_date date,
  end_date date,
  position text,
  department text,
  payment_type text check (payment_type in ('monthly', 'hourly')),
  salary_amount numeric,
  additional_info text,
  created_by uuid references profiles,
  is_current boolean
);
select access.rules('employee_contracts');

create table employee_documents (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations,
  user_id uuid references profiles,
  uploaded_by uuid references profiles,
  file_name text,
  file_path text,
  file_size integer,
  mime_type text,
  display_name text,
  created_at timestamptz default now()
);
select access.rules('employee_documents');

create table employee_sanepid_documents (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations,
  user_id uuid references profiles,
  uploaded_by uuid references profiles,
  file_name text,
  file_path text,
  file_size integer,
  mime_type text,
  display_name text,
  created_at timestamptz default now()
);
select access.rules('employee_sanepid_documents');

create table employee_sanepid_info (
  id uuid primary key default gen_random_uuid(),
  user_id uuid references profiles,
  organization_id uuid not null references organizations,
  is_required boolean default false,
  has_certificate text default 'nie' check (has_certificate in ('tak', 'nie', 'w_trakcie')),
  certificate_from_date date,
  certificate_to_date date,
  in_progress_until_date date,
  unique (user_id, organization_id)
);
select access.rules('employee_sanepid_info');

create table employee_zus_documents (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations,
  user_id uuid references profiles,
  uploaded_by uuid references profiles,
  file_name text,
  file_path text,
  file_size integer,
  mime_type text,
  display_name text,
  created_at timestamptz default now()
);
select access.rules('employee_zus_documents');

create table employee_zus_info (
  id uuid primary key default gen_random_uuid(),
  user_id uuid references profiles,
  organization_id uuid not null references organizations,
  zus_status text default 'nie_student' check (zus_status in ('pelny_zus', 'student', 'bez_zus', 'nie_student', 'nie_student_nie_pracuje', 'inna_praca', 'dzialalnosc')),
  student_until_date date,
  tax_office text,
  unique (user_id, organization_id)
);
select access.rules('employee_zus_info');

create table profiles (
  id uuid primary key default gen_random_uuid() references profiles,
  organization_id uuid not null references organizations,
  is_pos_terminal boolean default false,
  preferred_language text check (preferred_language in ('pl', 'en', 'uk')),
  employment_status text default 'active' check (employment_status in ('active', 'inactive')),
  require_device_code_for_login boolean default false,
  require_nfc_for_login boolean default false,
  full_name text,
  email text,
  created_at timestamptz not null default now(),
  first_name text,
  last_name text,
  phone text,
  avatar_url text,
  address_street text,
  address_postal_code text,
  address_city text,
  address_state text,
  address_country text default 'PL',
  address_voivodeship text,
  address_county text,
  address_municipality text,
  citizenship text default 'PL',
  id_document_type text check (id_document_type in ('dowod_osobisty', 'paszport', 'karta_pobytu', 'inne')),
  id_number text,
  birth_date date,
  pesel text,
  position text,
  department text,
  hire_date date,
  contract_end_date date,
  contract_type text,
  payment_type text,
  salary_amount numeric,
  additional_employment_info text,
  bank_account_number text,
  require_location_for_nfc boolean default false,
  termination_date date,
  require_location_for_login boolean
);
select access.rules('profiles');
