/*
 * Reads the active warehouse products of one organization's branch, page after page until all are
 * there, and only while the caller wants them.
 */
import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { fetchAllPages } from '@/core/queries'

export const useStockProducts = (organizationId: string, branchId: string, isWanted: boolean) =>
  useQuery({
    queryKey: ['warehouse-products-for-expense', organizationId, branchId],
    // Names can repeat, so the id settles the order: without it a row could move between two pages
    // and be read twice or missed.
    queryFn: () =>
      fetchAllPages((from, to) =>
        backendClient
          .from('inventory_products')
          .select(['id', 'name', 'unit', { inventory_categories: ['name'] }])
          .eq('organization_id', organizationId)
          .eq('branch_id', branchId)
          .eq('is_active', true)
          .order('name')
          .order('id')
          .range(from, to),
      ),
    enabled: isWanted,
  })
