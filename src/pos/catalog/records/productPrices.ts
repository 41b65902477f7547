/*
 * Turns a product and its variants into one short price text. The variants are walked as a tree,
 * each path from a root to its last choice gives one price, and the lowest and highest of these
 * are written. Without variants the product's own price is used.
 */
import { translate } from '@/core/texts'
import { formatAmount } from '@/core/ui/numbers'
import type { Product, Variant } from './records'
import { calculateVariantPrice } from './variantPricing'

type Priced = Pick<Variant, 'id' | 'name' | 'parent_variant_id' | 'price_type' | 'sell_price_gross'> &
  Pick<Variant, 'pricing_mode' | 'price_per_kg' | 'is_active'>
type PricedProduct = Pick<Product, 'product_type' | 'pricing_mode' | 'price_per_kg' | 'sell_price_gross'>

/** "34,00", "34,00–50,00" or "89,00/kg": what guests pay for a product, as it stands in the row of a list. */
export function productPrice(product: PricedProduct, variants: readonly Priced[]): string {
  if (product.product_type === 'manual_price') return translate('posConfig.page.byHand')
  // Inactive variants count only when none is active, so a product that is wholly switched off
  // still shows its price.
  const offered = variants.some(({ is_active }) => is_active) ? variants.filter(({ is_active }) => is_active) : variants
  const prices = offered.length ? endPrices(offered, null, []) : [priceOf(product, product.sell_price_gross)]
  const known = prices.filter((price) => price !== null)
  if (!known.length) return '—'
  const [low, high] = [Math.min(...known.map(({ amount }) => amount)), Math.max(...known.map(({ amount }) => amount))]
  // One price by the piece among them is enough to leave the unit out.
  const unit = known.every(({ isPerKilogram }) => isPerKilogram) ? '/kg' : ''
  return `${formatAmount(low)}${high > low ? `–${formatAmount(high)}` : ''}${unit}`
}

interface Price {
  amount: number
  isPerKilogram: boolean
}

/**
 * Weight pricing ignores the gross price and takes a missing price per kilogram as 0; a missing
 * fixed price gives null and is dropped from the range.
 */
function priceOf(row: Pick<Priced, 'pricing_mode' | 'price_per_kg'>, gross: number | null): Price | null {
  if (row.pricing_mode === 'weight_based') return { amount: row.price_per_kg ?? 0, isPerKilogram: true }
  return gross === null ? null : { amount: gross, isPerKilogram: false }
}

/** Of each choice down to the last one. */
const endPrices = (variants: readonly Priced[], parent: string | null, above: readonly Priced[]): (Price | null)[] =>
  variants
    .filter(({ parent_variant_id }) => parent_variant_id === parent)
    .flatMap((variant) => {
      const chain = [...above, variant]
      const below = endPrices(variants, variant.id, chain)
      // A variant with choices below it gives no price of its own; its part comes in through the
      // chain.
      return below.length ? below : [priceOf(variant, calculateVariantPrice(chain).totalPrice)]
    })
