import { useQueryClient } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { translate } from '@/core/texts'
import { notify } from '@/core/ui'
import { tellDeliveryMenu } from '@/delivery'
import { choosing } from '../choosing/choice'
import type { SaleProduct } from '../records/startData'
import { useTill } from '../screen/TillProvider'

/** What has run out is taken out of the sale at the till itself, and comes back there. */
export function useAvailability() {
  const queryClient = useQueryClient()
  const { branchId } = useTill()

  const toggleProductAvailability = async (product: SaleProduct): Promise<void> => {
    const is_active = !product.is_active
    const { error } = await backendClient.from('pos_products').update({ is_active }).eq('id', product.id)
    if (error) {
      notify.error(translate('till.availabilityFailed'))
      return
    }
    for (const queryKey of [['pos-sale-init', branchId], ['pos-variants-for-sale'], ['pos-child-variants-for-sale']])
      void queryClient.invalidateQueries({ queryKey })
    // the till's menu is changed already; the delivery platforms follow when they can
    void tellDeliveryMenu({ branch_id: branchId, pos_product_id: product.id, is_active })
    notify.success(is_active ? translate('till.nowAvailable') : translate('till.nowUnavailable'))
  }

  /** A long press on a tile. */
  const requestAvailabilityChange = (product: SaleProduct): void => {
    if (!product.in_delivery_menu)
      notify.info(translate('till.notDelivered'), {
        description: translate('till.notDeliveredText'),
        duration: 4000,
      })
    else if (product.has_any_variants) choosing.set({ availabilityProduct: product })
    else void toggleProductAvailability(product)
  }

  return { toggleProductAvailability, requestAvailabilityChange }
}
