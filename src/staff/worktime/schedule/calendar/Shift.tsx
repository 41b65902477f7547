import { memo } from 'react'
import { isWholeDay, shortTime } from '../../hoursOf'
import type { ListedEntry } from '../useScheduleEntries'
import type { Wording } from '../useWording'
import { hourOf } from './hourOf'

const hour = (time: string | null) => shortTime(time).replace(':00', '')

/** "09–17" and "12:30–20" */
const hours = ({ start_time, end_time }: ListedEntry) => `${hour(start_time)}–${hour(end_time)}`

/** Who works when; opens the entry. */
export const Shift = memo(function Shift({
  entry,
  words,
  inWeek,
  onOpen,
}: {
  entry: ListedEntry
  words: Wording
  /** There are lines for the hours and the branch; in a month each shift has one line. */
  inWeek: boolean
  onOpen: (id: string) => void
}) {
  const name = words.name(entry)
  const times = words.times(entry)
  return (
    <button
      type="button"
      className={inWeek ? 'k-shift' : 'k-shift k-shift--line'}
      data-hour={hourOf(entry)}
      title={`${name}, ${times}`}
      onClick={() => onOpen(entry.id)}
    >
      {!inWeek && !isWholeDay(entry) && `${hours(entry)} `}
      <b>{name}</b>
      {inWeek && `\n${times}\n${entry.branches?.name ?? ''}`}
      {!inWeek && isWholeDay(entry) && ` ${times.toLowerCase()}`}
    </button>
  )
})
