import type { Row, Update } from '@/core/client/tables'

export const weekdays = ['monday', 'tuesday', 'wednesday', 'thursday', 'friday', 'saturday', 'sunday'] as const
export type Weekday = (typeof weekdays)[number]

/** HH:MM; one that ends before it starts runs past midnight. */
export interface Range {
  start: string | null
  end: string | null
}

export const MOST_RANGES = 4
export const emptyRange: Range = { start: null, end: null }

/** When somebody can work, and how much he would like to. */
export interface Availability {
  days: Record<Weekday, Range[]>
  desired_monthly_hours: number | null
  additional_notes: string | null
}

type Preferences = Row<'employee_schedule_preferences'>

/** monday_start, monday_start_2 … */
const columnOf = (day: Weekday, side: 'start' | 'end', place: number) =>
  `${day}_${side}${place ? `_${place + 1}` : ''}` as `monday_${'start' | 'end'}`
const places = Array.from({ length: MOST_RANGES }, (_, place) => place)

const minutes = (time: string | null | undefined) => time?.slice(0, 5) ?? null

/** The stored windows without gaps between them, and room for one more. */
export function availabilityOf(stored: Preferences | null): Availability {
  const rangesOf = (day: Weekday) =>
    [
      ...places
        .map((place) => ({
          start: minutes(stored?.[columnOf(day, 'start', place)]),
          end: minutes(stored?.[columnOf(day, 'end', place)]),
        }))
        .filter(({ start, end }) => start || end),
      emptyRange,
    ].slice(0, MOST_RANGES)
  return {
    days: Object.fromEntries(weekdays.map((day) => [day, rangesOf(day)])) as Availability['days'],
    desired_monthly_hours: stored?.desired_monthly_hours ?? null,
    additional_notes: stored?.additional_notes ?? null,
  }
}

type Columns = Update<'employee_schedule_preferences'>

function windows(time: (day: Weekday, side: 'start' | 'end', place: number) => string | null): Columns {
  const sides = ['start', 'end'] as const
  return Object.fromEntries(
    weekdays.flatMap((day) =>
      places.flatMap((place) => sides.map((side) => [columnOf(day, side, place), time(day, side, place)])),
    ),
  )
}

/** The columns that keep it. */
export const columnsOf = ({ days, ...rest }: Availability): Columns => ({
  ...rest,
  ...windows((day, side, place) => days[day][place]?.[side] || null),
})

/** The same columns as they are stored, gaps and all. */
export const storedColumns = (stored: Preferences | null): Columns => ({
  desired_monthly_hours: stored?.desired_monthly_hours ?? null,
  additional_notes: stored?.additional_notes ?? null,
  ...windows((day, side, place) => minutes(stored?.[columnOf(day, side, place)])),
})
