create table wa_employee_phones (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations,
  employee_id uuid references profiles,
  employee_name text,
  original_phone text,
  wa_phone text,
  notes text,
  has_whatsapp boolean,
  checked_at timestamptz,
  updated_at timestamptz not null default now(),
  unique (organization_id, employee_id)
);
select access.rules('wa_employee_phones');

create table wa_notifications (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations,
  name text,
  notification_type text default 'quality_standards' check (notification_type in ('quality_standards', 'delivery', 'duty_list', 'inventory')),
  content text,
  duty_content_day text,
  duty_content_night text,
  frequency text check (frequency in ('every_5_min')),
  active_from date,
  active_to date,
  is_active boolean default true,
  active_days jsonb,
  wa_account text,
  branch_ids jsonb,
  branch_shift_config jsonb,
  inventory_config jsonb,
  created_at timestamptz not null default now(),
  updated_at timestamptz not null default now()
);
select access.rules('wa_notifications');

create table wa_pending_messages (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations,
  status text default 'pending' check (status in ('pending')),
  created_at timestamptz not null default now(),
  employee_name text,
  phone text,
  shift_type text check (shift_type in ('day')),
  branch_name text,
  content text
);
select access.rules('wa_pending_messages');
