/*
 * Lists the products that brought one branch the most in a month, with their share of its takings.
 * The order count in the branch's row steers useTopProducts: it decides whether anything is read
 * and in how many pieces.
 */
import { useLanguage } from '@/core/texts'
import { formatAmount, Loaded, Section, Table } from '@/core/ui'
import { formatPercent } from '../shared/percent'
import type { BranchMonth } from './branchMonths'
import { useMonthName } from './useMonthName'
import { useTopProducts } from './useMonthlySales'

/** What a branch sold most of in the month. */
export function TopProducts({ row, month }: { row: BranchMonth; month: string }) {
  const { t } = useLanguage()
  const name = useMonthName(month)
  const { total_amount: sold, order_count } = row.month
  // This stands above the early return because hooks must run on every render. Without orders the
  // query is not enabled, so nothing is fetched for a section that is not drawn.
  const products = useTopProducts(row.branchId, month, order_count)
  // While reading, or after a failure, data is undefined and the section stays for Loaded to
  // handle; only an answer known to be empty hides it.
  if (order_count === 0 || products.data?.length === 0) return null
  return (
    <Section title={t('monthlySales.top', { month: name })} note={t('monthlySales.topNote')}>
      <Loaded from={products}>
        {(rows) => (
          <Table
            rows={rows}
            rowKey={({ product_name }) => product_name}
            columns={[
              {
                key: 'product',
                head: t('monthlySales.product'),
                phone: 'title',
                className: 'k-grows',
                cell: ({ product_name }) => product_name,
              },
              {
                key: 'quantity',
                head: t('monthlySales.quantity'),
                number: true,
                phone: 'meta',
                cell: ({ quantity }) => quantity,
              },
              {
                key: 'revenue',
                head: t('monthlySales.revenue'),
                money: true,
                phone: 'sum',
                cell: ({ revenue_net }) => <b>{formatAmount(revenue_net)}</b>,
                second: ({ revenue }) => t('reports.netGross', { amount: formatAmount(revenue) }),
              },
              {
                key: 'share',
                head: t('monthlySales.share'),
                money: true,
                phone: 'state',
                // Both amounts are gross: 25 out of 100 sold gives 25. Takings of 0 or less give a
                // share of 0 rather than a division by zero.
                cell: ({ revenue }) => formatPercent(sold > 0 ? (revenue / sold) * 100 : 0),
              },
            ]}
          />
        )}
      </Loaded>
    </Section>
  )
}
