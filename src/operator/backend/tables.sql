create table organizations (
  id uuid primary key default gen_random_uuid(),
  name text,
  status text check (status in ('active', 'inactive')),
  company_name text,
  nip text,
  address text,
  city text,
  postal_code text,
  slug text,
  regon text,
  country text default 'PL',
  phone text,
  deleted_at timestamptz,
  deletion_scheduled_at timestamptz,
  created_at timestamptz not null default now(),
  updated_at timestamptz not null default now()
);
select access.rules('organizations');

create table partner_commissions (
  id uuid primary key default gen_random_uuid(),
  partner_id uuid references partners,
  period_start date,
  subscription_amount numeric,
  commission_percent numeric,
  commission_amount numeric,
  status text check (status in ('pending', 'approved', 'paid')),
  created_at timestamptz not null default now()
);
select access.rules('partner_commissions');

create table partner_payouts (
  id uuid primary key default gen_random_uuid(),
  partner_id uuid references partners,
  amount numeric,
  payout_method text,
  notes text,
  commission_ids uuid[],
  paid_at timestamptz default now()
);
select access.rules('partner_payouts');

create table partner_referrals (
  id uuid primary key default gen_random_uuid(),
  partner_id uuid references partners,
  customer_email text,
  customer_name text,
  status text check (status in ('pending', 'registered', 'subscribed', 'churned')),
  referred_at timestamptz
);
select access.rules('partner_referrals');

create table partners (
  id uuid primary key default gen_random_uuid(),
  user_id uuid references profiles,
  email text,
  contact_name text,
  company_name text,
  phone text,
  referral_code text,
  status text default 'pending' check (status in ('pending', 'active', 'inactive', 'rejected')),
  commission_percent numeric default 10,
  commission_months integer default 12,
  notes text,
  referral_count integer,
  total_earnings numeric,
  pending_payout numeric,
  total_paid_out numeric,
  bank_account text,
  bank_name text,
  created_at timestamptz not null default now(),
  updated_at timestamptz not null default now(),
  unique (user_id),
  unique (referral_code)
);
select access.rules('partners');

create table saas_invoice_settings (
  id uuid primary key default gen_random_uuid(),
  company_name text,
  company_nip text,
  company_regon text,
  company_address text,
  company_city text,
  company_postal_code text,
  company_country text default 'PL',
  company_bank_account text,
  company_bank_name text,
  invoice_prefix text default 'FV',
  invoice_numbering_pattern text default '{prefix}/{number}/{month}/{year}',
  next_invoice_number integer default 1,
  invoice_due_days integer default 14,
  default_vat_rate integer default 23,
  auto_generate_invoices boolean default true,
  send_invoice_email boolean default true,
  auto_send_to_ksef boolean default false
);
select access.rules('saas_invoice_settings');

create table saas_invoices (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations,
  invoice_number text,
  invoice_date date,
  sale_date date,
  due_date date,
  period_start date,
  period_end date,
  description text,
  amount_net numeric,
  amount_vat numeric,
  amount_gross numeric,
  vat_rate numeric,
  currency text,
  status text check (status in ('generated', 'sent', 'paid', 'cancelled')),
  ksef_status text check (ksef_status in ('not_sent', 'sent', 'confirmed', 'error')),
  buyer_company_name text,
  buyer_nip text,
  buyer_address text,
  buyer_city text,
  buyer_postal_code text,
  buyer_country text,
  buyer_email text
);
select access.rules('saas_invoices');
