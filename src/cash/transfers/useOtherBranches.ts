/*
 * Reads the active branches of the current organisation except the given one, sorted by name. Both
 * ids are part of the cache key, so a change of either reads a list of its own.
 */
import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { useOrganization } from '@/core/organisation'
import { fetchRows } from '@/core/queries'

/** Where else the organisation can take cash. */
export function useOtherBranches(branchId: string) {
  const organizationId = useOrganization().currentOrganization?.id
  return useQuery({
    queryKey: ['branches-for-inter-transfer', organizationId, branchId],
    // The `!` holds because `enabled` keeps this from running on its own before an organisation id
    // is there.
    queryFn: () =>
      fetchRows(
        backendClient
          .from('branches')
          .select(['id', 'name', 'address_city'])
          .eq('organization_id', organizationId!)
          .eq('status', 'active')
          .neq('id', branchId)
          .order('name'),
      ),
    enabled: Boolean(organizationId),
  })
}
