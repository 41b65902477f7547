import { lazy, Suspense, useState } from 'react'
import { loadDeliveryIntoCart } from '../cart/lines'
import { screen, useScreen } from '../screen/state'
import { DeliveryPendingBanner } from './DeliveryPendingBanner'
import { useDeliveryDashboard } from './useDeliveryDashboard'

const DeliveryCartLoader = lazy(() => import('./DeliveryCartLoader'))

const showLoader = (deliveryLoaderOpen: boolean) => screen.set({ deliveryLoaderOpen })

/** What comes from delivery platforms: the strip that tells of it, and the sheet that takes it to the bill. */
export function DeliveryDesk() {
  const { pendingOrders, refetch, isRefreshing } = useDeliveryDashboard()
  const isOpen = useScreen((state) => state.deliveryLoaderOpen)
  const [wasOpen, setWasOpen] = useState(false)
  if (isOpen && !wasOpen) setWasOpen(true)
  return (
    <>
      <DeliveryPendingBanner
        pendingOrders={pendingOrders}
        onOpenSheet={() => showLoader(true)}
        onRefresh={refetch}
        isRefreshing={isRefreshing}
      />
      {wasOpen && (
        <Suspense>
          <DeliveryCartLoader
            open={isOpen}
            onOpenChange={showLoader}
            onLoadToCart={loadDeliveryIntoCart}
            pendingOrders={pendingOrders}
          />
        </Suspense>
      )}
    </>
  )
}
