/**
 * Translation keys for how an expense was paid, by payment status and by payment method; the
 * method keys lack the `tak_` prefix.
 */
export const EXPENSE_STATUS_BADGES = {
  tak_przelew: 'expenses.preview.paidTransfer',
  tak_gotowka: 'expenses.preview.paidCash',
  tak_kompensata: 'expenses.preview.paidCompensation',
  nie_oplacone: 'expenses.preview.unpaid',
  nie_wiem: 'expenses.preview.unknown',
} as const

export const paymentMethods = {
  przelew: 'expenses.preview.transfer',
  gotowka: 'expenses.preview.cash',
  kompensata: 'expenses.preview.compensation',
} as const
