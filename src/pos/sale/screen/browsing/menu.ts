import { matches } from '@/core/ui'
import type { SaleProduct, SaleSet, SaleStartData } from '../../records/startData'

export type SaleCategory = SaleStartData['categories'][number]
export const ALL = 'all'
/** What stands in no category, or in one that is gone. */
export const NONE = 'none'

export interface Goods {
  products: readonly SaleProduct[]
  sets: readonly SaleSet[]
}

export interface Menu extends Goods {
  roots: readonly SaleCategory[]
  childrenOf: (categoryId: string) => readonly SaleCategory[]
  /** the category itself, or the first one below it that holds something to sell */
  firstWithGoods: (categoryId: string) => string
  /** what a category sells: a root its own goods, one below it also those of all below that */
  isIn: (categoryId: string, goods: { category_id: string | null }) => boolean
  /** something is sold that no category of the menu shows */
  hasRest: boolean
  /** the category and all above it */
  lineageOf: (categoryId: string) => readonly string[]
}

/** The categories as a tree. Made once for each start data. */
export function menuOf({ categories, products, sets }: Pick<SaleStartData, 'categories' | 'products' | 'sets'>): Menu {
  const byId = new Map(categories.map((category) => [category.id, category]))
  const below = new Map(['', ...byId.keys()].map((id): [string, SaleCategory[]] => [id, []]))
  for (const category of categories) below.get(category.parent_category_id ?? '')?.push(category)
  const withGoods = new Set([...products, ...sets].map(({ category_id }) => category_id))
  const childrenOf = (id: string) => below.get(id) ?? []
  const holdsGoods = (id: string): boolean => withGoods.has(id) || childrenOf(id).some((child) => holdsGoods(child.id))
  // where a category's goods are shown: in the root itself, else in the category right below it
  const places = new Map<string, string>()
  const place = (id: string, at: string) => {
    places.set(id, at)
    for (const child of childrenOf(id)) place(child.id, at)
  }
  for (const root of childrenOf('')) {
    places.set(root.id, root.id)
    for (const child of childrenOf(root.id)) place(child.id, child.id)
  }
  const placeOf = ({ category_id }: { category_id: string | null }) => places.get(category_id ?? '') ?? NONE

  return {
    products,
    sets,
    roots: childrenOf(''),
    childrenOf,
    isIn: (categoryId, goods) => placeOf(goods) === categoryId,
    hasRest: [...products, ...sets.filter(({ category_id }) => category_id)].some((goods) => placeOf(goods) === NONE),
    firstWithGoods: (id) => (withGoods.has(id) ? id : (childrenOf(id).find((child) => holdsGoods(child.id))?.id ?? id)),
    lineageOf(id) {
      const lineage: string[] = []
      for (let at = byId.get(id); at; at = byId.get(at.parent_category_id ?? '')) lineage.push(at.id)
      return lineage
    },
  }
}

/** What is shown of the menu. */
export interface View {
  selectedCategoryId: string
  expandedCategoryId: string | null
}

/** A root with categories below it opens and closes them, and shows the first one with something to sell. */
export function tapRoot(menu: Menu, view: View, rootId: string): View {
  if (menu.childrenOf(rootId).length === 0) return { ...view, selectedCategoryId: rootId }
  return {
    selectedCategoryId: menu.firstWithGoods(rootId),
    expandedCategoryId: view.expandedCategoryId === rootId ? null : rootId,
  }
}

/** The view as it is drawn: before the first tap, and once the chosen category is gone, the first one. */
export function settleView(menu: Menu, view: View): View {
  const [first] = menu.roots
  const isThere = view.selectedCategoryId === NONE ? menu.hasRest : menu.lineageOf(view.selectedCategoryId).length > 0
  if (!first || isThere) return view
  return tapRoot(menu, { selectedCategoryId: ALL, expandedCategoryId: null }, first.id)
}

/** What a category sells, and of it what a search finds. A set without a category is sold in all of them. */
export function goodsIn(menu: Menu, categoryId: string, searchText: string): Goods {
  const isHere = (goods: { category_id: string | null }) => categoryId === ALL || menu.isIn(categoryId, goods)
  const isFound = ({ name }: { name: string }) => matches(name, searchText)
  return {
    products: menu.products.filter((product) => isHere(product) && isFound(product)),
    sets: menu.sets.filter((set) => (!set.category_id || isHere(set)) && isFound(set)),
  }
}
