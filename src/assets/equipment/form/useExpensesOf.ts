/*
 * Fetches the purchases that the form can offer for one contractor, cached per organisation and
 * contractor.
 */
import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { fetchRows } from '@/core/queries'

/**
 * The limit applies after sorting by date, so with 130 purchases the 30 oldest are not offered.
 */
const OFFERED = 100

/** The newest purchases from one contractor. */
export const useExpensesOf = (organizationId: string, contractorId: string | null) =>
  useQuery({
    queryKey: ['expenses-of-contractor', organizationId, contractorId],
    // `contractorId!` holds because `enabled` keeps the query from running on its own with null.
    queryFn: () =>
      fetchRows(
        backendClient
          .from('expenses')
          .select(['id', 'invoice_number', 'expense_date', 'amount_gross'])
          .eq('organization_id', organizationId)
          .eq('contractor_id', contractorId!)
          .order('expense_date', 'desc')
          .limit(OFFERED),
      ),
    enabled: contractorId !== null,
  })
