/*
 * Shows the inputs for a day, a time, a range of days and a month, each with its own state. The
 * line of JSON beneath prints what they hand out, so that typed text can be compared with the
 * stored value.
 */
import { useState } from 'react'
import { DateInput, DateRangeInput, Field, MonthInput, TimeInput, type Days } from '../../..'

export const about =
  'Days are "2026-06-12", months "2026-06", times "16:30". People type 12.06, 12062026 or 12 czerwca, or pick from the calendar, whose code comes when it opens.'

/**
 * Limits are written in the same form as the values: a day for `max`, a month for `min`. Null
 * stands for no value, which is why the states allow it.
 */
export function All() {
  const [day, setDay] = useState<string | null>('2026-06-12')
  const [time, setTime] = useState<string | null>('16:30')
  const [days, setDays] = useState<Days | null>({ from: '2026-06-01', to: '2026-06-12' })
  const [month, setMonth] = useState<string | null>('2026-06')
  return (
    <>
      <div className="show__row">
        <Field label="Od">
          <DateInput value={day} onValueChange={setDay} max="2026-12-31" />
        </Field>
        <Field label="Godzina">
          <TimeInput value={time} onValueChange={setTime} />
        </Field>
        <Field label="Okres" className="min-w-72">
          <DateRangeInput value={days} onValueChange={setDays} clearable />
        </Field>
        <Field label="Miesiąc">
          <MonthInput value={month} onValueChange={setMonth} min="2025-03" clearable />
        </Field>
      </div>
      <p className="k-soft mt-2">{JSON.stringify({ day, time, days, month })}</p>
    </>
  )
}
