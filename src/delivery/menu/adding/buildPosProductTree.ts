/*
 * Sorts a flat list of products into the tree of their categories, dropping branches that hold
 * none. Products whose category is missing or not listed are gathered in one extra group at the
 * end.
 */
import type { OfferedCategory, OfferedProduct } from '../../serverFunctions'

export interface ProductNode {
  category: OfferedCategory
  children: ProductNode[]
  products: OfferedProduct[]
  /** its own, then those of the categories below it */
  branchProducts: OfferedProduct[]
}

/** The till's categories with their products, in the till's order; those without products are left out. */
export function buildPosProductTree(
  categories: readonly OfferedCategory[],
  products: readonly OfferedProduct[],
  withoutCategory: string,
): ProductNode[] {
  const known = new Set(categories.map(({ id }) => id))
  // A category whose parent is not listed is treated as a top one, or its products would vanish
  // from the tree. Children are built first, because a category without products of its own stays
  // if something below it has some.
  const below = (parent: string | null): ProductNode[] =>
    categories
      .filter(({ parent_id }) => (parent_id && known.has(parent_id) ? parent_id : null) === parent)
      .map((category) => {
        const children = below(category.id)
        const own = products.filter(({ category_id }) => category_id === category.id)
        return {
          category,
          children,
          products: own,
          branchProducts: [...own, ...children.flatMap(({ branchProducts }) => branchProducts)],
        }
      })
      .filter(({ branchProducts }) => branchProducts.length > 0)
  const others = products.filter(({ category_id }) => !category_id || !known.has(category_id))
  // A stand-alone group shaped like a category; its id `none` comes from no category of the till.
  const category = {
    id: 'none',
    name: withoutCategory,
    parent_id: null,
    product_count: others.length,
    already_imported: false,
  }
  return [
    ...below(null),
    ...(others.length > 0 ? [{ category, children: [], products: others, branchProducts: others }] : []),
  ]
}
