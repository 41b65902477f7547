import { groupBy } from '@/core/groupBy'
import { UNCATEGORIZED } from '../sections'
import type { UpsellMenu } from '../useUpselling'

type Category = Pick<UpsellMenu['categories'][number], 'id' | 'name' | 'parent_category_id'>
type Product = Pick<UpsellMenu['products'][number], 'id' | 'name' | 'category_id'>

export interface MenuNode {
  id: string
  name: string
  children: MenuNode[]
  products: Product[]
}

/** A branch's categories as they lie in each other; what stands in none of them comes last. */
export function buildUpsellCategoryTree(
  categories: readonly Category[],
  products: readonly Product[],
  withoutCategory: string,
): MenuNode[] {
  const known = new Set(categories.map(({ id }) => id))
  const placeIn = (id: string | null) => (id !== null && known.has(id) ? id : null)
  const below = groupBy(categories, ({ parent_category_id }) => placeIn(parent_category_id))
  const within = groupBy(products, ({ category_id }) => placeIn(category_id))
  const nodesIn = (parent: string | null): MenuNode[] =>
    (below.get(parent) ?? []).map(({ id, name }) => ({
      id,
      name,
      children: nodesIn(id),
      products: within.get(id) ?? [],
    }))
  const others = within.get(null)
  return [
    ...nodesIn(null),
    ...(others ? [{ id: UNCATEGORIZED, name: withoutCategory, children: [], products: others }] : []),
  ]
}

/** What a search leaves of it: each product by its name, each category by its own, its products' or those below it. */
export function searchMenu(nodes: readonly MenuNode[], search: string): MenuNode[] {
  if (!search.trim()) return [...nodes]
  const isFound = ({ name }: { name: string }) => name.toLowerCase().includes(search.toLowerCase())
  return nodes.flatMap((node) => {
    const found = { ...node, children: searchMenu(node.children, search), products: node.products.filter(isFound) }
    return isFound(node) || found.children.length > 0 || found.products.length > 0 ? [found] : []
  })
}
