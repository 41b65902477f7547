/*
 * Turns Uber Eats orders into the form that readOrder and the screens' fields rely on, and staff's
 * acts into requests. A call brings only ids and a kind, so the order itself comes through ask and
 * readAnswer, which hands it to readUberOrder. There the prices are gathered first from the
 * payment part, because dishes and options are matched to them by cart_item_id. chosenFor walks
 * nested options, dishOf adds the dish itself, and the sum of the dishes becomes the total.
 */
import { at, type Entry, entriesAt, parseLeadingNumber, quantityOf, textOf } from '../../payload/entries'
import { joinNotes } from '../../payload/notes'
import type { Adapter, PlatformCall, ToldAct } from './adapter'
import { guestWords } from './guestWords'
import { directOrder, instantOf } from './readCall'
import { uberKey } from './uberKey'

/** What each dish and each option costs, by the id that it has in the guest's cart. */
type Prices = ReadonlyMap<string, number>

/**
 * Amounts come in hundred-thousandths: 1250000 becomes 12.5.
 */
const pricesOf = (order: unknown): Prices =>
  new Map(
    entriesAt(order, 'payment', 'payment_detail', 'item_charges', 'price_breakdown').map((charge) => [
      textOf(charge.cart_item_id) ?? '',
      parseLeadingNumber(at(charge, 'unit', 'gross', 'amount_e5')) / 100_000,
    ]),
  )

/**
 * An item without a price in the breakdown counts as 0, both on its own line and in the total.
 */
const priceIn = (prices: Prices, item: Entry) => prices.get(textOf(item.cart_item_id) ?? '') ?? 0

/**
 * An entry may be a text or a record; one that yields no words is left out, and so is a list that
 * is no list.
 */
const wordsIn = (list: unknown): string[] =>
  (Array.isArray(list) ? list : []).flatMap(
    (one) => textOf(one, at(one, 'title'), at(one, 'name'), at(one, 'type')) ?? [],
  )

interface Chosen {
  /**
   * Rewritten groups, with deeper ones nested inside their options.
   */
  groups: Entry[]
  /** of all that was chosen for one dish */
  cost: number
  /**
   * Names of removed items from all depths, gathered flat because the dish has one note for them.
   */
  without: string[]
}

/**
 * Calls itself for the options of an option, and ends where an item has no groups.
 */
function chosenFor(item: Entry, prices: Prices): Chosen {
  const chosen: Chosen = { groups: [], cost: 0, without: [] }
  for (const group of entriesAt(item, 'selected_modifier_groups')) {
    chosen.without.push(...wordsIn(group.removed_items))
    const selected_items = entriesAt(group, 'selected_items').map((option) => {
      const [price, quantity, inner] = [priceIn(prices, option), quantityOf(option.quantity), chosenFor(option, prices)]
      // What hangs on an option is multiplied with it: a price of 2 with 1.5 inside, taken twice,
      // adds (2 + 1.5) * 2 = 7.
      chosen.cost += (price + inner.cost) * quantity
      chosen.without.push(...inner.without)
      return {
        id: option.id,
        title: option.title,
        quantity,
        price: { decimal_value: price },
        selected_modifier_groups: inner.groups,
      }
    })
    chosen.groups.push({ selected_items })
  }
  return chosen
}

/**
 * The cost covers all pieces with their options: a price of 30 with options of 7, ordered twice,
 * gives 74. The price inside the dish stays that of one piece without options.
 */
function dishOf(item: Entry, prices: Prices): { dish: Entry; cost: number } {
  const { groups, cost, without } = chosenFor(item, prices)
  const [price, quantity] = [priceIn(prices, item), quantityOf(item.quantity)]
  // The guest's wishes are accepted under either name.
  const request = item.customer_request ?? item.customer_requests
  const allergy = at(request, 'allergy')
  const dish = {
    id: item.id,
    title: item.title,
    quantity,
    price: { unit_price: { decimal_value: price } },
    special_instructions: joinNotes(
      ...without.map((name) => `Bez: ${name}`),
      at(allergy, 'instructions'),
      at(request, 'special_instructions'),
    ),
    special_requests: [{ allergy: { allergens_to_exclude: wordsIn(at(allergy, 'allergens')) } }],
    selected_modifier_groups: groups,
    fulfillment_action: item.fulfillment_action,
  }
  return { dish, cost: (price + cost) * quantity }
}

function courierOf(delivery: Entry | undefined): Entry[] {
  if (!delivery) return []
  const partner = at(delivery, 'delivery_partner')
  // Either a record with a number or the number itself; both are tried below.
  const phone = at(partner, 'contact', 'phone')
  return [
    {
      courier: { name: at(partner, 'name'), phone_number: textOf(at(phone, 'number'), phone) },
      vehicle: at(partner, 'vehicle'),
      current_state: delivery.status,
      estimated_pickup_time: delivery.estimated_pick_up_time,
    },
  ]
}

/**
 * All carts are merged into one. The total is added up from the dishes and rounded to two places,
 * since sums of fractions drift.
 */
function readUberOrder(order: Entry): Entry {
  const prices = pricesOf(order)
  const carts = entriesAt(order, 'carts')
  const dishes = carts.flatMap((cart) => entriesAt(cart, 'items').map((item) => dishOf(item, prices)))
  const guest = entriesAt(order, 'customers')[0]
  // A false is an answer too, so the first cart that says yes or no counts, not the first that
  // says yes.
  const cutlery = carts.map((cart) => cart.include_single_use_items).find((wish) => typeof wish === 'boolean')
  return {
    id: order.id,
    display_id: order.display_id,
    fulfillment_type:
      order.fulfillment_type === 'DELIVERY_BY_MERCHANT' ? 'DELIVERY_BY_RESTAURANT' : order.fulfillment_type,
    placed_at: order.created_time,
    store_instructions: order.store_instructions,
    customers: [
      {
        name: at(guest, 'name', 'display_name'),
        phone: at(guest, 'contact', 'phone', 'number'),
        phone_code: at(guest, 'contact', 'phone', 'pin_code'),
      },
    ],
    deliveries: courierOf(entriesAt(order, 'deliveries')[0]),
    packaging: { disposable_items: { should_include: cutlery } },
    carts: [{ items: dishes.map(({ dish }) => dish) }],
    payment: {
      charges: { total: { decimal_value: Math.round(dishes.reduce((sum, { cost }) => sum + cost, 0) * 100) / 100 } },
    },
  }
}

/**
 * Just this one word is changed; others must match states and deliveryStates as they come.
 */
const stateOf = (word: unknown) => (word === 'CREATED' ? 'created' : textOf(word))

function readAnswer(answer: Entry): Omit<PlatformCall, 'store' | 'orderId'> {
  // The order may be wrapped in a field of its own or be the whole answer.
  const order = (answer.order ?? answer) as Entry
  // it names no moment: what it says now holds now
  return { at: new Date(), state: stateOf(order.state), order: readUberOrder(order), original: order }
}

/**
 * Kinds that settle the state by themselves. Others leave it null, to be learned by asking.
 */
const ends: Readonly<Record<string, string>> = { 'orders.failure': 'FAILED', 'orders.cancel': 'cancelled' }

/**
 * An id that is not listed here, such as do_not_wish_to_serve, is sent as OTHER.
 */
const reasons: Readonly<Record<string, string>> = {
  no_ingredients: 'ITEM_ISSUE',
  product_unavailable: 'ITEM_ISSUE',
  overloaded: 'RESTAURANT_TOO_BUSY',
  closed: 'STORE_CLOSED',
  pos_not_ready: 'POS_NOT_READY',
  pricing_mismatch: 'PRICING',
  missing_info: 'ORDER_VALIDATION',
  special_instructions: 'SPECIAL_INSTRUCTIONS',
}

/**
 * Gives the last word of the path and the body that belongs to it. Acts not named here end as
 * ready, with an empty body; delivery must not come this far, and tell turns it off before.
 */
function wordsFor({ act, readyAt, reason, reasonId, pickup }: ToldAct): [string, object] {
  const why = { type: reasons[reasonId ?? ''] ?? 'OTHER', info: guestWords(reason) }
  const ready_for_pickup_time = readyAt?.toISOString()
  if (act === 'accept') return ['accept', { ready_for_pickup_time, order_pickup_instructions: pickup }]
  if (act === 'deny') return ['deny', { deny_reason: why }]
  if (act === 'cancel') return ['cancel', { cancellation_reason: why }]
  return act === 'time' ? ['update-ready-time', { ready_for_pickup_time }] : ['ready', {}]
}

/** No courier is planned so far ahead for an order that is wanted at once. */
const SURELY_LATER_MS = 60 * 60_000

export const uberEats: Adapter = {
  name: 'Uber Eats',
  ...directOrder('uber'),
  signedBy: 'x-uber-signature',
  keyFor: uberKey,
  states: { accept: 'ACCEPTED', deny: 'denied', cancel: 'cancelled', ready: 'ready' },
  deliveryStates: { started: 'EN_ROUTE_TO_DROPOFF', arriving: 'ARRIVED_AT_DROPOFF', delivered: 'delivered' },
  takesNewTimes: true,
  offersTwice: true,
  readCall(body) {
    const kind = textOf(at(body, 'event_type')) ?? ''
    // Null for kinds that concern neither an order nor its delivery.
    if (!/^(orders|delivery)\./.test(kind)) return null
    return {
      store: textOf(at(body, 'meta', 'user_id')) ?? '',
      orderId: textOf(at(body, 'meta', 'resource_id')) ?? '',
      at: instantOf(at(body, 'event_time')),
      state: ends[kind] ?? null,
      order: null,
    }
  },
  // Reads the form made by readUberOrder, where a guest's name is already one text and the total a
  // plain decimal.
  readOrder(order) {
    const [guest] = entriesAt(order, 'customers')
    const [delivery] = entriesAt(order, 'deliveries')
    return {
      uber_display_id: textOf(order.display_id),
      order_type: textOf(order.fulfillment_type),
      customer_name: textOf(guest?.name),
      delivery_instructions: textOf(order.store_instructions),
      total_amount: parseLeadingNumber(at(order, 'payment', 'charges', 'total', 'decimal_value')),
      uber_placed_at: instantOf(order.placed_at)?.toISOString() ?? null,
      estimated_ready_for_pickup_at: instantOf(delivery?.estimated_pickup_time)?.toISOString() ?? null,
    }
  },
  // The expanded parts are the ones readUberOrder needs: without payment the prices would all be
  // 0.
  ask: (orderId) => ({
    method: 'GET',
    path: `/v1/delivery/order/${encodeURIComponent(orderId)}?expand=carts,deliveries,payment`,
  }),
  readAnswer,
  // At 12:00 with 12:20 chosen, a pickup planned for 12:40 changes nothing, but one at 18:00 is
  // taken as an order for later and replaces the chosen time.
  promise(chosen, sent) {
    const planned = instantOf(entriesAt(sent, 'deliveries')[0]?.estimated_pickup_time)
    return planned && planned.getTime() > Date.now() + SURELY_LATER_MS && planned > chosen ? planned : chosen
  },
  refuses({ act, issues }, { fulfillment_type: type }) {
    // Comes first, so issues are refused whatever the act is.
    if (issues !== undefined) return 'Uber Eats nie przyjmuje tego z kasy. Zadzwoń do Uber Eats.'
    return act !== 'delivery' || type === 'DELIVERY_BY_RESTAURANT' ? null : 'Uber Eats sam prowadzi tę dostawę'
  },
  pause: (store, until) => ({
    method: 'POST',
    path: `/v1/eats/store/${encodeURIComponent(store)}/status`,
    body: until ? { status: 'PAUSED', paused_until: until.toISOString() } : { status: 'ONLINE' },
  }),
  // The restaurant's own delivery has a separate path and sends its progress unchanged; other acts
  // get their path and body from wordsFor.
  tell(orderId, told) {
    const id = encodeURIComponent(orderId)
    if (told.act === 'delivery')
      return {
        method: 'POST',
        path: `/v1/eats/orders/${id}/restaurantdelivery/status`,
        body: { status: told.progress },
      }
    const [words, body] = wordsFor(told)
    return { method: 'POST', path: `/v1/delivery/order/${id}/${words}`, body }
  },
}
