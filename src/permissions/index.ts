/*
 * Gathers what the permissions folder offers to other code, loading the tab by dynamic import.
 */
import { lazyWithReload } from '@/core/routes'

export const EmployeePermissionsTab = lazyWithReload(() => import('./employee/EmployeePermissionsTab'))
export { PermissionsNote } from './employee/PermissionsNote'
export { type PendingRights, type Rights, toUserPermissionColumns } from './record/rights'
