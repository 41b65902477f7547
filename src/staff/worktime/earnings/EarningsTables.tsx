import { usePermissions } from '@/core/permissions'
import { useLanguage } from '@/core/texts'
import { type Column, EmptyState, formatAmount, Section, Table, useKitTexts } from '@/core/ui'
import type { Earnings, EmployeeEarnings, MonthlyEarnings } from './earnings'
import type { useEarningsSummary } from './useEarningsSummary'

const hours = ({ total_hours }: Earnings) => `${formatAmount(total_hours)} h`
const some = (amount: number) => amount || '-'

/** "styczeń 2027" */
export function useMonthName() {
  const { locale } = useKitTexts()
  const format = new Intl.DateTimeFormat(locale, { month: 'long', year: 'numeric', timeZone: 'UTC' })
  return (month: string) => format.format(new Date(`${month}-01`))
}

/** What each person has earned, and below it the months one by one when there are several. */
export function EarningsTables({ from, title }: { from: ReturnType<typeof useEarningsSummary>; title: string }) {
  const { t } = useLanguage()
  const monthName = useMonthName()
  const seesEmployees = usePermissions().hasModulePermission('employees', 'view')
  const { employees, months = [], total } = from.data ?? {}

  const common = (sums: Earnings | undefined): Record<string, Column<Earnings>> => ({
    hours: {
      key: 'hours',
      head: t('workHoursPage.hours'),
      number: true,
      phone: 'meta',
      cell: hours,
      total: sums && hours(sums),
    },
    average: {
      key: 'average',
      head: t('workHoursPage.avgHourlyRate'),
      money: true,
      wide: true,
      cell: ({ average_hourly_rate }) => some(average_hourly_rate),
      total: sums && (sums.average_hourly_rate ? formatAmount(sums.average_hourly_rate) : '-'),
    },
    bonus: {
      key: 'bonus',
      head: t('workHoursPage.bonusAmount'),
      money: true,
      cell: ({ bonus_total }) => some(bonus_total),
      total: sums && formatAmount(sums.bonus_total),
    },
    ...Object.fromEntries(
      (['cash', 'transfer', 'other'] as const).map((method) => [
        method,
        {
          key: method,
          head: t(method === 'other' ? 'workHoursPage.otherPayment' : `workHoursPage.${method}`),
          money: true,
          wide: true,
          cell: ({ payment_methods }: Earnings) => some(payment_methods[method]),
          total: sums && formatAmount(sums.payment_methods[method]),
        },
      ]),
    ),
    total: {
      key: 'total',
      head: t('workHoursPage.totalEarnings'),
      money: true,
      phone: 'sum',
      cell: ({ total_earnings }) => <b>{formatAmount(total_earnings)}</b>,
      total: sums && formatAmount(sums.total_earnings),
    },
  })
  const of = common(total)
  const byEmployee: Column<EmployeeEarnings>[] = [
    {
      key: 'employee',
      head: t('workHoursPage.employee'),
      phone: 'title',
      cell: ({ user_name }) => user_name || t('workHoursPage.noName'),
    },
    of.hours!,
    of.average!,
    {
      key: 'base',
      head: t('workHoursPage.baseEarnings'),
      money: true,
      cell: ({ base_earnings }) => base_earnings,
      total: total && formatAmount(total.base_earnings),
    },
    of.bonus!,
    of.cash!,
    of.transfer!,
    of.total!,
  ]
  const byMonth: Column<MonthlyEarnings>[] = [
    {
      key: 'month',
      head: t('workHoursPage.month'),
      phone: 'title',
      cell: ({ month }) => monthName(month).replace(/^./, (letter) => letter.toUpperCase()),
    },
    ...['hours', 'average', 'transfer', 'cash', 'other', 'bonus', 'total'].map((key) => of[key]!),
  ]
  return (
    <>
      <Section title={title}>
        <Table
          aria-label={title}
          rows={employees}
          from={from}
          columns={byEmployee}
          rowKey={({ user_id }) => user_id}
          totalLabel={t('workHoursPage.totalEarnings')}
          to={seesEmployees ? ({ user_id }) => `/dashboard/employees/${user_id}` : undefined}
          empty={<EmptyState title={t('workHoursPage.noData')} />}
        />
      </Section>
      {months.length > 0 && (
        <Section title={t('workHoursPage.monthlyBreakdown')}>
          <Table
            aria-label={t('workHoursPage.monthlyBreakdown')}
            rows={months}
            columns={byMonth}
            rowKey={({ month }) => month}
            totalLabel={t('workHoursPage.totalEarnings')}
          />
        </Section>
      )}
    </>
  )
}
