create table employee_vehicles (
  id uuid primary key default gen_random_uuid(),
  user_id uuid references profiles,
  vehicle_id uuid references vehicles,
  organization_id uuid not null references organizations,
  assigned_date date,
  return_date date,
  notes text,
  is_primary boolean,
  created_by uuid
);
select access.rules('employee_vehicles');

create table equipment (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations,
  unique_code text,
  equipment_type text,
  brand text,
  model text,
  serial_number text,
  status text default 'dobry' check (status in ('dobry', 'zepsuty', 'w_serwisie', 'sprzedany', 'zniszczony')),
  branch_id uuid references branches,
  expense_id uuid references expenses,
  purchase_date date,
  warranty_date date,
  purchase_location text,
  notes text,
  created_at timestamptz not null default now(),
  updated_at timestamptz not null default now()
);
select access.rules('equipment');

create table equipment_assignments (
  equipment_id uuid references equipment,
  user_id uuid references profiles,
  organization_id uuid not null references organizations,
  assigned_date date,
  return_date date,
  notes text,
  id uuid primary key default gen_random_uuid(),
  created_by uuid
);
select access.rules('equipment_assignments');

create table equipment_attachments (
  id uuid primary key default gen_random_uuid(),
  equipment_id uuid references equipment,
  organization_id uuid not null references organizations,
  file_name text,
  file_path text,
  file_size integer,
  mime_type text,
  display_name text,
  uploaded_by uuid,
  created_at timestamptz not null default now()
);
select access.rules('equipment_attachments');

create table equipment_repairs (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations,
  equipment_id uuid references equipment,
  status text default 'w_naprawie' check (status in ('w_naprawie', 'naprawiony', 'nienaprawiony', 'w_trakcie_diagnozy')),
  repair_date date,
  sent_to text,
  sent_date date,
  return_date date,
  cost numeric,
  description text,
  replacement_serial_number text,
  previous_serial_number text,
  notes_history jsonb,
  created_by uuid
);
select access.rules('equipment_repairs');

create table facility_issues (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations,
  branch_id uuid references branches,
  status text default 'reported' check (status in ('reported', 'in_progress', 'resolved', 'rejected')),
  title text,
  category text check (category in ('electrical', 'plumbing', 'hvac', 'structural', 'safety', 'other')),
  priority text check (priority in ('low', 'normal', 'high', 'critical')),
  description text,
  contractor_name text,
  contractor_phone text,
  estimated_cost numeric,
  actual_cost numeric,
  reported_by uuid references profiles,
  created_at timestamptz not null default now(),
  resolved_at timestamptz,
  notes_history jsonb
);
select access.rules('facility_issues');

create table vehicle_attachments (
  id uuid primary key default gen_random_uuid(),
  vehicle_id uuid references vehicles,
  organization_id uuid not null references organizations,
  file_name text,
  file_path text,
  file_size integer,
  mime_type text,
  display_name text,
  uploaded_by uuid,
  created_at timestamptz not null default now()
);
select access.rules('vehicle_attachments');

create table vehicles (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations,
  brand text,
  model text,
  license_plate text,
  year integer,
  vehicle_type text check (vehicle_type in ('osobowy', 'dostawczy', 'ciezarowy', 'motocykl', 'inny')),
  status text check (status in ('aktywny', 'w_serwisie', 'sprzedany', 'nieaktywny')),
  is_active boolean default true,
  branch_id uuid references branches,
  insurance_expiry_date date,
  technical_inspection_date date,
  purchase_date date,
  purchased_from uuid references contractors,
  purchase_price numeric,
  sale_date date,
  sale_price numeric,
  current_mileage integer,
  leasing_company text,
  leasing_amount numeric,
  leasing_installment numeric,
  notes text,
  created_by uuid,
  updated_by uuid
);
select access.rules('vehicles');
