/*
 * Lays out, line by line, how the expected cash is reached from the opening balance and sets it
 * against the counted cash. Nothing is added up here: the amounts come ready in totals, and this
 * code picks the lines, their signs and what stands in for a figure that is not there yet.
 */
import { type TextIn, useLanguage } from '@/core/texts'
import { Account, formatSigned } from '@/core/ui'
import type { DailyReportTotals } from './totals'

/** How the cash of the day comes about; beside the form, on narrow screens in its last part. */
export function CashAccount({
  totals,
  isKnown,
  isCounted,
  filedDifference,
}: {
  totals: DailyReportTotals
  /**
   * While false, the balance and the expected cash read "…" and the difference gives way to a note
   * that the balance is missing.
   */
  isKnown: boolean
  /**
   * Matters for the difference alone; the counted line shows its figure either way.
   */
  isCounted: boolean
  /** as it was filed, where it was another */
  filedDifference: number | null
}) {
  const { t } = useLanguage()
  const line = (key: TextIn<'dailyReports'>, value: number) => ({
    label: t(`dailyReports.${key}`),
    value,
    signed: true,
  })
  // Leaves out a line that is zero: withdrawals of 30 with sign -1 give -30, withdrawals of 0 give
  // false. Fiscal report, card terminal and delivery platforms use line directly and so stay
  // visible at zero.
  const when = (value: number, key: TextIn<'dailyReports'>, sign = 1) => value !== 0 && line(key, sign * value)
  return (
    <>
      <Account
        title={t('dailyReports.calculation')}
        lines={[
          { label: t('dailyReports.currentCashBalance'), value: isKnown ? totals.currentCashBalance : '…' },
          when(totals.deposits, 'deposits'),
          when(totals.withdrawals, 'withdrawals', -1),
          line('fiscalReport', totals.fiscal),
          when(totals.packaging, 'packagingDeposits'),
          when(totals.cancelledAmount, 'cancelledReceipts', -1),
          line('cardTerminal', -totals.card),
          line('deliveryPlatforms', -totals.delivery),
          when(totals.otherPayments, 'otherPayments', -1),
          { label: t('dailyReports.expectedCash'), value: isKnown ? totals.expectedCash : '…', result: true },
          { label: t('dailyReports.countedCash'), value: totals.countedCash, result: true },
        ]}
        sum={
          isKnown && isCounted
            ? { label: t('dailyReports.difference'), value: totals.difference, difference: true }
            : {
                label: t('dailyReports.difference'),
                note: t(isKnown ? 'dailyReports.notCounted' : 'dailyReports.balanceMissing'),
              }
        }
      />
      {filedDifference !== null && (
        <p className="text-sm text-soft">
          {t('dailyReports.changedSince', { difference: formatSigned(filedDifference) })}
        </p>
      )}
    </>
  )
}
