-- One company's access to KSeF, in its test or production environment. Readers learn only whether a token or a
-- certificate is stored.
create table ksef_credentials (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  nip text not null,
  name text not null,
  auth_method text not null default 'token' check (auth_method in ('token', 'xades_certificate', 'xades_seal')),
  token text,
  certificate_pem text,
  private_key_pem text,
  private_key_password text,
  certificate_subject text,
  certificate_valid_to timestamptz,
  ksef_environment text not null default 'prod' check (ksef_environment in ('test', 'prod')),
  is_production boolean not null default true,
  is_active boolean not null default true,
  auto_sync_enabled boolean not null default false,
  auto_sync_interval_hours numeric(5, 2) not null default 24 check (auto_sync_interval_hours between 1 and 168),
  auto_send_enabled boolean not null default false,
  auto_create_expenses boolean not null default true,
  default_expense_branch_id uuid,
  seller_legal_name text,
  seller_address text,
  seller_city text,
  seller_postal_code text,
  seller_bank_account text,
  seller_bank_name text,
  last_sync_at timestamptz,
  created_at timestamptz not null default now(),
  updated_at timestamptz not null default now(),
  unique (organization_id, nip, ksef_environment)
);
alter table ksef_credentials add foreign key (default_expense_branch_id) references branches on delete set null;
select access.keep_secret('ksef_credentials', 'token', 'certificate_pem', 'private_key_pem', 'private_key_password');
select access.rules('ksef_credentials', see => 'member', write => 'settings_tabs:ksef settings',
  locked => '{certificate_pem,private_key_pem,private_key_password,certificate_subject,certificate_valid_to,last_sync_at}',
  hidden => '{certificate_pem,private_key_pem,private_key_password}');

create function access.set_ksef_environment() returns trigger
language plpgsql set search_path = ''
as $$
begin
  new.is_production := new.ksef_environment = 'prod';
  return new;
end
$$;
create trigger set_environment before insert or update on ksef_credentials for each row
  execute function access.set_ksef_environment();

-- The age of a token is told from updated_at, so a synchronisation leaves it alone.
create trigger touch before update on ksef_credentials for each row
  when (old.last_sync_at is not distinct from new.last_sync_at) execute function access.touch();

-- Purchase invoices fetched from KSeF. Callers only link them to expenses.
create table ksef_invoices (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  ksef_credential_id uuid references ksef_credentials on delete set null,
  ksef_reference_number text not null,
  invoice_number text,
  invoice_type text,
  issue_date date,
  seller_nip text,
  seller_name text,
  buyer_nip text,
  net_amount numeric(14, 2),
  vat_amount numeric(14, 2),
  gross_amount numeric(14, 2),
  raw_xml text,
  processing_status text not null default 'pending' check (processing_status in ('pending', 'processed', 'linked_to_expense', 'ignored', 'error')),
  linked_expense_id uuid references expenses on delete set null,
  synced_at timestamptz not null default now(),
  unique (organization_id, ksef_reference_number)
);
create index on ksef_invoices (organization_id, issue_date);
select access.rules('ksef_invoices', see => 'access invoices_ksef',
  mark => 'access invoices_ksef', marks => '{linked_expense_id,processing_status}');

-- An invoice whose expense was deleted waits for one again.
create function access.release_ksef_invoice() returns trigger
language plpgsql set search_path = ''
as $$
begin
  new.processing_status := 'pending';
  return new;
end
$$;
create trigger release before update on ksef_invoices for each row
  when (old.linked_expense_id is not null and new.linked_expense_id is null
    and new.processing_status = 'linked_to_expense')
  execute function access.release_ksef_invoice();

-- One submission of a sales invoice.
create table ksef_outgoing_invoices (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  ksef_credential_id uuid references ksef_credentials on delete set null,
  invoice_id uuid not null references invoices on delete cascade,
  status text not null default 'pending' check (status in ('pending', 'sent', 'confirmed', 'failed', 'rejected', 'offline')),
  ksef_reference_number text,
  submission_timestamp timestamptz,
  upo_received_at timestamptz,
  error_message text,
  created_at timestamptz not null default now()
);
create index on ksef_outgoing_invoices (organization_id, created_at);

-- One run of fetching or sending.
create table ksef_sync_log (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  ksef_credential_id uuid references ksef_credentials on delete cascade,
  started_at timestamptz not null default now(),
  finished_at timestamptz,
  sync_direction text not null default 'download',
  status text not null default 'pending' check (status in ('pending', 'in_progress', 'completed', 'failed')),
  invoices_processed integer not null default 0,
  invoices_success integer not null default 0,
  invoices_failed integer not null default 0,
  invoices_skipped integer not null default 0,
  error_message text
);
create index on ksef_sync_log (organization_id, started_at);

select access.rules(log, see => 'access invoices_ksef or settings_tabs:ksef settings')
from unnest('{ksef_outgoing_invoices,ksef_sync_log}'::regclass[]) log;
