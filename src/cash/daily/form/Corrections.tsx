/*
 * Lists the corrections of a filed report, with the person, the moment and the old and new value
 * of each changed column. The entries come from useCorrections; the column name decides both the
 * label and how written puts the value into text. Columns that hold keys show their label without
 * values.
 */
import { formatMoment } from '@/core/dates'
import { type TextKey, useLanguage } from '@/core/texts'
import { formatAmount, Section } from '@/core/ui'
import { useCorrections } from './useCorrections'

/** What the columns are called on the form. */
const names: Record<string, TextKey | undefined> = {
  report_date: 'common.date',
  branch_id: 'common.branch',
  station_name: 'dailyReports.station',
  cash_register_id: 'dailyReports.targetCashRegister',
  fiscal_report_amount: 'dailyReports.fiscalReport',
  cancelled_receipts_count: 'dailyReports.cancelledReceiptsCount',
  cancelled_receipts_amount: 'dailyReports.cancelledReceiptsAmount',
  cancelled_receipts_reason: 'dailyReports.cancelledReceiptsReason',
  card_terminal_amount: 'dailyReports.cardTerminal',
  packaging_deposits_amount: 'dailyReports.packagingDeposits',
  other_payments_amount: 'dailyReports.otherPayments',
  opening_balance: 'dailyReports.currentCashBalance',
  counted_cash: 'dailyReports.countedCash',
  total_delivery_sales: 'dailyReports.deliveryPlatforms',
  total_cash_deposits: 'dailyReports.deposits',
  total_cash_expenses: 'dailyReports.withdrawals',
  expected_cash: 'dailyReports.expectedCash',
  cash_difference: 'dailyReports.difference',
  notes: 'common.notes',
}
/**
 * Columns with this prefix carry the platform in the rest of their name: delivery_details_other is
 * shown as "other", without a lookup in names.
 */
const PLATFORM = 'delivery_details_'
/** Their values are keys that tell nobody anything. */
const isKey = (column: string) => column === 'branch_id' || column === 'cash_register_id'

const written = (column: string, value: string | number | null) => {
  // Has to come first: Number(null) and Number('') are both 0, so an empty platform value would
  // otherwise read as an amount of zero.
  if (value === null || value === '') return '—'
  // A count is a number too, and would be written as an amount if it reached the next line.
  if (column === 'cancelled_receipts_count') return value
  // Platform values may arrive as text, hence Number: '12.5' is formatted as the amount 12.5,
  // while a text under notes stays as it is.
  return typeof value === 'number' || column.startsWith(PLATFORM) ? formatAmount(Number(value)) : value
}

/** What was changed after the report had been filed, and by whom. */
export function Corrections({ reportId }: { reportId: string }) {
  const { t } = useLanguage()
  const { data: corrections = [] } = useCorrections(reportId)
  // The list is also empty while the query has no data yet, so the section appears once there is
  // something to show and no empty heading comes before it.
  if (corrections.length === 0) return null
  return (
    <Section title={t('dailyReports.corrections')}>
      <ol className="grid gap-4">
        {corrections.map(({ id, created_at, changed_by, changes }) => (
          <li key={id}>
            <p className="font-semibold">
              {changed_by?.full_name || changed_by?.email || t('common.unknown')}{' '}
              <span className="font-normal text-soft">{formatMoment(created_at)}</span>
            </p>
            <ul className="text-sm">
              {Object.entries(changes).map(([column, { old, new: now }]) => (
                <li key={column} className="flex justify-between gap-4">
                  <span>{column.startsWith(PLATFORM) ? column.slice(PLATFORM.length) : t(names, column)}</span>
                  {!isKey(column) && (
                    <span className="text-right">
                      <span className="text-soft">{written(column, old)} →</span> {written(column, now)}
                    </span>
                  )}
                </li>
              ))}
            </ul>
          </li>
        ))}
      </ol>
    </Section>
  )
}
