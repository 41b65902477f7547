/*
 * Checks the wording of the default invoice email for an unpaid, a partly paid, a fully paid and a
 * negative invoice, and for a pro forma. The cases lay their changes over one base invoice and
 * look for phrases in the result, so the rest of the letter can be reworded without breaking them.
 */
import { expect, test } from 'vitest'
import type { ShownInvoice } from '../useInvoice'
import { letterOf } from './letter'

/**
 * Gross 90 and deposit 10 make the 100.00 PLN that the cases expect. amount_remaining is given
 * here, not computed, so a case that changes what is paid or credited has to change it too.
 */
const letter = (change: Partial<ShownInvoice>) =>
  letterOf({
    invoice_number: 'FV/1',
    invoice_date: '2027-01-02',
    due_date: '2027-01-16',
    seller_name: 'Trzy Piece\nsp. z o.o.',
    buyer_name: 'Hotel Pod Lipami',
    currency_code: 'PLN',
    amount_gross: 90,
    deposit_amount: 10,
    amount_credited: 0,
    amount_paid: 0,
    amount_remaining: 100,
    notes: 'Płaci zawsze po terminie',
    ...change,
  } as ShownInvoice)

// A row holds the case's name, its changes, the phrases that must occur and one that must not, or
// null.
test.each<[string, Partial<ShownInvoice>, string[], string | null]>([
  [
    'nothing is paid',
    {},
    ['Kwota do zapłaty: 100.00 PLN', 'Prosimy o terminową realizację płatności do dnia 2027-01-16.'],
    null,
  ],
  [
    'a part is paid, and a correction took something off',
    { amount_paid: 40, amount_credited: 5, amount_remaining: 55 },
    [
      'Kwota: 100.00 PLN (korekty: 5.00 PLN, wpłacono: 40.00 PLN, pozostało: 55.00 PLN)',
      'pozostałej kwoty 55.00 PLN do dnia 2027-01-16.',
    ],
    'do zapłaty',
  ],
  [
    'all is paid',
    { amount_paid: 100, amount_remaining: 0 },
    ['Kwota: 100.00 PLN (opłacona)', 'Faktura została opłacona. Dziękujemy.'],
    'Termin płatności',
  ],
  [
    'a correction takes something off',
    { amount_gross: -20, deposit_amount: 0, amount_remaining: 0 },
    ['Kwota: -20.00 PLN\n', 'nie wymaga żadnej wpłaty'],
    'Prosimy',
  ],
])('the letter asks for what the invoice asks for: %s', (_, change, said, unsaid) => {
  const { text } = letter(change)
  for (const words of said) expect(text).toContain(words)
  if (unsaid) expect(text).not.toContain(unsaid)
  // These words stand in the base invoice's notes, so each case also proves that the notes stay
  // out of the letter.
  expect(text).not.toContain('po terminie')
})

test('a name of several lines leaves the subject on one', () => {
  // The exact match shows that the line break in the seller's name became one space.
  expect(letter({}).subject).toBe('Faktura VAT nr FV/1 - Trzy Piece sp. z o.o.')
})

test('a pro forma is called what it is, since nobody finds it in KSeF', () => {
  const { subject, text } = letter({ invoice_type: 'PRO' })
  expect(subject).toContain('Faktura pro forma nr FV/1')
  expect(text).toContain('przesyłamy fakturę pro forma nr FV/1')
  expect(subject + text).not.toContain('VAT')
})
