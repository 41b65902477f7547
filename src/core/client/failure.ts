import type { BackendError } from './connection'

/** A refusal of the backend, or the news that it was not reached; thrown as it is by whoever wants to throw it. */
export class BackendFailure extends Error implements BackendError {
  constructor(
    message: string,
    readonly code = '',
    readonly status = 0,
    readonly details: string | null = null,
    readonly hint: string | null = null,
  ) {
    super(message)
    this.name = 'BackendFailure'
  }
}

let inWords = (said: string) => said

/** The backend speaks Polish; the texts of the application put it into the language of the screens. */
export const wordRefusalsBy = (words: (said: string) => string) => void (inWords = words)

/** What the backend has said, for people. */
export const worded = (said: string) => inWords(said)

const textOr = <Other>(value: unknown, other: Other) => (typeof value === 'string' ? value : other)

/** Reads what the backend said in an answer other than success; the answer itself stays unread. */
export async function failureOf(response: Response): Promise<BackendFailure> {
  const told = (await response
    .clone()
    .json()
    .catch(() => null)) as Record<string, unknown> | null
  return new BackendFailure(
    worded(textOr(told?.error, textOr(told?.message, `The backend answered ${response.status}`))),
    textOr(told?.code, ''),
    response.status,
    textOr(told?.details, null),
    textOr(told?.hint, null),
  )
}

/** What fetch throws when nobody answers; its words tell the application that it is offline, or that time ran out. */
export function unreached(error: unknown): BackendFailure {
  if (error instanceof BackendFailure) return error
  // each browser words an abort in its own way; the name is the same everywhere
  if (error instanceof DOMException) return new BackendFailure(`${error.name}: ${error.message}`)
  return new BackendFailure(error instanceof Error ? error.message : String(error))
}
