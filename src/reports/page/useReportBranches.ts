/*
 * Narrows the branches from useUserBranches to those the user's rights open in the reports, and
 * passes its loading state, error and refresh on unchanged. Administrators and the scope 'all' get
 * allBranches, a selection gets its own branches, and everybody else gets the assigned ones.
 */
import { useMemo } from 'react'
import { useOrganization, useUserBranches } from '@/core/organisation'
import { usePermissions } from '@/core/permissions'

/** The branches whose figures the user may see in the reports; a month that is over also counts those closed since. */
export function useReportBranches({ withClosed = false } = {}) {
  const { isAdministrator } = useOrganization()
  const { permissions } = usePermissions()
  const { allBranches, assignedBranches, loading, error, refresh } = useUserBranches({
    moduleName: 'reports',
    includeInactive: withClosed,
  })
  const record = permissions.find(({ module_name }) => module_name === 'reports')
  return useMemo(() => {
    // A missing record or list makes an empty set, which leads to the assigned branches and not to
    // none.
    const selected = new Set(record?.reports_selected_branches)
    const accessibleBranches =
      isAdministrator || record?.reports_branch_scope === 'all'
        ? allBranches
        : selected.size > 0
          ? allBranches.filter(({ id }) => selected.has(id))
          : assignedBranches
    return { accessibleBranches, accessibleBranchIds: accessibleBranches.map(({ id }) => id), loading, error, refresh }
  }, [isAdministrator, record, allBranches, assignedBranches, loading, error, refresh])
}
