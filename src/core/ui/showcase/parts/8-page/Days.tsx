/*
 * Shows the calendar parts for a month and for a day. Both examples start from one Polish date,
 * and each stepper gets its value from state and hands changes back to it.
 */
import { useState } from 'react'
import { getPolishToday } from '@/core/dates'
import { DayStepper, MonthGrid, MonthStepper, PageTools, TimeAxis, type MonthEntry } from '../../..'

export const about =
  'DayStepper and MonthStepper stand first among the tools of a page that shows one day or month. MonthGrid is a calendar of tasks, events or campaigns, on a phone a list that begins today. TimeAxis puts what happens at the same time under the same hour.'

/**
 * Read once, when the module loads, so it stays the same while the page is open, even past
 * midnight.
 */
const today = getPolishToday()
/**
 * All four entries fall on today. The title serves as the id too, so titles must differ; only the
 * entry at place 0 is done.
 */
const entries: MonthEntry[] = ['Odbierz mąkę', 'Kancelaria Wrona', 'Przegląd pieca', 'Urodziny, sala 2'].map(
  (title, place) => ({
    id: title,
    day: today,
    title,
    note: 'Tomek Wrona',
    colour: '#3b82f6',
    state: place === 0 ? ('done' as const) : undefined,
  }),
)

export function OfMonth() {
  // Keeps the year and month of the date: '2026-06-12' would give '2026-06'.
  const [month, setMonth] = useState(today.slice(0, 7))
  return (
    <>
      <PageTools when={<MonthStepper value={month} onValueChange={setMonth} />} />
      <MonthGrid
        month={month}
        entries={entries}
        onOpen={() => {}}
        onAdd={{ label: 'Nowe zadanie', add: () => {} }}
        empty="W tym miesiącu nic już nie czeka."
      />
    </>
  )
}

/**
 * The axis runs from 10 to 24 in decimal hours, so a `now` of 18.7 is 18:42. The spans are fixed
 * and do not follow the chosen day.
 */
export function OfDay() {
  const [day, setDay] = useState(today)
  return (
    <div className="grid max-w-176 gap-4">
      <DayStepper value={day} onValueChange={setDay} />
      <TimeAxis
        from={10}
        to={24}
        now={18.7}
        spans={[
          { id: 't', title: 'Tomek', note: 'piec', from: 12, to: 21 },
          { id: 'k', title: 'Kuba', note: 'sala', from: 14, to: 22 },
          { id: 'm', title: 'Marek', note: 'kierowca', from: 19, to: 24, waiting: 'brak' },
        ]}
      />
    </div>
  )
}
