import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { useOrganization } from '@/core/organisation'
import { fetchRows } from '@/core/queries'
import { groupBy } from '@/core/groupBy'
import type { Category } from './records'

/** A category as lists offer it. */
export type CategoryEntry = Pick<Category, 'id' | 'name' | 'color' | 'parent_category_id' | 'depth'>

const none: CategoryEntry[] = []

const fetchCategories = (organizationId: string, branchId: string) =>
  fetchRows(
    backendClient
      .from('pos_product_categories')
      .select(['id', 'name', 'color', 'parent_category_id', 'depth'])
      .eq('organization_id', organizationId)
      .eq('branch_id', branchId)
      .eq('is_active', true)
      .order('display_order')
      .order('name'),
  )

/** The branch's active categories in their order; an empty list while there is none or no branch. */
export function useCategories(branchId: string, enabled = true) {
  const organizationId = useOrganization().currentOrganization?.id
  const query = useQuery({
    queryKey: ['pos-categories', organizationId, branchId],
    queryFn: () => fetchCategories(organizationId!, branchId),
    enabled: enabled && Boolean(organizationId && branchId),
    staleTime: 5 * 60_000,
  })
  return { ...query, categories: query.data ?? none }
}

type Placed = Pick<Category, 'id' | 'parent_category_id'>

/** Root categories, each followed by its direct subcategories; deeper ones are not offered. */
export const offeredCategories = <Entry extends Placed>(categories: readonly Entry[]): Entry[] =>
  categories
    .filter(({ parent_category_id }) => parent_category_id === null)
    .flatMap((root) => [root, ...categories.filter(({ parent_category_id }) => parent_category_id === root.id)])

/** Each category behind the one that it stands below, with its depth in the list. */
export function categoryTree<Entry extends Placed>(categories: readonly Entry[]) {
  const known = new Set(categories.map(({ id }) => id))
  const below = groupBy(categories, ({ parent_category_id: above }) => (above && known.has(above) ? above : null))
  const from = (parent: string | null, depth: number): { category: Entry; depth: number; hasChildren: boolean }[] =>
    (below.get(parent) ?? []).flatMap((category) => [
      { category, depth, hasChildren: below.has(category.id) },
      ...from(category.id, depth + 1),
    ])
  return from(null, 0)
}
