import { promisify } from 'node:util'
import { gzip } from 'node:zlib'

const pack = promisify(gzip)

/** Smaller answers travel in one piece anyway. */
const worthIt = 1400

/** An answer in JSON, packed where the browser takes that. */
export async function packed(text: string | Uint8Array<ArrayBuffer>, accepted = ''): Promise<Response> {
  const headers = { 'content-type': 'application/json', vary: 'accept-encoding' }
  if (text.length < worthIt || !/\bgzip\b/.test(accepted)) return new Response(text, { headers })
  return new Response(await pack(text), { headers: { ...headers, 'content-encoding': 'gzip' } })
}
