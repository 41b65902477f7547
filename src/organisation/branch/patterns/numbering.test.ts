import { expect, it } from 'vitest'
import { countFrom, findRepeating, getNextInvoiceNumber, prefixOf, writeInvoiceNumber } from './numbering'

const restarts = { reset_monthly: true, reset_yearly: false }
const goesOn = { reset_monthly: false, reset_yearly: false }

it.each([
  ['a typed number counts in its month', { ...restarts, ...countFrom(41, '2026-03-31') }, '2026-03-31', 42],
  ['a new month begins at 1', { ...restarts, ...countFrom(41, '2026-03-31') }, '2026-04-01', 1],
  ['so does the same month of another year', { ...restarts, ...countFrom(41, '2025-04-30') }, '2026-04-01', 1],
  [
    'a yearly counter goes on in a new month',
    { ...goesOn, reset_yearly: true, ...countFrom(41, '2026-03-31') },
    '2026-04-01',
    42,
  ],
  ['without restarts it goes on for ever', { ...goesOn, ...countFrom(41, '2025-03-31') }, '2026-04-01', 42],
])('%s', (_, pattern, today, next) => {
  expect(getNextInvoiceNumber(pattern, today)).toBe(next)
})

it('writes numbers, however long, and takes the prefix from what stands first', () => {
  expect(writeInvoiceNumber('FV/{YYYY}/{MM}/{NNN}', 7, '2026-04-01')).toBe('FV/2026/04/007')
  expect(writeInvoiceNumber('{NR2}-{NR4}-{NNN}/{YY}', 1234, '2026-04-01')).toBe('1234-1234-1234/26')
  expect(prefixOf('{NR}', 'Faktura')).toBe('{NR}')
  expect(prefixOf('/{NR}', 'Faktura VAT')).toBe('Faktura')
  expect(prefixOf('/{NR}', '')).toBe('FV')
})

it.each([
  ['FV/{YYYY}', goesOn, 'invoicePatterns.needsNumber'],
  ['FV/{YYYY}/{NNN}', restarts, 'invoicePatterns.needsMonth'],
  ['FV/{MM}/{NNN}', restarts, 'invoicePatterns.needsMonth'],
  ['FV/{NNN}', { ...goesOn, reset_yearly: true }, 'invoicePatterns.needsYear'],
  ['FV/{YY}/{MM}/{NR}', { reset_monthly: true, reset_yearly: true }, null],
])('finds why %s would repeat its numbers', (pattern, resets, why) => {
  expect(findRepeating(pattern, resets)).toBe(why)
})
