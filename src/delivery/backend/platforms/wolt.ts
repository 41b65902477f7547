/*
 * Translates between Wolt and the till through the common Adapter. Inwards, readCall takes the
 * store, order id, time and state from a call, ask builds the request for the whole order, and
 * readAnswer turns the reply into the common fields that readOrder maps to columns. Outwards, tell
 * gets the path and body from wordsFor, which goes by the act and by the order's fields as
 * readWoltOrder names them.
 */
import { at, type Entry, entriesAt, parseLeadingNumber, quantityOf, textOf } from '../../payload/entries'
import { joinNotes } from '../../payload/notes'
import type { Adapter, PlatformCall, ToldAct } from './adapter'
import { guestWords } from './guestWords'
import { splitOptions } from './leftOut'
import { directOrder, flatOrder, instantOf } from './readCall'
import { woltKey } from './woltKey'

const columnsOf = flatOrder('wolt', 'grosze')

/** The platform's words for an order, as its calls and its orders have them, in those of the till. */
const states: Readonly<Record<string, string>> = {
  // somebody has looked at it: it still waits for an answer
  fetched: 'received',
  acknowledged: 'received',
  CREATED: 'received',
  PRODUCTION: 'production',
  READY: 'ready',
  DELIVERED: 'delivered',
  CANCELED: 'rejected',
}
/**
 * A word missing from the table passes through unchanged, so a new state of the platform is kept
 * and not lost. CREATED gives received; no text gives null.
 */
const stateOf = (word: unknown): string | null => {
  const state = textOf(word)
  return state && (states[state] ?? state)
}

const grosze = (money: unknown) => parseLeadingNumber(at(money, 'amount'))

function dishOf(item: Entry): Entry {
  const options = entriesAt(item, 'options').map(({ value, count, price, value_pos_id }) => ({
    id: textOf(value_pos_id),
    name: value,
    quantity: quantityOf(count),
    price: grosze(price),
  }))
  // Options are taken off the unit price because they are listed with prices of their own: 4500
  // with one option of 300 taken twice gives 4500 - 600 = 3900 for the dish itself.
  const extra = options.reduce((sum, { price, quantity }) => sum + price * quantity, 0)
  const { added, notes } = splitOptions(options)
  return {
    id: textOf(item.pos_id, item.sku),
    name: item.name,
    quantity: quantityOf(item.count),
    // the platform tells what one costs with all that was chosen for it
    price: grosze(at(item, 'item_price', 'unit_price')) - extra,
    options: [{ values: added }],
    special_instructions: joinNotes(...notes),
  }
}

/** What its guests pay for bottles and cans: the total of the basket holds it, and no dish's price does. */
function depositIn(order: Entry): number {
  // The deposit is what remains of the basket total after the dishes at their full unit price,
  // options included: a total of 5000 with two at 2200 leaves 600.
  const items = entriesAt(order, 'items')
  // Without this check any other gap between the total and the dishes would pass for a deposit.
  if (!items.some(({ deposit }) => grosze(deposit) > 0)) return 0
  return items.reduce(
    (left, item) => left - grosze(at(item, 'item_price', 'unit_price')) * quantityOf(item.count),
    grosze(at(order, 'basket_price', 'total')),
  )
}

/**
 * The total and the dishes' prices stay in grosze, while delivery_fee, deposit and to_collect are
 * divided by 100. In these three a zero becomes undefined, so nothing to pay reads as an absent
 * field.
 */
function readWoltOrder(order: Entry): Entry {
  const delivery = at(order, 'delivery')
  const isOwnDelivery = at(delivery, 'self_delivery') === true
  // what the guest pays for bringing it is the restaurant's where its own courier does
  const fee = isOwnDelivery ? grosze(at(order, 'fees', 'total')) : 0
  // Own delivery is tested first because acceptance and refuses both depend on this exact word.
  const type = isOwnDelivery ? 'DELIVERY_BY_RESTAURANT' : at(delivery, 'type') === 'takeaway' ? 'takeaway' : 'delivery'
  const company = textOf(order.company_tax_id)
  return {
    id: order.id,
    display_id: order.order_number,
    order_type: type,
    is_preorder: order.type === 'preorder',
    customer_name: order.consumer_name,
    customer_phone: order.consumer_phone_number,
    delivery_address: at(delivery, 'location', 'formatted_address'),
    special_instructions: joinNotes(order.consumer_comment, company && `Faktura na NIP ${company}`),
    total: grosze(at(order, 'basket_price', 'total')) + fee,
    delivery_fee: fee / 100 || undefined,
    deposit: Math.max(0, depositIn(order)) / 100 || undefined,
    // its own courier brings the money to the platform
    to_collect: type === 'delivery' ? undefined : grosze(order.cash_payment) / 100 || undefined,
    placed_at: order.created_at,
    estimated_pickup_time: order.pickup_eta ?? at(order, 'pre_order', 'preorder_time'),
    items: entriesAt(order, 'items').map(dishOf),
  }
}

const readAnswer = (order: Entry): Omit<PlatformCall, 'store' | 'orderId'> => ({
  at: instantOf(order.modified_at),
  state: stateOf(order.order_status),
  order: readWoltOrder(order),
  original: order,
})

const codes: Readonly<Record<string, string>> = {
  no_ingredients: 'ITEMS_UNAVAILABLE',
  product_unavailable: 'ITEMS_UNAVAILABLE',
  closed: 'VENUE_CLOSING_SOON',
}
const steps = { started: 'pickup-completed', arriving: 'courier-at-customer', delivered: 'delivered' } as const

const MOST_LATER_MS = 25 * 60_000

/** The platform plans when its courier comes. That can be made later, by so much. */
function laterPickup(readyAt: Date | undefined, planned: Date | null): string | undefined {
  // With a pickup planned for 18:00, being ready at 17:50 changes nothing, 18:10 is passed on as
  // it is, and 18:40 is cut to 18:25.
  if (!readyAt || !planned || readyAt <= planned) return undefined
  return new Date(Math.min(readyAt.getTime(), planned.getTime() + MOST_LATER_MS)).toISOString()
}

/**
 * Never less than one minute: a time that has passed, or a missing one, which counts as 1970,
 * gives 1. Ninety seconds round up to 2.
 */
const minutesUntil = (time: Date | null) => Math.max(1, Math.round(((time?.getTime() ?? 0) - Date.now()) / 60_000))

/**
 * The pre-order is tested first, so one that the restaurant delivers itself is confirmed too,
 * without a delivery time. For own delivery the platform's planned time stands in where no readyAt
 * was chosen.
 */
function acceptance(readyAt: Date | undefined, sent: Entry): [string, object] {
  const planned = instantOf(sent.estimated_pickup_time)
  if (sent.is_preorder) return ['confirm-preorder', {}]
  if (sent.order_type === 'DELIVERY_BY_RESTAURANT')
    return ['self-delivery/accept', { total_delivery_time: minutesUntil(readyAt ?? planned) }]
  return ['accept', { adjusted_pickup_time: laterPickup(readyAt, planned) }]
}

function wordsFor({ act, readyAt, reason, reasonId, progress }: ToldAct, sent: Entry): [string, object?] {
  if (act === 'accept') return acceptance(readyAt, sent)
  if (act === 'deny')
    return [
      'reject',
      {
        reason: guestWords(reason) ?? 'Przepraszamy, nie możemy zrealizować tego zamówienia.',
        code: codes[reasonId ?? ''] ?? 'GENERIC',
      },
    ]
  // A delivery act must carry its progress, which picks the last part of the path. These calls
  // have no body.
  return [act === 'delivery' ? steps[progress!] : 'ready']
}

export const wolt: Adapter = {
  name: 'Wolt',
  ...directOrder('wolt'),
  signedBy: 'wolt-signature',
  keyFor: woltKey,
  states: { accept: 'production', deny: 'rejected', ready: 'ready' },
  deliveryStates: { started: 'out_for_delivery', arriving: 'ARRIVED_AT_DROPOFF', delivered: 'delivered' },
  // it starts a pre-order by itself when the time comes
  stateAfter: ({ act }, { is_preorder }) => (act === 'accept' && is_preorder ? 'acknowledged' : undefined),
  hidesAnswers: ({ act }, { is_preorder }) => act === 'accept' && is_preorder === true,
  forgotten: 'rejected',
  // A pre-order keeps the time the platform planned, whatever was chosen; the chosen time counts
  // only where that one is absent or the order is for now.
  promise: (chosen, { is_preorder, estimated_pickup_time }) =>
    (is_preorder ? instantOf(estimated_pickup_time) : null) ?? chosen,
  // The order stays null because the dishes are not read from the call; they come with the answer
  // to ask.
  readCall(body) {
    const told = at(body, 'order')
    return {
      store: textOf(at(told, 'venue_id')) ?? '',
      orderId: textOf(at(told, 'id')) ?? '',
      at: instantOf(at(body, 'created_at')),
      state: stateOf(at(told, 'status')),
      order: null,
    }
  },
  readOrder: (order) => ({ ...columnsOf(order), wolt_display_id: textOf(order.display_id) }),
  ask: (orderId) => ({ method: 'GET', path: `/v2/orders/${encodeURIComponent(orderId)}` }),
  readAnswer,
  // Null lets the act through. Progress of a delivery may be told where the restaurant brings the
  // order itself, and for a takeaway only the last step, delivered.
  refuses({ act, progress }, { order_type }) {
    const isOwn = order_type === 'DELIVERY_BY_RESTAURANT'
    const isFetched = order_type === 'takeaway' && progress === 'delivered'
    return act !== 'delivery' || isOwn || isFetched ? null : 'Wolt sam prowadzi tę dostawę'
  },
  // Without an end time the venue is put back online, so the same method both pauses and resumes.
  pause: (store, until) => ({
    method: 'PATCH',
    path: `/venues/${encodeURIComponent(store)}/online`,
    body: until ? { status: 'OFFLINE', until: until.toISOString() } : { status: 'ONLINE' },
  }),
  sell: (store, dish, enabled) => ({
    method: 'PATCH',
    path: `/venues/${encodeURIComponent(store)}/items`,
    body: { data: [{ external_id: dish, enabled }] },
  }),
  // The id is encoded so that a slash in it cannot change the path. The body is left out
  // altogether where wordsFor gives none.
  tell(orderId, told, sent) {
    const [words, body] = wordsFor(told, sent)
    return { method: 'PUT', path: `/orders/${encodeURIComponent(orderId)}/${words}`, ...(body && { body }) }
  },
}
