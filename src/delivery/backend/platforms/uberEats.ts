import { at, entriesAt, parseLeadingNumber, textOf } from '../../payload/entries'
import { type Adapter, usualRequests } from './adapter'
import { directOrder, instantOf } from './readCall'

const chargeOf = (order: unknown, name: string) => {
  const value = at(order, 'payment', 'charges', name, 'decimal_value')
  return value === undefined || value === null ? null : parseLeadingNumber(value)
}

export const uberEats: Adapter = {
  name: 'Uber Eats',
  ...directOrder('uber'),
  states: { accept: 'accepted', deny: 'denied', cancel: 'cancelled', ready: 'ready' },
  deliveryStates: { started: 'EN_ROUTE_TO_DROPOFF', arriving: 'ARRIVED_AT_DROPOFF', delivered: 'delivered' },
  takesNewTimes: true,
  readOrder(order) {
    const guest = entriesAt(order, 'customers')[0] ?? at(order, 'eater')
    const place = at(guest, 'delivery', 'location')
    const [delivery] = entriesAt(order, 'deliveries')
    return {
      uber_display_id: textOf(order.display_id),
      order_type: textOf(order.fulfillment_type, order.type),
      customer_name: textOf(at(guest, 'name'), at(guest, 'first_name')),
      delivery_address: textOf(at(place, 'address'), at(place, 'street_address')),
      delivery_instructions: textOf(delivery?.instructions, order.store_instructions),
      total_amount: chargeOf(order, 'total'),
      delivery_fee: chargeOf(order, 'delivery_fee'),
      tip_amount: chargeOf(order, 'tip'),
      uber_placed_at: instantOf(order.placed_at)?.toISOString() ?? null,
      estimated_ready_for_pickup_at: instantOf(order.estimated_ready_for_pickup_at)?.toISOString() ?? null,
    }
  },
  ...usualRequests({
    no_ingredients: 'ITEM_AVAILABILITY',
    product_unavailable: 'ITEM_AVAILABILITY',
    overloaded: 'CAPACITY',
    closed: 'STORE_CLOSED',
    pos_not_ready: 'POS_NOT_READY',
    pricing_mismatch: 'PRICING',
    missing_info: 'MISSING_INFO',
    special_instructions: 'SPECIAL_INSTRUCTIONS',
    other: 'OTHER',
  }),
}
