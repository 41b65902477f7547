import { dayAfter } from '@/core/dates'
import { daysBetween } from '../hoursOf'

/** Days are written "2026-06-12", months "2026-06"; weeks run from Monday to Sunday. */

const mondayOf = (day: string) => dayAfter(day, -((new Date(day).getUTCDay() + 6) % 7))

const run = (first: string, length: number) => Array.from({ length }, (_, index) => dayAfter(first, index))

export const weekOf = (day: string): string[] => run(mondayOf(day), 7)

export function monthOf(day: string): { first: string; last: string } {
  const [year, month] = day.split('-').map(Number)
  return { first: `${day.slice(0, 7)}-01`, last: new Date(Date.UTC(year!, month!, 0)).toISOString().slice(0, 10) }
}

/** The whole weeks that hold the month. */
export function weeksOfMonth(day: string): string[] {
  const { first, last } = monthOf(day)
  const monday = mondayOf(first)
  return run(monday, daysBetween(weekOf(last)[6]!, monday) + 1)
}

/** A day for `Intl.DateTimeFormat` and whatever else takes a date of this device's. */
export function toDate(day: string): Date {
  const [year, month, date] = day.split('-').map(Number)
  return new Date(year!, month! - 1, date)
}
