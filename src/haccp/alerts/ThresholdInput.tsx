import { useState } from 'react'
import { formatNumber, normalizeDecimalInput, TextInput } from '@/core/ui'

/** A limit that is saved when one leaves its field; Escape leaves it as it was. */
export function ThresholdInput({
  value,
  unit,
  disabled,
  onCommit,
  'aria-label': label,
}: {
  value: number
  unit: string | null
  disabled: boolean
  onCommit: (value: number) => void
  'aria-label': string
}) {
  const [typed, type] = useState<string | null>(null)
  const commit = () => {
    const text = normalizeDecimalInput(typed ?? '')
    type(null)
    if (/\d/.test(text) && Number(text) !== value) onCommit(Number(text))
  }
  return (
    <TextInput
      className="w-28"
      aria-label={label}
      // keyboards for numbers lack the minus of a freezer
      inputMode="text"
      unit={unit}
      disabled={disabled}
      value={typed ?? formatNumber(value)}
      onValueChange={type}
      onFocus={(event) => event.target.select()}
      onBlur={commit}
      onKeyDown={(event) => {
        if (event.key === 'Escape') type(null)
        if (event.key === 'Escape' || event.key === 'Enter') event.currentTarget.blur()
      }}
    />
  )
}
