/*
 * Shows the profit, revenue and cost of a product's sales as three figures, with the margin, the
 * average price per unit and the VAT rate as notes. The totals arrive already summed; `earnedBy`
 * adds the purchase VAT to the net cost before the profit is taken.
 */
import { useLanguage } from '@/core/texts'
import { Figures, formatAmount, formatMoney, formatNumber, Stat } from '@/core/ui'
import { formatStock } from '../../shared/units'
import type { ProductDetail } from '../useStockProduct'
import { earnedBy } from './money'

/** What the sales of some days have earned by this product. */
export function ProfitSummaryCards({
  product: { unit, purchase_vat_rate: vat },
  sold,
}: {
  product: ProductDetail
  sold: { sales: number; quantity: number; cost_net: number; revenue: number }
}) {
  const { t, count } = useLanguage()
  // With a net cost of 100, revenue of 150 and 23% VAT, the cost is 123 and the profit 27.
  const { cost, revenue, profit } = earnedBy({ total_value: sold.cost_net, revenue: sold.revenue }, vat)
  // Those numbers give 27 / 150, shown as "18,0". Without revenue the margin is a plain 0, which
  // avoids dividing by zero.
  const margin = revenue > 0 ? ((profit / revenue) * 100).toFixed(1).replace('.', ',') : '0'
  return (
    <Figures lead>
      <Stat
        hero
        label={t('warehouse.movements.profit')}
        value={formatAmount(profit)}
        unit="zł"
        tone={profit < 0 ? 'wrong' : undefined}
        note={t('warehouse.movements.margin', { percent: margin.replace('-', '−') })}
      />
      <Stat
        label={t('warehouse.movements.revenue')}
        value={formatAmount(revenue)}
        unit="zł"
        note={`${formatStock(sold.quantity, unit)} × ${formatMoney(sold.quantity ? revenue / sold.quantity : 0)}`}
      />
      <Stat
        label={t('warehouse.movements.cost')}
        value={formatAmount(cost)}
        unit="zł"
        note={`${count(sold.sales, 'warehouse.movements.moves')} · VAT ${formatNumber(vat ?? 0)}%`}
      />
    </Figures>
  )
}
