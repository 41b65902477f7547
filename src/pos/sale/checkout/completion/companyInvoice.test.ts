/*
 * Pins the limits: a receipt still covers 450 but not 450.01, while from the changeover day on
 * anything above 0 needs an invoice.
 */
import { expect, it } from 'vitest'
import { needsInvoice } from './companyInvoice'

it.each([
  ['525-224-84-81', 450, '2026-12-31', false],
  ['525-224-84-81', 450.01, '2026-12-31', true],
  ['525-224-84-81', 12, '2027-01-01', true],
  // nothing but deposits
  ['525-224-84-81', 0, '2027-01-01', false],
  [null, 900, '2027-01-01', false],
])('a company %s that pays %d zł on %s is owed an invoice: %s', (nip, amount, day, isOwed) => {
  expect(needsInvoice(nip, amount, day)).toBe(isOwed)
})
