import { Refusal } from '../refusal'

/** What one request may ask for. */
export const limits = {
  /** bytes of a request */
  body: 10 * 1024 * 1024,
  /** rows of a plain read, which the application pages by */
  page: 1000,
  /** rows that a range may ask for */
  rows: 10_000,
  /** relations inside relations, conditions inside conditions */
  depth: 8,
  relations: 50,
  /** bytes of nested rows that nobody counts */
  uncounted: 16 * 1024 * 1024,
  conditions: 500,
}

export const malformed = (message: string) => new Refusal(400, '22023', message)
export const tooMuch = (message: string) => new Refusal(400, '54000', message)
export type Fields = Record<string, unknown>

export function fieldsOf(value: unknown, what: string): Fields {
  if (typeof value !== 'object' || value === null || Array.isArray(value)) throw malformed(`${what} must be an object`)
  return value as Fields
}

export function listOf(value: unknown, what: string): unknown[] {
  if (!Array.isArray(value)) throw malformed(`${what} must be a list`)
  return value
}

export function wholeNumber(value: unknown, what: string): number {
  if (!Number.isSafeInteger(value) || (value as number) < 0) throw malformed(`${what} must be a whole number`)
  return value as number
}
