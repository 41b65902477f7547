import { createHash, createHmac, randomBytes, randomInt, scrypt, timingSafeEqual } from 'node:crypto'
import type { Backend } from '../backend'

const cost = { N: 2 ** 14, r: 8, p: 5 }

function derive(password: string, salt: Buffer, { N, r, p }: typeof cost): Promise<Buffer> {
  return new Promise((resolve, reject) =>
    // typed on two keyboards, the same Polish letter may arrive in two forms
    scrypt(password.normalize('NFKC'), salt, 32, { N, r, p, maxmem: 256 * N * r }, (error, key) =>
      error ? reject(error) : resolve(key),
    ),
  )
}

export async function hashPassword(password: string): Promise<string> {
  const salt = randomBytes(16)
  const key = await derive(password, salt, cost)
  return ['scrypt', cost.N, cost.r, cost.p, salt.toString('base64url'), key.toString('base64url')].join('$')
}

const nobodys = hashPassword(randomBytes(16).toString('hex'))

/** Takes the same time when there is no such account or it has no password. */
export async function isPassword(password: string, hash: string | null | undefined): Promise<boolean> {
  const [, N, r, p, salt, key] = (hash ?? (await nobodys)).split('$')
  const given = await derive(password, Buffer.from(salt!, 'base64url'), { N: Number(N), r: Number(r), p: Number(p) })
  return timingSafeEqual(given, Buffer.from(key!, 'base64url')) && hash != null
}

export const randomToken = () => randomBytes(32).toString('base64url')

export const randomCode = () => String(randomInt(1_000_000)).padStart(6, '0')

/** For what is too long to guess. */
export const digest = (token: string) => createHash('sha256').update(token).digest('base64url')

/** For what is short enough to try out, should the database ever be read by somebody else. */
export const seal = ({ settings }: Backend, ...parts: (string | number)[]) =>
  createHmac('sha256', settings.secret).update(parts.join(' ')).digest('base64url')

export function same(one: string, other: string): boolean {
  const [a, b] = [Buffer.from(one), Buffer.from(other)]
  return a.length === b.length && timingSafeEqual(a, b)
}
