/*
 * Sets out today and the month for each branch in one table. Two local builders, amounts and
 * orders, make most of the columns from a function that picks a figure out of a BranchMonth. The
 * same function serves the cells and the bottom line, so the two can't drift apart.
 */
import { useLanguage } from '@/core/texts'
import { type Column, formatAmount, Section, Table } from '@/core/ui'
import { TrendIndicator } from '../shared/TrendIndicator'
import type { Amounts, BranchMonth } from './branchMonths'
import { useMonthName } from './useMonthName'

/** Each branch's today and month; below them once more the one that the summary is about. */
export function BranchesTable({ rows, own, month }: { rows: BranchMonth[]; own: BranchMonth; month: string }) {
  const { t } = useLanguage()
  const gross = ({ total_amount }: Amounts) => t('reports.netGross', { amount: formatAmount(total_amount) })

  // Builds a money column with the net amount in bold and the gross one as the second line. `more`
  // is spread last, so it can add to the defaults or replace them.
  const amounts = (
    key: string,
    head: string,
    of: (row: BranchMonth) => Amounts | undefined,
    more: Partial<Column<BranchMonth>> = {},
  ): Column<BranchMonth> => {
    // Picked from own, not added up from rows. It is undefined while today has not been read, and
    // the bottom line then shows a dash.
    const total = of(own)
    return {
      key,
      head,
      money: true,
      // An unread today leaves the cell empty, whereas a branch that sold nothing has an object of
      // zeros and is written out as an amount.
      cell: (row) => {
        const sold = of(row)
        return sold && <b>{formatAmount(sold.total_amount_net)}</b>
      },
      second: (row) => {
        const sold = of(row)
        return sold && gross(sold)
      },
      total: total ? (
        <>
          {formatAmount(total.total_amount_net)}
          <small>{gross(total)}</small>
        </>
      ) : (
        '—'
      ),
      ...more,
    }
  }
  // `??` lets a count of 0 through, so a dash in the bottom line means unread, not without orders.
  const orders = (key: string, of: (row: BranchMonth) => number | undefined): Column<BranchMonth> => ({
    key,
    head: t('monthlySales.receipts'),
    number: true,
    wide: true,
    cell: of,
    total: of(own) ?? '—',
  })
  // useMonthName is called inside the list of columns. As a hook it has to run on every render, so
  // no early return may be put above this one.
  return (
    <Section title={t('monthlySales.byBranch')} note={t('monthlySales.byBranchNote')} className="mt-9">
      <Table
        rows={rows}
        rowKey={({ branchId }) => branchId}
        current={own.branchId}
        totalLabel={
          <>
            {t('monthlySales.sum')}
            <span className="block text-xs font-normal text-soft">{own.branchName}</span>
          </>
        }
        columns={[
          {
            key: 'branch',
            head: t('monthlySales.branch'),
            phone: 'title',
            cell: ({ branchName }) => branchName,
            total: '',
          },
          amounts('today', t('monthlySales.today'), ({ today }) => today, {
            phone: 'meta',
            before: t('monthlySales.today'),
          }),
          orders('todayOrders', ({ today }) => today?.order_count),
          amounts('todayAverage', t('monthlySales.average'), ({ todayAverage }) => todayAverage, { wide: true }),
          amounts('month', useMonthName(month), (row) => row.month, { phone: 'sum' }),
          orders('monthOrders', (row) => row.month.order_count),
          amounts('monthAverage', t('monthlySales.average'), ({ monthAverage }) => monthAverage, { wide: true }),
          {
            key: 'change',
            head: t('monthlySales.yearAgo'),
            phone: 'state',
            cell: ({ change }) => <TrendIndicator value={change} size="sm" />,
            total: <TrendIndicator value={own.change} size="sm" />,
          },
        ]}
      />
    </Section>
  )
}
