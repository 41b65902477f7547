import { ModuleRoute, type ModuleName, type PermissionAction, PermissionGate } from '@/core/permissions'
import type { Wrapper } from './roomRoutes'

/** Lets through whoever may open the module and view it. */
export function moduleRoute(module: ModuleName): Wrapper {
  const ModuleWrapper: Wrapper = ({ children }) => <ModuleRoute module={module}>{children}</ModuleRoute>
  return Object.assign(ModuleWrapper, { module })
}

/** Lets through whoever may do this in the module. */
export function permissionRoute(module: ModuleName, action: PermissionAction): Wrapper {
  return function PermissionWrapper({ children }) {
    return (
      <PermissionGate module={module} action={action} showAlert>
        {children}
      </PermissionGate>
    )
  }
}
