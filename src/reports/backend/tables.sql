create table dashboard_layout_templates (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  name text not null,
  description text,
  layout_config jsonb not null default '[]',
  is_default boolean not null default false,
  created_by uuid default access.uid() references staff.people on delete set null,
  created_at timestamptz not null default now(),
  unique (organization_id, name)
);
select access.rules('dashboard_layout_templates', see => 'member', add => 'admin', remove => 'admin');

-- What a branch sold on each day and in each month, in Warsaw time, so that no report reads years of orders. A sale changes both
-- rows when it is stored, see procedures/takings.sql.
create table pos_daily_sales (
  branch_id uuid not null references branches on delete cascade,
  day date not null,
  total_amount numeric(14, 2) not null default 0,
  total_amount_net numeric(14, 2) not null default 0,
  order_count integer not null default 0,
  -- of total_amount, before 5 in the morning: close-of-day reports count it with the day before
  night_amount numeric(14, 2) not null default 0,
  primary key (branch_id, day)
);
select access.rules('pos_daily_sales');

-- Without a row, the branch is missing from the trends.
create table pos_monthly_sales_cache (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  branch_id uuid not null references branches on delete cascade,
  month date not null check (extract(day from month) = 1),
  total_amount numeric(14, 2) not null default 0,
  total_amount_net numeric(14, 2) not null default 0,
  order_count integer not null default 0,
  updated_at timestamptz not null default now(),
  unique (branch_id, month)
);
select access.rules('pos_monthly_sales_cache', see => 'reports_can_access_trends reports in branch');

create table pos_upsell_configs (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  name text not null default '',
  main_groups jsonb not null,
  threshold_pct numeric(5, 2) not null default 50,
  is_active boolean not null default true,
  updated_at timestamptz not null default now()
);
select access.rules('pos_upsell_configs', see => 'member', write => 'reports_can_access_upselling reports');

-- How each employee upsold in the last 7 and 30 days, made anew every day.
create table pos_upsell_dashboard_cache (
  id uuid primary key default gen_random_uuid(),
  org_id uuid not null references organizations on delete cascade,
  config_id uuid not null references pos_upsell_configs on delete cascade,
  employee_id uuid references staff.people on delete cascade,
  branch_id uuid references branches on delete cascade,
  main_7d integer not null default 0,
  upsell_7d integer not null default 0,
  main_30d integer not null default 0,
  upsell_30d integer not null default 0,
  unique nulls not distinct (org_id, config_id, employee_id, branch_id)
);
select access.rules('pos_upsell_dashboard_cache', see => 'admin as org_id or scope_all_branches dashboard as org_id');

-- Why a shift has no entry in the work time.
create table schedule_timesheet_dismissals (
  id uuid primary key default gen_random_uuid(),
  schedule_id uuid not null references schedules on delete cascade,
  organization_id uuid not null references organizations on delete cascade,
  dismissed_by uuid default access.uid() references staff.people on delete set null,
  reason text,
  created_at timestamptz not null default now()
);
select access.rules('schedule_timesheet_dismissals', see => 'with schedule_id',
  add => 'dashboard_show_missing_timesheets dashboard with schedule_id',
  remove => 'dashboard_show_missing_timesheets dashboard with schedule_id');
