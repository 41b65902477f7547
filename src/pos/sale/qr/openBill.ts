import { translate } from '@/core/texts'
import { notify } from '@/core/ui'
import { isCharged } from '../cart/keptSales'
import { finishSale, sale, saleRules } from '../cart/state'
import type { QrPendingOrder } from './useQrOrderAlerts'

/** Puts a guest's order on the bill, to be paid here; false while another bill lies there. */
export function openBill({ id, table_id }: QrPendingOrder): boolean {
  if (sale.get().cart.length > 0 || isCharged(sale.get())) {
    notify.info(translate('till.finishBillFirst'))
    return false
  }
  // a table where nothing is on the bill is left as it was
  if (sale.get().tableId) finishSale()
  // after a table's bill the till goes back to the tables, where there are waiters
  sale.set({ existingOrderId: id, tableId: saleRules.get().tableService ? table_id : null })
  return true
}
