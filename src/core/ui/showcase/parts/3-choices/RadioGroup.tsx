/*
 * One group of radio buttons under a field's label.
 */
import { useState } from 'react'
import { Field, RadioGroup } from '../../..'

export const about = 'One of a few options that need explaining.'

/**
 * `note` and `disabled` are optional, and each is shown on one option. The initial "card" must
 * equal one of these values.
 */
const options = [
  { value: 'cash', label: 'Gotówka', note: 'Kasjer liczy ją na koniec zmiany.' },
  { value: 'card', label: 'Karta' },
  { value: 'transfer', label: 'Przelew', disabled: true },
]

export function Labelled() {
  const [payment, setPayment] = useState<string | null>('card')
  return (
    <Field label="Płatność">
      <RadioGroup options={options} value={payment} onValueChange={setPayment} />
    </Field>
  )
}
