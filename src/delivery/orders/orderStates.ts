/** The platforms' own words for where an order stands. One that is in none of the lists is in no list of the screens. */
export const orderStates = {
  uber_eats: {
    pending: ['created', 'received', 'OFFERED'],
    active: [
      'accepted',
      'production',
      'ready',
      'picked_up',
      'ACCEPTED',
      'READY',
      'PICKED_UP',
      'SCHEDULED',
      'EN_ROUTE_TO_PICKUP',
      'ARRIVED_AT_PICKUP',
      'EN_ROUTE_TO_DROPOFF',
      'ARRIVED_AT_DROPOFF',
    ],
    history: ['delivered', 'denied', 'released', 'cancelled', 'SUCCEEDED', 'FAILED', 'HANDED_OFF', 'DELIVERED'],
  },
  wolt: {
    // one that was only fetched still waits for its answer
    pending: ['received', 'fetched'],
    // the last two are words of the till's own: the platform is told them and has none for them
    active: ['acknowledged', 'production', 'ready', 'out_for_delivery', 'ARRIVED_AT_DROPOFF'],
    history: ['delivered', 'rejected', 'refunded'],
  },
  bolt_food: {
    pending: ['received'],
    active: ['accepted', 'preparing', 'ready', 'picked_up'],
    history: ['delivered', 'cancelled', 'rejected'],
  },
  glovo: {
    pending: ['dispatched', 'received'],
    active: ['accepted', 'ready_for_pickup', 'out_for_delivery', 'picked_up_by_customer'],
    history: ['delivered', 'cancelled'],
  },
  pyszne: { pending: ['received'], active: ['accepted'], history: ['delivered', 'cancelled', 'rejected'] },
  /** the aggregator, whichever platform its order was placed on */
  hubrise: {
    pending: ['new', 'received'],
    active: ['accepted', 'in_preparation', 'awaiting_collection', 'in_delivery'],
    history: ['completed', 'rejected', 'cancelled', 'delivery_failed'],
  },
} satisfies Record<string, Record<OrderStage, string[]>>

export type OrderStage = 'pending' | 'active' | 'history'
export type Platform = keyof typeof orderStates

export const deliveryOrderTables = [
  'uber_eats_orders',
  'wolt_orders',
  'bolt_food_orders',
  'glovo_orders',
  'pyszne_orders',
  'hubrise_orders',
] as const
