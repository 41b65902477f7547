import { useUserBranches } from '@/core/organisation'
import { usePermissions } from '@/core/permissions'
import { useSignedIn } from '@/core/signedIn'

/** The branches that the user may enter work and absences for, and whether he enters only his own. */
export function useScope() {
  const userId = useSignedIn().user?.id ?? null
  const { getEmployeeVisibilityScope } = usePermissions()
  const { allBranches, assignedBranches, loading } = useUserBranches({
    moduleName: 'work_hours',
    includeInactive: false,
  })
  const scope = getEmployeeVisibilityScope('work_hours')
  return {
    branches: scope === 'all' ? allBranches : assignedBranches,
    onlyUser: scope === 'own' ? userId : null,
    loading,
  }
}
