import type { Value } from '../database/database'
import { Refusal } from '../refusal'
import { type Fields, malformed } from './input'

/** One statement answers a request. Its row holds the answer as JSON text, and how many rows were found or written. */
export interface Statement {
  text: string
  values: readonly Value[]
}

export interface Found<Body = string> {
  body: Body | null
  count: number | string
}

/** Whether exactly one row is expected, or at most one; else a list. */
export function expectedOf({ expect }: Fields): 'one' | 'optional' | null {
  if (expect === undefined) return null
  if (expect === 'one' || expect === 'optional') return expect
  throw malformed('What can be expected is "one" row or an "optional" one')
}

/** How many rows are read. Where one is expected, a second tells that there are several, unless only the first is asked for. */
export const limitOf = (request: Fields) => (expectedOf(request) && request.limit !== 1 ? 2 : request.limit)

/** The rows r as JSON text: a list, or the first of them where one is expected. */
export const asJson = (request: Fields) =>
  expectedOf(request) ? '(json_agg(r) -> 0)::text' : `coalesce(json_agg(r), '[]')::text`

/** The answer as it goes out, in the words of PostgreSQL. */
export function answerOf(
  { body, count }: Found<string | Uint8Array>,
  request: Fields,
): string | Uint8Array<ArrayBuffer> {
  const expected = expectedOf(request)
  const found = Number(count)
  if (found > 1 ? expected : expected === 'one' && found === 0)
    throw new Refusal(406, 'PGRST116', `One row was expected, and ${found > 1 ? 'several' : 'none'} found`)
  const end = `${request.count === true ? `,"count":${found}` : ''}}`
  if (body === null || typeof body === 'string') return `{"data":${body ?? 'null'}${end}`
  return Buffer.concat([Buffer.from('{"data":'), body, Buffer.from(end)])
}

/** The answers to the parts of one request, none perhaps, as one. */
export function joined(parts: Found[], request: Fields): Found {
  const bodies = parts.flatMap(({ body }) => (body === null || body === '[]' ? [] : [body.slice(1, -1)]))
  return {
    body: request.select === undefined || expectedOf(request) ? null : `[${bodies.join()}]`,
    count: parts.reduce((sum, { count }) => sum + Number(count), 0),
  }
}
