import { asService } from '#backend/auth/accounts'
import type { Backend } from '#backend/backend'
import type { FunctionContext } from '#backend/functions/serverFunction'
import { orderStates, type Platform } from '../../orders/orderStates'
import type { Store } from '../calls/keepOrder'
import { adapters } from '../platforms'
import { isPlayed, signAsStandIn } from '../platforms/reach'
import { someDishes } from './dishes'
import { consentPage, guestsPart, isDirect } from '../standins/page'
import { button, escaped, page } from './html'
import { callOf, makePlayedOrder, type OtherPlatform } from './playedOrder'
import { type PlayedOrder, standInOf } from './standIn'

/** Where the aggregator's own sign-in would ask whether the link is wanted. */
function signIn(backend: Backend, state: string) {
  // Both links carry the `state` of the request back to the callback. The address is escaped
  // because the & between its parameters stands inside an attribute.
  const answer = (said: Record<string, string>) =>
    escaped(`${backend.settings.publicUrl}/oauth/hubrise/callback?${new URLSearchParams({ ...said, state })}`)
  return page(`<h1>HubRise, played</h1><p>Link this branch to a location of its own?</p>
    <p><a href="${answer({ code: 'played' })}">Allow</a> · <a href="${answer({ error: 'access_denied' })}">Refuse</a></p>`)
}

/**
 * Takes the oldest active account or connection of the platform, and gives null where there is
 * none.
 */
async function newOrder(backend: Backend, platform: OtherPlatform): Promise<PlayedOrder | null> {
  const run = asService(backend)
  // Both queries give their columns the same names, so the code below need not know which table
  // was read. The HubRise one has no $1, hence its empty parameter list.
  const [store] = await run<Store & { store_id: string }>(
    platform === 'hubrise'
      ? `select id as account, organization_id, branch_id, hubrise_location_id as store_id from hubrise_connections
         where connection_status = 'connected' order by created_at limit 1`
      : `select id as account, organization_id, branch_id, store_id from delivery_accounts
         where platform = $1 and is_active order by created_at limit 1`,
    platform === 'hubrise' ? [] : [platform],
  )
  if (!store) return null
  const dishes = await someDishes(run, platform, store.account, store.branch_id)
  return makePlayedOrder(platform, store.store_id, dishes)
}

/** Tells the server what has happened to an order, as the platform would: signed, and over the network. */
async function send(backend: Backend, order: PlayedOrder): Promise<void> {
  standInOf(backend).orders.set(order.id, order)
  const call = callOf(order)
  // Turned into bytes once: the signature has to cover exactly what is sent.
  const body = Buffer.from(JSON.stringify(call))
  const name = `${order.platform.replaceAll('_', '-')}-calls`
  const { status } = await fetch(`http://127.0.0.1:${backend.settings.port}/functions/v1/${name}`, {
    method: 'POST',
    headers: { [adapters[order.platform].signedBy]: signAsStandIn(backend, order.platform, body) },
    body,
  })
  // the aggregator keeps what was not taken, for whoever asks for it
  if (status >= 500 && 'id' in call) standInOf(backend).aggregator.waiting.set(String(call.id), call)
  if (status >= 300) backend.log('warning', `the call of a played platform was answered with ${status}`)
}

export async function standInPage(sent: URLSearchParams, { backend, request }: FunctionContext): Promise<Response> {
  // The consent page comes first, then the sign-in, which a `state` in the address calls for; the
  // orders are shown when neither applies.
  const consent = consentPage(backend, request.url, sent)
  if (consent) return consent
  const state = request.url.searchParams.get('state')
  if (state) return signIn(backend, state)
  const played = (Object.keys(adapters) as Platform[]).filter((platform) => isPlayed(backend, platform))
  const platforms = played.filter((platform): platform is OtherPlatform => !isDirect(platform))
  const { orders } = standInOf(backend)

  let note = ''
  if (request.method === 'POST') {
    const platform = platforms.find((name) => name === sent.get('platform'))
    const known = orders.get(sent.get('order') ?? '')
    // A known order wins over a platform. It is copied with its new state, and send puts the copy
    // in the place of the old entry; the `taken` list goes along, so what was heard before stays
    // in the table.
    const order = known
      ? { ...known, state: sent.get('state') ?? known.state, changedAt: new Date() }
      : platform && (await newOrder(backend, platform))
    if (order) await send(backend, order)
    else if (platform) note = 'No branch is linked to this platform.'
  }
  // Newest first. A Map keeps a key's place when its value is replaced, so an order does not jump
  // to the top when it ends.
  const rows = [...orders.values()].reverse().map(
    ({ id, platform, state: now, taken }) =>
      `<tr><td>${escaped(adapters[platform].name)}<td>${escaped(id.slice(0, 5).toUpperCase())}<td>${escaped(now)}
       <td>${escaped(taken.join(', '))}<td>${orderStates[platform].history
         .map((end) => button({ order: id, state: end }, end))
         .join('')}`,
  )
  return page(`<h1>Delivery platforms, played</h1><p>A guest orders at:</p>
    ${platforms.map((platform) => button({ platform }, adapters[platform].name)).join('')}<p>${note}</p>
    <table><tr><th>Platform<th>Order<th>State<th>Heard from the restaurant<th>Let it end as${rows.join('')}</table>
    ${await guestsPart(backend, played.filter(isDirect), sent)}`)
}
