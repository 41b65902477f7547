/*
 * Answers what a user may do from his records, his administrator flag and his verified place.
 * `permissionChecks` closes over the three and returns the questions as functions, so a changed
 * record list needs a new call. A shared helper gives administrators the widest answer and people
 * without a record a default, and tables translate the names that screens use into record columns.
 * `mayOpenModule` is a rule of its own for opening a module and, unlike the check of an action,
 * leaves the device out.
 */
import type { ModuleName, PermissionAction, UserPermission } from './records'
import { isOnKnownDevice, isOutside, type VerifiedPlace } from './verifiedPlace'

/** Who asks. The backend judges by the same records; the rules here decide what a screen offers. */
interface Asker {
  /** of the organisation or of the operator: passes every check */
  isAdministrator: boolean
  /**
   * The first record of a module counts; a second one for the same module would be ignored.
   */
  records: readonly UserPermission[]
  /**
   * A function, so the place is asked for when a check needs it and not when the checks are built.
   */
  place: () => VerifiedPlace
}

/** What somebody with the basic right may change in a colleague's data; the last three are tabs of the profile. */
const basicFields = new Set([
  'phone',
  'address_street',
  'address_city',
  'address_postal_code',
  'address_country',
  'address_state',
  'address_voivodeship',
  'address_county',
  'address_municipality',
  'id_number',
  'id_document_type',
  'bank_account_number',
  'citizenship',
  'sanepid_tab',
  'zus_tab',
  'documents_tab',
])

/**
 * A tab that is not listed here has no column to close it, so `canAccessReportTab` lets it
 * through.
 */
const reportTabs = {
  'pos-today': 'reports_can_access_today',
  'pos-cashiers': 'reports_can_access_cashiers',
  delivery: 'reports_can_access_delivery',
  'pos-discounts': 'reports_can_access_discounts',
  'pos-trends': 'reports_can_access_trends',
  finance: 'reports_can_access_finance',
  deposits: 'reports_can_access_deposits',
  sup: 'reports_can_access_sup',
  upselling: 'reports_can_access_upselling',
} as const satisfies Record<string, keyof UserPermission>

/**
 * The keys become the fields of `DashboardVisibility`, so a line added here reaches the type and
 * the result together.
 */
const widgets = {
  showInvoices: 'dashboard_show_invoices',
  showExpenses: 'dashboard_show_expenses',
  showCash: 'dashboard_show_cash',
  showPayroll: 'dashboard_show_payroll',
  showEquipment: 'dashboard_show_equipment',
  showSchedule: 'dashboard_show_schedule',
  showCharts: 'dashboard_show_charts',
  showVehicleAlerts: 'dashboard_show_vehicle_alerts',
  showContractReminders: 'dashboard_show_contract_reminders',
  showUpcomingTasks: 'dashboard_show_upcoming_tasks',
  showEmployeeReminders: 'dashboard_show_employee_reminders',
  showReplacementRequests: 'dashboard_show_replacement_requests',
  showInventoryAlerts: 'dashboard_show_inventory_alerts',
  showMissingTimesheets: 'dashboard_show_missing_timesheets',
} as const satisfies Record<string, keyof UserPermission>

/**
 * Works like the table above, but the columns hold a scope instead of a yes or no.
 */
const widgetScopes = {
  vehicleAlertsScope: 'dashboard_vehicle_alerts_scope',
  contractRemindersScope: 'dashboard_contract_reminders_scope',
  upcomingTasksScope: 'dashboard_upcoming_tasks_scope',
  employeeRemindersScope: 'dashboard_employee_reminders_scope',
  replacementRequestsScope: 'dashboard_replacement_requests_scope',
  inventoryAlertsScope: 'dashboard_inventory_alerts_scope',
  missingTimesheetsScope: 'dashboard_missing_timesheets_scope',
} as const satisfies Record<string, keyof UserPermission>

type WidgetScope = UserPermission['dashboard_vehicle_alerts_scope']
type DashboardVisibility = Record<keyof typeof widgets, boolean> & Record<keyof typeof widgetScopes, WidgetScope>

/**
 * Keeps the keys and swaps each column name for its value: `showCash: 'dashboard_show_cash'`
 * becomes `showCash: true` when that column is true. The cast restores the exact keys, which
 * `Object.fromEntries` loses.
 */
const mapped = <Key extends string, Field, Value>(fields: Record<Key, Field>, value: (field: Field) => Value) =>
  Object.fromEntries(Object.entries<Field>(fields).map(([key, field]) => [key, value(field)])) as Record<Key, Value>

/**
 * An administrator's tabs do not come from a record, so a tab missing from this list is not
 * offered to him.
 */
const administratorSettingsTabs = ['employees', 'contractors', 'expenses', 'salaries', 'email', 'ksef', 'organization']

/**
 * Judges the columns alone; the caller must have settled `has_access` and the place before.
 */
function allows(record: UserPermission, action: PermissionAction): boolean {
  const isShoppingList = record.module_name === 'shopping_lists'
  switch (action) {
    case 'view':
      // Whoever may count the stock has to see the module, even with `can_view` false.
      return record.can_view || (record.module_name === 'inventory' && record.inventory_can_do_inventory_count)
    case 'create':
      return record.can_create
    case 'edit':
      return record.can_edit
    case 'delete':
      return record.can_delete
    case 'manage':
      // For trainings one of the three rights is enough, where shopping lists below need two
      // together.
      if (record.module_name === 'trainings') return record.can_create || record.can_edit || record.can_delete
      return isShoppingList ? record.can_create && record.can_delete : record.cash_registers_can_manage
    case 'fill':
      // With creating and deleting but no editing, a shopping list may be filled, while other
      // modules refuse.
      return record.can_edit || (isShoppingList && record.can_create && record.can_delete)
  }
}

/** Every question that a screen asks about the user's rights. */
export function permissionChecks({ isAdministrator, records, place }: Asker) {
  const recordOf = (module: ModuleName) => records.find((record) => record.module_name === module)
  /** A setting of the module's record; all of it for an administrator, the default without a record. */
  const setting = <Value>(module: ModuleName, all: Value, read: (record: UserPermission) => Value, absent: Value) => {
    // Comes before the lookup, so a narrow record of an administrator does not limit him.
    if (isAdministrator) return all
    const record = recordOf(module)
    // Looks at neither `has_access` nor the place, so a setting is also read from a record without
    // access.
    return record ? read(record) : absent
  }

  const hasModulePermission = (module: ModuleName, action: PermissionAction): boolean => {
    if (isAdministrator) return true
    const record = recordOf(module)
    // everybody has one unless a record takes it away, also elsewhere: there people hear who looks for a replacement
    if (module === 'dashboard' && action === 'view') return !record || (record.has_access && record.can_view)
    // A missing record ends here too, since `undefined` is falsy.
    if (!record?.has_access) return false
    const here = place()
    // Outside, either a known device or the module's own leave is enough. Somebody at
    // 'outside_location' with 'trusted_device' goes on to the columns; with no device and no leave
    // he is refused.
    if (isOutside(here) && !isOnKnownDevice(here) && !record.available_outside_location) return false
    return allows(record, action)
  }

  // `null` means no editing at all. An empty `edit_scope` counts as 'full', but just together with
  // `can_edit`.
  const getEditScope = (module: ModuleName) =>
    setting<'full' | 'basic' | null>(module, 'full', (own) => (own.can_edit ? (own.edit_scope ?? 'full') : null), null)

  return {
    hasModulePermission,
    canAccessAllBranches: (module: ModuleName) => setting(module, true, (own) => own.scope_all_branches, false),
    // The wide answer here is `false`, hence the reversed value for administrators.
    isRestrictedToOwnRecords: (module: ModuleName) => setting(module, false, (own) => own.scope_own_records, false),
    // Somebody with all branches but limited to his own records does not get the inactive ones.
    canIncludeInactiveBranches: (module: ModuleName) =>
      setting(module, true, (own) => own.scope_all_branches && !own.scope_own_records, false),
    // `null` sets no limit, and `earliestDay` turns it into no first day.
    getDateRangeLimit: (module: ModuleName) => setting(module, null, (own) => own.date_range_limit, null),
    getEmployeeVisibilityScope: (module: ModuleName) =>
      setting(module, 'all', (own) => own.employee_visibility_scope, 'own'),

    getDashboardVisibility: (): DashboardVisibility => {
      // A missing record and an empty column end alike: the widget is hidden and its scope is
      // 'assigned'.
      const record = recordOf('dashboard')
      return {
        ...mapped(widgets, (field) => isAdministrator || (record?.[field] ?? false)),
        ...mapped(widgetScopes, (field) => (isAdministrator ? 'all' : (record?.[field] ?? 'assigned'))),
      }
    },

    canUseScheduleAutogenerator: () => setting('schedules', true, (own) => own.schedules_can_use_autogenerator, false),
    getSettingsTabs: (): string[] => setting('settings', administratorSettingsTabs, (own) => own.settings_tabs, []),

    getEditScope,
    canEditField: (module: ModuleName, field: string): boolean => {
      // a name and an address identify the account
      if (field === 'full_name' || field === 'email') return isAdministrator
      // With 'basic', `phone` passes and `contracts_tab` does not; with 'full' both pass; with
      // `null` neither does.
      const scope = getEditScope(module)
      return scope === 'basic' ? basicFields.has(field) : scope !== null
    },

    getGpsLocationStatus: () => place().location,
    isModuleAvailableOutsideLocation: (module: ModuleName) =>
      setting(module, true, (own) => own.available_outside_location, false),

    // Without a record the tabs are open, so a record serves to close them one by one.
    canAccessReportTab: (tab: string) =>
      setting('reports', true, (own) => !(tab in reportTabs) || own[reportTabs[tab as keyof typeof reportTabs]], true),
    getUpsellingScope: () => setting('reports', 'all', (own) => own.reports_upselling_scope, 'assigned'),

    // Without a record this and the other review questions give the same wide answer as for an
    // administrator.
    getGoogleReviewsBranchScope: () =>
      setting('google_reviews', 'all', (own) => own.google_reviews_branch_scope, 'all'),
    canAccessGoogleReviewsSettings: () =>
      setting('google_reviews', true, (own) => own.google_reviews_can_access_settings, true),
    getGoogleReviewsEmployeeStatsScope: () =>
      setting('google_reviews', 'all', (own) => own.google_reviews_employee_stats_scope, 'all'),
    canAccessGoogleReviewsBusinessProfile: () =>
      setting('google_reviews', true, (own) => own.google_reviews_can_access_business_profile, true),
    canAccessGoogleReviewsReports: () =>
      setting('google_reviews', true, (own) => own.google_reviews_can_access_reports, true),
  }
}

/**
 * Derived from the function, so a new question reaches the type by itself.
 */
export type PermissionChecks = ReturnType<typeof permissionChecks>

/** Whether the user may open the module at all. Everybody has a dashboard unless a record takes it away. */
export function mayOpenModule({ isAdministrator, records, place }: Asker, module: ModuleName): boolean {
  if (isAdministrator) return true
  const record = records.find(({ module_name }) => module_name === module)
  // Outside, the dashboard opens before its record is read. Other modules need their leave first,
  // and `has_access` still decides after it.
  if (isOutside(place())) {
    if (module === 'dashboard') return true
    if (!record?.available_outside_location) return false
  }
  // `??` passes over a missing record but keeps a stored `false`: without a record just the
  // dashboard opens, and with `has_access: false` it stays shut here.
  return record?.has_access ?? module === 'dashboard'
}
