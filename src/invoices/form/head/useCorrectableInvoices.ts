/*
 * Finds the invoices of a contractor from which a correction can start, cached by organisation,
 * contractor and month.
 */
import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { monthAfter } from '@/core/dates'
import { fetchRows } from '@/core/queries'

/** The contractor's invoices that can be corrected, of one month or the newest of all. */
const fetchCorrectableInvoices = (organizationId: string, contractorId: string, month: string | null) => {
  const invoices = backendClient
    .from('invoices')
    .select(['id', 'invoice_number', 'invoice_date', 'amount_gross', 'currency_code'])
    .eq('organization_id', organizationId)
    .eq('contractor_id', contractorId)
    .in('invoice_type', ['VAT', 'ZAL', 'ROZ'])
  // The month is a half-open range: February runs from its 1st up to, but without, the 1st of
  // March, so its length need not be known.
  const within = month
    ? invoices.gte('invoice_date', `${month}-01`).lt('invoice_date', `${monthAfter(month)}-01`)
    : invoices
  // At most 100 come back, the newest first; invoices of one day are ordered by creation. Older
  // ones are reached by choosing a month.
  return fetchRows(within.order('invoice_date', 'desc').order('created_at', 'desc').limit(100))
}

export const useCorrectableInvoices = (organizationId: string, contractorId: string | null, month: string | null) =>
  useQuery({
    queryKey: ['correctable-invoices', organizationId, contractorId, month],
    queryFn: () => fetchCorrectableInvoices(organizationId, contractorId!, month),
    enabled: contractorId !== null,
  })
