/*
 * Reads a branch's products for the configuration list and changes them: order, deletion, copies
 * and prices. The query and the reordering build the same key from organisation and branch, so the
 * reordering can rewrite the cached list at once. Changes go through backend functions; afterwards
 * the bare list key is refreshed, which matches by prefix the lists of other branches too,
 * together with what the till sells.
 */
import { useMutation, useQuery, useQueryClient } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { useOrganization } from '@/core/organisation'
import { failureText, fetchAllPages, fetchData } from '@/core/queries'
import { translate } from '@/core/texts'
import { notify } from '@/core/ui'
import { tellFailure, useCatalogueRefresh } from '../records/changes'
import { productPrice } from '../records/productPrices'
import type { Product } from '../records/records'
import { type PriceChange, describePriceChange } from './bulk/priceChange'

export type ListedProduct = Product & {
  variants_count: number
  /** as the list shows it */
  price: string
}

/**
 * One shared array, so `products` stays the same object between renders while there is no data.
 */
const none: ListedProduct[] = []
const listKey = ['pos-products-config']

async function fetchProducts(organizationId: string, branchId: string): Promise<ListedProduct[]> {
  // The order ends with the id because the list is read in pages: products with equal number and
  // name could otherwise change places between two requests and be doubled or lost.
  const products = await fetchAllPages((from, to) =>
    backendClient
      .from('pos_products')
      .select([
        '*',
        {
          'variants:pos_product_variants': [
            'id',
            'name',
            'parent_variant_id',
            'price_type',
            'sell_price_gross',
            'pricing_mode',
            'price_per_kg',
            'is_active',
          ],
        },
      ])
      .eq('organization_id', organizationId)
      .eq('branch_id', branchId)
      .order('display_order')
      .order('name')
      .order('id')
      .range(from, to),
  )
  // The variants serve the count and the price and are then left out of the row. The count
  // includes inactive and nested ones.
  return products.map(({ variants, ...product }) => ({
    ...product,
    variants_count: variants.length,
    price: productPrice(product, variants),
  }))
}

/** The branch's products in the order of the till. */
export function useProducts(branchId: string) {
  const organizationId = useOrganization().currentOrganization?.id
  const query = useQuery({
    queryKey: [...listKey, organizationId, branchId],
    // `enabled` holds the query back while either id is missing, which is why the organisation is
    // asserted here.
    queryFn: () => fetchProducts(organizationId!, branchId),
    enabled: Boolean(organizationId && branchId),
    staleTime: 60_000,
  })
  return { ...query, products: query.data ?? none }
}

/**
 * Follows the backend's order, number first and then name, so the list hardly moves when it is
 * read again.
 */
const byPlace = (one: ListedProduct, other: ListedProduct) =>
  one.display_order - other.display_order || one.name.localeCompare(other.name, 'pl')

/** Numbers the shown products anew; the rest of the branch keeps its numbers. */
export function useReorderProducts(branchId: string) {
  const organizationId = useOrganization().currentOrganization?.id
  const queryClient = useQueryClient()
  const refresh = useCatalogueRefresh()
  const queryKey = [...listKey, organizationId, branchId]
  return useMutation({
    // the list stands in its new order while it is saved
    onMutate: (ids: string[]) => {
      // Returned below and handed to `onError` as its third argument, which puts this list back
      // when saving fails.
      const before = queryClient.getQueryData<ListedProduct[]>(queryKey)
      const places = new Map(ids.map((id, place) => [id, place]))
      // Copies each product, so the sorting in place leaves `before` untouched. With ids b, a the
      // product b gets 0 and a gets 1, while a product that is not among the ids keeps its number.
      const placed = before?.map((product) => ({
        ...product,
        display_order: places.get(product.id) ?? product.display_order,
      }))
      queryClient.setQueryData(queryKey, placed?.sort(byPlace))
      return before
    },
    mutationFn: (ids) =>
      fetchData(
        backendClient.call('reorder_pos_products', {
          p_products: ids.map((id, display_order) => ({ id, display_order })),
          p_organization_id: organizationId!,
        }),
      ),
    onSuccess: () => notify.success(translate('posConfig.products.ordered')),
    onError: (error, _, before) => {
      queryClient.setQueryData(queryKey, before)
      notify.error(translate('posConfig.page.orderFailed', { error: failureText(error) }))
    },
    // Runs after success and failure alike, so what the backend holds replaces the list that was
    // set here in advance.
    onSettled: () => refresh(listKey),
  })
}

/** Deletes products with their variants and add-ons and gives their number. */
export function useDeleteProducts() {
  const refresh = useCatalogueRefresh()
  return useMutation({
    mutationFn: async (ids: string[]) =>
      (await fetchData(backendClient.call('bulk_delete_pos_products', { p_product_ids: ids }))) || ids.length,
    // The promise is returned, so the deletion counts as pending until the lists on the screen are
    // read again.
    onSuccess: () => refresh(listKey),
    onError: (error) => tellFailure(error),
  })
}

/** Copies a product with all that belongs to it and gives the copy's id. */
export function useDuplicateProduct(branchId: string) {
  const organizationId = useOrganization().currentOrganization?.id
  const refresh = useCatalogueRefresh()
  return useMutation({
    mutationFn: async ({ id, name }: Pick<Product, 'id' | 'name'>) => {
      // Without an organisation or a branch nothing is sent; the null tells `onSuccess` to give no
      // notice and refresh nothing.
      if (!organizationId || !branchId) return null
      return fetchData(
        backendClient.call('copy_pos_product_with_variants', {
          p_source_product_id: id,
          p_organization_id: organizationId,
          p_branch_id: branchId,
          p_new_name: `${name} (kopia)`,
        }),
      )
    },
    onSuccess: async (copy) => {
      if (!copy) return
      notify.success(translate('posConfig.products.duplicated'))
      await refresh(listKey)
    },
    onError: (error) => notify.error(translate('posConfig.products.notDuplicated', { error: failureText(error) })),
  })
}

/**
 * The new prices are worked out in the backend; only the ids, the mode and the value are sent, and
 * the counts that come back make the notice.
 */
export function useChangePrices() {
  const refresh = useCatalogueRefresh()
  return useMutation({
    mutationFn: ({ ids, change }: { ids: string[]; change: PriceChange }) =>
      fetchData(
        backendClient
          .call('change_pos_prices', { p_product_ids: ids, p_mode: change.mode, p_change: change.value })
          .single(),
      ),
    onSuccess: async (changed, { change }) => {
      notify.success(describePriceChange(changed, change))
      // Variants get new prices as well, so more than the product list has to be read again.
      await refresh(listKey, ['pos-hierarchy-product'], ['pos-hierarchy-variants'])
    },
    onError: (error) => tellFailure(error),
  })
}
