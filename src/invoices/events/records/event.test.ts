/*
 * Checks net, VAT and gross of an event line, with half-cent rounding, negative rates and an empty
 * quantity among the cases.
 */
import { expect, it } from 'vitest'
import { calculateEventItemAmounts } from './event'

it.each([
  [3, 12.35, 8, '37.05 2.96 40.01'],
  [10, 4.05, 5, '40.5 2.03 42.53'],
  [2, 50, -1, '100 0 100'],
  [2, 50, -2, '100 0 100'],
  [null, 50, 23, '0 0 0'],
])('counts %s × %s at %s', (quantity, price, rate, amounts) => {
  expect(Object.values(calculateEventItemAmounts(quantity, price, rate)).join(' ')).toBe(amounts)
})
