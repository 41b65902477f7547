import { calculateVariantPrice } from '@/pos/catalog'
import type { DealVariant } from './useDeal'

/** What the chosen variant costs without the deal, else the product; null where neither has a price of its own. */
export function regularPrice(
  product: { sell_price_gross: number | null } | undefined,
  variants: readonly DealVariant[],
  variantId: string | null,
): number | null {
  const chain: DealVariant[] = []
  for (let id = variantId; id !== null;) {
    const variant = variants.find((one) => one.id === id)
    if (!variant || chain.includes(variant)) break
    chain.unshift(variant)
    id = variant.parent_variant_id
  }
  return (chain.length ? calculateVariantPrice(chain).totalPrice : product?.sell_price_gross) || null
}

/** What the deal may cost at most: no more than the dearest variant, where any of them will do. */
export const highestPrice = (...[product, variants, variantId]: Parameters<typeof regularPrice>): number | null =>
  regularPrice(product, variants, variantId) ??
  (Math.max(0, ...variants.map(({ id }) => regularPrice(undefined, variants, id) ?? 0)) || null)
