-- One row for each account, with the person's data. Colleagues read the name and how to reach somebody; the rest comes
-- through get_employee_details_secure alone.
create table profiles (
  id uuid primary key references auth.users on delete cascade,
  -- where the user works at present
  organization_id uuid references organizations on delete set null,
  email text,
  full_name text,
  first_name text generated always as (nullif(split_part(btrim(full_name), ' ', 1), '')) stored,
  last_name text generated always as (nullif(regexp_replace(btrim(full_name), '^\S+\s*', ''), '')) stored,
  phone text,
  avatar_url text,
  preferred_language text check (preferred_language in ('pl', 'en', 'uk')),
  employment_status text not null default 'active' check (employment_status in ('active', 'inactive')),
  is_pos_terminal boolean not null default false,
  require_device_code_for_login boolean not null default false,
  require_nfc_for_login boolean not null default false,
  require_location_for_login boolean not null default false,
  require_location_for_nfc boolean not null default false,
  birth_date date,
  pesel text,
  citizenship text default 'PL',
  id_document_type text check (id_document_type in ('dowod_osobisty', 'paszport', 'karta_pobytu', 'inne')),
  id_number text,
  address_street text,
  address_postal_code text,
  address_city text,
  address_state text,
  address_country text default 'PL',
  address_voivodeship text,
  address_county text,
  address_municipality text,
  position text,
  department text,
  hire_date date,
  contract_type text,
  contract_end_date date,
  payment_type text check (payment_type in ('monthly', 'hourly')),
  salary_amount numeric(12, 2),
  additional_employment_info text,
  bank_account_number text,
  -- when the last of the person's contracts ends; empty while one has no end
  termination_date date,
  created_at timestamptz not null default now()
);
select access.rules('profiles',
  see => 'self id or operator or (id in (select unnest(access.known_people())))',
  change => 'self id or (id in (select unnest(access.people_to_edit())))',
  locked => '{
    id, organization_id, email, is_pos_terminal, require_device_code_for_login, require_nfc_for_login,
    require_location_for_login, require_location_for_nfc, termination_date, created_at
  }',
  hidden => '{
    birth_date, pesel, citizenship, id_document_type, id_number, address_street, address_postal_code,
    address_city, address_state, address_country, address_voivodeship, address_county, address_municipality,
    hire_date, contract_type, contract_end_date, payment_type, salary_amount, additional_employment_info,
    bank_account_number
  }');

-- Everybody who ever belonged to an organisation: its records go on naming them.
create table organization_people (
  organization_id uuid not null references organizations on delete cascade,
  user_id uuid not null references profiles on delete cascade,
  primary key (organization_id, user_id)
);
select access.rules('organization_people');

create function access.remember_person() returns trigger
language plpgsql security definer set search_path = ''
as $$
begin
  insert into public.organization_people values (new.organization_id, new.user_id) on conflict do nothing;
  return null;
end
$$;
create trigger remember_person after insert on organization_members
  for each row execute function access.remember_person();
create trigger remember_person after insert on user_roles
  for each row execute function access.remember_person();

-- People whose names the caller may read: of the own organisations, and who wrote to them from a partner's.
create function access.known_people() returns uuid[]
language sql stable security definer set search_path = ''
as $$
  select coalesce(array_agg(id), '{}') from (
    select user_id from public.organization_people where organization_id = any ((select access.orgs())::uuid[])
    union
    select sender_user_id from public.inter_org_order_messages where sender_org_id = any ((select access.partner_orgs())::uuid[])
  ) people (id)
$$;

-- Each right is asked for once, not for every person.
create function access.people_to_edit() returns uuid[]
language sql stable security definer set search_path = ''
as $$
  select coalesce(array_agg(user_id), '{}') from public.organization_people
  where organization_id = any ((select access.orgs_with('employees', 'edit'))::uuid[]) and (
    organization_id = any ((select access.orgs_with_others('employees', everybody => true))::uuid[])
    or user_id = (select access.me())
    or (organization_id, user_id) in (select organization_id, user_id from access.branch_colleagues('employees')))
$$;

-- How far the caller may edit this person: as an administrator, fully, the basic data only, or not at all.
create function access.right_to_edit(person uuid) returns text
language sql stable security definer set search_path = ''
as $$
  select case
    when bool_or(organization_id = any (access.admin_orgs())) then 'admin'
    when bool_or(organization_id = any (access.orgs_with('employees', 'edit_fully'))) then 'full'
    when bool_or(organization_id = any (access.orgs_with('employees', 'edit'))) then 'basic'
  end
  from public.organization_people where user_id = person and person = any (access.people_to_edit())
$$;

-- The employee form sends all its columns; which of them the caller may change depends on his right, and nobody but an
-- administrator changes his own pay.
create function access.guard_profile() returns trigger
language plpgsql set search_path = ''
as $$
declare
  changed text[];
  held text;
begin
  if current_user <> 'authenticated' then return new; end if;
  select coalesce(array_agg(key), '{}') into changed
    from jsonb_each(to_jsonb(new)) after join jsonb_each(to_jsonb(old)) before using (key)
    where after.value <> before.value and key not in ('preferred_language', 'first_name', 'last_name');
  if new.preferred_language is distinct from old.preferred_language and new.id <> access.uid() then
    perform access.refuse();
  end if;
  if changed = '{}' then return new; end if;

  held := access.right_to_edit(new.id);
  if held is null
    or (held <> 'admin' and 'full_name' = any (changed))
    or (held <> 'admin' and new.id = access.me()
      and changed && '{employment_status,contract_type,contract_end_date,payment_type,salary_amount}')
    or (held = 'basic' and not changed <@ '{
      phone, avatar_url, address_street, address_city, address_postal_code, address_country, address_state,
      address_voivodeship, address_county, address_municipality, id_number, id_document_type, bank_account_number,
      citizenship
    }')
  then
    perform access.refuse();
  end if;
  return new;
end
$$;
create trigger guard before update on profiles for each row execute function access.guard_profile();

-- Branches that somebody works in: they decide what a user limited to them sees, so nobody but an administrator writes
-- his own.
create table employee_branches (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  branch_id uuid not null references branches on delete cascade,
  user_id uuid not null references profiles on delete cascade,
  unique (user_id, branch_id)
);
select access.rules('employee_branches', see => 'self or member',
  add => 'edit_fully employees in branch of user_id or (branch_id in (select unnest(access.branches(''employees'')))
    and organization_id = any ((select access.orgs_with(''employees'', ''create''))::uuid[])
    and access.newcomer(user_id, organization_id))',
  remove => 'edit_fully employees in branch of user_id');
select access.leave_own_rows_to_administrators('employee_branches');

-- Somebody who was just added and whom no branch has yet. The owner and the administrators may have none for good.
create function access.newcomer(person uuid, organization uuid) returns boolean
language sql stable security definer set search_path = ''
as $$
  select exists (select from public.organization_members where user_id = person and organization_id = organization)
    and not exists (select from public.employee_branches where user_id = person and organization_id = organization)
    and not access.administers(person, organization)
$$;

create function access.administers(person uuid, organization uuid) returns boolean
language sql stable security definer set search_path = ''
as $$
  select exists (
    select from public.user_roles where user_id = person and organization_id = organization and role <> 'member')
$$;

create function access.leave_own_rows_to_administrators(target regclass) returns void
language plpgsql set search_path = ''
as $$
declare
  condition text := '(user_id <> (select access.me()) or organization_id = any ((select access.admin_orgs())::uuid[]))';
begin
  execute format('create policy own_added on %s as restrictive for insert with check %s', target, condition);
  execute format('create policy own_changed on %s as restrictive for update using %2$s with check %2$s',
    target, condition);
  execute format('create policy own_removed on %s as restrictive for delete using %s', target, condition);
end
$$;

-- Employment contracts. Which of them are in force follows from their dates.
create table employee_contracts (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  user_id uuid not null references profiles on delete cascade,
  contract_type text not null check (contract_type in ('umowa_o_prace', 'umowa_zlecenie', 'umowa_o_dzielo', 'inne')),
  start_date date not null,
  end_date date,
  position text,
  department text,
  payment_type text not null default 'monthly' check (payment_type in ('monthly', 'hourly')),
  salary_amount numeric(12, 2),
  additional_info text,
  created_by uuid default access.uid() references profiles on delete set null
);
create index on employee_contracts (organization_id, user_id, start_date);
select access.rules('employee_contracts', see => 'own or view employees of user_id',
  write => 'edit_fully employees of user_id', fixed => '{organization_id,user_id,created_by}');
select access.leave_own_rows_to_administrators('employee_contracts');

create function access.follow_contracts() returns trigger
language plpgsql security definer set search_path = ''
as $$
begin
  update public.profiles set termination_date = (
    select case when count(*) = count(end_date) then max(end_date) end
    from public.employee_contracts where user_id = coalesce(new.user_id, old.user_id))
  where id = coalesce(new.user_id, old.user_id);
  return null;
end
$$;
create trigger follow_contracts after insert or delete or update of end_date on employee_contracts
  for each row execute function access.follow_contracts();

-- Named pay by the hour. A rate that worked time was paid by stays, and its contract with it.
create table contract_hourly_rates (
  id uuid primary key default gen_random_uuid(),
  contract_id uuid not null references employee_contracts on delete cascade,
  organization_id uuid not null references organizations on delete cascade,
  user_id uuid not null,
  rate_name text not null,
  hourly_rate numeric(10, 2) not null check (hourly_rate >= 0),
  is_active boolean not null default true
);
select access.inherit('contract_hourly_rates', 'contract_id', 'employee_contracts', 'organization_id', 'user_id');
select access.rules('contract_hourly_rates', see => 'own or view employees of user_id',
  write => 'edit_fully employees of user_id');
select access.leave_own_rows_to_administrators('contract_hourly_rates');

create table employee_documents (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  user_id uuid not null references profiles on delete cascade,
  uploaded_by uuid default access.uid() references profiles on delete set null,
  file_name text not null,
  file_path text not null,
  file_size integer not null,
  mime_type text,
  display_name text,
  created_at timestamptz not null default access.instant()
);
select access.rules('employee_documents', see => 'own or view employees of user_id',
  write => 'edit employees of user_id', fixed => '{organization_id,user_id,uploaded_by,file_path}');

-- Proofs of being a student.
create table employee_zus_documents (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  user_id uuid not null references profiles on delete cascade,
  uploaded_by uuid default access.uid() references profiles on delete set null,
  file_name text not null,
  file_path text not null,
  file_size integer not null,
  mime_type text,
  display_name text,
  created_at timestamptz not null default access.instant()
);
select access.rules('employee_zus_documents',
  see => 'own or view employees of user_id or dashboard_employee_reminders_scope:all dashboard',
  write => 'edit employees of user_id', fixed => '{organization_id,user_id,uploaded_by,file_path}');

create table employee_zus_info (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  user_id uuid not null references profiles on delete cascade,
  zus_status text not null default 'nie_student' check (zus_status in (
    'pelny_zus', 'student', 'bez_zus', 'nie_student', 'nie_student_nie_pracuje', 'inna_praca', 'dzialalnosc')),
  student_until_date date,
  tax_office text,
  unique (user_id, organization_id)
);
select access.rules('employee_zus_info',
  see => 'own or view employees of user_id or dashboard_employee_reminders_scope:all dashboard',
  write => 'edit employees of user_id');

-- The sanitary booklet that work with food asks for.
create table employee_sanepid_info (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  user_id uuid not null references profiles on delete cascade,
  is_required boolean not null default false,
  has_certificate text not null default 'nie' check (has_certificate in ('tak', 'nie', 'w_trakcie')),
  certificate_from_date date,
  certificate_to_date date,
  in_progress_until_date date,
  unique (user_id, organization_id)
);
select access.rules('employee_sanepid_info',
  see => 'own or view employees of user_id or dashboard_employee_reminders_scope:all dashboard',
  write => 'edit employees of user_id');

create table employee_sanepid_documents (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  user_id uuid not null references profiles on delete cascade,
  uploaded_by uuid default access.uid() references profiles on delete set null,
  file_name text not null,
  file_path text not null,
  file_size integer not null,
  mime_type text,
  display_name text,
  created_at timestamptz not null default access.instant()
);
select access.rules('employee_sanepid_documents',
  see => 'own or view employees of user_id or dashboard_employee_reminders_scope:all dashboard',
  write => 'edit employees of user_id', fixed => '{organization_id,user_id,uploaded_by,file_path}');
