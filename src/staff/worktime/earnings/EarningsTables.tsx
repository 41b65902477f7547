/*
 * Renders the result of an earnings query as a table with a row per employee and, when the query
 * delivers months, a second table with a row per month. Column definitions are plain values shared
 * by both tables, which works because both row types extend Earnings. Footers come from the
 * query's own total and are not added up from the cells. Until data arrives, total is undefined,
 * so the footers have no value and the month table is absent.
 */
import { usePermissions } from '@/core/permissions'
import { useLanguage } from '@/core/texts'
import { type Column, EmptyState, formatAmount, Section, Table } from '@/core/ui'
import { useWording } from '../schedule/useWording'
import type { Earnings, EmployeeEarnings, MonthlyEarnings } from './earnings'
import type { useEarningsSummary } from './useEarningsSummary'

const hours = ({ total_hours }: Earnings) => `${formatAmount(total_hours)} h`
/**
 * Turns 0 into null, so that a cell gets no value instead of a zero; 12.5 stays 12.5.
 */
const some = (amount: number) => amount || null

/** What each person has earned, and below it the months one by one when there are several. */
export function EarningsTables({
  from,
  title,
  salaried,
}: {
  from: ReturnType<typeof useEarningsSummary>
  title: string
  /** Whose salary is not in the sums. */
  salaried: ReadonlySet<string>
}) {
  const { t } = useLanguage()
  const { monthName } = useWording()
  const seesEmployees = usePermissions().hasModulePermission('employees', 'view')
  const { employees, months = [], total } = from.data ?? {}

  // The method serves as column key, as part of the text key and as the field to read. Only
  // 'other' has a text key of its own.
  const paid = (method: keyof Earnings['payment_methods']): Column<Earnings> => ({
    key: method,
    head: t(method === 'other' ? 'workHoursPage.otherPayment' : `workHoursPage.${method}`),
    money: true,
    wide: true,
    cell: ({ payment_methods }) => some(payment_methods[method]),
    total: total && formatAmount(total.payment_methods[method]),
  })
  const worked: Column<Earnings>[] = [
    {
      key: 'hours',
      head: t('workHoursPage.hours'),
      number: true,
      phone: 'meta',
      cell: hours,
      total: total && hours(total),
    },
    {
      key: 'average',
      head: t('workHoursPage.avgHourlyRate'),
      money: true,
      wide: true,
      // An average of 0 means that no hours were paid by the hour. The cell then gets no value,
      // while the footer shows a dash.
      cell: ({ average_hourly_rate }) => some(average_hourly_rate),
      total: total && (total.average_hourly_rate ? formatAmount(total.average_hourly_rate) : '—'),
    },
  ]
  const bonus: Column<Earnings> = {
    key: 'bonus',
    head: t('workHoursPage.bonusAmount'),
    money: true,
    cell: ({ bonus_total }) => some(bonus_total),
    total: total && formatAmount(total.bonus_total),
  }
  const sum: Column<Earnings> = {
    key: 'total',
    head: t('workHoursPage.totalEarnings'),
    money: true,
    phone: 'sum',
    cell: ({ total_earnings }) => <b>{formatAmount(total_earnings)}</b>,
    total: total && formatAmount(total.total_earnings),
  }
  const byEmployee: Column<EmployeeEarnings>[] = [
    {
      key: 'employee',
      head: t('workHoursPage.employee'),
      phone: 'title',
      cell: ({ user_name }) => user_name || t('workHoursPage.noName'),
      // Gives false for everybody else, so only salaried people get the second line. It explains
      // why their sum can be low in spite of many hours.
      second: ({ user_id }) => salaried.has(user_id) && t('workHoursForm.monthlySalary'),
    },
    ...worked,
    {
      key: 'base',
      head: t('workHoursPage.baseEarnings'),
      money: true,
      cell: ({ base_earnings }) => base_earnings,
      total: total && formatAmount(total.base_earnings),
    },
    bonus,
    paid('cash'),
    paid('transfer'),
    sum,
  ]
  const byMonth: Column<MonthlyEarnings>[] = [
    {
      key: 'month',
      head: t('workHoursPage.month'),
      phone: 'title',
      // The month comes as "2026-06", and "-01" makes a whole date of it for monthName. The
      // pattern matches the first character alone, so "czerwiec" would become "Czerwiec".
      cell: ({ month }) => monthName(`${month}-01`).replace(/^./, (letter) => letter.toUpperCase()),
    },
    ...worked,
    paid('transfer'),
    paid('cash'),
    paid('other'),
    bonus,
    sum,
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
