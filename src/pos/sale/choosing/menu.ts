/*
 * Loads the active variants of a branch in one go and arranges them into a map from a parent's id
 * to the variants directly below it. The rows come page by page through fetchWithCache into the
 * query, and useMenu turns them into the map that the choosing screens walk level by level. The
 * grouping keeps the order of the rows, so the sorting of the request decides the order on screen.
 */
import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { fetchAllPages } from '@/core/queries'
import type { Variant, VariantAddon } from '@/pos/catalog'
import { remember } from '../cart/remember'
import { useTill } from '../screen/TillProvider'
import { fetchWithCache } from '../startData/posOfflineCache'

/**
 * Both column lists feed the request and the types below, so a field that is not listed here is
 * neither fetched nor known to the compiler.
 */
const addonColumns = [
  'id',
  'name',
  'sell_price_gross',
  'pricing_mode',
  'price_per_kg',
  'free_quantity',
  'max_quantity',
  'is_required',
  'vat_rate',
  'inventory_product_id',
  'inventory_deduction_qty',
  'is_active',
  'display_order',
] as const

const variantColumns = [
  'id',
  'pos_product_id',
  'parent_variant_id',
  'name',
  'sell_price_gross',
  'price_type',
  'pricing_mode',
  'price_per_kg',
  'vat_rate',
  'receipt_name',
  'include_in_receipt',
  'allow_multi_select',
  'inventory_product_id',
  'inventory_deduction_qty',
] as const

export type SaleAddon = Pick<VariantAddon, (typeof addonColumns)[number]>
export type SaleVariant = Pick<Variant, (typeof variantColumns)[number]> & { pos_variant_addons: SaleAddon[] }

export const isWeighed = ({ pricing_mode }: Pick<SaleVariant, 'pricing_mode'>): boolean =>
  pricing_mode === 'weight_based'

/** The variants below a product or below another variant, by its id. */
export type Menu = ReadonlyMap<string, readonly SaleVariant[]>

/** Small pages: a cheap till reads each of them between two taps. */
const PAGE_SIZE = 250

/**
 * Rows with no branch belong to all branches and come along. Ordering by id last settles ties of
 * place and name; without it a row could show up on two pages or on none.
 */
const fetchVariants = (branchId: string): Promise<SaleVariant[]> =>
  fetchAllPages(
    (from, to) =>
      backendClient
        .from('pos_product_variants')
        .select([...variantColumns, { pos_variant_addons: addonColumns }])
        .or((variant) => variant.eq('branch_id', branchId).is('branch_id', null))
        .eq('is_active', true)
        .order('display_order')
        .order('name')
        .order('id')
        .range(from, to),
    PAGE_SIZE,
  )

export function menuOf(variants: readonly SaleVariant[]): Menu {
  const menu = new Map<string, SaleVariant[]>()
  for (const variant of variants) {
    // Products and variants share one map: a top variant goes under its product's id, a deeper one
    // under its parent variant's id.
    const above = variant.parent_variant_id ?? variant.pos_product_id
    const addons = variant.pos_variant_addons
      .filter(({ is_active }) => is_active)
      .toSorted((one, other) => one.display_order - other.display_order)
    // The row is copied because the rows given in belong to the query's cache.
    const entry = { ...variant, pos_variant_addons: addons }
    const level = menu.get(above)
    if (level) level.push(entry)
    else menu.set(above, [entry])
  }
  return menu
}

/**
 * One constant array, so that renders before the data arrives pass the same reference and not a
 * new one each time.
 */
const noVariants: SaleVariant[] = []
/** one for all who ask */
const menuFor = remember<{ variants: readonly SaleVariant[] }, Menu>(['variants'], ({ variants }) => menuOf(variants))

export const variantsKey = (branchId: string) => ['pos-variants-for-sale', branchId] as const

/** All variants of the branch at once: a tap on a product never waits, and the till sells without a network. */
export function useMenu() {
  const { branchId, startData } = useTill()
  const query = useQuery({
    queryKey: variantsKey(branchId),
    // With networkMode 'always' this runs without a network too; by default the query would pause
    // and fetchWithCache would not be called.
    queryFn: () => fetchWithCache(`pos-variants-for-sale:${branchId}`, () => fetchVariants(branchId)),
    enabled: startData.products.length > 0,
    staleTime: 5 * 60_000,
    networkMode: 'always',
  })
  return { menu: menuFor({ variants: query.data ?? noVariants }), isLoading: query.isLoading }
}
