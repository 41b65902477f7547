import { useEffect, useRef } from 'react'
import { backendClient } from '@/core/client/backendClient'
import { createDeferral } from './deferral'
import { endVerification, hasCodeEnded } from '../verifiedSession'

const intervalMs = 60_000

/** Renews the verification of a trusted device; says whether the device is one. */
async function renewTrust(deviceToken: string): Promise<boolean> {
  const { data, error } = await backendClient.call('check_device_trust', {
    p_device_token: deviceToken,
    p_device_name: null,
  })
  if (error) throw error
  return data[0]?.is_trusted === true
}

/** Whether the backend wants this device verified anew, which a trusted device is spared. */
async function hasLapsed(userId: string, deviceToken: string): Promise<boolean> {
  const profile = await backendClient
    .from('profiles')
    .select(['require_device_code_for_login'])
    .eq('id', userId)
    .maybeSingle()
  if (profile.data?.require_device_code_for_login !== true) return false
  const { data } = await backendClient.call('get_verified_session', {})
  const session = data?.[0]
  if (session?.is_expired !== true) return false

  if (session.verification_type === 'trusted_device') {
    console.log('[ProtectedRoute] Trusted device session expired — silent refresh')
    await renewTrust(session.device_token).catch((error: unknown) =>
      console.warn('[ProtectedRoute] Silent trusted_device refresh failed:', error),
    )
    return false
  }
  console.log('[ProtectedRoute] Backend verification session expired')
  if (!deviceToken) return true
  try {
    if (!(await renewTrust(deviceToken))) return true
    console.log('[ProtectedRoute] Urządzenie zaufane — sesja odnowiona w tle')
    return false
  } catch (error) {
    console.warn('[ProtectedRoute] Nie udało się odnowić zaufania urządzenia:', error)
    return true
  }
}

/** Looks every minute, and when the page is seen again, whether the device has to be verified anew. */
export function useVerificationWatch(userId: string | undefined, deviceToken: string, onLapse: () => void): void {
  const mayWait = useRef<() => boolean>(null)
  const lapse = useRef(onLapse)
  useEffect(() => {
    lapse.current = onLapse
  })

  useEffect(() => {
    if (!userId) return
    mayWait.current ??= createDeferral()
    let isWatching = true
    const check = async (occasion: string) => {
      const codeEnded = hasCodeEnded(userId)
      if (codeEnded) console.log(`[ProtectedRoute] Device code session expired (${occasion})`)
      const isDue = codeEnded || (await hasLapsed(userId, deviceToken).catch(() => false))
      if (!isWatching || !isDue || mayWait.current!()) return
      endVerification()
      lapse.current()
    }
    const timer = setInterval(() => void check('frontend'), intervalMs)
    const onVisibility = () => {
      if (document.visibilityState !== 'visible') return
      console.log('[ProtectedRoute] App visible - checking session expiry')
      void check('visibility change')
    }
    document.addEventListener('visibilitychange', onVisibility)
    return () => {
      isWatching = false
      clearInterval(timer)
      document.removeEventListener('visibilitychange', onVisibility)
    }
  }, [userId, deviceToken])
}
