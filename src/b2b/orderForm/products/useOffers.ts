/*
 * Finds the price list that serves a branch and then reads its active products as offers. The
 * second query waits for the first, since its key and its filter need the list's id. While the
 * offers are wanted, either query repeats itself as long as it succeeds with nothing, so a list
 * made in the meantime appears without a reload. atPresentPrice then brings an existing order line
 * up to date with such an offer.
 */
import { useQuery } from '@tanstack/react-query'
import { useMemo } from 'react'
import { backendClient } from '@/core/client/backendClient'
import { fetchAllPages, fetchData } from '@/core/queries'
import type { OrderFormLine } from '../order/line'

/** A product that the supplier offers to the branch, at the price of its list. */
export interface Offer {
  productId: string
  name: string
  unit: string
  unitPrice: number
  vatRate: number
  discountPercent: number
  packageSize?: number
  categoryId?: string
  categoryName?: string
}

async function readOffers(supplierId: string, organizationId: string, priceList: string): Promise<Offer[]> {
  // The fixed order by id keeps the pages from overlapping or skipping rows, as each is a separate
  // request for a range.
  const rows = await fetchAllPages(
    (from, to) =>
      backendClient
        .from('partner_price_lists')
        .select([
          'product_id',
          'unit_price',
          'discount_percent',
          'package_size',
          { partner_products: ['name', 'unit', 'vat_rate', 'category_id', 'category_name', 'is_active'] },
        ])
        .eq('organization_id', supplierId)
        .eq('partner_org_id', organizationId)
        .eq('price_list_group_id', priceList)
        .is('is_active', true)
        .order('id')
        .range(from, to),
    5000,
  )
  // An empty array makes flatMap drop the row, which happens when the product is missing or no
  // longer active even though its price entry is.
  return rows.flatMap(({ partner_products: product, ...row }) =>
    product?.is_active
      ? {
          productId: row.product_id,
          name: product.name,
          unit: product.unit || 'szt',
          unitPrice: row.unit_price ?? 0,
          vatRate: product.vat_rate ?? 23,
          discountPercent: row.discount_percent,
          packageSize: row.package_size ?? undefined,
          categoryId: product.category_id ?? undefined,
          categoryName: product.category_name ?? undefined,
        }
      : [],
  )
}

/** A buyer who finds nothing asks his supplier for a price list, and stays on the page while it is made. */
const NEXT_LOOK_MS = 10_000

/** What the supplier offers to a branch. `hasList` is false once it is known that no price list serves it. */
export function useOffers(
  supplierId: string | null,
  organizationId: string,
  branchId: string | null,
  isWanted: boolean,
) {
  const list = useQuery({
    queryKey: ['resolve-plg', supplierId, organizationId, branchId],
    queryFn: () =>
      fetchData(
        backendClient.call('resolve_price_list_group', {
          p_seller_org_id: supplierId,
          p_buyer_org_id: organizationId,
          p_buyer_branch_id: branchId,
        }),
      ),
    enabled: Boolean(supplierId && branchId),
    // Only a successful answer without a list is asked again; a failure does not start this
    // interval.
    refetchInterval: ({ state }) => (isWanted && state.status === 'success' && !state.data ? NEXT_LOOK_MS : false),
  })
  const offers = useQuery({
    queryKey: ['partner-pricelist-for-buyer', supplierId, organizationId, list.data],
    // The assertions hold because enabled requires both a supplier and a list.
    queryFn: () => readOffers(supplierId!, organizationId, list.data!),
    enabled: isWanted && Boolean(supplierId && list.data),
    refetchInterval: ({ state }) => (isWanted && state.data?.length === 0 ? NEXT_LOOK_MS : false),
  })
  const byProduct = useMemo(
    () => offers.data && new Map(offers.data.map((offer) => [offer.productId, offer])),
    [offers.data],
  )
  // While the list is loading, has failed or is not asked for, this stays true, so nobody is told
  // too early that there is none.
  return { list, offers, byProduct, hasList: !(list.isSuccess && !list.data) }
}
export type Offers = ReturnType<typeof useOffers>

/** The line as the supplier offers it today. */
export function atPresentPrice(line: OrderFormLine, offer: Offer | undefined): OrderFormLine {
  if (!offer) return line
  // The discount is taken out because a line has no place for it. The rest overwrites the line,
  // including a package size that is now undefined; the quantity and the buyer's note stay.
  const { name: productName, discountPercent: _, ...present } = offer
  return { ...line, ...present, productName }
}
