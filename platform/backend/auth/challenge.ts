import type { Backend } from '../backend'
import { Refusal } from '../refusal'
import { isStandInToken } from './challengeStandIn'
import { isLocal } from './redirects'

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
