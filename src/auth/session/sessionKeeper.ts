import {
  BACKEND_PROJECT_REF,
  BACKEND_SESSION_KEY_PREFIX,
  backendClient,
  clearStoredAuthTokens,
} from '@/core/client/backendClient'
import type { Session } from '@/core/client/session'
import type { AuthEvent } from '@/core/client/auth'
import { setMonitoringUser } from '@/core/monitoring'
import { reachesBackend } from '@/core/network'
import { translate } from '@/core/texts'
import { notify } from '@/core/ui'
import { isGuestScreen } from '@/core/updates'
import { noteRecovery } from '../passwords/recovery'
import { hasTwoFactorLapsed, writeTwoFactorFlag } from '../verification/code/twoFactorFlag'
import { hearDeepLinks } from './deepLinks'
import { noteDestination } from './destination'
import { ACTIVITY_EVENTS, createIdleWatch, forgetActivity, IDLE_TIMEOUT_MS, idleTime, isIdleTooLong } from './idleWatch'
import { isSharedTill, noteTillLeft } from './leftTill'
import { isKnownSignIn, keepForOffline, offlineSession } from './offlineSession'
import { forgetLoggedSignIns, logSignIn } from './signInLog'

interface SessionState {
  session: Session | null
  /** until the stored session was read */
  loading: boolean
}

/** A touch comes as several events, and each would read and write what all tabs share. */
const NOTED_FOR_MS = 5000

const WARNING_ID = 'session-warning'
const SIGNING_OUT_KEY = 'signout_in_progress'

/** Sessions of other backends, and of those that the product had before. */
function purgeForeignSessionKeys(): void {
  const own = [`${BACKEND_SESSION_KEY_PREFIX}app-`, BACKEND_SESSION_KEY_PREFIX + BACKEND_PROJECT_REF]
  for (const key of Object.keys(localStorage))
    if (key.startsWith(BACKEND_SESSION_KEY_PREFIX) && !own.some((start) => key.startsWith(start)))
      localStorage.removeItem(key)
}

/** Partners sign in and out on pages of their own and stay there. */
const isInPartnerArea = () => window.location.pathname.startsWith('/partner/')

/** A second screen at the till shares its browser, and goes on whoever comes or leaves there. */
const isInGuestsSight = () => isGuestScreen(window.location.pathname)

/**
 * Follows what happens to the session, in this tab or another one: signs out whoever has left the screen, lets work go on
 * without a network, and leads to the page that the user has to see next.
 */
export function createSessionKeeper() {
  let goTo: (path: string) => unknown = () => {}
  let state: SessionState = { session: null, loading: true }
  let isUserSigningOut = false
  let isWarned = false
  let noted = -Infinity
  const listeners = new Set<() => void>()

  const take = (session: Session | null) => {
    if (!session && !isUserSigningOut) noteDestination(state.session?.user.id)
    if (session?.confirmed_here) writeTwoFactorFlag(session.user.id)
    state = { session, loading: false }
    for (const listener of listeners) listener()
  }

  const leaveExpired = () => {
    if (isInGuestsSight()) return
    notify.warning(translate('components.authHook.sessionExpired'), { id: 'session-expired', duration: 10_000 })
    if (!isInPartnerArea()) goTo('/auth')
  }

  // ── Nobody at the screen ────────────────────────────────────────────────────────────────────────────────────

  const idle = createIdleWatch({
    warn() {
      if (isInGuestsSight() || isSharedTill(state.session)) return
      isWarned = true
      notify.warning(translate('components.authHook.sessionWarning'), { id: WARNING_ID, duration: 60_000 })
    },
    expire: () => void idleSignOut(),
  })

  function restartIdleTimer(): void {
    idle.restart()
    if (isWarned) notify.dismiss(WARNING_ID)
    isWarned = false
  }

  let isAsking = false

  /** Waits for the server: without it nobody could come back. Whoever works meanwhile is not left without his account. */
  async function idleSignOut(isSomebodyThere = false): Promise<void> {
    if (isAsking) return
    isAsking = true
    const isReached = await reachesBackend().finally(() => (isAsking = false))
    if (!state.session) return
    if (!isReached) {
      console.log('[Auth] Skipping session timeout - offline mode')
      if (isSomebodyThere) restartIdleTimer()
      else idle.postpone()
      return
    }
    if (isSharedTill(state.session)) {
      restartIdleTimer()
      noteTillLeft()
      return
    }
    idle.clear()
    forgetActivity()
    sessionStorage.setItem(SIGNING_OUT_KEY, 'true')
    clearStoredAuthTokens()
    await backendClient.auth.signOut()
    leaveExpired()
  }

  /** The session goes on by itself: after hours without anybody it ends, as the timers stand still in a sleep. */
  function checkIdle(isSomebodyThere = false): void {
    if (!isIdleTooLong()) return restartIdleTimer()
    console.log('[Auth] Session expired during background - logging out')
    void idleSignOut(isSomebodyThere)
  }

  function noteActivity(): void {
    if (!state.session || Math.abs(Date.now() - noted) < NOTED_FOR_MS) return
    noted = Date.now()
    checkIdle(true)
  }

  /** The server answers again: what had to wait for it is due. */
  const checkIdleWhenReached = () => {
    if (state.session && isIdleTooLong()) void idleSignOut()
  }

  const checkIdleOnResume = () => {
    if (document.visibilityState === 'visible' && state.session && idleTime() !== null) checkIdle()
  }

  // ── Events of the session ───────────────────────────────────────────────────────────────────────────────────

  /** The server was not there to renew the session. Work goes on with what is held until it answers. */
  async function goOnWithoutRenewal(): Promise<void> {
    const { data: session } = await backendClient.auth.getSession()
    const held = session ?? offlineSession()
    if (held) {
      console.log('[Auth] Offline mode - using cached session')
      take(held)
      if (!isInGuestsSight())
        notify.info('Tryb offline - dane zostaną zsynchronizowane po przywróceniu połączenia', { id: 'offline-mode' })
      return
    }
    console.log('[Auth] No session is held - logging out')
    idle.clear()
    sessionStorage.setItem(SIGNING_OUT_KEY, 'true')
    clearStoredAuthTokens()
    // the sign-in page leads whoever is signed in back into the application
    take(null)
    leaveExpired()
  }

  function afterSignOut(): void {
    idle.clear()
    sessionStorage.removeItem(SIGNING_OUT_KEY)
    clearStoredAuthTokens()
    const isExpected = isUserSigningOut
    isUserSigningOut = false
    if (isExpected) goTo('/auth')
    else if (!isInPartnerArea()) leaveExpired()
  }

  async function askForVerification(userId: string): Promise<void> {
    const { data, error } = await backendClient
      .from('profiles')
      .select(['require_nfc_for_login', 'require_device_code_for_login'])
      .eq('id', userId)
      .single()
    if (error) console.error('Error checking login verification requirements:', error)
    else if (data.require_nfc_for_login || data.require_device_code_for_login) goTo('/login-verification')
  }

  function startRecovery(session: Session | null): void {
    noteRecovery()
    const { pathname, search, hash } = window.location
    console.groupCollapsed('[AuthProvider] PASSWORD_RECOVERY')
    console.log({ path: pathname, hasQuery: search !== '', hasHash: hash !== '', userId: session?.user.id ?? null })
    console.groupEnd()
    take(session)
    if (session) restartIdleTimer()
    goTo('/reset-password')
  }

  function handle(event: AuthEvent, session: Session | null): void {
    if (session) setMonitoringUser({ id: session.user.id, email: session.user.email })
    else if (event === 'SIGNED_OUT') setMonitoringUser(null)
    if (event === 'SIGNED_IN' && session) logSignIn(session.user.id)
    if (event === 'SIGNED_OUT') forgetLoggedSignIns()
    if (event === 'PASSWORD_RECOVERY') return startRecovery(session)
    if (event === 'TOKEN_REFRESHED' && !session) return void goOnWithoutRenewal()
    if (session) keepForOffline(session)
    take(session)
    if (event === 'SIGNED_OUT') afterSignOut()
    if (event === 'TOKEN_REFRESHED') checkIdle()
    if (event !== 'SIGNED_IN' || !session) return
    restartIdleTimer()
    // requests wait until the client has told everybody of the session
    if (window.location.pathname === '/dashboard') setTimeout(() => void askForVerification(session.user.id))
  }

  // ── Life of the page ────────────────────────────────────────────────────────────────────────────────────────

  async function checkAtStart(): Promise<void> {
    const { data: session } = await backendClient.auth.getSession()
    const isLeft = session && isKnownSignIn(session) && isIdleTooLong()
    if (isLeft && isSharedTill(session)) noteTillLeft()
    else if (isLeft && !(await reachesBackend())) {
      take(session)
      return idle.postpone()
    } else if (isLeft) {
      const [elapsed, limit] = [idleTime()!, IDLE_TIMEOUT_MS].map((time) => Math.floor(time / 3_600_000))
      console.log(`[Auth] Session expired during app closure - logging out (elapsed: ${elapsed}h, limit: ${limit}h)`)
      forgetActivity()
      sessionStorage.setItem(SIGNING_OUT_KEY, 'true')
      await backendClient.auth.signOut()
      sessionStorage.removeItem(SIGNING_OUT_KEY)
      return take(null)
    }
    // the screens ask for another code, unless the server is known to be away
    if (session && hasTwoFactorLapsed()) await reachesBackend()
    take(session)
    if (session) restartIdleTimer()
  }

  return {
    state: () => state,
    subscribe: (listener: () => void) => {
      listeners.add(listener)
      return () => void listeners.delete(listener)
    },
    goTo: (path: string) => goTo(path),
    /** Tells how to reach another page, each time that changes. */
    navigateBy(navigate: typeof goTo): void {
      goTo = navigate
    },

    /** Runs until it is told to stop. */
    start(): () => void {
      const stopLinks = hearDeepLinks((path) => goTo(path))
      purgeForeignSessionKeys()
      const stop = backendClient.auth.onChange(handle)
      backendClient.auth.askBeforeChange(async (...accounts) => {
        // its dialog is loaded when somebody has to be asked
        const { mayChangeAccount } = await import('../account/accountChange')
        return mayChangeAccount(...accounts)
      })
      // capture: what scrolls is a part of the page, and its event does not rise to the document
      const options = { passive: true, capture: true }
      for (const event of ACTIVITY_EVENTS) document.addEventListener(event, noteActivity, options)
      for (const event of ['visibilitychange', 'resume']) document.addEventListener(event, checkIdleOnResume)
      const { whenReached } = backendClient.connection
      whenReached.add(checkIdleWhenReached)
      checkAtStart().catch(() => take(state.session))
      return () => {
        stopLinks()
        stop()
        whenReached.delete(checkIdleWhenReached)
        idle.clear()
        for (const event of ACTIVITY_EVENTS) document.removeEventListener(event, noteActivity, options)
        for (const event of ['visibilitychange', 'resume']) document.removeEventListener(event, checkIdleOnResume)
      }
    },

    extendSession: () => {
      noteActivity()
      notify.dismiss(WARNING_ID)
    },

    /** The user leaves by himself: the event that follows is no surprise to him. */
    expectSignOut(isExpected: boolean): void {
      if (isExpected) idle.clear()
      isUserSigningOut = isExpected
    },
  }
}

export type SessionKeeper = ReturnType<typeof createSessionKeeper>
