-- The tenants. One that is deleted takes its data along: every table refers to it "on delete cascade".
create table organizations (
  id uuid primary key default gen_random_uuid(),
  name text not null,
  -- shown as the organisation's token; its NIP once it has given one, unless another organisation of the company has it
  slug text not null unique default left(gen_random_uuid()::text, 8),
  status text not null default 'active' check (status in ('active', 'inactive')),
  company_name text,
  nip text,
  regon text,
  address text,
  city text,
  postal_code text,
  country text not null default 'PL',
  phone text,
  -- while it lies in the trash
  deleted_at timestamptz,
  deletion_scheduled_at timestamptz,
  deleted_by uuid,
  deletion_reason text,
  created_at timestamptz not null default now(),
  updated_at timestamptz not null default now()
);
create index on organizations (deletion_scheduled_at) where deletion_scheduled_at is not null;
select access.rules('organizations',
  see => 'joined as id or partner as id',
  change => 'operator',
  mark => 'admin as id', marks => '{name,company_name,nip,regon,address,city,postal_code,country}',
  locked => '{id,slug,deleted_at,deletion_scheduled_at,deleted_by,deletion_reason,created_at}');

create function access.is_nip(number text) returns boolean
language sql immutable set search_path = ''
as $$
  select number ~ '^[1-9]\d{9}$' and (
    select sum(substr(number, place::integer, 1)::integer * weight) % 11 = substr(number, 10, 1)::integer
    from unnest(array[6, 5, 7, 2, 3, 4, 5, 6, 7]) with ordinality weights (weight, place))
$$;

-- An organisation is called as its company, and known by its NIP.
create function access.name_organization() returns trigger
language plpgsql security definer set search_path = ''
as $$
begin
  if new.company_name is distinct from old.company_name then
    new.name := coalesce(nullif(trim(new.company_name), ''), new.name);
  end if;
  if new.nip is distinct from old.nip and new.nip <> '' then
    if new.country = 'PL' and not access.is_nip(new.nip) then
      raise exception 'Sprawdź cyfry: takiego NIP-u nie ma' using errcode = '23514';
    end if;
    if not exists (select from public.organizations where slug = new.nip and id <> new.id) then
      new.slug := new.nip;
    end if;
  end if;
  return new;
end
$$;
create trigger name_organization before update on organizations
  for each row when ((old.company_name, old.nip) is distinct from (new.company_name, new.nip))
  execute function access.name_organization();

-- What organisations have paid the operator. Each period is paid once, however often the news of it comes.
create table operator_payments (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid references organizations on delete set null,
  period_start date not null,
  period_end date not null check (period_end >= period_start),
  -- with VAT
  amount numeric(12, 2) not null check (amount > 0),
  currency text not null default 'PLN',
  -- złoty for one unit of another currency
  exchange_rate numeric(12, 6),
  description text,
  paid_on date not null,
  -- an invoice follows as soon as the seller is known
  awaits_invoice boolean not null,
  created_at timestamptz not null default now(),
  unique (organization_id, period_start, period_end)
);
create index on operator_payments (created_at) where awaits_invoice;
select access.rules('operator_payments', see => 'operator');

-- What the operator charges the organisations. Issued documents outlive the customer.
create table saas_invoices (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid references organizations on delete set null,
  invoice_number text not null unique,
  invoice_date date not null,
  sale_date date,
  due_date date not null,
  period_start date,
  period_end date,
  description text,
  amount_net numeric(12, 2) not null,
  amount_vat numeric(12, 2) not null,
  amount_gross numeric(12, 2) not null,
  vat_rate numeric(5, 2) default 23,
  currency text not null default 'PLN',
  status text not null default 'generated' check (status in ('generated', 'sent', 'paid', 'cancelled')),
  ksef_status text not null default 'not_sent' check (ksef_status in ('not_sent', 'sent', 'confirmed', 'error')),
  buyer_company_name text,
  buyer_nip text,
  buyer_address text,
  buyer_city text,
  buyer_postal_code text,
  buyer_country text not null default 'PL',
  buyer_email text,
  created_at timestamptz not null default now(),
  payment_id uuid unique references operator_payments,
  exchange_rate numeric(12, 6),
  -- as they were on the day of the issue
  seller_company_name text,
  seller_nip text,
  seller_regon text,
  seller_address text,
  seller_city text,
  seller_postal_code text,
  seller_bank_account text,
  seller_bank_name text
);
create index on saas_invoices (invoice_date);
select access.rules('saas_invoices', see => 'admin or operator');

-- One row for the whole deployment.
create table saas_invoice_settings (
  id uuid primary key default gen_random_uuid(),
  company_name text,
  company_nip text,
  company_regon text,
  company_address text,
  company_city text,
  company_postal_code text,
  company_country text not null default 'PL',
  company_bank_account text,
  company_bank_name text,
  invoice_prefix text not null default 'FV',
  invoice_numbering_pattern text not null default '{prefix}/{number}/{month}/{year}'
    check (invoice_numbering_pattern like '%{number}%'),
  next_invoice_number integer not null default 1 check (next_invoice_number > 0),
  invoice_due_days integer not null default 14 check (invoice_due_days > 0),
  default_vat_rate integer not null default 23 check (default_vat_rate between 0 and 100),
  auto_generate_invoices boolean not null default true,
  send_invoice_email boolean not null default true,
  auto_send_to_ksef boolean not null default false
);
create unique index saas_invoice_settings_one_row on saas_invoice_settings ((true));
select access.rules('saas_invoice_settings', see => 'operator', change => 'operator', locked => '{id}');
insert into saas_invoice_settings default values;

-- A number that was given once is never given again.
create function access.keep_invoice_numbers_rising() returns trigger
language plpgsql set search_path = ''
as $$
begin
  if new.next_invoice_number < old.next_invoice_number then
    raise exception using errcode = '23514', message = format(
      'invoices are numbered up to %s already', old.next_invoice_number - 1);
  end if;
  return new;
end
$$;
create trigger numbers_rise before update on saas_invoice_settings
  for each row execute function access.keep_invoice_numbers_rising();

create table partners (
  id uuid primary key default gen_random_uuid(),
  user_id uuid not null unique references staff.people on delete cascade,
  email text not null,
  contact_name text not null,
  company_name text,
  phone text,
  referral_code text not null unique check (referral_code = upper(referral_code)),
  status text not null default 'pending' check (status in ('pending', 'active', 'inactive', 'rejected')),
  commission_percent numeric(5, 2) not null default 10,
  commission_months integer not null default 12,
  referral_count integer not null default 0,
  total_earnings numeric(12, 2) not null default 0,
  pending_payout numeric(12, 2) not null default 0,
  total_paid_out numeric(12, 2) not null default 0,
  bank_account text,
  bank_name text,
  created_at timestamptz not null default now(),
  updated_at timestamptz not null default now()
);
-- The sign-up makes a partner's row.
select access.rules('partners',
  see => 'own or ((select access.partner_admin()))',
  change => '((select access.partner_admin()))',
  locked => '{id,referral_count,total_earnings,pending_payout,total_paid_out,created_at}',
  fixed => '{user_id,email,referral_code}');

-- Visitors ask for one partner by the code of a referral link; there is no list for them.
create function find_referral_partner(p_referral_code text) returns table (id uuid, status text, referral_code text)
language sql stable security definer set search_path = ''
as $$
  select id, status, referral_code from public.partners where referral_code = upper(p_referral_code)
$$;
grant execute on function find_referral_partner to anon, authenticated;

-- Who manages the partner programme without being of the operator's staff, by the account's confirmed address. The server
-- keeps them as its setting names them.
create table partner_admins (
  email text primary key check (email = lower(email))
);
select access.rules('partner_admins', see => 'operator or (email = (select access.confirmed_email()))');

create function access.confirmed_email() returns text
language sql stable security definer set search_path = ''
as $$ select lower(email) from auth.users where id = access.me() and email_confirmed_at is not null $$;

create function access.partner_admin() returns boolean
language sql stable security definer set search_path = ''
as $$
  select access.operator() or exists (select from public.partner_admins where email = access.confirmed_email())
$$;

-- What the operator notes about a partner; the partner never reads it.
create table partner_notes (
  partner_id uuid primary key references partners on delete cascade,
  notes text
);
select access.rules('partner_notes',
  see => 'operator or ((select access.partner_admin()))', write => '((select access.partner_admin()))');

create table partner_referrals (
  id uuid primary key default gen_random_uuid(),
  partner_id uuid not null references partners on delete cascade,
  -- whom the partner brought; once only
  user_id uuid unique references staff.people on delete set null,
  customer_email text not null,
  customer_name text,
  status text not null default 'pending' check (status in ('pending', 'registered', 'subscribed', 'churned')),
  referred_at timestamptz not null default now(),
  -- the company that he founded
  organization_id uuid unique references organizations on delete set null
);
select access.rules('partner_referrals', see => 'with partner_id');

create table partner_commissions (
  id uuid primary key default gen_random_uuid(),
  partner_id uuid not null references partners,
  period_start date not null,
  subscription_amount numeric(12, 2) not null,
  commission_percent numeric(5, 2) not null,
  commission_amount numeric(12, 2) not null,
  status text not null default 'pending' check (status in ('pending', 'approved', 'paid')),
  created_at timestamptz not null default now(),
  payment_id uuid unique references operator_payments
);
select access.rules('partner_commissions', see => 'with partner_id');

create table partner_payouts (
  id uuid primary key default gen_random_uuid(),
  partner_id uuid not null references partners,
  amount numeric(12, 2) not null check (amount > 0),
  payout_method text,
  notes text,
  commission_ids uuid[] not null default '{}',
  paid_at timestamptz not null default now()
);
select access.rules('partner_payouts', see => 'with partner_id', add => '((select access.partner_admin()))',
  locked => '{paid_at}');

-- The balances of a partner follow the rows that they count.
create function access.count_for_partner() returns trigger
language plpgsql security definer set search_path = ''
as $$
begin
  if tg_table_name = 'partner_referrals' then
    update public.partners set referral_count = referral_count + 1 where id = new.partner_id;
  elsif tg_table_name = 'partner_commissions' then
    update public.partners set total_earnings = total_earnings + new.commission_amount,
      pending_payout = pending_payout + new.commission_amount where id = new.partner_id;
  else
    update public.partners set pending_payout = greatest(pending_payout - new.amount, 0),
      total_paid_out = total_paid_out + new.amount where id = new.partner_id;
  end if;
  return new;
end
$$;
create trigger count_for_partner after insert on partner_referrals
  for each row execute function access.count_for_partner();
create trigger count_for_partner after insert on partner_commissions
  for each row execute function access.count_for_partner();
create trigger count_for_partner after insert on partner_payouts
  for each row execute function access.count_for_partner();

-- Talks with the assistant. Its server function keeps them, for 90 days.
create table assistant_conversations (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  user_id uuid not null references staff.people on delete cascade,
  title text not null,
  created_at timestamptz not null default now(),
  updated_at timestamptz not null default now()
);
create index on assistant_conversations (updated_at);
select access.rules('assistant_conversations');

create table assistant_messages (
  id uuid primary key default gen_random_uuid(),
  conversation_id uuid not null references assistant_conversations on delete cascade,
  role text not null check (role in ('user', 'assistant', 'system')),
  content text not null,
  created_at timestamptz not null default access.instant()
);
select access.rules('assistant_messages');
