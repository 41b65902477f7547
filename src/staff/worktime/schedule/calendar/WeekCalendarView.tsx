/*
 * Turns a day and the entries into the seven days of that week and hands them to the shared
 * Calendar, marked as a week.
 */
import { memo, useMemo } from 'react'
import { weekOf } from '../period'
import { Calendar, type CalendarProps } from './Calendar'
import { daysWith } from './Day'

/** Everybody's shifts of a week, from Monday on. */
export const WeekCalendarView = memo(function WeekCalendarView({ day, entries, ...rest }: CalendarProps) {
  // The same array is kept until the day or the entries change.
  const days = useMemo(() => daysWith(weekOf(day), entries), [day, entries])
  return <Calendar {...rest} days={days} inWeek />
})
