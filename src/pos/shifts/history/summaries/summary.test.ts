/*
 * Checks how discounts are grouped and payments are ordered, on orders and payments made by hand.
 */
import { expect, it } from 'vitest'
import { order } from '../history.fixture'
import { paymentRows, summariseDiscounts } from './summary'

it('adds up what was taken off, by whom and for what reason', () => {
  const orders = [
    order({ discount_amount: 3, creator_name: 'Ola' }),
    order({
      creator_name: 'Kuba',
      discount_amount: 8,
      discount_name: 'Stały gość',
      discount_type: 'percentage',
      discount_value: 10,
    }),
  ]
  // Kuba comes first for his 8 against 3, although Ola's order was given first. Her discount has
  // no name and goes under the text for changes by hand.
  expect(summariseDiscounts(orders)).toMatchObject({
    totalDiscountAmount: 11,
    discountStaffList: [
      { name: 'Kuba', amount: 8 },
      { name: 'Ola', amount: 3 },
    ],
    discountNameList: [
      { name: 'Stały gość', type: 'percentage', value: 10, count: 1, amount: 8 },
      { name: 'Ręczna modyfikacja', type: 'unknown', count: 1, amount: 3 },
    ],
  })
})

it('lists payments as the branch does, then others, and last those without a name', () => {
  const methods = ['card', 'blik', 'cash'].map((code) => ({ code }))
  const paid = { orders: 1, revenue: 10 }
  // Starts with "unknown" and "mixed" to show that the order given here does not decide; blik has
  // no payment and drops out.
  const rows = paymentRows(new Map(['unknown', 'mixed', 'cash', 'card'].map((code) => [code, paid])), methods)
  expect(rows.map(({ code }) => code)).toEqual(['card', 'cash', 'mixed', 'unknown'])
})
