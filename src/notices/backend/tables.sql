-- WhatsApp notices. The operator's staff sets them up for an organisation; a runner sends them through the gateway.

create table wa_notifications (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  name text not null,
  notification_type text not null default 'quality_standards'
    check (notification_type in ('quality_standards', 'delivery', 'duty_list', 'inventory')),
  content text,
  duty_content_day text,
  duty_content_night text,
  frequency text not null default 'every_5_min' check (frequency in ('every_5_min')),
  active_from date,
  active_to date,
  is_active boolean not null default true,
  -- weekdays, 1 for Monday
  active_days jsonb not null default '[]',
  -- of the gateway; empty for the first that is connected
  wa_account text not null default '',
  branch_ids jsonb not null default '[]',
  -- when the day's hours of each branch begin and end
  branch_shift_config jsonb not null default '{}',
  inventory_config jsonb,
  created_at timestamptz not null default access.instant(),
  updated_at timestamptz not null default now()
);
select access.rules('wa_notifications', see => 'operator', write => 'operator', fixed => '{organization_id}');

-- Messages that wait for somebody's approval.
create table wa_pending_messages (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  status text not null default 'pending' check (status in ('pending', 'sent', 'rejected')),
  employee_name text,
  phone text not null,
  shift_type text not null default 'day' check (shift_type in ('day', 'night')),
  branch_name text,
  content text not null,
  created_at timestamptz not null default access.instant()
);
create index on wa_pending_messages (organization_id, created_at) where status = 'pending';
select access.rules('wa_pending_messages', see => 'operator');

-- Whether an employee's number has WhatsApp, and another number that has it.
create table wa_employee_phones (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  employee_id uuid not null references staff.people on delete cascade,
  employee_name text,
  original_phone text,
  wa_phone text,
  notes text,
  -- empty while it was never checked
  has_whatsapp boolean,
  checked_at timestamptz,
  updated_at timestamptz not null default now(),
  unique (organization_id, employee_id)
);
select access.rules('wa_employee_phones', see => 'operator', write => 'operator');
