/*
 * Loads one expense with its contractor, category and branch, cached by its id. A null id means
 * that nothing is to be shown: `enabled` then holds the query back, and `id!` relies on that.
 */
import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { fetchData } from '@/core/queries'

const readPreview = (id: string) =>
  fetchData(
    backendClient
      .from('expenses')
      .select([
        '*',
        { contractors: ['company_name', 'nip', 'bank_account_number', 'address', 'city', 'postal_code'] },
        { expense_categories: ['name'] },
        { branches: ['name'] },
      ])
      .eq('id', id)
      .maybeSingle(),
  )
export type ExpensePreview = NonNullable<Awaited<ReturnType<typeof readPreview>>>

export const useExpensePreview = (id: string | null) =>
  useQuery({ queryKey: ['expense-preview', id], queryFn: () => readPreview(id!), enabled: id !== null })
