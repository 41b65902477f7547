/*
 * Chooses one of three badges from a product's quantity and minimum: wrong, in order, or to buy
 * with the missing amount.
 */
import { Check, TriangleAlert } from 'lucide-react'
import { useLanguage } from '@/core/texts'
import { Badge } from '@/core/ui'
import { shortfallOf } from './shortfall'
import { formatStock } from './units'

/** Whether a product's stock needs somebody: it cannot be right, or runs low. */
export function StockBadge({
  product,
}: {
  product: { current_quantity: number; min_quantity: number | null; unit: string }
}) {
  const { t } = useLanguage()
  const { current_quantity, min_quantity, unit } = product
  // Comes first because a negative quantity is wrong even for a product without a minimum.
  if (current_quantity < 0)
    return (
      <Badge tone="wrong" icon={TriangleAlert}>
        {t('warehouse.negativeStock')}
      </Badge>
    )
  if (min_quantity === null || current_quantity > min_quantity)
    return (
      <Badge icon={Check}>
        <span className="k-sr">{t('warehouse.inOrder')}</span>
      </Badge>
    )
  // With a minimum of 5, a stock of 2.4 gives 3 to buy; a stock of exactly 5 gives 0, and the
  // badge shows no amount.
  const missing = shortfallOf(product)
  return (
    <Badge tone="wait" icon={null}>
      {t('warehouse.buy')} {missing > 0 && formatStock(missing, unit)}
    </Badge>
  )
}
