/*
 * Picks the most telling text for a failed call: the answer's body first, then the error's own
 * message, then a general one.
 */
import { worded } from '@/core/client/failure'
import { NO_CONNECTION } from '../account/failures'

const UNKNOWN = 'Wystąpił błąd'

const textOf = (value: unknown) => (typeof value === 'string' && value.trim() ? value : JSON.stringify(value))

async function readBody(response: Response): Promise<string | null> {
  // Reads a copy, so the response's own body stays unread for others.
  const text = (await response.clone().text()).trim()
  try {
    const body: unknown = JSON.parse(text)
    // Taking fields out of null would throw, and the catch would then show the word "null" to the
    // user.
    if (body === null) return null
    const { error, message } = body as { error?: unknown; message?: unknown }
    return worded(textOf(error ?? message ?? body))
  } catch {
    return text || null
  }
}

/** What a failed call of a server function has to say to the user. */
export async function getFunctionErrorMessage(error: unknown): Promise<string> {
  const { message, context, status } = (error ?? {}) as { message?: unknown; context?: unknown; status?: unknown }
  // Comes first, as without an answer there is no body to read.
  if (status === 0) return NO_CONNECTION
  const told = context instanceof Response ? await readBody(context).catch(() => null) : null
  return told ?? (typeof message === 'string' && message ? message : UNKNOWN)
}
