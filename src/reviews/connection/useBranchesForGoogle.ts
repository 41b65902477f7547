/*
 * Reads the id and name of the current organisation's branches, sorted by name.
 */
import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { useOrganization } from '@/core/organisation'
import { fetchRows } from '@/core/queries'

/** All branches of the organisation: each can be connected. */
export function useBranchesForGoogle() {
  // Undefined until an organisation is known; the query is disabled until then, which is why the
  // `!` below holds.
  const organizationId = useOrganization().currentOrganization?.id
  return useQuery({
    queryKey: ['branches-for-google', organizationId],
    // Callers get the rows alone, undefined until they arrive.
    queryFn: () =>
      fetchRows(
        backendClient.from('branches').select(['id', 'name']).eq('organization_id', organizationId!).order('name'),
      ),
    enabled: Boolean(organizationId),
  }).data
}
