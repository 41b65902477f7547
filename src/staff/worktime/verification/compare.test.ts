/*
 * Checks the comparison of planned and worked hours, and the search for people present at the same
 * time. Short texts such as "Ola 12 08:00-16:00" are turned into rows, which mergeNightShiftRows
 * joins into shifts before anything is compared. The results are written back as short texts, so
 * each case reads as input and expected output. The last test checks the counts and the paging for
 * a large team.
 */
import { expect, it } from 'vitest'
import {
  compareWithSchedule,
  findCrossEmployeeOverlaps,
  mergeNightShiftRows,
  overlapRange,
  presentOf,
  type PlannedRow,
  type WorkedRow,
} from './compare'

const of = (who: string) => ({ user_id: who, profiles: { full_name: who } })

/** "Ola 12 08:00-16:00" in June. */
function planned(text: string, more: Partial<PlannedRow> = {}): PlannedRow {
  // The text is also the row's id, so two rows with the same text need different ids through more.
  const [who, day, hours] = text.split(' ') as [string, string, string]
  const [start_time, end_time] = hours.split('-') as [string, string]
  return {
    id: text,
    date: `2026-06-${day}`,
    start_time: `${start_time}:00`,
    end_time: `${end_time}:00`,
    schedule_type: 'work',
    break_minutes: 30,
    branch_id: 'b',
    linked_schedule_id: null,
    ...of(who),
    ...more,
  }
}
/** "Ola 12T08:00 12T16:00"; without an end the entry is open, with "twice" another one has its time, too. */
function worked(text: string): WorkedRow {
  // The seconds, 20 at the start and 50 at the end, are there to be ignored: 08:00:20 to 16:00:50
  // must still match 08:00-16:00 with a difference of 0.
  const [who, start, end, twice] = text.split(' ') as [string, string, string?, string?]
  return {
    id: text,
    clock_in: `2026-06-${start}:20`,
    clock_out: end ? `2026-06-${end}:50` : null,
    worked_minutes: null,
    isTwice: twice === 'twice',
    ...of(who),
  }
}
const span = (from: string, to: string | null | undefined) => `${from.slice(8, 16)} ${to?.slice(8, 16) ?? ''}`.trim()

/**
 * One night split at midnight, with the link held by either the evening or the morning row. With
 * another name for the morning, the link joins two people, and the rows must stay apart.
 */
const nights = (linked: 'first' | 'second', whose = 'Ola') => [
  planned('Ola 12 22:00-00:00', linked === 'first' ? { linked_schedule_id: 'morning' } : { id: 'evening' }),
  planned(`${whose} 13 00:00-06:00`, linked === 'first' ? { id: 'morning' } : { linked_schedule_id: 'evening' }),
]

// Each case gives a name, the planned rows, the entries and the expected results, latest day
// first. The difference is worked minus planned minutes: 00:10-06:00 against 22:00-06:00 is 350 -
// 480 = -130. A gap between entries may use up the planned break: 240 + 210 = 450 equals 480 - 30,
// so it matches, while 180 + 180 = 360 falls 90 short. Hours entered twice add up, so 480 + 240
// against 480 gives 240.
it.each<[string, PlannedRow[], string[], string[]]>([
  ['to the minute', [planned('Ola 12 08:00-16:00')], ['Ola 12T08:00 12T16:00'], ['12 match 0']],
  ['five minutes late', [planned('Ola 12 08:00-16:00')], ['Ola 12T08:05 12T16:00'], ['12 time_mismatch -5']],
  ['a day too long', [planned('Ola 12 08:00-16:00')], ['Ola 12T08:00 13T16:00'], ['12 time_mismatch 1440']],
  ['as long, but later', [planned('Ola 12 08:00-16:00')], ['Ola 12T17:00 13T01:00'], ['12 time_mismatch 0']],
  ['a night in one row', [planned('Ola 12 22:00-06:00')], ['Ola 12T22:00 13T06:00'], ['12 match 0']],
  ['a night in two rows', nights('first'), ['Ola 12T22:00 13T06:00'], ['12 match 0']],
  ['the same, linked from its morning', nights('second'), ['Ola 12T22:00 13T06:00'], ['12 match 0']],
  ['two people whose rows are linked', nights('first', 'Iga'), [], ['13 missing_timesheet', '12 missing_timesheet']],
  [
    'a night begun after midnight',
    [planned('Ola 12 22:00-06:00')],
    ['Ola 13T00:10 13T06:00'],
    ['12 time_mismatch -130'],
  ],
  [
    'two shifts of one day',
    [planned('Ola 12 08:00-12:00'), planned('Ola 12 16:00-20:00')],
    ['Ola 12T16:00 12T20:00'],
    ['12 missing_timesheet', '12 match 0'],
  ],
  [
    'a planned break',
    [planned('Ola 12 08:00-16:00')],
    ['Ola 12T12:30 12T16:00', 'Ola 12T08:00 12T12:00'],
    ['12 match 0'],
  ],
  [
    'a long one',
    [planned('Ola 12 08:00-16:00')],
    ['Ola 12T08:00 12T11:00', 'Ola 12T13:00 12T16:00'],
    ['12 time_mismatch -90'],
  ],
  [
    'the same hours twice',
    [planned('Ola 12 08:00-16:00')],
    ['Ola 12T08:00 12T16:00 twice', 'Ola 12T08:00 12T12:00 twice'],
    ['12 entered_twice 240'],
  ],
  ['hours that another branch has, too', [], ['Ola 12T08:00 12T16:00 twice'], ['12 entered_twice']],
  ['nobody came', [planned('Ola 14 08:00-12:00'), planned('Ola 14 13:00-18:00')], [], ['14 missing_timesheet']],
  ['nothing planned', [], ['Ola 12T08:00 12T16:00', 'Iga 13T08:00'], ['13 missing_schedule', '12 missing_schedule']],
  ['still at work', [planned('Ola 14 08:00-18:00')], ['Ola 14T08:02'], []],
  ['nobody clocked out', [planned('Ola 14 08:00-12:00')], ['Ola 14T08:02'], ['14 no_clock_out']],
  ['away', [planned('Ola 12 00:00-00:00', { schedule_type: 'vacation' })], [], []],
])('compares %s', (_, rows, entries, found) => {
  // The clock stands at noon on the 14th, which decides the open cases. A shift that ends at 12:00
  // is over, so it counts as missed or not clocked out, while one that runs until 18:00 is not
  // reported yet.
  const range = { first: '2026-06-12', last: '2026-06-30', now: '2026-06-14T12:00' }
  const discrepancies = compareWithSchedule(mergeNightShiftRows(rows), entries.map(worked), range)
  expect(
    discrepancies.map(({ date, type, diffMinutes = '' }) => `${date.slice(8)} ${type} ${diffMinutes}`.trim()),
  ).toEqual(found)
})

// Ten shared minutes are let pass and fifteen are reported. The nights check that hours after
// midnight belong to the next day: 22:00-06:00 on the 12th meets a morning on the 13th, not the
// one on the 12th.
it.each([
  ['ten minutes', ['Ola 12 10:00-18:00', 'Iga 12 17:50-22:00'], []],
  ['a quarter of an hour', ['Ola 12 10:00-18:00', 'Iga 12 17:45-22:00'], ['12T17:45 12T18:00']],
  ['two nights', ['Ola 12 22:00-06:00', 'Iga 12 23:00-07:00'], ['12T23:00 13T06:00']],
  ['a night and the next morning', ['Ola 12 22:00-06:00', 'Iga 13 05:00-13:00'], ['13T05:00 13T06:00']],
  ['a night and the morning before', ['Ola 12 22:00-06:00', 'Iga 12 05:00-13:00'], []],
  ['one person twice', ['Ola 12 10:00-18:00', 'Ola 12 12:00-14:00'], []],
])('finds who is there together: %s', (_, rows, together) => {
  // The arrow function keeps map from passing the index to planned as its second argument.
  const shifts = mergeNightShiftRows(rows.map((text) => planned(text)))
  // The same hours are turned into entries, so each case runs once as a schedule and once as work
  // time, and both must find the same. The worked call only fills the remaining fields.
  const entries = shifts.map(({ id, user_id, start, end }) => ({
    ...worked('Ola 12T08:00'),
    ...of(user_id),
    id,
    clock_in: start,
    clock_out: end,
  }))
  const found = [shifts, presentOf(entries)].map((present) =>
    findCrossEmployeeOverlaps(present, { first: '2026-06-12', last: '2026-06-13', userId: null })
      .slice(0, 20)
      .map(overlapRange)
      .map(({ start, end }) => span(start, end)),
  )
  expect(found).toEqual([together, together])
})

it('shows the pairs of a large team page by page, and those of one person', () => {
  const team = Array.from({ length: 300 }, (_, person) => `P${person}`)
  const shifts = mergeNightShiftRows(
    team.flatMap((who) => [planned(`${who} 12 08:00-16:00`), planned(`${who} 13 08:00-16:00`)]),
  )
  const days = { first: '2026-06-12', last: '2026-06-13' }
  const all = findCrossEmployeeOverlaps(shifts, { ...days, userId: null })
  // Each day has 300 * 299 / 2 pairs, so two days have 300 * 299.
  expect(all.count).toBe(300 * 299)
  // The last two pairs must exist and fall on the earlier day, since the latest come first. The
  // empty object only requires that a second pair is there.
  expect(all.slice(all.count - 2, all.count)).toMatchObject([{ other: { date: '2026-06-12' } }, {}])
  // One person meets 299 others on each of the two days.
  expect(findCrossEmployeeOverlaps(shifts, { ...days, userId: 'P7' }).count).toBe(2 * 299)
})
