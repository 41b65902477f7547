/*
 * Handles orders that reach the restaurant through HubRise, whichever platform they began on. A
 * call or an asked-for answer carries the whole order, whose state passes through stateOf, and
 * readOrder flattens that same order into columns. The channel name decides more than a label:
 * platformOf feeds the platform column, the refusals for Glovo and the word for a ready order.
 * Outgoing changes are patches to one path per order.
 */
import { at, type Entry, entriesAt, parseLeadingNumber, textOf } from '../../payload/entries'
import type { Adapter } from './adapter'
import { guestWords } from './guestWords'
import { instantOf } from './readCall'

/** The aggregator names the platform as people write it: "Uber Eats", "Pyszne.pl". */
function platformOf(channel: unknown): string | null {
  const name = textOf(channel)
  // Runs of anything but letters become one underscore, and the start is compared: "Pyszne.pl"
  // turns into "pyszne_pl" and is found as pyszne. A name that matches none is kept as it was
  // written.
  const words = name?.toLowerCase().replace(/[^a-z]+/g, '_') ?? ''
  return ['uber_eats', 'wolt', 'bolt_food', 'glovo', 'pyszne'].find((known) => words.startsWith(known)) ?? name
}

/**
 * Parts that are empty or no text leave no stray space, and null comes out when none is left.
 */
const textFrom = (...parts: unknown[]) => parts.filter((part) => typeof part === 'string' && part).join(' ') || null
/**
 * A link with another scheme than http or https is dropped, as is anything that is not text.
 */
const webAddress = (value: unknown) => (typeof value === 'string' && /^https?:\/\//.test(value) ? value : null)

/**
 * Takes the first charge not deleted whose ref or name contains the word, which must be given in
 * small letters. Null means no such charge, so callers can try the Polish word next; a charge of 0
 * is found and ends that search.
 */
function chargeOf(order: unknown, name: string): number | null {
  const charge = entriesAt(order, 'charges').find(
    (one) => !one.deleted && `${textOf(one.ref)} ${textOf(one.name)}`.toLowerCase().includes(name),
  )
  return charge ? parseLeadingNumber(charge.price) : null
}

const pathOf = (orderId: string) => `/location/orders/${encodeURIComponent(orderId)}`

/** Both words for an order that is ready are one here. */
const stateOf = (order: Entry | null): string | null => {
  // Folding the two together lets a state be compared with states.ready whichever of them readyFor
  // sent.
  const state = textOf(order?.status)
  return state === 'awaiting_shipment' ? states.ready : state
}

/** Platforms hear that a courier can come by this word; Uber Eats knows no other. */
const readyFor = (sent: Entry): string =>
  sent.service_type === 'delivery' || platformOf(sent.channel) === 'uber_eats' ? 'awaiting_shipment' : states.ready

const states = { accept: 'accepted', deny: 'rejected', cancel: 'cancelled', ready: 'awaiting_collection' } as const
/**
 * Started and arriving share a word, so the state that comes back cannot tell them apart.
 */
const deliveryStates = { started: 'in_delivery', arriving: 'in_delivery', delivered: 'completed' } as const

/** The aggregator, through which orders of all platforms come in one form. */
export const hubrise: Adapter = {
  name: 'HubRise',
  column: 'hubrise',
  account: 'hubrise_connection_id',
  payload: 'raw_payload',
  pickedUp: 'picked_up_at',
  promised: 'confirmed_time',
  expected: 'expected_time',
  signedBy: 'x-hubrise-hmac-sha256',
  states,
  deliveryStates,
  takesNewTimes: true,
  readCall(body) {
    // The list is there so that entriesAt can judge new_state like any other entry. If it yields
    // none, order is null and the ids can come from the body alone.
    const order = entriesAt({ list: [at(body, 'new_state')] }, 'list')[0] ?? null
    return {
      store: textOf(at(body, 'location_id'), order?.location_id) ?? '',
      orderId: textOf(at(body, 'order_id'), order?.id) ?? '',
      at: instantOf(at(body, 'created_at')),
      state: stateOf(order),
      order,
    }
  },
  // Times are rewritten as UTC texts, and one that cannot be read becomes null. A missing total
  // also stays null instead of passing for an amount.
  readOrder: (order) => ({
    hubrise_ref: textOf(order.private_ref, order.ref),
    platform: platformOf(order.channel),
    platform_display_id: textOf(order.ref),
    collection_code: textOf(order.collection_code),
    service_type: textOf(order.service_type),
    customer_name: textFrom(at(order, 'customer', 'first_name'), at(order, 'customer', 'last_name')),
    delivery_address: textFrom(at(order, 'customer', 'address_1'), at(order, 'customer', 'address_2')),
    delivery_postcode: textOf(at(order, 'customer', 'postal_code')),
    delivery_city: textOf(at(order, 'customer', 'city')),
    delivery_notes: textOf(at(order, 'customer', 'delivery_notes')),
    customer_notes: textOf(order.customer_notes),
    total_amount: order.total === undefined ? null : parseLeadingNumber(order.total),
    delivery_fee: chargeOf(order, 'delivery fee') ?? chargeOf(order, 'dostaw'),
    tip_amount: chargeOf(order, 'tip') ?? chargeOf(order, 'napiwek'),
    platform_placed_at: instantOf(order.created_at)?.toISOString() ?? null,
    expected_time: instantOf(order.expected_time)?.toISOString() ?? null,
    confirmed_time: instantOf(order.confirmed_time)?.toISOString() ?? null,
    driver_name: textOf(at(order, 'delivery', 'driver_name')),
    driver_phone: textOf(at(order, 'delivery', 'driver_phone')),
    driver_status: textOf(at(order, 'delivery', 'status')),
    driver_pickup_url: webAddress(at(order, 'delivery', 'driver_pickup_url')),
  }),
  ask: (orderId) => ({ method: 'GET', path: pathOf(orderId) }),
  // its times have whole seconds: what changes within this one is heard, too
  readAnswer: (order) => ({ at: new Date(Math.floor(Date.now() / 1000) * 1000), state: stateOf(order), order }),
  confirm: (orderId) => ({ method: 'PATCH', path: pathOf(orderId), body: { status: 'received' } }),
  // Comparing through platformOf catches the channel however its capitals are written.
  refuses: ({ act }, { channel }) =>
    (act === 'deny' || act === 'cancel') && platformOf(channel) === 'glovo'
      ? 'Glovo nie przyjmuje tego z kasy. Zadzwoń do Glovo.'
      : null,
  // Gives the later of the two times, unless the guest wants it at once: 18:10 chosen and 18:45
  // expected gives 18:45, but 18:10 with delivery_asap.
  promise(chosen, { expected_time, delivery_asap }) {
    const wanted = instantOf(expected_time)
    return wanted && !delivery_asap && wanted > chosen ? wanted : chosen
  },
  tell(orderId, { act, readyAt, reason, progress }, sent) {
    // no platform takes another time once it has the first
    if (act === 'time') return null
    const status =
      act === 'delivery' ? progress && deliveryStates[progress] : act === 'ready' ? readyFor(sent) : states[act]
    // A time or reason that is undefined disappears when reach writes the body as JSON, so the
    // patch leaves those fields alone.
    return {
      method: 'PATCH',
      path: pathOf(orderId),
      body: { status, confirmed_time: readyAt?.toISOString(), seller_notes: guestWords(reason) },
    }
  },
}
