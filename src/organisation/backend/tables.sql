-- The locations of an organisation. What belongs to one goes with it.
create table branches (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  name text not null,
  status text not null default 'active' check (status in ('active', 'inactive')),
  display_order integer not null default access.next_place(),
  -- a profile's id or nothing
  manager text,
  phone text,
  email text,
  notes text,
  address_street text,
  address_postal_code text,
  address_city text,
  address_state text,
  address_country text,
  latitude double precision check (latitude between -90 and 90),
  longitude double precision check (longitude between -180 and 180),
  location_radius_meters integer not null default 100 check (location_radius_meters between 1 and 10000),
  require_biometric_for_nfc boolean not null default false,
  allow_manual_time_edit boolean not null default true,
  b2b_auto_receipt boolean not null default false,
  daily_report_stations jsonb not null default '[]',
  -- the seller on the branch's invoices
  company_nip text,
  company_legal_name text,
  company_address text,
  company_postal_code text,
  company_city text,
  company_regon text,
  company_krs text,
  company_bank_account text,
  company_bank_name text,
  logo_url text,
  invoice_prefix text,
  invoice_payment_days integer not null default 14,
  invoice_payment_method text not null default 'transfer'
    check (invoice_payment_method in ('transfer', 'cash', 'card')),
  ksef_credential_id uuid references ksef_credentials on delete set null,
  created_at timestamptz not null default now(),
  updated_at timestamptz not null default now(),
  -- nobody sees it any more, and a job clears it away
  deleted_at timestamptz,
  -- since then it is not active
  closed_at timestamptz
);
create index on branches (organization_id, display_order);
select access.rules('branches', see => 'member',
  add => 'create branches', change => 'edit branches in branch',
  mark => 'settings_tabs:ksef settings',
  marks => '{
    ksef_credential_id, company_nip, company_legal_name, company_address, company_postal_code, company_city,
    company_bank_account, company_bank_name, company_regon, company_krs
  }',
  fixed => '{organization_id}', locked => '{deleted_at, closed_at}', hidden => '{deleted_at, closed_at}');

-- What was planned there stays, for a branch may open again; until then nobody is expected at work.
create function access.date_closing() returns trigger
language plpgsql set search_path = ''
as $$
begin
  new.closed_at := case when new.status <> 'active' then now() end;
  return new;
end
$$;
create trigger date_closing before update on branches
  for each row when (old.status <> new.status) execute function access.date_closing();

create function access.require_open_branch(branch uuid) returns void
language plpgsql stable set search_path = ''
as $$
begin
  if exists (select from public.branches where id = branch and status <> 'active') then
    raise exception 'Ten lokal jest nieaktywny. Wybierz inny albo włącz go w ustawieniach lokalu.';
  end if;
end
$$;

-- Who makes a branch and would not see it works there from the start.
create function access.join_own_branch() returns trigger
language plpgsql security definer set search_path = ''
as $$
begin
  if not new.id = any (access.branches('branches')) then
    insert into public.employee_branches (organization_id, branch_id, user_id)
      values (new.organization_id, new.id, access.me());
  end if;
  return null;
end
$$;
create trigger join_own after insert on branches
  for each row when (current_user = 'authenticated') execute function access.join_own_branch();

create policy is_there on branches as restrictive for select using (deleted_at is null);

-- What a partner needs to know of a branch to deliver there and to write its invoices; the own ones stand beside them.
create view partner_branches with (security_barrier) as
select id, organization_id, name, status, display_order, address_street, address_postal_code, address_city,
  company_legal_name, company_nip, company_address, company_postal_code, company_city
from branches
where deleted_at is null and (organization_id = any ((select access.orgs())::uuid[])
  or organization_id = any ((select access.partner_orgs())::uuid[]));
grant select on partner_branches to authenticated;
comment on view partner_branches is 'inter_org_orders.delivery_branch_id, inter_org_orders.source_branch_id, '
  'b2b_price_list_branch_assignments.branch_id';

-- Opening hours by weekday, 0 for Monday. A closing time before the opening time lies in the next day.
create table branch_work_hours (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  branch_id uuid not null references branches on delete cascade,
  day_of_week integer not null check (day_of_week between 0 and 6),
  is_open boolean not null default true,
  is_24h boolean not null default false,
  opening_time time,
  closing_time time,
  unique (branch_id, day_of_week)
);
select access.rules('branch_work_hours', see => 'member', write => 'edit branches in branch');

-- Tags to which employees hold their phones when they come and go.
create table branch_nfc_tags (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  branch_id uuid not null references branches on delete cascade,
  tag_id text not null,
  description text,
  created_at timestamptz not null default now(),
  unique (branch_id, tag_id)
);
select access.rules('branch_nfc_tags', see => 'member', write => 'edit branches in branch');

-- The number of a tag as the time clock reads it, however somebody types it: "04:a2 3b" is 04A23B.
create function access.tag_number(typed text) returns text
language sql immutable set search_path = ''
as $$ select upper(regexp_replace(typed, '[^0-9A-Za-z]', '', 'g')) $$;

create function access.keep_tag_number() returns trigger
language plpgsql set search_path = ''
as $$
begin
  new.tag_id := access.tag_number(new.tag_id);
  if new.tag_id = '' then
    raise exception 'A tag needs a number' using errcode = '22023';
  end if;
  return new;
end
$$;
create trigger keep_number before insert or update of tag_id on branch_nfc_tags
  for each row execute function access.keep_tag_number();

-- Devices that count as the branch's own. Whoever knows a token can pass for the device, so few may read it.
create table registered_devices (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  branch_id uuid not null references branches on delete cascade,
  device_token text not null,
  device_name text,
  is_active boolean not null default true,
  registered_at timestamptz not null default now(),
  registered_by uuid references staff.people on delete set null,
  last_seen_at timestamptz,
  unique (organization_id, device_token)
);
create index on registered_devices (device_token);
select access.rules('registered_devices', see => 'admin');

create table organization_positions (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  position_name text not null
);
create unique index organization_positions_name on organization_positions (organization_id, lower(position_name));
select access.rules('organization_positions', see => 'member', add => 'edit branches', remove => 'edit branches');

-- How many people a branch needs and when: for one month ("2026-05") or, where a month says nothing, for every month.
create table branch_staffing_requirements (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  branch_id uuid not null references branches on delete cascade,
  month_year text not null default 'permanent' check (month_year ~ '^(permanent|\d{4}-(0[1-9]|1[0-2]))$'),
  day_of_week integer not null check (day_of_week between 0 and 6),
  position_id uuid not null references organization_positions,
  substitute_position_ids uuid[] not null default '{}',
  start_time time not null,
  end_time time not null,
  required_staff_count integer not null default 1 check (required_staff_count between 1 and 50),
  is_24h boolean not null default false
);
create index on branch_staffing_requirements (branch_id, month_year);
select access.rules('branch_staffing_requirements', see => 'member');

create function access.keep_substitutes() returns trigger
language plpgsql set search_path = ''
as $$
begin
  if current_user = 'authenticated' and exists (
    select from public.branch_staffing_requirements
    where organization_id = old.organization_id and old.id = any (substitute_position_ids))
  then
    raise exception using errcode = '23503', message = 'the position is still named as a substitute';
  end if;
  return old;
end
$$;
create trigger keep_substitutes before delete on organization_positions
  for each row execute function access.keep_substitutes();

-- Kept by each branch; the same name means the same thing in all of them. The one for the costs of cars stays.
create table expense_categories (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  branch_id uuid not null references branches on delete cascade,
  name text not null,
  description text,
  color text default '#3b82f6',
  is_active boolean not null default true,
  created_at timestamptz not null default access.instant()
);
select access.rules('expense_categories', see => 'member', add => 'create branches or edit branches in branch',
  change => 'edit branches in branch', remove => 'delete branches in branch');
create policy keep_car_costs on expense_categories as restrictive for delete using (name <> 'Samochód');

-- Every branch begins with the usual ones, however it is made.
create function access.add_usual_categories() returns trigger
language plpgsql security definer set search_path = ''
as $$
begin
  insert into public.expense_categories (organization_id, branch_id, name, color) values
    (new.organization_id, new.id, 'Samochód', '#3B82F6'),
    (new.organization_id, new.id, 'Czynsz', '#8B5CF6'),
    (new.organization_id, new.id, 'Dostawcy typu Uber', '#F97316'),
    (new.organization_id, new.id, 'Media', '#3B82F6'),
    (new.organization_id, new.id, 'Naprawy', '#EF4444'),
    (new.organization_id, new.id, 'Opakowania', '#A855F7'),
    (new.organization_id, new.id, 'Pozostałe', '#6B7280'),
    (new.organization_id, new.id, 'Reklama', '#EC4899'),
    (new.organization_id, new.id, 'Spożywcze', '#22C55E'),
    (new.organization_id, new.id, 'Środki czystości', '#06B6D4'),
    (new.organization_id, new.id, 'Wyposażenie', '#F59E0B');
  return null;
end
$$;
create trigger add_usual_categories after insert on branches
  for each row execute function access.add_usual_categories();

-- How a branch numbers its invoices of one type, and the last number given.
create table invoice_patterns (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  branch_id uuid not null references branches on delete cascade,
  invoice_type text not null default 'VAT'
    check (invoice_type in ('VAT', 'KOR', 'ZAL', 'ROZ', 'KOR_ZAL', 'KOR_ROZ', 'PRO')),
  name text not null,
  pattern text not null,
  prefix text,
  is_default boolean not null default false,
  current_number integer not null default 0 check (current_number >= 0),
  reset_yearly boolean not null default false,
  reset_monthly boolean not null default false,
  last_reset_month integer check (last_reset_month between 1 and 12),
  last_reset_year integer,
  created_at timestamptz not null default access.instant()
);
-- Two default patterns of one type would give the same numbers twice.
create unique index invoice_patterns_default on invoice_patterns (branch_id, invoice_type) where is_default;
select access.rules('invoice_patterns', see => 'member',
  add => 'edit branches in branch or create invoices or pos_can_access_sales pos in branch',
  change => 'edit branches in branch',
  remove => 'delete branches in branch');

create function access.keep_default_pattern() returns trigger
language plpgsql set search_path = ''
as $$
begin
  new.is_default := new.is_default and not exists (
    select from public.invoice_patterns
    where branch_id = new.branch_id and invoice_type = new.invoice_type and is_default);
  return new;
end
$$;
create trigger keep_default before insert on invoice_patterns
  for each row execute function access.keep_default_pattern();

-- Who makes a pattern the default means it in place of the former one.
create function access.replace_default_pattern() returns trigger
language plpgsql security definer set search_path = ''
as $$
begin
  update public.invoice_patterns set is_default = false
    where branch_id = new.branch_id and invoice_type = new.invoice_type and is_default and id <> new.id;
  return new;
end
$$;
create trigger replace_default before update of is_default, invoice_type on invoice_patterns
  for each row when (new.is_default) execute function access.replace_default_pattern();

-- Which fields the employee form shows and asks for, and three switches of the work time that are on when "visible".
create table employee_field_config (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  field_name text not null,
  is_visible boolean not null default true,
  is_required boolean not null default false,
  unique (organization_id, field_name)
);
select access.rules('employee_field_config', see => 'member', write => 'admin or settings_tabs:salaries settings');

create table import_history (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  file_name text not null,
  import_date timestamptz not null default now(),
  imported_by uuid references staff.people on delete set null,
  total_rows integer not null default 0,
  successful_rows integer not null default 0,
  failed_rows integer not null default 0,
  import_data jsonb not null default '[]'
);
select access.rules('import_history', see => 'view employees');

-- Which stock product of a buyer's branch a seller's product becomes.
create table product_mappings (
  id uuid primary key default gen_random_uuid(),
  source_org_id uuid not null references organizations on delete cascade,
  source_product_id uuid not null references inventory_products on delete cascade,
  target_org_id uuid not null references organizations on delete cascade,
  target_branch_id uuid not null references branches on delete cascade,
  target_product_id uuid not null references inventory_products on delete cascade,
  created_by uuid default access.uid() references staff.people on delete set null,
  unique (source_org_id, source_product_id, target_org_id, target_branch_id)
);
select access.rules('product_mappings', see => 'member as target_org_id',
  write => 'edit branches in branch as target_org_id or inventory_can_access_b2b inventory in branch as target_org_id');

-- The PIN by which somebody becomes the cashier of a shared till.
create table cashier_pins (
  organization_id uuid not null references organizations on delete cascade,
  user_id uuid not null references staff.people on delete cascade,
  pin_hash text not null,
  updated_at timestamptz not null default now(),
  primary key (organization_id, user_id)
);
select access.rules('cashier_pins');

-- ── Franchise networks: procedures write all of it ──────────────────────────────────────────────────────────

create table franchise_networks (
  id uuid primary key default gen_random_uuid(),
  owner_org_id uuid not null references organizations on delete cascade,
  name text not null,
  description text,
  created_at timestamptz not null default now()
);
select access.rules('franchise_networks',
  see => 'view franchise as owner_org_id or (id = any ((select access.joined_networks())::uuid[]))');

create table franchise_memberships (
  id uuid primary key default gen_random_uuid(),
  network_id uuid not null references franchise_networks on delete cascade,
  organization_id uuid not null references organizations on delete cascade,
  status text not null default 'pending' check (status in ('pending', 'active', 'suspended', 'revoked')),
  created_at timestamptz not null default now()
);
create unique index franchise_memberships_current on franchise_memberships (network_id, organization_id)
  where status <> 'revoked';
create index on franchise_memberships (organization_id);
select access.rules('franchise_memberships',
  see => 'view franchise or (network_id = any ((select access.owned_networks())::uuid[]))');

-- In force until revoked.
create table franchise_data_shares (
  id uuid primary key default gen_random_uuid(),
  membership_id uuid not null references franchise_memberships on delete cascade,
  data_type text not null check (data_type in ('pos_sales_summary')),
  granted_at timestamptz not null default now(),
  revoked_at timestamptz
);
create unique index franchise_data_shares_current on franchise_data_shares (membership_id, data_type)
  where revoked_at is null;
select access.rules('franchise_data_shares', see => 'with membership_id');

create table franchise_shared_branches (
  membership_id uuid not null references franchise_memberships on delete cascade,
  branch_id uuid not null references branches on delete cascade,
  primary key (membership_id, branch_id)
);
select access.rules('franchise_shared_branches');

create function access.owned_networks() returns uuid[]
language sql stable security definer set search_path = ''
as $$
  select coalesce(array_agg(id), '{}') from public.franchise_networks
  where owner_org_id = any (access.orgs_with('franchise'))
$$;

create function access.joined_networks() returns uuid[]
language sql stable security definer set search_path = ''
as $$
  select coalesce(array_agg(network_id), '{}') from public.franchise_memberships
  where organization_id = any (access.orgs_with('franchise')) and status <> 'revoked'
$$;
