import { promisify } from 'node:util'
import { constants, gzip } from 'node:zlib'

const pack = promisify(gzip)

/** Smaller answers travel in one piece anyway. */
const worthIt = 1400

/** Quickly packed, a list is a seventh of its size; more effort saves little more. */
const effort = { level: constants.Z_BEST_SPEED }

/**
 * An answer in JSON, packed where the browser takes that. On a bad network it arrives in a seventh of the time, and beside
 * the server nobody notices the part of a millisecond that packing takes.
 */
export async function packed(text: string | Uint8Array<ArrayBuffer>, accepted = ''): Promise<Response> {
  const headers = { 'content-type': 'application/json', vary: 'accept-encoding' }
  if (text.length < worthIt || !/\bgzip\b/.test(accepted)) return new Response(text, { headers })
  return new Response(await pack(text, effort), { headers: { ...headers, 'content-encoding': 'gzip' } })
}
