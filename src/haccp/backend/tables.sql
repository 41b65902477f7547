create table haccp_alert_settings (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations,
  alert_type text,
  threshold_value numeric,
  threshold_unit text,
  is_enabled boolean,
  email_notification boolean,
  unique (organization_id, alert_type)
);
select access.rules('haccp_alert_settings');

create table haccp_alerts (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations,
  branch_id uuid references branches,
  alert_type text check (alert_type in ('temperature', 'temperature_high', 'temperature_low', 'expiry', 'expiry_warning', 'maintenance', 'maintenance_due', 'ddd', 'ddd_service_due', 'document', 'document_expiry', 'audit', 'audit_scheduled', 'custom')),
  severity text check (severity in ('critical', 'warning', 'info')),
  title text,
  message text,
  source_table text,
  source_id uuid,
  is_read boolean default false,
  is_resolved boolean default false,
  resolved_by uuid references profiles,
  resolved_at timestamptz,
  resolution_notes text,
  created_at timestamptz default now()
);
select access.rules('haccp_alerts');

create table haccp_audits (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations,
  audit_type text default 'internal' check (audit_type in ('internal', 'external', 'sanepid', 'certification')),
  auditor_name text,
  auditor_organization text,
  areas_audited text[],
  overall_score integer,
  overall_result text default 'passed' check (overall_result in ('passed', 'passed_with_remarks', 'failed')),
  recommendations text[],
  corrective_actions_required boolean,
  corrective_actions_deadline date,
  follow_up_date date,
  notes text,
  recorded_by uuid references profiles,
  audit_date timestamptz default now()
);
select access.rules('haccp_audits');

create table haccp_cleanliness_areas (
  id uuid primary key default gen_random_uuid(),
  branch_id uuid references branches,
  name text,
  is_active boolean,
  checklist_items text[]
);
select access.rules('haccp_cleanliness_areas');

create table haccp_cleanliness_records (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations,
  branch_id uuid references branches,
  cleaning_date timestamptz default now(),
  area_id uuid references haccp_cleanliness_areas,
  area_name text,
  cleaning_type text check (cleaning_type in ('routine', 'deep_cleaning', 'disinfection', 'emergency')),
  checklist_completed jsonb,
  chemicals_used jsonb,
  equipment_cleaned text[],
  surfaces_cleaned text[],
  staff_hygiene_check boolean,
  hand_washing_check boolean,
  uniform_check boolean,
  overall_status text check (overall_status in ('satisfactory', 'needs_improvement', 'unsatisfactory')),
  corrective_actions text,
  notes text,
  performed_by uuid references profiles
);
select access.rules('haccp_cleanliness_records');

create table haccp_cooling_devices (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations,
  branch_id uuid references branches,
  name text,
  location text,
  device_type text check (device_type in ('fridge', 'freezer', 'cold_room', 'display_case', 'other')),
  min_temp numeric,
  max_temp numeric,
  blebox_device_id text,
  reading_interval_minutes integer default 60,
  is_active boolean default true
);
select access.rules('haccp_cooling_devices');

create table haccp_cooling_records (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations,
  branch_id uuid references branches,
  cooling_date timestamptz default now(),
  product_name text,
  product_batch text,
  initial_temperature numeric,
  target_temperature numeric,
  final_temperature numeric,
  start_time timestamp,
  end_time timestamp,
  cooling_method text check (cooling_method in ('blast_chiller', 'ice_bath', 'cold_room', 'refrigerator', 'portioning', 'other')),
  time_to_cool_minutes integer,
  max_cooling_time_minutes integer,
  cooling_acceptable boolean,
  intermediate_readings jsonb,
  corrective_action text,
  notes text,
  cooled_by uuid references profiles
);
select access.rules('haccp_cooling_records');

create table haccp_corrective_actions (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations,
  branch_id uuid references branches,
  source_type text check (source_type in ('temperature', 'delivery', 'cleanliness', 'audit', 'complaint', 'other')),
  issue_description text,
  root_cause text,
  action_taken text,
  deadline date,
  notes text,
  status text check (status in ('open', 'in_progress', 'completed', 'verified')),
  issue_date timestamptz default now(),
  action_date timestamptz,
  verification_date timestamptz,
  verified_by uuid references profiles,
  created_by uuid references profiles
);
select access.rules('haccp_corrective_actions');

create table haccp_ddd_protocols (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations,
  branch_id uuid references branches,
  protocol_date date default current_date,
  protocol_type text check (protocol_type in ('combined', 'disinfection', 'deratization', 'disinsection')),
  service_provider text,
  contractor_id uuid references contractors,
  service_provider_license text,
  technician_name text,
  areas_covered text[],
  chemicals_used jsonb,
  methods_used text[],
  findings text,
  pests_found jsonb,
  recommendations text,
  next_service_date date,
  certificate_number text,
  certificate_expiry date,
  cost numeric,
  notes text,
  recorded_by uuid references profiles
);
select access.rules('haccp_ddd_protocols');

create table haccp_ddd_station_checks (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations,
  branch_id uuid references branches,
  station_id uuid references haccp_ddd_stations,
  check_date date default current_date,
  station_condition text check (station_condition in ('good', 'damaged', 'missing', 'needs_service')),
  activity_detected boolean,
  activity_details text,
  bait_replaced boolean,
  corrective_action text,
  notes text,
  checked_by uuid references profiles
);
select access.rules('haccp_ddd_station_checks');

create table haccp_ddd_stations (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations,
  station_number text,
  location text,
  station_type text default 'bait_station' check (station_type in ('bait_station', 'trap', 'uv_lamp', 'pheromone_trap', 'other')),
  installation_date date,
  notes text,
  status text check (status in ('active', 'needs_service')),
  last_check_date date,
  next_check_date date
);
select access.rules('haccp_ddd_stations');

create table haccp_delivery_controls (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations,
  branch_id uuid references branches,
  delivery_date timestamptz default now(),
  supplier_name text,
  contractor_id uuid references contractors,
  supplier_contact text,
  invoice_number text,
  driver_name text,
  vehicle_registration text,
  vehicle_cleanliness text check (vehicle_cleanliness in ('clean', 'acceptable', 'dirty', 'rejected')),
  vehicle_temperature numeric,
  products jsonb,
  packaging_condition text check (packaging_condition in ('intact', 'damaged', 'rejected')),
  labels_correct boolean,
  expiry_dates_valid boolean,
  temperature_on_arrival numeric,
  temperature_acceptable boolean,
  organoleptic_assessment text check (organoleptic_assessment in ('acceptable', 'questionable', 'rejected')),
  organoleptic_notes text,
  overall_status text check (overall_status in ('accepted', 'accepted_with_remarks', 'rejected')),
  rejection_reason text,
  notes text,
  controlled_by uuid references profiles
);
select access.rules('haccp_delivery_controls');

create table haccp_documents (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations,
  document_type text check (document_type in ('procedure', 'instruction', 'form', 'certificate', 'training', 'other')),
  title text,
  description text,
  document_number text,
  version text default '1',
  category text,
  valid_from date,
  valid_to date,
  requires_acknowledgment boolean default false,
  tags text[],
  file_url text,
  file_name text,
  file_size integer,
  is_active boolean default true,
  created_by uuid references profiles,
  created_at timestamptz default now()
);
select access.rules('haccp_documents');

create table haccp_temperature_readings (
  id uuid primary key default gen_random_uuid(),
  alert_acknowledged boolean default false,
  alert_acknowledged_by uuid references profiles,
  alert_acknowledged_at timestamptz,
  corrective_action text,
  organization_id uuid not null references organizations,
  branch_id uuid references branches,
  location_name text,
  device_name text,
  device_id uuid references haccp_cooling_devices,
  device_type text check (device_type in ('fridge', 'freezer', 'room', 'dishwasher', 'oven', 'transport')),
  temperature numeric,
  min_threshold numeric,
  max_threshold numeric,
  is_alert boolean,
  notes text,
  recorded_by uuid references profiles,
  reading_time timestamptz default now()
);
select access.rules('haccp_temperature_readings');

create table haccp_thermal_processing (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations,
  branch_id uuid references branches,
  processing_date timestamptz default now(),
  product_name text,
  product_batch text,
  process_type text check (process_type in ('cooking', 'frying', 'baking', 'grilling', 'steaming', 'roasting', 'blanching', 'pasteurization', 'other')),
  initial_temperature numeric,
  target_temperature numeric,
  achieved_temperature numeric,
  core_temperature numeric,
  processing_time_minutes integer,
  start_time timestamp,
  end_time timestamp,
  temperature_acceptable boolean,
  equipment_used text,
  corrective_action text,
  notes text,
  processed_by uuid references profiles
);
select access.rules('haccp_thermal_processing');

create table haccp_waste_records (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations,
  branch_id uuid references branches,
  record_date timestamptz default now(),
  waste_type text check (waste_type in ('expired_food', 'spoiled_food', 'preparation_waste', 'plate_waste', 'packaging', 'oil', 'other')),
  product_name text,
  product_batch text,
  quantity numeric,
  unit text check (unit in ('kg', 'l', 'pcs', 'portions')),
  expiry_date date,
  reason text check (reason in ('expired', 'spoiled', 'damaged', 'temperature_abuse', 'cross_contamination', 'overproduction', 'customer_return', 'other')),
  reason_details text,
  disposal_method text check (disposal_method in ('bio_waste', 'general_waste', 'special_disposal', 'animal_feed', 'composting')),
  contractor_id uuid references contractors,
  disposal_company text,
  disposal_document_number text,
  estimated_value numeric,
  notes text,
  recorded_by uuid references profiles
);
select access.rules('haccp_waste_records');
