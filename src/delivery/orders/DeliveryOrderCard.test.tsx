// @vitest-environment happy-dom
import { cleanup, render, screen } from '@testing-library/react'
import { afterEach, expect, it, vi } from 'vitest'
import { DeliveryOrderCard, minutesLeft } from './DeliveryOrderCard'
import type { DeliveryOrder } from './readDeliveryOrders'

// Gives every test a user of null, so the card renders without a session. Vitest lifts this call
// above the imports, so it holds before the card is loaded.
vi.mock('@/core/signedIn', () => ({ useSignedIn: () => ({ user: null }) }))
// Cards of an earlier case would otherwise still be found by getAllByRole.
afterEach(cleanup)

/**
 * Each case names only what differs from this accepted order, which has neither a payload nor an
 * order at the till. The cast allows fields to be left out; those read as undefined, not null.
 */
const order = (about: Partial<DeliveryOrder>) =>
  ({
    id: 'o',
    source: 'uber_eats',
    platform_status: 'accepted',
    external_order_id: 'o1',
    external_display_id: '4F2A1',
    created_at: new Date().toISOString(),
    raw_webhook_payload: null,
    pos_orders: null,
    ...about,
  }) as DeliveryOrder

/**
 * Brings in the steps of a courier of one's own; the past order has it too, and must still offer
 * nothing.
 */
const own = { order_type: 'DELIVERY_BY_RESTAURANT' }
const hubrise = 'hubrise' as const

// Each row holds a name, the variant, the fields that differ and the buttons expected, in the
// order they stand on the card.
it.each<[string, 'pending' | 'active' | 'history', Partial<DeliveryOrder>, string[]]>([
  ['a new one of Uber Eats', 'pending', {}, ['Odrzuć', 'Akceptuj']],
  ['a new one of Glovo, which takes no refusal', 'pending', { source: 'glovo' }, ['Akceptuj']],
  ['one under way', 'active', {}, ['Gotowe do odbioru', 'Zmień czas', 'Anuluj zamówienie']],
  [
    'one of Wolt, whose courier comes by itself',
    'active',
    { source: 'wolt', platform_status: 'production' },
    ['Gotowe do odbioru'],
  ],
  ['a pre-order of Wolt, which begins later', 'active', { source: 'wolt', platform_status: 'acknowledged' }, []],
  [
    'one of Wolt that the guest comes for',
    'active',
    { source: 'wolt', platform_status: 'ready', order_type: 'takeaway' },
    ['Dostarczono'],
  ],
  [
    "one of Wolt at the guest's, with a courier of its own",
    'active',
    { ...own, source: 'wolt', platform_status: 'out_for_delivery' },
    ['Zbliża się', 'Dostarczono'],
  ],
  ['one of Glovo', 'active', { source: 'glovo' }, ['Gotowe do odbioru']],
  [
    'one of Glovo with a courier of its own',
    'active',
    { ...own, source: 'glovo' },
    ['Gotowe do odbioru', 'Rozpoczęto'],
  ],
  [
    'the same by the aggregator',
    'active',
    { source: 'wolt', channel: hubrise },
    ['Gotowe do odbioru', 'Zmień czas', 'Anuluj zamówienie'],
  ],
  [
    'a ready one by the aggregator',
    'active',
    { channel: hubrise, platform_status: 'awaiting_collection' },
    ['Anuluj zamówienie'],
  ],
  [
    'a ready one with a courier of its own',
    'active',
    { ...own, platform_status: 'READY' },
    ['Anuluj zamówienie', 'Rozpoczęto', 'Zbliża się', 'Dostarczono'],
  ],
  [
    'one on its way with a courier of its own',
    'active',
    { ...own, platform_status: 'EN_ROUTE_TO_DROPOFF' },
    ['Anuluj zamówienie', 'Rozpoczęto', 'Zbliża się', 'Dostarczono'],
  ],
  ['a past one', 'history', own, []],
])('offers what the platform takes: %s', (_, variant, about, offered) => {
  const act = () => {}
  // onCancel and onUpdateDeliveryStatus have to be given, since the card hides their buttons
  // without them. The buttons to accept, deny and mark as ready appear without a callback.
  render(<DeliveryOrderCard order={order(about)} variant={variant} onCancel={act} onUpdateDeliveryStatus={act} />)
  // A button that is only an icon has its name in aria-label; the others are known by their text.
  const names = screen.getAllByRole('button').map((button) => button.getAttribute('aria-label') ?? button.textContent)
  // The button that unfolds the products stands on every card and says nothing about the platform,
  // so it is left out. toEqual compares the order too.
  expect(names.filter((name) => !name?.startsWith('Produkty'))).toEqual(offered)
})

it('says of an order for later that it is, also before it is accepted', () => {
  // Twenty minutes lie within the hour that isForLater allows, ninety minutes and 26 hours beyond
  // it.
  for (const [minutes, isNamed] of [
    [20, false],
    [90, true],
    [26 * 60, true],
  ] as const) {
    const estimated_ready_for_pickup_at = new Date(Date.now() + minutes * 60_000).toISOString()
    render(<DeliveryOrderCard order={order({ estimated_ready_for_pickup_at })} variant="pending" />)
    expect(screen.queryByText('Gotowe o:') !== null).toBe(isNamed)
    // afterEach runs only after the whole loop, so without this the next round would still find
    // the card of the last one.
    cleanup()
  }
})

it('offers the promised time in steps of five minutes', () => {
  const now = Date.now()
  // One `now` serves both sides, so no time passes between making the date and measuring it. 12
  // minutes are 2.4 steps and become 10, 13 are 2.6 and become 15, and a time 20 minutes past is
  // lifted to 5.
  const left = (minutes: number) => minutesLeft(new Date(now + minutes * 60_000).toISOString(), now)
  expect([12, 13, 38, -20].map(left)).toEqual([10, 15, 40, 5])
  expect(minutesLeft(null)).toBe(15)
})
