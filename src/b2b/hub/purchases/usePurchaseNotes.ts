import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { useOrganization } from '@/core/organisation'
import { fetchRows } from '@/core/queries'

/** What suppliers have invoiced and nobody has paid in full, the most urgent first. */
export function useInvoicesToPay() {
  const organizationId = useOrganization().currentOrganization?.id
  return useQuery({
    queryKey: ['b2b-invoices', organizationId],
    queryFn: () =>
      fetchRows(
        backendClient
          .from('b2b_invoices')
          .select(['id', 'invoice_number', 'issuer_name', 'due_date', 'remaining_amount', 'payment_status', 'order_id'])
          .eq('recipient_org_id', organizationId!)
          .neq('payment_status', 'paid')
          .order('due_date', 'asc', 'last')
          .order('id'),
      ),
    enabled: Boolean(organizationId),
  })
}

/** Branches that take deliveries in by themselves, but not yet all that they can be sent. */
export function useAutoReceiptWarnings() {
  const organizationId = useOrganization().currentOrganization?.id
  return useQuery({
    queryKey: ['b2b-auto-receipt-warnings', organizationId],
    queryFn: () => fetchRows(backendClient.call('get_b2b_auto_receipt_warnings', { p_org_id: organizationId! })),
    enabled: Boolean(organizationId),
    staleTime: 5 * 60_000,
  })
}
