/*
 * Plays the Wolt side of ordering: it exchanges codes and refresh tokens for pairs, lets a venue
 * read and answer its orders, and sends signed notices. An access token names one venue, and the
 * routes compare it with the venue of the order or path. Placing an order starts a timer that
 * rejects it if nobody answers. Changes of state pass through announce, which sends a notice for
 * those states that have a status. Orders, the clock and the record of what was said are shared
 * through one makeRestaurants.
 */
import { randomBytes, randomUUID } from 'node:crypto'
import { z } from 'zod'
import type { GuestOrder } from './guestOrder'
import { bearer, bodyOf, formOf, makeNetwork, moment, Refusal } from './network'
import { conflict, type Earlier, makeRestaurants, type Surroundings } from './restaurant'
import { comeBack, hmac, makeTokens } from './tokens'
import { documentOf, type State, type WoltOrder } from './woltOrder'

/**
 * clientSecret proves the client and keys the tokens, whereas secret signs the notices.
 */
const keys = {
  clientId: 'played-wolt',
  clientSecret: 'played-wolt-client',
  secret: 'played-wolt-signs-with-this-secret',
}
const minute = 60_000
const instant = (at: number) => new Date(at).toISOString()

/**
 * States not listed here, such as fetched and acknowledged, change without a notice.
 */
const notices: Partial<Record<State, string>> = {
  received: 'CREATED',
  production: 'PRODUCTION',
  ready: 'READY',
  delivered: 'DELIVERED',
  rejected: 'CANCELED',
  refunded: 'CANCELED',
}

interface Act {
  body?: z.ZodType<{ adjusted_pickup_time?: string } | object>
  /** whether the platform takes it of this order now */
  fits: (order: WoltOrder) => boolean
  state?: State
}

/**
 * Having been read does not count as an answer: a fetched order still waits. One that the platform
 * took itself is marked as answered from the start, so no acceptance or rejection fits it.
 */
const waits = ({ isAnswered, state }: WoltOrder) => !isAnswered && state !== 'rejected'
const isOwn = ({ placed }: WoltOrder) => placed.comes === 'by own courier'
const isMade = ({ state }: WoltOrder) => state === 'production' || state === 'ready'

/**
 * A waiting order fits exactly one of the three ways to accept: confirm-preorder if it has a
 * wanted time, else self-delivery/accept with the restaurant's own courier, else accept. Acts
 * without a state leave it as it is.
 */
const acts: Record<string, Act> = {
  accept: {
    body: z.object({ adjusted_pickup_time: moment.optional() }),
    fits: (order) => waits(order) && !isOwn(order) && !order.placed.wantedAt,
    state: 'production',
  },
  'self-delivery/accept': {
    body: z.object({ total_delivery_time: z.int().positive() }),
    fits: (order) => waits(order) && isOwn(order) && !order.placed.wantedAt,
    state: 'production',
  },
  'confirm-preorder': { fits: (order) => waits(order) && !!order.placed.wantedAt, state: 'acknowledged' },
  reject: {
    body: z.object({
      reason: z.string().min(1),
      code: z.enum(['ITEMS_UNAVAILABLE', 'VENUE_CLOSING_SOON', 'GENERIC']).optional(),
    }),
    fits: waits,
    state: 'rejected',
  },
  ready: { fits: ({ state }) => state === 'production', state: 'ready' },
  'pickup-completed': { fits: (order) => isOwn(order) && isMade(order) && !order.isOnItsWay },
  'courier-at-customer': { fits: (order) => order.isOnItsWay && isMade(order) },
  'delivery/eta': {
    body: z.object({ eta_minutes: z.int().nonnegative() }),
    fits: (order) => isOwn(order) && isMade(order),
  },
  delivered: {
    // The restaurant reports delivery for its own courier, after pickup-completed, or for a guest
    // who collects. For other orders deliver does it.
    fits: (order) => isMade(order) && (order.isOnItsWay || order.placed.comes === 'by the guest'),
    state: 'delivered',
  },
}

const soldOut = z.object({
  data: z
    .array(
      z.object({
        external_id: z.string().min(1),
        enabled: z.boolean().optional(),
        disabled_until: moment.nullish(),
      }),
    )
    .min(1),
})

const stateOf: Record<Earlier['stage'], State> = {
  waits: 'received',
  accepted: 'production',
  ready: 'ready',
  over: 'delivered',
}

/**
 * Without a given number, the last six hex digits of the id yield one from 100 to 999: 0003e8 is
 * 1000, 1000 % 900 is 100, and the number is 200. The id must therefore end in hex digits.
 */
const makeOrder = (id: string, { placed, placedAt, stage, number }: Earlier): WoltOrder => ({
  id,
  shop: placed.shop,
  state: stateOf[stage],
  told: [],
  number: number ?? String(100 + (parseInt(id.slice(-6), 16) % 900)),
  placed,
  placedAt,
  changedAt: placedAt,
  pickupAt: placed.wantedAt ? placed.wantedAt.getTime() - 15 * minute : placedAt + 20 * minute,
  isAnswered: stage !== 'waits' || !!placed.isTakenByPlatform,
  isOnItsWay: false,
})

/**
 * Wolt. Its notices hold no order and come four times at most. A refresh token counts once: whoever uses one twice, or loses the
 * pair that he got for it, needs the owner's consent again.
 */
export function makeWolt(surroundings: Surroundings) {
  const { routes, network } = makeNetwork(
    { signIn: /^integrations-authentication-service\./, calls: /^pos-integration-service\./ },
    '/oauth2/token',
  )
  // Three repeats after the first try. Any status but 200 leads to another, even 202 or 204.
  const restaurants = makeRestaurants<WoltOrder>(
    surroundings,
    makeOrder,
    (body) => ({ 'wolt-signature': hmac(keys.secret, body) }),
    { after: [5, 5, 5], when: (status) => status !== 200 },
  )
  const { orders, clock, tell } = restaurants
  const tokens = makeTokens<{ use: 'code' | 'refresh' | 'access'; venue_id: string; consent: string; back?: string }>(
    keys.clientSecret,
    clock,
  )
  // A new consent id starts a chain; when refreshing, the old id is passed on, so that all pairs
  // descended from one consent can be stopped together.
  const pairFor = (venue_id: string, consent: string = randomUUID()) => ({
    access_token: tokens.sign({ use: 'access', venue_id, consent }, 3600),
    refresh_token: tokens.sign({ use: 'refresh', venue_id, consent }, 30 * 24 * 3600),
    token_type: 'Bearer',
    expires_in: 3600,
  })

  routes.post('/oauth2/token', async (context) => {
    const basic = Buffer.from(`${keys.clientId}:${keys.clientSecret}`).toString('base64')
    if (context.req.header('authorization') !== `Basic ${basic}`) throw new Refusal(401, 'invalid_client')
    const said = await formOf(context)
    const kind = { authorization_code: 'code', refresh_token: 'refresh' }[said.get('grant_type') ?? '']
    if (!kind) throw new Refusal(400, 'unsupported_grant_type')
    const note = tokens.read(said.get(kind === 'code' ? 'code' : 'refresh_token') ?? '')
    // The redirect_uri is compared for a code alone, as a refresh token carries none.
    const isGood = note?.use === kind && (kind === 'refresh' || note.back === said.get('redirect_uri'))
    if (!isGood || tokens.isEnded(note.consent)) throw new Refusal(400, 'invalid_grant')
    // A second use of a code or refresh token ends the whole consent, so the newer refresh token
    // that came from it stops working too. The first use ended just the jti, which is how the two
    // cases differ.
    if (tokens.isEnded(note.jti)) {
      tokens.end(note.consent)
      throw new Refusal(400, 'invalid_grant: it was used before')
    }
    tokens.end(note.jti)
    return context.json(pairFor(note.venue_id, note.consent))
  })

  const venueOf = (token: string) => {
    const note = tokens.read(token)
    if (note?.use !== 'access') throw new Refusal(401, 'Unauthorized')
    return note.venue_id
  }
  // The state is set before the notice goes out, so that whoever reads the order upon it finds the
  // new one.
  const change = (order: WoltOrder, state: State) => {
    order.state = state
    order.changedAt = clock.now()
    return announce(order, state)
  }
  /** When a pre-order's time comes, Wolt itself takes it. */
  const begin = (order: WoltOrder) => order.state === 'acknowledged' && change(order, 'production')
  async function announce(order: WoltOrder, state: State): Promise<void> {
    const status = notices[state]
    if (!status) return
    const resource_url = `https://pos-integration-service.wolt.com/orders/${order.id}`
    await tell({
      id: randomUUID(),
      type: 'order.notification',
      order: { id: order.id, venue_id: order.shop, status, resource_url },
      created_at: instant(clock.now()),
    })
  }

  routes.get('/v2/orders/:id', async (context) => {
    const venue = venueOf(bearer(context))
    const order = await restaurants.orderOf(context.req.param('id'))
    if (order.shop !== venue) throw new Refusal(403, 'The order is of another venue')
    // The first reading alone does this; it sends no notice and the order can still be accepted or
    // rejected.
    if (order.state === 'received') order.state = 'fetched'
    return context.json(documentOf(order))
  })
  // The pattern lets the act contain a slash, as self-delivery/accept does.
  routes.put('/orders/:id/:act{.+}', async (context) => {
    const venue = venueOf(bearer(context))
    const name = context.req.param('act')
    const act = acts[name]
    if (!act) throw new Refusal(404, `There is no ${name}`)
    const order = await restaurants.orderOf(context.req.param('id'))
    if (order.shop !== venue) throw new Refusal(403, 'The order is of another venue')
    const body = await bodyOf(context, act.body ?? z.object({}))
    // Checked once the body is there, with no await between this and the changes below, so that
    // two answers cannot both be taken.
    if (!act.fits(order)) throw conflict(order.state)
    if ('adjusted_pickup_time' in body && body.adjusted_pickup_time) {
      const later = Date.parse(body.adjusted_pickup_time) - order.pickupAt
      // With pickup at 12:20, any time from 12:20 to 12:45 is taken and 12:46 is refused. The
      // refusal comes before anything on the order has changed.
      if (later < 0 || later > 25 * minute)
        throw new Refusal(400, 'adjusted_pickup_time may be up to 25 minutes after pickup_eta, and not before it')
      order.pickupAt += later
    }
    order.told.push({ act: name, body })
    if (name === 'pickup-completed') order.isOnItsWay = true
    // Has to come before the new state is set: once rejected, the order would no longer count as
    // waiting and its answer would go unmarked.
    if (waits(order)) order.isAnswered = true
    const { state = order.state } = act
    // Compared before the state is overwritten. The new state is handed over, so the notice names
    // it even if the order has moved on by then.
    if (state !== order.state) clock.after(0, () => announce(order, state))
    order.state = state
    order.changedAt = clock.now()
    // Begins 20 minutes before pickup: wanted at 18:00, picked up at 17:45, in production from
    // 17:25. If the order was cancelled meanwhile, begin finds another state and does nothing.
    if (name === 'confirm-preorder')
      clock.after(Math.max(0, order.pickupAt - clock.now() - 20 * minute) / 1000, () => begin(order))
    return context.body(null, 202)
  })

  const ownVenue = (token: string, venue: string) => {
    if (venueOf(token) !== venue) throw new Refusal(403, 'The token is of another venue')
    return venue
  }
  // Both kinds are checked and noted in told; nothing else here changes by them.
  for (const act of ['items', 'options/values'])
    routes.patch(`/venues/:venue/${act}`, async (context) => {
      const shop = ownVenue(bearer(context), context.req.param('venue'))
      restaurants.told.push({ shop, act, body: await bodyOf(context, soldOut) })
      return context.body(null, 202)
    })
  routes.patch('/venues/:venue/online', async (context) => {
    const shop = ownVenue(bearer(context), context.req.param('venue'))
    const body = await bodyOf(context, z.object({ status: z.enum(['ONLINE', 'OFFLINE']), until: moment.nullish() }))
    if (body.status === 'ONLINE') restaurants.open(shop)
    else restaurants.close(shop, body.until)
    restaurants.told.push({ shop, act: 'online', body })
    return context.body(null, 202)
  })
  routes.get('/venues/:venue/status', (context) =>
    context.json({
      status: restaurants.isOpen(ownVenue(bearer(context), context.req.param('venue'))) ? 'ONLINE' : 'OFFLINE',
    }),
  )

  return Object.assign(network, {
    keys,
    orders,
    notices: restaurants.notices,
    told: restaurants.told,
    // Gives a venue its first pair without a code, under a consent of its own.
    link: (shop: string) => pairFor(shop),
    consent: (address: string | URL, shop?: string) =>
      comeBack(
        address,
        keys.clientId,
        shop ? (back) => tokens.sign({ use: 'code', venue_id: shop, consent: randomUUID(), back }, 600) : null,
      ),
    async place(placed: GuestOrder): Promise<WoltOrder> {
      if (!restaurants.isOpen(placed.shop)) throw new Error('The restaurant takes no orders at Wolt now')
      const order = makeOrder(randomBytes(12).toString('hex'), { placed, placedAt: clock.now(), stage: 'waits' })
      orders.set(order.id, order)
      // Seconds to answer: 15 minutes for a pre-order, 3 for others. It is set before the notice
      // is awaited, so slow delivery of the notice does not lengthen it.
      clock.after(placed.wantedAt ? 900 : 180, () => waits(order) && change(order, 'rejected'))
      await change(order, placed.isTakenByPlatform ? 'production' : 'received')
      return order
    },
    cancel: async (id: string) => {
      const order = await restaurants.orderOf(id)
      // Both states are announced as CANCELED; which one it is depends on whether the order had
      // been answered.
      return change(order, order.isAnswered ? 'refunded' : 'rejected')
    },
    /** The courier has brought it. */
    deliver: async (id: string) => change(await restaurants.orderOf(id), 'delivered'),
  })
}
