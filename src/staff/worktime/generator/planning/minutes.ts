export { dayAfter as addDaysToIsoDate } from '@/core/dates'

/** A day of the plan lasts until the end of the next one, so that a night is not torn at midnight. */
export const GRID_MINUTES = 2880
export const DAY_MINUTES = 1440

/** "07:30" or "07:30:00" in minutes after midnight; null for what is no time. */
export function parseTimeToMinutes(time: string | null | undefined): number | null {
  if (!time) return null
  const [hours, minutes = 0] = time.split(':').map((part) => Number.parseInt(part, 10))
  const sum = hours! * 60 + minutes
  return Number.isNaN(sum) ? null : sum
}

/** What the clock shows at a minute of the grid. */
export function minutesToTimeString(minute: number): string {
  const ofDay = ((minute % DAY_MINUTES) + DAY_MINUTES) % DAY_MINUTES
  const two = (number: number) => String(number).padStart(2, '0')
  return `${two(Math.floor(ofDay / 60))}:${two(ofDay % 60)}:00`
}
