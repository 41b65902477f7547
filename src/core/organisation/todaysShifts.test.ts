/*
 * Checks which shifts count for a day and whether one is on at a given moment. The dates are
 * fixed, so the result does not hang on the day of the run.
 */
import { expect, it } from 'vitest'
import { currentShifts, isWithinShift, type Shift } from './todaysShifts'

const shift = (date: string, start_time: string | null, end_time: string | null, schedule_type = 'work') =>
  ({ branch_id: 'a', date, start_time, end_time, schedule_type }) as Shift

it.each<[string, Shift, counts: boolean]>([
  ['today', shift('2026-06-12', '08:00', '16:00'), true],
  ['today without hours', shift('2026-06-12', null, null), true],
  ['last night', shift('2026-06-11', '22:00:00', '06:00:00'), true],
  ['yesterday', shift('2026-06-11', '08:00', '16:00'), false],
  ['a holiday', shift('2026-06-12', null, null, 'vacation'), false],
])('counts a shift of %s: %s', (_, entry, counts) => {
  expect(currentShifts([entry], '2026-06-12')).toHaveLength(counts ? 1 : 0)
})

// The Z marks Warsaw's wall time written as if it were UTC. A shift from 22:00 to 06:00 holds
// until 07:00, so 06:59 is in and 07:01 is out; there is no such hour before the start. Equal
// times, 08:00 to 08:00, make a full day.
it.each<[string, Shift, boolean]>([
  ['2026-06-12T06:59:00Z', shift('2026-06-11', '22:00', '06:00'), true],
  ['2026-06-12T07:01:00Z', shift('2026-06-11', '22:00', '06:00'), false],
  ['2026-06-12T07:59:00Z', shift('2026-06-12', '08:00', '16:00'), false],
  ['2026-06-12T17:00:00Z', shift('2026-06-12', '08:00:00', '16:00:00'), true],
  ['2026-06-13T07:00:00Z', shift('2026-06-12', '08:00', '08:00'), true],
  ['2026-06-12T23:59:00Z', shift('2026-06-12', null, null), true],
])('at %s', (clock, entry, isOn) => {
  expect(isWithinShift(entry, Date.parse(clock))).toBe(isOn)
})
