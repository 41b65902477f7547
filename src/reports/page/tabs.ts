import { lazy } from 'react'

/** The reports in their order; the value is also the name by which a right opens each. */
export const REPORT_TABS = [
  { value: 'pos-today', name: 'today', Content: lazy(() => import('../daily/DailySalesTab')) },
  { value: 'pos-cashiers', name: 'cashiers', Content: lazy(() => import('../cashiers/CashiersReportTab')) },
  { value: 'pos-discounts', name: 'discounts', Content: lazy(() => import('../discounts/DiscountReportTab')) },
  { value: 'pos-trends', name: 'trends', Content: lazy(() => import('../monthly/MonthlySalesTab')) },
  { value: 'finance', name: 'finance', Content: lazy(() => import('../finance/FinanceTab')) },
  { value: 'deposits', name: 'deposits', Content: lazy(() => import('../charges/DepositReportTab')) },
  { value: 'sup', name: 'sup', Content: lazy(() => import('../charges/SupFeeReportTab')) },
  { value: 'upselling', name: 'upselling', Content: lazy(() => import('../upselling/UpsellingReportTab')) },
] as const

export type ReportTab = (typeof REPORT_TABS)[number]['value']
