/*
 * Works out which organisations the signed-in user may choose and which one the screens work in,
 * and hands both down through OrganizationContext. Memberships come from the copy on the device at
 * first and from the backend once `load` has answered. The current organisation is derived from
 * them and from the choice, so it follows when either changes. A change of user or organisation
 * also has to clear cached queries, or the screens would show rows of the one before.
 */
import { replaceEqualDeep, useQueryClient } from '@tanstack/react-query'
import { type ReactNode, useCallback, useEffect, useLayoutEffect, useMemo, useRef, useState } from 'react'
import { flushSync } from 'react-dom'
import type { BackendError } from '@/core/client/connection'
import { useSignedIn } from '@/core/signedIn'
import { translate } from '@/core/texts'
import { notify } from '@/core/ui'
import { usePermissionRecords } from '../permissions/records'
import { mayOpenModule } from '../permissions/rules'
import { readVerifiedPlace } from '../permissions/verifiedPlace'
import { companyOfLink, forgetCompanyOfLink } from './companyOfLink'
import { OrganizationContext, type OrganizationContextValue } from './context'
import { forgetLastKnown, keepKnown, lastKnown } from './lastKnown'
import {
  keepChoice,
  loadMemberships,
  type Memberships,
  readChoice,
  readRoles,
  syncProfile,
  tellPlace,
} from './memberships'
import { recreateOrganization } from './recreateOrganization'

/** What was loaded, and for whom: it says nothing about somebody else. */
interface Loaded extends Memberships {
  userId: string
}

const nowhere: Memberships = { organizations: [], isMember: false, roles: {}, isSuperAdmin: false }
const keyOf = (userId: string) => ['memberships', userId]

/**
 * A rejected fetch arrives here with status 0, an answer with an error status does not.
 */
const isUnreached = (error: unknown) => ((error as Error).cause as BackendError | undefined)?.status === 0

/**
 * Names only the fields that are filled, as in "Błąd: no answer | Kod: XX000"; with none of them
 * it shows the whole error as JSON.
 */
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

/** Everybody may choose an active organisation, the operator's staff any. */
const selectable = ({ organizations, isSuperAdmin }: Memberships) =>
  organizations.filter(({ status }) => isSuperAdmin || status === 'active')

/**
 * No memberships at all and memberships without a selectable organisation are different cases: the
 * first may get a new organisation and leaves no copy on the device, the second is told by a
 * notice and kept.
 */
async function load(userId: string): Promise<Memberships> {
  const memberships = await loadMemberships(userId)
  if (!memberships) {
    // partners belong to none, and need none
    if (!window.location.pathname.startsWith('/partner/')) await recreateOrganization(userId)
    return nowhere
  }
  if (selectable(memberships).length === 0)
    notify.error(translate('organization.allInactive'), { duration: 8000, id: 'no-organization' })
  return keepKnown(keyOf(userId), memberships)
}

/** Knows where the signed-in user belongs, and in which of these organisations the screens work. */
export function OrganizationProvider({ children }: { children: ReactNode }) {
  const auth = useSignedIn()
  const userId = auth.user?.id
  const queryClient = useQueryClient()

  // Lets an answer that comes late find out whether the user it was asked for is still the present
  // one.
  const present = useRef(userId)
  useLayoutEffect(() => {
    // nobody sees what was read for the one before
    if (present.current) queryClient.clear()
    present.current = userId
  }, [userId, queryClient])
  // While the session is loading there is no user id either; without the first condition each such
  // start would drop the copy on the device.
  const isSignedOut = !auth.loading && !userId
  useEffect(() => {
    if (isSignedOut) forgetLastKnown()
  }, [isSignedOut])

  const [loaded, setLoaded] = useState<Loaded | null>(null)
  const [hasFailed, setHasFailed] = useState(false)
  const known = useMemo(() => (userId ? lastKnown<Memberships>(keyOf(userId)) : undefined), [userId])
  const memberships = loaded && loaded.userId === userId ? loaded : known
  const { roles, isSuperAdmin } = memberships ?? nowhere
  const organizations = useMemo(() => selectable(memberships ?? nowhere), [memberships])
  const isShutOut = Boolean(memberships?.isMember) && organizations.length === 0

  const refreshOrganizations = useCallback(async () => {
    if (!userId) return
    const isPresent = () => present.current === userId
    await load(userId).then(
      (next) => {
        if (!isPresent()) return
        // replaceEqualDeep gives back `known` itself when the answer equals it, so a changed
        // reference means news. Without a copy it is always news.
        const isNews = replaceEqualDeep(known, next) !== known
        // an answer that says what is known draws nothing anew
        setLoaded((before) => (before || isNews ? replaceEqualDeep(before, { ...next, userId }) : before))
        // Without news `loaded` may stay null, and then the effect on `isLoaded` below does not
        // run; so the link is forgotten here.
        if (!isNews) forgetCompanyOfLink()
        setHasFailed(false)
      },
      (error: unknown) => {
        console.error('[useOrganization.fetchOrganization]', error)
        if (!isPresent()) return
        // without a network the application goes on from what it knows, and says so by itself
        if (!known || !isUnreached(error)) showFailure(error)
        // Keeps what was loaded for this user before. Otherwise it sets the copy or an empty
        // result, so that `loading` ends after a failure, too.
        setLoaded((before) => (before?.userId === userId ? before : { ...(known ?? nowhere), userId }))
        setHasFailed(true)
      },
    )
  }, [userId, known])
  useEffect(() => void refreshOrganizations(), [refreshOrganizations])
  useEffect(() => {
    if (!hasFailed) return
    const retry = () => void refreshOrganizations()
    window.addEventListener('online', retry)
    return () => window.removeEventListener('online', retry)
  }, [hasFailed, refreshOrganizations])

  const [chosen, setChosen] = useState({ by: userId, id: '' })
  // The user's own switch counts alone; before it come the link, then the kept choice. With a link
  // to south and north kept, south wins; if south is not selectable, north does. When nothing
  // matches, the first organisation is taken, or null if there is none.
  const currentOrganization = useMemo(() => {
    const choices =
      chosen.by === userId && chosen.id ? [chosen.id] : userId ? [companyOfLink(), readChoice(userId)] : []
    const find = (choice: string | null) => organizations.find(({ id }) => id === choice)
    return choices.map(find).find(Boolean) ?? organizations[0] ?? null
  }, [organizations, chosen, userId])
  const currentId = currentOrganization?.id
  // before the screens ask for anything
  useLayoutEffect(() => tellPlace(currentId ?? null), [currentId])
  // Also keeps an organisation that came from a link or was merely the first, so it is still found
  // once the link is forgotten. This effect has to stay above the one that forgets it.
  useEffect(() => {
    if (!userId || !currentId) return
    keepChoice(userId, currentId)
    void syncProfile(currentId)
  }, [userId, currentId])
  // from here on it is the user's own choice; what the device knew may have lacked a new company
  const isLoaded = loaded !== null && loaded.userId === userId
  useEffect(() => {
    if (isLoaded) forgetCompanyOfLink()
  }, [isLoaded])

  const userRole = (currentId && roles[currentId]) || null
  const isAdministrator = isSuperAdmin || userRole === 'admin'
  const { records, refetch } = usePermissionRecords(userId, currentId)
  // A copy on the device ends the loading at once, before the backend has answered.
  const loading = auth.loading || (userId !== undefined && !memberships)

  const switchOrganization = useCallback(
    async (organizationId: string) => {
      const next = organizations.find(({ id }) => id === organizationId)
      if (!userId || !next) return
      // the screens first ask for the new organisation; then nothing of the old one is left
      flushSync(() => setChosen({ by: userId, id: next.id }))
      // After flushSync no screen watches the old organisation's queries, so they are inactive and
      // go. Without it they would still be active here and stay.
      queryClient.removeQueries({ type: 'inactive' })
      // Queries whose keys do not name the organisation are asked again; those just begun for the
      // new one go on instead of starting twice.
      void queryClient.invalidateQueries({}, { cancelRefetch: false })
      notify.success(translate('organization.switchedTo').replace('{name}', next.name))
      // If the roles cannot be read, the switch stands and the roles loaded earlier stay.
      const newRoles = await readRoles(userId).catch(() => null)
      if (newRoles) setLoaded((before) => ({ ...(before ?? known ?? nowhere), userId, roles: newRoles }))
    },
    [userId, organizations, known, queryClient],
  )

  const value = useMemo<OrganizationContextValue>(
    () => ({
      currentOrganization,
      organizations,
      isShutOut,
      userRole,
      isSuperAdmin,
      isAdministrator,
      loading,
      refreshOrganizations,
      refreshUserPermissions: async () => {
        await refetch()
      },
      switchOrganization,
      // The place is handed over as a function, so it is not read when the context value is built.
      hasModuleAccess: (module) =>
        mayOpenModule({ isAdministrator, records, place: () => readVerifiedPlace(userId) }, module),
    }),
    [
      currentOrganization,
      organizations,
      isShutOut,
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
