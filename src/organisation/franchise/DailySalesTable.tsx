/*
 * Shows a day's sales as a table with a day picker above it. The parent owns the day and the
 * query, so a step to another day goes up through `setDay` and comes back as new `sales`. The rows
 * are turned into lines by `salesLines`, and the totals are summed here from those lines.
 */
import { getPolishToday } from '@/core/dates'
import { type TextIn, useLanguage } from '@/core/texts'
import {
  Button,
  type Column,
  DayStepper,
  EmptyState,
  formatMoney,
  formatWhole,
  PageTools,
  type QueryLike,
  Table,
} from '@/core/ui'
import { averageReceipt, type SalesLine, salesLines } from './salesLines'
import type { SalesRow } from './useFranchise'

interface Props {
  day: string
  setDay: (day: string) => void
  sales: QueryLike<SalesRow[]>
  showCompanyColumn?: boolean
  emptyTitle?: string
  emptySubtitle?: string
}

/** What each branch sold on one day. */
export function DailySalesTable({ day, setDay, sales, showCompanyColumn = true, emptyTitle, emptySubtitle }: Props) {
  const { t } = useLanguage()
  const today = getPolishToday()
  // Stays undefined until the query has data, and then no total is drawn either.
  const lines = sales.data && salesLines(sales.data)
  const all = { total: 0, orders: 0 }
  for (const { total, orders } of lines ?? []) {
    all.total += total
    all.orders += orders
  }
  // Builds a numeric column from one `write` function, used for the lines and for the total alike.
  // The total appears only from two lines up, as with one it would repeat the line. On a phone a
  // 'meta' figure carries its heading in front.
  const figure = (key: TextIn<'franchise'>, phone: 'sum' | 'meta', write: (line: typeof all) => string) =>
    ({
      key,
      head: t(`franchise.${key}`),
      cell: write,
      phone,
      before: phone === 'meta' ? t(`franchise.${key}`) : undefined,
      money: true,
      total: lines && lines.length > 1 ? write(all) : undefined,
    }) satisfies Column<SalesLine>
  // The total of the average column is worked out from the sums, not from the averages of the
  // lines. Lines of 100 over 2 orders and 300 over 3 hand `averageReceipt` a total of 400 and 5
  // orders.
  const columns: Column<SalesLine>[] = [
    { key: 'branch', head: t('franchise.branch'), phone: 'title', cell: (line) => line.branch_name },
    ...(showCompanyColumn
      ? [
          {
            key: 'company',
            head: t('franchise.company'),
            phone: 'meta' as const,
            cell: (line: SalesLine) => line.organization_name,
          },
        ]
      : []),
    figure('revenue', 'sum', ({ total }) => formatMoney(total)),
    figure('orders', 'meta', ({ orders }) => formatWhole(orders)),
    figure('averageReceipt', 'meta', (line) => formatMoney(averageReceipt(line))),
  ]
  return (
    <>
      <PageTools
        when={
          <>
            <DayStepper long value={day} max={today} onValueChange={setDay} />
            {day !== today && <Button onClick={() => setDay(today)}>{t('franchise.today')}</Button>}
          </>
        }
      />
      <Table
        aria-label={t('franchise.dailySales')}
        from={sales}
        rows={lines}
        rowKey={(line) => line.branch_id}
        columns={columns}
        totalLabel={lines && lines.length > 1 ? t('franchise.allBranches') : undefined}
        empty={<EmptyState title={emptyTitle ?? t('franchise.noSales')}>{emptySubtitle}</EmptyState>}
      />
    </>
  )
}
