/*
 * Reads the active prices and discounts between a seller and a buyer. fetchPrices does the reading
 * for both directions: usePrices asks as the seller, usePartnerPrices as the buyer. The queries
 * wait until the current organization is known, and their keys begin with the names that
 * usePriceChanges renews, so the two have to change together.
 */
import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { useOrganization } from '@/core/organisation'
import { fetchAllPages, fetchRows } from '@/core/queries'

/** The prices for a partner: those of one price list, or without one all of them. */
export interface PriceScope {
  partnerId: string
  listId: string | null
}

/**
 * The nested entry brings in columns of the product through its relation to partner_products.
 * Thanks to "as const" the names stay literal types instead of plain strings.
 */
const priceColumns = [
  'id',
  'product_id',
  'price_list_group_id',
  'base_price_net',
  'unit_price',
  'discount_percent',
  'is_custom_price',
  'package_size',
  {
    partner_products: ['name', 'unit', 'vat_rate', 'category_id', 'category_name', 'category_sort_order'],
  },
] as const

/** The newest first. */
export const fetchPrices = (sellerId: string, buyerId: string, listId: string | null = null) =>
  fetchAllPages((from, to) => {
    const offered = backendClient
      .from('partner_price_lists')
      .select(priceColumns)
      .eq('organization_id', sellerId)
      .eq('partner_org_id', buyerId)
      .eq('is_active', true)
    // The order by id settles rows created at the same moment. Without it two pages could cut such
    // rows differently, repeating one and losing another.
    return (listId ? offered.eq('price_list_group_id', listId) : offered)
      .order('created_at', 'desc')
      .order('id')
      .range(from, to)
  })

/**
 * Taken from what fetchPrices returns, so a column added to priceColumns shows up here by itself.
 */
export type PriceRow = Awaited<ReturnType<typeof fetchPrices>>[number]

export function usePrices({ partnerId, listId }: PriceScope) {
  const organizationId = useOrganization().currentOrganization?.id
  return useQuery({
    queryKey: ['partner-price-list', organizationId, partnerId, listId],
    // The ! holds because the query is not enabled without an organization.
    queryFn: () => fetchPrices(organizationId!, partnerId, listId),
    enabled: Boolean(organizationId),
  })
}

/** The discount on everything, and those on categories; of two on the same the older one counts. */
export function useDiscounts({ partnerId, listId }: PriceScope) {
  const organizationId = useOrganization().currentOrganization?.id
  return useQuery({
    queryKey: ['partner-discount-settings', organizationId, partnerId, listId],
    queryFn: async () => {
      const given = backendClient
        .from('partner_discount_settings')
        .select(['id', 'category_id', 'discount_percent', { inventory_categories: ['name', 'color'] }])
        .eq('organization_id', organizationId!)
        .eq('partner_org_id', partnerId)
        .eq('is_active', true)
      const discounts = await fetchRows(
        (listId ? given.eq('price_list_group_id', listId) : given).order('created_at').order('id'),
      )
      const seen = new Set<string | null>()
      // Set.add returns the set, which is truthy, so the first row of a category passes and later
      // ones fall out. Rows for null 5 %, category A 10 %, null 8 % leave null 5 % and A 10 %.
      const inForce = discounts.filter(({ category_id: id }) => !seen.has(id) && seen.add(id))
      return {
        overall: inForce.find(({ category_id }) => category_id === null)?.discount_percent ?? null,
        ofCategories: inForce.filter(({ category_id }) => category_id !== null),
      }
    },
    enabled: Boolean(organizationId),
  })
}

/** What a partner asks of this company. */
export function usePartnerPrices(partnerId: string) {
  const organizationId = useOrganization().currentOrganization?.id
  return useQuery({
    queryKey: ['partner-price-list-for-me', partnerId, organizationId],
    // The roles are swapped: the partner is the seller and this organization the buyer. No list is
    // given, so prices from all of the partner's lists for it come back.
    queryFn: () => fetchPrices(partnerId, organizationId!),
    enabled: Boolean(organizationId),
  })
}
