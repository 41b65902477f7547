import { useUserBranches } from '@/core/organisation'
import { usePermissions } from '@/core/permissions'

/** The branches whose tasks the user works with, in their order. */
export function useTaskBranches() {
  const { getEmployeeVisibilityScope } = usePermissions()
  const { allBranches, assignedBranches } = useUserBranches({ moduleName: 'tasks' })
  const seesAll = getEmployeeVisibilityScope('tasks') === 'all'
  return { branches: seesAll ? allBranches : assignedBranches, allBranches, seesAll }
}
