import type { Row } from '@/core/client/tables'
import { availabilityOf, weekdays } from '../../preferences/availability'
import { DAY_MINUTES, parseTimeToMinutes } from './minutes'

export interface Employee {
  user_id: string
  full_name: string | null
  preferences: Row<'employee_schedule_preferences'> | null
  /** What he can do. */
  positionIds: readonly string[]
  /** Days on which he is away or works already. */
  takenDays?: ReadonlySet<string>
}

/** From one minute of the grid up to another. */
type Stretch = readonly [start: number, end: number]

/** An employee and what he has been given so far. */
export interface Worker {
  employee: Employee
  /** When he can work, for each weekday. */
  windows: Stretch[][]
  desiredMinutes: number | null
  assignedMinutes: number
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

export const toWorker = (employee: Employee): Worker => ({
  employee,
  windows: employee.preferences ? windowsOf(employee.preferences) : weekdays.map(() => []),
  desiredMinutes: (employee.preferences?.desired_monthly_hours ?? 0) * 60 || null,
  assignedMinutes: 0,
  workedDays: 0,
  consecutiveDays: 0,
  lastWorkDate: null,
  restingUntil: null,
})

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
