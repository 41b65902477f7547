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
  unique (organization_id, unique_code)
);

-- What the caller holds or drives, and for vehicles what the caller has driven.
create function access.own_equipment() returns uuid[]
language sql stable security definer set search_path = ''
as $$
  select coalesce(array_agg(equipment_id), '{}') from public.equipment_assignments
  where user_id = access.me() and return_date is null
$$;
create function access.own_vehicles() returns uuid[]
language sql stable security definer set search_path = ''
as $$ select coalesce(array_agg(vehicle_id), '{}') from public.employee_vehicles where user_id = access.me() $$;

-- The same of all whose profiles the caller may open, as these show it.
create function access.employees_equipment() returns uuid[]
language sql stable security definer set search_path = ''
as $$
  select coalesce(array_agg(equipment_id), '{}') from public.equipment_assignments
  where return_date is null
    and (organization_id, user_id) in (select organization_id, user_id from access.seen_employees())
$$;
create function access.employees_vehicles() returns uuid[]
language sql stable security definer set search_path = ''
as $$
  select coalesce(array_agg(vehicle_id), '{}') from public.employee_vehicles
  where (organization_id, user_id) in (select organization_id, user_id from access.seen_employees())
$$;

-- Whoever sees a piece of equipment may report its repairs, which change its status and at times its serial number.
select access.rules('equipment',
  see => 'view equipment in branch by created_by or dashboard_show_equipment dashboard in branch '
    'or (id = any ((select access.own_equipment())::uuid[] || (select access.employees_equipment())::uuid[]))',
  add => 'create equipment in branch',
  change => 'edit equipment in branch by created_by holding own_equipment',
  remove => 'delete equipment in branch by created_by holding own_equipment',
  mark => 'view equipment in branch', marks => '{status,serial_number}',
  locked => '{created_by}');

create table equipment_assignments (
  id uuid primary key default gen_random_uuid(),
  equipment_id uuid not null references equipment on delete cascade,
  user_id uuid not null references staff.people on delete cascade,
  organization_id uuid not null references organizations on delete cascade,
  assigned_date date not null,
  return_date date,
  notes text,
  created_by uuid default access.uid()
);
create index on equipment_assignments (equipment_id, assigned_date);
create index on equipment_assignments (user_id);
select access.rules('equipment_assignments',
  see => 'with equipment_id or own user_id or view employees of user_id',
  write => 'edit equipment with equipment_id in branch by created_by holding own_equipment',
  remove => 'edit equipment with equipment_id in branch by created_by holding own_equipment '
    'or delete equipment with equipment_id in branch by created_by holding own_equipment');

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
select access.rules('equipment_attachments', see => 'with equipment_id',
  write => 'edit equipment with equipment_id in branch by created_by holding own_equipment '
    'or create equipment with own equipment_id',
  remove => 'edit equipment with equipment_id in branch by created_by holding own_equipment '
    'or create equipment with own equipment_id '
    'or delete equipment with equipment_id in branch by created_by holding own_equipment');

create table equipment_repairs (
  id uuid primary key default gen_random_uuid(),
  equipment_id uuid not null references equipment on delete cascade,
  organization_id uuid not null references organizations on delete cascade,
  status text not null default 'w_naprawie' check (status in ('w_naprawie', 'naprawiony', 'nienaprawiony', 'w_trakcie_diagnozy')),
  repair_date date not null,
  sent_to text not null,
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
select access.rules('equipment_repairs', see => 'with equipment_id',
  write => 'view equipment with equipment_id in branch by created_by holding own_equipment');

-- A problem with the premises of a branch. reported_by is whoever saved it last.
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
  change => 'edit equipment in branch by reported_by or view equipment in branch signed reported_by',
  remove => 'delete equipment in branch by reported_by',
  mark => 'view equipment in branch', marks => '{notes_history}');

create table vehicles (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  branch_id uuid references branches on delete set null,
  brand text not null,
  model text not null,
  license_plate text,
  year integer,
  vehicle_type text,
  status text not null default 'aktywny',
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
select access.rules('vehicles',
  see => 'view vehicles in branch by created_by or access expenses in branch '
    'or dashboard_vehicle_alerts_scope:all dashboard or dashboard_vehicle_alerts_scope:assigned dashboard in branch '
    'or (id = any ((select access.own_vehicles())::uuid[] || (select access.employees_vehicles())::uuid[]))',
  add => 'create vehicles in branch',
  change => 'edit vehicles in branch by created_by holding own_vehicles',
  remove => 'delete vehicles in branch by created_by holding own_vehicles',
  fixed => '{created_by}');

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
select access.rules('employee_vehicles',
  see => 'with vehicle_id or own user_id or view employees of user_id',
  write => 'edit vehicles with vehicle_id in branch by created_by holding own_vehicles',
  remove => 'edit vehicles with vehicle_id in branch by created_by holding own_vehicles '
    'or delete vehicles with vehicle_id in branch by created_by holding own_vehicles');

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
select access.rules('vehicle_attachments', see => 'with vehicle_id',
  add => 'create vehicles with own vehicle_id '
    'or edit vehicles with vehicle_id in branch by created_by holding own_vehicles',
  change => 'edit vehicles with vehicle_id in branch by created_by holding own_vehicles',
  remove => 'edit vehicles with vehicle_id in branch by created_by holding own_vehicles '
    'or delete vehicles with vehicle_id in branch by created_by holding own_vehicles');
