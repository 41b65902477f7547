import type { HttpBindings } from '@hono/node-server'
import type { Settings } from '../settings'

/**
 * Where a call came from. Anybody can write an x-forwarded-for header, so it counts only as far as the operator's own
 * proxies wrote it: PROXIES says how many stand in front of the server.
 */
export function clientAddress(settings: Settings, headers: Headers, env: Partial<HttpBindings> | undefined): string {
  const proxies = Number(settings.get('PROXIES') ?? 0)
  const forwarded = headers.get('x-forwarded-for')?.split(',') ?? []
  const told = proxies > 0 ? forwarded.at(-proxies)?.trim() : undefined
  return told || env?.incoming?.socket.remoteAddress || 'unknown'
}
