-- What is said of a person, and whose word it is:
--
--   staff.people       the person's own, the same everywhere: e-mail, language, and the name and phone number that he
--                      told at the sign-up.
--   staff.employments  the file that one employer keeps, for his company alone: name, birth, identity, address, picture,
--                      status, position, pay, the rules of the sign-in. Another employer neither reads nor changes it.
--                      It stays when the person leaves, as the company's records go on naming him.
--
-- Everybody reads and writes both as "profiles": himself as the company has it in which he works at present, colleagues
-- as the company has it through which he knows them. The tables stand in a schema that no caller reaches, so that the
-- grants on the view alone say who reads which column.
create schema staff;
grant usage on schema staff to service;

create table staff.people (
  id uuid primary key references auth.users on delete cascade,
  -- where the user works at present
  organization_id uuid references organizations on delete set null,
  email text,
  full_name text,
  first_name text generated always as (nullif(split_part(btrim(full_name), ' ', 1), '')) stored,
  last_name text generated always as (nullif(regexp_replace(btrim(full_name), '^\S+\s*', ''), '')) stored,
  phone text,
  preferred_language text check (preferred_language in ('pl', 'en', 'uk')),
  created_at timestamptz not null default now()
);
-- by which the operator finds somebody among all
alter table staff.people add column search_text text not null generated always as (
  access.plain(coalesce(full_name, '') || ' ' || coalesce(email, ''))) stored;
select access.rules('staff.people', see => 'self id or operator or (id in (select unnest(access.known_people())))');

create table staff.employments (
  user_id uuid not null references staff.people on delete cascade,
  organization_id uuid not null references organizations on delete cascade,
  employment_status text not null default 'active' check (employment_status in ('active', 'inactive')),
  is_pos_terminal boolean not null default false,
  require_device_code_for_login boolean not null default false,
  require_nfc_for_login boolean not null default false,
  require_location_for_login boolean not null default false,
  require_location_for_nfc boolean not null default false,
  position text,
  department text,
  hire_date date,
  contract_type text,
  contract_end_date date,
  payment_type text check (payment_type in ('monthly', 'hourly')),
  salary_amount numeric(12, 2),
  additional_employment_info text,
  bank_account_number text,
  full_name text,
  first_name text generated always as (nullif(split_part(btrim(full_name), ' ', 1), '')) stored,
  last_name text generated always as (nullif(regexp_replace(btrim(full_name), '^\S+\s*', ''), '')) stored,
  phone text,
  avatar_url text,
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
  -- when the last of the person's contracts ends; empty while one has no end
  termination_date date,
  -- where somebody worked who has left
  last_branches uuid[],
  left_on date,
  primary key (user_id, organization_id)
);
select access.rules('staff.employments', see => 'self or member');
grant all on staff.people, staff.employments to service;

create function access.remember_person() returns trigger
language plpgsql security definer set search_path = ''
as $$
begin
  insert into staff.employments (user_id, organization_id) values (new.user_id, new.organization_id)
    on conflict do nothing;
  return null;
end
$$;
create trigger remember_person after insert on organization_members
  for each row execute function access.remember_person();
create trigger remember_person after insert on user_roles
  for each row execute function access.remember_person();

-- What a file begins with. The phone number was told to the first company, and to no later one.
create function access.begin_file() returns trigger
language plpgsql security definer set search_path = ''
as $$
begin
  select coalesce(new.full_name, full_name), coalesce(new.phone, case when not exists (
      select from staff.employments where user_id = id) then phone end)
    into new.full_name, new.phone from staff.people where id = new.user_id;
  return new;
end
$$;
create trigger begin_file before insert on staff.employments for each row execute function access.begin_file();

create trigger rights_changed after update of employment_status, require_device_code_for_login on staff.employments
  for each statement execute function realtime.rights_changed();

-- People whose names the caller may read: of the own organisations, and who wrote to them from a partner's.
create function access.known_people() returns uuid[]
language sql stable security definer set search_path = ''
as $$
  select coalesce(array_agg(id), '{}') from (
    select user_id from staff.employments where organization_id = any ((select access.orgs())::uuid[])
    union
    select sender_user_id from public.inter_org_order_messages where sender_org_id = any ((select access.partner_orgs())::uuid[])
  ) people (id)
$$;

-- Whose profiles the caller may open: his own, those of his branches or everybody's.
create function access.seen_employees() returns table (organization_id uuid, user_id uuid)
language sql stable security definer set search_path = ''
as $$
  select organization_id, user_id from staff.employments
  where organization_id = any ((select access.orgs_with('employees'))::uuid[]) and (
    user_id = (select access.me())
    or organization_id = any ((select access.orgs_with_others('employees', everybody => true))::uuid[])
    or (organization_id, user_id) in (select organization_id, user_id from access.branch_colleagues('employees')))
$$;

-- The organisation in which the caller works at present: on the page that asks, else where he was last.
create function access.present_org() returns uuid
language plpgsql stable security definer set search_path = ''
as $$
begin
  return coalesce(nullif(current_setting('app.organization', true), '')::uuid,
    (select organization_id from staff.people where id = access.uid()));
end
$$;

-- What somebody works as: by the contract in force today, else as the company has written it down.
create function access.position_of(said staff.employments) returns text
language sql stable set search_path = ''
as $$
  select coalesce(nullif((access.contract_on(
    (now() at time zone 'Europe/Warsaw')::date, said.user_id, said.organization_id)).position, ''), said.position)
$$;

create view profiles with (security_invoker) as
select person.id, coalesce(said.organization_id, case when person.id = (select access.uid()) then
    (select access.present_org()) end, person.organization_id) as organization_id, person.email,
  case when said.user_id is null then person.full_name else said.full_name end as full_name,
  case when said.user_id is null then person.first_name else said.first_name end as first_name,
  case when said.user_id is null then person.last_name else said.last_name end as last_name,
  case when person.id = (select access.uid()) or (select access.uid()) is null
      or (said.organization_id, person.id) in (select organization_id, user_id from access.seen_employees())
    then case when said.user_id is null then person.phone else said.phone end end as phone,
  said.avatar_url, person.preferred_language,
  coalesce(said.employment_status, 'active') as employment_status,
  coalesce(said.is_pos_terminal, false) as is_pos_terminal,
  coalesce(said.require_device_code_for_login, false) as require_device_code_for_login,
  coalesce(said.require_nfc_for_login, false) as require_nfc_for_login,
  coalesce(said.require_location_for_login, false) as require_location_for_login,
  coalesce(said.require_location_for_nfc, false) as require_location_for_nfc,
  said.birth_date, said.pesel, said.citizenship, said.id_document_type, said.id_number, said.address_street,
  said.address_postal_code, said.address_city, said.address_state, said.address_country,
  said.address_voivodeship, said.address_county, said.address_municipality,
  access.position_of(said) as position, said.department, said.hire_date, said.contract_type, said.contract_end_date, said.payment_type,
  said.salary_amount, said.additional_employment_info, said.bank_account_number, said.termination_date,
  person.created_at
from staff.people person
left join staff.employments said on said.user_id = person.id and said.organization_id = coalesce(
  (select organization_id from staff.employments known where known.user_id = person.id
    and known.organization_id = coalesce((select access.present_org()), person.organization_id)),
  -- colleagues of another company of the caller's; the backend's own questions are nobody's
  (select organization_id from staff.employments known where known.user_id = person.id and case
    when person.id = (select access.uid()) or (select access.uid()) is null
      then coalesce((select access.present_org()), person.organization_id) is null
    else known.organization_id = any ((select access.orgs())::uuid[]) end
  order by organization_id limit 1));
comment on view profiles is 'staff.people, staff.employments';

grant select (
  id, organization_id, email, full_name, first_name, last_name, phone, avatar_url, preferred_language, employment_status,
  is_pos_terminal, require_device_code_for_login, require_nfc_for_login, require_location_for_login,
  require_location_for_nfc, position, department, termination_date, created_at
) on profiles to authenticated;
grant update (
  full_name, phone, avatar_url, preferred_language, birth_date, pesel, citizenship, id_document_type, id_number,
  address_street, address_postal_code, address_city, address_state, address_country, address_voivodeship, address_county,
  address_municipality, employment_status, position, department, hire_date, contract_type, contract_end_date,
  payment_type, salary_amount, additional_employment_info, bank_account_number
) on profiles to authenticated;

-- How far the caller may edit what this organisation knows of the person: as an administrator, fully, the basic data
-- only, or not at all. Whoever has left the organisation is none of its business any more.
create function access.right_to_edit(person uuid, organization uuid) returns text
language sql stable security definer set search_path = ''
as $$
  select case
    when organization = any (access.admin_orgs()) then 'admin'
    when organization = any (access.orgs_with('employees', 'edit_fully')) then 'full'
    when organization = any (access.orgs_with('employees', 'edit')) then 'basic'
  end
  where organization = any (access.memberships(person)) and (
    organization = any (access.orgs_with_others('employees', everybody => true))
    or person = access.me()
    or (organization, person) in (select organization_id, user_id from access.branch_colleagues('employees')))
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
    where after.value <> before.value and key not in ('first_name', 'last_name');
  if new.id = access.uid() and changed <@ '{preferred_language}' then return new; end if;

  held := access.right_to_edit(new.id, old.organization_id);
  if held is null
    or ('preferred_language' = any (changed) and new.id <> access.uid())
    or (held <> 'admin' and 'full_name' = any (changed))
    -- somebody inactive is shut out, and only the owner takes an administrator's rights away
    or ('employment_status' = any (changed) and new.employment_status = 'inactive'
      and access.administers(new.id, old.organization_id) and not access.operator()
      and (new.id = access.me() or not exists (
        select from public.organization_members
        where user_id = access.me() and organization_id = old.organization_id and is_owner)))
    or (held <> 'admin' and new.id = access.me()
      and changed && '{employment_status,contract_type,contract_end_date,payment_type,salary_amount}')
    or (held = 'basic' and not changed <@ '{
      phone, avatar_url, address_street, address_city, address_postal_code, address_country, address_state,
      address_voivodeship, address_county, address_municipality, id_number, id_document_type, bank_account_number,
      citizenship, preferred_language
    }')
  then
    perform access.refuse();
  end if;
  return new;
end
$$;
create trigger guard instead of update on profiles for each row execute function access.guard_profile();

create function access.columns_of(target regclass) returns text[]
language sql stable set search_path = ''
as $$
  select array_agg(attname::text) from pg_catalog.pg_attribute
  where attrelid = target and attnum > 0 and not attisdropped and attgenerated = ''
    and attname not in ('id', 'user_id', 'organization_id', 'last_branches', 'left_on')
$$;

-- Takes what is changed in a profile to the table that holds it, and writes nothing else: somebody else may be changing the
-- rest. Name and phone number are the person's own only while no company has him.
do $$
declare
  change text := '%1$I = case when new.%1$I is distinct from old.%1$I then new.%1$I else %1$I end';
  own text;
  told text;
  said text;
  before text;
  after text;
begin
  select string_agg(format(change, name), ', ') filter (where name <> all (filed)),
      string_agg(format(change, name), ', ') filter (where name = any (filed))
    into own, told from unnest(access.columns_of('staff.people')) name, access.columns_of('staff.employments') filed;
  select string_agg(format(change, name), ', '),
      string_agg(format('old.%I', name), ', ') filter (where name <> all (personal)),
      string_agg(format('new.%I', name), ', ') filter (where name <> all (personal))
    into said, before, after
    from unnest(access.columns_of('staff.employments')) name, access.columns_of('staff.people') personal;
  execute format($make$
    create function access.write_profile() returns trigger language plpgsql security definer set search_path = '' as $body$
    declare
      employed boolean;
    begin
      update staff.employments set %s where user_id = old.id and organization_id = old.organization_id;
      employed := found;
      if new.organization_id is distinct from old.organization_id or not employed and (%s) is distinct from (%s) then
        raise exception 'The organisation %% does not employ this person', new.organization_id using errcode = '23503';
      end if;
      update staff.people set %s where id = old.id;
      if not employed then
        update staff.people set %s where id = old.id;
      end if;
      return new;
    end
    $body$ $make$, said, before, after, own, told);
end
$$;
create trigger write instead of update on profiles for each row execute function access.write_profile();

-- Branches that somebody works in: they decide what a user limited to them sees, so nobody but an administrator writes
-- his own.
create table employee_branches (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  branch_id uuid not null references branches on delete cascade,
  user_id uuid not null references staff.people on delete cascade,
  unique (user_id, branch_id)
);
create index on employee_branches (branch_id);
select access.rules('employee_branches', see => 'self or member',
  add => 'edit_fully employees in branch of user_id', remove => 'edit_fully employees in branch of user_id');
select access.leave_own_rows_to_administrators('employee_branches');

create function access.remember_branches() returns trigger
language plpgsql security definer set search_path = ''
as $$
begin
  update staff.employments said set last_branches = array(
      select branch_id from public.employee_branches
      where user_id = said.user_id and organization_id = said.organization_id),
      left_on = (now() at time zone 'Europe/Warsaw')::date
    where user_id = old.user_id and organization_id = old.organization_id;
  return old;
end
$$;
create trigger remember_branches before delete on organization_members
  for each row execute function access.remember_branches();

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
  user_id uuid not null references staff.people on delete cascade,
  contract_type text not null check (contract_type in ('umowa_o_prace', 'umowa_zlecenie', 'umowa_o_dzielo', 'inne')),
  start_date date not null,
  end_date date,
  position text,
  department text,
  payment_type text not null default 'monthly' check (payment_type in ('monthly', 'hourly')),
  salary_amount numeric(12, 2),
  additional_info text,
  created_by uuid default access.uid() references staff.people on delete set null
);
create index on employee_contracts (organization_id, user_id, start_date);
select access.rules('employee_contracts', see => 'own or view employees of user_id',
  write => 'edit_fully employees of user_id', fixed => '{organization_id,user_id,created_by}');
select access.leave_own_rows_to_administrators('employee_contracts');

-- Whether the caller changes this contract, and so the signed papers that belong to it.
create function access.keeps_contract(contract uuid) returns boolean
language sql stable security definer set search_path = ''
as $$
  select exists (
    select from public.employee_contracts
    where id = contract and organization_id = any (access.orgs_with('employees', 'edit_fully'))
      and case when user_id = access.me() then organization_id = any (access.admin_orgs())
        else organization_id = any (access.orgs_with_others('employees', everybody => true))
          or (organization_id, user_id) in (select organization_id, user_id from access.branch_colleagues('employees')) end)
$$;

create function access.follow_contracts() returns trigger
language plpgsql security definer set search_path = ''
as $$
begin
  update staff.employments said set termination_date = (
    select case when count(*) = count(end_date) then max(end_date) end
    from public.employee_contracts where user_id = said.user_id and organization_id = said.organization_id)
  where user_id = coalesce(new.user_id, old.user_id) and organization_id = coalesce(new.organization_id, old.organization_id);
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
  is_active boolean not null default true,
  -- since when it was mistyped: whoever writes this day corrects the entries since then, too
  corrected_since date
);
create index on contract_hourly_rates (contract_id);
select access.inherit('contract_hourly_rates', 'contract_id', 'employee_contracts', 'organization_id', 'user_id');
select access.rules('contract_hourly_rates', see => 'own or view employees of user_id',
  write => 'edit_fully employees of user_id');
select access.leave_own_rows_to_administrators('contract_hourly_rates');

create table employee_documents (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  user_id uuid not null references staff.people on delete cascade,
  uploaded_by uuid default access.uid() references staff.people on delete set null,
  file_name text not null,
  file_path text not null,
  file_size integer not null,
  mime_type text,
  display_name text,
  created_at timestamptz not null default access.instant()
);
create index on employee_documents (user_id, organization_id);
select access.rules('employee_documents', see => 'own or view employees of user_id',
  write => 'edit employees of user_id', fixed => '{organization_id,user_id,uploaded_by,file_path}');

-- Proofs of being a student.
create table employee_zus_documents (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  user_id uuid not null references staff.people on delete cascade,
  uploaded_by uuid default access.uid() references staff.people on delete set null,
  file_name text not null,
  file_path text not null,
  file_size integer not null,
  mime_type text,
  display_name text,
  created_at timestamptz not null default access.instant()
);
create index on employee_zus_documents (user_id, organization_id);
select access.rules('employee_zus_documents',
  see => 'own or view employees of user_id',
  write => 'edit employees of user_id', fixed => '{organization_id,user_id,uploaded_by,file_path}');

create table employee_zus_info (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  user_id uuid not null references staff.people on delete cascade,
  zus_status text not null default 'nie_student' check (zus_status in (
    'pelny_zus', 'student', 'bez_zus', 'nie_student', 'nie_student_nie_pracuje', 'inna_praca', 'dzialalnosc')),
  student_until_date date,
  tax_office text,
  unique (user_id, organization_id)
);
select access.rules('employee_zus_info',
  see => 'own or view employees of user_id or dashboard_employee_reminders_scope:all dashboard',
  write => 'edit employees of user_id');
select access.columns('employee_zus_info', '{tax_office}', see => 'own or view employees of user_id');

-- The sanitary booklet that work with food asks for.
create table employee_sanepid_info (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  user_id uuid not null references staff.people on delete cascade,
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
  user_id uuid not null references staff.people on delete cascade,
  uploaded_by uuid default access.uid() references staff.people on delete set null,
  file_name text not null,
  file_path text not null,
  file_size integer not null,
  mime_type text,
  display_name text,
  created_at timestamptz not null default access.instant()
);
create index on employee_sanepid_documents (user_id, organization_id);
select access.rules('employee_sanepid_documents',
  see => 'own or view employees of user_id',
  write => 'edit employees of user_id', fixed => '{organization_id,user_id,uploaded_by,file_path}');
