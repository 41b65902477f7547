/*
 * Runs changePrice through a table of cases, each with a starting price, the changed entry and the
 * whole price expected afterwards.
 */
import { expect, it } from 'vitest'
import { changePrice, type Price } from './prices'

/**
 * A rate without amounts, so that a case shows which side is derived: gross 100 at 23% gives net
 * 100 / 1.23, rounded to 81.3.
 */
const none: Price = { net: null, vat: 23, gross: null }

it.each<[string, Price, Partial<Price>, Price]>([
  ['a net price', none, { net: 100 }, { net: 100, vat: 23, gross: 123 }],
  ['a gross price', none, { gross: 100 }, { net: 81.3, vat: 23, gross: 100 }],
  ['another rate', { net: 100, vat: 23, gross: 123 }, { vat: 8 }, { net: 100, vat: 8, gross: 108 }],
  ['a rate beside a gross price alone', { ...none, gross: 108 }, { vat: 8 }, { net: 100, vat: 8, gross: 108 }],
  ['no rate', { net: 100, vat: 23, gross: 123 }, { vat: null }, { net: 100, vat: null, gross: 100 }],
  ['an exempt product', { net: 10, vat: 8, gross: 10.8 }, { vat: 'zw' }, { net: 10, vat: 'zw', gross: 10 }],
  ['no price any more', { net: 10, vat: 8, gross: 10.8 }, { net: null }, { net: null, vat: 8, gross: null }],
])('follows %s', (_, price, change, next) => {
  expect(changePrice(price, change)).toEqual(next)
})
