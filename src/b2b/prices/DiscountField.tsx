/*
 * Lets a discount be typed, applied or taken away as a form of its own. What is typed stays in
 * local state and reaches `onSave` only on submit, while the stored value comes in from outside.
 * The prices passed in serve only to count those that the stored discount hasn't reached, and that
 * count then replaces the help text.
 */
import { X } from 'lucide-react'
import { type ReactNode, useState } from 'react'
import { useLanguage } from '@/core/texts'
import type { PriceRow } from './usePrices'
import { Button, Field, IconButton, NumberInput } from '@/core/ui'

/** A percentage that changes many prices, so it counts only once its button is pressed. */
export function DiscountField({
  label,
  help,
  value,
  prices = [],
  isBusy,
  onSave,
}: {
  label: string
  help?: ReactNode
  value: number | null
  /** those that it is about: what was added since has no discount yet */
  prices?: readonly PriceRow[]
  isBusy: boolean
  /** null takes the discount away */
  onSave: (percent: number | null) => Promise<unknown>
}) {
  const { t, count } = useLanguage()
  // Prices typed by hand and those with a base price of null or 0 don't count, as a discount can't
  // change them. With 10 stored, a product at 0 is counted, but one at 25 from its category is
  // not.
  const without = prices.filter(
    (price) => !price.is_custom_price && price.base_price_net && price.discount_percent < (value ?? 0),
  )
  // Undefined means untouched, so the stored value shows; null means that the field was emptied.
  const [typed, setTyped] = useState<number | null | undefined>()
  const percent = typed === undefined ? value : typed
  const isWrong = percent !== null && percent > 100
  // Success drops the typed value, so the stored one shows again. Failure keeps it for another
  // try, and handling the rejection here stops it from surfacing as an unhandled one.
  const save = (chosen: number | null) =>
    onSave(chosen).then(
      () => setTyped(undefined),
      () => undefined,
    )
  return (
    <form
      onSubmit={(event) => {
        // Without this the browser would submit the form itself and reload the page. An emptied
        // field is sent as 0, whereas null comes only from the button that removes the discount.
        event.preventDefault()
        if (!isWrong && !isBusy) void save(percent ?? 0)
      }}
    >
      <Field
        label={label}
        help={without.length > 0 ? `${count(without.length, 'b2b.withoutDiscount')}. ${t('b2b.applyAgain')}` : help}
        error={isWrong && t('b2b.atMostHundred')}
      >
        <div className="flex gap-2">
          <NumberInput
            unit="%"
            decimals={2}
            placeholder="0"
            className="w-28"
            value={percent}
            onValueChange={setTyped}
          />
          <Button type="submit" busy={isBusy} disabled={isWrong}>
            {t('b2b.applyDiscount')}
          </Button>
          {value !== null && (
            <IconButton icon={X} label={t('b2b.removeDiscount')} disabled={isBusy} onClick={() => void save(null)} />
          )}
        </div>
      </Field>
    </form>
  )
}
