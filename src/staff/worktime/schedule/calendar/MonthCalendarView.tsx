import { memo, useMemo } from 'react'
import { getPolishToday } from '@/core/dates'
import { useIsWide } from '@/core/ui'
import { weeksOfMonth } from '../period'
import type { CalendarProps } from './calendarProps'
import { Day, daysWith } from './Day'
import { SmallCalendar } from './SmallCalendar'
import { walkedByArrows } from './walkedByArrows'
import { Weekdays } from './Weekdays'
import './calendar.css'

const atOnce = 5

/** Everybody's shifts of a month. */
export const MonthCalendarView = memo(function MonthCalendarView({
  day,
  entries,
  ofOnePerson,
  onAdd,
  onOpen,
}: CalendarProps) {
  const today = getPolishToday()
  const days = useMemo(() => {
    const month = day.slice(0, 7)
    return daysWith(weeksOfMonth(day), entries, (other) => !other.startsWith(month))
  }, [day, entries])
  if (!useIsWide('64rem'))
    return <SmallCalendar days={days} today={today} ofOnePerson={ofOnePerson} onAdd={onAdd} onOpen={onOpen} />
  return (
    <>
      <Weekdays days={days} />
      <ol className="k-plan" ref={walkedByArrows}>
        {days.map((shown) => (
          <Day key={shown.day} {...shown} today={today} atOnce={atOnce} onAdd={onAdd} onOpen={onOpen} />
        ))}
      </ol>
    </>
  )
})
