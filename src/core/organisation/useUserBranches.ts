/*
 * Fetches the user's branches in the current organisation through one cached query and works out
 * which of them a module may offer. The query waits for the permissions, because they can decide
 * whether inactive branches are asked for. The module's branch scope then picks between the two
 * fetched lists, and the same scope drives the access checks that are handed back.
 */
import { useQuery } from '@tanstack/react-query'
import { useMemo } from 'react'
import { useSignedIn } from '@/core/signedIn'
import type { ModuleName } from '../permissions/records'
import { usePermissions } from '../permissions/usePermissions'
import { type Branch, fetchUserBranches, getModuleBranchScope } from './branches'
import { useOrganization } from './context'
import { startingFromLastKnown } from './lastKnown'

/**
 * One shared array, so that the memo below sees the same dependency while there is no data; a
 * fresh `[]` would rebuild its functions on each render.
 */
const none: Branch[] = []

/** The branches that a module's screens offer to the user. */
export function useUserBranches({
  moduleName = 'branches',
  includeInactive,
}: { moduleName?: ModuleName; includeInactive?: boolean } = {}) {
  const userId = useSignedIn().user?.id
  const { currentOrganization, isAdministrator } = useOrganization()
  const { permissions, loading, canIncludeInactiveBranches } = usePermissions()
  const organizationId = currentOrganization?.id
  // An explicit `false` from the caller wins; the module's right counts just where the option is
  // left out.
  const withInactive = includeInactive ?? canIncludeInactiveBranches(moduleName)

  // `withInactive` is part of the key, so lists with and without inactive branches are cached
  // apart.
  const { data, error, isLoading, refetch } = useQuery({
    ...startingFromLastKnown(['user-branches', organizationId, userId, withInactive], () =>
      fetchUserBranches(organizationId!, userId!, withInactive),
    ),
    enabled: Boolean(userId && organizationId) && !loading,
    staleTime: 5 * 60_000,
    gcTime: 10 * 60_000,
  })

  const { allBranches = none, assignedBranches = none } = data ?? {}
  const canAccessAllBranches = getModuleBranchScope(moduleName, permissions, isAdministrator) === 'all'
  const access = useMemo(() => {
    const assigned = new Set(assignedBranches.map(({ id }) => id))
    const hasAccessToBranch = (branchId: string) => canAccessAllBranches || assigned.has(branchId)
    return {
      hasAccessToBranch,
      // An item without a status is not 'active', so it is dropped unless inactive ones are
      // included.
      filterBranchesByAccess: <Listed extends { id: string; status?: string | null }>(branches: readonly Listed[]) =>
        branches.filter(({ id, status }) => hasAccessToBranch(id) && (withInactive || status === 'active')),
    }
  }, [assignedBranches, canAccessAllBranches, withInactive])

  return {
    accessibleBranches: canAccessAllBranches ? allBranches : assignedBranches,
    assignedBranches,
    allBranches,
    canAccessAllBranches,
    loading: loading || isLoading,
    error,
    ...access,
    refresh: async () => {
      await refetch()
    },
  }
}
