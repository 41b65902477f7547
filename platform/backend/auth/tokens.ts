import { jwtVerify, SignJWT } from 'jose'
import type { Backend } from '../backend'
import { type Claims, nobody, service } from '../database/database'
import { Refusal } from '../refusal'

const key = (backend: Backend) => new TextEncoder().encode(backend.settings.secret)

/**
 * How long an access token is good. An open page is signed out after three hours without activity, and renewing the
 * token counts as activity: it has to be good for longer than that.
 */
export const accessSeconds = 4 * 60 * 60

/** An access token for one sign-in session; it says who, never what they may do. */
export function signAccessToken(
  backend: Backend,
  uid: string,
  sid: string,
  seconds = accessSeconds,
  generation = 1,
): Promise<string> {
  return new SignJWT({ sid, generation })
    .setProtectedHeader({ alg: 'HS256' })
    .setSubject(uid)
    .setIssuedAt()
    .setExpirationTime(`${seconds}s`)
    .sign(key(backend))
}

/** A note that only this server can have written, carried by somebody's browser for a few minutes. */
export const signNote = (backend: Backend, purpose: string, note: Record<string, string>) =>
  new SignJWT({ note })
    .setProtectedHeader({ alg: 'HS256' })
    .setAudience(purpose)
    .setExpirationTime('10m')
    .sign(key(backend))

export async function readNote(
  backend: Backend,
  purpose: string,
  token: string,
): Promise<Record<string, string> | null> {
  try {
    const { payload } = await jwtVerify(token, key(backend), { algorithms: ['HS256'], audience: purpose })
    return payload.note as Record<string, string>
  } catch {
    return null
  }
}

/**
 * Sessions that ended while their access tokens are still good, so that a signed-out browser is told so at once and does
 * not go on with empty lists. Each server process learns of the others' sign-outs within seconds.
 */
class EndedSessions {
  private readonly ended = new Map<string, number>()
  private readAt = -Infinity
  private triedAt = -Infinity
  private reading: Promise<void> | null = null

  constructor(private readonly backend: Backend) {}

  add(sid: string): void {
    this.ended.set(sid, performance.now())
  }

  async has(sid: string): Promise<boolean> {
    if (this.readAt < 0 || performance.now() - this.triedAt > 5000)
      this.reading ??= this.read().finally(() => (this.reading = null))
    if (this.readAt < 0) await this.reading
    return this.ended.has(sid)
  }

  private async read(): Promise<void> {
    const now = performance.now()
    const first = this.readAt < 0
    this.triedAt = now
    try {
      const rows = await this.backend.database.run<{ id: string }>(
        service,
        'select id from auth.sessions where ended_at > now() - make_interval(secs => $1)',
        [first ? accessSeconds : (now - this.readAt) / 1000 + 60],
      )
      for (const { id } of rows) if (!this.ended.has(id)) this.ended.set(id, now)
      for (const [id, since] of this.ended) if (now - since > accessSeconds * 1000) this.ended.delete(id)
      this.readAt = now
    } catch (error) {
      if (first) throw error
      this.backend.log('error', `The ended sessions cannot be read: ${(error as Error).message}`)
    }
  }
}

const endedSessions = new WeakMap<Backend, EndedSessions>()

export function endedSessionsOf(backend: Backend): EndedSessions {
  const known = endedSessions.get(backend) ?? new EndedSessions(backend)
  endedSessions.set(backend, known)
  return known
}

interface Verified {
  claims: Claims & { sid: string }
  /** when the token lapses, in milliseconds */
  until: number
}

/** A browser sends the same token for hours: its signature is looked at once. */
const verified = new WeakMap<Backend, Map<string, Verified>>()
const remembered = 5000

async function verify(backend: Backend, token: string): Promise<Verified | null> {
  const known = verified.get(backend) ?? new Map<string, Verified>()
  verified.set(backend, known)
  const before = known.get(token)
  if (before) return before.until > Date.now() ? before : null
  const { payload } = await jwtVerify(token, key(backend), { algorithms: ['HS256'] }).catch(() => ({ payload: null }))
  if (!payload?.sub || typeof payload.sid !== 'string') return null
  await backend.database.run(
    service,
    'update auth.sessions set has_arrived = true where id = $1 and generation = $2 and not has_arrived',
    [payload.sid, payload.generation as number],
  )
  const found: Verified = {
    claims: { role: 'authenticated', uid: payload.sub, sid: payload.sid },
    until: (payload.exp ?? 0) * 1000,
  }
  if (known.size >= remembered) known.clear()
  known.set(token, found)
  return found
}

const id = /^[0-9a-f]{8}(-[0-9a-f]{4}){3}-[0-9a-f]{12}$/

/** Who sends the request. No token, or the application's public key in its place, is nobody; a bad one is refused. */
export async function callerOf(backend: Backend, headers: Headers): Promise<Claims> {
  const token = headers.get('authorization')?.replace(/^Bearer /i, '')
  if (!token || !token.includes('.')) return nobody
  const found = await verify(backend, token)
  if (!found || (await endedSessionsOf(backend).has(found.claims.sid)))
    throw new Refusal(401, 'PGRST301', 'JWT expired or invalid')
  const organization = headers.get('x-organization')
  return organization && id.test(organization) ? { ...found.claims, organization } : found.claims
}
