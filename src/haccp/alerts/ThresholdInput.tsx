import { useRef, useState } from 'react'
import { formatNumber, readNumber, TextInput } from '@/core/ui'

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
  const isGivenUp = useRef(false)
  const leave = () => {
    const limit = readNumber(typed ?? '')
    type(null)
    if (!isGivenUp.current && limit !== null && limit !== value) onCommit(limit)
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
      onFocus={(event) => {
        isGivenUp.current = false
        type(event.target.value)
        event.target.select()
      }}
      onBlur={leave}
      onKeyDown={(event) => {
        isGivenUp.current = event.key === 'Escape'
        if (isGivenUp.current || event.key === 'Enter') event.currentTarget.blur()
      }}
    />
  )
}
