/*
 * Asks the backend for the till's variants and categories and turns a variant into an invoice
 * line. Both queries keep to the organization and to rows of the given branch or of no branch. The
 * picker sends its search and categories through usePosVariants and passes each row it gets to
 * lineOfVariant.
 */
import { keepPreviousData, useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { grossToNet } from '@/core/money'
import { fetchRows } from '@/core/queries'
import type { PickedLine } from '@/warehouse'
import { toInvoiceVatCode } from '../../shared/order/invoiceCodes'

const SHOWN_AT_ONCE = 150
export const SHORTEST_SEARCH = 2

interface Place {
  organizationId: string
  branchId: string
}
interface Question extends Place {
  search: string
  /** all when empty */
  categories: readonly string[]
}

/** What the till sells, by the variants' names; a search looks in all menus. */
async function fetchPosVariantsForInvoice({ organizationId, branchId, search, categories }: Question) {
  // The signs that have a meaning in a pattern are escaped, so that a search for 50% becomes
  // %50\%% and finds the percent sign itself.
  const literal = `%${search.replace(/[%_\\]/g, '\\$&')}%`
  let variants = backendClient
    .from('pos_product_variants')
    .select(['id', 'name', 'sell_price_gross', 'sell_price_net', 'vat_rate', { pos_products: ['name', 'category_id'] }])
    .eq('organization_id', organizationId)
    .eq('is_active', true)
    .is('parent_variant_id', null)
    .or((one) => one.is('branch_id', null).eq('branch_id', branchId))
    .having('pos_products', (product) =>
      categories.length && !search
        ? product.eq('is_active', true).in('category_id', categories)
        : product.eq('is_active', true),
    )
  // A single letter does not filter by name, but as the search is no longer empty the categories
  // are left out too, so the first variants of all menus come back.
  if (search.length >= SHORTEST_SEARCH)
    variants = variants.or((one) =>
      one.ilike('name', literal).having('pos_products', (product) => product.ilike('name', literal)),
    )
  // Rows 0 to 149 in order of name; what lies behind them is reached by a narrower search or
  // category.
  return fetchRows(variants.order('name').range(0, SHOWN_AT_ONCE - 1))
}
export type PosVariant = Awaited<ReturnType<typeof fetchPosVariantsForInvoice>>[number]

export const usePosVariants = (question: Question) =>
  useQuery({
    queryKey: ['pos-variants-for-invoice', question],
    // The whole question is in the key, compared by content, so a new array with the same
    // categories does not fetch again. While another answer loads, the former rows stay in view.
    queryFn: () => fetchPosVariantsForInvoice(question),
    placeholderData: keepPreviousData,
  })

export const usePosCategories = ({ organizationId, branchId }: Place) =>
  useQuery({
    queryKey: ['pos-categories-hierarchy-for-invoice', organizationId, branchId],
    queryFn: () =>
      fetchRows(
        backendClient
          .from('pos_product_categories')
          .select(['id', 'name', 'parent_category_id'])
          .eq('organization_id', organizationId)
          .or((one) => one.is('branch_id', null).eq('branch_id', branchId))
          .order('display_order'),
      ),
  })

const nameOf = ({ name, pos_products }: PosVariant) => {
  // Pizza with the variant 32 cm gives "Pizza — 32 cm"; equal names are written once, and if one
  // is missing the other stands alone.
  const product = pos_products?.name
  return product && name && product !== name ? `${product} — ${name}` : product || name
}

/** One of a variant, as a line of the invoice. */
export function lineOfVariant(variant: PosVariant): PickedLine {
  // A price of 0 counts as missing: the net one is then taken out of the gross, and a missing
  // gross becomes null, which makes addPickedProductsAsLines count from the net price.
  const { id, sell_price_net, sell_price_gross, vat_rate } = variant
  return {
    id,
    name: nameOf(variant),
    unit: 'szt.',
    price: sell_price_net || grossToNet(sell_price_gross ?? 0, vat_rate),
    price_gross: sell_price_gross || null,
    quantity: 1,
    vat_rate: toInvoiceVatCode(vat_rate),
  }
}
