/*
 * Shows one branch's month as a large net figure with the gross one below it, then the change, the
 * receipts and the average bill. The figures arrive ready in the row; isRunning only chooses the
 * labels.
 */
import { getPolishToday, writeDays } from '@/core/dates'
import { useLanguage } from '@/core/texts'
import { formatAmount, formatMoney, formatWhole, Pairs, Stat } from '@/core/ui'
import { TrendIndicator } from '../shared/TrendIndicator'
import type { BranchMonth } from './branchMonths'
import { useMonthName } from './useMonthName'

/** What a branch has sold in the month, and whether that is more than a year ago. */
export function Summary({ row, month, isRunning }: { row: BranchMonth; month: string; isRunning: boolean }) {
  const { t, locale } = useLanguage()
  const name = useMonthName(month)
  // The span runs from the first of the month to today, and the pattern cuts it off at the first
  // four digits, the year. Only the label of the running month uses it, as for an earlier month
  // the span would reach beyond its end.
  const days = writeDays(`${month}-01`, getPolishToday(), locale).replace(/\s*\d{4}.*$/, '')
  return (
    <div>
      <Stat
        hero
        label={isRunning ? t('monthlySales.untilToday', { month: name }) : name}
        value={formatWhole(row.month.total_amount_net)}
        unit="zł"
        note={t('reports.netGross', { amount: formatMoney(row.month.total_amount) })}
      />
      <Pairs
        className="mt-5"
        pairs={[
          [
            isRunning ? t('monthlySales.yearAgoDays', { days }) : t('monthlySales.yearAgo'),
            <TrendIndicator key="change" value={row.change} size="sm" />,
          ],
          [t('monthlySales.receipts'), formatWhole(row.month.order_count)],
          [t('monthlySales.average'), formatAmount(row.monthAverage.total_amount_net)],
        ]}
      />
    </div>
  )
}
