/*
 * Turns a chosen period into its first and last day, both included, counted from today in Poland
 * unless a caller passes another day.
 */
import { dayAfter, getPolishToday } from '@/core/dates'
import type { Day, Days } from '@/core/ui'

export const PERIODS = ['today', 'yesterday', 'this_week', 'last_week', 'this_month', 'last_month', 'custom'] as const

export type PeriodPreset = (typeof PERIODS)[number]

/** The week from Monday to Sunday that a day lies in. */
function weekOf(day: Day): Days {
  // getUTCDay gives 0 for Sunday, so (0 + 6) % 7 goes 6 days back, and Monday goes back 0.
  const monday = dayAfter(day, -((new Date(day).getUTCDay() + 6) % 7))
  return { from: monday, to: dayAfter(monday, 6) }
}

function monthOf(day: Day): Days {
  // February 2026: 1 February plus 31 days is 4 March, so the month ends the day before 1 March.
  const from = `${day.slice(0, 7)}-01`
  // 31 days after the first of a month, the next one has begun
  return { from, to: dayAfter(`${dayAfter(from, 31).slice(0, 7)}-01`, -1) }
}

export function periodOf(
  preset: PeriodPreset,
  customFrom: Day | null,
  customTo: Day | null,
  today = getPolishToday(),
): Days {
  switch (preset) {
    case 'today':
      return { from: today, to: today }
    case 'yesterday':
      return { from: dayAfter(today, -1), to: dayAfter(today, -1) }
    case 'this_week':
      return weekOf(today)
    case 'last_week':
      return weekOf(dayAfter(today, -7))
    case 'this_month':
      return monthOf(today)
    case 'last_month':
      // The day before the first always lies in the previous month, however long that is.
      return monthOf(dayAfter(monthOf(today).from, -1))
    case 'custom':
      return { from: customFrom ?? today, to: customTo ?? today }
  }
}
