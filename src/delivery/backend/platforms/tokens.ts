import type { Backend } from '#backend/backend'
import { addressOf, type Answer, identityAt, send } from './send'

/** Longer than anybody waits: who gives up on the answer does not know which of his keys still counts. */
const PATIENCE_MS = 25_000

/** Asks a platform for a key, with what this server is known by there. */
export function askForToken(
  backend: Backend,
  platform: 'wolt' | 'uber_eats',
  asked: Record<string, string>,
): Promise<Answer | null> {
  const { clientId, clientSecret } = identityAt(backend, platform)
  const isWolt = platform === 'wolt'
  const identity = Buffer.from(`${clientId}:${clientSecret}`).toString('base64')
  return send(backend, platform, {
    method: 'POST',
    url: isWolt
      ? `${addressOf(backend, platform, 'TOKEN_URL')}/oauth2/token`
      : `${addressOf(backend, platform, 'SIGN_IN_URL')}/oauth/v2/token`,
    headers: {
      'content-type': 'application/x-www-form-urlencoded',
      ...(isWolt && { authorization: `Basic ${identity}` }),
    },
    body: new URLSearchParams({
      ...asked,
      ...(!isWolt && { client_id: clientId, client_secret: clientSecret }),
    }).toString(),
    patienceMs: PATIENCE_MS,
  })
}
