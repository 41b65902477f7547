import { serverNow } from '@/core/client/serverClock'
import type { DeliveryOrder } from './readDeliveryOrders'

type Placed = Pick<DeliveryOrder, 'source' | 'created_at' | 'placed_at'> & { channel?: 'hubrise' | null }

/** A guest has waited since then, whenever the order reached the restaurant. */
export const placedAt = ({ placed_at, created_at }: Placed): string => placed_at ?? created_at

const UBER_WAITS_MS = 10 * 60_000

/** Uber Eats ends what nobody answers, and does not tell the aggregator. */
export const mayHaveEnded = (order: Placed): boolean =>
  Boolean(order.channel) &&
  order.source === 'uber_eats' &&
  serverNow() - new Date(placedAt(order)).getTime() > UBER_WAITS_MS
