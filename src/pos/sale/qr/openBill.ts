import { translate } from '@/core/texts'
import { notify } from '@/core/ui'
import { sale } from '../cart/state'
import type { QrPendingOrder } from './useQrOrderAlerts'

/** Puts a guest's order on the bill, to be paid here; false while another bill lies there. */
export function openBill({ id, table_id }: QrPendingOrder): boolean {
  const { cart, tableId } = sale.get()
  if (cart.length > 0 || tableId) {
    notify.info(translate('till.finishBillFirst'))
    return false
  }
  sale.set({ existingOrderId: id, tableId: table_id })
  return true
}
