/*
 * Lists the employees from the summary that the parent has already queried, so opening this list
 * sends no request of its own and its numbers belong to the same period and platform as the
 * figures above. Rows are keyed by osoba, which therefore has to be unique within one summary.
 * There is no paging.
 */
import { useLanguage } from '@/core/texts'
import { Table } from '@/core/ui'
import { Accepted } from './Accepted'
import { formatMinutes, formatSeconds } from './formats'
import type { useTimesSummary } from './useDeliveryReports'

/** How quickly each employee answers the platforms. */
export function People({ summary }: { summary: ReturnType<typeof useTimesSummary> }) {
  const { t } = useLanguage()
  return (
    <Table
      aria-label={t('deliveryReports.tabs.pracownicy')}
      rows={summary.data?.pracownicy}
      from={summary}
      rowKey={({ osoba }) => osoba}
      empty={t('deliveryReports.noPeople')}
      columns={[
        {
          key: 'who',
          head: t('deliveryReports.employee'),
          phone: 'title',
          // The same mark as in the order list tells how the name is known when the source is not
          // 'app'.
          cell: ({ osoba, zrodlo }) => <Accepted by={osoba} source={zrodlo} />,
        },
        {
          key: 'accepted',
          head: t('deliveryReports.acceptedCount'),
          number: true,
          phone: 'sum',
          cell: ({ przyjetych }) => przyjetych,
        },
        {
          key: 'waited',
          head: t('deliveryReports.averageWait'),
          number: true,
          phone: 'meta',
          cell: ({ sredni_czas_przyjecia_sek }) => formatSeconds(sredni_czas_przyjecia_sek),
        },
        {
          key: 'making',
          head: t('deliveryReports.averageCompletion'),
          number: true,
          cell: ({ sredni_czas_realizacji_min }) => formatMinutes(sredni_czas_realizacji_min),
        },
        {
          key: 'extended',
          head: t('deliveryReports.extendedTimes'),
          number: true,
          // A missing count is shown as "0×", not as a dash.
          cell: ({ wydluzanych }) => `${wydluzanych ?? 0}×`,
        },
      ]}
    />
  )
}
