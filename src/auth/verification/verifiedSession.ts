import { backendClient } from '@/core/client/backendClient'
import type { Row } from '@/core/client/tables'

type VerifiedSession = Row<'verified_sessions'>
type LocationStatus = VerifiedSession['gps_status']
type DeviceStatus = 'trusted_device' | 'code_verified' | 'not_required'

/**
 * What this tab remembers of the verification of its device, for the guard and the permission checks. The backend keeps
 * the verification itself.
 */
const keys = {
  passed: 'gps_verification_passed',
  user: 'gps_verification_user_id',
  location: 'gps_location_status',
  device: 'device_verification_status',
  codeEnds: 'device_code_expires_at',
}

export function rememberVerification(
  userId: string,
  { location, device, codeEnds }: { location: LocationStatus; device: DeviceStatus; codeEnds?: number },
): void {
  sessionStorage.setItem(keys.passed, 'true')
  sessionStorage.setItem(keys.user, userId)
  sessionStorage.setItem(keys.location, location)
  sessionStorage.setItem(keys.device, device)
  // the end of an earlier code says nothing about this verification
  if (codeEnds === undefined) sessionStorage.removeItem(keys.codeEnds)
  else sessionStorage.setItem(keys.codeEnds, String(codeEnds))
}

/** The verification is over; at which place it was made still counts until there is a new one. */
export function endVerification(): void {
  for (const key of [keys.passed, keys.device, keys.codeEnds]) sessionStorage.removeItem(key)
}

const isOwn = (userId: string) => sessionStorage.getItem(keys.user) === userId

export const isVerifiedHere = (userId: string) => isOwn(userId) && sessionStorage.getItem(keys.passed) === 'true'

export function hasCodeEnded(userId: string): boolean {
  const ends = Number.parseInt(sessionStorage.getItem(keys.codeEnds) ?? '', 10)
  return isOwn(userId) && sessionStorage.getItem(keys.device) === 'code_verified' && Date.now() > ends
}

const deviceStatusOf: Record<VerifiedSession['verification_type'], DeviceStatus> = {
  trusted_device: 'trusted_device',
  gps_and_device: 'code_verified',
  device_code: 'code_verified',
  gps: 'not_required',
}

/**
 * Takes over a verification that the backend still holds for this user and device, and says of which kind it is. One with
 * limited access does not count: the user may be at the branch by now.
 */
export async function restoreVerification(
  userId: string,
  deviceToken: string,
): Promise<VerifiedSession['verification_type'] | 'outside_location' | null> {
  const [held, present] = await Promise.all([
    backendClient
      .from('verified_sessions')
      .select(['verification_type', 'gps_status'])
      .eq('user_id', userId)
      .eq('device_token', deviceToken)
      // by the backend's clock: that of the device may be wrong by hours
      .gt('expires_at', 'now')
      .order('created_at', 'desc')
      .limit(1)
      .maybeSingle(),
    // whether it also holds for this sign-in
    backendClient.call('get_verified_session', {}),
  ])
  const error = held.error ?? present.error
  if (error) throw error
  if (!held.data || present.data?.[0]?.is_expired) return null
  const { verification_type: kind, gps_status: location } = held.data
  if (location === 'outside_location') return location
  rememberVerification(userId, { location, device: deviceStatusOf[kind] })
  return kind
}
