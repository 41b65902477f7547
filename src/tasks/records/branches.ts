import { useUserBranches } from '@/core/organisation'
import { usePermissions } from '@/core/permissions'

/** "all" or a branch's id; all tabs of the page share it. */
export type BranchFilterProps = { branchFilter: string; onBranchFilterChange: (branch: string) => void }

/** The branches whose tasks the user works with, in their order. */
export function useTaskBranches() {
  const { getEmployeeVisibilityScope } = usePermissions()
  const { allBranches, assignedBranches } = useUserBranches({ moduleName: 'tasks' })
  const seesAll = getEmployeeVisibilityScope('tasks') === 'all'
  return { branches: seesAll ? allBranches : assignedBranches, allBranches, seesAll }
}
