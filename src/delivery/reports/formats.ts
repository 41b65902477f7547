/*
 * Turns the figures of the delivery reports into short text, with a dash where a value is absent.
 */
import { formatDayAndClock } from '@/core/dates'

/** "42 s", "2 min", "5 min 1 s" */
export function formatSeconds(seconds: number | null | undefined): string {
  if (seconds === null || seconds === undefined) return '—'
  if (seconds < 60) return `${seconds} s`
  // 75 leaves 15 and gives "1 min 15 s"; 120 leaves 0, so the seconds are dropped.
  const rest = seconds % 60
  return `${Math.floor(seconds / 60)} min${rest > 0 ? ` ${rest} s` : ''}`
}

export const formatMinutes = (minutes: number | null | undefined): string =>
  minutes === null || minutes === undefined ? '—' : `${minutes} min`

/** "16.01, 18:04" */
export const formatShortDateTime = (instant: string | null): string => (instant ? formatDayAndClock(instant) : '—')
