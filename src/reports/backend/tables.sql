create table dashboard_layout_templates (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations,
  name text,
  description text,
  layout_config jsonb,
  created_by uuid,
  is_default boolean default false,
  unique (organization_id, name)
);
select access.rules('dashboard_layout_templates');

create table pos_monthly_sales_cache (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations,
  branch_id uuid references branches
);
select access.rules('pos_monthly_sales_cache');

create table pos_upsell_configs (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations,
  name text,
  main_groups jsonb,
  threshold_pct numeric default 50,
  is_active boolean default true,
  updated_at timestamptz not null default now()
);
select access.rules('pos_upsell_configs');

create table pos_upsell_dashboard_cache (
  id uuid primary key default gen_random_uuid(),
  org_id uuid references organizations,
  config_id uuid references pos_upsell_configs,
  employee_id uuid,
  branch_id uuid references branches,
  main_7d integer,
  upsell_7d integer,
  main_30d integer,
  upsell_30d integer,
  unique (org_id, config_id, employee_id, branch_id)
);
select access.rules('pos_upsell_dashboard_cache');

create table schedule_timesheet_dismissals (
  id uuid primary key default gen_random_uuid(),
  schedule_id uuid references schedules,
  organization_id uuid not null references organizations,
  dismissed_by uuid,
  reason text
);
select access.rules('schedule_timesheet_dismissals');
