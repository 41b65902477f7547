import { useState } from 'react'
import { DateInput, Field, FieldRow, TextInput } from '../../..'

export const about =
  'The short fields at the head of a document, side by side; on a phone two in a row. Below them stand the lines, in a Ledger.'

export function OfExpense() {
  const [from, setFrom] = useState('Serwis Pieców Żar')
  const [number, setNumber] = useState('12/S/2027')
  const [issued, setIssued] = useState<string | null>('2027-01-12')
  return (
    <FieldRow columns={4}>
      <Field label="Kontrahent" className="col-span-2">
        <TextInput value={from} onValueChange={setFrom} />
      </Field>
      <Field label="Numer faktury">
        <TextInput value={number} onValueChange={setNumber} />
      </Field>
      <Field label="Data wystawienia">
        <DateInput value={issued} onValueChange={setIssued} />
      </Field>
    </FieldRow>
  )
}
