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
  -- up to here all purchase invoices have come
  fetched_until timestamptz,
  -- of the sample restaurant, whose invoices never leave the server
  is_sample boolean not null default false,
  -- a token lasts for 90 days from here on
  token_stored_at timestamptz,
  -- since when the company's invoices go to this system; older ones were issued without it
  connected_at timestamptz not null default now(),
  unique (organization_id, nip, ksef_environment)
);
alter table ksef_credentials add foreign key (default_expense_branch_id) references branches on delete set null;
select access.keep_secret('ksef_credentials', 'token', 'certificate_pem', 'private_key_pem', 'private_key_password');
select access.rules('ksef_credentials', see => 'member', write => 'settings_tabs:ksef settings',
  locked => '{certificate_pem,private_key_pem,private_key_password,certificate_subject,certificate_valid_to,last_sync_at,
    fetched_until,is_sample,token_stored_at,connected_at}',
  hidden => '{certificate_pem,private_key_pem,private_key_password}');

create function access.set_ksef_environment() returns trigger
language plpgsql set search_path = ''
as $$
begin
  new.is_production := new.ksef_environment = 'prod';
  -- the sample's company that becomes a real one deals with the real system
  new.is_sample := new.is_sample and (tg_op = 'INSERT' or (new.nip, new.auth_method, new.token, new.private_key_pem)
    is not distinct from (old.nip, old.auth_method, old.token, old.private_key_pem));
  new.token_stored_at := case when tg_op = 'UPDATE' and new.token is not distinct from old.token
    then coalesce(old.token_stored_at, old.updated_at) else now() end;
  -- another company, and the other system, have invoices of their own to fetch
  if tg_op = 'UPDATE' and (new.nip, new.ksef_environment) is distinct from (old.nip, old.ksef_environment) then
    new.fetched_until := null;
    new.last_sync_at := null;
    new.connected_at := now();
    new.updated_at := now();
  end if;
  return new;
end
$$;
create trigger set_environment before insert or update on ksef_credentials for each row
  execute function access.set_ksef_environment();

-- A synchronisation is no change of what people entered.
create trigger touch before update on ksef_credentials for each row
  when ((old.last_sync_at, old.fetched_until) is not distinct from (new.last_sync_at, new.fetched_until))
  execute function access.touch();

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
  -- in złoty, whatever the invoice's currency is; none where it does not say its rate
  net_amount numeric(14, 2),
  vat_amount numeric(14, 2),
  gross_amount numeric(14, 2),
  raw_xml text,
  processing_status text not null default 'pending' check (processing_status in ('pending', 'processed', 'linked_to_expense', 'ignored', 'error')),
  linked_expense_id uuid references expenses on delete set null,
  synced_at timestamptz not null default now(),
  currency_code text not null default 'PLN',
  exchange_rate numeric(12, 6),
  gross_in_currency numeric(14, 2),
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

-- One submission of a sales invoice. Its document is kept to the byte as it was sent, and goes out again as it is when the answer
-- was lost.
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
  created_at timestamptz not null default now(),
  xml text,
  upo text,
  session_reference text,
  attempts integer not null default 0,
  -- none: nothing is left to do
  next_attempt_at timestamptz default now(),
  taken_until timestamptz,
  -- the system that it goes to, whatever its integration does later
  ksef_environment text not null default 'prod' check (ksef_environment in ('test', 'prod'))
);
create index on ksef_outgoing_invoices (organization_id, created_at);
create index on ksef_outgoing_invoices (next_attempt_at) where next_attempt_at is not null;
-- whoever presses twice, and whoever presses beside him, sends one invoice
create unique index ksef_outgoing_invoices_once on ksef_outgoing_invoices (invoice_id) where status <> 'rejected';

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

select access.rules('ksef_outgoing_invoices', see => 'access invoices_ksef or settings_tabs:ksef settings',
  hidden => '{xml,upo}');
select access.rules('ksef_sync_log', see => 'access invoices_ksef or settings_tabs:ksef settings');

-- Invoices that were asked for, by a person or by the clock. KSeF packs them; what it packed is taken in step by step,
-- so that a fetch that was cut off goes on where it stopped.
create table ksef_fetches (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  ksef_credential_id uuid not null references ksef_credentials on delete cascade,
  log_id uuid references ksef_sync_log on delete set null,
  -- by the moments at which KSeF stored the invoices; without an end, up to now
  range_from timestamptz not null,
  asked_until timestamptz,
  -- what is left of it begins here
  asked_from timestamptz not null,
  makes_expenses boolean not null,
  is_done boolean not null default false,
  -- what KSeF is packing, and the sealed key to it
  export_reference text,
  export_key text,
  next_attempt_at timestamptz not null default now(),
  taken_until timestamptz,
  expenses_created integer not null default 0,
  -- whoever asked for them has heard what came
  told_at timestamptz,
  -- the company's own invoices, whose documents are kept until somebody imports them
  is_own boolean not null default false,
  created_at timestamptz not null default now()
);
create index on ksef_fetches (ksef_credential_id, created_at);
select access.rules('ksef_fetches');

-- Documents of invoices that the company has issued elsewhere. KSeF gives hundreds together, but few one by one.
create table ksef_own_documents (
  ksef_credential_id uuid not null references ksef_credentials on delete cascade,
  ksef_reference_number text not null,
  xml text not null,
  created_at timestamptz not null default now(),
  primary key (ksef_credential_id, ksef_reference_number)
);
select access.rules('ksef_own_documents');

-- When the national system last answered, and when it last did not, whichever company asked: the status page tells it.
create table ksef_answers (
  is_only boolean primary key default true check (is_only),
  answered_at timestamptz,
  silent_at timestamptz
);
select access.rules('ksef_answers');
