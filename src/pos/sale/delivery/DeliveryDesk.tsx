/*
 * Brings together the banner, the drawer, the sheet for pending orders and the dialog for unknown
 * dishes. One call of useDeliveryDashboard feeds the first three, so they agree on what is
 * pending. The drawer and the sheet each put orders on the bill through a function of loadToCart,
 * and dishes that need an answer arrive through the unknownDishes store.
 */
import { Suspense, useState } from 'react'
import { afterPage } from '@/core/routes'
import { useStore } from '@/core/store'
import { DeliveryMappingDialog, DeliveryPendingSheet, isUnmapped } from '@/delivery'
import { useSale } from '../cart/state'
import { screen, useScreen } from '../screen/state'
import { DeliveryPendingBanner } from './DeliveryPendingBanner'
import { answerUnknown, loadDeliveryOrderIntoCart, loadToCart, unknownDishes } from './loadToCart'
import { useDeliveryDashboard } from './useDeliveryDashboard'

/**
 * The dynamic import keeps the drawer's code out of the main bundle; the second function reads
 * from the props whether it is open.
 */
const DeliveryCartLoader = afterPage(
  async () => (await import('./DeliveryCartLoader')).default,
  ({ open }) => open,
)

/**
 * The flag is in the screen store, so that a button elsewhere can open the drawer, too.
 */
const showLoader = (deliveryLoaderOpen: boolean) => screen.set({ deliveryLoaderOpen })

/** What the menu does not know of an order that somebody has just accepted. */
function UnknownDishes() {
  // The key on the dialog starts it afresh for another order, so choices made for one do not carry
  // over. Cancelling answers with null.
  const { order, dishes, isCorrection } = useStore(unknownDishes, (asked) => asked)
  if (!order) return null
  return (
    <Suspense>
      <DeliveryMappingDialog
        key={order.id}
        order={order}
        unmappedItems={dishes.filter(isUnmapped)}
        isCorrection={isCorrection}
        onConfirm={answerUnknown}
        onCancel={() => answerUnknown(null)}
      />
    </Suspense>
  )
}

/** What comes from delivery platforms: the strip that tells of it, and the sheets that answer it and take it to the bill. */
export function DeliveryDesk() {
  const { pendingOrders, acceptedOrders, refetch, isRefreshing } = useDeliveryDashboard()
  // An order already on the bill is not announced again: of three accepted orders with one on the
  // bill, the banner gets two.
  const onBill = useSale((state) => state.deliveryOrderRowId)
  const isLoaderOpen = useScreen((state) => state.deliveryLoaderOpen)
  const [isPendingOpen, setPendingOpen] = useState(false)
  const openPendingSheet = () => setPendingOpen(true)
  return (
    <>
      <DeliveryPendingBanner
        pendingOrders={pendingOrders}
        toRingUp={acceptedOrders.filter(({ id }) => id !== onBill)}
        onOpenSheet={openPendingSheet}
        onRingUp={() => showLoader(true)}
        onRefresh={refetch}
        isRefreshing={isRefreshing}
      />
      <DeliveryCartLoader
        open={isLoaderOpen}
        onOpenChange={showLoader}
        onLoadToCart={loadToCart}
        pendingOrders={pendingOrders}
        onOpenPendingSheet={openPendingSheet}
      />
      <DeliveryPendingSheet
        open={isPendingOpen}
        onOpenChange={setPendingOpen}
        pendingOrders={pendingOrders}
        onLoadToCart={loadDeliveryOrderIntoCart}
      />
      <UnknownDishes />
    </>
  )
}
