import { memo, useDeferredValue, useLayoutEffect, useMemo, useRef } from 'react'
import { selectProduct, selectSet } from '../choosing/choice'
import type { SaleProduct, SaleSet } from '../records/startData'
import { useTill } from '../screen/TillProvider'
import { ProductTile } from './ProductTile'
import { SetTile } from './SetTile'
import { useAvailability } from './useAvailability'
import { useLongPress } from './useLongPress'

const idIn = (target: Element, of: 'product' | 'set') => target.closest<HTMLElement>(`[data-${of}]`)?.dataset[of]

/** What most tills show at once. */
const FIRST = 40
/** Fills its last row with one to six tiles in a row. */
const PIECE = 60

type Goods = { set: SaleSet } | { product: SaleProduct }

const inPieces = (goods: readonly Goods[]): Goods[][] =>
  Array.from({ length: Math.ceil(goods.length / PIECE) }, (_, piece) => goods.slice(piece * PIECE, (piece + 1) * PIECE))

type View = 'grid' | 'list'
type CategoryPath = (categoryId: string | null) => string

/**
 * A piece of a long menu. A number that changes on one tile makes React go through all that lie beside it: here these few,
 * and not hundreds. The browser lays out and paints only the pieces in sight.
 */
const Piece = memo(function Piece({
  goods,
  view,
  pathOf,
}: {
  goods: readonly Goods[]
  view: View
  pathOf: CategoryPath
}) {
  return (
    <div className="k-tiles" data-view={view}>
      {goods.map((one) =>
        'set' in one ? (
          <SetTile key={one.set.id} set={one.set} path={pathOf(one.set.category_id)} />
        ) : (
          <ProductTile key={one.product.id} product={one.product} />
        ),
      )}
    </div>
  )
})

/** "Napoje › Soki" */
function useCategoryPaths(): CategoryPath {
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
  searchText,
}: {
  products: readonly SaleProduct[]
  sets: readonly SaleSet[]
  view: View
  searchText: string
}) {
  const shelf = useRef<HTMLDivElement>(null)
  // what is found is seen from its beginning
  useLayoutEffect(() => () => shelf.current?.scrollTo(0, 0), [searchText, view])
  const { toggleProductAvailability, requestAvailabilityChange } = useAvailability()
  const pathOf = useCategoryPaths()
  // a long menu can be tapped before all of it is drawn
  const drawn = useDeferredValue(products, products.slice(0, FIRST))
  const pieces = useMemo(
    () => inPieces([...sets.map((set) => ({ set })), ...drawn.map((product) => ({ product }))]),
    [sets, drawn],
  )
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
    <div ref={shelf} className="k-shelf" {...gestures}>
      {pieces.map((goods, piece) => (
        <Piece key={piece} goods={goods} view={view} pathOf={pathOf} />
      ))}
    </div>
  )
})
