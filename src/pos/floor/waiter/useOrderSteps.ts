/*
 * Wraps serving and cancelling an order in a question, and calls the table service after a yes.
 * Declining changes nothing.
 */
import { useLanguage } from '@/core/texts'
import { confirm } from '@/core/ui'
import { isPaid } from '../tables/statuses'
import { useTableService } from '../tables/useTableChanges'
import type { TableOrder } from '../tables/useTables'

/** What a waiter does with a whole order, each after a question. */
export function useOrderSteps(tableId: string) {
  const { t } = useLanguage()
  const { clearTableOrder, markOrderDelivered } = useTableService()
  return {
    /** Where no kitchen display says that it is ready. */
    serveAll: async (order: TableOrder) => {
      // The wording differs for a paid order. `danger: false` is set here and not for cancelling.
      const isSure = await confirm({
        title: t('floor.serve.title'),
        text: t(isPaid(order) ? 'floor.serve.textPaid' : 'floor.serve.text'),
        action: t('floor.serve.action'),
        danger: false,
      })
      // A failure ends here, so that a click handler leaves no unhandled rejection; the caller
      // cannot tell success from failure.
      if (isSure) await markOrderDelivered({ orderId: order.id }).catch(() => undefined)
    },
    cancel: async (order: TableOrder) => {
      const isSure = await confirm({
        title: t('floor.cancel.title', { number: order.order_number }),
        text: t('floor.cancel.text'),
        action: t('floor.cancel.action'),
      })
      // Passes both ids, because a table can have several bills and this one need not be the
      // present one.
      if (isSure) await clearTableOrder({ id: tableId, orderId: order.id }).catch(() => undefined)
    },
  }
}
