/*
 * Shows a branch's terminal payments for a chosen period as a table with totals. The period starts
 * as the current month up to today's business date, and changing it gives the query new dates.
 * Rows come ready from the query; only the totals are added up here, from the same rows that the
 * table shows.
 */
import { useState } from 'react'
import { getBusinessDate, writeDay } from '@/core/dates'
import { useLanguage } from '@/core/texts'
import { Badge, type Days, formatMoney, PageTools, Section, Table } from '@/core/ui'
import { useTerminalPayments } from './useTerminalPayments'

/** What the system has booked of each terminal, day by day. */
export function TerminalPaymentsReport({ branchId }: { branchId: string }) {
  const { t, currentLanguage } = useLanguage()
  const today = getBusinessDate()
  // On 2026-07-15 this gives 2026-07-01 to 2026-07-15. Clearing the period in the page tools
  // changes nothing, as only a real choice is stored.
  const [days, setDays] = useState<Days>({ from: `${today.slice(0, 7)}-01`, to: today })
  const { query, rows } = useTerminalPayments(branchId, days.from, days.to)
  type PaymentsOfDay = NonNullable<typeof rows>[number]
  // Number comes before the addition because a sum may arrive as text, and adding text would join
  // it: "10" and "5" must give 15. Without rows the total is 0.
  const sum = (of: (row: PaymentsOfDay) => number) => (rows ?? []).reduce((total, row) => total + Number(of(row)), 0)
  // Undefined rather than a zero amount, so that a row without refunds gets no second line.
  const returned = (amount: number) =>
    amount > 0 ? t('terminalPayments.returned', { amount: formatMoney(amount) }) : undefined
  return (
    <Section beside title={t('terminalPayments.title')} note={t('terminalPayments.about')}>
      <PageTools period={{ value: days, onValueChange: (chosen) => chosen && setDays(chosen) }} />
      <Table
        aria-label={t('terminalPayments.title')}
        rows={rows}
        from={query}
        rowKey={({ day, payment_terminal_id, provider }) => `${day} ${payment_terminal_id ?? provider}`}
        empty={t('terminalPayments.none')}
        totalLabel={t('terminalPayments.total', { count: sum((row) => row.tx_count) })}
        columns={[
          {
            key: 'day',
            head: t('terminalPayments.day'),
            cell: ({ day }) => writeDay(day, currentLanguage),
            phone: 'meta',
          },
          {
            key: 'terminal',
            head: t('terminalPayments.terminal'),
            // A row may have lost its terminal's name; it is then shown as removed, and the
            // provider's badge still tells what it was. The row key falls back on the provider in
            // the same way when the terminal's id is null.
            cell: ({ terminal_name, provider }) => (
              <span className="flex flex-wrap items-center gap-x-2">
                {terminal_name ?? t('terminalPayments.removed')}
                <Badge>{provider.toUpperCase()}</Badge>
              </span>
            ),
            // Refunds stand under the terminal's name and are not subtracted from the accepted
            // amount in its column.
            second: (row) => returned(Number(row.refunded_sum)),
            phone: 'title',
          },
          {
            key: 'accepted',
            head: t('terminalPayments.accepted'),
            before: `${t('terminalPayments.accepted')}:`,
            phone: 'meta',
            cell: (row) => row.accepted_count,
            number: true,
            total: sum((row) => row.accepted_count),
          },
          {
            key: 'amount',
            head: t('terminalPayments.amount'),
            // The cell formats one row's amount, while the total adds the raw values first and
            // formats once.
            cell: (row) => formatMoney(Number(row.accepted_sum)),
            money: true,
            phone: 'sum',
            total: formatMoney(sum((row) => row.accepted_sum)),
          },
          {
            key: 'declined',
            head: t('terminalPayments.declined'),
            before: `${t('terminalPayments.declined')}:`,
            phone: 'meta',
            cell: (row) => row.declined_count,
            number: true,
            total: sum((row) => row.declined_count),
          },
          {
            key: 'cancelled',
            head: t('terminalPayments.cancelled'),
            before: `${t('terminalPayments.cancelled')}:`,
            phone: 'meta',
            cell: (row) => row.cancelled_count,
            number: true,
            total: sum((row) => row.cancelled_count),
          },
        ]}
      />
      <p className="pt-3 text-sm text-soft">{t('terminalPayments.meaning')}</p>
    </Section>
  )
}
