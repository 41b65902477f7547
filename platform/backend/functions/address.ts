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

/** The same for limits: whoever has one address of the newer kind has as many as he likes, all beginning alike. */
export const clientNetwork = (...from: Parameters<typeof clientAddress>): string => networkOf(clientAddress(...from))

export function networkOf(told: string): string {
  const address = told.replace(/^::ffff:(?=\d+\.)/, '')
  if (!address.includes(':')) return address
  const [start = '', end = ''] = address.split('%')[0]!.split('::')
  const [first, last] = [start, end].map((part) => part.split(':').filter(Boolean))
  const zeros = address.includes('::') ? Array<string>(Math.max(0, 8 - first!.length - last!.length)).fill('0') : []
  return [...first!, ...zeros, ...last!].slice(0, 4).join(':')
}

/** Whether somebody calls from the machine that the server runs on. */
export const isOwnMachine = (address: string) => /^(::1|(::ffff:)?127\.[\d.]+)$/.test(address)
