import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { useOrganization } from '@/core/organisation'
import { fetchRows } from '@/core/queries'

/** Who works in a branch, by name; the backend says who that is for the caller. */
export function useBranchEmployees(branchId: string | null) {
  const organizationId = useOrganization().currentOrganization?.id
  return useQuery({
    queryKey: ['branch-employees', organizationId, branchId],
    queryFn: () => fetchRows(backendClient.call('get_branch_employees_secure', { p_branch_id: branchId! })),
    enabled: Boolean(organizationId && branchId),
    staleTime: 2 * 60_000,
  })
}
