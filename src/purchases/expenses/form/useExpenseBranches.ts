import { useUserBranches } from '@/core/organisation'

/** Where the user may enter expenses, and the branches that this expense names already: one may have closed since. */
export function useExpenseBranches(named: readonly (string | null)[] = []) {
  const { allBranches, hasAccessToBranch, loading } = useUserBranches({ moduleName: 'expenses', includeInactive: true })
  return {
    isLoading: loading,
    offered: allBranches.filter(
      ({ id, status }) => (status === 'active' && hasAccessToBranch(id)) || named.includes(id),
    ),
  }
}
