import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { fetchData, fetchRows } from '@/core/queries'
import { useSettled } from '@/core/useSettled'

export interface Paper {
  contractor_id: string | null
  invoice_number: string | null
  expense_date: string | null
}

/** Somebody has entered the same paper where the user does not see it. */
export const UNSEEN = 'unseen'

/** An expense of the same contractor with the same number or else of the same day, which may be the same paper. */
export async function findDuplicateExpense(
  organizationId: string,
  id: string,
  { contractor_id, invoice_number, expense_date }: Paper,
) {
  const number = invoice_number?.trim()
  if (!contractor_id) return null
  const first = async (column: 'invoice_number' | 'expense_date', value: string) =>
    (
      await fetchRows(
        backendClient
          .from('expenses')
          .select(['id', 'invoice_number', 'expense_date', 'amount_gross', { contractors: ['company_name'] }])
          .eq('organization_id', organizationId)
          .eq('contractor_id', contractor_id)
          .eq(column, value)
          .neq('id', id)
          .limit(1),
      )
    )[0]
  const isEnteredUnseen = async (p_invoice_number: string) =>
    (await fetchData(
      backendClient.call('is_invoice_entered', {
        p_organization_id: organizationId,
        p_expense_id: id,
        p_contractor_id: contractor_id,
        p_invoice_number,
      }),
    )) && UNSEEN
  return (
    (number && ((await first('invoice_number', number)) ?? (await isEnteredUnseen(number)))) ||
    (expense_date && (await first('expense_date', expense_date))) ||
    null
  )
}
export type Duplicate = NonNullable<Awaited<ReturnType<typeof findDuplicateExpense>>>
export type DuplicateExpenseInfo = Exclude<Duplicate, typeof UNSEEN>

/** In what it agrees with the entries; of a number that was typed since, it speaks anew. */
export const likenessOf = (found: DuplicateExpenseInfo, { invoice_number, expense_date }: Paper) => {
  const isSameNumber = found.invoice_number === invoice_number?.trim()
  const isSameDay = found.expense_date === expense_date
  return isSameNumber ? (isSameDay ? 'both' : 'number') : isSameDay ? 'day' : 'neither'
}

/** Looks while somebody types; a failure holds up nobody. */
export function useDuplicate(organizationId: string, id: string, paper: Paper, isWanted: boolean) {
  const settled = useSettled(JSON.stringify([paper.contractor_id, paper.invoice_number, paper.expense_date]), 500)
  return useQuery({
    queryKey: ['expense-duplicate', organizationId, id, settled],
    queryFn: () => {
      const [contractor_id, invoice_number, expense_date] = JSON.parse(settled) as (string | null)[]
      return findDuplicateExpense(organizationId, id, {
        contractor_id: contractor_id!,
        invoice_number: invoice_number!,
        expense_date: expense_date!,
      })
    },
    enabled: isWanted && Boolean(paper.contractor_id),
  }).data
}
