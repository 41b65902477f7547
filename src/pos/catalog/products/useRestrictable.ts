/*
 * Reads what can be chosen of one product in two independent queries, each cached for a minute per
 * product: its active root variants, and the active add-ons of its active variants.
 */
import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { fetchRows } from '@/core/queries'

const fetchRootVariants = (productId: string) =>
  fetchRows(
    backendClient
      .from('pos_product_variants')
      .select(['id', 'name', 'sell_price_gross', 'is_active'])
      .eq('pos_product_id', productId)
      .eq('is_active', true)
      .is('parent_variant_id', null)
      .order('display_order')
      .order('name'),
  )

async function fetchAllAddons(productId: string) {
  // Add-ons are found by their variant, so the variant ids come first. Nothing is said of the
  // parent here, so add-ons of nested variants are found as well.
  const variants = await fetchRows(
    backendClient.from('pos_product_variants').select(['id']).eq('pos_product_id', productId).eq('is_active', true),
  )
  // Without an active variant there can be no add-on to offer, and the second request is spared.
  if (variants.length === 0) return []
  return fetchRows(
    backendClient
      .from('pos_variant_addons')
      .select(['id', 'name', 'sell_price_gross', 'variant_id'])
      .in(
        'variant_id',
        variants.map(({ id }) => id),
      )
      .eq('is_active', true)
      .order('display_order')
      .order('name'),
  )
}

const FRESH = 60_000

/** The variants and add-ons that a set may choose among. */
export const useRestrictable = (productId: string) => ({
  variants: useQuery({
    queryKey: ['pos-root-variants-config', productId],
    queryFn: () => fetchRootVariants(productId),
    staleTime: FRESH,
  }),
  addons: useQuery({
    queryKey: ['pos-all-addons-config', productId],
    queryFn: () => fetchAllAddons(productId),
    staleTime: FRESH,
  }),
})
