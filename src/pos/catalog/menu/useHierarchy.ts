/*
 * Reads a product's tree and offers the one way in which it is changed. useHierarchy runs three
 * queries: product and variants by the product's id, and the add-ons by the ids of the variants,
 * so these have to wait for the variants. useHierarchyChange gives a function that sends a write,
 * tells the outcome and refreshes the keys these queries use, along with two others. The row types
 * are taken from the queries themselves.
 */
import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import type { Answer } from '@/core/client/connection'
import { fetchData, fetchRows } from '@/core/queries'
import { notify } from '@/core/ui'
import { tellFailure, useCatalogueRefresh } from '../records/changes'

/**
 * One shared array for every empty case, so that a render without data does not hand out a new
 * array each time.
 */
const none: never[] = []

const fetchProduct = (productId: string) =>
  fetchData(
    backendClient
      .from('pos_products')
      .select([
        'id',
        'name',
        'description',
        'category_id',
        'category',
        'is_active',
        'sell_price_net',
        'vat_rate',
        'sell_price_gross',
        'pricing_mode',
        'price_per_kg',
        'product_type',
      ])
      .eq('id', productId)
      .single(),
  )
/**
 * The type follows the selected columns: one that is added to or taken from the select above
 * changes the type of the panels' props as well.
 */
export type HierarchyProduct = Awaited<ReturnType<typeof fetchProduct>>

const fetchVariants = (productId: string) =>
  fetchRows(
    backendClient
      .from('pos_product_variants')
      .select([
        'id',
        'pos_product_id',
        'name',
        'sell_price_net',
        'vat_rate',
        'sell_price_gross',
        'is_active',
        'display_order',
        'parent_variant_id',
        'price_type',
        'receipt_name',
        'include_in_receipt',
        'pricing_mode',
        'price_per_kg',
        'allow_multi_select',
      ])
      .eq('pos_product_id', productId)
      .order('display_order')
      .order('name'),
  )
export type HierarchyVariant = Awaited<ReturnType<typeof fetchVariants>>[number]

const fetchAddons = (variantIds: string[]) =>
  fetchRows(
    backendClient
      .from('pos_variant_addons')
      .select([
        'id',
        'variant_id',
        'name',
        'sell_price_net',
        'vat_rate',
        'sell_price_gross',
        'is_required',
        'max_quantity',
        'free_quantity',
        'is_active',
        'pricing_mode',
        'price_per_kg',
        'display_order',
      ])
      .in('variant_id', variantIds)
      .order('display_order')
      .order('name'),
  )
export type HierarchyAddon = Awaited<ReturnType<typeof fetchAddons>>[number]

export interface Hierarchy {
  product: HierarchyProduct
  variants: readonly HierarchyVariant[]
  addons: readonly HierarchyAddon[]
  branchId: string
}

/** What is edited: the product itself, one of its variants or one of their add-ons. */
export type Selection = { kind: 'product' } | { kind: 'variant' | 'addon'; id: string }

/** A product with its variants and their add-ons. */
export function useHierarchy(productId: string) {
  const product = useQuery({
    queryKey: ['pos-hierarchy-product', productId],
    queryFn: () => fetchProduct(productId),
  })
  const variants = useQuery({
    queryKey: ['pos-hierarchy-variants', productId],
    queryFn: () => fetchVariants(productId),
  })
  // Until the variants are read there are no ids, and the add-ons are not asked for.
  const variantIds = variants.data?.map(({ id }) => id) ?? none
  // The ids are part of the key, so adding or deleting a variant leads to a new query: with
  // variants a and b the last part is "a,b", with a third it is "a,b,c".
  const addons = useQuery({
    queryKey: ['pos-hierarchy-addons', productId, variantIds.join(',')],
    queryFn: () => fetchAddons(variantIds),
    enabled: variantIds.length > 0,
    // a new variant has no add-ons yet; those of the others stay in sight
    placeholderData: (known) => known,
  })
  // Product and variants are given as whole queries, so the caller can tell loading from failure;
  // the add-ons come as a plain list, empty while nothing is known.
  return { product, variants, addons: addons.data ?? none }
}

/** Writes one change of a product's tree and reads again what shows it; gives what came back, or null for a failure. */
export function useHierarchyChange(productId: string) {
  const refresh = useCatalogueRefresh()
  const refreshHierarchy = () =>
    refresh(
      ['pos-hierarchy-product', productId],
      ['pos-hierarchy-variants', productId],
      ['pos-hierarchy-addons', productId],
      ['pos-product-variant-count', productId],
      ['pos-products-config'],
    )
  return async <Result>(
    query: PromiseLike<Answer<Result>>,
    { done, failed }: { done?: string; failed?: string } = {},
  ): Promise<{ data: Result } | null> => {
    // The refresh is awaited before the result is given back, so whoever chooses a new node does
    // so after the refresh and not before it.
    try {
      const data = await fetchData(query)
      if (done) notify.success(done)
      await refreshHierarchy()
      // The data is wrapped, so that a write that answers with null can still be told from a
      // failure.
      return { data }
    } catch (error) {
      // A text given for the failure takes the place of the general message.
      if (failed) notify.error(failed)
      else tellFailure(error)
      return null
    }
  }
}
