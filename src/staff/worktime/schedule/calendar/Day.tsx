import { Plus } from 'lucide-react'
import { memo, useState } from 'react'
import { groupBy } from '@/core/groupBy'
import { useGrowing } from '../pieceByPiece'
import type { ListedEntry } from '../useScheduleEntries'
import type { Wording } from '../useWording'
import { Shift } from './Shift'

export interface DayOfPlan {
  day: string
  entries: readonly ListedEntry[]
  /** It belongs to the month beside. */
  isOut?: boolean
}

export type DayProps = DayOfPlan & {
  words: Wording
  today: string
  /** How many entries are shown before somebody asks for the rest. */
  atOnce?: number
  /** Says the day's name, the branch, and how to begin. */
  inWeek?: boolean
  /** Missing for who may not plan. */
  onAdd?: (day: string) => void
  onOpen: (id: string) => void
}

const none: readonly ListedEntry[] = []

/** The days with what is planned on each. */
export function daysWith(
  days: readonly string[],
  entries: readonly ListedEntry[],
  isOut = (_day: string) => false,
): DayOfPlan[] {
  const byDay = groupBy(entries, ({ date }) => date)
  return days.map((day) => ({ day, entries: isOut(day) ? none : (byDay.get(day) ?? none), isOut: isOut(day) }))
}

/** A column of the week or a cell of the month. */
export const Day = memo(function Day({
  day,
  entries,
  isOut,
  words,
  today,
  atOnce = Infinity,
  inWeek = false,
  onAdd,
  onOpen,
}: DayProps) {
  const { t, dayName, weekday } = words
  const [isWhole, setWhole] = useState(false)
  // one more entry takes no more room than the button that offers it
  const shown = isWhole || entries.length <= atOnce + 1 ? entries : entries.slice(0, atOnce)
  const drawn = useGrowing(shown.length, inWeek ? 4 : 6)
  const head = (
    <>
      <time dateTime={day}>
        {inWeek && `${weekday(day)} `}
        {Number(day.slice(8))}
      </time>
      {entries.length > 0 && <span aria-hidden>{entries.length}</span>}
    </>
  )
  return (
    <li
      data-out={isOut ? '' : undefined}
      data-past={day < today ? '' : undefined}
      data-today={day === today ? '' : undefined}
    >
      {onAdd ? (
        <button
          type="button"
          className="k-plan__day"
          aria-label={`${dayName(day)}, ${words.entries(entries.length)}. ${t('schedules.addEntry')}`}
          onClick={() => onAdd(day)}
        >
          {head}
          <Plus aria-hidden />
        </button>
      ) : (
        <div className="k-plan__day">{head}</div>
      )}
      {shown.slice(0, drawn).map((entry) => (
        <Shift key={entry.id} entry={entry} words={words} inWeek={inWeek} onOpen={onOpen} />
      ))}
      {shown.length < entries.length && (
        <button type="button" className="k-plan__more" onClick={() => setWhole(true)}>
          {entries.length - shown.length} {t('schedules.more')}
        </button>
      )}
      {inWeek && onAdd && !entries.length && (
        <button type="button" className="k-plan__add" tabIndex={-1} onClick={() => onAdd(day)}>
          {t('schedules.clickToAdd')}
        </button>
      )}
    </li>
  )
})
