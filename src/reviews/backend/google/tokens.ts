/*
 * Supplies the access token for each request to Google. `accessToken` hands out the stored token
 * while it is fresh, and otherwise trades the refresh token for a new one through `askForTokens`,
 * then seals, stores and returns it. Tokens lie sealed in the database and are opened only for
 * use. Problems surface as a `GoogleFailure`, where "consent" means that the owner has to connect
 * again.
 */
import { asService } from '#backend/auth/accounts'
import type { Backend } from '#backend/backend'
import { seal, unseal } from '#backend/secrets/secrets'
import { GoogleFailure } from './failure'
import { addressOf, clientOf } from './interfaces'
import type { Load } from './load'

export interface Tokens {
  access_token: string
  /**
   * Renewal in `accessToken` does not read this and leaves the stored refresh token as it is.
   */
  refresh_token?: string
  /** seconds */
  expires_in: number
}

/** Exchanges a consent, or renews what it gave. */
export async function askForTokens(backend: Backend, load: Load, grant: Record<string, string>): Promise<Tokens> {
  const { settings } = backend
  const response = await load(addressOf(settings, 'tokens'), {
    method: 'POST',
    body: new URLSearchParams({ ...clientOf(settings), ...grant }),
  }).catch(() => null)
  // No answer and a server error count the same. Nothing is tried again at this level.
  if (!response || response.status >= 500) throw new GoogleFailure('away')
  if (response.status === 429) throw new GoogleFailure('quota')
  const said = (await response.json().catch(() => ({}))) as Partial<Tokens> & { error?: string }
  // Has to come before the check of `ok`: this error arrives with a failing status and would
  // otherwise be reported as "refused", and `askGoogle` would not mark the connection.
  if (said.error === 'invalid_grant') throw new GoogleFailure('consent')
  if (!response.ok || !said.access_token) throw new GoogleFailure('refused', said.error ?? String(response.status))
  return said as Tokens
}

interface Kept {
  refresh_token: string
  access_token: string | null
  is_fresh: boolean
}

/** A token that opens the connection's listing, renewed when its hour is over or it was refused. */
export async function accessToken(
  backend: Backend,
  load: Load,
  connection: string,
  refused: string | null = null,
): Promise<string> {
  const run = asService(backend)
  const [kept] = await run<Kept>(
    `select refresh_token, access_token, access_token_expires_at > now() + interval '1 minute' as is_fresh
     from google_reviews_tokens where credentials_id = $1`,
    [connection],
  )
  // Without a row there is no refresh token to renew with, so only a new consent helps.
  if (!kept) throw new GoogleFailure('consent')
  const open = (sealed: string) => {
    try {
      return unseal(backend.settings, sealed)
    } catch {
      // SECRET is no longer the one it was
      throw new GoogleFailure('consent')
    }
  }
  // The query demands more than a minute of remaining life, so a token does not run out on its way
  // to Google. One given for 3600 seconds is reused for 59 minutes.
  const known = kept.access_token && kept.is_fresh ? open(kept.access_token) : null
  // If another call has renewed the token since it was refused, the stored one differs from
  // `refused` and is used without a second renewal.
  if (known && known !== refused) return known
  const { access_token, expires_in } = await askForTokens(backend, load, {
    grant_type: 'refresh_token',
    refresh_token: open(kept.refresh_token),
  })
  await run(
    `update google_reviews_tokens set access_token = $2, access_token_expires_at = now() + make_interval(secs => $3)
     where credentials_id = $1`,
    [connection, seal(backend.settings, access_token), expires_in],
  )
  return access_token
}
