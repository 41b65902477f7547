import { createHmac } from 'node:crypto'
import { isLocal } from '#backend/auth/redirects'
import type { Backend } from '#backend/backend'
import type { Platform } from '../../orders/orderStates'
import type { Entry } from '../../payload/entries'
import { playedPlatform } from '../standins'
import { type Address, type DirectPlatform, isDirect, officialAddresses } from './addresses'

export interface Answer {
  status: number
  body: Entry
}

/** Two platforms tell nobody how to reach them: their orders come through the aggregator. */
const unreached: readonly Platform[] = ['bolt_food', 'pyszne']

const settingOf = (backend: Backend, platform: Platform, name: string) =>
  unreached.includes(platform) ? null : backend.settings.get(`${platform.toUpperCase()}_${name}`)

/** On a machine of its own, a stand-in plays each platform that has no address. */
export const isPlayed = (backend: Backend, platform: Platform) =>
  !settingOf(backend, platform, 'API_URL') && isLocal(backend)

/** Whether anybody is there to be asked. */
export const isReachable = (backend: Backend, platform: Platform) =>
  Boolean(settingOf(backend, platform, 'API_URL')) || isLocal(backend)

/** Without a closing stroke. What is not set is the real one's address, once the platform itself has one. */
export function addressOf(backend: Backend, platform: Platform, name: Address): string | null {
  if (!isReachable(backend, platform)) return null
  const official: Partial<Record<Address, string>> = isDirect(platform) ? officialAddresses[platform] : {}
  return (settingOf(backend, platform, name) ?? official[name])?.replace(/\/+$/, '') ?? null
}

/** What this server is known by at a platform. */
export function identityAt(backend: Backend, platform: DirectPlatform): { clientId: string; clientSecret: string } {
  if (isPlayed(backend, platform)) {
    const { secret, clientId = '', clientSecret = secret }: PlayedKeys = playedPlatform(backend, platform).keys
    return { clientId, clientSecret }
  }
  const secret = settingOf(backend, platform, 'CLIENT_SECRET') ?? settingOf(backend, platform, 'SECRET') ?? ''
  return { clientId: settingOf(backend, platform, 'CLIENT_ID') ?? '', clientSecret: secret }
}

interface PlayedKeys {
  secret: string
  clientId?: string
  clientSecret?: string
}

export const signatureOf = (secret: string, body: Uint8Array) => createHmac('sha256', secret).update(body).digest('hex')

/** What a platform signs its calls with. */
export function secretOf(backend: Backend, platform: Platform): string | null {
  if (!isPlayed(backend, platform)) return settingOf(backend, platform, 'SECRET')
  return isDirect(platform)
    ? playedPlatform(backend, platform).keys.secret
    : signatureOf(backend.settings.secret, Buffer.from(`calls of ${platform}`))
}

interface Letter {
  method: string
  url: string
  headers: Record<string, string>
  body?: string | undefined
  patienceMs: number
}

/** Sends this to a platform, or to who plays it; nothing when it does not answer. */
export async function send(
  backend: Backend,
  platform: Platform,
  { url, patienceMs, method, headers, body }: Letter,
): Promise<Answer | null> {
  const init = { method, headers, ...(body !== undefined && { body }), signal: AbortSignal.timeout(patienceMs) }
  try {
    const response = await (isDirect(platform) && isPlayed(backend, platform)
      ? playedPlatform(backend, platform).answer(url, init)
      : fetch(url, init))
    return { status: response.status, body: (await response.json().catch(() => ({}))) as Entry }
  } catch (error) {
    backend.log('warning', `${platform} does not answer ${method} ${new URL(url).pathname}: ${String(error)}`)
    return null
  }
}
