/*
 * Plays the Uber Eats side of ordering: it signs programs in, links shops, takes their answers to
 * orders and sends them signed notices. The token route hands out tokens, which signedIn checks
 * for their scope before a route does its work. Orders, their timers and what the shops said come
 * from one makeRestaurants, while shops holds who is linked. An order placed through the returned
 * object is offered by notice and then waits for accept or deny until its time runs out. Shops
 * must be linked before place or the order routes work for them.
 */
import { randomUUID } from 'node:crypto'
import type { Context } from 'hono'
import { z } from 'zod'
import type { GuestOrder } from './guestOrder'
import { bearer, bodyOf, formOf, makeNetwork, moment, Refusal } from './network'
import { conflict, type Earlier, makeRestaurants, type Surroundings } from './restaurant'
import { comeBack, hmac, makeTokens } from './tokens'
import { cartOf, documentOf, type State, type UberOrder } from './uberEatsOrder'

interface Shop {
  /** whether this program may answer orders */
  isManaged: boolean
}

/**
 * The one secret proves the client at the token route, keys the tokens and signs the notices.
 */
const keys = { clientId: 'played-uber-eats', secret: 'played-uber-eats-signs-with-this-secret' }
const minute = 60_000
/**
 * In seconds, as expires_in and tokens.sign take it, whereas minute is in milliseconds.
 */
const month = 30 * 24 * 3600

const ownScopes = [
  'eats.order',
  'eats.store',
  'eats.store.status.write',
  'eats.store.orders.read',
  'eats.store.orders.restaurantdelivery.status',
]
const ownersScope = 'eats.pos_provisioning'

const reason = z.object({
  type: z.enum([
    'ITEM_ISSUE',
    'RESTAURANT_TOO_BUSY',
    'STORE_CLOSED',
    'POS_NOT_READY',
    'PRICING',
    'ORDER_VALIDATION',
    'SPECIAL_INSTRUCTIONS',
    'OTHER',
  ]),
  info: z.string().optional(),
})

/**
 * What a program may say about an order: the body it must send, the orders it fits, and the state
 * that follows. Without a state, the order keeps the one it has.
 */
interface Act {
  body: z.ZodType<{ ready_for_pickup_time?: string } | object>
  fits: (order: UberOrder) => boolean
  state?: State
}
const isOffered = ({ state }: UberOrder) => state === 'OFFERED'
/**
 * Ready is a flag and not a state of its own, so an order counts as being made until the flag is
 * set. A second ready, or a new time after it, is therefore a conflict.
 */
const isMade = ({ state, isReady }: UberOrder) => state === 'ACCEPTED' && !isReady

const acts: Record<string, Act> = {
  accept: {
    body: z.object({
      ready_for_pickup_time: moment.optional(),
      accepted_by: z.string().optional(),
      order_pickup_instructions: z.string().optional(),
    }),
    fits: isOffered,
    state: 'ACCEPTED',
  },
  deny: { body: z.object({ deny_reason: reason }), fits: isOffered, state: 'FAILED' },
  cancel: {
    body: z.object({ cancellation_reason: reason }),
    // Looks at the state alone, so an order that is already ready can still be cancelled.
    fits: ({ state }) => state === 'ACCEPTED',
    state: 'FAILED',
  },
  ready: { body: z.object({}), fits: isMade },
  'update-ready-time': { body: z.object({ ready_for_pickup_time: moment }), fits: isMade },
}

/**
 * Both accepted and ready become ACCEPTED; makeOrder tells them apart by isReady.
 */
const stateOf: Record<Earlier['stage'], State> = {
  waits: 'OFFERED',
  accepted: 'ACCEPTED',
  ready: 'ACCEPTED',
  over: 'SUCCEEDED',
}

/**
 * Serves new orders and those from an earlier stage alike. An order wanted at 18:00 is to be ready
 * at 17:45, fifteen minutes before; one placed at 12:00 for no set time is to be ready at 12:20.
 * It sets no timer: answerBy stays 0 until offer fills it in.
 */
const makeOrder = (id: string, { placed, placedAt, stage, number }: Earlier): UberOrder => ({
  id,
  shop: placed.shop,
  number: number ?? id.slice(0, 5).toUpperCase(),
  state: stateOf[stage],
  told: [],
  placed,
  placedAt,
  readyAt: placed.wantedAt ? placed.wantedAt.getTime() - 15 * minute : placedAt + 20 * minute,
  isForLater: !!placed.wantedAt,
  answerBy: 0,
  isReady: stage === 'ready',
  cart: cartOf(placed),
})

/**
 * Uber Eats. Its notices never hold the order; what was answered with 5xx, or not at all, comes up to seven times. An order for
 * later is to be accepted twice.
 */
export function makeUberEats({
  isLinked = () => false,
  ...surroundings
}: Surroundings & {
  /** whether a shop was linked before this stand-in began */
  isLinked?: (shop: string) => boolean | Promise<boolean>
}) {
  const { routes, network } = makeNetwork(
    { signIn: /^(auth|sandbox-login)\.uber\.com$/, calls: /^(test-)?api\.uber\.com$/ },
    '/oauth/v2/token',
  )
  // The six waits follow a first try, which makes seven. A status of 4xx counts as an answer and
  // is not tried again.
  const restaurants = makeRestaurants<UberOrder>(
    surroundings,
    makeOrder,
    (body) => ({ 'x-uber-signature': hmac(keys.secret, body) }),
    { after: [10, 20, 40, 80, 160, 320], when: (status) => status === 0 || status >= 500 },
  )
  const { orders, clock, tell } = restaurants
  const shops = new Map<string, Shop>()
  // The field use keeps the two kinds apart: a code cannot open a route, and an access token
  // cannot be exchanged as a code. In a code, back holds the redirect_uri that it was made for.
  const tokens = makeTokens<{ use: 'code' | 'access'; scope: string; shops?: string[]; back?: string }>(
    keys.secret,
    clock,
  )

  // Tokens given for client_credentials, oldest first, with the time in milliseconds. Both the
  // hourly limit and the ending of old tokens read it, so its order matters.
  const given: { id: string; at: number }[] = []
  routes.post('/oauth/v2/token', async (context) => {
    const said = await formOf(context)
    if (said.get('client_id') !== keys.clientId || said.get('client_secret') !== keys.secret)
      throw new Refusal(401, 'invalid_client')
    if (said.get('grant_type') === 'authorization_code') {
      const note = tokens.read(said.get('code') ?? '')
      // A code counts once, and only with the redirect_uri that it was signed for.
      if (note?.use !== 'code' || note.back !== said.get('redirect_uri') || tokens.isEnded(note.jti))
        throw new Refusal(400, 'invalid_grant')
      tokens.end(note.jti)
      const access_token = tokens.sign({ use: 'access', scope: note.scope, shops: note.shops }, month)
      return context.json({ access_token, token_type: 'Bearer', expires_in: month, scope: note.scope })
    }
    if (said.get('grant_type') !== 'client_credentials') throw new Refusal(400, 'unsupported_grant_type')
    const scope = said.get('scope') ?? ''
    if (!scope || !scope.split(' ').every((one) => ownScopes.includes(one))) throw new Refusal(400, 'invalid_scope')
    // The hour slides along with the clock: if 100 tokens were given between 12:00 and 12:30, the
    // next is refused until the first of them is an hour old.
    if (given.filter(({ at }) => at > clock.now() - 60 * minute).length >= 100)
      throw new Refusal(429, 'No more than 100 tokens an hour')
    const access_token = tokens.sign({ use: 'access', scope }, month)
    // The id is made inside sign, which returns just the text, so the token is read back to learn
    // it.
    given.push({ id: tokens.read(access_token)!.jti, at: clock.now() })
    // Keeps the newest 100 usable: with the 101st token, at(-101) is the very first, and that one
    // ends. With the 102nd it is the second.
    if (given.length > 100) tokens.end(given.at(-101)!.id)
    return context.json({ access_token, token_type: 'Bearer', expires_in: month, scope })
  })

  /** What the token says, if it opens one of these. */
  const signedIn = (context: Context, ...scopes: string[]) => {
    const note = tokens.read(bearer(context))
    if (note?.use !== 'access' || tokens.isEnded(note.jti)) throw new Refusal(401, 'Unauthorized')
    // One of the scopes named is enough, not all of them.
    if (!scopes.some((scope) => note.scope.split(' ').includes(scope)))
      throw new Refusal(403, `The token lacks the scope ${scopes.join(' or ')}`)
    return note
  }
  const shopOf = async (id: string): Promise<Shop> => {
    // Asks isLinked when the shop is not in the map, and remembers a yes as a managed shop. A no
    // is not remembered, so the next call asks again.
    if (!shops.has(id) && (await isLinked(id))) shops.set(id, { isManaged: true })
    const shop = shops.get(id)
    if (!shop) throw new Refusal(404, `The shop ${id} is not linked`)
    return shop
  }
  // A notice about a shop alone carries neither resource_id nor resource_href.
  const notify = (event_type: string, shop: string, order?: string) =>
    tell({
      event_id: randomUUID(),
      event_type,
      event_time: Math.floor(clock.now() / 1000),
      meta: { user_id: shop, ...(order && { resource_id: order }) },
      ...(order && { resource_href: `https://api.uber.com/v1/delivery/order/${order}` }),
    })

  // ── linking
  routes.get('/v1/eats/stores', (context) => {
    const { shops: own = [] } = signedIn(context, ownersScope)
    return context.json({ stores: own.map((store_id) => ({ store_id, name: store_id })) })
  })
  const pointOfSale = z.object({
    is_order_manager: z.boolean().optional(),
    integrator_store_id: z.string().min(1),
    webhooks_config: z.object({ webhooks_version: z.literal('1.0.0') }),
  })
  routes.post('/v1/eats/stores/:shop/pos_data', async (context) => {
    const { shops: own = [] } = signedIn(context, ownersScope)
    const shop = context.req.param('shop')
    if (!own.includes(shop)) throw new Refusal(403, 'The shop is not his')
    const body = await bodyOf(context, pointOfSale)
    // A program that leaves is_order_manager out links the shop without the right to answer its
    // orders: managed then refuses with 403.
    shops.set(shop, { isManaged: body.is_order_manager === true })
    restaurants.told.push({ shop, act: 'pos_data', body })
    // Left to the clock and not awaited, so that the answer to the link request does not depend on
    // how the notice fares.
    clock.after(0, () => notify('store.provisioned', shop))
    return context.json({})
  })
  routes.delete('/v1/eats/stores/:shop/pos_data', async (context) => {
    signedIn(context, ownersScope, 'eats.store')
    const shop = context.req.param('shop')
    await shopOf(shop)
    shops.delete(shop)
    clock.after(0, () => notify('store.deprovisioned', shop))
    return context.body(null, 204)
  })

  // ── orders
  routes.get('/v1/delivery/order/:id', async (context) => {
    signedIn(context, 'eats.order')
    const order = await restaurants.orderOf(context.req.param('id'))
    // The parts come as a list with commas, such as expand=carts,payment; without it the document
    // has none of them.
    return context.json({ order: documentOf(order, context.req.query('expand')?.split(',') ?? []) })
  })
  routes.get('/v1/delivery/store/:shop/orders', async (context) => {
    signedIn(context, 'eats.store.orders.read')
    const shop = context.req.param('shop')
    await shopOf(shop)
    const own = [...orders.values()].filter((order) => order.shop === shop)
    return context.json({ orders: own.map(({ id, state }) => ({ id, state })) })
  })
  // Finds the order and checks that its shop lets this program answer. Reading an order does not
  // pass through here, so it also works where is_order_manager is false.
  const managed = async (context: Context) => {
    const order = await restaurants.orderOf(context.req.param('id')!)
    if (!(await shopOf(order.shop)).isManaged) throw new Refusal(403, 'Somebody else manages the orders of this shop')
    return order
  }
  routes.post('/v1/delivery/order/:id/:act', async (context) => {
    signedIn(context, 'eats.order')
    const name = context.req.param('act')
    const act = acts[name]
    if (!act) throw new Refusal(404, `There is no ${name}`)
    const order = await managed(context)
    const body = await bodyOf(context, act.body)
    // Checked after the body has been awaited, as the order may have changed meanwhile. From here
    // to the new state nothing is awaited, so two answers cannot both fit the same offer.
    if (!act.fits(order)) throw conflict(order.state)
    // Accept and update-ready-time can carry this field, and accept may omit it; then the time
    // reckoned when the order was made stays.
    if ('ready_for_pickup_time' in body && body.ready_for_pickup_time)
      order.readyAt = Date.parse(body.ready_for_pickup_time)
    order.state = act.state ?? order.state
    order.isReady ||= name === 'ready'
    order.told.push({ act: name, body })
    // An order for later is offered again 20 minutes before it is to be ready: wanted at 18:00,
    // ready at 17:45, offered anew at 17:25. If that moment has passed, the wait is 0. The times
    // are in milliseconds and the clock takes seconds, hence the division.
    if (name === 'accept' && order.isForLater)
      clock.after(Math.max(0, order.readyAt - clock.now() - 20 * minute) / 1000, () => begin(order))
    return context.json({})
  })
  routes.post('/v1/eats/orders/:id/restaurantdelivery/status', async (context) => {
    signedIn(context, 'eats.store.orders.restaurantdelivery.status')
    const order = await managed(context)
    const body = await bodyOf(context, z.object({ status: z.enum(['started', 'arriving', 'delivered']) }))
    // The courier may be reported as delivered straight from ACCEPTED. Once delivered, the order
    // is SUCCEEDED and any further report is a conflict.
    if (order.placed.comes !== 'by own courier' || !['ACCEPTED', 'HANDED_OFF'].includes(order.state))
      throw conflict(order.state)
    order.state = body.status === 'delivered' ? 'SUCCEEDED' : 'HANDED_OFF'
    order.told.push({ act: body.status, body })
    return context.body(null, 204)
  })

  // ── shops
  routes.post('/v1/eats/store/:shop/status', async (context) => {
    signedIn(context, 'eats.store.status.write')
    const shop = context.req.param('shop')
    await shopOf(shop)
    const body = await bodyOf(
      context,
      z.object({ status: z.enum(['ONLINE', 'PAUSED']), paused_until: moment.nullish() }),
    )
    if (body.status === 'ONLINE') restaurants.open(shop)
    else restaurants.close(shop, body.paused_until)
    restaurants.told.push({ shop, act: 'status', body })
    return context.body(null, 204)
  })
  // only a menu that came through the API can be changed by it, and none has
  routes.post('/v2/eats/stores/:shop/menus/items/:item', (context) => {
    signedIn(context, 'eats.store')
    throw new Refusal(404, `There is no item ${context.req.param('item')} in an uploaded menu`)
  })

  // Ends an order from the platform's side, when time runs out or by cancel, and tells the shop. A
  // deny or cancel sent by the program sets FAILED in its own route, without this notice.
  const fail = (order: UberOrder) => {
    order.state = 'FAILED'
    return notify('orders.failure', order.shop, order.id)
  }
  const offer = async (order: UberOrder, event: string) => {
    order.state = 'OFFERED'
    order.answerBy = clock.now() + 11.5 * minute
    // An order for later is offered twice, so the timer of the first offer may fire during the
    // second. Offered at 12:00, accepted and offered again at 12:05, it has answerBy 12:16:30; the
    // old timer at 12:11:30 finds that still ahead and leaves the order alone.
    clock.after(11.5 * 60, () => isOffered(order) && order.answerBy <= clock.now() && fail(order))
    await notify(event, order.shop, order.id)
  }
  const begin = (order: UberOrder) => {
    // The order may have been cancelled while it waited for its time.
    if (order.state !== 'ACCEPTED') return
    // Cleared before the second offer, or accepting that one would set the timer again and offer
    // the order without end.
    order.isForLater = false
    return offer(order, 'orders.notification')
  }

  return Object.assign(network, {
    keys,
    orders,
    notices: restaurants.notices,
    told: restaurants.told,
    link: (shop: string) => void shops.set(shop, { isManaged: true }),
    consent: (address: string | URL, ...own: string[]) => {
      // The scope must be exactly this one; a list that merely contains it is refused.
      if (new URL(address).searchParams.get('scope') !== ownersScope) throw new Refusal(400, 'invalid_scope')
      return comeBack(
        address,
        keys.clientId,
        own.length > 0 ? (back) => tokens.sign({ use: 'code', scope: ownersScope, shops: own, back }, 600) : null,
      )
    },
    async place(placed: GuestOrder): Promise<UberOrder> {
      await shopOf(placed.shop)
      if (!restaurants.isOpen(placed.shop)) throw new Error('The restaurant takes no orders at Uber Eats now')
      const order = makeOrder(randomUUID(), { placed, placedAt: clock.now(), stage: 'waits' })
      // Kept before the notice goes out, since whoever gets the notice may read the order at once.
      orders.set(order.id, order)
      await offer(order, placed.wantedAt ? 'orders.scheduled.notification' : 'orders.notification')
      return order
    },
    cancel: async (id: string) => fail(await restaurants.orderOf(id)),
    /** The courier, or the guest who came, has the food. */
    async deliver(id: string): Promise<void> {
      const order = await restaurants.orderOf(id)
      order.state = 'SUCCEEDED'
      await notify('delivery.state_changed', order.shop, order.id)
    },
  })
}
