/*
 * Draws twelve months as a heat table, with a column for each branch and a last one for their
 * total. lastTwelveMonths gives the amounts; from there on a cell is known only by its place,
 * which ties it to its heading and to the largest amount in its column.
 */
import type { CSSProperties } from 'react'
import { writeMonth } from '@/core/dates'
import { useLanguage } from '@/core/texts'
import { formatAmount, Section } from '@/core/ui'
import { type Amounts, lastTwelveMonths, type listedBranches, type MonthSales } from './branchMonths'
import './monthMap.css'

/** Months against branches: the darker the ground, the stronger the month in its own column. */
export function MonthMap({
  branches,
  months,
  now,
}: {
  branches: ReturnType<typeof listedBranches>
  months: MonthSales[]
  now: string
}) {
  const { t, locale } = useLanguage()
  // sold follows the order of branches, as the headings do, and both put the total last. If one
  // order changed alone, amounts would stand under the wrong name.
  const rows = lastTwelveMonths(branches, months, now).map(({ sold, total, ...row }) => ({
    ...row,
    cells: [...sold, total],
  }))
  const columns = [...branches.map(({ name }) => name), t('monthlySales.all')]
  // The 0 keeps the maximum from falling below zero in a column without takings.
  const largest = columns.map((_, place) => Math.max(0, ...rows.map(({ cells }) => cells[place]!.total_amount)))
  // The heat is the square of the share in the column's best month: 50 against 100 gives 25%, not
  // 50%, which sets strong months apart more clearly. `|| 1` prevents 0 / 0 in a column that sold
  // nothing.
  const cell = (sold: Amounts, place: number) => (
    <td
      key={place}
      className="k-money"
      // it stays a cell on narrow screens, too
      data-phone=""
      style={{ '--heat': `${Math.round((sold.total_amount / (largest[place] || 1)) ** 2 * 100)}%` } as CSSProperties}
    >
      {sold.total_amount > 0 ? (
        <>
          <b>{formatAmount(sold.total_amount_net)}</b>
          <small>{t('reports.netGross', { amount: formatAmount(sold.total_amount) })}</small>
        </>
      ) : (
        '—'
      )}
    </td>
  )
  return (
    <Section title={t('monthlySales.map')} note={t('monthlySales.mapNote')}>
      <div className="k-scroll k-heat">
        <table className="k-table k-table--two">
          <thead>
            <tr>
              <th>{t('monthlySales.month')}</th>
              {columns.map((name, place) => (
                <th key={place} className="k-money">
                  {name}
                </th>
              ))}
            </tr>
          </thead>
          <tbody>
            {rows.map(({ month, cells }) => (
              <tr key={month}>
                <td data-phone="">{writeMonth(month, locale, { brief: true, within: true })}</td>
                {cells.map(cell)}
              </tr>
            ))}
          </tbody>
        </table>
      </div>
    </Section>
  )
}
