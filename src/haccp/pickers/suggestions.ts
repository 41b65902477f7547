/*
 * Loads the active products of the current organisation page by page and sorts them by name in
 * Polish order. Nothing is fetched until a caller passes `asked` as true and the organisation is
 * known.
 */
import { useQuery } from '@tanstack/react-query'
import type { ComponentProps } from 'react'
import { backendClient } from '@/core/client/backendClient'
import { useOrganization } from '@/core/organisation'
import { fetchAllPages } from '@/core/queries'
import type { SuggestInput } from '@/core/ui'

/** A field for any text, whose suggestions come from here. */
export type SuggestedText = Omit<
  ComponentProps<typeof SuggestInput>,
  'suggestions' | 'onPick' | 'onOpen' | 'label' | 'nothingFits'
>

/** "Łosoś" comes before "Mąka", not after all others. */
const byName = new Intl.Collator('pl')

const loadProducts = async (organizationId: string) => {
  // Pages are cut by id, which gives them a fixed order; the names can be sorted only once all
  // pages are in.
  const products = await fetchAllPages((from, to) =>
    backendClient
      .from('inventory_products')
      .select(['id', 'name', 'unit'])
      .eq('organization_id', organizationId)
      .eq('is_active', true)
      .order('id')
      .range(from, to),
  )
  return products.toSorted((one, other) => byName.compare(one.name, other.name))
}
/**
 * Follows the columns selected above, so a column added there appears here too.
 */
export type StockProduct = Awaited<ReturnType<typeof loadProducts>>[number]

/** The organisation's products in stock, once they are asked for. */
export function useStockProducts(asked: boolean): { products: StockProduct[]; loading: boolean } {
  const organizationId = useOrganization().currentOrganization?.id
  // While the query is disabled, `isLoading` is false and the list is empty.
  const { data: products = [], isLoading: loading } = useQuery({
    queryKey: ['haccp-stock-products', organizationId],
    queryFn: () => loadProducts(organizationId!),
    enabled: Boolean(asked && organizationId),
    staleTime: 60_000,
  })
  return { products, loading }
}
