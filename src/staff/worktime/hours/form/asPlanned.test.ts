/*
 * Checks that `asPlanned` turns a shift, or two linked halves of a night, into one start and one
 * end with the right days.
 */
import { expect, it } from 'vitest'
import type { LoadedEntry } from '../../schedule/useScheduleEntry'
import { asPlanned } from './timesheetForm'

/**
 * Builds only the fields needed here; the cast covers the rest.
 */
const row = (id: string, date: string, start_time: string | null, end_time: string | null, linked?: string) =>
  ({
    id,
    date,
    start_time,
    end_time,
    branch_id: 'Lipowa',
    user_id: 'Ola',
    linked_schedule_id: linked ?? null,
  }) as LoadedEntry['schedule']

it.each([
  ['a day', row('a', '2026-06-30', '08:00:00', '16:00:00'), null, '30 08:00 – 30 16:00'],
  ['an evening until midnight', row('a', '2026-06-30', '16:00:00', '00:00:00'), null, '30 16:00 – 01 00:00'],
  [
    'a night in two halves, named from its evening',
    row('a', '2026-06-29', '22:00:00', '00:00:00'),
    row('b', '2026-06-30', '00:00:00', '06:00:00', 'a'),
    '29 22:00 – 30 06:00',
  ],
  ['a shift without hours', row('a', '2026-06-30', null, null), null, '30 null – 30 null'],
])('begins an entry with the hours of %s', (_, schedule, linkedSchedule, hours) => {
  // `slice(8)` keeps the day, so "2026-07-01" reads "01". That shows midnight after 30 June
  // landing in the next month, and missing hours staying null on the same day.
  const { work_date_start, clock_in, work_date_end, clock_out } = asPlanned({ schedule, linkedSchedule })
  expect(`${work_date_start?.slice(8)} ${clock_in} – ${work_date_end?.slice(8)} ${clock_out}`).toBe(hours)
})
