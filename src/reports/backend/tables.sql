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
  -- another moment after each change
  changed_at timestamptz not null default clock_timestamp(),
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
  updated_at timestamptz not null default now(),
  -- since when these conditions and the menu to which they refer hold
  conditions_at timestamptz not null default now(),
  -- when the dashboard's figures were summed up; null since the conditions changed
  counted_at timestamptz
);
select access.rules('pos_upsell_configs', see => 'member', write => 'reports_can_access_upselling reports',
  locked => '{conditions_at, counted_at}');

create function access.change_upsell_conditions() returns trigger
language plpgsql set search_path = ''
as $$
begin
  new.conditions_at := clock_timestamp();
  new.counted_at := null;
  return new;
end
$$;
create trigger change_conditions before update of main_groups on pos_upsell_configs
  for each row when (old.main_groups is distinct from new.main_groups) execute function access.change_upsell_conditions();

-- What stands in another category now may meet other conditions.
create function access.change_upsell_menu() returns trigger
language plpgsql security definer set search_path = ''
as $$
begin
  update public.pos_upsell_configs set conditions_at = now()
    where organization_id = new.organization_id and conditions_at <> now();
  return null;
end
$$;
create trigger change_upsell_menu after update of category_id on pos_products
  for each row when (old.category_id is distinct from new.category_id) execute function access.change_upsell_menu();
create trigger change_upsell_menu after update of category_id on pos_product_sets
  for each row when (old.category_id is distinct from new.category_id) execute function access.change_upsell_menu();
create trigger change_upsell_menu after update of parent_category_id, is_active on pos_product_categories
  for each row when ((old.parent_category_id, old.is_active) is distinct from (new.parent_category_id, new.is_active))
  execute function access.change_upsell_menu();

-- To how many orders of a day an upsell belonged, and how many had one, by employee. It holds as long as the day's sales and the
-- conditions are those that were counted.
create table pos_upsell_days (
  config_id uuid not null references pos_upsell_configs on delete cascade,
  branch_id uuid not null references branches on delete cascade,
  day date not null,
  sales_at timestamptz not null,
  conditions_at timestamptz not null,
  employees uuid[] not null,
  main integer[] not null,
  upsold integer[] not null,
  primary key (config_id, branch_id, day)
);
select access.rules('pos_upsell_days');

-- How each employee upsold in the 7 and the 30 days before today, counted every night.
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
