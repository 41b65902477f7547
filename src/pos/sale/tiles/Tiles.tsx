import { memo, useDeferredValue, useMemo } from 'react'
import { selectProduct, selectSet } from '../choosing/choice'
import type { SaleProduct, SaleSet } from '../records/startData'
import { useTill } from '../screen/TillProvider'
import { ProductTile } from './ProductTile'
import { SetTile } from './SetTile'
import { useAvailability } from './useAvailability'
import { useLongPress } from './useLongPress'

const idIn = (target: Element, of: 'product' | 'set') => target.closest<HTMLElement>(`[data-${of}]`)?.dataset[of]

/** More than any till shows at once. */
const IN_SIGHT = 40

/**
 * A piece of a long menu. A number that changes on one tile makes React go through all that lie beside it: here these few,
 * and not hundreds.
 */
const Piece = memo(function Piece({ products }: { products: readonly SaleProduct[] }) {
  return products.map((product) => <ProductTile key={product.id} product={product} />)
})

const inPieces = (products: readonly SaleProduct[]): SaleProduct[][] =>
  Array.from({ length: Math.ceil(products.length / IN_SIGHT) }, (_, piece) =>
    products.slice(piece * IN_SIGHT, (piece + 1) * IN_SIGHT),
  )

/** "Napoje › Soki" */
function useCategoryPaths(): (categoryId: string | null) => string {
  const { categories } = useTill().startData
  return useMemo(() => {
    const byId = new Map(categories.map((category) => [category.id, category]))
    return (categoryId) => {
      const category = byId.get(categoryId ?? '')
      const parent = byId.get(category?.parent_category_id ?? '')
      return [parent, category].flatMap((one) => one?.name ?? []).join(' › ')
    }
  }, [categories])
}

/** What can be sold, to tap: sets first, then products. A tap draws nothing here but a number. */
export const Tiles = memo(function Tiles({
  products,
  sets,
  view,
}: {
  products: readonly SaleProduct[]
  sets: readonly SaleSet[]
  view: 'grid' | 'list'
}) {
  const { toggleProductAvailability, requestAvailabilityChange } = useAvailability()
  const pathOf = useCategoryPaths()
  // a long menu can be tapped before all of it is drawn
  const drawn = useDeferredValue(products, products.slice(0, IN_SIGHT))
  const pieces = useMemo(() => inPieces(drawn), [drawn])
  const productIn = (target: Element) => {
    const id = idIn(target, 'product')
    return id ? products.find((product) => product.id === id) : undefined
  }

  const gestures = useLongPress(
    (target) => {
      const product = productIn(target)
      const set = sets.find(({ id }) => id === idIn(target, 'set'))
      if (set) selectSet(set)
      else if (product?.is_active) selectProduct(product)
      else if (product) void toggleProductAvailability(product)
    },
    (target) => {
      const product = productIn(target)
      if (product) requestAvailabilityChange(product)
    },
  )

  return (
    <div className="k-tiles" data-view={view} {...gestures}>
      {sets.map((set) => (
        <SetTile key={set.id} set={set} path={pathOf(set.category_id)} />
      ))}
      {pieces.map((some, piece) => (
        <Piece key={piece} products={some} />
      ))}
    </div>
  )
})
