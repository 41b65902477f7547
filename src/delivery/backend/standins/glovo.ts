/*
 * Plays the platform's side of an order's life against a restaurant's server. `place` puts a new
 * order into the shared `orders` map and sends the document that `documentOf` makes of it; the
 * status route finds the same object again, asks `fits` whether the word suits its state, then
 * changes `state` and adds to `told`. `cancel` and `deliver` move that state from the platform's
 * side and send short notices. Each route under a shop passes the check of token and rate first.
 */
import { randomInt } from 'node:crypto'
import { z } from 'zod'
import { type GuestOrder, totalOf } from './guestOrder'
import { bodyOf, makeNetwork, moment, Refusal } from './network'
import { conflict, type Earlier, makeRestaurants, type PlayedOrder, type Surroundings } from './restaurant'

/**
 * What a restaurant may report. The status route takes its allowed words from the keys of `fits`,
 * so a word added here needs its rule there, and the compiler asks for it.
 */
type Said = 'ACCEPTED' | 'READY_FOR_PICKUP' | 'OUT_FOR_DELIVERY' | 'PICKED_UP_BY_CUSTOMER'

interface GlovoOrder extends PlayedOrder {
  state: 'NEW' | Said | 'PICKED_UP' | 'CANCELLED'
  placed: GuestOrder
}

const keys = { secret: 'played-glovo-token-of-all-shops' }
const minute = 60_000

/** What the clocks in the restaurant show. */
const localTime = (at: number) => new Date(at).toLocaleString('sv', { timeZone: 'Europe/Warsaw' })

/**
 * The offset comes from reading the local pickup time back as if it were UTC: 16:20 UTC shows as
 * 18:20 in summer, which gives 120 minutes. Ingredients left out become attributes at price 0, so
 * they don't touch the total. A product's own price stays without its options, while the total
 * includes them: 3 × (3000 + 400) = 10200.
 */
function documentOf({ id, number, shop, placed }: GlovoOrder, now: number) {
  const { dishes, comes } = placed
  // An order wanted at 20:00 is to be fetched at 19:45; one without a time, 20 minutes from now.
  const pickupAt = placed.wantedAt ? placed.wantedAt.getTime() - 15 * minute : now + 20 * minute
  return {
    order_id: id,
    store_id: shop,
    order_code: number,
    pick_up_code: id.slice(-3),
    order_time: localTime(now),
    estimated_pickup_time: localTime(pickupAt),
    utc_offset_minutes: Math.round((Date.parse(`${localTime(pickupAt).replace(' ', 'T')}Z`) - pickupAt) / minute),
    payment_method: placed.isPaidInCash ? 'CASH' : 'DELAYED',
    allergy_info: placed.allergy ?? null,
    special_requirements: placed.wish ?? null,
    estimated_total_price: totalOf(placed),
    delivery_fee: placed.fee ?? 0,
    courier: comes ? null : { name: 'Tomek', phone_number: '+48600100200' },
    customer: { name: placed.guest ?? 'Karolina N.', phone_number: '+48600300400' },
    delivery_address: comes === 'by own courier' ? { label: placed.address ?? 'Krucza 14, 31-010 Kraków' } : null,
    is_picked_up_by_customer: comes === 'by the guest',
    cutlery_requested: false,
    products: dishes.map(({ ref, name, price, quantity = 1, options = [], without = [] }) => ({
      id: ref,
      name,
      quantity,
      price,
      attributes: [
        ...options.map((option) => ({
          id: option.ref,
          name: option.name,
          quantity: option.quantity ?? 1,
          price: option.price ?? 0,
        })),
        ...without.map((left) => ({ id: `bez-${left}`, name: `Bez: ${left}`, quantity: 1, price: 0 })),
      ],
    })),
  }
}

/** Which words follow which. Nobody has to accept: the order goes on anyway. */
const fits: Record<Said, (order: GlovoOrder) => boolean> = {
  ACCEPTED: ({ state }) => state === 'NEW',
  READY_FOR_PICKUP: ({ state }) => state === 'NEW' || state === 'ACCEPTED',
  // Allowed straight from NEW as well. Once taken, the state has left `isHere`, so the same word a
  // second time is a conflict.
  OUT_FOR_DELIVERY: (order) => order.placed.comes === 'by own courier' && isHere(order),
  PICKED_UP_BY_CUSTOMER: (order) => order.placed.comes === 'by the guest' && isHere(order),
}
/**
 * The food is still in the restaurant. It may stand below `fits`, because the functions there run
 * only when a call comes in.
 */
const isHere = ({ state }: GlovoOrder) => ['NEW', 'ACCEPTED', 'READY_FOR_PICKUP'].includes(state)

const stateOf: Record<Earlier['stage'], GlovoOrder['state']> = {
  waits: 'NEW',
  accepted: 'ACCEPTED',
  ready: 'READY_FOR_PICKUP',
  over: 'PICKED_UP',
}

/**
 * Serves new and recalled orders alike. Without a number the last six digits of the id make one:
 * 1234567890 becomes GLV567890.
 */
const makeOrder = (id: string, { placed, stage, number }: Earlier): GlovoOrder => ({
  id,
  number: number ?? `GLV${id.slice(-6)}`,
  shop: placed.shop,
  state: stateOf[stage],
  told: [],
  placed,
})

/**
 * Glovo. One token opens all shops, and Glovo's own calls carry it, too. Each kind of notice has an address of its own, is sent
 * once, and no call reads an order again. The restaurant can neither refuse nor cancel.
 */
export function makeGlovo(surroundings: Surroundings) {
  const { routes, network } = makeNetwork({})
  // An empty `after` leaves no pause to wait for, so a notice isn't repeated whatever its answer.
  const restaurants = makeRestaurants<GlovoOrder>(surroundings, makeOrder, () => ({ authorization: keys.secret }), {
    after: [],
    when: () => false,
  })
  const { orders, clock } = restaurants
  const tell = (of: 'new' | 'cancelled' | 'picked_up', body: object) =>
    restaurants.tell(body, `${surroundings.hears}?of=${of}`)

  const calls = new Map<string, number[]>()
  routes.use('/webhook/stores/:shop/*', async ({ req }, next) => {
    if (req.header('authorization') !== keys.secret) throw new Refusal(401, 'Unauthorized')
    const shop = req.param('shop')
    // The call is recorded before it is counted out, so refused calls fill the minute, too. With
    // 120 earlier calls in it, the 121st gets 429.
    const lately = (calls.get(shop) ?? []).filter((at) => at > clock.now() - minute)
    calls.set(shop, [...lately, clock.now()])
    if (lately.length >= 120) throw new Refusal(429, 'No more than 120 calls a minute')
    await next()
  })
  routes.put('/webhook/stores/:shop/orders/:id/status', async (context) => {
    const { id, shop } = context.req.param()
    const order = await restaurants.orderOf(id)
    // The one token opens all shops, so only this comparison keeps a shop from another shop's
    // order.
    if (order.shop !== shop) throw new Refusal(404, `There is no order ${id} in this shop`)
    const body = await bodyOf(context, z.object({ status: z.enum(Object.keys(fits) as Said[]) }))
    // Nothing is awaited between this check and the change of state, so of two equal calls at once
    // only one is taken.
    if (!fits[body.status](order)) throw conflict(order.state)
    order.state = body.status
    order.told.push({ act: body.status, body })
    return context.body(null, 204)
  })
  for (const kind of ['products', 'attributes'])
    routes.patch(`/webhook/stores/:shop/${kind}/:item`, async (context) => {
      const { shop, item } = context.req.param()
      const body = await bodyOf(context, z.object({ available: z.boolean() }))
      // Only recorded: `place` doesn't look at what is available.
      restaurants.told.push({ shop, act: `${kind}/${item}`, body })
      return context.body(null, 204)
    })
  routes.put('/webhook/stores/:shop/closing', async (context) => {
    const shop = context.req.param('shop')
    const body = await bodyOf(context, z.object({ until: moment }))
    restaurants.close(shop, body.until)
    restaurants.told.push({ shop, act: 'closing', body })
    return context.body(null, 204)
  })
  routes.delete('/webhook/stores/:shop/closing', (context) => {
    const shop = context.req.param('shop')
    restaurants.open(shop)
    restaurants.told.push({ shop, act: 'opening', body: {} })
    return context.body(null, 204)
  })

  // Extends the network object itself instead of copying it, because `answer` reads `network.mood`
  // and must see a mood that is set on the result.
  return Object.assign(network, {
    keys,
    orders,
    notices: restaurants.notices,
    told: restaurants.told,
    async place(placed: GuestOrder): Promise<GlovoOrder> {
      if (!restaurants.isOpen(placed.shop)) throw new Error('The restaurant takes no orders at Glovo now')
      const order = makeOrder(String(randomInt(1e9, 1e10)), { placed, placedAt: clock.now(), stage: 'waits' })
      // Stored before the notice goes out, so the restaurant can already answer while it is being
      // told.
      orders.set(order.id, order)
      await tell('new', documentOf(order, clock.now()))
      return order
    },
    async cancel(id: string): Promise<void> {
      const order = await restaurants.orderOf(id)
      // Read before the state is overwritten: products are paid for as soon as the order is no
      // longer NEW.
      const payment_strategy = order.state === 'NEW' ? 'PAY_NOTHING' : 'PAY_PRODUCTS'
      order.state = 'CANCELLED'
      await tell('cancelled', {
        order_id: id,
        store_id: order.shop,
        cancel_reason: 'USER_CHANGED_MIND',
        payment_strategy,
      })
    },
    /** The courier has fetched it; of what comes then nobody hears. */
    async deliver(id: string): Promise<void> {
      const order = await restaurants.orderOf(id)
      order.state = 'PICKED_UP'
      await tell('picked_up', { order_id: id, store_id: order.shop })
    },
  })
}
