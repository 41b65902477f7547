/*
 * Checks paymentOf with a table of cases, each overriding a few fields of one base invoice and
 * naming just the results that matter to it.
 */
import { expect, it } from 'vitest'
import { paymentOf } from './paymentOf'

/**
 * Gross 100 plus deposit 10 makes the 110 that remains. A case that changes a payment must set the
 * remaining amount too, since paymentOf reads it and doesn't derive it.
 */
const invoice = {
  invoice_type: 'VAT',
  due_date: '2027-01-10',
  amount_gross: 100,
  deposit_amount: 10,
  amount_credited: 0,
  amount_paid: 0,
  amount_remaining: 110,
}

it.each([
  ['2027-01-10', {}, { state: 'unpaid', lateDays: 0 }],
  ['2027-01-13', {}, { state: 'late', lateDays: 3 }],
  ['2027-01-13', { amount_paid: 50, amount_remaining: 60 }, { state: 'late', lateDays: 3 }],
  ['2027-01-10', { amount_paid: 50, amount_remaining: 60 }, { state: 'partial' }],
  ['2027-01-13', { invoice_type: 'PRO' }, { state: 'unpaid' }],
  ['2027-01-13', { amount_paid: 120, amount_remaining: 0 }, { state: 'paid', overpaid: 10 }],
  // half of it was taken back after it had been paid
  ['2027-01-13', { amount_credited: 55, amount_paid: 110, amount_remaining: 0 }, { state: 'paid', overpaid: 55 }],
  ['2027-01-13', { amount_gross: -20, deposit_amount: 0, amount_remaining: 0 }, { state: 'nothing', overpaid: 0 }],
])('on %s, an invoice with %o is %o', (today, change, expected) => {
  expect(paymentOf({ ...invoice, ...change }, today)).toMatchObject(expected)
})
