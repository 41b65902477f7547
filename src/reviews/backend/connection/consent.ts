import { randomBytes } from 'node:crypto'
import { asService } from '#backend/auth/accounts'
import type { Backend } from '#backend/backend'
import { type FunctionContext, refuse } from '#backend/functions/serverFunction'
import { seal } from '#backend/secrets/secrets'
import { GoogleFailure } from '../google/failure'
import { addressOf, clientOf } from '../google/interfaces'
import { loadOf } from '../google/load'
import { askForTokens } from '../google/tokens'
import { linkKnownLocation } from './location'

const scope = 'https://www.googleapis.com/auth/business.manage'

const functionAt = ({ settings }: Backend, name: string) =>
  `${settings.get('BACKEND_URL') ?? settings.publicUrl}/functions/v1/${name}`

/** Only the sample restaurant meets the stand-in: what others connect is real. */
async function isSample(backend: Backend, organization: string): Promise<boolean> {
  const [found] = await asService(backend)(
    'select id from google_reviews_credentials where organization_id = $1 and is_sample limit 1',
    [organization],
  )
  return found !== undefined
}

const cookie = 'kelmora_google'

/**
 * Only the browser that set out may come back, so that nobody is led by a foreign link to connect his place to a stranger's
 * branch. A backend with an address of its own gets no cookies from the application.
 */
const isBound = ({ settings }: Backend) => !settings.get('BACKEND_URL')

/** Google comes back to the server's own address, and the page that waits has to be open there, too. */
function requireOwnAddress({ settings }: Backend, request: FunctionContext['request']): void {
  const origin = request.headers.get('origin')
  if (origin && URL.canParse(origin) && new URL(origin).hostname !== new URL(settings.publicUrl).hostname)
    refuse(`Otwórz Kelmorę pod adresem ${settings.publicUrl} i połącz lokal stamtąd`, 409)
}

/** The address at which the owner of the listing allows the connection; the state in it ties the answer to the branch, once. */
export async function beginConsent(
  { branch_id, org_id }: { branch_id: string; org_id: string },
  { backend, run, request, requireUser }: FunctionContext,
): Promise<Response> {
  const uid = await requireUser()
  if (isBound(backend)) requireOwnAddress(backend, request)
  await run(`select access.require($1, 'google_reviews', 'google_reviews_can_access_settings', $2)`, [
    org_id,
    branch_id,
  ])
  const played = await isSample(backend, org_id)
  const { client_id } = clientOf(backend.settings)
  if (!client_id && !played) refuse('Google nie jest połączone z tym systemem')
  const state = randomBytes(24).toString('base64url')
  await asService(backend)(
    `with forgotten as (delete from google_reviews_consents where expires_at < now())
     insert into google_reviews_consents (state, branch_id, user_id) values ($1, $2, $3)`,
    [state, branch_id, uid],
  )
  const asked = new URLSearchParams({
    response_type: 'code',
    client_id,
    redirect_uri: functionAt(backend, 'google-reviews-return'),
    scope,
    access_type: 'offline',
    // without it a second consent brings no refresh token
    prompt: 'consent',
    state,
  })
  const page = played ? functionAt(backend, 'google-stand-in') : addressOf(backend.settings, 'consent')
  const secure = backend.settings.publicUrl.startsWith('https:') ? '; Secure' : ''
  return Response.json(
    { url: `${page}?${asked}` },
    {
      headers: { 'set-cookie': `${cookie}=${state}; Path=/functions/v1; Max-Age=900; HttpOnly; SameSite=Lax${secure}` },
    },
  )
}

export interface Outcome {
  credentials_id: string
  needs_location_selection: boolean
  auto_linked: boolean
  accounts_count: number
  locations_count: number
}

/** Stores the connection of the branch that the state names. One that was there before goes on where it ended. */
export async function finishConsent(backend: Backend, said: URLSearchParams, cookies: string): Promise<Outcome> {
  const run = asService(backend)
  const state = said.get('state') ?? ''
  const isOwn = cookies.split('; ').includes(`${cookie}=${state}`)
  const [begun] = await run<{ branch_id: string; organization_id: string }>(
    `with begun as (delete from google_reviews_consents where state = $1 and expires_at > now() returning branch_id)
     select branch_id, organization_id from begun join branches on branches.id = branch_id`,
    [isOwn || !isBound(backend) ? state : ''],
  )
  if (!begun) refuse('Ten link już nie działa. Połącz lokal jeszcze raz.')
  const code = said.get('code')
  if (!code) refuse('Google nie dostało zgody na połączenie')

  const { branch_id, organization_id } = begun!
  const played = await isSample(backend, organization_id)
  const { access_token, refresh_token, expires_in } = await askForTokens(backend, loadOf(backend, played), {
    grant_type: 'authorization_code',
    code: code!,
    redirect_uri: functionAt(backend, 'google-reviews-return'),
  })
  if (!refresh_token) throw new GoogleFailure('refused', 'brak zgody na dostęp poza oknem logowania')
  const [connection] = await run<{ id: string; known_location: string | null }>(
    `with connected as (
       insert into google_reviews_credentials (organization_id, branch_id, is_sample) values ($1, $2, $3)
       on conflict (branch_id) do update set is_active = true, connection_status = 'active', google_location_id = null,
         last_sync_error = null, is_sample = excluded.is_sample, created_at = now()
       returning id, known_location
     ), kept as (
       insert into google_reviews_tokens (credentials_id, refresh_token, access_token, access_token_expires_at)
       select id, $4, $5, now() + make_interval(secs => $6) from connected
       on conflict (credentials_id) do update set refresh_token = excluded.refresh_token,
         access_token = excluded.access_token, access_token_expires_at = excluded.access_token_expires_at
     )
     select id, known_location from connected`,
    [
      organization_id,
      branch_id,
      played,
      seal(backend.settings, refresh_token!),
      seal(backend.settings, access_token),
      expires_in,
    ],
  )
  return linkKnownLocation(backend, { id: connection!.id, is_sample: played }, connection!.known_location)
}

/**
 * Google keeps the consent: it is one for all branches that the same person connected, and would end for the others, too.
 * Forgetting it here is enough.
 */
export async function disconnect(backend: Backend, connection: string): Promise<void> {
  await asService(backend)(
    `with forgotten as (delete from google_reviews_tokens where credentials_id = $1),
     stopped as (
       update google_review_auto_reply_queue set status = 'pending', scheduled_at = null where status in ('pending', 'approved')
         and review_id in (select id from google_reviews where credentials_id = $1)
     )
     update google_reviews_credentials set is_active = false, connection_status = 'disconnected',
       google_location_id = null, last_sync_error = null
     where id = $1`,
    [connection],
  )
}
