/*
 * Shows one page of orders as a table, with the paging below it. Period, platform and page come
 * from the parent and together decide what useTimesReport fetches; turning a page calls onPage,
 * and the new page number comes back as a prop. The total for the paging is read from the first
 * row of the fetched page, so a page without rows counts as a total of 0.
 */
import { useLanguage } from '@/core/texts'
import { Badge, Table } from '@/core/ui'
import { deliveryPlatformLabel } from '../orders/platforms'
import { Accepted } from './Accepted'
import { formatMinutes, formatSeconds, formatShortDateTime } from './formats'
import { Paging } from './Paging'
import { type Period, useTimesReport } from './useDeliveryReports'

/**
 * The limit itself is still fine: a wait of 300 seconds is shown plainly, 301 in red.
 */
const LATE_SECONDS = 300

/** How long each order waited, and for whom. */
export function OrderTimes({
  period,
  platform,
  page,
  onPage,
}: {
  period: Period
  platform: string
  page: number
  onPage: (page: number) => void
}) {
  const { t } = useLanguage()
  const report = useTimesReport(period, platform, page)
  return (
    <>
      <Table
        aria-label={t('deliveryReports.tabs.czasy')}
        rows={report.data}
        from={report}
        rowKey={({ order_id }) => order_id}
        empty={t('deliveryReports.noOrders')}
        columns={[
          {
            key: 'order',
            head: t('deliveryReports.order'),
            phone: 'title',
            cell: ({ hubrise_order_id }) => <span className="font-mono">{hubrise_order_id}</span>,
          },
          {
            key: 'platform',
            head: t('deliveryReports.platform'),
            // The source may be missing, and then there is no label to look up, so a dash stands
            // in.
            cell: ({ platform: source }) => (source ? deliveryPlatformLabel(source) : '—'),
          },
          {
            key: 'arrived',
            head: t('deliveryReports.arrived'),
            phone: 'meta',
            cell: ({ placed_at }) => formatShortDateTime(placed_at),
          },
          {
            key: 'waited',
            head: t('deliveryReports.waited'),
            number: true,
            phone: 'state',
            // A missing wait counts as 0 in the comparison only, so it is never marked late. The
            // formatter still gets the original value and can tell a missing wait from a real 0.
            cell: ({ sekundy_do_akceptacji: seconds }) =>
              (seconds ?? 0) > LATE_SECONDS ? (
                <b className="text-red">{formatSeconds(seconds)}</b>
              ) : (
                formatSeconds(seconds)
              ),
          },
          {
            key: 'promised',
            head: t('deliveryReports.promised'),
            number: true,
            wide: true,
            cell: ({ minuty_obiecane }) => formatMinutes(minuty_obiecane),
          },
          {
            key: 'making',
            head: t('deliveryReports.making'),
            number: true,
            cell: ({ minuty_realizacji }) => formatMinutes(minuty_realizacji),
          },
          {
            key: 'extensions',
            head: t('deliveryReports.extensions'),
            wide: true,
            // Two extensions with 15 minutes in all give "2× (+15 min)". Where the minutes are
            // null or 0 the bracket is dropped and "2×" remains; without extensions the cell says
            // so in words.
            cell: ({ wydluzen, minuty_wydluzenia }) =>
              wydluzen > 0 ? (
                <Badge tone="wait">
                  {wydluzen}× {minuty_wydluzenia ? `(+${minuty_wydluzenia} min)` : ''}
                </Badge>
              ) : (
                t('deliveryReports.none')
              ),
          },
          {
            key: 'by',
            head: t('deliveryReports.acceptedBy'),
            // Accepted turns a missing name into a dash, and adds the info mark only for a source
            // other than 'app'.
            cell: ({ przyjal, zrodlo_przyjal }) => <Accepted by={przyjal} source={zrodlo_przyjal} />,
          },
          {
            key: 'amount',
            head: t('deliveryReports.amount'),
            money: true,
            phone: 'sum',
            cell: ({ total_amount }) => total_amount,
          },
        ]}
      />
      <Paging total={report.data?.[0]?.total_count ?? 0} of="orderCount" page={page} onPage={onPage} />
    </>
  )
}
