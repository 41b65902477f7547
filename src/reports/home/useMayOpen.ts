import { useOrganization } from '@/core/organisation'
import { usePermissions } from '@/core/permissions'
import { moduleOf } from '@/core/routes/rooms'

/** Whether a page lets the user in: the dashboard also shows what somebody may not open. */
export function useMayOpen(): (path: string) => boolean {
  const { hasModuleAccess } = useOrganization()
  const { hasModulePermission } = usePermissions()
  return (path) => {
    const module = moduleOf(path.replace(/[?#].*$/, ''))
    return !module || (hasModuleAccess(module) && hasModulePermission(module, 'view'))
  }
}
