/*
 * Sets a number of pieces by stepper, quick button or typing; the parent holds the value, and all
 * three report through the same onChange.
 */
import { Button, NumberInput } from '@/core/ui'
import { MAX_QUANTITY } from '../cart/lines'
import { Amount } from './Amount'

const usual = [1, 2, 3, 4, 5]

/**
 * Typed values are brought into the range from 1 to MAX_QUANTITY before they are reported: an
 * emptied field or a 0 gives 1, and anything above the maximum gives the maximum.
 */
export function QuantityStep({ quantity, onChange }: { quantity: number; onChange: (quantity: number) => void }) {
  return (
    <>
      <Amount of="Ilość" value={quantity} min={1} max={MAX_QUANTITY} onChange={onChange} />
      <div className="k-strip mt-3">
        {usual.map((pieces) => (
          <Button
            key={pieces}
            aria-pressed={quantity === pieces}
            data-pressed={quantity === pieces ? '' : undefined}
            onClick={() => onChange(pieces)}
          >
            {pieces}
          </Button>
        ))}
        <NumberInput
          aria-label="Ilość"
          className="w-24 text-center"
          decimals={0}
          value={quantity}
          onValueChange={(typed) => onChange(Math.min(Math.max(typed ?? 1, 1), MAX_QUANTITY))}
        />
      </div>
    </>
  )
}
