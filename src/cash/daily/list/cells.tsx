/*
 * Renders the cells of the report list that need more than a plain number: title with status,
 * remarks, delivery share and counted cash. Each takes one list item and derives everything from
 * it, without state or requests.
 */
import { Check } from 'lucide-react'
import { useLanguage } from '@/core/texts'
import { Badge, formatAmount, formatMoney, formatNumber, formatSigned } from '@/core/ui'
import type { DailyReportListItem } from './useDailyReports'

type Cell = { report: DailyReportListItem }

/**
 * A status that is not listed gives undefined, which leaves the badge in its default tone.
 */
const tones: Record<string, 'wait' | 'wrong' | undefined> = { draft: 'wait', rejected: 'wrong' }

/**
 * The filter drops a missing station, so that no slash is left hanging after the branch.
 */
export function ReportTitle({ report: { branch_name, station_name, status } }: Cell) {
  const { t } = useLanguage()
  return (
    <span className="flex items-center gap-4">
      <b className="truncate">{[branch_name, station_name].filter(Boolean).join(' / ')}</b>
      <Badge tone={tones[status]}>{t('dailyReports.statuses', status)}</Badge>
    </span>
  )
}

/** Who wrote the report, and what stands out in it. */
export function Remarks({ report }: Cell) {
  const { t } = useLanguage()
  // The note on sales against the fiscal report needs an explicit false in pos_fiscal_match; null,
  // where nobody has answered, stays quiet.
  const { cancelled_receipts_count: cancelled, cancelled_receipts_amount: amount, pos_sales_amount: pos } = report
  // The two times are equal as long as nothing was changed. Even an edited report names its editor
  // only if that is somebody other than its creator.
  const isEdited = report.updated_by && report.updated_at !== report.created_at
  return (
    <span className="flex flex-wrap gap-x-3">
      <span>
        {report.creator_name || report.creator_email}
        {isEdited &&
          (report.updater_name ?? report.updater_email) !== (report.creator_name ?? report.creator_email) &&
          `, ${t('dailyReports.editedBy', { name: report.updater_name || report.updater_email || '' })}`}
      </span>
      {(cancelled > 0 || amount > 0) && (
        <span className="text-amber">
          {t('dailyReports.cancelledReceipts')}: {cancelled} ({formatMoney(amount)})
        </span>
      )}
      {pos !== null && report.pos_fiscal_match === false && (
        <span className="text-red">
          {t('dailyReports.posAgainstFiscal', {
            pos: formatMoney(pos),
            fiscal: formatMoney(report.fiscal_report_amount),
          })}
        </span>
      )}
      {report.notes && <i className="max-w-80 truncate">{report.notes}</i>}
    </span>
  )
}

/**
 * Both must be above 0, which also rules out a division by zero. Multiplying by 1000 and dividing
 * by 10 keeps one decimal: 100 of 300 gives 333 and then 33.3%.
 */
export const DeliveryShare = ({ report: { total_delivery_sales: sales, fiscal_report_amount: fiscal } }: Cell) =>
  fiscal > 0 && sales > 0 && `${formatNumber(Math.round((sales / fiscal) * 1000) / 10)}%`

/** What was counted, and below it whether it is what there should be. */
export function CashCell({ report }: Cell) {
  const { t } = useLanguage()
  const { counted_cash, cash_difference: difference } = report
  // Compared with null, because a counted 0 is a real count and has to be shown with its
  // difference.
  if (counted_cash === null || difference === null)
    return <span className="text-soft max-lg:pl-2">{t('dailyReports.uncounted.short')}</span>
  // Sums of fractions can be off by a tiny remainder. Less than half of 0.01 counts as right:
  // 0.004 passes, 0.01 does not.
  const isRight = Math.abs(difference) < 0.005
  return (
    <span className="inline-grid justify-items-end max-lg:pl-2">
      <span className="max-lg:hidden">{formatAmount(counted_cash)}</span>
      {isRight ? (
        <Badge icon={Check}>OK</Badge>
      ) : (
        <Badge tone={difference < 0 ? 'wrong' : 'wait'} icon={null}>
          {formatSigned(difference)}
        </Badge>
      )}
    </span>
  )
}
