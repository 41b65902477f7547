import { CartPanel } from '../cart/CartPanel'
import { Choosing } from '../choosing/Choosing'
import { SaleEffects } from '../effects/SaleEffects'
import { TopBar } from './bar/TopBar'
import { Categories } from './browsing/Categories'
import { Products } from './browsing/Products'
import { useScreen } from './state'

/** The till: products on the left, the bill on the right, and what covers them. */
export function SaleScreen() {
  const isFullscreen = useScreen((state) => state.isFullscreen)
  const isWholeBill = useScreen((state) => state.mobileCartOpen)
  return (
    <div className="k-till" data-fullscreen={isFullscreen ? '' : undefined} data-bill={isWholeBill ? '' : undefined}>
      <div className="k-board">
        <TopBar />
        <Categories />
        <Products />
      </div>
      <CartPanel onSendToKitchen={() => undefined} />
      <Choosing />
      <SaleEffects />
    </div>
  )
}
