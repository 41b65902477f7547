import { warsawClock } from '@/core/dates'

const MINUTE_MS = 60_000

/** An instant some minutes ago, and what the kitchen's clock showed then. */
export const minutesAgo = (minutes: number) => new Date(Date.now() - minutes * MINUTE_MS).toISOString()
export const clockMinutesAgo = (minutes: number) =>
  `${new Date(warsawClock(Date.now() - minutes * MINUTE_MS)).toISOString().slice(0, 16)}:00`
