/*
 * Checks the suggested letter twice, once for an invoice with all its details and once for one
 * without contractor, buyer name or KSeF hand-over.
 */
import { expect, test } from 'vitest'
import type { InvoiceDocument } from '@/invoices'
import { invoiceLetter } from './invoiceLetter'

/**
 * The seller name holds a line break on purpose: the subject must come out on a single line, with
 * a space in its place.
 */
const invoice = (change: object = {}) =>
  ({
    invoice_number: 'FV/K1/2027/01/007',
    invoice_date: '2027-01-01',
    amount_gross: 451.5,
    deposit_amount: 2,
    ksef_status: 'sent',
    seller_name: 'Trzy Piece\nsp. z o.o.',
    buyer_name: 'Młyn',
    contractor: { email: 'biuro@mlyn.example' },
    ...change,
  }) as unknown as InvoiceDocument

test('the letter says what comes with the invoice, and no more', () => {
  const { recipient, subject, text } = invoiceLetter(invoice())
  expect([recipient, subject]).toEqual([
    'biuro@mlyn.example',
    'Faktura VAT nr FV/K1/2027/01/007 - Trzy Piece sp. z o.o.',
  ])
  expect(text).toMatch(/^Szanowni Państwo,\n\nW załączeniu przesyłamy fakturę VAT nr FV.* z dnia 2027-01-01\.\n/)
  // The amount includes the deposit: 451.50 + 2.00 = 453.50.
  expect(text).toContain('Nabywca: Młyn\nKwota: 453.50 PLN\n\nFaktura została również przekazana do Krajowego')

  // Missing data must leave an empty recipient and a neutral buyer, and a draft must not mention
  // KSeF.
  const bare = invoiceLetter(invoice({ contractor: null, buyer_name: null, ksef_status: 'draft' }))
  expect(bare.recipient).toBe('')
  expect(bare.text).toContain('Nabywca: Szanowni Państwo')
  expect(bare.text).not.toContain('KSeF')
})
