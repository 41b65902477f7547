/*
 * Compares the branches of one day in a table: sales, profit, food cost and the change since the
 * year before. Opening a row reports its branch to the parent, which holds the choice and passes
 * it back to be marked. Cells whose figures are not known stay empty, so that a missing cost or
 * comparison is not mistaken for zero.
 */
import { useLanguage } from '@/core/texts'
import { Badge, type Column, formatAmount, Table } from '@/core/ui'
import { changeSince, formatPercent, formatShare } from '../shared/percent'
import { TrendIndicator } from '../shared/TrendIndicator'
import { type BranchDay, foodCostTone } from './branchDays'
import { comparedDays } from './comparedDays'
import { type EarlierSales, soldBy } from './useDailySales'

/** Each branch that sold something; the chosen one is described below. */
export function BranchTable({
  day,
  days,
  earlier,
  hasCosts,
  chosen,
  onChoose,
}: {
  day: string
  days: BranchDay[]
  earlier: EarlierSales
  hasCosts: boolean
  chosen: string
  onChoose: (branchId: string) => void
}) {
  const { t, count } = useLanguage()
  // The first of the compared days is the one used here; the others are left aside.
  const [lastYear] = comparedDays(day)
  // Both conditions must hold: without hasCosts a branch's cost stays hidden even if it is above
  // zero.
  const isKnown = ({ totalCostBrutto }: BranchDay) => hasCosts && totalCostBrutto > 0
  // Undefined until the earlier sales are there, which the cells below tell apart from a branch
  // that sold nothing.
  const yearAgo = ({ branchId }: BranchDay) => earlier.data && soldBy(earlier.data, branchId, lastYear)
  const columns: Column<BranchDay>[] = [
    {
      key: 'branch',
      head: t('dailySales.branch'),
      phone: 'title',
      className: 'k-grows',
      cell: ({ branchName }) => branchName,
      second: ({ orderCount, avgTicket }) =>
        `${count(orderCount, 'dailySales.bills')}, ${t('dailySales.perBill', { amount: formatAmount(avgTicket) })}`,
    },
    { key: 'sales', head: t('dailySales.sales'), money: true, phone: 'sum', cell: ({ totalSales }) => totalSales },
    {
      key: 'profit',
      head: t('dailySales.profit'),
      money: true,
      cell: (row) => (isKnown(row) ? row.knownProfit : null),
    },
    {
      key: 'foodCost',
      head: t('dailySales.foodCost'),
      money: true,
      phone: 'meta',
      before: t('dailySales.foodCost'),
      cell: (row) => {
        // Without a known cost the share would mean nothing, so neither figure nor badge appears.
        if (!isKnown(row)) return null
        const tone = foodCostTone(row.foodCost)
        const share = formatPercent(row.foodCost)
        return tone ? <Badge tone={tone}>{share}</Badge> : share
      },
      second: (row) => isKnown(row) && t('dailySales.ofSales', { share: formatShare(row.knownShare) }),
    },
    {
      key: 'yearAgo',
      head: t('dailySales.yearAgo'),
      money: true,
      phone: 'state',
      cell: (row) => {
        // Missing earlier sales count as 0 here, and where no change can be given the cell stays
        // empty.
        const change = changeSince(yearAgo(row) ?? 0, row.totalSales)
        if (change === null) return null
        // The plus is added by hand for growth; no change gets no sign.
        const text = t('dailySales.change', { change: `${change > 0 ? '+' : ''}${formatShare(change)}` })
        return <TrendIndicator value={change} size="sm" text={text} />
      },
      second: (row) => {
        const before = yearAgo(row)
        // Compared with undefined and not tested for truth, so that earlier sales of 0 are still
        // written out as an amount.
        return before !== undefined && formatAmount(before)
      },
    },
  ]
  return (
    <Table
      aria-label={t('dailySales.sales')}
      rows={days}
      rowKey={({ branchId }) => branchId}
      columns={columns}
      current={chosen}
      onOpen={({ branchId }) => onChoose(branchId)}
    />
  )
}
