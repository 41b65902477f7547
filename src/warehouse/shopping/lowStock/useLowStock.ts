/*
 * Asks the backend which products a branch is low on and caches the answer for each organization
 * and branch.
 */
import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import type { Procedures } from '@/core/client/schema'
import { fetchRows } from '@/core/queries'
import type { ListPlace } from '../list/useShoppingList'

/**
 * Follows the procedure's declared row, so a change in the schema shows up in the components that
 * use it.
 */
export type LowProduct = Procedures['get_low_stock']['rows']['row']

export const useLowStock = ({ organizationId, branchId }: ListPlace) =>
  useQuery({
    queryKey: ['low-stock', organizationId, branchId],
    queryFn: () =>
      fetchRows(backendClient.call('get_low_stock', { p_organization_id: organizationId, p_branch_id: branchId })),
  })
