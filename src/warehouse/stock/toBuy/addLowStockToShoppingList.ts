import { backendClient } from '@/core/client/backendClient'
import { fetchAllPages, fetchData } from '@/core/queries'
import { shortfallOf } from '../../shared/shortfall'
import type { StockRow } from '../list/useStockList'

/** Puts products on a branch's shopping list, but for those that stand there by name. How many it were comes back. */
export async function addLowStockToShoppingList(
  organization_id: string,
  branch_id: string,
  products: readonly Pick<StockRow, 'name' | 'min_quantity' | 'current_quantity'>[],
): Promise<number> {
  const listed = await fetchAllPages((from, to) =>
    backendClient
      .from('shopping_list_items')
      .select(['id', 'name'])
      .eq('organization_id', organization_id)
      .eq('branch_id', branch_id)
      .order('id')
      .range(from, to),
  )
  const known = new Set(listed.map(({ name }) => name.toLowerCase()))
  const missing = products.filter(({ name }) => !known.has(name.toLowerCase()))
  if (missing.length === 0) return 0
  await fetchData(
    backendClient.from('shopping_list_items').insert(
      missing.map((product) => {
        const quantity = product.min_quantity === null ? null : shortfallOf(product)
        return {
          organization_id,
          branch_id,
          category_id: null,
          name: product.name,
          quantity,
          status: quantity ? ('completed' as const) : ('pending' as const),
        }
      }),
    ),
  )
  return missing.length
}
