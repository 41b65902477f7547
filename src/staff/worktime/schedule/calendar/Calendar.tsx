import { useMemo } from 'react'
import { getPolishToday } from '@/core/dates'
import { useIsWide } from '@/core/ui'
import type { ListedEntry } from '../useScheduleEntries'
import { useWording } from '../useWording'
import type { DayOfPlan } from './Day'
import { SmallCalendar } from './SmallCalendar'
import { walkedByArrows } from './walkedByArrows'
import { Week } from './Week'
import { Weekdays } from './Weekdays'
import './calendar.css'

export interface CalendarProps {
  /** Any day of the month or week. */
  day: string
  entries: readonly ListedEntry[]
  /** The entries are still on their way. */
  isWaiting: boolean
  ofOnePerson: boolean
  /** A day was pressed where that alone adds nothing. */
  onDay: (day: string) => void
  /** Missing for who may not plan. */
  onAdd?: (day: string) => void
  onOpen: (id: string) => void
}

/** Whole weeks, one under the other; where seven days have no room for names, days to tap. */
export function Calendar({
  days,
  inWeek = false,
  atOnce,
  ofOnePerson,
  isWaiting,
  onDay,
  onAdd,
  onOpen,
}: Omit<CalendarProps, 'day' | 'entries'> & { days: readonly DayOfPlan[]; inWeek?: boolean; atOnce?: number }) {
  const words = useWording()
  const today = getPolishToday()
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
        onDay={onDay}
        onAdd={onAdd}
        onOpen={onOpen}
      />
    )
  return (
    <>
      {!inWeek && <Weekdays days={days} />}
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
            inWeek={inWeek}
            onAdd={onAdd}
            onOpen={onOpen}
          />
        ))}
      </div>
    </>
  )
}
