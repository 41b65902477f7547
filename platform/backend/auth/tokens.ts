import { jwtVerify, SignJWT } from 'jose'
import type { Backend } from '../backend'
import { type Claims, nobody } from '../database/database'
import { Refusal } from '../refusal'

const key = (backend: Backend) => new TextEncoder().encode(backend.settings.secret)

/** An access token for one sign-in session; it says who, never what they may do. */
export function signAccessToken(backend: Backend, uid: string, sid: string, seconds: number): Promise<string> {
  return new SignJWT({ sid })
    .setProtectedHeader({ alg: 'HS256' })
    .setSubject(uid)
    .setIssuedAt()
    .setExpirationTime(`${seconds}s`)
    .sign(key(backend))
}

/** Who sends the request. No token, or the application's public key in its place, is nobody; a bad one is refused. */
export async function callerOf(backend: Backend, headers: Headers): Promise<Claims> {
  const token = headers.get('authorization')?.replace(/^Bearer /i, '')
  if (!token || !token.includes('.')) return nobody
  try {
    const { payload } = await jwtVerify(token, key(backend), { algorithms: ['HS256'] })
    return { role: 'authenticated', uid: payload.sub!, sid: payload.sid as string }
  } catch {
    throw new Refusal(401, 'PGRST301', 'JWT expired or invalid')
  }
}
