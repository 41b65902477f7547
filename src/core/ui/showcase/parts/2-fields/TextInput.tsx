/*
 * Shows the text controls in their fields, from a single line to a longer note.
 */
import { useState } from 'react'
import { Field, PasswordInput, SearchInput, Textarea, TextInput } from '../../..'

export const about =
  'TextInput, Textarea, PasswordInput and SearchInput. All controls of the kit take `value` and `onValueChange`.'

/**
 * Those with `defaultValue` or no value keep their text themselves, which suits an example that
 * doesn't read it. The search is controlled: it shows what `search` holds, "lipa" at first.
 */
export function Kinds() {
  const [search, setSearch] = useState('lipa')
  return (
    <div className="show__row">
      <Field label="Imię">
        <TextInput defaultValue="Iga" autoComplete="given-name" />
      </Field>
      <Field label="Waga">
        <TextInput defaultValue="12" unit="kg" />
      </Field>
      <Field label="Hasło">
        <PasswordInput defaultValue="tajne-hasło" />
      </Field>
      <Field label="Szukaj faktury">
        <SearchInput value={search} onValueChange={setSearch} placeholder="Numer, nabywca, kwota" />
      </Field>
      <Field label="Uwagi dla księgowości">
        <Textarea rows={3} />
      </Field>
    </div>
  )
}
