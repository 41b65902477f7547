import { dayAfter, getPolishToday } from '@/core/dates'

/** The first day that somebody may see, by the number of days back that his rights give; 0 gives none. */
export const earliestDay = (limit: number | null): string | null =>
  limit === null ? null : dayAfter(getPolishToday(), limit === 0 ? 1 : -limit)
