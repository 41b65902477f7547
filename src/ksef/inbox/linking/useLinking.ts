/*
 * Finds unlinked expenses that could match a purchase invoice, and sets or removes the link
 * between the two. A typed search decides what is offered; without one, the seller's tax number
 * leads to a contractor and so to that contractor's expenses.
 */
import { useQuery, useQueryClient } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { failureText, fetchData, fetchRows } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import { notify } from '@/core/ui'
import { useRenewExpenses } from '@/purchases'
import type { PurchaseInvoice } from '../useKsefInvoices'

const SHOWN = 20

/** Expenses that may be this invoice, typed from paper: its seller's, or what somebody looks for. */
export const useCandidates = ({ id, organization_id, seller_nip }: PurchaseInvoice, search: string) =>
  useQuery({
    queryKey: ['link-expense-search', organization_id, id, search],
    queryFn: async () => {
      let expenses = backendClient
        .from('expenses')
        .select([
          'id',
          'invoice_number',
          'expense_date',
          'amount_gross',
          { branches: ['name'], contractors: ['company_name'] },
        ])
        .eq('organization_id', organization_id)
        .is('linked_ksef_invoice_id', null)
      // Escapes the wildcards of ILIKE, so that "5_%" is sought as "5\_\%" and matches those very
      // characters.
      const text = search.trim().replace(/[%_\\]/g, '\\$&')
      if (text) expenses = expenses.or((row) => row.ilike('invoice_number', `%${text}%`).ilike('notes', `%${text}%`))
      else if (seller_nip) {
        // The lookup stays within the organization and runs only without a search text, so a
        // search covers the expenses of other contractors too.
        const [seller] = await fetchRows(
          backendClient
            .from('contractors')
            .select(['id'])
            .eq('organization_id', organization_id)
            .eq('nip', seller_nip)
            .limit(1),
        )
        // When no contractor has this number, the filter is left off and the latest unlinked
        // expenses of the whole organization are offered.
        if (seller) expenses = expenses.eq('contractor_id', seller.id)
      }
      return fetchRows(expenses.order('expense_date', 'desc').limit(SHOWN))
    },
  })

/** Links an invoice to the expense that it is, or frees it. */
export function useLinking({ id }: PurchaseInvoice) {
  const { t } = useLanguage()
  const cache = useQueryClient()
  const renewExpenses = useRenewExpenses()
  return async (expense: string | null): Promise<boolean> => {
    const [done, failed] = expense ? (['isLinked', 'linkError'] as const) : (['isUnlinked', 'unlinkError'] as const)
    try {
      // Leaving p_expense_id out is what asks for the link to be removed.
      await fetchData(
        backendClient.call('link_ksef_invoice', { p_ksef_invoice_id: id, ...(expense && { p_expense_id: expense }) }),
      )
    } catch (error) {
      notify.error(t(`ksefInvoices.${failed}`, { error: failureText(error) }))
      return false
    }
    notify.success(t(`ksefInvoices.${done}`))
    void cache.invalidateQueries({ queryKey: ['ksef-invoices'] })
    void renewExpenses()
    return true
  }
}
