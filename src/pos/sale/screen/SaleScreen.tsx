import { lazy, Suspense } from 'react'
import { useWholeWindow } from '@/core/ui'
import { CartPanel } from '../cart/CartPanel'
import { useSale } from '../cart/state'
import { Choosing } from '../choosing/Choosing'
import { DeliveryDesk } from '../delivery/DeliveryDesk'
import { SaleEffects } from '../effects/SaleEffects'
import { useSendToKitchen } from '../kitchen/useSendToKitchen'
import { QrOrderAlerts } from '../qr/QrOrderAlerts'
import { CashierBar } from './bar/CashierBar'
import { TopBar } from './bar/TopBar'
import { Categories } from './browsing/Categories'
import { Products } from './browsing/Products'
import { useScreen } from './state'
import { useTill } from './TillProvider'

// none of them is there when the till opens
const Checkout = lazy(() => import('../checkout/Checkout'))
const Dialogs = lazy(() => import('./Dialogs'))

/** The till: products on the left, the bill on the right, and what covers them. */
export function SaleScreen() {
  useWholeWindow('till')
  const isFullscreen = useScreen((state) => state.isFullscreen)
  const isWholeBill = useScreen((state) => state.mobileCartOpen)
  const hasTable = useSale((state) => state.tableInfo !== null)
  return (
    <>
      <CashierBar />
      <div
        className="k-till"
        data-fullscreen={isFullscreen ? '' : undefined}
        data-bill={isWholeBill ? '' : undefined}
        data-table={hasTable ? '' : undefined}
      >
        <div className="k-board">
          <TopBar />
          <DeliveryDesk />
          <Categories />
          <Products />
        </div>
        <CartPanel onSendToKitchen={useSendToKitchen()} />
        <Choosing />
        <SaleEffects />
        <QrOrderAlerts branchId={useTill().branchId} />
        <Suspense>
          <Checkout />
          <Dialogs />
        </Suspense>
      </div>
    </>
  )
}
