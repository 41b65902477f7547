/*
 * Draws one branch's gross takings as three lines over the same twelve months. threeYears gives a
 * point for each calendar month, and the keys of the series name the fields of those points.
 */
import { writeMonth } from '@/core/dates'
import { useLanguage } from '@/core/texts'
import { Chart, formatMoney, formatNumber, Section } from '@/core/ui'
import { type MonthSales, threeYears } from './branchMonths'

/** "400k", and below a thousand the amount itself */
const inThousands = (value: number) => (value >= 1000 ? `${formatNumber(value / 1000)}k` : formatNumber(value))

export function YearsChart({ branchId, months, now }: { branchId: string; months: MonthSales[]; now: string }) {
  const { t, locale } = useLanguage()
  // Taken from now and not from the month chosen on the page, so choosing another month leaves the
  // chart as it is.
  const year = Number(now.slice(0, 4))
  // The year is cut off the label because one point on the axis stands for that month in all three
  // years.
  const points = threeYears(branchId, months, now).map(({ month, ...sold }) => ({
    month: writeMonth(month, locale, { brief: true, within: true }).replace(/\s*\d{4}.*$/, ''),
    ...sold,
  }))
  const name = t('monthlySales.years')
  return (
    <Section
      title={name}
      note={t('monthlySales.yearsNote', { years: [year, year - 1, year - 2].join(', ') })}
      className="mt-0"
    >
      <Chart
        kind="lines"
        smooth
        title={name}
        hideTitle
        data={points}
        x="month"
        format={formatMoney}
        formatScale={inThousands}
        series={[
          { key: 'thisYear', name: String(year), colour: 'herb', line: 'thick' },
          { key: 'lastYear', name: String(year - 1), colour: 'ink' },
          { key: 'twoYearsAgo', name: String(year - 2), colour: 'edge', line: 'dotted' },
        ]}
      />
    </Section>
  )
}
