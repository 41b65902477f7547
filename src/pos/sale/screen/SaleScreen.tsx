/*
 * Lays out the till and decides when its parts are made. The bar, categories, products and bill
 * render at once, while the covers wait until the start data is no longer loading. Three facts
 * from the stores are put on the outer element as data attributes, and the screen's own state is
 * wound up when it unmounts.
 */
import { Suspense, useDeferredValue, useEffect } from 'react'
import { partOfScreen, useWholeWindow } from '@/core/ui'
import { TopBand } from '@/pos/floor'
import { CartPanel } from '../cart/CartPanel'
import { usePlates } from '../cart/plates'
import { useSale } from '../cart/state'
import { Choosing } from '../choosing/Choosing'
import { useQuickTaps } from '../controls/useQuickTaps'
import { SaleEffects } from '../effects/SaleEffects'
import { KeptTables } from '../offline/KeptTables'
import { QrOrderAlerts } from '../qr/QrOrderAlerts'
import { useFullscreen } from './bar/fullscreen'
import { TopBar } from './bar/TopBar'
import { TopLine } from './bar/TopLine'
import { Categories } from './browsing/Categories'
import { Products } from './browsing/Products'
import { OrderHistory } from './OrderHistory'
import { leaveScreen, useScreen } from './state'
import { useTill } from './TillProvider'

/**
 * The dialog is a named export, so it is handed over as the default one, the shape that the import
 * of Dialogs has by itself.
 */
const Checkout = partOfScreen(() =>
  import('../checkout/dialog/CheckoutDialog').then(({ CheckoutDialog }) => ({ default: CheckoutDialog })),
)
const Dialogs = partOfScreen(() => import('./Dialogs'))

/** What covers the till at times: none of it is made before the products can be tapped. */
function Covers() {
  const { branchId, startDataState } = useTill()
  // The second argument makes the first render use false even when the data is already there; the
  // covers follow in a later, deferred render. A failed load counts as due too, since only
  // "loading" holds them back.
  const isDue = useDeferredValue(startDataState !== 'loading', false)
  if (!isDue) return null
  return (
    <>
      <Choosing />
      <QrOrderAlerts branchId={branchId} />
      <OrderHistory />
      <KeptTables />
      <Suspense>
        <Checkout />
        <Dialogs />
      </Suspense>
    </>
  )
}

/** The till: products on the left, the bill on the right, and what covers them. */
export function SaleScreen() {
  useWholeWindow('till')
  useQuickTaps()
  useFullscreen()
  // The function is returned, not called: React runs it as the cleanup when the screen goes.
  useEffect(() => leaveScreen, [])
  // Each of these flags becomes an empty attribute or none at all, so its presence alone carries
  // the meaning.
  const isWholeBill = useScreen((state) => state.mobileCartOpen)
  const isPlating = usePlates((state) => state.plateSelectMode)
  const hasTable = useSale((state) => state.tableInfo !== null)
  return (
    <TopBand>
      <TopLine />
      <div
        className="k-till"
        data-bill={isWholeBill ? '' : undefined}
        data-table={hasTable ? '' : undefined}
        data-plate={isPlating ? '' : undefined}
      >
        <div className="k-board">
          <TopBar />
          <Categories />
          <Products />
        </div>
        <CartPanel />
        <SaleEffects />
        <Covers />
      </div>
    </TopBand>
  )
}
