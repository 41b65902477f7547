/*
 * Pins down the arithmetic of planned shifts: their length, whether two entries clash, which rows
 * form one night shift, and how days and spans are counted and written.
 */
import { expect, it } from 'vitest'
import { daysBetween, fallTogether, formatGapRange, minutesOf, nightShiftOf } from '.'

// Past midnight the sum is 360 − 1320 + 1440 − 30 = 450. Equal times add no day, so an absence
// measures 0, and 15 minutes less a break of 30 stops at 0 rather than −15.
it.each([
  ['a day', '08:00:00', '16:00:00', 30, 450],
  ['past midnight', '22:00', '06:00', 30, 450],
  ['until midnight', '16:00', '00:00', null, 480],
  ['an absence', '00:00', '00:00', 0, 0],
  ['a break longer than the shift', '08:00', '08:15', 30, 0],
  ['without times', null, null, 0, 0],
])('measures %s', (_, start_time, end_time, break_minutes, minutes) => {
  expect(minutesOf({ start_time, end_time, break_minutes })).toBe(minutes)
})

// Rows without a date or type fall on the shift's own day as work. The night before, 22:00 to
// 09:00, spans −120 to 540 and overlaps 480 to 960; ending at 08:00 it stops at 480, and spans
// that only touch do not clash.
it.each([
  ['the same hours of one day', '10:00', '18:00', true],
  ['one after the other', '18:00', '22:00', false],
  ['a night that runs into the morning', '22:00', '09:00', false],
  ['the night before, too long', '22:00', '09:00', true, '2026-10-23'],
  ['the night before', '22:00', '08:00', false, '2026-10-23'],
  ['a leave', '00:00', '00:00', true, '2026-10-24', 'vacation'],
  ['a leave on the next day', '00:00', '00:00', false, '2026-10-25', 'vacation'],
])(
  'knows whether a shift from 8 to 16 leaves time for %s',
  (_, start_time, end_time, together, date = '2026-10-24', schedule_type = 'work') => {
    const shift = { date: '2026-10-24', start_time: '08:00', end_time: '16:00', schedule_type: 'work' }
    const other = { date, start_time, end_time, schedule_type }
    // Minutes are counted from the first argument's date, so both orders are checked.
    expect([fallTogether(shift, other), fallTogether(other, shift)]).toEqual([together, together])
  },
)

it('joins only what is one night shift', () => {
  const row = (id: string, date: string, start: string, end: string, more = {}) => ({
    id,
    date,
    start_time: start,
    end_time: end,
    break_minutes: 0,
    branch_id: 'b',
    user_id: 'u',
    linked_schedule_id: null,
    ...more,
  })
  const evening = row('e', '2026-10-24', '22:00:00', '00:00:00')
  const morning = row('m', '2026-10-25', '00:00:00', '06:00:00', { linked_schedule_id: 'e' })
  expect(nightShiftOf(evening, morning)).toEqual([evening, morning])
  expect(nightShiftOf(morning, evening)).toEqual([evening, morning])
  // Each variant breaks one condition: the link, the person, the branch, consecutive days, or
  // meeting at midnight.
  const others = [
    { ...morning, linked_schedule_id: null },
    { ...morning, user_id: 'other' },
    { ...morning, branch_id: 'other' },
    { ...morning, date: '2026-10-27' },
    row('d', '2026-10-25', '10:00', '18:00', { linked_schedule_id: 'e' }),
  ]
  for (const other of others) expect(nightShiftOf(evening, other)).toBeNull()
})

it('counts days over the change of the clocks, and writes spans that go on tomorrow', () => {
  // Days without a time parse as UTC, so the night the clocks change still leaves exactly 48
  // hours.
  expect(daysBetween('2025-03-31', '2025-03-29')).toBe(2)
  expect([formatGapRange(960, 1440), formatGapRange(1320, 1560)]).toEqual(['16:00–00:00', '22:00–02:00 (nast. dnia)'])
})
