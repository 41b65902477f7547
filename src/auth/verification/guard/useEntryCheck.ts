import { useEffect, useMemo, useState } from 'react'
import { lastEntryRules, readEntryRules } from '../entryRules'
import { endVerification, hasCodeEnded, isVerifiedHere, restoreVerification } from '../verifiedSession'
import { isVerificationOver } from './isVerificationOver'

/** What stands between the signed-in user and the screen. */
type Obstacle = 'verification' | 'inactive' | null

/** Whether the device has to be verified before the screen is shown. */
async function owesVerification(userId: string, deviceToken: string): Promise<boolean> {
  if (!isVerifiedHere(userId)) {
    const restored = await restoreVerification(userId, deviceToken)
    if (!restored || restored === 'outside_location') {
      console.log('[ProtectedRoute] No valid session or outside_location — re-verification required')
      return true
    }
    console.log('[ProtectedRoute] Restored verification from DB session:', restored)
    return false
  }
  const hasEnded = hasCodeEnded(userId)
  if (hasEnded) console.log('[ProtectedRoute] Device code session expired - re-verification required')
  // the tab may remember a verification that ended with a sign-out in another one
  if (!hasEnded && !(await isVerificationOver(deviceToken))) return false
  endVerification()
  return true
}

async function findObstacle(userId: string, deviceToken: string): Promise<Obstacle> {
  const rules = await readEntryRules(userId)
  if (rules.require_device_code_for_login && (await owesVerification(userId, deviceToken))) return 'verification'
  return rules.employment_status === 'inactive' ? 'inactive' : null
}

/** Whether nothing stood in the way when this device last asked. */
function isKnownToEnter(userId: string): boolean {
  const rules = lastEntryRules(userId)
  if (!rules || rules.employment_status === 'inactive') return false
  return !rules.require_device_code_for_login || (isVerifiedHere(userId) && !hasCodeEnded(userId))
}

/**
 * Looks whether the user may enter, and again when another organisation is chosen. Only the first look on a device is
 * waited for, and it runs beside the loading of the organisation.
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
    void findObstacle(userId, deviceToken)
      .catch((error: unknown) => {
        // the screen says itself what it cannot read, and the watch goes on
        console.error('Error checking employment status:', error)
        return null
      })
      .then((obstacle) => isMeant && setFound({ userId, obstacle }))
    return () => {
      isMeant = false
    }
  }, [userId, deviceToken, switches])

  const isKnown = useMemo(() => userId !== undefined && isKnownToEnter(userId), [userId])
  if (found && found.userId === userId) return found.obstacle
  return isKnown ? null : 'unknown'
}
