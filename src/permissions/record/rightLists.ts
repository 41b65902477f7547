import type { Rights } from './rights'

/** Rights that are either there or not. */
export type Flag = { [Column in keyof Rights]-?: boolean extends Rights[Column] ? Column : never }[keyof Rights]

/** A column and the key of its text. */
type Named<Column = Flag> = readonly [column: Column, label: string]

export const dashboardSections = [
  ['dashboard_show_cash', 'permissions.dashboardCash'],
  ['dashboard_show_equipment', 'permissions.dashboardEquipment'],
  ['dashboard_show_schedule', 'permissions.dashboardSchedule'],
] as const satisfies Named[]

export const dashboardAlerts = [
  ['dashboard_show_vehicle_alerts', 'permissions.dashboardVehicleAlerts', 'dashboard_vehicle_alerts_scope'],
  ['dashboard_show_contract_reminders', 'permissions.dashboardContractReminders', 'dashboard_contract_reminders_scope'],
  ['dashboard_show_upcoming_tasks', 'permissions.dashboardUpcomingTasks', 'dashboard_upcoming_tasks_scope'],
  ['dashboard_show_employee_reminders', 'permissions.dashboardEmployeeReminders', 'dashboard_employee_reminders_scope'],
  [
    'dashboard_show_replacement_requests',
    'permissions.dashboardReplacementRequests',
    'dashboard_replacement_requests_scope',
  ],
  ['dashboard_show_inventory_alerts', 'permissions.dashboardInventoryAlerts', 'dashboard_inventory_alerts_scope'],
  ['dashboard_show_missing_timesheets', 'permissions.dashboardMissingTimesheets', 'dashboard_missing_timesheets_scope'],
] as const

export const posScreens = [
  ['pos_can_access_sales', 'permissions.posAccessSales'],
  ['pos_can_access_kitchen', 'permissions.posAccessKitchen'],
  ['pos_can_access_customer', 'permissions.posAccessCustomer'],
  ['pos_can_access_tables', 'permissions.posAccessTables'],
  ['pos_can_access_reservations', 'permissions.posAccessReservations'],
  ['pos_can_access_reports', 'permissions.posAccessReports'],
  ['pos_can_access_config', 'permissions.posAccessConfig'],
] as const satisfies Named[]

export const reports = [
  ['reports_can_access_today', 'permissions.reportsToday'],
  ['reports_can_access_cashiers', 'permissions.reportsCashiers'],
  ['reports_can_access_delivery', 'permissions.reportsDelivery'],
  ['reports_can_access_discounts', 'permissions.reportsDiscounts'],
  ['reports_can_access_trends', 'permissions.reportsTrends'],
  ['reports_can_access_finance', 'permissions.reportsFinance'],
  ['reports_can_access_deposits', 'permissions.reportsDeposits'],
  ['reports_can_access_sup', 'permissions.reportsSup'],
  ['reports_can_access_upselling', 'permissions.reportsUpselling'],
] as const satisfies Named[]

export const reviewRights = [
  ['google_reviews_can_access_settings', 'permissions.reviewsSettings'],
  ['google_reviews_can_access_business_profile', 'permissions.reviewsBusinessProfile'],
  ['google_reviews_can_access_reports', 'permissions.reviewsReports'],
] as const satisfies Named[]

export const stockRights = [
  ['inventory_can_do_inventory_count', 'permissions.inventoryCount'],
  ['inventory_b2b_can_receive', 'permissions.inventoryReceive'],
  ['inventory_can_access_b2b', 'permissions.inventoryB2b'],
] as const satisfies Named[]

/** Tabs of the settings page beside those that everybody has. */
export const settingsTabs = [
  ['employees', 'permissions.settingsEmployees'],
  ['contractors', 'permissions.settingsContractors'],
  ['expenses', 'permissions.settingsExpenses'],
  ['salaries', 'permissions.settingsSalaries'],
  ['emailSettings', 'permissions.settingsEmail'],
  ['ksef', 'permissions.settingsKsef'],
] as const satisfies Named<string>[]
