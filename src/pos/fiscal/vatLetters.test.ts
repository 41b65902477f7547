/*
 * Pins down how VAT rates become receipt letters, and the exact messages for rates that have none.
 */
import { expect, test } from 'vitest'
import { toFiscalVatLetter, validateReceiptVatRates } from './vatLetters'

test('each rate has its letter; a rate that no receipt knows stops the printout', () => {
  // 22.6 rounds to 23 and gives a second A; 'text' is not a number, counts as 0 and gives D like
  // the 0 before it.
  expect([23, 22.6, 8, 5, 0, -1, -2, 3, 'text'].map(toFiscalVatLetter).join('')).toBe('AABCDEFGD')
  expect(() => toFiscalVatLetter(12)).toThrow('Nieznana stawka VAT: 12% (zaokrąglona: 12%)')
  expect(() => toFiscalVatLetter(7)).toThrow('Nieznana stawka VAT: 7%') // no letter is left for it
  expect(() => toFiscalVatLetter(null)).toThrow('Brak stawki VAT')
  expect(
    validateReceiptVatRates([
      { name: 'Kawa', vatRate: 0 },
      { name: 'Sos', vatRate: 12 },
      { name: 'Zupa', vatRate: undefined },
    ]).errors,
  ).toEqual([
    'Pozycja "Sos" (nr 2): nieprawidłowa stawka VAT 12% (zaokr. 12%). Dozwolone: 23%, 8%, 5%, 0%, 3%.',
    'Pozycja "Zupa" (nr 3): brak stawki VAT (null). Uzupełnij stawkę VAT w ustawieniach produktu.',
  ])
})
