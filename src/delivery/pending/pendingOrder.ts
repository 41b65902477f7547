import type { DeliveryOrder } from '../orders/readDeliveryOrders'

/** Waits for the restaurant's answer to its platform. */
export type PendingDeliveryOrder = Pick<
  DeliveryOrder,
  | 'id'
  | 'source'
  | 'external_order_id'
  | 'external_display_id'
  | 'customer_name'
  | 'total_amount'
  | 'created_at'
  | 'credential_id'
> & { channel?: 'hubrise' | null }
