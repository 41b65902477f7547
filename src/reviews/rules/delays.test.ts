/*
 * Checks that a delay starts at two hours or later and spans at least six.
 */
import { expect, it } from 'vitest'
import { soundDelay } from './delays'

// In the third row 10 to 12 is too narrow, so the maximum becomes 10 + 6 = 16; in the second, 20
// is already beyond 16 and stays.
it.each([
  [10, 8, 10, 16],
  [10, 20, 10, 20],
  [10, 12, 10, 16],
  [null, null, 2, 8],
  [60, 100, 60, 100],
])('makes %s to %s hours %s to %s', (min, max, soundMin, soundMax) =>
  expect(soundDelay({ min, max })).toEqual({ min: soundMin, max: soundMax }),
)
