/*
 * Reads the active product categories of one branch through a cached query, as a flat list sorted
 * by display_order. The tree is left to the caller, who can build it from parent_category_id and
 * depth.
 */
import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { fetchRows } from '@/core/queries'

/** What a branch sells, by its categories. */
export const useMenuCategories = (branchId: string) =>
  useQuery({
    queryKey: ['pos-categories-for-qr', branchId],
    // The sort knows nothing of parents, so a subcategory may come before its parent or far from
    // it. Switched-off categories are left out by the query itself. With an empty branchId the
    // query does not run, and its data stays undefined.
    queryFn: () =>
      fetchRows(
        backendClient
          .from('pos_product_categories')
          .select(['id', 'name', 'color', 'is_active', 'display_order', 'parent_category_id', 'depth'])
          .eq('branch_id', branchId)
          .eq('is_active', true)
          .order('display_order'),
      ),
    enabled: Boolean(branchId),
  })
