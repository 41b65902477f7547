/*
 * Shows one page of the log of pauses, busy times and returns to normal work, with the paging
 * below it. The parent owns period and page, and usePausesReport fetches by these two alone. As
 * with the orders, the total is taken from the first row of the page.
 */
import { useLanguage } from '@/core/texts'
import { Badge, Table } from '@/core/ui'
import { formatMinutes, formatShortDateTime } from './formats'
import { Paging } from './Paging'
import { type Period, usePausesReport } from './useDeliveryReports'

/** When the branch took no orders or was slow, and because of whom. */
export function Pauses({ period, page, onPage }: { period: Period; page: number; onPage: (page: number) => void }) {
  const { t } = useLanguage()
  const report = usePausesReport(period, page)
  // Only 'paused' and 'busy' have names of their own; 'normal', for one, is shown under the same
  // words as 'resumed'.
  const nameOf = (action: string) =>
    t(`deliveryReports.actions.${action === 'paused' || action === 'busy' ? action : 'resumed'}`)
  return (
    <>
      <Table
        aria-label={t('deliveryReports.tabs.pauzy')}
        rows={report.data}
        from={report}
        rowKey={({ log_id }) => log_id}
        empty={t('deliveryReports.noPauses')}
        columns={[
          {
            key: 'when',
            head: t('deliveryReports.when'),
            phone: 'title',
            cell: ({ started_at }) => formatShortDateTime(started_at),
          },
          { key: 'branch', head: t('deliveryReports.branch'), wide: true, cell: ({ branch_name }) => branch_name },
          {
            key: 'what',
            head: t('deliveryReports.what'),
            phone: 'state',
            cell: ({ action }) => (
              <Badge tone={action === 'resumed' || action === 'normal' ? undefined : 'wait'}>{nameOf(action)}</Badge>
            ),
          },
          {
            key: 'who',
            head: t('deliveryReports.who'),
            phone: 'meta',
            // The name and the platform mark are independent: an entry from a platform without a
            // name shows a dash followed by the mark.
            cell: ({ performed_by_name, source }) => (
              <>
                {performed_by_name ?? '—'}
                {source === 'platform' && <span className="k-soft"> {t('deliveryReports.fromPlatform')}</span>}
              </>
            ),
          },
          {
            key: 'long',
            head: t('deliveryReports.howLong'),
            number: true,
            phone: 'sum',
            // The measured time wins over the planned one. With 12 measured and 30 planned the
            // cell shows 12; with null measured and 30 planned it shows the text for 30 planned
            // minutes. A measured 0 counts as measured, because the test is for null and not for a
            // falsy value.
            cell: ({ faktyczny_czas_minut: took, duration_minutes: planned }) =>
              took === null && planned !== null
                ? t('deliveryReports.planned', { minutes: planned })
                : formatMinutes(took),
          },
          {
            key: 'reason',
            head: t('deliveryReports.reason'),
            className: 'max-w-64 truncate',
            cell: ({ reason }) => reason ?? '—',
          },
        ]}
      />
      <Paging total={report.data?.[0]?.total_count ?? 0} of="entryCount" page={page} onPage={onPage} />
    </>
  )
}
