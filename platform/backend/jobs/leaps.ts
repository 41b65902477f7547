import os from 'node:os'

const LEAP_MS = 10 * 60_000
const PATIENCE_MS = 60 * 60_000

/**
 * Tells whether the clock has just leapt ahead, as one does that is set wrongly for a moment. After an hour the new time is taken
 * for the right one.
 */
export function watchClock(log: (minutes: number) => void): (now: number) => boolean {
  // how far the clock is from the time since the machine began, which counts a laptop's sleep, too
  let trusted: number | null = null
  let leaptAt: number | null = null
  return (now) => {
    const measured = os.uptime() * 1000
    const gap = now - measured
    trusted ??= gap
    if (gap - trusted < LEAP_MS) leaptAt = null
    else if (leaptAt === null) {
      leaptAt = measured
      log(Math.round((gap - trusted) / 60_000))
    } else if (measured - leaptAt > PATIENCE_MS) leaptAt = null
    if (leaptAt === null) trusted = gap
    return leaptAt !== null
  }
}
