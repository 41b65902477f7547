/*
 * Groups the menu into sections and draws a card for each dish, the first few ahead of the rest.
 * The sections are made from the whole menu, narrowed to the chosen category and then cut by
 * useFirstAlone until the first frame has passed. Each card gets the sum of its dish over all cart
 * rows, so rows of 2 and 1 with different add-ons show 3.
 */
import { startTransition, useEffect, useMemo, useState } from 'react'
import { brand } from '../colours'
import { fetchFonts } from '../fonts'
import type { QRMenuCartItem, QRMenuData, QRMenuProduct } from '../records'
import { QRMenuProductCard } from './QRMenuProductCard'
import { beginning, type Section, sectionsIn, sectionsOf } from './sections'

interface QRMenuProductListProps {
  menu: QRMenuData
  category: string | null
  cart: readonly QRMenuCartItem[]
  onChoose: (product: QRMenuProduct) => void
}

/** More than any phone shows at once. */
const FIRST = 12

/** The first dishes are drawn alone, and can be read while the phone works on the rest. */
function useFirstAlone(sections: Section[]): Section[] {
  // Turned on once and never off, so a category chosen later is drawn whole at once. The change is
  // made as a transition, which lets taps come in between.
  const [isWhole, setIsWhole] = useState(false)
  useEffect(() => {
    const drawRest = () => {
      startTransition(() => setIsWhole(true))
      fetchFonts()
    }
    // once the first are on the screen
    const timer = requestAnimationFrame(() => setTimeout(drawRest))
    // A list removed before its first frame never asks for the rest.
    return () => cancelAnimationFrame(timer)
  }, [])
  return isWhole ? sections : beginning(sections, FIRST)
}

export function QRMenuProductList({ menu, category, cart, onChoose }: QRMenuProductListProps) {
  // Depends on the menu alone, so a change of cart or category does not group the dishes again.
  const sections = useMemo(() => sectionsOf(menu), [menu])
  const shown = useFirstAlone(category === null ? sections : sectionsIn(sections, menu.categories, category))
  return (
    <main className="g-carte">
      {shown.length === 0 && category !== null && <p className="g-empty">Brak produktów w tej kategorii</p>}
      {shown.map(({ id, name, color, products, total }) => (
        <section key={id} aria-labelledby={`section-${id}`}>
          <h2 id={`section-${id}`} style={color ? brand(color) : undefined}>
            {name} <span className="k-count">{total}</span>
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
