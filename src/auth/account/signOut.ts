import { backendClient, clearStoredAuthTokens } from '@/core/client/backendClient'
import { translate } from '@/core/texts'
import { notify } from '@/core/ui'
import { hasWaiting } from '@/core/waitingSales'
import type { SessionKeeper } from '../session/sessionKeeper'

/** What this browser knows of the session; the device's own token stays. */
const LOCAL_KEYS = [
  '2fa_verified',
  '2fa_verified_user_id',
  '2fa_verified_expires_at',
  'session_last_activity_timestamp',
  'offline_session_backup',
  'offline_last_online_timestamp',
]
const TAB_KEYS = [
  'gps_verification_passed',
  'gps_verification_user_id',
  'gps_location_status',
  'device_verification_status',
  'device_code_expires_at',
]

function forgetSession(): void {
  for (const key of LOCAL_KEYS) localStorage.removeItem(key)
  for (const key of TAB_KEYS) sessionStorage.removeItem(key)
}

/** The backend asks this device for every step again. Nobody waits long for it to hear that. */
async function endVerification(): Promise<void> {
  const token = localStorage.getItem('device_token')
  const calls = token
    ? [
        backendClient.call('invalidate_verified_session', { p_device_token: token }),
        backendClient.call('delete_device_session', { p_device_token: token }),
      ]
    : [backendClient.call('invalidate_verified_session', {})]
  try {
    await Promise.race([Promise.all(calls), new Promise((resolve) => setTimeout(resolve, 5000))])
  } catch (error) {
    console.error('[Auth] Failed to invalidate backend sessions:', error)
  }
}

/** Ends the session here and on the backend, and opens the sign-in page anew with nothing left in memory. */
export async function signOut(keeper: Pick<SessionKeeper, 'expectSignOut'>): Promise<void> {
  try {
    keeper.expectSignOut(true)
    sessionStorage.setItem('signout_in_progress', 'true')
    forgetSession()
    await endVerification()
    clearStoredAuthTokens()
    const { error } = await backendClient.auth.signOut()
    if (error) throw error
    if (hasWaiting()) notify.warning(translate('waitingSales.text'))
    else notify.success('Wylogowano pomyślnie')
  } catch {
    keeper.expectSignOut(false)
    forgetSession()
    clearStoredAuthTokens()
    notify.error('Nie udało się wylogować')
  }
  sessionStorage.removeItem('signout_in_progress')
  window.location.assign('/auth')
}
