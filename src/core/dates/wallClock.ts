import { warsawClock } from './polishDate'

const HOUR = 3_600_000

/** The moment at which clocks in Poland show "2026-06-12T07:30"; the first one from `since` on where an hour comes twice. */
function momentOf(wallClock: string, since = -Infinity): number {
  const shown = Date.parse(`${wallClock.slice(0, 16)}Z`)
  const first = shown - 2 * HOUR
  if (warsawClock(first) !== shown) return shown - HOUR
  return first < since && warsawClock(first + HOUR) === shown ? first + HOUR : first
}

/** Real minutes from start to end, also in the nights when the clocks change. Seconds do not count: no screen shows them. */
export function elapsedMinutes(clockIn: string, clockOut: string): number {
  const start = momentOf(clockIn)
  return (momentOf(clockOut, start) - start) / 60_000
}

/** Real minutes since clocks in Poland showed this. Where an hour comes twice, they last did. */
export const minutesSince = (wallClock: string, now: number): number => (now - momentOf(wallClock, now - HOUR)) / 60_000
