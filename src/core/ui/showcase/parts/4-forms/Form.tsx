import { useState } from 'react'
import { z } from 'zod'
import {
  Button,
  Checkbox,
  DateInput,
  Form,
  FormField,
  MoneyInput,
  NumberInput,
  optionalText,
  requiredText,
  Select,
  SubmitButton,
  Textarea,
  TextInput,
  useForm,
} from '../../..'

export const about =
  'How a form is put together: a schema says what the entries are. `useForm(schema)` begins a new one by it, `useForm(schema, { values: row, newest })` takes a saved row as it was read. FormField binds a control to an entry and marks what may not stay empty; no label bears an asterisk, `required` is for what depends on other entries. `saveBar` is for a saved entry on a page of its own, `foot` with an ActionBar for a new one and for dialogs; both are as wide as the fields. `src/staff/employees/contracts` is such a page. The first wrong field gets the focus, and what `onSubmit` returns is shown at its field. Of a saved entry it hands over what was changed; `newest` reads it anew when the form opens and before it saves, so that nobody undoes what somebody else has done.'

const contract = z.object({
  kind: z.enum(['order', 'job']),
  from: z.iso.date(),
  to: z.iso.date().nullable(),
  student: z.boolean(),
  rate: z.number().min(31.4, 'Wpisz co najmniej 31,40 zł. To najniższa stawka w 2026 roku.'),
  account: requiredText(),
  note: optionalText(),
})

const kinds = [
  { value: 'order', label: 'Umowa zlecenie' },
  { value: 'job', label: 'Umowa o pracę' },
]

/** A saved entry: the bar appears with the first change. Any account with a 9 in it is refused by the "server". */
export function SavedEntry() {
  const [saved, setSaved] = useState({
    kind: 'order' as const,
    from: '2026-03-01',
    to: null,
    student: true,
    rate: 32,
    account: '12 3456 0000',
    note: null,
  })
  const form = useForm(contract, { values: saved, newest: async () => saved })
  const save = async (values: z.output<typeof contract>, changes: Partial<z.output<typeof contract>>) => {
    await new Promise((done) => setTimeout(done, 600))
    if (values.account.includes('9')) return { account: 'Bank nie zna tego numeru. Sprawdź ostatnie cyfry.' }
    setSaved({ ...saved, ...(changes as Partial<typeof saved>) })
  }
  return (
    <Form form={form} onSubmit={save} saveBar>
      <h2>Umowa</h2>
      <FormField form={form} name="kind" label="Rodzaj umowy">
        {(field) => <Select {...field} options={kinds} />}
      </FormField>
      <FormField form={form} name="from" label="Od" short>
        {(field) => <DateInput {...field} />}
      </FormField>
      <FormField form={form} name="to" label="Do" short>
        {(field) => <DateInput {...field} />}
      </FormField>
      <FormField form={form} name="student" help="Bez składek ZUS.">
        {(field) => <Checkbox {...field} label="Studentka do 26 lat" />}
      </FormField>
      <h2>Wypłata</h2>
      <FormField form={form} name="rate" label="Za godzinę, brutto" short>
        {(field) => <MoneyInput {...field} />}
      </FormField>
      <FormField form={form} name="account" label="Numer konta" help="26 cyfr, spacje nie przeszkadzają.">
        {(field) => <TextInput {...field} inputMode="numeric" />}
      </FormField>
      <FormField form={form} name="note" label="Uwagi dla księgowości">
        {(field) => <Textarea {...field} />}
      </FormField>
    </Form>
  )
}

const booking = z.object({ name: requiredText(), email: z.email(), guests: z.number().int().min(1).max(20) })

/** A new entry: a button sends it. */
export function NewEntry() {
  const form = useForm(booking)
  return (
    <Form form={form} onSubmit={() => form.reset()}>
      <FormField form={form} name="name" label="Nazwisko">
        {(field) => <TextInput {...field} autoComplete="family-name" />}
      </FormField>
      <FormField form={form} name="email" label="E-mail">
        {(field) => <TextInput {...field} type="email" autoComplete="email" />}
      </FormField>
      <FormField form={form} name="guests" label="Liczba osób" short>
        {(field) => <NumberInput {...field} decimals={0} />}
      </FormField>
      <div className="flex gap-2">
        <SubmitButton>Dodaj rezerwację</SubmitButton>
        <Button onClick={() => form.reset()}>Wyczyść</Button>
      </div>
    </Form>
  )
}
