/*
 * Maps an order's status and type, the side and the reader's rights to the text of the next step,
 * or to null when this reader has nothing to do.
 */
import type { TextKey } from '@/core/texts'
import type { Side } from '../view'
import type { ListedOrder } from './useOrders'

interface Rights {
  canSell: boolean
  canOrder: boolean
  canReceive: boolean
}

/** What the order waits for on the reader's side, as the text of its step. */
export function nextStepOf(
  { status, order_type }: Pick<ListedOrder, 'status' | 'order_type'>,
  side: Side,
  { canSell, canOrder, canReceive }: Rights,
): TextKey | null {
  // The seller finishes a delivery note and ships it once sent, with no confirming between; other
  // orders are finished by the buyer and go from sent through confirmed to shipping.
  const isNote = order_type === 'delivery_note'
  if (side === 'purchases') {
    if (status === 'shipped') return canOrder || canReceive ? 'b2b.receive' : null
    return status === 'draft' && !isNote && canOrder ? 'b2b.finish' : null
  }
  if (!canSell) return null
  if (status === 'draft') return isNote ? 'b2b.finish' : null
  if (status === 'sent') return isNote ? 'b2b.ship' : 'b2b.confirm'
  return status === 'confirmed' ? 'b2b.ship' : null
}
