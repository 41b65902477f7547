/*
 * Checks `changeSince` on a rise, a fall, a first purchase and one that follows free goods.
 */
import { expect, it } from 'vitest'
import { changeSince } from './changes'

/**
 * A null `unit_price` makes the comparison fall back on `price`.
 */
const bought = (unit_price: number | null, price = 0) => ({ unit_price, price, quantity: 1 })

it.each([
  ['dearer', bought(102.4), bought(100), 2.4],
  ['known by the value of its line alone', bought(null, 90), bought(100), -10],
  ['the first one', bought(100), undefined, null],
  ['after goods for nothing', bought(100), bought(0), null],
])('compares a purchase with the one before: %s', (_, purchase, before, change) => {
  // Rounding removes floating-point residue from results such as 2.4, while null passes through
  // untouched.
  const found = changeSince(purchase, before)
  expect(found && Number(found.toFixed(6))).toBe(change)
})
