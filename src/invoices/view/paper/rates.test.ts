/*
 * Checks how VAT rates are named, with and without the 'oss' annotation, and how they are sorted.
 */
import { expect, test } from 'vitest'
import { formatInvoiceVatRate, inOrderOfRates } from './rates'

test('rates of the one-stop shop name their countries, those of Poland do not', () => {
  const named = (codes: string[], annotations: string[]) => codes.map((code) => formatInvoiceVatRate(code, annotations))
  expect(named(['9.5', '5', '16', 'zw', 'np I'], ['oss'])).toEqual([
    '9.5% OSS (Słowenia)',
    '5%',
    '16% OSS',
    'zwolniona',
    'np I',
  ])
  // The same 9.5 without the annotation is a plain rate.
  expect(named(['9.5'], [])).toEqual(['9.5%'])
})

test('rates stand in the usual order, others after them', () => {
  // 9 and 21 are not usual rates but are whole, so they go by height; 5.5 and 'np I' tie for last
  // and keep the order given here.
  const codes = ['5.5', '8', 'zw', '23', '21', 'np I', '9']
  const ordered = inOrderOfRates(codes.map((vat_rate) => ({ vat_rate })))
  expect(ordered.map(({ vat_rate }) => vat_rate)).toEqual(['23', '8', 'zw', '9', '21', '5.5', 'np I'])
})
