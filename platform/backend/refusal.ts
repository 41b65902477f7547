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
  '57014': 504,
}

/**
 * The database cannot be reached, has no room or memory left, cannot use its disk, is stopping, or stands by for another one.
 * None of it is the caller's fault and all of it passes: with this answer tills sell on by themselves and send it later.
 */
const isAway = (code: string) => /^(08|53|58|57P)/.test(code) || code === '25006'

/** The same of the disk on which the server keeps its files, in Node.js's words. */
const fullDisk = ['ENOSPC', 'EDQUOT', 'EROFS', 'EIO']

/** Turns whatever was thrown into an answer; what is nobody's business outside stays in the log. */
export function refusalOf(error: unknown): Refusal | null {
  if (error instanceof Refusal) return error
  if (fullDisk.includes((error as NodeJS.ErrnoException).code ?? ''))
    return new Refusal(503, '53100', 'The server has no room for files')
  if (!(error instanceof DatabaseError)) return null
  const status = statuses[error.code] ?? (isAway(error.code) ? 503 : /^(22|23|42|54)/.test(error.code) ? 400 : 500)
  return new Refusal(status, error.code, error.message, error.details, error.hint)
}

const saidAt = new Map<string, number>()

/** What all tills meet at once is said once a minute; a database that cannot be reached says so itself. */
export function isNews({ status, code }: Refusal): boolean {
  if (status !== 503) return true
  const now = performance.now()
  if (code === '08001' || now - (saidAt.get(code) ?? -Infinity) < 60_000) return false
  saidAt.set(code, now)
  return true
}
