import { dayAfter, shortDay, toPolishDay, warsawClock } from '@/core/dates'

/** The time of day in a register: "14:05". */
export const timeOf = (at: string | null): string | null => at && at.slice(11, 16)

const HOUR_MS = 3_600_000

/** The day of something that had happened by then: the day before, where that day's time was still to come. */
function dayOf(time: string, madeAt: string): string {
  const clock = warsawClock(Date.parse(madeAt))
  const today = toPolishDay(madeAt)
  return Date.parse(`${today}T${time}:00Z`) > clock + HOUR_MS ? dayAfter(today, -1) : today
}

type Times<Start = string | null> = { start_time: Start; end_time: string | null }

/**
 * Two times of day as a register keeps them, with their dates. The date that a record has stays, whenever it is corrected;
 * what ends earlier than it began ends a day later.
 */
export function datedTimes<Start extends string | null>(
  { start_time, end_time }: Times<Start>,
  madeAt: string,
  stored?: Times,
): Times<Start> {
  const startDay = start_time && (stored?.start_time?.slice(0, 10) ?? dayOf(start_time, madeAt))
  const endDay =
    end_time &&
    (startDay
      ? dayAfter(startDay, end_time < start_time! ? 1 : 0)
      : (stored?.end_time?.slice(0, 10) ?? dayOf(end_time, madeAt)))
  return {
    start_time: (start_time && `${startDay}T${start_time}:00`) as Start,
    end_time: end_time && `${endDay}T${end_time}:00`,
  }
}

/** The day of an instant: "12.06.2026". */
export const writeDayOf = (instant: string): string => shortDay(toPolishDay(instant))
