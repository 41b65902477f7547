import { dayAfter, getPolishToday, toPolishDay } from '@/core/dates'
import { formatNumber, shortDay } from '@/core/ui'

/** "−18,6 °C" */
export const degrees = (temperature: number | null) => (temperature === null ? '—' : `${formatNumber(temperature)} °C`)

/** "2 do 6 °C" */
export const rangeText = (min: number | null, max: number | null, to: string) =>
  [min, max].every((bound) => bound !== null) ? `${formatNumber(min!)} ${to} ${degrees(max)}` : '—'

const clock = new Intl.DateTimeFormat('pl-PL', { timeZone: 'Europe/Warsaw', hour: '2-digit', minute: '2-digit' })

const isToday = (instant: string) => toPolishDay(instant) === getPolishToday()

const QUIET_MS = 3 * 3_600_000

/** Whether a device waits for today's reading. What was measured late in the evening is still good after midnight. */
export const isDue = (last: string | null) =>
  last === null || (!isToday(last) && Date.now() - Date.parse(last) > QUIET_MS)

/** "14:05" today, "wczoraj 14:05", else the day alone: "12.06". */
export function whenText(instant: string, yesterday: string): string {
  if (isToday(instant)) return clock.format(new Date(instant))
  const day = toPolishDay(instant)
  return day === dayAfter(getPolishToday(), -1) ? `${yesterday} ${clock.format(new Date(instant))}` : shortDay(day)
}
