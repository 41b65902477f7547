/*
 * Fills a sample organisation with three months of schedules and the working time that came of
 * them. A weekly pattern is laid over the days; past work shifts then become timesheets with
 * small, regular deviations, counted back from the latest. Afterwards come an open request for a
 * replacement, the wishes of employees and their positions. Nothing is random: the same day gives
 * the same data. Schedules must go in first, because the replacement request is built on one of
 * them.
 */
import type { SampleRoom } from '#backend/sample/sample'
import { toPolishDay } from '@/core/dates'

/**
 * Days are stepped in UTC, where each has this length; in local time a clock change would shift
 * them.
 */
const DAY_MS = 86_400_000

/** Weekdays count from Monday, 0. */
const weekly = [
  { who: 'cook', branch: 0, on: [0, 1, 2, 4, 5], start: '09:00', end: '17:00', pause: 30 },
  { who: 'cashier', branch: 0, on: [0, 1, 3, 4, 5], start: '12:00', end: '20:00', pause: 30 },
  { who: 'waiter', branch: 0, on: [1, 2, 4], start: '16:00', end: '00:00', pause: 30 },
  { who: 'waiter', branch: 0, on: [5], start: '17:00', end: '01:00', pause: 30 },
  { who: 'waiter', branch: 1, on: [6], start: '12:00', end: '20:00', pause: 30 },
  { who: 'baker', branch: 0, on: [1, 2, 3, 4, 5, 6], start: '14:00', end: '22:00', pause: 30 },
  { who: 'helper', branch: 0, on: [3, 4, 5, 6], start: '16:00', end: '00:00', pause: 30 },
  { who: 'driver', branch: 0, on: [4, 5, 6], start: '17:00', end: '22:00', pause: 0 },
  { who: 'secondBaker', branch: 1, on: [2, 3, 4, 5, 6], start: '12:00', end: '21:00', pause: 30 },
  { who: 'manager', branch: 1, on: [0, 1, 2, 3, 4], start: '10:00', end: '18:00', pause: 0 },
]

const week = ['monday', 'tuesday', 'wednesday', 'thursday', 'friday', 'saturday', 'sunday']

/** When people can work, how much they want to, and what they can do. */
const wishes = [
  { who: 'cook', hours: 160, start: '09:00', end: '21:00', jobs: ['Kucharz', 'Pizzer'] },
  { who: 'cashier', hours: 140, start: '12:00', end: '20:00', jobs: ['Kelner', 'Barman'] },
  { who: 'waiter', hours: 120, start: '17:00', end: '01:00', jobs: ['Kelner'] },
  { who: 'baker', hours: 168, start: '12:00', end: '23:00', jobs: ['Pizzer'] },
  { who: 'helper', hours: 100, start: '15:00', end: '00:00', jobs: ['Zmywak'] },
]

const dayOf = (time: number) => new Date(time).toISOString().slice(0, 10)
/**
 * The month in the text counts from 1 and Date.UTC from 0, so the same number means the following
 * month, and its day 0 is the last day of this one: 2026-02-10 gives 2026-02-28.
 */
const lastOfMonth = (date: string) => dayOf(Date.UTC(Number(date.slice(0, 4)), Number(date.slice(5, 7)), 0))

/** The months before and after this one, and this one, each with a few days off. */
function* days() {
  // Today by the Polish calendar, since in UTC it can still be yesterday.
  const [year, month] = toPolishDay(new Date().toISOString()).split('-').map(Number)
  // The end is exclusive. For a day in March 2026, month is 3: the loop starts on 1 February and
  // stops before 1 May. Date.UTC carries over the turn of the year, so in January it starts in
  // December.
  const end = Date.UTC(year!, month! + 1, 1)
  for (let day = Date.UTC(year!, month! - 2, 1); day < end; day += DAY_MS)
    yield { date: dayOf(day), weekday: (new Date(day).getUTCDay() + 6) % 7 }
}

/**
 * What was planned, as it was then worked: now and then somebody came late, stayed on, or forgot to enter it or its end. The
 * latest shift is 0, so that one of the last days always lacks its entry.
 */
function workedAs(index: number, date: string, start: string, end: string) {
  // Forgotten entries: index 2, 25, 48 and so on.
  if (index % 23 === 2) return null
  // Late by 20 minutes at index 3, 10, 17; 45 minutes longer at 2, 7, 12, 17. Index 17 has both,
  // so a shift of 12:00 to 20:00 becomes 12:20 to 20:45.
  const [late, longer] = [index % 7 === 3 ? 20 : 0, index % 5 === 2 ? 45 : 0]
  // The Z is there for reckoning alone: the wall clock is treated as UTC, moved and cut back to a
  // time without a zone.
  const at = (time: string, minutes: number, days: number) =>
    new Date(Date.parse(`${date}T${time}Z`) + days * DAY_MS + minutes * 60_000).toISOString().slice(0, 19)
  // Index 30 is the first whose end is missing. An end that sorts before the start lies on the
  // next day, as with 16:00 to 00:00.
  return { clock_in: at(start, late, 0), clock_out: index % 31 === 30 ? null : at(end, longer, end < start ? 1 : 0) }
}

/**
 * People, pay rates and positions are read here and not made, so they have to exist before this
 * runs.
 */
export default {
  after: ['staff/employees'],
  async fill({ run, insert, organization, branches, people }) {
    // The cook is on vacation from the 19th to the 21st of each month, on those of these days that
    // the weekly pattern gives him.
    const isAway = (who: string, date: string) => who === 'cook' && /-(19|20|21)$/.test(date)
    const shifts = [...days()].flatMap(({ date, weekday }) =>
      weekly
        .filter(({ on }) => on.includes(weekday))
        .map(({ who, branch, start, end, pause }) => ({
          organization_id: organization,
          branch_id: branches[branch],
          user_id: people[who],
          date,
          ...(isAway(who, date)
            ? { schedule_type: 'vacation', start_time: '00:00', end_time: '00:00', break_minutes: 0 }
            : {
                schedule_type: 'work',
                start_time: start,
                end_time: end,
                break_minutes: pause,
                // the generator made these, and may plan them anew
                ...(branch === 0 && { generated_until: lastOfMonth(date) }),
              }),
        })),
    )
    await insert('schedules', shifts)
    // Sorted by rate, so the find below takes the lowest rate of a person who has several.
    const rates = await run<{ id: string; user_id: string }>(
      'select id, user_id from contract_hourly_rates where organization_id = $1 order by hourly_rate',
      [organization],
    )
    const today = toPolishDay(new Date().toISOString())
    // Vacations and today's shifts are left out before the order is turned, so index 0 is the
    // latest work shift before today.
    await insert(
      'timesheets',
      shifts
        .filter(({ schedule_type, date }) => schedule_type === 'work' && date < today)
        .toReversed()
        .flatMap(({ branch_id, user_id, date, start_time, end_time }, index) => {
          const worked = workedAs(index, date, start_time, end_time)
          if (!worked) return []
          // Somebody without a contract rate gets an entry with no rate.
          const hourly_rate_id = rates.find((rate) => rate.user_id === user_id)?.id ?? null
          const bonus = index % 17 === 5 ? { bonus_amount: 50, notes: 'Zastępstwo na zmywaku' } : { bonus_amount: 0 }
          const payment_method = 'transfer'
          return [
            { organization_id: organization, branch_id, user_id, ...worked, hourly_rate_id, payment_method, ...bonus },
          ]
        }),
    )
    // The waiter's second work shift after today. He works five days a week and the plan runs to
    // the end of next month, so there is one. His branch is read along with it, because he works
    // at two.
    const [given] = await run<{ id: string; branch_id: string }>(
      `select id, branch_id from schedules
       where user_id = $1 and schedule_type = 'work' and date > $2 order by date limit 1 offset 1`,
      [people.waiter!, today],
    )
    await insert('shift_replacements', [
      {
        organization_id: organization,
        schedule_id: given!.id,
        branch_id: given!.branch_id,
        reason: 'Egzamin na uczelni',
      },
    ])
    // Spreads one pair of hours over fourteen columns, from monday_start to sunday_end.
    await insert(
      'employee_schedule_preferences',
      wishes.map(({ who, hours, start, end }) => ({
        organization_id: organization,
        user_id: people[who],
        desired_monthly_hours: hours,
        ...Object.fromEntries(
          week.flatMap((day) => [
            [`${day}_start`, start],
            [`${day}_end`, end],
          ]),
        ),
      })),
    )
    const positions = await run<{ id: string; position_name: string }>(
      'select id, position_name from organization_positions where organization_id = $1',
      [organization],
    )
    // One row for each position that a person's jobs name, so the cook can get two. A job that the
    // organisation has no position for is skipped.
    await insert(
      'employee_positions',
      wishes.flatMap(({ who, jobs }) =>
        positions
          .filter(({ position_name }) => jobs.includes(position_name))
          .map(({ id }) => ({ organization_id: organization, user_id: people[who], position_id: id })),
      ),
    )
  },
} satisfies SampleRoom
