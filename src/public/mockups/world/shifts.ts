/*
 * Builds the month's shifts of the first restaurant from a week that repeats, and from them the
 * totals and the calendar grid. Today's shifts of the other two venues are written out apart. The
 * state of a shift is found by comparing a clock with its two ends, and peopleAt uses this to name
 * those at work at a given time.
 */
import { lipowa, type Person, rynek, type Venue, wodna } from './company'
import { dayOfMonth, minutesOf, NOW, TODAY } from './time'

export interface Shift {
  name: Person
  /** "07:00 - 15:00" */
  time: string
}

const iga: Shift = { name: 'Iga Malinowska', time: '07:00 - 15:00' }
const adam: Shift = { name: 'Adam Gajda', time: '12:00 - 20:00' }
const jakub: Shift = { name: 'Jakub Sikora', time: '16:00 - 22:00' }
const jakubAtNight: Shift = { name: 'Jakub Sikora', time: '17:00 - 01:00' }
const nina: Shift = { name: 'Nina Kurek', time: '15:00 - 23:00' }

/** Of the first restaurant: day d has the list at d modulo 7, so the first is that of Tuesdays. */
const dailyShifts: readonly (readonly Shift[])[] = [
  [iga, adam],
  [iga, adam, jakub],
  [iga, adam, nina],
  [iga, adam, nina, jakubAtNight],
  [iga, adam, nina, jakubAtNight],
  [adam, jakub, nina],
  [iga, adam, jakub],
]
/**
 * Day 27 gives 27 % 7 = 6, the last list; day 7 gives 0, the first.
 */
export const shiftsOn = (day: number) => dailyShifts[day % dailyShifts.length]!

/** With fewer people a day is short of staff. */
const enough = 3

const days = Array.from({ length: 31 }, (_, index) => index + 1)
const ofMonth = days.flatMap(shiftsOn)
/**
 * Over 31 days this makes 98 shifts, 4 short days (7, 14, 21 and 28) and 9 night shifts. A night
 * shift is one whose end is the smaller text, as "01:00" < "17:00", which needs hours of two
 * digits.
 */
export const schedule = {
  shifts: ofMonth.length,
  shortDays: days.filter((day) => shiftsOn(day).length < enough).length,
  nightShifts: ofMonth.filter(({ time }) => time.slice(8) < time.slice(0, 5)).length,
}

export interface GridDay {
  key: number
  day: number | null
  shifts: readonly Shift[]
  isToday: boolean
}

/** Five weeks from Monday on; July begins on a Wednesday. */
export const grid: readonly GridDay[] = Array.from({ length: 35 }, (_, key) => {
  // Keys 0 and 1 are the Monday and Tuesday before the month, key 2 is the 1st and key 32 the
  // 31st; the last two cells are blank again.
  const day = key - 1
  if (day < 1 || day > 31) return { key, day: null, shifts: [], isToday: false }
  return { key, day, shifts: shiftsOn(day), isToday: day === dayOfMonth(TODAY) }
})

/**
 * Keyed by the venue objects themselves, so a lookup needs the very object from './company', not a
 * copy.
 */
export const todaysShifts: ReadonlyMap<Venue, readonly Shift[]> = new Map([
  [lipowa, shiftsOn(dayOfMonth(TODAY))],
  [
    wodna,
    [
      { name: 'Ewa Dudek', time: '08:00 - 16:00' },
      { name: 'Tomasz Wilk', time: '10:00 - 18:00' },
      { name: 'Nina Kurek', time: '17:00 - 23:00' },
    ],
  ],
  [
    rynek,
    [
      { name: 'Aleksandra Zawada', time: '07:00 - 15:00' },
      { name: 'Marek Lis', time: '16:00 - 22:00' },
    ],
  ],
])

export function stateOf({ time }: Shift, clock = NOW): 'working' | 'finished' | 'upcoming' {
  // The cuts at 5 and 8 rely on the exact form "07:00 - 15:00".
  const [from, to, now] = [time.slice(0, 5), time.slice(8), clock].map(minutesOf) as [number, number, number]
  if (now < from) return 'upcoming'
  // The start belongs to the shift and the end does not: at 15:00 a shift until 15:00 is finished.
  // One that ends after midnight has to <= from and counts as working from its start to the end of
  // the day.
  return to > from && now >= to ? 'finished' : 'working'
}

/** Who was there when a guest wrote. */
export const peopleAt = (shifts: readonly Shift[], clock: string) =>
  shifts.filter((shift) => stateOf(shift, clock) === 'working').map(({ name }) => name)
