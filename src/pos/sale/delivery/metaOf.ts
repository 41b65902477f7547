/*
 * Reduces a platform's order to the details that the cart keeps beside its lines, completed with
 * what `readPayloadDetails` finds.
 */
import { type DeliveryOrder, readPayloadDetails } from '@/delivery'
import type { DeliveryOrderMeta } from '../cart/state'

export function metaOf(order: DeliveryOrder): DeliveryOrderMeta {
  const { fulfillmentType, toCollect } = readPayloadDetails(order)
  // An empty `order_type` also gives way to `fulfillmentType`, because of `||`. Without a channel
  // or an amount to collect, those keys are absent.
  return {
    source: order.source,
    ...(order.channel && { channel: order.channel }),
    externalOrderId: order.external_order_id,
    externalDisplayId: order.external_display_id,
    customerName: order.customer_name,
    deliveryAddress: order.delivery_address,
    deliveryInstructions: order.delivery_instructions,
    deliveryType: order.order_type || fulfillmentType,
    totalAmount: order.total_amount,
    ...(toCollect && { toCollect }),
  }
}
