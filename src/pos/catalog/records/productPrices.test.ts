/*
 * Checks the text that `productPrice` writes, one table row per case: title, product, variants and
 * expected text.
 */
import { expect, it } from 'vitest'
import { productPrice } from './productPrices'

const product = { product_type: 'normal', pricing_mode: 'fixed', price_per_kg: null, sell_price_gross: 12 } as const
/**
 * A root variant with a fixed price; `rest` is spread last so that a case can override any of it.
 */
const variant = (id: string, sell_price_gross: number | null, rest: object = {}) => ({
  id,
  name: id,
  parent_variant_id: null,
  price_type: 'replacement' as const,
  sell_price_gross,
  pricing_mode: 'fixed' as const,
  price_per_kg: null,
  is_active: true,
  ...rest,
})

// XL is inactive, so its 70 does not widen the range. S has a choice below it and is no end price
// itself: only 30 + 4 = 34 is written.
it.each([
  ['its own', product, [], '12,00'],
  ['none', { ...product, sell_price_gross: null }, [], '—'],
  ['typed at the sale', { ...product, product_type: 'manual_price' as const }, [], 'ręcznie'],
  ['by weight', { ...product, pricing_mode: 'weight_based' as const, price_per_kg: 89 }, [], '89,00/kg'],
  [
    'of its variants on sale',
    product,
    [variant('S', 34), variant('L', 50), variant('XL', 70, { is_active: false })],
    '34,00–50,00',
  ],
  [
    'with what a lower choice adds',
    product,
    [variant('S', 30), variant('thick', 4, { parent_variant_id: 'S', price_type: 'additive' })],
    '34,00',
  ],
])('writes a price: %s', (_, of, variants, written) => expect(productPrice(of, variants)).toBe(written))
