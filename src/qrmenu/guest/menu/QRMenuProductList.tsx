import { useMemo } from 'react'
import { brand } from '../colours'
import type { QRMenuCartItem, QRMenuData, QRMenuProduct } from '../records'
import { QRMenuProductCard } from './QRMenuProductCard'
import { sectionsOf } from './sections'

interface QRMenuProductListProps {
  menu: QRMenuData
  category: string | null
  cart: readonly QRMenuCartItem[]
  onChoose: (product: QRMenuProduct) => void
}

export function QRMenuProductList({ menu, category, cart, onChoose }: QRMenuProductListProps) {
  const sections = useMemo(() => sectionsOf(menu), [menu])
  const shown = category === null ? sections : sections.filter(({ id }) => id === category)
  return (
    <main className="g-carte">
      {shown.length === 0 && category !== null && <p className="g-empty">Brak produktów w tej kategorii</p>}
      {shown.map(({ id, name, color, products }) => (
        <section key={id} aria-labelledby={`section-${id}`}>
          <h2 id={`section-${id}`} style={color ? brand(color) : undefined}>
            {name} <span className="k-count">{products.length}</span>
          </h2>
          {products.map((product) => (
            <QRMenuProductCard
              key={product.id}
              product={product}
              config={menu.config}
              inCart={cart.reduce((sum, item) => sum + (item.product_id === product.id ? item.quantity : 0), 0)}
              onChoose={onChoose}
            />
          ))}
        </section>
      ))}
    </main>
  )
}
