import { memo, useMemo } from 'react'
import { getPolishToday } from '@/core/dates'
import { useIsWide } from '@/core/ui'
import { weekOf } from '../period'
import type { CalendarProps } from './calendarProps'
import { useWording } from '../useWording'
import { daysWith } from './Day'
import { SmallCalendar } from './SmallCalendar'
import { Week } from './Week'
import { walkedByArrows } from './walkedByArrows'
import './calendar.css'

/** Everybody's shifts of a week, from Monday on. */
export const WeekCalendarView = memo(function WeekCalendarView({
  day,
  entries,
  ofOnePerson,
  isWaiting,
  onAdd,
  onOpen,
}: CalendarProps) {
  const words = useWording()
  const today = getPolishToday()
  const days = useMemo(() => daysWith(weekOf(day), entries), [day, entries])
  if (!useIsWide('64rem'))
    return (
      <SmallCalendar
        days={days}
        today={today}
        ofOnePerson={ofOnePerson}
        isWaiting={isWaiting}
        onAdd={onAdd}
        onOpen={onOpen}
      />
    )
  return (
    <div ref={walkedByArrows}>
      <Week place={0} days={days} words={words} today={today} inWeek onAdd={onAdd} onOpen={onOpen} />
    </div>
  )
})
