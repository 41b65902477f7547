import { translate } from '@/core/texts'

/** Each platform has its own words for the same thing. */
const states = {
  waiting: ['created', 'received', 'OFFERED'],
  fetched: ['fetched'],
  new: ['dispatched', 'new'],
  accepted: ['accepted', 'ACCEPTED', 'acknowledged'],
  making: ['production', 'preparing', 'in_preparation'],
  away: ['out_for_delivery', 'in_delivery'],
  ready: ['ready', 'READY', 'ready_for_pickup', 'awaiting_collection'],
  scheduled: ['SCHEDULED'],
  courierComing: ['EN_ROUTE_TO_PICKUP'],
  courierThere: ['ARRIVED_AT_PICKUP'],
  pickedUp: ['picked_up', 'PICKED_UP', 'picked_up_by_customer'],
  toGuest: ['EN_ROUTE_TO_DROPOFF'],
  atGuest: ['ARRIVED_AT_DROPOFF'],
  delivered: ['delivered', 'DELIVERED', 'SUCCEEDED', 'completed'],
  handedOff: ['HANDED_OFF'],
  denied: ['denied', 'rejected'],
  failed: ['FAILED'],
  notDelivered: ['delivery_failed'],
  released: ['released'],
  cancelled: ['cancelled'],
  refunded: ['refunded'],
} as const satisfies Record<string, readonly string[]>

type State = keyof typeof states

const kinds = {
  delivery: ['delivery'],
  takeaway: ['takeaway'],
  eatIn: ['dine_in', 'eat_in'],
  byUber: ['DELIVERY_BY_UBER'],
  pickup: ['PICKUP', 'collection-by-customer', 'collection'],
  own: ['DELIVERY_BY_RESTAURANT', 'delivery-by-merchant'],
  partner: ['delivery-by-delivery-partner'],
} as const satisfies Record<string, readonly string[]>

const nameIn = <Name extends string>(words: Readonly<Record<Name, readonly string[]>>, word: string | null) =>
  (Object.keys(words) as Name[]).find((name) => word && words[name].includes(word))

/** A platform's word for the state of an order, as staff say it; a new one goes by its own text. */
export function stateLabel(state: string): string {
  const name = nameIn<State>(states, state)
  return name ? translate(`deliveryOrder.states.${name}`) : state
}

/** How the guest gets the order; null when the platform says it in a way that nobody knows. */
export function orderTypeLabel(type: string | null): string | null {
  const kind = nameIn<keyof typeof kinds>(kinds, type)
  return kind ? translate(`deliveryOrder.kinds.${kind}`) : null
}

const onTheWay: readonly (State | undefined)[] = ['away', 'pickedUp', 'toGuest', 'atGuest']

/** Where an order is that the restaurant has taken. */
export function placeOf(state: string): 'kitchen' | 'counter' | 'away' {
  const name = nameIn<State>(states, state)
  if (onTheWay.includes(name)) return 'away'
  return name === 'ready' ? 'counter' : 'kitchen'
}
