/*
 * Puts an arrow on each side of a picker, one component for days and one for months. Neither keeps
 * the value: arrows and picker both report a new one through onValueChange, and the caller must
 * pass it back for the text to change. An arrow is off when the value it would lead to lies beyond
 * a limit, which is found by comparing the written dates as text.
 */
import { ChevronLeft, ChevronRight } from 'lucide-react'
import { useState } from 'react'
import { writeDay } from '@/core/dates'
import { Button, IconButton } from '../buttons/Button'
import { Popover, PopoverContent } from '../floating/Popover'
import { useKitTexts } from '../texts/KitTexts'
import { Calendar } from './Calendar'
import { polishToday, toDate, toDay, weekdayOf, type Day, type Month } from './days'
import { MonthInput, type MonthInputProps } from './MonthInput'
import { PickerButton } from './PickerButton'
import './when.css'

type WhenProps<Value> = { value: Value; onValueChange: (value: Value) => void; min?: Value; max?: Value }

/**
 * Counts in calendar days and not in 24 hours, so a change of the clocks cannot skip or repeat a
 * day. Date carries over the ends of months by itself: "2026-03-01" with -1 asks for 0 March,
 * which is "2026-02-28".
 */
const dayBeside = (day: Day, days: number) => {
  const date = toDate(day)
  return toDay(new Date(date.getFullYear(), date.getMonth(), date.getDate() + days))
}

/** The day on show, with an arrow on each side; stands first among the tools of a page. */
export function DayStepper({
  value,
  onValueChange,
  onClear,
  min = '',
  max = '9999',
  long = false,
}: Omit<WhenProps<Day>, 'value'> & {
  /** Null is any day. */
  value: Day | null
  /** Offers "any day". */
  onClear?: () => void
  /** Writes the day in full: "Środa, 5 marca 2025". */
  long?: boolean
}) {
  const texts = useKitTexts()
  const [open, setOpen] = useState(false)
  const today = toDay(polishToday())
  // Without a value the steps start from today, so the arrows lead from "any day" to yesterday or
  // tomorrow.
  const moved = (days: number) => dayBeside(value ?? today, days)
  const written = () => {
    // Has to come first, as the lines below take the value apart.
    if (!value) return texts.anyDate
    if (long) return writeDay(value, texts.locale, { weekday: true, begins: true })
    // The year is written only where it differs from the current one: in 2026 a day of 2025 shows
    // it and a day of 2026 does not.
    const day = writeDay(value, texts.locale, { year: value.slice(0, 4) !== today.slice(0, 4) })
    return `${value === today ? texts.today : weekdayOf(toDate(value), texts.weekdays)}, ${day}`
  }
  return (
    <div className="k-when">
      <IconButton
        icon={ChevronLeft}
        label={texts.previousDay}
        disabled={moved(-1) < min}
        onClick={() => onValueChange(moved(-1))}
      />
      <Popover open={open} onOpenChange={setOpen}>
        <PickerButton aria-label={texts.day}>{written()}</PickerButton>
        <PopoverContent aria-label={texts.calendar}>
          {onClear && (
            <Button
              variant="plain"
              onClick={() => {
                // The popover is controlled from here, so whatever ends the choice must close it
                // as well; picking a day in the calendar does the same.
                setOpen(false)
                onClear()
              }}
            >
              {texts.anyDate}
            </Button>
          )}
          <Calendar
            value={value}
            min={min || undefined}
            max={max === '9999' ? undefined : max}
            onPick={(picked) => {
              setOpen(false)
              onValueChange(picked)
            }}
          />
        </PopoverContent>
      </Popover>
      <IconButton
        icon={ChevronRight}
        label={texts.nextDay}
        disabled={moved(1) > max}
        onClick={() => onValueChange(moved(1))}
      />
    </div>
  )
}

/** The same for a month. */
export function MonthStepper({
  value,
  onValueChange,
  min = '',
  max = '9999',
  brief = false,
}: WhenProps<Month> & Pick<MonthInputProps, 'brief'>) {
  const texts = useKitTexts()
  // The month counts from 1 here but from 0 in Date, hence the "- 1" below.
  const [year = 0, month = 1] = value.split('-').map(Number)
  // Starts from the first of the month, since every month has one; from the 31st a step could run
  // over into the month after. "2026-01" with -1 asks for month -1 of 2026, which Date takes as
  // December 2025, and the cut to seven characters leaves "2025-12".
  const moved = (months: number) => toDay(new Date(year, month - 1 + months, 1)).slice(0, 7)
  return (
    <div className="k-when" data-brief={brief ? '' : undefined}>
      <IconButton
        icon={ChevronLeft}
        label={texts.previousMonth}
        disabled={moved(-1) < min}
        onClick={() => onValueChange(moved(-1))}
      />
      <MonthInput
        aria-label={texts.month}
        value={value}
        min={min}
        max={max}
        brief={brief}
        onValueChange={(picked) => picked && onValueChange(picked)}
      />
      <IconButton
        icon={ChevronRight}
        label={texts.nextMonth}
        disabled={moved(1) > max}
        onClick={() => onValueChange(moved(1))}
      />
    </div>
  )
}
