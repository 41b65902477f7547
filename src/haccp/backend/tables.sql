-- A cooling device and the temperatures that it must keep.
create table haccp_cooling_devices (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  branch_id uuid not null references branches on delete cascade,
  name text not null,
  location text not null,
  device_type text not null default 'fridge' check (device_type in ('fridge', 'freezer', 'cold_room', 'display_case', 'other')),
  min_temp numeric(6, 2) not null,
  max_temp numeric(6, 2) not null,
  blebox_device_id text,
  reading_interval_minutes integer not null default 60 check (reading_interval_minutes in (60, 120, 240, 480, 720, 1440)),
  is_active boolean not null default true,
  created_at timestamptz not null default now(),
  -- when the sensor's identifier was entered
  sensor_since timestamptz
);
-- A sensor says nothing but its identifier, so it can feed one device only.
create unique index on haccp_cooling_devices (blebox_device_id, organization_id);

-- When a device's sensor last spoke, kept reading or not, and how often the clock has looked for it in vain since. An hour in
-- which this server was off is no silence. The watch begins with the identifier.
create table haccp_sensor_signals (
  device_id uuid primary key references haccp_cooling_devices on delete cascade,
  -- empty until the first word
  heard_at timestamptz default now(),
  checks_in_vain integer not null default 0,
  -- since when everything that it said was out of range
  out_since timestamptz
);
select access.rules('haccp_sensor_signals');

-- A reading keeps the limits of its device as they were. Those of a wireless sensor have no user.
create table haccp_temperature_readings (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  branch_id uuid not null references branches on delete cascade,
  device_id uuid references haccp_cooling_devices on delete cascade,
  device_name text,
  device_type text,
  location_name text,
  temperature numeric(6, 2) not null,
  min_threshold numeric(6, 2),
  max_threshold numeric(6, 2),
  is_alert boolean not null default false,
  notes text,
  recorded_by uuid default access.uid() references staff.people on delete set null,
  reading_time timestamptz not null default now(),
  alert_acknowledged boolean not null default false,
  alert_acknowledged_by uuid references staff.people on delete set null,
  alert_acknowledged_at timestamptz,
  corrective_action text
);
create index on haccp_temperature_readings (branch_id, reading_time);
create index on haccp_temperature_readings (device_id, reading_time);
create index on haccp_temperature_readings (device_id, reading_time) where is_alert;
create index on haccp_temperature_readings (organization_id, branch_id) where is_alert and not alert_acknowledged;
select access.rules('haccp_temperature_readings',
  see => 'view haccp in branch', add => 'create haccp in branch',
  change => 'edit haccp in branch', remove => 'delete haccp in branch',
  mark => 'view haccp in branch',
  marks => '{alert_acknowledged,alert_acknowledged_by,alert_acknowledged_at,corrective_action}',
  fixed => '{organization_id,branch_id,device_id}',
  locked => '{device_name,device_type,location_name,is_alert,recorded_by,reading_time}');

create table haccp_delivery_controls (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  branch_id uuid not null references branches on delete cascade,
  delivery_date timestamptz not null default now(),
  supplier_name text not null,
  contractor_id uuid references contractors on delete set null,
  supplier_contact text,
  invoice_number text,
  driver_name text,
  vehicle_registration text,
  vehicle_cleanliness text check (vehicle_cleanliness in ('clean', 'acceptable', 'dirty', 'rejected')),
  vehicle_temperature numeric(6, 2),
  products jsonb not null default '[]',
  packaging_condition text check (packaging_condition in ('intact', 'damaged', 'rejected')),
  labels_correct boolean,
  expiry_dates_valid boolean,
  temperature_on_arrival numeric(6, 2),
  temperature_acceptable boolean,
  organoleptic_assessment text check (organoleptic_assessment in ('acceptable', 'questionable', 'rejected')),
  organoleptic_notes text,
  overall_status text not null default 'accepted' check (overall_status in ('accepted', 'accepted_with_remarks', 'rejected')),
  rejection_reason text,
  notes text,
  controlled_by uuid default access.uid() references staff.people on delete set null
);
create index on haccp_delivery_controls (branch_id, delivery_date);

create table haccp_cleanliness_areas (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  branch_id uuid not null references branches on delete cascade,
  name text not null,
  is_active boolean not null default true,
  checklist_items text[],
  unique (branch_id, name)
);
select access.inherit('haccp_cleanliness_areas', 'branch_id', 'branches');
select access.rules('haccp_cleanliness_areas',
  see => 'view haccp in branch', add => 'edit haccp in branch', change => 'edit haccp in branch',
  fixed => '{organization_id,branch_id}');

-- Every branch begins with the usual ones, however it is made.
create function access.add_usual_areas() returns trigger
language plpgsql security definer set search_path = ''
as $$
begin
  insert into public.haccp_cleanliness_areas (organization_id, branch_id, name, checklist_items) values
    (new.organization_id, new.id, 'Kuchnia', '{Blaty i deski umyte,Podłoga umyta,Okap przetarty,Kosze opróżnione}'),
    (new.organization_id, new.id, 'Magazyn', '{Regały czyste,Towar nie stoi na podłodze}'),
    (new.organization_id, new.id, 'Sala', '{Stoliki i krzesła,Podłoga}'),
    (new.organization_id, new.id, 'Toalety', '{Umywalki i armatura,Mydło i ręczniki uzupełnione,Podłoga}');
  return null;
end
$$;
create trigger add_usual_areas after insert on branches for each row execute function access.add_usual_areas();

create table haccp_cleanliness_records (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  branch_id uuid not null references branches on delete cascade,
  cleaning_date timestamptz not null default now(),
  area_id uuid references haccp_cleanliness_areas on delete set null,
  area_name text not null,
  cleaning_type text not null default 'routine' check (cleaning_type in ('routine', 'deep_cleaning', 'disinfection', 'emergency')),
  checklist_completed jsonb not null default '[]',
  chemicals_used jsonb not null default '[]',
  equipment_cleaned text[],
  surfaces_cleaned text[],
  staff_hygiene_check boolean not null default false,
  hand_washing_check boolean not null default false,
  uniform_check boolean not null default false,
  overall_status text not null default 'satisfactory' check (overall_status in ('satisfactory', 'needs_improvement', 'unsatisfactory')),
  corrective_actions text,
  notes text,
  performed_by uuid default access.uid() references staff.people on delete set null
);
create index on haccp_cleanliness_records (branch_id, cleaning_date);

-- Processing and cooling times are those of the clock on the kitchen's wall.
create table haccp_thermal_processing (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  branch_id uuid not null references branches on delete cascade,
  processing_date timestamptz not null default now(),
  product_name text not null,
  product_batch text,
  process_type text not null,
  initial_temperature numeric(6, 2),
  target_temperature numeric(6, 2),
  achieved_temperature numeric(6, 2) not null,
  core_temperature numeric(6, 2),
  processing_time_minutes integer,
  start_time timestamp,
  end_time timestamp,
  temperature_acceptable boolean not null default true,
  equipment_used text,
  corrective_action text,
  notes text,
  processed_by uuid default access.uid() references staff.people on delete set null
);
create index on haccp_thermal_processing (branch_id, processing_date);

create table haccp_cooling_records (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  branch_id uuid not null references branches on delete cascade,
  cooling_date timestamptz not null default now(),
  product_name text not null,
  product_batch text,
  initial_temperature numeric(6, 2) not null,
  target_temperature numeric(6, 2),
  final_temperature numeric(6, 2),
  start_time timestamp not null,
  end_time timestamp,
  cooling_method text not null,
  time_to_cool_minutes integer,
  max_cooling_time_minutes integer,
  cooling_acceptable boolean not null default true,
  intermediate_readings jsonb not null default '[]',
  corrective_action text,
  notes text,
  cooled_by uuid default access.uid() references staff.people on delete set null
);
create index on haccp_cooling_records (branch_id, cooling_date);

create table haccp_waste_records (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  branch_id uuid not null references branches on delete cascade,
  record_date timestamptz not null default now(),
  waste_type text not null,
  product_name text not null,
  product_batch text,
  quantity numeric(12, 3) not null,
  unit text not null,
  expiry_date date,
  reason text not null check (reason in ('expired', 'spoiled', 'damaged', 'temperature_abuse', 'cross_contamination', 'overproduction', 'customer_return', 'other')),
  reason_details text,
  disposal_method text check (disposal_method in ('bio_waste', 'general_waste', 'special_disposal', 'animal_feed', 'composting')),
  contractor_id uuid references contractors on delete set null,
  disposal_company text,
  disposal_document_number text,
  estimated_value numeric(12, 2),
  notes text,
  recorded_by uuid default access.uid() references staff.people on delete set null
);
create index on haccp_waste_records (branch_id, record_date);

-- The register goes on naming who took the waste when that company is no contractor any more.
create function access.name_waste_collector() returns trigger
language plpgsql security definer set search_path = ''
as $$
begin
  update public.haccp_waste_records set disposal_company = old.company_name where contractor_id = old.id;
  return old;
end
$$;
create trigger name_waste_collector before delete on contractors for each row
  execute function access.name_waste_collector();

-- Visits of the pest-control contractor.
create table haccp_ddd_protocols (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  branch_id uuid not null references branches on delete cascade,
  protocol_date date not null default (now() at time zone 'Europe/Warsaw')::date,
  protocol_type text not null default 'combined' check (protocol_type in ('combined', 'disinfection', 'deratization', 'disinsection')),
  service_provider text not null,
  contractor_id uuid references contractors on delete set null,
  service_provider_license text,
  technician_name text,
  areas_covered text[],
  chemicals_used jsonb not null default '[]',
  methods_used text[],
  findings text,
  pests_found jsonb not null default '[]',
  recommendations text,
  next_service_date date,
  certificate_number text,
  certificate_expiry date,
  cost numeric(12, 2),
  notes text,
  recorded_by uuid default access.uid() references staff.people on delete set null
);
create index on haccp_ddd_protocols (branch_id, protocol_date);

-- Monitoring stations serve every branch of the organisation. How one is, and when it was checked, its checks tell.
create table haccp_ddd_stations (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  station_number text not null,
  location text not null,
  station_type text not null default 'bait_station' check (station_type in ('bait_station', 'trap', 'uv_lamp', 'pheromone_trap', 'other')),
  installation_date date,
  notes text,
  status text not null default 'active' check (status in ('active', 'needs_service')),
  last_check_date date,
  next_check_date date
);
select access.rules('haccp_ddd_stations',
  see => 'view haccp', add => 'create haccp', change => 'edit haccp', remove => 'delete haccp',
  fixed => '{organization_id}', locked => '{status,last_check_date,next_check_date}');

create table haccp_ddd_station_checks (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  branch_id uuid not null references branches on delete cascade,
  station_id uuid not null references haccp_ddd_stations on delete cascade,
  check_date date not null default (now() at time zone 'Europe/Warsaw')::date,
  station_condition text not null default 'good' check (station_condition in ('good', 'damaged', 'missing', 'needs_service')),
  activity_detected boolean not null default false,
  activity_details text,
  bait_replaced boolean not null default false,
  corrective_action text,
  notes text,
  checked_by uuid default access.uid() references staff.people on delete set null
);
create index on haccp_ddd_station_checks (station_id, check_date);

-- The registers of a branch open alike. When a record was made and who made it, only the backend says. It stays where it
-- was made: whoever may correct it could otherwise take it out of the register.
select access.rules(register::regclass,
  see => 'view haccp in branch', add => 'create haccp in branch',
  change => 'edit haccp in branch', remove => 'delete haccp in branch',
  fixed => '{organization_id,branch_id}', locked => known_by_backend::text[])
from (values
  ('haccp_cooling_devices', '{created_at,sensor_since}'),
  ('haccp_delivery_controls', '{delivery_date,controlled_by}'),
  ('haccp_cleanliness_records', '{cleaning_date,performed_by}'),
  ('haccp_thermal_processing', '{processing_date,processed_by}'),
  ('haccp_cooling_records', '{cooling_date,cooled_by}'),
  ('haccp_waste_records', '{record_date,recorded_by}'),
  ('haccp_ddd_protocols', '{protocol_date,recorded_by}'),
  ('haccp_ddd_station_checks', '{check_date,checked_by}')
) registers (register, known_by_backend);

-- Some registers name who saved a record last, not who made it. Whoever deletes a contractor saves no record that names him.
create function access.sign_haccp_record() returns trigger
language plpgsql set search_path = ''
as $$
begin
  return jsonb_populate_record(new, jsonb_build_object(tg_argv[0], access.uid()));
end
$$;
create trigger sign before update on haccp_cleanliness_records for each row
  when (current_user = 'authenticated') execute function access.sign_haccp_record('performed_by');
create trigger sign before update on haccp_thermal_processing for each row
  when (current_user = 'authenticated') execute function access.sign_haccp_record('processed_by');
create trigger sign before update on haccp_cooling_records for each row
  when (current_user = 'authenticated') execute function access.sign_haccp_record('cooled_by');
create trigger sign before update on haccp_waste_records for each row
  when (current_user = 'authenticated') execute function access.sign_haccp_record('recorded_by');
create trigger sign before update on haccp_ddd_protocols for each row
  when (current_user = 'authenticated') execute function access.sign_haccp_record('recorded_by');

-- Whoever checks a station need not have the right to change it.
create function access.take_station_check() returns trigger
language plpgsql security definer set search_path = ''
as $$
begin
  update public.haccp_ddd_stations
  set last_check_date = new.check_date, next_check_date = new.check_date + 30,
    status = case new.station_condition when 'good' then 'active' else 'needs_service' end
  where id = new.station_id and organization_id = new.organization_id;
  return null;
end
$$;
create trigger take_check after insert on haccp_ddd_station_checks for each row
  execute function access.take_station_check();

create table haccp_corrective_actions (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  branch_id uuid references branches on delete cascade,
  source_type text not null check (source_type in ('temperature', 'delivery', 'cleanliness', 'audit', 'complaint', 'other')),
  issue_description text not null,
  root_cause text,
  action_taken text not null,
  deadline date,
  notes text,
  status text not null default 'open' check (status in ('open', 'in_progress', 'completed', 'verified')),
  issue_date timestamptz not null default now(),
  action_date timestamptz,
  verification_date timestamptz,
  verified_by uuid references staff.people on delete set null,
  created_by uuid default access.uid() references staff.people on delete set null
);
create index on haccp_corrective_actions (organization_id, issue_date);

create table haccp_documents (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  document_type text not null,
  title text not null,
  description text,
  document_number text,
  version text default '1.0',
  category text,
  valid_from date,
  valid_to date,
  requires_acknowledgment boolean not null default false,
  tags text[],
  file_url text,
  file_name text,
  file_size integer,
  is_active boolean not null default true,
  created_by uuid default access.uid() references staff.people on delete set null,
  created_at timestamptz not null default now()
);
create index on haccp_documents (organization_id, created_at);

create table haccp_audits (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  audit_type text not null default 'internal' check (audit_type in ('internal', 'external', 'sanepid', 'certification')),
  auditor_name text not null,
  auditor_organization text,
  areas_audited text[],
  overall_score integer,
  overall_result text not null default 'passed' check (overall_result in ('passed', 'passed_with_remarks', 'failed')),
  recommendations text[],
  corrective_actions_required boolean not null default false,
  corrective_actions_deadline date,
  follow_up_date date,
  notes text,
  recorded_by uuid default access.uid() references staff.people on delete set null,
  audit_date timestamptz not null default now()
);
create index on haccp_audits (organization_id, audit_date);

select access.rules(kept::regclass,
  see => 'view haccp', add => 'create haccp', change => 'edit haccp', remove => 'delete haccp',
  fixed => '{organization_id}', locked => known_by_backend::text[])
from (values
  ('haccp_corrective_actions', '{issue_date,created_by,action_date,verification_date,verified_by}'),
  ('haccp_documents', '{created_at,created_by}'),
  ('haccp_audits', '{audit_date,recorded_by}')
) papers (kept, known_by_backend);

-- Alerts outlive the records that raised them. The home dashboard shows them to everybody.
create table haccp_alerts (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  branch_id uuid references branches on delete cascade,
  alert_type text not null check (alert_type in ('temperature', 'temperature_high', 'temperature_low', 'expiry', 'expiry_warning', 'maintenance', 'maintenance_due', 'ddd', 'ddd_service_due', 'document', 'document_expiry', 'audit', 'audit_scheduled', 'custom')),
  severity text not null default 'warning' check (severity in ('critical', 'warning', 'info')),
  title text not null,
  message text,
  source_table text,
  source_id uuid,
  is_read boolean not null default false,
  is_resolved boolean not null default false,
  resolved_by uuid references staff.people on delete set null,
  resolved_at timestamptz,
  resolution_notes text,
  created_at timestamptz not null default now()
);
create index on haccp_alerts (organization_id, created_at);
create index on haccp_alerts (organization_id, created_at) where not is_read;
create index on haccp_alerts (organization_id, created_at) where not is_resolved;
create index on haccp_alerts (source_id);
select access.rules('haccp_alerts',
  see => 'member', add => 'create haccp or edit haccp', change => 'edit haccp', remove => 'delete haccp',
  fixed => '{organization_id}', locked => '{resolved_by,resolved_at,created_at}');

-- Who has had an e-mail of an alert.
create table haccp_alert_letters (
  alert_id uuid not null references haccp_alerts on delete cascade,
  user_id uuid not null references staff.people on delete cascade,
  primary key (alert_id, user_id)
);
select access.rules('haccp_alert_letters');

-- Some registers take the alerts of their records with them.
create function access.drop_haccp_alerts() returns trigger
language plpgsql security definer set search_path = ''
as $$
begin
  delete from public.haccp_alerts alert using gone where alert.source_id = gone.id and alert.source_table = tg_table_name;
  return null;
end
$$;
create trigger drop_alerts after delete on haccp_delivery_controls referencing old table as gone for each statement
  execute function access.drop_haccp_alerts();

create table haccp_alert_settings (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  alert_type text not null,
  threshold_value numeric,
  threshold_unit text,
  is_enabled boolean not null default true,
  email_notification boolean not null default false,
  unique (organization_id, alert_type)
);
select access.rules('haccp_alert_settings', see => 'view haccp', change => 'edit haccp',
  locked => '{organization_id,alert_type,threshold_unit}');

create function access.start_haccp_alerts() returns trigger
language plpgsql security definer set search_path = ''
as $$
begin
  insert into public.haccp_alert_settings
    (organization_id, alert_type, threshold_value, threshold_unit, email_notification)
  values
    -- food spoils while nobody looks at the screen
    (new.id, 'temperature', null, null, true),
    (new.id, 'ddd', 7, 'dni', false),
    (new.id, 'document', 30, 'dni', false),
    (new.id, 'audit', 7, 'dni', false);
  return null;
end
$$;
create trigger start_haccp_alerts after insert on organizations for each row
  execute function access.start_haccp_alerts();
