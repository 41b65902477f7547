import { useState } from 'react'
import { NumberInput } from '@/core/ui'
import { isDecimalUnit } from '../../shared/quantities'
import { orderable } from '../order/line'

/** A quantity while it is typed; once the field is left, it is one that can be ordered. */
export function QuantityInput({
  value,
  unit,
  onValueChange,
  ...rest
}: {
  value: number
  unit: string
  onValueChange: (quantity: number) => void
  'aria-label': string
}) {
  const [typed, setTyped] = useState<{ quantity: number | null } | null>(null)
  return (
    <NumberInput
      {...rest}
      unit={unit}
      decimals={isDecimalUnit(unit) ? 3 : 0}
      value={typed ? typed.quantity : value}
      onValueChange={(quantity) => {
        setTyped({ quantity })
        if (quantity) onValueChange(quantity)
      }}
      onBlur={() => {
        if (!typed) return
        setTyped(null)
        const tidy = orderable(typed.quantity, unit)
        if (tidy !== value) onValueChange(tidy)
      }}
    />
  )
}
