/*
 * Checks `missingNumber` on its own, without a backend, against a table of receipts, a time of
 * sale and the expected number.
 */
import { expect, it } from 'vitest'
import { missingNumber } from './receiptGap'

const at = (time: string) => `2026-06-12T${time}:00.000Z`

// In the case with two gaps, 8 is missing between 11:55 and 11:58, before the sale at 12:05. The
// sale falls between 9 and 12, where 10 and 11 are missing, and the lower one is expected.
it.each([
  [
    'between two receipts',
    [
      ['101', '12:00'],
      ['103', '12:08'],
    ],
    '12:05',
    102,
  ],
  [
    'after both',
    [
      ['101', '12:00'],
      ['103', '12:08'],
    ],
    '12:09',
    null,
  ],
  [
    'no gap',
    [
      ['101', '12:00'],
      ['102', '12:08'],
    ],
    '12:05',
    null,
  ],
  [
    'markers are no numbers',
    [
      ['MANUAL-OK', '11:59'],
      ['101', '12:00'],
      ['REPRINTED-OK', '12:08'],
    ],
    '12:05',
    null,
  ],
  [
    'the second of two gaps',
    [
      ['7', '11:55'],
      ['9', '11:58'],
      ['12', '12:08'],
    ],
    '12:05',
    10,
  ],
  [
    'a copy does not move its number',
    [
      ['101', '12:00'],
      ['101', '12:07'],
      ['103', '12:08'],
    ],
    '12:05',
    102,
  ],
  ['alone', [['101', '12:00']], '12:05', null],
] as [string, [string, string][], string, number | null][])('%s', (_, receipts, sold, missing) => {
  const rows = receipts.map(([receipt_number, time]) => ({ receipt_number, created_at: at(time) }))
  expect(missingNumber(rows, at(sold))).toBe(missing)
})
