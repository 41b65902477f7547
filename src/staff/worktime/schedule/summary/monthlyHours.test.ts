/*
 * Checks the sums per person and the rows of the month with made-up entries, above all night
 * shifts that are split at midnight, lie across the edge of a month or have lost their link.
 */
import { expect, it } from 'vitest'
import type { ListedEntry } from '../useScheduleEntries'
import { hoursIn, minutesByPerson, monthlyHours } from './monthlyHours'

/**
 * Gives each entry an id of its own; monthlyHours finds entries by id, so equal ones would hide
 * each other.
 */
let rows = 0
const entry = (who: string, date: string, hours: string, more: Partial<ListedEntry> = {}): ListedEntry => {
  const [start_time = '', end_time = ''] = hours.split('-')
  return {
    id: String(rows++),
    branch_id: 'b',
    user_id: who,
    schedule_type: 'work',
    date,
    start_time,
    end_time,
    break_minutes: 0,
    status: 'scheduled',
    notes: null,
    linked_schedule_id: null,
    profiles: { full_name: who, email: null },
    branches: null,
    ...more,
  }
}
/**
 * Two hours before midnight and six after it, less a break of 30 minutes: 120 + 330 = 450. Each
 * half names the other.
 */
const pair = (who: string, from: string, to: string): ListedEntry[] => [
  entry(who, from, '22:00-00:00', { id: `${who}1`, linked_schedule_id: `${who}2` }),
  entry(who, to, '00:00-06:00', { id: `${who}2`, linked_schedule_id: `${who}1`, break_minutes: 30 }),
]

it('adds up what somebody does elsewhere, both halves of a night too', () => {
  const planned = [...pair('Ola', '2026-04-10', '2026-04-11'), entry('Ola', '2026-05-01', '08:00-12:00')]
  expect([...minutesByPerson(planned, '2026-04')]).toEqual([['Ola', 450]])
})

it('sums up the shifts of a month', () => {
  const shown = monthlyHours(
    [
      ...pair('Łucja', '2026-04-10', '2026-04-11'),
      ...pair('Zoja', '2026-03-31', '2026-04-01'),
      ...pair('Lech', '2026-04-30', '2026-05-01').map((half) => ({ ...half, linked_schedule_id: null })),
      entry('Anna', '2026-04-02', '00:00-00:00', { schedule_type: 'vacation' }),
      entry('Anna', '2026-04-03', '00:00-00:00', { schedule_type: 'vacation' }),
      entry('Ćma', '2026-04-03', '08:00-12:00'),
      entry('Ćma', '2026-04-03', '18:00-02:20'),
    ],
    '2026-04',
    new Map([
      ['Ćma', 160],
      ['Anna', 0],
    ]),
  )
  // Ćma has 240 + 500 = 740 minutes on one date, so 12.3 hours and one day. Zoja keeps only the
  // half of 1 April, Lech only that of 30 April. Anna's wish of 0 comes out as null, and the order
  // is the Polish one, with Ł after L.
  expect(shown.map(({ name, days, minutes, wished }) => [name, days, hoursIn(minutes), wished])).toEqual([
    ['Anna', 2, 0, null],
    ['Ćma', 1, 12.3, 160],
    ['Lech', 1, 2, null],
    ['Łucja', 1, 7.5, null],
    ['Zoja', 1, 5.5, null],
  ])
})
