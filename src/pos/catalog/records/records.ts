import type { Row } from '@/core/client/tables'

export type Category = Row<'pos_product_categories'>
export type Product = Row<'pos_products'>
export type Variant = Row<'pos_product_variants'>
export type VariantAddon = Row<'pos_variant_addons'>

export type ProductType = Product['product_type']
/** Per cents, -1 for exempt, -2 for not subject. */
export type VatRate = Product['vat_rate']
export type PriceType = Variant['price_type']

/** What stock, packaging fees and deposits can hang on. */
export type LinkTarget = 'product' | 'variant' | 'addon'

/** What a set allows of one product; a missing list allows everything. */
export interface VariantRestriction {
  variant_ids?: string[]
  addon_ids?: string[]
}
