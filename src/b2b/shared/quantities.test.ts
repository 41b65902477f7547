/*
 * Runs describePackages and countPackages over the same table of quantities, with String as the
 * number format.
 */
import { expect, it } from 'vitest'
import { countPackages, describePackages } from './quantities'

// Plain division makes 0.6 / 0.2 slightly less than 3, which would round down to 2.
it.each([
  [18, 6, '3 x 6 szt', '3'],
  [9, 6, '1 x 6 + 3 szt', '1 + 3 szt'],
  [2, 5, '2 szt', '2 szt'],
  [0, 5, '0 szt', '0'],
  [0.6, 0.2, '3 x 0.2 szt', '3'],
])('%d in packages of %d are %s', (quantity, size, described, counted) => {
  expect(describePackages(quantity, size, 'szt', String)).toBe(described)
  expect(countPackages(quantity, size, 'szt', String)).toBe(counted)
})
