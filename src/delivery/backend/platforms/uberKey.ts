/*
 * Gives the Authorization value for Uber Eats calls. The sealed key in delivery_keys serves while
 * it has more than an hour left; otherwise a new one is asked for, stored over the same row and
 * returned. Null means that no key could be had.
 */
import { asService } from '#backend/auth/accounts'
import { seal, unseal } from '#backend/secrets/secrets'
import { textOf } from '../../payload/entries'
import type { Opening } from './adapter'
import { askForToken } from './tokens'

const scope = [
  'eats.order',
  'eats.store',
  'eats.store.status.write',
  'eats.store.orders.read',
  'eats.store.orders.restaurantdelivery.status',
].join(' ')

/** One key opens all restaurants. It is kept, as the platform gives few of them and ends the oldest for one too many. */
export async function uberKey({ backend, refused }: Opening): Promise<string | null> {
  const run = asService(backend)
  const [known] = await run<{ access_token: string }>(
    `select access_token from delivery_keys where platform = 'uber_eats' and expires_at > now() + interval '1 hour'`,
  )
  // The comparison with refused is made with the Bearer prefix on. A kept key that equals it is
  // passed over although its time has not run out, and a new one is fetched.
  const kept = known && `Bearer ${unseal(backend.settings, known.access_token)}`
  if (kept && kept !== refused) return kept

  const answer = await askForToken(backend, 'uber_eats', { grant_type: 'client_credentials', scope })
  const token = answer && answer.status < 300 ? textOf(answer.body.access_token) : null
  if (!token) return null
  // Without expires_in the row is stored as ending now, so the next call asks again.
  await run(
    `insert into delivery_keys (platform, access_token, expires_at)
     values ('uber_eats', $1, now() + make_interval(secs => $2))
     on conflict (platform) do update set access_token = excluded.access_token, expires_at = excluded.expires_at`,
    [seal(backend.settings, token), Number(answer!.body.expires_in ?? 0)],
  )
  return `Bearer ${token}`
}
