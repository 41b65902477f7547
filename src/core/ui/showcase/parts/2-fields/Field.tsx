/*
 * Shows the field's props side by side, then an error that comes and goes as one types.
 */
import { useState } from 'react'
import { Button, Field, TextInput } from '../../..'

export const about =
  'Names a control and says what is wrong with its entry. What an error took up stays free when the error goes, so that no button moves.'

/**
 * `disabled` is set on the Field and not on the TextInput inside it. The last field has a label
 * alone, for comparison with its neighbours.
 */
export const States = () => (
  <div className="show__row">
    <Field label="Imię">
      <TextInput defaultValue="Iga" />
    </Field>
    <Field label="Wyłączone" disabled>
      <TextInput defaultValue="Iga" />
    </Field>
    <Field label="Numer konta" help="26 cyfr, spacje nie przeszkadzają.">
      <TextInput placeholder="np. 12 3456" />
    </Field>
    <Field label="Do" changed>
      <TextInput defaultValue="31 grudnia 2026" />
    </Field>
    <Field label="Stawka" error="Wpisz co najmniej 31,40 zł.">
      <TextInput defaultValue="29,00" />
    </Field>
    <Field label="Drugie imię">
      <TextInput />
    </Field>
  </div>
)

/**
 * "marta" has no @, so the error is there from the start; typing one removes it, and the button
 * below shows whether the layout moved.
 */
export function ErrorThatGoes() {
  const [email, setEmail] = useState('marta')
  // Worked out at each render instead of being stored, so it can't disagree with the entry.
  const wrong = !email.includes('@')
  return (
    <div className="grid w-56 gap-5">
      <Field label="E-mail" error={wrong && 'Wpisz cały adres, np. anna@restauracja.pl.'}>
        <TextInput type="email" value={email} onValueChange={setEmail} />
      </Field>
      <Button>Wyślij zaproszenie</Button>
    </div>
  )
}
