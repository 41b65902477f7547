/*
 * Gives a few words on how much of the program somebody may open, to himself or to an
 * administrator; anybody else gets nothing.
 */
import { useAuth } from '@/auth'
import { useOrganization } from '@/core/organisation'
import { useLanguage } from '@/core/texts'
import { buildEffectivePermission, PERMISSION_MODULES } from '../record/rights'
import { type EmployeeHere, useEmployeeRecords, useEmployeeRole } from './useEmployeeRights'

/** "11 z 25 modułów", for whoever may know it. */
export function PermissionsNote(employee: EmployeeHere) {
  const { isAdministrator } = useOrganization()
  const isOwn = useAuth().user?.id === employee.userId
  return isOwn || isAdministrator ? <Note {...employee} /> : null
}

/**
 * A separate component, so that the role and records are requested only after the viewer has
 * passed the test above.
 */
function Note(employee: EmployeeHere) {
  const { t } = useLanguage()
  const role = useEmployeeRole(employee).data
  const records = useEmployeeRecords(employee).data
  if (!role || !records) return null
  if (role !== 'member') return t('permissions.administrator')
  // Counts what is stored; changes still waiting on the profile are not in the number.
  const open = PERMISSION_MODULES.filter((module) => buildEffectivePermission(module, records).has_access)
  return `${open.length} ${t('permissions.ofAllModules', { count: PERMISSION_MODULES.length })}`
}
