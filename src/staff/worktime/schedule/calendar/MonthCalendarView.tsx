/*
 * Fills the month out to whole weeks and leaves the days from outside it empty.
 */
import { memo, useMemo } from 'react'
import { weeksOfMonth } from '../period'
import { Calendar, type CalendarProps } from './Calendar'
import { daysWith } from './Day'

/** Everybody's shifts of a month. */
export const MonthCalendarView = memo(function MonthCalendarView({ day, entries, ...rest }: CalendarProps) {
  // Depends on the month alone, so another day within it reuses the list.
  const month = day.slice(0, 7)
  const days = useMemo(
    () => daysWith(weeksOfMonth(`${month}-01`), entries, (other) => !other.startsWith(month)),
    [month, entries],
  )
  return <Calendar {...rest} days={days} atOnce={5} />
})
