import { Bike } from 'lucide-react'
import { translate } from '@/core/texts'
import { Count, IconButton } from '@/core/ui'
import { screen } from '../screen/state'
import { useDeliveryCount } from './useDeliveryDashboard'

/** How many orders of delivery platforms want something, on the button that leads to them. */
export function DeliveryCount() {
  const count = useDeliveryCount()
  return count === 0 ? null : (
    <span className="pointer-events-none absolute -top-1 -right-1 animate-pulse motion-reduce:animate-none">
      <Count value={count} wrong />
    </span>
  )
}

/** Opens the orders of delivery platforms. On a narrow screen the menu does. */
export const DeliveryOrdersButton = () => (
  <span className="relative max-lg:hidden">
    <IconButton
      icon={Bike}
      variant="quiet"
      label={translate('till.platformOrders')}
      onClick={() => screen.set({ deliveryLoaderOpen: true })}
    />
    <DeliveryCount />
  </span>
)
