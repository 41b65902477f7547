import { createHmac, randomUUID } from 'node:crypto'
import type { Clock } from './clock'
import { Refusal } from './network'

export const hmac = (key: string, text: string, form: 'hex' | 'base64url' = 'hex') =>
  createHmac('sha256', key).update(text).digest(form)

const asPart = (value: object) => Buffer.from(JSON.stringify(value)).toString('base64url')

interface Sealed {
  jti: string
  exp: number
}

/** JWTs, which hold also after this server was started anew. What has ended is known only since then. */
export function makeTokens<Note extends object>(key: string, clock: Clock) {
  const ended = new Set<string>()
  return {
    sign(note: Note, seconds: number): string {
      const exp = Math.floor(clock.now() / 1000) + seconds
      const text = `${asPart({ alg: 'HS256', typ: 'JWT' })}.${asPart({ ...note, jti: randomUUID(), exp })}`
      return `${text}.${hmac(key, text, 'base64url')}`
    },
    /** What it says, unless it has lapsed or somebody else made it. */
    read(token: string): (Note & Sealed) | null {
      const [head, body = '', signature] = token.split('.')
      if (signature !== hmac(key, `${head}.${body}`, 'base64url')) return null
      const note = JSON.parse(Buffer.from(body, 'base64url').toString()) as Note & Sealed
      return note.exp * 1000 > clock.now() ? note : null
    },
    end: (id: string) => void ended.add(id),
    isEnded: (id: string) => ended.has(id),
  }
}

/** What the owner's browser comes back to once he has agreed, or refused: the address he was sent from says where. */
export function comeBack(address: string | URL, clientId: string, codeFor: ((back: string) => string) | null) {
  const asked = new URL(address).searchParams
  const back = asked.get('redirect_uri')
  if (asked.get('client_id') !== clientId || asked.get('response_type') !== 'code' || !back || !asked.get('state'))
    throw new Refusal(400, 'invalid_request: client_id, response_type=code, redirect_uri and state are needed')
  const url = new URL(back)
  if (codeFor) url.searchParams.set('code', codeFor(back))
  else url.searchParams.set('error', 'access_denied')
  url.searchParams.set('state', asked.get('state')!)
  return url.href
}
