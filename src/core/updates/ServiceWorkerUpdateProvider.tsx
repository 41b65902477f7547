import { createContext, type ReactNode, use, useEffect, useMemo, useReducer, useSyncExternalStore } from 'react'
import { APP_BUILD_ID } from '../build'
import { isNativeShell } from '../native/shell'
import { reachesBackend } from '../network'
import { isGuestPage } from './guestPages'
import { PRECACHE_NAME_MARKER } from './precache'
import {
  findNewerRelease,
  isReleaseReplaced,
  onReleaseReplaced,
  reloadIntoNewerRelease,
  startServiceWorker,
} from './release'

const CHECK_PERIOD_MS = 5 * 60_000
const SUPPRESSION_MS = 5 * 60_000
const RELOAD_DELAY_MS = 4000
const APPLIED_KEY = 'sw-update-applied'

interface ServiceWorkerUpdate {
  needsUpdate: boolean
  /** Whether a newer version of the application is ready. */
  checkForUpdate: () => Promise<boolean>
  /**
   * Changes to the newer version; the page reloads within four seconds. Gives false, and the page stays, while the server does
   * not answer: nobody could go on working in a new one.
   */
  applyUpdate: () => Promise<boolean>
}

const Context = createContext<ServiceWorkerUpdate>({
  needsUpdate: false,
  checkForUpdate: () => Promise.resolve(false),
  applyUpdate: () => Promise.resolve(false),
})

export const useServiceWorkerUpdate = () => use(Context)

/** A page that came back as the build that it was does not ask again and again. */
function isUpdateSuppressed(): boolean {
  try {
    const applied = JSON.parse(sessionStorage.getItem(APPLIED_KEY)!) as { version: string; ts: number } | null
    return applied !== null && applied.version === APP_BUILD_ID && Date.now() - applied.ts < SUPPRESSION_MS
  } catch {
    return false
  }
}

async function deleteCaches(isMeant: (name: string) => boolean): Promise<void> {
  try {
    await Promise.all((await caches.keys()).filter(isMeant).map((name) => caches.delete(name)))
  } catch {
    // a page that was not served safely has none
  }
}

const checkForUpdate = async () => !isUpdateSuppressed() && (await findNewerRelease())

async function applyUpdate(): Promise<boolean> {
  if (!(await reachesBackend())) return false
  try {
    sessionStorage.setItem(APPLIED_KEY, JSON.stringify({ version: APP_BUILD_ID, ts: Date.now() }))
  } catch {
    // the page may then ask once more
  }
  void deleteCaches((name) => !name.includes(PRECACHE_NAME_MARKER)).then(reloadIntoNewerRelease)
  setTimeout(() => window.location.reload(), RELOAD_DELAY_MS)
  return true
}

function WebUpdates({ children }: { children: ReactNode }) {
  const isReplaced = useSyncExternalStore(onReleaseReplaced, isReleaseReplaced)
  const [, drawAnew] = useReducer((checks: number) => checks + 1, 0)

  useEffect(() => {
    if (isGuestPage(window.location.pathname)) return
    void startServiceWorker()
    const check = () => void checkForUpdate().then(drawAnew)
    const checkWhenSeen = () => document.visibilityState === 'visible' && check()
    const timer = setInterval(check, CHECK_PERIOD_MS)
    document.addEventListener('visibilitychange', checkWhenSeen)
    window.addEventListener('online', check)
    return () => {
      clearInterval(timer)
      document.removeEventListener('visibilitychange', checkWhenSeen)
      window.removeEventListener('online', check)
    }
  }, [])

  const needsUpdate = isReplaced && !isUpdateSuppressed()
  const value = useMemo(() => ({ needsUpdate, checkForUpdate, applyUpdate }), [needsUpdate])
  return <Context value={value}>{children}</Context>
}

/** The shell brings the application's files itself; what a worker kept would only stand in their way. */
function ShellUpdates({ children }: { children: ReactNode }) {
  useEffect(() => {
    void deleteCaches(() => true)
    void navigator.serviceWorker
      ?.getRegistrations()
      .then((all) => Promise.all(all.map((registration) => registration.unregister())))
      .catch(() => undefined)
  }, [])
  return children
}

/** Keeps the web application up to date and able to start without a network. */
export const ServiceWorkerUpdateProvider = ({ children }: { children: ReactNode }) =>
  isNativeShell() ? <ShellUpdates>{children}</ShellUpdates> : <WebUpdates>{children}</WebUpdates>
