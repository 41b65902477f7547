import { daysBetween, shortTime, timeToMinutes } from './clock'

type Times = { start_time: string | null; end_time: string | null; break_minutes: number | null }

/** How long a planned shift is by the clock on the wall, less its break. One that ends before it starts runs past midnight. */
export function minutesOf({ start_time, end_time, break_minutes }: Times): number {
  if (!start_time || !end_time) return 0
  const [start, end] = [timeToMinutes(start_time), timeToMinutes(end_time)]
  return Math.max(0, end - start + (end < start ? 1440 : 0) - (break_minutes ?? 0))
}

/** A day of absence has no hours; its kind is empty for who may not know why somebody is away. */
export const isWholeDay = (entry: {
  schedule_type: string | null
  start_time: string | null
  end_time: string | null
}) => entry.schedule_type !== 'work' && shortTime(entry.start_time) === shortTime(entry.end_time)

type Entry = Omit<Times, 'break_minutes'> & { date: string; schedule_type: string | null }

/** Whether one person cannot do both: an absence takes its whole day, and a shift may reach into the next one. */
export function fallTogether(one: Entry, other: Entry): boolean {
  const spanOf = (entry: Entry) => {
    const day = daysBetween(entry.date, one.date) * 1440
    if (isWholeDay(entry)) return [day, day + 1440] as const
    const start = day + timeToMinutes(entry.start_time ?? '')
    return [start, start + minutesOf({ ...entry, break_minutes: null })] as const
  }
  const [[start, end], [from, to]] = [spanOf(one), spanOf(other)]
  return start < to && from < end
}

type Half = Times & { id: string; date: string; branch_id: string; user_id: string; linked_schedule_id: string | null }

const follows = (first: Half, second: Half) =>
  shortTime(first.end_time) === '00:00' &&
  shortTime(second.start_time) === '00:00' &&
  daysBetween(second.date, first.date) === 1

/** Two rows that are one night shift, the evening first; null when they are not, though one may name the other. */
export function nightShiftOf<Row extends Half>(one: Row, other: Row): [evening: Row, morning: Row] | null {
  const areLinked = one.linked_schedule_id === other.id || other.linked_schedule_id === one.id
  if (!areLinked || one.branch_id !== other.branch_id || one.user_id !== other.user_id) return null
  if (follows(one, other)) return [one, other]
  return follows(other, one) ? [other, one] : null
}
