/*
 * Runs one table of cases against splitPaymentAfter: the switch before an edit, the sale before
 * and after it, and the switch expected. The cases cover the sum and currency that turn it on, the
 * buyers and rates that turn it off, and the edits that must leave a choice made by hand alone.
 */
import { expect, it } from 'vitest'
import { type Sale, splitPaymentAfter } from './splitPayment'

const nothing: Sale = { currency: 'PLN', isPrivate: false, amount_gross: 0, amount_vat: 0 }
/**
 * Exactly the lowest sum that turns it on; with the case of 14 999.99 this pins the comparison as
 * inclusive.
 */
const large: Sale = { ...nothing, amount_gross: 15_000, amount_vat: 1111.11 }

it.each<[string, boolean, Sale, Sale, boolean]>([
  ['a large sum', false, nothing, large, true],
  ['a grosz less', false, nothing, { ...large, amount_gross: 14_999.99 }, false],
  ['in euro', false, nothing, { ...large, currency: 'EUR' }, false],
  ['changed to złoty', false, { ...large, currency: 'EUR' }, large, true],
  ['a private buyer', false, { ...nothing, isPrivate: true }, { ...large, isPrivate: true }, false],
  ['the buyer turns out to be private', true, large, { ...large, isPrivate: true }, false],
  ['and a company after all', false, { ...large, isPrivate: true }, large, true],
  ['the rate turns out to be exempt', true, large, { ...large, amount_vat: 0 }, false],
  ['turned off by hand, a name changes', false, large, large, false],
  ['the sum falls again', true, large, { ...large, amount_gross: 100 }, true],
  ['turned on by hand before there are lines', true, nothing, nothing, true],
  [
    'turned on by hand, the only price is typed anew',
    true,
    { ...large, amount_gross: 123, amount_vat: 23 },
    nothing,
    true,
  ],
])('split payment: %s', (_, isOn, before, now, after) => expect(splitPaymentAfter(isOn, before, now)).toBe(after))
