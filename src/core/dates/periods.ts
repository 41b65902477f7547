import { lastDayOf, monthAfter } from './months'
import { dayAfter, getPolishToday } from './polishDate'

/** Spans of days that people choose by their names. */
export const PERIODS = ['today', 'yesterday', 'this_week', 'last_week', 'this_month', 'last_month', 'custom'] as const

export type PeriodPreset = (typeof PERIODS)[number]

/** From one day to another, both included. */
export interface Period {
  from: string
  to: string
}

/** The week from Monday to Sunday that a day lies in. */
function weekOf(day: string): Period {
  const monday = dayAfter(day, -((new Date(day).getUTCDay() + 6) % 7))
  return { from: monday, to: dayAfter(monday, 6) }
}

const monthOf = (month: string): Period => ({ from: `${month}-01`, to: lastDayOf(month) })

export function periodOf(
  preset: PeriodPreset,
  customFrom: string | null,
  customTo: string | null,
  today = getPolishToday(),
): Period {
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
      return monthOf(today.slice(0, 7))
    case 'last_month':
      return monthOf(monthAfter(today.slice(0, 7), -1))
    case 'custom':
      return { from: customFrom ?? today, to: customTo ?? today }
  }
}
