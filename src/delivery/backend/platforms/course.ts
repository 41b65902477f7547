import { orderStates, type Platform } from '../../orders/orderStates'

/** How far an order has come, in the words of all platforms. Calls may overtake each other: no order goes back. */
const course = [
  ['new', 'created', 'received', 'dispatched', 'OFFERED', 'fetched'],
  ['accepted', 'acknowledged', 'ACCEPTED', 'SCHEDULED'],
  ['production', 'preparing', 'in_preparation', 'EN_ROUTE_TO_PICKUP'],
  ['ready', 'READY', 'ready_for_pickup', 'awaiting_collection', 'ARRIVED_AT_PICKUP'],
  ['picked_up', 'PICKED_UP', 'picked_up_by_customer', 'out_for_delivery', 'in_delivery', 'EN_ROUTE_TO_DROPOFF'],
  ['ARRIVED_AT_DROPOFF'],
]

/** The step of a state on that way, its end included; none for a word that the platform has not used before. */
export function stepOf(platform: Platform, state: string): number | null {
  const { pending, active, history }: Record<string, string[]> = orderStates[platform]
  if (history!.includes(state)) return course.length
  if (!pending!.includes(state) && !active!.includes(state)) return null
  return course.findIndex((states) => states.includes(state))
}

const served = ['delivered', 'completed', 'SUCCEEDED', 'HANDED_OFF', 'DELIVERED']

/** Ends of orders that nobody was served. */
export const fallenThrough = (platform: Platform): string[] =>
  (orderStates[platform].history as string[]).filter((state) => !served.includes(state))

/** The ends whose place this one can take. "Failed" says less than how an order was refused or called off. */
export const endsBefore = (platform: Platform, state: string): string[] =>
  orderStates[platform].history.filter(
    (end) => end !== state && !(state === 'FAILED' && fallenThrough(platform).includes(end)),
  )

/** Whether an order in this state has been accepted, and whether it has left the restaurant. */
export function passed(platform: Platform, state: string): { accepted: boolean; pickedUp: boolean } {
  const step = fallenThrough(platform).includes(state) ? 0 : (stepOf(platform, state) ?? 0)
  return { accepted: step >= 1, pickedUp: step >= 4 }
}

/** The states from which an order can come to this one. */
export function statesBefore(platform: Platform, state: string): string[] {
  const step = stepOf(platform, state) ?? 0
  return Object.values<string[]>(orderStates[platform])
    .flat()
    .filter((other) => stepOf(platform, other)! < step)
}
