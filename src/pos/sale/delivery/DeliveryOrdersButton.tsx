import { Bike } from 'lucide-react'
import { Count, IconButton } from '@/core/ui'
import { screen } from '../screen/state'
import { useDeliveryCount } from './useDeliveryDashboard'

/** Opens the orders of delivery platforms, and says how many want something. On a phone the menu does. */
export function DeliveryOrdersButton() {
  const count = useDeliveryCount()
  return (
    <span className="relative max-md:hidden">
      <IconButton
        icon={Bike}
        variant="quiet"
        label="Zamówienia delivery"
        onClick={() => screen.set({ deliveryLoaderOpen: true })}
      />
      {count > 0 && (
        <span className="pointer-events-none absolute -top-1 -right-1 animate-pulse">
          <Count value={count} wrong />
        </span>
      )}
    </span>
  )
}
