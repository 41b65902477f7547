/*
 * Tries one typed text after another on a single sold order, covering its number, receipt,
 * payment, sum, platform, buyer and dish.
 */
import { expect, it } from 'vitest'
import { item, order } from '../history.fixture'
import { matchesSearch } from './search'

const sold = order({
  order_number: 407,
  receipt_number: 'P/88',
  payment_method: 'blik',
  total_amount: 12.5,
  source: 'uber_eats',
  contractor_name: 'Hotel Lipa',
  items: [item({ product_name: 'Margherita' })],
})

// "12,50" becomes "12.50", which the sum's own text, "12.5", does not contain.
it.each([
  ['40', true],
  ['p/8', true],
  ['BLIK', true],
  ['12,5', true],
  ['12.5', true],
  ['12,50', false],
  ['uber', true],
  ['lipa', true],
  ['marg', true],
  // typed as it is: a blank behind a word belongs to it
  ['marg ', false],
  ['', true],
])('"%s"', (text, isFound) => expect(matchesSearch(sold, text)).toBe(isFound))
