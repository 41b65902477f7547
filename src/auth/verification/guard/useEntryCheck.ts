import { useEffect, useLayoutEffect, useMemo, useRef, useState } from 'react'
import { backendClient } from '@/core/client/backendClient'
import { removeTwoFactorFlag } from '../code/twoFactorFlag'
import { lastEntryRules, readEntryRules } from '../entryRules'
import { endVerification, hasCodeEnded, isVerifiedHere, restoreVerification } from '../verifiedSession'
import { isVerificationOver } from './isVerificationOver'

/** What stands between the signed-in user and the screen. */
type Obstacle = 'code' | 'verification' | 'inactive' | null

interface Found {
  userId: string
  /** for which organisation it was found: each has rules of its own */
  organizationId: string | null
  obstacle: Obstacle | 'unknown'
}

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

async function findObstacle(userId: string, deviceToken: string): Promise<Found> {
  const [rules, code] = await Promise.all([readEntryRules(userId), backendClient.call('owes_sign_in_code', {})])
  const { require_device_code_for_login, employment_status, organization_id } = rules
  const found = { userId, organizationId: organization_id }
  if (code.data) {
    // the guard leads to the code as soon as this browser remembers none
    console.log('[ProtectedRoute] The backend has not seen the 2FA code of this sign-in')
    removeTwoFactorFlag()
    return { ...found, obstacle: 'code' }
  }
  const owes = require_device_code_for_login && (await owesVerification(userId, deviceToken))
  return { ...found, obstacle: owes ? 'verification' : employment_status === 'inactive' ? 'inactive' : null }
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
  const [found, setFound] = useState<Found | null>(null)
  const [looks, setLooks] = useState(0)
  if (found && organizationId && found.organizationId !== organizationId) {
    // an open screen stays until the answer is there
    setFound({ ...found, organizationId, obstacle: found.obstacle && 'unknown' })
    setLooks(looks + 1)
  }

  const present = useRef(organizationId)
  useLayoutEffect(() => {
    present.current = organizationId
  }, [organizationId])

  useEffect(() => {
    if (!userId || deviceToken === null) return
    let isMeant = true
    const asked = present.current
    void findObstacle(userId, deviceToken)
      .catch((error: unknown): Found => {
        // the screen says itself what it cannot read, and the watch goes on
        console.error('Error checking employment status:', error)
        return { userId, organizationId: present.current ?? null, obstacle: null }
      })
      .then((next) => isMeant && setFound(asked ? { ...next, organizationId: asked } : next))
    return () => {
      isMeant = false
    }
  }, [userId, deviceToken, looks])

  const isKnown = useMemo(() => userId !== undefined && isKnownToEnter(userId), [userId])
  if (found && found.userId === userId) return found.obstacle
  return isKnown ? null : 'unknown'
}
