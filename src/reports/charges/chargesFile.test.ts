/*
 * Checks the exported text line by line against a small report, including its file name, its
 * decimal commas and the treatment of awkward names.
 */
import { expect, it } from 'vitest'
import { chargesFile } from './chargesFile'

it('writes the report for a spreadsheet, with names that cannot break its lines', () => {
  const entry = (name: string) => ({ part: 'type' as const, name, quantity: 12, amount: 6 })
  const { name, text } = chargesFile(
    'deposits',
    {
      totalQuantity: 12,
      totalValue: 6,
      orderCount: 5,
      avgPerOrder: 1.2,
      byType: [entry('Butelka; "szklana"')],
      byProduct: [entry('=Woda (Standard)')],
    },
    { from: '2026-06-01', to: '2026-06-30' },
  )
  expect(name).toBe('raport_kaucje_2026-06-01_2026-06-30.csv')
  // The semicolon and quotes in the first name force quoting with doubled quotes, while the
  // leading equals sign of the second gets an apostrophe. Amounts keep two decimals, counts none.
  expect(text.split('\n')).toEqual([
    '\ufeffRaport kaucji ustawowych',
    'Okres: 1 cze 2026 - 30 cze 2026',
    '',
    'Podsumowanie',
    'Łączna ilość kaucji;12',
    'Łączna wartość kaucji;6,00',
    'Liczba zamówień z kaucją;5',
    'Średnia kaucja/zamówienie;1,20',
    '',
    'Podział wg typu kaucji',
    'Typ kaucji;Ilość;Wartość',
    '"Butelka; ""szklana""";12;6,00',
    '',
    'Top produkty z kaucjami',
    'Produkt;Ilość kaucji;Wartość kaucji',
    "'=Woda (Standard);12;6,00",
  ])
})
