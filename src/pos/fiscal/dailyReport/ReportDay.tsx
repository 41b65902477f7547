/*
 * Shows the chosen day on a button that opens a calendar, in which days after today in Poland are
 * out of range. The chosen day itself belongs to the caller; only whether the calendar is open is
 * kept here.
 */
import { useState } from 'react'
import { getPolishToday, writeDay } from '@/core/dates'
import { Button, Calendar, Popover, PopoverContent, PopoverTrigger } from '@/core/ui'

/**
 * The pattern alone would let 2026-13-01 through, which Date.parse turns into NaN.
 */
const isDay = (text: string) => /^\d{4}-\d\d-\d\d$/.test(text) && !Number.isNaN(Date.parse(text))

/** The day of the report, where another one may be chosen. */
export function ReportDay({ value, onChange }: { value: string; onChange: (day: string) => void }) {
  const [isOpen, setOpen] = useState(false)
  const today = getPolishToday()
  // An unreadable day is shown as today, but the caller is not told of it until somebody picks
  // one.
  const day = isDay(value) ? value : today
  return (
    <div className="k-field mb-4">
      <p className="k-label">Data raportu</p>
      <Popover open={isOpen} onOpenChange={setOpen}>
        <PopoverTrigger>
          <Button className="justify-self-start">{writeDay(day, 'pl-PL')}</Button>
        </PopoverTrigger>
        <PopoverContent>
          <Calendar
            value={day}
            max={today}
            onPick={(picked) => {
              onChange(picked)
              setOpen(false)
            }}
          />
        </PopoverContent>
      </Popover>
    </div>
  )
}
