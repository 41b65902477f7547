import { createContext, use } from 'react'
import type { Row } from '@/core/client/tables'
import type { ModuleName } from '../permissions/records'

export type Organization = Row<'organizations'>
export type OrganizationRole = Row<'user_roles'>['role']

export interface OrganizationContextValue {
  /** every screen works in it */
  currentOrganization: Organization | null
  /** those that the user may choose */
  organizations: Organization[]
  /** all organisations of the user are blocked or deleted */
  isShutOut: boolean
  userRole: OrganizationRole | null
  /** of the operator's staff */
  isSuperAdmin: boolean
  /** of the current organisation or of the operator: passes every check */
  isAdministrator: boolean
  loading: boolean
  refreshOrganizations: () => Promise<void>
  refreshUserPermissions: () => Promise<void>
  switchOrganization: (organizationId: string) => Promise<void>
  hasModuleAccess: (module: ModuleName) => boolean
}

export const OrganizationContext = createContext<OrganizationContextValue | null>(null)

export function useOrganization(): OrganizationContextValue {
  const value = use(OrganizationContext)
  if (!value) throw new Error('useOrganization must be used within an OrganizationProvider')
  return value
}
