import { timingSafeEqual } from 'node:crypto'
import { asService } from '#backend/auth/accounts'
import type { Backend } from '#backend/backend'
import { unseal } from '#backend/secrets/secrets'
import type { Platform } from '../../orders/orderStates'
import { standInOf } from '../standIn/standIn'
import type { Request } from './adapter'
import { isDirect } from './addresses'
import { adapters } from './index'
import { addressOf, type Answer, isPlayed, secretOf, send, signatureOf } from './send'

export { type Answer, isPlayed, isReachable } from './send'

/** Staff wait for it with a guest's order in their hands. */
const patienceMs = 8000

/**
 * Made here without asking anybody, in the shape of a platform's own refusal, so callers handle
 * both alike.
 */
const unlinked: Answer = {
  status: 401,
  body: { message: 'właściciel musi połączyć ten lokal jeszcze raz w ustawieniach delivery' },
}

/** Asks a platform on behalf of a restaurant's account there; nothing when it does not answer. */
export async function reach(
  backend: Backend,
  platform: Platform,
  account: string | null,
  { method, path, body }: Request,
): Promise<Answer | null> {
  if (!isDirect(platform) && isPlayed(backend, platform))
    return standInOf(backend).answer(platform, { method, path, body })
  const address = addressOf(backend, platform, 'API_URL')
  if (!address) return null
  const ask = (key: Record<string, string>) =>
    send(backend, platform, {
      method,
      url: address + path,
      headers: { ...key, ...(body && { 'content-type': 'application/json' }) },
      body: body && JSON.stringify(body),
      patienceMs,
    })
  const { keyFor } = adapters[platform]
  if (!keyFor) {
    // Without a stored key the request still goes out, just without the header.
    const key = await keyOf(backend, account)
    return ask(key ? { 'x-access-token': key } : {})
  }
  const key = await keyFor({ backend, account })
  if (!key) return unlinked
  const answer = await ask({ authorization: key })
  // Anything but a 401 is final here, silence included.
  if (answer?.status !== 401) return answer
  // some keys end before their time
  const renewed = await keyFor({ backend, account, refused: key })
  // One more try, and that only with a different key: the same one would be refused again.
  return renewed && renewed !== key ? ask({ authorization: renewed }) : answer
}

/** What a restaurant's location at the aggregator is opened with. */
export async function keyOf(backend: Backend, link: string | null): Promise<string | null> {
  const [row] = await asService(backend)<{ key: string }>(
    'select access_token as key from hubrise_keys where hubrise_connection_id = $1',
    [link],
  )
  // The key is stored sealed and is opened only for use.
  return row ? unseal(backend.settings, row.key) : null
}

export function isSigned(backend: Backend, platform: Platform, body: Uint8Array, signature: string | null): boolean {
  const secret = secretOf(backend, platform)
  if (!secret || !signature) return false
  const { isSecretShown } = adapters[platform]
  // A shown secret is compared letter for letter. A signature may come in capitals, while
  // signatureOf writes small ones, so that one is lowered first.
  const [expected, given] = (
    isSecretShown ? [secret, signature.trim()] : [signatureOf(secret, body), signature.trim().toLowerCase()]
  ).map((text) => Buffer.from(text))
  // timingSafeEqual throws when lengths differ, so they are compared before.
  return expected!.length === given!.length && timingSafeEqual(expected!, given!)
}

export const signAsStandIn = (backend: Backend, platform: Platform, body: Uint8Array) =>
  adapters[platform].isSecretShown
    ? (secretOf(backend, platform) ?? '')
    : signatureOf(secretOf(backend, platform) ?? '', body)
