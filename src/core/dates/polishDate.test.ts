/*
 * Pins Poland's days and times to fixed instants while the device is set to other zones. The
 * device's zone comes from a stubbed `TZ` and the present from a fake clock; both are put back
 * after each test, so no case leaks into the next. Many cases lie near midnight, near the business
 * day's start at 5, or in the nights when the clocks change.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest'
import { formatClock, formatDayAndClock, formatMoment, inPoland, momentsOf } from './clock'
import {
  formatLocalDate,
  getBusinessDate,
  getMsUntilPolishMidnight,
  getPolishToday,
  getPolishYesterday,
  polishMoment,
} from './polishDate'

const HOUR = 3_600_000

beforeEach(() => void vi.useFakeTimers())
afterEach(() => {
  vi.useRealTimers()
  vi.unstubAllEnvs()
})

describe.each(['UTC', 'America/New_York', 'Pacific/Auckland'])('on a device set to %s', (zone) => {
  beforeEach(() => void vi.stubEnv('TZ', zone))

  // On 29 March clocks jump from 02:00 to 03:00, so 01:59 and 03:00 are one minute apart: 00:59
  // and 01:00 in UTC.
  it.each([
    ['2026-03-29', '01:59', '2026-03-29T00:59:00.000Z'],
    ['2026-03-29', '03:00', '2026-03-29T01:00:00.000Z'],
    ['2026-10-25', '03:00', '2026-10-25T02:00:00.000Z'],
    ['2026-06-12', '00:30', '2026-06-11T22:30:00.000Z'],
  ])('knows when it is %s, %s in Poland', (day, time, instant) => {
    expect(polishMoment(day, time)).toBe(instant)
  })

  // After the instant come today, yesterday, the business day and the milliseconds until midnight.
  // At 04:59:59.900 the wait is counted from 04:59:59, hence 19 hours and a whole second, though
  // only a tenth of that second remains.
  it.each([
    ['the last second of a year', '2026-12-31T23:59:59+01:00', '2026-12-31', '2026-12-30', '2026-12-31', 1000],
    ['its end', '2027-01-01T00:00:00+01:00', '2027-01-01', '2026-12-31', '2026-12-31', 24 * HOUR],
    ['half past midnight', '2026-06-12T00:30:00+02:00', '2026-06-12', '2026-06-11', '2026-06-11', 23.5 * HOUR],
    [
      'the end of a night shift',
      '2026-06-12T04:59:59.900+02:00',
      '2026-06-12',
      '2026-06-11',
      '2026-06-11',
      19 * HOUR + 1000,
    ],
    ['the morning', '2026-06-12T05:00:00+02:00', '2026-06-12', '2026-06-11', '2026-06-12', 19 * HOUR],
    ['1 March', '2027-03-01T12:00:00+01:00', '2027-03-01', '2027-02-28', '2027-03-01', 12 * HOUR],
    ['1 March of a leap year', '2028-03-01T12:00:00+01:00', '2028-03-01', '2028-02-29', '2028-03-01', 12 * HOUR],
    [
      'the start of a day of 23 hours',
      '2026-03-29T00:00:00+01:00',
      '2026-03-29',
      '2026-03-28',
      '2026-03-28',
      23 * HOUR,
    ],
    ['one hour later', '2026-03-29T01:00:00+01:00', '2026-03-29', '2026-03-28', '2026-03-28', 22 * HOUR],
    ['its morning', '2026-03-29T05:00:00+02:00', '2026-03-29', '2026-03-28', '2026-03-29', 19 * HOUR],
    [
      'the start of a day of 25 hours',
      '2026-10-25T00:00:00+02:00',
      '2026-10-25',
      '2026-10-24',
      '2026-10-24',
      25 * HOUR,
    ],
    ['one hour later', '2026-10-25T01:00:00+02:00', '2026-10-25', '2026-10-24', '2026-10-24', 24 * HOUR],
    ['its second 02:30', '2026-10-25T02:30:00+01:00', '2026-10-25', '2026-10-24', '2026-10-24', 21.5 * HOUR],
  ])('tells the Polish days at %s', (_, instant, today, yesterday, business, untilMidnight) => {
    vi.setSystemTime(instant)
    expect([getPolishToday(), getPolishYesterday(), getBusinessDate(), getMsUntilPolishMidnight()]).toEqual([
      today,
      yesterday,
      business,
      untilMidnight,
    ])
  })

  // 01:30 UTC on 25 October is the second 02:30 of that night, since the clocks went back at 01:00
  // UTC.
  it.each([
    ['2026-06-12T10:05:09Z', '12:05', '12.06.2026 12:05', '12:05:09'],
    ['2026-12-31T23:30:00Z', '00:30', '01.01.2027 00:30', '00:30:00'],
    ['2026-10-25T01:30:00Z', '02:30', '25.10.2026 02:30', '02:30:00'],
  ])('writes %s as clocks in Poland show it', (instant, clock, moment, time) => {
    expect([
      formatClock(instant),
      formatMoment(instant),
      new Date(instant).toLocaleTimeString('pl-PL', inPoland),
    ]).toEqual([clock, moment, time])
    expect(formatDayAndClock(instant)).toBe(`${moment.slice(0, 5)}, ${clock}`)
  })

  it('knows when days in Poland begin and end', () => {
    // These two days last 47 hours: the first begins at UTC+1, the second ends at UTC+2, one
    // millisecond before 22:00 UTC.
    expect(momentsOf('2026-03-28', '2026-03-29')).toEqual({
      start: '2026-03-27T23:00:00.000Z',
      end: '2026-03-29T21:59:59.999Z',
    })
  })
})

// The instant is 19:30 on 1 July in New York but 01:30 on 2 July in Warsaw; here the device's zone
// decides, unlike above.
it.each([
  ['UTC', '2026-07-01'],
  ['America/New_York', '2026-07-01'],
  ['Europe/Warsaw', '2026-07-02'],
])('keeps a device in %s its own day where that is meant', (zone, day) => {
  vi.stubEnv('TZ', zone)
  expect(formatLocalDate(new Date('2026-07-01T23:30:00Z'))).toBe(day)
})
