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
  expect(text.split('\n')).toEqual([
    '\ufeffRaport kaucji ustawowych',
    'Okres: 1 cze 2026 - 30 cze 2026',
    '',
    'Podsumowanie',
    'Laczna ilosc kaucji;12',
    'Laczna wartosc kaucji;6.00',
    'Liczba zamowien z kaucja;5',
    'Srednia kaucja/zamowienie;1.20',
    '',
    'Podzial wg typu kaucji',
    'Typ kaucji;Ilosc;Wartosc',
    '"Butelka; ""szklana""";12;6.00',
    '',
    'Top produkty z kaucjami',
    'Produkt;Ilosc kaucji;Wartosc kaucji',
    "'=Woda (Standard);12;6.00",
  ])
})
