import { backendClient } from '@/core/client/backendClient'
import type { BackendError } from '@/core/client/connection'
import type { Organization, OrganizationRole } from './context'

/** Where a user belongs, and as what. */
export interface Memberships {
  organizations: Organization[]
  /** of any organisation, also of one that is blocked or deleted */
  isMember: boolean
  /** by organisation */
  roles: Record<string, OrganizationRole>
  isSuperAdmin: boolean
}

/** The backend's refusal with a word about what was being read. */
function failure(what: string, error: BackendError, more?: object): Error {
  const { message, code, details, hint } = error
  const told = { message: message || 'Unknown error', code, details, hint, ...more, originalError: error }
  return new Error(`Błąd podczas pobierania ${what}: ${JSON.stringify(told)}`, { cause: error })
}

export async function readRoles(userId: string): Promise<Memberships['roles']> {
  const { data, error } = await backendClient
    .from('user_roles')
    .select(['organization_id', 'role'])
    .eq('user_id', userId)
  if (error) throw error
  return Object.fromEntries(data.map(({ organization_id, role }) => [organization_id, role]))
}

/**
 * Reads what the user may choose from; null when the user belongs to no organisation. All of it may also be read while
 * steps of the sign-in are owed.
 */
export async function loadMemberships(userId: string): Promise<Memberships | null> {
  const [operator, members, roles] = await Promise.all([
    backendClient.call('is_super_admin', { _user_id: userId }),
    backendClient.from('organization_members').select(['organization_id']).eq('user_id', userId),
    readRoles(userId).catch((error: unknown) => {
      console.error('[useOrganization.fetchUserRole]', error)
      return {}
    }),
  ])
  if (members.error) throw failure('organization_members', members.error)
  const isSuperAdmin = operator.data === true || Object.values(roles).includes('super_admin')

  const ids = [...new Set([...members.data.map((member) => member.organization_id), ...Object.keys(roles)])]
  if (ids.length === 0) return null
  const { data, error } = await backendClient.from('organizations').select().in('id', ids)
  if (error) throw failure('organizacji', error, { organizationIds: ids })
  return { organizations: data, isMember: true, roles, isSuperAdmin }
}

/** The choice is kept for each user of the device. */
const choiceKey = (userId: string) => `selectedOrg_${userId}`

export const readChoice = (userId: string) => localStorage.getItem(choiceKey(userId))

export const keepChoice = (userId: string, organizationId: string) =>
  localStorage.setItem(choiceKey(userId), organizationId)

/** From now on this page asks as somebody who works there. */
export const tellPlace = (organizationId: string | null) => backendClient.workIn(organizationId)

/** Tells the backend where the user works at present. Nothing on the screens waits for it. */
export async function syncProfile(organizationId: string): Promise<void> {
  const { error } = await backendClient.call('sync_profile_organization_id', { p_organization_id: organizationId })
  if (error) console.warn('[useOrganization] The profile did not follow the organisation:', error.message)
}
