/*
 * Checks the headline price and the advertised price range for packages and for additions, against
 * the figures of the real catalogue.
 */
import { expect, it } from 'vitest'
import { priceRangeOf, statsOf } from './ownPrice'

it.each([
  ['haccp', '39 zł', '39', '249'],
  // an addition is bought on top of its package
  ['delivery_integration', '169 zł', '228', '418'],
  ['qr_menu', '19 zł', '19', '268'],
  ['complete', '249 zł', '249', '249'],
])('names the own price of %s first, and never one without it', (id, first, lowPrice, highPrice) => {
  expect(statsOf(id)[0]![0]).toBe(first)
  // For delivery_integration, 169 plus 59 for the cheapest package it needs gives 228, and 169
  // plus 249 for the complete one gives 418.
  expect(priceRangeOf(id)).toMatchObject({ lowPrice, highPrice })
})
