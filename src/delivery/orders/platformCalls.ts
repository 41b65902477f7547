/*
 * Sends what staff decide about an order to the server functions that pass it on. A set channel
 * routes the call to the aggregator's function, whose body also carries the branch; otherwise it
 * goes to a platform's own function. Replies run through taken, which turns a refusal into a
 * thrown error, so a promise that resolves means the reply reported success.
 */
import { backendClient } from '@/core/client/backendClient'
import { serverNow } from '@/core/client/serverClock'
import type { DeliveryProgress } from '../serverFunctions'

/** The order that an answer is for, as its platform knows it. */
export interface AnsweredOrder {
  branchId: string
  orderId: string
  source: string
  channel?: 'hubrise' | null
}

const managers = {
  uber_eats: 'uber-eats-manage',
  wolt: 'wolt-manage',
  bolt_food: 'bolt-food-manage',
  glovo: 'glovo-manage',
  pyszne: 'pyszne-manage',
} as const

/**
 * A source that is not in the table goes to the Uber Eats function, so a call that must not do so
 * has to check the source first, as markOrderReady does.
 */
const managerOf = (source: string) => managers[source as keyof typeof managers] ?? managers.uber_eats

type Reply = Awaited<ReturnType<typeof cancel>>

/** Whatever is not taken is an error with the platform's reason. */
async function taken(reply: Promise<Reply>): Promise<Reply['data']> {
  const { data, error } = await reply
  // Thrown on unchanged, so that describeFunctionError can still read a response that the error
  // carries in its context.
  if (error) throw error
  if (!data.success) throw new Error(data.error ?? '')
  return data
}

/**
 * Counted from the server's clock, not the device's: 20 minutes at 18:00 UTC gives 18:20 UTC as an
 * ISO string.
 */
const inMinutes = (minutes: number) => new Date(serverNow() + minutes * 60_000).toISOString()

export async function acceptOrder(
  { branchId: branch_id, orderId: order_id, source, channel }: AnsweredOrder,
  { minutes, pickup }: { minutes?: number; pickup?: string },
): Promise<void> {
  // Spreading undefined, 0 or an empty string adds no field, so a missing time or blank pickup
  // text is left out of the body. The aggregator gets a moment, a platform the number of minutes.
  const reply = await taken(
    channel
      ? backendClient.invoke('hubrise-manage', {
          body: { action: 'accept_order', order_id, branch_id, ...(minutes && { confirmed_time: inMinutes(minutes) }) },
        })
      : backendClient.invoke(managerOf(source), {
          body: {
            action: 'accept_order',
            order_id,
            ...(minutes && { prep_time_minutes: minutes }),
            ...(source === 'uber_eats' && pickup?.trim() && { order_pickup_instructions: pickup.trim() }),
          },
        }),
  )
  if (!channel) console.log('[DeliveryAccept] Response from edge function:', JSON.stringify(reply, null, 2))
}

export async function denyOrder(
  { branchId: branch_id, orderId: order_id, source, channel }: AnsweredOrder,
  reason: string,
  reasonId: string,
): Promise<void> {
  // Thrown before anything is sent. A Glovo order that came through the aggregator passes, since
  // the aggregator takes the rejection.
  if (!channel && source === 'glovo') throw new Error('Glovo nie obsługuje odrzucania zamówień')
  await taken(
    channel
      ? backendClient.invoke('hubrise-manage', { body: { action: 'reject_order', order_id, branch_id, reason } })
      : backendClient.invoke(managerOf(source), {
          body: { action: 'deny_order', order_id, deny_reason: reason, deny_reason_id: reasonId },
        }),
  )
}

const cancel = ({ branchId: branch_id, orderId: order_id, source, channel }: AnsweredOrder) =>
  channel
    ? backendClient.invoke('hubrise-manage', {
        body: { action: 'cancel_order', order_id, branch_id, reason: 'OTHER' },
      })
    : backendClient.invoke(managerOf(source), { body: { action: 'cancel_order', order_id, cancel_reason: 'OTHER' } })

export async function cancelOrder(order: AnsweredOrder): Promise<void> {
  await taken(cancel(order))
}

export async function markOrderReady({ branchId, orderId, source, channel }: AnsweredOrder): Promise<void> {
  // The own-key check keeps an unknown source from reaching the Uber Eats fallback of managerOf.
  if (!channel && (source === 'pyszne' || !Object.hasOwn(managers, source)))
    throw new Error('Oznaczanie jako gotowe nie jest dostępne dla tej platformy')
  await taken(
    channel
      ? backendClient.invoke('hubrise-manage', {
          body: { action: 'mark_ready', order_id: orderId, branch_id: branchId },
        })
      : backendClient.invoke(managerOf(source), { body: { action: 'mark_ready', order_id: orderId } }),
  )
}

/** Only Uber Eats and the aggregator take a new time. */
export async function changeReadyTime(
  { branchId, orderId, channel }: Omit<AnsweredOrder, 'source'>,
  minutes: number,
): Promise<void> {
  // Without a channel this goes to Uber Eats whatever the order's platform, so callers may offer
  // it only where possibleActs gives time.
  await taken(
    channel
      ? backendClient.invoke('hubrise-manage', {
          body: { action: 'update_time', order_id: orderId, branch_id: branchId, confirmed_time: inMinutes(minutes) },
        })
      : backendClient.invoke('uber-eats-manage', {
          body: { action: 'update_ready_time', order_id: orderId, prep_time_minutes: minutes },
        }),
  )
}

/** How far the restaurant's own courier is, or that the guest has come for his food. */
export async function tellOwnDelivery(
  { branchId, orderId, source, channel }: AnsweredOrder,
  delivery_status: DeliveryProgress,
): Promise<void> {
  const answer = { action: 'update_delivery_status' as const, order_id: orderId, delivery_status }
  await taken(
    channel
      ? backendClient.invoke('hubrise-manage', { body: { ...answer, branch_id: branchId } })
      : backendClient.invoke(managerOf(source), { body: answer }),
  )
}
