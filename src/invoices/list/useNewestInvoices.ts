/*
 * Reads the 50 latest invoices of the current organisation, by invoice date and then by creation.
 */
import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { useOrganization } from '@/core/organisation'
import { fetchRows } from '@/core/queries'

export function useNewestInvoices() {
  // The id is part of the query key, so another organisation gets its own cache entry; `enabled`
  // holds the query back until there is an id, which is what permits the `!` below.
  const organizationId = useOrganization().currentOrganization?.id
  return useQuery({
    queryKey: ['invoices', organizationId, 'newest'],
    queryFn: () =>
      fetchRows(
        backendClient
          .from('invoices')
          .select(['id', 'invoice_number', 'invoice_date', 'buyer_name', 'amount_gross', 'currency_code'])
          .eq('organization_id', organizationId!)
          .order('invoice_date', 'desc')
          .order('created_at', 'desc')
          .limit(50),
      ),
    enabled: Boolean(organizationId),
  })
}
