/*
 * Pins the receipt text at 48 characters a line by building one receipt and comparing its lines by
 * position. Cut names, fractional quantities, a discount, letters that need replacing and blank
 * header or footer lines all meet in that one call.
 */
import { expect, it } from 'vitest'
import { buildReceiptPreviewLines } from './receiptText'

const line = (name: string, quantity: string, price: number, discount?: number) => ({
  name,
  quantity,
  price,
  discount,
  vat: 'A',
})

it('a receipt keeps its columns, whatever the names are', () => {
  const lines = buildReceiptPreviewLines(
    [
      line('Pizza z bardzo długą nazwą, której nikt nie zmieści', '2', 3200),
      line('Szynka', '1.5', 1999, 99),
      line('Борщ ½', '1', 900),
    ],
    [
      { method: 'card', amount: 5000 },
      { method: 'cash', amount: 5900, name: 'Gotówka w kasie' },
    ],
    { headerLines: ['Bar', 'Lipowa 12', 'Kraków', ''], cashier: 'Ola Z.', footerLines: [''] },
  ).map(({ text }) => text)
  expect(lines.filter((text) => text.length > 48)).toEqual([])
  expect(lines.slice(0, 5)).toEqual(['='.repeat(48), 'Bar', 'Lipowa 12', 'Kraków', '='.repeat(48)])
  expect(lines[5]).toMatch(/^\d\d\.\d\d\.\d{4} \d\d:\d\d +Kasjer: Ola Z\.$/)
  // With "2 x   32.00     64.00" taking 21 characters, 26 are left for the name: 25 letters and a
  // dot.
  expect(lines.slice(7, 10)).toEqual([
    'Pizza z bardzo długą nazw. 2 x   32.00     64.00',
    'Szynka                 1.500 x   19.99     29.99',
    '                                    Rabat: -0.99',
  ])
  expect(lines[10]).toBe('Borszcz 1/2                1 x    9.00      9.00')
  // 64.00 + 29.99 - 0.99 + 9.00 makes 102.00; 109.00 was paid, so 7.00 goes back. The blank footer
  // line prints nothing, yet keeps the default thanks away.
  expect(lines.slice(12)).toEqual([
    'SUMA:                                 102.00 PLN',
    '-'.repeat(48),
    'Karta:                                     50.00',
    'Gotówka w kasie:                           59.00',
    'Reszta:                                     7.00',
    '='.repeat(48),
  ])
})
