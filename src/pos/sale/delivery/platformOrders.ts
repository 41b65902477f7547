import type { DeliveryOrder } from '@/delivery'
import type { DeliveryOrderMeta } from '../cart/state'

/** An order of a delivery platform that a branch has to ring up. */
export type DeliveryOrderToLoad = Pick<
  DeliveryOrder,
  | 'id'
  | 'source'
  | 'channel'
  | 'external_order_id'
  | 'external_display_id'
  | 'customer_name'
  | 'delivery_address'
  | 'delivery_instructions'
  | 'order_type'
  | 'total_amount'
  | 'accepted_at'
  | 'created_at'
  | 'raw_webhook_payload'
  | 'credential_id'
>

/** The platforms' words for an order that is accepted, and not yet cooked or on its way. */
export const statesToLoad = {
  uber_eats: ['accepted', 'ACCEPTED'],
  wolt: ['acknowledged'],
  bolt_food: ['accepted'],
  glovo: ['accepted'],
  pyszne: ['accepted'],
  hubrise: ['accepted', 'in_preparation'],
}

const waitsSince = ({ accepted_at, created_at }: DeliveryOrderToLoad) => accepted_at ?? created_at

export const longestWaitingFirst = <Order extends DeliveryOrderToLoad>(orders: readonly Order[]): Order[] =>
  orders.toSorted((a, b) => waitsSince(a).localeCompare(waitsSince(b)))

export const metaOf = (order: DeliveryOrderToLoad): DeliveryOrderMeta => ({
  source: order.source,
  ...(order.channel && { channel: order.channel }),
  externalOrderId: order.external_order_id,
  externalDisplayId: order.external_display_id,
  customerName: order.customer_name,
  deliveryAddress: order.delivery_address,
  deliveryInstructions: order.delivery_instructions,
  deliveryType: order.order_type,
  totalAmount: order.total_amount,
})
