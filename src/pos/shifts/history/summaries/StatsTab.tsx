/*
 * Lays out a finished HistorySummary: the main figures, then payments, employees, products and
 * hours. Nothing is added up here; the totals, the ranking and the cut to the best products come
 * with the summary. Payments are put in the branch's order by paymentRows, and the hourly revenue
 * goes through buildHourlyRows to the chart. Employees, products and hours vanish with their
 * headings when they have no rows, while the payments section stays.
 */
import { useLanguage } from '@/core/texts'
import { Badge, formatAmount, formatMoney, formatNumber, Section, Stat } from '@/core/ui'
import { paymentMethodIcon } from '@/pos/catalog'
import { buildHourlyRows, HourlyBarChart } from '@/core/hourlySales'
import type { BranchPaymentMethod } from '../list/useHistoryOrders'
import { type HistorySummary, paymentRows } from './summary'

/**
 * Shared by the payment and employee lists, so that their rows look alike.
 */
const row = 'flex items-center gap-3 border-t border-line py-2.5'

/**
 * A method of the branch that nobody paid with gets no row, since paymentRows leaves it out.
 */
function Payments({ summary, methods }: { summary: HistorySummary; methods: readonly BranchPaymentMethod[] }) {
  const { t } = useLanguage()
  return (
    <ul>
      {paymentRows(summary.paymentBreakdown, methods).map(({ code, orders, revenue }) => {
        // Finds nothing for codes outside the branch's list, which "mixed" and "unknown" may be.
        const method = methods.find((one) => one.code === code)
        // Needs the capital letter: JSX reads a lower-case name as an HTML tag.
        const Icon = paymentMethodIcon(method?.icon)
        // The branch's own name comes first, then the text for mixed payments, and failing both
        // the bare code.
        return (
          <li key={code} className={row}>
            <Icon aria-hidden className="k-soft size-5 flex-none" />
            <span className="flex-1">{method?.name ?? (code === 'mixed' ? t('posHistory.mixedTotal') : code)}</span>
            <Badge>{orders}</Badge>
            <b>{formatMoney(revenue)}</b>
          </li>
        )
      })}
    </ul>
  )
}

/**
 * The name can serve as the row key because readSums has merged the products by name, so none
 * comes twice.
 */
function Products({ products }: { products: HistorySummary['topProducts'] }) {
  const { t } = useLanguage()
  return (
    <table className="w-full">
      <thead className="k-soft text-sm">
        <tr>
          <th className="pb-2 text-left font-medium">{t('posHistory.product')}</th>
          <th className="k-money pb-2 font-medium">{t('posHistory.quantity')}</th>
          <th className="k-money pb-2 font-medium">{t('posHistory.revenue')}</th>
        </tr>
      </thead>
      <tbody>
        {products.map(({ name, quantity, revenue }) => (
          <tr key={name} className="border-t border-line">
            <td className="py-2.5">{name}</td>
            <td className="k-money pl-4">{formatNumber(quantity)}</td>
            <td className="k-money pl-4 font-bold">{formatMoney(revenue)}</td>
          </tr>
        ))}
      </tbody>
    </table>
  )
}

/** What was sold, how it was paid, by whom and when. */
export function StatsTab({ summary, methods }: { summary: HistorySummary; methods: readonly BranchPaymentMethod[] }) {
  const { t } = useLanguage()
  // The average comes unrounded, so it needs formatAmount: 50 over 3 orders arrives as 16.666...
  // With 3 orders and 1 receipt the badge counts 2 without one.
  const { totalSales, totalOrders, avgOrderValue, printedReceipts, unprintedReceipts } = summary
  const hours = buildHourlyRows(summary.hourlyData)
  return (
    <>
      <div className="mb-8 flex flex-wrap items-end gap-x-10 gap-y-4">
        <Stat label={t('posHistory.sales')} value={formatAmount(totalSales)} unit="zł" hero />
        <Stat label={t('posHistory.orderCount')} value={totalOrders} />
        <Stat label={t('posHistory.average')} value={formatAmount(avgOrderValue)} unit="zł" />
        <Stat
          label={t('posHistory.states.printed')}
          value={
            <>
              {printedReceipts}{' '}
              {unprintedReceipts > 0 && (
                <Badge tone="wait">{t('posHistory.without', { count: unprintedReceipts })}</Badge>
              )}
            </>
          }
        />
      </div>
      <Section title={t('posHistory.payments')}>
        <Payments summary={summary} methods={methods} />
      </Section>
      {summary.topStaff.length > 0 && (
        <Section title={t('posHistory.salesByEmployee')}>
          <ul>
            {summary.topStaff.map(({ name, orders, revenue }) => (
              <li key={name} className={row}>
                <span className="flex-1">{name}</span>
                <Badge>{t('posHistory.employeeOrders', { count: orders })}</Badge>
                <b>{formatMoney(revenue)}</b>
              </li>
            ))}
          </ul>
        </Section>
      )}
      {summary.topProducts.length > 0 && (
        <Section title={t('posHistory.topProducts')}>
          <Products products={summary.topProducts} />
        </Section>
      )}
      {hours.length > 0 && (
        <Section title={t('posHistory.byHour')}>
          <HourlyBarChart data={hours} isLoading={false} showStats={false} formatCurrency={formatMoney} />
        </Section>
      )}
    </>
  )
}
