import { translate } from '@/core/texts'
import { notify } from '@/core/ui'
import { sale, saleRules } from '../cart/state'
import type { QrPendingOrder } from './useQrOrderAlerts'

/** Puts a guest's order on the bill, to be paid here; false while another bill lies there. */
export function openBill({ id, table_id }: QrPendingOrder): boolean {
  const { cart, tableId } = sale.get()
  if (cart.length > 0 || tableId) {
    notify.info(translate('till.finishBillFirst'))
    return false
  }
  // after a table's bill the till goes back to the tables, where there are waiters
  sale.set({ existingOrderId: id, tableId: saleRules.get().tableService ? table_id : null })
  return true
}
