/*
 * Checks the message that `newsOf` makes for the customer display from the state of the sale, with
 * `shown` cutting the items down to their names for short expectations.
 */
import { expect, test } from 'vitest'
import { emptySale, type SaleLine, type SaleState } from '../cart/state'
import { newsOf } from './useCustomerDisplay'

const line = (product_name: string, total_price: number, more: Partial<SaleLine> = {}) =>
  ({
    product_name,
    variant_name: null,
    variant_price: total_price,
    quantity: 1,
    total_price,
    addons: [],
    ...more,
  }) as SaleLine
const shown = (sale: Partial<SaleState>) => {
  const news = newsOf({ ...emptySale, ...sale })
  return 'items' in news ? { ...news, items: news.items.map(({ product_name }) => product_name) } : news
}

test('the guest sees what is left to pay, and its total with deposits', () => {
  const cart = [line('Diavola', 43, { isPaid: true }), line('Cola', 9, { deposit_total: 0.5 })]
  expect(shown({ cart: [] })).toEqual({ type: 'idle' })
  expect(shown({ cart })).toEqual({ type: 'cart_update', items: ['Cola'], total: 9.5 })
  // A bill that is paid in full is not idle: it still sends an update, with no items and a total
  // of 0.
  expect(shown({ cart: cart.slice(0, 1) })).toEqual({ type: 'cart_update', items: [], total: 0 })
  const half = { name: 'Połowa', discount_type: 'percentage', value: 50 } as SaleState['selectedDiscount']
  // The deposit is not discounted: half of 9 is 4.5, and 9 − 4.5 + 0.5 leaves 5 to pay.
  expect(shown({ cart, selectedDiscount: half })).toMatchObject({
    total: 5,
    discount_name: 'Połowa',
    discount_amount: 4.5,
  })
  expect(shown({ cart, selectedDiscount: { ...half!, value: 0 } })).not.toHaveProperty('discount_amount')
})
