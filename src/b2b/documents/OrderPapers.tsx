/*
 * Offers the papers of an order that suit its status and the reader's side. The packing list is
 * there unless the order is cancelled, the delivery note for the seller once the goods have left,
 * and the receipt for the buyer when the order is completed. Each item calls a function from
 * useOrderPapers.
 */
import { FileDown, Printer } from 'lucide-react'
import { useLanguage } from '@/core/texts'
import { DropdownMenuItem } from '@/core/ui'
import { type Reader, seesPrices, sidesOf } from '../orders/records/steps'
import type { TradeOrder } from '../orders/records/useTradeOrder'
import { useOrderPapers } from './useOrderPapers'

/** The papers that somebody may want of an order, in its menu. */
export function OrderPapers({ order, reader }: { order: TradeOrder; reader: Reader }) {
  const { t } = useLanguage()
  const papers = useOrderPapers(order)
  // Tested separately below, so a reader on both sides gets the papers of both.
  const { isSeller, isBuyer } = sidesOf(order, reader.organizationId)
  // A seller who may not see prices still gets the note without them.
  const hasLeft = ['shipped', 'delivered', 'completed'].includes(order.status)
  return (
    <>
      {order.status !== 'cancelled' && (
        <DropdownMenuItem icon={Printer} onClick={papers.packingList}>
          {t('b2b.printPackingList')}
        </DropdownMenuItem>
      )}
      {isSeller && hasLeft && (
        <>
          {seesPrices(order, reader) && (
            <DropdownMenuItem icon={FileDown} onClick={() => papers.issue(true)}>
              {t('b2b.issueWithPrices')}
            </DropdownMenuItem>
          )}
          <DropdownMenuItem icon={FileDown} onClick={() => papers.issue(false)}>
            {t('b2b.issueWithoutPrices')}
          </DropdownMenuItem>
        </>
      )}
      {isBuyer && order.status === 'completed' && (
        <DropdownMenuItem icon={FileDown} onClick={papers.receipt}>
          {t('b2b.generatePZ')}
        </DropdownMenuItem>
      )}
    </>
  )
}
