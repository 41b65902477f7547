/*
 * Links a branch to a location at the aggregator through an OAuth code exchange, and ends such a
 * link. beginSignIn stores a random state with the branch and gives the address to open;
 * finishSignIn uses that state up, has tokenFor trade the code for a token, and writes the
 * connection with its sealed key. It then registers the callback and, once that has worked, passes
 * on a pause, slow mode and opening hours. Without HUBRISE_SIGN_IN_URL both halves work only where
 * isPlayed allows it.
 */
import { randomBytes } from 'node:crypto'
import { asService } from '#backend/auth/accounts'
import type { Backend } from '#backend/backend'
import { requireOperator } from '#backend/functions/requireOperator'
import { type FunctionContext, refuse } from '#backend/functions/serverFunction'
import { seal } from '#backend/secrets/secrets'
import { isPlayed } from '../platforms/reach'
import { askAggregator, type Link, linkColumns } from './link'
import { tellPlatforms } from './restaurantStatus'

/**
 * Goes into the sign-in address and into the code exchange: OAuth wants the same redirect_uri in
 * both, so keep one source for the two.
 */
const callbackPage = '/oauth/hubrise/callback'

/** Only the operator's staff link branches. */
export const requireLinker = (context: FunctionContext) =>
  requireOperator(context, 'Połączenie konfiguruje zespół Kelmora')

/** The address at which the operator allows the link; the state in it ties the answer to the branch, once. */
export async function beginSignIn(branch: string, context: FunctionContext): Promise<{ auth_url: string }> {
  const uid = await requireLinker(context)
  const { backend } = context
  const { settings } = backend
  const address = settings.get('HUBRISE_SIGN_IN_URL')
  if (!address && !isPlayed(backend, 'hubrise')) refuse('HubRise nie jest połączone z tym systemem')
  // 24 random bytes give 32 base64url characters, with no padding and nothing that an address has
  // to escape.
  const state = randomBytes(24).toString('base64url')
  // Each start also clears out expired states. The insert names no expires_at, so the table has to
  // fill it in; finishSignIn accepts a state only before that time.
  await asService(backend)(
    `with forgotten as (delete from hubrise_sign_ins where expires_at < now())
     insert into hubrise_sign_ins (state, branch_id, user_id) values ($1, $2, $3)`,
    [state, branch, uid],
  )
  const asked = new URLSearchParams({
    response_type: 'code',
    client_id: settings.get('HUBRISE_API_KEY') ?? '',
    redirect_uri: settings.publicUrl + callbackPage,
    scope: 'location[orders.write,customer_list.read,catalog.write,inventory.write]',
    state,
  })
  return {
    auth_url: `${address ? `${address}/authorize` : `${settings.publicUrl}/functions/v1/delivery-stand-in`}?${asked}`,
  }
}

/**
 * Only the first two fields are required: tokenFor checks them before it casts the answer to this
 * type. Callers turn a missing name or catalogue into null.
 */
interface Token {
  access_token: string
  location_id: string
  location_name?: string
  catalog_id?: string
}

async function tokenFor(backend: Backend, code: string, branch: string): Promise<Token> {
  const { settings } = backend
  const address = settings.get('HUBRISE_SIGN_IN_URL')
  if (!address) {
    if (!isPlayed(backend, 'hubrise')) refuse('HubRise nie jest połączone z tym systemem')
    const played = `stand-in-${branch.slice(0, 8)}`
    return { access_token: 'stand-in', location_id: played, location_name: 'Lokal na próbę', catalog_id: played }
  }
  // A network failure and the 15 second limit both reject the fetch, and become the same 502.
  const response = await fetch(`${address}/token`, {
    method: 'POST',
    body: new URLSearchParams({
      grant_type: 'authorization_code',
      code,
      client_id: settings.get('HUBRISE_API_KEY') ?? '',
      client_secret: settings.get('HUBRISE_SECRET') ?? '',
      redirect_uri: settings.publicUrl + callbackPage,
    }),
    signal: AbortSignal.timeout(15_000),
  }).catch(() => refuse('HubRise nie odpowiada', 502))
  // A body that is not JSON counts as an empty object, so it ends in the refusal below instead of
  // a parse error.
  const token = (await response.json().catch(() => ({}))) as Partial<Token>
  if (!response.ok || !token.access_token || !token.location_id) refuse('HubRise nie potwierdził połączenia', 502)
  return token as Token
}

/** Links the branch that the state names to the location that was chosen at the aggregator. */
export async function finishSignIn(
  { code, state }: { code: string; state: string },
  { backend }: FunctionContext,
): Promise<{ location_name: string | null }> {
  const run = asService(backend)
  // Deleting and reading in one statement makes the state good for one use: of two simultaneous
  // calls only one gets the row. It is gone even if the exchange fails afterwards, so staff then
  // start again.
  const [begun] = await run<{ branch_id: string }>(
    'delete from hubrise_sign_ins where state = $1 and expires_at > now() returning branch_id',
    [String(state)],
  )
  if (!begun) refuse('Ten link już nie działa. Połącz lokal jeszcze raz.')
  const branch = begun!.branch_id
  const token = await tokenFor(backend, String(code), branch)
  // The branch itself is left out, so it can be linked again to its own location. A token without
  // a catalogue passes null, which equals nothing in SQL, so only the location counts then. If
  // both kinds of clash exist, the sort puts the location first and its message is shown.
  const [taken] = await run<{ is_location: boolean }>(
    `select hubrise_location_id = $1 as is_location from hubrise_connections link
     left join hubrise_keys on hubrise_connection_id = link.id
     where connection_status = 'connected' and branch_id <> $2 and (hubrise_location_id = $1 or catalog_id = $3)
     order by is_location desc limit 1`,
    [String(token.location_id), branch, token.catalog_id ?? null],
  )
  if (taken)
    refuse(
      taken.is_location
        ? 'Ta lokalizacja HubRise jest już połączona z innym lokalem'
        : 'Tego katalogu HubRise używa już inny lokal. Połącz jeszcze raz i wybierz osobny katalog dla tego lokalu.',
      409,
    )
  // One statement writes the link and its key, so neither is stored without the other. A branch
  // linked before keeps its row and id; location and key are replaced, old failures are cleared,
  // and the catalogue becomes null if the token names none.
  const [link] = await run<Link & { opening_hours: object | null }>(
    `with linked as (
       insert into hubrise_connections (organization_id, branch_id, connection_status, hubrise_location_id, hubrise_location_name)
       select organization_id, id, 'connected', $2, $3 from branches where id = $1
       on conflict (branch_id) do update set connection_status = 'connected', hubrise_location_id = excluded.hubrise_location_id,
         hubrise_location_name = excluded.hubrise_location_name, last_failed_at = null, last_failed_reason = null,
         last_error = null, updated_at = now()
       returning ${linkColumns}, opening_hours
     ), kept as (
       insert into hubrise_keys (hubrise_connection_id, access_token, catalog_id) select id, $4, $5 from linked
       on conflict (hubrise_connection_id) do update set access_token = excluded.access_token,
         catalog_id = excluded.catalog_id, updated_at = now()
     )
     select * from linked`,
    [
      branch,
      String(token.location_id),
      token.location_name ?? null,
      seal(backend.settings, token.access_token),
      token.catalog_id ?? null,
    ],
  )
  // without it no order comes: the operator sees that, and can try again
  await registerCallback(backend, link!.id)
    .then(() => tellHowItSells(backend, link!))
    .catch((error: Error) => backend.log('warning', error.message))
  return { location_name: token.location_name ?? null }
}

/** The location may be another one than before: where the branch is paused or slow, it is, too. */
async function tellHowItSells(backend: Backend, { opening_hours, ...link }: Link & { opening_hours: object | null }) {
  if (!link.ordering_activated || link.busy_mode) await tellPlatforms(backend, link, link.id)
  if (opening_hours)
    await askAggregator(backend, link.id, { method: 'PATCH', path: '/location', body: { opening_hours } })
}

/** Tells the aggregator where the orders of this branch are to be sent. */
export async function registerCallback(backend: Backend, link: string): Promise<void> {
  const { settings } = backend
  // BACKEND_URL goes before the public address when it is set.
  const url = `${settings.get('BACKEND_URL') ?? settings.publicUrl}/functions/v1/hubrise-calls`
  await askAggregator(backend, link, {
    method: 'POST',
    path: '/callback',
    body: { url, events: { order: ['create', 'update'], location: ['update'] } },
  })
  // Runs only after the aggregator has taken the request, so a failed registration leaves the
  // stored callback_url as it was.
  await asService(backend)('update hubrise_connections set callback_url = $2 where id = $1', [link, url])
}

export async function disconnect(backend: Backend, link: string): Promise<void> {
  // the link ends here also when the aggregator does not hear of it: its calls are refused from now on
  await askAggregator(backend, link, { method: 'DELETE', path: '/callback' }).catch((error: Error) =>
    backend.log('warning', error.message),
  )
  // Removes the key and keeps the connection row, which a later sign-in of the same branch takes
  // up again through its conflict on branch_id.
  await asService(backend)(
    `with forgotten as (delete from hubrise_keys where hubrise_connection_id = $1)
     update hubrise_connections set connection_status = 'disconnected', callback_url = null, last_failed_at = null,
       last_failed_reason = null, last_error = null, updated_at = now()
     where id = $1`,
    [link],
  )
}
