import { BlockList, isIP } from 'node:net'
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

const ownNetworks = new BlockList()
for (const [start, bits] of [
  ['10.0.0.0', 8],
  ['127.0.0.0', 8],
  ['169.254.0.0', 16],
  ['172.16.0.0', 12],
  ['192.168.0.0', 16],
] as const)
  ownNetworks.addSubnet(start, bits)
ownNetworks.addAddress('::1', 'ipv6')
ownNetworks.addSubnet('fc00::', 7, 'ipv6')
ownNetworks.addSubnet('fe80::', 10, 'ipv6')

/**
 * Whether a call comes from the server's own network, as in a restaurant that has its server in the back room. Behind a
 * proxy that PROXIES does not name, the neighbour who calls is only the proxy.
 */
export function isFromOwnNetwork(...from: Parameters<typeof clientAddress>): boolean {
  const [settings, headers] = from
  if (!Number(settings.get('PROXIES') ?? 0) && (headers.has('x-forwarded-for') || headers.has('forwarded')))
    return false
  const address = clientAddress(...from).replace(/^::ffff:(?=\d+\.)/, '')
  const family = isIP(address)
  return family > 0 && ownNetworks.check(address, family === 6 ? 'ipv6' : 'ipv4')
}
