import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { backendClient } from '@/core/client/backendClient'
import type { Insert } from '@/core/client/tables'
import { notify } from '@/core/ui'
import { useDeviceSession } from '../device/useDeviceSession'
import { useGeolocation } from '../device/useGeolocation'
import { rememberVerification } from '../verifiedSession'
import { countModulesOutside, logLoginAttempt, type Verification } from './verification'

/** Lets in whoever is at a branch, where nobody could find out what the device owes. */
export function useLocationVerification({
  userId,
  organizationId,
  onVerificationSuccess,
  onVerificationFailed,
}: Verification) {
  const { deviceToken } = useDeviceSession()
  const { getCurrentPosition, error: locationError } = useGeolocation()
  const [isRefused, setIsRefused] = useState(false)

  const log = (told: Partial<Insert<'login_attempts'>> & { success: boolean }) =>
    logLoginAttempt({ user_id: userId, organization_id: organizationId, verification_method: 'location', ...told })

  const pass = async (location: 'in_location' | 'outside_location', branchId: string | null) => {
    const { error } = await backendClient.call('create_verified_session', {
      p_verification_type: 'gps',
      p_device_token: deviceToken,
      p_branch_id: branchId,
      p_gps_status: location,
      p_duration_hours: 24,
    })
    // the backend opens nothing to a session that it has not recorded
    if (error) throw error
    rememberVerification(userId, { location, device: 'not_required' })
    void log({ success: true, branch_id: branchId })
  }

  /** Whether the user may go on. */
  const locate = async (): Promise<boolean> => {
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
    if (found?.can_login) {
      await pass('in_location', found.branch_id)
      notify.success(`Lokalizacja zweryfikowana: ${found.branch_name}`)
      return true
    }
    const count = await countModulesOutside(userId, organizationId)
    if (count > 0) {
      await pass('outside_location', found?.branch_id ?? null)
      notify.info(`Zalogowano z ograniczonym dostępem. Dostępnych modułów poza lokalem: ${count}`)
      return true
    }
    void log({
      success: false,
      failure_reason: found?.reason ?? null,
      branch_id: found?.branch_id ?? null,
      distance_from_branch: found?.distance ?? null,
      latitude,
      longitude,
    })
    return false
  }

  const verify = async () => {
    setIsRefused(false)
    try {
      if (await locate()) return onVerificationSuccess()
    } catch (error) {
      console.error('Error verifying location:', error)
      notify.error('Błąd weryfikacji lokalizacji')
    }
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
    await log({ success: false, failure_reason: 'User cancelled verification' })
    onVerificationFailed()
  }

  return { isRefused, reason: locationError?.message ?? 'GPS: Poza zasięgiem', verify, giveUp }
}
