import { createStore, useStore } from '@/core/store'
import { addCartLine, addOneOf } from '../cart/lines'
import type { CartLine } from '../records/cartLine'
import type { SaleProduct, SaleSet } from '../records/startData'

/** What the cashier is asked before something comes onto the bill. */
export type Choice =
  | { of: 'variant' | 'price' | 'weight' | 'availability'; product: SaleProduct }
  | { of: 'set'; set: SaleSet }

export const choice = createStore<{ open: Choice | null }>({ open: null })
export const useChoice = (): Choice | null => useStore(choice, (state) => state.open)
export const closeChoice = (): void => choice.set({ open: null })

type Sold = Pick<CartLine, 'variant_name' | 'variant_price'> & Partial<CartLine>

/** A line of a product that is sold as it is, without variants and add-ons. */
export const productLine = (product: SaleProduct, sold: Sold): CartLine => ({
  product_id: product.id,
  product_name: product.name,
  variant_id: null,
  quantity: 1,
  total_price: sold.variant_price,
  vat_rate: product.vat_rate ?? 23,
  inventory_product_id: product.inventory_product_id || null,
  inventory_deduction_qty: product.inventory_deduction_qty || null,
  addons: [],
  ...sold,
})

/** A tap on a tile: what can be sold as it is stands on the bill at once, for all else the cashier is asked. */
export function selectProduct(product: SaleProduct): void {
  const price = product.sell_price_gross ?? 0
  const ask = (of: 'variant' | 'price' | 'weight') => choice.set({ open: { of, product } })
  if (!product.is_active) return
  if (product.has_variants) ask('variant')
  else if (product.product_type === 'manual_price') ask('price')
  else if (product.product_type === 'internal_use')
    addCartLine(productLine(product, { variant_name: 'Rozchód wew.', variant_price: price }))
  else if (product.product_type === 'deposit' && price > 0)
    addCartLine(productLine(product, { variant_name: 'Kaucja', variant_price: price, exclude_from_fiscal: true }))
  else if (product.pricing_mode === 'weight_based' && product.price_per_kg) ask('weight')
  else if (price > 0) addOneOf(productLine(product, { variant_name: 'Standard', variant_price: price }))
  else ask('variant')
}

export const selectSet = (set: SaleSet): void => choice.set({ open: { of: 'set', set } })
