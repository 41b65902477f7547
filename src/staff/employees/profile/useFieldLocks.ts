import { useAuth } from '@/auth'
import { useOrganization } from '@/core/organisation'
import { usePermissions } from '@/core/permissions'

/** What decides over the person's own rights and pay: that is for others to say. */
const fieldsOfOthers = new Set(['employment_status', 'branch_assignments'])

/** Which fields of an employee the signed-in user may only read. */
export function useFieldLocks(employeeId: string): (field: string) => boolean {
  const userId = useAuth().user?.id
  const { isAdministrator } = useOrganization()
  const { canEditField, hasModulePermission } = usePermissions()
  return (field) => {
    if (isAdministrator) return false
    if (employeeId === userId && fieldsOfOthers.has(field)) return true
    return !hasModulePermission('employees', 'edit') || !canEditField('employees', field)
  }
}
