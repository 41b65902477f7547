import { afterAll, beforeAll, beforeEach, expect, it } from 'vitest'
import type { Backend } from '#backend/backend'
import { type Claims, type Run, service } from '#backend/database/database'
import { functionRoutes } from '#backend/functions/routes'
import type { FunctionContext } from '#backend/functions/serverFunction'
import { testDatabase } from '#backend/testing/database'
import { type House, makeHouse, makePerson } from '#backend/testing/people'
import type { DeliveryOrder } from '../../orders/readDeliveryOrders'
import { readPayloadCartItems } from '../../payload/cartItems'
import { readPayloadDetails } from '../../payload/details'
import { answerOrder, inMinutes } from '../acts/answerOrder'
import { followTillInShops, pauseShops } from '../acts/tellShops'
import { followNotices } from '../calls/notices'
import deliveryKeys from '../jobs/delivery-keys'
import { type GuestOrder, makeClock, makeGlovo, makeUberEats, makeWolt, setPlayedPlatforms } from '../standins'
import { adapters } from '.'
import type { ToldAct } from './adapter'
import { sealKeys } from './woltKey'

type Direct = 'wolt' | 'uber_eats' | 'glovo'

let database: Awaited<ReturnType<typeof testDatabase>>
let house: House
let backend: Backend
let cook: Claims & { uid: string }
let clock: ReturnType<typeof makeClock>
let played: {
  wolt: ReturnType<typeof makeWolt>
  uber_eats: ReturnType<typeof makeUberEats>
  glovo: ReturnType<typeof makeGlovo>
}

beforeAll(async () => {
  database = await testDatabase()
  house = await makeHouse(database)
  // Kitchen access is the only right given here, so each act that succeeds below also shows that
  // this right is enough to answer orders.
  cook = await makePerson(database, house, { pos: ['pos_can_access_kitchen'] })
})
afterAll(() => database?.close())

beforeEach(async () => {
  const settings = { publicUrl: 'http://localhost:4700', secret: 'of this test', get: () => null }
  backend = { database, settings, log: () => {} } as unknown as Backend
  const send = ((address: string, init: RequestInit) =>
    functionRoutes(backend).request(address.replace('http://piec', ''), init)) as typeof fetch
  clock = makeClock()
  played = {
    wolt: makeWolt({ hears: 'http://piec/wolt-calls', send, clock }),
    uber_eats: makeUberEats({ hears: 'http://piec/uber-eats-calls', send, clock }),
    glovo: makeGlovo({ hears: 'http://piec/glovo-calls', send, clock }),
  }
  setPlayedPlatforms(backend, played)
  played.uber_eats.link('piec')
  await database.exec('delete from delivery_accounts; delete from delivery_keys')
  for (const platform of ['wolt', 'uber_eats', 'glovo'])
    await database.run(
      service,
      `insert into delivery_accounts (organization_id, branch_id, platform, store_id, credentials)
       values ($1, $2, $3, 'piec', $4)`,
      [
        house.organization,
        house.branch,
        platform,
        platform === 'wolt' ? sealKeys(backend, played.wolt.link('piec'))! : {},
      ],
    )
})

/**
 * Answers as the cook, not as service, so the rules of access hold. The act is passed on
 * unchecked, which lets a test try what a platform does not offer.
 */
const act = (platform: Direct, order_id: string, told: ToldAct) =>
  answerOrder(platform, { order_id }, told, {
    backend,
    run: (sql, values) => database.run(cook, sql, values),
    requireUser: () => Promise.resolve(cook.uid),
  } as FunctionContext)

/**
 * The columns that the tests look at; state is an alias, because each platform's table names its
 * status column differently.
 */
interface Kept {
  state: string
  raw_webhook_payload: object
  original_payload: object | null
  order_type: string
  total_amount: number
  delivery_fee: number | null
  customer_name: string
  delivery_address: string | null
  delivery_instructions: string | null
  estimated_ready_for_pickup_at: string
}

/**
 * Reads as service, so that the cook's rights cannot hide a row. Undefined means that the order
 * has not been stored, which the test of late fetching relies on.
 */
async function kept(platform: Direct, id: string): Promise<Kept | undefined> {
  const { column } = adapters[platform]
  const [row] = await database.run<Kept>(
    service,
    `select *, ${column}_status as state from ${platform}_orders where ${column}_order_id = $1`,
    [id],
  )
  return row
}

/**
 * Prices are in hundredths of a złoty, and extras count for each piece of their dish: 3 × (3000 +
 * 2 × 250) + 1299 = 11799, which the tests expect as 117.99.
 */
const order: GuestOrder = {
  shop: 'piec',
  guest: 'Olga W.',
  allergy: 'orzechy',
  wish: 'Domofon 12',
  dishes: [
    {
      ref: 'burger',
      name: 'Burger',
      price: 3000,
      quantity: 3,
      options: [{ group: 'Dodatki', ref: 'ser', name: 'Ser', price: 250, quantity: 2 }],
      without: ['Ogórek'],
    },
    { ref: 'frytki', name: 'Frytki', price: 1299 },
  ],
}
const platforms: Direct[] = ['wolt', 'uber_eats', 'glovo']

it.each(platforms)('reads prices, extras, what is left out and allergies in the own form of %s', async (platform) => {
  const { id } = await played[platform].place(order)
  const row = (await kept(platform, id))!
  expect(row).toMatchObject({ customer_name: 'Olga W.', total_amount: 117.99 })
  expect(row.original_payload).toEqual(expect.any(Object))
  const sent = { source: platform, raw_webhook_payload: row.raw_webhook_payload }
  const [burger, fries] = readPayloadCartItems(sent)
  expect(burger).toMatchObject({ key: 'burger', name: 'Burger', quantity: 3, unitPrice: 30 })
  expect(burger!.addons).toContainEqual({ key: 'ser', name: 'Ser', quantity: 2, unitPrice: 2.5 })
  expect(fries).toMatchObject({ key: 'frytki', quantity: 1, unitPrice: 12.99 })
  const { orderInstructions } = readPayloadDetails(sent as DeliveryOrder)
  // Joined into one text, since it does not matter here in which of these places a platform's
  // allergy or wish ends up, only that staff can read it in one of them.
  const told = [row.delivery_instructions, orderInstructions, burger!.notes, ...burger!.allergens].join()
  expect(told).toContain('orzechy')
  expect(told).toContain('Domofon 12')
  expect(burger!.notes).toContain('Bez: Ogórek')

  // who asks to be forgotten is, in both forms
  await database.run(service, `select access.empty_guest_data('${platform}_orders', 'true', null::text, null)`)
  expect(await kept(platform, id)).toMatchObject({ raw_webhook_payload: {}, original_payload: null })
})

it('tells the deposits in an order of Wolt from its dishes', async () => {
  // Two colas add 2 × 9.00 to 117.99, and their deposits 2 × 0.50, which gives 136.99 in all with
  // a deposit of 1.
  const dishes = [...order.dishes, { ref: 'cola', name: 'Cola', price: 900, quantity: 2, deposit: 50 }]
  const { id } = await played.wolt.place({ ...order, dishes })
  expect(await kept('wolt', id)).toMatchObject({ total_amount: 136.99, raw_webhook_payload: { deposit: 1 } })
})

it('tells each platform what it takes, and refuses at once what it does not', async () => {
  const roads: [Direct, GuestOrder, [ToldAct, string | null][]][] = [
    [
      'wolt',
      order,
      [
        [{ act: 'accept' }, 'accept'],
        [{ act: 'cancel' }, null],
        [{ act: 'ready' }, 'ready'],
      ],
    ],
    ['wolt', order, [[{ act: 'deny', reason: 'Brak składników', reasonId: 'no_ingredients' }, 'reject']]],
    [
      'wolt',
      { ...order, comes: 'by own courier', fee: 799 },
      [
        [{ act: 'accept', readyAt: inMinutes(40) }, 'self-delivery/accept'],
        [{ act: 'delivery', progress: 'started' }, 'pickup-completed'],
        [{ act: 'delivery', progress: 'arriving' }, 'courier-at-customer'],
        [{ act: 'delivery', progress: 'delivered' }, 'delivered'],
      ],
    ],
    [
      'wolt',
      { ...order, comes: 'by the guest' },
      [
        [{ act: 'accept' }, 'accept'],
        [{ act: 'delivery', progress: 'started' }, null],
        [{ act: 'ready' }, 'ready'],
        [{ act: 'delivery', progress: 'delivered' }, 'delivered'],
      ],
    ],
    [
      'uber_eats',
      { ...order, comes: 'by own courier' },
      [
        [{ act: 'accept', readyAt: inMinutes(20), pickup: 'Od podwórza' }, 'accept'],
        [{ act: 'time', readyAt: inMinutes(30) }, 'update-ready-time'],
        [{ act: 'ready' }, 'ready'],
        [{ act: 'delivery', progress: 'started' }, 'started'],
        [{ act: 'delivery', progress: 'delivered' }, 'delivered'],
      ],
    ],
    [
      'uber_eats',
      order,
      [
        [{ act: 'accept' }, 'accept'],
        [{ act: 'cancel', reason: 'OTHER' }, 'cancel'],
      ],
    ],
    ['uber_eats', order, [[{ act: 'deny', reason: 'Lokal zamknięty', reasonId: 'closed' }, 'deny']]],
    [
      'glovo',
      order,
      [
        [{ act: 'deny' }, null],
        [{ act: 'accept' }, 'ACCEPTED'],
        [{ act: 'cancel' }, null],
        [{ act: 'ready' }, 'READY_FOR_PICKUP'],
        [{ act: 'delivery', progress: 'started' }, null],
      ],
    ],
    [
      'glovo',
      { ...order, comes: 'by the guest' },
      [
        [{ act: 'accept' }, 'ACCEPTED'],
        [{ act: 'delivery', progress: 'delivered' }, 'PICKED_UP_BY_CUSTOMER'],
      ],
    ],
    [
      'glovo',
      { ...order, comes: 'by own courier' },
      [
        [{ act: 'accept' }, 'ACCEPTED'],
        [{ act: 'delivery', progress: 'started' }, 'OUT_FOR_DELIVERY'],
      ],
    ],
  ]
  for (const [platform, guestOrder, road] of roads) {
    const placed = await played[platform].place(guestOrder)
    for (const [told, word] of road) {
      // What was told before this act is cut off below, so each step is judged by itself.
      const before = placed.told.length
      expect(await act(platform, placed.id, told), `${platform} ${told.act}`).toMatchObject({ success: word !== null })
      // A refused act must add nothing: it is turned down here and never reaches the platform.
      expect(placed.told.slice(before).map((one) => one.act)).toEqual(word ? [word] : [])
    }
  }
})

it('pauses the shops, and sells there what the till sells', async () => {
  const told = () => platforms.map((platform) => played[platform].told.map(({ act: said }) => said))
  // The answer names the platforms where staff still have to do it by hand; an empty list means
  // that all of them were told.
  expect(await pauseShops(backend, house.branch, { isPaused: true, until: null })).toEqual([])
  for (const platform of platforms) await expect(played[platform].place(order)).rejects.toThrow('takes no orders')
  expect(await pauseShops(backend, house.branch, { isPaused: false, until: null })).toEqual([])
  for (const platform of platforms) await played[platform].place(order)

  // Already inactive when it is added, so following the till has to take it off sale.
  const [soup] = await database.run<{ id: string }>(
    service,
    `insert into pos_products (organization_id, branch_id, name, is_active) values ($1, $2, 'Zupa', false) returning id`,
    [house.organization, house.branch],
  )
  // Uber Eats is left out for now: without a mapping it has no dish to switch, so it is neither
  // told nor named in the next answer.
  for (const [platform, key] of [
    ['wolt', 'wolt_item_id'],
    ['glovo', 'glovo_product_id'],
  ])
    await database.run(
      service,
      `insert into ${platform}_product_mappings (organization_id, ${platform}_credentials_id, ${key}, pos_product_id)
       select organization_id, id, 'zupa', $1 from delivery_accounts where platform = '${platform}'`,
      [soup!.id],
    )
  expect(await followTillInShops(backend, house.branch, 'product', soup!.id)).toEqual([])
  // Wolt and Glovo heard of the pause, its end and the dish; Uber Eats only of the pause and its
  // end.
  expect(told()).toEqual([
    ['online', 'online', 'items'],
    ['status', 'status'],
    ['closing', 'opening', 'products/zupa'],
  ])
  // One platform that cannot be reached is named alone; it does not keep the others from being
  // paused.
  played.glovo.mood = 'down'
  expect(await pauseShops(backend, house.branch, { isPaused: true, until: null })).toEqual(['Glovo'])
  played.glovo.mood = 'well'

  // what nobody can tell the platform from here is named, too
  await database.run(service, `update delivery_accounts set refused_at = now() where platform = 'wolt'`)
  expect(await pauseShops(backend, house.branch, { isPaused: true, until: null })).toEqual(['Wolt'])
  await database.run(
    service,
    `insert into uber_eats_product_mappings (organization_id, uber_credentials_id, uber_item_id, pos_product_id)
     select organization_id, id, 'zupa', $1 from delivery_accounts where platform = 'uber_eats'`,
    [soup!.id],
  )
  // Uber Eats is named now that a mapping says it has the dish. Wolt is still refused from the
  // step before, and Glovo, well again, takes the change.
  expect(await followTillInShops(backend, house.branch, 'product', soup!.id)).toEqual(['Uber Eats', 'Wolt'])
})

it('takes an order of Glovo that was cancelled too late for a sold one, and any other for none', async () => {
  for (const isMade of [true, false]) {
    const { id } = await played.glovo.place(order)
    // Only the order that was accepted first ends as 'delivered' when Glovo cancels it; the one
    // that nobody answered ends as 'cancelled'.
    if (isMade) await act('glovo', id, { act: 'accept' })
    await played.glovo.cancel(id)
    expect(await kept('glovo', id)).toMatchObject({ state: isMade ? 'delivered' : 'cancelled' })
  }
})

it('finds out that an answer was taken whose own answer was lost, and no guest hears it twice', async () => {
  // Five hours ahead, so that Wolt treats it as a pre-order, which is accepted in another way than
  // an order for now.
  const later = { ...order, wantedAt: new Date(clock.now() + 5 * 3600_000) }
  for (const [platform, guestOrder] of [
    ['wolt', order],
    ['wolt', later],
    ['uber_eats', order],
    ['glovo', order],
  ] as const) {
    const placed = await played[platform].place(guestOrder)
    played[platform].mood = 'forgetful'
    const first = await act(platform, placed.id, { act: 'accept' })
    played[platform].mood = 'well'
    // The first try may already find out that it was taken. Where it does not, trying again has to
    // succeed without accepting a second time.
    if (!first.success) expect(await act(platform, placed.id, { act: 'accept' })).toEqual({ success: true })
    // One entry after one or two tries: the platform has heard the acceptance only once.
    expect(placed.told).toHaveLength(1)
    expect(await kept(platform, placed.id)).toMatchObject({ accepted_at: expect.any(String) })
  }
})

it('accepts no order that its platform has given up meanwhile', async () => {
  const later = { ...order, wantedAt: new Date(clock.now() + 5 * 3600_000) }
  for (const [platform, guestOrder] of [
    ['wolt', order],
    ['wolt', later],
    ['uber_eats', order],
  ] as const) {
    const placed = await played[platform].place(guestOrder)
    // nobody has told of it yet
    placed.state = platform === 'wolt' ? 'rejected' : 'FAILED'
    expect(await act(platform, placed.id, { act: 'accept' })).toMatchObject({ success: false })
  }
})

it('says of no pre-order of Wolt that it is made or on its way before Wolt has begun it', async () => {
  const wantedAt = new Date(clock.now() + 5 * 3600_000)
  const placed = await played.wolt.place({ ...order, wantedAt, comes: 'by own courier' })
  const tell = (told: ToldAct) => act('wolt', placed.id, told)
  const steps: ToldAct[] = [{ act: 'ready' }, { act: 'delivery', progress: 'started' }]
  // The 45 minutes are accepted but not promised: further down, the time kept is still the pickup
  // time that Wolt planned for the order.
  expect(await tell({ act: 'accept', readyAt: inMinutes(45) })).toEqual({ success: true })
  // While the order is only 'acknowledged', neither act may go through.
  for (const step of steps) expect(await tell(step)).toMatchObject({ success: false })
  const { state, estimated_ready_for_pickup_at: promised } = (await kept('wolt', placed.id))!
  expect([state, Date.parse(promised)]).toEqual(['acknowledged', placed.pickupAt])
  // The clock counts in seconds here, whereas wantedAt was reckoned in milliseconds. When the five
  // hours are over Wolt has begun the order, and the same two steps are taken.
  await clock.passes(5 * 3600)
  for (const step of steps) expect(await tell(step)).toEqual({ success: true })
  // The two refused tries have left no trace; each act reached Wolt once.
  expect(placed.told.map((told) => told.act)).toEqual(['confirm-preorder', 'ready', 'pickup-completed'])
})

it('goes on calling an order cancelled or refused that Uber Eats reports as failed', async () => {
  for (const [road, end] of [
    [['accept', 'cancel'], 'cancelled'],
    [['deny'], 'denied'],
  ] as const) {
    const { id } = await played.uber_eats.place(order)
    for (const step of road) expect(await act('uber_eats', id, { act: step })).toEqual({ success: true })
    await clock.passes(5)
    await played.uber_eats.cancel(id)
    // The report of the failure comes after the end that staff chose. By endsBefore, 'FAILED' may
    // only replace an end at which the guest was served, so 'cancelled' and 'denied' both stay.
    expect(await kept('uber_eats', id)).toMatchObject({ state: end })
  }
})

it('fetches an order later that could not be fetched when its platform told of it', async () => {
  for (const platform of ['wolt', 'uber_eats'] as const) {
    const answer = played[platform].answer
    played[platform].answer = () => Promise.reject(new Error('down'))
    const { id } = await played[platform].place(order)
    // The call itself is still answered with 200, although the order could not be fetched. The
    // backend has therefore taken it upon itself to ask again.
    expect(played[platform].notices[0]!.answers).toEqual([200])
    expect(await kept(platform, id)).toBeUndefined()
    played[platform].answer = answer
    await followNotices(backend)
    expect(await kept(platform, id)).toMatchObject({ total_amount: 117.99 })
  }
  // A notice is gone once its order has been fetched, so nothing is asked for twice.
  expect(await database.run(service, 'select * from delivery_notices')).toEqual([])
})

it('renews a key of Wolt once, however many need it, and idle ones by the clock', async () => {
  // Placed while the key is still good, so that only the acts below need a new one.
  const placed = await Promise.all([1, 2, 3].map(() => played.wolt.place(order)))
  await clock.passes(10)
  // Merges a past expiry into the credentials and leaves the tokens as they are, so the next use
  // has to renew them.
  const expire = () =>
    database.exec(`update delivery_accounts set credentials = credentials || '{"expires_at": "2020-01-01T00:00:00Z"}'
      where platform = 'wolt'`)
  const state = async () => {
    const [row] = await database.run<{ refresh: string; refused_at: string | null }>(
      service,
      `select credentials ->> 'refresh_token' as refresh, refused_at from delivery_accounts where platform = 'wolt'`,
    )
    return row!
  }
  await expire()
  const before = await state()
  // All three need a new key at the same moment. Wolt takes a refresh token only once, so three
  // renewals with the same one would end the consent; that all succeed shows that they shared one.
  const answers = await Promise.all(placed.map(({ id }) => act('wolt', id, { act: 'accept' })))
  expect(answers).toEqual([{ success: true }, { success: true }, { success: true }])
  const renewed = await state()
  expect(renewed.refresh).not.toBe(before.refresh)

  await expire()
  const run = (<Row>(sql: string) => database.run<Row>(service, sql)) as Run
  // No order is touched here: the job alone has to find the expired key and renew it.
  await deliveryKeys.work({ backend, run, due: new Date() })
  expect((await state()).refresh).not.toBe(renewed.refresh)

  // an old one that comes again ends the consent
  await database.run(
    service,
    `update delivery_accounts set credentials = jsonb_set(credentials, '{refresh_token}', to_jsonb($1::text))
     where platform = 'wolt'`,
    [before.refresh],
  )
  // The token put back above was spent in the first renewal. Once the key has expired, the next
  // act has to offer it again, and Wolt refuses.
  await expire()
  expect(await act('wolt', placed[0]!.id, { act: 'ready' })).toMatchObject({
    error: expect.stringContaining('połączyć ten lokal jeszcze raz'),
  })
  // The refusal is kept with the account, the same mark by which pausing names Wolt in the test
  // above.
  expect((await state()).refused_at).not.toBeNull()
})

it('accepts an order for later a second time when Uber Eats offers it again', async () => {
  const later = await played.uber_eats.place({ ...order, wantedAt: new Date(clock.now() + 5 * 3600_000) })
  // a few minutes are no promise for the evening
  expect(await act('uber_eats', later.id, { act: 'accept', readyAt: inMinutes(15) })).toEqual({ success: true })
  const { estimated_ready_for_pickup_at: promised } = (await kept('uber_eats', later.id))!
  // 5 × 60 − 15 = 285 minutes from now, close to the time that the guest wants, and not the 15
  // minutes that the cook chose.
  expect(Date.parse(promised)).toBe(clock.now() + (5 * 60 - 15) * 60_000)
  await clock.passes(5 * 3600)
  // Nobody acts between the two: when the time comes Uber Eats offers the order again, and the
  // backend accepts it by itself.
  expect(later.told.map((told) => told.act)).toEqual(['accept', 'accept'])
  // The second offer must not set the order back to a new one that waits for staff.
  expect(await kept('uber_eats', later.id)).toMatchObject({ state: 'ACCEPTED' })
})
