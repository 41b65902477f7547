/*
 * Lists the rights that can be granted one by one, each with the key of its text, grouped by the
 * part of the program they open. The types tie the lists to the columns of Rights: a misspelt
 * column, or one that is not a boolean, does not compile where `Named` is checked. reachOf keeps
 * its own list of the flags that count as changing, so a right added here does not count there by
 * itself.
 */
import type { TextKey } from '@/core/texts'
import type { Rights } from './rights'

/** Rights that are either there or not. */
export type Flag = { [Column in keyof Rights]-?: boolean extends Rights[Column] ? Column : never }[keyof Rights]

/** A column, the key of its text and, where that does not say all, of an explanation. */
export type Named<Column = Flag> = readonly [column: Column, label: TextKey, note?: TextKey]

/**
 * `as const` keeps the column names as literals, so they can index Rights, while `satisfies`
 * checks them without widening the type. These sections are simply on or off, unlike the alerts
 * below.
 */
export const dashboardSections = [
  ['dashboard_show_cash', 'permissions.dashboardCash'],
  ['dashboard_show_equipment', 'permissions.dashboardEquipment'],
  ['dashboard_show_schedule', 'permissions.dashboardSchedule'],
] as const satisfies Named[]

/**
 * The third entry is the column that holds the alert's scope and not the key of an explanation, so
 * these rows do not have the shape of `Named`. shownAlerts filters by the first entry and hands on
 * the whole row, scope column included.
 */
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

/**
 * The customer and the reports screen are missing from the flags that reachOf counts as changing:
 * somebody with these two alone sees the module but changes nothing.
 */
export const posScreens = [
  ['pos_can_access_sales', 'permissions.posAccessSales'],
  ['pos_can_access_kitchen', 'permissions.posAccessKitchen'],
  ['pos_can_access_customer', 'permissions.posAccessCustomer'],
  ['pos_can_access_tables', 'permissions.posAccessTables'],
  ['pos_can_access_reservations', 'permissions.posAccessReservations'],
  ['pos_can_access_reports', 'permissions.posAccessReports'],
  ['pos_can_access_config', 'permissions.posAccessConfig'],
] as const satisfies Named[]

/**
 * None of these makes reachOf answer that somebody changes something, since its list for the
 * reports is empty.
 */
export const reports = [
  ['reports_can_access_today', 'permissions.reportsToday', 'permissions.reportsTodayDesc'],
  ['reports_can_access_cashiers', 'permissions.reportsCashiers', 'permissions.reportsCashiersDesc'],
  ['reports_can_access_delivery', 'permissions.reportsDelivery', 'permissions.reportsDeliveryDesc'],
  ['reports_can_access_discounts', 'permissions.reportsDiscounts', 'permissions.reportsDiscountsDesc'],
  ['reports_can_access_trends', 'permissions.reportsTrends', 'permissions.reportsTrendsDesc'],
  ['reports_can_access_finance', 'permissions.reportsFinance', 'permissions.reportsFinanceDesc'],
  ['reports_can_access_deposits', 'permissions.reportsDeposits', 'permissions.reportsDepositsDesc'],
  ['reports_can_access_sup', 'permissions.reportsSup', 'permissions.reportsSupDesc'],
  ['reports_can_access_upselling', 'permissions.reportsUpselling', 'permissions.reportsUpsellingDesc'],
] as const satisfies Named[]

/**
 * Settings and business profile count as changing in reachOf; the reports do not.
 */
export const reviewRights = [
  ['google_reviews_can_access_settings', 'permissions.reviewsSettings', 'permissions.reviewsSettingsDesc'],
  [
    'google_reviews_can_access_business_profile',
    'permissions.reviewsBusinessProfile',
    'permissions.reviewsBusinessProfileDesc',
  ],
  ['google_reviews_can_access_reports', 'permissions.reviewsReports', 'permissions.reviewsReportsDesc'],
] as const satisfies Named[]

/**
 * Each of these three is enough for reachOf to say that somebody changes the inventory, even
 * without can_create or can_edit.
 */
export const stockRights = [
  ['inventory_can_do_inventory_count', 'permissions.inventoryCount', 'permissions.inventoryCountDesc'],
  ['inventory_b2b_can_receive', 'permissions.inventoryReceive', 'permissions.inventoryReceiveDesc'],
  ['inventory_can_access_b2b', 'permissions.inventoryB2b', 'permissions.inventoryB2bDesc'],
] as const satisfies Named[]

/** In the trade with other companies; whoever sells may also see the orders of partners. */
export const tradeRights = [
  ['inventory_b2b_can_order', 'permissions.inventoryOrder', 'permissions.inventoryOrderDesc'],
  ['inventory_b2b_can_sell', 'permissions.inventorySell', 'permissions.inventorySellDesc'],
  [
    'inventory_b2b_sell_sees_partner_orders',
    'permissions.inventoryPartnerOrders',
    'permissions.inventoryPartnerOrdersDesc',
  ],
] as const satisfies Named[]

/**
 * Prices are only a matter of seeing: reachOf does not count either flag as a change.
 */
export const priceRights = [
  [
    'inventory_can_see_purchase_prices',
    'permissions.inventoryPurchasePrices',
    'permissions.inventoryPurchasePricesDesc',
  ],
  ['inventory_can_see_sell_prices', 'permissions.inventorySellPrices', 'permissions.inventorySellPricesDesc'],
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
