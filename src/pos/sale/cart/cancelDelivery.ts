import { translate } from '@/core/texts'
import { confirm, notify } from '@/core/ui'
import { cancelOrder } from '@/delivery'
import { clearCart } from './lines'
import { sale } from './state'

/** Cancels the platform's order that filled the cart; the cart goes with it. */
export async function cancelDeliveryOnPlatform(branchId: string): Promise<void> {
  const { deliveryOrderRowId, deliveryMeta } = sale.get()
  if (!deliveryOrderRowId || !deliveryMeta) return
  const title = translate('till.cancelOnPlatform')
  if (!(await confirm({ title, action: translate('till.cancelOrder') }))) return
  const { externalOrderId: orderId, source, channel } = deliveryMeta
  try {
    await cancelOrder({ branchId, orderId, source, channel })
  } catch (failure) {
    notify.error(translate('till.notCancelled', { reason: (failure as Error).message || 'Cancel failed' }))
    return
  }
  notify.success(translate('till.cancelledThere'))
  // the next guest may be served by now
  if (sale.get().deliveryOrderRowId === deliveryOrderRowId) clearCart()
}
