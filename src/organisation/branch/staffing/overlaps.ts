import type { Requirement } from './requirements'

const DAY = 24 * 60
const WEEK = 7 * DAY

type Window = Pick<Requirement, 'day_of_week' | 'start_time' | 'end_time'>
type Interval = [from: number, to: number]

export function timeToMinutes(time: string): number {
  const [hours, minutes] = time.split(':').map(Number)
  return hours! * 60 + minutes!
}

/** Its minutes of the week. A night belongs to two days, and the last one of the week to its first day. */
function windowToIntervals({ day_of_week, start_time, end_time }: Window): Interval[] {
  const start = timeToMinutes(start_time)
  const end = timeToMinutes(end_time)
  if (start === end) return []
  const from = day_of_week * DAY + start
  const to = day_of_week * DAY + end + (end < start ? DAY : 0)
  return to > WEEK
    ? [
        [from, WEEK],
        [0, to - WEEK],
      ]
    : [[from, to]]
}

/** Windows that only touch do not overlap. */
export const windowsOverlap = (one: Window, other: Window): boolean =>
  windowToIntervals(one).some(([from, to]) =>
    windowToIntervals(other).some(([otherFrom, otherTo]) => from < otherTo && otherFrom < to),
  )

/** Rows in which the same position is needed at the same time: their numbers add up. */
export const findOverlaps = (rows: Requirement[]): [Requirement, Requirement][] =>
  rows.flatMap((row, place) =>
    rows
      .slice(place + 1)
      .filter((other) => other.position_id === row.position_id && windowsOverlap(row, other))
      .map((other): [Requirement, Requirement] => [row, other]),
  )
