import { useOrganization, useUserBranches } from '@/core/organisation'
import { usePermissions } from '@/core/permissions'
import { useSignedIn } from '@/core/signedIn'

/** What a module shows this user, in the words of its list's procedure. */
export function useReach(module: 'equipment' | 'vehicles') {
  const organizationId = useOrganization().currentOrganization?.id
  const userId = useSignedIn().user?.id
  const place = useUserBranches({ moduleName: module, includeInactive: module === 'vehicles' })
  const { isRestrictedToOwnRecords, loading } = usePermissions()
  const ownOnly = isRestrictedToOwnRecords(module)
  const own = place.canAccessAllBranches || ownOnly ? null : place.assignedBranches.map(({ id }) => id).toSorted()
  return {
    isKnown: Boolean(organizationId) && !loading && !place.loading,
    /** Works in no branch, so that there is nothing to ask for. */
    isNowhere: own?.length === 0,
    key: [organizationId, userId, own?.join() ?? null, ownOnly],
    branches: place.accessibleBranches,
    asked: { p_organization_id: organizationId!, p_branch_ids: own },
    /** The user, where he sees his own records alone. */
    onlyOf: ownOnly ? userId! : null,
  }
}
export type Reach = ReturnType<typeof useReach>
