/**
 * What the login verification found out about this browser tab. Its pages write it; the checks read it anew each time, so
 * that a verification that ends takes effect at once.
 */
export interface VerifiedPlace {
  location: string | null
  device: string | null
}

export function readVerifiedPlace(userId: string | undefined): VerifiedPlace {
  if (!userId || sessionStorage.getItem('gps_verification_user_id') !== userId) return { location: null, device: null }
  const device = sessionStorage.getItem('device_verification_status')
  const codeEnds = Number.parseInt(sessionStorage.getItem('device_code_expires_at') ?? '', 10)
  return {
    location: sessionStorage.getItem('gps_location_status'),
    device: device === 'code_verified' && Date.now() > codeEnds ? null : device,
  }
}

export const isOutside = ({ location }: VerifiedPlace) => location === 'outside_location'

export const isOnKnownDevice = ({ device }: VerifiedPlace) => device === 'trusted_device' || device === 'code_verified'
