/*
 * Checks the total price of a chain of chosen variants, the names it gets on the screen and on the
 * receipt, and the label of a single price.
 */
import { expect, it } from 'vitest'
import {
  buildVariantReceiptName,
  calculateVariantPrice,
  type ChosenVariant,
  formatVariantPath,
  formatVariantPriceLabel,
} from './variantPricing'

/**
 * Builds a chain from short tuples, with ids and names taken from the position (`V0`, `V1`). A
 * level without a type leaves `price_type` undefined, which counts as a surcharge below the first
 * level.
 */
const chain = (
  ...levels: [price: number | null, type?: ChosenVariant['price_type'], more?: Partial<ChosenVariant>][]
) =>
  levels.map(([sell_price_gross, price_type, more], level): ChosenVariant => ({
    id: String(level),
    name: `V${level}`,
    sell_price_gross,
    price_type,
    ...more,
  }))

// The type of the first level has no effect: 30 is the base even as `additive`, then 10 replaces
// it and 5 is added, which makes 15. A replacement of null counts as 0, so 20 becomes 0 and then
// 7.
it.each([
  ['nothing chosen', chain(), 0],
  ['a single one', chain([12.5]), 12.5],
  ['a surcharge, then a price of its own', chain([20], [3, 'additive'], [18, 'replacement']), 18],
  ['a price of its own, then a surcharge', chain([30, 'additive'], [10, 'replacement'], [5]), 15],
  ['never below nothing', chain([20], [-25, 'additive']), 0],
  ['a price that begins further down', chain([null], [5, 'additive']), 5],
  ['a price that is taken away on the way', chain([20], [null, 'replacement'], [7, 'additive']), 7],
])('adds up %s', (_, variants, total) => expect(calculateVariantPrice(variants).totalPrice).toBe(total))

it('names the choice on the screen and on the receipt', () => {
  const variants = chain(
    [20, 'replacement', { include_in_receipt: false }],
    [0, 'additive', { receipt_name: '' }],
    [0, 'additive', { receipt_name: 'cienkie' }],
  )
  expect(formatVariantPath(variants)).toBe('V0 / V1 / V2')
  // `V0` is left out by its flag, and the empty receipt name of `V1` falls back to its name.
  expect(buildVariantReceiptName(variants)).toBe('V1 / cienkie')
  expect(buildVariantReceiptName(variants.slice(0, 1))).toBe('')
})

it.each([
  [12.5, 'replacement', '12.50 PLN'],
  [0, 'replacement', '0.00 PLN'],
  [0, 'additive', 'w cenie'],
  [3, 'additive', '+3.00 PLN'],
  [-2, undefined, '-2.00 PLN'],
] as const)('labels %d as %s: %s', (amount, type, label) => expect(formatVariantPriceLabel(amount, type)).toBe(label))
