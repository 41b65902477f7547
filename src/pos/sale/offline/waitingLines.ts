import { sale } from '../cart/state'
import { type CartLine, isWaiting } from '../records/cartLine'
import { openOfflineDatabase } from './database'
import { itemIdOf } from './queue'
import type { PendingOrder, PendingOrderItem } from './records'
import { isFailed } from './status'

/** A round as the table's bill shows it while it waits here. */
export const linesOfRound = ({ id, lines = [] }: PendingOrder): CartLine[] =>
  lines.map((line, index) => ({ ...line, isSentToKitchen: true, waitingItemId: itemIdOf(id, index) }))

async function findRound(waitingItemId: string) {
  const database = await openOfflineDatabase()
  const item = await database.get('pending_order_items', waitingItemId)
  return { item, round: item && (await database.get('pending_orders', item.order_id)) }
}

/**
 * What pays for rounds that were kept here pays for the lines that they became. Nothing while one of them is still to be sent;
 * one that the backend refuses for good is sold with its payment.
 */
export async function withSentRounds(
  order: PendingOrder,
  items: readonly PendingOrderItem[],
): Promise<{ order: PendingOrder; items: PendingOrderItem[] } | null> {
  const known = { order, items: [...items] }
  for (const [index, { waiting_item_id }] of items.entries()) {
    if (!waiting_item_id) continue
    const { item, round } = await findRound(waiting_item_id)
    if (round && !round.synced && !isFailed(round)) return null
    if (!item?.remote_id) continue
    known.order = { ...known.order, existing_order_id: round?.remote_id }
    known.items[index] = { ...items[index]!, existing_item_id: item.remote_id }
  }
  return known
}

/** Lines that waited here when they came onto the bill, and are on an order by now. */
export async function adoptSentLines(): Promise<void> {
  const sent = new Map<string, string>()
  let orderId: string | undefined
  for (const line of sale.get().cart) {
    if (!isWaiting(line)) continue
    const { item, round } = await findRound(line.waitingItemId!)
    if (!item?.remote_id) continue
    sent.set(item.id, item.remote_id)
    orderId = round?.remote_id
  }
  if (!orderId) return
  sale.set(({ cart, existingOrderId }) => {
    const isThere = new Set(cart.map(({ orderItemId }) => orderItemId))
    return {
      existingOrderId: orderId ?? existingOrderId,
      cart: cart.flatMap((line) => {
        const orderItemId = isWaiting(line) ? sent.get(line.waitingItemId!) : undefined
        if (!orderItemId) return line
        // read from the backend meanwhile
        return isThere.has(orderItemId) ? [] : { ...line, orderItemId }
      }),
    }
  })
}
