import { toPolishDay } from '@/core/dates'

/** The time of day in a register: "14:05". */
export const timeOf = (at: string | null): string | null => at && at.slice(11, 16)

/**
 * A time of day as a register keeps it, with its date: that which the record had, else the day on which it was made. So a
 * later correction does not move it.
 */
export const atTime = (time: string | null, stored: string | null | undefined, madeAt: string): string | null =>
  time && `${stored?.slice(0, 10) ?? toPolishDay(madeAt)}T${time}:00`

/** "12.06.2026 14:05", as clocks in Poland had it. */
const written = new Intl.DateTimeFormat('pl-PL', {
  timeZone: 'Europe/Warsaw',
  day: '2-digit',
  month: '2-digit',
  year: 'numeric',
  hour: '2-digit',
  minute: '2-digit',
})
export const writeMoment = (instant: string): string => written.format(new Date(instant)).replace(',', '')
