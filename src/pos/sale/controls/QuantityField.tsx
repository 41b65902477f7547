/*
 * Lets somebody set a quantity by buttons or by typing. The parent owns the number: each control
 * calls onChange and shows what comes back as value. Only a typed number passes through
 * toQuantity; the step buttons are disabled at 1 and at MAX_QUANTITY instead.
 */
import { Minus, Plus } from 'lucide-react'
import { useState } from 'react'
import { useLanguage } from '@/core/texts'
import { IconButton, NumberInput } from '@/core/ui'
import { MAX_QUANTITY, toQuantity } from '../records/quantity'

/** How many: one more, one less, a number, or one of the usual ones. */
export function QuantityField({ value, onChange }: { value: number; onChange: (quantity: number) => void }) {
  const { t } = useLanguage()
  // The parent is told a number even for an empty field, so the emptiness is kept here. Without it
  // a cleared field would fill itself again at once.
  const [isEmpty, setIsEmpty] = useState(false)
  return (
    <div className="k-quantity">
      <IconButton
        icon={Minus}
        label={t('till.fewer')}
        variant="quiet"
        disabled={value <= 1}
        onClick={() => onChange(value - 1)}
      />
      <NumberInput
        aria-label={t('till.howMany')}
        decimals={0}
        value={isEmpty ? null : value}
        onValueChange={(typed) => {
          // an emptied field waits for another number
          setIsEmpty(typed === null)
          // Clearing the field reports toQuantity(1), and typing 7 reports toQuantity(7).
          onChange(toQuantity(typed ?? 1))
        }}
        onBlur={() => setIsEmpty(false)}
      />
      <IconButton
        icon={Plus}
        label={t('till.oneMore')}
        variant="quiet"
        disabled={value >= MAX_QUANTITY}
        onClick={() => onChange(value + 1)}
      />
      <div className="k-strip">
        {[1, 2, 3, 4, 5].map((usual) => (
          <button
            key={usual}
            type="button"
            aria-pressed={value === usual}
            data-pressed={value === usual ? '' : undefined}
            onClick={() => onChange(usual)}
          >
            {usual}
          </button>
        ))}
      </div>
    </div>
  )
}
