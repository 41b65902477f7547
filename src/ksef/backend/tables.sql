create table ksef_credentials (
  organization_id uuid not null references organizations,
  is_active boolean default true,
  id uuid primary key default gen_random_uuid(),
  nip text,
  name text,
  auth_method text check (auth_method in ('token', 'xades_certificate', 'xades_seal')),
  token text,
  certificate_subject text,
  ksef_environment text check (ksef_environment in ('test', 'prod')),
  is_production boolean,
  auto_sync_enabled boolean,
  auto_sync_interval_hours integer,
  auto_send_enabled boolean,
  auto_create_expenses boolean,
  default_expense_branch_id uuid,
  seller_legal_name text,
  seller_address text,
  seller_city text,
  seller_postal_code text,
  seller_bank_account text,
  seller_bank_name text,
  last_sync_at timestamptz,
  created_at timestamptz default now(),
  certificate_valid_to timestamptz,
  updated_at timestamptz not null default now(),
  unique (organization_id, nip, ksef_environment)
);
alter table ksef_credentials add foreign key (default_expense_branch_id) references branches;
select access.rules('ksef_credentials');

create table ksef_invoices (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations,
  ksef_credential_id uuid references ksef_credentials,
  ksef_reference_number text,
  invoice_number text,
  invoice_type text,
  issue_date date,
  synced_at timestamptz,
  seller_nip text,
  seller_name text,
  buyer_nip text,
  net_amount numeric,
  vat_amount numeric,
  gross_amount numeric,
  raw_xml text,
  processing_status text check (processing_status in ('pending', 'processed', 'linked_to_expense', 'ignored', 'error')),
  linked_expense_id uuid
);
alter table ksef_invoices add foreign key (linked_expense_id) references expenses;
select access.rules('ksef_invoices');

create table ksef_outgoing_invoices (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations,
  ksef_credential_id uuid references ksef_credentials,
  invoice_id uuid references invoices,
  status text check (status in ('pending', 'sent', 'confirmed', 'failed', 'rejected', 'offline')),
  ksef_reference_number text,
  submission_timestamp timestamptz,
  upo_received_at timestamptz,
  error_message text,
  created_at timestamptz default now()
);
select access.rules('ksef_outgoing_invoices');

create table ksef_sync_log (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations,
  ksef_credential_id uuid references ksef_credentials,
  started_at timestamptz,
  sync_direction text,
  status text check (status in ('pending', 'in_progress', 'completed', 'failed')),
  invoices_processed integer,
  invoices_success integer,
  invoices_failed integer,
  invoices_skipped integer,
  error_message text
);
select access.rules('ksef_sync_log');
