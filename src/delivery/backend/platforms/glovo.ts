/*
 * Brings Glovo's calls into the order form that the shared columns are read from, and turns what
 * staff do into requests to Glovo. An incoming call is told apart by the address it came to; a new
 * order is rewritten by readGlovoOrder, and readOrder takes its columns from that rewritten form,
 * not from the raw one. The raw order travels beside it as original. Going out, tell, pause and
 * sell just describe a request, and the store in its path comes from the caller or from the order
 * that was kept.
 */
import { at, type Entry, entriesAt, parseLeadingNumber, textOf } from '../../payload/entries'
import { joinNotes } from '../../payload/notes'
import type { Adapter, ToldAct } from './adapter'
import { splitOptions } from './leftOut'
import { directOrder, flatOrder, instantOf } from './readCall'
import { secretOf } from './send'

/**
 * Divides the total by 100 but takes the delivery fee as złote: a total of 4550 becomes 45.5,
 * while the fee must have been divided before.
 */
const columnsOf = flatOrder('glovo', 'grosze')

/** Its times are those of the restaurant's clocks, with how far these are ahead. */
function timeOf(order: Entry, name: string): string | undefined {
  const said = textOf(order[name]) ?? ''
  // A time that ends in Z or an offset is complete, and utc_offset_minutes must not be counted
  // again.
  const isWhole = /(Z|[+-]\d\d:?\d\d)$/.test(said)
  // A bare clock time is first read as if it were UTC, then moved back: 18:30 with an offset of
  // 120 becomes 16:30 UTC. Without the added Z it would be read in this server's own zone.
  const time = instantOf(isWhole ? said : `${said.replace(' ', 'T')}Z`)
  const ahead = isWhole ? 0 : parseLeadingNumber(order.utc_offset_minutes)
  return time ? new Date(time.getTime() - ahead * 60_000).toISOString() : undefined
}

/**
 * Pickup is asked first and wins over an address. The word chosen here decides later what refuses
 * lets through.
 */
function orderTypeOf(order: Entry): string {
  if (order.is_picked_up_by_customer) return 'PICKUP'
  // its own courier needs no address from the restaurant
  return textOf(at(order, 'delivery_address', 'label')) && !order.courier ? 'DELIVERY_BY_RESTAURANT' : 'delivery'
}

function dishOf(product: Entry): Entry {
  const { added, notes } = splitOptions(entriesAt(product, 'attributes'))
  return { ...product, attributes: added, special_instructions: joinNotes(...notes) }
}

/** Its dishes are nearly what the screens read already. */
function readGlovoOrder({ courier, customer, ...order }: Entry): Entry {
  const allergy = textOf(order.allergy_info)
  // In grosze, unlike what columnsOf expects of a fee, so it is divided below: 799 becomes 7.99. A
  // fee of 0 becomes undefined. The total stays as it came, since columnsOf divides that one.
  const fee = parseLeadingNumber(order.delivery_fee)
  return {
    id: order.order_id,
    store_id: order.store_id,
    order_code: order.order_code,
    order_type: orderTypeOf({ courier, ...order }),
    customer_name: at(customer, 'name'),
    customer_phone: at(customer, 'phone_number'),
    delivery_address: at(order, 'delivery_address', 'label'),
    special_instructions: joinNotes(allergy && `ALERGIA: ${allergy}`, order.special_requirements),
    courier: { name: at(courier, 'name'), phone: at(courier, 'phone_number') },
    cutlery_requested: order.cutlery_requested,
    total: order.estimated_total_price,
    delivery_fee: fee / 100 || undefined,
    to_collect:
      order.payment_method === 'CASH' ? parseLeadingNumber(order.estimated_total_price) / 100 || undefined : undefined,
    placed_at: timeOf(order, 'order_time'),
    estimated_pickup_time: timeOf(order, 'estimated_pickup_time'),
    products: entriesAt(order, 'products').map(dishOf),
  }
}

/** What each kind of its calls says of an order; each comes to an address of its own. */
const calls: Readonly<Record<string, string>> = { new: 'received', cancelled: 'cancelled', picked_up: 'delivered' }

const steps = { started: 'OUT_FOR_DELIVERY', delivered: 'PICKED_UP_BY_CUSTOMER' } as const

/**
 * Whatever is neither delivery nor accept comes out as ready, so a further act in states would
 * need a word of its own here.
 */
function statusOf({ act, progress }: ToldAct): string {
  if (act === 'delivery') return steps[progress as keyof typeof steps]
  return act === 'accept' ? 'ACCEPTED' : 'READY_FOR_PICKUP'
}

const pathOf = (store: string) => `/webhook/stores/${encodeURIComponent(store)}`

/**
 * directOrder has to be spread first: signedBy and readCall below replace the ones it brings.
 */
export const glovo: Adapter = {
  name: 'Glovo',
  ...directOrder('glovo'),
  signedBy: 'authorization',
  isSecretShown: true,
  // The same secret opens requests to Glovo and is compared with what its calls carry. When none
  // is set, reach answers 401 without sending anything.
  keyFor: ({ backend }) => Promise.resolve(secretOf(backend, 'glovo')),
  states: { accept: 'accepted', ready: 'ready_for_pickup' },
  deliveryStates: { started: 'out_for_delivery', delivered: 'delivered' },
  hidesAnswers: () => true,
  forgotten: 'cancelled',
  readCall(body, about) {
    // The body does not say what happened; about does. A missing or unknown one gives null.
    const state = calls[about ?? '']
    if (!state) return null
    // Just a new order is read in full. The other two kinds yield their ids and a state.
    const order = state === 'received' ? (body as Entry) : null
    // what was made by then is sold
    const isPaid = state === 'cancelled' && at(body, 'payment_strategy') === 'PAY_PRODUCTS'
    return {
      store: textOf(at(body, 'store_id')) ?? '',
      orderId: textOf(at(body, 'order_id')) ?? '',
      at: null,
      state: isPaid ? 'delivered' : state,
      reason: isPaid ? 'Glovo anulowało zamówienie i płaci za produkty' : undefined,
      order: order && readGlovoOrder(order),
      original: order,
    }
  },
  readOrder: (order) => ({ ...columnsOf(order), glovo_order_code: textOf(order.order_code) }),
  refuses({ act, progress }, { order_type }) {
    // A start needs an order that the restaurant drives itself; any other progress needs one that
    // the guest picks up.
    const whose = progress === 'started' ? 'DELIVERY_BY_RESTAURANT' : 'PICKUP'
    return act !== 'delivery' || order_type === whose ? null : 'Glovo sam prowadzi tę dostawę'
  },
  // With a time the store closes until then; without one the closing is deleted and no body is
  // sent.
  pause: (store, until) => ({
    method: until ? 'PUT' : 'DELETE',
    path: `${pathOf(store)}/closing`,
    ...(until && { body: { until: until.toISOString() } }),
  }),
  sell: (store, dish, available) => ({
    method: 'PATCH',
    path: `${pathOf(store)}/products/${encodeURIComponent(dish)}`,
    body: { available },
  }),
  // The path needs the store as well as the order, so it is read from the order kept earlier,
  // where readGlovoOrder left store_id.
  tell: (orderId, told, sent) => ({
    method: 'PUT',
    path: `${pathOf(textOf(sent.store_id) ?? '')}/orders/${encodeURIComponent(orderId)}/status`,
    body: { status: statusOf(told) },
  }),
}
