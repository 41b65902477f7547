/*
 * Draws how far the stock reaches towards its minimum as a bar, with the minimum written beside
 * it.
 */
import { useLanguage } from '@/core/texts'
import { formatStock } from '../../shared/units'
import './stock.css'

export function Level({
  stock,
  minimum,
  unit,
  isLow,
}: {
  stock: number
  minimum: number
  unit: string
  isLow: boolean
}) {
  const { t } = useLanguage()
  // A minimum of 0 counts as reached, which also avoids dividing by it. Stock 3 of 10 gives 0.3, a
  // bar of 30%; 12 of 10 is capped at 1.
  const share = minimum === 0 ? 1 : Math.min(stock / minimum, 1)
  // Negative stock is tested first, so it is 'wrong' whatever isLow says. A low stock of exactly
  // half its minimum is still 'far'.
  const level = stock < 0 ? 'wrong' : !isLow ? undefined : share <= 0.5 ? 'far' : 'near'
  return (
    <span className="k-level" data-level={level}>
      <i style={{ width: stock < 0 ? '0.5rem' : `${share * 100}%` }} />
      <small>
        {t('warehouse.min')} {formatStock(minimum, unit)}
      </small>
    </span>
  )
}
