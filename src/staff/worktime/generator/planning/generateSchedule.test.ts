/*
 * Checks the shift planner on small made-up branches, written in whole hours to keep the cases
 * readable. person, need and comes turn such strings as "08-16" into the rows that the planner
 * takes; plan fills in defaults, and shiftsOf and gapsOf turn the result back into short strings.
 * A table of cases covers who gets which hours, and separate tests follow for runs of work,
 * strains, counted hours and speed.
 */
import { expect, it } from 'vitest'
import { weekdays } from '../../preferences/availability'
import { generateSchedule, type PlanInput } from './generateSchedule'
import { addDaysToIsoDate } from './minutes'
import { strainsOf } from './strains'
import type { Need } from './need'
import type { Employee } from './worker'

const MONDAY = '2026-06-01'
/**
 * Day 0 is Monday, so the index serves as the day of the week as long as the run starts on a
 * Monday.
 */
const run = (length: number, first = MONDAY) =>
  Array.from({ length }, (_, index) => ({ date: addDaysToIsoDate(first, index), day_of_week: index % 7 }))

/** Can work at the same hours, such as "08-16 18-20", on every day. */
const person = (name: string, hours: string | null, more: Partial<Employee> & { wants?: number } = {}): Employee => ({
  user_id: name,
  full_name: name,
  positionIds: [],
  preferences:
    hours === null
      ? null
      : (Object.fromEntries([
          ['desired_monthly_hours', more.wants ?? null],
          ...weekdays.flatMap((day) =>
            hours.split(' ').flatMap((range, place) => {
              const [start, end] = range.split('-').map((hour) => `${hour}:00:00`)
              // The first range of a day has bare field names, the second ends in _2: "08-16
              // 18-20" puts 08:00:00 in the _start field and 18:00:00 in _start_2.
              const suffix = place ? `_${place + 1}` : ''
              return [
                [`${day}_start${suffix}`, start],
                [`${day}_end${suffix}`, end],
              ]
            }),
          ),
        ]) as Employee['preferences']),
  ...more,
})

/**
 * One row for each weekday, so a test of several days needs no more. What is in more comes last
 * and wins, which is how a case sets minutes that the short form cannot, such as an end at 10:20.
 */
const need = (hours: string, people: number | null = 1, more: Partial<Need> = {}): Need[] => {
  const [start, end] = hours.split('-')
  return weekdays.map((_, day_of_week) => ({
    day_of_week,
    start_time: `${start}:00`,
    end_time: `${end}:00`,
    required_staff_count: people,
    is_24h: false,
    position_id: null,
    substitute_position_ids: [],
    position_label: null,
    ...more,
  }))
}

/**
 * Unless a case says otherwise, one Monday is planned, with at most five days in a row and one off
 * after them, and positions play no part.
 */
const plan = (employees: Employee[], requirements: Need[], more: Partial<PlanInput> = {}) =>
  generateSchedule({
    employees,
    requirements,
    workHours: [],
    days: run(1),
    config: { maxConsecutiveDays: 5, minRestDays: 1 },
    usePositions: false,
    ...more,
  })

/** "A 10-16": who works when; with a date where it is not the Monday. */
const shiftsOf = ({ shifts }: ReturnType<typeof plan>) =>
  shifts.map(
    ({ user_id, date, start_time, end_time }) =>
      `${user_id} ${start_time.slice(0, 2)}-${end_time.slice(0, 2)}${date === MONDAY ? '' : ` ${date}`}`,
  )
/**
 * Hours past 24 belong to the next morning: '23 27 1' is one person missing from 23:00 to 03:00. A
 * label is added only where the gap has one.
 */
const gapsOf = ({ gaps }: ReturnType<typeof plan>) =>
  gaps.map(({ startMin, endMin, missing, position_label: label }) =>
    [startMin / 60, endMin / 60, missing, ...(label ? [label] : [])].join(' '),
  )

/** A shift that somebody entered for a day of June. */
function comes(hours: string, position = 'waiter', day = 1) {
  const [start_time, end_time] = hours.split('-').map((hour) => `${hour}:00:00`) as [string, string]
  // Day 1 is the Monday, so 0 is May 31 and negative days lie further back. An end before the
  // start, as in 22-06, is on the next morning.
  return { date: addDaysToIsoDate(MONDAY, day - 1), start_time, end_time, positionIds: [position] }
}
const cook = { position_id: 'cook', position_label: 'Kucharz' }
const closed = weekdays.map((_, day_of_week) => ({ day_of_week, is_open: false }))

// The first case, step by step: at 10 only A is there, and he stays until 16. One more is needed
// from 10, but B's window opens at 12, so the planner jumps there and B works until 18, when the
// need ends. One person is missing from 10 to 12 and from 16 to 18.
it.each<[string, ReturnType<typeof plan>, string[], string[]]>([
  [
    'cuts shifts to what people can and what is needed',
    plan([person('A', '08-16'), person('B', '12-20')], need('10-18', 2)),
    ['A 10-16', 'B 12-18'],
    ['10 12 1', '16 18 1'],
  ],
  [
    'adds up needs that overlap, and counts one where no number is said',
    plan([person('A', '08-20'), person('B', '08-20')], [...need('10-14', null), ...need('12-16'), ...need('10-16', 0)]),
    ['A 10-16', 'B 12-14'],
    [],
  ],
  ['plans over midnight', plan([person('A', '22-06')], need('18-02')), ['A 22-02'], ['18 22 1']],
  [
    'dates what begins after midnight on the next day',
    plan([person('A', '18-00'), person('B', '22-06')], need('18-02')),
    ['A 18-00', 'B 00-02 2026-06-02'],
    [],
  ],
  [
    'leaves out who said nothing, who can at no time, and who is away',
    plan(
      [person('A', null), person('B', '10-10'), person('C', '08-20', { takenDays: new Set([MONDAY]) })],
      need('10-12'),
    ),
    [],
    ['10 12 1'],
  ],
  [
    'gives nobody two shifts a day',
    plan([person('A', '08-12 14-18')], [...need('08-12'), ...need('14-18')]),
    ['A 08-12'],
    ['14 18 1'],
  ],
  [
    'lets nobody begin before his last shift is over, or stay when the next one begins',
    plan([person('A', '05-03', { otherShifts: [comes('22-06', '', 0), comes('23-03')] })], need('05-03')),
    ['A 06-23'],
    ['5 6 1', '23 27 1'],
  ],
  [
    'needs nobody twice who comes anyway',
    plan([person('A', '08-20')], need('10-18', 2), { kept: [comes('12-14'), comes('12-18'), comes('10-18', 'x', 2)] }),
    ['A 10-12'],
    ['10 12 1', '14 18 1'],
  ],
  [
    'counts him for what he is made for first',
    plan(
      [person('A', '08-20', { positionIds: ['waiter', 'cook'] })],
      [
        ...need('10-12', 1, { ...cook, substitute_position_ids: ['waiter'] }),
        ...need('10-12', 1, { position_id: 'waiter' }),
      ],
      { usePositions: true, kept: [comes('10-12', 'waiter')] },
    ),
    ['A 10-12'],
    [],
  ],
  ['plans nothing for a closed day', plan([person('A', '08-20')], need('10-12'), { workHours: closed }), [], []],
  [
    'needs people round the clock',
    plan([person('A', '08-20')], need('10-12', 1, { is_24h: true })),
    ['A 08-20'],
    ['0 8 1', '20 24 1'],
  ],
  [
    'prefers who still lacks hours to who wants none, and among these who is named first',
    plan([person('A', '08-20'), person('B', '08-20'), person('C', '08-20', { wants: 160 })], need('10-12', 2)),
    ['C 10-12', 'A 10-12'],
    [],
  ],
  [
    'puts holders of a position before those who may stand in, whatever hours they lack',
    plan(
      [
        person('A', '08-20', { positionIds: ['waiter'], wants: 160 }),
        person('B', '08-20', { positionIds: ['cook'] }),
        person('C', '08-20', { positionIds: ['driver'] }),
      ],
      need('10-12', 3, { ...cook, substitute_position_ids: ['waiter'] }),
      { usePositions: true },
    ),
    ['B 10-12', 'A 10-12'],
    ['10 12 1 Kucharz'],
  ],
  [
    'fills first what few can do, and a need without positions not at all',
    plan(
      [person('A', '08-20', { positionIds: ['cook', 'waiter'] }), person('B', '08-20', { positionIds: ['waiter'] })],
      [...need('10-12', 1, { position_id: 'waiter' }), ...need('10-12', 1, cook), ...need('14-16')],
      { usePositions: true },
    ),
    ['A 10-12', 'B 10-12'],
    ['14 16 1'],
  ],
])('%s', (_, result, shifts, gaps) => {
  expect([shiftsOf(result), gapsOf(result)]).toEqual([shifts, gaps])
})

it('lets people rest after so many days in a row, and keeps runs of work together', () => {
  const daysOf = (name: string, { shifts }: ReturnType<typeof plan>) =>
    shifts.filter(({ user_id }) => user_id === name).map(({ date }) => Number(date.slice(-2)))
  // The days are handed over backwards to show that the planner sorts them itself.
  const alone = plan([person('A', '08-20')], need('10-12'), { days: run(14).toReversed() })
  // Five days up to the 5th, the 6th off, five more up to the 11th, the 12th off.
  expect(daysOf('A', alone)).toEqual([1, 2, 3, 4, 5, 7, 8, 9, 10, 11, 13, 14])
  // he has worked the last three days of the month before
  const before = [-2, -1, 0].map((day) => comes('10-12', '', day))
  const going = plan([person('A', '08-20', { otherShifts: before })], need('10-12'), { days: run(5) })
  // Three days in May and two in June make five, so the 3rd is off.
  expect(daysOf('A', going)).toEqual([1, 2, 4, 5])
  // A break as long as the shift leaves 0 minutes to count, so hours cannot decide between the
  // two. A works three days and rests on the 4th and 5th; on the 6th he could return, but B is in
  // the middle of his run and keeps it.
  const both = plan([person('A', '10-11'), person('B', '10-11')], need('10-11'), {
    days: run(8),
    config: { maxConsecutiveDays: 3, minRestDays: 2, breakMinutes: 60 },
  })
  expect([daysOf('A', both), daysOf('B', both)]).toEqual([
    [1, 2, 3, 7, 8],
    [4, 5, 6],
  ])
})

it('goes on from the shifts that stay, in hours and in days', () => {
  const keeps = (...days: number[]) => days.map((day) => ({ ...comes('08-16', '', day), break_minutes: 30 }))
  const staying = (name: string, ...days: number[]) =>
    person(name, '08-16', {
      wants: 30,
      otherShifts: keeps(...days),
      takenDays: new Set(keeps(...days).map(({ date }) => date)),
    })
  const made = plan([staying('A', 0, 3, 4, 5, 8, 9), staying('B')], need('08-16'), { days: run(9) })
  // B first, who has no hours yet, until he is due a day off; with the 7th, A would work seven days in a row
  expect(made.shifts.map(({ user_id, date }) => `${user_id}${Number(date.slice(-2))}`)).toEqual([
    'B1',
    'B2',
    'B3',
    'B4',
    'B5',
    'A6',
    'B7',
    'B8',
    'B9',
  ])
  // Five shifts that stay in June and the new one of the 6th make six, at 480 - 30 = 450 minutes
  // each; the one of May 31 does not count towards the month's hours.
  expect(made.perEmployee[0]).toMatchObject({ minutes: 6 * 450, plannedMinutes: 450, days: 6 })
  expect(made.underfilledEmployees).toEqual([])
})

it('tells whose shifts are very long or leave little time to rest, also beside shifts that stay', () => {
  const otherShifts = [comes('08-16', '', 3)]
  // A's first night runs 13 hours, 780 minutes. His second is cut at 08:00 on the 3rd, when the
  // shift that stays begins, and so leaves 0 minutes of rest. B's 12 hours are not reported.
  const nights = [person('A', '22-11', { otherShifts }), person('B', '08-20')]
  const { shifts } = plan(nights, [...need('22-11'), ...need('08-20')], { days: run(2) })
  expect(
    strainsOf(shifts, nights).map(({ userId, shift, kind, minutes }) => [userId, shift.date.slice(-2), kind, minutes]),
  ).toEqual([
    ['A', '01', 'long', 780],
    ['A', '02', 'unrested', 0],
  ])
})

it('counts hours less a break, which is never longer than the shift, and names who is left short', () => {
  const short = need('10-18', 1, { end_time: '10:20:00' })
  const { shifts, perEmployee, underfilledEmployees } = plan(
    [person('A', '08-11', { wants: 4 }), person('B', '11-20', { wants: 12 })],
    [...short, ...need('12-19')],
  )
  expect(shifts.map(({ break_minutes }) => break_minutes)).toEqual([20, 30])
  // A works 20 minutes, all of it break; B works 7 hours, 420 minutes less 30.
  expect(perEmployee.map(({ minutes }) => minutes)).toEqual([0, 390])
  // Only a lack of more than 4 hours is reported. A lacks exactly 240 minutes and is not named; B
  // has 390, which is below 720 - 240 = 480.
  expect(underfilledEmployees).toEqual([{ user_id: 'B', full_name: 'B', assignedHours: 6.5, desiredHours: 12 }])
})

it('plans a month of forty people in less than a second, each time alike', () => {
  const positions = ['cook', 'waiter', 'driver', 'bar']
  const people = Array.from({ length: 40 }, (_, index) =>
    person(`P${index}`, ['08-16', '12-22', '16-02', '08-23'][index % 4]!, {
      positionIds: [positions[index % 4]!, positions[(index >> 2) % 4]!],
      wants: 80 + (index % 5) * 20,
    }),
  )
  const needs = positions.flatMap((position_id) => [
    ...need('09-17', 3, { position_id, substitute_position_ids: ['bar'] }),
    ...need('15-01', 3, { position_id }),
  ])
  const month = () => plan(people, needs, { days: run(31), usePositions: true })
  const first = month()
  // Guards against a plan that is quick only because it is nearly empty.
  expect(first.shifts.length).toBeGreaterThan(300)
  // the quickest of several: the machine may do other things as well
  const seconds = Array.from({ length: 5 }, () => {
    const start = performance.now()
    expect(month()).toEqual(first)
    return (performance.now() - start) / 1000
  })
  expect(Math.min(...seconds)).toBeLessThan(1)
})
