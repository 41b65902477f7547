/*
 * Keeps each restaurant's Wolt keys sealed in delivery_accounts and hands out one that still
 * works. woltKey reads the row in a loop; when the key is ending or was refused, it claims the
 * renewal in the database and lets renew store the new pair, which the next round reads. Callers
 * that don't get the claim keep reading until the new key appears or eight seconds have passed.
 */
import { setTimeout as pause } from 'node:timers/promises'
import { asService } from '#backend/auth/accounts'
import type { Backend } from '#backend/backend'
import { seal, unseal } from '#backend/secrets/secrets'
import { type Entry, textOf } from '../../payload/entries'
import type { Opening } from './adapter'
import { askForToken } from './tokens'

/** A restaurant's keys, each sealed. The one that renews them counts once. */
export interface Keys {
  access_token: string
  refresh_token: string
  expires_at: string
}

const [ASK_AGAIN_MS, LONGEST_WAIT_MS] = [200, 8000]

/**
 * Both tokens are required, since a pair without the refresh token could not be renewed later.
 * Without expires_in an hour is assumed.
 */
export function sealKeys({ settings }: Pick<Backend, 'settings'>, token: Entry): Keys | null {
  const [access, refresh] = [textOf(token.access_token), textOf(token.refresh_token)]
  if (!access || !refresh) return null
  return {
    access_token: seal(settings, access),
    refresh_token: seal(settings, refresh),
    expires_at: new Date(Date.now() + Number(token.expires_in ?? 3600) * 1000).toISOString(),
  }
}

/** The restaurant's key, renewed where it has ended; nothing once its owner has to sign in again. */
export async function woltKey({ backend, account, refused }: Opening): Promise<string | null> {
  const run = asService(backend)
  for (const until = Date.now() + LONGEST_WAIT_MS; Date.now() < until; await pause(ASK_AGAIN_MS)) {
    const [known] = await run<{ credentials: Partial<Keys> }>(
      'select credentials from delivery_accounts where id = $1 and is_active and refused_at is null',
      [account],
    )
    const { access_token, refresh_token, expires_at } = known?.credentials ?? {}
    if (!access_token || !refresh_token) return null
    const key = `Bearer ${unseal(backend.settings, access_token)}`
    // A key with less than a minute left counts as ended, so it does not run out on the way. An
    // unreadable date fails the comparison too and leads to renewal.
    if (key !== refused && Date.parse(expires_at!) > Date.now() + 60_000) return key
    // one server process renews them while the others wait for what comes
    const [begun] = await run(
      `update delivery_accounts set renewing_since = now() where id = $1 and credentials ->> 'refresh_token' = $2
         and coalesce(renewing_since < now() - interval '1 minute', true) returning id`,
      [account, refresh_token],
    )
    if (begun && !(await renew(backend, account, unseal(backend.settings, refresh_token)))) return null
  }
  return null
}

async function renew(backend: Backend, account: string | null, refresh_token: string): Promise<boolean> {
  const answer = await askForToken(backend, 'wolt', { grant_type: 'refresh_token', refresh_token })
  const keys = answer && answer.status < 300 ? sealKeys(backend, answer.body) : null
  // any other refusal is about this server, and not about the restaurant
  const isRefused = answer?.status === 400
  // One statement frees the claim and stores the result. Without new keys the old ones stay; a 400
  // also sets refused_at, which hides the account from woltKey's select.
  await asService(backend)(
    `update delivery_accounts set renewing_since = null, credentials = coalesce($2, credentials),
       refused_at = case when $3 then now() end
     where id = $1`,
    [account, keys, isRefused],
  )
  if (!keys) backend.log('warning', `Wolt has not renewed the key of a restaurant: ${answer?.status ?? 'no answer'}`)
  return keys !== null
}
