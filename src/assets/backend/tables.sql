-- Who opens a thing's page and so all of it: whoever has the module's right there, also for what he holds from another branch.
-- Others need its name or a date. The link names it in what belongs to it.
create function access.opens_asset(module text, link text default null) returns text
language sql immutable set search_path = ''
as $$
  select format('view %1$s%2$s in branch by created_by or (%3$I = any ((select access.own_%1$s())::uuid[])'
    ' and organization_id = any ((select access.orgs_with(%1$L))::uuid[]))',
    module, coalesce(' with ' || link, ''), coalesce(link, 'id'))
$$;

-- ── Equipment ───────────────────────────────────────────────────────────────────────────────────────────────

-- Repairs move the status and the serial number, the form sets them as well. status_since is the first day of the status, or
-- null where nobody knows.
create table equipment (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  branch_id uuid references branches on delete set null,
  unique_code text not null,
  equipment_type text not null,
  brand text not null,
  model text not null,
  serial_number text,
  status text not null default 'dobry',
  expense_id uuid references expenses on delete set null,
  purchase_date date,
  warranty_date date,
  purchase_location text,
  notes text,
  created_by uuid default access.uid() references staff.people on delete set null,
  created_at timestamptz not null default now(),
  updated_at timestamptz not null default now(),
  status_since date,
  unique (organization_id, unique_code)
);
alter table equipment add column search_text text not null generated always as (access.searchable(
  unique_code || ' ' || equipment_type || ' ' || brand || ' ' || model || ' ' || coalesce(serial_number, ''))) stored;

create function access.date_equipment_status() returns trigger
language plpgsql set search_path = ''
as $$
begin
  new.status_since := (now() at time zone 'Europe/Warsaw')::date;
  return new;
end
$$;
create trigger date_new_status before insert on equipment for each row
  when (new.status_since is null) execute function access.date_equipment_status();
create trigger date_status before update on equipment for each row
  when (current_user = 'authenticated' and new.status <> old.status)
  execute function access.date_equipment_status();

-- What somebody has was handed to him by today and not returned by today. Whoever comes next ends the time of the one before,
-- so that nobody has a piece at the same time as somebody else.
create function access.own_equipment() returns uuid[]
language sql stable security definer set search_path = ''
as $$
  select coalesce(array_agg(equipment_id), '{}') from public.equipment_assignments
  where user_id = access.me() and access.is_held(assigned_date, return_date)
$$;

create function access.warsaw_today() returns date
language sql stable
return (now() at time zone 'Europe/Warsaw')::date;

create function access.is_held(since date, returned date) returns boolean
language sql stable
return since <= access.warsaw_today() and coalesce(returned > access.warsaw_today(), true);

-- The same of all whose profiles the caller may open, as these show it.
create function access.employees_equipment() returns uuid[]
language sql stable security definer set search_path = ''
as $$
  select coalesce(array_agg(equipment_id), '{}') from public.equipment_assignments, access.warsaw_today() today
  where organization_id = any ((select access.orgs_with('employees'))::uuid[])
    and coalesce(return_date, 'infinity') > today and assigned_date <= today
    and (organization_id, user_id) in (select organization_id, user_id from access.seen_employees())
$$;

select access.rules('equipment',
  see => 'view equipment in branch by created_by or dashboard_show_equipment dashboard in branch '
    'or (id = any ((select access.own_equipment())::uuid[] || (select access.employees_equipment())::uuid[]))',
  add => 'create equipment in branch',
  change => 'edit equipment in branch by created_by holding own_equipment',
  remove => 'delete equipment in branch by created_by holding own_equipment',
  -- the code stands on a label
  fixed => '{organization_id,unique_code}', locked => '{created_by,created_at,updated_at,status_since}',
  hidden => '{search_text}');
select access.columns('equipment', '{expense_id,purchase_date,warranty_date,purchase_location,notes}',
  see => access.opens_asset('equipment'));

-- Who had a piece, and when. Written by save_equipment_assignment. returned_on is the return as somebody entered it. return_date is when
-- his time ended: then, or on the day on which the next one received the piece.
create table equipment_assignments (
  id uuid primary key default gen_random_uuid(),
  equipment_id uuid not null references equipment on delete cascade,
  user_id uuid not null references staff.people on delete cascade,
  organization_id uuid not null references organizations on delete cascade,
  assigned_date date not null,
  return_date date,
  notes text,
  created_by uuid default access.uid(),
  created_at timestamptz not null default access.instant(),
  returned_on date
);
create index on equipment_assignments (equipment_id, assigned_date);
create index on equipment_assignments (organization_id, (coalesce(return_date, 'infinity')));
select access.rules('equipment_assignments',
  see => access.opens_asset('equipment', 'equipment_id') || ' or own user_id or view employees of user_id');

create table equipment_attachments (
  id uuid primary key default gen_random_uuid(),
  equipment_id uuid not null references equipment on delete cascade,
  organization_id uuid not null references organizations on delete cascade,
  file_name text not null,
  file_path text not null,
  file_size integer,
  mime_type text,
  display_name text,
  uploaded_by uuid default access.uid() references staff.people on delete set null,
  created_at timestamptz not null default access.instant()
);
select access.rules('equipment_attachments', see => access.opens_asset('equipment', 'equipment_id'),
  add => 'edit equipment with equipment_id in branch by created_by holding own_equipment '
    'or create equipment with equipment_id in branch by created_by holding own_equipment',
  change => 'edit equipment with equipment_id in branch by created_by holding own_equipment '
    'or create equipment with own equipment_id',
  remove => 'edit equipment with equipment_id in branch by created_by holding own_equipment '
    'or create equipment with own equipment_id '
    'or delete equipment with equipment_id in branch by created_by holding own_equipment');

-- Written by save_equipment_repair and its neighbours, with what follows for the equipment. A fault that was only reported names nobody in
-- sent_to.
create table equipment_repairs (
  id uuid primary key default gen_random_uuid(),
  equipment_id uuid not null references equipment on delete cascade,
  organization_id uuid not null references organizations on delete cascade,
  status text not null default 'w_naprawie' check (status in ('w_naprawie', 'naprawiony', 'nienaprawiony', 'w_trakcie_diagnozy')),
  repair_date date not null,
  sent_to text,
  sent_date date,
  return_date date,
  cost numeric(12, 2),
  description text,
  replacement_serial_number text,
  previous_serial_number text,
  notes_history jsonb not null default '[]',
  created_by uuid default access.uid() references staff.people on delete set null,
  created_at timestamptz not null default access.instant()
);
create index on equipment_repairs (equipment_id, repair_date);
create index on equipment_repairs (organization_id) where status in ('w_naprawie', 'w_trakcie_diagnozy');
select access.rules('equipment_repairs', see => 'with equipment_id');
select access.columns('equipment_repairs',
  '{sent_to,sent_date,return_date,cost,description,replacement_serial_number,previous_serial_number,notes_history}',
  see => access.opens_asset('equipment', 'equipment_id'));

-- ── Premises ────────────────────────────────────────────────────────────────────────────────────────────────

-- A problem with the premises of a branch. Notes are written by add_facility_issue_note.
create table facility_issues (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  branch_id uuid not null references branches on delete cascade,
  title text not null,
  category text not null default 'other',
  priority text not null default 'normal' check (priority in ('low', 'normal', 'high', 'critical')),
  status text not null default 'reported' check (status in ('reported', 'in_progress', 'resolved', 'rejected')),
  description text,
  contractor_name text,
  contractor_phone text,
  estimated_cost numeric(12, 2),
  actual_cost numeric(12, 2),
  reported_by uuid default access.uid() references staff.people on delete set null,
  created_at timestamptz not null default now(),
  resolved_at timestamptz,
  notes_history jsonb not null default '[]'
);
create index on facility_issues (organization_id, created_at);
select access.rules('facility_issues',
  see => 'view equipment in branch by reported_by or dashboard_show_equipment dashboard in branch',
  add => 'view equipment in branch',
  -- who reported it may put his words right
  change => 'edit equipment in branch by reported_by or view equipment in branch signed reported_by',
  remove => 'delete equipment in branch by reported_by',
  fixed => '{organization_id}', locked => '{reported_by,created_at,resolved_at,notes_history}');
select access.columns('facility_issues',
  '{title,description,contractor_name,contractor_phone,estimated_cost,actual_cost,notes_history}',
  see => 'view equipment in branch by reported_by');

create function access.date_facility_issue() returns trigger
language plpgsql set search_path = ''
as $$
begin
  new.resolved_at := case new.status when 'resolved' then now() when 'rejected' then old.resolved_at end;
  return new;
end
$$;
create trigger date_status before update of status on facility_issues for each row
  when (new.status <> old.status) execute function access.date_facility_issue();

-- ── Vehicles ────────────────────────────────────────────────────────────────────────────────────────────────

create table vehicles (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  branch_id uuid references branches on delete set null,
  brand text not null,
  model text not null,
  license_plate text,
  year integer,
  vehicle_type text,
  is_active boolean not null default true,
  insurance_expiry_date date,
  technical_inspection_date date,
  purchase_date date,
  purchased_from uuid references contractors on delete set null,
  purchase_price numeric(12, 2),
  sale_date date,
  sale_price numeric(12, 2),
  current_mileage integer,
  leasing_company text,
  leasing_amount numeric(12, 2),
  leasing_installment numeric(12, 2),
  notes text,
  created_by uuid default access.uid() references staff.people on delete set null,
  updated_by uuid default access.uid() references staff.people on delete set null,
  created_at timestamptz not null default now(),
  updated_at timestamptz not null default now()
);
alter table vehicles
  add column status text not null generated always as (
    case when sale_date is not null then 'sprzedany' when is_active then 'aktywny' else 'nieaktywny' end) stored,
  add column search_text text not null generated always as (access.searchable(
    brand || ' ' || model || ' ' || coalesce(license_plate, '') || ' ' || coalesce(vehicle_type, ''))) stored;

-- What the caller drives at present, and what he has ever driven.
create function access.own_vehicles() returns uuid[]
language sql stable security definer set search_path = ''
as $$
  select coalesce(array_agg(vehicle_id), '{}') from public.employee_vehicles
  where user_id = access.me() and access.is_held(assigned_date, return_date)
$$;
create function access.vehicles_once_driven() returns uuid[]
language sql stable security definer set search_path = ''
as $$ select coalesce(array_agg(vehicle_id), '{}') from public.employee_vehicles where user_id = access.me() $$;

-- The same of all whose profiles the caller may open, as these show it.
create function access.employees_vehicles() returns uuid[]
language sql stable security definer set search_path = ''
as $$
  select coalesce(array_agg(vehicle_id), '{}') from public.employee_vehicles
  where organization_id = any ((select access.orgs_with('employees'))::uuid[])
    and (organization_id, user_id) in (select organization_id, user_id from access.seen_employees())
$$;

select access.rules('vehicles',
  see => 'view vehicles in branch by created_by or access expenses in branch '
    'or dashboard_vehicle_alerts_scope:all dashboard or dashboard_vehicle_alerts_scope:assigned dashboard in branch '
    'or (id = any ((select access.vehicles_once_driven())::uuid[] || (select access.employees_vehicles())::uuid[]))',
  add => 'create vehicles in branch',
  change => 'edit vehicles in branch by created_by holding own_vehicles',
  remove => 'delete vehicles in branch by created_by holding own_vehicles',
  fixed => '{organization_id}', locked => '{created_by,updated_by,created_at,updated_at}', hidden => '{search_text}');
select access.columns('vehicles',
  '{purchase_date,purchased_from,purchase_price,sale_date,sale_price,current_mileage,leasing_company,leasing_amount,'
    'leasing_installment,notes}', see => access.opens_asset('vehicles'));
create trigger sign before update on vehicles for each row execute function access.sign_change();

-- Who drives a vehicle, and when. Several may share one. Its page hands it from one to the next by hand_over_vehicle.
create table employee_vehicles (
  id uuid primary key default gen_random_uuid(),
  vehicle_id uuid not null references vehicles on delete cascade,
  user_id uuid not null references staff.people on delete cascade,
  organization_id uuid not null references organizations on delete cascade,
  assigned_date date not null,
  return_date date,
  is_primary boolean not null default false,
  notes text,
  created_by uuid default access.uid()
);
create unique index on employee_vehicles (vehicle_id, user_id) where return_date is null;
create index on employee_vehicles (user_id);
create index on employee_vehicles (organization_id, (coalesce(return_date, 'infinity')));
select access.rules('employee_vehicles',
  see => access.opens_asset('vehicles', 'vehicle_id') || ' or own user_id or view employees of user_id',
  write => 'edit vehicles with vehicle_id in branch by created_by holding own_vehicles',
  remove => 'edit vehicles with vehicle_id in branch by created_by holding own_vehicles '
    'or delete vehicles with vehicle_id in branch by created_by holding own_vehicles',
  fixed => '{organization_id,vehicle_id}', locked => '{created_by}');

-- A new main vehicle takes the mark from the employee's others.
create function access.choose_main_vehicle() returns trigger
language plpgsql security definer set search_path = ''
as $$
begin
  update public.employee_vehicles set is_primary = false
    where user_id = new.user_id and organization_id = new.organization_id and id <> new.id and is_primary;
  return null;
end
$$;
create trigger choose_main after insert or update of is_primary on employee_vehicles for each row
  when (new.is_primary) execute function access.choose_main_vehicle();

-- A sold vehicle can still get a driver of the time before, until its sale.
create function access.keep_before_sale() returns trigger
language plpgsql security definer set search_path = ''
as $$
declare
  sold date := (select sale_date from public.vehicles where id = new.vehicle_id);
begin
  if new.assigned_date >= sold then
    raise exception 'Ten pojazd sprzedano %. Wybierz wcześniejszy dzień.', to_char(sold, 'DD.MM.YYYY') using errcode = '23514';
  end if;
  new.return_date := least(new.return_date, sold);
  return new;
end
$$;
create trigger keep_before_sale before insert on employee_vehicles for each row execute function access.keep_before_sale();

-- Nobody drives a vehicle once it is sold. Another day of the sale moves the end of his time, no sale takes it back. A time that
-- would begin later ends as it begins.
create function access.end_with_sale() returns trigger
language plpgsql security definer set search_path = ''
as $$
begin
  update public.employee_vehicles held
    set return_date = case when new.sale_date is not null then greatest(assigned_date, new.sale_date) end
    where vehicle_id = new.id
      and (return_date is null or return_date > new.sale_date
        or old.sale_date is not null and return_date = greatest(assigned_date, old.sale_date))
      -- of several times of one person, the last goes on
      and (new.sale_date is not null or not exists (
        select from public.employee_vehicles other
        where other.vehicle_id = new.id and other.user_id = held.user_id and other.id <> held.id
          and (other.return_date is null or (other.assigned_date, other.id) > (held.assigned_date, held.id))));
  return null;
end
$$;
create trigger end_with_sale after update of sale_date on vehicles for each row
  when (new.sale_date is distinct from old.sale_date) execute function access.end_with_sale();

create table vehicle_attachments (
  id uuid primary key default gen_random_uuid(),
  vehicle_id uuid not null references vehicles on delete cascade,
  organization_id uuid not null references organizations on delete cascade,
  file_name text not null,
  file_path text not null,
  file_size integer,
  mime_type text,
  display_name text,
  uploaded_by uuid default access.uid() references staff.people on delete set null,
  created_at timestamptz not null default access.instant()
);
select access.rules('vehicle_attachments', see => access.opens_asset('vehicles', 'vehicle_id'),
  add => 'edit vehicles with vehicle_id in branch by created_by holding own_vehicles '
    'or create vehicles with vehicle_id in branch by created_by holding own_vehicles',
  change => 'edit vehicles with vehicle_id in branch by created_by holding own_vehicles '
    'or create vehicles with own vehicle_id',
  remove => 'edit vehicles with vehicle_id in branch by created_by holding own_vehicles '
    'or create vehicles with own vehicle_id '
    'or delete vehicles with vehicle_id in branch by created_by holding own_vehicles');

select access.inherit(part, 'equipment_id', 'equipment')
from unnest('{equipment_assignments,equipment_attachments,equipment_repairs}'::regclass[]) part;
select access.inherit(part, 'vehicle_id', 'vehicles') from unnest('{employee_vehicles,vehicle_attachments}'::regclass[]) part;
