/*
 * Checks both form rules with fixed inputs: whether a time on 12 June lies in planned work, and
 * whether a start is too old or too far ahead.
 */
import { expect, it } from 'vitest'
import { isPlanned, lockOf } from './rules'

const shift = (date: string, start_time: string | null, end_time: string | null, schedule_type = 'work') => ({
  date,
  start_time,
  end_time,
  schedule_type,
})
const night = [shift('2026-06-11', '22:00:00', '06:00:00')]
/**
 * The same night as two rows cut at midnight. The first ends at minute 0, so 02:00 is found in the
 * second alone.
 */
const halves = [shift('2026-06-11', '22:00:00', '00:00:00'), shift('2026-06-12', '00:00:00', '06:00:00')]

it.each([
  ['within a shift', [shift('2026-06-12', '08:00:00', '16:00:00')], '16:00', true],
  ['after it', [shift('2026-06-12', '08:00:00', '16:00:00')], '16:01', false],
  ['late in the night of the day before', night, '02:00', true],
  ['after that night', night, '07:00', false],
  ['in the second half of a night', halves, '02:00', true],
  ['after both halves', halves, '07:00', false],
  ['before a night that begins today', [shift('2026-06-12', '22:00:00', '06:00:00')], '05:00', false],
  ['on a day without hours', [shift('2026-06-12', null, null)], '03:00', true],
  ['on leave', [shift('2026-06-12', '00:00:00', '00:00:00', 'vacation')], '00:00', false],
])('knows whether work was planned: %s', (_, rows, time, planned) => {
  expect(isPlanned(rows, '2026-06-12', time)).toBe(planned)
})

it('closes entries after a day, and an hour ahead', () => {
  // Noon by Warsaw's clock. Exactly 24 hours back and one hour ahead still pass; a minute beyond
  // either is closed.
  const now = Date.parse('2026-06-12T12:00:00+02:00')
  expect(
    ['2026-06-11T12:00', '2026-06-11T11:59', '2026-06-12T13:00', '2026-06-12T13:01'].map((at) => lockOf(at, now)),
  ).toEqual([null, 'past', null, 'future'])
})
