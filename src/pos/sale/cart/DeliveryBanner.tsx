/*
 * Shows the platform's order that loadDeliveryIntoCart left in the sale as deliveryMeta, and
 * nothing for other bills. The cancel button hands over only the branch: cancelDeliveryOnPlatform
 * reads the order from the sale, asks first, and clears the cart once the platform has cancelled
 * and the same order is still on the bill.
 */
import { useLanguage } from '@/core/texts'
import { Button } from '@/core/ui'
import { ToCollect } from '@/delivery'
import { DeliveryDoubts } from '../delivery/DeliveryDoubts'
import { useTill } from '../screen/TillProvider'
import { cancelDeliveryOnPlatform } from './cancelDelivery'
import { useSale } from './state'

/** Whose order from a delivery platform is on the bill. */
export function DeliveryBanner() {
  const { t } = useLanguage()
  const { branchId } = useTill()
  const order = useSale((sale) => sale.deliveryMeta)
  // Stands after the hooks, which React needs in the same order on each render.
  if (!order) return null
  const { externalDisplayId, customerName, deliveryAddress, deliveryInstructions, toCollect } = order
  return (
    <>
      <div className="k-delivery">
        <div>
          <b>Delivery #{externalDisplayId ?? '—'}</b>
          {customerName && <p>{customerName}</p>}
          {deliveryAddress && (
            <p className="truncate" title={deliveryAddress}>
              {deliveryAddress}
            </p>
          )}
          {deliveryInstructions && <p>{deliveryInstructions}</p>}
          <ToCollect amount={toCollect} />
        </div>
        <Button onClick={() => cancelDeliveryOnPlatform(branchId)}>{t('common.cancel')}</Button>
      </div>
      <DeliveryDoubts />
    </>
  )
}
