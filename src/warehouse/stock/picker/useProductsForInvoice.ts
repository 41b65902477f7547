/*
 * Searches an organisation's active stock products for a document's lines. The hook puts
 * organisation, branch and search into the query key, so each combination is cached apart, while
 * the former result stays visible until the next arrives.
 */
import { keepPreviousData, useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { useOrganization } from '@/core/organisation'
import { fetchRows } from '@/core/queries'

const SHOWN_AT_ONCE = 50
export const SHORTEST_SEARCH = 2

const load = (organizationId: string, branchId: string | undefined, search: string) => {
  let products = backendClient
    .from('inventory_products')
    .select([
      'id',
      'name',
      'unit',
      'last_purchase_price',
      'average_purchase_price',
      'sell_price_net',
      'sell_price_gross',
      'vat_rate',
      'purchase_vat_rate',
      'current_quantity',
      { inventory_categories: ['name'] },
    ])
    .eq('organization_id', organizationId)
    .eq('is_active', true)
  if (branchId) products = products.eq('branch_id', branchId)
  // Shorter searches do not filter, so one letter still gives the first products by name.
  if (search.length >= SHORTEST_SEARCH) {
    // Escapes LIKE wildcards, so that "5%" is sent as "%5\%%" and finds the sign itself.
    const literal = search.replace(/[%_\\]/g, '\\$&')
    products = products.ilike('name', `%${literal}%`)
  }
  // Both ends of range count: 0 to 49 makes 50 rows.
  return fetchRows(products.order('name').range(0, SHOWN_AT_ONCE - 1))
}

export type OfferedProduct = Awaited<ReturnType<typeof load>>[number]

/** The stock products that a document's lines are picked from. */
export function useProductsForInvoice(branchId: string | undefined, search: string) {
  const organizationId = useOrganization().currentOrganization?.id
  return useQuery({
    queryKey: ['warehouse-products-for-invoice', organizationId, branchId, search],
    queryFn: () => load(organizationId!, branchId, search),
    enabled: Boolean(organizationId),
    placeholderData: keepPreviousData,
  })
}
