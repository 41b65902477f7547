import { formatClock } from './clock'
import { toPolishDay } from './polishDate'

/**
 * How days and spans are written everywhere; instants are written by `clock.ts`. A day is "2026-06-12", a month "2026-06", a time
 * of day "15:00". Tables, papers and small lines take figures, sentences and headings take words. What is not known is "—".
 */

/** Making a format takes longer than drawing what is written with it. */
const formats = new Map<string, Intl.DateTimeFormat>()

function formatOf(locale: string, options: Intl.DateTimeFormatOptions): Intl.DateTimeFormat {
  const key = locale + Object.entries(options).join()
  let format = formats.get(key)
  if (!format) {
    // the day first, as everywhere here
    format = new Intl.DateTimeFormat(locale === 'en' ? 'en-GB' : locale, { ...options, timeZone: 'UTC' })
    formats.set(key, format)
  }
  return format
}

const capital = (text: string) => text.charAt(0).toLocaleUpperCase() + text.slice(1)

/** "12.06.2026", or "12.06" where the year is known. */
export const shortDay = (day: string, { year = true } = {}): string =>
  (year ? day : day.slice(5)).split('-').toReversed().join('.')

interface InWords {
  /** "piątek, 12 czerwca 2026" */
  weekday?: boolean
  year?: boolean
  /** "12 cze 2026", for tables */
  brief?: boolean
  /** it begins a line: "Piątek, 12 czerwca 2026" */
  begins?: boolean
}

/** "12 czerwca 2026" */
export function writeDay(
  day: string,
  locale: string,
  { weekday = false, year = true, brief = false, begins = false }: InWords = {},
): string {
  const text = formatOf(locale, {
    ...(weekday && { weekday: 'long' }),
    day: 'numeric',
    month: brief ? 'short' : 'long',
    ...(year && { year: 'numeric' }),
  }).format(new Date(day))
  return begins ? capital(text) : text
}

/** "piątek" */
export const writeWeekday = (day: string, locale: string): string =>
  formatOf(locale, { weekday: 'long' }).format(new Date(day))

/** "12 czerwca 2026, 14:05": the day in Poland and its time. */
export const writeMoment = (instant: string, locale: string, words?: InWords): string =>
  `${writeDay(toPolishDay(instant), locale, words)}, ${formatClock(instant)}`

/** "Piątek, 12 czerwca 2026": the heading of what happened on it; `name` stands for the weekday: "Wczoraj". */
export function titleDay(day: string, locale: string, name?: string): string {
  return capital(`${name ?? writeWeekday(day, locale)}, ${writeDay(day, locale, { year: false })} ${day.slice(0, 4)}`)
}

/** "1–12 czerwca 2026", and "Czerwiec 2026" of a whole month. */
export function writeDays(from: string, to: string, locale: string): string {
  const month = from.slice(0, 7)
  const last = new Date(Date.UTC(Number(month.slice(0, 4)), Number(month.slice(5)), 0)).toISOString().slice(0, 10)
  if (from.endsWith('-01') && to === last) return writeMonth(month, locale)
  return formatOf(locale, { day: 'numeric', month: 'long', year: 'numeric' }).formatRange(new Date(from), new Date(to))
}

/** "Czerwiec 2026", within a sentence "czerwiec 2026"; `brief` is "Cze 2026" without what some languages put after the year. */
export function writeMonth(month: string, locale: string, { brief = false, within = false } = {}): string {
  const text = formatOf(locale, { month: brief ? 'short' : 'long', year: 'numeric' }).format(new Date(`${month}-01`))
  const kept = brief ? text.slice(0, text.search(/\d{4}/) + 4) : text
  return within ? kept : capital(kept)
}

/** "15:00–23:00", which no line breaks; the same of times with seconds, as tables have them. */
export const writeHours = (from: string, to: string): string => `${from.slice(0, 5)}\u2060–\u2060${to.slice(0, 5)}`
