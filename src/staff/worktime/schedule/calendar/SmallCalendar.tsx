/*
 * Draws the days as a grid of buttons and, below it, the entries of the one open day. Which day is
 * open is worked out anew at each render from the last tap and the days given, so it needs no
 * reset when the month changes.
 */
import { Plus } from 'lucide-react'
import { useState } from 'react'
import { Button, Row, Rows, Section, SkeletonLines } from '@/core/ui'
import { isWholeDay, shortTime } from '../../hoursOf'
import { useWording } from '../useWording'
import type { DayOfPlan } from './Day'
import { walkedByArrows } from './walkedByArrows'
import { Weekdays } from './Weekdays'

/** For phones and tablets: the days to tap, and what is planned on the open one. */
export function SmallCalendar({
  days,
  today,
  ofOnePerson,
  isWaiting,
  onDay,
  onAdd,
  onOpen,
}: {
  days: readonly DayOfPlan[]
  today: string
  /** The days then say from when to when. */
  ofOnePerson: boolean
  isWaiting: boolean
  onDay: (day: string) => void
  onAdd?: (day: string) => void
  onOpen: (id: string) => void
}) {
  const { t, entries: counted, dayName, name, times } = useWording()
  const [chosen, setChosen] = useState(today)
  const inside = days.filter(({ isOut }) => !isOut)
  // The tapped day wins, then today, then the first day inside: with 14 May tapped and June on
  // show, 1 June opens unless today is in June. At least one day must be inside. `open` is an
  // element of `days`, which lets the buttons compare by identity.
  const open = inside.find(({ day }) => day === chosen) ?? inside.find(({ day }) => day === today) ?? inside[0]!
  const hours = ({ entries }: DayOfPlan) => {
    const [first, last] = [entries[0], entries.at(-1)]
    // An empty day shows nothing instead of 0.
    if (!ofOnePerson || !first || !last) return entries.length || ''
    if (isWholeDay(first)) return times(first)
    // Start of the first entry to end of the last, without minutes: 08:30–12:00 and 14:00–18:00
    // give "08–18". This relies on the entries being in order of time.
    return `${shortTime(first.start_time).slice(0, 2)}–${shortTime(last.end_time).slice(0, 2)}`
  }
  return (
    <>
      <Weekdays days={days} small />
      <ol className="k-plan k-plan--small" ref={walkedByArrows}>
        {days.map((day) => (
          <li
            key={day.day}
            data-out={day.isOut ? '' : undefined}
            data-past={day.day < today ? '' : undefined}
            data-today={day.day === today ? '' : undefined}
            data-filled={day.entries.length ? '' : undefined}
          >
            <button
              type="button"
              aria-pressed={day === open}
              aria-label={`${dayName(day.day)}, ${counted(day.entries.length)}`}
              onClick={() => {
                setChosen(day.day)
                // A day outside the month is not reported, so tapping it doesn't change the page's
                // day.
                if (!day.isOut) onDay(day.day)
              }}
            >
              {Number(day.day.slice(8))}
              <small>{hours(day)}</small>
            </button>
          </li>
        ))}
      </ol>
      <Section
        className="mt-6"
        title={dayName(open.day)}
        tools={
          onAdd && (
            <Button variant="plain" icon={Plus} onClick={() => onAdd(open.day)}>
              {t('schedules.addEntry')}
            </Button>
          )
        }
      >
        {isWaiting ? (
          <SkeletonLines />
        ) : open.entries.length ? (
          <Rows large aria-label={dayName(open.day)}>
            {open.entries.map((entry) => (
              <Row key={entry.id} title={name(entry)} value={times(entry)} onOpen={() => onOpen(entry.id)} />
            ))}
          </Rows>
        ) : (
          <p className="k-soft">{t('schedules.nobody')}</p>
        )}
      </Section>
    </>
  )
}
