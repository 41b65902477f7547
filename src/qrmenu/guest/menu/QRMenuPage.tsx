/*
 * Puts the menu page together inside QRMenuProvider, from the header down to the cart bar, with
 * the sheet of one dish when one is open. QRMenuContent holds the chosen category and the open
 * dish: the bar and the list set them through callbacks, and the list and the sheet are drawn from
 * them. An empty branch id is answered before the provider is mounted, so none of its hooks run.
 */
import { useCallback, useState } from 'react'
import { AppBar } from '../app/AppBar'
import { guestApp } from '../app/guestApp'
import { QRMenuCartBar } from '../cart/QRMenuCartBar'
import { brand, ground } from '../colours'
import { QRMenuProductSheet } from '../dish/QRMenuProductSheet'
import type { QRMenuProduct } from '../records'
import { QRMenuCategoryBar } from './QRMenuCategoryBar'
import { QRMenuFooter } from './QRMenuFooter'
import { QRMenuHeader } from './QRMenuHeader'
import { QRMenuProductList } from './QRMenuProductList'
import { QRMenuProvider, useQRMenu } from './QRMenuProvider'
import { QRMenuSkeleton } from './QRMenuSkeleton'
import { Unavailable } from './Unavailable'

function QRMenuContent() {
  const { menuData, isLoading, cartItems } = useQRMenu()
  const [category, setCategory] = useState<string | null>(null)
  const [product, setProduct] = useState<QRMenuProduct | null>(null)
  // Stays the same function between renders; a new one each time would make the memoised cards
  // draw again whenever a sheet opens or closes.
  const choose = useCallback((chosen: QRMenuProduct) => setProduct(chosen), [])

  // Asked before menuData, which may still be missing while loading and would then bring up the
  // unavailable notice.
  if (isLoading) return <QRMenuSkeleton />
  if (!menuData) return <Unavailable />
  const { config, categories } = menuData
  return (
    <div
      className="g-page"
      // an own app has dressed the whole page
      style={guestApp ? undefined : { ...brand(config.primary_color), ...ground(config.background_color) }}
    >
      <title>{`${config.restaurant_name} – menu`}</title>
      <QRMenuHeader {...menuData} />
      <QRMenuCategoryBar
        categories={categories}
        chosen={category}
        onChoose={(id) => {
          // React draws the new category after this handler, so the measuring below sees the list
          // as it still stands.
          setCategory(id)
          // the dishes of another category begin at their first one
          const list = document.querySelector('.g-carte')!.getBoundingClientRect()
          const bar = document.querySelector('.g-bar')!.getBoundingClientRect()
          // Scrolls only when the list's start has passed under the bar. With the list's top at
          // -300 and the bar's bottom at 60 the page moves by -360, which brings the start right
          // below the bar.
          if (list.top < bar.bottom) window.scrollBy(0, list.top - bar.bottom)
        }}
      />
      <QRMenuProductList menu={menuData} category={category} cart={cartItems} onChoose={choose} />
      <QRMenuFooter />
      <QRMenuCartBar />
      <AppBar />
      {product && <QRMenuProductSheet key={product.id} product={product} onClose={() => setProduct(null)} />}
    </div>
  )
}

export function QRMenuPage({ branchId, tableId }: { branchId: string; tableId?: string | undefined }) {
  if (!branchId)
    return (
      <main className="g-notice">
        <p>Nieprawidłowy link do menu.</p>
      </main>
    )
  return (
    <QRMenuProvider branchId={branchId} tableId={tableId}>
      <QRMenuContent />
    </QRMenuProvider>
  )
}
