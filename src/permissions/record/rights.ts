import type { ModuleName, UserPermission } from '@/core/permissions'

type Keys = 'id' | 'organization_id' | 'user_id' | 'module_name'

/** What somebody may do in one module, by the columns of user_permissions; what is not named is not allowed. */
export type Rights = Partial<Omit<UserPermission, Keys>>

/** For each module the rights that are to be changed. */
export type PendingRights = { [Module in ModuleName]?: Rights }

export const PERMISSION_MODULES = [
  'dashboard',
  'employees',
  'branches',
  'schedules',
  'tasks',
  'work_hours',
  'contractors',
  'expenses',
  'invoices',
  'invoices_ksef',
  'cash_registers',
  'daily_reports',
  'vehicles',
  'equipment',
  'contracts',
  'haccp',
  'trainings',
  'shopping_lists',
  'inventory',
  'pos',
  'franchise',
  'reports',
  'google_reviews',
  'loyalty',
  'settings',
  'ai_assistant',
] as const satisfies ModuleName[]

/** What a new record holds before anybody changes it. */
const untouched: Rights = {
  has_access: false,
  can_view: true,
  scope_all_branches: false,
  scope_own_records: true,
  employee_visibility_scope: 'own',
  edit_scope: null,
  date_range_limit: null,
  settings_tabs: [],
  dashboard_vehicle_alerts_scope: 'assigned',
  dashboard_contract_reminders_scope: 'assigned',
  dashboard_upcoming_tasks_scope: 'assigned',
  dashboard_employee_reminders_scope: 'assigned',
  dashboard_replacement_requests_scope: 'assigned',
  dashboard_inventory_alerts_scope: 'assigned',
  dashboard_missing_timesheets_scope: 'assigned',
  pos_cash_scope: 'own',
  pos_branch_scope: 'assigned',
  reports_can_access_today: true,
  reports_can_access_cashiers: true,
  reports_can_access_delivery: true,
  reports_can_access_discounts: true,
  reports_can_access_trends: true,
  reports_can_access_finance: true,
  reports_can_access_deposits: true,
  reports_can_access_sup: true,
  reports_can_access_upselling: true,
  reports_branch_scope: 'assigned',
  reports_selected_branches: [],
  google_reviews_branch_scope: 'all',
  google_reviews_can_access_settings: true,
  google_reviews_can_access_business_profile: true,
  google_reviews_can_access_reports: true,
  google_reviews_employee_stats_scope: 'all',
  inventory_b2b_sell_sees_partner_orders: true,
  inventory_can_see_purchase_prices: true,
  inventory_can_see_sell_prices: true,
  ai_assistant_scope: 'docs_only',
}

/** The module's rights as they are saved, and with what waits to be saved laid over them. */
export function buildEffectivePermission(
  module: ModuleName,
  records: readonly UserPermission[],
  pending: PendingRights = {},
): Rights {
  const saved = records.find(({ module_name }) => module_name === module)
  // without any record, everybody has a dashboard
  const none = module === 'dashboard' ? { ...untouched, has_access: true, scope_own_records: false } : untouched
  return { ...(saved ?? none), ...pending[module] }
}

/** The columns to write: whoever sells at the till also has its shifts and their reports. */
export const toUserPermissionColumns = (changed: Rights): Rights =>
  changed.pos_can_access_sales === undefined
    ? changed
    : {
        ...changed,
        pos_can_access_cashier_shifts: changed.pos_can_access_sales,
        pos_can_access_cashier_reports: changed.pos_can_access_sales,
      }
