import { FILES } from './filePath'
import { BACKEND_URL } from './productSettings'

/**
 * Where a file is shown from that a record names by its address: at this application's own backend, whichever machine
 * wrote the address. Those of other services stay as they are.
 */
export function fileAddress(stored: string, backend = BACKEND_URL): string {
  const start = stored.indexOf(FILES)
  const isOurs = start >= 0 && /^(https?:\/\/[^?#]*)?$/.test(stored.slice(0, start))
  return isOurs ? backend.replace(/\/+$/, '') + stored.slice(start) : stored
}
