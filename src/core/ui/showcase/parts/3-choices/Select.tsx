/*
 * Shows a select filled, in error and disabled, and one that takes several. The disabled one
 * shares `month` with the first, so it follows what is chosen there.
 */
import { useState } from 'react'
import { Field, MultiSelect, Select } from '../../..'

export const about =
  'One of a list short enough to be read. MultiSelect takes several. For longer lists there is Combobox.'

const months = ['Lipiec 2026', 'Czerwiec 2026', 'Maj 2026'].map((label) => ({ value: label, label }))
/**
 * Values are numbers, and the label adds the percent sign. Rates of one `group` stand next to each
 * other.
 */
const rates = [
  { value: 5, label: '5%', note: 'pieczywo, warzywa', group: 'Żywność' },
  { value: 8, label: '8%', note: 'dania na miejscu', group: 'Żywność' },
  { value: 23, label: '23%', note: 'alkohol, napoje gazowane', group: 'Pozostałe' },
]

export function States() {
  const [month, setMonth] = useState<string | null>('Czerwiec 2026')
  // Null brings the error, so it is there until a rate is chosen. The test is for null and not for
  // a falsy value, so a rate of 0 would count as chosen.
  const [rate, setRate] = useState<number | null>(null)
  const [several, setSeveral] = useState([5, 8])
  return (
    <div className="show__row">
      <Field label="Miesiąc">
        <Select options={months} value={month} onValueChange={setMonth} />
      </Field>
      <Field label="Stawka VAT" error={rate === null && 'Wybierz stawkę VAT.'}>
        <Select options={rates} value={rate} onValueChange={setRate} placeholder="Wybierz stawkę" />
      </Field>
      <Field label="Wyłączona">
        <Select disabled options={months} value={month} onValueChange={setMonth} />
      </Field>
      <Field label="Kilka stawek">
        <MultiSelect options={rates} value={several} onValueChange={setSeveral} />
      </Field>
    </div>
  )
}
