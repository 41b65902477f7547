import { dayAfter, formatClock, getPolishToday, shortDay, toPolishDay } from '@/core/dates'
import { formatNumber } from '@/core/ui'
import { degrees } from '../registers/degrees'

/** "2 do 6 °C" */
export const rangeText = (min: number | null, max: number | null, to: string) =>
  [min, max].every((bound) => bound !== null) ? `${formatNumber(min!)} ${to} ${degrees(max)}` : '—'

const isToday = (instant: string) => toPolishDay(instant) === getPolishToday()

const QUIET_MS = 3 * 3_600_000

/** Whether a device waits for today's reading. What was measured late in the evening is still good after midnight. */
export const isDue = (last: string | null) =>
  last === null || (!isToday(last) && Date.now() - Date.parse(last) > QUIET_MS)

const isYesterday = (instant: string) => toPolishDay(instant) === dayAfter(getPolishToday(), -1)

/** "wczoraj", else the day: "12.06.2026". */
export const dayText = (instant: string, yesterday: string) =>
  isYesterday(instant) ? yesterday : shortDay(toPolishDay(instant))

/** "14:05" today, "wczoraj 14:05", else the day alone: "12.06.2026". */
export function whenText(instant: string, yesterday: string): string {
  const time = formatClock(instant)
  if (isToday(instant)) return time
  return isYesterday(instant) ? `${yesterday} ${time}` : dayText(instant, yesterday)
}
