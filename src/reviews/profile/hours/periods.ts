/*
 * Translates between the periods Google keeps and the hours by day that are edited here. Weekly
 * periods are cut into pieces by the day on which they begin, and edited days are written back as
 * periods. Special hours go the same two ways, but carry the original period along so that an
 * untouched one returns unchanged. Times are compared as text throughout, which works because they
 * are zero-padded, as in 09:00, and the end of a day is 24:00 rather than 00:00.
 */
import { dayAfter } from '@/core/dates'
import type { OpenHours } from '@/core/openingHours'
import type { GoogleDate, MoreHours, OpenPeriod, SpecialPeriod, TimeOfDay, WeekDay } from '../listing'

/**
 * The order counts: day arithmetic uses the positions in this list, and periods are written in
 * this order.
 */
export const WEEK_DAYS: readonly WeekDay[] = [
  'MONDAY',
  'TUESDAY',
  'WEDNESDAY',
  'THURSDAY',
  'FRIDAY',
  'SATURDAY',
  'SUNDAY',
]

/** When each day is open; one that is closed has no hours. */
export type DayMap = Record<WeekDay, readonly OpenHours[]>

const MIDNIGHT = '24:00'
const two = (part = 0) => String(part).padStart(2, '0')

/**
 * A missing time or a missing part counts as zero, so {} gives 00:00 and { hours: 9 } gives 09:00.
 */
export const formatTimeOfDay = ({ hours, minutes }: TimeOfDay = {}): string => `${two(hours)}:${two(minutes)}`

/**
 * An empty or unreadable part becomes 0, so '' gives midnight and not an error.
 */
export function parseTimeOfDay(text: string): TimeOfDay {
  const [hours = 0, minutes = 0] = text.split(':').map((part) => Number(part) || 0)
  return { hours, minutes }
}

const dayFrom = (day: WeekDay, days: number) => WEEK_DAYS[(WEEK_DAYS.indexOf(day) + days) % 7]!

interface Piece extends OpenHours {
  day: WeekDay
}

/** A period by the days on which it begins: what lasts longer than a night belongs to several. */
function piecesOf({ openDay, openTime, closeDay, closeTime }: OpenPeriod): Piece[] {
  // Days from opening to closing, wrapped round the week: Sunday to Monday is (0 - 6 + 7) % 7 = 1.
  const days = (WEEK_DAYS.indexOf(closeDay) - WEEK_DAYS.indexOf(openDay) + 7) % 7
  const [from, to] = [formatTimeOfDay(openTime), formatTimeOfDay(closeTime)]
  if (days === 0) return [{ day: openDay, from, to }]
  // Midnight at the start of the next day is the end of this one, so Monday 11:00 to Tuesday 00:00
  // reads 11:00 to 24:00.
  if (days === 1 && to === '00:00') return [{ day: openDay, from, to: MIDNIGHT }]
  // A night stays whole on its first day: 18:00 to 02:00. Saturday 12:00 to Sunday 20:00 fails
  // this test, as 20:00 is later than 12:00, and is cut at midnight below.
  if (days === 1 && to <= from) return [{ day: openDay, from, to }]
  const between = Array.from({ length: days - 1 }, (_, index) => ({
    day: dayFrom(openDay, index + 1),
    from: '00:00',
    to: MIDNIGHT,
  }))
  // Closing at 00:00 adds nothing to the last day, which would otherwise get an empty opening.
  const last = to === '00:00' ? [] : [{ day: closeDay, from: '00:00', to }]
  return [{ day: openDay, from, to: MIDNIGHT }, ...between, ...last]
}

/** Some programs write a night as two parts of the day on which it begins. */
function joinNight(hours: OpenHours[]): OpenHours[] {
  const early = hours.find(({ from, to }) => from === '00:00' && to >= '01:00' && to < '12:00')
  const late = hours.find(({ from, to }) => from > '00:00' && to === MIDNIGHT)
  // Joins only when the day has just these two parts: 18:00 to 24:00 and 00:00 to 02:00 become
  // 18:00 to 02:00. With a third opening the parts stay separate.
  return hours.length === 2 && early && late ? [{ from: late.from, to: early.to }] : hours
}

export function periodsToDayMap(periods: readonly OpenPeriod[] = []): DayMap {
  const pieces = periods.flatMap(piecesOf)
  const hoursOn = (day: WeekDay) =>
    joinNight(pieces.filter((piece) => piece.day === day).map(({ from, to }) => ({ from, to })))
  return Object.fromEntries(WEEK_DAYS.map((day) => [day, hoursOn(day)])) as unknown as DayMap
}

/**
 * A closing time not later than the opening one falls on the next day. 24:00 is later than any
 * opening within the day, so it stays on the same day.
 */
const writePiece = ({ day, from, to }: Piece): OpenPeriod => ({
  openDay: day,
  openTime: parseTimeOfDay(from),
  closeDay: to > from ? day : dayFrom(day, 1),
  closeTime: parseTimeOfDay(to),
})

export const dayMapToPeriods = (days: Partial<DayMap>): OpenPeriod[] =>
  WEEK_DAYS.flatMap((day) => (days[day] ?? []).map((hours) => writePiece({ day, ...hours })))

/** The same week with other hours on some days; the others' periods stay as they were written. */
export function withDays(periods: readonly OpenPeriod[], changed: Partial<DayMap>): OpenPeriod[] {
  // An empty list still counts as a change, so closing a day removes its pieces and adds none. A
  // period with no changed day is kept as the same object; otherwise its remaining pieces are
  // written one by one.
  const kept = periods.flatMap((period) => {
    const pieces = piecesOf(period)
    const untouched = pieces.filter(({ day }) => !changed[day])
    return untouched.length === pieces.length ? [period] : untouched.map(writePiece)
  })
  return [...kept, ...dayMapToPeriods(changed)]
}

/** Other hours than usual, or none, from one day to another. */
export interface SpecialHoursEntry {
  date: string
  lastDate: string
  isClosed: boolean
  openTime: string
  closeTime: string
  /** as Google gave it */
  given?: SpecialPeriod
}

const asDay = ({ year, month, day }: GoogleDate) => `${year}-${two(month)}-${two(day)}`
export function asGoogleDate(text: string): GoogleDate {
  const [year, month, day] = text.split('-').map(Number) as [number, number, number]
  return { year, month, day }
}

export const specialHoursFromWire = (periods: readonly SpecialPeriod[] = []): SpecialHoursEntry[] =>
  periods
    .flatMap((given) => {
      const { startDate, endDate = startDate, isClosed = false, openTime, closeTime } = given
      if (!startDate) return []
      const [date, end] = [asDay(startDate), asDay(endDate!)]
      const times = { openTime: formatTimeOfDay(openTime), closeTime: formatTimeOfDay(closeTime) }
      // An open night belongs to the day it begins: the 25th at 20:00 to the 26th at 01:00 gets
      // the 25th as its last day. Without this it would look like an exception of two days.
      const isNight = !isClosed && end === dayAfter(date) && times.closeTime <= times.openTime
      if (isNight && times.closeTime === '00:00') times.closeTime = MIDNIGHT
      return [{ date, lastDate: isNight ? date : end, isClosed, ...times, given }]
    })
    .toSorted((one, other) => one.date.localeCompare(other.date))

export const specialHoursToWire = (entries: readonly SpecialHoursEntry[]): SpecialPeriod[] =>
  entries.map(({ date, lastDate, isClosed, openTime, closeTime, given }) => {
    // Returned as it came, so reading and writing alone shows no change. Code that alters an entry
    // must drop given, or the alteration is lost here.
    if (given) return given
    if (isClosed) return { startDate: asGoogleDate(date), endDate: asGoogleDate(lastDate), isClosed }
    return {
      startDate: asGoogleDate(date),
      endDate: asGoogleDate(closeTime > openTime ? lastDate : dayAfter(lastDate)),
      isClosed,
      openTime: parseTimeOfDay(openTime),
      closeTime: parseTimeOfDay(closeTime),
    }
  })

/** Takes the place of what was said of that day; the other days of a longer exception stay. */
export function withException(entries: readonly SpecialHoursEntry[], added: SpecialHoursEntry): SpecialHoursEntry[] {
  const others = entries.flatMap((entry) => {
    if (added.date < entry.date || added.date > entry.lastDate) return [entry]
    // The parts cover fewer days than the original period, so they must be written from their own
    // fields.
    const { given: _, ...rest } = entry
    const parts = [
      { ...rest, lastDate: dayAfter(added.date, -1) },
      { ...rest, date: dayAfter(added.date) },
    ]
    // Taking the 25th out of the 24th to the 26th leaves one day on either side. For an exception
    // of one day both parts end before they begin, and both are dropped.
    return parts.filter(({ date, lastDate }) => date <= lastDate)
  })
  return [...others, added].toSorted((one, other) => one.date.localeCompare(other.date))
}

export interface MoreHoursEntry {
  hoursTypeId: string
  days: DayMap
}
export const moreHoursFromWire = (moreHours: readonly MoreHours[] = []): MoreHoursEntry[] =>
  moreHours.map(({ hoursTypeId, periods }) => ({ hoursTypeId, days: periodsToDayMap(periods) }))
