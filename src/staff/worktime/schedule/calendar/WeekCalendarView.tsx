import { memo, useMemo } from 'react'
import { getPolishToday } from '@/core/dates'
import { useIsWide } from '@/core/ui'
import { weekOf } from '../period'
import type { CalendarProps } from './calendarProps'
import { Day, daysWith } from './Day'
import { SmallCalendar } from './SmallCalendar'
import { walkedByArrows } from './walkedByArrows'
import './calendar.css'

/** Everybody's shifts of a week, from Monday on. */
export const WeekCalendarView = memo(function WeekCalendarView({
  day,
  entries,
  ofOnePerson,
  onAdd,
  onOpen,
}: CalendarProps) {
  const today = getPolishToday()
  const days = useMemo(() => daysWith(weekOf(day), entries), [day, entries])
  if (!useIsWide('64rem'))
    return <SmallCalendar days={days} today={today} ofOnePerson={ofOnePerson} onAdd={onAdd} onOpen={onOpen} />
  return (
    <ol className="k-plan" ref={walkedByArrows}>
      {days.map((shown) => (
        <Day key={shown.day} {...shown} today={today} inWeek onAdd={onAdd} onOpen={onOpen} />
      ))}
    </ol>
  )
})
