create table contractors (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  company_name text not null,
  nip text,
  regon text,
  address text,
  city text,
  postal_code text,
  country_type text not null default 'krajowy' check (country_type in ('krajowy', 'zagraniczny')),
  email text,
  phone text,
  category text check (category in ('dostawca', 'odbiorca', 'inny', '')),
  notes text,
  bank_account_number text,
  delivery_addresses jsonb not null default '[]',
  created_at timestamptz not null default now(),
  updated_at timestamptz not null default now()
);

-- Words as people type them in a hurry: without capitals, accents, full stops, brackets and dashes.
create function access.searchable(words text) returns text
language sql immutable
return translate(regexp_replace(normalize(lower(words), nfd), '[\u0300-\u036f.,()\[\]"„”–-]', '', 'g'), 'ł', 'l');

-- Name and NIP, by which a contractor is found among thousands; in this order stand the lists, Ł among the L.
alter table contractors add column search_text text not null
  generated always as (access.searchable(company_name || ' ' || coalesce(nip, ''))) stored;
create index on contractors (organization_id, search_text);
create index on contractors (organization_id, nip);
select access.rules('contractors',
  see => 'view contractors or access expenses,invoices,invoices_ksef,contracts',
  add => 'create contractors', change => 'edit contractors', remove => 'delete contractors');
select access.columns('contractors', '{notes}', see => 'view contractors');

-- A NIP stands once in a company, also when two people add it at the same moment. It is no unique key, because companies may
-- have such pairs from before, and those stay. Its code is not that of a row that is sent again. It looks once the row itself is
-- allowed, so that nobody learns whom another company deals with.
create function access.keep_nips_apart() returns trigger
language plpgsql security definer set search_path = ''
as $$
begin
  if coalesce(new.nip, '') = ''
    or tg_op = 'UPDATE' and new.nip = old.nip and new.organization_id = old.organization_id
  then
    return null;
  end if;
  perform pg_advisory_xact_lock(hashtextextended('NIP ' || new.organization_id || new.nip, 0));
  if exists (select from public.contractors
    where organization_id = new.organization_id and nip = new.nip and id <> new.id)
  then
    raise exception using errcode = '23P01', message = format('Kontrahent o NIP %s już istnieje', new.nip);
  end if;
  return null;
end
$$;
create trigger keep_nips_apart after insert or update of nip, organization_id on contractors
  for each row execute function access.keep_nips_apart();

-- What names a company on a delivery, a task or a machine. Its bank account, people and notes are not for everybody who
-- works with these.
create view contractor_names with (security_barrier) as
select id, organization_id, company_name, nip, search_text, created_at
from contractors
where organization_id in (
  select unnest(access.orgs_with(module, 'access'))
  from unnest('{contractors,expenses,invoices,invoices_ksef,contracts,settings,haccp,tasks,inventory,vehicles,equipment}'::text[]) module);
grant select on contractor_names to authenticated;
comment on view contractor_names is 'tasks.contractor_id, expenses.contractor_id, vehicles.purchased_from';

-- What one needs to know of a company to write an invoice for it and to send it there, at the till and in the office.
create view invoice_buyers with (security_barrier) as
select id, organization_id, company_name, nip, address, postal_code, city, email, created_at
from contractors
where organization_id = any ((
  select access.orgs_with('pos', 'pos_can_access_sales') || access.orgs_with('invoices', 'access'))::uuid[]);
grant select on invoice_buyers to authenticated;
comment on view invoice_buyers is 'invoices.contractor_id';

-- A purchase document. Who wrote it and when is the backend's record.
create table expenses (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  branch_id uuid not null references branches on delete cascade,
  is_split boolean not null default false,
  contractor_id uuid references contractors,
  category_id uuid references expense_categories on delete set null,
  expense_type text not null default 'faktura' check (expense_type in ('faktura', 'korekta', 'paragon', 'inny')),
  invoice_number text,
  expense_date date not null,
  amount_net numeric(12, 2) not null default 0,
  amount_vat numeric(12, 2) not null default 0,
  amount_gross numeric(12, 2) not null default 0,
  payment_status text not null default 'nie_oplacone' check (payment_status in ('tak_przelew', 'tak_gotowka', 'tak_kompensata', 'nie_oplacone', 'nie_wiem')),
  payment_method text check (payment_method in ('przelew', 'gotowka', 'kompensata')),
  payment_due_date date,
  payment_date date,
  cash_register_id uuid references cash_registers on delete set null,
  vehicle_id uuid references vehicles,
  is_temporary_vehicle boolean not null default false,
  temporary_vehicle_plate text,
  expense_vehicle_type text check (expense_vehicle_type in ('paliwo', 'naprawa', 'ubezpieczenie', 'przeglad', 'rata', 'myjnia', 'parking', 'oplaty_drogowe', 'mandaty', 'opony', 'czesci', 'holowanie', 'wynajem', 'inne')),
  description text,
  notes text,
  is_verified boolean not null default false,
  linked_ksef_invoice_id uuid,
  created_by uuid default access.uid() references staff.people on delete set null,
  updated_by uuid default access.uid() references staff.people on delete set null,
  created_at timestamptz not null default now(),
  updated_at timestamptz not null default now()
);
alter table expenses add foreign key (linked_ksef_invoice_id) references ksef_invoices on delete set null;
alter table expenses add column search_text text not null
  generated always as (access.searchable(coalesce(invoice_number, ''))) stored;
create index on expenses (organization_id, expense_date);
create index on expenses (branch_id, expense_date);
create index on expenses (contractor_id, invoice_number);
select access.rules('expenses',
  see => 'view expenses in branch by created_by since expense_date or access invoices_ksef in branch '
    'or view vehicles with vehicle_id in branch by created_by holding own_vehicles',
  add => 'create expenses in branch',
  change => 'edit expenses in branch by created_by',
  remove => 'delete expenses in branch by created_by',
  mark => 'access invoices_ksef in branch', marks => '{linked_ksef_invoice_id}',
  -- with the branch go its category and its register, by save_expense
  fixed => '{branch_id}',
  -- what must add up, and cash, go by save_expense and set_expense_payment
  locked => '{is_split,amount_net,amount_vat,amount_gross,payment_status,payment_method,payment_date,cash_register_id,'
    'created_by,updated_by,created_at,updated_at}',
  hidden => '{search_text}');
-- A vehicle's page lists what it has cost.
select access.columns('expenses',
  '{contractor_id,category_id,payment_method,payment_due_date,payment_date,cash_register_id,notes,linked_ksef_invoice_id,'
    'created_by,updated_by}',
  see => 'view expenses in branch by created_by since expense_date or access invoices_ksef in branch');

create function access.sign_change() returns trigger
language plpgsql set search_path = ''
as $$
begin
  new.updated_by := coalesce(access.uid(), new.updated_by);
  return new;
end
$$;
create trigger sign before update on expenses for each row execute function access.sign_change();

create table expense_items (
  id uuid primary key default gen_random_uuid(),
  expense_id uuid not null references expenses on delete cascade,
  organization_id uuid not null references organizations on delete cascade,
  description text,
  amount_net numeric(12, 2) not null,
  vat_rate numeric(5, 2) not null default 0 check (vat_rate between 0 and 100),
  amount_vat numeric(12, 2) not null,
  amount_gross numeric(12, 2) not null check (amount_gross = amount_net + amount_vat),
  created_at timestamptz not null default access.instant()
);

-- How an expense falls on several branches, months and categories: two rows or more, or none.
create table expense_branch_splits (
  id uuid primary key default gen_random_uuid(),
  expense_id uuid not null references expenses on delete cascade,
  organization_id uuid not null references organizations on delete cascade,
  branch_id uuid not null references branches on delete cascade,
  category_id uuid references expense_categories on delete set null,
  amount_gross numeric(12, 2) not null,
  amount_net numeric(12, 2),
  amount_vat numeric(12, 2),
  percentage numeric(7, 4),
  attributed_month date,
  created_at timestamptz not null default access.instant()
);

create table expense_attachments (
  id uuid primary key default gen_random_uuid(),
  expense_id uuid not null references expenses on delete cascade,
  organization_id uuid not null references organizations on delete cascade,
  file_name text not null,
  file_path text not null,
  file_size integer,
  mime_type text,
  display_name text,
  uploaded_by uuid default access.uid() references staff.people on delete set null,
  created_at timestamptz not null default access.instant()
);

select access.inherit(part, 'expense_id', 'expenses')
from unnest('{expense_items,expense_branch_splits,expense_attachments}'::regclass[]) part;
select access.rules('expense_items', see => 'with expense_id');
select access.columns('expense_items', '{amount_net,vat_rate,amount_vat,amount_gross}',
  see => 'view expenses with expense_id in branch by created_by since expense_date '
    'or access invoices_ksef with expense_id in branch');
select access.rules('expense_branch_splits',
  see => 'view expenses with expense_id in branch by created_by since expense_date '
    'or access invoices_ksef with expense_id in branch');
select access.rules('expense_attachments',
  see => 'view expenses with expense_id in branch by created_by since expense_date '
    'or access invoices_ksef with expense_id in branch',
  add => 'edit expenses with expense_id in branch by created_by or create expenses with own expense_id '
    'or access invoices_ksef with expense_id',
  change => 'edit expenses with expense_id in branch by created_by',
  remove => 'delete expenses with expense_id in branch by created_by');

-- Where the purchase invoices of a supplier belong, for one KSeF integration or, without one, for all; limited to a recipient, where
-- one is named.
create table ksef_contractor_mappings (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  ksef_credential_id uuid references ksef_credentials on delete cascade,
  contractor_nip text not null,
  contractor_name text,
  recipient_nip text,
  recipient_identifier text,
  default_branch_id uuid references branches on delete set null,
  default_category_id uuid references expense_categories on delete set null,
  default_payment_status text check (default_payment_status in ('tak_przelew', 'tak_gotowka', 'tak_kompensata', 'nie_oplacone', 'nie_wiem')),
  default_payment_method text check (default_payment_method in ('gotowka', 'przelew', 'kompensata', 'karta')),
  default_branch_splits jsonb,
  is_active boolean not null default true,
  created_at timestamptz not null default now(),
  updated_at timestamptz not null default now(),
  unique nulls not distinct (organization_id, ksef_credential_id, contractor_nip, recipient_nip, recipient_identifier)
);
select access.rules('ksef_contractor_mappings',
  see => 'access invoices_ksef or settings_tabs:ksef settings',
  write => 'access invoices_ksef or settings_tabs:ksef settings');

-- A service contract of a branch: energy, rent, insurance and the like.
create table contracts (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  branch_id uuid not null references branches on delete cascade,
  contract_type text not null default 'energy' check (contract_type in ('energy', 'water', 'gas', 'internet', 'phone', 'rent', 'lease', 'insurance', 'other')),
  provider text not null,
  contract_number text,
  start_date date not null,
  end_date date,
  monthly_cost numeric(12, 2),
  notes text,
  created_by uuid default access.uid() references staff.people on delete set null,
  updated_by uuid default access.uid() references staff.people on delete set null,
  created_at timestamptz not null default now(),
  updated_at timestamptz not null default now()
);
create index on contracts (organization_id, created_at);
select access.rules('contracts',
  see => 'view contracts in branch by created_by or dashboard_contract_reminders_scope:all dashboard '
    'or dashboard_contract_reminders_scope:assigned dashboard in branch',
  add => 'create contracts in branch',
  change => 'edit contracts in branch by created_by',
  remove => 'delete contracts in branch by created_by',
  fixed => '{created_by}', locked => '{updated_by}');
select access.columns('contracts', '{contract_number,end_date,monthly_cost,notes}',
  see => 'view contracts in branch by created_by');
create trigger sign before update on contracts for each row execute function access.sign_change();

create table contract_reminders (
  id uuid primary key default gen_random_uuid(),
  contract_id uuid not null references contracts on delete cascade,
  organization_id uuid not null references organizations on delete cascade,
  reminder_date date not null,
  reminder_type text not null default 'renewal' check (reminder_type in ('renewal', 'expiration', 'payment', 'other')),
  description text,
  is_active boolean not null default true,
  created_by uuid default access.uid() references staff.people on delete set null,
  created_at timestamptz not null default access.instant()
);
create index on contract_reminders (organization_id, reminder_date) where is_active;
select access.inherit('contract_reminders', 'contract_id', 'contracts');
select access.rules('contract_reminders', see => 'with contract_id',
  write => 'edit contracts with contract_id in branch by created_by or create contracts with own contract_id',
  remove => 'edit contracts with contract_id in branch by created_by or create contracts with own contract_id '
    'or delete contracts with contract_id in branch by created_by');

-- Files of service contracts and of employment contracts. contract_id is the id of either; the backend finds out which.
create table contract_attachments (
  id uuid primary key default gen_random_uuid(),
  contract_id uuid not null,
  service_contract_id uuid references contracts on delete cascade,
  employee_contract_id uuid references employee_contracts on delete cascade,
  organization_id uuid not null references organizations on delete cascade,
  file_name text not null,
  file_path text not null,
  file_size integer,
  mime_type text,
  display_name text,
  uploaded_by uuid default access.uid() references staff.people on delete set null,
  created_at timestamptz not null default access.instant(),
  check (contract_id = coalesce(service_contract_id, employee_contract_id))
);
create index on contract_attachments (contract_id, created_at);
select access.rules('contract_attachments',
  see => 'view contracts with service_contract_id in branch by created_by or with employee_contract_id',
  write => 'edit contracts with service_contract_id in branch by created_by or create contracts with own service_contract_id '
    'or (access.keeps_contract(employee_contract_id))',
  remove => 'edit contracts with service_contract_id in branch by created_by or create contracts with own service_contract_id '
    'or delete contracts with service_contract_id in branch by created_by '
    'or (access.keeps_contract(employee_contract_id))',
  locked => '{service_contract_id,employee_contract_id}', fixed => '{contract_id,organization_id}');

create function access.place_contract_attachment() returns trigger
language plpgsql security definer set search_path = ''
as $$
begin
  select id, organization_id into new.service_contract_id, new.organization_id
    from public.contracts where id = new.contract_id;
  if not found then
    select id, organization_id into new.employee_contract_id, new.organization_id
      from public.employee_contracts where id = new.contract_id;
  end if;
  if not found then
    raise exception using errcode = '23503', message = 'contract_id refers to no contract';
  end if;
  return new;
end
$$;
create trigger place before insert on contract_attachments for each row
  execute function access.place_contract_attachment();
