import type { Row } from '@/core/client/tables'
import type { Category, Product, VariantRestriction } from '@/pos/catalog'

interface SupLink {
  sup_packaging_id: string
  /** pieces for one unit sold */
  quantity: number
  is_optional: boolean
  include_in_price: boolean
  pos_sup_packaging_types: { name: string; sell_price_gross: number } | null
}

interface DepositLink {
  deposit_type_id: string
  pos_deposit_types: { name: string; amount: number } | null
}

export type SaleProduct = Pick<
  Product,
  | 'id'
  | 'name'
  | 'image_url'
  | 'category_id'
  | 'is_active'
  | 'product_type'
  | 'sell_price_gross'
  | 'vat_rate'
  | 'pricing_mode'
  | 'price_per_kg'
> & {
  /** active variants to choose from */
  has_variants: boolean
  has_any_variants: boolean
  variants_total: number
  variants_active: number
  inventory_product_id: string | null
  inventory_deduction_qty: number | null
  /** offered by a delivery platform */
  in_delivery_menu: boolean
}

export interface SaleSetStep {
  id: string
  name: string
  step_number: number
  is_included_in_price: boolean
  is_required: boolean
  categories: {
    category_id: string
    /** no list: every product of the category */
    selected_product_ids: string[] | null
    variant_restrictions: Record<string, VariantRestriction> | null
    pos_product_categories: { name: string; color: string | null }
  }[]
  products: { product_id: string; extra_price: number }[]
}

export type SaleSet = Pick<
  Row<'pos_product_sets'>,
  'id' | 'name' | 'description' | 'category_id' | 'sell_price_gross' | 'vat_rate'
> & { steps: SaleSetStep[] }

export type SaleDiscount = Pick<
  Row<'pos_discounts'>,
  'id' | 'name' | 'discount_type' | 'value' | 'note_enabled' | 'note_required'
>

export type SalePaymentMethod = Pick<
  Row<'pos_payment_methods'>,
  | 'id'
  | 'code'
  | 'name'
  | 'icon'
  | 'is_cash_based'
  | 'requires_terminal'
  | 'is_delivery_platform'
  | 'delivery_platform_required'
  | 'opens_cash_drawer'
>

/** Everything a till needs to sell in a branch, in the order in which it is shown. */
export interface SaleStartData {
  categories: Pick<Category, 'id' | 'name' | 'parent_category_id' | 'color'>[]
  /** also those that are not available now */
  products: SaleProduct[]
  sets: SaleSet[]
  discounts: SaleDiscount[]
  payment_methods: SalePaymentMethod[]
  terminals: Row<'pos_terminals'>[]
  sup_product_links: (SupLink & { product_id: string })[]
  sup_variant_links: (SupLink & { variant_id: string })[]
  deposit_product_links: (DepositLink & { product_id: string })[]
  deposit_variant_links: (DepositLink & { variant_id: string })[]
}

declare module '@/core/client/schema' {
  interface Shapes {
    get_pos_sale_init: SaleStartData
  }
}
