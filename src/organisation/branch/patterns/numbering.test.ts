/*
 * Checks prefixOf and findRepeating on fixed inputs, among them the fallbacks for a pattern that
 * begins with a slash.
 */
import { expect, it } from 'vitest'
import { findRepeating, prefixOf } from './numbering'

const restarts = { reset_monthly: true, reset_yearly: false }
/**
 * Here the counter never restarts, so a missing number token is the one thing left to complain
 * about.
 */
const goesOn = { reset_monthly: false, reset_yearly: false }

it('takes the prefix from what stands first', () => {
  expect(prefixOf('{NR}', 'Faktura')).toBe('{NR}')
  expect(prefixOf('/{NR}', 'Faktura VAT')).toBe('Faktura')
  expect(prefixOf('/{NR}', '')).toBe('FV')
})

// Two rows fail with needsMonth because a monthly restart needs both year and month in the
// pattern.
it.each([
  ['FV/{YYYY}', goesOn, 'invoicePatterns.needsNumber'],
  ['FV/{YYYY}/{NNN}', restarts, 'invoicePatterns.needsMonth'],
  ['FV/{MM}/{NNN}', restarts, 'invoicePatterns.needsMonth'],
  ['FV/{NNN}', { ...goesOn, reset_yearly: true }, 'invoicePatterns.needsYear'],
  ['FV/{YY}/{MM}/{NR}', { reset_monthly: true, reset_yearly: true }, null],
])('finds why %s would repeat its numbers', (pattern, resets, why) => {
  expect(findRepeating(pattern, resets)).toBe(why)
})
