/*
 * Reads the active products of the current organisation in pages, narrowed to one branch if its id
 * is given, and waits until the organisation is known and the caller enables it.
 */
import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { useOrganization } from '@/core/organisation'
import { fetchAllPages } from '@/core/queries'

/** The seller's own products by name: those of a branch, or of all of them. */
export function useOwnProducts(branchId: string | null, enabled: boolean) {
  const organizationId = useOrganization().currentOrganization?.id
  return useQuery({
    queryKey: ['my-products-for-pricelist', organizationId, branchId],
    queryFn: () =>
      fetchAllPages((from, to) => {
        // The assertion on the organisation relies on `enabled` below, which holds the query back
        // while there is none.
        const active = backendClient
          .from('inventory_products')
          .select(['id', 'name', 'unit', 'sell_price_net'])
          .eq('organization_id', organizationId!)
          .eq('is_active', true)
        // Names may repeat, so the id settles their order; without it a row could turn up on two
        // pages or on none.
        return (branchId ? active.eq('branch_id', branchId) : active).order('name').order('id').range(from, to)
      }),
    enabled: Boolean(organizationId) && enabled,
  })
}

/**
 * Follows from the selected columns, so a change to the select changes this type as well.
 */
export type OwnProduct = NonNullable<ReturnType<typeof useOwnProducts>['data']>[number]
