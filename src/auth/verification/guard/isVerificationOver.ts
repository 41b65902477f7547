import { backendClient } from '@/core/client/backendClient'

/** Renews the verification of a trusted device; says whether the device is one. */
async function renewTrust(deviceToken: string): Promise<boolean> {
  const { data, error } = await backendClient.call('check_device_trust', {
    p_device_token: deviceToken,
    p_device_name: null,
  })
  if (error) throw error
  return data[0]?.is_trusted === true
}

/** Whether the backend wants this device verified anew; a trusted one is renewed without a word. */
export async function isVerificationOver(deviceToken: string): Promise<boolean> {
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
