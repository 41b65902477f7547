/*
 * Shows the bot challenge and passes its outcome to the form through the BotChallenge object. The
 * service is loaded when the widget mounts, and its callbacks then set or clear the token and the
 * error text. A used token is renewed by raising challenge.round: as the widget's key, it makes
 * React discard the old widget and mount a new one.
 */
import { useEffect, useRef } from 'react'
import { loadChallengeService, type WidgetOptions } from '@/core/challenge/service'
import { BOT_CHALLENGE_SITE_KEY } from '@/core/client/productSettings'
import { Alert } from '@/core/ui'
import { isChallengeUsed } from './isChallengeUsed'
import type { BotChallenge } from './useBotChallenge'

const BLOCKED_CODE = '300010'
const BLOCKED =
  "Firefox blokuje weryfikację. Wyłącz 'Wzmocnioną ochronę przed śledzeniem' dla tej strony lub użyj innej przeglądarki."
const FAILED = 'Weryfikacja nie powiodła się. Spróbuj odświeżyć stronę lub wyłączyć rozszerzenia przeglądarki.'
const UNSUPPORTED = 'Twoja przeglądarka nie obsługuje weryfikacji. Spróbuj użyć Chrome, Firefox lub Edge.'

function Widget({ challenge, size }: { challenge: BotChallenge; size: WidgetOptions['size'] }) {
  const place = useRef<HTMLDivElement>(null)
  const { onToken, onError } = challenge
  useEffect(() => {
    let remove: (() => void) | undefined
    let isShown = true
    const options: WidgetOptions = {
      siteKey: BOT_CHALLENGE_SITE_KEY,
      size,
      retryAfter: 5000,
      renewsExpired: true,
      onToken(token) {
        onToken(token)
        onError(null)
      },
      // Without a token isMissing turns true again until the renewed challenge delivers another.
      onExpired: () => onToken(undefined),
      onError(code) {
        console.error('[Auth] Bot challenge error:', code)
        onError(code === BLOCKED_CODE ? BLOCKED : FAILED)
      },
      onUnsupported: () => onError(UNSUPPORTED),
    }
    loadChallengeService().then(
      (service) => {
        // Loading may end after the widget has gone; rendering then would use an empty place and
        // leave nobody to remove the result.
        if (isShown) remove = service.render(place.current!, options)
      },
      (error: Error) => options.onError(error.message),
    )
    // Runs on unmounting and whenever a dependency changes. onToken and onError therefore have to
    // stay the same functions between renders, as state setters do, or the challenge would restart
    // each time.
    return () => {
      isShown = false
      remove?.()
    }
  }, [size, onToken, onError])
  return <div ref={place} />
}

/** Lets a visitor prove to be a person, where the page asks for that. */
export function BotChallengeField({ challenge, compact = false }: { challenge: BotChallenge; compact?: boolean }) {
  // The same test decides isMissing in useBotChallenge, so a form without the field does not wait
  // for a token.
  if (!isChallengeUsed()) return null
  return (
    <div className="grid gap-2">
      <Widget key={challenge.round} challenge={challenge} size={compact ? 'compact' : 'normal'} />
      {challenge.error && !compact && <Alert variant="destructive">{challenge.error}</Alert>}
    </div>
  )
}
