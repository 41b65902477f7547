/*
 * Loads the twenty newest orders in which the current organization is the seller or the buyer. It
 * waits for an organization and for the caller's enabled flag. Its key begins with
 * 'b2b-orders-page', which partnership changes renew, since ending one can cancel orders.
 */
import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { useOrganization } from '@/core/organisation'
import { fetchRows } from '@/core/queries'

export function useNewestOrders(enabled: boolean) {
  const organizationId = useOrganization().currentOrganization?.id
  return useQuery({
    queryKey: ['b2b-orders-page', organizationId],
    queryFn: () =>
      fetchRows(
        backendClient
          .from('inter_org_orders')
          .select(['id', 'order_number', 'status', 'created_at', 'seller_name', 'buyer_name'])
          .or((order) => order.eq('seller_org_id', organizationId!).eq('buyer_org_id', organizationId!))
          .order('created_at', 'desc')
          .limit(20),
      ),
    enabled: Boolean(organizationId) && enabled,
  })
}
