/*
 * Polls for transfers that are still pending, for one destination branch or for the whole
 * organisation narrowed to the user's branches. Both reads share one interval, and `useWrite`
 * invalidates them by the first part of their keys.
 */
import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import type { Procedures } from '@/core/client/schema'
import { useOrganization, useUserBranches } from '@/core/organisation'
import { fetchRows } from '@/core/queries'

export type PendingBranchTransfer = Procedures['get_org_pending_branch_transfers']['rows']['row']

/**
 * In milliseconds: 60 seconds between reads.
 */
const refetchInterval = 60_000

/** The cash on its way to a branch. */
export const usePendingTransfers = (branchId: string) =>
  useQuery({
    queryKey: ['pending-branch-transfers', branchId],
    queryFn: () => fetchRows(backendClient.call('get_pending_branch_transfers', { p_destination_branch_id: branchId })),
    refetchInterval,
  })

/** The cash on its way to any branch of the user. */
export function useOrgPendingTransfers() {
  const organizationId = useOrganization().currentOrganization?.id
  const { assignedBranches, canAccessAllBranches, loading } = useUserBranches({ moduleName: 'cash_registers' })
  // Null stands for no narrowing by branch, while an empty list would name no branch at all.
  // Somebody assigned to a and b sends ['a', 'b'].
  const own = canAccessAllBranches ? null : assignedBranches.map(({ id }) => id)
  return useQuery({
    queryKey: ['org-pending-branch-transfers', organizationId, own],
    // Waits for `loading` to end as well, so that no request goes out with a branch list that is
    // still incomplete.
    queryFn: () =>
      fetchRows(
        backendClient.call('get_org_pending_branch_transfers', {
          p_organization_id: organizationId!,
          p_branch_ids: own,
        }),
      ),
    enabled: Boolean(organizationId) && !loading,
    refetchInterval,
  })
}
