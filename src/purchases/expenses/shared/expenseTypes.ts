/**
 * Translation keys for the kinds of document behind an expense.
 */
export const expenseTypes = {
  faktura: 'expenses.invoice',
  korekta: 'expenses.correction',
  paragon: 'expenses.receipt',
  inny: 'expenses.other',
} as const
