/*
 * Pins down how typed days and times are read and where the usual spans begin and end. The
 * reference day is handed in wherever the result depends on it, so the outcome is the same on any
 * date.
 */
import { expect, it } from 'vitest'
import { readDay, readTime, toDate, usualSpans } from './days'

/**
 * 12 June 2026: Date counts months from 0.
 */
const today = new Date(2026, 5, 12)

it.each([
  ['12.06.2026', '2026-06-12'],
  ['1.6', '2026-06-01'],
  ['01062027', '2027-06-01'],
  ['0106', '2026-06-01'],
  ['3/5/98', '1998-05-03'],
  ['2026-06-12', '2026-06-12'],
  ['12 czerwca 2026', '2026-06-12'],
  ['3 paź', '2026-10-03'],
  ['31.02.2026', null],
  ['29.02.2028', '2028-02-29'],
  ['12.13.2026', null],
  ['jutro', null],
  ['12', null],
])('reads %s as %s', (text, day) => expect(readDay(text, 'pl-PL', today)).toBe(day))

// On 3 January 2027, 30 December is four days back but almost a year ahead, so the nearest one
// lies in 2026. With an end, days before today drop out first, and today itself still counts.
it.each([
  ['30.12', '2027-01-03', false, '2026-12-30'],
  ['3012', '2027-01-03', false, '2026-12-30'],
  ['2 stycznia', '2026-12-30', false, '2027-01-02'],
  ['31.12', '2027-01-03', true, '2027-12-31'],
  ['3.1', '2027-01-03', true, '2027-01-03'],
  ['29.02', '2027-01-03', true, '2028-02-29'],
])('takes %s on %s for the nearest day, and an end (%s) for the next', (text, now, isAhead, day) =>
  expect(readDay(text, 'pl-PL', toDate(now), isAhead)).toBe(day),
)

it.each([
  ['16:30', '16:30'],
  ['930', '09:30'],
  ['9', '09:00'],
  ['21.15', '21:15'],
  ['24:00', null],
  ['12:60', null],
])('reads the time %s as %s', (text, time) => expect(readTime(text)).toBe(time))

// 4 January 2026 is a Sunday, the last day of its week, so Monday lies six days back, in the old
// year.
it('counts weeks from Monday and months across the year', () => {
  expect(usualSpans(new Date(2026, 0, 4))).toMatchObject({
    thisWeek: { from: '2025-12-29', to: '2026-01-04' },
    lastMonth: { from: '2025-12-01', to: '2025-12-31' },
  })
})
