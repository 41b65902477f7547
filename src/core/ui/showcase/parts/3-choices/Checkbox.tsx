/*
 * Shows checkboxes and switches in their states, then a group whose value is a list.
 */
import { useState } from 'react'
import { Checkbox, CheckboxGroup, Field, Switch } from '../../..'

export const about =
  'A checkbox waits for the form to be saved; a switch takes effect at once. CheckboxGroup holds a list.'

/**
 * The boxes with a fixed `value` and an empty handler hold their state, so the picture stays the
 * same however one clicks; the student box and the first switch do change. `partly` goes with a
 * value of false.
 */
export function States() {
  const [student, setStudent] = useState(true)
  const [open, setOpen] = useState(false)
  return (
    <div className="show__row">
      <Field help="Bez składek ZUS.">
        <Checkbox label="Studentka do 26 lat" value={student} onValueChange={setStudent} />
      </Field>
      <Checkbox label="Część" value={false} partly onValueChange={() => {}} />
      <Checkbox label="Wyłączone" value disabled onValueChange={() => {}} />
      <Field error="Zaakceptuj regulamin.">
        <Checkbox label="Akceptuję regulamin" value={false} onValueChange={() => {}} />
      </Field>
      <Switch label="Zamówienia online" value={open} onValueChange={setOpen} />
      <Switch label="Wyłączony" value disabled onValueChange={() => {}} />
    </div>
  )
}

/**
 * The label serves as the value too, so the initial `['pt.']` has to match it exactly, with its
 * full stop.
 */
const days = ['pon.', 'wt.', 'śr.', 'czw.', 'pt.'].map((label) => ({ value: label, label }))

export function Several() {
  const [open, setOpen] = useState(['pt.'])
  return (
    <Field label="Dni dostaw">
      <CheckboxGroup className="flex flex-wrap gap-x-6" options={days} value={open} onValueChange={setOpen} />
    </Field>
  )
}
