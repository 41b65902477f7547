import { useMemo } from 'react'
import { type Reader, seesPrices, sidesOf, stepsOf } from '../records/steps'
import type { TradeOrder } from '../records/useTradeOrder'

/** Which columns an order's lines have for somebody, by its state and his rights. */
export interface LineColumns {
  /** He ticks lines off, or reads which ones are. */
  packed: 'ticks' | 'reads' | null
  /** The seller's; before the shipment it says whether there is enough. */
  stock: 'compared' | 'plain' | null
  prices: boolean
  received: 'enters' | 'reads' | null
}

function columnsFor(order: Parameters<typeof stepsOf>[0], reader: Reader): LineColumns {
  const { isSeller, isInternal } = sidesOf(order, reader.organizationId)
  const steps = stepsOf(order, reader)
  const isBeforeShipment = order.status === 'sent' || order.status === 'confirmed'
  const isShipped = order.status === 'shipped' || order.status === 'delivered' || order.status === 'completed'
  return {
    packed: isBeforeShipment ? (steps.pack ? 'ticks' : 'reads') : null,
    stock:
      isSeller && (!isInternal || reader.isAdministrator || reader.branches.includes(order.source_branch_id ?? ''))
        ? isShipped
          ? 'plain'
          : 'compared'
        : null,
    prices: seesPrices(order, reader),
    received: steps.receive ? 'enters' : isShipped ? 'reads' : null,
  }
}

export const columnCount = ({ packed, stock, prices, received }: LineColumns): number =>
  4 + Number(packed !== null) + Number(stock !== null) + 3 * Number(prices) + Number(received !== null)

/** They stay the same object while lines are ticked off, so that only the ticked one is drawn anew. */
export function useLineColumns(order: TradeOrder, reader: Reader): LineColumns {
  const { status, order_type, seller_org_id, buyer_org_id, source_branch_id, delivery_branch_id } = order
  return useMemo(
    () => columnsFor({ status, order_type, seller_org_id, buyer_org_id, source_branch_id, delivery_branch_id }, reader),
    [status, order_type, seller_org_id, buyer_org_id, source_branch_id, delivery_branch_id, reader],
  )
}
