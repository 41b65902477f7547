/*
 * Checks with what a picked line begins and how amounts left empty are filled in.
 */
import { expect, it } from 'vitest'
import { lineOf, settled } from './pickedLine'
import type { OfferedProduct } from './useProductsForInvoice'

/**
 * Knows no price and no sales rate, so each case adds just what it is about. The purchase rate of
 * 5 differs from every expected sales rate and would show if it were taken by mistake.
 */
const product: OfferedProduct = {
  id: 'a',
  name: 'Ser',
  unit: 'kg',
  current_quantity: 4,
  sell_price_net: null,
  sell_price_gross: null,
  last_purchase_price: null,
  average_purchase_price: null,
  vat_rate: null,
  purchase_vat_rate: 5,
  inventory_categories: null,
}

it.each([
  [{}, { price: 0, vat_rate: '23' }],
  [
    { sell_price_net: 0, last_purchase_price: 12.5, vat_rate: 8 },
    { price: 12.5, vat_rate: '8' },
  ],
  [
    { sell_price_net: 20, last_purchase_price: 12.5, vat_rate: 0 },
    { price: 20, vat_rate: '0 KR' },
  ],
])('begins a line of %o with %o', (known, expected) => {
  // Only the named fields are compared. The cases show that a sell price of 0 gives way to the
  // last purchase price of 12.5, and that a missing rate becomes '23' while 0 becomes '0 KR'.
  expect(lineOf({ ...product, ...known })).toMatchObject({ quantity: 1, ...expected })
})

it('begins goods that are bought with what they cost', () => {
  // Both prices and both rates are known here, so only the purchase flag can lead to 12.5 and '5'.
  const sold = { ...product, sell_price_net: 20, last_purchase_price: 12.5, vat_rate: 8 }
  expect(lineOf(sold, true)).toMatchObject({ price: 12.5, vat_rate: '5' })
})

it('hands on one of what was left without an amount', () => {
  // An empty quantity becomes 1 and an empty price 0.
  expect(settled({ ...lineOf(product), quantity: null, price: null })).toMatchObject({ quantity: 1, price: 0 })
})
