/*
 * Reads the position once on mounting and again on each retry, and asks the backend whether it
 * lies at a branch. locate turns the answers into one of three outcomes, with pass recording the
 * session on the way, and verify maps each outcome to a callback or to the refusal screen. Errors
 * thrown anywhere below end in verify as a refusal too.
 */
import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { backendClient } from '@/core/client/backendClient'
import type { Insert } from '@/core/client/tables'
import { notify } from '@/core/ui'
import { useDeviceSession } from '../device/useDeviceSession'
import { useGeolocation } from '../device/useGeolocation'
import { rememberVerification } from '../verifiedSession'
import { countModulesOutside, logLoginAttempt, type Verification } from './verification'

/** Lets in whoever is at a branch, where nobody could find out what the device owes. */
export function useLocationVerification(
  { userId, organizationId, onVerificationSuccess, onVerificationFailed }: Verification,
  /** the user is at a branch and still has to type its code */
  onCodeOwed: () => void,
) {
  const { deviceToken } = useDeviceSession()
  const { getCurrentPosition, error: locationError } = useGeolocation()
  const [isRefused, setIsRefused] = useState(false)

  // The fields in told are spread last, so a caller can add to the common ones or override them.
  const log = (told: Partial<Insert<'login_attempts'>> & { success: boolean }) =>
    logLoginAttempt({ user_id: userId, organization_id: organizationId, verification_method: 'location', ...told })

  /** Whether the backend takes the position for enough. It opens nothing to a session that it has not recorded. */
  const pass = async (location: 'in_location' | 'outside_location', branchId: string | null): Promise<boolean> => {
    const { error } = await backendClient.call('create_verified_session', {
      p_verification_type: 'gps',
      p_device_token: deviceToken,
      p_branch_id: branchId,
      p_gps_status: location,
      p_duration_hours: 24,
    })
    // 42501 is PostgreSQL's code for insufficient privilege. It means that the position is not
    // enough, so the caller can try its next option; other errors are thrown and end the attempt.
    if (error?.code === '42501') return false
    if (error) throw error
    // Remembered in the browser only after the backend has recorded the session.
    rememberVerification(userId, { location, device: 'not_required' })
    void log({ success: true, branch_id: branchId })
    return true
  }

  // Tries full access at a branch first, then limited access outside it. Someone at a branch whose
  // position was not enough still gets limited access if any module is open outside; only with a
  // count of 0 does the outcome become 'owes a code'.
  const locate = async (): Promise<'passed' | 'owes a code' | 'refused'> => {
    const position = await getCurrentPosition()
    if (!position) throw new Error('The device does not say where it is')
    const { latitude, longitude } = position
    const { data, error } = await backendClient.call('check_location_based_login_access', {
      p_user_id: userId,
      p_latitude: latitude,
      p_longitude: longitude,
    })
    if (error) throw error
    const [found] = data
    if (found?.can_login && (await pass('in_location', found.branch_id))) {
      notify.success(`Lokalizacja zweryfikowana: ${found.branch_name}`)
      return 'passed'
    }
    const count = await countModulesOutside(userId, organizationId)
    // The branch may be missing when no row was found, hence the null.
    if (count > 0 && (await pass('outside_location', found?.branch_id ?? null))) {
      notify.info(`Zalogowano z ograniczonym dostępem. Dostępnych modułów poza lokalem: ${count}`)
      return 'passed'
    }
    if (found?.can_login) return 'owes a code'
    // Only a real refusal is logged as a failure, with the position and the distance; owing a code
    // is not one.
    void log({
      success: false,
      failure_reason: found?.reason ?? null,
      branch_id: found?.branch_id ?? null,
      distance_from_branch: found?.distance ?? null,
      latitude,
      longitude,
    })
    return 'refused'
  }

  const verify = async () => {
    // Cleared first so that a retry shows the running check again.
    setIsRefused(false)
    try {
      const outcome = await locate()
      if (outcome === 'passed') return onVerificationSuccess()
      if (outcome === 'owes a code') return onCodeOwed()
    } catch (error) {
      console.error('Error verifying location:', error)
      notify.error('Błąd weryfikacji lokalizacji')
    }
    // Reached by a refusal and by a caught error alike, since the other two outcomes have
    // returned.
    setIsRefused(true)
  }

  const start = useEffectEvent(verify)
  const hasStarted = useRef(false)
  useEffect(() => {
    if (hasStarted.current) return
    hasStarted.current = true
    void start()
  }, [])

  const giveUp = async () => {
    // Awaited because the callback signs the user out, and the log entry should be written before
    // that.
    await log({ success: false, failure_reason: 'User cancelled verification' })
    onVerificationFailed()
  }

  // Without an error from the geolocation the reason is the fixed text for being out of range,
  // whatever the backend gave as its own.
  return { isRefused, reason: locationError?.message ?? 'GPS: Poza zasięgiem', verify, giveUp }
}
