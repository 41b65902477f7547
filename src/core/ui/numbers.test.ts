/*
 * Compares the handwritten formatting with Intl's for Polish, over inexactly stored halves,
 * negatives and large sums.
 */
import { expect, it } from 'vitest'
import { formatAmount, formatNumber, formatWhole } from './numbers'

/**
 * Polish would leave 1000 ungrouped by default, and 'negative' keeps the sign off a rounded zero,
 * such as −0.001 at two places.
 */
const wanted = (value: number, least: number, most: number) =>
  new Intl.NumberFormat('pl-PL', {
    minimumFractionDigits: least,
    maximumFractionDigits: most,
    useGrouping: 'always',
    signDisplay: 'negative',
  } as Intl.NumberFormatOptions)
    .format(value)
    .replace('-', '−')

it.each([
  0,
  -0,
  0.004,
  0.005,
  -0.001,
  1.005,
  2.675,
  9.995,
  12,
  12.5,
  999.999,
  1000,
  -124.3,
  1234.5,
  12_345_678.9,
  0.1 + 0.2,
  1e15,
])('writes %d as Polish readers expect it', (value) => {
  expect(formatAmount(value)).toBe(wanted(value, 2, 2))
  expect(formatWhole(value)).toBe(wanted(value, 0, 0))
  expect(formatNumber(value)).toBe(wanted(value, 0, 3))
})
