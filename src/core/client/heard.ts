import { BackendFailure } from './failure'
import { FILES } from './filePath'

/**
 * Whether the backend itself has answered: what it refuses is JSON with a code. A proxy's error page, or the page at which a
 * hotel's wifi wants to be signed in to, comes with any status.
 */
export async function isOfBackend(response: Response, address: string): Promise<boolean> {
  // where the answer of another origin cannot be read, somebody has answered at least
  if (response.type === 'opaque') return true
  const type = response.headers.get('content-type') ?? ''
  // stored files may be pages themselves
  if (response.ok) return !type.startsWith('text/html') || address.includes(FILES)
  if (!type.includes('json')) return false
  const told = (await response
    .clone()
    .json()
    .catch(() => null)) as { code?: unknown } | null
  return typeof told?.code === 'string'
}

/** Fails where something else has answered in the backend's place, as it does where nobody answers. */
export const hearingOnlyBackend =
  (send: typeof fetch): typeof fetch =>
  async (input, init) => {
    const response = await send(input, init)
    const address = input instanceof Request ? input.url : String(input)
    if (await isOfBackend(response, address)) return response
    throw new BackendFailure(`Something else answered in the backend's place (${response.status})`)
  }
