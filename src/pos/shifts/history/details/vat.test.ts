/*
 * Feeds small tables of lines to vatBreakdown and compares net, VAT and the VAT of each rate as
 * formatted text, so rounding comes after the sums.
 */
import { expect, it } from 'vitest'
import { formatAmount } from '@/core/ui'
import { rateLabel, vatBreakdown } from './vat'

it.each([
  [
    'two lines of one rate',
    [
      [23, 50],
      [23, 50],
    ],
    '81,30',
    '18,70',
    ['23% 18,70'],
  ],
  ['a line without a rate', [[null, 12.3]], '10,00', '2,30', ['23% 2,30']],
  [
    'exempt and not subject',
    [
      [8, 10.8],
      [-1, 7],
      [-2, 3],
    ],
    '20,00',
    '0,80',
    ['np. 0,00', 'zw. 0,00', '8% 0,80'],
  ],
] as [string, [23 | 8 | -1 | -2 | null, number][], string, string, string[]][])('%s', (_, lines, net, vat, rates) => {
  // Two lines of 50 at 23% give 10000 / 123 = 81.30 net and 18.70 VAT.
  const found = vatBreakdown(lines.map(([vat_rate, total_price]) => ({ vat_rate, total_price })))
  expect([formatAmount(found.net), formatAmount(found.vat)]).toEqual([net, vat])
  expect(found.rates.map(([rate, amount]) => `${rateLabel(rate)} ${formatAmount(amount)}`)).toEqual(rates)
})
