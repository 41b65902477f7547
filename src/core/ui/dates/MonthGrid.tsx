import { Check, Clock, type LucideIcon } from 'lucide-react'
import { useState, type CSSProperties, type ReactNode } from 'react'
import { writeDay } from '@/core/dates'
import { groupBy } from '@/core/groupBy'
import { useKitTexts } from '../texts/KitTexts'
import { polishToday, toDate, toDay, weekdayOf, type Day, type Month } from './days'
import './monthGrid.css'

export type MonthEntry = {
  id: string
  day: Day
  title: string
  /** A second line: who, when, how many. */
  note?: ReactNode
  /** Of the calendar it belongs to; a mark, never the text's. */
  colour?: string
  state?: 'started' | 'done'
  /** Tells another kind of entries from the rest, on a darker ground. */
  icon?: LucideIcon
}

const shownAtOnce = 3
const stateIcons = { started: Clock, done: Check }

/** How many there are of each kind. */
const Counts = ({ entries }: { entries: readonly MonthEntry[] }) => (
  <small>
    {[...groupBy(entries, ({ icon }) => icon)].map(([Icon, own], place) => (
      <span key={place}>
        {Icon && <Icon aria-hidden />}
        {own.length}
      </span>
    ))}
  </small>
)

/** The weeks that hold the month, from Monday on. */
function daysAround(month: Month): Day[] {
  const first = toDate(`${month}-01`)
  const [year, index] = [first.getFullYear(), first.getMonth()]
  const before = (first.getDay() + 6) % 7
  const length = new Date(year, index + 1, 0).getDate()
  const cells = Math.ceil((before + length) / 7) * 7
  return Array.from({ length: cells }, (_, cell) => toDay(new Date(year, index, cell - before + 1)))
}

/**
 * A month of tasks, events or campaigns: three entries a day, the rest behind a number. On a phone the days become a list
 * that begins today, and empty days vanish.
 */
export function MonthGrid({
  month,
  entries,
  onOpen,
  onAdd,
  empty,
}: {
  month: Month
  entries: MonthEntry[]
  onOpen: (entry: MonthEntry) => void
  /** Makes each day a button that adds an entry there; the text says what: "Nowe zadanie". */
  onAdd?: { label: string; add: (day: Day) => void }
  /** On a phone, where the month holds nothing more. */
  empty?: ReactNode
}) {
  const texts = useKitTexts()
  const [opened, setOpened] = useState<Day | null>(null)
  const today = toDay(polishToday())
  const days = daysAround(month)
  const weekday = (day: Day) => weekdayOf(toDate(day), texts.weekdays)
  const byDay = new Map<Day, MonthEntry[]>()
  for (const entry of entries) byDay.set(entry.day, [...(byDay.get(entry.day) ?? []), entry])
  // this month's list begins today; another one is looked at as a whole
  const begin = today.startsWith(month) ? today : ''
  const isOver = !days.some((day) => day.startsWith(month) && day >= begin && byDay.has(day))
  return (
    <>
      <ol className="k-month__names" aria-hidden>
        {days.slice(0, 7).map((day) => (
          <li key={day}>{weekday(day)}</li>
        ))}
      </ol>
      <ol className="k-month">
        {days.map((day) => {
          const own = byDay.get(day) ?? []
          const shown = opened === day ? own : own.slice(0, shownAtOnce)
          const head = (
            <>
              <time dateTime={day}>{Number(day.slice(8))}</time>
              <span>{weekday(day)}</span>
              {own.length > shownAtOnce && <Counts entries={own} />}
            </>
          )
          return (
            <li
              key={day}
              data-out={day.startsWith(month) ? undefined : ''}
              data-past={day < begin ? '' : undefined}
              data-today={day === today ? '' : undefined}
              data-none={own.length ? undefined : ''}
            >
              {onAdd ? (
                <button
                  type="button"
                  className="k-month__day"
                  aria-label={`${onAdd.label}, ${writeDay(day, texts.locale, { year: false })}`}
                  onClick={() => onAdd.add(day)}
                >
                  {head}
                </button>
              ) : (
                <div className="k-month__day">{head}</div>
              )}
              <div>
                {shown.map((entry) => {
                  const Icon = entry.icon ?? (entry.state && stateIcons[entry.state])
                  return (
                    <button
                      key={entry.id}
                      type="button"
                      className="k-month__entry"
                      data-apart={entry.icon ? '' : undefined}
                      data-done={entry.state === 'done' ? '' : undefined}
                      style={{ '--dot': entry.colour } as CSSProperties}
                      onClick={() => onOpen(entry)}
                    >
                      {Icon && <Icon aria-hidden />}
                      <b>{entry.title}</b>
                      {entry.note && <span>{entry.note}</span>}
                    </button>
                  )
                })}
                {shown.length < own.length && (
                  <button type="button" className="k-month__more" onClick={() => setOpened(day)}>
                    {texts.count(texts.moreEntries, own.length - shown.length)}
                  </button>
                )}
              </div>
            </li>
          )
        })}
      </ol>
      {isOver && empty && <div className="k-month__none">{empty}</div>}
    </>
  )
}
