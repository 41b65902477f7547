import { useEffect, useEffectEvent, useState } from 'react'
import { Navigate, useLocation, useNavigate } from 'react-router'
import { isNativeShell } from './shell'

const KEY = 'native_last_pathname'
const LONGEST_MS = 60 * 60_000
const STARTS = ['/', '/dashboard']
const NEVER_KEPT = ['/', '/auth', '/login', '/reset-password', '/loyalty/auth-callback']

/** The route of an hour's last page, or null. */
function readLastRoute(): string | null {
  const { path, ts } = (JSON.parse(sessionStorage.getItem(KEY) ?? '{}') ?? {}) as { path?: string; ts?: number }
  if (!path || !ts) return null
  if (Date.now() - ts > LONGEST_MS) {
    sessionStorage.removeItem(KEY)
    return null
  }
  return NEVER_KEPT.includes(path.split('?')[0]!) ? null : path
}

function keep(path: string): void {
  try {
    sessionStorage.setItem(KEY, JSON.stringify({ path, ts: Date.now() }))
  } catch {
    // the application then starts where it always does
  }
}

function LastRoute() {
  const { pathname, search } = useLocation()
  const navigate = useNavigate()

  const restore = useEffectEvent(() => {
    try {
      const path = STARTS.includes(pathname) ? readLastRoute() : null
      if (!path) return
      console.log('[NativeRoutePersistence] restoring path after activity recreate:', path)
      void navigate(path, { replace: true })
    } catch (error) {
      console.error('[NativeRoutePersistence] restore failed:', error)
    }
  })
  // before the effect below writes over what it reads
  useEffect(() => restore(), [])
  useEffect(() => {
    if (!NEVER_KEPT.includes(pathname)) keep(pathname + search)
  }, [pathname, search])
  return null
}

/** Where the application starts that has no page of its own for it: where the user was, else where people sign in. */
export function StartPage() {
  const [path] = useState(() => {
    try {
      return isNativeShell() ? readLastRoute() : null
    } catch {
      return null
    }
  })
  return <Navigate to={path ?? '/auth'} replace />
}

/** Brings the user back to where he was when Android has ended the page behind his back. */
export const NativeRoutePersistence = () => isNativeShell() && <LastRoute />
