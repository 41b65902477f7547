/*
 * Draws the name and address inputs of a private buyer from a small table of fields. The parent
 * owns the data: an edit hands back a new object with one property replaced.
 */
import { Field, TextInput } from '@/core/ui'

export interface PrivateBuyerData {
  fullName: string
  street: string
  postalCode: string
  city: string
}

/**
 * Each name has to be a key of PrivateBuyerData, since it both reads the value and names the
 * property to replace; "as const" keeps the names as literals for that. Name and street span both
 * columns, while postal code and city share a row.
 */
const fields = [
  { name: 'fullName', label: 'Imię i nazwisko', placeholder: 'Jan Kowalski', autoComplete: 'off' },
  { name: 'street', label: 'Ulica i numer', placeholder: 'np. ul. Marszałkowska 1/2', autoComplete: 'off' },
  { name: 'postalCode', label: 'Kod pocztowy', placeholder: '00-000', inputMode: 'numeric' },
  { name: 'city', label: 'Miasto', placeholder: 'np. Warszawa' },
] as const

/** The address of a person who wants an invoice. */
export const PrivateBuyerFields = ({
  value,
  onChange,
}: {
  value: PrivateBuyerData
  onChange: (value: PrivateBuyerData) => void
}) => (
  <div className="grid grid-cols-[7.5rem_minmax(0,1fr)] gap-x-3">
    {fields.map(({ name, label, ...rest }) => (
      <Field
        key={name}
        label={label}
        required
        className={name === 'fullName' || name === 'street' ? 'col-span-2' : undefined}
      >
        <TextInput {...rest} value={value[name]} onValueChange={(text) => onChange({ ...value, [name]: text })} />
      </Field>
    ))}
  </div>
)
