import { useAuth } from '@/auth'
import { useOrganization } from '@/core/organisation'
import { usePermissions } from '@/core/permissions'

/** Whether the user may change somebody's contracts and pay; of his own only an administrator may. */
export function useContractRight(employeeId: string): boolean {
  const userId = useAuth().user?.id
  const { isAdministrator } = useOrganization()
  const { canEditField } = usePermissions()
  return canEditField('employees', 'contracts_tab') && (isAdministrator || employeeId !== userId)
}
