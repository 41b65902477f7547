import { Field, Input, normalizeDecimalInput } from '@/core/ui'
import { DifferenceRow, Figure } from '../count/Figures'
import { PhotoSlot } from './PhotoSlot'

/** An amount as somebody else's report has it, and the photo of that report. */
export function DeclaredAmount({
  label,
  value,
  onChange,
  onBlur,
  placeholder,
  error,
  photo,
}: {
  label: string
  value: string
  onChange: (typed: string) => void
  onBlur: () => void
  placeholder: string
  error?: string
  photo: Omit<Parameters<typeof PhotoSlot>[0], 'of' | 'beforePick'>
}) {
  return (
    <Field label={label} error={error}>
      <div className="flex gap-2">
        <Input
          inputMode="decimal"
          autoComplete="off"
          placeholder={placeholder}
          value={value}
          onChange={({ target }) => onChange(normalizeDecimalInput(target.value))}
          onBlur={onBlur}
        />
        <PhotoSlot {...photo} of={label} beforePick={onBlur} />
      </div>
    </Field>
  )
}

/** What the till booked, beside what was declared. */
export function Comparison({
  names: [booked, told, difference],
  sales,
  declared,
}: {
  names: [booked: string, told: string, difference: string]
  sales: number
  declared: number
}) {
  if (sales <= 0 && declared <= 0) return null
  return (
    <div>
      <Figure name={booked} amount={sales} />
      {declared > 0 && (
        <>
          <Figure name={told} amount={declared} strong />
          <DifferenceRow label={difference} value={declared - sales} />
        </>
      )}
    </div>
  )
}
