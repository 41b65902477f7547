import type { DeliveryProgress } from '../serverFunctions'
import { at } from '../payload/entries'
import type { DeliveryOrder } from './readDeliveryOrders'

type Known = Pick<DeliveryOrder, 'source' | 'channel' | 'order_type' | 'platform_status'>

interface Acts {
  ready: boolean
  time: boolean
  cancel: boolean
  /** of the restaurant's own courier, or of a guest who comes for his food */
  delivery: readonly DeliveryProgress[]
}

const none: Acts = { ready: false, time: false, cancel: false, delivery: [] }
const allSteps: readonly DeliveryProgress[] = ['started', 'arriving', 'delivered']

const isOwnDelivery = ({ order_type }: Pick<Known, 'order_type'>) => order_type === 'DELIVERY_BY_RESTAURANT'
/** The guest comes for it. */
export const isFetched = ({ order_type }: Pick<Known, 'order_type'>) =>
  order_type === 'takeaway' || order_type === 'PICKUP'

/** One step follows the other there. */
const woltSteps: Readonly<Record<string, readonly DeliveryProgress[] | undefined>> = {
  production: ['started'],
  ready: ['started'],
  out_for_delivery: ['arriving', 'delivered'],
  ARRIVED_AT_DROPOFF: ['delivered'],
}

/** What a platform can be told of an order that the restaurant has accepted. */
export function possibleActs(order: Known): Acts {
  const { source, channel, platform_status: state } = order
  if (channel || source === 'uber_eats')
    return { ready: true, time: true, cancel: true, delivery: isOwnDelivery(order) ? allSteps : [] }
  if (source === 'wolt') {
    const steps = isOwnDelivery(order)
      ? woltSteps[state]
      : isFetched(order) && woltSteps[state] && ['delivered' as const]
    // a pre-order is not begun before its time
    return { ...none, ready: state === 'production', delivery: steps || [] }
  }
  if (source !== 'glovo') return none
  const isHere = ['accepted', 'ready_for_pickup'].includes(state)
  const step = isOwnDelivery(order) ? 'started' : isFetched(order) && 'delivered'
  return { ...none, ready: state === 'accepted', delivery: isHere && step ? [step] : [] }
}

/** What staff choose as they accept an order: when it is ready, or when their own courier is at the guest's. */
export function timeAskedFor({
  source,
  channel,
  order_type = null,
  raw_webhook_payload: sent,
}: Pick<Known, 'source'> & {
  channel?: 'hubrise' | null
  order_type?: string | null
  raw_webhook_payload?: unknown
}) {
  if (source === 'uber_eats') return 'prepTime'
  // the time of a pre-order is its guest's
  const isWanted = !channel && source === 'wolt' && isOwnDelivery({ order_type }) && !at(sent, 'is_preorder')
  return isWanted ? 'deliveryTime' : null
}

/** By car or bicycle, cooking included. */
export const USUAL_DELIVERY_MINUTES = 45
