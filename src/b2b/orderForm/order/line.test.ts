/*
 * Pins down the arithmetic of order lines: counting in packages, the least quantity that can be
 * ordered, and the rounding of sums.
 */
import { expect, it } from 'vitest'
import { filledUp, inPackages, withPackages } from '../../shared/quantities'
import { isWhole, lessOnePackage, orderable, totalsOf } from './line'

// Ten units in packages of 6 are 1 package and 4 loose; three packages then make 3 × 6 + 4 = 22,
// while one less drops the loose ones too. The row with 0.6 and 0.2 matters because plain division
// gives 2.9999999999999996.
it.each([
  // quantity, size, packages, rest, filled up, one less, with three
  [10, 6, 1, 4, 12, 0, 22],
  [16, 6, 2, 4, 18, 6, 22],
  [0.6, 0.2, 3, 0, 0.6, 0.4, 0.6],
  [6.001, 6, 1, 0.001, 12, 0, 18.001],
  [4, 6, 0, 4, 6, 0, 22],
])('counts %f in packages of %f', (quantity, size, packages, rest, full, less, three) => {
  expect(inPackages(quantity, size)).toEqual({ packages, rest })
  expect(isWhole({ quantity, packageSize: size })).toBe(rest === 0)
  expect([filledUp(quantity, size), lessOnePackage(quantity, size), withPackages(quantity, size, 3)]).toEqual([
    full,
    less,
    three,
  ])
})

// An empty field becomes the least quantity of its unit, and the unit may be written in capitals.
it.each([
  [2.4, 'szt', 2],
  [2.5, 'szt', 3],
  [null, 'szt', 1],
  [null, 'KG', 0.001],
  [1.2345, 'l', 1.235],
])('stores %s %s as %f', (typed, unit, stored) => {
  expect(orderable(typed, unit)).toBe(stored)
})

// Net is 0.333 × 1.01 = 0.33633, so 0.34, and VAT 0.08. Gross has to be the sum of these two;
// worked out from the unrounded net it would be 0.41.
it('sums an order to what its net value and its VAT come to', () => {
  const line = { productId: 'cheese', productName: 'Ser', unit: 'kg', quantity: 0.333, unitPrice: 1.01, vatRate: 23 }
  expect(totalsOf([line])).toEqual({ net: 0.34, vat: 0.08, gross: 0.42 })
})
