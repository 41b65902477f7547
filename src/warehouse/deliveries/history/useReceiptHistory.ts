/*
 * Reads the delivery history: a page of deliveries for an organization, and the lines of a single
 * delivery. Both queries keep their results under keys with the same first part, so renewing by
 * that part reaches the pages and the lines alike.
 */
import { keepPreviousData, useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import type { Procedures } from '@/core/client/schema'
import { useOrganization } from '@/core/organisation'
import { fetchRows } from '@/core/queries'

export const RECEIPT_HISTORY_PAGE_SIZE = 20

export type ReceiptDelivery = Procedures['get_stock_deliveries']['rows']['row']

async function fetchDeliveries(organizationId: string, branchId: string | null, page: number) {
  const found = await fetchRows(
    backendClient.call('get_stock_deliveries', {
      p_organization_id: organizationId,
      p_branch_id: branchId || null,
      // one more tells whether there is a later page
      p_limit: RECEIPT_HISTORY_PAGE_SIZE + 1,
      p_offset: (page - 1) * RECEIPT_HISTORY_PAGE_SIZE,
    }),
  )
  // The extra row is cut off here and only answers the question. With 21 found, 20 are returned
  // and `hasNextPage` is true; page 2 then starts at offset 20, with the very row that was cut
  // off.
  return {
    deliveries: found.slice(0, RECEIPT_HISTORY_PAGE_SIZE),
    hasNextPage: found.length > RECEIPT_HISTORY_PAGE_SIZE,
  }
}

/** What a branch has received, the newest delivery first; without a branch, what all have. */
export function useReceiptHistory(branchId: string | null, page: number) {
  const organizationId = useOrganization().currentOrganization?.id
  return useQuery({
    queryKey: ['warehouse-receipt-history', organizationId, branchId, page],
    // The `!` rests on `enabled`, which holds the query back until there is an organization.
    queryFn: () => fetchDeliveries(organizationId!, branchId, page),
    enabled: Boolean(organizationId),
    placeholderData: keepPreviousData,
  })
}

export const useDeliveryLines = (deliveryId: string) =>
  useQuery({
    queryKey: ['warehouse-receipt-history', 'lines', deliveryId],
    // Lines written at the same moment are ordered by id, so they do not change places between two
    // fetches.
    queryFn: () =>
      fetchRows(
        backendClient
          .from('inventory_movements')
          .select(['id', 'quantity', 'unit_price', 'total_value', { inventory_products: ['name', 'unit'] }])
          .eq('delivery_id', deliveryId)
          .order('created_at')
          .order('id'),
      ),
  })
