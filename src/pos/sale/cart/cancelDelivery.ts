import { backendClient } from '@/core/client/backendClient'
import { notify } from '@/core/ui'
import { clearCart } from './lines'
import { type DeliveryOrderMeta, sale } from './state'

const managers = {
  uber_eats: 'uber-eats-manage',
  wolt: 'wolt-manage',
  bolt_food: 'bolt-food-manage',
  glovo: 'glovo-manage',
  pyszne: 'pyszne-manage',
} as const

function cancel({ channel, source, externalOrderId: order_id }: DeliveryOrderMeta, branch_id: string) {
  if (channel === 'hubrise')
    return backendClient.invoke('hubrise-manage', {
      body: { action: 'cancel_order', order_id, branch_id, reason: 'OTHER' },
    })
  const manager = managers[source as keyof typeof managers] ?? managers.uber_eats
  return backendClient.invoke(manager, { body: { action: 'cancel_order', order_id, cancel_reason: 'OTHER' } })
}

/** Cancels the platform's order that filled the cart; the cart goes with it. */
export async function cancelDeliveryOnPlatform(branchId: string): Promise<void> {
  const { deliveryOrderRowId, deliveryMeta } = sale.get()
  if (!deliveryOrderRowId || !deliveryMeta) return
  if (!window.confirm('Anulowac zamowienie delivery na platformie?')) return
  const { data, error } = await cancel(deliveryMeta, branchId)
  if (error || !data.success) {
    notify.error(`Blad anulowania: ${error?.message || data?.error || 'Cancel failed'}`)
    return
  }
  notify.success('Zamowienie anulowane na platformie')
  clearCart()
}
