/*
 * Links a branch to a restaurant at Wolt or Uber Eats through the owner's OAuth consent.
 * beginSignIn stores a random state and returns the platform's address; finishSignIn takes that
 * state back, trades the code for a token and links at once or, when Uber Eats lists several
 * restaurants, keeps the sealed token under the same state for chooseRestaurant. The steps share
 * only the delivery_sign_ins row, and take deletes it, so a step that fails afterwards means
 * starting again from beginSignIn. The lasting link is written last, by keepLink.
 */
import { randomBytes } from 'node:crypto'
import { asService } from '#backend/auth/accounts'
import type { Backend } from '#backend/backend'
import { type FunctionContext, refuse } from '#backend/functions/serverFunction'
import { seal, unseal } from '#backend/secrets/secrets'
import { at, type Entry, entriesAt, textOf } from '../../../payload/entries'
import type { LinkOutcome, SignInPlatform } from '../../../serverFunctions'
import { addressOf, type Answer, identityAt, isPlayed, isReachable, send } from '../../platforms/send'
import { askForToken } from '../../platforms/tokens'
import { sealKeys } from '../../platforms/woltKey'
import { type Branch, keepLink, ownBranch } from './links'

/**
 * Sent both with the sign-in page and with the code, as OAuth wants the same redirect_uri in both
 * requests.
 */
const callbackPage = '/oauth/delivery/callback'
const names: Record<SignInPlatform, string> = { wolt: 'Wolt', uber_eats: 'Uber Eats' }
/**
 * The platform comes from outside, so its type proves nothing at run time; hasOwn also turns down
 * inherited names such as "toString".
 */
const isSignInPlatform = (name: string): name is SignInPlatform => Object.hasOwn(names, name)

const unconfirmed = (platform: SignInPlatform) => refuse(`${names[platform]} nie potwierdza połączenia`, 502)

/** The platform's page on which the owner agrees; the state ties his answer to the branch and to him. */
export async function beginSignIn(
  { branch_id, platform }: { branch_id: string; platform: SignInPlatform },
  context: FunctionContext,
): Promise<{ auth_url: string }> {
  const { backend } = context
  const branch = await ownBranch(branch_id, context)
  if (!isSignInPlatform(platform) || !isReachable(backend, platform)) refuse('Tej platformy nie można tu połączyć')
  // 24 random bytes make 32 characters that need no escaping in an address.
  const state = randomBytes(24).toString('base64url')
  await asService(backend)(
    `with forgotten as (delete from delivery_sign_ins where expires_at < now())
     insert into delivery_sign_ins (state, platform, branch_id, user_id) values ($1, $2, $3, $4)`,
    [state, platform, branch.id, await context.requireUser()],
  )
  const url = pageOf(backend, platform)
  const asked = {
    response_type: 'code',
    client_id: identityAt(backend, platform).clientId,
    redirect_uri: backend.settings.publicUrl + callbackPage,
    state,
    ...(platform === 'uber_eats' && { scope: 'eats.pos_provisioning' }),
  }
  // set escapes each value and leaves a query that the address already has, such as platform from
  // pageOf.
  for (const [name, value] of Object.entries(asked)) url.searchParams.set(name, value)
  return { auth_url: url.href }
}

function pageOf(backend: Backend, platform: SignInPlatform): URL {
  if (isPlayed(backend, platform))
    return new URL(`${backend.settings.publicUrl}/functions/v1/delivery-stand-in?platform=${platform}`)
  const address =
    addressOf(backend, platform, 'SIGN_IN_URL') ?? refuse(`${names[platform]} nie jest połączone z tym systemem`)
  // Wolt's configured address is the whole page, while Uber Eats' is a base that still needs the
  // path.
  return new URL(platform === 'wolt' ? address : `${address}/oauth/v2/authorize`)
}

interface Begun extends Branch {
  platform: SignInPlatform
  /**
   * Sealed; null in the rows of beginSignIn, filled only while the owner has several restaurants
   * to choose from.
   */
  access_token: string | null
}

/** Who began a sign-in ends it, once: nobody else's restaurant comes to his branch by a link that he sent. */
async function take(state: string, context: FunctionContext): Promise<Begun> {
  // Deleting and reading in one statement lets only one of two simultaneous calls get the row.
  const [begun] = await asService(context.backend)<Begun>(
    `with begun as (
       delete from delivery_sign_ins where state = $1 and user_id = $2 and expires_at > now() returning *
     )
     select branch.id, organization_id, platform, access_token from begun join branches branch on branch.id = branch_id`,
    [String(state), await context.requireUser()],
  )
  if (!begun) return refuse('Ten link już nie działa. Połącz lokal jeszcze raz.')
  // The right to run the branch is checked again, as it may have been lost since the sign-in
  // began.
  await ownBranch(begun.id, context)
  return begun
}

/** Links the restaurant for which the owner has agreed; of several he chooses one. */
export async function finishSignIn(
  { code, state }: { code: string; state: string },
  context: FunctionContext,
): Promise<LinkOutcome> {
  const { backend } = context
  const { platform, ...branch } = await take(state, context)
  const answer = await askForToken(backend, platform, {
    grant_type: 'authorization_code',
    code: String(code),
    redirect_uri: backend.settings.publicUrl + callbackPage,
  })
  // No answer, a refusal and an answer without a token all become null and end in the same
  // message.
  const token = answer && answer.status < 300 ? textOf(answer.body.access_token) : null
  if (!token) return unconfirmed(platform)
  if (platform === 'wolt') {
    const store_id = venueIn(token)
    const credentials = sealKeys(backend, answer!.body)
    if (!store_id || !credentials) return unconfirmed(platform)
    await keepLink(backend, branch, { platform, store_id, credentials })
    return { restaurant: store_id }
  }
  const found = await callAsOwner(backend, token, 'GET', '/v1/eats/stores')
  // A store without an id is left out, since nothing could be linked by it; one without a name
  // goes by its id.
  const restaurants = entriesAt(found?.body, 'stores').flatMap((store) => {
    const id = textOf(store.store_id, store.id)
    return id ? [{ id, name: textOf(store.name) ?? id }] : []
  })
  if (restaurants.length === 0) refuse('Na tym koncie Uber Eats nie ma żadnej restauracji')
  if (restaurants.length === 1) return provide(backend, branch, token, restaurants[0]!)
  // take has already deleted the row of this state, so it can be stored anew, now with the token
  // that chooseRestaurant will need.
  await asService(backend)(
    `insert into delivery_sign_ins (state, platform, branch_id, user_id, access_token) values ($1, $2, $3, $4, $5)`,
    [state, platform, branch.id, await context.requireUser(), seal(backend.settings, token)],
  )
  return { restaurants }
}

export async function chooseRestaurant(
  { state, restaurant }: { state: string; restaurant: { id: string; name: string } },
  context: FunctionContext,
): Promise<LinkOutcome> {
  const { access_token, ...branch } = await take(state, context)
  // A state straight from beginSignIn has no token yet: the owner must pass finishSignIn first.
  if (!access_token) return refuse('Ten link już nie działa. Połącz lokal jeszcze raz.')
  return provide(context.backend, branch, unseal(context.backend.settings, access_token), restaurant)
}

/** The key names the restaurant that it opens. */
function venueIn(token: string): string | null {
  try {
    // The claims are the second of the token's dot-separated parts. With no dots there is nothing
    // to parse, JSON.parse throws, and the catch turns that into null.
    const claims = JSON.parse(Buffer.from(token.split('.')[1] ?? '', 'base64url').toString()) as Entry
    return textOf(claims.venue_id, claims.venueId, at(claims, 'venue', 'id'))
  } catch {
    return null
  }
}

const callAsOwner = (
  backend: Backend,
  token: string,
  method: string,
  path: string,
  body?: object,
): Promise<Answer | null> =>
  send(backend, 'uber_eats', {
    method,
    url: addressOf(backend, 'uber_eats', 'API_URL') + path,
    headers: { authorization: `Bearer ${token}`, ...(body && { 'content-type': 'application/json' }) },
    body: body && JSON.stringify(body),
    patienceMs: 15_000,
  })

/** From now on this server answers the restaurant's orders; the platform lets only one do that. */
async function provide(
  backend: Backend,
  branch: Branch,
  token: string,
  { id, name }: { id: string; name: string },
): Promise<LinkOutcome> {
  // The id may come from the caller, so it is encoded to stay one segment of the path. The owner's
  // token decides whether the restaurant may be linked, and keepLink runs only after a yes.
  const answer = await callAsOwner(backend, token, 'POST', `/v1/eats/stores/${encodeURIComponent(id)}/pos_data`, {
    is_order_manager: true,
    integrator_store_id: branch.id,
    webhooks_config: { webhooks_version: '1.0.0' },
  })
  // it says so, too, when the restaurant is not his
  if (!answer || answer.status >= 300) return unconfirmed('uber_eats')
  await keepLink(backend, branch, { platform: 'uber_eats', store_id: id, store_name: name })
  return { restaurant: name }
}
