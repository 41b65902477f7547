import { formatLocalDate as toDay, getPolishToday, writeDay } from '@/core/dates'

/** Days are written "2026-06-12" everywhere; a Date stands for one only inside the calendar. */
export type Day = string

const two = (number: number) => String(number).padStart(2, '0')

export { toDay }

export function toDate(day: Day): Date {
  const [year = 0, month = 1, date = 1] = day.split('-').map(Number)
  return new Date(year, month - 1, date)
}

/** Poland's day, as the device's calendar has it. */
export const polishToday = () => toDate(getPolishToday())

function dayOf(year: number, month: number, date: number): Day | null {
  const full = year < 100 ? year + (year > 50 ? 1900 : 2000) : year
  const day = `${String(full).padStart(4, '0')}-${two(month)}-${two(date)}`
  return toDay(toDate(day)) === day ? day : null
}

const monthNames = (locale: string) =>
  Array.from({ length: 12 }, (_, month) =>
    writeDay(`2026-${two(month + 1)}-01`, locale, { year: false })
      .split(' ')
      .at(-1)!
      .toLowerCase(),
  )

/** The day of a year that is next to today, or the next one that comes. */
function nearestDay(month: number, date: number, today: Date, isAhead: boolean): Day | null {
  const distance = (day: Day) => toDate(day).getTime() - today.getTime()
  const year = today.getFullYear()
  // 29 February may be years away
  const days = [-1, 0, 1, 2, 3, 4].flatMap((years) => dayOf(year + years, month, date) ?? [])
  const possible = isAhead ? days.filter((day) => distance(day) >= 0) : days
  return possible.toSorted((a, b) => Math.abs(distance(a)) - Math.abs(distance(b)))[0] ?? null
}

/**
 * Reads what people type: 12.06.2026, 12.6, 12062026, 12 czerwca. Without a year it is the nearest such day; an end or a term
 * lies ahead.
 */
export function readDay(text: string, locale: string, today = polishToday(), isAhead = false): Day | null {
  const typed = text.trim().toLowerCase()
  const iso = /^(\d{4})-(\d\d?)-(\d\d?)$/.exec(typed)
  if (iso) return dayOf(Number(iso[1]), Number(iso[2]), Number(iso[3]))
  const run = /^(\d\d)(\d\d)(\d{4}|\d\d)?$/.exec(typed)
  if (run?.[3]) return dayOf(Number(run[3]), Number(run[2]), Number(run[1]))
  if (run) return nearestDay(Number(run[2]), Number(run[1]), today, isAhead)
  const [date = '', month = '', ...rest] = typed.split(/[\s./-]+/).filter(Boolean)
  const named = monthNames(locale).findIndex((name) => month.length > 2 && name.startsWith(month)) + 1
  const number = named || Number(month)
  if (!date || !number) return null
  if (rest[0] === undefined) return nearestDay(number, Number(date), today, isAhead)
  return Number.isNaN(Number(rest[0])) ? null : dayOf(Number(rest[0]), number, Number(date))
}

/** "2026-06" */
export type Month = string

/** Reads 16:30, 16.30, 1630, 930 and 9. */
export function readTime(text: string, { orMidnight = false } = {}): string | null {
  const match = /^(\d\d?)(?:[:.\s]?(\d\d))?$/.exec(text.trim())
  if (!match) return null
  const [hour, minute] = [Number(match[1]), Number(match[2] ?? 0)]
  if (orMidnight && hour === 24 && minute === 0) return '24:00'
  return hour < 24 && minute < 60 ? `${two(hour)}:${two(minute)}` : null
}

const shifted = (date: Date, days: number) => new Date(date.getFullYear(), date.getMonth(), date.getDate() + days)

export type Days = { from: Day; to: Day }

/** The spans people ask for most, seen from today; weeks begin on Monday. */
export function usualSpans(today = polishToday()) {
  const [year, month] = [today.getFullYear(), today.getMonth()]
  const span = (from: Date, to = today): Days => ({ from: toDay(from), to: toDay(to) })
  return {
    today: span(today),
    yesterday: span(shifted(today, -1), shifted(today, -1)),
    thisWeek: span(shifted(today, -((today.getDay() + 6) % 7))),
    thisMonth: span(new Date(year, month, 1)),
    lastMonth: span(new Date(year, month - 1, 1), new Date(year, month, 0)),
    last30Days: span(shifted(today, -29)),
  }
}

/** "pn" … "nd": the day's name among the language's `weekdays`. */
export const weekdayOf = (date: Date, weekdays: string) => weekdays.split(' ')[(date.getDay() + 6) % 7]!

/** Hours since midnight as a clock shows them: 18.5 is "18:30". */
export function clockTime(hour: number): string {
  const minutes = Math.round(hour * 60)
  return `${Math.floor(minutes / 60) % 24}:${String(minutes % 60).padStart(2, '0')}`
}
