/*
 * Shows a line's total as a button that starts a price change. The line is named by its place in
 * the cart and not by its lineId, so index has to count the sale's whole cart.
 */
import { Pencil } from 'lucide-react'
import { useLanguage } from '@/core/texts'
import { Button, formatAmount, formatMoney } from '@/core/ui'
import { editPrice } from './pricing'
import type { SaleLine } from './state'

/** What a line comes to, where the branch lets its people set another price. */
export function LinePrice({ item, index }: { item: SaleLine; index: number }) {
  const { t } = useLanguage()
  const { total_price, custom_price, variant_price } = item
  // Compared with undefined because 0 is a valid price as well: a line given away still counts as
  // changed.
  const isChanged = custom_price !== undefined
  return (
    <span className="k-line__price">
      {isChanged && <small>{t('till.priceBefore', { price: formatMoney(variant_price) })}</small>}
      <Button
        variant="plain"
        icon={isChanged ? Pencil : undefined}
        data-tone={isChanged ? 'wait' : undefined}
        title={t('till.tapToPrice')}
        onClick={() => editPrice(index)}
      >
        {formatAmount(total_price)}
      </Button>
    </span>
  )
}
