import { backendClient } from '@/core/client/backendClient'
import { failureText } from '@/core/queries'
import { translate } from '@/core/texts'
import { notify } from '@/core/ui'

type SoldOut = { branch_id: string; is_active: boolean } & (
  | { pos_product_id: string; pos_variant_id?: undefined }
  | { pos_variant_id: string; pos_product_id?: undefined }
)

const longEnoughToRead = 6000

/**
 * The platforms follow what the till has taken out of the sale or put back. The till goes on at once; only what they do not
 * take is said, since guests could then order what has run out.
 */
export async function tellDeliveryMenu({ branch_id, is_active, ...what }: SoldOut): Promise<void> {
  const { data, error } = await backendClient.invoke('hubrise-menu', {
    body: what.pos_product_id
      ? { action: 'set_product_availability', branch_id, is_active, pos_product_id: what.pos_product_id }
      : { action: 'set_variant_availability', branch_id, is_active, pos_variant_id: what.pos_variant_id! },
  })
  const reason = error ? failureText(error) : data.error
  if (reason) notify.warning(translate('deliveryMenu.notTold'), { description: reason, duration: longEnoughToRead })
}
