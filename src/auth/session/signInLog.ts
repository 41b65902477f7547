import { backendClient } from '@/core/client/backendClient'
import { getPlatformInfo } from '../platformInfo'

/** Set while this tab has logged the sign-in of the user whose id follows. */
const LOGGED_KEY = 'auth_login_logged:'

async function insertSignIn(userId: string): Promise<void> {
  const { platform, appVersion, buildNumber, userAgent } = await getPlatformInfo()
  const { error } = await backendClient.from('auth_logins').insert({
    user_id: userId,
    platform,
    app_version: appVersion,
    build_number: buildNumber,
    user_agent: userAgent,
  })
  if (error) console.warn('[Auth] auth_logins insert failed:', error)
}

/** Logs a sign-in, once for each tab. */
export function logSignIn(userId: string): void {
  if (sessionStorage.getItem(LOGGED_KEY + userId)) return
  sessionStorage.setItem(LOGGED_KEY + userId, '1')
  // requests wait until the client has told everybody of the session
  setTimeout(() => void insertSignIn(userId))
}

export function forgetLoggedSignIns(): void {
  for (const key of Object.keys(sessionStorage)) if (key.startsWith(LOGGED_KEY)) sessionStorage.removeItem(key)
}
