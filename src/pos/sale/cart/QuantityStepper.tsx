/*
 * Offers two ways to set a quantity: steps with a field for typing, and buttons from 1 to 5.
 * Neither keeps a quantity of its own; they report a number through onChange and show what comes
 * back as quantity.
 */
import { Minus, Plus } from 'lucide-react'
import { useState } from 'react'
import { Button, IconButton, NumberInput } from '@/core/ui'
import { MAX_QUANTITY } from './lines'

interface QuantityProps {
  quantity: number
  onChange: (quantity: number) => void
}

/** One more, one less, or a number. */
export function QuantityStepper({ quantity, onChange }: QuantityProps) {
  // True while the field has been cleared. The quantity is 1 by then, and showing it would put a 1
  // in the way of the next digit.
  const [isEmpty, setIsEmpty] = useState(false)
  return (
    <>
      <IconButton
        icon={Minus}
        label="Mniej"
        variant="quiet"
        disabled={quantity <= 1}
        onClick={() => onChange(quantity - 1)}
      />
      <NumberInput
        aria-label="Ilość"
        className="min-w-0 flex-1 text-center font-bold"
        decimals={0}
        value={isEmpty ? null : quantity}
        onValueChange={(typed) => {
          setIsEmpty(typed === null)
          // An empty field and 0 both give 1, and a number above the maximum gives the maximum.
          onChange(Math.min(Math.max(typed ?? 1, 1), MAX_QUANTITY))
        }}
        onBlur={() => setIsEmpty(false)}
      />
      <IconButton
        icon={Plus}
        label="Więcej"
        variant="quiet"
        disabled={quantity >= MAX_QUANTITY}
        onClick={() => onChange(quantity + 1)}
      />
    </>
  )
}

export const UsualQuantities = ({ quantity, onChange }: QuantityProps) =>
  [1, 2, 3, 4, 5].map((pieces) => (
    <Button
      key={pieces}
      aria-pressed={quantity === pieces}
      data-pressed={quantity === pieces ? '' : undefined}
      onClick={() => onChange(pieces)}
    >
      {pieces}
    </Button>
  ))
