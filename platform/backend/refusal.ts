import type { ContentfulStatusCode } from 'hono/utils/http-status'
import { DatabaseError } from './database/database'

/** An answer other than success, in the words and with the code that the application knows. */
export class Refusal extends Error {
  constructor(
    readonly status: ContentfulStatusCode,
    readonly code: string,
    message: string,
    readonly details: string | null = null,
    readonly hint: string | null = null,
  ) {
    super(message)
  }

  toResponse(): Response {
    const { code, message, details, hint } = this
    return Response.json({ code, message, details, hint }, { status: this.status })
  }
}

const statuses: Record<string, ContentfulStatusCode> = {
  '42501': 403,
  '23505': 409,
  '23503': 409,
  // what a procedure says of a record that somebody else has changed or finished meanwhile
  '40001': 409,
  '55000': 409,
  P0001: 400,
  P0002: 404,
  '53200': 503,
  '57014': 504,
}

/** Turns whatever was thrown into an answer; what is nobody's business outside stays in the log. */
export function refusalOf(error: unknown): Refusal | null {
  if (error instanceof Refusal) return error
  if (!(error instanceof DatabaseError)) return null
  // a database that is away for a moment: tills sell on by themselves and send it later
  const isAway = error.code.startsWith('08') || error.code === '57P01'
  const status = statuses[error.code] ?? (isAway ? 503 : /^(22|23|42|54)/.test(error.code) ? 400 : 500)
  return new Refusal(status, error.code, error.message, error.details, error.hint)
}
