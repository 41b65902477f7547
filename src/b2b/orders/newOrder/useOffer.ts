/*
 * Reads what a seller offers a buyer in two steps: the backend first names the price list group
 * for the buyer's branch, then the active rows of that group are read page by page with their
 * products. Rows whose product is missing or inactive drop out, and the rest is sorted by Polish
 * rules. Results are cached per seller, buyer and branch.
 */
import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { fetchAllPages, fetchData } from '@/core/queries'

async function fetchOffer(seller: string, buyer: string, branchId: string | null) {
  const list = await fetchData(
    backendClient.call('resolve_price_list_group', {
      p_seller_org_id: seller,
      p_buyer_org_id: buyer,
      p_buyer_branch_id: branchId,
    }),
  )
  const rows = await fetchAllPages((from, to) => {
    const offered = backendClient
      .from('partner_price_lists')
      .select(['product_id', 'unit_price', { partner_products: ['name', 'unit', 'is_active'] }])
      .eq('organization_id', seller)
      .eq('partner_org_id', buyer)
      .eq('is_active', true)
    // Without a group the rows that have none are taken, and null needs its own test because
    // equality never matches it in SQL. Ordering by id keeps rows from being skipped or repeated
    // between pages.
    return (list ? offered.eq('price_list_group_id', list) : offered.is('price_list_group_id', null))
      .order('id')
      .range(from, to)
  })
  return rows
    .flatMap(({ product_id, unit_price, partner_products: product }) =>
      product?.is_active ? [{ id: product_id, price: unit_price, name: product.name, unit: product.unit }] : [],
    )
    .toSorted((one, other) => one.name.localeCompare(other.name, 'pl'))
}

export type Offered = Awaited<ReturnType<typeof fetchOffer>>[number]

/** What a seller offers a branch of the buyer, by name. */
export const useOffer = (seller: string, buyer: string, branchId: string | null, isWanted: boolean) =>
  useQuery({
    queryKey: ['order-price-list', seller, buyer, branchId],
    queryFn: () => fetchOffer(seller, buyer, branchId),
    enabled: isWanted,
  })
