/*
 * Gathers what a receipt needs to tie the seller's products to the buyer's: the buyer's stock
 * products, the mappings already kept, and a suggestion per line worked out from both. The two
 * queries load independently, and isKnown tells when the products are there and the mappings have
 * stopped loading. Creating missing products is offered only to who may do so in the inventory,
 * and only if the order names a delivery branch.
 */
import { useQuery, useQueryClient } from '@tanstack/react-query'
import { useMemo } from 'react'
import { backendClient } from '@/core/client/backendClient'
import { useModulePermissions } from '@/core/permissions'
import { failureText, fetchAllPages } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import { notify } from '@/core/ui'
import { addStockProduct, fetchStockProducts } from '@/warehouse'
import type { TradeLine, TradeOrder } from '../records/useTradeOrder'
import { sourceOf, suggestFor } from './receipt'

type Order = Pick<TradeOrder, 'seller_org_id' | 'buyer_org_id' | 'delivery_branch_id' | 'lines'>

const fetchMappings = ({ seller_org_id, buyer_org_id, delivery_branch_id }: Order) =>
  fetchAllPages((from, to) => {
    const known = backendClient
      .from('product_mappings')
      .select(['source_product_id', 'target_product_id'])
      .eq('source_org_id', seller_org_id)
      .eq('target_org_id', buyer_org_id)
    // Without a delivery branch the mappings of all branches are read; if several name the same
    // source product, the last one read wins in the map built from them.
    return (delivery_branch_id ? known.eq('target_branch_id', delivery_branch_id) : known).order('id').range(from, to)
  })

/** The buyer's products where the goods arrive, and which of them each of the seller's is. */
export function useBuyerProducts(order: Order) {
  const { t } = useLanguage()
  const { canCreate } = useModulePermissions('inventory')
  const cache = useQueryClient()
  const { seller_org_id: seller, buyer_org_id: buyer, delivery_branch_id: branch, lines } = order
  const { data: products, error } = useQuery({
    queryKey: ['buyer-products', buyer, branch],
    queryFn: () => fetchStockProducts(buyer, branch ?? undefined),
  })
  const { data: mappings, isLoading } = useQuery({
    queryKey: ['product-mappings', seller, buyer, branch],
    queryFn: () => fetchMappings(order),
  })
  // Stays empty until both queries are through, so that a guess by name does not appear before a
  // kept mapping could overrule it. If the mappings fail to load, the names alone decide.
  const suggestions = useMemo(() => {
    const known = new Map(mappings?.map((pair) => [pair.source_product_id, pair.target_product_id]))
    return new Map(
      products && !isLoading ? lines.map((line) => [sourceOf(line), suggestFor(line, products, known)] as const) : [],
    )
  }, [products, isLoading, mappings, lines])

  return useMemo(() => {
    /** Makes stock products of these lines and says which is which; those before a failure are there. */
    const add = async (wanted: readonly TradeLine[]): Promise<Record<string, string>> => {
      // Filled one line at a time. The ??= below skips a source that already has an id, so two
      // lines of the same seller's product create one stock product.
      const made: Record<string, string> = {}
      try {
        for (const line of wanted)
          made[sourceOf(line)] ??= (
            await addStockProduct(buyer, branch!, line.product_name, line.unit, line.vat_rate)
          ).id
      } catch (failure) {
        notify.error(`${t('common.error')}: ${failureText(failure)}`)
      }
      // Runs after a failure too, because products made before it are already in stock. It is
      // awaited so that the list can be renewed before the new ids are chosen from it.
      await cache.invalidateQueries({ queryKey: ['buyer-products', buyer, branch] })
      return made
    }
    return {
      products,
      suggestions,
      error,
      isKnown: Boolean(products) && !isLoading,
      add: canCreate && branch ? add : undefined,
    }
  }, [products, suggestions, error, isLoading, canCreate, buyer, branch, cache, t])
}

export type BuyerProducts = ReturnType<typeof useBuyerProducts>
