import type { OfferedCategory } from '../../serverFunctions'

export interface CategoryNode {
  category: OfferedCategory
  children: CategoryNode[]
  /** with those of all categories below it */
  totalProducts: number
}

/** Categories that hold products, those below each other by name; one whose parent is not listed stands at the top. */
export function buildCategoryTree(categories: readonly OfferedCategory[]): CategoryNode[] {
  const known = new Set(categories.map(({ id }) => id))
  const below = (parent: string | null): CategoryNode[] =>
    categories
      .filter(({ parent_id }) => (parent_id && known.has(parent_id) ? parent_id : null) === parent)
      .map((category) => {
        const children = below(category.id)
        const totalProducts = children.reduce((sum, child) => sum + child.totalProducts, category.product_count)
        return { category, children, totalProducts }
      })
      .filter(({ totalProducts }) => totalProducts > 0)
      .toSorted((one, other) => one.category.name.localeCompare(other.category.name, 'pl'))
  return below(null)
}

/** The categories of a branch that have products of their own. */
export const selectableIn = ({ category, children }: CategoryNode): string[] => [
  ...(category.product_count > 0 ? [category.id] : []),
  ...children.flatMap(selectableIn),
]
