/*
 * Drives the step of a sign-in in which a six-digit code is sent and checked. Once the fingerprint
 * has been made or has failed, the start routine resumes a running countdown, succeeds at once for
 * a trusted browser, or sends a code. A typed code and a trusted browser end in the same success
 * path. The time of the last sending lives in session storage, so reloading the page within a
 * minute does not send a second code.
 */
import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { BackendFailure } from '@/core/client/failure'
import { notify } from '@/core/ui'
import { useDeviceFingerprint } from '../device/useDeviceFingerprint'
import { askTwoFactor, SignInEnded } from './twoFactorCalls'
import { writeTwoFactorFlag } from './twoFactorFlag'
import { useCountdown } from './useCountdown'

const lastSentKey = '2fa_code_last_sent'
const secondsBetweenCodes = 60
const secondsAfterRefusal = 30
const trustDays = 30
const longestStartMs = 10_000
const longestSendingMs = 20_000

const notSent = 'Nie udało się wysłać kodu weryfikacyjnego. Spróbuj ponownie.'

/**
 * With nothing stored, Number(null) is 0, so the result counts from 1970 and is far above sixty: a
 * code is sent. Text that is no number gives NaN, which fails the comparison in start and sends
 * one too.
 */
const secondsSinceLastCode = () => Math.floor((Date.now() - Number(sessionStorage.getItem(lastSentKey))) / 1000)

const wait = (ms: number) => new Promise((resolve) => setTimeout(resolve, ms))

/** Asks for a code; a connection that fails once may stand a moment later. */
async function requestCode() {
  try {
    return await askTwoFactor({ action: 'send_code' })
  } catch (error) {
    // Only status 0 earns a second try. Other failures reach the caller at once, as does a failure
    // of the second try.
    if (!(error instanceof BackendFailure) || error.status !== 0) throw error
    console.warn('[2FA] Network error, retrying in 2s...')
    await wait(2000)
    return askTwoFactor({ action: 'send_code' })
  }
}

export interface TwoFactorOutcome {
  userId: string
  onVerificationSuccess: () => void
  /** the sign-in has ended, or the user gives up */
  onVerificationFailed: () => void
}

/** The code that is sent by e-mail: sending it once the page opens, unless this browser is trusted, and checking it. */
export function useTwoFactorCode({ userId, onVerificationSuccess, onVerificationFailed }: TwoFactorOutcome) {
  const { fingerprint, loading: isMakingFingerprint } = useDeviceFingerprint()
  const [isStarting, setIsStarting] = useState(true)
  const [isSending, setIsSending] = useState(false)
  const [isVerifying, setIsVerifying] = useState(false)
  const [code, setCode] = useState('')
  const [isToBeTrusted, setIsToBeTrusted] = useState(true)
  const [error, setError] = useState('')
  const [resendIn, startCountdown] = useCountdown()

  const succeed = () => {
    // The flag is written before the callback runs, so whatever the callback opens already finds
    // it.
    writeTwoFactorFlag(userId)
    sessionStorage.removeItem(lastSentKey)
    onVerificationSuccess()
  }

  const send = async () => {
    setIsSending(true)
    setError('')
    try {
      const reply = await requestCode()
      setError(reply.error ?? '')
      // A reply with an error starts no countdown and stores no time, so the user may ask again at
      // once.
      if (reply.error) return
      startCountdown(secondsBetweenCodes)
      sessionStorage.setItem(lastSentKey, String(Date.now()))
    } catch (failure) {
      if (failure instanceof SignInEnded) return onVerificationFailed()
      const { message, code: kind } = failure as BackendFailure
      // This refusal is recognised by a word of its Polish text. It shows no error, only a
      // countdown of 30 seconds, and leaves the stored time alone.
      if (message.includes('Poczekaj')) {
        console.log('[2FA] Rate limited - previous code still valid')
        startCountdown(secondsAfterRefusal)
        return
      }
      console.error('[2FA] Error sending code:', failure)
      // a refusal in the function's own words is meant for the user
      setError(kind === 'P0001' ? message : notSent)
    } finally {
      setIsSending(false)
    }
  }

  const isTrusted = async () => {
    if (!fingerprint) {
      console.log('[2FA] Device fingerprint not available, skipping trusted device check')
      return false
    }
    try {
      return (await askTwoFactor({ action: 'check_device', deviceFingerprint: fingerprint })).trusted
    } catch (failure) {
      if (failure instanceof SignInEnded) throw failure
      console.error('Error checking trusted device:', failure)
      return false
    }
  }

  // An effect event sees the fingerprint of the latest render, although the effect that calls it
  // depends on the loading flag alone.
  const start = useEffectEvent(async () => {
    const elapsed = secondsSinceLastCode()
    if (elapsed < secondsBetweenCodes) {
      console.log('[2FA] Code was sent recently (within 60s), skipping auto-send')
      // After 20 seconds, 40 are left. A clock that was set back can make elapsed negative, and
      // the lower bound of 0 then keeps the countdown at 60.
      startCountdown(secondsBetweenCodes - Math.max(elapsed, 0))
    } else {
      try {
        if (await isTrusted()) return succeed()
      } catch {
        return onVerificationFailed()
      }
      // Not awaited, so the form appears while the code is on its way; isSending is already set by
      // then, because send sets it before its first await.
      void send()
    }
    setIsStarting(false)
  })
  // The ref outlives repeated runs of the effect, as in React's strict mode, so one mounting
  // starts once.
  const hasStarted = useRef(false)
  useEffect(() => {
    if (isMakingFingerprint || hasStarted.current) return
    hasStarted.current = true
    void start()
  }, [isMakingFingerprint])

  // Ends the starting state after ten seconds even if the fingerprint or the trust check is still
  // pending.
  useEffect(() => {
    const timer = setTimeout(() => setIsStarting(false), longestStartMs)
    return () => clearTimeout(timer)
  }, [])
  // The limit spans both tries and the pause between them. It ends the waiting, not the request
  // itself.
  useEffect(() => {
    if (!isSending) return
    const timer = setTimeout(() => {
      setIsSending(false)
      setError('Wysyłanie kodu trwało zbyt długo. Spróbuj ponownie.')
    }, longestSendingMs)
    return () => clearTimeout(timer)
  }, [isSending])

  const verify = async (typed = code) => {
    if (isVerifying) return
    if (!/^\d{6}$/.test(typed)) return setError('Wprowadź pełny 6-cyfrowy kod')
    setIsVerifying(true)
    setError('')
    try {
      const reply = await askTwoFactor({
        action: 'verify_code',
        code: typed,
        deviceFingerprint: fingerprint,
        trustDevice: fingerprint !== null && isToBeTrusted,
        trustDays,
      })
      if (reply.verified) {
        notify.success('Weryfikacja zakończona pomyślnie')
        return succeed()
      }
      setError(reply.error ?? 'Błąd weryfikacji kodu')
      // An emptied field lets the next sixth digit trigger a new check.
      setCode('')
    } catch (failure) {
      console.error('Error verifying 2FA code:', failure)
      if (failure instanceof SignInEnded) return onVerificationFailed()
      setError('Błąd weryfikacji kodu')
      setCode('')
    } finally {
      setIsVerifying(false)
    }
  }

  return {
    isStarting,
    isSending,
    isVerifying,
    code,
    /** the last digit sends the code off */
    enterCode: (typed: string) => {
      setCode(typed)
      // The text is handed over directly, because code still holds the value of the previous
      // render here.
      if (typed.length === 6) void verify(typed)
    },
    verify,
    error,
    resendIn,
    resend: send,
    isToBeTrusted: fingerprint === null ? null : isToBeTrusted,
    setIsToBeTrusted,
    giveUp: () => {
      // Without the stored time, a new sign-in sends its code at once instead of waiting for the
      // rest of the minute.
      sessionStorage.removeItem(lastSentKey)
      onVerificationFailed()
    },
  }
}
