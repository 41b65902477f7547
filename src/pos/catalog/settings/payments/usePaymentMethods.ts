/*
 * Reads a branch's payment methods, after first asking the database to create the default ones.
 */
import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { useOrganization } from '@/core/organisation'
import { fetchRows } from '@/core/queries'

export function usePaymentMethods(branchId: string) {
  // Undefined while no organisation is known. The query then stays disabled, which is what makes
  // the non-null assertion in the call hold.
  const organizationId = useOrganization().currentOrganization?.id
  return useQuery({
    queryKey: ['pos-payment-methods', branchId, 'all'],
    // The call is awaited before the list is read; side by side, a new branch could get an empty
    // list. Results count as fresh for five minutes, so reopening the dialog within that time
    // doesn't by itself repeat either request.
    queryFn: async () => {
      // its failure is none of the list's: what can be read decides
      await backendClient.call('init_default_payment_methods', {
        p_organization_id: organizationId!,
        p_branch_id: branchId,
      })
      return fetchRows(
        backendClient
          .from('pos_payment_methods')
          .select()
          .eq('branch_id', branchId)
          .order('display_order')
          .order('name'),
      )
    },
    enabled: Boolean(organizationId && branchId),
    staleTime: 5 * 60_000,
  })
}
