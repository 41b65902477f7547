import { promisify } from 'node:util'
import { constants, gzip } from 'node:zlib'
import type { Context } from 'hono'
import { isFromOwnNetwork } from '../functions/address'
import type { Settings } from '../settings'

const pack = promisify(gzip)

/** Smaller answers travel in one piece anyway. */
const worthIt = 1400

/** Quickly packed, a list is a seventh of its size; more effort saves little more. */
const effort = { level: constants.Z_BEST_SPEED }

/**
 * An answer in JSON, packed for callers from outside where the browser takes that: on a bad network it arrives in a seventh
 * of the time. In the restaurant's own network nothing is gained, and packing would cost the server a quarter of its calls.
 */
export async function packed(
  text: string | Uint8Array<ArrayBuffer>,
  { req, env }: Context,
  settings: Settings,
): Promise<Response> {
  const headers = { 'content-type': 'application/json', vary: 'accept-encoding' }
  const isWorthIt = text.length >= worthIt && /\bgzip\b/.test(req.header('accept-encoding') ?? '')
  if (!isWorthIt || isFromOwnNetwork(settings, req.raw.headers, env)) return new Response(text, { headers })
  return new Response(await pack(text, effort), { headers: { ...headers, 'content-encoding': 'gzip' } })
}
