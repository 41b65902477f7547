/*
 * Checks the sums of the waste register: weight, lost value and the quantity of each reason.
 */
import { expect, it } from 'vitest'
import { kilogramsOf, totalsOf } from './totals'

it('weighs only what is counted in kilograms, and gives every reason its share of all', () => {
  const waste = (quantity: number, unit: string, reason: string, estimated_value: number | null = null) => ({
    quantity,
    unit,
    reason,
    estimated_value,
  })
  // Weight is 3 + 5, without litres and pieces; 'expired' is 3 + 2 + 5 in any unit; missing values
  // count as 0.
  expect(
    totalsOf([
      waste(3, 'kg', 'expired', 12.5),
      waste(2, 'l', 'expired'),
      waste(3, 'pcs', 'spoiled', 7),
      waste(5, 'kg', 'expired'),
    ]),
  ).toEqual({
    kilograms: 8,
    value: 19.5,
    reasons: [
      { reason: 'expired', quantity: 10 },
      { reason: 'spoiled', quantity: 3 },
    ],
  })
})

it('weighs the same in whichever order the records come', () => {
  // Together 5450 g, right on the edge between 5.4 and 5.5, where an error in adding fractions
  // could tip the result.
  const weights = [0.75, 2.4, 0.8, 1.5].map((quantity) => ({ quantity, unit: 'kg' }))
  expect([weights, weights.toReversed()].map(kilogramsOf)).toEqual([5.5, 5.5])
})
