/*
 * Writes how long ago something was, counted in whole seconds against `serverNow()` and rounded
 * down.
 */
import { serverNow } from '../client/serverClock'

const secondsSince = (time: string | number | Date) => Math.floor((serverNow() - new Date(time).getTime()) / 1000)

/** "59s", "12min", "2h 5min" */
export function formatElapsedShort(time: string | number | Date): string {
  const seconds = secondsSince(time)
  if (seconds < 60) return `${seconds}s`
  const minutes = Math.floor(seconds / 60)
  // 7500 seconds are 125 minutes, written as "2h 5min"; hours are not gathered into days.
  return minutes < 60 ? `${minutes}min` : `${Math.floor(minutes / 60)}h ${minutes % 60}min`
}

/** "przed chwilą", "12 min temu" */
export function formatMinutesAgo(time: string | number | Date, now = 'przed chwilą', ago = 'min temu'): string {
  const seconds = secondsSince(time)
  // A time still ahead gives negative seconds and so reads as `now`.
  return seconds < 60 ? now : `${Math.floor(seconds / 60)} ${ago}`
}
