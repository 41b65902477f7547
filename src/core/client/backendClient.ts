import { createClient } from './client'
import { isOfBackend } from './heard'
import { BACKEND_PUBLISHABLE_KEY, BACKEND_URL, PRODUCT_WEB_DOMAIN } from './productSettings'
import { backendLabel, SESSION_KEY_PREFIX } from './sessionStore'

export { BACKEND_PUBLISHABLE_KEY, BACKEND_URL }

/** Sessions stand in the browser's storage under this prefix and the first part of the backend's host. */
export const BACKEND_SESSION_KEY_PREFIX = SESSION_KEY_PREFIX
export const BACKEND_PROJECT_REF = backendLabel(BACKEND_URL)
/** What addresses and stored names of the backend's own service carry. */
export const BACKEND_VENDOR_NAME = 'kelmora-backend'

const AUTH_PAGE_PATHS = ['/auth', '/2fa-verification', '/login-verification', '/reset-password']
const AUTH_CALLBACK_PARAMS = [
  'access_token',
  'refresh_token',
  'expires_at',
  'expires_in',
  'token_type',
  'type',
  'provider_token',
  'provider_refresh_token',
]
const AUTH_SERVICE_PATHS = ['/token', '/logout', '/signup', '/recover']
const STALE_MARGIN_MS = 30_000
const SECOND_REFRESH_DELAY_MS = 3000
/** Tokens on this page are for the loyalty application, which takes them over as they are. */
const LOYALTY_AUTH_CALLBACK_PATH = '/loyalty/auth-callback'

const platformFetch: typeof fetch = (input, init) => globalThis.fetch(input, init)

export const isOnAuthPage = () => AUTH_PAGE_PATHS.some((path) => window.location.pathname.startsWith(path))

// ── Parameters of a sign-in in the page's address ────────────────────────────────────────────────────────────

function decodeJwtPayload(token: string): { exp?: unknown } | null {
  try {
    const payload = token.split('.')[1]!.replaceAll('-', '+').replaceAll('_', '/')
    return JSON.parse(atob(payload.padEnd(Math.ceil(payload.length / 4) * 4, '='))) as { exp?: unknown }
  } catch {
    return null
  }
}

/** When the token in the address lapses, in milliseconds; null when there is none or it does not say. */
function getCallbackTokenExpiry({ hash, search }: Location): number | null {
  const fromHash = new URLSearchParams(hash.slice(1))
  const fromQuery = new URLSearchParams(search)
  const told = Number(fromHash.get('expires_at') ?? fromQuery.get('expires_at'))
  if (told > 0) return told > 1e12 ? told : told * 1000
  const token = fromHash.get('access_token') ?? fromQuery.get('access_token')
  const expiry = Number((token && decodeJwtPayload(token)?.exp) ?? NaN)
  return Number.isFinite(expiry) ? expiry * 1000 : null
}

/** A lapsed sign-in in the address would only be refused; the client must not see it. */
export function removeStaleAuthCallbackParams(): void {
  if (typeof window === 'undefined') return
  const expiry = getCallbackTokenExpiry(window.location)
  if (!expiry || expiry > Date.now() + STALE_MARGIN_MS) return
  console.warn('[Auth] Removing stale callback parameters before the client starts')
  const query = new URLSearchParams(window.location.search)
  for (const name of AUTH_CALLBACK_PARAMS) query.delete(name)
  const rest = query.toString()
  window.history.replaceState(window.history.state, '', window.location.pathname + (rest && `?${rest}`))
}

// ── Every request of the client ──────────────────────────────────────────────────────────────────────────────

/** A lacking right is an answer for the screen; anything else with 401 or 403 is about the session. */
export async function isPermissionErrorResponse(response: Response): Promise<boolean> {
  if (!response.headers.get('content-type')?.includes('application/json')) return false
  try {
    const { code, message } = (await response.clone().json()) as { code?: unknown; message?: unknown }
    const text = typeof message === 'string' ? message.toLowerCase() : ''
    return code === '42501' || text.includes('permission denied') || text.includes('insufficient privilege')
  } catch {
    return false
  }
}

const isBackendAddress = (address: string) =>
  address.startsWith(BACKEND_URL) ||
  address.includes(BACKEND_VENDOR_NAME) ||
  (PRODUCT_WEB_DOMAIN !== '' && address.includes(PRODUCT_WEB_DOMAIN))

const isSigningOut = () => sessionStorage.getItem('signout_in_progress') === 'true'

/** The same request with the token that the session has now. */
async function withPresentToken(input: RequestInfo | URL, init?: RequestInit): Promise<RequestInit | undefined> {
  const headers = new Headers(init?.headers ?? (input instanceof Request ? input.headers : undefined))
  const token = headers.has('authorization') ? await backendClient.auth.accessToken() : null
  if (!token) return init
  headers.set('authorization', `Bearer ${token}`)
  return { ...init, headers }
}

/** Fetches; when the session turns out to have lapsed, renews it and asks once more, or signs the user out. */
export const authFetch: typeof fetch = async (input, init) => {
  const response = await platformFetch(input, init)
  const address = input instanceof Request ? input.url : String(input)
  if (!isBackendAddress(address) || (response.status !== 401 && response.status !== 403)) return response
  if (!(await isOfBackend(response, address))) return response
  if (await isPermissionErrorResponse(response)) {
    console.warn('[Auth] Skipping auto-signout for permission error response')
    return response
  }
  if (
    isOnAuthPage() ||
    !navigator.onLine ||
    isSigningOut() ||
    AUTH_SERVICE_PATHS.some((path) => address.includes(path))
  )
    return response
  // a guest has no session that could have lapsed
  if (!(await backendClient.auth.getSession()).data) return response
  console.warn(`[Auth] Got ${response.status} from ${address.slice(0, 80)}... — attempting refresh`)
  const outcome = await renewOnce()
  if (outcome === 'renewed') {
    console.log('[Auth] Session refreshed — retrying request')
    return platformFetch(input, await withPresentToken(input, init))
  }
  // while the backend starts anew or the network is gone, nobody knows that the session has ended
  if (outcome === 'refused') await signOutExpiredSession()
  return response
}

// ── The session ──────────────────────────────────────────────────────────────────────────────────────────────

type Renewal = 'renewed' | 'refused' | 'unanswered'

async function renew(): Promise<Renewal> {
  const { error } = await backendClient.auth.refreshSession()
  return !error ? 'renewed' : error.status === 401 ? 'refused' : 'unanswered'
}

async function renewWithSecondAttempt(): Promise<Renewal> {
  if ((await renew()) === 'renewed') return 'renewed'
  await new Promise((resolve) => setTimeout(resolve, SECOND_REFRESH_DELAY_MS))
  return renew()
}

let renewing: Promise<Renewal> | null = null

/** Renews the session; whoever asks meanwhile gets the same outcome. */
const renewOnce = () =>
  (renewing ??= renewWithSecondAttempt()
    .catch((): Renewal => 'unanswered')
    .finally(() => (renewing = null)))

function removeStoredKeys(isMeant: (key: string) => boolean, log?: (key: string) => void): void {
  const keys = Array.from({ length: localStorage.length }, (_, index) => localStorage.key(index)!)
  for (const key of keys.filter(isMeant)) {
    log?.(key)
    localStorage.removeItem(key)
  }
}

const isSessionKey = (key: string) => key.startsWith(BACKEND_SESSION_KEY_PREFIX) || key.includes(BACKEND_VENDOR_NAME)

export const clearStoredAuthTokens = () =>
  removeStoredKeys(
    (key) => isSessionKey(key) || key.includes('auth-token'),
    (key) => console.log('[Auth] Clearing stale auth token:', key),
  )

/** Ends a session that cannot be renewed and leads to the sign-in page. */
export async function signOutExpiredSession(): Promise<void> {
  if (isOnAuthPage() || isSigningOut()) return
  console.warn('[Auth] Session expired — signing out')
  try {
    sessionStorage.setItem('signout_in_progress', 'true')
    await backendClient.auth.signOut()
  } catch {
    // the browser forgets the session all the same
  }
  removeStoredKeys(isSessionKey)
  for (const key of ['2fa_verified', '2fa_verified_user_id', '2fa_verified_expires_at']) localStorage.removeItem(key)
  sessionStorage.removeItem('signout_in_progress')
  window.location.assign('/auth?expired=1')
}

removeStaleAuthCallbackParams()

/** The one way to the backend: tables, procedures, server functions, files, channels and who is signed in. */
export const backendClient = createClient({
  url: BACKEND_URL,
  key: BACKEND_PUBLISHABLE_KEY,
  fetch: authFetch,
  takesSessionFromAddress: typeof window !== 'undefined' && window.location.pathname !== LOYALTY_AUTH_CALLBACK_PATH,
  asksBeforeChange: true,
})

/**
 * The native shell says "resume" when the application comes back to the foreground, and a browser when it wakes a frozen
 * page. The session may have lapsed in between.
 */
async function refreshOnResume(): Promise<void> {
  if (isOnAuthPage()) return
  const { error } = await backendClient.auth.refreshSession()
  if (error && error.code !== 'session_missing' && navigator.onLine)
    console.warn('[Auth] App resume: refresh failed, will retry on next request')
}
if (typeof document !== 'undefined') document.addEventListener('resume', () => void refreshOnResume())
