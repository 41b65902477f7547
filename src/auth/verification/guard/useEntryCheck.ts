import { useEffect, useState } from 'react'
import { backendClient } from '@/core/client/backendClient'
import { endVerification, hasCodeEnded, isVerifiedHere, restoreVerification } from '../verifiedSession'

/** What stands between the signed-in user and the screen. */
export type Obstacle = 'verification' | 'inactive' | null

/** Whether the device has to be verified before the screen is shown. */
async function owesVerification(userId: string, deviceToken: string): Promise<boolean> {
  if (!isVerifiedHere(userId)) {
    const restored = await restoreVerification(userId, deviceToken).catch(() => null)
    if (!restored || restored === 'outside_location') {
      console.log('[ProtectedRoute] No valid session or outside_location — re-verification required')
      return true
    }
    console.log('[ProtectedRoute] Restored verification from DB session:', restored)
  }
  if (!hasCodeEnded(userId)) return false
  console.log('[ProtectedRoute] Device code session expired - re-verification required')
  endVerification()
  return true
}

async function findObstacle(userId: string, deviceToken: string): Promise<Obstacle> {
  const { data, error } = await backendClient
    .from('profiles')
    .select(['employment_status', 'require_device_code_for_login'])
    .eq('id', userId)
    .single()
  if (error) {
    // the screen says itself what it cannot read, and the watch goes on
    console.error('Error checking employment status:', error)
    return null
  }
  if (data.require_device_code_for_login && (await owesVerification(userId, deviceToken))) return 'verification'
  return data.employment_status === 'inactive' ? 'inactive' : null
}

/**
 * Looks whether the user may enter, and again when another organisation is chosen. The first look is waited for, but runs
 * beside the loading of the organisation; a later one runs behind the screen.
 */
export function useEntryCheck(userId: string | undefined, deviceToken: string | null, organizationId?: string) {
  const [found, setFound] = useState<{ userId: string; obstacle: Obstacle } | null>(null)
  const [organization, setOrganization] = useState(organizationId)
  const [switches, setSwitches] = useState(0)
  if (organizationId && organizationId !== organization) {
    setOrganization(organizationId)
    if (organization) setSwitches(switches + 1)
  }

  useEffect(() => {
    if (!userId || deviceToken === null) return
    let isMeant = true
    void findObstacle(userId, deviceToken).then((obstacle) => {
      if (isMeant) setFound({ userId, obstacle })
    })
    return () => {
      isMeant = false
    }
  }, [userId, deviceToken, switches])

  return found && found.userId === userId ? found.obstacle : 'unknown'
}
