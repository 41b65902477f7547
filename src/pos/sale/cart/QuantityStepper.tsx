import { Minus, Plus } from 'lucide-react'
import { useState } from 'react'
import { IconButton, NumberInput } from '@/core/ui'
import { MAX_QUANTITY, setLineQuantity } from './lines'
import type { SaleLine } from './state'

/** One more, one less, or a number. */
export function QuantityStepper({ line: { lineId, quantity } }: { line: SaleLine }) {
  const [isEmpty, setIsEmpty] = useState(false)
  return (
    <>
      <IconButton
        icon={Minus}
        label="Mniej"
        variant="quiet"
        disabled={quantity <= 1}
        onClick={() => setLineQuantity(lineId, quantity - 1)}
      />
      <NumberInput
        aria-label="Ilość"
        className="min-w-0 flex-1 text-center font-bold"
        decimals={0}
        value={isEmpty ? null : quantity}
        onValueChange={(typed) => {
          setIsEmpty(typed === null)
          setLineQuantity(lineId, typed ?? 1)
        }}
        onBlur={() => setIsEmpty(false)}
      />
      <IconButton
        icon={Plus}
        label="Więcej"
        variant="quiet"
        disabled={quantity >= MAX_QUANTITY}
        onClick={() => setLineQuantity(lineId, quantity + 1)}
      />
    </>
  )
}
