/*
 * Loads the active products that can be put on a delivery, range by range through fetchAllPages,
 * and caches them by organization and branch. The type of a product is taken from the query
 * itself, so a column dropped from the select also disappears from ReceivableProduct, and code
 * such as withProduct, which needs `last_purchase_price`, stops compiling.
 */
import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { useOrganization } from '@/core/organisation'
import { fetchAllPages } from '@/core/queries'

const fetchProducts = (organizationId: string, branchId: string | null) =>
  fetchAllPages((from, to) => {
    // Ranges fit together only if the order is the same each time. Names can repeat, so the id
    // settles ties; otherwise a product could be skipped or come twice at the edge of two ranges.
    const products = backendClient
      .from('inventory_products')
      .select(['id', 'name', 'unit', 'current_quantity', 'branch_id', 'default_contractor_id', 'last_purchase_price'])
      .eq('organization_id', organizationId)
      .is('is_active', true)
      .order('name')
      .order('id')
      .range(from, to)
    return branchId ? products.eq('branch_id', branchId) : products
  }, 5000)

export type ReceivableProduct = Awaited<ReturnType<typeof fetchProducts>>[number]

/** All products of a branch, so that a search among them needs no network; without a branch, those of all. */
export function useReceivableProducts(branchId: string | null) {
  const organizationId = useOrganization().currentOrganization?.id
  return useQuery({
    queryKey: ['inventory-products-for-bulk', organizationId, branchId],
    queryFn: () => fetchProducts(organizationId!, branchId),
    enabled: Boolean(organizationId),
  })
}
