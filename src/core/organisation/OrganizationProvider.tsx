import { useQueryClient } from '@tanstack/react-query'
import { type ReactNode, useCallback, useEffect, useLayoutEffect, useMemo, useRef, useState } from 'react'
import { flushSync } from 'react-dom'
import { useAuth } from '@/auth'
import { backendClient } from '@/core/client/backendClient'
import { translate } from '@/core/texts'
import { notify } from '@/core/ui'
import { usePermissionRecords } from '../permissions/records'
import { mayOpenModule } from '../permissions/rules'
import { readVerifiedPlace } from '../permissions/verifiedPlace'
import { type Organization, OrganizationContext, type OrganizationContextValue } from './context'
import {
  loadMemberships,
  type Memberships,
  readRoles,
  rememberChoice,
  rememberedOrFirst,
  syncProfile,
} from './memberships'

interface State extends Memberships {
  /** whose memberships these are */
  userId: string
  currentOrganization: Organization | null
}

const nowhere: Omit<State, 'userId'> = { organizations: [], roles: {}, isSuperAdmin: false, currentOrganization: null }

function showFailure(error: unknown): void {
  const { message, code, details, hint } = error as Record<string, unknown>
  const parts = Object.entries({ Błąd: message, Kod: code, Szczegóły: details, Wskazówka: hint })
    .filter(([, value]) => value)
    .map(([name, value]) => `${name}: ${String(value)}`)
  notify.error(translate('organization.failedToLoad'), {
    description: parts.join(' | ') || `Błąd: ${JSON.stringify(error)}`,
    duration: 10_000,
  })
}

/** Somebody whose last organisation is gone, or who came in by another service, gets a new one. */
async function recreateOrganization(userId: string): Promise<void> {
  const { data, error } = await backendClient.call('recreate_organization_for_orphaned_user', { p_user_id: userId })
  if (data) {
    notify.success('Organizacja została odtworzona. Odświeżam...', { duration: 3000 })
    window.location.reload()
    return
  }
  console.error('[useOrganization.fetchOrganization] No organisation could be made:', error)
  notify.error('Użytkownik nie jest przypisany do żadnej organizacji. Skontaktuj się z supportem.', { duration: 8000 })
}

async function load(userId: string): Promise<State> {
  const memberships = await loadMemberships(userId)
  if (!memberships) {
    await recreateOrganization(userId)
    return { ...nowhere, userId }
  }
  const { isSuperAdmin } = memberships
  const organizations = memberships.organizations.filter(({ status }) => isSuperAdmin || status === 'active')
  if (organizations.length === 0 && memberships.organizations.length > 0)
    notify.error(translate('organization.allInactive'), { duration: 8000 })
  const currentOrganization = rememberedOrFirst(userId, organizations)
  if (currentOrganization) {
    rememberChoice(userId, currentOrganization.id)
    void syncProfile(currentOrganization.id)
  }
  return { ...memberships, userId, organizations, currentOrganization }
}

/** Knows where the signed-in user belongs, and in which of these organisations the screens work. */
export function OrganizationProvider({ children }: { children: ReactNode }) {
  const auth = useAuth()
  const userId = auth.user?.id
  const queryClient = useQueryClient()
  const [loaded, setLoaded] = useState<State | null>(null)
  // what was loaded for somebody else says nothing about this user
  const state = loaded && loaded.userId === userId ? loaded : null
  const { organizations, roles, isSuperAdmin, currentOrganization } = state ?? nowhere

  const present = useRef(userId)
  useLayoutEffect(() => {
    // nobody sees what was read for the one before
    if (present.current) queryClient.clear()
    present.current = userId
  }, [userId, queryClient])

  const refreshOrganizations = useCallback(async () => {
    if (!userId) return
    const keep = (next: (known: State | null) => State) => {
      if (present.current === userId) setLoaded((known) => next(known?.userId === userId ? known : null))
    }
    await load(userId).then(
      (memberships) => keep(() => memberships),
      (error: unknown) => {
        console.error('[useOrganization.fetchOrganization]', error)
        if (present.current === userId) showFailure(error)
        keep((known) => known ?? { ...nowhere, userId })
      },
    )
  }, [userId])
  useEffect(() => void refreshOrganizations(), [refreshOrganizations])

  const isLost = state !== null && organizations.length === 0
  useEffect(() => {
    if (!isLost) return
    const retry = () => void refreshOrganizations()
    window.addEventListener('online', retry)
    return () => window.removeEventListener('online', retry)
  }, [isLost, refreshOrganizations])

  const userRole = (currentOrganization && roles[currentOrganization.id]) ?? null
  const isAdministrator = isSuperAdmin || userRole === 'admin'
  const { records, refetch } = usePermissionRecords(userId, currentOrganization?.id)
  const loading = auth.loading || (userId !== undefined && state === null)

  const switchOrganization = useCallback(
    async (organizationId: string) => {
      const next = organizations.find(({ id }) => id === organizationId)
      if (!userId || !next) return
      rememberChoice(userId, next.id)
      // the screens first ask for the new organisation; then nothing of the old one is left
      flushSync(() => setLoaded((known) => known && { ...known, currentOrganization: next }))
      queryClient.removeQueries({ type: 'inactive' })
      void queryClient.invalidateQueries({}, { cancelRefetch: false })
      const [newRoles] = await Promise.all([readRoles(userId).catch(() => null), syncProfile(next.id)])
      if (newRoles) setLoaded((known) => known && { ...known, roles: newRoles })
      notify.success(translate('organization.switchedTo').replace('{name}', next.name))
    },
    [userId, organizations, queryClient],
  )

  const value = useMemo<OrganizationContextValue>(
    () => ({
      currentOrganization,
      organizations,
      userRole,
      isSuperAdmin,
      isAdministrator,
      loading,
      refreshOrganizations,
      refreshUserPermissions: async () => {
        await refetch()
      },
      switchOrganization,
      hasModuleAccess: (module) =>
        mayOpenModule({ isAdministrator, records, place: () => readVerifiedPlace(userId) }, module),
    }),
    [
      currentOrganization,
      organizations,
      userRole,
      isSuperAdmin,
      isAdministrator,
      loading,
      refreshOrganizations,
      refetch,
      switchOrganization,
      records,
      userId,
    ],
  )
  return <OrganizationContext value={value}>{children}</OrganizationContext>
}
