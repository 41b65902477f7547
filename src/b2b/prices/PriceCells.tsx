/*
 * Provides the parts of a price row that can be changed: the unit price, and the buttons to reset
 * or remove it. They get the row and the object of changes from their parent and hold no state of
 * their own, and the product's name goes into each label so that rows can be told apart.
 */
import { RotateCcw, Trash2 } from 'lucide-react'
import { useLanguage } from '@/core/texts'
import { IconButton } from '@/core/ui'
import { SavedNumber } from './SavedNumber'
import type { usePriceChanges } from './usePriceChanges'
import type { PriceRow } from './usePrices'

interface Props {
  price: PriceRow
  changes: ReturnType<typeof usePriceChanges>
}

/**
 * A row may come without its product, and then a dash takes the place of the name.
 */
export const nameOf = ({ partner_products: product }: PriceRow) => product?.name ?? '—'

/** What the partner pays, typed in its place. */
export function UnitPrice({ price, changes: { setPrice } }: Props) {
  // `SavedNumber` isn't told `mayBeEmpty`, so it saves only numbers above 0. The assertion on
  // `typed` rests on that, and a price of 0 can't be entered here.
  const { t } = useLanguage()
  return (
    <SavedNumber
      isMoney
      label={`${t('b2b.priceNet')}: ${nameOf(price)}`}
      value={price.unit_price}
      onSave={(typed) => setPrice.mutateAsync({ id: price.id, price: typed! })}
    />
  )
}

/**
 * Resetting is offered only for a price typed by hand; removing is offered for any.
 */
export function PriceActions({ price, changes: { resetPrice, remove } }: Props) {
  const { t } = useLanguage()
  return (
    <span className="flex justify-end">
      {price.is_custom_price && (
        <IconButton
          icon={RotateCcw}
          label={`${t('b2b.resetToStandard')}: ${nameOf(price)}`}
          onClick={() => resetPrice.mutate(price.id)}
        />
      )}
      <IconButton
        icon={Trash2}
        label={`${t('b2b.removeFromPriceList')}: ${nameOf(price)}`}
        onClick={() => remove.mutate(price.id)}
      />
    </span>
  )
}
