/*
 * Checks how Google's opening periods become hours by day and how edits become periods again. The
 * first tests go through periodsToDayMap and dayMapToPeriods alone; the later ones pass shared
 * sample hours through changedHours and look at what would be sent. Together they hold the rule
 * that periods nobody touched come out exactly as they went in.
 */
import { expect, it } from 'vitest'
import type { Hours, OpenPeriod, WeekDay } from '../listing'
import { changedHours, noEdits } from './edits'
import { dayMapToPeriods, periodsToDayMap, type SpecialHoursEntry, withException } from './periods'

/**
 * Builds a period in whole hours. Closing at 0 gives an empty time, so the reading of a time
 * without fields as 00:00 is tried too, while 24 stays as 24 hours.
 */
const open = (openDay: WeekDay, from: number, closeDay: WeekDay, to: number): OpenPeriod => ({
  openDay,
  openTime: { hours: from },
  closeDay,
  closeTime: to ? { hours: to } : {},
})

it.each<[string, OpenPeriod[], Partial<Record<WeekDay, string>>]>([
  ['two openings', [open('MONDAY', 11, 'MONDAY', 15), open('MONDAY', 17, 'MONDAY', 22)], { MONDAY: '11-15 17-22' }],
  ['the end of the day', [open('MONDAY', 11, 'MONDAY', 24)], { MONDAY: '11-24' }],
  ['the same, as the next day', [open('MONDAY', 11, 'TUESDAY', 0)], { MONDAY: '11-24' }],
  ['a night', [open('SUNDAY', 18, 'MONDAY', 2)], { SUNDAY: '18-02' }],
  [
    'a night in two parts of one day',
    [open('FRIDAY', 18, 'FRIDAY', 24), open('FRIDAY', 0, 'FRIDAY', 2)],
    { FRIDAY: '18-02' },
  ],
  [
    'a weekend without an end',
    [open('FRIDAY', 18, 'SUNDAY', 20)],
    { FRIDAY: '18-24', SATURDAY: '00-24', SUNDAY: '00-20' },
  ],
])('reads %s', (_, periods, expected) => {
  // Closed days have empty lists in the map and are left out, so the expected values name the open
  // days alone.
  const days = Object.entries(periodsToDayMap(periods)).filter(([, hours]) => hours.length > 0)
  // Shortens 18:00 to 02:00 into 18-02. Minutes are cut off, so these cases say nothing about
  // them.
  const short = days.map(([day, hours]) => [
    day,
    hours.map(({ from, to }) => `${from.slice(0, 2)}-${to.slice(0, 2)}`).join(' '),
  ])
  expect(Object.fromEntries(short)).toEqual(expected)
})

it('lets a night end on the next day', () => {
  // 02:00 is not later than 18:30, so the closing day moves on by one, and after Sunday the week
  // wraps round to Monday.
  expect(dayMapToPeriods({ SUNDAY: [{ from: '18:30', to: '02:00' }] })).toEqual([
    {
      openDay: 'SUNDAY',
      openTime: { hours: 18, minutes: 30 },
      closeDay: 'MONDAY',
      closeTime: { hours: 2, minutes: 0 },
    },
  ])
})

/**
 * The order of the periods matters, as a test below takes the first four by position. Friday is a
 * night in two parts, and the last period runs over two days, so that an edit to Sunday has to
 * split it.
 */
const hours: Hours = {
  regularHours: {
    periods: [
      open('MONDAY', 11, 'MONDAY', 15),
      open('MONDAY', 17, 'MONDAY', 24),
      open('FRIDAY', 18, 'FRIDAY', 24),
      open('FRIDAY', 0, 'FRIDAY', 2),
      open('SATURDAY', 12, 'SUNDAY', 20),
    ],
  },
  specialHours: {
    specialHourPeriods: [
      {
        startDate: { year: 2026, month: 12, day: 24 },
        endDate: { year: 2026, month: 12, day: 26 },
        isClosed: true,
      },
    ],
  },
  moreHours: [{ hoursTypeId: 'PIZZA_NIGHT', periods: [open('FRIDAY', 20, 'FRIDAY', 23)] }],
}

it('changes what was changed, and leaves all else as Google wrote it', () => {
  const [lunch, dinner, late, early] = hours.regularHours!.periods!
  const sunday = [{ from: '10:00', to: '12:00' }]
  // The period from Saturday 12:00 to Sunday 20:00 is cut in two: its Sunday part goes, and its
  // Saturday part is written anew to end at 24:00. The new Sunday comes last, after what was kept.
  expect(changedHours(hours, { ...noEdits, week: { SUNDAY: sunday } })).toEqual({
    regularHours: {
      periods: [
        lunch,
        dinner,
        late,
        early,
        {
          openDay: 'SATURDAY',
          openTime: { hours: 12, minutes: 0 },
          closeDay: 'SATURDAY',
          closeTime: { hours: 24, minutes: 0 },
        },
        ...dayMapToPeriods({ SUNDAY: sunday }),
      ],
    },
  })
  // switched off and on again
  const monday = periodsToDayMap(hours.regularHours!.periods).MONDAY
  expect(changedHours(hours, { ...noEdits, week: { MONDAY: monday } })).toEqual({})
  // a kind without hours is not one
  expect(changedHours(hours, { ...noEdits, services: { BRUNCH: {} } })).toEqual({})
  // The list of other kinds is sent whole, so the kind already there must stand beside the added
  // one.
  expect(changedHours(hours, { ...noEdits, services: { BRUNCH: { SUNDAY: sunday } } })).toEqual({
    moreHours: [hours.moreHours![0], { hoursTypeId: 'BRUNCH', periods: dayMapToPeriods({ SUNDAY: sunday }) }],
  })
})

it('takes one day out of a longer exception', () => {
  const day = (date: string, more: Partial<SpecialHoursEntry> = {}): SpecialHoursEntry => ({
    date,
    lastDate: date,
    isClosed: true,
    openTime: '09:00',
    closeTime: '22:00',
    ...more,
  })
  // Closes at 01:00, so on the wire it ends on the 26th although it belongs to the 25th.
  const opened = day('2026-12-25', { isClosed: false, openTime: '20:00', closeTime: '01:00' })
  // The closed days from the 24th to the 26th fall into two single days around the new one. The
  // 26th stays closed even though the night before runs into it.
  const { specialHours } = changedHours(hours, { ...noEdits, exceptions: [(all) => withException(all, opened)] })
  const on = (date: number) => ({ year: 2026, month: 12, day: date })
  expect(specialHours!.specialHourPeriods).toEqual([
    { startDate: on(24), endDate: on(24), isClosed: true },
    {
      startDate: on(25),
      endDate: on(26),
      isClosed: false,
      openTime: { hours: 20, minutes: 0 },
      closeTime: { hours: 1, minutes: 0 },
    },
    { startDate: on(26), endDate: on(26), isClosed: true },
  ])
})
