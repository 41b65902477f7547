/*
 * Lists the reports in one place: the page filters the entries by right, labels each through its
 * name and renders its Content. Every Content wraps an import inside a function, so listing a
 * report does not load its code by itself.
 */
import { partOfScreen } from '@/core/ui'

/** The reports in their order; the value is also the name by which a right opens each. */
export const REPORT_TABS = [
  { value: 'pos-today', name: 'today', Content: partOfScreen(() => import('../daily/DailySalesTab')) },
  { value: 'pos-cashiers', name: 'cashiers', Content: partOfScreen(() => import('../cashiers/CashiersReportTab')) },
  { value: 'pos-discounts', name: 'discounts', Content: partOfScreen(() => import('../discounts/DiscountReportTab')) },
  { value: 'pos-trends', name: 'trends', Content: partOfScreen(() => import('../monthly/MonthlySalesTab')) },
  { value: 'finance', name: 'finance', Content: partOfScreen(() => import('../finance/FinanceTab')) },
  { value: 'deposits', name: 'deposits', Content: partOfScreen(() => import('../charges/DepositReportTab')) },
  { value: 'sup', name: 'sup', Content: partOfScreen(() => import('../charges/SupFeeReportTab')) },
  { value: 'upselling', name: 'upselling', Content: partOfScreen(() => import('../upselling/UpsellingReportTab')) },
] as const

/**
 * Follows the list, so a new entry widens the union by itself; without `as const` it would be a
 * plain string.
 */
export type ReportTab = (typeof REPORT_TABS)[number]['value']
