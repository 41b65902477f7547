import type { CategoryEntry } from '../../records/categories'
import { categoryWithDescendants } from '../../records/descendants'
import type { Product } from '../../records/records'

/** Stands for products without a category, where otherwise a category's id stands. */
export const UNCATEGORIZED = '__uncategorized__'

type Categorised = Pick<Product, 'category_id'>

/** What the filter shows: a category with everything below it, products without one, or all. */
export function inCategory(categories: readonly CategoryEntry[], filter: string | null) {
  if (filter === null) return () => true
  if (filter === UNCATEGORIZED) return ({ category_id }: Categorised) => !category_id
  const shown = categoryWithDescendants(categories, filter)
  return ({ category_id }: Categorised) => category_id !== null && shown.has(category_id)
}

const childrenOf = (categories: readonly CategoryEntry[], id: string) =>
  categories.filter(({ parent_category_id }) => parent_category_id === id)

export interface CategoryView {
  /** a category's id, UNCATEGORIZED, or null for all products */
  filter: string | null
  /** the root whose subcategories are shown */
  expanded: string | null
}

/**
 * Where the bars stand: the first root is the filter while none was chosen, and the first root that has subcategories is
 * open while none other is. A choice that is gone counts as none.
 */
export function settleView(categories: readonly CategoryEntry[], { filter, expanded }: CategoryView): CategoryView {
  const isKnown = (id: string | null) => categories.some((category) => category.id === id)
  const roots = categories.filter(({ parent_category_id }) => !parent_category_id)
  return {
    filter: isKnown(filter) || (filter === UNCATEGORIZED && roots.length > 0) ? filter : (roots[0]?.id ?? null),
    expanded: isKnown(expanded) ? expanded : (roots.find(({ id }) => childrenOf(categories, id).length)?.id ?? null),
  }
}

/** What a press on a root changes: it becomes the filter and opens, or closes when it was open. */
export const pressRoot = (categories: readonly CategoryEntry[], view: CategoryView, id: string): CategoryView => ({
  filter: id,
  expanded: view.expanded !== id && childrenOf(categories, id).length ? id : null,
})

/** The buttons of both bars with the numbers of their products. */
export function categoryBars(
  categories: readonly CategoryEntry[],
  products: readonly Categorised[],
  { filter, expanded }: CategoryView,
) {
  const direct = new Map<string | null, number>()
  for (const { category_id } of products) direct.set(category_id, (direct.get(category_id) ?? 0) + 1)
  const countAll = (id: string) =>
    [...categoryWithDescendants(categories, id)].reduce((sum, one) => sum + (direct.get(one) ?? 0), 0)

  const subcategories = (expanded ? childrenOf(categories, expanded) : []).map((category) => ({
    ...category,
    count: direct.get(category.id) ?? 0,
    isChosen: category.id === filter,
  }))
  const roots = categories
    .filter(({ parent_category_id }) => !parent_category_id)
    .map((category) => ({
      ...category,
      count: countAll(category.id),
      hasChildren: childrenOf(categories, category.id).length > 0,
      isChosen: category.id === filter,
      isOpen: category.id === expanded && !subcategories.some(({ isChosen }) => isChosen),
    }))
  return { roots, subcategories, uncategorized: direct.get(null) ?? 0 }
}
