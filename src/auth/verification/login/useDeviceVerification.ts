/*
 * Takes the device through its proofs from the cheapest to the one that needs typing: a restored
 * verification, trust, an open code session, and last a typed code. The first that holds ends in
 * onVerificationSuccess. The state moves from 'loading' through 'checking' to 'asked', 'trusted'
 * or 'accepted', and the screen follows it. Cancelling reports failure instead, and skipping
 * enters with limited access.
 */
import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { backendClient } from '@/core/client/backendClient'
import { notify } from '@/core/ui'
import { useDeviceSession } from '../device/useDeviceSession'
import { rememberVerification, restoreVerification } from '../verifiedSession'
import { countModulesOutside, logLoginAttempt, type Verification } from './verification'

/**
 * 2 × 3,600,000 = 7,200,000 ms, which is the same two hours that recognise requests from the
 * backend as p_duration_hours.
 */
const codeHoldsMs = 2 * 3_600_000

/** Proves that this device may be used: it is trusted, or somebody types the code that a trusted one shows. */
export function useDeviceVerification(
  { userId, organizationId, onVerificationSuccess, onVerificationFailed }: Verification,
  /** nobody could find out what this device owes; without another way, its code is asked for */
  onFailure?: () => void,
) {
  const device = useDeviceSession()
  const [state, setState] = useState<'loading' | 'checking' | 'asked' | 'trusted' | 'accepted'>('loading')
  const [modulesOutside, setModulesOutside] = useState(0)
  const [code, setCode] = useState('')
  const [codeError, setCodeError] = useState('')
  const [isVerifying, setIsVerifying] = useState(false)

  const attempt = { user_id: userId, organization_id: organizationId, verification_method: 'device_code' } as const

  // Common end of the trusted and the code path. Only an accepted code gets an end time; one
  // accepted at 10:00 is remembered until 12:00. The log is not awaited, so it does not delay the
  // entry.
  const pass = (kind: 'trusted' | 'accepted', branchId: string | null) => {
    setState(kind)
    rememberVerification(
      userId,
      kind === 'trusted'
        ? { location: 'not_required', device: 'trusted_device' }
        : { location: 'not_required', device: 'code_verified', codeEnds: Date.now() + codeHoldsMs },
    )
    void logLoginAttempt({ ...attempt, success: true, branch_id: branchId })
    onVerificationSuccess()
  }

  /** Asks the backend what it knows of this device. */
  const recognise = async () => {
    setState('checking')
    const trust = await device.checkDeviceTrust()
    if (trust.isTrusted) {
      notify.success(`Zaufane urządzenie: ${trust.deviceName}`)
      return pass('trusted', trust.branchId)
    }
    // A code session that is still open spares the user the typing, but it counts only once the
    // backend has recorded a verified session for it. If that fails, the code is asked for.
    const open = await device.checkDeviceCodeSession(userId)
    if (open.hasActiveSession) {
      const { error } = await backendClient.call('create_verified_session', {
        p_verification_type: 'device_code',
        p_device_token: device.deviceToken,
        p_branch_id: open.branchId,
        p_gps_status: 'not_required',
        p_duration_hours: 2,
      })
      if (!error) {
        notify.success('Aktywna sesja kodu autoryzacji')
        return pass('accepted', open.branchId)
      }
      console.error('Error verifying device:', error)
    }
    setState('asked')
  }

  // An effect event reads the latest props and callbacks without making the effect below depend on
  // them.
  const start = useEffectEvent(async () => {
    await device.registerDeviceSession()
    try {
      const known = await restoreVerification(userId, device.deviceToken)
      // A restored 'outside_location' gives limited access only, so it does not end the check
      // here; the device gets the chance to prove more.
      if (known && known !== 'outside_location') return onVerificationSuccess()
      if (known) console.log('[Verification] Existing session is outside_location - re-verifying GPS')
    } catch (error) {
      console.error('Error loading verification requirements:', error)
      // With onFailure the location step takes over. Without it the error is only logged and the
      // check goes on, so the panel cannot bounce between its two steps.
      if (onFailure) {
        notify.error('Błąd ładowania wymagań weryfikacji')
        return onFailure()
      }
    }
    // Not awaited: the count only decides whether skipping is offered, and that offer appears when
    // the number arrives.
    void countModulesOutside(userId, organizationId).then(setModulesOutside)
    await recognise()
  })
  // Keeps the start to one run per mount, also when React's strict mode runs effects twice in
  // development.
  const hasStarted = useRef(false)
  useEffect(() => {
    if (!device.deviceTokenReady || hasStarted.current) return
    hasStarted.current = true
    void start()
  }, [device.deviceTokenReady])

  const verifyCode = async () => {
    if (code.length !== 6) return setCodeError('Kod musi mieć 6 cyfr')
    setIsVerifying(true)
    const { isValid, message, matchedBranchId } = await device.verifyTotpCode(userId, code)
    setIsVerifying(false)
    if (!isValid) return setCodeError(message)
    notify.success(message)
    pass('accepted', matchedBranchId)
  }

  /** Goes on with the few modules that are open outside the branch. */
  const skip = async () => {
    // The backend must open the limited session first; if it refuses, nothing is remembered and
    // the user stays at the code.
    const { error } = await backendClient.call('create_limited_session_skip_device_code', { p_branch_id: null })
    if (error) {
      console.error('[Verification] Failed to skip device code:', error)
      notify.error('Nie udało się pominąć weryfikacji urządzenia')
      return
    }
    rememberVerification(userId, { location: 'outside_location', device: 'not_required' })
    notify.info(`Ograniczony dostęp — ${modulesOutside} modułów dostępnych`)
    void logLoginAttempt({ ...attempt, success: true })
    onVerificationSuccess()
  }

  // Logged before the callback, since the page answers it with a sign-out.
  const giveUp = async () => {
    await logLoginAttempt({ ...attempt, success: false, failure_reason: 'User cancelled verification' })
    onVerificationFailed()
  }

  const enterCode = (typed: string) => {
    // Drops everything but digits and then cuts to six, so a pasted "12 34-567" becomes "123456".
    // The old error goes with the first change.
    setCode(typed.replace(/\D/g, '').slice(0, 6))
    setCodeError('')
  }

  return { state, code, codeError, isVerifying, modulesOutside, enterCode, verifyCode, skip, giveUp }
}
