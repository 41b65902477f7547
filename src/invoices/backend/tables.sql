-- A sales invoice. create_invoice_atomic and replace_invoice_items write it; what follows from its lines and payments has no
-- grant. It names seller and buyer as they were on the day when they were chosen.
create table invoices (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  branch_id uuid not null references branches on delete cascade,
  invoice_number text not null,
  pattern_id uuid references invoice_patterns on delete set null,
  invoice_type text not null default 'VAT' check (invoice_type in ('VAT', 'PRO', 'KOR', 'ZAL', 'ROZ', 'KOR_ZAL', 'KOR_ROZ')),
  status text not null default 'issued',
  transaction_type text not null default 'domestic',
  seller_name text,
  seller_nip text,
  seller_address text,
  seller_postal_code text,
  seller_city text,
  -- nobody for a private buyer
  contractor_id uuid references contractors,
  buyer_name text,
  buyer_nip text,
  buyer_address text,
  buyer_postal_code text,
  buyer_city text,
  buyer_country text,
  buyer_vat_id text,
  invoice_date date not null,
  sale_date date,
  due_date date,
  okres_od date,
  okres_do date,
  place_of_issue text,
  currency_code text not null default 'PLN' check (currency_code in ('PLN', 'EUR', 'USD', 'GBP', 'CHF', 'CZK', 'DKK', 'NOK', 'SEK', 'HUF')),
  exchange_rate numeric(12, 6),
  -- the sums of the lines; of a correction what they changed by, of a final invoice what its advances leave
  amount_net numeric(14, 2) not null default 0,
  amount_vat numeric(14, 2) not null default 0,
  amount_gross numeric(14, 2) not null default 0,
  -- [{description, amount}], paid on top of the gross amount and without VAT
  deposit_items jsonb,
  deposit_amount numeric(14, 2) not null default 0,
  deposit_description text,
  payment_method text,
  payment_method_other text,
  payment_status text not null default 'unpaid' check (payment_status in ('unpaid', 'partial', 'paid')),
  payment_date date,
  amount_paid numeric(14, 2) not null default 0,
  -- what corrections have taken off what this invoice asks for
  amount_credited numeric(14, 2) not null default 0,
  -- what is still to pay, and nothing when the buyer gets money back
  amount_remaining numeric(14, 2) not null
    generated always as (greatest(amount_gross + deposit_amount - amount_credited - amount_paid, 0)) stored,
  payment_link text,
  bank_accounts jsonb,
  bank_account_number text,
  bank_name text,
  bank_swift text,
  bank_account_description text,
  bank_own_account_type integer check (bank_own_account_type between 1 and 3),
  notes text,
  annotations jsonb,
  tax_exempt_type text check (tax_exempt_type in ('ustawa', 'dyrektywa', 'inna')),
  tax_exempt_basis text,
  margin_procedure_type text,
  wdt_transport_date date,
  wdt_transport_mileage text,
  wdt_transport_boat_hours text,
  wdt_transport_aircraft_hours text,
  reverse_charge boolean not null default false,
  tp boolean not null default false,
  fp boolean not null default false,
  order_reference text,
  order_date date,
  dokumenty_wz jsonb,
  delivery jsonb,
  seller_email text,
  seller_phone text,
  nr_klienta text,
  -- the invoice itself, also for the second correction of it
  corrected_invoice_id uuid references invoices on delete set null,
  corrected_ksef_number text,
  corrected_invoice_number text,
  corrected_invoice_date date,
  correction_reason text,
  advance_invoice_ksef_number text,
  pos_order_id uuid references pos_orders on delete set null,
  ksef_notes jsonb,
  ksef_status text not null default 'not_sent' check (ksef_status in ('not_sent', 'draft', 'pending', 'sending', 'sent', 'confirmed', 'rejected', 'error')),
  ksef_reference_number text,
  ksef_invoice_reference text,
  ksef_sent_at timestamptz,
  ksef_confirmed_at timestamptz,
  ksef_status_description text,
  ksef_processing_code text,
  ksef_processing_description text,
  ksef_verification_url text,
  ksef_acquisition_timestamp timestamptz,
  ksef_xml_hash text,
  ksef_session_id text,
  ksef_payment_id text,
  created_by uuid default access.uid() references staff.people on delete set null,
  updated_by uuid default access.uid(),
  created_at timestamptz not null default access.instant(),
  updated_at timestamptz not null default now(),
  -- the company that ordered the goods here and so finds the invoice here, too
  recipient_org_id uuid,
  -- the catering event that it was made for
  event_id uuid,
  -- when the national bank set the rate; null for a rate of somebody's own
  exchange_rate_day date
);
create index on invoices (organization_id, invoice_number);
create index on invoices (recipient_org_id, invoice_date) where recipient_org_id is not null;
-- One invoice for an order; its corrections name the order too.
create unique index invoices_pos_order on invoices (pos_order_id) where invoice_type not in ('KOR', 'KOR_ZAL', 'KOR_ROZ');
-- Number, buyer, NIP and amount, by which an invoice is found. The index holds all that narrows the list of invoices, which reads
-- nothing else of the others.
alter table invoices add column search_text text not null generated always as (left(access.searchable(
  invoice_number || ' ' || coalesce(buyer_name, '') || ' ' || coalesce(buyer_nip, '') || ' ' || amount_gross + deposit_amount), 500)) stored;
create index on invoices (organization_id, invoice_date, created_at) include (branch_id, created_by, invoice_type, search_text, id);
create index on invoices (branch_id, invoice_date);
create index on invoices (contractor_id);
create index on invoices (ksef_invoice_reference) where ksef_invoice_reference is not null;
select access.rules('invoices',
  see => 'view invoices in branch by created_by since invoice_date or access invoices_ksef in branch '
    'or access pos with pos_order_id or (exists (select from public.events event where event.invoice_id = invoices.id))',
  add => 'create invoices in branch or pos_can_access_sales pos in branch',
  change => 'edit invoices in branch by created_by',
  remove => 'delete invoices in branch by created_by',
  locked => '{amount_net,amount_vat,amount_gross,deposit_amount,deposit_description,amount_credited,amount_paid,
    payment_status,payment_date,seller_name,seller_nip,seller_address,seller_postal_code,seller_city,buyer_nip,
    ksef_reference_number,ksef_invoice_reference,ksef_sent_at,ksef_confirmed_at,ksef_status_description,
    ksef_processing_code,ksef_processing_description,ksef_verification_url,ksef_acquisition_timestamp,ksef_xml_hash,
    ksef_session_id,ksef_payment_id,recipient_org_id,event_id}',
  fixed => '{ksef_status,created_by,corrected_invoice_id,corrected_invoice_number,corrected_invoice_date,corrected_ksef_number}');
-- Who sees a catering event finds its invoice by the number.
select access.columns('invoices', '{notes,bank_accounts,bank_account_number,payment_link,correction_reason}',
  see => 'view invoices in branch by created_by since invoice_date or access invoices_ksef in branch or access pos with pos_order_id');

-- No two invoices of a company bear the same number, whichever of its branches they come from. It is no unique key, because
-- companies may have issued such invoices before, and those stay as they were sent. So do those that come from KSeF.
create function access.keep_invoice_numbers_apart() returns trigger
language plpgsql security definer set search_path = ''
as $$
begin
  if tg_op = 'UPDATE' and new.invoice_number = old.invoice_number and new.organization_id = old.organization_id
    or tg_op = 'INSERT' and new.ksef_invoice_reference is not null
  then
    return new;
  end if;
  perform access.take_turn_at_invoice_numbers(new.organization_id);
  if exists (select from public.invoices
    where organization_id = new.organization_id and invoice_number = new.invoice_number and id <> new.id)
  then
    raise exception using errcode = '23505', message = format('Faktura %s już istnieje', new.invoice_number);
  end if;
  return new;
end
$$;
create trigger keep_numbers_apart before insert or update of invoice_number, organization_id on invoices
  for each row execute function access.keep_invoice_numbers_apart();

-- Numbers of invoices that are gone. No pattern gives them again.
create table gone_invoice_numbers (
  organization_id uuid not null references organizations on delete cascade,
  invoice_number text not null,
  primary key (organization_id, invoice_number)
);
select access.rules('gone_invoice_numbers');

-- The numbers up to which a company had issued its invoices elsewhere, as somebody set them. They are taken in all branches, and
-- stay so without the pattern where that was said.
create table earlier_invoice_numbers (
  organization_id uuid not null references organizations on delete cascade,
  pattern_id uuid,
  pattern text,
  last_number integer not null,
  set_on date not null default (now() at time zone 'Europe/Warsaw')::date,
  primary key (pattern_id, pattern)
);
select access.rules('earlier_invoice_numbers');

create function access.keep_earlier_numbers() returns trigger
language plpgsql security definer set search_path = ''
as $$
begin
  insert into public.earlier_invoice_numbers (organization_id, pattern_id, pattern, last_number)
    values (new.organization_id, new.id, new.pattern, new.current_number)
    on conflict (pattern_id, pattern) do update set last_number = excluded.last_number, set_on = excluded.set_on;
  return null;
end
$$;
create trigger keep_earlier_numbers after insert or update of current_number on invoice_patterns
  for each row when (current_user = 'authenticated') execute function access.keep_earlier_numbers();

-- The last invoice of a counter gives its number back. That of any other is gone, and so are all numbers of a deleted branch.
create function access.give_number_back() returns trigger
language plpgsql security definer set search_path = ''
as $$
declare
  issued date := (old.created_at at time zone 'Europe/Warsaw')::date;
begin
  update public.invoice_patterns pattern set current_number = current_number - 1
    from public.branches branch
    where pattern.id = coalesce(old.pattern_id, (
        select id from public.invoice_patterns where branch_id = old.branch_id and invoice_type = old.invoice_type
        order by is_default desc, created_at limit 1))
      and branch.id = pattern.branch_id and branch.deleted_at is null and current_number > 0
      and old.invoice_number = access.write_invoice_number(pattern.pattern, current_number, issued)
      -- the counter may have begun anew since
      and (not (reset_yearly or reset_monthly) or last_reset_year = extract(year from issued))
      and (not reset_monthly or last_reset_month = extract(month from issued));
  if not found then
    insert into public.gone_invoice_numbers (organization_id, invoice_number)
      select id, old.invoice_number from public.organizations where id = old.organization_id and deleted_at is null
      on conflict do nothing;
  end if;
  return null;
end
$$;
create trigger give_number_back after delete on invoices for each row execute function access.give_number_back();

-- Whoever numbers an invoice of the company waits until the one before him has stored his.
create function access.take_turn_at_invoice_numbers(organization uuid) returns void
language sql set search_path = ''
as $$
  select pg_catalog.pg_advisory_xact_lock(pg_catalog.hashtextextended('invoice numbers ' || organization, 0))
$$;

-- Callers begin an invoice before KSeF knows it, and change no more than its payment once KSeF has it.
create policy unsent on invoices as restrictive for insert with check (ksef_status in ('not_sent', 'draft'));
select access.guard_marks('invoices', $$ksef_status not in ('sending', 'sent', 'confirmed')$$,
  '{payment_method,updated_by}');

-- What other invoices build on stays, and so does what KSeF has or may have. A branch that is cleared away takes all along.
create function access.keep_needed_invoice() returns trigger
language plpgsql security definer set search_path = ''
as $$
declare
  needing text := access.invoice_built_on(old.id);
begin
  if old.ksef_status in ('sending', 'sent', 'confirmed') then
    raise exception 'Faktura % jest w KSeF. Możesz ją tylko skorygować.', old.invoice_number using errcode = '23514';
  elsif needing is not null then
    raise exception 'Na fakturze % opiera się %. Usuń najpierw tamtą.', old.invoice_number, needing using errcode = '23514';
  end if;
  return old;
end
$$;
create trigger keep_needed before delete on invoices for each row
  when (current_user = 'authenticated') execute function access.keep_needed_invoice();

-- Seller and buyer as they are now, whenever a branch or a contractor is written. A correction is its original's seller's, whosever
-- the branch has become, and reaches the company that has the original.
create function access.name_invoice_seller() returns trigger
language plpgsql security definer set search_path = ''
as $$
begin
  if new.corrected_invoice_id is not null then
    select seller_name, seller_nip, seller_address, seller_postal_code, seller_city, recipient_org_id
      into new.seller_name, new.seller_nip, new.seller_address, new.seller_postal_code, new.seller_city, new.recipient_org_id
      from public.invoices where id = new.corrected_invoice_id;
    return new;
  end if;
  select coalesce(nullif(trim(company_legal_name), ''), company_name, branch.name), coalesce(nullif(trim(company_nip), ''), nip),
      coalesce(nullif(trim(company_address), ''), company.address),
      coalesce(nullif(trim(company_postal_code), ''), company.postal_code),
      coalesce(nullif(trim(company_city), ''), company.city)
    into new.seller_name, new.seller_nip, new.seller_address, new.seller_postal_code, new.seller_city
    from public.branches branch
    -- a branch that is no company of its own sells in the name of the whole
    left join public.organizations company on company.id = branch.organization_id and coalesce(trim(company_nip), '') = ''
    where branch.id = new.branch_id;
  return new;
end
$$;
create trigger name_seller before insert or update of branch_id on invoices for each row
  execute function access.name_invoice_seller();

create function access.name_invoice_buyer() returns trigger
language plpgsql security definer set search_path = ''
as $$
begin
  if new.contractor_id is null then
    new.buyer_nip := null;
    return new;
  end if;
  select company_name, address, postal_code, city,
      case when country_type = 'krajowy' then nip end, case when country_type = 'zagraniczny' then nip end
    into new.buyer_name, new.buyer_address, new.buyer_postal_code, new.buyer_city, new.buyer_nip, new.buyer_vat_id
    from public.contractors where id = new.contractor_id;
  return new;
end
$$;
create trigger name_buyer before insert or update of contractor_id on invoices for each row
  execute function access.name_invoice_buyer();

-- The order of the lines is that of created_at; their amounts are rounded to the grosz.
create table invoice_items (
  id uuid primary key default gen_random_uuid(),
  invoice_id uuid not null references invoices on delete cascade,
  organization_id uuid not null references organizations on delete cascade,
  -- how the line stood before a correction; the others say how it stands now
  before_correction boolean not null default false,
  name text not null,
  quantity numeric(16, 6) not null,
  unit text,
  price_net numeric(18, 8) not null,
  -- where the line is counted from the gross price
  price_gross numeric(18, 8),
  vat_rate text not null,
  amount_net numeric(18, 6) not null,
  amount_vat numeric(18, 6) not null,
  amount_gross numeric(18, 6) not null,
  rabat_kwota numeric(14, 2),
  pkwiu text,
  cn text,
  gtu text,
  created_at timestamptz not null default access.instant()
);
select access.inherit('invoice_items', 'invoice_id', 'invoices');

-- The advances that a final invoice takes off, one row for each rate of VAT. An advance is taken off once; a correction of the
-- final invoice has by how much more its advances are worth since.
create table invoice_advances (
  id uuid primary key default gen_random_uuid(),
  invoice_id uuid not null references invoices on delete cascade,
  organization_id uuid not null references organizations on delete cascade,
  advance_id uuid references invoices on delete set null,
  invoice_number text not null,
  invoice_date date not null,
  ksef_number text,
  vat_rate text not null,
  amount_net numeric(14, 2) not null,
  amount_vat numeric(14, 2) not null,
  amount_gross numeric(14, 2) not null,
  created_at timestamptz not null default access.instant(),
  unique (invoice_id, advance_id, vat_rate)
);
create index on invoice_advances (advance_id);
select access.inherit('invoice_advances', 'invoice_id', 'invoices');

create table invoice_payments (
  id uuid primary key default gen_random_uuid(),
  invoice_id uuid not null references invoices on delete cascade,
  organization_id uuid not null references organizations on delete cascade,
  amount numeric(14, 2) not null check (amount > 0),
  payment_method text,
  payment_date date not null,
  note text,
  created_by uuid default access.uid() references staff.people on delete set null,
  created_at timestamptz not null default access.instant()
);
select access.inherit('invoice_payments', 'invoice_id', 'invoices');

select access.rules(part, see => 'view invoices with invoice_id in branch by created_by since invoice_date '
  'or access invoices_ksef with invoice_id in branch or access pos with invoice_id with pos_order_id')
from unnest('{invoice_items,invoice_advances,invoice_payments}'::regclass[]) part;

-- What is paid follows from the payments, whatever else is written. Who owes nothing has paid.
create function access.settle_invoice() returns trigger
language plpgsql security definer set search_path = ''
as $$
declare
  due numeric;
begin
  if jsonb_typeof(new.deposit_items) = 'array' then
    select coalesce(sum(round((item ->> 'amount')::numeric, 2)), 0),
        string_agg(nullif(item ->> 'description', ''), '; ' order by place)
      into new.deposit_amount, new.deposit_description
      from jsonb_array_elements(new.deposit_items) with ordinality listed (item, place);
  end if;
  due := new.amount_gross + new.deposit_amount - new.amount_credited;
  select coalesce(sum(amount), 0), max(payment_date) into new.amount_paid, new.payment_date
    from public.invoice_payments where invoice_id = new.id;
  new.payment_status := case when new.amount_paid >= due then 'paid' when new.amount_paid > 0 then 'partial' else 'unpaid' end;
  if new.payment_status <> 'paid' then
    new.payment_date := null;
  end if;
  return new;
end
$$;
create trigger settle before insert or update on invoices for each row execute function access.settle_invoice();

create function access.invoice_paid() returns trigger
language plpgsql security definer set search_path = ''
as $$
begin
  update public.invoices set amount_paid = 0 where id in (old.invoice_id, new.invoice_id);
  return null;
end
$$;
create trigger settle after insert or update or delete on invoice_payments for each row
  execute function access.invoice_paid();

-- A correction below zero asks nobody for money: it takes off what the last correction before it has added, then the one before
-- that, and in the end what the invoice itself asks for.
create function access.credit_corrected_invoice() returns trigger
language plpgsql security definer set search_path = ''
as $$
begin
  update public.invoices credited set amount_credited = credit.amount
    from (
      select asking.id, least(greatest(0, -(
          -- how far the corrections after it have gone below what they began with
          select min(total) from (
            select sum(amount_gross) over (order by created_at) as total from public.invoices later
            where later.corrected_invoice_id = coalesce(asking.corrected_invoice_id, asking.id)
              and (asking.corrected_invoice_id is null or later.created_at > asking.created_at)) after)),
          case when asking.corrected_invoice_id is not null then greatest(0, asking.amount_gross) end) as amount
      from public.invoices asking
      where old.corrected_invoice_id in (id, corrected_invoice_id) or new.corrected_invoice_id in (id, corrected_invoice_id)
    ) credit
    where credited.id = credit.id and amount_credited <> credit.amount;
  return null;
end
$$;
create trigger credit after insert or update of amount_gross, corrected_invoice_id on invoices for each row
  when (new.corrected_invoice_id is not null) execute function access.credit_corrected_invoice();
create trigger credit_back after delete on invoices for each row
  when (old.corrected_invoice_id is not null) execute function access.credit_corrected_invoice();

-- Repeats one invoice. The backend issues the next from template_data on next_generation_date.
create table recurring_invoices (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  branch_id uuid not null references branches on delete cascade,
  contractor_id uuid references contractors,
  name text not null,
  source_invoice_id uuid references invoices on delete set null,
  last_generated_invoice_id uuid references invoices on delete set null,
  frequency text not null check (frequency in ('monthly', 'quarterly', 'yearly', 'custom')),
  interval_months integer not null default 1 check (interval_months > 0),
  day_of_month integer not null check (day_of_month between 1 and 31),
  next_generation_date date not null,
  pattern_id uuid references invoice_patterns on delete set null,
  invoice_type text not null default 'VAT' check (invoice_type in ('VAT', 'PRO')),
  payment_method text,
  payment_days integer not null default 14 check (payment_days >= 0),
  currency_code text not null default 'PLN',
  template_data jsonb not null,
  auto_send_email boolean not null default false,
  email_recipient text,
  auto_send_ksef boolean not null default false,
  is_active boolean not null default true,
  created_by uuid default access.uid() references staff.people on delete set null,
  created_at timestamptz not null default now(),
  updated_at timestamptz not null default now(),
  -- when an invoice that could not be issued is tried again; null while all goes well
  retry_at timestamptz
);
create index on recurring_invoices (next_generation_date) where is_active;
select access.rules('recurring_invoices',
  see => 'view invoices in branch by created_by',
  add => 'create invoices in branch',
  change => 'edit invoices in branch by created_by',
  remove => 'delete invoices in branch by created_by',
  locked => '{last_generated_invoice_id,retry_at}');

-- The invoices of a schedule, each for the day on which it was due, and what could not be issued on such a day.
create table recurring_invoice_history (
  id uuid primary key default gen_random_uuid(),
  recurring_invoice_id uuid not null references recurring_invoices on delete cascade,
  generation_date date not null,
  status text not null check (status in ('generated', 'error')),
  invoice_id uuid references invoices on delete set null,
  error_message text,
  created_at timestamptz not null default now(),
  -- to whom the invoice is still to be mailed, and from when on
  mail_to text,
  mail_at timestamptz,
  mail_tries integer not null default 0,
  unique (recurring_invoice_id, generation_date, status)
);
create index on recurring_invoice_history (mail_at) where mail_to is not null;
select access.rules('recurring_invoice_history', see => 'with recurring_invoice_id');

-- A catering event. It is part of the tasks. The newest of its invoices is linked, and shows to whoever sees the event.
create table events (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  branch_id uuid not null references branches on delete cascade,
  event_name text not null,
  event_date date not null,
  delivery_time time,
  people_count integer not null default 1 check (people_count > 0),
  status text not null default 'new' check (status in ('new', 'confirmed', 'in_progress', 'ready', 'delivered', 'cancelled')),
  contractor_id uuid references contractors,
  invoice_id uuid references invoices on delete set null,
  delivery_address text,
  delivery_city text,
  delivery_postal_code text,
  delivery_contact_name text,
  delivery_contact_phone text,
  pricing_type text not null default 'per_person' check (pricing_type in ('per_person', 'per_item', 'fixed')),
  price_per_person numeric(12, 2),
  total_net numeric(12, 2) not null default 0,
  total_vat numeric(12, 2) not null default 0,
  total_gross numeric(12, 2) not null default 0,
  notes text,
  special_requirements text,
  internal_notes text,
  created_by uuid default access.uid() references staff.people on delete set null,
  created_at timestamptz not null default now(),
  updated_at timestamptz not null default now()
);
create index on events (organization_id, event_date, delivery_time);
alter table invoices add foreign key (event_id) references events on delete set null;
create index on invoices (event_id) where event_id is not null;
select access.rules('events',
  see => 'view tasks in branch', add => 'create tasks in branch', change => 'edit tasks in branch',
  remove => 'delete tasks in branch', locked => '{invoice_id}');

-- The one before takes the place of an invoice that is deleted.
create function access.show_former_event_invoice() returns trigger
language plpgsql security definer set search_path = ''
as $$
begin
  update public.events set invoice_id = (
      select id from public.invoices where event_id = old.event_id order by created_at desc limit 1)
    where id = old.event_id and (invoice_id is null or invoice_id = old.id);
  return null;
end
$$;
create trigger show_former after delete on invoices for each row when (old.event_id is not null)
  execute function access.show_former_event_invoice();

create table event_items (
  id uuid primary key default gen_random_uuid(),
  event_id uuid not null references events on delete cascade,
  organization_id uuid not null references organizations on delete cascade,
  product_id uuid references inventory_products on delete set null,
  name text not null,
  description text,
  quantity numeric(12, 3) not null,
  unit text,
  price_net numeric(12, 2) not null,
  vat_rate numeric not null check (vat_rate in (23, 8, 5, 0, -1, -2)),
  amount_net numeric(12, 2) not null,
  amount_vat numeric(12, 2) not null,
  amount_gross numeric(12, 2) not null,
  display_order integer not null default 0
);
create index on event_items (event_id, display_order);
select access.inherit('event_items', 'event_id', 'events');
select access.rules('event_items', see => 'with event_id',
  write => 'edit tasks with event_id or create tasks with own event_id');
