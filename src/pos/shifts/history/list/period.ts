import {
  endOfDay,
  endOfMonth,
  endOfWeek,
  parseISO,
  startOfDay,
  startOfMonth,
  startOfWeek,
  subDays,
  subMonths,
  subWeeks,
} from 'date-fns'
import type { Day } from '@/core/ui'

export const PERIODS = ['today', 'yesterday', 'this_week', 'last_week', 'this_month', 'last_month', 'custom'] as const

export type PeriodPreset = (typeof PERIODS)[number]

export interface Period {
  start: Date
  end: Date
}

const monday = { weekStartsOn: 1 } as const
const week = (day: Date): Period => ({ start: startOfWeek(day, monday), end: endOfWeek(day, monday) })
const month = (day: Date): Period => ({ start: startOfMonth(day), end: endOfMonth(day) })

/** Whole days by the device's clock, from the first moment to the last. */
export function periodOf(preset: PeriodPreset, customFrom: Day | null, customTo: Day | null, now = new Date()): Period {
  switch (preset) {
    case 'today':
      return { start: startOfDay(now), end: endOfDay(now) }
    case 'yesterday':
      return { start: startOfDay(subDays(now, 1)), end: endOfDay(subDays(now, 1)) }
    case 'this_week':
      return week(now)
    case 'last_week':
      return week(subWeeks(now, 1))
    case 'this_month':
      return month(now)
    case 'last_month':
      return month(subMonths(now, 1))
    case 'custom':
      return {
        start: startOfDay(customFrom ? parseISO(customFrom) : now),
        end: endOfDay(customTo ? parseISO(customTo) : now),
      }
  }
}
