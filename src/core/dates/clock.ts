import { dayAfter, getPolishToday, startOfPolishDay, toPolishDay, warsawClock } from './polishDate'

/** For `Intl`, which writes times of the device's own zone without it. */
export const inPoland = { timeZone: 'Europe/Warsaw' }

// written by hand: lists have one in each row, and making a format for it takes long
const shown = (instant: string | number | Date) => new Date(warsawClock(new Date(instant).getTime())).toISOString()

/** "09:05", as clocks in Poland show it, whatever time zone the device is set to. */
export const formatClock = (instant: string | number | Date): string => shown(instant).slice(11, 16)

/** "12.06.2026 14:05", the same way. */
export function formatMoment(instant: string | number | Date, { year = true, seconds = false } = {}): string {
  const at = shown(instant)
  const day = `${at.slice(8, 10)}.${at.slice(5, 7)}${year ? `.${at.slice(0, 4)}` : ''}`
  return `${day} ${at.slice(11, seconds ? 19 : 16)}`
}

/** "12.06, 14:05", the same way. */
export function formatDayAndClock(instant: string | number | Date): string {
  const at = shown(instant)
  return `${at.slice(8, 10)}.${at.slice(5, 7)}, ${at.slice(11, 16)}`
}

/** "14:05" of today, "12.06, 14:05" of another day. */
export const formatDue = (instant: string): string =>
  toPolishDay(instant) === getPolishToday() ? formatClock(instant) : formatDayAndClock(instant)

/** The first and the last moment of whole days in Poland. */
export const momentsOf = (from: string, to: string): { start: string; end: string } => ({
  start: new Date(startOfPolishDay(from)).toISOString(),
  end: new Date(startOfPolishDay(dayAfter(to)) - 1).toISOString(),
})
