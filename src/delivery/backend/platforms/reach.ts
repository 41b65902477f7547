import { createHmac, timingSafeEqual } from 'node:crypto'
import { asService } from '#backend/auth/accounts'
import { isLocal } from '#backend/auth/redirects'
import type { Backend } from '#backend/backend'
import { unseal } from '#backend/secrets/secrets'
import type { Entry } from '../../payload/entries'
import type { Platform } from '../../orders/orderStates'
import { standInOf } from '../standIn/standIn'
import type { Request } from './adapter'

export interface Answer {
  status: number
  body: Entry
}

/** Staff wait for it with a guest's order in their hands. */
const patienceMs = 8000

const settingOf = (backend: Backend, platform: Platform, name: 'API_URL' | 'API_KEY' | 'SECRET') =>
  backend.settings.get(`${platform.toUpperCase()}_${name}`)

/** On a machine of its own, a stand-in plays each platform that has no address. */
export const isPlayed = (backend: Backend, platform: Platform) =>
  !settingOf(backend, platform, 'API_URL') && isLocal(backend)

/** Whether anybody is there to be asked. */
export const isReachable = (backend: Backend, platform: Platform) =>
  Boolean(settingOf(backend, platform, 'API_URL')) || isLocal(backend)

/** Asks a platform on behalf of a restaurant's account there; nothing when it does not answer. */
export async function reach(
  backend: Backend,
  platform: Platform,
  account: string | null,
  { method, path, body }: Request,
): Promise<Answer | null> {
  const address = settingOf(backend, platform, 'API_URL')
  if (!address) return isPlayed(backend, platform) ? standInOf(backend).answer(platform, { method, path, body }) : null
  const key = await keyOf(backend, platform, account)
  try {
    const response = await fetch(address.replace(/\/+$/, '') + path, {
      method,
      headers: {
        ...(body && { 'content-type': 'application/json' }),
        ...(key && (platform === 'hubrise' ? { 'x-access-token': key } : { authorization: `Bearer ${key}` })),
      },
      ...(body && { body: JSON.stringify(body) }),
      signal: AbortSignal.timeout(patienceMs),
    })
    return { status: response.status, body: (await response.json().catch(() => ({}))) as Entry }
  } catch (error) {
    backend.log('warning', `${platform} does not answer ${method} ${path}: ${String(error)}`)
    return null
  }
}

/** What a restaurant's account at a platform is opened with. */
export async function keyOf(backend: Backend, platform: Platform, account: string | null): Promise<string | null> {
  const [row] = await asService(backend)<{ key: string | null }>(
    platform === 'hubrise'
      ? 'select access_token as key from hubrise_keys where hubrise_connection_id = $1'
      : `select credentials ->> 'api_key' as key from delivery_accounts where id = $1`,
    [account],
  )
  if (row?.key) return unseal(backend.settings, row.key)
  return platform === 'hubrise' ? null : settingOf(backend, platform, 'API_KEY')
}

const signatureOf = (secret: string, body: Uint8Array) => createHmac('sha256', secret).update(body).digest('hex')

/** What a platform signs its calls with. The stand-ins have secrets of this server's own. */
const secretOf = (backend: Backend, platform: Platform) =>
  settingOf(backend, platform, 'SECRET') ??
  (isPlayed(backend, platform) ? signatureOf(backend.settings.secret, Buffer.from(`calls of ${platform}`)) : null)

export function isSigned(backend: Backend, platform: Platform, body: Uint8Array, signature: string | null): boolean {
  const secret = secretOf(backend, platform)
  if (!secret || !signature) return false
  const [expected, given] = [signatureOf(secret, body), signature.trim().toLowerCase()].map((text) => Buffer.from(text))
  return expected!.length === given!.length && timingSafeEqual(expected!, given!)
}

export const signAsStandIn = (backend: Backend, platform: Platform, body: Uint8Array) =>
  signatureOf(secretOf(backend, platform) ?? '', body)
