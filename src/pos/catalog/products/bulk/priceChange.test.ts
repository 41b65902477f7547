/*
 * Checks the preview for 100 PLN and the Polish message about changed prices.
 */
import { expect, it } from 'vitest'
import { describePriceChange, previewChange } from './priceChange'

it('shows what becomes of 100 PLN', () => {
  // 100 × (1 − 0.025) is 97.5, padded to two decimals. A fixed change may go below zero: 100 −
  // 120.
  expect(previewChange({ mode: 'percentage', value: -2.5 })).toBe('97.50')
  expect(previewChange({ mode: 'fixed', value: -120 })).toBe('-20.00')
})

// Kinds with a count of 0 are left out; with none left, only the change remains. Zero gets a plus.
it.each([
  [
    { products: 3, variants: 0, subvariants: 2 },
    { mode: 'percentage', value: 7.5 },
    '3 produkty, 2 subwarianty (+7.5%)',
  ],
  [{ products: 0, variants: 4, subvariants: 0 }, { mode: 'fixed', value: -1 }, '4 warianty (-1.00 PLN)'],
  [{ products: 0, variants: 0, subvariants: 0 }, { mode: 'fixed', value: 0 }, ' (+0.00 PLN)'],
] as const)('says what has changed: %o', (changed, change, text) =>
  expect(describePriceChange(changed, change)).toBe(`Zaktualizowano ceny: ${text}`),
)
