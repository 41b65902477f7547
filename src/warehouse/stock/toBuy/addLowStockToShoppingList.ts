import { backendClient } from '@/core/client/backendClient'
import { fetchData } from '@/core/queries'

/** Puts products on a branch's shopping list, but for those that stand there by name. How many it were comes back. */
export const addLowStockToShoppingList = (
  organizationId: string,
  branchId: string,
  products: readonly { product_id: string }[],
): Promise<number> =>
  fetchData(
    backendClient.call('add_low_stock_to_shopping_list', {
      p_organization_id: organizationId,
      p_branch_id: branchId,
      p_product_ids: products.map(({ product_id }) => product_id),
    }),
  )
