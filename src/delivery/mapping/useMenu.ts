/*
 * Reads the till's active products of a branch, and the active top-level variants of one product,
 * for matching them to delivery products. Both reads wait until their id is there.
 */
import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { fetchAllPages, fetchRows } from '@/core/queries'

/** What the branch sells. */
export const useProducts = (branchId: string) =>
  useQuery({
    queryKey: ['delivery-mapping-products', branchId],
    // The second order by id settles equal names; without it, products of the same name could be
    // repeated or skipped where one page ends and the next begins.
    queryFn: () =>
      fetchAllPages((from, to) =>
        backendClient
          .from('pos_products')
          .select(['id', 'name', 'vat_rate', 'sell_price_gross'])
          .eq('branch_id', branchId)
          .eq('is_active', true)
          .order('name')
          .order('id')
          .range(from, to),
      ),
    enabled: Boolean(branchId),
  })

export const useVariants = (productId: string | undefined) =>
  useQuery({
    queryKey: ['delivery-mapping-variants', productId],
    // `enabled` keeps this from running by itself while `productId` is undefined, which is what
    // the `!` relies on.
    queryFn: () =>
      fetchRows(
        backendClient
          .from('pos_product_variants')
          .select(['id', 'name', 'sell_price_gross', 'vat_rate', 'inventory_product_id', 'inventory_deduction_qty'])
          .eq('pos_product_id', productId!)
          .eq('is_active', true)
          .is('parent_variant_id', null)
          .order('display_order'),
      ),
    enabled: Boolean(productId),
  })
