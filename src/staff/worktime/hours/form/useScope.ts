import { useUserBranches } from '@/core/organisation'
import { usePermissions } from '@/core/permissions'
import { useSignedIn } from '@/core/signedIn'

export type Scope = Omit<ReturnType<typeof useScope>, 'loading'>

/** The branches that the user may enter work and absences for, and whether he enters only his own. */
export function useScope() {
  const userId = useSignedIn().user?.id ?? null
  const { getEmployeeVisibilityScope, hasModulePermission } = usePermissions()
  const { allBranches, assignedBranches, loading } = useUserBranches({
    moduleName: 'work_hours',
    includeInactive: false,
  })
  const scope = getEmployeeVisibilityScope('work_hours')
  return {
    branches: scope === 'all' ? allBranches : assignedBranches,
    onlyUser: scope === 'own' ? userId : null,
    /** Nobody grants himself a bonus or pays himself in cash who looks after his own time alone. */
    decidesPay: scope !== 'own' || hasModulePermission('cash_registers', 'manage'),
    loading,
  }
}
