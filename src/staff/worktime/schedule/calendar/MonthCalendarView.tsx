import { memo, useMemo } from 'react'
import { getPolishToday } from '@/core/dates'
import { useIsWide } from '@/core/ui'
import { weeksOfMonth } from '../period'
import type { CalendarProps } from './calendarProps'
import { useWording } from '../useWording'
import { daysWith } from './Day'
import { SmallCalendar } from './SmallCalendar'
import { walkedByArrows } from './walkedByArrows'
import { Week } from './Week'
import { Weekdays } from './Weekdays'
import './calendar.css'

const atOnce = 5

/** Everybody's shifts of a month. */
export const MonthCalendarView = memo(function MonthCalendarView({
  day,
  entries,
  ofOnePerson,
  isWaiting,
  onAdd,
  onOpen,
}: CalendarProps) {
  const words = useWording()
  const today = getPolishToday()
  const days = useMemo(() => {
    const month = day.slice(0, 7)
    return daysWith(weeksOfMonth(day), entries, (other) => !other.startsWith(month))
  }, [day, entries])
  const weeks = useMemo(
    () => Array.from({ length: days.length / 7 }, (_, week) => days.slice(week * 7, week * 7 + 7)),
    [days],
  )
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
    <>
      <Weekdays days={days} />
      <div ref={walkedByArrows}>
        {weeks.map((week, place) => (
          // the same place in another month takes less than a new one
          <Week
            key={place}
            place={place}
            days={week}
            words={words}
            today={today}
            atOnce={atOnce}
            onAdd={onAdd}
            onOpen={onOpen}
          />
        ))}
      </div>
    </>
  )
})
