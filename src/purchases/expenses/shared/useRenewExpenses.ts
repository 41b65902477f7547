import { useQueryClient } from '@tanstack/react-query'

/** What shows expenses, or the registers that paid them. */
const shown = [
  'expenses',
  'expenses-paginated',
  'expenses-payment-summary',
  'expense-preview',
  'expense',
  'expense-attachments',
  'expense-duplicate',
  'contractor-expenses',
  'contractor-expense-category-stats',
  'vehicle-expenses',
  'cash-registers',
  'cash-registers-paginated',
  'cash-register',
  'cash-transactions',
]

/** After a change of an expense or its payment: lists, the record itself and the registers are read anew; one that is `gone` is not. */
export function useRenewExpenses() {
  const cache = useQueryClient()
  return async (gone?: string) => {
    if (gone) for (const key of ['expense', 'expense-attachments']) cache.removeQueries({ queryKey: [key, gone] })
    await Promise.all(shown.map((key) => cache.invalidateQueries({ queryKey: [key] })))
  }
}
