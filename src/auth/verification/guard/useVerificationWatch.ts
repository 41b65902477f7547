/*
 * Runs one check on a timer and on each return to the page, for as long as there is a user. A
 * check that finds the verification due, and gets no deferral, ends it and calls onLapse.
 */
import { useEffect, useRef } from 'react'
import { readEntryRules } from '../entryRules'
import { endVerification, hasCodeEnded } from '../verifiedSession'
import { createDeferral } from './deferral'
import { isVerificationOver } from './isVerificationOver'

const intervalMs = 60_000

const hasLapsed = async (userId: string, deviceToken: string) =>
  (await readEntryRules(userId)).require_device_code_for_login && isVerificationOver(deviceToken)

/** Looks every minute, and when the page is seen again, whether the device has to be verified anew. */
export function useVerificationWatch(userId: string | undefined, deviceToken: string, onLapse: () => void): void {
  // Kept in a ref so that the time a deferral began outlives a restart of the effect with another
  // device token.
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
      // A failed read counts as not due; the next minute asks again.
      const isDue = codeEnded || (await hasLapsed(userId, deviceToken).catch(() => false))
      // The await may outlast the effect, hence isWatching. The deferral is asked last, because
      // asking starts its clock and may show a warning.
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
