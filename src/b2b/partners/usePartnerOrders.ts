/*
 * Reads the newest orders traded between the current organisation and one partner, whichever of
 * the two was the seller. The hook holds how many rows to show; that number is both the query
 * limit and part of its key, so asking for older orders fetches the longer list afresh.
 */
import { keepPreviousData, useQuery } from '@tanstack/react-query'
import { useState } from 'react'
import { backendClient } from '@/core/client/backendClient'
import { useOrganization } from '@/core/organisation'
import { fetchRows } from '@/core/queries'

const STEP = 20

/** Orders between the company and a partner in both directions, the newest first; older ones on demand. */
export function usePartnerOrders(partnerId: string) {
  const organizationId = useOrganization().currentOrganization?.id
  const [shown, setShown] = useState(STEP)
  // While the longer list loads, keepPreviousData leaves the rows already shown in place.
  const found = useQuery({
    queryKey: ['partner-orders', organizationId, partnerId, shown],
    queryFn: () =>
      fetchRows(
        backendClient
          .from('inter_org_orders')
          .select(['id', 'order_number', 'status', 'seller_org_id', 'total_value', 'created_at'])
          .or((order) =>
            order
              .all((sale) => sale.eq('seller_org_id', organizationId!).eq('buyer_org_id', partnerId))
              .all((purchase) => purchase.eq('seller_org_id', partnerId).eq('buyer_org_id', organizationId!)),
          )
          .order('created_at', 'desc')
          .order('id')
          .limit(shown),
      ),
    enabled: Boolean(organizationId),
    placeholderData: keepPreviousData,
  })
  // A full answer counts as a sign of more: 20 rows of 20 give true, 13 give false.
  return {
    found,
    organizationId,
    hasOlder: found.data?.length === shown,
    showOlder: () => setShown(shown + STEP),
  }
}
