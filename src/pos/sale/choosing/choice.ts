import { createStore, useStore } from '@/core/store'
import { DEPOSIT_VARIANT } from '@/pos/fiscal'
import { addCartLine } from '../cart/lines'
import type { CartLine } from '../records/cartLine'
import type { SaleProduct, SaleSet } from '../records/startData'
import type { PendingSetVariant, SetSelections } from './set/selections'

/** What the cashier is asked before something comes onto the bill. One dialog is open at a time. */
export interface ChoosingState {
  variantProduct: SaleProduct | null
  availabilityProduct: SaleProduct | null
  manualPriceProduct: SaleProduct | null
  /** as typed, like every text here */
  manualPriceText: string
  quantityProduct: SaleProduct | null
  quantityValue: number
  weightProduct: SaleProduct | null
  weightText: string

  activeSet: SaleSet | null
  setStepIndex: number
  setSelections: SetSelections
  /** the product of a step whose variant is being chosen, and what that choice is about */
  pendingSetVariant: PendingSetVariant | null
  setStepLabel: string
}

const nothing: ChoosingState = {
  variantProduct: null,
  availabilityProduct: null,
  manualPriceProduct: null,
  manualPriceText: '',
  quantityProduct: null,
  quantityValue: 1,
  weightProduct: null,
  weightText: '',
  activeSet: null,
  setStepIndex: 0,
  setSelections: new Map(),
  pendingSetVariant: null,
  setStepLabel: '',
}

export const choosing = createStore(nothing)
export const useChoosing = <Found>(select: (state: ChoosingState) => Found): Found => useStore(choosing, select)
export const closeChoice = (): void => choosing.set(nothing)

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

/** A tap on a tile. */
export function selectProduct(product: SaleProduct): void {
  const price = product.sell_price_gross ?? 0
  const ask = (question: Partial<ChoosingState>) => choosing.set({ ...nothing, ...question })
  if (!product.is_active) return
  if (product.has_variants) ask({ variantProduct: product })
  else if (product.product_type === 'manual_price') ask({ manualPriceProduct: product })
  else if (product.product_type === 'internal_use')
    addCartLine(productLine(product, { variant_name: 'Rozchód wew.', variant_price: price }))
  else if (product.product_type === 'deposit' && price > 0)
    addCartLine(
      productLine(product, { variant_name: DEPOSIT_VARIANT, variant_price: price, exclude_from_fiscal: true }),
    )
  else if (product.pricing_mode === 'weight_based' && product.price_per_kg) ask({ weightProduct: product })
  else if (price > 0) ask({ quantityProduct: product })
  else ask({ variantProduct: product })
}

export const selectSet = (set: SaleSet): void => choosing.set({ ...nothing, activeSet: set })
