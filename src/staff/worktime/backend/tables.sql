create table employee_positions (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations,
  user_id uuid,
  position_id uuid references organization_positions,
  unique (organization_id, user_id, position_id)
);
select access.rules('employee_positions');

create table employee_schedule_preferences (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations,
  user_id uuid,
  desired_monthly_hours integer,
  additional_notes text,
  monday_start time,
  monday_end time,
  monday_start_2 time,
  monday_end_2 time,
  monday_start_3 time,
  monday_end_3 time,
  monday_start_4 time,
  monday_end_4 time,
  tuesday_start time,
  tuesday_end time,
  tuesday_start_2 time,
  tuesday_end_2 time,
  tuesday_start_3 time,
  tuesday_end_3 time,
  tuesday_start_4 time,
  tuesday_end_4 time,
  wednesday_start time,
  wednesday_end time,
  wednesday_start_2 time,
  wednesday_end_2 time,
  wednesday_start_3 time,
  wednesday_end_3 time,
  wednesday_start_4 time,
  wednesday_end_4 time,
  thursday_start time,
  thursday_end time,
  thursday_start_2 time,
  thursday_end_2 time,
  thursday_start_3 time,
  thursday_end_3 time,
  thursday_start_4 time,
  thursday_end_4 time,
  friday_start time,
  friday_end time,
  friday_start_2 time,
  friday_end_2 time,
  friday_start_3 time,
  friday_end_3 time,
  friday_start_4 time,
  friday_end_4 time,
  saturday_start time,
  saturday_end time,
  saturday_start_2 time,
  saturday_end_2 time,
  saturday_start_3 time,
  saturday_end_3 time,
  saturday_start_4 time,
  saturday_end_4 time,
  sunday_start time,
  sunday_end time,
  sunday_start_2 time,
  sunday_end_2 time,
  sunday_start_3 time,
  sunday_end_3 time,
  sunday_start_4 time,
  sunday_end_4 time,
  unique (organization_id, user_id)
);
select access.rules('employee_schedule_preferences');

create table schedules (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations,
  user_id uuid references profiles,
  branch_id uuid references branches,
  schedule_type text check (schedule_type in ('work', 'vacation', 'sick_leave', 'child_care', 'other')),
  date date,
  start_time time,
  end_time time,
  break_minutes integer,
  status text check (status in ('scheduled', 'confirmed')),
  notes text,
  linked_schedule_id uuid references schedules,
  created_by uuid,
  created_at timestamptz not null default now()
);
select access.rules('schedules');

create table shift_replacement_responses (
  id uuid primary key default gen_random_uuid(),
  replacement_request_id uuid references shift_replacements,
  responder_id uuid,
  response text check (response in ('accepted', 'declined')),
  organization_id uuid not null references organizations,
  unique (replacement_request_id, responder_id)
);
select access.rules('shift_replacement_responses');

create table shift_replacements (
  requester_id uuid references profiles,
  replacement_id uuid references profiles,
  organization_id uuid not null references organizations,
  id uuid primary key default gen_random_uuid(),
  schedule_id uuid references schedules,
  branch_id uuid references branches,
  shift_date date,
  start_time time,
  end_time time,
  reason text,
  status text check (status in ('pending', 'accepted')),
  accepted_at timestamptz,
  expires_at timestamptz
);
select access.rules('shift_replacements');

create table timesheets (
  id uuid primary key default gen_random_uuid(),
  user_id uuid references profiles,
  organization_id uuid not null references organizations,
  clock_in timestamp,
  device_fingerprint_id uuid references device_fingerprints,
  branch_id uuid references branches,
  clock_out timestamp,
  total_hours numeric,
  hourly_rate_id uuid references contract_hourly_rates,
  bonus_amount numeric,
  payment_method text check (payment_method in ('transfer', 'cash', 'przelew', 'gotówka')),
  cash_register_id uuid references cash_registers,
  notes text,
  clock_in_method text check (clock_in_method in ('nfc')),
  clock_out_method text check (clock_out_method in ('nfc')),
  clock_in_location text,
  clock_out_location text,
  device_changed boolean,
  device_info jsonb,
  manually_edited boolean,
  edited_by uuid,
  edited_at timestamptz,
  original_clock_in timestamp,
  original_clock_out timestamp
);
select access.rules('timesheets');
