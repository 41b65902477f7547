import { ShiftDifferenceBadge } from '@/cash'
import { round2 } from '@/core/money'
import { Account, type AccountLine, Field, Input, normalizeDecimalInput } from '@/core/ui'
import { TOLERATED } from '../count/DrawerAccount'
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
  booked,
  names: [told, difference],
  sales,
  declared,
  own,
}: {
  /** how the till comes to its sum, which stands last */
  booked: (AccountLine | false)[]
  names: [told: string, difference: string]
  sales: number
  declared: number
  /** a part of the declared amount that nobody else reports */
  own?: { label: string; value: number }
}) {
  if (sales <= 0 && declared <= 0) return null
  return (
    <Account
      lines={[
        ...booked,
        Boolean(own?.value) && own!,
        declared > 0 && { label: told, value: declared },
        declared > 0 && {
          label: difference,
          value: <ShiftDifferenceBadge value={round2(declared - sales)} tolerated={TOLERATED} />,
          result: true,
        },
      ]}
    />
  )
}
