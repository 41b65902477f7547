/*
 * Checks both ways of writing elapsed time at the edges where seconds become minutes and minutes
 * become hours.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { formatElapsedShort, formatMinutesAgo } from './elapsed'

afterEach(() => void vi.useRealTimers())

test.each([
  [59, '59s', 'przed chwilą'],
  [60, '1min', '1 min temu'],
  [3600, '1h 0min', '60 min temu'],
  [7500, '2h 5min', '125 min temu'],
])('%i seconds ago', (seconds, short, sentence) => {
  // `Date.now()` stands still from here on.
  vi.useFakeTimers()
  const time = new Date(Date.now() - seconds * 1000).toISOString()
  expect([formatElapsedShort(time), formatMinutesAgo(time)]).toEqual([short, sentence])
})
