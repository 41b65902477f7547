import { type MouseEvent, useRef } from 'react'
import { useLanguage } from '@/core/texts'
import { shiftOf, useKitTexts, useReorder } from '@/core/ui'
import type { ListedProduct } from '../useProducts'
import { SortableProductRow } from './SortableProductRow'
import { useVisibleRows } from './useVisibleRows'

const rowHeight = 60

/** The products in the order of the till. Only the rows near the window are drawn. */
export function ProductList({
  products,
  within,
  selectedId,
  onSelect,
  ticked,
  isSaving,
  onReorder,
}: {
  products: readonly ListedProduct[]
  /** the name of the category that is shown */
  within: string | undefined
  selectedId: string | null
  /** a product was pressed: opened, or ticked where there are boxes */
  onSelect: (productId: string) => void
  /** with it, rows have boxes in place of handles */
  ticked?: ReadonlySet<string>
  isSaving: boolean
  onReorder: (products: ListedProduct[]) => void
}) {
  const { t } = useLanguage()
  const kit = useKitTexts()
  const list = useRef<HTMLUListElement>(null)
  const [from, to] = useVisibleRows(list, products.length, rowHeight)
  const { move, carried, grab, press, leave } = useReorder(list, products, rowHeight, onReorder)
  const drawn = products.slice(from, to).map((product, index) => ({ product, place: from + index }))
  // a row that is moved stays also when its old place leaves the window
  if (move && (move.from < from || move.from >= to)) drawn.push({ product: products[move.from]!, place: move.from })

  const select = (event: MouseEvent) => {
    const id = (event.target as Element).closest<HTMLElement>('[data-product]')?.dataset.product
    if (id) onSelect(id)
  }

  return (
    <div className="relative" aria-busy={isSaving || undefined}>
      <p id="pos-products-moving" hidden>
        {t('posConfig.list.moving')}
      </p>
      <output className="k-sr" aria-live="assertive">
        {move &&
          `${products[move.from]!.name}: ${kit.fill(kit.placeOf, { place: move.to + 1, total: products.length })}`}
      </output>
      {/* oxlint-disable-next-line jsx-a11y/no-noninteractive-element-interactions -- the buttons inside are what is pressed */}
      <ul
        ref={list}
        className="relative"
        style={{ height: products.length * rowHeight }}
        onClick={select}
        onPointerDown={isSaving ? undefined : grab}
        onKeyDown={isSaving ? undefined : press}
        onBlur={leave}
      >
        {drawn.map(({ product, place }) => {
          const isLifted = move?.from === place
          const isCarried = isLifted && move.by === 'pointer'
          const shift = move && !isCarried ? shiftOf(place, move) : 0
          return (
            <SortableProductRow
              key={place} // a search then writes other words into the rows that stand there
              ref={isCarried ? carried : undefined}
              product={product}
              within={within}
              place={place}
              count={products.length}
              top={(place + shift) * rowHeight}
              height={rowHeight}
              isSliding={move !== null && move.by !== 'drop' && !isCarried}
              isLifted={isLifted}
              isSelected={product.id === selectedId}
              isTicked={ticked?.has(product.id)}
            />
          )
        })}
      </ul>
      {isSaving && (
        <div className="absolute inset-0 z-2 grid place-items-start justify-center bg-sheet/60 pt-16">
          <span className="k-btn" aria-busy="true">
            {t('posConfig.page.savingOrder')}
          </span>
        </div>
      )}
    </div>
  )
}
