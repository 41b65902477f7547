/*
 * Guards the request with a countdown, the challenge and the page's shared work lock, so nothing
 * is sent while other work runs.
 */
import { useAuth } from '../AuthProvider'
import type { BotChallenge } from '../challenge/useBotChallenge'
import { useCountdown } from '../verification/code/useCountdown'
import { isProven } from './isProven'
import type { PageWork } from './usePageWork'

const PAUSE_SECONDS = 60

/** Sends the confirmation of the address once more, at most once a minute. */
export function useResend(work: PageWork, challenge: BotChallenge) {
  const { resendConfirmationEmail } = useAuth()
  const [secondsLeft, waitFor] = useCountdown()

  async function resend(email: string): Promise<void> {
    // The countdown is tested first, so a click during the pause raises no notice about the
    // challenge.
    if (secondsLeft > 0 || !isProven(challenge)) return
    await work.whileBusy(async () => {
      try {
        await resendConfirmationEmail(email, challenge.token)
        // Reached on success alone; a failed request may be repeated without the pause.
        waitFor(PAUSE_SECONDS)
      } catch (error) {
        console.error('Resend email error:', error)
      }
      // The catch does not rethrow, so the challenge is renewed after failure too.
      challenge.renew()
    })
  }
  return { challenge, secondsLeft, resend, isReady: !work.isBusy && secondsLeft === 0 && !challenge.isMissing }
}

export type Resend = ReturnType<typeof useResend>
