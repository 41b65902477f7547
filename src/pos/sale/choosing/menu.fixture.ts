/*
 * Builds variants, add-ons and one product for tests, filled with plain defaults, so that a test
 * passes through `more` only the fields it is about. The offer goes through the same menuOf that
 * the till uses.
 */
import { menuOf, type SaleAddon, type SaleVariant } from './menu'

export const variant = (id: string, parent: string | null, price: number | null, more: Partial<SaleVariant> = {}) =>
  ({
    id,
    pos_product_id: 'dish',
    parent_variant_id: parent,
    name: id,
    sell_price_gross: price,
    price_type: parent ? 'additive' : 'replacement',
    pricing_mode: 'fixed',
    vat_rate: null,
    pos_variant_addons: [],
    ...more,
  }) as unknown as SaleVariant

export const addon = (id: string, price: number, more: Partial<SaleAddon> = {}) =>
  ({
    id,
    name: id,
    sell_price_gross: price,
    pricing_mode: 'fixed',
    is_active: true,
    display_order: 0,
    ...more,
  }) as SaleAddon

export const dish = { id: 'dish', name: 'Danie' }
export const offerOf = (variants: SaleVariant[]) => ({ productId: dish.id, menu: menuOf(variants) })
