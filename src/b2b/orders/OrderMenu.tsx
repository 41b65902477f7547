/*
 * Offers what a reader may do with an order apart from its next step: edit, correct, copy, open
 * its papers, cancel or delete. `stepsOf` decides most entries from the order and its reader. A
 * draft is edited on a page of its own, while a change or correction is handed to the parent
 * through `onEdit`.
 */
import { Ban, Copy, Pencil, Trash2 } from 'lucide-react'
import { useLanguage } from '@/core/texts'
import { ActionMenu, confirm, DropdownMenuItem, DropdownMenuLink, DropdownMenuSeparator, notify } from '@/core/ui'
import { OrderPapers } from '../documents/OrderPapers'
import { NEW_TRADE_ORDER, tradeOrderPage } from '../shared/pages'
import { type Reader, sidesOf, stepsOf } from './records/steps'
import type { useOrderSteps } from './records/useOrderSteps'
import type { TradeOrder } from './records/useTradeOrder'

/**
 * The two types of order have different forms, each with its own query parameter: `draft` for a
 * delivery note, `editDraft` for the others.
 */
const draftForm = ({ id, order_type }: TradeOrder) =>
  order_type === 'delivery_note' ? `${tradeOrderPage('new')}?draft=${id}` : `${NEW_TRADE_ORDER}?editDraft=${id}`

/** What one does with an order besides its next step. */
export function OrderMenu({
  order,
  reader,
  steps,
  onEdit,
}: {
  order: TradeOrder
  reader: Reader
  steps: ReturnType<typeof useOrderSteps>
  onEdit: () => void
}) {
  const { t } = useLanguage()
  const may = stepsOf(order, reader)
  // Copying depends on being the buyer with the right to order, not on the steps, so a finished
  // order can be copied too.
  const { isBuyer } = sidesOf(order, reader.organizationId)
  // Deletes only after the reader has confirmed; otherwise the order stays untouched.
  const remove = async () => {
    const isSure = await confirm({
      title: t('b2b.deleteOrderConfirm'),
      text: t('b2b.deleteOrderConfirmDesc'),
      action: t('b2b.deleteOrder'),
    })
    if (isSure) await steps.remove()
  }
  return (
    <ActionMenu label={t('b2b.orderActions')}>
      {may.editDraft && (
        <DropdownMenuLink icon={Pencil} to={draftForm(order)}>
          {t('b2b.edit')}
        </DropdownMenuLink>
      )}
      {(may.change || may.correct) && (
        <DropdownMenuItem icon={Pencil} onClick={onEdit}>
          {t(may.correct ? 'b2b.correctDelivery' : 'b2b.edit')}
        </DropdownMenuItem>
      )}
      {reader.canOrder && isBuyer && (
        <DropdownMenuLink
          icon={Copy}
          to={`${NEW_TRADE_ORDER}?copyFrom=${order.id}`}
          onClick={() => notify.success(t('b2b.orderCopied'))}
        >
          {t('b2b.copyOrder')}
        </DropdownMenuLink>
      )}
      <OrderPapers order={order} reader={reader} />
      {(may.cancel || may.remove) && <DropdownMenuSeparator />}
      {may.cancel && (
        <DropdownMenuItem icon={Ban} onClick={() => steps.setStatus('cancelled')}>
          {t('b2b.cancelOrder')}
        </DropdownMenuItem>
      )}
      {may.remove && (
        <DropdownMenuItem icon={Trash2} danger onClick={remove}>
          {t('b2b.deleteOrder')}
        </DropdownMenuItem>
      )}
    </ActionMenu>
  )
}
