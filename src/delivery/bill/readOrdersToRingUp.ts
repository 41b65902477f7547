import { orderStates, type Platform } from '../orders/orderStates'
import { type DeliveryOrder, readDeliveryOrders } from '../orders/readDeliveryOrders'

/** Handed over, also where no till has rung it up. */
const sold: Record<Platform, string[]> = {
  uber_eats: ['delivered', 'SUCCEEDED', 'HANDED_OFF', 'DELIVERED'],
  wolt: ['delivered'],
  bolt_food: ['delivered'],
  glovo: ['delivered'],
  pyszne: ['delivered'],
  hubrise: ['completed'],
}

/** Whatever was accepted has to be billed, however far it has come since. */
const statesToRingUp = () =>
  Object.fromEntries(
    Object.entries(orderStates).map(([platform, { active }]) => [platform, [...active, ...sold[platform as Platform]]]),
  ) as typeof sold

const EVENING_MS = 12 * 3600 * 1000

/** What was handed over on another day is not waited for any more. */
const isPast = ({ source, channel, platform_status, created_at }: DeliveryOrder): boolean =>
  Date.now() - new Date(created_at).getTime() > EVENING_MS &&
  sold[channel ?? (source as Platform)].includes(platform_status)

const waitsSince = ({ accepted_at, created_at }: DeliveryOrder) => accepted_at ?? created_at

/** Orders of a branch that were accepted and that no till has rung up, the longest wait first. */
export async function readOrdersToRingUp(branchId: string): Promise<DeliveryOrder[]> {
  const orders = await readDeliveryOrders(branchId, { notRungUp: statesToRingUp() })
  return orders
    .filter((order) => !isPast(order))
    .toSorted((one, other) => waitsSince(one).localeCompare(waitsSince(other)))
}
