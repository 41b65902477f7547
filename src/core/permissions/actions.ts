/*
 * Joins the module access of the organisation with the action rights of the permissions, so that a
 * screen gets plain answers. The second hook puts its questions for one module through the first,
 * so both follow the same rule, and while the permissions load both refuse actions.
 */
import { useOrganization } from '../organisation/context'
import type { ModuleName, PermissionAction } from './records'
import { usePermissions } from './usePermissions'

/** For a screen that asks about several modules. */
export function useActionPermissions() {
  const { hasModuleAccess, isSuperAdmin, userRole, isAdministrator } = useOrganization()
  const { hasModulePermission, loading } = usePermissions()
  return {
    loading,
    // An administrator passes without the module being asked about; others need the module and the
    // right together.
    canPerformAction: (module: ModuleName, action: PermissionAction): boolean =>
      !loading && (isAdministrator || (hasModuleAccess(module) && hasModulePermission(module, action))),
    hasModuleAccess,
    isSuperAdmin,
    isAdmin: userRole === 'admin',
  }
}

/** For a screen of one module. */
export function useModulePermissions(module: ModuleName) {
  const { loading, canPerformAction, hasModuleAccess } = useActionPermissions()
  return {
    loading,
    canView: canPerformAction(module, 'view'),
    canCreate: canPerformAction(module, 'create'),
    canEdit: canPerformAction(module, 'edit'),
    canDelete: canPerformAction(module, 'delete'),
    canManage: canPerformAction(module, 'manage'),
    canFill: canPerformAction(module, 'fill'),
    hasAccess: !loading && hasModuleAccess(module),
  }
}
