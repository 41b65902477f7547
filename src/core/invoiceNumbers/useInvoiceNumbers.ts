/*
 * Reads the newest numbered expenses of one contractor within the current organisation. The result
 * is cached for each pair of organisation and contractor and counts as fresh for a minute, so
 * reopening the field soon afterwards asks for nothing.
 */
import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { useOrganization } from '@/core/organisation'
import { fetchRows } from '@/core/queries'

/**
 * The descending order belongs to the range: without it the slice would not be the latest
 * invoices.
 */
const loadInvoices = (organizationId: string, contractorId: string) =>
  fetchRows(
    backendClient
      .from('expenses')
      .select(['id', 'invoice_number', 'expense_date', 'amount_gross'])
      .eq('organization_id', organizationId)
      .eq('contractor_id', contractorId)
      .notNull('invoice_number')
      .order('expense_date', 'desc')
      .range(0, 49),
  )

/** The latest invoices of a contractor that have a number, once they are asked for. */
export function useInvoiceNumbers(asked: boolean, contractorId: string | null) {
  const organizationId = useOrganization().currentOrganization?.id
  const { data: expenses = [], isLoading: loading } = useQuery({
    queryKey: ['invoice-numbers', organizationId, contractorId],
    // The assertions hold because `enabled` keeps the query from running while either id is
    // missing.
    queryFn: () => loadInvoices(organizationId!, contractorId!),
    enabled: Boolean(asked && organizationId && contractorId),
    staleTime: 60_000,
  })
  return { expenses, loading }
}
