-- What can be granted in a module: the columns of both the records that people hold and the templates that give them. It has
-- no rows.
create table access.module_rights (
  has_access boolean not null default false,
  can_view boolean not null default true,
  can_create boolean not null default false,
  can_edit boolean not null default false,
  can_delete boolean not null default false,
  scope_all_branches boolean not null default false,
  scope_own_records boolean not null default false,
  employee_visibility_scope text not null default 'own'
    check (employee_visibility_scope in ('own', 'branch', 'branch_public', 'all')),
  edit_scope text check (edit_scope in ('basic', 'full')),
  date_range_limit integer,
  available_outside_location boolean not null default false,
  settings_tabs text[] not null default '{}',
  schedules_can_use_autogenerator boolean not null default false,
  cash_registers_can_manage boolean not null default false,
  dashboard_show_invoices boolean not null default false,
  dashboard_show_expenses boolean not null default false,
  dashboard_show_cash boolean not null default false,
  dashboard_show_payroll boolean not null default false,
  dashboard_show_equipment boolean not null default false,
  dashboard_show_schedule boolean not null default false,
  dashboard_show_charts boolean not null default false,
  dashboard_show_vehicle_alerts boolean not null default false,
  dashboard_show_contract_reminders boolean not null default false,
  dashboard_show_upcoming_tasks boolean not null default false,
  dashboard_show_employee_reminders boolean not null default false,
  dashboard_show_replacement_requests boolean not null default false,
  dashboard_show_inventory_alerts boolean not null default false,
  dashboard_show_missing_timesheets boolean not null default false,
  dashboard_vehicle_alerts_scope text not null default 'assigned'
    check (dashboard_vehicle_alerts_scope in ('own', 'assigned', 'all')),
  dashboard_contract_reminders_scope text not null default 'assigned'
    check (dashboard_contract_reminders_scope in ('own', 'assigned', 'all')),
  dashboard_upcoming_tasks_scope text not null default 'assigned'
    check (dashboard_upcoming_tasks_scope in ('own', 'assigned', 'all')),
  dashboard_employee_reminders_scope text not null default 'assigned'
    check (dashboard_employee_reminders_scope in ('own', 'assigned', 'all')),
  dashboard_replacement_requests_scope text not null default 'assigned'
    check (dashboard_replacement_requests_scope in ('own', 'assigned', 'all')),
  dashboard_inventory_alerts_scope text not null default 'assigned'
    check (dashboard_inventory_alerts_scope in ('own', 'assigned', 'all')),
  dashboard_missing_timesheets_scope text not null default 'assigned'
    check (dashboard_missing_timesheets_scope in ('own', 'assigned', 'all')),
  pos_can_access_sales boolean not null default false,
  pos_can_access_kitchen boolean not null default false,
  pos_can_access_customer boolean not null default false,
  pos_can_access_config boolean not null default false,
  pos_can_access_tables boolean not null default false,
  pos_can_manage_tables boolean not null default false,
  pos_can_access_reservations boolean not null default false,
  pos_can_manage_reservations boolean not null default false,
  pos_can_access_reports boolean not null default false,
  pos_can_access_cashier_shifts boolean not null default false,
  pos_can_access_cashier_reports boolean not null default false,
  pos_can_reprint boolean not null default false,
  pos_can_approve_reprint boolean not null default false,
  pos_can_skip_shift_open boolean not null default false,
  pos_branch_scope text not null default 'assigned' check (pos_branch_scope in ('assigned', 'all')),
  pos_cash_scope text not null default 'own' check (pos_cash_scope in ('own', 'all')),
  inventory_can_access_b2b boolean not null default false,
  inventory_b2b_can_order boolean not null default false,
  inventory_b2b_can_sell boolean not null default false,
  inventory_b2b_can_receive boolean not null default false,
  inventory_can_do_inventory_count boolean not null default false,
  inventory_b2b_sell_sees_partner_orders boolean not null default true,
  inventory_can_see_purchase_prices boolean not null default true,
  inventory_can_see_sell_prices boolean not null default true,
  reports_can_access_today boolean not null default true,
  reports_can_access_cashiers boolean not null default true,
  reports_can_access_delivery boolean not null default true,
  reports_can_access_discounts boolean not null default true,
  reports_can_access_trends boolean not null default true,
  reports_can_access_finance boolean not null default true,
  reports_can_access_deposits boolean not null default true,
  reports_can_access_sup boolean not null default true,
  reports_can_access_upselling boolean not null default true,
  reports_upselling_scope text not null default 'assigned' check (reports_upselling_scope in ('assigned', 'all')),
  reports_branch_scope text not null default 'assigned' check (reports_branch_scope in ('assigned', 'all', 'selected')),
  reports_selected_branches uuid[] not null default '{}',
  google_reviews_can_access_settings boolean not null default true,
  google_reviews_can_access_business_profile boolean not null default true,
  google_reviews_can_access_reports boolean not null default true,
  google_reviews_branch_scope text not null default 'all' check (google_reviews_branch_scope in ('all', 'assigned')),
  google_reviews_employee_stats_scope text not null default 'all'
    check (google_reviews_employee_stats_scope in ('all', 'own')),
  ai_assistant_scope text not null default 'docs_only' check (ai_assistant_scope in ('docs_only', 'full_data'))
);

-- What a user may do in one module of an organisation. Administrators need no rows; nobody else writes any.
create table user_permissions (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  user_id uuid not null references staff.people on delete cascade,
  module_name text not null check (module_name in (
    'dashboard', 'employees', 'branches', 'schedules', 'tasks', 'work_hours', 'contractors', 'expenses', 'invoices',
    'invoices_ksef', 'cash_registers', 'daily_reports', 'vehicles', 'equipment', 'contracts', 'haccp', 'trainings',
    'shopping_lists', 'inventory', 'pos', 'franchise', 'reports', 'google_reviews', 'settings', 'ai_assistant',
    'loyalty'
  )),
  like access.module_rights including defaults including constraints,
  -- how the user arranged the dashboard; written by save_user_dashboard_layout
  dashboard_layout jsonb,
  -- in the row of the employees module: whether the user gives rights to others, and by which templates
  can_apply_templates boolean not null default false,
  allowed_template_ids uuid[] not null default '{}',
  unique (user_id, organization_id, module_name)
);
select access.rules('user_permissions', see => 'self or admin', write => 'admin', locked => '{dashboard_layout}');

-- Named sets of module rights, given to many users.
create table permission_templates (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  name text not null,
  description text
);
select access.rules('permission_templates',
  see => 'admin or (id in (select unnest(access.templates_to_apply())))', write => 'admin');

create function access.templates_to_apply() returns uuid[]
language sql stable security definer set search_path = ''
as $$
  select coalesce(array_agg(template.id), '{}')
  from public.user_permissions record
  join public.permission_templates template
    on template.id = any (record.allowed_template_ids) and template.organization_id = record.organization_id
  where record.user_id = access.me() and record.module_name = 'employees' and record.can_apply_templates
    and record.organization_id = any (access.orgs())
$$;

-- The settings of one module that a template grants, by the names that they have in user_permissions.
create table template_modules (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  template_id uuid not null references permission_templates on delete cascade,
  module_name text not null check (module_name in (
    'dashboard', 'employees', 'branches', 'schedules', 'tasks', 'work_hours', 'contractors', 'expenses', 'invoices',
    'invoices_ksef', 'cash_registers', 'daily_reports', 'vehicles', 'equipment', 'contracts', 'haccp', 'trainings',
    'shopping_lists', 'inventory', 'pos', 'franchise', 'reports', 'google_reviews', 'settings', 'loyalty'
  )),
  like access.module_rights including defaults including constraints,
  unique (template_id, module_name)
);
select access.inherit('template_modules', 'template_id', 'permission_templates');
select access.rules('template_modules', see => 'with template_id', write => 'admin');

-- Which template a user was given last.
create table user_applied_templates (
  id uuid primary key default gen_random_uuid(),
  organization_id uuid not null references organizations on delete cascade,
  user_id uuid not null references staff.people on delete cascade,
  template_id uuid references permission_templates on delete set null,
  template_name text not null,
  unique (user_id, organization_id)
);
select access.rules('user_applied_templates', see => 'own or admin');
