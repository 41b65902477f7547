import type { Row } from '@/core/client/tables'
import { minutesOf } from '../../hoursOf'
import { availabilityOf, weekdays } from '../../preferences/availability'
import { addDaysToIsoDate, DAY_MINUTES, parseTimeToMinutes } from './minutes'

export interface Employee {
  user_id: string
  full_name: string | null
  preferences: Row<'employee_schedule_preferences'> | null
  /** What he can do. */
  positionIds: readonly string[]
  /** Days on which he is away or works already. */
  takenDays?: ReadonlySet<string>
  /** Shifts that stay as they are, of this and any other branch. */
  otherShifts?: readonly Shift[]
}

export interface Shift {
  date: string
  start_time: string | null
  end_time: string | null
  break_minutes?: number
}

/** From one minute of the grid up to another. */
export type Stretch = readonly [start: number, end: number]

/** The minute of the grid of a day at which another day begins. */
const minuteOfDay = (date: string, day: string) => (Date.parse(date) - Date.parse(day)) / 60_000

/** A shift in the minutes of a day's grid, which may lie before it begins; null for an absence, which has no hours. */
export function stretchOf({ date, start_time, end_time }: Shift, day: string): Stretch | null {
  const [start, end] = [parseTimeToMinutes(start_time), parseTimeToMinutes(end_time)]
  if (start === null || end === null || start === end) return null
  const midnight = minuteOfDay(date, day)
  return [midnight + start, midnight + (end > start ? end : end + DAY_MINUTES)]
}

/** The days on which somebody comes to work, in order. A night that stands as two halves is one. */
function workDaysOf(shifts: readonly Shift[]): string[] {
  const [first] = shifts.map(({ date }) => date).toSorted()
  if (!first) return []
  const stretches = shifts.flatMap((shift) => {
    const stretch = stretchOf(shift, first)
    return stretch ? [stretch] : []
  })
  const goesOn = (start: number) => start % DAY_MINUTES === 0 && stretches.some(([, end]) => end === start)
  const days = stretches.flatMap(([start]) => (!goesOn(start) ? Math.floor(start / DAY_MINUTES) : []))
  return [...new Set(days)].toSorted((one, other) => one - other).map((days) => addDaysToIsoDate(first, days))
}

/** What of the stretches is left beside those that are taken. */
const without = (stretches: readonly Stretch[], taken: readonly Stretch[]) =>
  taken.reduce(
    (left, [start, end]) =>
      left.flatMap(([from, to]): Stretch[] =>
        end <= from || start >= to
          ? [[from, to]]
          : [...(from < start ? [[from, start] as const] : []), ...(end < to ? [[end, to] as const] : [])],
      ),
    stretches,
  )

/** An employee and what he has so far: the shifts that stay, and what he has been given. */
export interface Worker {
  employee: Employee
  /** When he can work, for each weekday. */
  windows: Stretch[][]
  /** All that he works. */
  shifts: Shift[]
  /** The days of the shifts that stay. */
  keptDays: readonly string[]
  desiredMinutes: number | null
  /** In the month of the plan, with what he works anyway. */
  assignedMinutes: number
  /** What of it the plan gives him. */
  plannedMinutes: number
  workedDays: number
  /** In a row, up to the last day of work. */
  consecutiveDays: number
  lastWorkDate: string | null
  restingUntil: string | null
}

function windowsOf(preferences: NonNullable<Employee['preferences']>): Stretch[][] {
  const { days } = availabilityOf(preferences)
  return weekdays.map((day) =>
    days[day].flatMap((range): Stretch[] => {
      const [start, end] = [parseTimeToMinutes(range.start), parseTimeToMinutes(range.end)]
      if (start === null || end === null || start === end) return []
      return [[start, end > start ? end : end + DAY_MINUTES]]
    }),
  )
}

/** Somebody as a plan for this month, such as "2026-06", finds him. */
export function toWorker(employee: Employee, month: string): Worker {
  const shifts = [...(employee.otherShifts ?? [])]
  const keptDays = workDaysOf(shifts)
  const isOfMonth = (date: string) => date.startsWith(month)
  return {
    employee,
    windows: employee.preferences ? windowsOf(employee.preferences) : weekdays.map(() => []),
    shifts,
    keptDays,
    desiredMinutes: (employee.preferences?.desired_monthly_hours ?? 0) * 60 || null,
    assignedMinutes: shifts
      .filter(({ date }) => isOfMonth(date))
      .reduce((sum, shift) => sum + minutesOf({ break_minutes: 0, ...shift }), 0),
    plannedMinutes: 0,
    workedDays: keptDays.filter(isOfMonth).length,
    consecutiveDays: 0,
    lastWorkDate: null,
    restingUntil: null,
  }
}

/** Whether one more day of work leaves him the days off that he is due, also before the shifts that stay. */
export function canWork(
  { consecutiveDays, restingUntil, keptDays }: Worker,
  date: string,
  { maxConsecutiveDays, minRestDays }: { maxConsecutiveDays: number; minRestDays: number },
): boolean {
  if (restingUntil) return false
  let run = consecutiveDays + 1
  let next = addDaysToIsoDate(date, 1)
  for (; keptDays.includes(next); next = addDaysToIsoDate(next, 1)) run++
  if (run < maxConsecutiveDays) return true
  const restEnds = addDaysToIsoDate(next, minRestDays)
  return run === maxConsecutiveDays && !keptDays.some((day) => day >= next && day < restEnds)
}

/** When he can work on a day: nobody begins before his last shift is over, or stays when the next one begins. */
export const freeWindows = (
  { windows, shifts }: Worker,
  { date, day_of_week }: { date: string; day_of_week: number },
) =>
  without(
    windows[day_of_week]!,
    shifts.flatMap((shift) => {
      const stretch = stretchOf(shift, date)
      return stretch && stretch[1] > 0 ? [stretch] : []
    }),
  )

/** How much of the hours that he wants he has; who wants none in particular comes after all who still lack some. */
const fillOf = ({ assignedMinutes, desiredMinutes }: Worker) =>
  desiredMinutes ? assignedMinutes / desiredMinutes : 1 + assignedMinutes / 100_000

/** Who of two gets the shift, all else being equal: below zero for the first. */
export function compareWorkers(one: Worker, other: Worker, yesterday: string): number {
  const difference = fillOf(one) - fillOf(other)
  if (Math.abs(difference) > 1e-9) return difference
  const goesOn = ({ lastWorkDate }: Worker) => Number(lastWorkDate === yesterday)
  return goesOn(other) - goesOn(one) || one.workedDays - other.workedDays
}
