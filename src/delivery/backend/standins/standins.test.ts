import { createHmac } from 'node:crypto'
import { beforeEach, describe, expect, it } from 'vitest'
import { type GuestOrder, makeClock, makeGlovo, makeUberEats, makeWolt } from './index'

/**
 * One burger with cheese is 3400 grosze and three are 10200, the total that is expected below. The
 * quantity of 3 tells unit prices from sums, and the option tells prices with and without extras
 * apart.
 */
const burgers: GuestOrder = {
  shop: 'burgers',
  dishes: [
    {
      ref: 'burger',
      name: 'Burger',
      price: 3000,
      quantity: 3,
      options: [{ group: 'Dodatki', ref: 'cheese', name: 'Ser', price: 400 }],
      without: ['Ogórek'],
    },
  ],
  allergy: 'orzechy',
}
/**
 * 18:00 in Warsaw, where summer time is two hours ahead of UTC.
 */
const start = Date.parse('2027-07-02T16:00:00Z')

/** The restaurant's server: what came, and what it answers. */
let heard: { url: string; headers: Headers; text: string }[]
/**
 * A status, or 0 for a server that stays silent.
 */
let answers: number
let clock: ReturnType<typeof makeClock>
/**
 * A function, because the clock exists only once `beforeEach` has run; a plain object would hold
 * undefined.
 */
const surroundings = () => ({
  hears: 'http://restaurant/calls',
  clock,
  send: async (url: string | URL | Request, init?: RequestInit) => {
    const request = new Request(url, init)
    heard.push({ url: request.url, headers: request.headers, text: await request.text() })
    // The notice is already in `heard` by now, so a try that gets no answer is counted all the
    // same.
    if (answers === 0) throw new TypeError('fetch failed')
    return new Response(null, { status: answers })
  },
})
beforeEach(() => {
  heard = []
  answers = 200
  clock = makeClock(start)
})

/**
 * Only `answer` is needed, so the other platforms fit this type as well.
 */
type Platform = Pick<ReturnType<typeof makeGlovo>, 'answer'>
/**
 * Takes method and path in one string, such as `GET /venues/burgers/status`. Without a body no
 * content type is sent either, which is how the calls that carry nothing are tested.
 */
const caller = (platform: Platform, host: string, authorization: string) => async (call: string, body?: object) => {
  const [method, path] = call.split(' ')
  const answer = await platform.answer(`https://${host}${path}`, {
    method,
    headers: { authorization, ...(body && { 'content-type': 'application/json' }) },
    body: body && JSON.stringify(body),
  })
  return answer.status
}
const form = (said: Record<string, string>, headers = {}) => ({
  method: 'POST',
  headers,
  body: new URLSearchParams(said),
})
/**
 * Computed here with HMAC-SHA256 over the exact text that arrived, since JSON written anew could
 * differ in its bytes.
 */
const signed = (key: string, text: string) => createHmac('sha256', key).update(text).digest('hex')
/**
 * Counts from the played clock, not from the machine's.
 */
const later = (minutes: number) => new Date(clock.now() + minutes * 60_000)

describe('Wolt', () => {
  const host = 'pos-integration-service.wolt.com'
  const tokenUrl = 'https://integrations-authentication-service.wolt.com/oauth2/token'
  const meet = () => {
    const wolt = makeWolt(surroundings())
    return { wolt, call: caller(wolt, host, `Bearer ${wolt.link('burgers').access_token}`) }
  }

  it('exchanges a code and each refresh token once, and ends the consent of whoever uses one again', async () => {
    const { wolt } = meet()
    const authorization = `Basic ${btoa(`${wolt.keys.clientId}:${wolt.keys.clientSecret}`)}`
    // The client signs in with its header unless a test passes other headers, such as none at all.
    const exchange = async (said: Record<string, string>, headers: object = { authorization }) => {
      const answer = await wolt.answer(tokenUrl, form(said, headers))
      return { status: answer.status, ...((await answer.json()) as { access_token: string; refresh_token: string }) }
    }
    const page = new URLSearchParams({
      client_id: wolt.keys.clientId,
      response_type: 'code',
      redirect_uri: 'http://restaurant/back',
      state: 'x',
    })
    const back = new URL(wolt.consent(`http://page?${page}`, 'burgers')).searchParams
    expect(back.get('state')).toBe('x')
    const bought = { grant_type: 'authorization_code', code: back.get('code')!, redirect_uri: 'http://restaurant/back' }
    // Refused for want of the client's header. The same code still works right after, so a refused
    // client doesn't use it up.
    expect((await exchange(bought, {})).status).toBe(401)
    const first = await exchange(bought)
    expect(first.status).toBe(200)
    const renewal = (refresh_token: string) => exchange({ grant_type: 'refresh_token', refresh_token })
    const second = await renewal(first.refresh_token)
    expect(second.status).toBe(200)
    // An access token is no refresh token, although both came in one answer.
    expect((await renewal(second.access_token)).status).toBe(400)
    // The first refresh token was spent on the second pair. Using it again is refused, and from
    // then on the second one, not used so far, is refused as well.
    expect((await renewal(first.refresh_token)).status).toBe(400)
    expect((await renewal(second.refresh_token)).status).toBe(400)

    const call = caller(wolt, host, `Bearer ${second.access_token}`)
    // The access token goes on working after the refresh tokens have lost their force, but only
    // for its own shop, and until its hour is over.
    expect(await call('GET /venues/burgers/status')).toBe(200)
    expect(await call('GET /venues/another/status')).toBe(403)
    await clock.passes(3601)
    expect(await call('GET /venues/burgers/status')).toBe(401)
  })

  it('tells of an order four times at most, signed and without the order, and rejects it after three minutes', async () => {
    const { wolt, call } = meet()
    // Set before the order is placed, because `place` returns only after the first try.
    answers = 500
    const order = await wolt.place(burgers)
    const { headers, text } = heard[0]!
    expect(headers.get('wolt-signature')).toBe(signed(wolt.keys.secret, text))
    expect(JSON.parse(text)).toMatchObject({ order: { id: order.id, venue_id: 'burgers', status: 'CREATED' } })
    // The notice carries ids and a status; the dishes have to be fetched.
    expect(text).not.toContain('Burger')
    // All four tries fall within 170 seconds. The ten seconds after that complete the three
    // minutes, at which the order is rejected and can't be accepted any more.
    await clock.passes(170)
    expect(wolt.notices[0]!.answers).toEqual([500, 500, 500, 500])
    await clock.passes(10)
    expect(order.state).toBe('rejected')
    expect(await call(`PUT /orders/${order.id}/accept`)).toBe(409)
  })

  it('gives the order in its own form, whose unit price includes the options', async () => {
    const { wolt } = meet()
    const { id } = await wolt.place({ ...burgers, comes: 'by the guest' })
    const headers = { authorization: `Bearer ${wolt.link('burgers').access_token}` }
    // Fetching is itself a step: the order comes back as `fetched`.
    const answer = await wolt.answer(`https://${host}/v2/orders/${id}`, { headers })
    expect(await answer.json()).toMatchObject({
      order_status: 'fetched',
      consumer_comment: 'orzechy',
      delivery: { type: 'takeaway', self_delivery: false },
      basket_price: { total: { amount: 10_200, currency: 'PLN' } },
      items: [
        {
          pos_id: 'burger',
          count: 3,
          item_price: { unit_price: { amount: 3400 } },
          options: [{ name: 'Dodatki', value: 'Ser', price: { amount: 400 } }, { value: 'Bez: Ogórek' }],
        },
      ],
    })
  })

  // The steps of a row build on each other: a refused one must leave the order as it was, and a
  // taken one opens or closes the next. In the first row a pickup 10 or 46 minutes ahead is
  // refused with 400 and the order can still be accepted at 45; after that, rejecting it is a
  // conflict.
  it.each<[string, Partial<GuestOrder>, [string, object | undefined, number][]]>([
    [
      'brought by its courier',
      {},
      [
        ['ready', undefined, 409],
        ['confirm-preorder', undefined, 409],
        ['reject', {}, 400],
        ['accept', { adjusted_pickup_time: new Date(start + 10 * 60_000).toISOString() }, 400],
        ['accept', { adjusted_pickup_time: new Date(start + 46 * 60_000).toISOString() }, 400],
        ['accept', { adjusted_pickup_time: new Date(start + 45 * 60_000).toISOString() }, 202],
        ['reject', { reason: 'Kuchnia jest już zamknięta' }, 409],
        ['cancel', { reason: 'Brak prądu' }, 404],
        ['delivered', undefined, 409],
        ['ready', undefined, 202],
        ['delivered', undefined, 409],
      ],
    ],
    [
      'brought by the restaurant',
      { comes: 'by own courier' },
      [
        ['accept', undefined, 409],
        ['self-delivery/accept', undefined, 400],
        ['self-delivery/accept', { total_delivery_time: 40 }, 202],
        ['courier-at-customer', undefined, 409],
        ['pickup-completed', undefined, 202],
        ['delivery/eta', { eta_minutes: 10 }, 202],
        ['courier-at-customer', undefined, 202],
        ['delivered', undefined, 202],
        ['delivered', undefined, 409],
      ],
    ],
    [
      'fetched by the guest',
      { comes: 'by the guest' },
      [
        ['accept', undefined, 202],
        ['pickup-completed', undefined, 409],
        ['ready', undefined, 202],
        ['delivered', undefined, 202],
      ],
    ],
  ])('takes what exists for an order that is %s', async (_, how, said) => {
    const { wolt, call } = meet()
    const { id, told } = await wolt.place({ ...burgers, ...how })
    // The act stands beside the status on both sides, so a failure names the step. The calls run
    // one after another, since each needs the state that the last one left.
    for (const [act, body, status] of said)
      expect([act, await call(`PUT /orders/${id}/${act}`, body)]).toEqual([act, status])
    // Only what was answered with 202 may be recorded, in the order in which it came.
    expect(told.map(({ act }) => act)).toEqual(said.filter(([, , status]) => status === 202).map(([act]) => act))
  })

  it('begins a confirmed pre-order by itself when its time comes', async () => {
    const { wolt, call } = meet()
    const order = await wolt.place({ ...burgers, wantedAt: later(120) })
    // An order for later has to be confirmed; the plain acceptance is refused and doesn't spoil
    // the confirmation.
    expect(await call(`PUT /orders/${order.id}/accept`)).toBe(409)
    expect(await call(`PUT /orders/${order.id}/confirm-preorder`)).toBe(202)
    // Wanted two hours ahead, the order still rests after one hour. After another 30 minutes, half
    // an hour before its time, it is in production, and the restaurant has been told so.
    await clock.passes(3600)
    expect(order.state).toBe('acknowledged')
    await clock.passes(1800)
    expect(order.state).toBe('production')
    expect(JSON.parse(heard.at(-1)!.text)).toMatchObject({ order: { status: 'PRODUCTION' } })
  })
})

describe('Uber Eats', () => {
  // The token covers just the scope asked for here, so a test that also pauses the shop asks for
  // more.
  const meet = async (scope = 'eats.order') => {
    const uber = makeUberEats(surroundings())
    const { clientId: client_id, secret: client_secret } = uber.keys
    const said = { client_id, client_secret, grant_type: 'client_credentials', scope }
    const answer = await uber.answer('https://auth.uber.com/oauth/v2/token', form(said))
    const { access_token } = (await answer.json()) as { access_token: string }
    return { uber, said, token: access_token, call: caller(uber, 'api.uber.com', `Bearer ${access_token}`) }
  }

  it('links a shop that its owner has opened, and lets only the order manager answer', async () => {
    const { uber, said, call } = await meet()
    // Linking comes first: without it not even a guest can order.
    await expect(uber.place(burgers)).rejects.toThrow('not linked')
    const page = new URLSearchParams({
      client_id: said.client_id,
      response_type: 'code',
      redirect_uri: 'http://restaurant/back',
      state: 'x',
      scope: 'eats.pos_provisioning',
    })
    // The owner opens burgers and pizzas but not sushi, so the same token is refused for sushi
    // further down.
    const code = new URL(uber.consent(`http://page?${page}`, 'burgers', 'pizzas')).searchParams.get('code')!
    const bought = { ...said, grant_type: 'authorization_code', code, redirect_uri: 'http://restaurant/back' }
    const exchanged = await uber.answer('https://auth.uber.com/oauth/v2/token', form(bought))
    const { access_token } = (await exchanged.json()) as { access_token: string }
    const owner = caller(uber, 'api.uber.com', `Bearer ${access_token}`)
    const link = { integrator_store_id: 'branch', webhooks_config: { webhooks_version: '1.0.0' } }
    // Linking needs the owner's token; the server's own token is refused even for a shop that was
    // opened.
    expect(await call('POST /v1/eats/stores/burgers/pos_data', link)).toBe(403)
    expect(await owner('POST /v1/eats/stores/sushi/pos_data', link)).toBe(403)
    expect(await owner('POST /v1/eats/stores/burgers/pos_data', link)).toBe(200)
    // This link doesn't make the server the order manager, so its answer gets 403. Linking again
    // with `is_order_manager` changes that for the order already placed. Answering stays with the
    // server's token, and the owner's is still refused.
    const { id } = await uber.place(burgers)
    expect(await call(`POST /v1/delivery/order/${id}/accept`)).toBe(403)
    expect(await owner('POST /v1/eats/stores/burgers/pos_data', { ...link, is_order_manager: true })).toBe(200)
    expect(await owner(`POST /v1/delivery/order/${id}/accept`)).toBe(403)
    expect(await call(`POST /v1/delivery/order/${id}/accept`)).toBe(200)
  })

  // Silence and 503 lead to seven tries in all, the first included; 404 ends it after one.
  it.each([
    [503, 7],
    [0, 7],
    [404, 1],
  ])('tells of an order as often as an answer of %i asks for', async (status, tries) => {
    const { uber } = await meet()
    uber.link('burgers')
    answers = status
    await uber.place(burgers)
    const { headers, text } = heard[0]!
    expect(headers.get('x-uber-signature')).toBe(signed(uber.keys.secret, text))
    // Long enough for all seven tries to be over.
    await clock.passes(640)
    expect(uber.notices[0]!.answers).toHaveLength(tries)
  })

  it('keeps prices apart from the dishes, and leaves out what nobody asks for', async () => {
    const { uber, token } = await meet()
    uber.link('burgers')
    const { id } = await uber.place(burgers)
    const read = async (query: string) => {
      const headers = { authorization: `Bearer ${token}` }
      const answer = await uber.answer(`https://api.uber.com/v1/delivery/order/${id}${query}`, { headers })
      return ((await answer.json()) as { order: ReturnType<typeof Object> }).order
    }
    // Parts such as the carts come only when the query asks for them with `expand`.
    expect(await read('')).not.toHaveProperty('carts')
    const { carts, payment } = await read('?expand=carts,deliveries,payment')
    const [burger] = carts[0].items
    const [extras, left] = burger.selected_modifier_groups
    // Items and prices are joined by `cart_item_id`, for a dish and for an extra alike.
    const priceOf = ({ cart_item_id }: { cart_item_id: string }) =>
      payment.payment_detail.item_charges.price_breakdown.find(
        (charge: { cart_item_id: string }) => charge.cart_item_id === cart_item_id,
      ).unit.gross.amount_e5
    // Amounts are in hundred-thousandths of a złoty: 3000 grosze are 30 zł and become 3000000, and
    // the cheese for 4 zł becomes 400000. Both are for one piece, although three were ordered.
    expect([priceOf(burger), priceOf(extras.selected_items[0])]).toEqual([3_000_000, 400_000])
    expect(left.removed_items[0].title).toBe('Ogórek')
    expect(burger.customer_request.allergy.allergens).toEqual(['orzechy'])
  })

  it('offers an order for later twice, and fails it when nobody answers the second time', async () => {
    const { uber, call } = await meet()
    uber.link('burgers')
    const order = await uber.place({ ...burgers, wantedAt: later(120) })
    const accept = () => call(`POST /v1/delivery/order/${order.id}/accept`)
    // The first acceptance is awaited before the second is sent, so the conflict comes from the
    // state and not from chance.
    expect([await accept(), await accept()]).toEqual([200, 409])
    // The acceptance covered only the first offer. The order is offered again before its time, and
    // with no answer to that it has failed after 100 of the 120 minutes.
    await clock.passes(100 * 60)
    expect(order.state).toBe('FAILED')
    expect(heard.map(({ text }) => JSON.parse(text).event_type)).toEqual([
      'orders.scheduled.notification',
      'orders.notification',
      'orders.failure',
    ])
  })

  it('takes what exists, with a token for it', async () => {
    const { uber, call } = await meet('eats.order eats.store.status.write')
    uber.link('burgers')
    const { id } = await uber.place({ ...burgers, comes: 'by own courier' })
    const order = `POST /v1/delivery/order/${id}`
    // Half an hour after the start, with its zone; a bare `18:30` is refused below.
    const time = { ready_for_pickup_time: later(30).toISOString() }
    // The rows depend on their order: the ready time can be changed only between accepting and
    // `ready`, and a malformed denial or cancellation leaves the order open for the proper call
    // after it. The last row closes the shop for the check that follows.
    for (const [said, body, status] of [
      [`${order}/update-ready-time`, time, 409],
      [`${order}/deny`, { deny_reason: { type: 'no_ingredients' } }, 400],
      [`${order}/accept`, { ready_for_pickup_time: '18:30' }, 400],
      [`${order}/accept`, time, 200],
      [`${order}/update-ready-time`, time, 200],
      [`${order}/ready`, {}, 200],
      [`${order}/update-ready-time`, time, 409],
      [`POST /v1/eats/orders/${id}/restaurantdelivery/status`, { status: 'started' }, 403],
      [`${order}/cancel`, { type: 'OTHER' }, 400],
      [`${order}/cancel`, { cancellation_reason: { type: 'OTHER', info: 'Brak prądu' } }, 200],
      ['POST /v1/delivery/order/unknown/accept', {}, 404],
      ['POST /v1/eats/store/burgers/status', { status: 'PAUSED', paused_until: later(30).toISOString() }, 204],
    ] as const)
      expect([said, await call(said, body)]).toEqual([said, status])
    await expect(uber.place(burgers)).rejects.toThrow('no orders')
    // One second past the 30 minutes of the pause. The order after it has no expectation of its
    // own; if it were refused, the rejected promise would fail the test.
    await clock.passes(1801)
    await uber.place(burgers)
  })
})

describe('Glovo', () => {
  it('sends the whole order once, with its token and local times, and takes no refusal', async () => {
    const glovo = makeGlovo(surroundings())
    // Even an answer that asks for help brings no second notice, which the hour below shows.
    answers = 500
    const { id } = await glovo.place({ ...burgers, comes: 'by own courier', fee: 799 })
    await clock.passes(3600)
    expect(heard).toHaveLength(1)
    const [{ url, headers, text }] = heard as [(typeof heard)[0]]
    expect([url, headers.get('authorization')]).toEqual(['http://restaurant/calls?of=new', glovo.keys.secret])
    // Placed at 16:00 UTC, the order is to be fetched 20 minutes later, at 18:20 local time. The
    // product keeps its price of 3000 without cheese, while the total counts it: 3 × 3400.
    expect(JSON.parse(text)).toMatchObject({
      order_id: id,
      allergy_info: 'orzechy',
      estimated_pickup_time: '2027-07-02 18:20:00',
      utc_offset_minutes: 120,
      delivery_fee: 799,
      estimated_total_price: 10_200,
      products: [{ id: 'burger', quantity: 3, price: 3000, attributes: [{ price: 400 }, { name: 'Bez: Ogórek' }] }],
    })

    const status = `PUT /webhook/stores/burgers/orders/${id}/status`
    // The token goes into the header bare; with `Bearer` before it, it is refused.
    expect(await caller(glovo, 'api.glovoapp.com', `Bearer ${glovo.keys.secret}`)(status, {})).toBe(401)
    const call = caller(glovo, 'api.glovoapp.com', glovo.keys.secret)
    // The first two aren't words a restaurant can say, hence 400. The third is one, but it doesn't
    // suit an order that the restaurant brings itself, hence 409. None of them changes the state,
    // so the acceptance after them still works, once.
    for (const [said, code] of [
      ['CANCELLED', 400],
      ['REJECTED', 400],
      ['PICKED_UP_BY_CUSTOMER', 409],
      ['ACCEPTED', 204],
      ['ACCEPTED', 409],
      ['READY_FOR_PICKUP', 204],
      ['OUT_FOR_DELIVERY', 204],
    ] as const)
      expect([said, await call(status, { status: said })]).toEqual([said, code])
    // The order is out by now, which alone would give 409; the 404 shows that the shop is compared
    // first.
    expect(await call(status.replace('burgers', 'pizzas'), { status: 'ACCEPTED' })).toBe(404)
  })
})
