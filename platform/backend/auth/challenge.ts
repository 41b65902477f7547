import type { Backend } from '../backend'
import { service } from '../database/database'
import { Refusal } from '../refusal'
import { isStandInToken } from './challengeStandIn'
import { mayTry } from './limits'
import { isLocal } from './redirects'
import { digest } from './secrets'

async function isPerson(backend: Backend, token: string, address: string): Promise<boolean> {
  const url = backend.settings.get('BOT_CHALLENGE_URL')
  const secret = backend.settings.get('BOT_CHALLENGE_SECRET')
  if (!url || !secret) return !isLocal(backend) || isStandInToken(backend, token)
  try {
    const answer = await fetch(url, {
      method: 'POST',
      body: new URLSearchParams({ secret, response: token, remoteip: address }),
      signal: AbortSignal.timeout(5000),
    })
    return ((await answer.json()) as { success?: boolean }).success === true
  } catch (error) {
    // nobody could sign in while the service is away
    backend.log('error', `The bot-challenge service does not answer: ${(error as Error).message}`)
    return true
  }
}

/**
 * Refuses a token that is no person's. Pages outside the product's own site have no challenge and send no token, so a
 * missing one is no refusal: the limits on tries hold for everybody.
 */
export async function checkChallenge(backend: Backend, token: unknown, address: string): Promise<void> {
  if (token && !(await isPerson(backend, String(token as string), address)))
    throw new Refusal(400, 'captcha_failed', 'Weryfikacja nie powiodła się. Odśwież stronę i spróbuj ponownie.')
}

const provenMinutes = 5

/**
 * Whether the token is a person's. A page that has got no answer sends the same token again, which the service would refuse: what
 * was proven stays so for a few minutes and a few requests.
 */
export async function isProvenPerson(backend: Backend, token: string | null, address: string): Promise<boolean> {
  // without the service, on a server for others, any word would do
  if (!token || (!backend.settings.get('BOT_CHALLENGE_URL') && !isLocal(backend))) return false
  const key = `proven ${digest(token)}`
  const [known] = await backend.database.run(
    service,
    'select from auth.tries where key = $1 and since > now() - make_interval(mins => $2)',
    [key, provenMinutes],
  )
  if (!known) await checkChallenge(backend, token, address)
  return mayTry(backend, [key, 5, provenMinutes])
}
