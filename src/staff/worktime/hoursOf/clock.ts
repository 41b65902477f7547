/** A day is written "2026-06-12", a time of day "07:30" or "07:30:00". */

const DAY_MS = 86_400_000
const DAY_MINUTES = 1440
const two = (number: number) => String(number).padStart(2, '0')

/** Minutes since midnight. */
export const timeToMinutes = (time: string): number => Number(time.slice(0, 2)) * 60 + Number(time.slice(3, 5))

/** "07:30" */
export const shortTime = (time: string | null): string => time?.slice(0, 5) ?? ''

/** Whole days from the earlier day to the later one, also where the clocks change between them. */
export const daysBetween = (later: string, earlier: string): number =>
  Math.round((Date.parse(later) - Date.parse(earlier)) / DAY_MS)

const clockAt = (minute: number) => {
  const ofDay = minute % DAY_MINUTES
  return `${two(Math.floor(ofDay / 60))}:${two(ofDay % 60)}`
}

/** "16:00–24:00" on an axis of minutes that goes on into the next day. */
export const formatGapRange = (start: number, end: number): string =>
  `${clockAt(start)}–${clockAt(end)}${end > DAY_MINUTES ? ' (nast. dnia)' : ''}`
