import type { Backend } from '../backend'
import { Refusal } from '../refusal'

/**
 * Asks the bot-challenge service whether the token is a person's. Pages outside the product's own site have no challenge
 * and send no token, so a missing one is no refusal: the limits on tries hold for everybody.
 */
export async function checkChallenge(backend: Backend, token: unknown, address: string): Promise<void> {
  const url = backend.settings.get('BOT_CHALLENGE_URL')
  const secret = backend.settings.get('BOT_CHALLENGE_SECRET')
  if (!url || !secret || !token) return
  const refusal = new Refusal(400, 'captcha_failed', 'Weryfikacja nie powiodła się. Odśwież stronę i spróbuj ponownie.')
  let answer: { success?: boolean }
  try {
    const response = await fetch(url, {
      method: 'POST',
      body: new URLSearchParams({ secret, response: String(token as string), remoteip: address }),
      signal: AbortSignal.timeout(5000),
    })
    answer = (await response.json()) as { success?: boolean }
  } catch (error) {
    // nobody could sign in while the service is away
    backend.log('error', `The bot-challenge service does not answer: ${(error as Error).message}`)
    return
  }
  if (answer.success !== true) throw refusal
}
